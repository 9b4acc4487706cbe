using Engine;

namespace Game;

/// <summary>A scrolling list of tasks. It creates only as many rows as are visible.</summary>
public sealed class TaskList : Scroll
{
    /// <summary>Share of the row above the next task that stays visible, so that the player sees that there are more.</summary>
    const float VisibleAbove = 0.4f;

    readonly RecycledList<TaskRow> rows = new() { Make = () => new(), Gap = 8 };

    public TaskList() => Children = [rows];

    public void Show(IEnumerable<TaskView> tasks) => rows.SetRows(tasks);

    /// <summary>Scrolls to the first claimable task, or else to the first that isn't claimed.</summary>
    public void ToNext()
    {
        LayoutNow(); // the rows may have changed, and their height with them
        var states = rows.Rows.Select(row => (row as TaskView)?.State).ToList();
        var next = states.IndexOf(Global.IHAVE_GET);
        if (next < 0)
            next = states.TakeWhile(state => state == Global.IHAVE_HAVE).Count();
        var heightAbove = (next - VisibleAbove) * rows.Height / rows.Count;
        var scrollableHeight = rows.Height - Height;
        ScrolledShare = scrollableHeight > 0 ? Math.Clamp(heightAbove / scrollableHeight, 0, 1) : 0;
    }

    /// <summary>Plays the effect of a claimed reward on its row.</summary>
    public void Shine(int tableIndex) => rows.Cells.FirstOrDefault(row => row.Active && row.TableIndex == tableIndex)?.Shine();
}
