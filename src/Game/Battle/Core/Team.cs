namespace Game;

/// <summary>One side of the battle: its units by slot, the last of them its base, and the counts that decide the battle.</summary>
/// <param name="number"><see cref="BattleMgr.TEAM_FRIENDLY"/> or <see cref="BattleMgr.TEAM_ENEMY"/>.</param>
/// <param name="queues">Number of queues in which units wait to come onto the field.</param>
public sealed class Team(int number, int slots, int queues)
{
    /// <summary>An empty side, for numbers that no side has.</summary>
    public static readonly Team None = new(-1, 0, 0);

    public int Number => number;

    public readonly CharFSM[] arChar = new CharFSM[slots];

    /// <summary>The slot of the base; -1 without one.</summary>
    public int Base => slots - 1;

    /// <summary>Whether the base is on the field and hasn't been destroyed.</summary>
    public bool HasStandingBase => arChar[Base].Active && arChar[Base].state != FSMBase.eState.Die;

    /// <summary>Number of living units, including the base where it takes part.</summary>
    public int iCnt;

    /// <summary>Number of units that were placed alive for this battle, without the base.</summary>
    public int iCntMax;

    /// <summary>Number of slots in use, without the base, and how many of them have had their turn to come onto the field.</summary>
    public int iCurMax, iSpawn;

    /// <summary>Number of placed units for each row of the party: front, middle, back.</summary>
    public readonly int[] arIPosMax = new int[Global.PosCount];

    /// <summary>Slots of units that have died and not come back to life.</summary>
    public readonly List<int> iDeath = [];

    /// <summary>Slots of units that wait to come onto the field, by queue.</summary>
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

    /// <summary>Sum of the bonuses that the units on the field give to their whole side.</summary>
    public float fForceImpr;

    /// <summary>The units of the slots in use, alive or not, without the base. In the arena these are all its slots, also empty ones.</summary>
    public Span<CharFSM> Placed => arChar.AsSpan(0, iCurMax);

    /// <summary>The units of all slots but the base, also of those that aren't in use.</summary>
    public Span<CharFSM> WithoutBase => arChar.AsSpan(0, Base);

    /// <summary>Living units on the field, including the base.</summary>
    public LivingUnits All => new(arChar, 0, slots);

    /// <summary>Living units on the field, without the base.</summary>
    public LivingUnits Units => new(arChar, 0, Math.Min(iCurMax, slots));

    /// <summary>The unit of a slot, if it is alive on the field.</summary>
    public LivingUnits At(int slot) => Has(slot) ? new(arChar, slot, slot + 1) : default;

    public bool Has(int slot) => slot >= 0 && slot < slots;

    /// <summary>The unit of a slot, alive or not. Null for a slot that the side doesn't have.</summary>
    public CharFSM? UnitAt(int slot) => Has(slot) ? arChar[slot] : null;

    /// <summary>Resets the side for new units. <see cref="iDeath"/> stays until they start to fight.</summary>
    public void Clear()
    {
        iCnt = iCntMax = iCurMax = iSpawn = 0;
        fForceImpr = 0;
        Array.Clear(arIPosMax);
        // A slot left over from the last wave would come in twice, and the wave would never end.
        foreach (var queue in arISpawnList)
            queue.Clear();
    }
}
