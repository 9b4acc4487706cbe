using System.Security.Cryptography;
using System.Text;
using Engine;
using Game;

namespace Server;

/// <summary>The player's parties, his rivals, and the ranking.</summary>
partial class Arena
{
    /// <summary>
    /// The lowest and the highest score that bots end with. A player who doesn't grow passes a fifth of them. The best are several times as strong from
    /// the first day on, otherwise a player who grows fast would soon have nobody above him.
    /// </summary>
    const int LowestFinalScore = 150, HighestFinalScore = 1200;

    /// <summary>How much of the way from the lowest score to their final one bots have covered on the first day.</summary>
    const float FirstDayShare = 0.9f;

    const int OfferedRivalCount = 5;

    const int ShownCount = 10;

    /// <summary>
    /// Those near the player's score are divided into groups of this size, from the highest score to the lowest, and one of each group is offered. The nearest
    /// five would be equally strong, so he would beat all of them today and lose to all of them tomorrow.
    /// </summary>
    const int GroupSize = 5;

    const int NearCount = GroupSize * OfferedRivalCount;

    static jBattleCharInfo[] PartyOf(Player player) => player.Arena.PartyIndex == 0 ? player.ArenaParty0 : player.ArenaParty1;

    static void SaveParty(Player player, JsonPvpSave party)
    {
        Require((party.PartyIndex is 0 or 1) && party.BattleCharInfo is { Length: PartyChar.Size }, InvalidRequest);
        var members = party.BattleCharInfo.Where(member => member.ID >= 0).Select(member => member.ID).ToArray();
        Require(members.Distinct().Count() == members.Length && members.All(player.Owns), InvalidRequest);
        // Others see the party, so its stars come from the server's own data.
        foreach (var member in party.BattleCharInfo)
        {
            if (member.ID >= 0)
                member.CurStar = player.Owned(member.ID).CurStar;
            else // an empty place
            {
                member.ID = -1;
                member.CurStar = 1;
            }
        }
        int[] ids = [.. party.BattleCharInfo.Select(member => member.ID)];
        if (party.PartyIndex == 0)
        {
            player.ArenaParty0 = party.BattleCharInfo;
            player.Arena.BattleChar0 = ids;
        }
        else
        {
            player.ArenaParty1 = party.BattleCharInfo;
            player.Arena.BattleChar1 = ids;
        }
        player.Arena.CharID = player.Play.IndexChar; // rivals see the character of the home screen
        if (party.PartyIndex == player.Arena.PartyIndex)
            player.Arena.Point = Math.Max(0, party.Point); // the party's battle power
    }

    static bool HasFoughtThisSeason(Player player) => player.ArenaFights is [var latest, ..] && latest.BattleTime >= SeasonOf(player).Start;

    static Ranking RankingOf(RequestContext request)
    {
        var player = request.Player;
        var season = SeasonOf(player);
        var bots = BotPlayer.Of(season, kind: 0).Select(bot =>
            Entry.Of(bot, bot.ScoreAt(season, request.Now, lowest: LowestFinalScore, highest: HighestFinalScore, FirstDayShare)));
        var own = HasFoughtThisSeason(player) ? OwnEntry(player) : null;
        return new(request.Store, RankingNameOf(player), request.User, [.. bots], own);
    }

    static Entry OwnEntry(Player player) => new(player.Play.PlayerName, player.Play.OperatorLevel, player.Arena.CharID, player.Arena.Score)
    {
        Power = player.Arena.Point,
        Party = [.. PartyOf(player).Select(member => member.ID)],
        Stars = [.. PartyOf(player).Select(member => member.CurStar)],
    };

    /// <summary>Puts the player into the ranking with his party as it is now. Others see and fight that until he comes again.</summary>
    static void PublishParty(RequestContext request)
    {
        var (player, arena) = (request.Player, request.Player.Arena);
        if (!HasFoughtThisSeason(player))
            return;
        var bonuses = SharedBonuses(request);
        jBattleCharInfo[] party = [.. PartyOf(player).Select(member => member.ID < 0 ? new() : AsFighter(player.Owned(member.ID), bonuses))];
        request.Store.SaveStanding(request.User, new()
        {
            Ranking = RankingNameOf(player),
            Score = arena.Score,
            Level = player.Play.OperatorLevel,
            Name = player.Play.PlayerName,
            Hero = arena.CharID,
            Power = PowerOf(party), // not arena.Point, which a manipulated game could have invented
            Party = string.Join(' ', party.Select(member => member.ID)),
            Stars = string.Join(' ', party.Select(member => member.CurStar)),
            Fighters = Json.WriteWithoutDefaults(party),
        });
    }

    static string RankingNameOf(Player player) => $"arena {player.ArenaSeason}";

    /// <summary>Draws five rivals near the player's score, some weaker and some stronger. Bots are taken only where there are no players.</summary>
    static void DrawRivals(RequestContext request)
    {
        Abandon(request); // the rival of an open fight leaves the list
        var player = request.Player;
        // UpdateRivals adds the names and parties of the bots that are drawn.
        var bots = RankingOf(request).Bots.Select(entry => new jPvpMatch { ID = entry.Bot, Score = entry.Score, BattleAvail = true });
        var ownStrength = StrengthOf(BestOf(player, SharedBonuses(request)));
        var equalPlayers = PlayersNear(request).Where(rival => StrengthOf(rival.BattleCharInfoEnemy) / ownStrength is >= 1 / Tolerance and <= Tolerance);
        // Rivals that were offered just now make room for others.
        var known = player.Rivals.Select(rival => rival.ID).ToHashSet();
        var others = bots.Concat(equalPlayers).Where(rival => !known.Contains(rival.ID));
        var nearest = others.OrderBy(rival => Math.Abs(rival.Score - player.Arena.Score)).Take(NearCount);
        var groups = nearest.OrderByDescending(rival => rival.Score).Chunk(GroupSize);
        player.Rivals = [.. groups.Select(group => Array.Find(group, IsPlayer) ?? group[0])];
        UpdateRivals(request);
    }

    /// <summary>Numbers of players begin here. Those of bots are small.</summary>
    const int FirstPlayerId = 1 << 30;

    static bool IsPlayer(jPvpMatch rival) => rival.ID >= FirstPlayerId;

    static int RivalIdOf(string user)
    {
        var hash = BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(user)));
        return FirstPlayerId + (hash & (FirstPlayerId - 1));
    }

    /// <summary>Players near this one's score, with the parties that they left.</summary>
    static IEnumerable<jPvpMatch> PlayersNear(RequestContext request)
        => from standing in request.Store.Near(RankingNameOf(request.Player), request.User, request.Player.Arena.Score, NearCount)
           where standing.Fighters != "" // older versions of the server didn't store parties
           let party = Json.Read<jBattleCharInfo[]>(standing.Fighters)
           select new jPvpMatch
           {
               ID = RivalIdOf(standing.User),
               OperatorLevel = standing.Level,
               PlayerName = standing.Name,
               Score = standing.Score,
               Point = standing.Power,
               CharID = standing.Hero,
               BattleAvail = true,
               BattleCharInfoEnemy = party,
           };

    /// <summary>
    /// Updates the rivals. A bot who wasn't fought yet gets the score and the strength of today, as in the ranking. A player stays as he was when he was
    /// drawn.
    /// </summary>
    static void UpdateRivals(RequestContext request)
    {
        var ranking = RankingOf(request);
        foreach (var rival in request.Player.Rivals.Where(rival => rival.BattleAvail))
        {
            if (!IsPlayer(rival))
            {
                var bot = ranking.Bots[rival.ID - 1]; // bots are numbered from 1
                rival.OperatorLevel = bot.Level;
                rival.PlayerName = bot.Name;
                rival.Score = bot.Score;
                rival.CharID = bot.Hero;
                rival.BattleCharInfoEnemy = FightersOf(request.Player, bot);
                rival.Point = PowerOf(rival.BattleCharInfoEnemy);
            }
            rival.Rank = ranking.PlaceOf(rival.Score);
        }
    }

    static JsonPvpMatch RivalsReply(RequestContext request)
        => new() { goods = request.Player.Goods(), leftTimeData = TimerOf(request.Player), items = request.Player.Rivals };

    static JsonPvpRank RankingReply(RequestContext request)
    {
        var ranking = RankingOf(request);
        var entries = ranking.Best(ShownCount).Select(entry => entry.Bot > 0 ? WithParty(request.Player, entry) : entry);
        return new()
        {
            MyPoint = request.Player.Arena.Point,
            MyRank = ranking.Place,
            TotalRank = ranking.Total,
            pvpPlayData = request.Player.Arena,
            items = [.. entries.Select(entry => new jPvpRank
            {
                Rank = entry.Place,
                OperatorLevel = entry.Level,
                PlayerName = entry.Name,
                CharID = entry.Hero,
                Score = entry.Score,
                Point = entry.Power,
                BattleChar = entry.Party,
                BattleStar = entry.Stars,
            })],
            records = request.Player.ArenaFights,
        };
    }
}
