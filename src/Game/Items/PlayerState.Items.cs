namespace Game;

/// <summary>The player's gear and relics. <see cref="DataMgr"/> has the same names and explains them.</summary>
sealed partial class PlayerState
{
    public sEquipData equipData = new();
    public List<int> iHaveBootyList = [];
    public List<List<int>> newBootyIndexWList = [];
    public jBootyBuyData[]? bootyBuyDataList;
}
