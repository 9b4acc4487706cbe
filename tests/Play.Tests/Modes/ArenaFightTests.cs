using System.Collections;
using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>A player alone on a server meets rivals that the server makes up. These tests fight against them without the screens.</summary>
class ArenaFightTests : NewPlayer, IStageLoop
{
    /// <summary>Speed in relation to the arena's own. The rules are the same at any speed.</summary>
    const float Haste = 4;

    readonly JsonPvpSave side = new();
    BattleMgr battle = null!;
    bool? won;

    /// <summary>
    /// New rivals are as strong as the player. They don't grow with him, so a stronger party wins until it has climbed to rivals of its strength.
    /// </summary>
    [TestCase(3, 10, TestName = "A new player in the arena")]
    [TestCase(8, 100, TestName = "A player with all party slots in the arena")]
    [TestCase(8, 4000, TestName = "A player of the last world maps in the arena")]
    public void A_player_twice_as_strong_climbs_until_the_rivals_match_him(int heroes, int kindled)
    {
        SetUpPlayer(heroes, kindled);
        var (before, place) = (Fight(40), Place);
        foreach (var hero in DataMgr.charDataList)
            hero.ReinStep = 2 * kindled + 10; // each step adds a tenth
        var (first, then, later) = (Fight(10), Fight(20), Fight(40));
        TestContext.Out.WriteLine($"won {before} of 40, then twice as strong {first} of 10, {then} of 20 and {later} of 40; from place {place} to {Place}");
        Assert.That(before, Is.InRange(14, 28));
        Assert.That(first, Is.AtLeast(8));
        Assert.That(later, Is.InRange(12, 28));
        Assert.That(Place, Is.LessThan(place));
    }

    static int Place => Ask<JsonPvpRank>(Global.URL_PvpRank).MyRank;

    void SetUpPlayer(int heroes, int kindled)
    {
        battle = World.Root.Add(new BattleMgr { gameMgr = this });
        World.Root.Add(new PvpMgr());
        var store = newcomer.Server.Store;
        store.InTransaction(() =>
        {
            var user = store.UserOf(DataMgr.Instance.strAccessToken);
            var player = store.PlayerOf(user)!;
            foreach (var (number, hero) in player.Characters.Index())
                (hero.Level, hero.ReinStep) = (number < heroes ? 1 : 0, kindled);
            player.Play.GameDia = 1_000_000;
            store.Save(user, player);
        });
        newcomer.Reload();
        DataMgr.pvpData = Ask<JsonPvpInfo>(Global.URL_PvpInfo).pvpData!;
        World.RunFrames(1);
        GTimeMgr.Instance.SetPvp(true, DataMgr.pvpData.TimeScale * Haste);
    }

    int Fight(int count)
    {
        PartyChar party = new([.. DataMgr.charDataList.Where(one => one.Level > 0).Select(one => one.ID)]);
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
            var rival = rivals[GameRandom.Range(0, rivals.Length)];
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
