namespace Game;

/// <summary>Finds the player's rows for the entries of a master table. Both come in any order, and either may have what the other lacks.</summary>
static class PlayerRows
{
    /// <summary>Of two rows with one identifier the first counts.</summary>
    public static Dictionary<int, T> ById<T>(IEnumerable<T>? rows, Func<T, int> id) => (rows ?? []).DistinctBy(id).ToDictionary(id);

    /// <summary>
    /// Gives each entry the player's state: that of the first source with a row for it, or an empty one.
    /// Rows of entries that left the table stay in the save file for their return.
    /// </summary>
    public static void Merge<TEntry, TState>(
        IEnumerable<TEntry> table, Func<TEntry, int> id, Action<TEntry, TState?> take, params IEnumerable<(int ID, TState State)>[] sources)
    {
        var known = Array.ConvertAll(sources, rows => ById(rows, row => row.ID));
        foreach (var entry in table)
        {
            var source = Array.Find(known, rows => rows.ContainsKey(id(entry)));
            take(entry, source == null ? default : source[id(entry)].State);
        }
    }
}
