namespace Game;

/// <summary>Constants of the game that no table can change.</summary>
public static partial class Global
{
    /// <summary>Size of the party: minimum, maximum, places from the start, and places for sale.</summary>
    public const int
        CNT_BattleMin = 3,
        CNT_BattleMax = CNT_BattleSlotBase + CHAR_BUYMax,
        CNT_BattleSlotBase = 4,
        CHAR_BUYMax = 4;

    public const int
        STAR_Max = 6,
        AbilCount = 5, // abilities of a character
        PosCount = 3, // roles
        GEAR_COUNT = 5, // kinds of gear
        COMPOSE_STAR = 5, // the best grade of gear, which can't be composed further
        IEBoxProbMax = 1000, // the sum of an equipment box's chances
        SSubCnt_SpcQuest = 10; // seconds by which each purchase shortens the waiting time of the errand helper

    /// <summary>Number of effects of a relic, of relics in a set, and of effects of a set.</summary>
    public const int
        BootyEfcCnt = 3,
        BootySetItemCnt = 4,
        BootySetEfcCnt = 4;

    /// <summary>Limits for the width of a player's name. Characters of one byte count once, all others twice.</summary>
    public const int
        NAME_MinLength = 4,
        NAME_MaxLength = 16;

    /// <summary>Number of kinds of enemies in a wave of a dungeon.</summary>
    public const int DgEnemyCnt = 3;

    /// <summary>Difficulties of the special dungeon.</summary>
    public const int
        SpDgEasy = 0,
        SpDgNormal = 1,
        SpDgHard = 2,
        SpDgExtreme = 3;

    /// <summary>The arena: seconds of a fight, daily tickets, initial score, and points for a victory and a defeat.</summary>
    public const int
        PVP_TimePlay = 180,
        PVP_MaxJoin = 5,
        PVP_WinLoseBase = 500,
        PVP_WinPoint = 17,
        PVP_LosePoint = 15;

    /// <summary>Number of normal enemies in a stage (the maximum is exclusive): in normal stages, with a middle boss, and with a boss.</summary>
    public const int
        MCNT_NormalMin = 8,
        MCNT_NormalMax = 11,
        MCNT_MiddleMin = 9,
        MCNT_MiddleMax = 12,
        MCNT_BossMin = 9,
        MCNT_BossMax = 13;

    /// <summary>
    /// Conversion of the tables' points into values of the battle. Attack range: Range1 + points * Range2. Distance in a second: points * MoveSpd.
    /// Seconds between attacks: TimeMax + TimeMin + points * AtkSpd. The first two are no limits, despite their names.
    /// </summary>
    public const float
        REV_AtkRange1 = 0.07f,
        REV_AtkRange2 = 0.07f,
        REV_MoveSpd = 0.04f,
        REV_AtkSpd = -0.1f,
        REV_AtkTimeMax = 1,
        REV_AtkTimeMin = 0.6f;

    /// <summary>Larger steps for buying levels of errands: how many presses show them, and the seconds of game time until they hide again.</summary>
    public const int I_MultiLvCnt = 3;
    public const float F_MultiLvShow = 2;

    /// <summary>
    /// Seconds of an absence. <see cref="GameMgr.SOfflineBattle"/> wins no stages in less than the first; the game itself calls it only after 10 minutes.
    /// Errands pay for at most the second.
    /// </summary>
    public const int
        OfflineCalcMin = 300,
        OfflineCalcMax = 48 * 3600;

    /// <summary>
    /// Limits against an overflow of double, which ends at 1e308. Two growth factors below the first limit can be multiplied with each other; one below
    /// the second can be multiplied with a small factor. Others are applied to a stat one after the other.
    /// </summary>
    public const double
        CheckDouble150 = 1e150,
        CheckDouble265 = 1e265;

    /// <summary>The growth over more rebirth steps than this is computed in two factors, as a single one would overflow.</summary>
    public const int CheckReinMax = 10000;
}
