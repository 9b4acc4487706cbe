using Engine;

namespace Game;

/// <summary>Tasks below each other. It has only as many rows as are seen.</summary>
public sealed class TaskList : Scroll
{
    readonly RecycledList<TaskRow> rows = new() { Make = () => new(), Gap = 8 };

    public TaskList() => Children = [rows];

    public void Show(IEnumerable<TaskView> tasks) => rows.SetRows(tasks);

    /// <summary>Scrolls until the first task that isn't over stands at the top.</summary>
    public void ToNext()
    {
        LayoutNow();
        var states = rows.Rows.Select(row => (row as TaskView)?.State).ToList();
        var over = states.IndexOf(Global.IHAVE_GET) is >= 0 and var ready ? ready : states.TakeWhile(state => state == Global.IHAVE_HAVE).Count();
        Part = rows.Height > Height ? Math.Clamp(over * rows.Height / rows.Count / (rows.Height - Height), 0, 1) : 0;
    }

    /// <summary>This task was rewarded.</summary>
    public void Shine(int entry) => rows.Cells.FirstOrDefault(row => row.Active && row.Entry == entry)?.Shine();
}
