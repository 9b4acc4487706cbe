namespace Game;

/// <summary>One relic, and the purchase of new ones.</summary>
public partial class GameUIMgr
{
    public Popup<RelicWindow> goPopupBootyInfo => field ??= Place(() => new RelicWindow(ClosePopupBootyInfo, () => BootyMgr.curMgr?.BtnSellBootyPressed()));
    public Popup<RelicGetWindow> goBootyBuySucc => field ??= Place(() => new RelicGetWindow(ClosePopupBootyBuySucc), Closing.Stays, back: ClosePopupBootyBuySucc);
    public void SetReturnBootySel(bool breturn) => bReturnBootySel = breturn;

    public void OpenPopupBootyInfo() => Show(goPopupBootyInfo);

    public void ClosePopupBootyInfo() => Framed(() =>
    {
        Return(ref bReturnBook, OpenPopupBook);
        Return(ref bReturnBootySel, OpenPopupBootySel);
        goPopupBootyInfo.Active = false;
    });

    /// <summary>Only over the offers, which the player may have left while the purchase ran, or over the mailbox.</summary>
    public void OpenPopupBootyBuySucc() => Framed(() => goBootyBuySucc.Active |= bPnBootyBuy || goPopupMail.Active);
    public void ClosePopupBootyBuySucc() => Hide(goBootyBuySucc);
}
