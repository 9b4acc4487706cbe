using Engine;

namespace Game;

/// <summary>All gifts of one day of the beginner's attendance.</summary>
public sealed class GiftPopup : Window
{
    const int MaxGifts = 4;

    readonly Label when = new() { Top = Head + 14, MaxWidth = 520, Style = TextStyle.Heading, Color = Palette.Gold };
    readonly SpInfoItem[] cells = [.. Enumerable.Range(0, MaxGifts).Select(_ => new SpInfoItem { HasName = true, Width = 112, Height = 122 })];

    public GiftPopup(Action close)
    {
        (Width, Height, Key, OnClose) = (600, 380, "all_getbonus", close);
        Children = [when, new Row { Top = Head + 74, Gap = 26, Children = cells }];
    }

    public void Show(string when, IReadOnlyList<GoodsGet> goods)
    {
        this.when.Text = when;
        for (var i = 0; i < MaxGifts; i++)
            cells[i].SetItem(i < goods.Count ? goods[i] : new());
    }
}
