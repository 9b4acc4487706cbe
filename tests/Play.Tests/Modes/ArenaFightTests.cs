using System.Collections;
using Bench;
using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>Who plays alone meets rivals whom the server makes up. These are real fights against them, without the screens.</summary>
class ArenaFightTests : NewPlayer, IStageLoop
{
    /// <summary>Times of the arena's own speed. The rules are the same at each.</summary>
    const float Haste = 4;

    readonly JsonPvpSave side = new();
    BattleMgr battle = null!;
    bool? won;

    [SetUp]
    public void TakeField()
    {
        battle = World.Root.Add(new BattleMgr { gameMgr = this });
        World.Root.Add(new PvpMgr());
        var store = newcomer.Server.Store;
        store.Together(() =>
        {
            var user = store.UserOf(DataMgr.Instance.strAccessToken);
            var player = store.PlayerOf(user)!;
            Array.ForEach(player.Characters, one => one.Level = 1);
            player.Play.GameDia = 1_000_000;
            store.Keep(user, player);
        });
        newcomer.Reload();
        DataMgr.pvpData = Ask<JsonPvpInfo>(Global.URL_PvpInfo).pvpData!;
        World.RunFrames(1);
        GTimeMgr.Instance.SetPvp(true, DataMgr.pvpData.TimeScale * Haste);
    }

    [Test]
    public void About_half_of_the_fights_are_won_whatever_the_player_has_grown_to()
    {
        const int Fights = 60;
        int[] heroes = [.. DataMgr.charDataList!.Select(one => one.ID)];
        List<int> wins = [], places = [100];
        foreach (var (from, count, stars, rebirths) in new[] { (0, 3, 0, 0), (0, 5, 1, 10), (0, 8, 2, 100), (8, 8, 2, 100), (16, 8, 3, 1000) })
        {
            foreach (var hero in DataMgr.charDataList!)
                (hero.CurStar, hero.ReinStep) = (Math.Min(hero.BaseStar + stars, 6), rebirths);
            wins.Add(Fight(Fights, new PartyChar(heroes[from..(from + count)])));
            places.Add(Ask<JsonPvpRank>(Global.URL_PvpRank).MyRank);
        }
        TestContext.Out.WriteLine($"won {string.Join(", ", wins)} of {Fights} each, places {string.Join(", ", places)}");
        Assert.That(wins, Is.All.InRange(Fights * 0.4, Fights * 0.6));
        Assert.That(places[^1], Is.LessThan(10), "he climbs");
    }

    int Fight(int count, PartyChar party)
    {
        PvpMgr.SSetParty(party.chars);
        var own = PvpMgr.SGetFriendlyData();
        side.SetPlayerInfo(0, 1, party.chars[0], PvpMgr.SCalcFriendlyBattlePow(), [.. own.Select(jBattleCharInfo.Of)]);
        Ask<ErrorCodeMsg>(Global.URL_PvpPresetSave, side);
        var wins = 0;
        for (jPvpMatch[] rivals = []; count > 0; count--)
        {
            if (rivals is [])
                rivals = [.. Ask<JsonPvpMatch>(Global.URL_PvpMatch).items!.Where(one => one.BattleAvail)];
            if (rivals is [])
                rivals = Ask<JsonPvpMatch>(Global.URL_PvpMatchRefreshDia, isPost: true).items!;
            var rival = rivals[Chance.Range(0, rivals.Length)];
            rivals = [.. rivals.Where(one => one != rival)];
            side.SetEnemyInfo(rival.ID, 1, 1, rival.Point, rival.BattleCharInfoEnemy);
            Ask<jGoodsData>(Global.URL_PvpBattleStart, side);
            var isWon = Fight(own, [.. rival.BattleCharInfoEnemy.Select(one => new sBattleCharInfo(one))]);
            Ask<JsonPvpRank>(Global.URL_PvpBattleEnd, new jIdLvDescBody { dataId = rival.ID, dataLv = isWon ? 2 : 1 });
            wins += isWon ? 1 : 0;
        }
        return wins;
    }

    bool Fight(sBattleCharInfo[] party, sBattleCharInfo[] rivals)
    {
        won = null;
        World.Root.Run(Open());
        for (var end = Clock.Time + DataMgr.constData.BattleTime * DataMgr.pvpData.TimeScale; won == null && Clock.Time < end;)
            World.RunFrames(1);
        battle.StopBattle(true);
        return won == true;

        IEnumerator Open()
        {
            yield return battle.SetBattlePvp(party, rivals);
            yield return battle.StartBattlePvp();
        }
    }

    static T Ask<T>(string path, object? body = null, bool isPost = false) where T : class
    {
        Request<T> request = new(path) { Body = body, Posts = isPost };
        Newcomer.Finish(World.Root.Run(request.Send()));
        return request.Reply!;
    }

    void IStageLoop.FriendlyWin() => won = true;
    void IStageLoop.EnemyWin() => won = false;
    void IStageLoop.AddGoldByEfc(BigInteger biaddtotal, float fdelay) { }
}
