using Game;
using static Server.Operation;

namespace Server;

/// <summary>
/// The daily check. A player's new day begins with the first check of a game day, not by the clock, because the game clears its own counters when that reply
/// arrives.
/// </summary>
static class Attendance
{
    public static readonly Operation[] Operations =
    [
        Post<jAttendBody>(Global.URL_Attend, Check),
        Get(Global.URL_Comeback, TakeComeback),
    ];

    const int Week = 7, Away = 14;

    static readonly int Round = Master.Tables.attendDatas!.Length;

    static object Check(Visit visit, jAttendBody body)
    {
        var (player, today) = (visit.Player, Calendar.DayOf(visit.Now));
        if (today > player.LastDay)
        {
            // The game sends its number of connections with uploads, and the last visit may have been too short for one. Without this update it would look
            // below as if today's news had arrived.
            player.Play.ConnectCount = Math.Max(player.Play.ConnectCount, body.connects);
            Begin(visit, today);
        }
        // The game raises its number of connections when the day's news has arrived. Until an upload shows that, the news is sent again; the game ignores what
        // it knows.
        var isNews = player.Play.ConnectCount == player.ConnectsBeforeDay;

        JsonAttendData reply = new()
        {
            attendData = new() { ID = 1, Locale = body.locale, AttendDateTime = visit.Now },
            playData = player.PlayData(),
            dgJoinLeftTime = Dungeons.Refill(visit),
            sysShopDatas = Master.Tables.shopDatas,
            playShopDatas = player.ShopData(),
            dailyQuestDatas = new() { items = player.DailyQuests },
            ownGoods = player.OwnGoods,
            ServerDateTime = visit.Now,
            isNewAttend = isNews,
            isNewAttendStarter = isNews && player.IsStarterDay,
            AttendSpecial = isNews ? player.FeastDayToday : 0,
            payEvent = MonthEvent.Definition(player.MonthSeason),
            payEventItem = MonthEvent.ItemTable,
            payEventRewData = MonthEvent.RewardTable,
        };
        Modes.Tell(visit, reply);
        return reply;
    }

    /// <summary>
    /// Notes that the player is back after a long absence. It is called at each start and at each daily check: after a start the check may come late or never,
    /// and a program that was only suspended has no start. Each absence counts once.
    /// </summary>
    public static void NoteAbsence(Visit visit)
    {
        var player = visit.Player;
        if (player.LastDay > player.GreetedSince && Calendar.DayOf(visit.Now) - player.LastDay >= Away)
            (player.Play.IsComeback, player.GreetedSince) = (true, player.LastDay);
    }

    static void Begin(Visit visit, int today)
    {
        NoteAbsence(visit);
        var (player, play, before) = (visit.Player, visit.Player.Play, visit.Player.LastDay);
        var isNewWeek = Calendar.WeekOf(today) != Calendar.WeekOf(before);
        (player.LastDay, player.ConnectsBeforeDay) = (today, play.ConnectCount);
        player.Days++;

        play.AttendGrade = (player.Days - 1) / Round;
        play.AttendCount = play.AttendCount % Round + 1;
        play.AttendContCount = before == today - 1 ? play.AttendContCount % Round + 1 : 1;
        var gift = Master.Tables.attendDatas![play.AttendCount - 1];
        Send(gift.RewType, gift.SubType, gift.RewCnt);
        player.IsStarterDay = play.AttendStarterCount < Week;
        if (player.IsStarterDay)
        {
            var gifts = Master.Tables.attendStarterDatas![play.AttendStarterCount++];
            Send(gifts.RewType1, gifts.SubType1, gifts.RewCnt1);
            Send(gifts.RewType2, gifts.SubType2, gifts.RewCnt2);
            Send(gifts.RewType3, gifts.SubType3, gifts.RewCnt3);
        }
        BeginFeastDay(player, visit.Now, Send);

        player.Day = new() { ID = 1, DailyDateTime = visit.Now };
        foreach (var quest in player.DailyQuests)
            quest.IHave = Global.IHAVE_LOCK;
        (play.BootyRefreshAds, play.DgRefreshAds) = (Master.Constants.I_BootyRefreshAdsMax, Master.Constants.I_DgRefreshAdsMax);
        play.PvpJoin = Math.Max(play.PvpJoin, Master.Constants.PvpJoinMax);
        player.HasDailyCoins = false;
        Shops.Renew(player, isNewWeek, isNewMonth: Calendar.MonthOf(today) != Calendar.MonthOf(before));
        Modes.Renew(visit);
        Modes.NewDay(visit, isNewWeek);

        void Send(int type, int subType, long count)
        {
            if (type >= 0)
                Mailbox.Add(player, visit.Now, type, subType, count, "mailtitle_attend");
        }
    }

    /// <summary>The special attendance: a gift on each of the first seven days that the player comes while its event runs.</summary>
    static void BeginFeastDay(Player player, DateTime now, Action<int, int, long> send)
    {
        var (number, gifts) = Events.Feast(now);
        if (player.FeastSeason != number)
            (player.FeastSeason, player.FeastDay) = (number, 0);
        player.FeastDayToday = player.FeastDay < Week ? ++player.FeastDay : 0;
        if (player.FeastDayToday > 0)
            send(gifts[player.FeastDay - 1].dataId, gifts[player.FeastDay - 1].dataLv, gifts[player.FeastDay - 1].dataLv2);
    }

    static object TakeComeback(Visit visit)
    {
        if (visit.Player.Play.IsComeback)
        {
            Mailbox.Add(visit.Player, visit.Now, Global.TYPE_DIA, 0, 300, "comeback_title");
            Mailbox.Add(visit.Player, visit.Now, Global.TYPE_SSUMMON, 0, 2, "comeback_title");
            visit.Player.Play.IsComeback = false;
        }
        return new jComeback();
    }
}
