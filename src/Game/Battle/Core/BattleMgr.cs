using Engine;

namespace Game;

/// <summary>
/// The battle: two sides of units in fixed slots, and all that happens between them. This file holds what its parts share.
/// Whatever takes an <c>iatkteam</c> acts for a unit of that side.
/// </summary>
public partial class BattleMgr : Node
{
    public const int
        TEAM_FRIENDLY = 0,
        TEAM_ENEMY = 1;

    /// <summary>Slots of a side. The last is its base.</summary>
    public const int
        I_CHAR_CREATE = 9,
        I_MON_CREATE = 20,
        I_SpawnFriendly = I_CHAR_CREATE - 1,
        I_SpawnEnemy = I_MON_CREATE - 1;

    public const float
        FPOS_LEFT_X = -0.65f,
        FPOS_RIGHT_X = 0.65f,
        FPOS_SPAWN_Y = 0.061f;

    /// <summary>Where units stand, from the lowest to the highest.</summary>
    public const float
        FPOS_YMin = -0.09f,
        FPOS_YMax = 0.06f;

    public static BattleMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>The battle runs.</summary>
    public bool bBattle { get; protected set; }

    /// <summary>The modes; none of them is set in a stage.</summary>
    public bool bDungeon, bSpDungeon, bChallange, bPvp;

    protected override void OnCreated() => curMgr = this;
}
