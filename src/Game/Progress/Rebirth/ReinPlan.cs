namespace Game;

/// <summary>A rebirth as it would be right now: what it pays, and where the next evening begins.</summary>
public sealed record ReinPlan(int Type, BigInteger Points, int World, long Stage, int OperatorLevel)
{
    public const int Normal = -1, ForDiamonds = 1, ForFilm = 2, Lesson = 3;

    /// <summary>What the lesson gives on top.</summary>
    public const int LessonPoints = 3000;

    /// <summary>No kind, but a question: what do bonuses add?</summary>
    public const int OnlyBonus = -3;

    /// <param name="world">Of the next evening, counted from 1.</param>
    /// <param name="fromOne">It begins at the first stage, whatever the player's head start.</param>
    public static ReinPlan Now(int type, int world, bool fromOne)
    {
        var player = DataMgr.playData;
        var level = sPlayData.OperatorLevelAt(Math.Max(Math.Max(player.StageBest, player.StageRein), player.Stage));
        var start = fromOne ? 1 : (long)(player.Stage * ReinStageMgr.Instance.TotalAt(level)) + 1;
        return new(type, DataMgr.GetAvailReinPoint(player.CurWorldmap, player.Stage, type), world,
            Math.Min(start, DataMgr.worldDataList![world - 1].MaxStage - 1), level);
    }
}
