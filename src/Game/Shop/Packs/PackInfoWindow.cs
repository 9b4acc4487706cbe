/*
 * Shows up to four goods of a pack and its buy button. The constructor makes a fixed row of cells,
 * and Show refills them for each pack.
 */
using Engine;

namespace Game;

public sealed class PackInfoWindow : Window
{
    const int MaxGoods = 4;

    readonly SpInfoItem[] goods = [.. Enumerable.Range(0, MaxGoods).Select(_ => new SpInfoItem { HasName = true, Width = 124, Height = 136 })];
    readonly PriceButton buy = new() { Bottom = 36, Width = 340, Height = 84 };

    public PackInfoWindow(Action close)
    {
        (Width, Height, OnClose) = (640, 500, close);
        Children =
        [
            new Label { Top = Head + 6, Key = "all_avail1", Style = TextStyle.Strong, Color = Palette.Cyan },
            new Row { Top = Head + 60, Gap = 22, Children = goods },
            buy,
        ];
    }

    public void Show(string name, IReadOnlyList<GoodsGet> parts, ShopOffer offer)
    {
        Key = name;
        // Goes through the cells, not the parts: two parts leave the last two cells empty, and a
        // fifth part would not be shown.
        for (var i = 0; i < MaxGoods; i++)
            goods[i].SetItem(i < parts.Count ? parts[i] : new()); // a cell without goods is hidden
        buy.Show(offer);
    }
}
