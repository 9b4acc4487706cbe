namespace Game;

public partial class GameUIMgr
{
    public Popup<DungeonEnd> goPopupDgResult => field ??= MakePopup(
        () => new DungeonEnd(ClosePopupDgResult, "all_morechar",
            ("icon_atkb", "stat_abil", GoToAbilities), ("menu_summon", "char_summon", GoToGacha), ("icon_def", "char_equip", GoToStorageGear)),
        Closing.BeforeStory, back: ClosePopupDgResult);

    /// <summary>Asks for a rating of the game, if something that the player has just done has set <see cref="bOpenRate"/>.</summary>
    void CheckRate()
    {
        if (!bOpenRate)
            return;
        SettingsMgr.SCheckReview();
        bOpenRate = false;
    }

    public void OpenPopupDgResult() => Show(goPopupDgResult, then: () => AdvConnectMgr.SOnTutoCheck(AdvConnectMgr.FightStep));

    public void ClosePopupDgResult() => Hide(goPopupDgResult, then: CheckRate);

    public void OpenPanelEvDg() => RunAsBusy(() => Open(goPanelEvDg));
    public void ClosePanelEvDg() => RunAsBusy(() => BackToMenu(goPanelEvDg));

    public void OpenEvDgDiff()
    {
        (groupPanelEvDgDiff.Active, groupPanelEvDgPlay.Active) = (true, false);
        UseWholeScreen();
    }

    public void OpenEvDgPlay()
    {
        ShowFight();
        (groupPanelEvDgDiff.Active, groupPanelEvDgPlay.Active) = (false, true);
    }
}
