namespace Game;

/// <summary>The slot machine.</summary>
public partial class GameUIMgr
{
    static DreamSlotMgr DreamSlot => DreamSlotMgr.curMgr!;

    public Popup<DreamSlotWindow> goPopupDreamSlot => field ??= MakePopup(() => new DreamSlotWindow(
        ClosePopupDreamSlot,
        openRates: OnOffPopupDreamSlotRewardPercent,
        takeFree: () => DreamSlot.GetDailyDreamCoin(),
        spin: coins => DreamSlot.StartDreamSlot(coins),
        touch: () => DreamSlot.TouchDream()),
        Closing.NotBeforeRebirth, back: () => CloseUnlessSpinning(ClosePopupDreamSlot), closedWithAll: ClosePopupDreamSlot);
    public Popup<DreamRates> goPopupDreamSlotRewardPercent => field ??= MakePopup(() => new DreamRates(ClosePopupDreamSlotRewardPercent),
        Closing.NotWithAll | Closing.NotBeforeRebirth, back: () => CloseUnlessSpinning(ClosePopupDreamSlotRewardPercent)); // the slot machine closes it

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
        goPopupDreamSlot.Active = goPopupDreamSlotRewardPercent.Active = false; // both disappear at once, without fading out
    });

    public void OnOffPopupDreamSlotRewardPercent()
        => RunAsBusy(() => goPopupDreamSlotRewardPercent.Active = !goPopupDreamSlotRewardPercent.Active);
    public void ClosePopupDreamSlotRewardPercent() => Hide(goPopupDreamSlotRewardPercent);
}
