using Game;
using static Server.Operation;

namespace Server;

/// <summary>
/// The arena: fights against the parties of others. The game computes the fights; scores, tickets and rewards are counted here. This file holds the season and
/// its fights.
/// </summary>
static partial class Arena
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_PvpInfo, Info),
        Post<JsonPvpSave>(Global.URL_PvpPresetSave, (visit, party) =>
        {
            Keep(visit.Player, party);
            Publish(visit);
            return Ok;
        }),
        Post<JsonPvpSave>(Global.URL_PvpPresetSelect, (visit, party) =>
        {
            visit.Player.Arena.PartyIndex = party.PartyIndex;
            Keep(visit.Player, party); // refuses an invalid party
            Publish(visit);
            return Ok;
        }),
        Get(Global.URL_PvpMatch, visit =>
        {
            if (visit.Player.Rivals is [])
                Draw(visit);
            else
                Arm(visit);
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
        Post<JsonPvpSave>(Global.URL_PvpBattleStart, Join) with { Back = Rejoin },
        Post<jIdLvDescBody>(Global.URL_PvpBattleEnd, Finish) with { IsForAnyDevice = true },
        Get(Global.URL_PvpRank, visit => Told(visit)),
        Get(Global.URL_PvpReward, visit => new JsonPvpRewardData
        {
            SeasonRewards = Tiers(visit.Player, OfSeason),
            ScoreRewards = Tiers(visit.Player, OfScore),
            DailyRewards = Tiers(visit.Player, OfDay),
            WeeklyRewards = Tiers(visit.Player, OfWeek),
        }),
        Post(Global.URL_PvpRewardGet, Claim),
    ];

    public const int Weeks = 4;

    const int Records = 20;
    const int Won = 2, Lost = 1;

    static readonly TimeSpan Pause = TimeSpan.FromMinutes(10), LastDay = TimeSpan.FromDays(1);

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
            pvpData = new() { ID = visit.Player.ArenaSeason, MainBg = "pvp00", BgName = "pvp00", BgmName = "bridge", EndAt = SeasonOf(visit.Player).End },
            pvpPlayData = visit.Player.Arena,
            goods = visit.Player.Goods(),
            RefreshTime = visit.Now.AddSeconds(Master.Constants.ReInitPvpRank),
        };
    }

    /// <summary>Begins a new season, in which everybody starts at the same score. Rewards of the old one that nobody claimed go by mail.</summary>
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
            foreach (var reached in Rewards.Where(tier => tier.RewType == OfScore && StateOf(player, tier) == Global.IHAVE_GET))
                Pay(visit, reached);
            NewDay(visit, isNewWeek: true);
        }
        player.ArenaSeason = number;
        var (before, party) = (player.Arena, player.Arena.PartyIndex);
        player.Arena = new()
        {
            Score = Global.PVP_WinLoseBase,
            BestScore = Global.PVP_WinLoseBase,
            Point = before.Point,
            CharID = before.CharID,
            PartyIndex = party,
            BattleChar0 = before.BattleChar0,
            BattleChar1 = before.BattleChar1,
        };
        (player.Rivals, player.ClaimedScores, player.ArenaRival, player.ArenaMeasure) = ([], [], 0, []);
    }

    /// <summary>Ends the day or week. Rewards that were earned but not claimed go by mail.</summary>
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

    static object Join(Visit visit, JsonPvpSave fight)
    {
        Abandon(visit);
        var (player, play) = (visit.Player, visit.Player.Play);
        var rival = Array.Find(player.Rivals, rival => rival.ID == fight.IdEnemy);
        Need(rival is { BattleAvail: true }, Unknown);
        if (fight.BattleCharInfo != null)
            Keep(player, fight);
        player.ArenaPrice = Master.Constants.ArenaPrice(play.PvpJoin);
        player.PayDiamonds(player.ArenaPrice);
        if (player.ArenaPrice == 0)
        {
            play.PvpJoin--;
            play.UsePvpJoin++;
        }
        rival.BattleAvail = false;
        (player.ArenaRival, player.ArenaEntered) = (rival.ID, visit.Now);
        play.PvpCount++;
        return player.Goods();
    }

    static object Rejoin(Visit visit, bool isIn)
    {
        var (player, play) = (visit.Player, visit.Player.Play);
        if (!isIn || player.ArenaRival == 0)
            return player.Goods();
        if (player.ArenaPrice == 0)
        {
            play.PvpJoin++;
            play.UsePvpJoin--;
        }
        player.PayDiamonds(-player.ArenaPrice);
        play.PvpCount--;
        if (Array.Find(player.Rivals, rival => rival.ID == player.ArenaRival) is { } rival)
            rival.BattleAvail = true;
        player.ArenaRival = 0;
        return player.Goods();
    }

    /// <summary>Counts an open fight as lost, because the player has left it.</summary>
    static void Abandon(Visit visit)
    {
        if (visit.Player.ArenaRival > 0)
            Count(visit, Lost);
    }

    static object Finish(Visit visit, jIdLvDescBody result)
    {
        var (rival, outcome) = (result.dataId, result.dataLv);
        Need(visit.Player.ArenaRival > 0 && visit.Player.ArenaRival == rival, Differs);
        Need(outcome is Won or Lost, Senseless);
        visit.Believe(outcome == Lost || visit.Most.Fought(visit.Player.ArenaEntered) >= Global.CNT_BattleMin * Most.ForFoe && DoubtAfter(visit, Won) < MostDoubt, "arena");
        Count(visit, outcome);
        return Told(visit);
    }

    static void Count(Visit visit, int result)
    {
        var (player, arena) = (visit.Player, visit.Player.Arena);
        var rival = Array.Find(player.Rivals, rival => rival.ID == player.ArenaRival)!;
        player.ArenaDoubt = DoubtAfter(visit, result);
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
        Publish(visit);
    }
}
