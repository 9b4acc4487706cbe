namespace Game;

/// <summary>A fight for a room, on the field of the campaign: waves, then the boss. Between them the party keeps its wounds.</summary>
public partial class SpDgMgr
{
    readonly SpDgUnits units = new();

    /// <summary>A fight runs whose end isn't told yet.</summary>
    bool bPlay;

    ArchiveFight fight
    {
        get
        {
            if (field == null)
                Screen.goPanelSpDgPlay.Add((field = new(Screen.AskToLeave)).Panel);
            return field;
        }
    }

    internal void OpenSpDungeonPlay()
    {
        (bRefreshParty, bPlay) = (true, true);
        units.ReCalcDgChar();
        fight.Show(units.dgCharList);
        GameMgr.curMgr!.StartSpDungeon();
        Screen.OpenPanelSpDgPlay();
    }

    void SetEnemyCount() => fight.SetEnemyCount();

    void UpdateCharItem(int index, float fhp, BigInteger bihp, int iactivetime, int ikanotime)
    {
        if (units.UpdateCharItem(index, fhp, bihp, iactivetime, ikanotime))
            fight.Panel.SetHp(index, fhp);
    }

    void NextSpDgStage()
    {
        units.UpdateFriendlyInfoAll(BattleMgr.curMgr!);
        units.UpdateEnemyInfoAll(bclear: true, bboss: false);
        GameMgr.curMgr!.NextSpDungeon();
    }

    void ClearSpDgStage()
    {
        EndFight(bclear: true, bboss: true);
        Screen.bOpenRate |= Own is { CurDiff: Global.SpDgEasy } && Own.CurStage == Floor.Length - 1;
        Screen.OpenPopupSpDgResult();
        Screen.goPopupSpDgResult.Window.Play(SpDgRun.Clear());
        Run(SpDgRun.SvPostWin(units.sFriendlyList));
    }

    void FailSpDgStage(bool boss)
    {
        EndFight(bclear: false, boss);
        FinishSpDungeon();
        Screen.OpenPopupSpDgFail();
        Screen.goPopupSpDgFail.Window.ShowLoss();
        Run(SpDgRun.SvPostLose(units.sFriendlyList));
    }

    void EndFight(bool bclear, bool bboss)
    {
        bPlay = false;
        units.UpdateFriendlyInfoAll(BattleMgr.curMgr!);
        units.UpdateEnemyInfoAll(bclear, bboss);
    }

    /// <summary>Whoever ends the run calls this. A fight that is on stays as far as it was fought.</summary>
    public void FinishSpDungeon()
    {
        if (GameMgr.curMgr is not { Mode: BattleMode.SpDungeon } stages)
            return; // only its result was still open
        if (!SpDgUnits.IsOpen)
        {
            CloseSpDg(bPlay); // who looks at a result knows that the fight is over
            return;
        }
        if (bPlay)
        {
            bPlay = false;
            units.UpdateFriendlyInfoAll(BattleMgr.curMgr!);
            Run(SpDgRun.SvPostSave(units.sFriendlyList));
        }
        stages.FinishSpDungeon();
        if (Screen.IsOpenSpDgPlay())
            Screen.ClosePanelSpDgPlay();
    }

    void CloseSpDgResult() => FinishSpDungeon();
}
