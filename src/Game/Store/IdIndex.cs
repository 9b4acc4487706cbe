namespace Game;

/// <summary>Finds the index of a row by its identifier; -1 for an unknown one. Created anew with each table.</summary>
public sealed class IdIndex
{
    readonly int[] places;

    IdIndex(int length)
    {
        places = new int[length];
        Array.Fill(places, -1);
    }

    public static IdIndex Empty { get; } = new(0);

    /// <summary>Creates the index. If two rows have the same identifier, the later one is found.</summary>
    public static IdIndex Of<T>(IReadOnlyList<T> rows, Func<T, int> id)
    {
        IdIndex index = new(rows.Count == 0 ? 0 : Math.Max(0, rows.Max(id) + 1));
        for (var i = 0; i < rows.Count; i++)
            if (id(rows[i]) is >= 0 and var known)
                index.places[known] = i;
        return index;
    }

    public int this[int id] => id >= 0 && id < places.Length ? places[id] : -1;
}
