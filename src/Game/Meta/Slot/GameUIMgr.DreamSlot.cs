namespace Game;

/// <summary>The slot machine.</summary>
public partial class GameUIMgr
{
    public Popup goPopupDreamSlot => field ??= Frame("all_dreambubble", ClosePopupDreamSlot);
    public Popup goPopupDreamSlotRewardPercent => field ??= Frame("dreamslot_rew", ClosePopupDreamSlotRewardPercent, 900);

    public void OpenPopupDreamSlot() => Framed(() =>
    {
        DreamSlotMgr.SForceStartSlotScreen();
        DreamSlotMgr.SSetDreamSlotData();
        goPopupDreamSlot.Active = true;
    });

    public void ClosePopupDreamSlot() => Framed(() =>
    {
        DreamSlotMgr.SForceStopSlotScreen();
        goPopupDreamSlot.Active = false;
    });

    public void OnOffPopupDreamSlotRewardPercent() => Framed(() => goPopupDreamSlotRewardPercent.Active = !goPopupDreamSlotRewardPercent.Active);
    public void ClosePopupDreamSlotRewardPercent() => Hide(goPopupDreamSlotRewardPercent);
}
