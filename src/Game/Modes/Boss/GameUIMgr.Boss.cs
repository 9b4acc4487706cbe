namespace Game;

public partial class GameUIMgr
{
    public Popup<MomentPlayer> goPopupBossEntrance
        => field ??= MakePopup(() => new MomentPlayer(ClosePopupBossEntrance) { ClosesItself = true }, back: ClosePopupBossEntrance);
    public Popup<MomentPlayer> goPopupBossResult
        => field ??= MakePopup(() => new MomentPlayer(ClosePopupBossResult), Closing.BeforeStory | Closing.NotWithOthers, back: ClosePopupBossResult);
    public Popup<ChallengeStartWindow> goPopupChallengeStart => field ??= MakePopup(() => new ChallengeStartWindow(ClosePopupChallengeStart,
        skip: () => BossChallengeMgr.curMgr!.BtnSkipChallenge(),
        boost: () => BossChallengeMgr.curMgr!.BtnBossChallengeAtk(),
        party: () => BossChallengeMgr.curMgr!.BtnBossChallengeStart()));
    public Popup<RewardsWindow> goPopupChallengeRew => field ??= MakePopup(() => new RewardsWindow(ClosePopupChallengeRew));
    public Popup goPopupChallengeHelp => field ??= MakePopup(() => new HelpPage("bsch_helptitle", ClosePopupChallengeHelp, "bsch_help"));

    public void OpenPopupBossEntrance() => Show(goPopupBossEntrance);
    public void ClosePopupBossEntrance() => Hide(goPopupBossEntrance);

    public void OpenPopupBossResult() => Show(goPopupBossResult);
    public void ClosePopupBossResult() => Hide(goPopupBossResult);

    public void OpenPopupChallengeStart() => Show(goPopupChallengeStart);
    public void ClosePopupChallengeStart() => Hide(goPopupChallengeStart);
    public void OpenPopupChallengeRew() => Show(goPopupChallengeRew);
    public void ClosePopupChallengeRew() => Hide(goPopupChallengeRew);
    public void OpenPopupChallengeHelp() => Show(goPopupChallengeHelp);
    public void ClosePopupChallengeHelp() => Hide(goPopupChallengeHelp);

    /// <summary>The coin shop was opened from the boss challenge.</summary>
    bool bReturnBoss;

    public void OpenPanelBoss() => RunAsBusy(() =>
    {
        Open(goPanelBoss);
        AAtkMgr.Instance.SetAddBsCh(boost: false); // the bonus of an advertisement is still set if the player has left by the coin shop
    });

    public void ClosePanelBoss() => RunAsBusy(() =>
    {
        BackToMenu(goPanelBoss);
        AAtkMgr.Instance.SetAddBsCh(boost: false); // the bonus of an advertisement only counts until the player leaves
    });

    public void OpenBossMain()
    {
        (groupPanelBossMain.Active, groupPanelBossPlay.Active) = (true, false);
        UseWholeScreen();
    }

    public void OpenBossPlay()
    {
        ShowFight(ownGoods: resourceBar.goResChalMid);
        (groupPanelBossMain.Active, groupPanelBossPlay.Active) = (false, true);
    }

    public void OpenPanelCoinShop() => RunAsBusy(() =>
    {
        bReturnBoss = IsOpenBoss();
        goPanelBoss.Active = false;
        Open(goPanelCoinShop);
        UseWholeScreen();
    });

    /// <summary>Goes back to the boss challenge, if the player came from there and it is still open.</summary>
    public void ClosePanelCoinShop() => RunAsBusy(() =>
    {
        goPanelBoss.Active = bReturnBoss && BossChallengeMgr.IsOpen;
        if (goPanelBoss.Active)
        {
            goPanelCoinShop.Active = false;
            BossChallengeMgr.SSetBossChallenge(); // it wasn't updated while it was hidden
        }
        else
            BackToMenu(goPanelCoinShop);
    });

    /// <summary>Closes the shop without going back, as another menu opens and shows its own panel.</summary>
    void ClosePanelCoinShopForce() => RunAsBusy(() => CurMenuPanel.Active = goPanelBoss.Active = goPanelCoinShop.Active = false);
}
