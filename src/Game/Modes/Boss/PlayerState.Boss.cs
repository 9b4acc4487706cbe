namespace Game;

sealed partial class PlayerState
{
    public jPlayBsChData? playBsChData;
    public jBsChRankData[]? bsChRanks;
    public int bsChMyRank = -1, bsChTotalRank = 10, bsChMaxRank = 1;
}
