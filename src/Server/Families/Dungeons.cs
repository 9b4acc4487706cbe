using Game;
using static Server.Operation;

namespace Server;

/// <summary>The daily dungeons, and the story battles of the world maps.</summary>
static class Dungeons
{
    public static readonly Operation[] Operations =
    [
        Post(Global.URL_DgJoin, Join) with { Undo = UndoJoin },
        Get(Global.URL_DgRefresh, request => EntriesReply(request)),
        Get(Global.URL_DgRefreshAds, AddEntry),
        Post<jDgClearBody>(Global.URL_DgClear, Clear) with { HasEncryptedErrors = true, IsForAnyDevice = true },
        Post(Global.URL_DgFail, request =>
        {
            request.Player.DungeonType = None;
            return Ok;
        }) with { HasEncryptedErrors = true, IsForAnyDevice = true },
        Post<jEpClearBody>(Global.URL_EpClear, ClearEpisode) with { IsForAnyDevice = true },
    ];

    /// <summary>No open run.</summary>
    const int None = -1;

    public static int MaxEntries(dPlayData play) => MasterData.Constants.MaxDungeonEntries(play.AddDgJoin);

    /// <summary>Adds the entries that have come back since the last call. The countdown holds the START of the running period.</summary>
    public static jLimitTimeData Refill(RequestContext request)
    {
        var (play, timer) = (request.Player.Play, request.Player.GetOrAddTimer(Global.LT_DG, Global.LT_DG_Join));
        var period = TimeSpan.FromSeconds(MasterData.Constants.DG_TimeJoin);
        while (play.DgJoin < MaxEntries(play) && timer.LimitTime + period <= request.Now)
        {
            play.DgJoin++;
            timer.LimitTime += period;
        }
        var wasClockSetBack = timer.LimitTime > request.Now; // otherwise no entry would come back until that time is reached again
        if (play.DgJoin >= MaxEntries(play) || wasClockSetBack)
            timer.LimitTime = request.Now;
        return timer;
    }

    static jIdLtBody EntriesReply(RequestContext request)
    {
        var timer = Refill(request);
        return new() { leftTimeData = timer, dataId = request.Player.Play.DgJoin };
    }

    static object AddEntry(RequestContext request)
    {
        var play = request.Player.Play;
        Refill(request);
        Require(play.DgRefreshAds > 0, NotEnough);
        play.DgRefreshAds--;
        play.DgJoin++;
        var timer = Refill(request); // again, because the countdown stops when all entries are there
        return new jIdDgAdsBody { DgJoin = play.DgJoin, DgRefreshAds = play.DgRefreshAds, leftTimeData = timer };
    }

    static object Join(RequestContext request, int type, int difficulty)
    {
        var player = request.Player;
        var dungeonType = Array.Find(MasterData.Tables.dgTypeDatas!, row => row.ID == type);
        Require(dungeonType != null && DungeonAt(type, difficulty) != null, Unknown);
        var isOpenToday = (dungeonType.OpenDays & Calendar.WeekdayFlag(Calendar.DayOf(request.Now))) != 0;
        Require(isOpenToday, InvalidRequest);
        var best = BestOf(player, type);
        var hasWon = best.UpdatedTime > default(DateTime);
        Require(difficulty == 0 || (hasWon && difficulty <= best.DgDiff + 1), InvalidRequest);
        Refill(request);
        Require(player.Play.DgJoin > 0, NotEnough);
        player.Play.DgJoin--;
        player.Play.DgCount++;
        player.DungeonType = type;
        player.DungeonDifficulty = difficulty;
        player.DungeonEntered = request.Now;
        player.RunShards = request.Limits.ShardMultiplier;
        return EntriesReply(request);
    }

    static object UndoJoin(RequestContext request, bool hasEntered)
    {
        if (hasEntered && request.Player.DungeonType != None)
        {
            request.Player.Play.DgJoin++; // may pass the maximum, as an entry from an advertisement may
            request.Player.Play.DgCount--;
            request.Player.DungeonType = None;
        }
        return EntriesReply(request);
    }

    static dDungeonData? DungeonAt(int type, int difficulty)
        => Array.Find(MasterData.Tables.dungeonDatas!, row => row.Type == type && row.DgDiff == difficulty);

    static jDgClearData BestOf(Player player, int type) => player.Dungeons.First(row => row.Type == type);

    static object Clear(RequestContext request, jDgClearBody run)
    {
        var player = request.Player;
        Require(player.DungeonType == run.Type && player.DungeonDifficulty == run.DgDiff, StateDiffers);
        var dungeon = DungeonAt(run.Type, run.DgDiff) ?? throw new RefusedException(Unknown);
        var hardness = MasterData.Constants.arF_DgConstDiff[run.DgDiff];
        request.CheckPlausible(request.Limits.CanClear(player.DungeonEntered, dungeon.arEnemyCnt, hardness), "dungeon");
        player.DungeonType = None;
        // The limit of the entry counts too, because a relic may have been sold before a lost report is sent again.
        var maxMultiplier = Math.Max(player.RunShards, request.Limits.ShardMultiplier);
        var reportedMultiplier = float.IsFinite(run.AddArtfPoint) ? Math.Clamp(run.AddArtfPoint, 1, 1000) : 1; // all bonuses together give far less than 1000
        var multiplier = request.LimitToPlausible(reportedMultiplier, maxMultiplier, "shards");
        request.Give(Global.TYPE_ARTF, subType: 0, BigInteger.ToInt64(BigInteger.MultiplyFloat(dungeon.biArtfPoint, multiplier)));
        var boxType = MasterData.Tables.dgTypeDatas!.First(type => type.ID == run.Type).EBoxType;
        request.Give(Global.TYPE_EBOX, boxType, dungeon.RewEBoxCnt);
        var best = BestOf(player, run.Type);
        best.DgDiff = Math.Max(best.DgDiff, run.DgDiff);
        best.UpdatedTime = request.Now;
        player.Play.DgWinCount++;
        foreach (var id in run.BattleChar.Distinct().Take(Global.CNT_BattleMax).Where(player.Owns))
            player.Owned(id).DgWin++;
        return new JsonEBoxGoodsData { equipData = player.CompleteEquipData(), goods = player.Goods() };
    }

    /// <summary>Records a won story battle. <c>Type</c> is the number of the world map less 1.</summary>
    static object ClearEpisode(RequestContext request, jEpClearBody episode)
    {
        var land = MasterData.Tables.worldmapDatas!.ElementAtOrDefault(episode.Type);
        request.CheckPlausible(land != null && request.Limits.Stage >= land.MaxStage, "land");
        foreach (var id in episode.BattleChar.Distinct().Take(Global.CNT_BattleMax).Where(request.Player.Owns))
        {
            var wins = request.Player.Owned(id).EpWin;
            // Needed on a player's own server, where CheckPlausible doesn't refuse a land that doesn't exist.
            Require(episode.Type >= 0 && episode.Type < wins.Length, Unknown);
            wins[episode.Type]++;
        }
        request.Player.Counts[Global.COND_EpClear]++;
        return Ok;
    }
}
