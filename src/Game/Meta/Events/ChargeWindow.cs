using Engine;

namespace Game;

/// <summary>The event for buyers of diamonds: its character and the other gifts.</summary>
public sealed class ChargeWindow : Window
{
    const int MaxGifts = 4;
    const float ContentWidth = 656, PictureHeight = 560;

    readonly HeroPicture picture = new(PictureHeight);
    readonly Sprite stars = new() { Left = 28, Bottom = 128, Width = 200, Height = 34 };
    readonly Label name = new() { Left = 28, Bottom = 70, MaxWidth = 400, Style = TextStyle.Display },
        kind = new() { Left = 30, Bottom = 44, MaxWidth = 400, Style = TextStyle.HudSmall };
    readonly Label origin = new() { Left = 30, Bottom = 18, MaxWidth = 500, Style = TextStyle.HudSmall, Color = Palette.Soft };
    readonly SpInfoItem[] gifts = [.. Enumerable.Range(0, MaxGifts).Select(_ => new SpInfoItem { HasName = true, Width = 108, Height = 118 })];
    int grade;

    /// <param name="buyDiamonds">Leads to the diamonds in the shop.</param>
    public ChargeWindow(Action close, Action openHeroPage, Action buyDiamonds)
    {
        (Width, Height, Key, OnClose) = (688, 1086, "charge_title", close);
        stars.Art = (canvas, r) => canvas.Stars(r.Left, r.MidY, grade, size: 32, align: Align.Left);
        Children =
        [
            new Panel { Top = Head, Width = ContentWidth, Height = PictureHeight, Surface = Surface.Well, Rim = Palette.Edge, Children = [picture, new BottomGradient(200), stars, name, kind, origin] },
            new Button { Top = Head, Width = ContentWidth, Height = PictureHeight, Hue = null, OnClick = openHeroPage },
            new Column
            {
                Top = Head + PictureHeight + 16, Gap = 4,
                Children = [.. new[] { "charge_con1", "charge_con2", "charge_con3" }.Select(key => new Label { Key = key, MaxWidth = 620, Color = Palette.Soft })],
            },
            new Row { Top = Head + PictureHeight + 140, Gap = 36, Children = gifts },
            new Button { Bottom = 30, Width = 400, Height = 84, Hue = Hue.Gold, Key = "all_charge", OnClick = buyDiamonds },
        ];
    }

    public void Show(sCharData character, IEnumerable<GoodsGet> goods)
    {
        grade = character.BaseStar;
        name.Key = character.Name;
        kind.Key = HeroWords.ClassKeyOf(character);
        origin.Text = HeroWords.HomeAndVoice(character);
        stars.RedrawArt();
        var padded = goods.Concat(Enumerable.Repeat(new GoodsGet(), MaxGifts)); // empties the cells that are left
        foreach (var (cell, gift) in gifts.Zip(padded))
            cell.SetItem(gift);
        picture.Show(character);
    }

    protected override void OnHidden() => picture.ReleasePictures();
}
