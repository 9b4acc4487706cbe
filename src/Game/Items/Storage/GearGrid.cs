using Engine;

namespace Game;

/// <summary>Gear in lines of five, of any number.</summary>
public sealed class GearGrid : StoragePage
{
    const int Columns = 5;

    readonly RecycledList<GearCell> list;

    public GearGrid() : this(new() { Columns = Columns, Gap = 6, Make = () => new GearCell() }) { }
    GearGrid(RecycledList<GearCell> list) : base(list) => this.list = list;

    /// <summary>Empty places fill the last line.</summary>
    public void Show(IEnumerable<GearRow> rows)
    {
        List<GearRow> shown = [.. rows];
        Show(shown.Count == 0);
        while (shown.Count % Columns != 0)
            shown.Add(new(null));
        list.SetRows(shown);
    }
}
