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

    const int Entries = 5;

    /// <summary>The character on the dungeon's banners.</summary>
    const int Kesta = 15;

    static readonly jEvDgStageData[] Stages = TimedModes.EventDungeonStages();
    static readonly jEvDgRewData[] Rewards = TimedModes.EventDungeonRewards();

    static jEvDgData Definition(int number) => new()
    {
        ID = number,
        DgName = "event_name_snow",
        CharID = Kesta,
        DgJoinMax = Entries,
        DgMonConst1 = (float)MasterData.Constants.F_DgMonConst1,
        StartAt = Season.OfWeeks(Weeks, number).Start,
        EndAt = Season.OfWeeks(Weeks, number).End,
    };

    /// <summary>Begins a new season. Tokens of the old one are traded for all rewards that they can buy, so that nobody loses them.</summary>
    public static void Renew(Player player, DateTime now)
    {
        Array.Resize(ref player.EventDungeon.arRewCount, Rewards.Length); // the table may have grown since the season began
        var number = Season.OfWeeks(Weeks, now).Number;
        if (player.EventDungeonSeason == number)
            return;
        for (var place = 0; place < Rewards.Length; place++)
            while (CanTrade(player.EventDungeon, place))
                Trade(player, now, place);
        player.EventDungeonSeason = number;
        player.EventDungeon = new() { BestDiff = player.EventDungeon.BestDiff, DgJoin = Entries, arRewCount = new int[Rewards.Length] };
        player.IsInEventDungeon = false;
    }

    public static void NewDay(Player player) => player.EventDungeon.DgJoin = Entries;

    public static void AddState(Player player, JsonState reply)
    {
        reply.evDgData = Definition(player.EventDungeonSeason);
        reply.evDgStageDatas = new() { items = Stages };
        reply.evDgRewDatas = new() { items = Rewards };
        reply.playEvDgData = player.EventDungeon;
    }

    static void RequireOpen(RequestContext request)
        => Require(request.Now < Season.OfWeeks(Weeks, request.Player.EventDungeonSeason).End, Unknown);

    static object Join(RequestContext request)
    {
        RequireOpen(request);
        var run = request.Player.EventDungeon;
        Require(run.DgJoin > 0, NotEnough);
        run.DgJoin--;
        run.DgCount++;
        request.Player.IsInEventDungeon = true;
        request.Player.EventDungeonEntered = request.Now;
        return run;
    }

    static object UndoJoin(RequestContext request, bool hasEntered)
    {
        var run = request.Player.EventDungeon;
        if (hasEntered && request.Player.IsInEventDungeon)
        {
            run.DgJoin = Math.Min(run.DgJoin + 1, Entries); // a new day may have refilled all of them
            run.DgCount--;
            request.Player.IsInEventDungeon = false;
        }
        return run;
    }

    static object Clear(RequestContext request, jDgClearBody body)
    {
        var run = request.Player.EventDungeon;
        Require(request.Player.IsInEventDungeon && body.Type == request.Player.EventDungeonSeason, StateDiffers);
        var stage = Array.Find(Stages, stage => stage.DgDiff == body.DgDiff) ?? throw new RefusedException(Unknown);
        Require(stage.DgDiff <= run.BestDiff + 1, InvalidRequest);
        request.CheckPlausible(request.Limits.CanClear(request.Player.EventDungeonEntered, stage.arEnemyCnt, stage.DgDiffConst), "event dungeon");
        request.Player.IsInEventDungeon = false;
        run.MatCount += stage.RewConst;
        run.BestDiff = Math.Max(run.BestDiff, stage.DgDiff);
        run.DgWinCount++;
        return run;
    }

    static object Buy(RequestContext request, int season, int product)
    {
        RequireOpen(request);
        var run = request.Player.EventDungeon;
        var place = Array.FindIndex(Rewards, reward => reward.ID == product);
        Require(place >= 0 && season == request.Player.EventDungeonSeason, Unknown);
        Require(run.arRewCount![place] < Rewards[place].MaxHave, StateDiffers);
        Require(CanTrade(run, place), NotEnough);
        Trade(request.Player, request.Now, place);
        return run;
    }

    static bool CanTrade(jPlayEvDgData run, int place)
        => run.MatCount >= Rewards[place].MatCount && run.arRewCount![place] < Rewards[place].MaxHave;

    static void Trade(Player player, DateTime now, int place)
    {
        var (run, reward) = (player.EventDungeon, Rewards[place]);
        run.MatCount -= reward.MatCount;
        run.MatUse += reward.MatCount;
        run.arRewCount![place]++;
        Mailbox.Add(player, now, reward.ItemType, reward.SubType, reward.ItemCount, "mailtitle_event");
    }
}
