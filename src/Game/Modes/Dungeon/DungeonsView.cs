using Engine;

namespace Game;

/// <summary>The menu of the battle modes: cards of those that are open for a limited time, and the daily dungeons with the entries that are left.</summary>
public sealed class DungeonsView : Node
{
    readonly Label lblJoinCnt = new() { Style = TextStyle.Heading, Color = Palette.Cyan },
        lblJoinTime = new() { Style = TextStyle.Small, Color = Palette.Soft };
    readonly Column rows = new() { Gap = 8, Margin = 6 };
    readonly Pairs events = new();
    readonly Scroll svDgItem;

    /// <param name="refill">Offers an entry for an advertisement.</param>
    public DungeonsView(Action refill)
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        rows.Add(events);
        rows.Add(new Label { Key = "msg_dgnotlv", Style = TextStyle.Small, Color = Palette.Soft, Width = 660, Height = 44, Lines = 2, Align = Align.Centre });
        Children =
        [
            new Row
            {
                Left = 20, Top = 8, Height = 58, Gap = 12,
                Children = [new Sprite { Width = 46, Height = 46, Picture = "menu_dungeon" }, new Label { Key = "all_dungeon", Style = TextStyle.Heading, MaxWidth = 220 }],
            },
            new Column
            {
                Right = 210, Top = 8, Height = 58, Gap = 0, Across = Engine.Place.End,
                Children = [new Row { Gap = 8, Children = [new Label { Key = "all_entercnt", Style = TextStyle.Small, Color = Palette.Soft, MaxWidth = 130 }, lblJoinCnt] }, lblJoinTime],
            },
            btnDgCountAddAds = new() { Right = 16, Top = 8, Width = 178, Height = 58, Hue = Hue.Violet, Key = "all_charge", Icon = { Picture = "icon_ad" }, OnClick = refill },
            svDgItem = new() { Left = 0, Right = 0, Top = 74, Bottom = 0, Children = [rows] },
        ];
    }

    public Button btnDgCountAddAds { get; }

    public void AddEvent(Node card) => events.Add(card);

    public void Show(IEnumerable<DungeonItem> items)
    {
        foreach (var item in items)
            rows.Add(item); // moves a card that is there already to the end
    }

    public void ShowEntries(string count, string refill) => (lblJoinCnt.Text, lblJoinTime.Text) = (count, refill);

    public void ToStart() => svDgItem.ToStart();

    /// <summary>A table with two cards in a line. If their number is odd, the first one takes a whole line.</summary>
    sealed class Pairs : Table
    {
        const float RowWidth = 688, RowHeight = 112;

        protected override void Arrange(List<Node> shown)
        {
            var isFirstWide = shown.Count % 2 == 1;
            var rowCount = (shown.Count + 1) / 2;
            var gaps = Math.Max(0, rowCount - 1) * Gap;
            Measure(RowWidth, rowCount * RowHeight + gaps);
            foreach (var (i, card) in shown.Index())
            {
                var place = isFirstWide && i > 0 ? i + 1 : i; // the wide card takes two places
                var (row, column) = (place / 2, place % 2);
                card.Width = isFirstWide && i == 0 ? RowWidth : (RowWidth - Gap) / 2;
                var x = Box.Left + column * (card.Width + Gap) + card.Width / 2;
                var y = Box.Top + row * (RowHeight + Gap) + RowHeight / 2;
                Put(card, x, -y); // positions count upwards, the box downwards
            }
        }
    }
}
