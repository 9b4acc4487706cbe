namespace Game;

/// <summary>Constants of the game that no table can change.</summary>
public static partial class Global
{
    /// <summary>Size of the party.</summary>
    public const int
        CNT_BattleMin = 3,
        CNT_BattleMax = CNT_BattleSlotBase + CHAR_BUYMax,
        CNT_BattleSlotBase = 4, // places from the start
        CHAR_BUYMax = 4; // places for sale

    public const int
        STAR_Max = 6,
        AbilCount = 5, // abilities of a character
        PosCount = 3, // roles
        GEAR_COUNT = 5, // kinds of gear
        COMPOSE_STAR = 5, // the best grade of gear, which can't be composed further
        IEBoxProbMax = 1000, // the sum of an equipment box's chances
        SSubCnt_SpcQuest = 10; // seconds by which each purchase shortens the waiting time of the errand helper

    public const int
        BootyEfcCnt = 3, // effects of a relic
        BootySetItemCnt = 4, // relics in a set
        BootySetEfcCnt = 4; // effects of a set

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

    /// <summary>The arena.</summary>
    public const int
        PVP_TimePlay = 180, // seconds of a fight
        PVP_MaxJoin = 5, // daily tickets
        PVP_WinLoseBase = 500, // initial score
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
    /// Seconds between attacks: TimeMax + TimeMin + points * AtkSpd. TimeMax and TimeMin are no limits, despite their names.
    /// </summary>
    public const float
        REV_AtkRange1 = 0.07f,
        REV_AtkRange2 = 0.07f,
        REV_MoveSpd = 0.04f,
        REV_AtkSpd = -0.1f,
        REV_AtkTimeMax = 1,
        REV_AtkTimeMin = 0.6f;

    /// <summary>Number of presses that show the larger steps for buying levels of errands.</summary>
    public const int I_MultiLvCnt = 3;
    /// <summary>Seconds of game time until the larger steps hide again.</summary>
    public const float F_MultiLvShow = 2;

    /// <summary>
    /// Seconds of absence from which on <see cref="GameMgr.SOfflineBattle"/> wins stages. Has no effect in the game, as ConnectDBMgr only calls it after its
    /// longer <c>LongAbsence</c>.
    /// </summary>
    public const int OfflineCalcMin = 300;
    /// <summary>Seconds of an absence for which errands pay at most.</summary>
    public const int OfflineCalcMax = 48 * 3600;

    /// <summary>
    /// Limits against an overflow of double, which ends at 1e308. Growth factors above them are applied to a stat one after the other.
    /// </summary>
    public const double
        CheckDouble150 = 1e150, // two factors below it can be multiplied with each other
        CheckDouble265 = 1e265; // a factor below it can be multiplied with a small one

    /// <summary>The growth over more rebirth steps than this is computed in two factors, as a single one would overflow.</summary>
    public const int CheckReinMax = 10000;
}
