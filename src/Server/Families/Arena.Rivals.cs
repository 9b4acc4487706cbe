using Game;

namespace Server;

/// <summary>The player's parties, whom they meet, and the ranking of them all.</summary>
partial class Arena
{
    /// <summary>What neighbours score at least and at most.</summary>
    const int Lowest = 300, Highest = 3000;

    /// <summary>Rivals to choose from, and places of the ranking that are told.</summary>
    const int Offered = 5, Shown = 10;

    /// <summary>More would not fit into a damage number.</summary>
    const long MostHealth = 900_000_000_000_000;

    /// <summary>The neighbours of a season. The same speak in the chat and are in the news.</summary>
    static Neighbour[] NeighboursOf(Season season) => Neighbour.Of(season, 0);

    public static Neighbour[] NeighboursAt(DateTime now) => NeighboursOf(Season.OfWeeks(Weeks, now));

    static jBattleCharInfo[] PartyOf(Player player) => player.Arena.PartyIndex == 0 ? player.ArenaParty0 : player.ArenaParty1;

    static void Keep(Player player, JsonPvpSave party)
    {
        Need(party.PartyIndex is 0 or 1 && party.BattleCharInfo is { Length: PartyChar.Size }, Senseless);
        var members = party.BattleCharInfo.Where(member => member.ID >= 0).Select(member => member.ID).ToArray();
        Need(members.Distinct().Count() == members.Length && members.All(player.Owns), Senseless);
        // Others see party and hero, so these are as we know them.
        foreach (var member in party.BattleCharInfo)
            (member.ID, member.CurStar) = member.ID < 0 ? (-1, 1) : (member.ID, player.Owned(member.ID).CurStar);
        int[] ids = [.. party.BattleCharInfo.Select(member => member.ID)];
        if (party.PartyIndex == 0)
            (player.ArenaParty0, player.Arena.BattleChar0) = (party.BattleCharInfo, ids);
        else
            (player.ArenaParty1, player.Arena.BattleChar1) = (party.BattleCharInfo, ids);
        (player.Arena.Point, player.Arena.CharID) = (Math.Max(0, party.Point), player.Play.IndexChar);
    }

    static Ranking RankingOf(Visit visit)
    {
        var (player, season) = (visit.Player, SeasonOf(visit.Player));
        return new(visit.Store, NameOf(player), visit.User, [.. NeighboursOf(season).Select(one => RivalOf(visit, one))],
            player.ArenaFights is [] || player.ArenaFights[0].BattleTime < season.Start
                ? null
                : new(0, player.Play.PlayerName, player.Play.OperatorLevel, player.Arena.CharID, player.Arena.Score, player.Arena.Point,
                    [.. PartyOf(player).Select(member => member.ID)], [.. PartyOf(player).Select(member => member.CurStar)]));
    }

    static string NameOf(Player player) => $"arena {player.ArenaSeason}";

    static Entry RivalOf(Visit visit, Neighbour one)
    {
        var score = one.ScoreAt(SeasonOf(visit.Player), visit.Now, Lowest, Highest);
        return new(one.Id, one.Name, one.Level, one.Hero, score, score * 10, one.Party, [.. one.Party.Select(id => Master.Characters[id].BaseStar)]);
    }

    /// <summary>The five neighbours who are nearest in score.</summary>
    static void Draw(Visit visit)
    {
        Abandon(visit); // the open fight's rival leaves the list
        var ranking = RankingOf(visit);
        // Those just offered make room for others.
        var known = visit.Player.Rivals.Select(rival => rival.ID).ToHashSet();
        visit.Player.Rivals =
        [
            .. ranking.Neighbours.Where(one => !known.Contains(one.Rival))
                .OrderBy(one => Math.Abs(one.Score - visit.Player.Arena.Score)).Take(Offered).OrderByDescending(one => one.Score)
                .Select(one => new jPvpMatch
                {
                    ID = one.Rival,
                    Rank = ranking.PlaceOf(one.Score),
                    OperatorLevel = one.Level,
                    PlayerName = one.Name,
                    Score = one.Score,
                    Point = one.Power,
                    CharID = one.Hero,
                    BattleAvail = true,
                    BattleCharInfoEnemy = FightersOf(visit.Player, one),
                }),
        ];
    }

    /// <summary>A rival is about as strong as the player's own party: the same stats behind other faces.</summary>
    static jBattleCharInfo[] FightersOf(Player player, Entry rival)
    {
        const float weakest = 0.85f, spread = 0.25f;
        Random random = new(rival.Rival + player.ArenaSeason * 1000);
        var own = PartyOf(player).Where(member => member.ID >= 0).ToArray();
        return [.. rival.Party.Select((id, place) =>
        {
            var fighter = own is [] ? Beginner() : Copy.To<jBattleCharInfo>(own[place % own.Length]);
            if (own is not [] && place >= own.Length)
                return new jBattleCharInfo();
            var strength = weakest + spread * random.NextSingle();
            (fighter.ID, fighter.CurStar) = (id, Math.Max(fighter.CurStar, Master.Characters[id].BaseStar));
            (fighter.CurAtk, fighter.CurDef, fighter.CurHp) = (Scale(fighter.CurAtk), Scale(fighter.CurDef), Scale(fighter.CurHp));
            return fighter;

            long Scale(long stat) => Math.Clamp((long)(stat * strength), 1, MostHealth);
        })];
    }

    static jBattleCharInfo Beginner() => new() { CurAtk = 80, CurDef = 30, CurHp = 500, AvdRate = 15, CrtRate = 15, CrtPow = 1.5f, Range = 1.5f, Mov = 4, Spd = 4, SRTime = 1, AcPow = 1 };

    static JsonPvpMatch Matches(Visit visit) => new() { goods = visit.Player.Goods(), leftTimeData = TimerOf(visit.Player), items = visit.Player.Rivals };

    static JsonPvpRank Told(Visit visit)
    {
        var ranking = RankingOf(visit);
        return new()
        {
            MyPoint = visit.Player.Arena.Point,
            MyRank = ranking.Place,
            TotalRank = ranking.Total,
            pvpPlayData = visit.Player.Arena,
            items = [.. ranking.Best(Shown).Select((entry, place) => new jPvpRank
            {
                Rank = place + 1,
                OperatorLevel = entry.Level,
                PlayerName = entry.Name,
                CharID = entry.Hero,
                Score = entry.Score,
                Point = entry.Power,
                BattleChar = entry.Party,
                BattleStar = entry.Stars,
            })],
            records = visit.Player.ArenaFights,
        };
    }
}
