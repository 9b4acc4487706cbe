namespace Game;

/// <summary>A fight for a room on the game screen: some waves, then the boss. The party keeps its damage between them.</summary>
public partial class SpDgMgr
{
    readonly SpDgUnits units = new();

    /// <summary>A fight is in progress. The first caller that ends it clears this.</summary>
    bool bPlay;

    SpDgFight fight
    {
        get
        {
            if (field == null)
            {
                field = new(Screen.AskToLeave);
                Screen.goPanelSpDgPlay.Add(field.Panel);
            }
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
        var hasHero = units.UpdateCharItem(index, fhp, bihp, iactivetime, ikanotime);
        if (hasHero)
            fight.Panel.SetHp(index, fhp);
    }

    void NextSpDgStage()
    {
        units.UpdateFriendlyInfoAll(BattleMgr.curMgr!);
        units.UpdateEnemyInfoAll(bclear: true, bboss: false);
        GameMgr.curMgr!.NextSpDungeon();
    }

    /// <summary>
    /// Shows and reports a cleared room. The field is given back when the player closes the result, or by <see cref="GameMgr"/> after two seconds.
    /// </summary>
    void ClearSpDgStage()
    {
        EndFight(bclear: true, bboss: true);
        var isEasyFinished = Own.CurDiff == Global.SpDgEasy && Own.CurStage == Rooms.Length - 1;
        Screen.bOpenRate |= isEasyFinished; // asks for a rating
        Screen.OpenPopupSpDgResult();
        Screen.goPopupSpDgResult.Window.Play(SpDgRun.ClearAnimation());
        Run(SpDgRun.SvPostWin(units.sFriendlyList));
    }

    /// <param name="boss">Whether the battle was that against the boss.</param>
    void FailSpDgStage(bool boss)
    {
        EndFight(bclear: false, boss);
        FinishSpDungeon(); // only leaves the field, as the fight has ended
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

    /// <summary>Leaves the field. The state of a fight in progress is saved, and the next fight continues from there.</summary>
    public void FinishSpDungeon()
    {
        var stages = GameMgr.curMgr;
        if (stages?.Mode != BattleMode.SpDungeon)
            return; // the field was given back before, and only the result was still open
        if (!SpDgUnits.IsOpen)
        {
            CloseSpDg(bmsgpopup: bPlay); // a player who already sees a result needs no message that the dungeon is over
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
