namespace Game;

/// <summary>The sets of characters from which summon gifts draw.</summary>
public partial class DataMgr
{
    const int EventSet = 86;

    /// <summary>Numbers of the sets with all characters.</summary>
    public static readonly List<int> IdSetAll = [];
    /// <summary>Numbers of the sets with limited characters.</summary>
    public static readonly List<int> IdSetLimited = [];

    public static void LoadIdSetAll(int[]? idset) => Replace(IdSetAll, idset);
    public static void LoadIdSetLimited(int[]? idset) => Replace(IdSetLimited, idset);

    static void Replace(List<int> held, int[]? received)
    {
        held.Clear();
        held.AddRange(received ?? []);
    }

    /// <summary>Kinds of sets: with all characters, with the limited ones, the event's, and any other.</summary>
    public const int SetOfAll = -1, SetOfLimited = -2, SetOfEvent = -3, OtherSet = 0;

    public static int GetIdSetType(int idsetnum)
        => IdSetAll.Contains(idsetnum) ? SetOfAll
        : IdSetLimited.Contains(idsetnum) ? SetOfLimited
        : idsetnum == EventSet ? SetOfEvent
        : OtherSet;
}
