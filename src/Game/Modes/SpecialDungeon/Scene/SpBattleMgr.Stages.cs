using System.Collections;

namespace Game;

/// <summary>The fights of this scene, which are those of one room: some waves, then the boss. However they end, the game screen opens next.</summary>
public sealed partial class SpBattleMgr
{
    /// <summary>A wave is being prepared, or the fight is over. What the last wave still reports is ignored meanwhile.</summary>
    public bool bStageChange { get; private set; } = true;

    /// <summary>The current battle is that against the boss.</summary>
    bool bStageBoss;

    /// <summary>A story plays. If it comes before the first wave, the wave waits for its end.</summary>
    public bool bScenarioPlay { get; set; }

    protected override void OnStarted()
    {
        base.OnStarted();
        Run(FirstStage());
    }

    IEnumerator FirstStage()
    {
        var stage = SpDgUnits.Stage;
        Hud.Curtains.CoverAtOnce();
        Field.ShowBackground(stage.BGName);
        units.ReCalcDgChar();
        Screen.fight.Show(units.dgCharList);
        Screen.settingsMgr.BgmSoundOn();
        Screen.settingsMgr.BattleSoundOn();
        BGMMgr.Instance.SetBattleBGM(stage.BGMName, fadetime: 0);
        BGMMgr.Instance.PlayBattleBGM(fadetime: 0);
        yield return null; // the cover of the scene goes a frame later
        CoverSceneMgr.Instance.CoverOffManual();
        var isUntouched = DataMgr.spDgPlayData!.CurEnemyCnt < 1; // no enemy of this room has fallen yet
        if (isUntouched && stage.PrevScenario != "")
            bScenarioPlay = Screen.advConnectMgr.PlayScenario(stage.PrevScenario, bforce: false);
        while (bScenarioPlay)
            yield return YieldInstructionCache.WaitForSeconds(0.1f);
        yield return units.LoadFriendlyData();
        yield return BeginNextBattle(bresetstate: true);
        DataMgr.Instance.CheckAssetBGM(); // closes music that nobody uses any more
    }

    /// <summary>Starts the next battle of the room. The stage is the room, so it stays the same, despite this method's name.</summary>
    IEnumerator AnotherStage()
    {
        Hud.Curtains.Cover();
        yield return Curtains.CoverTime;
        yield return BeginNextBattle(bresetstate: false);
    }

    /// <param name="bresetstate">Whether the party loses the effects of skills. Between the battles of a room it keeps them.</param>
    IEnumerator BeginNextBattle(bool bresetstate)
    {
        bStageBoss = SpDgUnits.IsBossNext; // not earlier: it depends on the defeated enemies, and the last one of a wave is counted only after FriendlyWin
        Hud.ShowMode(LocalizationText.GetText(DataMgr.spDungeon.DgName), LocalizationText.GetText(SpDgUnits.Stage.StageName), bStageBoss);
        yield return units.LoadEnemyData();
        yield return SetBattleSpDg(units.sFriendlyList, units.sEnemyList, bStageBoss, bresetstate, bautostart: true);
        Hud.Curtains.Uncover();
        yield return Curtains.CoverTime;
        bStageChange = false;
        if (bStageBoss)
            Hud.ShowBoss(SpDgUnits.BossOf(SpDgUnits.Stage).Name);
    }

    public void FriendlyWin()
    {
        if (bStageChange)
            return;
        bStageChange = true;
        units.UpdateFriendlyInfoAll(this);
        units.UpdateEnemyInfoAll(bclear: true, bStageBoss);
        if (!bStageBoss)
        {
            StopBattleFlag();
            Run(AnotherStage());
            return;
        }
        StopBattle(bresetstate: true);
        Screen.OpenPopupDgResult(SpDgReports.ClearAnimation());
        if (SpDgUnits.Stage.PostScenario is { Length: > 0 } story)
            bScenarioPlay = Screen.advConnectMgr.PlayScenario(story, bforce: false); // over the result, which stays open below it
        Run(SpDgReports.SvPostWin(units.sFriendlyList));
    }

    public void EnemyWin()
    {
        if (bStageChange)
            return;
        End(isLost: true);
        Screen.OpenPopupDgFail();
        Run(SpDgReports.SvPostLose(units.sFriendlyList));
    }

    /// <summary>Ends a fight that isn't won, and keeps the state of the party. The enemies begin the next fight as they began this one.</summary>
    void End(bool isLost)
    {
        bStageChange = true;
        StopRoutines();
        units.UpdateFriendlyInfoAll(this);
        // Stores the state in which the enemies began. When the player leaves, they may not be loaded yet, and the run has this state already.
        if (isLost)
            units.UpdateEnemyInfoAll(bclear: false, bStageBoss);
        StopSetBattle();
        StopBattle(bresetstate: true);
    }

    public void ExitSpDgPressed() => Screen.OpenPopup2Button(LocalizationText.GetText("spdg_exit"), ActionExitSpDg);

    /// <summary>Leaves the fight. The game screen opens when the server has the state, or when the player needn't wait for it any longer.</summary>
    void ActionExitSpDg()
    {
        if (Screen.IsResultOpen)
            return; // the fight has ended while the question was open
        End(isLost: false);
        Run(Leave());
    }

    IEnumerator Leave()
    {
        yield return SpDgReports.SvPostSave(units.sFriendlyList);
        Screen.GoBackWhenRead();
    }
}
