namespace Game;

sealed partial class PlayerState
{
    public sEquipData equipData = new();
    public List<int> iHaveBootyList = [];
    public List<List<int>> newBootyIndexWList = [];
    public jBootyBuyData[]? bootyBuyDataList;
}
