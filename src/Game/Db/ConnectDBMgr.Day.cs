using System.Collections;
using Engine;

namespace Game;

/// <summary>Applies the reply of the attendance check: attendance, daily counters, and events that have begun or ended.</summary>
public partial class ConnectDBMgr
{
    /// <summary>
    /// Called for each reply. A handler replaces its event only if the server names another one or none. An event that goes on only gets its new day, as the
    /// player may be in the middle of it.
    /// </summary>
    static readonly Action<JsonAttendData>[] DayHandlers =
    [
        DungeonMgr.OnNewDay, SpDgMgr.OnNewDay, BossChallengeMgr.OnNewDay, PvpMgr.OnNewDay, MonthEventMgr.OnNewDay,
        ApplyNews, ShopMgr.OnNewDay, DungeonMgr.OnRefill, MailMgr.OnNewDay,
    ];

    static void ApplyNews(JsonAttendData reply)
    {
        if (reply is { isNewAttend: true, refreshData: { } news })
            DataMgr.LoadRefreshData(news);
    }

    /// <summary>True when the server names another event than the present one, or none.</summary>
    internal static bool IsOtherEvent(int presentId, int? sentId) => (sentId ?? -1) != presentId;

    static void Apply(JsonAttendData reply)
    {
        ReinMgr.SCheckRebirthCount(reply.playData!.ReinCount);
        GameUIMgr.SOnOffAttendSelf(on: false);
        TimeUtils.SetNetworkTime(reply.ServerDateTime);
        RenewLatestConnect();
        GetFirstAttend(); // creates today's row
        AttendMgr.SSetAttend(reply);
        if (HasDayBegun(reply.playData))
            reply.isNewAttend = false; // read below and by the DayHandlers
        Global.bFirstConnect = reply.isNewAttend;
        if (reply.isNewAttend)
            BeginDay(reply, reply.playData);
        foreach (var handle in DayHandlers)
            handle(reply);
        GameUIMgr.SSetGoodsBar();
        GameMgr.SSetScenarioInfo();
    }

    /// <summary>
    /// True when this day has already begun here. The server repeats the first reply of a day until an upload shows that it has arrived. The counters must
    /// not be reset again then.
    /// </summary>
    static bool HasDayBegun(sPlayData sent)
    {
        var player = DataMgr.playData;
        var isSameDay = (player.AttendGrade, player.AttendCount) == (sent.AttendGrade, sent.AttendCount);
        var hasCountedDay = player.ConnectCount > sent.ConnectCount; // BeginDay has raised the number here, and no upload has taken it to the server yet
        return isSameDay && hasCountedDay;
    }

    static void BeginDay(JsonAttendData reply, sPlayData sent)
    {
        Log.Message("Attend - First Connect");
        var player = DataMgr.playData;
        player.AttendCount = Math.Max(1, sent.AttendCount);
        if (player.AttendCount > DataMgr.attendDataList?.Length)
            player.AttendCount = 1; // the board of attendance begins anew
        (player.AttendContCount, player.AttendGrade, player.AttendStarterCount) = (sent.AttendContCount, sent.AttendGrade, sent.AttendStarterCount);
        (player.BootyRefreshAds, player.DgRefreshAds) = (sent.BootyRefreshAds, sent.DgRefreshAds);
        player.PvpJoin = sent.PvpJoin; // new arena tickets
        player.PayEventGoods = sent.PayEventGoods; // goods of a monthly event that has ended are lost
        player.ConnectCount++;
        (DataMgr.AdsDiaCnt, DataMgr.CurioDiaCnt) = (0, 0);
        DataMgr.ResetDailyData();
        DataMgr.ResetDailyQuest(reply.dailyQuestDatas.items);
        DailyQuestMgr.SReInitItems();
        UseTimeMgr.curMgr?.CheckSpd2DailyQuest();
        AchieveStarterMgr.SAddOneProgress(Global.COND_AttendCnt);
        AnalyticsMgr.EventNewDay();
        ShopMgr.SResetAdsDiaItem();
        PvpMgr.SSetPartyUpdateState(done: false);
        BootyMgr.SSetBtnRefreshAds();
        DataMgr.LoadDreamSlotData(reply.playDreamSlotData);
        DreamSlotMgr.SSetDreamSlotButtonSet();
    }

    /// <summary>Saves what a check can have changed, and shows the dungeons that are open on the new day.</summary>
    static IEnumerator SaveAfterCheck()
    {
        foreach (var frame in SaveParts(() => [RenewPaidTimeAndGetPlayer()], Stages, GearBoxes))
            yield return frame;
        if (DataMgr.bLoad)
            DungeonMgr.SReInitDgItem();
    }
}
