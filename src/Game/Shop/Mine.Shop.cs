namespace Game;

sealed partial class Mine
{
    public List<int>? shopItemId4NewList, shopItemId4ShowNewList;
    public bool[]? sawNewTypeList;
    public sTimeDealPlayData[] timeDealPlayDataList = [];

    /// <summary>
    /// The last purchase that was heard of, and the last one that was in when all counts came. Answers come in any order, and an older one
    /// mustn't undo what a newer one counted.
    /// </summary>
    public int PurchaseHeard, PurchaseCounted;
}
