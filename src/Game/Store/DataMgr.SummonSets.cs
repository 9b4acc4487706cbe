namespace Game;

/// <summary>Which sets of characters a summon present draws from.</summary>
public partial class DataMgr
{
    /// <summary>The number of the event's set.</summary>
    const int EventSet = 86;

    /// <summary>Numbers of the sets that hold all characters, and of those with the limited ones.</summary>
    public static readonly List<int> IdSetAll = [], IdSetLimited = [];

    public static void LoadIdSetAll(int[]? idset) => Replace(IdSetAll, idset);
    public static void LoadIdSetLimited(int[]? idset) => Replace(IdSetLimited, idset);

    static void Replace(List<int> held, int[]? received)
    {
        held.Clear();
        held.AddRange(received ?? []);
    }

    /// <summary>-1 for all characters, -2 for the limited ones, -3 for the event's set, 0 for any other.</summary>
    public static int GetIdSetType(int idsetnum)
        => IdSetAll.Contains(idsetnum) ? -1
        : IdSetLimited.Contains(idsetnum) ? -2
        : idsetnum == EventSet ? -3
        : 0;
}
