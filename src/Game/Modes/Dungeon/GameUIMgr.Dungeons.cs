namespace Game;

/// <summary>The dungeons: their views, the difficulty and the result.</summary>
public partial class GameUIMgr
{
    public Popup goPopupDgResult => field ??= Frame("all_result", ClosePopupDgResult, 900);

    /// <summary>A success just now: a good moment to ask for a rating.</summary>
    void CheckRate() => Return(ref bOpenRate, SettingsMgr.SCheckReview);

    public void OpenPopupDgResult() => Show(goPopupDgResult, then: () => AdvConnectMgr.SOnTutoCheck(122));

    public void ClosePopupDgResult() => Hide(goPopupDgResult, then: () =>
    {
        CheckRate();
        CheckAutoRein();
    });
    public void OpenPanelEvDg() => Framed(() => Open(goPanelEvDg));
    public void ClosePanelEvDg() => Framed(() => BackToMenu(goPanelEvDg));

    public void OpenEvDgDiff()
    {
        (groupPanelEvDgDiff.Active, groupPanelEvDgPlay.Active) = (true, false);
        ShowSelection();
    }

    public void OpenEvDgPlay()
    {
        ShowFight(resourceBar.goResReinMid);
        DungeonMgr.SReCalcSize();
        (groupPanelEvDgDiff.Active, groupPanelEvDgPlay.Active) = (false, true);
    }
}
