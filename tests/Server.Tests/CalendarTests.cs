using Game;

namespace Server.Tests;

/// <summary>What changes at the end of a day, a week and a season, and with a player's own new day.</summary>
class CalendarTests : ServerFixture
{
    /// <summary>The next midnight at which all events of two and four weeks change.</summary>
    DateTime Border => Season.OfWeeks(4, Now).End;

    Client client = null!;

    [SetUp]
    public void Join() => client = new(Server.Address);

    [TearDown]
    public void Leave() => client.Dispose();

    async Task<JsonAllData> Load()
    {
        await client.SignIn(client.Refresh == "" ? "guest" : "token", new() { refresh = client.Refresh });
        return (await client.Get<JsonAllData>(Global.URL_PlayData))!;
    }

    async Task<JsonAttendData> Attend() => (await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody()))!;

    async Task<int> Mails(string title)
        => (await client.Get<JsonMailData>(Global.URL_MailGetAll))!.items!.Count(mail => mail.Title == title);

    async Task<eErrorCode> CodeOf<T>(string path, object? body = null) where T : class
    {
        _ = body == null ? await client.Get<T>(path) : await client.Post<T>(path, body);
        return client.Code;
    }

    [Test]
    public async Task A_new_day_is_reported_until_the_game_has_received_it()
    {
        var state = (await Load()).playData!;
        Assert.That((await Attend()).isNewAttend);
        var gifts = await Mails("mailtitle_attend");
        Assert.That((await Attend()).isNewAttend, "the day is reported again, since the reply may have got lost");
        await Load();
        Assert.That((await Attend()).isNewAttend, "the game may have ended before the reply came");
        // The game had the reply, but could tell the server only at its next start.
        Now = Now.AddMinutes(10);
        await Load();
        state.ConnectCount++;
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = state });
        Assert.That((await Attend()).isNewAttend, Is.False, "another report would clear today's counters");
        Assert.That(await Mails("mailtitle_attend"), Is.EqualTo(gifts));
    }

    [Test]
    public async Task A_returning_player_is_greeted_once()
    {
        await Load();
        await Attend();
        for (var absence = 1; absence <= 2; absence++)
        {
            Now = Now.AddDays(15);
            for (var start = 0; start < 3; start++)
            {
                Assert.That((await Load()).playData!.IsComeback, Is.EqualTo(start == 0));
                await client.Get<jComeback>(Global.URL_Comeback);
            }
            await Attend();
            Assert.That(await Mails("comeback_title"), Is.EqualTo(2 * absence));
        }
    }

    [Test]
    public async Task Daily_and_weekly_packs_return_with_the_next_day_or_week()
    {
        const int dayPack = 101, weekPack = 201;
        Now = Border.AddDays(-1).AddSeconds(-1);
        await Load();
        foreach (var (time, day, week) in new[] { (Now, NoError, NoError), (Now.AddSeconds(1), NoError, StateDiffers), (Border.AddSeconds(-1), StateDiffers, StateDiffers), (Border, NoError, NoError) })
        {
            Now = time;
            await client.SignIn("token", new() { refresh = client.Refresh });
            await Attend();
            Assert.That(await CodeOf<JsonShopBuyData>(Global.URL_ShopBuy, new jIdLvBody(dayPack, 1)), Is.EqualTo(day), $"{time}");
            Assert.That(await CodeOf<JsonShopBuyData>(Global.URL_ShopBuy, new jIdLvBody(weekPack, 1)), Is.EqualTo(week), $"{time}");
        }
    }

    /// <summary>
    /// The server's clock was set back, or corrected after it was ahead. Purchases must not come back sooner, and nobody may have to wait for a year.
    /// </summary>
    [TestCase(-365)]
    [TestCase(365)]
    [TestCase(-9000)]
    public async Task A_wrong_server_clock_neither_renews_nor_blocks_purchases(int days)
    {
        const int dayPack = 101, goldForFilm = 1;
        var refresh = "";
        async Task<(eErrorCode, eErrorCode)> Buy()
        {
            client.Dispose();
            Restart();
            client = new(Server.Address);
            await client.SignIn("token", new() { refresh = refresh });
            await Attend();
            return (await CodeOf<JsonShopBuyData>(Global.URL_ShopBuy, new jIdLvBody(dayPack, 1)), await CodeOf<JsonShopBuyData>(Global.URL_ShopBuy, new jIdLvBody(goldForFilm, 1)));
        }

        await Load();
        refresh = client.Refresh;
        Now = Now.AddDays(Math.Max(0, days));
        Assert.That(await Buy(), Is.EqualTo((NoError, NoError)));
        Now = Now.AddDays(-Math.Abs(days));
        Assert.That(await Buy(), Is.EqualTo((StateDiffers, StateDiffers)));
        Now = Now.AddMinutes(31);
        Assert.That(await Buy(), Is.EqualTo((StateDiffers, NoError)));
        Now = Now.AddDays(1);
        Assert.That(await Buy(), Is.EqualTo((NoError, NoError)));
    }

    [Test]
    public async Task Unclaimed_rewards_of_a_season_arrive_by_mail()
    {
        Now = Border.AddMinutes(-1);
        await Load();
        int[] party = [0, 1, 6, -1, -1, -1, -1, -1];
        Change(client, player =>
        {
            (player.Arena.BestScore, player.ClaimedScores, player.EventDungeon.MatCount, player.EventDungeon.BestDiff) = (545, [9], 1700, 7);
            (player.Archive.PandoraBox, player.Archive.arICharIndex) = (5, party);
            (player.MonthRewards[3].RecvState, player.MonthRewards[4].RecvState) = (Global.IHAVE_GET, Global.IHAVE_HAVE);
        });
        Now = Border;
        var all = await Load();
        var archive = all.playSpDgData!;
        Assert.That((archive.PandoraBox, archive.arICharIndex), Is.EqualTo((5, party)), "the unopened chests and the party are kept");
        Assert.That(all.playEvDgData!.BestDiff, Is.EqualTo(7), "the cleared difficulties are kept");
        Assert.That(await Mails("mailtitle_arena"), Is.EqualTo(2), "diamonds and coins for the unclaimed score");
        Assert.That(await Mails("mailtitle_event"), Is.EqualTo(2), "the rewards that the event's tokens can buy");
        Now = Season.OfMonth(Now).End;
        await Load();
        Assert.That(await Mails("mailtitle_event"), Is.EqualTo(3), "the unclaimed reward of the monthly event");
    }

    [TestCase(1)]
    [TestCase(4)]
    public void Rivals_scores_dont_change_in_the_last_hours_of_a_season(int weeks)
    {
        var season = Season.OfWeeks(weeks, Now);
        int[] At(DateTime time) => [.. BotPlayer.Of(season, 0).Select(one => one.ScoreAt(season, time, 0, 100_000))];
        Assert.That(At(season.End), Is.EqualTo(At(season.End.AddHours(-3))), "nobody overtakes the player in these hours");
    }

    [Test]
    public async Task A_fight_ends_with_its_season()
    {
        Now = Border.AddMinutes(-1);
        var old = await Load();
        await Attend();
        var hero = old.charDatas.items![0].ID;
        JsonPvpSave side = new() { BattleCharInfo = [new() { ID = hero }, .. Enumerable.Range(1, 7).Select(_ => new jBattleCharInfo())] };
        var rivals = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!;
        side.IdEnemy = rivals[0].ID;
        await client.Post<jGoodsData>(Global.URL_PvpBattleStart, side);
        Now = Now.AddSeconds(10);
        Assert.That(await CodeOf<JsonPvpRank>(Global.URL_PvpBattleEnd, new jIdLvDescBody { dataId = rivals[0].ID, dataLv = 2 }), Is.EqualTo(NoError));
        side.IdEnemy = rivals[1].ID;
        await client.Post<jGoodsData>(Global.URL_PvpBattleStart, side);
        await client.Post<jPlayEvDgData>(Global.URL_EvDgJoin, new jIdLvBody(5));
        await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin);

        Now = Border;
        var current = await Attend();
        Assert.That((current.evDgData!.ID, current.SpDgData!.ID, current.bossChallengeData!.ID), Is.EqualTo((old.evDgData!.ID + 1, old.SpDgData!.ID + 1, old.bossChallengeData!.ID + 1)));
        Assert.That(await CodeOf<jPlayEvDgData>(Global.URL_EvDgClear, new jDgClearBody { Type = old.evDgData.ID }), Is.EqualTo(StateDiffers));
        Assert.That(await CodeOf<JsonBsChClearData>(Global.URL_BsChClear, new jIdLvCharBody { dataId = hero, dataLv2 = 5000 }), Is.EqualTo(StateDiffers));
        Assert.That(await CodeOf<JsonPvpRank>(Global.URL_PvpBattleEnd, new jIdLvDescBody { dataId = rivals[1].ID, dataLv = 2 }), Is.EqualTo(StateDiffers));
        Assert.That((await client.Post<jPlayEvDgData>(Global.URL_EvDgJoin, new jIdLvBody(5)))!.DgJoin, Is.EqualTo(4), "the next event dungeon is open at once");

        var paid = await Mails("mailtitle_arena");
        Assert.That(paid, Is.GreaterThan(0), "rewards for the season, its last week and its last day");
        Assert.That((await client.Get<JsonPvpRank>(Global.URL_PvpRank))!.MyRank, Is.EqualTo(-1), "nobody has fought in the new season");
        Now = Border.AddDays(1);
        await Load();
        await Attend();
        Assert.That(await Mails("mailtitle_arena"), Is.EqualTo(paid), "a season without a fight brings no reward");
    }
}
