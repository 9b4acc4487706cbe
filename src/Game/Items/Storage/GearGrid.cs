/*
 * Lays out gear in a recycled list of equal columns and fills up the last line with empty cells.
 */
using Engine;

namespace Game;

public sealed class GearGrid : StoragePage
{
    const float GridWidth = 534, Gap = 6;

    readonly RecycledList<GearCell> list;

    public GearGrid(int columns = 5)
    {
        // The columns and the gaps between them fill GridWidth: 5 columns give 540 / 5 - 6 = 102.
        var cellWidth = (GridWidth + Gap) / columns - Gap;
        list = AddList(new RecycledList<GearCell> { Columns = columns, Gap = Gap, Make = () => new(cellWidth) });
    }

    public void Show(IEnumerable<GearRow> rows)
    {
        List<GearRow> shown = [.. rows];
        Show(isEmpty: shown.Count == 0);
        // Comes after the check for emptiness: 7 rows in 5 columns get 3 empty cells, no rows get
        // none.
        while (shown.Count % list.Columns != 0)
            shown.Add(new(gear: null));
        list.SetRows(shown);
    }
}
