using Game;
using static Server.Operation;

namespace Server;

/// <summary>Requests that the game sends before its first screen, and the times and lists that it renews later.</summary>
static class StartUp
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_GameInfo, request => request.Store.ReadSettings().GameInfo(request.Now, request.Store.NotReadyText)) with { IsPublic = true },
        Get(Global.URL_TitleScreenSet, _ => new JsonTitleScreenData { IndexBg = "bg0", IndexBGM = "maintheme" }),
        // The next three replies are too large to be kept: they hold all tables, and the player's whole state.
        Get(Global.URL_ConstInfo, Constants) with { IsForAnyDevice = true, KeepsReply = false },
        Get(Global.URL_SystemInfo, Tables) with { IsForAnyDevice = true, KeepsReply = false },
        Get(Global.URL_PlayData, StartPlaying) with { IsForAnyDevice = true, KeepsReply = false },
        Get(Global.URL_Time, request => new JsonTimeData { ServerDateTime = request.Now }),
        Get(Global.URL_ShopRefresh, ShopOfToday),
        Get(Global.URL_NoticeRefresh, request => new JsonNoticeData { noticeDatas = NoticesFor(request) }),
        Get(Global.URL_EventRefresh, request => Events.Running(request.Player, request.Now)),
    ];

    static JsonConstData Constants(RequestContext request)
    {
        var constants = MasterData.NewConstants();
        // The cast reaches the date, which JsonConstData hides behind its text of the same name. The text is made from the date when the reply is written.
        ((sConstData)constants).CharPickupRefreshTime = Calendar.NextDay(request.Now);
        return constants;
    }

    const int WelcomeNotice = 1;

    static JsonSystemData Tables(RequestContext request)
    {
        var tables = RecordMapper.To<JsonSystemData>(MasterData.Tables);
        tables.CharPickupRefreshTime = WireText.FormatDate(Calendar.NextDay(request.Now));
        tables.noticeDatas = NoticesFor(request);
        if (request.HasPlayer)
            tables.noticeDatas = Array.FindAll(tables.noticeDatas, notice => notice.ID != WelcomeNotice);
        tables.ServerDateTime = request.Now;
        tables.RenewDateTime = Calendar.NextDay(request.Now);
        tables.RenewCoinDateTime = Calendar.NextWeek(request.Now);
        tables.generalPickupDatas = new() { items = Summons.Pickup(request.Now) };
        tables.sysCoinShopDatas = BossChallenge.ShopOf(request.Now);
        tables.payEvent = MonthEvent.Definition(Season.OfMonth(request.Now).Number);
        tables.payEventItem = MonthEvent.ItemTable;
        tables.payEventRewData = MonthEvent.RewardTable;
        return tables;
    }

    /// <summary>
    /// The notices in the player's language. The game shows most players the English text of a notice, even if it has one in their language. So their text is
    /// sent in place of the English one.
    /// </summary>
    static dNoticeData[] NoticesFor(RequestContext request)
    {
        var language = request.Caller.Language;
        if (language == "" && request.HasPlayer)
            language = request.Player.Language;
        return Array.ConvertAll(MasterData.Tables.noticeDatas!, notice => Translate(notice, language));
    }

    static dNoticeData Translate(dNoticeData notice, string language)
    {
        var translated = RecordMapper.To<dNoticeData>(notice);
        (translated.TitleEN, translated.MsgEN) = language switch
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
        return translated;
    }

    static JsonShopRefreshData ShopOfToday(RequestContext request) => new()
    {
        sysShopDatas = MasterData.Tables.shopDatas,
        playShopDatas = request.Player.ShopData(),
        ServerDateTime = request.Now,
        RenewDateTime = Calendar.NextDay(request.Now),
    };

    /// <summary>The whole account. A user without one begins to play here. The device that asks becomes the one that plays.</summary>
    static JsonAllData StartPlaying(RequestContext request)
    {
        if (!request.HasPlayer)
            request.Player = NewPlayer.Make(request.Now, request.Random);
        var player = request.Player;
        player.Complete();
        if (Global.arStrLangName.Contains(request.Caller.Language))
            player.Language = request.Caller.Language;
        player.IgnoresUploads = false; // from now on the game plays this account
        Attendance.NoteAbsence(request);
        Modes.UpdateSeasons(request);
        request.Save(); // the account must exist before a device can be set
        request.Store.SetPlayingDevice(request.User, request.Caller.Device);
        JsonAllData reply = new()
        {
            authData = new()
            {
                Google = request.Store.IsLinked(request.User, "google"),
                Facebook = request.Store.IsLinked(request.User, "facebook"),
                UserCode = player.Code,
                SignInTime = player.SignIn,
                PackageTime = player.SignIn,
            },
            playData = PlayData(player, request.Now),
            equipData = player.Boxes, // the game reads only the boxes here, and the gear from gearDatas
            dailyData = player.Day,
            ServerDateTime = request.Now,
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
            playCoinShopDatas = BossChallenge.UpdatePurchases(player, request.Now),
            achieveDatas = new() { items = player.Achievements },
            playStarterDatas = new() { items = player.StarterSteps },
            missionDatas = Achievements.UpdateMissions(player),
            dailyQuestDatas = new() { items = player.DailyQuests },
            goalDatas = new() { items = player.Goals },
            playIndexBgDatas = UnlockedCosmetics.Backgrounds(player),
            operatorDatas = UnlockedCosmetics.Icons(player),
            playPlayerSkill = new() { items = player.Skills },
            playSkillSlot = player.SkillSlots,
            eventDatas = Events.Running(request.Player, request.Now),
            // The game reads neither of these.
            charsGoodsDatas = null!,
            playerSkillData = null!,
        };
        Modes.AddState(request, reply);
        return reply;
    }

    /// <summary>
    /// The player's main record. A game keeps its own state if that is as new. So an account that has replaced another one is sent with a time later than that of
    /// any save file.
    /// </summary>
    static dPlayData PlayData(Player player, DateTime now)
    {
        if (!player.IsMoved)
            return player.CompletePlayData();
        var newer = RecordMapper.To<dPlayData>(player.CompletePlayData());
        newer.LatestConnect = now.AddMinutes(1);
        return newer;
    }
}
