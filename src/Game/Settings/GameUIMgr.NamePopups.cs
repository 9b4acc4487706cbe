using Engine;

namespace Game;

/// <summary>The popups for the player's name and for the rebirth. Both can be opened in a form that the player can't close.</summary>
public partial class GameUIMgr
{
    public Popup<Window> goPopupPlayerName => field ??= MakePopup(() => NamePages.BuildName(this));
    public Popup<RebirthPopup> goPopupRein => field ??= MakePopup(
        () => new RebirthPopup(
            start: () => ReinMgr.curMgr?.BtnStartReinPressed(),
            startAds: () => ReinMgr.curMgr?.BtnStartReinAdsPressed(),
            startDia: () => ReinMgr.curMgr?.BtnStartReinDiaPressed()),
        closing: Closing.AllowsRebirth);
    public Popup goPopupPlayerNameConfirm => field ??= MakePopup(() => NamePages.BuildConfirm(this));

    /// <param name="bclose">Whether the player can close the popup and keep the old name.</param>
    public void OpenPopupPlayerName(bool bclose) => RunAsBusy(() =>
    {
        goPopupPlayerName.Window.OnClose = bclose ? ClosePopupPlayerName : null;
        Swap(goPopupOpInfo, goPopupPlayerName);
    });

    public void ClosePopupPlayerName() => HideUnlessBusy(goPopupPlayerName, then: () =>
    {
        if (goPopupPlayerName.Window.OnClose != null) // opened from the profile; elsewhere the player must enter a name, and can't close it
            goPopupOpInfo.Active = true;
    });

    public void OpenPopupPlayerNameConfirm() => Show(goPopupPlayerNameConfirm);
    public void ClosePopupPlayerNameConfirm() => HideUnlessBusy(goPopupPlayerNameConfirm);

    public bool IsOpenPopupRein() => goPopupRein.Active;
    public bool IsPopupReinClosable() => goPopupRein.Window.OnClose != null;

    /// <summary>Opens the rebirth popup so that it can't be closed, when the player can only go on with a rebirth.</summary>
    public void OpenPopupRein() => OpenRein(null);
    public void OpenPopupReinClosable() => OpenRein(ClosePopupRein);

    void OpenRein(Action? close) => RunAsBusy(() =>
    {
        ReinMgr.bWantGoToShop = false; // the flag opens this popup again after a visit to the shop, and now it is open
        goPopupRein.Window.OnClose = close;
        if (ReinMgr.bTutoRein)
            goPopupRein.Window.HideCloseMark(); // the tutorial allows only the button that goes on
        goPopupRein.Active = true;
        ReinMgr.SReInitReinPopup();
    });

    public void ClosePopupRein()
    {
        if (IsPopupReinClosable())
            Hide(goPopupRein, then: () => ReinMgr.bWantGoToShop = false);
    }

    // These two do the same: unlike ClosePopupRein they also hide a popup that the player can't close.
    public void CloseJustPopupRein() => Hide(goPopupRein);
    public void ClosePopupReinForce() => Hide(goPopupRein);
}
