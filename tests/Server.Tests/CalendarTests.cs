using Game;

namespace Server.Tests;

/// <summary>What changes at the end of a day, a week and a season, and with a player's own new day.</summary>
class CalendarTests : ServerFixture
{
    /// <summary>The next midnight at which all events of two and four weeks change.</summary>
    DateTime NextSeason => Season.OfWeeks(4, Now).End;

    /// <summary>Goods of the shop that can be bought once a day, once a week, and again after half an hour.</summary>
    const int DayPack = 101, WeekPack = 201, GoldForAd = 1;

    Client client = null!;

    [SetUp]
    public void Join() => client = new(Server.Address);

    [TearDown]
    public void Leave() => client.Dispose();

    async Task<JsonAllData> StartGame()
    {
        await (client.Refresh == "" ? client.SignIn() : client.SignInAgain());
        return await client.LoadAccount();
    }

    async Task<JsonAttendData> Attend() => (await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody()))!;

    async Task<int> CountMails(string title)
        => (await client.Get<JsonMailData>(Global.URL_MailGetAll))!.items!.Count(mail => mail.Title == title);

    async Task<eErrorCode> PostForCode<T>(string path, object body) where T : class
    {
        await client.Post<T>(path, body);
        return client.Code;
    }

    Task<eErrorCode> Buy(int row) => PostForCode<JsonShopBuyData>(Global.URL_ShopBuy, Purchase(row));

    [Test]
    public async Task A_new_day_is_reported_until_the_game_has_received_it()
    {
        var state = (await StartGame()).playData!;
        Assert.That((await Attend()).isNewAttend);
        var gifts = await CountMails("mailtitle_attend");
        Assert.That((await Attend()).isNewAttend, "the day is reported again, since the reply may have got lost");
        await StartGame();
        Assert.That((await Attend()).isNewAttend, "the game may have ended before the reply came");
        // The game had the reply, but could tell the server only at its next start, ten minutes later.
        Now = Now.AddMinutes(10);
        await StartGame();
        state.ConnectCount++; // with this upload the game tells the server that it knows of the new day
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = state });
        Assert.That((await Attend()).isNewAttend, Is.False, "another report would clear today's counters");
        Assert.That(await CountMails("mailtitle_attend"), Is.EqualTo(gifts));
    }

    [Test]
    public async Task A_new_day_takes_no_tickets()
    {
        await StartGame();
        await Attend();
        const int ManyTickets = 9; // more than a day brings
        Change(client, player => player.Play.PvpJoin = ManyTickets);
        Now = Now.AddDays(1);
        await StartGame();
        Assert.That((await Attend()).playData!.PvpJoin, Is.EqualTo(ManyTickets));
    }

    /// <summary>A player who begins on the last day of a season can get all gifts, too.</summary>
    /// <param name="isOld">Whether the account is from before the start of an attendance was stored.</param>
    /// <param name="gifts">Numbers of the gifts on that day and the days after it, 0 for none.</param>
    [TestCase(false, "1 2 3 4 5 6 7 0 0 0 0 0 0 0 1")]
    [TestCase(true, "1 1 2", TestName = "A special attendance without a stored start ends with its season")]
    public async Task A_special_attendance_lasts_two_weeks(bool isOld, string gifts)
    {
        Now = NextSeason.AddDays(-1);
        List<int> received = [];
        while (received.Count < gifts.Split(' ').Length)
        {
            await StartGame();
            received.Add((await Attend()).AttendSpecial);
            if (isOld)
                Change(client, player => player.FeastStart = 0);
            Now = Now.AddDays(1);
        }
        Assert.That(string.Join(' ', received), Is.EqualTo(gifts));
    }

    [Test]
    public async Task A_returning_player_is_greeted_once()
    {
        await StartGame();
        await Attend();
        for (var absence = 1; absence <= 2; absence++)
        {
            Now = Now.AddDays(15); // 14 days count as an absence
            for (var start = 0; start < 3; start++)
            {
                Assert.That((await StartGame()).playData!.IsComeback, Is.EqualTo(start == 0));
                await client.Get<jComeback>(Global.URL_Comeback);
            }
            await Attend();
            Assert.That(await CountMails("comeback_title"), Is.EqualTo(2 * absence), "two gifts after each absence");
        }
    }

    [Test]
    public async Task Nothing_in_the_coin_shop_is_sold_out_in_a_new_week()
    {
        await StartGame();
        Change(client, player => player.Play.ChallengeCoin = 5000);
        var goods = (await client.Get<JsonCoinShopRefreshData>(Global.URL_CoinShopRefresh))!.sysCoinShopDatas!;
        await client.Post<JsonEBoxGoodsData>(Global.URL_CoinShopBuy, new jIdLvBody(goods[1].ID));
        Assert.That((await StartGame()).playCoinShopDatas.Sum(row => row.BuyCount), Is.EqualTo(1));
        Now = Now.AddDays(7);
        Assert.That((await StartGame()).playCoinShopDatas.Sum(row => row.BuyCount), Is.Zero);
    }

    [Test]
    public async Task Daily_and_weekly_packs_return_with_the_next_day_or_week()
    {
        var (newWeek, lastDay) = (NextSeason, NextSeason.AddDays(-1));
        Now = lastDay.AddSeconds(-1);
        await StartGame();
        foreach (var (time, dayPack, weekPack) in new[]
        {
            (lastDay.AddSeconds(-1), NoError, NoError),
            (lastDay, NoError, StateDiffers),
            (newWeek.AddSeconds(-1), StateDiffers, StateDiffers),
            (newWeek, NoError, NoError),
        })
        {
            Now = time;
            await client.SignInAgain();
            await Attend();
            Assert.That((await Buy(DayPack), await Buy(WeekPack)), Is.EqualTo((dayPack, weekPack)), $"purchases at {time}");
        }
    }

    /// <summary>
    /// The server's clock is set back, or was ahead and is corrected. Sold-out products must not come back sooner, and nobody may have to wait for a year.
    /// </summary>
    /// <param name="daysBack">Days by which the clock is set back after the first purchases.</param>
    /// <param name="isAheadAtFirst">Whether the clock was ahead by these days, and is right afterwards.</param>
    [TestCase(365)]
    [TestCase(365, true)]
    [TestCase(9000, TestName = "A server clock that was reset to a date long past")]
    public async Task A_wrong_server_clock_neither_renews_nor_blocks_purchases(int daysBack, bool isAheadAtFirst = false)
    {
        await StartGame();
        var refresh = client.Refresh;
        if (isAheadAtFirst)
            Now = Now.AddDays(daysBack);
        Assert.That(await RestartAndBuy(), Is.EqualTo((NoError, NoError)));
        Now = Now.AddMinutes(1).AddDays(-daysBack);
        Assert.That(await RestartAndBuy(), Is.EqualTo((StateDiffers, StateDiffers)), "both were bought just before");
        Now = Now.AddMinutes(31);
        Assert.That(await RestartAndBuy(), Is.EqualTo((StateDiffers, NoError)), "gold can be bought again after half an hour");
        Now = Now.AddDays(1);
        Assert.That(await RestartAndBuy(), Is.EqualTo((NoError, NoError)), "the pack can be bought again on the next day");

        async Task<(eErrorCode DayPack, eErrorCode GoldForAd)> RestartAndBuy()
        {
            client.Dispose();
            Restart();
            client = new(Server.Address);
            await client.SignIn("token", new() { refresh = refresh });
            await Attend();
            return (await Buy(DayPack), await Buy(GoldForAd));
        }
    }

    /// <summary>A machine without a clock of its own starts with the same old date after each power cut, until it has asked for the time.</summary>
    [Test]
    public void Power_cuts_dont_take_the_server_ahead()
    {
        Server.Store.ReadTime();
        for (var cuts = 1; cuts <= 3; cuts++)
        {
            var rightTime = Now.AddMinutes(10);
            Now = new(2020, 1, 1);
            Restart();
            Server.Store.ReadTime();
            Now = Now.AddMinutes(1);
            Server.Store.ReadTime();
            Now = rightTime;
            Assert.That(Server.Store.ReadTime(), Is.EqualTo(rightTime), $"after {cuts} power cuts");
        }
    }

    [Test]
    public async Task Unclaimed_rewards_of_a_season_arrive_by_mail()
    {
        var newSeason = NextSeason;
        Now = newSeason.AddMinutes(-1);
        await StartGame();
        int[] party = [0, 1, 6, -1, -1, -1, -1, -1];
        Change(client, player =>
        {
            (player.Arena.BestScore, player.ClaimedScores) = (545, [9]); // reaches the rewards 9 and 10
            (player.EventDungeon.MatCount, player.EventDungeon.BestDiff) = (1700, 7); // a reward costs 800 tokens
            (player.Archive.PandoraBox, player.Archive.arICharIndex) = (5, party);
            // One reward of the monthly event can be claimed, and one was claimed.
            (player.MonthRewards[3].RecvState, player.MonthRewards[4].RecvState) = (Global.IHAVE_GET, Global.IHAVE_HAVE);
        });
        Now = newSeason;
        var account = await StartGame();
        var archive = account.playSpDgData!;
        Assert.That((archive.PandoraBox, archive.arICharIndex), Is.EqualTo((5, party)), "the unopened chests and the party are kept");
        Assert.That(account.playEvDgData!.BestDiff, Is.EqualTo(7), "the cleared difficulties are kept");
        Assert.That(await CountMails("mailtitle_arena"), Is.EqualTo(2), "diamonds and coins for the unclaimed reward");
        Assert.That(await CountMails("mailtitle_event"), Is.EqualTo(2), "the rewards that the event's tokens can buy");
        Now = Season.OfMonth(Now).End;
        await StartGame();
        Assert.That(await CountMails("mailtitle_event"), Is.EqualTo(3), "the unclaimed reward of the monthly event");
    }

    [TestCase(1)]
    [TestCase(4)]
    public void Rivals_scores_dont_change_in_the_last_hours_of_a_season(int weeks)
    {
        const int AnyRanking = 0;
        var season = Season.OfWeeks(weeks, Now);
        int[] ScoresAt(DateTime time)
            => [.. BotPlayer.Of(season, AnyRanking).Select(bot => bot.ScoreAt(season, time, lowest: 0, highest: 100_000))];
        Assert.That(ScoresAt(season.End), Is.EqualTo(ScoresAt(season.End.AddHours(-3))), "nobody overtakes the player in these hours");
    }

    [Test]
    public async Task A_fight_ends_with_its_season()
    {
        var newSeason = NextSeason;
        Now = newSeason.AddMinutes(-1);
        var old = await StartGame();
        await Attend();
        var hero = old.charDatas.items![0].ID;
        var rivals = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!;
        await BeginArenaFight(rivals[0].ID);
        Now = Now.AddSeconds(10);
        Assert.That(await WinArenaFight(rivals[0].ID), Is.EqualTo(NoError));
        await BeginArenaFight(rivals[1].ID);
        await client.Post<jPlayEvDgData>(Global.URL_EvDgJoin, EventDungeonEntry);
        await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin);

        Now = newSeason;
        var current = await Attend();
        Assert.That(
            (current.evDgData!.ID, current.SpDgData!.ID, current.bossChallengeData!.ID),
            Is.EqualTo((old.evDgData!.ID + 1, old.SpDgData!.ID + 1, old.bossChallengeData!.ID + 1)));
        Assert.That(await PostForCode<jPlayEvDgData>(Global.URL_EvDgClear, new jDgClearBody { Type = old.evDgData.ID }), Is.EqualTo(StateDiffers));
        Assert.That(await PostForCode<JsonBsChClearData>(Global.URL_BsChClear, BossResult(hero, score: 5000)), Is.EqualTo(StateDiffers));
        Assert.That(await WinArenaFight(rivals[1].ID), Is.EqualTo(StateDiffers));
        Assert.That((await client.Post<jPlayEvDgData>(Global.URL_EvDgJoin, EventDungeonEntry))!.DgJoin, Is.EqualTo(4), "the next event dungeon is open at once, with all five entries");

        var mailsForSeason = await CountMails("mailtitle_arena");
        Assert.That(mailsForSeason, Is.GreaterThan(0), "rewards for the season, its last week and its last day");
        Assert.That((await client.Get<JsonPvpRank>(Global.URL_PvpRank))!.MyRank, Is.EqualTo(-1), "the player has no place before a fight in the new season");
        Now = newSeason.AddDays(1);
        await StartGame();
        await Attend();
        Assert.That(await CountMails("mailtitle_arena"), Is.EqualTo(mailsForSeason), "a season without a fight brings no reward");

        Task BeginArenaFight(int rival) => client.Post<jGoodsData>(Global.URL_PvpBattleStart, new JsonPvpSave
        {
            IdEnemy = rival,
            BattleCharInfo = [new() { ID = hero }, .. Enumerable.Range(1, PartyChar.Size - 1).Select(_ => new jBattleCharInfo())],
        });

        Task<eErrorCode> WinArenaFight(int rival) => PostForCode<JsonPvpRank>(Global.URL_PvpBattleEnd, ArenaResult(rival));
    }
}
