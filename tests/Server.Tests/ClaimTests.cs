using Game;

namespace Server.Tests;

/// <summary>Claims of the game that the server checks against its own data.</summary>
class ClaimTests : PlayerFixture
{
    static dAchieveData AchievementFor(int condition) => MasterData.Tables.achieveDatas!.Single(row => row.CondType == condition);

    [TestCase(5, Unknown)]
    [TestCase(6, NoError)]
    public async Task Only_a_hero_with_six_stars_can_become_a_partner(int stars, eErrorCode code)
    {
        var hero = MasterData.Tables.charDatas![1].ID;
        Change(client, player => (player.Owned(hero).Level, player.Owned(hero).CurStar) = (1, stars));
        await client.Post<JsonKanoGoodsData>(Global.URL_KanoKano, new jIdLvBody(hero));
        Assert.That(client.Code, Is.EqualTo(code));
    }

    /// <param name="boxes">Boxes that the player has received, as the server has counted them. The first level of the achievement needs 10.</param>
    [TestCase(9, InvalidRequest)]
    [TestCase(10, NoError)]
    public async Task The_box_achievement_needs_the_servers_own_count(int boxes, eErrorCode code)
    {
        Change(client, player => player.Boxes.AccumEBox = boxes);
        await client.Post<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(AchievementFor(Global.COND_EBoxCnt).ID, 1));
        Assert.That(client.Code, Is.EqualTo(code));
    }

    [Test]
    public async Task A_completed_achievement_goes_on_when_its_table_gets_more_levels()
    {
        var achievement = AchievementFor(Global.COND_EBoxCnt);
        Change(client, player =>
        {
            var state = player.Achievements.Single(row => row.ID == achievement.ID);
            // As it was saved when the table had one level less.
            (state.Level, state.IHave, player.Boxes.AccumEBox) = (achievement.MaxLevel - 1, Global.IHAVE_HAVE, 1_000_000);
        });
        await client.LoadAccount();
        await client.Post<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(achievement.ID, achievement.MaxLevel));
        Assert.That(client.Code, Is.EqualTo(NoError));
        await client.Post<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(achievement.ID, achievement.MaxLevel + 1));
        Assert.That(client.Code, Is.EqualTo(StateDiffers), "there is no further level");
    }

    [TestCase(-1)]
    [TestCase(99)]
    public async Task A_world_map_that_doesnt_exist_cant_be_won(int type)
    {
        await client.Post<ErrorCodeMsg>(Global.URL_EpClear, new jEpClearBody { Type = type }); // without heroes, whose wins would be checked too
        Assert.That((client.Code, StateOf(client).Counts[Global.COND_EpClear]), Is.EqualTo((InvalidRequest, 0)));
    }

    [Test]
    public async Task Heroes_also_win_world_maps_that_the_table_got_later()
    {
        var hero = MasterData.Tables.charDatas![1].ID;
        Change(client, player =>
        {
            player.Play.StageBest = MasterData.Tables.worldmapDatas![0].MaxStage;
            player.Owned(hero).Level = 1;
            player.Owned(hero).EpWin = []; // as it was saved when the table had no world map
        });
        await client.LoadAccount();
        await client.Post<ErrorCodeMsg>(Global.URL_EpClear, new jEpClearBody { BattleChar = [hero] });
        Assert.That(StateOf(client).Owned(hero).EpWin[0], Is.EqualTo(1));
    }

    /// <summary>The game repeats a request when no reply comes within a minute.</summary>
    [Test]
    public async Task A_repeated_report_of_a_won_world_map_counts_once()
    {
        Change(client, player => player.Play.StageBest = MasterData.Tables.worldmapDatas![0].MaxStage);
        client.IdempotencyKey = "repeated";
        for (var time = 0; time < 2; time++)
        {
            await client.Post<ErrorCodeMsg>(Global.URL_EpClear, new jEpClearBody());
            Now = Now.AddMinutes(1);
        }
        Assert.That(StateOf(client).Counts[Global.COND_EpClear], Is.EqualTo(1));
    }

    /// <summary>
    /// The result of a run reaches the server a day later, when the player no longer has the relic that raises the reward, or after the server's clock was
    /// set back.
    /// </summary>
    [Test]
    public async Task A_late_report_of_a_won_run_pays_the_same([Values] bool isClockSetBack)
    {
        var relicForShards = MasterData.Tables.bootyDatas!.First(relic => relic.arEfcType.Contains(Global.EFC_IndexIncArtfPoint)).ID;
        var dungeon = DungeonOfToday;
        Change(client, player => player.Relics = [new() { ID = relicForShards, Level = MasterData.Constants.I_BootyMaxLevel }]);
        await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(dungeon));
        if (!isClockSetBack)
            Change(client, player => player.Relics = []);
        Now = isClockSetBack ? Now.AddHours(-1) : Now.AddDays(1);
        await client.SignInAgain();
        const float factorForShards = 2.5f; // that of the relic
        var goods = (await client.Post<JsonEBoxGoodsData>(Global.URL_DgClear, new jDgClearBody { Type = dungeon, AddArtfPoint = factorForShards }))!.goods!;
        Assert.That(goods._GameArtfPoint, Is.EqualTo("100"), "40 for the run, times the factor");
        ExpectNoDoubts();
    }

    /// <summary>The server's clock was ten hours ahead and is corrected. By its time, the player has then played for only a minute.</summary>
    [Test]
    public async Task Ten_hours_of_progress_are_accepted_after_the_clock_was_corrected()
    {
        var uploads = 0;
        Now = Now.AddHours(10);
        await Upload(stage: 1);
        Change(client, player => (player.Play.StageBest, player.Play.ReinCount) = (200, 5));
        Now = Now.AddHours(-10).AddMinutes(1);
        await client.SignInAgain();
        for (var level = 1; level <= 3; level++)
        {
            await client.Post<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(AchievementFor(Global.COND_ReinCnt).ID, level));
            Assert.That(client.Code, Is.EqualTo(NoError), "the server believes the rebirths");
        }
        await Upload(stage: 201);
        Assert.That(StateOf(client).Play.StageBest, Is.EqualTo(201));
        ExpectNoDoubts();

        async Task Upload(long stage)
        {
            await client.SignInAgain();
            uploads++;
            var laterThanBefore = Now.AddDays(uploads); // the server ignores an upload that is older than the last one
            await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData
            {
                playData = new() { StageBest = stage, ReinCount = 5, LatestConnect = laterThanBefore },
            });
        }
    }

    /// <summary>The result of the won run was sent late, when the player had already begun another.</summary>
    [Test]
    public async Task A_result_is_accepted_while_another_run_is_open()
    {
        await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin);
        Now = Now.AddMinutes(2);
        await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(DungeonOfToday));
        const int score = 12_000;
        var hero = account.charDatas.items!.First(hero => hero.Level > 0).ID;
        var reply = (await client.Post<JsonBsChClearData>(Global.URL_BsChClear, BossResult(hero, score)))!;
        Assert.That(reply.playBossChallenge!.BossRatingMax, Is.EqualTo(score));
        ExpectNoDoubts();
    }

    /// <summary>The reply got lost. The repeated request still reports the gold, which the server has removed with the first one.</summary>
    [Test]
    public async Task A_repeated_rebirth_request_isnt_doubted()
    {
        Change(client, player => player.Play.GameGold = BigInteger.WithZeros(1, 60));
        var play = (await client.LoadAccount()).playData!;
        for (var time = 0; time < 2; time++)
            await client.Post<JsonReinResultData>(Global.URL_ReinReturn, new JsonReinMainData { ReturnType = ReinPlan.Normal, playData = play });
        Assert.That(client.Code, Is.EqualTo(NoError));
        ExpectNoDoubts();
    }
}
