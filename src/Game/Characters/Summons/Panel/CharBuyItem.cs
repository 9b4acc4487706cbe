using Engine;

namespace Game;

/// <summary>The card of one of the four heroes that summons bring more often.</summary>
public sealed class CharBuyItem : Panel
{
    readonly StandingFigure hero = new(size: 1.02f) { Y = -60 };

    /// <summary>Shown until the figure is downloaded, as the stand-in that battles use doesn't show what the hero looks like.</summary>
    readonly Sprite portrait = new() { Left = 7, Top = 12, Width = 110, Height = 110, Atlas = DataMgr.Instance.GetAtlasCharIcon() };
    readonly Sprite background = new() { Fill = 0 };
    readonly Label name = new() { Left = 154, Top = 14, Style = TextStyle.Heading, MaxWidth = 174 };
    readonly Sprite stars = new() { Left = 152, Top = 50, Width = 130, Height = 24 };
    readonly Label held = new() { Left = 154, Top = 75, Style = TextStyle.Small, MaxWidth = 170 };
    string heroPath = "";
    int grade = 1;

    public CharBuyItem()
    {
        (Width, Height) = (340, 160);
        Surface = Surface.Card;
        Cut = 16;
        background.Art = DrawBackground;
        stars.Art = (canvas, r) => canvas.Stars(r.Left, r.MidY, grade, size: 22, align: Align.Left);
        Children =
        [
            // The figure is clipped, as long weapons reach beyond the frame.
            new Node { Left = 10, Top = 10, Width = 130, Height = 140, Children = [background, new Panel { Fill = 3, Clips = true, Children = [hero, portrait] }] },
            name, stars, held, Info = new() { Left = 152, Bottom = 10, Width = 174, Height = 46, Hue = Hue.Slate, Key = "all_info" },
        ];
    }

    public Button Info { get; }

    public void SetInfo(sCharData character)
    {
        heroPath = character.Path;
        grade = character.BaseStar;
        name.Key = character.Name;
        portrait.Picture = character.Path;
        hero.Show(character);
        ChooseArt();
        stars.RedrawArt();
        background.RedrawArt();
        SetHave(character.Level > 0, character.CharCount);
    }

    protected override void OnShown() => ChooseArt();

    void ChooseArt()
    {
        var hasFigure = DataMgr.Instance.HaveCharAnim(heroPath);
        hero.Active = hasFigure;
        portrait.Active = !hasFigure;
    }

    public void SetHave(bool isOwned, int copies)
    {
        held.Text = LocalizationText.GetText(isOwned ? "all_have" : "all_new");
        if (isOwned && copies > 0) // a player who has used up all copies still owns the hero
            held.Text += Numbers.Text($" {copies:#,0}");
        held.Color = isOwned ? Palette.Soft : Palette.Gain;
    }

    void DrawBackground(SkiaSharp.SKCanvas canvas, SkiaSharp.SKRect r)
    {
        var color = Palette.Grades[grade - 1];
        using var shape = Shapes.Cut(r.Grow(-2), 14);
        canvas.Fill(shape, Paints.Spot(r.MidX, r.MidY, 90, color.Fade(0.8f), color.Darker(0.8f)));
        canvas.Line(shape, 2.5f, Paints.Down(r, color.Lighter(0.5f), color));
    }
}
