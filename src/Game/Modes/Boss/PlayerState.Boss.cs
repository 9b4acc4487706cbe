namespace Game;

sealed partial class PlayerState
{
    /// <summary>The player's results in the boss challenge.</summary>
    public jPlayBsChData? playBsChData;
    public jBsChRankData[]? bsChRanks;
    /// <summary>The player's rank, the number of ranked players, and the last rank that isn't shown as a percentage (see <see cref="OwnPlace"/>).</summary>
    public int bsChMyRank = -1, bsChTotalRank, bsChMaxRank = 1;
}
