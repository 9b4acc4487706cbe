namespace Game;

/// <summary>A difficulty of a daily dungeon that the player has cleared.</summary>
public class jDgClearData : IWireText
{
    public int ID, Type, DgDiff;
    public DateTime UpdatedTime;
    [TextOf(nameof(UpdatedTime))] public string UpdatedAt = "";
}

public class JsonDgClearData : JsonItems<jDgClearData>;

/// <summary>The running event dungeon; <c>ID</c> -1 when none runs.</summary>
public class jEvDgData : IWireText
{
    public int ID = -1;
    public string DgName = "";
    public DateTime StartAt, EndAt;
    public int CharID = -1, DgJoinMax;
    /// <summary>Enemies' stats are multiplied by this to the power of the squared <see cref="jEvDgStageData.DgDiffConst"/>.</summary>
    public float DgMonConst1;
    public string _StartAt = "", _EndAt = "";
}

/// <summary>A difficulty of the event dungeon: four groups of enemies and the materials it gives.</summary>
public class jEvDgStageData
{
    public int DgDiff;
    /// <summary>The passive skill of enemies that have none of their own.</summary>
    public int SubType;
    public string BGName = "";
    public float DgDiffConst;
    /// <summary>Materials for a win.</summary>
    public int RewConst;
    public int[] arEnemyIndex = [], arEnemyCnt = [];
}

/// <summary>A reward that <c>MatCount</c> of the event's materials buy, at most <c>MaxHave</c> times.</summary>
public class jEvDgRewData
{
    public int ID, ItemType, SubType, ItemCount, MatCount, MaxHave;
}

/// <summary>The player's progress in the event dungeon. Without <see cref="arRewCount"/> the game treats it as missing.</summary>
public class jPlayEvDgData
{
    public int MatCount, MatUse; // materials left and spent
    public int BestDiff; // the highest difficulty won, -1 for none
    public int DgJoin; // entries left today
    public int DgCount, DgWinCount; // runs, and those won
    /// <summary>How often each reward was taken, by its index in the list.</summary>
    public int[]? arRewCount;
}
