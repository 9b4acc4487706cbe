namespace Game;

/// <summary>Finds the index of a row by its identifier; -1 for an unknown one. Created anew with each table.</summary>
public sealed class IdIndex
{
    readonly int[] indexes;

    IdIndex(int length)
    {
        indexes = new int[length];
        Array.Fill(indexes, -1);
    }

    public static IdIndex Empty { get; } = new(0);

    /// <summary>Creates the index. If two rows have the same identifier, the later one is found.</summary>
    public static IdIndex Of<T>(IReadOnlyList<T> rows, Func<T, int> id)
    {
        var highestId = rows.Select(id).DefaultIfEmpty(-1).Max();
        IdIndex index = new(length: Math.Max(0, highestId + 1));
        for (var i = 0; i < rows.Count; i++)
        {
            var rowId = id(rows[i]);
            if (rowId >= 0)
                index.indexes[rowId] = i;
        }
        return index;
    }

    public int this[int id] => id >= 0 && id < indexes.Length ? indexes[id] : -1;
}
