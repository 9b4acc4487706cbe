namespace Game;

/// <summary>A difficulty of a daily dungeon that the player cleared.</summary>
public class jDgClearData : IWireText
{
    public int ID, Type, DgDiff;
    public DateTime UpdatedTime;
    [TextOf(nameof(UpdatedTime))] public string UpdatedAt = "";
}

public class JsonDgClearData : JsonItems<jDgClearData>;

/// <summary>The running event dungeon; <c>ID</c> -1 is none.</summary>
public class jEvDgData : IWireText
{
    public int ID = -1;
    public string DgName = "";
    public DateTime StartAt, EndAt;
    public int CharID = -1, DgJoinMax;
    /// <summary>An enemy's stats are multiplied by this to the power of the difficulty's squared constant.</summary>
    public float DgMonConst1;
    public string _StartAt = "", _EndAt = "";
}

/// <summary>A difficulty of the event dungeon: four groups of enemies and the materials that it yields.</summary>
public class jEvDgStageData
{
    public int DgDiff;
    /// <summary>The passive skill of enemies that have none of their own.</summary>
    public int SubType;
    public string BGName = "";
    public float DgDiffConst;
    public int RewConst;
    public int[] arEnemyIndex = [], arEnemyCnt = [];
}

/// <summary>What the event's materials buy.</summary>
public class jEvDgRewData
{
    public int ID, ItemType, SubType, ItemCount, MatCount, MaxHave;
}

/// <summary>The player's progress in the event. Without the counts of its rewards it counts as missing.</summary>
public class jPlayEvDgData
{
    public int MatCount, MatUse, BestDiff, DgJoin, DgCount, DgWinCount;
    /// <summary>How often each reward was taken, by its place in the list.</summary>
    public int[]? arRewCount;
}
