using Game;
using static Server.Operation;

namespace Server;

/// <summary>The daily dungeons, and the story battles of the world maps.</summary>
static class Dungeons
{
    public static readonly Operation[] Operations =
    [
        Post(Global.URL_DgJoin, Join) with { Back = Rejoin },
        Get(Global.URL_DgRefresh, visit => EntriesOf(visit)),
        Get(Global.URL_DgRefreshAds, AddEntry),
        Post<jDgClearBody>(Global.URL_DgClear, Clear) with { HasCodedErrors = true, IsForAnyDevice = true },
        Post(Global.URL_DgFail, visit =>
        {
            visit.Player.DungeonType = None;
            return Ok;
        }) with { HasCodedErrors = true, IsForAnyDevice = true },
        Post<jEpClearBody>(Global.URL_EpClear, ClearEpisode) with { IsForAnyDevice = true },
    ];

    /// <summary>No open run.</summary>
    const int None = -1;

    public static int Most(dPlayData play) => Master.Constants.MostDungeonEntries(play.AddDgJoin);

    /// <summary>Books the entries that have come back since the last call. The countdown holds the START of the running period.</summary>
    public static jLimitTimeData Refill(Visit visit)
    {
        var (play, timer) = (visit.Player.Play, visit.Player.Timer(Global.LT_DG, Global.LT_DG_Join));
        var period = TimeSpan.FromSeconds(Master.Constants.DG_TimeJoin);
        for (; play.DgJoin < Most(play) && timer.LimitTime + period <= visit.Now; timer.LimitTime += period)
            play.DgJoin++;
        if (play.DgJoin >= Most(play))
            timer.LimitTime = visit.Now;
        return timer;
    }

    static jIdLtBody EntriesOf(Visit visit) => new() { leftTimeData = Refill(visit), dataId = visit.Player.Play.DgJoin };

    static object AddEntry(Visit visit)
    {
        var play = visit.Player.Play;
        Refill(visit);
        Need(play.DgRefreshAds > 0, TooLittle);
        play.DgRefreshAds--;
        play.DgJoin++;
        return Entries(visit);
    }

    static object Entries(Visit visit)
    {
        var (timer, play) = (Refill(visit), visit.Player.Play);
        return new jIdDgAdsBody { DgJoin = play.DgJoin, DgRefreshAds = play.DgRefreshAds, leftTimeData = timer };
    }

    static object Join(Visit visit, int type, int difficulty)
    {
        var player = visit.Player;
        var dungeon = Array.Find(Master.Tables.dgTypeDatas!, row => row.ID == type);
        Need(dungeon != null && Row(type, difficulty) != null, Unknown);
        Need((dungeon.OpenDays & Calendar.WeekdayOf(Calendar.DayOf(visit.Now))) != 0, Senseless);
        var best = Record(player, type);
        Need(difficulty == 0 || best.UpdatedTime > default(DateTime) && difficulty <= best.DgDiff + 1, Senseless);
        Refill(visit);
        Need(player.Play.DgJoin > 0, TooLittle);
        player.Play.DgJoin--;
        player.Play.DgCount++;
        (player.DungeonType, player.DungeonDifficulty) = (type, difficulty);
        (player.DungeonEntered, player.RunShards) = (visit.Now, visit.Most.Shards);
        return EntriesOf(visit);
    }

    static object Rejoin(Visit visit, bool isIn)
    {
        if (isIn && visit.Player.DungeonType != None)
        {
            visit.Player.Play.DgJoin++;
            visit.Player.Play.DgCount--;
            visit.Player.DungeonType = None;
        }
        return EntriesOf(visit);
    }

    static dDungeonData? Row(int type, int difficulty) => Array.Find(Master.Tables.dungeonDatas!, row => row.Type == type && row.DgDiff == difficulty);

    static jDgClearData Record(Player player, int type) => player.Dungeons.First(row => row.Type == type);

    static object Clear(Visit visit, jDgClearBody run)
    {
        var player = visit.Player;
        Need(player.DungeonType == run.Type && player.DungeonDifficulty == run.DgDiff, Differs);
        var row = Row(run.Type, run.DgDiff) ?? throw new Refusal(Unknown);
        visit.Believe(visit.Most.CanClear(player.DungeonEntered, row.arEnemyCnt, Master.Constants.arF_DgConstDiff[run.DgDiff]), "dungeon");
        player.DungeonType = None;
        // The limit of the entry counts too, because a relic may have been sold before a lost report is sent again.
        var share = float.IsFinite(run.AddArtfPoint) ? visit.Believe(Math.Clamp(run.AddArtfPoint, 1, 1000), Math.Max(player.RunShards, visit.Most.Shards), "shards") : 1;
        visit.Give(Global.TYPE_ARTF, 0, BigInteger.ToInt64(BigInteger.MultiplyFloat(row.biArtfPoint, share)), "");
        visit.Give(Global.TYPE_EBOX, Master.Tables.dgTypeDatas!.First(type => type.ID == run.Type).EBoxType, row.RewEBoxCnt, "");
        var best = Record(player, run.Type);
        (best.DgDiff, best.UpdatedTime) = (Math.Max(best.DgDiff, run.DgDiff), visit.Now);
        player.Play.DgWinCount++;
        foreach (var id in run.BattleChar.Distinct().Take(Global.CNT_BattleMax).Where(player.Owns))
            player.Owned(id).DgWin++;
        return new JsonEBoxGoodsData { equipData = player.EquipData(), goods = player.Goods() };
    }

    /// <summary>Books a won story battle. Type is the number of the world map less 1.</summary>
    static object ClearEpisode(Visit visit, jEpClearBody episode)
    {
        visit.Believe(episode.Type < 0 || visit.Most.Stage >= Master.Tables.worldmapDatas!.ElementAtOrDefault(episode.Type)?.MaxStage, "land");
        foreach (var id in episode.BattleChar.Distinct().Take(Global.CNT_BattleMax).Where(visit.Player.Owns))
        {
            var wins = visit.Player.Owned(id).EpWin;
            Need(episode.Type >= 0 && episode.Type < wins.Length, Unknown);
            wins[episode.Type]++;
        }
        visit.Player.Counts[Global.COND_EpClear]++;
        return Ok;
    }
}
