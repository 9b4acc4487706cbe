namespace Game;

/// <summary>A rebirth at the present moment: its points, and where the next run begins.</summary>
public sealed record ReinPlan(int Type, BigInteger Points, int World, long Stage, int OperatorLevel)
{
    public const int Normal = -1, ForDiamonds = 1, ForAds = 2, Tutorial = 3;

    /// <summary>Extra points for the rebirth of the tutorial.</summary>
    public const int TutorialPoints = 3000;

    /// <summary>Not a kind of rebirth: asks <see cref="DataMgr.GetAvailReinPoint"/> only for the part that comes from bonuses.</summary>
    public const int OnlyBonus = -3;

    /// <param name="world">World map of the next run, from 1.</param>
    /// <param name="fromStage1">The run begins at stage 1, without the head start of the bonuses.</param>
    public static ReinPlan Now(int type, int world, bool fromStage1)
    {
        var player = DataMgr.playData;
        var highestStage = Math.Max(Math.Max(player.StageBest, player.StageRein), player.Stage);
        var level = sPlayData.OperatorLevelAt(highestStage);
        // The rebirth into a new world map can't wait for a break, and the way back would take a player with an hour a day the rest of his hour. So its first
        // run begins as far on as the best bonuses allow.
        var headStart = world > player.MaxWorldmap
            ? ReinStageMgr.Limit
            : Math.Max(ReinStageMgr.Instance.ShareAtLevel(level), sConstData.EarlyHeadStart(player.ReinCount));
        var start = fromStage1 ? 1 : (long)(player.Stage * headStart) + 1;
        var latestStart = DataMgr.worldDataList[world - 1].MaxStage - 1; // at the last stage the first win would already end the world map
        var points = DataMgr.GetAvailReinPoint(player.CurWorldmap, player.Stage, type);
        return new(type, points, world, Stage: Math.Min(start, latestStart), level);
    }
}
