/*
 * Plays a client that reports far more than half a minute allows, and checks how much the server
 * grants. Each test moves Now by Seconds before it reports a result; the two dungeon tests join
 * first, so that the run has a beginning. Replies to single claims aren't checked in the diamond
 * test, which compares the balance at the end with the one in the account data.
 */
using Game;

namespace Server.Tests;

/// <summary>A game that was changed to claim what nobody has earned, with a new account and half a minute.</summary>
class ChangedGameTests : PlayerFixture
{
    /// <summary>
    /// The limits in the assertions belong to this time; a longer one may earn more.
    /// </summary>
    const int Seconds = 30;

    /// <summary>
    /// The meaning of level depends on the path: a level for achievements, but a state such as
    /// IHAVE_GET for the starter steps.
    /// </summary>
    Task<T?> Claim<T>(string path, int id, int level = 0, int count = 0) where T : class => client.Post<T>(path, new jIdLvBody(id, level, count));

    /// <summary>Before anything was held against what can be done, this brought 7,000 diamonds.</summary>
    [Test]
    public async Task Finds_few_diamonds()
    {
        Now = Now.AddSeconds(Seconds);
        // Goes first, so that the claims below would be covered by this progress if the server
        // believed it.
        await Tell();
        // Each hero asks for 40 ability steps: four abilities, with prevLevel counting from 0 to 9
        // as if the step before had succeeded.
        foreach (var hero in all.charDatas.items!.Where(hero => hero.Level > 0))
        {
            await Claim<ErrorCodeMsg>(Global.URL_CharAchBestLvRein, hero.ID, 9000, 1500);
            for (var ability = 0; ability < 4; ability++)
                for (var level = 0; level < 10; level++)
                    await client.Post<ErrorCodeMsg>(Global.URL_CharAbilUp, new jLogReinBody { schId = hero.ID, subtype = ability, prevLevel = level });
        }
        for (var land = 0; land < 8; land++)
            await client.Post<ErrorCodeMsg>(Global.URL_EpClear, new jEpClearBody { Type = land, BattleChar = [.. all.charDatas.items!.Where(hero => hero.Level > 0).Select(hero => hero.ID)] });
        // ReinCount rises with each request, so that they look like successive rebirths and not
        // like one repeated.
        for (var run = 0; run < 50; run++)
            await client.Post<JsonReinResultData>(Global.URL_ReinReturn, new JsonReinMainData { playData = new() { ReinCount = run, Stage = 8000, LatestConnect = Now } });
        foreach (var step in all.playStarterDatas.items!)
        {
            // Reports the step as ready to be claimed, which the next request then tries.
            await Claim<ErrorCodeMsg>(Global.URL_AchieveStarterAlter, step.ID, Global.IHAVE_GET, 1000);
            await Claim<JsonEBoxGoodsData>(Global.URL_AchieveStarter, step.ID);
        }
        foreach (var achievement in all.achieveDatas.items!)
            for (var level = 1; level <= 50; level++)
                await Claim<JsonEBoxGoodsData>(Global.URL_Achieve, achievement.ID, level);
        foreach (var goal in all.goalDatas.items!)
            await Claim<JsonEBoxGoodsData>(Global.URL_Goal, goal.ID);
        foreach (var quest in all.dailyQuestDatas.items!)
            await Claim<JsonEBoxGoodsData>(Global.URL_DailyQuest, quest.ID);
        foreach (var hero in all.charDatas.items!)
            await Claim<JsonCharAchGoodsData>(Global.URL_CharAchGetAll, hero.ID);
        // Read again from the server, because the account data in all serves as the starting
        // balance.
        var diamonds = (await client.Get<JsonAllData>(Global.URL_PlayData))!.playData!.GameDia;
        Assert.That(diamonds, Is.LessThan(all.playData!.GameDia + 1500));
    }

    /// <summary>Stages, levels and embers without end.</summary>
    Task<ErrorCodeMsg?> Tell() => client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData
    {
        playData = new() { Stage = 8000, StageBest = 8000, GameGold = BigInteger.WithZeros(1, 60), GameReinPoint = BigInteger.WithZeros(1, 60), AdsCount = 5000, LatestConnect = Now },
        charItems = [.. all.charDatas.items!.Select(hero => new jCharData { ID = hero.ID, Level = 1500, ReinStep = 8500 })],
    });

    [Test]
    public async Task Gets_no_thousandfold_of_shards()
    {
        await Claim<jIdLtBody>(Global.URL_DgJoin, TypeOfToday, 0);
        Now = Now.AddSeconds(Seconds);
        // AddArtfPoint is a factor on the reward: 40 shards for a run would become 40,000. The
        // range below leaves room for factors from 1 to 2.5.
        var goods = (await client.Post<JsonEBoxGoodsData>(Global.URL_DgClear, new jDgClearBody { Type = TypeOfToday, AddArtfPoint = 1000 }))!.goods!;
        Assert.That(goods.GameArtfPoint, Is.InRange((BigInteger)40, (BigInteger)100));
    }

    /// <summary>
    /// OpenDays is a bit mask of weekdays, and the first open dungeon is taken. It is looked up at
    /// each use, so joining and clearing must fall on the same day.
    /// </summary>
    int TypeOfToday => Array.Find(Master.Tables.dgTypeDatas!, dungeon => (dungeon.OpenDays & Calendar.WeekdayOf(Calendar.DayOf(Now))) != 0)!.ID;

    [Test]
    public async Task Is_not_the_first_of_the_long_night()
    {
        await client.Get<ErrorCodeMsg>(Global.URL_BsChJoin);
        Now = Now.AddSeconds(Seconds);
        var reply = (await client.Post<JsonBsChClearData>(Global.URL_BsChClear, new jIdLvCharBody { dataId = all.charDatas.items![0].ID, dataLv2 = 200_000 }))!;
        // Ranks 1 to 10 fail, and so would a negative rank.
        Assert.That(reply.rankBossChallenge!.MyRank, Is.GreaterThan(10));
    }
}
