namespace Game;

sealed partial class PlayerState
{
    public List<int>? shopItemId4NewList, shopItemId4ShowNewList;
    public bool[]? sawNewTypeList;
    public sTimeDealPlayData[] timeDealPlayDataList = [];
}
