namespace Game;

/// <summary>Changes of a new day in the boss challenge: new entries, or a new challenge.</summary>
public partial class BossChallengeMgr
{
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (ConnectDBMgr.IsOtherEvent(DataMgr.bossChallenge.ID, reply.bossChallengeData?.ID))
        {
            curMgr?.CloseBossChallenge(bmsgpopup: false); // a run can't go on in a challenge that is over
            DataMgr.LoadBossChallenge(reply);
            curMgr?.ForgetRanking();
            SSetBossChallenge();
            SResetBossChallengeAds();
        }
        else if (reply is { isNewAttend: true, bossChallengeData: { } challenge }) // isNewAttend: the reply has the news of a game day
        {
            DataMgr.bossChallenge.BossJoinMax = challenge.BossJoinMax;
            DataMgr.LoadPlayBsChData(reply.playBossChallenge);
            SSetBsChJoin();
            SResetBossChallengeAds();
        }
        SCheckBossChallenge();
    }
}
