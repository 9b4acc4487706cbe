using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The battle: two sides of units in fixed slots. This file holds what the other parts share. Methods with a parameter
/// <c>iatkteam</c> act for a unit of that side. With <c>bresetstate</c> the units lose all effects of earlier battles,
/// otherwise only stuns, burns and the like.
/// </summary>
public partial class BattleMgr : Node
{
    public const int
        TEAM_FRIENDLY = 0,
        TEAM_ENEMY = 1;

    /// <summary>Number of slots of each side. The last one is its base, which decides some modes and takes no part in the others.</summary>
    public const int
        I_CHAR_CREATE = 9,
        I_MON_CREATE = 20;

    /// <summary>X positions of the two bases, at which units come in too, and Y position of the bases.</summary>
    public const float
        FPOS_LEFT_X = -0.65f,
        FPOS_RIGHT_X = 0.65f,
        FPOS_SPAWN_Y = 0.061f;

    /// <summary>Lowest and highest Y position of units.</summary>
    public const float
        FPOS_YMin = -0.09f,
        FPOS_YMax = 0.06f;

    /// <summary>Where the camera begins: at the friendly base, and in the arena in the middle of the field.</summary>
    public static readonly Vector3 V3_BASE = new(FPOS_LEFT_X, FPOS_SPAWN_Y, 0), V3_MIDDLE = new(0, -0.015f, 0);

    protected readonly Team friendly, enemy;
    protected readonly Team[] Teams;

    public static BattleMgr? curMgr { get => field.Alive(); private set; }

    public IStageLoop? gameMgr;

    /// <summary>The battle runs.</summary>
    public bool bBattle { get; protected set; }

    public BattleMode Mode { get; protected set; }
    public bool bDungeon => Mode == BattleMode.Dungeon;

    /// <summary>The dungeon is that of an event, not a daily one.</summary>
    public bool bEvDungeon { get; private set; }
    public bool bSpDungeon => Mode == BattleMode.SpDungeon;
    public bool bChallange => Mode == BattleMode.Challange;
    public bool bPvp => Mode == BattleMode.Pvp;

    /// <summary>Whether the bases take part. A side then loses with its base, otherwise with its last unit.</summary>
    protected internal bool HasBases => Mode is BattleMode.Stage or BattleMode.Dungeon;

    public BattleMgr() : this(I_MON_CREATE) { }

    /// <param name="enemySlots">Number of slots of the enemy's side, with its base.</param>
    protected BattleMgr(int enemySlots)
    {
        Name = nameof(BattleMgr);
        friendly = new(TEAM_FRIENDLY, I_CHAR_CREATE, queues: 2); // heroes with guns come in last
        enemy = new(TEAM_ENEMY, enemySlots, queues: 4); // one for each rank of monster
        Teams = [friendly, enemy];
        arFEnemyHpPrev = new float[enemySlots];
        MakeField();
        MakeUnits(friendly, "Friendly");
        MakeUnits(enemy, "Enemy");
    }

    protected override void OnCreated() => curMgr = this;

    static T? FirstFree<T>(T[] pool) where T : Node => Array.Find(pool, static member => !member.Active);

    static int RemoveRandom(List<int> slots)
    {
        var index = GameRandom.Range(0, slots.Count);
        var slot = slots[index];
        slots.RemoveAt(index);
        return slot;
    }
}
