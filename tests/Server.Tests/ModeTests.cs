using Game;

namespace Server.Tests;

/// <summary>Requests of all battle modes.</summary>
class ModeTests : PlayerFixture
{
    int[] party = [];

    [SetUp]
    public void FormParty() => party = [.. all.charDatas.items!.Where(character => character.Level > 0).Select(character => character.ID)];

    jBattleCharInfo[] Fighters =>
    [
        .. party.Select(id => new jBattleCharInfo { ID = id, CurStar = 77, CurAtk = 300, CurDef = 100, CurHp = 2000 }),
        .. Enumerable.Range(0, 8 - party.Length).Select(_ => new jBattleCharInfo()),
    ];

    [Test]
    public async Task Daily_dungeon()
    {
        var open = sDgTypeData.LoadDgTypeData().First(type => (type.OpenDays & Calendar.WeekdayOf(Calendar.DayOf(Now))) != 0).ID;
        var joined = (await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open)))!;
        Assert.That(joined.dataId, Is.EqualTo(4));

        Now = Now.AddSeconds(10);
        jDgClearBody won = new() { Type = open, AddArtfPoint = 1.5f, BattleChar = party };
        var paid = (await client.Post<JsonEBoxGoodsData>(Global.URL_DgClear, won))!;
        Assert.That(paid.goods!._GameArtfPoint != "0" || paid.equipData!.AccumEBox > 0);
        await client.Post<JsonEBoxGoodsData>(Global.URL_DgClear, won);
        Assert.That(client.Code, Is.EqualTo(StateDiffers), "a run is won once");
        await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open, 2));
        Assert.That(client.Code, Is.EqualTo(InvalidRequest), "a difficulty beyond the next isn't open");
        Assert.That((await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open, 1)))!.dataId, Is.EqualTo(3));
        Now = Now.AddSeconds(1300);
        Assert.That((await client.Get<jIdLtBody>(Global.URL_DgRefresh))!.dataId, Is.EqualTo(4));
    }

    /// <summary>The reply got lost. A repeated request brings no second entry, but on the next day there is a new one.</summary>
    [Test]
    public async Task An_ad_gives_one_entry_a_day()
    {
        var open = sDgTypeData.LoadDgTypeData().First(type => (type.OpenDays & Calendar.WeekdayOf(Calendar.DayOf(Now))) != 0).ID;
        await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody());
        var first = await Watch("today");
        await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open));
        Assert.That(await Watch("today"), Is.EqualTo(first));
        Assert.That((await client.Get<jIdLtBody>(Global.URL_DgRefresh))!.dataId, Is.EqualTo(first.Entries - 1));
        Now = Now.AddDays(1);
        await client.SignIn("token", new() { refresh = client.Refresh });
        await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody());
        Assert.That(await Watch("tomorrow"), Is.EqualTo(first));

        async Task<(int Entries, int Films)> Watch(string day)
        {
            client.IdempotencyKey = day;
            var told = (await client.Get<jIdDgAdsBody>(Global.URL_DgRefreshAds))!;
            client.IdempotencyKey = "";
            return (told.DgJoin, told.DgRefreshAds);
        }
    }

    /// <summary>The reply to an entry got lost, and the game asks again or takes the entry back. The requests may arrive in any order.</summary>
    [TestCase("ask", "ask", 1)]
    [TestCase("ask", "back", 0)]
    [TestCase("back", "ask", 0)]
    [TestCase("ask", "back back", 0)]
    [TestCase("ask", "back ask", 0)]
    public async Task An_entry_that_was_taken_back_costs_nothing(string first, string then, int paid)
    {
        var open = sDgTypeData.LoadDgTypeData().First(type => (type.OpenDays & Calendar.WeekdayOf(Calendar.DayOf(Now))) != 0).ID;
        var rival = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items![0].ID;
        (string, object?)[] doors =
        [
            (Global.URL_DgJoin, new jIdLvBody(open)), (Global.URL_EvDgJoin, new jIdLvBody(5)), (Global.URL_BsChJoin, null),
            (Global.URL_PvpBattleStart, new JsonPvpSave { IdEnemy = rival, BattleCharInfo = Fighters }),
        ];
        foreach (var (path, body) in doors)
        {
            client.IdempotencyKey = "lost" + path;
            foreach (var step in $"{first} {then}".Split(' '))
            {
                client.IsUndo = step == "back";
                Now = Now.AddMinutes(1);
                Assert.That(body == null ? await client.Get<ErrorCodeMsg>(path) : await client.Post<ErrorCodeMsg>(path, body), Is.Not.Null, path);
            }
            client.IsUndo = false;
        }
        client.IdempotencyKey = "";
        var score = (await client.Get<JsonPvpInfo>(Global.URL_PvpInfo))!.pvpPlayData!.Score;
        var now = (await client.Get<JsonAllData>(Global.URL_PlayData))!;
        Assert.That((all.playData!.DgJoin - now.playData!.DgJoin, all.playEvDgData!.DgJoin - now.playEvDgData!.DgJoin,
            all.playBossChallenge!.BossJoin - now.playBossChallenge!.BossJoin, all.playData.PvpJoin - now.playData.PvpJoin),
            Is.EqualTo((paid, paid, paid, paid)));
        Assert.That(score < Global.PVP_WinLoseBase, Is.EqualTo(paid > 0), "an arena fight whose entry was given back doesn't count as lost");
    }

    [Test]
    public async Task Event_dungeon()
    {
        var dungeon = all.evDgData!;
        for (var run = 0; run < dungeon.DgJoinMax; run++)
        {
            Assert.That((await client.Post<jPlayEvDgData>(Global.URL_EvDgJoin, new jIdLvBody(dungeon.DgJoinMax - run)))!.DgJoin, Is.EqualTo(dungeon.DgJoinMax - run - 1));
            Now = Now.AddSeconds(10);
            var won = (await client.Post<jPlayEvDgData>(Global.URL_EvDgClear, new jDgClearBody { Type = dungeon.ID, DgDiff = run }))!;
            Assert.That((won.BestDiff, won.MatCount), Is.EqualTo((run, all.evDgStageDatas!.items!.Take(run + 1).Sum(stage => stage.RewConst))));
        }
        await client.Post<jPlayEvDgData>(Global.URL_EvDgJoin, new jIdLvBody(0));
        Assert.That(client.Code, Is.EqualTo(NotEnough));
        await client.Post<jPlayEvDgData>(Global.URL_EvDgRew, new jIdLvBody(dungeon.ID, all.evDgRewDatas!.items![0].ID));
        Assert.That(client.Code, Is.EqualTo(NotEnough), "the tokens of one day don't pay for the reward");
    }

    /// <summary>Otherwise players who play each day would earn tokens that they can't spend.</summary>
    [Test]
    public async Task All_goods_earned_in_an_event_can_be_spent_in_it()
    {
        var dungeon = all.evDgData!;
        var tokens = (dungeon.EndAt - dungeon.StartAt).TotalDays * dungeon.DgJoinMax * all.evDgStageDatas!.items!.Max(stage => stage.RewConst);
        Assert.That(all.evDgRewDatas!.items!.Sum(ware => ware.MatCount * ware.MaxHave), Is.AtLeast(tokens));

        var told = (await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody()))!;
        var free = told.payEventItem!.items!.Join(told.sysShopDatas!, goods => goods.ID, row => row.ID, (goods, row) => (row.BuyType, row.BuyPrice, goods.Goods))
            .Where(row => row.BuyPrice == 0).ToLookup(row => row.BuyType, row => row.Goods);
        const int Month = 31, Films = 2;
        var points = (Month * (told.payEvent!.DailyGoods + free[Films].Sum() * (await client.Get<JsonConstData>(Global.URL_ConstInfo))!.LimitAdsDia) + free[1].Sum()) * told.payEvent.ConvertRate;
        Assert.That(points, Is.InRange(told.payEventRewData!.items!.Max(step => step.CondPoint), told.payEvent.MaxPoint));
    }

    /// <summary>The event's banners show the hero's picture and name.</summary>
    [Test]
    public async Task Events_of_the_same_name_have_the_same_hero()
    {
        Dictionary<string, int> heroes = [];
        for (var season = 0; season < 3; season++, Now = Now.AddDays(14))
        {
            await client.SignIn("guest", new() { refresh = client.Refresh });
            var dungeon = (await client.Get<JsonAllData>(Global.URL_PlayData))!.evDgData!;
            Assert.That(heroes.TryAdd(dungeon.DgName, dungeon.CharID) || heroes[dungeon.DgName] == dungeon.CharID);
        }
    }

    [Test]
    public async Task Rewards_added_during_an_event_can_be_claimed()
    {
        Change(client, player =>
        {
            player.MonthRewards = player.MonthRewards[..^1];
            player.Play.PayEventGoods = 1_000_000;
            player.EventDungeon.arRewCount = player.EventDungeon.arRewCount![..^1];
            player.EventDungeon.MatCount = 1_000_000;
        });
        all = (await client.Get<JsonAllData>(Global.URL_PlayData))!;
        Assert.That(await client.Post<jPlayEvDgData>(Global.URL_EvDgRew, new jIdLvBody(all.evDgData!.ID, all.evDgRewDatas!.items![^1].ID)), Is.Not.Null);
        var month = (await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody()))!;
        await client.Post<JsonEventItemConvertData>(Global.URL_EventItemToPointConvert, new jIdEvBody { ID = month.payEvent!.ID, Goods = 1_000_000 });
        Assert.That(await client.Post<JsonEventItemConvertData>(Global.URL_PayEventGetReward, new jIdEvBody { ID = month.payEventRewData!.items![^1].ID }), Is.Not.Null);
    }

    [Test]
    public async Task Special_dungeon()
    {
        var id = all.SpDgData!.ID;
        int[] eight = [.. party, .. Enumerable.Repeat(-1, 8 - party.Length)];
        JsonSpDgSaveData state = new()
        {
            DgType = id,
            charDatas = [new() { ID = party[0], fHp = 0.25f, iReuseActive = 3, iReuseKano = -1 }],
            arFEnemyHp = [0.5f, 1, 1, 1, 1, 1, 1, 1],
            arIEnemySTime = [-1, -1, -1, -1, -1, -1, -1, -1],
            fBossHp = 1,
            iBossSTime = -1,
        };

        await client.Post<ErrorCodeMsg>(Global.URL_SpDgJoin, new jDgPartyBody { DgType = id, DgDiff = 1, CharIDs = eight });
        Assert.That(client.Code, Is.EqualTo(InvalidRequest), "a floor that isn't open");
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_SpDgJoin, new jDgPartyBody { DgType = id, CharIDs = eight }), Is.Not.Null);
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_SpDgFail, state), Is.Not.Null);
        Restart();
        Server.Store.IsShared = false; // a shared server would doubt that this party wins
        client = new(Server.Address) { Token = client.Token };
        var kept = (await client.Get<JsonAllData>(Global.URL_PlayData))!;
        Assert.That((kept.playSpDgData!.arFEnemyHp![0], kept.spCharDatas!.items!.First(one => one.ID == party[0]).fHp), Is.EqualTo((0.5f, 0.25f)));

        var rooms = all.SpDgStageDatas!.items!.Take(7).ToArray();
        for (state.DgStage = 0; state.DgStage < rooms.Length; state.DgStage++)
        {
            await client.Post<ErrorCodeMsg>(Global.URL_SpDgJoin, new jDgPartyBody { DgType = id, DgStage = state.DgStage, CharIDs = eight });
            state.CurEnemyCnt = rooms[state.DgStage].MaxEnemy;
            await client.Post<ErrorCodeMsg>(Global.URL_SpDgSave, state);
            Assert.That((await client.Post<jPlaySpDgData>(Global.URL_SpDgClear, state), client.Code), Is.EqualTo(((jPlaySpDgData?)null, InvalidRequest)), "no fight can be won so fast");
            Now = Now.AddSeconds(4);
            client.IdempotencyKey = $"room {state.DgStage}";
            await client.Post<jPlaySpDgData>(Global.URL_SpDgClear, state);
            var run = (await client.Post<jPlaySpDgData>(Global.URL_SpDgClear, state))!; // repeated, as after a lost reply
            client.IdempotencyKey = "";
            Assert.That(run.PandoraBox, Is.EqualTo(rooms.Take(state.DgStage + 1).Sum(room => room.RewConst)));
            Assert.That((run.CurStage, run.BestDiff), Is.EqualTo(state.DgStage == 6 ? (-1, 1) : (state.DgStage + 1, 0)));
        }
        var opened = (await client.Get<JsonPlaySpOpenData>(Global.URL_SpDgPandoraN + "5"))!;
        Assert.That((opened.openDatas!.Sum(row => row.CurCount), opened.playSpRewDatas!.SetOpen1, opened.playSpDgData!.OpenBox), Is.EqualTo((5, 5, 5)));
    }

    /// <summary>The next season begins with rooms that the player can just win, and ends with those that take about four weeks of growth.</summary>
    [TestCase(6, 500, 650, TestName = "The progress of a new player")]
    [TestCase(27, 2, 3, TestName = "The progress of a player who has beaten all floors")]
    public async Task The_special_dungeon_of_the_next_season_matches_the_players_progress(int best, int least, int most)
    {
        Server.Store.IsShared = false; // a shared server would doubt these wins
        var (floor, room) = int.DivRem(best, 7);
        var first = await Strengths();
        Change(client, player => (player.Archive.CurDiff, player.Archive.CurStage, player.Archive.BestDiff, player.ArchiveEntered) = (floor, room, floor, Now.AddHours(-1)));
        await client.Post<jPlaySpDgData>(Global.URL_SpDgClear, new JsonSpDgSaveData { DgType = all.SpDgData!.ID, DgDiff = floor, DgStage = room, CurEnemyCnt = 99 });
        Assert.That(await Strengths(), Is.EqualTo(first), "the enemies keep their strength until the season ends");
        Now = Now.AddDays(28);
        await client.SignIn("token", new() { refresh = client.Refresh });
        var (beaten, now) = (first[best], await Strengths());
        Assert.That(now[0] / beaten, Is.InRange(1, 3), "a party without wounds beats more than one that comes through a floor");
        Assert.That(now.Where((_, place) => place % 7 == 6), Is.Ordered.Ascending, "each floor is harder than the one before");
        Assert.That(now[^1] / beaten, Is.InRange(least, most));

        async Task<float[]> Strengths()
            => [.. (await client.Get<JsonAllData>(Global.URL_PlayData))!.SpDgStageDatas!.items!.Select(room => room.DiffConst)];
    }

    [Test]
    public async Task Boss_challenge()
    {
        Assert.That(await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin), Is.Not.Null);
        Now = Now.AddSeconds(10);
        jIdLvCharBody result = new() { dataId = party[0], dataLv2 = 12345, BattleChar = party };
        var paid = (await client.Post<JsonBsChClearData>(Global.URL_BsChClear, result))!;
        Assert.That((paid.playBossChallenge!.BossRatingMax, paid.GetChallengeCoin, paid.goods!.ChallengeCoin), Is.EqualTo((12345, 12, 12L)));
        Assert.That(paid.rankBossChallenge!.MyRank, Is.InRange(1, paid.rankBossChallenge.TotalRank));
        await client.Post<JsonBsChClearData>(Global.URL_BsChClear, result);
        Assert.That(client.Code, Is.EqualTo(StateDiffers));
        result.dataLv = 1; // marks the fight as skipped
        Assert.That((await client.Post<JsonBsChClearData>(Global.URL_BsChClear, result))!.playBossChallenge!.BossJoin, Is.EqualTo(all.bossChallengeData!.BossJoinMax - 2));

        var shop = (await client.Get<JsonCoinShopRefreshData>(Global.URL_CoinShopRefresh))!;
        await client.Post<JsonEBoxGoodsData>(Global.URL_CoinShopBuy, new jIdLvBody(shop.sysCoinShopDatas!.First(item => item.BuyPrice > 24).ID));
        Assert.That(client.Code, Is.EqualTo(NotEnough));

        await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin);
        Now = Now.AddSeconds(10);
        (result.dataLv, result.dataLv2) = (0, 5000);
        Assert.That((await client.Post<JsonBsChClearData>(Global.URL_BsChClear, result))!.playBossChallenge!.BossRatingMax, Is.EqualTo(12345), "only the best result counts");

        Now = Now.AddDays(7);
        await client.SignIn("token", new() { refresh = client.Refresh });
        await client.Get<JsonAllData>(Global.URL_PlayData);
        Assert.That((await client.Get<JsonMailData>(Global.URL_MailGetAll))!.items!.Count(mail => mail.Title == "mailtitle_boss"), Is.GreaterThan(0), "the ranking pays at the week's end");
    }

    /// <summary>Two players have the same score, and one has changed his name.</summary>
    [Test]
    public async Task Everybody_sees_the_same_ranking()
    {
        Server.Store.IsShared = false; // a shared server would doubt such stages
        using Client other = new(Server.Address, "G2");
        await other.SignIn();
        await other.Get<JsonAllData>(Global.URL_PlayData);
        foreach (var one in new[] { client, other })
        {
            await one.Get<ErrorCodeMsg>(Global.URL_BsChJoin);
            await one.Post<JsonBsChClearData>(Global.URL_BsChClear, new jIdLvCharBody { dataId = party[0], dataLv2 = 150_000, BattleChar = party });
        }
        await client.Post<jGoodsData>(Global.URL_PlayerName, new jPlayerNameBody { playerName = "Rowena" });

        var (own, others) = ((await client.Get<JsonBsChRankData>(Global.URL_BsChRank))!, (await other.Get<JsonBsChRankData>(Global.URL_BsChRank))!);
        Assert.That(own.items!.Select(line => (line.Rank, line.PlayerName)), Is.EqualTo(others.items!.Select(line => (line.Rank, line.PlayerName))));
        Assert.That(own.items!.Where(line => line.BossRatingMax == 150_000).Select(line => line.Rank), Is.EqualTo(new[] { own.MyRank, others.MyRank }));
        Assert.That(others.items!.Select(line => line.PlayerName), Has.One.EqualTo("Rowena"));

        Server.Store.Block(all.authData!.UserCode, "Be kind.");
        Assert.That((await other.Get<JsonBsChRankData>(Global.URL_BsChRank))!.items!.Select(line => line.PlayerName), Has.None.EqualTo("Rowena"));

        Server.Store.Block(all.authData!.UserCode, "");
        await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin);
        await client.Post<JsonBsChClearData>(Global.URL_BsChClear, new jIdLvCharBody { dataId = party[0], dataLv2 = 1000, BattleChar = party });
        Assert.That((await other.Get<JsonBsChRankData>(Global.URL_BsChRank))!.items!.Single(line => line.PlayerName == "Rowena").BossRatingMax, Is.EqualTo(150_000), "a player whose block was lifted returns to the ranking");
    }

    [Test]
    public async Task Arena()
    {
        var fighters = Fighters;
        var info = (await client.Get<JsonPvpInfo>(Global.URL_PvpInfo))!;
        JsonPvpSave side = new() { BattleCharInfo = fighters, Point = 40, CharID = party[0] };
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_PvpPresetSelect, side), Is.Not.Null);
        var rivals = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!;
        Assert.That(rivals.Select(rival => rival.BattleCharInfoEnemy.Length), Is.EqualTo(new[] { 8, 8, 8, 8, 8 }));
        side.IdEnemy = rivals[0].ID;
        Assert.That((await client.Post<jGoodsData>(Global.URL_PvpBattleStart, side))!.PvpJoin, Is.EqualTo(4));
        Now = Now.AddSeconds(10);
        var won = (await client.Post<JsonPvpRank>(Global.URL_PvpBattleEnd, new jIdLvDescBody { dataId = rivals[0].ID, dataLv = 2 }))!;
        Assert.That((won.pvpPlayData!.Score, won.records![0].EnemyName, won.items!.Length), Is.EqualTo((info.pvpPlayData!.Score + 17, rivals[0].PlayerName, 10)));
        Assert.That((won.pvpPlayData.CharID, won.records[0].MyBattleStar[0]), Is.EqualTo((-1, MasterData.Characters[party[0]].BaseStar)), "the server uses its own data, not what the game sent");
        await client.Post<jGoodsData>(Global.URL_PvpBattleStart, side);
        Assert.That(client.Code, Is.EqualTo(Unknown), "each rival can be fought only once");

        side.IdEnemy = rivals[1].ID;
        await client.Post<jGoodsData>(Global.URL_PvpBattleStart, side);
        await client.Post<JsonPvpMatch>(Global.URL_PvpMatchRefreshDia);
        Assert.That((await client.Get<JsonPvpInfo>(Global.URL_PvpInfo))!.pvpPlayData!.Score, Is.EqualTo(won.pvpPlayData.Score - 15), "a fight that was left counts as lost");

        var daily = (await client.Get<JsonPvpRewardData>(Global.URL_PvpReward))!.DailyRewards!;
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_PvpRewardGet, new jIdLvBody(daily[0].ID)), Is.Not.Null);
        await client.Post<ErrorCodeMsg>(Global.URL_PvpRewardGet, new jIdLvBody(daily[0].ID));
        Assert.That(client.Code, Is.EqualTo(StateDiffers));
    }

    [Test]
    public async Task Rivals_keep_their_strength_until_the_season_ends()
    {
        var shown = await Shown();
        var fighters = Fighters;
        Array.ForEach(fighters, one => one.CurHp *= 1000);
        await client.Post<ErrorCodeMsg>(Global.URL_PvpPresetSelect, new JsonPvpSave { BattleCharInfo = fighters, Point = 1000 });
        Change(client, player => Array.ForEach(player.Characters, hero => hero.ReinStep += 100));
        Assert.That(await Shown(), Is.EqualTo(shown), "rivals don't grow with the player");
        Now = Now.AddDays(28);
        await client.SignIn("token", new() { refresh = client.Refresh });
        await client.Get<JsonPvpInfo>(Global.URL_PvpInfo);
        Assert.That((await Shown()).Average(one => one.Power), Is.GreaterThan(2 * shown.Average(one => one.Power)), "the new rivals match the stronger player");

        async Task<(string Name, int Power)[]> Shown() =>
        [
            .. (await client.Get<JsonPvpRank>(Global.URL_PvpRank))!.items!.Select(one => (one.PlayerName, one.Point)),
            .. (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!.Select(one => (one.PlayerName, one.Point)),
        ];
    }

    /// <summary>A player who has fought once is offered to others as a rival, also while he is offline.</summary>
    [TestCase(0, true)]
    [TestCase(20, false, TestName = "A player much stronger than his score isn't offered as a rival")]
    public async Task A_player_who_has_fought_is_offered_as_a_rival(int kindled, bool isOffered)
    {
        Change(client, player => Array.ForEach(player.Characters, hero => hero.ReinStep += kindled));
        JsonPvpSave side = new() { BattleCharInfo = Fighters, Point = 1_000_000 };
        side.BattleCharInfo[0].CurDef = long.MaxValue;
        await client.Get<JsonPvpInfo>(Global.URL_PvpInfo);
        side.IdEnemy = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items![0].ID;
        await client.Post<jGoodsData>(Global.URL_PvpBattleStart, side);
        Now = Now.AddSeconds(10);
        await client.Post<JsonPvpRank>(Global.URL_PvpBattleEnd, new jIdLvDescBody { dataId = side.IdEnemy, dataLv = 2 });
        (side.BattleCharInfo[0], side.BattleCharInfo[7]) = (side.BattleCharInfo[7], side.BattleCharInfo[0]);
        await client.Post<ErrorCodeMsg>(Global.URL_PvpPresetSave, side);

        using Client other = new(Server.Address, "G2");
        await other.SignIn();
        await other.Get<JsonAllData>(Global.URL_PlayData);
        await other.Get<JsonPvpInfo>(Global.URL_PvpInfo);
        var rivals = (await other.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!;
        var met = Array.Find(rivals, rival => rival.PlayerName == all.playData!.PlayerName);
        Assert.That((rivals.Length, met != null), Is.EqualTo((5, isOffered)));
        if (met == null)
            return;
        Assert.That(met.BattleCharInfoEnemy.Select(one => one.ID), Is.EqualTo(side.BattleCharInfo.Select(one => one.ID)), "the rival has the party that he saved last");
        Assert.That(met.BattleCharInfoEnemy.Max(one => one.CurDef), Is.LessThan(1000), "the server calculates the stats itself and doesn't take those that the game sent");
        await other.Post<jGoodsData>(Global.URL_PvpBattleStart, new JsonPvpSave { IdEnemy = met.ID, BattleCharInfo = Fighters });
        Assert.That(other.Code, Is.EqualTo(Client.NoError));
        var told = (await other.Post<JsonPvpRank>(Global.URL_PvpBattleEnd, new jIdLvDescBody { dataId = met.ID, dataLv = 1 }))!;
        Assert.That(told.records![0].EnemyName, Is.EqualTo(met.PlayerName));
        Assert.That((await other.Post<JsonPvpMatch>(Global.URL_PvpMatchRefreshDia))!.items!.Select(rival => rival.ID), Has.None.EqualTo(met.ID), "a rival who was fought is replaced");
    }

    [TestCase(0)]
    [TestCase(6)]
    [TestCase(13)]
    [TestCase(27)]
    [TestCase(45)]
    [TestCase(300)]
    public async Task All_modes_and_events_are_open_on_every_day(int days)
    {
        Now = Now.AddDays(days);
        using Client newcomer = new(Server.Address);
        await newcomer.SignIn();
        var start = (await newcomer.Get<JsonAllData>(Global.URL_PlayData))!;
        var arena = (await newcomer.Get<JsonPvpInfo>(Global.URL_PvpInfo))!;
        DateTime[] ends = [start.evDgData!.EndAt, start.SpDgData!.EndAt, start.bossChallengeData!.EndAt, arena.pvpData!.EndAt];
        Assert.That(ends, Is.All.GreaterThan(Now));
        Assert.That(start.playPayEventData, Is.Not.Null);
        Assert.That(start.eventDatas!.items!.Select(row => row.LimitDate), Is.All.GreaterThan(Now));
    }
}
