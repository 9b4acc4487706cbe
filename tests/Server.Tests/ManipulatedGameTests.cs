using Engine;
using Game;

namespace Server.Tests;

/// <summary>A manipulated game with a new account claims things that weren't earned. The server must give it little.</summary>
class ManipulatedGameTests : PlayerFixture
{
    /// <summary>Seconds after a start of a fight in which a real one can be won.</summary>
    const int FightSeconds = 30;

    Task<T?> Claim<T>(string path, int id, int level = 0) where T : class => client.Post<T>(path, new jIdLvBody(id, level));

    int[] Heroes => [.. account.charDatas.items!.Where(hero => hero.Level > 0).Select(hero => hero.ID)];

    /// <summary>The heroes in the places of a party, of which the last are free.</summary>
    int[] Party => [.. Heroes, .. Enumerable.Repeat(-1, PartyChar.Size - Heroes.Length)];

    jBattleCharInfo[] ArenaParty => Array.ConvertAll(Party, hero => new jBattleCharInfo { ID = hero });

    /// <summary>The fastest honest player earns 1,600 diamonds an hour with these rewards. The server lets through more, so that it never refuses his.</summary>
    /// <param name="seconds">Time between two rounds, in each of which the game claims everything.</param>
    [TestCase(30, 1, 600)]
    [TestCase(600, 6, 2600)]
    [TestCase(28_800, 3, 7000)]
    public async Task Gets_few_diamonds(int seconds, int rounds, int maxDiamonds)
    {
        var achievementLevels = account.achieveDatas.items!.ToDictionary(achievement => achievement.ID, _ => 1);
        for (var round = 0; round < rounds; round++)
        {
            Now = Now.AddSeconds(seconds);
            await client.SignInAgain();
            await ClaimProgress(RebirthsPerRound * round);
            await ClaimHeroRewards();
            await ClaimTaskRewards(achievementLevels);
        }
        var diamonds = (await client.LoadAccount()).playData!.GameDia;
        Assert.That(diamonds - account.playData!.GameDia, Is.LessThan((BigInteger)maxDiamonds));
    }

    const int RebirthsPerRound = 50;

    /// <summary>Claims absurd numbers of stages, levels and embers, <see cref="RebirthsPerRound"/> more rebirths, and all lands.</summary>
    /// <param name="rebirths">Rebirths that were claimed before.</param>
    async Task ClaimProgress(int rebirths)
    {
        await Upload(rebirths);
        for (var more = 0; more < RebirthsPerRound; more++)
            await client.Post<JsonReinResultData>(Global.URL_ReinReturn, new JsonReinMainData
            {
                playData = new() { ReinCount = rebirths + more, Stage = 8000, LatestConnect = Now },
            });
        for (var land = 0; land < 8; land++)
            await client.Post<ErrorCodeMsg>(Global.URL_EpClear, new jEpClearBody { Type = land, BattleChar = Heroes });
    }

    async Task ClaimHeroRewards()
    {
        const int RebirthSteps = 9000, Level = 1500;
        foreach (var hero in Heroes)
        {
            await client.Post<ErrorCodeMsg>(Global.URL_CharAchBestLvRein, new jIdLvBody(hero, RebirthSteps, Level));
            for (var ability = 0; ability < sConstData.SpecialAbility; ability++)
                for (var level = 0; level < 10; level++)
                    await BuyAbility(hero, ability, level);
            await Claim<JsonCharAchGoodsData>(Global.URL_CharAchGetAll, hero);
        }
    }

    /// <param name="achievementLevels">The next level of each achievement. Those that are paid are counted up.</param>
    async Task ClaimTaskRewards(Dictionary<int, int> achievementLevels)
    {
        foreach (var step in account.playStarterDatas.items!)
        {
            const int Progress = 1000;
            await client.Post<ErrorCodeMsg>(Global.URL_AchieveStarterAlter, new jIdLvBody(step.ID, Global.IHAVE_GET, Progress));
            await Claim<JsonEBoxGoodsData>(Global.URL_AchieveStarter, step.ID);
        }
        foreach (var achievement in achievementLevels.Keys)
            while (await Claim<JsonEBoxGoodsData>(Global.URL_Achieve, achievement, achievementLevels[achievement]) != null)
                achievementLevels[achievement]++;
        foreach (var goal in account.goalDatas.items!)
            await Claim<JsonEBoxGoodsData>(Global.URL_Goal, goal.ID);
        foreach (var quest in account.dailyQuestDatas.items!)
            await Claim<JsonEBoxGoodsData>(Global.URL_DailyQuest, quest.ID);
    }

    Task<ErrorCodeMsg?> Upload(int rebirths) => client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData
    {
        playData = new()
        {
            Stage = 8000,
            StageBest = 8000,
            GameGold = BigInteger.WithZeros(1, 60),
            GameReinPoint = BigInteger.WithZeros(1, 60),
            ReinCount = rebirths,
            LatestConnect = Now,
        },
        charItems = [.. Heroes.Select(hero => new jCharData { ID = hero, Level = 1500, ReinStep = 8500 })],
    });

    Task<ErrorCodeMsg?> BuyAbility(int hero, int ability, int level)
        => client.Post<ErrorCodeMsg>(Global.URL_CharAbilUp, new jLogReinBody { schId = hero, subtype = ability, prevLevel = level });

    [Test]
    public async Task Cant_fill_the_log_by_repeating_a_hero()
    {
        var hero = new jCharData { ID = Heroes[0], Level = 1500, ReinStep = 8500 };
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData
        {
            playData = new() { LatestConnect = Now },
            charItems = [.. Enumerable.Repeat(hero, 100)],
        });
        Assert.That(LogLines.Count(line => line.Contains(RequestContext.ImplausiblePrefix)), Is.EqualTo(2), "one for the level, one for the step");
    }

    [Test]
    public async Task Cant_fill_the_disk_with_log_lines_by_sending_without_pause()
    {
        JsonMainDailyData upload = new() { playData = new() { LatestConnect = Now, GameGold = new(new string('9', 4000)) } };
        for (var i = 0; i < 100; i++) // each logs a number of 4,000 digits
            await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, upload);
        Assert.That(LogLines.Sum(line => line.Length), Is.InRange(100_000, 210_000));
        LogLines.Clear();
        Now = Now.AddHours(1);
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, upload);
        Assert.That(LogLines, Has.Count.EqualTo(2), "in the next hour its lines are logged again");
    }

    [Test]
    public async Task Cant_fake_lines_of_the_log()
    {
        using HttpClient http = new();
        await http.GetAsync($"{Server.Address}/api/%0A{RequestContext.ImplausiblePrefix} somebody else");
        Assert.That(LogLines, Has.None.Contains("somebody else"));
    }

    [Test]
    public async Task Spends_its_rebirth_points_once()
    {
        Change(client, player => player.Play.ReinCount = 1);
        Now = Now.AddMinutes(5); // enough for the stages before the first rebirth
        BigInteger spent = 0;
        foreach (var hero in Heroes)
            for (var level = 0; level < 10; level++)
            {
                if (await BuyAbility(hero, ability: 0, level) == null)
                    break;
                spent += MasterData.Constants.AbilityPrice(0, level);
            }
        // The first rebirth brings TutorialPoints. The server accepts three times as many, as a boost may double them, and some more for the stage.
        const int MaxPoints = 4 * ReinPlan.TutorialPoints;
        Assert.That(spent, Is.InRange((BigInteger)ReinPlan.TutorialPoints, (BigInteger)MaxPoints));
    }

    [Test]
    public async Task Gets_no_more_shards_than_possible()
    {
        await Claim<jIdLtBody>(Global.URL_DgJoin, DungeonOfToday);
        Now = Now.AddSeconds(FightSeconds);
        var goods = (await client.Post<JsonEBoxGoodsData>(Global.URL_DgClear, new jDgClearBody { Type = DungeonOfToday, AddArtfPoint = 1000 }))!.goods!;
        Assert.That(goods.GameArtfPoint, Is.InRange((BigInteger)40, (BigInteger)100), "a run brings 40 shards, and the server doesn't believe the factor of 1,000");
    }

    /// <summary>The game claims every gift of an hour. An honest player who plays an hour a day has 1,500 boxes after a month.</summary>
    [Test]
    public async Task Gets_few_boxes()
    {
        const int GiftWithBoxes = 3, ForAd = 1;
        for (var gift = 0; gift < 180; gift++)
        {
            await Claim<JsonEBoxGoodsData>(Global.URL_Curio, GiftWithBoxes, ForAd);
            Now = Now.AddSeconds(20);
        }
        Assert.That((await client.LoadAccount()).equipData!.ABox, Is.InRange(40, 100));
    }

    /// <summary>The results come too soon after the starts for a real fight.</summary>
    [Test]
    public async Task Cant_win_a_fight_at_once()
    {
        var rival = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items![0].ID;
        foreach (var (entryPath, entry, resultPath, result) in new (string, object, string, object)[]
        {
            (Global.URL_DgJoin, new jIdLvBody(DungeonOfToday), Global.URL_DgClear, new jDgClearBody { Type = DungeonOfToday }),
            (Global.URL_EvDgJoin, EventDungeonEntry, Global.URL_EvDgClear, new jDgClearBody { Type = account.evDgData!.ID }),
            (Global.URL_PvpBattleStart, new JsonPvpSave { IdEnemy = rival, BattleCharInfo = ArenaParty }, Global.URL_PvpBattleEnd, ArenaResult(rival)),
        })
        {
            await client.Post<ErrorCodeMsg>(entryPath, entry);
            await client.Post<ErrorCodeMsg>(resultPath, result);
            Assert.That(client.Code, Is.EqualTo(InvalidRequest), $"{resultPath} accepts a fight that has only just begun");
        }
    }

    /// <summary>
    /// The game reports a win in each fight. With a low operator level the server doesn't believe wins against stronger rivals. With a high one it must: the
    /// heroes of an honest player are several times as strong then.
    /// </summary>
    [TestCase(1, false)]
    [TestCase(31, true)]
    public async Task Leads_the_arena_only_with_a_high_operator_level(int operatorLevel, bool leads)
    {
        const int Fights = 100;
        Change(client, player => (player.Play.PvpJoin, player.Play.OperatorLevel) = (Fights, operatorLevel)); // a ticket for each fight
        for (var fight = 0; fight < Fights; fight++)
        {
            var rivals = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!;
            var next = Array.Find(rivals, rival => rival.BattleAvail);
            if (next == null)
            {
                Now = Now.AddMinutes(10);
                await client.Post<JsonPvpMatch>(Global.URL_PvpMatchRefresh);
                continue;
            }
            await client.Post<ErrorCodeMsg>(Global.URL_PvpBattleStart, new JsonPvpSave { IdEnemy = next.ID, BattleCharInfo = ArenaParty });
            Now = Now.AddSeconds(FightSeconds);
            await client.Post<ErrorCodeMsg>(Global.URL_PvpBattleEnd, ArenaResult(next.ID));
        }
        Assert.That((await client.Get<JsonPvpRank>(Global.URL_PvpRank))!.MyRank <= 10, Is.EqualTo(leads));
    }

    /// <summary>Otherwise a game that sends thousands of requests at once would keep all other players waiting.</summary>
    [Test]
    public async Task Cant_have_two_requests_answered_at_once()
    {
        var second = await Server.Store.InTurn(FairQueueTests.RequestOf($"127.0.0.1 {client.Token}"), () =>
        {
            var request = client.Get<JsonTimeData>(Global.URL_Time);
            Thread.Sleep(100);
            Assert.That(request.IsCompleted, Is.False);
            return request;
        });
        Assert.That(await second, Is.Not.Null);
    }

    /// <summary>Each request reads the whole account while all others wait, so a large account would slow down the server.</summary>
    [Test]
    public async Task Cant_inflate_its_account_data()
    {
        for (var number = 0; number < 4; number++)
        {
            client.IdempotencyKey = $"{number}"; // the server keeps replies to requests with a key, but must not keep such a long one
            await client.Get<JsonSystemData>(Global.URL_SystemInfo);
        }
        Assert.That(Json.WriteWithoutDefaults(StateOf(client)), Has.Length.LessThan(100_000));
    }

    /// <summary>A new player wins the first rooms, and needs days for a floor.</summary>
    [Test]
    public async Task Cant_clear_the_special_dungeon_by_waiting()
    {
        var (season, run) = (account.SpDgData!.ID, account.playSpDgData!);
        for (var fight = 0; fight < 7; fight++) // as many as a floor has rooms
        {
            var isInRun = run.CurDiff >= 0; // between two runs, CurDiff and CurStage are -1
            var floor = isInRun ? run.CurDiff : Math.Max(0, run.BestDiff);
            var room = Math.Max(0, run.CurStage);
            await client.Post<ErrorCodeMsg>(Global.URL_SpDgJoin, new jDgPartyBody { DgType = season, DgDiff = floor, DgStage = room, CharIDs = Party });
            Now = Now.AddSeconds(FightSeconds);
            JsonSpDgSaveData result = new() { DgType = season, DgDiff = floor, DgStage = room, CurEnemyCnt = 99 }; // more enemies than any room has
            run = await client.Post<jPlaySpDgData>(Global.URL_SpDgClear, result) ?? run; // a refused result changes nothing
        }
        Assert.That(run.BestDiff, Is.Zero);
    }

    [Test]
    public async Task Doesnt_lead_the_boss_challenge()
    {
        await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin);
        Now = Now.AddSeconds(FightSeconds);
        var reply = (await client.Post<JsonBsChClearData>(Global.URL_BsChClear, BossResult(account.charDatas.items![0].ID, score: 200_000)))!;
        Assert.That(reply.rankBossChallenge!.MyRank, Is.GreaterThan(10));
    }
}
