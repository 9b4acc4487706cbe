namespace Game;

/// <summary>The popups of a single relic and of a newly found one.</summary>
public partial class GameUIMgr
{
    public Popup<RelicWindow> goPopupBootyInfo
        => field ??= MakePopup(() => new RelicWindow(ClosePopupBootyInfo, () => BootyMgr.curMgr?.BtnSellBootyPressed()));
    public Popup<RelicGetWindow> goBootyBuySucc
        => field ??= MakePopup(() => new RelicGetWindow(ClosePopupBootyBuySucc), Closing.NotWithOthers, back: ClosePopupBootyBuySucc);
    public void SetReturnBootySel(bool breturn) => bReturnBootySel = breturn;

    public void OpenPopupBootyInfo() => Show(goPopupBootyInfo);

    public void ClosePopupBootyInfo() => RunAsBusy(() =>
    {
        ReopenIf(ref bReturnBook, OpenPopupBook);
        ReopenIf(ref bReturnBootySel, OpenPopupBootySel);
        Hide(goPopupBootyInfo);
    });

    /// <summary>Opens only over the offers or over the mailbox: the player may have left them while the purchase ran.</summary>
    public void OpenPopupBootyBuySucc() => RunAsBusy(() =>
    {
        if (bPnBootyBuy || goPopupMail.Active)
            goBootyBuySucc.Active = true;
    });

    public void ClosePopupBootyBuySucc() => Hide(goBootyBuySucc);
}
