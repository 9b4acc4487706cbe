namespace Engine;

/// <summary>A row of a <see cref="RecycledList{T}"/>.</summary>
public interface IRow
{
    /// <summary>Index in the list. Only the list sets it.</summary>
    int Index { get; set; }
}

/// <summary>Shows a row of a list. The list has only as many cells as are in view, and uses each for one row after the other.</summary>
public abstract class Cell : Node
{
    /// <summary>Shows a row; null hides the cell.</summary>
    public abstract void UpdateData(IRow? row);
}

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

/// <summary>A list of any length in a <see cref="Scroll"/>. Cells that already show the right row aren't updated while it scrolls.</summary>
public class RecycledList<TCell> : Node where TCell : Cell
{
    readonly List<IRow> rows = [];
    readonly List<TCell> cells = [];
    /// <summary>The row that each cell shows, and its index.</summary>
    readonly List<(IRow? Row, int Index)> shownRows = [];

    public RecycledList() => Pivot = new(0.5f, 1); // it grows downwards

    public required Func<TCell> Make { get; init; }

    public int Columns { get; init; } = 1;

    public float Gap { get; init; } = Theme.Gap;

    public IReadOnlyList<IRow> Rows => rows;

    public int Count => rows.Count;

    /// <summary>All cells. They exist even without rows.</summary>
    public IReadOnlyList<TCell> Cells
    {
        get
        {
            MakeCells();
            return cells;
        }
    }

    /// <summary>Replaces all rows and updates every cell.</summary>
    public void SetRows(IEnumerable<IRow> rows)
    {
        List<IRow> copy = [.. rows]; // copied, as they may come from this very list
        this.rows.Clear();
        this.rows.AddRange(copy);
        Renumber();
        UpdateAll();
    }

    /// <summary>Updates the cell of one row, if that is in view.</summary>
    public void Update(int index)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            var (row, shownIndex) = shownRows[i];
            if (row != null && shownIndex == index)
                cells[i].UpdateData(row);
        }
    }

    public void UpdateAll()
    {
        for (var i = 0; i < shownRows.Count; i++)
            shownRows[i] = (null, -1);
        ShowRows();
    }

    void Renumber()
    {
        for (var i = 0; i < rows.Count; i++)
            rows[i].Index = i;
        Height = LineCount * LineStep - Gap;
    }

    int LineCount => (rows.Count + Columns - 1) / Columns;

    /// <summary>Distance from the beginning of one line to that of the next.</summary>
    float LineStep => cells.Count > 0 ? cells[0].Height + Gap : 0;

    protected override void OnCreated() => MakeCells();

    protected override void OnAfterFrame()
    {
        var cellsBefore = cells.Count;
        AddMissingCells();
        if (cells.Count > cellsBefore)
            UpdateAll(); // which cell shows a row depends on the number of cells, so most rows now have another one
        else
            ShowRows();
    }

    void MakeCells()
    {
        if (cells.Count > 0)
            return;
        AddCell();
        Node root = this;
        while (root.Parent is { } parent)
            root = parent;
        root.LayoutNow(); // the view's height may depend on its parents
        if (cells[0].Height <= 0 || cells[0].Width <= 0)
            throw new InvalidOperationException($"A {typeof(TCell).Name} needs a size: the list counts with it before there are rows");
        AddMissingCells();
        Width = Columns * (cells[0].Width + Gap) - Gap;
        Renumber();
    }

    /// <summary>
    /// Adds missing cells: one line more than fits, because the first and the last are only partly in view. A taller window needs more.
    /// </summary>
    void AddMissingCells()
    {
        var viewHeight = ScrollView?.Height ?? 0;
        if (viewHeight <= 0) // without a view, or before its layout
            viewHeight = World.Height;
        var lines = (int)MathF.Ceiling(viewHeight / LineStep) + 1;
        while (cells.Count < lines * Columns)
            AddCell();
    }

    void AddCell()
    {
        cells.Add(Add(Make()));
        shownRows.Add((null, -1));
        cells[^1].UpdateData(null);
    }

    Scroll? ScrollView
    {
        get
        {
            for (var node = Parent; node != null; node = node.Parent)
                if (node is Scroll scroll)
                    return scroll;
            return null;
        }
    }

    /// <summary>Gives each row in view a cell. An index always gets the same cell, so scrolling updates only the rows that come into view.</summary>
    void ShowRows()
    {
        MakeCells();
        var box = Box;
        var viewTop = box.Top;
        if (ScrollView is { } view)
        {
            var upperEdge = ToLocal(view.ToWorld(new(0, -view.Box.Top, 0)));
            viewTop = -upperEdge.Y; // y points down in boxes, and up in positions
        }
        var topLine = (int)MathF.Floor((viewTop - box.Top) / LineStep);
        var maxTopLine = Math.Max(0, LineCount - cells.Count / Columns);
        var first = Math.Clamp(topLine, 0, maxTopLine) * Columns;
        for (var index = first; index < first + cells.Count; index++)
        {
            var cellIndex = index % cells.Count;
            var row = index < rows.Count ? rows[index] : null;
            if (shownRows[cellIndex].Row == row && shownRows[cellIndex].Index == index)
                continue;
            shownRows[cellIndex] = (row, index);
            var cell = cells[cellIndex];
            var x = box.Left + (index % Columns + 0.5f) * (cell.Width + Gap) - Gap / 2;
            var y = box.Top + index / Columns * LineStep + cell.Height / 2;
            cell.Position = new(x, -y, 0);
            cell.UpdateData(row);
        }
    }
}
