/*
 * Maps the arena's addresses to handlers and runs a fight from joining to its result, with all
 * state kept in the Player. Join opens a fight by storing the rival's ID in ArenaRival; 0 there
 * means that none is open. Finish, with the reported result, and Abandon, with a defeat, both
 * close it through EndFight, which changes the score, unlocks rewards, records the fight and
 * publishes the party. UndoJoin closes it without a result. UpdateSeason and NewDay pay what is
 * unclaimed before they reset scores and reward states.
 */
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
        Post<JsonPvpSave>(Global.URL_PvpPresetSave, (request, party) =>
        {
            SaveParty(request.Player, party);
            PublishParty(request);
            return Ok;
        }),
        Post<JsonPvpSave>(Global.URL_PvpPresetSelect, (request, party) =>
        {
            // Set before SaveParty, which takes over the sent battle power only if the saved party
            // is the selected one.
            request.Player.Arena.PartyIndex = party.PartyIndex;
            SaveParty(request.Player, party); // refuses an invalid party
            PublishParty(request);
            return Ok;
        }),
        Get(Global.URL_PvpMatch, request =>
        {
            // New rivals are drawn if there are none, or if all were fought and the free draw is
            // due. Until then a list of fought rivals stays. The timer is only read here.
            var (rivals, areOthersFree) = (request.Player.Rivals, TimerOf(request.Player).LimitTime <= request.Now);
            if (rivals is [] || (areOthersFree && !rivals.Any(rival => rival.BattleAvail)))
                DrawRivals(request);
            else
                UpdateRivals(request);
            return RivalsReply(request);
        }),
        Post(Global.URL_PvpMatchRefresh, request =>
        {
            var timer = TimerOf(request.Player);
            Require(timer.LimitTime <= request.Now, InvalidRequest);
            timer.LimitTime = request.Now + FreeRivalsInterval;
            DrawRivals(request);
            return RivalsReply(request);
        }),
        Post(Global.URL_PvpMatchRefreshDia, request =>
        {
            // A paid draw neither checks nor moves the timer, so a free draw that is due stays
            // due.
            request.Player.PayDiamonds(MasterData.Constants.ReInitPvpPrice);
            DrawRivals(request);
            return RivalsReply(request);
        }),
        Post<JsonPvpSave>(Global.URL_PvpBattleStart, Join) with { Undo = UndoJoin },
        Post<jIdLvDescBody>(Global.URL_PvpBattleEnd, Finish) with { IsForAnyDevice = true },
        Get(Global.URL_PvpRank, request => RankingReply(request)),
        Get(Global.URL_PvpReward, request => new JsonPvpRewardData
        {
            SeasonRewards = Tiers(request.Player, OfSeason),
            ScoreRewards = Tiers(request.Player, OfScore),
            DailyRewards = Tiers(request.Player, OfDay),
            WeeklyRewards = Tiers(request.Player, OfWeek),
        }),
        Post(Global.URL_PvpRewardGet, Claim),
    ];

    public const int Weeks = 4;

    /// <summary>
    /// EndFight puts the new fight before the 19 latest ones, which makes 20.
    /// </summary>
    const int MaxRecords = 20;
    const int Won = 2, Lost = 1;

    static readonly TimeSpan FreeRivalsInterval = TimeSpan.FromMinutes(10);

    static readonly TimeSpan LastDay = TimeSpan.FromDays(1);

    /// <summary>
    /// Goes by the season stored in the player, not by the clock. Until UpdateSeason changes that
    /// number, places and rewards are still those of the old season.
    /// </summary>
    static Season SeasonOf(Player player) => Season.OfWeeks(Weeks, player.ArenaSeason);

    static jLimitTimeData TimerOf(Player player) => player.GetOrAddTimer(Global.LT_PVP, Global.LT_PVP_MatchRefresh);

    static object Info(RequestContext request)
    {
        // Comes before Abandon: a change of season clears ArenaRival, so a fight left open in the
        // old season is dropped and costs no points in the new one.
        UpdateSeason(request);
        Abandon(request);
        var isLastDay = request.Now >= SeasonOf(request.Player).End - LastDay;
        // Only a locked reward is unlocked, so a claimed one can't be claimed again. The ranking
        // has an entry for the player only if he has fought this season.
        if (isLastDay && request.Player.Arena.SeasonRewGet == Global.IHAVE_LOCK && RankingOf(request).Place > 0)
            request.Player.Arena.SeasonRewGet = Global.IHAVE_GET;
        return new JsonPvpInfo
        {
            pvpData = new() { ID = request.Player.ArenaSeason, MainBg = "pvp00", BgName = "pvp00", BgmName = "bridge", EndAt = SeasonOf(request.Player).End },
            pvpPlayData = request.Player.Arena,
            goods = request.Player.Goods(),
            RefreshTime = request.Now.AddSeconds(MasterData.Constants.ReInitPvpRank),
        };
    }

    /// <summary>Begins a new season, in which everybody starts at the same score. Rewards of the old one that nobody claimed go by mail.</summary>
    public static void UpdateSeason(RequestContext request)
    {
        var player = request.Player;
        var number = Season.OfWeeks(Weeks, request.Now).Number;
        if (player.ArenaSeason == number)
            return;
        // Season 0 means that the player has not been in any season yet, so nothing is owed.
        if (player.ArenaSeason > 0)
        {
            // A locked reward is paid too, because only a visit on the last day unlocks it, and
            // the player may not have come then.
            if (player.Arena.SeasonRewGet != Global.IHAVE_HAVE && EarnedTier(request, OfSeason) is { } tier)
                Pay(request, tier);
            foreach (var reached in Rewards.Where(tier => tier.RewType == OfScore && StateOf(player, tier) == Global.IHAVE_GET))
                Pay(request, reached);
            NewDay(request, isNewWeek: true); // pays for the scores of the day and the week, which are lost below
        }
        // From here on SeasonOf returns the new season, so everything owed for the old one has to
        // be paid above.
        player.ArenaSeason = number;
        var before = player.Arena;
        // Only the parties, their power and the shown character are carried over. ArenaFights and
        // ArenaDoubt lie outside this object and continue; HasFoughtThisSeason tells old fights by
        // their time.
        player.Arena = new()
        {
            Score = Global.PVP_WinLoseBase,
            BestScore = Global.PVP_WinLoseBase,
            Point = before.Point,
            CharID = before.CharID,
            PartyIndex = before.PartyIndex,
            BattleChar0 = before.BattleChar0,
            BattleChar1 = before.BattleChar1,
        };
        player.Rivals = [];
        player.ClaimedScores = [];
        player.ArenaRival = 0;
        // Empty, so that GetOrCreateReferenceParty measures the player's heroes anew for this
        // season's bots.
        player.ArenaMeasure = [];
    }

    /// <summary>Ends the day or week. Rewards that were earned but not claimed go by mail.</summary>
    public static void NewDay(RequestContext request, bool isNewWeek)
    {
        var arena = request.Player.Arena;
        Close(OfDay, ref arena.DailyRewGet, ref arena.DailyBestScore);
        if (isNewWeek)
            Close(OfWeek, ref arena.WeeklyRewGet, ref arena.WeeklyBestScore);

        // Pays only what is unlocked and unclaimed. EarnedTier reads the same best score that is
        // passed here by reference, so it must be cleared last.
        void Close(int kind, ref int state, ref int best)
        {
            if (state == Global.IHAVE_GET && EarnedTier(request, kind) is { } tier)
                Pay(request, tier);
            state = Global.IHAVE_LOCK;
            best = 0;
        }
    }

    static object Join(RequestContext request, JsonPvpSave fight)
    {
        Abandon(request);
        var (player, play) = (request.Player, request.Player.Play);
        var rival = Array.Find(player.Rivals, rival => rival.ID == fight.IdEnemy);
        // Refuses both an unknown rival and one who was already fought.
        Require(rival is { BattleAvail: true }, Unknown);
        if (fight.BattleCharInfo != null)
            SaveParty(player, fight);
        // Worked out before the ticket is taken, and stored so that UndoJoin returns exactly what
        // was paid.
        player.ArenaPrice = MasterData.Constants.ArenaPrice(play.PvpJoin);
        player.PayDiamonds(player.ArenaPrice);
        if (player.ArenaPrice == 0) // paid with a ticket
        {
            play.PvpJoin--;
            play.UsePvpJoin++;
        }
        // UpdateRivals now skips this rival, so his strength and score stay as they were at the
        // start until EndFight uses them.
        rival.BattleAvail = false;
        player.ArenaRival = rival.ID;
        player.ArenaEntered = request.Now;
        play.PvpCount++;
        return player.Goods();
    }

    static object UndoJoin(RequestContext request, bool hasEntered)
    {
        var (player, play) = (request.Player, request.Player.Play);
        // Without an open fight there is nothing to give back, so a repeated undo can't refund
        // twice.
        if (!hasEntered || player.ArenaRival == 0)
            return player.Goods();
        if (player.ArenaPrice == 0) // paid with a ticket
        {
            play.PvpJoin++;
            play.UsePvpJoin--;
        }
        player.PayDiamonds(-player.ArenaPrice); // gives them back
        play.PvpCount--;
        if (Array.Find(player.Rivals, rival => rival.ID == player.ArenaRival) is { } rival)
            rival.BattleAvail = true;
        player.ArenaRival = 0;
        return player.Goods();
    }

    /// <summary>Counts an open fight as lost, because the player has left it.</summary>
    static void Abandon(RequestContext request)
    {
        if (request.Player.ArenaRival > 0)
            EndFight(request, Lost);
    }

    static object Finish(RequestContext request, jIdLvDescBody result)
    {
        var (rival, outcome) = (result.dataId, result.dataLv);
        // EndFight clears ArenaRival, so a second report of the same fight is refused.
        Require(request.Player.ArenaRival > 0 && request.Player.ArenaRival == rival, StateDiffers);
        Require(outcome is Won or Lost, InvalidRequest);
        if (outcome == Won)
        {
            var secondsForSmallestParty = Global.CNT_BattleMin * PlausibleLimits.SecondsPerEnemy;
            var hadTime = request.Limits.GameSecondsSince(request.Player.ArenaEntered) >= secondsForSmallestParty;
            // DoubtAfter only previews the doubt here; EndFight stores it. At a doubt of 4.6, a
            // win against an equal rival gives about 4.86 and passes, but against one twice as
            // strong about 6.07, which fails.
            request.CheckPlausible(hadTime && DoubtAfter(request, Won) < MaxDoubt, "arena");
        }
        EndFight(request, outcome);
        return RankingReply(request);
    }

    static void EndFight(RequestContext request, int result)
    {
        var (player, arena) = (request.Player, request.Player.Arena);
        var rival = Array.Find(player.Rivals, rival => rival.ID == player.ArenaRival)!;
        // Has to come before ArenaRival is cleared, because DoubtAfter finds the rival by it.
        player.ArenaDoubt = DoubtAfter(request, result);
        player.ArenaRival = 0;
        if (result == Won)
            player.Play.PvpWinCount++;
        else
            player.Play.PvpLoseCount++;
        var change = result == Won ? Global.PVP_WinPoint : -Global.PVP_LosePoint;
        arena.Score = Math.Max(1, arena.Score + change);
        arena.BestScore = Math.Max(arena.BestScore, arena.Score);
        // NewDay sets this to 0, so the first fight of a day sets it to the score after that
        // fight, even after a defeat.
        arena.DailyBestScore = Math.Max(arena.DailyBestScore, arena.Score);
        arena.WeeklyBestScore = Math.Max(arena.WeeklyBestScore, arena.Score);
        // Any fight unlocks the rewards of the day and the week. How high they are depends on the best score.
        if (arena.DailyRewGet == Global.IHAVE_LOCK)
            arena.DailyRewGet = Global.IHAVE_GET;
        if (arena.WeeklyRewGet == Global.IHAVE_LOCK)
            arena.WeeklyRewGet = Global.IHAVE_GET;

        var party = PartyOf(player);
        int[] ids = [.. party.Select(member => member.ID)];
        int[] stars = [.. party.Select(member => member.CurStar)];
        player.ArenaFights =
        [
            new()
            {
                BattleTime = request.Now,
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
            .. player.ArenaFights.Take(MaxRecords - 1),
        ];
        // Comes after the fight is recorded: PublishParty does nothing until ArenaFights begins
        // with a fight of this season, so the first one would otherwise not be published.
        PublishParty(request);
    }
}
