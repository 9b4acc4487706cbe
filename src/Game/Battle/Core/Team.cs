namespace Game;

/// <summary>One side of the battle: its units by slot, the last of them its base, and the counts that decide.</summary>
/// <param name="number"><see cref="BattleMgr.TEAM_FRIENDLY"/> or <see cref="BattleMgr.TEAM_ENEMY"/>.</param>
/// <param name="queues">How many groups come onto the field one after another.</param>
public sealed class Team(int number, int slots, int queues)
{
    /// <summary>Answers for a side that doesn't exist: nobody is there.</summary>
    public static readonly Team None = new(-1, 0, 0);

    public int Number => number;

    public readonly CharFSM[] arChar = new CharFSM[slots];

    /// <summary>The slot of the base; -1 without one.</summary>
    public int Base => slots - 1;

    /// <summary>Counted as alive; where the base takes part, it is one of them.</summary>
    public int iCnt;

    /// <summary>Placed for this battle, without the base.</summary>
    public int iCntMax;

    /// <summary>Slots in use, also without the base, and how many of them have had their turn to come onto the field.</summary>
    public int iCurMax, iSpawn;

    /// <summary>Placed units by their place in the party.</summary>
    public readonly int[] arIPosMax = new int[Global.PosCount];

    /// <summary>Slots of those that died and are not back.</summary>
    public readonly List<int> iDeath = [];

    /// <summary>Slots that wait to come onto the field.</summary>
    public readonly List<int>[] arISpawnList = [.. Enumerable.Range(0, queues).Select(_ => new List<int>())];

    /// <summary>The boss, while he waits to come onto the field.</summary>
    public CharFSM? WaitingBoss
    {
        get
        {
            foreach (var queue in arISpawnList)
                foreach (var slot in queue)
                    if (arChar[slot].iMType >= Global.MTYPE_Boss)
                        return arChar[slot];
            return null;
        }
    }

    /// <summary>What those who came onto the field add to the strength of each.</summary>
    public float fForceImpr;

    /// <summary>Who stands on the field, the base included.</summary>
    public Standing All => new(arChar, 0, slots);

    /// <summary>Who stands on the field, without the base.</summary>
    public Standing Units => new(arChar, 0, Math.Min(iCurMax, slots));

    /// <summary>The unit of a slot, if it stands on the field.</summary>
    public Standing At(int slot) => Has(slot) ? new(arChar, slot, slot + 1) : default;

    public bool Has(int slot) => slot >= 0 && slot < slots;

    /// <summary>For new units. Who fell stays noted until they fight.</summary>
    public void Clear()
    {
        iCnt = iCntMax = iCurMax = iSpawn = 0;
        fForceImpr = 0;
        Array.Clear(arIPosMax);
        // A slot left over from the last wave would come in twice, and the wave never end.
        foreach (var queue in arISpawnList)
            queue.Clear();
    }
}
