using System.Collections;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Shows characters with a description while the game loads, and by turns small pictures with a title. Hidden until the tables are loaded.</summary>
public sealed class TipsPanel : Node
{
    static readonly int[] arITipsID = [24, 31, 22, 20, 14, 39, 12, 65];

    const int CartoonCount = 10;

    readonly Sprite sprTipIllust = new() { Top = 0 }, sprCartoon = new() { Fill = 0 };

    readonly Node cartoonFrame;

    /// <summary>The panel with the texts.</summary>
    readonly Node text;

    readonly Sprite sides;

    readonly Node lowerPart;
    readonly SceneArt art;
    readonly Label lblTipName = new() { Style = TextStyle.Title }, lblTipTitle = new() { Style = TextStyle.Strong, Color = Palette.Gold };
    readonly Label lblTipCon = new() { Width = 520, Lines = 5, Align = Align.Centre, Style = TextStyle.Body, Color = Palette.Soft };
    readonly Sprite stars = new() { Width = 200, Height = 30 };

    public TipsPanel()
    {
        Active = false;
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        art = Attach(new SceneArt("tips"));
        Add(new Cover { Color = Palette.Abyss });
        Add(sprTipIllust);
        sides = Add(new Sprite { Left = 0, Right = 0, Top = 0, Art = DrawSides });
        lowerPart = Add(new Node
        {
            Left = 0,
            Right = 0,
            Bottom = 0,
            Children =
            [
                new Sprite { Left = 0, Right = 0, Top = 480, Height = 322, Art = (canvas, box) => canvas.Fill(box, Paints.Down(box, Palette.Abyss.Fade(0), Palette.Abyss)) },
                cartoonFrame = new Panel { Top = 320, Width = 656, Height = 410, Cut = Theme.CutWindow, Rim = Palette.Edge, Children = [sprCartoon] },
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

    protected override void OnReshaped()
    {
        var extra = World.ExtraHeight;
        lowerPart.Top = extra;
        sides.Height = sprTipIllust.Height = 800 + extra;
        sprTipIllust.Width = 720 + 0.9f * extra; // the picture stays 720:800
        sides.Active = cartoonFrame.Active || World.Width > Theme.Width;
    }

    /// <summary>
    /// A large blurred copy of the picture fills what it leaves free: the sides of a wide window, or all around a small picture.
    /// PERF: the copy is painted at an eighth of the size; at full size it takes longer than a frame.
    /// </summary>
    void DrawSides(SKCanvas canvas, SKRect r)
    {
        var source = cartoonFrame.Active ? sprCartoon : sprTipIllust;
        var image = source.Image;
        if (image == null || image.IsDisposed)
            return;
        const float scale = 1 / 8f;
        using var copy = SKSurface.Create(new SKImageInfo((int)(r.Width * scale), (int)(r.Height * scale)));
        using var blur = SKImageFilter.CreateBlur(9, 5, SKShaderTileMode.Clamp);
        using SKPaint soft = new() { ImageFilter = blur };
        SKRect copyBounds = copy.Canvas.DeviceClipBounds;
        copy.Canvas.Draw(image, copyBounds, soft);
        if (!cartoonFrame.Active)
            CutOutPicture();
        using var result = copy.Snapshot();
        canvas.DrawImage(result, r, new SKSamplingOptions(SKFilterMode.Linear));

        // Makes the copy transparent where the large picture is, with soft edges.
        void CutOutPicture()
        {
            const float overlap = 8; // of the copy and the picture, on each side
            var holeWidth = (Theme.Width - 2 * overlap) * scale; // in pixels of the copy
            var hole = Rects.Around(copyBounds.MidX, copyBounds.MidY, holeWidth, copyBounds.Height);
            var softEdge = MathF.Min(72, r.Width - Theme.Width); // narrower in a window that is hardly wider than the picture
            var edgeShare = softEdge * scale / hole.Width;
            var gradient = SKShader.CreateLinearGradient(
                new(hole.Left, 0), new(hole.Right, 0),
                [SKColors.Transparent, SKColors.Black, SKColors.Black, SKColors.Transparent], [0, edgeShare, 1 - edgeShare, 1], SKShaderTileMode.Clamp);
            copy.Canvas.Fill(hole, gradient, SKBlendMode.DstOut); // erases the copy where the gradient is black
        }
    }

    public IEnumerator ShowTips()
    {
        // A multiple of both lengths, so that all characters are equally likely to come first, and all small pictures too.
        var possibleStarts = 2 * arITipsID.Length * CartoonCount;
        for (var turn = GameRandom.Range(0, possibleStarts); ; turn++)
        {
            if (turn % 2 == 0)
                SetTips(turn / 2 % arITipsID.Length);
            else
                SetCartoons(turn / 2 % CartoonCount);
            yield return new WaitForRealSeconds(25);
        }
    }

    public void SetTips(int index)
    {
        var character = DataMgr.CharOf(arITipsID[index]);
        if (character == null)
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

    /// <param name="sprite">The one that shows the picture: <see cref="sprTipIllust"/> or <see cref="sprCartoon"/>.</param>
    void Show(Sprite sprite, string picture, string titleKey)
    {
        var isHero = sprite == sprTipIllust;
        sprite.Atlas = art.Atlas;
        sprite.Picture = picture;
        lblTipName.Key = titleKey;
        sprTipIllust.Active = lblTipTitle.Active = lblTipCon.Active = stars.Active = isHero;
        cartoonFrame.Active = !isHero;
        (text.Top, text.Height) = isHero ? (740, 330) : (770, 110);
        sides.RedrawArt();
        OnReshaped();
        Active = true;
    }
}
