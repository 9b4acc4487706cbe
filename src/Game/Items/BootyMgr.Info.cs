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
        Show(iCurBooty, asFound: false);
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
        Show(iCurBooty, asFound: true);
    }

    public void ShowBootyInfoLv1Pp(int index) => Show(index, asFound: true);

    /// <param name="asFound">Shows the relic as it is when it is found, at level 1, and without the button that gives it back.</param>
    static void Show(int index, bool asFound)
    {
        var relic = DataMgr.bootyDataList.ElementAtOrDefault(index);
        if (relic == null)
            return;
        var set = DataMgr.bootySetList.ElementAtOrDefault(DataMgr.BootySetIDToIndex(relic.SetType));
        Screen.goPopupBootyInfo.Window.Show(RelicView.Of(relic, asFound), set, fee: asFound ? null : $"{Rules.PRICE_BootySell}");
        Screen.OpenPopupBootyInfo();
    }
}
