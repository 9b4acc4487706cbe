/*
 * Opens and closes the slot machine window and its list of prizes, and passes button presses on to
 * DreamSlotMgr. Both popups are created on first use and then reused. Opening starts the machine
 * and fills in its data before the window shows; closing stops it before the windows go.
 */
namespace Game;

public partial class GameUIMgr
{
    static DreamSlotMgr DreamSlot => DreamSlotMgr.curMgr!;

    public Popup<DreamSlotWindow> goPopupDreamSlot => field ??= MakePopup(() => new DreamSlotWindow(
        ClosePopupDreamSlot,
        openRates: OnOffPopupDreamSlotRewardPercent,
        takeFree: () => DreamSlot.GetDailyDreamCoin(),
        spin: coins => DreamSlot.StartDreamSlot(coins),
        touch: () => DreamSlot.TouchDream()),
        Closing.AllowsRebirth, back: () => CloseUnlessSpinning(ClosePopupDreamSlot), closedWithAll: ClosePopupDreamSlot);

    /// <summary>The list of prizes, which opens over the slot machine. <see cref="ClosePopupDreamSlot"/> closes both, also when all popups close.</summary>
    public Popup<DreamRates> goPopupDreamSlotRewardPercent => field ??= MakePopup(() => new DreamRates(ClosePopupDreamSlotRewardPercent),
        Closing.NotWithOthers | Closing.AllowsRebirth, back: () => CloseUnlessSpinning(ClosePopupDreamSlotRewardPercent));

    /// <summary>
    /// Guards only the back action. The window's own close button and the closing of all popups
    /// call the close methods directly, and so work during a spin too.
    /// </summary>
    static void CloseUnlessSpinning(Action close)
    {
        if (!DreamSlotMgr.SGetSlotPrgress())
            close();
    }

    public void OpenPopupDreamSlot() => RunAsBusy(() =>
    {
        DreamSlotMgr.SForceStartSlotScreen();
        DreamSlotMgr.SSetDreamSlotData();
        goPopupDreamSlot.Active = true;
    });

    public void ClosePopupDreamSlot() => RunAsBusy(() =>
    {
        DreamSlotMgr.SForceStopSlotScreen();
        goPopupDreamSlotRewardPercent.Active = false;
        Hide(goPopupDreamSlot);
    });

    public void OnOffPopupDreamSlotRewardPercent()
        => RunAsBusy(() => goPopupDreamSlotRewardPercent.Active = !goPopupDreamSlotRewardPercent.Active);
    public void ClosePopupDreamSlotRewardPercent() => Hide(goPopupDreamSlotRewardPercent);
}
