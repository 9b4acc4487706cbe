using Content.Tables;
using Game;
using static Server.Operation;

namespace Server;

/// <summary>Fights against the parties of others. The game fights them by itself; scores, tickets and rewards are counted here.</summary>
static class Arena
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_PvpInfo, Info),
        Post<JsonPvpSave>(Global.URL_PvpPresetSave, (visit, party) =>
        {
            Keep(visit.Player, party);
            return Ok;
        }),
        Post<JsonPvpSave>(Global.URL_PvpPresetSelect, (visit, party) =>
        {
            Keep(visit.Player, party);
            visit.Player.Arena.PartyIndex = party.PartyIndex;
            return Ok;
        }),
        Get(Global.URL_PvpMatch, visit =>
        {
            if (visit.Player.Rivals is [])
                Draw(visit);
            return Matches(visit);
        }),
        Post(Global.URL_PvpMatchRefresh, visit =>
        {
            var timer = TimerOf(visit.Player);
            Need(timer.LimitTime <= visit.Now, Senseless);
            timer.LimitTime = visit.Now + Pause;
            Draw(visit);
            return Matches(visit);
        }),
        Post(Global.URL_PvpMatchRefreshDia, visit =>
        {
            visit.Player.PayDiamonds(Master.Constants.ReInitPvpPrice);
            Draw(visit);
            return Matches(visit);
        }),
        Post<JsonPvpSave>(Global.URL_PvpBattleStart, Join),
        Post<jIdLvDescBody>(Global.URL_PvpBattleEnd, Finish),
        Get(Global.URL_PvpRank, visit => Told(visit)),
        Get(Global.URL_PvpReward, visit => new JsonPvpRewardData
        {
            SeasonRewards = Tiers(visit.Player, OfSeason),
            ScoreRewards = Tiers(visit.Player, OfScore),
            DailyRewards = Tiers(visit.Player, OfDay),
            WeeklyRewards = Tiers(visit.Player, OfWeek),
        }),
        Post<jIdLvBody>(Global.URL_PvpRewardGet, Claim),
    ];

    const int Weeks = 4, FirstScore = 500, Lowest = 300, Highest = 3000;
    const int Offered = 5, Shown = 10, Records = 20;
    const int Won = 2, Lost = 1;

    /// <summary>The lists of rewards.</summary>
    const int OfSeason = 0, OfScore = 1, OfDay = 2, OfWeek = 3;

    static readonly TimeSpan Pause = TimeSpan.FromMinutes(10), LastDay = TimeSpan.FromDays(1);

    static readonly jPvpReward[] Rewards = TimedModes.ArenaRewards();

    static Season SeasonOf(Player player) => Season.OfWeeks(Weeks, player.ArenaSeason);

    static jLimitTimeData TimerOf(Player player) => player.Timer(Global.LT_PVP, Global.LT_PVP_MatchRefresh);

    static object Info(Visit visit)
    {
        Renew(visit);
        Abandon(visit);
        if (visit.Now >= SeasonOf(visit.Player).End - LastDay && visit.Player.Arena.SeasonRewGet == Global.IHAVE_LOCK && RankingOf(visit).Place > 0)
            visit.Player.Arena.SeasonRewGet = Global.IHAVE_GET;
        return new JsonPvpInfo
        {
            pvpData = new() { ID = visit.Player.ArenaSeason, MainBg = "img_pvpbg", BgName = "pvp00", BgmName = "bridge", EndAt = SeasonOf(visit.Player).End },
            pvpPlayData = visit.Player.Arena,
            goods = visit.Player.Goods(),
            RefreshTime = visit.Now.AddSeconds(Master.Constants.ReInitPvpRank),
        };
    }

    /// <summary>A new season begins for everybody at the same score; what was left of the old one goes by mail.</summary>
    public static void Renew(Visit visit)
    {
        var player = visit.Player;
        var number = Season.OfWeeks(Weeks, visit.Now).Number;
        if (player.ArenaSeason == number)
            return;
        if (player.ArenaSeason > 0)
        {
            if (player.Arena.SeasonRewGet != Global.IHAVE_HAVE && OwnTier(visit, OfSeason) is { } tier)
                Pay(visit, tier);
            NewDay(visit, isNewWeek: true);
        }
        player.ArenaSeason = number;
        var (before, party) = (player.Arena, player.Arena.PartyIndex);
        player.Arena = new()
        {
            Score = FirstScore,
            BestScore = FirstScore,
            Point = before.Point,
            CharID = before.CharID,
            PartyIndex = party,
            BattleChar0 = before.BattleChar0,
            BattleChar1 = before.BattleChar1,
        };
        (player.Rivals, player.ClaimedScores, player.ArenaRival) = ([], [], 0);
    }

    /// <summary>What the day or week earned and nobody claimed goes by mail.</summary>
    public static void NewDay(Visit visit, bool isNewWeek)
    {
        var arena = visit.Player.Arena;
        Close(OfDay, ref arena.DailyRewGet, ref arena.DailyBestScore);
        if (isNewWeek)
            Close(OfWeek, ref arena.WeeklyRewGet, ref arena.WeeklyBestScore);

        void Close(int list, ref int state, ref int best)
        {
            if (state == Global.IHAVE_GET && OwnTier(visit, list) is { } tier)
                Pay(visit, tier);
            (state, best) = (Global.IHAVE_LOCK, 0);
        }
    }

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
        return new(visit.Store, NameOf(player), visit.User, [.. Neighbour.Of(season, 0).Select(one => RivalOf(visit, one))],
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

    /// <summary>More would not fit into a damage number.</summary>
    const long MostHealth = 900_000_000_000_000;

    static jBattleCharInfo Beginner() => new() { CurAtk = 80, CurDef = 30, CurHp = 500, AvdRate = 15, CrtRate = 15, CrtPow = 1.5f, Range = 1.5f, Mov = 4, Spd = 4, SRTime = 1, AcPow = 1 };

    static JsonPvpMatch Matches(Visit visit) => new() { goods = visit.Player.Goods(), leftTimeData = TimerOf(visit.Player), items = visit.Player.Rivals };

    static object Join(Visit visit, JsonPvpSave fight)
    {
        Abandon(visit);
        var (player, play) = (visit.Player, visit.Player.Play);
        var rival = Array.Find(player.Rivals, rival => rival.ID == fight.IdEnemy);
        Need(rival is { BattleAvail: true }, Unknown);
        if (fight.BattleCharInfo != null)
            Keep(player, fight);
        if (play.PvpJoin > 0)
        {
            play.PvpJoin--;
            play.UsePvpJoin++;
        }
        else
        {
            player.PayDiamonds(Master.Constants.JoinPvpPrice);
        }
        rival.BattleAvail = false;
        player.ArenaRival = rival.ID;
        play.PvpCount++;
        return player.Goods();
    }

    /// <summary>Who leaves a fight has lost it.</summary>
    static void Abandon(Visit visit)
    {
        if (visit.Player.ArenaRival > 0)
            Count(visit, Lost);
    }

    static object Finish(Visit visit, jIdLvDescBody result)
    {
        Need(visit.Player.ArenaRival > 0 && visit.Player.ArenaRival == result.dataId, Differs);
        Need(result.dataLv is Won or Lost, Senseless);
        Count(visit, result.dataLv);
        return Told(visit);
    }

    static void Count(Visit visit, int result)
    {
        var (player, arena) = (visit.Player, visit.Player.Arena);
        var rival = Array.Find(player.Rivals, rival => rival.ID == player.ArenaRival)!;
        player.ArenaRival = 0;
        if (result == Won)
            player.Play.PvpWinCount++;
        else
            player.Play.PvpLoseCount++;
        arena.Score = Math.Max(1, arena.Score + (result == Won ? Global.PVP_WinPoint : -Global.PVP_LosePoint));
        arena.BestScore = Math.Max(arena.BestScore, arena.Score);
        arena.DailyBestScore = Math.Max(arena.DailyBestScore, arena.Score);
        arena.WeeklyBestScore = Math.Max(arena.WeeklyBestScore, arena.Score);
        if (arena.DailyRewGet == Global.IHAVE_LOCK)
            arena.DailyRewGet = Global.IHAVE_GET;
        if (arena.WeeklyRewGet == Global.IHAVE_LOCK)
            arena.WeeklyRewGet = Global.IHAVE_GET;

        var party = PartyOf(player);
        int[] ids = [.. party.Select(member => member.ID)], stars = [.. party.Select(member => member.CurStar)];
        player.ArenaFights =
        [
            new()
            {
                BattleTime = visit.Now,
                BattleResult = result,
                MyLevel = player.Play.OperatorLevel,
                MyPoint = arena.Point,
                MyBattleChar = ids,
                MyBattleStar = stars,
                EnemyName = rival.PlayerName,
                EnemyLevel = rival.OperatorLevel,
                EnemyPoint = rival.Point,
                EnemyCharID = rival.CharID,
                EnemyBattleChar = [.. rival.BattleCharInfoEnemy.Select(member => member.ID)],
                EnemyBattleStar = [.. rival.BattleCharInfoEnemy.Select(member => member.CurStar)],
            },
            .. player.ArenaFights.Take(Records - 1),
        ];
        visit.Store.Rank(visit.User, new()
        {
            Ranking = NameOf(player),
            Score = arena.Score,
            Level = player.Play.OperatorLevel,
            Name = player.Play.PlayerName,
            Hero = arena.CharID,
            Power = arena.Point,
            Party = string.Join(' ', ids),
            Stars = string.Join(' ', stars),
        });
    }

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

    static jPvpReward[] Tiers(Player player, int list) => [.. Rewards.Where(tier => tier.RewType == list).Select(tier =>
    {
        var told = Copy.To<jPvpReward>(tier);
        told.RewGet = list == OfScore ? StateOf(player, tier) : Global.IHAVE_LOCK;
        told.Rewards = [.. tier.Rewards, .. Enumerable.Repeat(new GoodsGet(), 4 - tier.Rewards.Length)];
        return told;
    })];

    static int StateOf(Player player, jPvpReward tier)
        => player.ClaimedScores.Contains(tier.ID) ? Global.IHAVE_HAVE : player.Arena.BestScore >= tier.CondMin ? Global.IHAVE_GET : Global.IHAVE_LOCK;

    /// <summary>Of the season by place, of a day or week the highest that its best score reached.</summary>
    static jPvpReward? OwnTier(Visit visit, int list)
    {
        if (list == OfSeason)
        {
            var ranking = RankingOf(visit);
            return Array.Find(Rewards, tier => tier.RewType == list && ranking.IsWithin(tier.CondMin, tier.CondMax, tier.IsRankPer));
        }
        var best = list == OfDay ? visit.Player.Arena.DailyBestScore : visit.Player.Arena.WeeklyBestScore;
        return Array.FindLast(Rewards, tier => tier.RewType == list && tier.CondMin <= best);
    }

    static void Pay(Visit visit, jPvpReward tier)
    {
        foreach (var reward in tier.Rewards)
            Mailbox.Add(visit.Player, visit.Now, reward.ItemType, reward.SubType, reward.ItemCount, "mailtitle_arena");
    }

    static object Claim(Visit visit, jIdLvBody body)
    {
        var (player, arena) = (visit.Player, visit.Player.Arena);
        var tier = Array.Find(Rewards, tier => tier.ID == body.dataId) ?? throw new Refusal(Unknown);
        if (tier.RewType == OfScore)
        {
            Need(StateOf(player, tier) == Global.IHAVE_GET, Differs);
            player.ClaimedScores = [.. player.ClaimedScores, tier.ID];
        }
        else
        {
            ref var state = ref arena.SeasonRewGet;
            if (tier.RewType == OfDay)
                state = ref arena.DailyRewGet;
            else if (tier.RewType == OfWeek)
                state = ref arena.WeeklyRewGet;
            Need(state == Global.IHAVE_GET && OwnTier(visit, tier.RewType) == tier, Differs);
            state = Global.IHAVE_HAVE;
        }
        Pay(visit, tier);
        return Ok;
    }
}
