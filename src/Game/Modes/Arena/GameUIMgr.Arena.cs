namespace Game;

/// <summary>The arena: opponents, records and results.</summary>
public partial class GameUIMgr
{
    public Popup goPopupPvpResult => field ??= Frame("all_result", ClosePopupPvpResult);
    public Popup goPopupPvpRecordList => field ??= Frame("arena_combathistory", ClosePopupPvpRecordList);
    public Popup goPopupPvpRecord => field ??= Frame("all_record", ClosePopupPvpRecord);
    public Popup goPopupPvpHelp => field ??= Place(() => new HelpPage("arena_title", ClosePopupPvpHelp, "arena_helptext"));
    public Popup goPopupPvpRew => field ??= Frame("all_rew", ClosePopupPvpRew);
    public Popup goPopupEnemyParty => field ??= Frame("arena_enemyparty", ClosePopupEnemyParty, 700);
    public void OpenPopupPvpResult() => Show(goPopupPvpResult);
    public void ClosePopupPvpResult() => HideThenRein(goPopupPvpResult);

    public void OpenPopupPvpRecordList() => Show(goPopupPvpRecordList);
    public void ClosePopupPvpRecordList() => Hide(goPopupPvpRecordList);
    public void OpenPopupPvpRecord() => Swap(goPopupPvpRecordList, goPopupPvpRecord);
    public void ClosePopupPvpRecord() => Swap(goPopupPvpRecord, goPopupPvpRecordList);
    public void OpenPopupPvpHelp() => Show(goPopupPvpHelp);
    public void ClosePopupPvpHelp() => Hide(goPopupPvpHelp);
    public void OpenPopupPvpRew() => Show(goPopupPvpRew);
    public void ClosePopupPvpRew() => Hide(goPopupPvpRew);
    public void OpenPopupEnemyParty() => goPopupEnemyParty.Active = true;

    public void ClosePopupEnemyParty()
    {
        goPopupEnemyParty.Active = false;
        CheckAutoRein();
    }

    public void OpenPanelPvp() => Framed(() => Open(goPanelPvp));
    public void ClosePanelPvp() => Framed(() => BackToMenu(goPanelPvp));

    public void OpenPvpMain()
    {
        groupPanelPvpMainMatch.Active = groupPanelPvpMain.Active = true;
        groupPanelPvpMatch.Active = groupPanelPvpPlay.Active = false;
        ShowSelection();
        PvpMgr.SSetHaveGoods();
    }

    public void OpenPvpMatch()
    {
        groupPanelPvpMainMatch.Active = groupPanelPvpMatch.Active = true;
        groupPanelPvpMain.Active = false;
        ShowSelection();
    }

    public void OpenPvpPlay()
    {
        ShowFight(resourceBar.goResReinMid);
        groupPanelPvpMainMatch.Active = groupPanelPvpMain.Active = groupPanelPvpMatch.Active = false;
        groupPanelPvpPlay.Active = true;
    }
}
