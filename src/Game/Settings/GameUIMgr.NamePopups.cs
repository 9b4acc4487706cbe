using Engine;

namespace Game;

/// <summary>The player's name, and the rebirth: both come in a form that can't be closed.</summary>
public partial class GameUIMgr
{
    public Popup<Window> goPopupPlayerName => field ??= Place(() => NamePages.Name(this));
    public Popup<RebirthPopup> goPopupRein => field ??= Place(() => new RebirthPopup(
        () => ReinMgr.curMgr?.BtnStartReinPressed(), () => ReinMgr.curMgr?.BtnStartReinAdsPressed(), () => ReinMgr.curMgr?.BtnStartReinDiaPressed()), Closing.LetsRebirth);
    public Popup goPopupPlayerNameConfirm => field ??= Place(() => NamePages.Confirm(this));

    /// <param name="bclose">Whether the player may keep the old name.</param>
    public void OpenPopupPlayerName(bool bclose) => Framed(() =>
    {
        goPopupPlayerName.Window.OnClose = bclose ? ClosePopupPlayerName : null;
        Swap(goPopupOpInfo, goPopupPlayerName);
    });

    public void ClosePopupPlayerName() => HideUnlessBusy(goPopupPlayerName, then: () => goPopupOpInfo.Active |= goPopupPlayerName.Window.OnClose != null);

    public void OpenPopupPlayerNameConfirm() => Show(goPopupPlayerNameConfirm);
    public void ClosePopupPlayerNameConfirm() => HideUnlessBusy(goPopupPlayerNameConfirm);

    public bool IsOpenPopupRein() => goPopupRein.Active;
    public bool IsPopupReinClosable() => goPopupRein.Window.OnClose != null;

    /// <summary>The world ends, and the player has to begin anew.</summary>
    public void OpenPopupRein() => OpenRein(null);
    public void OpenPopupReinClosable() => OpenRein(ClosePopupRein);

    void OpenRein(Action? close) => Framed(() =>
    {
        ReinMgr.bWantGoToShop = false;
        goPopupRein.Window.OnClose = close;
        if (ReinMgr.bTutoRein)
            goPopupRein.Window.HideMark(); // the lesson lets nothing be pressed but the way on
        goPopupRein.Active = true;
        ReinMgr.SReInitReinPopup();
    });

    public void ClosePopupRein()
    {
        if (IsPopupReinClosable())
            Hide(goPopupRein, then: () => ReinMgr.bWantGoToShop = false);
    }

    public void CloseJustPopupRein() => Hide(goPopupRein);
    public void ClosePopupReinForce() => Hide(goPopupRein);
}
