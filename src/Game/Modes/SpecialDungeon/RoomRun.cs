using System.Collections;

namespace Game;

/// <summary>
/// A fight for a room of the special dungeon on the game screen: some waves, then the boss. The party keeps its damage, also when the player leaves: the next
/// fight goes on from there. The way through all rooms, which the server keeps, is also called a run. <see cref="SpBattleMgr"/> is the same fight in a
/// scene of its own.
/// </summary>
sealed class RoomRun : ModeRun
{
    readonly SpDgUnits units = new();

    /// <summary>True until the fight is won, lost or left. The field of a won room is shown for a moment longer.</summary>
    public bool bPlay { get; private set; } = true;

    public override BattleMode Mode => BattleMode.SpDungeon;

    static jPlaySpDgData RunState => DataMgr.spDgPlayData!;

    /// <summary>Begins the fight. <see cref="SpDgMgr"/> has covered the screen; the cover is lifted when the battle is ready.</summary>
    public void StartSpDungeon()
    {
        units.ReCalcDgChar();
        SpDgMgr.curMgr!.fight.Show(units.dgCharList);
        Stages.Enter(this, FirstSpDungeonStage());
        Screen.OpenPanelSpDgPlay();
    }

    IEnumerator FirstSpDungeonStage()
    {
        Curtains.CoverAtOnce();
        yield return null; // the cover is seen before the work begins
        if (!SpDgUnits.IsOpen)
        {
            Leave();
            yield break;
        }
        var stage = SpDgUnits.Stage;
        var isUntouched = RunState.CurEnemyCnt < 1; // counts defeated enemies
        Stages.bStageBoss = SpDgUnits.IsBossNext;
        Stages.ShowPlace(stage.BGName);
        Stages.ResetCamera(BattleMgr.V3_BASE);
        yield return units.LoadFriendlyData();
        yield return units.LoadEnemyData();
        BGMMgr.Instance.SetBattleBGM(stage.BGMName, fadetime: 0);
        BGMMgr.Instance.PlayBattleBGM(fadetime: 0);
        yield return Battle.SetBattleSpDg(units.sFriendlyList, units.sEnemyList, Stages.bStageBoss, bresetstate: true, bautostart: false); // a story may come first
        Stages.Hud.ShowMode(LocalizationText.GetText(DataMgr.spDungeon.DgName), LocalizationText.GetText(stage.StageName), Stages.bStageBoss);

        CoverSceneMgr.Instance.CoverOff(); // it would also lie over the story
        if (isUntouched && stage.PrevScenario != "")
            Stages.bScenarioPlay = AdvConnectMgr.SPlayScenario(stage.PrevScenario, bforce: true, bclosepopup: false);
        while (Stages.bScenarioPlay)
            yield return YieldInstructionCache.WaitForSeconds(0.1f);
        SettingsMgr.SBattleSoundOn();
        Curtains.Uncover();
        yield return Curtains.CoverTime;
        Stages.AcceptOutcome();
        Battle.ManualStartBattleAfter(ftime: 0.5f, bresetstate: true);
        DataMgr.Instance.CheckAssetBGM();
    }

    /// <summary>Takes over the state of a hero from the battle: his health, and the seconds until his skills are ready.</summary>
    public void UpdateCharItem(int index, float fhp, BigInteger bihp, int iactivetime, int ikanotime)
    {
        var hasHero = units.UpdateCharItem(index, fhp, bihp, iactivetime, ikanotime);
        if (hasHero)
            SpDgMgr.curMgr!.fight.Panel.SetHp(index, fhp);
    }

    public override string BossNameKey => SpDgUnits.BossOf(SpDgUnits.Stage).Name;

    public override void OnWon()
    {
        if (!SpDgUnits.IsOpen)
            Leave();
        else if (Stages.bStageBoss)
            ClearSpDgStage();
        else
            NextSpDgStage();
    }

    void NextSpDgStage()
    {
        Battle.StopBattleFlag();
        SaveUnits(isWon: true);
        Stages.Run(NextSpDungeonStage());
    }

    /// <summary>Prepares the next battle. Place and music stay the same.</summary>
    IEnumerator NextSpDungeonStage()
    {
        Curtains.Cover();
        yield return Curtains.CoverTime;
        if (!SpDgUnits.IsOpen)
        {
            Leave();
            yield break;
        }
        Stages.bStageBoss = SpDgUnits.IsBossNext; // not earlier: the enemy whose death has won the battle is counted only afterwards
        Stages.ResetCamera(BattleMgr.V3_BASE);
        Stages.Hud.ShowBossMark(Stages.bStageBoss);
        yield return units.LoadEnemyData();
        yield return Battle.SetBattleSpDg(units.sFriendlyList, units.sEnemyList, Stages.bStageBoss, bresetstate: false, bautostart: true);
        Curtains.Uncover();
        yield return Curtains.CoverTime;
        Stages.AcceptOutcome();
    }

    /// <summary>Shows and reports a cleared room. The field is given back when the player closes the result, or soon by itself.</summary>
    void ClearSpDgStage()
    {
        var story = SpDgUnits.Stage.PostScenario; // read before the reply leads on to the next room
        Stages.StopFight();
        bPlay = false;
        SaveUnits(isWon: true);
        var isLastRoom = RunState.CurStage == DataMgr.spDgStageWList[RunState.CurDiff].Length - 1;
        Screen.bOpenRate |= isLastRoom && RunState.CurDiff == Global.SpDgEasy; // asks for a rating
        Screen.OpenPopupSpDgResult();
        Screen.goPopupSpDgResult.Window.Play(SpDgReports.ClearAnimation());
        Stages.Run(SpDgReports.SvPostWin(units.sFriendlyList));
        Stages.Run(ClearDungeon());
        if (story != "") // it plays on after the field is given back; CheckScenario decides whether the campaign's stage waits for its end
            Stages.bScenarioPlay = AdvConnectMgr.SPlayScenario(story, bforce: true, bclosepopup: false);
    }

    public override void OnLost()
    {
        if (SpDgUnits.IsOpen)
            FailSpDgStage();
        else
            Leave();
    }

    void FailSpDgStage()
    {
        Stages.StopFight();
        bPlay = false;
        SaveUnits(isWon: false);
        Leave(); // only gives the field back, as bPlay is false
        Screen.OpenPopupSpDgFail();
        Screen.goPopupSpDgFail.Window.ShowLoss();
        Stages.Run(SpDgReports.SvPostLose(units.sFriendlyList));
    }

    /// <summary>Keeps the state of both sides for the next battle.</summary>
    void SaveUnits(bool isWon)
    {
        units.UpdateFriendlyInfoAll(Battle);
        units.UpdateEnemyInfoAll(bclear: isWon, Stages.bStageBoss);
    }

    public override void Leave()
    {
        var isLeftEarly = bPlay;
        if (isLeftEarly)
            units.UpdateFriendlyInfoAll(Battle);
        FinishSpDungeon();
        if (!SpDgUnits.IsOpen)
            SpDgMgr.SCloseSpDg(bmsg: isLeftEarly); // a player who already sees a result needs no message that the dungeon is over
        else if (isLeftEarly)
            Stages.Run(SpDgReports.SvPostSave(units.sFriendlyList));
        if (Screen.IsOpenSpDgPlay())
            Screen.ClosePanelSpDgPlay();
    }

    /// <summary>Gives the field back. On its own it ends the fight without a report.</summary>
    public void FinishSpDungeon()
    {
        bPlay = false;
        Stages.ReturnToCampaign();
        CoverSceneMgr.Instance.CoverOff();
    }
}
