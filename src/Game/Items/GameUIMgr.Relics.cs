namespace Game;

/// <summary>One relic, and the purchase of new ones.</summary>
public partial class GameUIMgr
{
    public Popup<RelicWindow> goPopupBootyInfo => field ??= Place(() => new RelicWindow(ClosePopupBootyInfo, () => BootyMgr.curMgr?.BtnSellBootyPressed()));
    public Popup<RelicGetWindow> goBootyBuySucc => field ??= Place(() => new RelicGetWindow(ClosePopupBootyBuySucc));
    public void SetReturnBootySel(bool breturn) => bReturnBootySel = breturn;

    public void OpenPopupBootyInfo() => Show(goPopupBootyInfo);

    public void ClosePopupBootyInfo() => Framed(() =>
    {
        Return(ref bReturnBook, OpenPopupBook);
        Return(ref bReturnBootySel, OpenPopupBootySel);
        goPopupBootyInfo.Active = false;
    });

    /// <summary>Only over the offers: the player may have left them while the purchase ran.</summary>
    public void OpenPopupBootyBuySucc() => Framed(() => goBootyBuySucc.Active |= bPnBootyBuy);
    public void ClosePopupBootyBuySucc() => Hide(goBootyBuySucc);
}
