namespace Game;

public partial class GameUIMgr
{
    /// <summary>The card that names both sides of a fight. It covers the screen until the battle is set up.</summary>
    internal Popup<MomentPlayer> goPopupPvpVersus
        => field ??= MakePopup(() => new MomentPlayer(() => PvpMgr.curMgr!.CloseCard()) { ClosesItself = true });
    public Popup<MomentPlayer> goPopupPvpResult
        => field ??= MakePopup(() => new MomentPlayer(ClosePopupPvpResult), Closing.BeforeStory | Closing.NotWithOthers, back: ClosePopupPvpResult);
    public Popup<RecordsWindow> goPopupPvpRecordList => field ??= MakePopup(() => new RecordsWindow(ClosePopupPvpRecordList));
    public Popup<RecordWindow> goPopupPvpRecord => field ??= MakePopup(() => new RecordWindow(ClosePopupPvpRecord));
    public Popup goPopupPvpHelp => field ??= MakePopup(() => new HelpPage("arena_title", ClosePopupPvpHelp, "arena_helptext"));
    public Popup<ArenaRewards> goPopupPvpRew => field ??= MakePopup(() => new ArenaRewards(ClosePopupPvpRew));
    public Popup<RivalWindow> goPopupEnemyParty
        => field ??= MakePopup(() => new RivalWindow(ClosePopupEnemyParty, fight: () => PvpMgr.curMgr!.BtnPvpBattle()));

    /// <summary>Whether the arena is still locked. Its buttons at home then show what unlocks it.</summary>
    internal bool IsArenaLocked { set => homeMenu.IsArenaLocked = value; }

    public void OpenPopupPvpResult() => Show(goPopupPvpResult);
    public void ClosePopupPvpResult() => Hide(goPopupPvpResult);

    public void OpenPopupPvpRecordList() => Show(goPopupPvpRecordList);
    public void ClosePopupPvpRecordList() => Hide(goPopupPvpRecordList);
    public void OpenPopupPvpRecord() => Swap(goPopupPvpRecordList, goPopupPvpRecord);
    public void ClosePopupPvpRecord() => Swap(goPopupPvpRecord, goPopupPvpRecordList);
    public void OpenPopupPvpHelp() => Show(goPopupPvpHelp);
    public void ClosePopupPvpHelp() => Hide(goPopupPvpHelp);
    public void OpenPopupPvpRew() => Show(goPopupPvpRew);
    public void ClosePopupPvpRew() => Hide(goPopupPvpRew);
    public void OpenPopupEnemyParty() => Show(goPopupEnemyParty);

    public void ClosePopupEnemyParty()
    {
        goPopupEnemyParty.Active = false; // it doesn't fade out as others do, as its picture would lie over the card of the fight
        PvpMgr.curMgr?.ReleaseCard();
    }

    public void OpenPanelPvp() => RunAsBusy(() => Open(goPanelPvp));
    public void ClosePanelPvp() => RunAsBusy(() => BackToMenu(goPanelPvp));

    public void OpenPvpMain()
    {
        groupPanelPvpMainMatch.Active = groupPanelPvpMain.Active = true; // the first one is an empty node, which OpenPvpMatch shows, too
        groupPanelPvpMatch.Active = groupPanelPvpPlay.Active = false;
        UseWholeScreen();
        PvpMgr.SSetHaveGoods();
    }

    public void OpenPvpMatch()
    {
        groupPanelPvpMainMatch.Active = groupPanelPvpMatch.Active = true;
        groupPanelPvpMain.Active = false;
        UseWholeScreen();
    }

    public void OpenPvpPlay()
    {
        ShowFight();
        groupPanelPvpMainMatch.Active = groupPanelPvpMain.Active = groupPanelPvpMatch.Active = false;
        groupPanelPvpPlay.Active = true;
    }
}
