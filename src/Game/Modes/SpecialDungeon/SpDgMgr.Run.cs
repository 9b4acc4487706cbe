using Engine;

namespace Game;

/// <summary>A fight for a room, on the field of the campaign: waves, then the boss. Between them the party keeps its wounds.</summary>
public partial class SpDgMgr
{
    /// <summary>Above the party, over which its cards are drawn.</summary>
    readonly SpDgUnits units = new();

    readonly Label lblEnemyCnt = new() { Style = TextStyle.Heading, Color = Tone.Cyan, Room = 130 };
    readonly Bar prgEnemyCnt = new() { Width = 132, Height = 18, Color = Tone.Alarm };
    readonly Sprite sprBossIcon = new() { Width = 100, Height = 100 };

    /// <summary>A fight runs whose end isn't told yet.</summary>
    bool bPlay;

    FightPanel fight => field ??= Screen.goPanelSpDgPlay.Add(new FightPanel(Screen.AskToLeave,
        new Label { Key = "all_enemyretire", Style = TextStyle.Small, Color = Tone.Soft, Width = 132, Lines = 2 }, lblEnemyCnt, prgEnemyCnt,
        new Label { Key = "all_boss", Style = TextStyle.SmallStrong, Color = Tone.Alarm.Lighter(0.3f) }, sprBossIcon));

    internal void OpenSpDungeonPlay()
    {
        (bRefreshParty, bPlay) = (true, true);
        units.ReCalcDgChar();
        var (stage, boss) = (SpDgUnits.Stage, SpDgUnits.BossOf(SpDgUnits.Stage));
        fight.Show(Pictures, $"spdg{Own.CurStage}", LocalizationText.GetText(stage.StageName),
            LocalizationText.GetText($"all_diffstage{Own.CurDiff}", Own.CurStage + 1), units.dgCharList);
        for (var i = 0; i < units.dgCharList.Count; i++)
            fight.SetHp(i, SpDgUnits.StateOf(units.dgCharList[i].ID).fHp);
        (sprBossIcon.Atlas, sprBossIcon.Picture) = (IconsOf(boss.Path), boss.Path);
        SetEnemyCount();
        GameMgr.curMgr!.StartSpDungeon();
        Screen.OpenPanelSpDgPlay();
    }

    void SetEnemyCount()
    {
        var most = SpDgUnits.Stage.MaxEnemy;
        (lblEnemyCnt.Text, prgEnemyCnt.Value) = ($"{Math.Min(Own.CurEnemyCnt, most)}/{most}", (float)Own.CurEnemyCnt / most);
    }

    void UpdateCharItem(int index, float fhp, BigInteger bihp, int iactivetime, int ikanotime)
    {
        if (units.UpdateCharItem(index, fhp, bihp, iactivetime, ikanotime))
            fight.SetHp(index, fhp);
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
        if (!SpDgUnits.IsOpen)
        {
            CloseSpDg(true);
            return;
        }
        if (bPlay)
        {
            bPlay = false;
            units.UpdateFriendlyInfoAll(BattleMgr.curMgr!);
            Run(SpDgRun.SvPostSave(units.sFriendlyList));
        }
        GameMgr.curMgr!.FinishSpDungeon();
        if (Screen.IsOpenSpDgPlay())
            Screen.ClosePanelSpDgPlay();
    }

    void CloseSpDgResult() => FinishSpDungeon();
}
