/*
 * Runs a dungeon in which each player has entries per day, stages that open one after another, and
 * tokens to trade for rewards. UpdateSeason must come before the other methods, because it sets
 * the season number that they compare with and fits arRewCount to the reward table. A run goes
 * from Join, which takes an entry and sets IsInEventDungeon, to Clear, which resets the flag and
 * adds tokens, or to UndoJoin, which returns the entry. Buy and the change of season both spend
 * tokens through CanTrade and Trade.
 */
using Content.Tables;
using Game;
using static Server.Operation;

namespace Server;

/// <summary>A dungeon with seasons of two weeks. Its tokens buy rewards.</summary>
static class EventDungeon
{
    public static readonly Operation[] Operations =
    [
        Post(Global.URL_EvDgJoin, Join) with { Undo = UndoJoin },
        Post<jDgClearBody>(Global.URL_EvDgClear, Clear) with { IsForAnyDevice = true },
        Post(Global.URL_EvDgRew, Buy),
    ];

    public const int Weeks = 2;

    const int EntriesPerDay = 5;

    /// <summary>The character on the dungeon's banners.</summary>
    const int Kesta = 15;

    static readonly jEvDgStageData[] Stages = TimedModes.EventDungeonStages();
    /// <summary>
    /// A reward's position here is also its position in the player's arRewCount. Reordering the
    /// table during a season would give the counts to other rewards.
    /// </summary>
    static readonly jEvDgRewData[] Rewards = TimedModes.EventDungeonRewards();

    /// <summary>
    /// The dates come from the season number and not from the clock, so they fit the player's
    /// stored season even when that is over.
    /// </summary>
    static jEvDgData Definition(int number) => new()
    {
        ID = number,
        DgName = "event_name_snow",
        CharID = Kesta,
        DgJoinMax = EntriesPerDay,
        DgMonConst1 = (float)MasterData.Constants.F_DgMonConst1,
        StartAt = Season.OfWeeks(Weeks, number).Start,
        EndAt = Season.OfWeeks(Weeks, number).End,
    };

    /// <summary>Begins a new season. Tokens of the old one are traded for all rewards that they can buy, so that nobody loses them.</summary>
    public static void UpdateSeason(Player player, DateTime now)
    {
        // Done before the early return, so it also takes effect in the middle of a season. Added
        // places begin at 0.
        Array.Resize(ref player.EventDungeon.arRewCount, Rewards.Length); // the table may have grown since the season began
        var number = Season.OfWeeks(Weeks, now).Number;
        if (player.EventDungeonSeason == number)
            return;
        // Rewards are bought in table order, each up to its limit. With 25 tokens, a first reward
        // at 10 with a limit of 2 and a second at 5, the player gets two of the first and one of
        // the second. Each trade raises a count that MaxHave bounds, so the loop ends. It must run
        // before the old progress is replaced.
        for (var index = 0; index < Rewards.Length; index++)
            while (CanTrade(player.EventDungeon, index))
                Trade(player, now, index);
        player.EventDungeonSeason = number;
        // Only BestDiff is carried over, so stages once opened stay open. Tokens that were too few
        // for a further reward end here.
        player.EventDungeon = new() { BestDiff = player.EventDungeon.BestDiff, DgJoin = EntriesPerDay, arRewCount = new int[Rewards.Length] };
        // A run begun in the old season can no longer be cleared or undone.
        player.IsInEventDungeon = false;
    }

    public static void NewDay(Player player) => player.EventDungeon.DgJoin = EntriesPerDay;

    public static void AddState(Player player, JsonState reply)
    {
        reply.evDgData = Definition(player.EventDungeonSeason);
        reply.evDgStageDatas = new() { items = Stages };
        reply.evDgRewDatas = new() { items = Rewards };
        reply.playEvDgData = player.EventDungeon;
    }

    /// <summary>
    /// Closes the time between the end of the player's season and the next UpdateSeason. Join and
    /// Buy call it; Clear compares the season number instead.
    /// </summary>
    static void RequireOpen(RequestContext request)
        => Require(request.Now < Season.OfWeeks(Weeks, request.Player.EventDungeonSeason).End, Unknown);

    /// <summary>
    /// The stage isn't named on entry, so Clear has to check whether it was open to the player.
    /// </summary>
    static object Join(RequestContext request)
    {
        RequireOpen(request);
        var progress = request.Player.EventDungeon;
        Require(progress.DgJoin > 0, NotEnough);
        progress.DgJoin--;
        progress.DgCount++;
        request.Player.IsInEventDungeon = true;
        request.Player.EventDungeonEntered = request.Now;
        return progress;
    }

    static object UndoJoin(RequestContext request, bool hasEntered)
    {
        var progress = request.Player.EventDungeon;
        if (hasEntered && request.Player.IsInEventDungeon)
        {
            // For example, a join lowers 5 to 4, the new day sets 5, and the undo would make 6
            // without this limit.
            progress.DgJoin = Math.Min(progress.DgJoin + 1, EntriesPerDay); // a new day may have refilled all of them
            progress.DgCount--;
            request.Player.IsInEventDungeon = false;
        }
        return progress;
    }

    static object Clear(RequestContext request, jDgClearBody body)
    {
        var progress = request.Player.EventDungeon;
        Require(request.Player.IsInEventDungeon && body.Type == request.Player.EventDungeonSeason, StateDiffers);
        var stage = Array.Find(Stages, stage => stage.DgDiff == body.DgDiff) ?? throw new RefusedException(Unknown);
        // With a BestDiff of 3, stages up to 4 are open. Easier ones can be repeated, and the
        // Math.Max below keeps them from lowering the record.
        Require(stage.DgDiff <= progress.BestDiff + 1, InvalidRequest);
        request.CheckPlausible(request.Limits.CanClear(request.Player.EventDungeonEntered, stage.arEnemyCnt, stage.DgDiffConst), "event dungeon");
        request.Player.IsInEventDungeon = false;
        progress.MatCount += stage.RewConst;
        progress.BestDiff = Math.Max(progress.BestDiff, stage.DgDiff);
        progress.DgWinCount++;
        return progress;
    }

    static object Buy(RequestContext request, int season, int product)
    {
        RequireOpen(request);
        var progress = request.Player.EventDungeon;
        // Gives -1 for an unknown product, so the next check must come before the index is used.
        var index = Array.FindIndex(Rewards, reward => reward.ID == product);
        Require(index >= 0 && season == request.Player.EventDungeonSeason, Unknown);
        // CanTrade tests this limit too. It is tested here first so that a used-up limit is
        // answered with StateDiffers, and NotEnough is left for missing tokens.
        Require(progress.arRewCount![index] < Rewards[index].MaxHave, StateDiffers);
        Require(CanTrade(progress, index), NotEnough);
        Trade(request.Player, request.Now, index);
        return progress;
    }

    static bool CanTrade(jPlayEvDgData progress, int index)
        => progress.MatCount >= Rewards[index].MatCount && progress.arRewCount![index] < Rewards[index].MaxHave;

    /// <summary>
    /// Checks nothing itself: callers must ask CanTrade first, or MatCount could fall below zero.
    /// Tokens move from MatCount to MatUse, so a trade leaves their sum unchanged.
    /// </summary>
    static void Trade(Player player, DateTime now, int index)
    {
        var (progress, reward) = (player.EventDungeon, Rewards[index]);
        progress.MatCount -= reward.MatCount;
        progress.MatUse += reward.MatCount;
        progress.arRewCount![index]++;
        Mailbox.Add(player, now, reward.ItemType, reward.SubType, reward.ItemCount, "mailtitle_event");
    }
}
