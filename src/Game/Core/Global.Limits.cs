namespace Game;

/// <summary>Numbers of the rules that no table changes.</summary>
public static partial class Global
{
    /// <summary>A party, and the places in it that are open from the start and for sale.</summary>
    public const int
        CNT_BattleMin = 3,
        CNT_BattleMax = CNT_BattleSlotBase + CHAR_BUYMax,
        CNT_BattleSlotBase = 4,
        CHAR_BUYMax = 4;

    public const int
        STAR_Max = 6,
        AbilCount = 5,
        PosCount = 3,
        GEAR_COUNT = 5,
        COMPOSE_STAR = 5,
        IEBoxProbMax = 1000,
        SSubCnt_SpcQuest = 10;

    /// <summary>What a relic can do, how many make a set, and what that can do.</summary>
    public const int
        BootyEfcCnt = 3,
        BootySetItemCnt = 4,
        BootySetEfcCnt = 4;

    /// <summary>Of a player's name. Letters of one byte count once, all others twice.</summary>
    public const int
        NAME_Narrowest = 4,
        NAME_Widest = 16;

    /// <summary>Kinds of enemies in a wave of a dungeon.</summary>
    public const int DgEnemyCnt = 3;

    public const int
        SpDgEasy = 0,
        SpDgNormal = 1,
        SpDgHard = 2,
        SpDgExtreme = 3;

    /// <summary>The arena: seconds of a fight, tickets that a day brings, the first score, and what a fight gives and takes of it.</summary>
    public const int
        PVP_TimePlay = 180,
        PVP_MaxJoin = 5,
        PVP_WinLoseBase = 500,
        PVP_WinPoint = 17,
        PVP_LosePoint = 15;

    /// <summary>Plain enemies of a stage, from the least to below the most: of any, of one with a leader, and of one with a boss.</summary>
    public const int
        MCNT_NormalMin = 8,
        MCNT_NormalMax = 11,
        MCNT_MiddleMin = 9,
        MCNT_MiddleMax = 12,
        MCNT_BossMin = 9,
        MCNT_BossMax = 13;

    /// <summary>
    /// The tables count in points. On the field each adds to the reach and to the way of a second, or takes a tenth off the 1.6 seconds
    /// between blows.
    /// </summary>
    public const float
        REV_AtkRange1 = 0.07f,
        REV_AtkRange2 = 0.07f,
        REV_MoveSpd = 0.04f,
        REV_AtkSpd = -0.1f,
        REV_AtkTimeMax = 1,
        REV_AtkTimeMin = 0.6f;

    /// <summary>An errand's larger steps: the press that brings them out, and how long they stay after the last one, in game time.</summary>
    public const int I_MultiLvCnt = 3;
    public const float F_MultiLvShow = 2;

    /// <summary>Seconds of an absence: one below the first brings no stages, and errands are paid for no more than the second.</summary>
    public const int
        OfflineCalcMin = 300,
        OfflineCalcMax = 48 * 3600;

    /// <summary>A double overflows when a power above the first limit is multiplied with another one, or a power above the second with a small number.</summary>
    public const double
        CheckDouble150 = 1e150,
        CheckDouble265 = 1e265;

    /// <summary>The growth of more rebirth steps than these is counted in two parts, since all of it at once overflows.</summary>
    public const int CheckReinMax = 10000;
}
