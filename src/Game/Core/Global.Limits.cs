namespace Game;

/// <summary>Numbers of the rules that no table changes.</summary>
public static partial class Global
{
    public const int
        CNT_BattleMin = 3,
        CNT_BattleMax = 8;

    public const int
        STAR_Max = 6,
        GEAR_COUNT = 5,
        COMPOSE_STAR = 5,
        IEBoxProbMax = 1000,
        SSubCnt_SpcQuest = 10;

    public const int
        SpDgEasy = 0,
        SpDgNormal = 1,
        SpDgHard = 2,
        SpDgExtreme = 3;

    /// <summary>What a fight in the arena gives and takes.</summary>
    public const int
        PVP_WinPoint = 17,
        PVP_LosePoint = 15;
}
