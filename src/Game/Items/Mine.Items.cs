/*
 * Holds gear and relic data; the lists start empty, the offers null.
 */
namespace Game;

sealed partial class Mine
{
    public sEquipData equipData = new();
    public List<int> iHaveBootyList = [];
    public List<List<int>> newBootyIndexWList = [];
    public jBootyBuyData[]? bootyBuyDataList;
}
