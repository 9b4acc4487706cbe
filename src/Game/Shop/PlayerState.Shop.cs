namespace Game;

sealed partial class PlayerState
{
    /// <summary>The <c>ID</c>s of all products in the shop's tabs. <see cref="ShopNewMgr"/> finds the new ones with them.</summary>
    public List<int>? shopItemId4NewList;

    /// <summary>The <c>ID</c>s of the new products.</summary>
    public List<int>? shopItemId4ShowNewList;

    /// <summary>For each tab whether the player has seen its new products.</summary>
    public bool[]? sawNewTypeList;

    public sTimeDealPlayData[] timeDealPlayDataList = [];
}
