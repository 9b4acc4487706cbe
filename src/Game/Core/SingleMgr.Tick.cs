using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>Work that runs every second and every minute while a player is signed in.</summary>
public sealed partial class SingleMgr
{
    /// <summary>Seconds between two refreshes of the sign-in token.</summary>
    const int TokenTime = 1200;

    /// <summary>
    /// Called every second in this order. Each does nothing while its manager doesn't exist. <c>SLoopShopEvent</c> is whatever a manager does each second,
    /// not only for the shop.
    /// </summary>
    internal static readonly Action[] EachSecond =
    [
        ConnectDBMgr.SLoopShopEvent,
        SpUseTimeMgr.SLoopShopEvent,
        UseTimeMgr.SLoopShopEvent,
        QuestMgr.SLoopShopEvent,
        BootyMgr.SLoopShopEvent,
        DungeonMgr.SLoopShopEvent,
        SpDgMgr.SLoopShopEvent,
        BossChallengeMgr.SLoopShopEvent,
        PvpMgr.SLoopShopEvent,
        CharMgr.SLoopShopEvent,
        ShopMgr.SLoopShopEvent,
        SettingsMgr.SUTCTimeSet,
        MailMgr.SUTCTimeSet,
        MonthEventMgr.SLoopShopEvent,
    ];

    static readonly Action[] Stops =
    [
        AchieveMgr.SForceStopCoroutines, AchieveStarterMgr.SForceStopCoroutines, AdsMgr.SForceStopCoroutines, BootyMgr.SForceStopCoroutines,
        CharAchMgr.SForceStopCoroutines, CharMgr.SForceStopCoroutines, DailyQuestMgr.SForceStopCoroutines, DataPassManager.SForceStopCoroutines,
        DownloadMgr.SForceStopCoroutines, DungeonMgr.SForceStopCoroutines, EventMgr.SForceStopCoroutines, FlyRewMgr.SForceStopCoroutines,
        GameMgr.SForceStopCoroutines, GoalStageMgr.SForceStopCoroutines, IndexMgr.SForceStopCoroutines, KanoMgr.SForceStopCoroutines,
        MainMgr.SForceStopCoroutines, MailMgr.SForceStopCoroutines, MissionMgr.SForceStopCoroutines, PlayerSkillMgr.SForceStopCoroutines, QuestMgr.SForceStopCoroutines,
        ReinMgr.SForceStopCoroutines, ReloadMgr.SForceStopCoroutines, ReplayVoiceMgr.SForceStopCoroutines, SettingsMgr.SForceStopCoroutines,
        ShopMgr.SForceStopCoroutines, SpDgMgr.SForceStopCoroutines, StorageMgr.SForceStopCoroutines, SpBattleMgr.SForceStopCoroutines,
    ];

    /// <summary>Seconds until the next refresh of the token.</summary>
    int iUnitCnt = TokenTime;

    /// <summary>Stops the clock and all requests, which run here, and the routines of other managers. Only used before the end of the program.</summary>
    public void ForceStopCoroutines()
    {
        StopRoutines();
        foreach (var stop in Stops)
            stop();
    }

    /// <summary>Calls <see cref="Tick"/> every second. After a suspension it first sets the clock forward, as the missed seconds weren't counted.</summary>
    IEnumerator CheckConnectContinuous()
    {
        var second = new WaitForRealSeconds(1);
        while (true)
        {
            var last = Clock.TimeWithPauses;
            yield return second;
            var wasSuspended = Clock.TimeWithPauses - last >= 2;
            if (wasSuspended)
            {
                var secondAgo = Clock.TimeWithPauses - 1; // Tick adds the last second
                TimeUtils.SetNetworkTime(TimeUtils.ServerTimeAt(secondAgo));
            }
            if (B_LOGIN)
                Tick();
        }
    }

    internal void Tick()
    {
        TimeUtils.AddNowSec1();
        DataMgr.playData.PlayTime += 1;
        if (--iUnitCnt < 0)
        {
            iUnitCnt = TokenTime;
            DataMgr.Instance.RefreshUserToken();
        }
        foreach (var handler in EachSecond)
            World.Guard(handler); // an exception in one must not stop the others
    }

    /// <summary>Synchronises the clock with the server once a minute. Errors aren't shown, as other requests report them.</summary>
    IEnumerator SvGetServerTime()
    {
        var minute = new WaitForRealSeconds(60);
        var isRefused = false;
        Action stop = () => isRefused = true;
        while (!Global.bForceQuit && !isRefused)
        {
            if (B_LOGIN && Network.IsReachable && !DataMgr.Instance.HasFreshToken)
                DataMgr.Instance.RefreshUserToken(); // the time is requested a minute later
            else if (B_LOGIN && Network.IsReachable)
                yield return new Request<JsonTimeData>(Global.URL_Time)
                {
                    AsksForNetwork = false,
                    FailureTexts = FailureTexts.None,
                    ErrorActions = { [ERROR_503_FORBIDDEN_MULTI_CONNECTIONS] = stop, [ERROR_503_BLOCK_USER] = stop, [ERROR_503_NEW_CLIENT] = stop },
                    IsComplete = reply => reply.serverTime != "",
                    Done = reply => TimeUtils.SetNetworkTime(reply.ServerDateTime),
                }.Send();
            yield return minute;
        }
    }
}
