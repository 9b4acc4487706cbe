using System.Collections;
using Engine;

namespace Game;

/// <summary>What the server's answer about the day changes: attendance, fresh counters, and the events that began or ended.</summary>
public partial class ConnectDBMgr
{
    static void Apply(JsonAttendData reply)
    {
        var isNewDay = reply.isNewAttend;
        GameUIMgr.SOnOffAttendSelf(false);
        TimeUtils.SetNetworkTime(reply.ServerDateTime);
        StampConnect();
        Global.bFirstConnect = isNewDay;
        GetFirstAttend();
        AttendMgr.SSetAttend(reply);
        if (isNewDay)
            BeginDay(reply.playData!);
        else
            GameUIMgr.SCheckPopupMsgTime();
        FollowModes(reply);
        if (isNewDay && reply.refreshData is { } news)
            DataMgr.LoadRefreshData(news);
        ShopMgr.SReInitItems(reply.sysShopDatas!, reply.playShopDatas!.items!);
        if (reply.dgJoinLeftTime is { } refill)
            DungeonMgr.SUpdateDgJoinTime(reply.playData!.DgJoin, refill.LimitTime);
        DataMgr.playData.LatestConnectN = TimeUtils.DT_Now;
    }

    static void BeginDay(sPlayData sent)
    {
        Log.Message("Attend - First Connect");
        var player = DataMgr.playData;
        player.AttendCount = Math.Max(1, sent.AttendCount);
        if (player.AttendCount > DataMgr.attendDataList?.Length)
            player.AttendCount = 1;
        (player.AttendContCount, player.AttendGrade, player.AttendStarterCount) = (sent.AttendContCount, sent.AttendGrade, sent.AttendStarterCount);
        (player.BootyRefreshAds, player.DgRefreshAds) = (sent.BootyRefreshAds, sent.DgRefreshAds);
        player.ConnectCount++;
        (DataMgr.AdsDiaCnt, DataMgr.CurioDiaCnt) = (0, 0);
        DataMgr.ResetDailyData();
        DataMgr.ResetDailyQuest();
        DailyQuestMgr.SReInitItems();
        UseTimeMgr.curMgr?.CheckSpd2DailyQuest();
        AchieveStarterMgr.SAddOneProgress(Global.COND_AttendCnt);
        AnalyticsMgr.EventNewDay();
        ShopMgr.SResetAdsDiaItem();
        PvpMgr.SSetPartyUpdateState(false);
        BootyMgr.SSetBtnRefreshAds();
        DataMgr.LoadDreamSlotData(null);
        DreamSlotMgr.SSetDreamSlotButtonSet();
    }

    /// <summary>
    /// Another event, or none, takes the place of the one that is here. One that goes on gets its new day, and is left alone else:
    /// the player may be in the middle of it.
    /// </summary>
    static void FollowModes(JsonAttendData reply)
    {
        var isNewDay = reply.isNewAttend;

        if (IsOther(DataMgr.eventDungeon.ID, reply.evDgData?.ID))
        {
            DataMgr.LoadEventDungeon(reply);
            DungeonMgr.SSetEventDungeon();
        }
        else if (isNewDay && reply.evDgData is { } dungeon)
        {
            DataMgr.eventDungeon.DgJoinMax = dungeon.DgJoinMax;
            DataMgr.LoadPlayEvDgData(reply.playEvDgData);
            DungeonMgr.SSetEvDgJoin();
        }
        DungeonMgr.SCheckEventDungeon();

        if (IsOther(DataMgr.spDungeon.ID, reply.SpDgData?.ID))
        {
            DataMgr.LoadSpecialDungeon(reply);
            SpDgMgr.SSetSpDg();
        }
        else if (isNewDay && reply.SpDgData != null)
            DataMgr.LoadPlaySpDgData(reply.playSpDgData);

        if (IsOther(DataMgr.bossChallenge.ID, reply.bossChallengeData?.ID))
        {
            DataMgr.LoadBossChallenge(reply);
            BossChallengeMgr.SSetBossChallenge();
            BossChallengeMgr.SInitRewardGroup(true);
            BossChallengeMgr.SInitReward();
            BossChallengeMgr.SResetBossChallengeAds();
        }
        else if (isNewDay && reply.bossChallengeData is { } challenge)
        {
            DataMgr.bossChallenge.BossJoinMax = challenge.BossJoinMax;
            DataMgr.LoadPlayBsChData(reply.playBossChallenge);
            BossChallengeMgr.SSetBsChJoin();
            BossChallengeMgr.SResetBossChallengeAds();
        }
        BossChallengeMgr.SCheckBossChallenge();

        if (IsOther(DataMgr.payEvent.ID, reply.payEvent?.ID))
        {
            DataMgr.LoadPayEvent(reply);
            MonthEventMgr.SSetEventPointItem();
            ShopMgr.SReInitEventIcon();
        }
        else if (isNewDay && reply.payEvent != null)
        {
            DataMgr.playPayEventData = reply.playPayEventData;
            MonthEventMgr.SSetEventPointItem();
        }
        MonthEventMgr.SCheckMonthEvent();

        static bool IsOther(int held, int? sent) => (sent ?? -1) != held;
    }

    static IEnumerator SaveAfter(JsonAttendData reply)
    {
        UpdatePlayData(DataMgr.playData, false);
        yield return null;
        yield return null;
        UpdateStageData(DataMgr.stageDatas, false);
        yield return null;
        yield return null;
        UpdateEquipData(DataMgr.equipData, false);
        yield return null;
        if (reply.isNewAttend && AttendMgr.SCheckAttendGet(true))
            GameUIMgr.SCheckPopupMsgTime(); // no reward is shown before it
        DungeonMgr.SReInitDgItem();
    }
}
