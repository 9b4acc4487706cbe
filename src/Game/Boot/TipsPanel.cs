using System.Collections;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Shows characters with a description while the game loads, and by turns small pictures with a title. Hidden until the tables are loaded.</summary>
public sealed class TipsPanel : Node
{
    static readonly int[] arITipsID = [24, 31, 22, 20, 14, 39, 12, 65];

    /// <summary>Number of the small pictures.</summary>
    const int Cartoons = 10;

    readonly Sprite sprTipIllust = new() { Top = 0 }, sprCartoon = new() { Fill = 0 };
    readonly Node card, text;
    readonly Sprite sides;
    readonly Node lower;
    readonly SceneArt art;
    readonly Label lblTipName = new() { Style = TextStyle.Title }, lblTipTitle = new() { Style = TextStyle.Strong, Color = Palette.Gold };
    readonly Label lblTipCon = new() { Width = 520, Lines = 5, Align = Align.Centre, Style = TextStyle.Body, Color = Palette.Soft };
    readonly Sprite stars = new() { Width = 200, Height = 30 };

    public TipsPanel()
    {
        (Active, Left, Right, Top, Bottom) = (false, 0, 0, 0, 0);
        art = Attach(new SceneArt("tips"));
        Add(new Cover { Color = Palette.Abyss });
        Add(sprTipIllust);
        sides = Add(new Sprite { Left = 0, Right = 0, Top = 0, Art = DrawSides });
        lower = Add(new Node
        {
            Left = 0,
            Right = 0,
            Bottom = 0,
            Children =
            [
                new Sprite { Left = 0, Right = 0, Top = 480, Height = 322, Art = (canvas, box) => canvas.Fill(box, Paints.Down(box, Palette.Abyss.Fade(0), Palette.Abyss)) },
                card = new Panel { Top = 320, Width = 656, Height = 410, Cut = Theme.CutWindow, Rim = Palette.Edge, Children = [sprCartoon] },
                text = new Panel
                {
                    Left = 56,
                    Right = 56,
                    Top = 740,
                    Height = 330,
                    Surface = Surface.Quiet,
                    Children = [new Column { Fill = 16, Gap = 10, Children = [lblTipName, stars, lblTipTitle, lblTipCon] }],
                },
            ],
        });
        OnReshaped();
    }

    /// <summary>Enlarges the picture in a taller window.</summary>
    protected override void OnReshaped()
    {
        var more = World.ExtraHeight;
        (lower.Top, sides.Height, sprTipIllust.Width, sprTipIllust.Height) = (more, 800 + more, 720 + 0.9f * more, 800 + more);
        sides.Active = card.Active || World.Width > Theme.Width;
    }

    /// <summary>
    /// A large blurred copy of the picture fills what it leaves free: the sides of a wide window, or all around a small picture.
    /// PERF: the copy is painted at an eighth of the size; at full size it takes longer than a frame.
    /// </summary>
    void DrawSides(SKCanvas canvas, SKRect r)
    {
        if ((card.Active ? sprCartoon : sprTipIllust).Image is not { IsGone: false } image)
            return;
        const float small = 1 / 8f;
        using var far = SKSurface.Create(new SKImageInfo((int)(r.Width * small), (int)(r.Height * small)));
        using var blur = SKImageFilter.CreateBlur(9, 5, SKShaderTileMode.Clamp);
        using SKPaint soft = new() { ImageFilter = blur };
        SKRect all = far.Canvas.DeviceClipBounds;
        far.Canvas.Draw(image, all, soft);
        var middle = Rects.Around(all.MidX, all.MidY, (Theme.Width - 16) * small, all.Height);
        var edge = MathF.Min(72, r.Width - Theme.Width) * small / middle.Width;
        if (!card.Active)
            far.Canvas.Fill(middle, SKShader.CreateLinearGradient(new(middle.Left, 0), new(middle.Right, 0),
                [SKColors.Transparent, SKColors.Black, SKColors.Black, SKColors.Transparent], [0, edge, 1 - edge, 1], SKShaderTileMode.Clamp), SKBlendMode.DstOut);
        using var land = far.Snapshot();
        canvas.DrawImage(land, r, new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>Shows a character or a small picture, by turns, and the next one after 25 seconds.</summary>
    public IEnumerator ShowTips()
    {
        for (var turn = GameRandom.Range(0, 2 * arITipsID.Length * Cartoons); ; turn++)
        {
            if (turn % 2 == 0)
                SetTips(turn / 2 % arITipsID.Length);
            else
                SetCartoons(turn / 2 % Cartoons);
            yield return null;
            yield return new WaitForRealSeconds(25);
        }
    }

    public void SetTips(int index)
    {
        if (DataMgr.CharOf(arITipsID[index]) is not { } character)
            return;
        lblTipTitle.Key = $"char_sa_{character.Path}";
        lblTipCon.Key = $"char_sb_{character.Path}";
        stars.Art = (canvas, box) => canvas.Stars(box.MidX, box.MidY, character.BaseStar);
        Show(sprTipIllust, character.Path, character.Name);
    }

    public void SetCartoons(int index)
    {
        if (DataMgr.charDataList != null)
            Show(sprCartoon, $"Toon{index + 1:00}", $"toon{index + 1:00}");
    }

    void Show(Sprite place, string picture, string name)
    {
        var isHero = place == sprTipIllust;
        (place.Atlas, place.Picture, lblTipName.Key) = (art.Atlas, picture, name);
        sprTipIllust.Active = lblTipTitle.Active = lblTipCon.Active = stars.Active = isHero;
        card.Active = !isHero;
        (text.Top, text.Height) = isHero ? (740, 330) : (770, 110);
        sides.RedrawArt();
        OnReshaped();
        Active = true;
    }
}
