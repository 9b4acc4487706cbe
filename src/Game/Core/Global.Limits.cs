namespace Game;

/// <summary>Numbers of the rules that no table changes.</summary>
public static partial class Global
{
    public const int
        CNT_BattleMin = 3,
        CNT_BattleMax = 8,
        CNT_BattleSlotBase = 4,
        CHAR_BUYMax = 4; // slots that can be bought

    public const int
        STAR_Max = 6,
        AbilCount = 5,
        PosCount = 3, // places in the party
        GEAR_COUNT = 5,
        COMPOSE_STAR = 5,
        IEBoxProbMax = 1000,
        BootyEfcCnt = 3,
        BootySetItemCnt = 4,
        BootySetEfcCnt = 4,
        SSubCnt_SpcQuest = 10,
        KANO_MIN_REIN = 0,
        CheckReinMax = 10000,
        CharMaxReinTemp = 999999;

    /// <summary>Days of the daily and of the continuous attendance.</summary>
    public const int
        ATTEND_MAX = 20,
        ATTEND_CONT_MAX = 30;

    public const int
        DgEnemyCnt = 3,
        SpDgEasy = 0,
        SpDgNormal = 1,
        SpDgHard = 2,
        SpDgExtreme = 3;

    /// <summary>Arena: seconds of a battle and until the next entry, entries, points.</summary>
    public const int
        PVP_TimePlay = 180,
        PVP_TimeJoin = 600,
        PVP_MaxJoin = 5,
        PVP_WinLoseBase = 500,
        PVP_WinPoint = 17,
        PVP_LosePoint = 15;

    /// <summary>Monsters of a wave.</summary>
    public const int
        MCNT_NormalMin = 8,
        MCNT_NormalMax = 11,
        MCNT_MiddleMin = 9,
        MCNT_MiddleMax = 12,
        MCNT_BossMin = 9,
        MCNT_BossMax = 13;

    /// <summary>Corrections of the units' range, speed and seconds between attacks.</summary>
    public const float
        REV_AtkRange1 = 0.07f,
        REV_AtkRange2 = 0.07f,
        REV_MoveSpd = 0.04f,
        REV_AtkSpd = -0.1f,
        REV_AtkTimeMax = 1,
        REV_AtkTimeMin = 0.6f;

    /// <summary>Several level-ups in a row are shown as one.</summary>
    public const float
        F_MultiLvShow = 2,
        F_MultiLvHide = 2;
    public const int I_MultiLvCnt = 3;

    /// <summary>Seconds away that are rewarded: from 5 minutes to 48 hours.</summary>
    public const int
        OfflineCalcMin = 300,
        OfflineCalcMax = 172800;
}
