namespace Game;

/// <summary>The slot machine.</summary>
public partial class GameUIMgr
{
    static DreamSlotMgr Booth => DreamSlotMgr.curMgr!;

    public Popup<DreamSlotWindow> goPopupDreamSlot => field ??= MakePopup(() => new DreamSlotWindow(
        ClosePopupDreamSlot,
        openRates: OnOffPopupDreamSlotRewardPercent,
        takeFree: () => Booth.GetDailyDreamCoin(),
        spin: coins => Booth.StartDreamSlot(coins),
        touch: () => Booth.TouchDream()),
        Closing.LetsRebirth, back: UnlessSpinning(ClosePopupDreamSlot), closedWithAll: ClosePopupDreamSlot);
    public Popup<DreamRates> goPopupDreamSlotRewardPercent => field ??= MakePopup(() => new DreamRates(ClosePopupDreamSlotRewardPercent),
        Closing.Stays | Closing.LetsRebirth, back: UnlessSpinning(ClosePopupDreamSlotRewardPercent)); // closes together with the slot machine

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
