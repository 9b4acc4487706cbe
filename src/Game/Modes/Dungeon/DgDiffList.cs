using Engine;

namespace Game;

/// <summary>The difficulties of a dungeon.</summary>
public sealed class DgDiffList : Scroll
{
    readonly RecycledList<DgDiffItem> rows;

    /// <param name="enter">Gets the place of a difficulty.</param>
    public DgDiffList(Action<int> enter)
    {
        (Left, Right, Bottom) = (0, 0, 0);
        rows = new() { Make = () => new(enter), Gap = 8 };
        Add(new Column { Margin = 8, Children = [rows] });
    }

    /// <param name="best">Comes into the middle: the highest that is open.</param>
    public void Show(IReadOnlyList<ListRow> difficulties, int best)
    {
        rows.SetRows(difficulties);
        var step = rows.Height / Math.Max(1, difficulties.Count);
        Part = ((best + 0.5f) * step - Height / 2) / MathF.Max(1, rows.Height - Height);
    }

    /// <summary>What the rows tell has changed.</summary>
    public void Renew() => rows.UpdateAll();
}
