namespace Game;

/// <summary>Bonuses in numbered rows, one for each character or party type. For a row that doesn't exist, an insert returns -1 and the total is 0.</summary>
/// <param name="keepsRunningSum">See <see cref="Bonuses"/>.</param>
/// <param name="changed">Called after each change with the number of the row.</param>
sealed class BonusTable(int rows = 0, bool keepsRunningSum = false, Action<int>? changed = null)
{
    readonly List<Bonuses> table = [.. Enumerable.Range(0, rows).Select(row => MakeRow(row, keepsRunningSum, changed))];

    static Bonuses MakeRow(int row, bool keepsRunningSum, Action<int>? changed)
        => new(start: 0, keepsRunningSum, changed: () => changed?.Invoke(row));

    public void Grow(int rows)
    {
        while (table.Count < rows)
            table.Add(MakeRow(table.Count, keepsRunningSum, changed));
    }

    public Bonuses this[int row] => table[row];

    public bool Has(int row) => row >= 0 && row < table.Count;

    public float Total(int row) => Has(row) ? table[row].Total : 0;

    public int Insert(int row, float bonus) => Has(row) ? table[row].Insert(bonus) : -1;

    public void Alter(int row, int handle, float bonus)
    {
        if (Has(row))
            table[row].Alter(handle, bonus);
    }

    public void Recalculate() => table.ForEach(row => row.Recalculate());
}
