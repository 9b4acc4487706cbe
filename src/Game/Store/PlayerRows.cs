namespace Game;

/// <summary>Assigns the player's rows to the entries of a master table. Both can be in any order, and either can lack rows of the other.</summary>
static class PlayerRows
{
    /// <summary>Creates a dictionary. If two rows have the same identifier, the first one counts.</summary>
    public static Dictionary<int, T> ById<T>(IEnumerable<T>? rows, Func<T, int> id) => (rows ?? []).DistinctBy(id).ToDictionary(id);

    /// <summary>
    /// Gives each entry the player's state from the first source that has a row for it, or the default.
    /// Rows without an entry stay in the save file, as the entry may return to the table.
    /// </summary>
    public static void Merge<TEntry, TState>(
        IEnumerable<TEntry> table, Func<TEntry, int> id, Action<TEntry, TState?> apply, params IEnumerable<(int ID, TState State)>[] sources)
    {
        var sourcesById = Array.ConvertAll(sources, rows => ById(rows, row => row.ID));
        foreach (var entry in table)
        {
            var source = Array.Find(sourcesById, rows => rows.ContainsKey(id(entry)));
            apply(entry, source == null ? default : source[id(entry)].State);
        }
    }
}
