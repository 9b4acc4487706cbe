namespace Game;

/// <summary>A new day of the boss challenge, or another one.</summary>
public partial class BossChallengeMgr
{
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (ConnectDBMgr.IsOther(DataMgr.bossChallenge.ID, reply.bossChallengeData?.ID))
        {
            curMgr?.CloseBossChallenge(false); // a run can't go on in a night that is over
            DataMgr.LoadBossChallenge(reply);
            curMgr?.ForgetRanking();
            SSetBossChallenge();
            SResetBossChallengeAds();
        }
        else if (reply is { isNewAttend: true, bossChallengeData: { } challenge })
        {
            DataMgr.bossChallenge.BossJoinMax = challenge.BossJoinMax;
            DataMgr.LoadPlayBsChData(reply.playBossChallenge);
            SSetBsChJoin();
            SResetBossChallengeAds();
        }
        SCheckBossChallenge();
    }
}
