/*
 * Tests drive a server as the game does: they send requests through a client, read the reply or
 * the error code, and reload the account where a reply doesn't show enough. Most fights follow the
 * order enter, let time pass, report the result, and time passes only when a test moves `Now`.
 * Where a state would take long to reach by playing, `Change` writes it straight into the stored
 * player. The heroes come from `party`, which is formed anew before each test, and `Fighters`
 * turns them into the body of an arena request.
 */
using Game;

namespace Server.Tests;

/// <summary>Requests of all battle modes.</summary>
class ModeTests : PlayerFixture
{
    /// <summary>
    /// The server sends the rooms of all floors as one flat list, so a room's index is floor * 7 +
    /// room. Index 27, for example, is room 6 of floor 3.
    /// </summary>
    const int RoomsOnFloor = 7;

    /// <summary>
    /// IDs of the player's own heroes, without free places. Tests take `party[0]` as a hero who
    /// surely exists, so the account must have at least one above level 0.
    /// </summary>
    int[] party = [];

    /// <summary>
    /// Needs a loaded account. NUnit runs the set-up methods of a base class before those of the
    /// derived one, so the fixture has had its turn by now.
    /// </summary>
    [SetUp]
    public void FormParty() => party = [.. account.charDatas.items!.Where(character => character.Level > 0).Select(character => character.ID)];

    /// <summary>The party as the game sends it to the arena, with free places and with stats that the server must not believe.</summary>
    jBattleCharInfo[] Fighters =>
    [
        .. party.Select(id => new jBattleCharInfo { ID = id, CurStar = 77, CurAtk = 300, CurDef = 100, CurHp = 2000 }),
        .. Enumerable.Range(0, PartyChar.Size - party.Length).Select(_ => new jBattleCharInfo()),
    ];

    /// <summary>
    /// Follows the count of entries through one timeline: 4 after the first entry, 3 after the
    /// second, 4 again once 1200 seconds have passed. A step inserted in between that spends time
    /// or an entry shifts the numbers below it.
    /// </summary>
    [Test]
    public async Task Daily_dungeon()
    {
        var open = DungeonOfToday;
        var joined = (await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open)))!;
        Assert.That(joined.dataId, Is.EqualTo(4), "entries that are left");

        Now = Now.AddSeconds(10);
        // The same body is sent twice below. As no idempotency key is set, the second one is a new
        // claim and not a repeated request, and it must fail because the run has ended with the
        // first.
        jDgClearBody won = new() { Type = open, AddArtfPoint = 1.5f, BattleChar = party };
        var paid = (await client.Post<JsonEBoxGoodsData>(Global.URL_DgClear, won))!;
        Assert.That(paid.goods!._GameArtfPoint, Is.Not.EqualTo("0"), "the dungeon of this weekday pays shards");
        await client.Post<JsonEBoxGoodsData>(Global.URL_DgClear, won);
        Assert.That(client.Code, Is.EqualTo(StateDiffers), "a run is won once");
        // Difficulty 0 has just been won, so 1 is open and 2 is not. The refused request must not
        // cost an entry: the next one leaves 4 - 1 = 3 and not 2.
        await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open, 2));
        Assert.That(client.Code, Is.EqualTo(InvalidRequest), "a difficulty beyond the next isn't open");
        Assert.That((await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open, 1)))!.dataId, Is.EqualTo(3));
        Now = Now.AddSeconds(1300); // an entry comes back every 1200 seconds
        Assert.That((await client.Get<jIdLtBody>(Global.URL_DgRefresh))!.dataId, Is.EqualTo(4));
        // Begins the absence with no entries at all. After 3 * 1200 = 3600 seconds three are back;
        // the 110 seconds left over from the step before don't suffice for a fourth.
        Change(client, player => player.Play.DgJoin = 0);
        Now = Now.AddSeconds(3 * 1200);
        Assert.That((await client.Get<jIdLtBody>(Global.URL_DgRefresh))!.dataId, Is.EqualTo(3), "entries that came back during an absence");
        // The time of the last refresh now lies nine hours in the future. The request that follows
        // lets the server see the corrected clock, and counting from there the next entry is due
        // after 1200 seconds, which makes 3 + 1 = 4.
        Now = Now.AddHours(-9); // the clock was ahead and is corrected
        await client.Get<jIdLtBody>(Global.URL_DgRefresh);
        Now = Now.AddSeconds(1200);
        Assert.That((await client.Get<jIdLtBody>(Global.URL_DgRefresh))!.dataId, Is.EqualTo(4), "the next entry doesn't wait for nine hours");
    }

    [Test]
    public async Task A_dungeon_won_at_a_lower_difficulty_keeps_the_higher_ones_open()
    {
        var open = DungeonOfToday;
        // Difficulty 3 is stored as the best, so 4 is the next one that may be entered. If the win
        // below, at the lowest difficulty, overwrote the 3, the last request would be refused.
        Change(client, player =>
        {
            var best = player.Dungeons.First(row => row.Type == open);
            (best.DgDiff, best.UpdatedTime) = (3, Now);
        });
        await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open));
        Now = Now.AddSeconds(10);
        await client.Post<JsonEBoxGoodsData>(Global.URL_DgClear, new jDgClearBody { Type = open, BattleChar = party });
        Assert.That(await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open, 4)), Is.Not.Null);
    }

    /// <summary>The reply got lost. A repeated request brings no second entry, but on the next day there is a new one.</summary>
    [Test]
    public async Task An_ad_gives_one_entry_a_day()
    {
        var open = DungeonOfToday;
        await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody());
        var first = await WatchAd("today");
        // Spending an entry makes the two cases distinguishable. The repeated request must return
        // the old reply with the old count, while the refresh after it shows one entry less, so
        // nothing was added a second time.
        await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(open));
        Assert.That(await WatchAd("today"), Is.EqualTo(first));
        Assert.That((await client.Get<jIdLtBody>(Global.URL_DgRefresh))!.dataId, Is.EqualTo(first.Entries - 1));
        // The ad of the new day needs another key, because with the old one the server would
        // answer it as a repetition. An equal reply then means that both the entries and the ads
        // left are back at the values of the first day.
        Now = Now.AddDays(1);
        await client.SignInAgain();
        await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody());
        Assert.That(await WatchAd("tomorrow"), Is.EqualTo(first));

        // Sets the key for a single request and clears it again, so that the requests in between
        // aren't taken for repetitions. The result is a tuple, which NUnit compares by value.
        async Task<(int Entries, int AdsLeft)> WatchAd(string key)
        {
            client.IdempotencyKey = key;
            var reply = (await client.Get<jIdDgAdsBody>(Global.URL_DgRefreshAds))!;
            client.IdempotencyKey = "";
            return (reply.DgJoin, reply.DgRefreshAds);
        }
    }

    /// <summary>The reply to an entry got lost, and the game asks again or takes the entry back. The requests may arrive in any order.</summary>
    /// <param name="requests">The requests as they arrive: "enter", or "undo".</param>
    [TestCase("enter enter", 1)]
    [TestCase("enter undo", 0)]
    [TestCase("undo enter", 0)]
    [TestCase("enter undo undo", 0)]
    [TestCase("enter undo enter", 0)]
    public async Task An_entry_that_was_taken_back_costs_nothing(string requests, int paid)
    {
        var open = DungeonOfToday;
        // Read before the entries are sent, because the arena accepts a fight only against a rival
        // from the player's list.
        var rival = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items![0].ID;
        (string, object?)[] entries =
        [
            (Global.URL_DgJoin, new jIdLvBody(open)),
            (Global.URL_EvDgJoin, EventDungeonEntry),
            (Global.URL_BsChJoin, null),
            (Global.URL_PvpBattleStart, new JsonPvpSave { IdEnemy = rival, BattleCharInfo = Fighters }),
        ];
        // Runs the same sequence against four modes. At most 4 * 3 = 12 minutes pass, less than
        // the 1200 seconds in which a dungeon entry comes back, so a returned entry can't hide one
        // that was paid.
        foreach (var (path, body) in entries)
        {
            // The key is the same for the whole sequence of one path, which is how an undo finds
            // its entry and a second "enter" is known as a repetition. The path in it keeps the
            // modes apart.
            client.IdempotencyKey = "lost" + path;
            foreach (var request in requests.Split(' '))
            {
                client.IsUndo = request == "undo";
                Now = Now.AddMinutes(1);
                var reply = body == null ? await client.Get<ErrorCodeMsg>(path) : await client.Post<ErrorCodeMsg>(path, body);
                // An undo must be answered even when it arrives first. The entry that comes after
                // it gets a reply as well, but costs nothing.
                Assert.That(reply, Is.Not.Null, $"{path} refuses to {request}");
            }
        }
        (client.IdempotencyKey, client.IsUndo) = ("", false);
        // None of the arena fights was ended. One whose entry is still paid counts as lost and
        // pulls the score below the starting value; one that was taken back leaves it alone.
        var score = (await client.Get<JsonPvpInfo>(Global.URL_PvpInfo))!.pvpPlayData!.Score;
        var current = await client.LoadAccount();
        // `account` still holds the state from before the requests, so each difference is the
        // number of entries that were used. "enter enter" gives 1 for each mode, and any sequence
        // with an undo gives 0.
        int[] used =
        [
            account.playData!.DgJoin - current.playData!.DgJoin,
            account.playEvDgData!.DgJoin - current.playEvDgData!.DgJoin,
            account.playBossChallenge!.BossJoin - current.playBossChallenge!.BossJoin,
            (int)(account.playData.PvpJoin - current.playData.PvpJoin),
        ];
        Assert.That(used, Is.All.EqualTo(paid));
        Assert.That(score < Global.PVP_WinLoseBase, Is.EqualTo(paid > 0), "an arena fight whose entry was given back doesn't count as lost");
    }

    /// <summary>Without a ticket the entry costs diamonds.</summary>
    [Test]
    public async Task An_arena_entry_that_was_taken_back_returns_its_diamonds()
    {
        // With no tickets left, the price is taken from the 500 diamonds that the player has: 500
        // - 50 = 450.
        Change(client, player => player.Play.PvpJoin = 0);
        var rival = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items![0].ID;
        JsonPvpSave entry = new() { IdEnemy = rival, BattleCharInfo = Fighters };
        client.IdempotencyKey = "lost";
        Assert.That((await client.Post<jGoodsData>(Global.URL_PvpBattleStart, entry))!._GameDia, Is.EqualTo("450"));
        // Path, body and key stay as they were; the flag alone turns the entry into its undo. The
        // reply carries the balance after the 50 diamonds have come back.
        client.IsUndo = true;
        Assert.That((await client.Post<jGoodsData>(Global.URL_PvpBattleStart, entry))!._GameDia, Is.EqualTo("500"));
    }

    [Test]
    public async Task Event_dungeon()
    {
        var dungeon = account.evDgData!;
        // Uses up the entries of one day, and the steps after the loop rely on none being left.
        for (var difficulty = 0; difficulty < dungeon.DgJoinMax; difficulty++) // each entry of the day leads to the next difficulty
        {
            // The request carries the number of entries that the game believes it has. With a
            // maximum of 3, the loop sends 3, 2 and 1, and the replies say 2, 1 and 0.
            var entriesLeft = dungeon.DgJoinMax - difficulty;
            var joined = await client.Post<jPlayEvDgData>(Global.URL_EvDgJoin, new jIdLvBody(entriesLeft));
            Assert.That(joined!.DgJoin, Is.EqualTo(entriesLeft - 1));
            Now = Now.AddSeconds(10);
            var won = (await client.Post<jPlayEvDgData>(Global.URL_EvDgClear, new jDgClearBody { Type = dungeon.ID, DgDiff = difficulty }))!;
            // The tokens add up over the runs. With stages that pay 10 and 20, for example, the
            // count is 10 after the first win and 30 after the second. This needs the stages in
            // order of difficulty.
            var tokens = account.evDgStageDatas!.items!.Take(difficulty + 1).Sum(stage => stage.RewConst);
            Assert.That((won.BestDiff, won.MatCount), Is.EqualTo((difficulty, tokens)));
        }
        await client.Post<jPlayEvDgData>(Global.URL_EvDgJoin, new jIdLvBody(0));
        Assert.That(client.Code, Is.EqualTo(NotEnough));
        await client.Post<jPlayEvDgData>(Global.URL_EvDgRew, new jIdLvBody(dungeon.ID, account.evDgRewDatas!.items![0].ID));
        Assert.That(client.Code, Is.EqualTo(NotEnough), "the tokens of one day don't pay for the reward");
    }

    /// <summary>Otherwise players who play each day would earn tokens that they can't spend.</summary>
    [Test]
    public async Task All_goods_earned_in_an_event_can_be_spent_in_it()
    {
        var dungeon = account.evDgData!;
        // The most that a player can earn: every entry of every day, won at the stage that pays
        // best. The wares must cost at least as much in total, each counted as often as it can be
        // bought.
        var tokens = (dungeon.EndAt - dungeon.StartAt).TotalDays * dungeon.DgJoinMax * account.evDgStageDatas!.items!.Max(stage => stage.RewConst);
        Assert.That(account.evDgRewDatas!.items!.Sum(ware => ware.MatCount * ware.MaxHave), Is.AtLeast(tokens));

        var attendance = (await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody()))!;
        var month = attendance.payEvent!;
        var adsPerDay = (await client.Get<JsonConstData>(Global.URL_ConstInfo))!.LimitAdsDia;
        // The longest month, so that the result is the upper limit of what can be earned without
        // paying.
        const int DaysOfMonth = 31;
        // Values of `BuyType` in the shop's rows, by which `FreeGoods` tells the two kinds of free
        // product apart. An item without a matching row at price 0 adds nothing.
        const int ForDiamonds = 1, ForAds = 2;
        var goodsPerDay = month.DailyGoods + FreeGoods(ForAds) * adsPerDay;
        var monthlyGift = FreeGoods(ForDiamonds); // a product for 0 diamonds can be taken once a month
        // Goods of a whole month turned into points. With 130 goods a day, a gift of 50 and a rate
        // of 1, for example, it would be 31 * 130 + 50 = 4080 points.
        var points = (DaysOfMonth * goodsPerDay + monthlyGift) * month.ConvertRate;
        // The lower limit means that a player who collects everything free reaches the last
        // reward. The upper one means that none of these goods are converted beyond the event's
        // maximum.
        Assert.That(points, Is.InRange(attendance.payEventRewData!.items!.Max(step => step.CondPoint), month.MaxPoint));

        // The event's goods that come with purchases without a price.
        int FreeGoods(int buyType) => attendance.payEventItem!.items!.Sum(item =>
            attendance.sysShopDatas!.Any(ware => ware.ID == item.ID && ware.BuyType == buyType && ware.BuyPrice == 0) ? item.Goods : 0);
    }

    /// <summary>The event's banners show the hero's picture and name.</summary>
    [Test]
    public async Task Events_of_the_same_name_have_the_same_hero()
    {
        Dictionary<string, int> heroes = [];
        // Steps through three events, 14 days apart, and loads the account afresh each time
        // because `account` keeps the event of the first day.
        for (var season = 0; season < 3; season++)
        {
            await client.SignInAgain();
            var dungeon = (await client.LoadAccount()).evDgData!;
            // The first event of a name sets the hero, and `TryAdd` leaves that entry alone when
            // the name returns. A name seen for the first time passes the check below by itself.
            heroes.TryAdd(dungeon.DgName, dungeon.CharID);
            Assert.That(dungeon.CharID, Is.EqualTo(heroes[dungeon.DgName]));
            Now = Now.AddDays(14);
        }
    }

    [Test]
    public async Task Rewards_added_during_an_event_can_be_claimed()
    {
        // Shortens both saved lists by their last element, as in a state that is older than the
        // newest reward. The server has to fill the gap, because the claims below ask for exactly
        // that last reward.
        Change(client, player =>
        {
            // The state was saved before the last rewards were added.
            player.MonthRewards = player.MonthRewards[..^1];
            player.EventDungeon.arRewCount = player.EventDungeon.arRewCount![..^1];
            (player.Play.PayEventGoods, player.EventDungeon.MatCount) = (1_000_000, 1_000_000); // enough for each reward
        });
        // Loaded again so that the IDs in the requests belong to the state after the change.
        account = await client.LoadAccount();
        Assert.That(await client.Post<jPlayEvDgData>(Global.URL_EvDgRew, new jIdLvBody(account.evDgData!.ID, account.evDgRewDatas!.items![^1].ID)), Is.Not.Null);
        var month = (await client.Post<JsonAttendData>(Global.URL_Attend, new jAttendBody()))!;
        // The month's rewards are reached by points and not by goods, so the goods must be
        // converted before the claim.
        await client.Post<JsonEventItemConvertData>(Global.URL_EventItemToPointConvert, new jIdEvBody { ID = month.payEvent!.ID, Goods = 1_000_000 });
        Assert.That(await client.Post<JsonEventItemConvertData>(Global.URL_PayEventGetReward, new jIdEvBody { ID = month.payEventRewData!.items![^1].ID }), Is.Not.Null);
    }

    /// <summary>
    /// Plays a run from a refused floor over a pause and a restart to the end of the first floor,
    /// and then opens chests that the run has earned. Each part builds on the state that the one
    /// before has left.
    /// </summary>
    [Test]
    public async Task Special_dungeon()
    {
        var id = account.SpDgData!.ID;
        // Free places are marked by -1 here, unlike in `Fighters`, which fills them with empty
        // entries.
        int[] places = [.. party, .. Enumerable.Repeat(-1, PartyChar.Size - party.Length)];
        // The health of the first hero and of the first enemy differ from full on purpose: these
        // two values are looked for after the restart. The same object later serves as the report
        // for each room.
        JsonSpDgSaveData state = new()
        {
            DgType = id,
            charDatas = [new() { ID = party[0], fHp = 0.25f, iReuseActive = 3, iReuseKano = -1 }],
            arFEnemyHp = [0.5f, 1, 1, 1, 1, 1, 1, 1],
            arIEnemySTime = [-1, -1, -1, -1, -1, -1, -1, -1], // -1: no cooldown is saved
            fBossHp = 1,
            iBossSTime = -1,
        };

        await client.Post<ErrorCodeMsg>(Global.URL_SpDgJoin, new jDgPartyBody { DgType = id, DgDiff = 1, CharIDs = places });
        Assert.That(client.Code, Is.EqualTo(InvalidRequest), "a floor that isn't open");
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_SpDgJoin, new jDgPartyBody { DgType = id, CharIDs = places }), Is.Not.Null);
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_SpDgFail, state), Is.Not.Null);
        // What was reported must survive in storage and not just in memory. The new client is made
        // after the restart, with the address valid then, and keeps the token so that it is still
        // the same player.
        Restart();
        Server.Store.IsShared = false; // a shared server would doubt that this party wins
        client = new(Server.Address) { Token = client.Token };
        var kept = await client.LoadAccount();
        Assert.That((kept.playSpDgData!.arFEnemyHp![0], kept.spCharDatas!.items!.First(hero => hero.ID == party[0]).fHp), Is.EqualTo((0.5f, 0.25f)));

        var rooms = account.SpDgStageDatas!.items!.Take(RoomsOnFloor).ToArray();
        for (var room = 0; room < rooms.Length; room++)
        {
            await client.Post<ErrorCodeMsg>(Global.URL_SpDgJoin, new jDgPartyBody { DgType = id, DgStage = room, CharIDs = places });
            (state.DgStage, state.CurEnemyCnt) = (room, rooms[room].MaxEnemy);
            await client.Post<ErrorCodeMsg>(Global.URL_SpDgSave, state); // claims that all enemies have fallen already
            // Sent without moving the clock since the entry, so it is refused even though the
            // enemies are reported as beaten. The refusal must leave the run open, because the
            // same report is accepted four seconds later.
            await client.Post<jPlaySpDgData>(Global.URL_SpDgClear, state);
            Assert.That(client.Code, Is.EqualTo(InvalidRequest), "no fight can be won so fast");
            Now = Now.AddSeconds(4);
            // Each room has its own key. With a common one, the report for room 1 would be
            // answered with the reply for room 0.
            client.IdempotencyKey = $"room {room}";
            await client.Post<jPlaySpDgData>(Global.URL_SpDgClear, state);
            var run = (await client.Post<jPlaySpDgData>(Global.URL_SpDgClear, state))!; // repeated, as after a lost reply
            client.IdempotencyKey = "";
            // The boxes add up over the rooms won so far. A repeated report that was counted twice
            // would make the sum too high.
            Assert.That(run.PandoraBox, Is.EqualTo(rooms.Take(room + 1).Sum(won => won.RewConst)));
            var isLastRoom = room == rooms.Length - 1;
            // After room 2 the run stands at room 3 and no further floor is open: (3, 0). After
            // room 6, the last of seven, there is no current room and floor 1 is open: (-1, 1).
            var (nextRoom, openFloor) = isLastRoom ? (-1, 1) : (room + 1, 0);
            Assert.That((run.CurStage, run.BestDiff), Is.EqualTo((nextRoom, openFloor)), "the last room ends the run and opens the next floor");
        }
        // The number of chests to open is appended to the path. The run must have earned at least
        // five.
        var opened = (await client.Get<JsonPlaySpOpenData>(Global.URL_SpDgPandoraN + "5"))!;
        Assert.That((opened.openDatas!.Sum(row => row.CurCount), opened.playSpRewDatas!.SetOpen1, opened.playSpDgData!.OpenBox), Is.EqualTo((5, 5, 5)), "five chests were opened");
    }

    /// <summary>The next season begins with rooms that the player can just win, and ends with those that take about four weeks of growth.</summary>
    /// <param name="lastWon">Index of the last room that was won, counted over all floors.</param>
    /// <param name="minGrowth">Least strength of the next season's last room, compared with that of the room that was won.</param>
    /// <param name="maxGrowth">Its greatest strength.</param>
    [TestCase(6, 500, 650, TestName = "The progress of a new player")]
    [TestCase(27, 2, 3, TestName = "The progress of a player who has beaten all floors")]
    public async Task The_special_dungeon_of_the_next_season_matches_the_players_progress(int lastWon, int minGrowth, int maxGrowth)
    {
        Server.Store.IsShared = false; // a shared server would doubt these wins
        // 6 becomes floor 0, room 6, and 27 becomes floor 3, room 6. Both are the last room of a
        // floor.
        var (floor, room) = int.DivRem(lastWon, RoomsOnFloor);
        var before = await Strengths();
        // Puts the player into the room in question without playing those before it. The entry
        // lies an hour back, so that the win isn't refused as too fast.
        Change(client, player =>
        {
            (player.Archive.CurDiff, player.Archive.CurStage, player.Archive.BestDiff) = (floor, room, floor);
            player.ArchiveEntered = Now.AddHours(-1);
        });
        await client.Post<jPlaySpDgData>(Global.URL_SpDgClear, new JsonSpDgSaveData { DgType = account.SpDgData!.ID, DgDiff = floor, DgStage = room, CurEnemyCnt = 99 }); // more enemies than any room has
        Assert.That(await Strengths(), Is.EqualTo(before), "the enemies keep their strength until the season ends");
        // Four weeks lead into the next season, whose strengths are then compared with the room
        // that was won in the old one.
        Now = Now.AddDays(28);
        await client.SignInAgain();
        var beaten = before[lastWon];
        var next = await Strengths();
        Assert.That(next[0] / beaten, Is.InRange(1, 3), "the first room may be stronger, because the party enters it without wounds");
        // Cuts the flat list into floors and compares their last rooms. With 28 rooms these are
        // the indexes 6, 13, 20 and 27.
        Assert.That(next.Chunk(RoomsOnFloor).Select(floor => floor[^1]), Is.Ordered.Ascending, "each floor is harder than the one before");
        Assert.That(next[^1] / beaten, Is.InRange(minGrowth, maxGrowth));

        // Loads the account on each call, so the values are those of the present season, in the
        // order in which the server lists the rooms.
        async Task<float[]> Strengths()
            => [.. (await client.LoadAccount()).SpDgStageDatas!.items!.Select(room => room.DiffConst)];
    }

    [Test]
    public async Task Boss_challenge()
    {
        Assert.That(await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin), Is.Not.Null);
        Now = Now.AddSeconds(10);
        const int Score = 12345;
        // 12345 points pay 12 coins: full thousands count and the remaining 345 are dropped. The
        // result is sent again below, when no fight is open any more, and is refused.
        var result = BossResult(party[0], Score, party);
        var paid = (await client.Post<JsonBsChClearData>(Global.URL_BsChClear, result))!;
        Assert.That((paid.playBossChallenge!.BossRatingMax, paid.GetChallengeCoin, paid.goods!.ChallengeCoin), Is.EqualTo((Score, 12, 12L)), "a coin for each thousand points");
        Assert.That(paid.rankBossChallenge!.MyRank, Is.InRange(1, paid.rankBossChallenge.TotalRank));
        await client.Post<JsonBsChClearData>(Global.URL_BsChClear, result);
        Assert.That(client.Code, Is.EqualTo(StateDiffers));
        // The same result that was just refused is now accepted without an entry request before
        // it. It takes its entry itself, so two are gone: one for the fight and one for the skip.
        result.dataLv = 1; // marks the fight as skipped
        var skipped = (await client.Post<JsonBsChClearData>(Global.URL_BsChClear, result))!;
        Assert.That(skipped.playBossChallenge!.BossJoin, Is.EqualTo(account.bossChallengeData!.BossJoinMax - 2), "a skipped fight takes an entry too");

        // 12 coins from the fight and 12 from the skipped one. The shop must have an item that
        // costs more, otherwise `First` throws.
        const int CoinsOfBothFights = 24;
        var shop = (await client.Get<JsonCoinShopRefreshData>(Global.URL_CoinShopRefresh))!;
        await client.Post<JsonEBoxGoodsData>(Global.URL_CoinShopBuy, new jIdLvBody(shop.sysCoinShopDatas!.First(item => item.BuyPrice > CoinsOfBothFights).ID));
        Assert.That(client.Code, Is.EqualTo(NotEnough));

        await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin);
        Now = Now.AddSeconds(10);
        var worse = (await client.Post<JsonBsChClearData>(Global.URL_BsChClear, BossResult(party[0], score: 5000, party)))!;
        Assert.That(worse.playBossChallenge!.BossRatingMax, Is.EqualTo(Score), "only the best result counts");

        // A week later the challenge is over, and the reward for the rank arrives as a mail.
        Now = Now.AddDays(7);
        await client.SignInAgain();
        await client.LoadAccount();
        Assert.That((await client.Get<JsonMailData>(Global.URL_MailGetAll))!.items!.Count(mail => mail.Title == "mailtitle_boss"), Is.GreaterThan(0), "the ranking pays at the week's end");
    }

    /// <summary>Two players have the same score, and one has changed his name.</summary>
    [Test]
    public async Task Everybody_sees_the_same_ranking()
    {
        Server.Store.IsShared = false; // a shared server would doubt such scores
        using Client other = new(Server.Address, "G2");
        await other.SignIn();
        await other.LoadAccount();
        const int Score = 150_000;
        // The order matters: `client` reaches the score first, and the check of the ranks below
        // expects its line before that of `other`.
        await Fight(client, Score);
        await Fight(other, Score);
        // The name changes after the fight, so the ranking must show the present name and not the
        // one from the time of the result.
        await client.Post<jGoodsData>(Global.URL_PlayerName, new jPlayerNameBody { playerName = "Rowena" });

        var (seenByClient, seenByOther) = (await Ranking(client), await Ranking(other));
        Assert.That(seenByClient.items!.Select(line => (line.Rank, line.PlayerName)), Is.EqualTo(seenByOther.items!.Select(line => (line.Rank, line.PlayerName))));
        // Exactly two lines have this score, and their ranks are those that the two players were
        // told as their own. A tie must not be resolved differently for each viewer.
        Assert.That(
            seenByClient.items!.Where(line => line.BossRatingMax == Score).Select(line => line.Rank),
            Is.EqualTo(new[] { seenByClient.MyRank, seenByOther.MyRank }));
        Assert.That(seenByOther.items!.Select(line => line.PlayerName), Has.One.EqualTo("Rowena"));

        Server.Store.Block(account.authData!.UserCode, "Be kind.");
        Assert.That((await Ranking(other)).items!.Select(line => line.PlayerName), Has.None.EqualTo("Rowena"));

        Server.Store.Block(account.authData!.UserCode, "");
        // A much weaker fight brings the player back into the ranking. The line shows the old
        // 150,000, so the block has not erased the best score and 1000 has not replaced it.
        await Fight(client, score: 1000);
        var returned = (await Ranking(other)).items!.Single(line => line.PlayerName == "Rowena");
        Assert.That(returned.BossRatingMax, Is.EqualTo(Score), "a player whose block was lifted returns to the ranking");

        // Both players report the party of the first one; the results differ just in who sends
        // them and in the score.
        async Task Fight(Client player, int score)
        {
            await player.Get<ErrorCodeMsg>(Global.URL_BsChJoin);
            await player.Post<JsonBsChClearData>(Global.URL_BsChClear, BossResult(party[0], score, party));
        }

        static async Task<JsonBsChRankData> Ranking(Client player) => (await player.Get<JsonBsChRankData>(Global.URL_BsChRank))!;
    }

    [Test]
    public async Task Arena()
    {
        const int WinPoints = 17, LosePoints = 15;
        var info = (await client.Get<JsonPvpInfo>(Global.URL_PvpInfo))!;
        // This object is reused for the fights below, where `IdEnemy` alone changes. The character
        // in `CharID` is there to show that the server doesn't adopt it.
        JsonPvpSave ownParty = new() { BattleCharInfo = Fighters, Point = 40, CharID = party[0] };
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_PvpPresetSelect, ownParty), Is.Not.Null);
        var rivals = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!;
        Assert.That(rivals.Select(rival => rival.BattleCharInfoEnemy.Length), Is.EqualTo(new[] { 8, 8, 8, 8, 8 }), "five rivals with eight places each");
        ownParty.IdEnemy = rivals[0].ID;
        Assert.That((await client.Post<jGoodsData>(Global.URL_PvpBattleStart, ownParty))!.PvpJoin, Is.EqualTo(4), "tickets that are left");
        Now = Now.AddSeconds(10);
        var won = (await client.Post<JsonPvpRank>(Global.URL_PvpBattleEnd, ArenaResult(rivals[0].ID)))!;
        Assert.That((won.pvpPlayData!.Score, won.records![0].EnemyName), Is.EqualTo((info.pvpPlayData!.Score + WinPoints, rivals[0].PlayerName)));
        Assert.That(won.items, Has.Length.EqualTo(10), "lines of the ranking");
        Assert.That(won.pvpPlayData.CharID, Is.EqualTo(-1), "the player has chosen no character for the home screen, whatever the game has sent");
        Assert.That(won.records[0].MyBattleStar[0], Is.EqualTo(MasterData.Characters[party[0]].BaseStar), "the server takes the stars from its own data");
        await client.Post<jGoodsData>(Global.URL_PvpBattleStart, ownParty);
        Assert.That(client.Code, Is.EqualTo(Unknown), "each rival can be fought only once");

        // Starts a fight and never reports its end. Asking for new rivals closes it, and the score
        // falls by 15: from 17 points above the start to 2 above it.
        ownParty.IdEnemy = rivals[1].ID;
        await client.Post<jGoodsData>(Global.URL_PvpBattleStart, ownParty);
        await client.Post<JsonPvpMatch>(Global.URL_PvpMatchRefreshDia);
        var afterLeaving = (await client.Get<JsonPvpInfo>(Global.URL_PvpInfo))!;
        Assert.That(afterLeaving.pvpPlayData!.Score, Is.EqualTo(won.pvpPlayData.Score - LosePoints), "a fight that was left counts as lost");

        var daily = (await client.Get<JsonPvpRewardData>(Global.URL_PvpReward))!.DailyRewards!;
        Assert.That(await client.Post<ErrorCodeMsg>(Global.URL_PvpRewardGet, new jIdLvBody(daily[0].ID)), Is.Not.Null);
        // The same claim without an idempotency key counts as a second one and is refused, because
        // the reward was already taken.
        await client.Post<ErrorCodeMsg>(Global.URL_PvpRewardGet, new jIdLvBody(daily[0].ID));
        Assert.That(client.Code, Is.EqualTo(StateDiffers));
    }

    /// <summary>A better score of the day earns a better reward, which replaces the lower ones.</summary>
    [Test]
    public async Task The_best_score_of_the_day_chooses_the_reward()
    {
        var rewards = (await client.Get<JsonPvpRewardData>(Global.URL_PvpReward))!.DailyRewards!;
        // The score is exactly the least that the third reward asks for, so the limit itself must
        // count as reached.
        Change(client, player => (player.Arena.DailyBestScore, player.Arena.DailyRewGet) = (rewards[2].CondMin, Global.IHAVE_GET));
        List<int> paid = [];
        // Tries the rewards one after another; a refusal shows as null. Lower ones are refused
        // although the score would suffice for them, and the third must still be available after
        // those attempts.
        foreach (var reward in rewards)
        {
            if (await client.Post<ErrorCodeMsg>(Global.URL_PvpRewardGet, new jIdLvBody(reward.ID)) != null)
                paid.Add(reward.ID);
        }
        Assert.That(paid, Is.EqualTo(new[] { rewards[2].ID }));
    }

    [Test]
    public async Task Rivals_who_were_all_fought_are_replaced_when_others_are_free()
    {
        await client.Get<JsonPvpInfo>(Global.URL_PvpInfo);
        // Uses up the free replacement, so that the player who has fought all rivals really has to
        // wait.
        await client.Post<JsonPvpMatch>(Global.URL_PvpMatchRefresh); // the next one is free in ten minutes
        Change(client, player => Array.ForEach(player.Rivals, rival => rival.BattleAvail = false));
        Assert.That(await CanFight(), Is.False);
        // The wait of ten minutes is over. The list is merely read again, so the server replaces
        // the rivals on its own when it is asked for them.
        Now = Now.AddHours(1);
        Assert.That(await CanFight(), Is.True);

        async Task<bool> CanFight() => (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!.Any(rival => rival.BattleAvail);
    }

    [Test]
    public async Task Rivals_keep_their_strength_until_the_season_ends()
    {
        var shown = await ShownPlayers();
        // Kept in a variable because `Fighters` builds new objects on each access, and changes
        // made to them would be lost.
        var fighters = Fighters;
        Array.ForEach(fighters, fighter => fighter.CurHp *= 1000);
        await client.Post<ErrorCodeMsg>(Global.URL_PvpPresetSelect, new JsonPvpSave { BattleCharInfo = fighters, Point = 1000 });
        // Now the heroes themselves become stronger, beyond the inflated stats in the request.
        // Neither may change the names or the power of the players shown.
        Change(client, player => Array.ForEach(player.Characters, hero => hero.ReinStep += 100));
        Assert.That(await ShownPlayers(), Is.EqualTo(shown), "rivals don't grow with the player");
        // Leads into a new season, in which the rivals are chosen anew and may take the growth of
        // the heroes into account.
        Now = Now.AddDays(28);
        await client.SignInAgain();
        await client.Get<JsonPvpInfo>(Global.URL_PvpInfo);
        Assert.That((await ShownPlayers()).Average(rival => rival.Power), Is.GreaterThan(2 * shown.Average(rival => rival.Power)), "the new rivals match the stronger player");

        // Those in the ranking and those offered as rivals.
        async Task<(string Name, int Power)[]> ShownPlayers() =>
        [
            .. (await client.Get<JsonPvpRank>(Global.URL_PvpRank))!.items!.Select(line => (line.PlayerName, line.Point)),
            .. (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!.Select(rival => (rival.PlayerName, rival.Point)),
        ];
    }

    /// <summary>
    /// A player who has fought once is offered to others as a rival, also while he is offline. Both are much stronger than bots with their scores, as on the first
    /// days of a season.
    /// </summary>
    [TestCase(0, true)]
    [TestCase(20, false, TestName = "A much stronger player isn't offered as a rival")]
    public async Task A_player_who_has_fought_is_offered_as_a_rival(int moreReinSteps, bool isOffered)
    {
        // With 0 extra steps both players are about equally strong, as `other` gets the same
        // operator level below. With 20 the first one is too strong to be offered.
        Change(client, player =>
        {
            player.Play.OperatorLevel = sPlayData.MaxOpLevel;
            Array.ForEach(player.Characters, hero => hero.ReinStep += moreReinSteps);
            player.Arena.BestScore = 5000; // from earlier fights: rivals are found by the present score
        });
        JsonPvpSave ownParty = new() { BattleCharInfo = Fighters, Point = 1_000_000 };
        ownParty.BattleCharInfo[0].CurDef = long.MaxValue; // a value that the server must not believe
        await client.Get<JsonPvpInfo>(Global.URL_PvpInfo);
        ownParty.IdEnemy = (await client.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items![0].ID;
        await client.Post<jGoodsData>(Global.URL_PvpBattleStart, ownParty);
        Now = Now.AddSeconds(10);
        // Ends the one fight that makes the player eligible as a rival.
        await client.Post<JsonPvpRank>(Global.URL_PvpBattleEnd, ArenaResult(ownParty.IdEnemy));
        // The player moves the first hero to the last place.
        (ownParty.BattleCharInfo[0], ownParty.BattleCharInfo[^1]) = (ownParty.BattleCharInfo[^1], ownParty.BattleCharInfo[0]);
        // Saved after the fight and in another order, so that the check below can tell the party
        // saved last from the one that fought.
        await client.Post<ErrorCodeMsg>(Global.URL_PvpPresetSave, ownParty);

        using Client other = new(Server.Address, "G2");
        await other.SignIn();
        await other.LoadAccount();
        Change(other, player => player.Play.OperatorLevel = sPlayData.MaxOpLevel);
        await other.Get<JsonPvpInfo>(Global.URL_PvpInfo);
        var rivals = (await other.Get<JsonPvpMatch>(Global.URL_PvpMatch))!.items!;
        var offered = Array.Find(rivals, rival => rival.PlayerName == account.playData!.PlayerName);
        // The list has five rivals in both cases, so a player who isn't offered leaves no gap.
        Assert.That((rivals.Length, offered != null), Is.EqualTo((5, isOffered)));
        if (offered == null)
            return;
        Assert.That(offered.BattleCharInfoEnemy.Select(hero => hero.ID), Is.EqualTo(ownParty.BattleCharInfo.Select(hero => hero.ID)), "the rival has the party that he saved last");
        Assert.That(offered.BattleCharInfoEnemy.Max(hero => hero.CurDef), Is.LessThan(1000), "the server calculates the stats itself and doesn't take those that the game sent");
        await other.Post<jGoodsData>(Global.URL_PvpBattleStart, new JsonPvpSave { IdEnemy = offered.ID, BattleCharInfo = Fighters });
        Assert.That(other.Code, Is.EqualTo(Client.NoError));
        var lost = (await other.Post<JsonPvpRank>(Global.URL_PvpBattleEnd, ArenaResult(offered.ID, isWon: false)))!;
        Assert.That(lost.records![0].EnemyName, Is.EqualTo(offered.PlayerName));
        // The opponent still fits `other` as well as before, so the fight just reported is what
        // must keep him out of the new list.
        var newRivals = (await other.Post<JsonPvpMatch>(Global.URL_PvpMatchRefreshDia))!.items!;
        Assert.That(newRivals.Select(rival => rival.ID), Has.None.EqualTo(offered.ID), "a rival who was fought is replaced");
    }

    /// <summary>
    /// Days 6, 13 and 27 are the last of one, two and four weeks counted from the start, where a
    /// gap between two events would show. 45 and 300 lie far beyond the first ones.
    /// </summary>
    [TestCase(0)]
    [TestCase(6)]
    [TestCase(13)]
    [TestCase(27)]
    [TestCase(45)]
    [TestCase(300)]
    public async Task All_modes_and_events_are_open_on_every_day(int days)
    {
        // The clock moves before the newcomer signs in, so the account is created on that day and
        // must find running events without having seen earlier ones.
        Now = Now.AddDays(days);
        using Client newcomer = new(Server.Address);
        await newcomer.SignIn();
        var start = await newcomer.LoadAccount();
        var arena = (await newcomer.Get<JsonPvpInfo>(Global.URL_PvpInfo))!;
        // The arena's end comes from a separate request, because it isn't part of the loaded
        // account. An event that ends exactly now would count as closed.
        DateTime[] ends = [start.evDgData!.EndAt, start.SpDgData!.EndAt, start.bossChallengeData!.EndAt, arena.pvpData!.EndAt];
        Assert.That(ends, Is.All.GreaterThan(Now));
        Assert.That(start.playPayEventData, Is.Not.Null);
        Assert.That(start.eventDatas!.items!.Select(row => row.LimitDate), Is.All.GreaterThan(Now));
    }
}
