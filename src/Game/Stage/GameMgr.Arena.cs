using System.Collections;

namespace Game;

/// <summary>Arena battles: two parties of eight, without the labels of the stage.</summary>
public partial class GameMgr
{
    /// <summary>Begins an arena battle. <see cref="PvpMgr"/> has covered the screen, and uncovers it when both parties stand.</summary>
    public void StartPvp()
    {
        TakeField(BattleMode.Pvp);
        Run(FirstPvpStage());
    }

    IEnumerator FirstPvpStage()
    {
        Curtains.CoverAtOnce();
        yield return null; // the cover is seen before the work begins
        yield return PvpMgr.SAwaitFighters();
        PvpMgr.SPvpJoinSuccess();
        if (!PvpMgr.IsSeasonOn)
        {
            CloseRun(() => PvpMgr.SClosePvp(bmsgpopup: true));
            yield break;
        }
        ShowPlace(DataMgr.pvpData.BgName);
        ResetCamera(BattleMgr.V3_MIDDLE);
        BGMMgr.Instance.SetBattleBGM(DataMgr.pvpData.BgmName, fadetime: 0);
        BGMMgr.Instance.PlayBattleBGM(fadetime: 0);
        SettingsMgr.SBattleSoundOn();
        yield return battleMgr.SetBattlePvp(PvpMgr.SGetFriendlyData(), PvpMgr.SGetEnemyData());
        Hud.ShowNothing();
        Curtains.Uncover();
        yield return PvpMgr.SOpenCardAndStartClock();
        bStageChange = false; // from now on the outcome counts
        battleMgr.StartBattlePvp();
        yield return Curtains.CoverTime;
        DataMgr.Instance.CheckAssetBGM();
    }

    ModeEnds PvpEnds => new(
        OnWon: () =>
        {
            StopFight();
            PvpMgr.SFinishPvp(bwin: true);
        },
        OnLost: () =>
        {
            StopFight();
            PvpMgr.SFinishPvp(bwin: false);
        },
        OnLeft: PvpMgr.SLeavePvp);

    public void FinishPvp() => ReturnToCampaign();
}
