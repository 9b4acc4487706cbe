namespace Game;

/// <summary>The sets of characters from which summon gifts draw.</summary>
public partial class DataMgr
{
    /// <summary>Number of the event's set.</summary>
    const int EventSet = 86;

    /// <summary>Numbers of the sets with all characters, and of those with the limited ones.</summary>
    public static readonly List<int> IdSetAll = [], IdSetLimited = [];

    public static void LoadIdSetAll(int[]? idset) => Replace(IdSetAll, idset);
    public static void LoadIdSetLimited(int[]? idset) => Replace(IdSetLimited, idset);

    static void Replace(List<int> held, int[]? received)
    {
        held.Clear();
        held.AddRange(received ?? []);
    }

    /// <summary>Kind of a set: -1 all characters, -2 limited ones, -3 the event's, 0 any other.</summary>
    public static int GetIdSetType(int idsetnum)
        => IdSetAll.Contains(idsetnum) ? -1
        : IdSetLimited.Contains(idsetnum) ? -2
        : idsetnum == EventSet ? -3
        : 0;
}
