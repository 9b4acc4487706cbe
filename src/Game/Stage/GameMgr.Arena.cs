using System.Collections;

namespace Game;

/// <summary>Arena battles: two parties of eight, and nothing of the stage's signs.</summary>
public partial class GameMgr
{
    static bool IsArenaOpen => DataMgr.pvpData is { ID: >= 0 } season && season.EndAt > TimeUtils.DT_Now;

    /// <summary>Its manager has covered the screen, which is lifted when the battle stands.</summary>
    public void StartPvp()
    {
        TakeField(BattleMode.Pvp);
        Run(FirstPvpStage());
    }

    IEnumerator FirstPvpStage()
    {
        bStageBoss = false;
        Curtains.CoverAtOnce();
        yield return null;
        PvpMgr.SPvpJoinSuccess();
        if (!IsArenaOpen)
        {
            CloseRun(PvpMgr.SClosePvp);
            CoverSceneMgr.Instance.CoverOff();
            yield break;
        }
        ShowPlace(DataMgr.pvpData.BgName);
        ResetCamera(BattleMgr.V3_MIDDLE);
        BGMMgr.Instance.SetBattleBGM(DataMgr.pvpData.BgmName, 0, true);
        BGMMgr.Instance.PlayBattleBGM(0, true);
        SettingsMgr.SBattleSoundOn();
        yield return battleMgr.SetBattlePvp(PvpMgr.SGetFriendlyData(), PvpMgr.SGetEnemyData());
        Hud.ShowNothing();
        bStageChange = false;
        battleMgr.StartBattlePvp();
        CoverSceneMgr.Instance.CoverOff();
        Curtains.Uncover();
        yield return Curtains.CoverTime;
        DataMgr.Instance.CheckAssetBGM();
    }

    public void FinishPvp()
    {
        LeaveMode();
        CoverSceneMgr.Instance.CoverOff();
    }
}
