namespace Game;

sealed partial class PlayerState
{
    /// <summary>The <c>ID</c>s of all products in the shop's tabs, and of the new ones among them. See <see cref="ShopNewMgr"/>.</summary>
    public List<int>? shopItemId4NewList, shopItemId4ShowNewList;

    /// <summary>For each tab whether the player has seen its new products.</summary>
    public bool[]? sawNewTypeList;

    public sTimeDealPlayData[] timeDealPlayDataList = [];
}
