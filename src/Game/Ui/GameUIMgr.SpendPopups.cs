namespace Game;

/// <summary>Asks before diamonds or tickets are spent. Whether the player has enough is checked by who asks.</summary>
public partial class GameUIMgr
{
    public Popup goPopupConfirm => field ??= Frame("all_confirm", ClosePopupConfirm, 420);
    public Popup goPopupUseDia => field ??= Frame("all_confirm", ClosePopupUseDia, 520);
    public Popup goPopupUseDiaShop => field ??= Frame("all_confirm", ClosePopupUseDia, 760);
    public Popup goPopupUseTicket => field ??= Frame("char_storeticket", ClosePopupUseTicket, 620);

    /// <summary>What the answers do; both questions about diamonds share theirs.</summary>
    public Action? actionConfirm, actionCancelConfirm, actionUseDia, actionCancelDia;

    public void ClosePopupUseDiaOK() => Answer(actionUseDia, goPopupUseDia, goPopupUseDiaShop);
    public void ClosePopupUseDia() => Answer(actionCancelDia + (() => CheckAutoRein()), goPopupUseDia, goPopupUseDiaShop);
    public void ClosePopupConfirmOK() => Answer(actionConfirm, goPopupConfirm);
    public void ClosePopupConfirm() => Answer(actionCancelConfirm + (() => CheckAutoRein()), goPopupConfirm);
    public void ClosePopupUseTicket() => Hide(goPopupUseTicket);

    static void Answer(Action? action, params ReadOnlySpan<Popup> popups)
    {
        if (IsBusy)
            return;
        foreach (var popup in popups)
            popup.Active = false;
        Framed(() => action?.Invoke());
    }
}
