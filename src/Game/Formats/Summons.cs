namespace Game;

/// <summary>A gift for a number of summons, which is its <c>ID</c>.</summary>
public class sGachaFiftyData
{
    public int ID, ItemType, SubType, ItemCnt;

    /// <summary>Built-in rows, used when the server sends none.</summary>
    public static sGachaFiftyData[] LocalGachaFiftyData() =>
    [
        new() { ID = 10, ItemType = Global.TYPE_SSUMMON, ItemCnt = 1 },
        new() { ID = 30, ItemType = Global.TYPE_SSUMMON, ItemCnt = 1 },
        new() { ID = 50, ItemType = Global.TYPE_CSUMMON, SubType = 5, ItemCnt = 1 },
    ];
}

/// <summary>A summon gift as the server sends it.</summary>
public class dGachaFiftyData : sGachaFiftyData
{
    public static sGachaFiftyData[] ToSGachaFiftyDatas(dGachaFiftyData[] rows) => RecordMapper.ToArray<sGachaFiftyData>(rows);
}

/// <summary>The chances of a summon, one list for each grade.</summary>
public class JsonGachaRateData
{
    /// <summary>By grade: 1 where an event raises the chance.</summary>
    public int[]? IsEvent;
    public jRateData[]? Prob5, Prob4, Prob3, Prob2, Prob1;
}

/// <summary>The banner of an event summon with its character.</summary>
public class JsonGachaEventData
{
    /// <summary><c>EventType</c> is 0 to 2, for the events A to C, each with its own chances and gifts.</summary>
    public int ID, EventType, CharID;
    public string Banner = "";
}
