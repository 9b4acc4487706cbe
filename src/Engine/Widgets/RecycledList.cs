namespace Engine;

/// <summary>A row of a <see cref="RecycledList{T}"/>.</summary>
public interface IRow
{
    /// <summary>Its place in the list, kept by the list.</summary>
    int Index { get; set; }
}

/// <summary>What shows a row. The list has only as many as are seen, and hands each one row after the other.</summary>
public abstract class Cell : Node
{
    /// <summary>Shows a row, and hides where there is none to show.</summary>
    public abstract void UpdateData(IRow? row);
}

/// <summary>A cell for rows of one kind.</summary>
public abstract class Cell<TRow> : Cell where TRow : class, IRow
{
    public abstract void UpdateData(TRow row);

    public sealed override void UpdateData(IRow? row)
    {
        Active = row is TRow;
        if (row is TRow own)
            UpdateData(own);
    }
}

/// <summary>
/// A list of any length in a <see cref="Scroll"/>. A cell that still shows its row at its place is left alone.
/// </summary>
public class RecycledList<TCell> : Node where TCell : Cell
{
    readonly List<IRow> rows = [];
    readonly List<TCell> cells = [];
    readonly List<(IRow? Row, int Index)> held = [];

    public RecycledList() => Pivot = new(0.5f, 1); // it grows downwards

    /// <summary>Makes a cell.</summary>
    public required Func<TCell> Make { get; init; }

    /// <summary>Cells side by side.</summary>
    public int Columns { get; init; } = 1;

    public float Gap { get; init; } = Theme.Gap;

    /// <summary>The rows, as given.</summary>
    public IReadOnlyList<IRow> Rows => rows;

    public int Count => rows.Count;

    /// <summary>All cells there are; they exist also without rows.</summary>
    public IReadOnlyList<TCell> Cells
    {
        get
        {
            MakeCells();
            return cells;
        }
    }

    /// <summary>Replaces all rows; every cell is filled anew.</summary>
    public void SetRows(IEnumerable<IRow> rows)
    {
        List<IRow> given = [.. rows]; // which may come from this very list
        this.rows.Clear();
        this.rows.AddRange(given);
        Renumber();
        UpdateAll();
    }

    /// <summary>Fills the cell of one row anew, if it is seen.</summary>
    public void Update(int index)
    {
        for (var i = 0; i < cells.Count; i++)
            if (held[i] is { Row: { } row } && held[i].Index == index)
                cells[i].UpdateData(row);
    }

    /// <summary>Fills all cells anew.</summary>
    public void UpdateAll()
    {
        for (var i = 0; i < held.Count; i++)
            held[i] = (null, -1);
        ShowRows();
    }

    void Renumber()
    {
        for (var i = 0; i < rows.Count; i++)
            rows[i].Index = i;
        Height = Lines * Step - Gap;
    }

    int Lines => (rows.Count + Columns - 1) / Columns;
    float Step => cells.Count > 0 ? cells[0].Height + Gap : 0;

    protected override void OnCreated() => MakeCells();
    protected override void OnAfterFrame()
    {
        if (AddCells())
            UpdateAll();
        else
            ShowRows();
    }

    void MakeCells()
    {
        if (cells.Count > 0)
            return;
        AddCell();
        Node top = this;
        while (top.Parent is { } above)
            top = above;
        top.LayoutNow(); // the view's height may follow from its parents
        if (cells[0].Height <= 0 || cells[0].Width <= 0)
            throw new InvalidOperationException($"A {typeof(TCell).Name} needs a size: the list counts with it before there are rows");
        AddCells();
        Width = Columns * (cells[0].Width + Gap) - Gap;
        Renumber();
    }

    /// <summary>One line more than fits, as the first and the last are seen in part. A taller window needs more of them.</summary>
    bool AddCells()
    {
        var (lines, before) = ((int)MathF.Ceiling((View?.Height is > 0 and var height ? height : World.Height) / Step) + 1, cells.Count);
        while (cells.Count < lines * Columns)
            AddCell();
        return cells.Count > before;
    }

    void AddCell()
    {
        cells.Add(Add(Make()));
        held.Add((null, -1));
        cells[^1].UpdateData(null);
    }

    Scroll? View
    {
        get
        {
            for (var node = Parent; node != null; node = node.Parent)
                if (node is Scroll scroll)
                    return scroll;
            return null;
        }
    }

    /// <summary>Gives each seen row a cell. The cell of a place is always the same, so scrolling fills only those that come into view.</summary>
    void ShowRows()
    {
        MakeCells();
        var box = Box;
        var top = View is { } view ? -ToLocal(view.ToWorld(new(0, -view.Box.Top, 0))).Y : box.Top;
        var first = Math.Clamp((int)MathF.Floor((top - box.Top) / Step), 0, Math.Max(0, Lines - cells.Count / Columns)) * Columns;
        for (var index = first; index < first + cells.Count; index++)
        {
            var cell = index % cells.Count;
            var row = index < rows.Count ? rows[index] : null;
            if (held[cell].Row == row && held[cell].Index == index)
                continue;
            held[cell] = (row, index);
            cells[cell].Position = new(box.Left + (index % Columns + 0.5f) * (cells[cell].Width + Gap) - Gap / 2, -(box.Top + index / Columns * Step + cells[cell].Height / 2), 0);
            cells[cell].UpdateData(row);
        }
    }
}
