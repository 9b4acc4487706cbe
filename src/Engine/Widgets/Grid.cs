/*
 * Arrange settles one cell size for all shown children, passes the total size to Measure, then
 * fills the lines from left to right and top to bottom, with each child centred in its cell.
 */
namespace Engine;

/// <summary>Places its children in lines of equal cells. These are as large as the largest child, unless a size is set.</summary>
public class Grid : Table
{
    /// <summary>
    /// At least 1, because Arrange divides by it.
    /// </summary>
    public int Columns { get; set => SetAndRelayout(ref field, Math.Max(1, value)); } = 1;

    public float CellWidth { get; set => SetAndRelayout(ref field, value); }
    public float CellHeight { get; set => SetAndRelayout(ref field, value); }

    protected override void Arrange(List<Node> shown)
    {
        var (width, height) = (CellWidth, CellHeight);
        foreach (var child in shown)
        {
            if (CellWidth == 0)
                width = MathF.Max(width, WidthOf(child));
            if (CellHeight == 0)
                height = MathF.Max(height, HeightOf(child));
        }
        // Rounds up: 7 children in 3 columns give (7 + 2) / 3 = 3 lines. Without children both
        // counts are 0 and allWidth is -Gap, hence the Max below.
        int columns = Math.Min(Columns, shown.Count), lines = (shown.Count + Columns - 1) / Columns;
        var allWidth = columns * (width + Gap) - Gap;
        var allHeight = lines * (height + Gap) - Gap;
        Measure(MathF.Max(0, allWidth) + 2 * Margin, MathF.Max(0, allHeight) + 2 * Margin);
        var box = Box;
        // Along shifts the whole block, so an incomplete last line still starts at the first
        // column.
        var left = box.Left + Margin + (Width - 2 * Margin - allWidth) * ShareBefore(Along);
        for (var i = 0; i < shown.Count; i++)
        {
            var x = left + i % Columns * (width + Gap) + width / 2;
            var y = box.Top + Margin + i / Columns * (height + Gap) + height / 2;
            Put(shown[i], x, -y);
        }
    }
}
