namespace Game;

/// <summary>The window of a single relic: one that the player holds, one on offer, or one that something else speaks of.</summary>
public partial class BootyMgr
{
    /// <param name="iitem">Its place in the list.</param>
    public void ShowBootyInfo(int iitem)
    {
        if (bLoading)
            return;
        iCurBooty = DataMgr.BootyIDToIndex(DataMgr.iHaveBootyList[iitem]);
        Show(iCurBooty, isOwned: true);
    }

    /// <param name="iitem">The place of the offer.</param>
    public void ShowBootyInfoBuy(int iitem)
    {
        if (!bLoading && OfferAt(iitem) is { } relic)
            Show(iCurBooty = DataMgr.BootyIDToIndex(relic.ID), isOwned: false);
    }

    /// <summary>As it is when it is found.</summary>
    public void ShowBootyInfoLv1Pp(int index) => Show(index, isOwned: false);

    static void Show(int index, bool isOwned)
    {
        if (DataMgr.bootyDataList!.ElementAtOrDefault(index) is not { } relic)
            return;
        Screen.goPopupBootyInfo.Window.Show(RelicView.Of(relic, fresh: !isOwned), DataMgr.bootySetList!.ElementAtOrDefault(DataMgr.BootySetIDToIndex(relic.SetType)),
            isOwned ? $"{Rules.PRICE_BootySell}" : null);
        Screen.OpenPopupBootyInfo();
    }
}
