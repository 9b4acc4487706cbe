using System.Collections;
using Engine;

namespace Game;

/// <summary>Shows what was in the opened chests, one kind after the other, with a button that opens the next ones.</summary>
public sealed class ChestContentsWindow : Window
{
    /// <summary>Seconds from one kind to the next.</summary>
    const float Pause = 0.2f;

    const int CellsPerRow = 3;

    /// <summary>The window always has room for this many rows, also if the chests contained less.</summary>
    const int MinimumRows = 2;

    const float CellHeight = 196, Gap = 18, HeightWithoutGoods = 332;

    readonly Label count = new() { Top = Head + 4, Height = 36, Left = 30, Right = 30, Align = Align.Centre, Style = TextStyle.Strong, Color = Palette.Gold };
    readonly Grid goods = new() { Top = Head + 56, Columns = CellsPerRow, Gap = Gap };
    readonly Label remark = new() { Bottom = 128, Left = 30, Right = 30, Height = 34, Align = Align.Centre, Key = "msg_confirmmailget", Style = TextStyle.Small, Color = Palette.Soft };
    readonly Button againButton;

    public ChestContentsWindow(Action close, Action again)
    {
        (Width, Key, OnClose) = (640, "all_result", close);
        Children =
        [
            count, goods, remark,
            new Row
            {
                Bottom = 26, Gap = 16,
                Children =
                [
                    new Button { Width = 250, Height = 90, Hue = Hue.Slate, Key = "all_close", OnClick = close },
                    againButton = new() { Width = 300, Height = 90, Hue = Hue.Gold, Key = "all_onceagain", OnClick = again },
                ],
            },
        ];
    }

    /// <param name="toMail">Whether some of the goods are in the mailbox.</param>
    public void Show(int opened, IReadOnlyList<GoodsGet> goods, bool toMail, bool hasMore)
    {
        count.Text = LocalizationText.GetText("spdg_opened", opened);
        remark.Active = toMail;
        againButton.IsEnabled = hasMore;
        var rowCount = (goods.Count + CellsPerRow - 1) / CellsPerRow;
        Height = HeightWithoutGoods + Math.Max(MinimumRows, rowCount) * (CellHeight + Gap);
        StopRoutines();
        Run(Reveal(goods));
    }

    IEnumerator Reveal(IReadOnlyList<GoodsGet> goods)
    {
        this.goods.RemoveChildren();
        SpInfoItem[] cells = [.. goods.Select(_ => new SpInfoItem { HasName = true, Top = 0, Active = false })];
        foreach (var cell in cells)
        {
            cell.Attach(new TweenScale { From = new(0.3f), Duration = 0.3f, Curve = Ease.Pop, PlaysWhenShown = true });
            this.goods.Add(new Node { Width = 168, Height = CellHeight, Children = [cell] });
        }
        foreach (var (cell, good) in cells.Zip(goods))
        {
            cell.SetItem(good); // also makes it active
            yield return new WaitForRealSeconds(Pause);
        }
    }
}
