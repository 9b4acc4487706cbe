using Engine;

namespace Game;

public sealed class DgDiffList : Scroll
{
    readonly RecycledList<DgDiffItem> rows;

    /// <param name="enter">Called with the index of the difficulty.</param>
    public DgDiffList(Action<int> enter)
    {
        (Left, Right, Bottom) = (0, 0, 0);
        rows = new() { Make = () => new(enter), Gap = 8 };
        Add(new Column { Margin = 8, Children = [rows] });
    }

    /// <param name="best">Index of the hardest difficulty that is open. The list scrolls to it.</param>
    public void Show(IReadOnlyList<ListRow> difficulties, int best)
    {
        rows.SetRows(difficulties);
        var rowHeight = rows.Height / Math.Max(1, difficulties.Count);
        var middleOfBest = (best + 0.5f) * rowHeight;
        ScrolledShare = (middleOfBest - Height / 2) / MathF.Max(1, rows.Height - Height);
    }

    public void Renew() => rows.UpdateAll();
}
