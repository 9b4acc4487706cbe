/*
 * Shows one page of the book at a time, below three tabs and a progress bar. A pressed tab only
 * passes its number to the callback; it is marked once Show is called with that number. Pages of
 * heroes and relics arrive as cells by grade, which the first Show flattens into nodes for the
 * second. The page of sets arrives as finished nodes.
 */
using Engine;

namespace Game;

public sealed class BookWindow : Window
{
    const float ContentWidth = 640;

    readonly Tab[] tabs;
    readonly Bar progress = new() { Top = 170, Width = ContentWidth, Height = 30, Color = Palette.Gold };
    readonly Column content = new() { Gap = 10, Margin = 6 };
    readonly Scroll view;

    public BookWindow(Action close, Action<int> choose)
    {
        (Width, Height) = (688, 1200);
        Key = "all_book";
        OnClose = close;
        tabs = [.. new[] { "all_char", "all_relic", "all_set" }.Select((key, tab) => new Tab { Width = 206, Height = 62, Key = key, OnClick = () => choose(tab) })];
        Children =
        [
            new Row { Top = 94, Gap = 10, Children = tabs }, progress,
            new Panel { Left = 16, Right = 16, Top = 212, Bottom = 16, Surface = Surface.Well, Children = [view = new() { Fill = 6, Children = [content] }] },
        ];
    }

    public void Show(int tab, int found, int total, IEnumerable<(int Grade, BookCell[] Cells)> grades)
        => Show(tab, found, total, grades.SelectMany(grade => PartsOf(grade.Grade, grade.Cells)));

    /// <summary>The stars of a grade, and its cells below them.</summary>
    static Node[] PartsOf(int grade, BookCell[] cells) =>
    [
        new Sprite { Width = ContentWidth, Height = 38, Art = (canvas, r) => canvas.Stars(r.MidX, r.MidY, grade, size: 28) },
        new Grid { Columns = 5, Gap = 12, Along = Place.Start, Width = 5 * 112 + 4 * 12, Children = cells },
    ];

    public void Show(int tab, int found, int total, IEnumerable<Node> parts)
    {
        for (var i = 0; i < tabs.Length; i++)
            tabs[i].IsChosen = i == tab;
        // An empty page gives 0, since 0 / 0 would be NaN as a float. With 3 of 12 found the bar
        // stands at 0.25.
        progress.Value = total > 0 ? (float)found / total : 0;
        progress.Text = $"{found} / {total}";
        content.RemoveChildren();
        // The sequence from BookMgr is lazy, so the cells are created during this loop.
        foreach (var part in parts)
            content.Add(part);
        view.ToStart();
    }
}
