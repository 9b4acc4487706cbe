using Game;
using static Server.Operation;

namespace Server;

/// <summary>Requests that the game sends before its first screen, and the times and lists that it renews later.</summary>
static class StartUp
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_GameInfo, visit => visit.Store.Settings.GameInfo(visit.Now, visit.Store.NotReady)) with { IsOpen = true },
        Get(Global.URL_TitleScreenSet, _ => new JsonTitleScreenData { IndexBg = "bg0", IndexBGM = "maintheme" }),
        Get(Global.URL_ConstInfo, Constants) with { IsForAnyDevice = true },
        Get(Global.URL_SystemInfo, Tables) with { IsForAnyDevice = true },
        Get(Global.URL_PlayData, Play) with { IsForAnyDevice = true },
        Get(Global.URL_Time, visit => new JsonTimeData { ServerDateTime = visit.Now }),
        Get(Global.URL_ShopRefresh, ShopOfToday),
        Get(Global.URL_NoticeRefresh, visit => new JsonNoticeData { noticeDatas = NoticesFor(visit) }),
        Get(Global.URL_EventRefresh, visit => Events.Running(visit.Now)),
    ];

    static JsonConstData Constants(Visit visit)
    {
        var constants = Master.NewConstants();
        ((sConstData)constants).CharPickupRefreshTime = Calendar.NextDay(visit.Now);
        return constants;
    }

    /// <summary>The notice that welcomes new players. It is left out at later starts.</summary>
    const int Welcome = 1;

    static JsonSystemData Tables(Visit visit)
    {
        var tables = Copy.To<JsonSystemData>(Master.Tables);
        tables.CharPickupRefreshTime = WireText.Of(Calendar.NextDay(visit.Now));
        tables.noticeDatas = [.. NoticesFor(visit).Where(notice => notice.ID != Welcome || !visit.HasPlayer)];
        (tables.ServerDateTime, tables.RenewDateTime, tables.RenewCoinDateTime) = (visit.Now, Calendar.NextDay(visit.Now), Calendar.NextWeek(visit.Now));
        tables.generalPickupDatas = new() { items = Summons.Pickup(visit.Now) };
        tables.sysCoinShopDatas = BossChallenge.ShopOf(visit.Now);
        (tables.payEvent, tables.payEventItem, tables.payEventRewData) = (MonthEvent.Definition(Season.OfMonth(visit.Now).Number), MonthEvent.ItemTable, MonthEvent.RewardTable);
        return tables;
    }

    /// <summary>
    /// The notices in the player's language. Games show only five of the languages that a notice is sent in, and English instead of the others. So the English
    /// text is replaced for players who read one of those.
    /// </summary>
    static dNoticeData[] NoticesFor(Visit visit) => Array.ConvertAll(Master.Tables.noticeDatas!, notice =>
    {
        var read = Copy.To<dNoticeData>(notice);
        (read.TitleEN, read.MsgEN) = (visit.Caller.Language != "" ? visit.Caller.Language : visit.HasPlayer ? visit.Player.Language : "") switch
        {
            "ES" => (notice.TitleES, notice.MsgES),
            "PT" => (notice.TitlePT, notice.MsgPT),
            "DE" => (notice.TitleDE, notice.MsgDE),
            "FR" => (notice.TitleFR, notice.MsgFR),
            "RU" => (notice.TitleRU, notice.MsgRU),
            "IT" => (notice.TitleIT, notice.MsgIT),
            "IN" => (notice.TitleIN, notice.MsgIN),
            _ => (notice.TitleEN, notice.MsgEN),
        };
        return read;
    });

    static JsonShopRefreshData ShopOfToday(Visit visit) => new()
    {
        sysShopDatas = Master.Tables.shopDatas,
        playShopDatas = visit.Player.ShopData(),
        ServerDateTime = visit.Now,
        RenewDateTime = Calendar.NextDay(visit.Now),
    };

    /// <summary>The whole account. A user without one begins to play here. The device that asks becomes the one that plays.</summary>
    static JsonAllData Play(Visit visit)
    {
        if (!visit.HasPlayer)
            visit.Player = NewPlayer.Make(visit.Now, visit.Lot);
        var player = visit.Player;
        player.Complete();
        if (Global.arStrLangName.Contains(visit.Caller.Language))
            player.Language = visit.Caller.Language;
        Attendance.NoteAbsence(visit);
        Modes.Renew(visit);
        visit.Keep(); // the account must exist before a device can be set
        visit.Store.Activate(visit.User, visit.Caller.Device);
        JsonAllData reply = new()
        {
            authData = new()
            {
                Google = visit.Store.IsLinked(visit.User, "google"),
                Facebook = visit.Store.IsLinked(visit.User, "facebook"),
                UserCode = player.Code,
                SignInTime = player.SignIn,
                PackageTime = player.SignIn,
            },
            playData = PlayData(player, visit.Now),
            equipData = player.Boxes,
            dailyData = player.Day,
            ServerDateTime = visit.Now,
            stageDatas = player.Stages,
            timeDealDatas = player.Deals,
            kanoData = player.Partners,
            iContCount50 = player.Summoned[0],
            iContEventACount50 = player.Summoned[1],
            iContEventBCount50 = player.Summoned[2],
            iContEventCCount50 = player.Summoned[3],
            leftTimeDatas = new() { items = player.Timers },
            charDatas = new() { items = player.Characters },
            dgClearDatas = new() { items = player.Dungeons },
            questDatas = new() { items = player.Quests },
            bootyDatas = new() { items = player.Relics },
            bootyBuyDatas = new() { items = player.RelicOffers },
            gearDatas = new() { items = player.Gear },
            shopDatas = player.ShopData(),
            playCoinShopDatas = BossChallenge.CountsOf(player, visit.Now),
            achieveDatas = new() { items = player.Achievements },
            playStarterDatas = new() { items = player.StarterSteps },
            missionDatas = Achievements.Missions(player),
            dailyQuestDatas = new() { items = player.DailyQuests },
            goalDatas = new() { items = player.Goals },
            playIndexBgDatas = Possessions.Backgrounds(player),
            operatorDatas = Possessions.Icons(player),
            playPlayerSkill = new() { items = player.Skills },
            playSkillSlot = player.SkillSlots,
            eventDatas = Events.Running(visit.Now),
            // The game reads neither of these.
            charsGoodsDatas = null!,
            playerSkillData = null!,
        };
        Modes.Tell(visit, reply);
        return reply;
    }

    /// <summary>
    /// The player's main record. A game keeps its own state if that is as new, so an account that came from another user is given a later time than any.
    /// </summary>
    static dPlayData PlayData(Player player, DateTime now)
    {
        player.IgnoresUploads = false;
        if (!player.IsMoved)
            return player.PlayData();
        var newer = Copy.To<dPlayData>(player.PlayData());
        newer.LatestConnect = now.AddSeconds(60);
        return newer;
    }
}
