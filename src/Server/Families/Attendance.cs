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

    /// <summary>Days with gifts, in the beginner's attendance and in the special one.</summary>
    const int GiftDays = 7;

    const int LongAbsenceDays = 14;

    static readonly int DaysPerRound = MasterData.Tables.attendDatas!.Length;

    /// <summary>
    /// Answers the check. The first reply of a day is repeated until an upload shows that it has arrived: the game has then added the day to its
    /// <see cref="sPlayData.ConnectCount"/>.
    /// </summary>
    static object Check(RequestContext request, jAttendBody body)
    {
        var (player, today) = (request.Player, Calendar.DayOf(request.Now));
        if (today > player.LastDay)
        {
            // If the last visit was too short for an upload, the server's count lacks that day. The next upload would add it, and look as if today's reply had
            // arrived.
            player.Play.ConnectCount = Math.Max(player.Play.ConnectCount, body.connects);
            BeginDay(request, today);
        }
        // This stays true until an upload brings a higher count. A game that has begun the day already ignores it.
        var reportsNewDay = player.Play.ConnectCount == player.ConnectsBeforeDay;

        JsonAttendData reply = new()
        {
            attendData = new() { ID = 1, Locale = body.locale, AttendDateTime = request.Now },
            playData = player.CompletePlayData(),
            dgJoinLeftTime = Dungeons.Refill(request),
            sysShopDatas = MasterData.Tables.shopDatas,
            playShopDatas = player.ShopData(),
            dailyQuestDatas = new() { items = player.DailyQuests },
            ownGoods = player.OwnGoods,
            ServerDateTime = request.Now,
            isNewAttend = reportsNewDay,
            isNewAttendStarter = reportsNewDay && player.IsStarterDay,
            AttendSpecial = reportsNewDay ? player.FeastDayToday : 0,
            payEvent = MonthEvent.Definition(player.MonthSeason),
            payEventItem = MonthEvent.ItemTable,
            payEventRewData = MonthEvent.RewardTable,
        };
        Modes.AddState(request, reply);
        return reply;
    }

    /// <summary>
    /// Notes that the player is back after a long absence. It is called at each start and at each daily check: after a start the check may come late or never,
    /// and a program that was only suspended has no start. Each absence counts once.
    /// </summary>
    public static void NoteAbsence(RequestContext request)
    {
        var player = request.Player;
        var isLong = Calendar.DayOf(request.Now) - player.LastDay >= LongAbsenceDays;
        var isNoted = player.GreetedSince >= player.LastDay; // also true for a new player, for whom both are 0
        if (!isLong || isNoted)
            return;
        player.Play.IsComeback = true;
        player.GreetedSince = player.LastDay;
    }

    static void BeginDay(RequestContext request, int today)
    {
        NoteAbsence(request);
        var (player, play) = (request.Player, request.Player.Play);
        var lastDay = player.LastDay;
        var isNewWeek = Calendar.WeekOf(today) != Calendar.WeekOf(lastDay);
        var isNewMonth = Calendar.MonthOf(today) != Calendar.MonthOf(lastDay);
        player.LastDay = today;
        player.ConnectsBeforeDay = play.ConnectCount;
        player.Days++;

        play.AttendGrade = (player.Days - 1) / DaysPerRound; // completed rounds
        play.AttendCount = play.AttendCount % DaysPerRound + 1; // day of this round, from 1
        var cameYesterday = lastDay == today - 1;
        play.AttendContCount = cameYesterday ? play.AttendContCount % DaysPerRound + 1 : 1; // days in a row; after a whole round they begin again at 1
        var gift = MasterData.Tables.attendDatas![play.AttendCount - 1];
        Send(gift.RewType, gift.SubType, gift.RewCnt);
        player.IsStarterDay = play.AttendStarterCount < GiftDays;
        if (player.IsStarterDay)
        {
            var gifts = MasterData.Tables.attendStarterDatas![play.AttendStarterCount];
            play.AttendStarterCount++;
            Send(gifts.RewType1, gifts.SubType1, gifts.RewCnt1);
            Send(gifts.RewType2, gifts.SubType2, gifts.RewCnt2);
            Send(gifts.RewType3, gifts.SubType3, gifts.RewCnt3);
        }
        BeginSpecialDay(player, request.Now, Send);

        player.Day = new() { ID = 1, DailyDateTime = request.Now };
        foreach (var quest in player.DailyQuests)
            quest.IHave = Global.IHAVE_LOCK;
        play.BootyRefreshAds = MasterData.Constants.I_BootyRefreshAdsMax;
        play.DgRefreshAds = MasterData.Constants.I_DgRefreshAdsMax;
        play.PvpJoin = Math.Max(play.PvpJoin, MasterData.Constants.PvpJoinMax);
        player.HasDailyCoins = false;
        Shops.ResetLimits(player, isNewWeek, isNewMonth);
        Modes.UpdateSeasons(request);
        Modes.NewDay(request, isNewWeek);

        void Send(int type, int subType, long count)
        {
            if (type >= 0)
                Mailbox.Add(player, request.Now, type, subType, count, "mailtitle_attend");
        }
    }

    /// <summary>The special attendance: a gift on each of the first seven days that the player comes while its event runs.</summary>
    static void BeginSpecialDay(Player player, DateTime now, Action<int, int, long> send)
    {
        var season = Events.SpecialAttendance(player, now).Number;
        if (player.FeastSeason != season)
        {
            player.FeastSeason = season;
            player.FeastStart = Calendar.DayOf(now);
            player.FeastDay = 0;
        }
        if (player.FeastDay >= GiftDays)
        {
            player.FeastDayToday = 0;
            return;
        }
        player.FeastDay++;
        player.FeastDayToday = player.FeastDay;
        var gift = Events.SpecialGifts[player.FeastDay - 1];
        send(gift.dataId, gift.dataLv, gift.dataLv2); // the event's names for type, sub-type and amount
    }

    static object TakeComeback(RequestContext request)
    {
        if (request.Player.Play.IsComeback)
        {
            Mailbox.Add(request.Player, request.Now, Global.TYPE_DIA, subType: 0, count: 300, "comeback_title");
            Mailbox.Add(request.Player, request.Now, Global.TYPE_SSUMMON, subType: 0, count: 2, "comeback_title");
            request.Player.Play.IsComeback = false;
        }
        return new jComeback();
    }
}
