namespace Game;

/// <summary>One side of the battle: its units by slot, the last of them its base, and the counts that decide the battle.</summary>
/// <param name="number"><see cref="BattleMgr.TEAM_FRIENDLY"/> or <see cref="BattleMgr.TEAM_ENEMY"/>.</param>
public sealed class Team(int number, int slotCount, int queues)
{
    /// <summary>An empty side, for numbers that no side has.</summary>
    public static readonly Team None = new(number: -1, slotCount: 0, queues: 0);

    public int Number => number;

    /// <summary>The unit of each slot. The units stay; each battle prepares those that it needs.</summary>
    public readonly CharFSM[] Slots = new CharFSM[slotCount];

    /// <summary>The slot of the base; -1 without one.</summary>
    public int BaseSlot => slotCount - 1;
    public CharFSM BaseUnit => Slots[BaseSlot];

    public bool HasStandingBase => BaseUnit.IsStanding;

    /// <summary>Number of living units, including the base where it takes part. In the special dungeon those that wait count too.</summary>
    public int LivingCount;

    /// <summary>Number of units that were placed alive for this battle, without the base.</summary>
    public int PlacedAlive;

    /// <summary>Number of slots in use, without the base.</summary>
    public int PlacedCount;

    /// <summary>Number of placed units by role, <see cref="Global.PTYPE_FRONT"/> to <see cref="Global.PTYPE_BACK"/>.</summary>
    public readonly int[] CountByRole = new int[Global.PosCount];

    public readonly List<int> DeadSlots = [];

    /// <summary>Slots of units that wait to come onto the field, by queue.</summary>
    public readonly List<int>[] Queues = [.. Enumerable.Range(0, queues).Select(_ => new List<int>())];

    /// <summary>The boss: the unit of the highest rank, if it is above the normal one. Null without one.</summary>
    public CharFSM? Boss
    {
        get
        {
            CharFSM? boss = null;
            foreach (var unit in Placed)
                if (unit.iMType > (boss?.iMType ?? Global.MTYPE_Normal))
                    boss = unit;
            return boss;
        }
    }

    public CharFSM? WaitingBoss
    {
        get
        {
            if (Boss is { } boss)
                foreach (var queue in Queues)
                    if (queue.Contains(boss.iIndex))
                        return boss;
            return null;
        }
    }

    /// <summary>Sum of the bonuses that the units on the field give to their whole side.</summary>
    public float fForceImpr;

    /// <summary>The units of the slots in use, alive or not, without the base. In the arena these are all its slots, also empty ones.</summary>
    public Span<CharFSM> Placed => Slots.AsSpan(0, PlacedCount);

    /// <summary>The units of all slots but the base, also of those that aren't in use.</summary>
    public Span<CharFSM> WithoutBase => Slots.AsSpan(0, BaseSlot);

    public LivingUnits Living => new(Slots, 0, slotCount);

    public LivingUnits LivingWithoutBase => new(Slots, 0, PlacedCount);

    public LivingUnits LivingAt(int slot) => Has(slot) ? new(Slots, slot, slot + 1) : default;

    /// <param name="slots">May contain -1 for none.</param>
    public LivingUnits LivingAt(int[] slots)
    {
        CharFSM[] units = [.. slots.Where(Has).Select(slot => Slots[slot])];
        return new(units, 0, units.Length);
    }

    public bool Has(int slot) => slot >= 0 && slot < slotCount;

    public CharFSM? UnitAt(int slot) => Has(slot) ? Slots[slot] : null;

    /// <summary>Resets the side for new units. <see cref="DeadSlots"/> is cleared later, when the battle starts.</summary>
    public void Clear()
    {
        LivingCount = PlacedAlive = PlacedCount = 0;
        fForceImpr = 0;
        Array.Clear(CountByRole);
        // A slot left over from the last wave would come in twice, and the wave would never end.
        foreach (var queue in Queues)
            queue.Clear();
    }
}
