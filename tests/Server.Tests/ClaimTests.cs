using Game;

namespace Server.Tests;

/// <summary>Claims of the game that the server checks against its own data.</summary>
class ClaimTests : PlayerFixture
{
    [TestCase(5, Unknown)]
    [TestCase(6, NoError)]
    public async Task Only_a_hero_with_six_stars_can_become_a_partner(int stars, eErrorCode code)
    {
        var hero = MasterData.Tables.charDatas![1].ID;
        Change(client, player => (player.Owned(hero).Level, player.Owned(hero).CurStar) = (1, stars));
        await client.Post<JsonKanoGoodsData>(Global.URL_KanoKano, new jIdLvBody(hero));
        Assert.That(client.Code, Is.EqualTo(code));
    }

    [TestCase(9, InvalidRequest)]
    [TestCase(10, NoError)]
    public async Task The_box_achievement_needs_the_servers_own_count(int boxes, eErrorCode code)
    {
        Change(client, player => player.Boxes.AccumEBox = boxes);
        await client.Post<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(MasterData.Tables.achieveDatas!.Single(row => row.CondType == Global.COND_EBoxCnt).ID, 1));
        Assert.That(client.Code, Is.EqualTo(code));
    }

    [Test]
    public async Task A_completed_achievement_goes_on_when_its_table_gets_more_levels()
    {
        var boxes = MasterData.Tables.achieveDatas!.Single(row => row.CondType == Global.COND_EBoxCnt);
        Change(client, player =>
        {
            var state = player.Achievements.Single(row => row.ID == boxes.ID);
            (state.Level, state.IHave, player.Boxes.AccumEBox) = (boxes.MaxLevel - 1, Global.IHAVE_HAVE, 1_000_000);
        });
        await client.Get<JsonAllData>(Global.URL_PlayData);
        await client.Post<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(boxes.ID, boxes.MaxLevel));
        Assert.That(client.Code, Is.EqualTo(NoError));
    }

    /// <summary>The game repeats a request when no reply comes within a minute.</summary>
    [Test]
    public async Task A_repeated_report_of_a_won_world_map_counts_once()
    {
        Change(client, player => player.Play.StageBest = MasterData.Tables.worldmapDatas![0].MaxStage);
        client.IdempotencyKey = "7";
        for (var time = 0; time < 2; time++, Now = Now.AddMinutes(1))
            await client.Post<ErrorCodeMsg>(Global.URL_EpClear, new jEpClearBody());
        Change(client, player => Assert.That(player.Counts[Global.COND_EpClear], Is.EqualTo(1)));
    }

    /// <summary>The reply got lost. Before the result is sent again, the player goes on for a day, or the server's clock is set back.</summary>
    [Test]
    public async Task A_late_report_of_a_won_run_pays_the_same([Values] bool isLate)
    {
        var horn = MasterData.Tables.bootyDatas!.First(relic => relic.arEfcType.Contains(Global.EFC_IndexIncArtfPoint));
        var type = Array.Find(MasterData.Tables.dgTypeDatas!, dungeon => (dungeon.OpenDays & Calendar.WeekdayOf(Calendar.DayOf(Now))) != 0)!.ID;
        Change(client, player => player.Relics = [new() { ID = horn.ID, Level = MasterData.Constants.I_BootyMaxLevel }]);
        await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(type));
        if (isLate)
            Change(client, player => player.Relics = []);
        Now = isLate ? Now.AddDays(1) : Now.AddHours(-1);
        await client.SignIn("token", new() { refresh = client.Refresh });
        const float boosted = 2.5f;
        var goods = (await client.Post<JsonEBoxGoodsData>(Global.URL_DgClear, new jDgClearBody { Type = type, AddArtfPoint = boosted }))!.goods!;
        Assert.That(goods._GameArtfPoint, Is.EqualTo("100"));
        Assert.That(Lines, Has.None.Contains(RequestContext.ImplausiblePrefix));
    }

    /// <summary>The server's clock was ahead and was corrected, so that by it the player has played for only a minute.</summary>
    [Test]
    public async Task Ten_hours_of_progress_are_accepted_after_the_clock_was_corrected()
    {
        await Upload(stage: 1, Now = Now.AddHours(10));
        Change(client, player => (player.Play.StageBest, player.Play.ReinCount) = (200, 5));
        Now = Now.AddHours(-10).AddMinutes(1);
        await client.SignIn("token", new() { refresh = client.Refresh });
        for (var level = 1; level <= 3; level++)
            await client.Post<JsonEBoxGoodsData>(Global.URL_Achieve, new jIdLvBody(MasterData.Tables.achieveDatas!.Single(row => row.CondType == Global.COND_ReinCnt).ID, level));
        await Upload(stage: 201, Now);
        Change(client, player => Assert.That(player.Play.StageBest, Is.EqualTo(201)));
        Assert.That(Lines, Has.None.Contains(RequestContext.ImplausiblePrefix));

        async Task Upload(long stage, DateTime now)
        {
            await client.SignIn("token", new() { refresh = client.Refresh });
            await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = new() { StageBest = stage, ReinCount = 5, LatestConnect = now.AddDays(stage) } });
        }
    }

    /// <summary>The result of the won run was sent late, when the player had already begun another.</summary>
    [Test]
    public async Task A_result_is_accepted_while_another_run_is_open()
    {
        await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin);
        Now = Now.AddMinutes(2);
        var type = Array.Find(MasterData.Tables.dgTypeDatas!, dungeon => (dungeon.OpenDays & Calendar.WeekdayOf(Calendar.DayOf(Now))) != 0)!.ID;
        await client.Post<jIdLtBody>(Global.URL_DgJoin, new jIdLvBody(type));
        const int score = 12_000;
        var hero = all.charDatas.items!.First(hero => hero.Level > 0).ID;
        var reply = (await client.Post<JsonBsChClearData>(Global.URL_BsChClear, new jIdLvCharBody { dataId = hero, dataLv2 = score }))!;
        Assert.That(reply.playBossChallenge!.BossRatingMax, Is.EqualTo(score));
        Assert.That(Lines, Has.None.Contains(RequestContext.ImplausiblePrefix));
    }

    /// <summary>The reply got lost. The repeated request still reports the gold, which the server has removed with the first one.</summary>
    [Test]
    public async Task A_repeated_rebirth_request_isnt_doubted()
    {
        Change(client, player => player.Play.GameGold = BigInteger.WithZeros(1, 60));
        var play = (await client.Get<JsonAllData>(Global.URL_PlayData))!.playData!;
        for (var time = 0; time < 2; time++)
            await client.Post<JsonReinResultData>(Global.URL_ReinReturn, new JsonReinMainData { ReturnType = -1, playData = play });
        Assert.That((client.Code, Lines.Count(line => line.Contains(RequestContext.ImplausiblePrefix))), Is.EqualTo((NoError, 0)));
    }
}
