using System.Collections;
using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>A player alone on a server meets rivals that the server makes up. These tests fight against them without the screens.</summary>
class ArenaFightTests : NewPlayer, IStageLoop
{
    /// <summary>Speed in relation to the arena's own. The rules are the same at any speed.</summary>
    const float Haste = 4;

    /// <summary>The record of party and rival that the server gets.</summary>
    readonly JsonPvpSave record = new();
    BattleMgr battle = null!;

    /// <summary>Whether the party has won the current fight. Null until it is decided.</summary>
    bool? hasWon;

    /// <summary>
    /// New rivals are as strong as the player. They don't grow with him, so a stronger party wins until it has climbed to rivals of its strength.
    /// </summary>
    /// <param name="kindled">Kindling steps of each hero, which make it stronger.</param>
    [TestCase(3, 10, TestName = "A new player in the arena")]
    [TestCase(8, 100, TestName = "A player with all party slots in the arena")]
    [TestCase(8, 4000, TestName = "A player of the last world maps in the arena")]
    public void A_player_twice_as_strong_climbs_until_the_rivals_match_him(int heroes, int kindled)
    {
        SetUpPlayer(heroes, kindled);
        var winsBefore = CountWins(fights: 40);
        var placeBefore = Place;
        foreach (var hero in DataMgr.charDataList)
            hero.ReinStep = 2 * kindled + 10; // twice as strong, as each step adds a tenth of the strength without any
        var firstWins = CountWins(fights: 10);
        var nextWins = CountWins(fights: 20);
        var lastWins = CountWins(fights: 40);
        TestContext.Out.WriteLine($"won {winsBefore} of 40, then twice as strong {firstWins} of 10, {nextWins} of 20 and {lastWins} of 40; from place {placeBefore} to {Place}");
        Assert.That(winsBefore, Is.InRange(14, 28), "fights won of 40 against rivals of the same strength");
        Assert.That(firstWins, Is.AtLeast(8), "fights won of 10 against weaker rivals");
        Assert.That(lastWins, Is.InRange(12, 28), "fights won of 40 when the rivals are strong enough again");
        Assert.That(Place, Is.LessThan(placeBefore));
    }

    /// <summary>The player's place in the ranking, from 1.</summary>
    static int Place => Send<JsonPvpRank>(Global.URL_PvpRank).MyRank;

    void SetUpPlayer(int heroes, int kindled)
    {
        battle = World.Root.Add(new BattleMgr { gameMgr = this });
        World.Root.Add(new PvpMgr());
        OnServer(player =>
        {
            foreach (var (index, hero) in player.Characters.Index())
                (hero.Level, hero.ReinStep) = (index < heroes ? 1 : 0, kindled); // level 0: not owned
            player.Play.GameDia = 1_000_000;
        });
        newcomer.Reload();
        DataMgr.pvpData = Send<JsonPvpInfo>(Global.URL_PvpInfo).pvpData!;
        World.RunFrames(1);
        GTimeMgr.Instance.SetPvp(bable: true, DataMgr.pvpData.TimeScale * Haste);
    }

    /// <summary>Fights against random rivals, as the arena's screens would do it.</summary>
    int CountWins(int fights)
    {
        PartyChar party = new([.. DataMgr.charDataList.Where(hero => hero.Level > 0).Select(hero => hero.ID)]);
        PvpMgr.SSetParty(party.chars);
        var ownUnits = PvpMgr.SGetFriendlyData();
        record.SetPlayerInfo(party: 0, level: 1, character: party.chars[0], point: PvpMgr.SCalcFriendlyBattlePow(), [.. ownUnits.Select(jBattleCharInfo.Of)]);
        Send<ErrorCodeMsg>(Global.URL_PvpPresetSave, record);
        var wins = 0;
        List<jPvpMatch> rivals = [];
        for (var fight = 0; fight < fights; fight++)
        {
            if (rivals.Count == 0)
                rivals = [.. Send<JsonPvpMatch>(Global.URL_PvpMatch).items!.Where(rival => rival.BattleAvail)];
            if (rivals.Count == 0) // all of today's list were fought
                rivals = [.. Send<JsonPvpMatch>(Global.URL_PvpMatchRefreshDia, isPost: true).items!];
            var rival = rivals[GameRandom.Range(0, rivals.Count)];
            rivals.Remove(rival);
            record.SetEnemyInfo(rival.ID, level: 1, character: 1, rival.Point, rival.BattleCharInfoEnemy);
            Send<jGoodsData>(Global.URL_PvpBattleStart, record);
            var isWon = Fight(ownUnits, [.. rival.BattleCharInfoEnemy.Select(hero => new sBattleCharInfo(hero))]);
            const int Lost = 1, Won = 2;
            Send<JsonPvpRank>(Global.URL_PvpBattleEnd, new jIdLvDescBody { dataId = rival.ID, dataLv = isWon ? Won : Lost });
            if (isWon)
                wins++;
        }
        return wins;
    }

    /// <returns>Whether the party has won within the arena's time limit.</returns>
    bool Fight(sBattleCharInfo[] party, sBattleCharInfo[] rivals)
    {
        hasWon = null;
        World.Root.Run(Open());
        var timeLimit = DataMgr.constData.BattleTime * DataMgr.pvpData.TimeScale; // in the game's time, so Haste doesn't count
        var end = Clock.Time + timeLimit;
        while (hasWon == null && Clock.Time < end)
            World.RunFrames(1);
        battle.StopBattle(bresetstate: true);
        return hasWon == true;

        IEnumerator Open()
        {
            yield return battle.SetBattlePvp(party, rivals);
            yield return battle.StartBattlePvp();
        }
    }

    /// <summary>Sends a request and waits for its reply.</summary>
    static T Send<T>(string path, object? body = null, bool isPost = false) where T : class
    {
        Request<T> request = new(path) { Body = body, IsPost = isPost };
        Newcomer.Finish(World.Root.Run(request.Send()));
        return request.Reply!;
    }

    void IStageLoop.FriendlyWin() => hasWon = true;
    void IStageLoop.EnemyWin() => hasWon = false;
    void IStageLoop.AddGoldByEfc(BigInteger biaddtotal, float fdelay) { }
}
