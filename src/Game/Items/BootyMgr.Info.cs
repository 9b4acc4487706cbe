namespace Game;

/// <summary>Opens the window of a single relic: of an owned one, of one on offer, or of any other.</summary>
public partial class BootyMgr
{
    /// <param name="iitem">Index in the list of owned relics.</param>
    public void ShowBootyInfo(int iitem)
    {
        if (bLoading)
            return;
        iCurBooty = DataMgr.BootyIDToIndex(DataMgr.iHaveBootyList[iitem]);
        Show(iCurBooty, isOwned: true);
    }

    /// <param name="iitem">Index of the offer.</param>
    public void ShowBootyInfoBuy(int iitem)
    {
        if (bLoading)
            return;
        var relic = RelicOnOffer(iitem);
        if (relic == null)
            return;
        iCurBooty = DataMgr.BootyIDToIndex(relic.ID);
        Show(iCurBooty, isOwned: false);
    }

    /// <summary>Shows a relic as it is when it is found, at level 1.</summary>
    public void ShowBootyInfoLv1Pp(int index) => Show(index, isOwned: false);

    static void Show(int index, bool isOwned)
    {
        var relic = DataMgr.bootyDataList.ElementAtOrDefault(index);
        if (relic == null)
            return;
        var set = DataMgr.bootySetList.ElementAtOrDefault(DataMgr.BootySetIDToIndex(relic.SetType));
        Screen.goPopupBootyInfo.Window.Show(RelicView.Of(relic, asFound: !isOwned), set, fee: isOwned ? $"{Rules.PRICE_BootySell}" : null);
        Screen.OpenPopupBootyInfo();
    }
}
