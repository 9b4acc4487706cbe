namespace Game;

sealed partial class PlayerState
{
    /// <summary>The player's results in the boss challenge.</summary>
    public jPlayBsChData? playBsChData;
    public jBsChRankData[]? bsChRanks;
    /// <summary>The player's rank; -1 if he isn't ranked.</summary>
    public int bsChMyRank = -1;
    /// <summary>Number of ranked players.</summary>
    public int bsChTotalRank;
    /// <summary>The last rank that isn't shown as a percentage.</summary>
    public int bsChMaxRank = 1;
}
