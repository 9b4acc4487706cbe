using System.Collections;

namespace Game;

/// <summary>The boss challenge: bosses in waves against the clock, on a field without an end.</summary>
public partial class GameMgr
{
    public void StartBossChallenge()
    {
        TakeField(BattleMode.Challange);
        Run(EnterBehind(Curtains.goGroupDoorViolet, SvGetChallengeJoin, BossChallengeMgr.SChallengeJoinFail, FirstChallengeStage()));
    }

    IEnumerator FirstChallengeStage()
    {
        BossChallengeMgr.SChallengeJoinSuccess();
        if (!BossChallengeMgr.IsOpen)
        {
            CloseRun(BossChallengeMgr.SCloseBossChallenge);
            yield break;
        }
        ResetCamera(BattleMgr.V3_BASE, maxX: float.MaxValue);
        ShowModePlace(BossChallengeMgr.SGetBgName());
        Hud.ShowMode(LocalizationText.GetText("all_bsch"), BossChallengeMgr.SGetStageName());
        if (BossChallengeMgr.SGetBgmName() is not "" and var music)
            BGMMgr.Instance.SetBattleBGM(music, 0.5f, true);
        yield return battleMgr.SetBattleChallenge(BossChallengeMgr.SGetParty(), BossChallengeMgr.SGetBoss(), false);
    }

    /// <summary>The party fights on as it stands.</summary>
    public void NextBossChallenge()
    {
        bStageChange = false;
        Run(NextChallengeStage());
    }

    IEnumerator NextChallengeStage()
    {
        yield return YieldInstructionCache.WaitForSeconds(0.5f);
        if (BossChallengeMgr.IsOpen)
            yield return battleMgr.SetBattleChallengeNext(BossChallengeMgr.SGetBoss());
        else
            CloseRun(BossChallengeMgr.SCloseBossChallenge);
    }

    /// <param name="bnormal">The run counts: what the boss lost of its health pays. False when the challenge itself is over.</param>
    public void FinishBossChallenge(bool bnormal)
    {
        if (bnormal)
            BossChallengeMgr.SSetBossHp(battleMgr.GetTeamLowHpValue(BattleMgr.TEAM_ENEMY)); // while it stands
        LeaveMode();
    }
}
