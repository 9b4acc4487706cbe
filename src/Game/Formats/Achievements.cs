namespace Game;

// README.md explains the names of fields that many records have, such as CondType and IHave.

/// <summary>An achievement whose target grows with its level.</summary>
public class sAchieveData
{
    public int ID;
    public string Path = "", Name = "";
    public int CondType;
    /// <summary>The targets of the first levels; each level after them adds <see cref="AddCond"/>.</summary>
    public long[] arBaseCond = new long[5];
    public int AddCond;
    /// <summary>The target of this level.</summary>
    public BigInteger TargetCond = 0;
    /// <summary>A <c>MaxLevel</c> below 1 means no limit.</summary>
    public int Level, MaxLevel, RewType, SubType;
    public long RewCnt;
    public int SortOrder, IHave; // SortOrder isn't used: achievements stay in the order of the table

    /// <summary>The target of a level. Those for rebirth points and boxes are computed from the first one.</summary>
    public BigInteger TargetAt(int level) => CondType switch
    {
        Global.COND_ReinPoint => BigInteger.MultiplyDouble(arBaseCond[0], Math.Pow(2, level - 1)),
        Global.COND_EBoxCnt => BigInteger.MultiplyDouble(arBaseCond[0], Math.Pow(level, 2)),
        _ when level <= arBaseCond.Length => arBaseCond[level - 1],
        _ => arBaseCond[^1] + (long)(level - arBaseCond.Length) * AddCond,
    };
}

/// <summary>An achievement as the server sends it.</summary>
public class dAchieveData : sAchieveData
{
    public static sAchieveData[] ToSAchieveDatas(dAchieveData[] rows) => RecordMapper.ToArray<sAchieveData>(rows);
}

/// <summary>A step of the beginner's chain.</summary>
public class sAchieveStarterData
{
    public int ID;
    public string Path = "", Name = "", Con = "";
    public int CondType, SubCondType;
    public long BaseCond;
    public int RewType1, SubType1, RewCnt1;
    public int RewType2, SubType2, RewCnt2;
    public int RewType3, SubType3, RewCnt3;
    public int SortOrder, IHave;
    public long Progress;
}

public class dAchieveStarterData : sAchieveStarterData
{
    public static sAchieveStarterData[] ToSAchieveStarterDatas(dAchieveStarterData[] rows)
        => RecordMapper.ToArray<sAchieveStarterData>(rows.OrderBy(row => row.SortOrder));
}

public class sDailyQuestData
{
    public int ID;
    public string Path = "", Name = "";
    public int CondType, TargetCond, RewType, SubType, RewCnt, SortOrder, IHave;
}

public class dDailyQuestData : sDailyQuestData
{
    public static sDailyQuestData[] ToSDailyQuestDatas(dDailyQuestData[] rows)
        => RecordMapper.ToArray<sDailyQuestData>(rows.OrderBy(row => row.SortOrder));
}

/// <summary>A mission with up to three rewards; an unused one has the type -1.</summary>
public class sMissionData
{
    public int ID;
    public string Path = "", Name = "", Con = "";
    /// <summary><c>BaseCond</c> is the target, and <c>subCondType</c> a second number of the condition, such as the stars that characters need.</summary>
    public int CondType, subCondType, BaseCond;
    public int[] RewTypes = new int[3], SubTypes = new int[3], RewCnts = new int[3];
    public int Progress, IHave;

    /// <summary>Built-in rows, used when the server sends none.</summary>
    public static sMissionData[] LocalMissionDatas() =>
    [
        new()
        {
            ID = 1, Path = "icon_mission01", Name = "Mission 1", Con = "mission 1",
            CondType = Global.COND_CharEvoCnt, subCondType = 2, BaseCond = 1,
            RewTypes = [Global.TYPE_NSUMMON, -1, -1], SubTypes = [0, -1, -1], RewCnts = [1, 0, 0],
        },
        new()
        {
            ID = 2, Path = "icon_mission02", Name = "Mission 2", Con = "mission 2",
            CondType = Global.COND_CharEvoCnt, subCondType = 3, BaseCond = 1,
            RewTypes = [Global.TYPE_GRADE_RANDOM_SUMMONS, -1, -1],
            SubTypes = [(int)(Global.RangeGrade.Grade4 | Global.RangeGrade.Grade5), -1, -1], RewCnts = [1, 0, 0],
        },
    ];
}

public class dMissionData
{
    public int ID;
    public string Path = "", Name = "", Con = "";
    public int CondType, subCondType, BaseCond;
    public int RewType1, SubType1, RewCnt1;
    public int RewType2, SubType2, RewCnt2;
    public int RewType3, SubType3, RewCnt3;

    public static sMissionData[] ToMissionDatas(dMissionData[] rows) => Array.ConvertAll(rows, row => new sMissionData
    {
        ID = row.ID,
        Path = row.Path,
        Name = row.Name,
        Con = row.Con,
        CondType = row.CondType,
        subCondType = row.subCondType,
        BaseCond = row.BaseCond,
        RewTypes = [row.RewType1, row.RewType2, row.RewType3],
        SubTypes = [row.SubType1, row.SubType2, row.SubType3],
        RewCnts = [row.RewCnt1, row.RewCnt2, row.RewCnt3],
    });
}

/// <summary>A reward for reaching a stage.</summary>
public class sGoalData
{
    public int ID, CondType;
    public long CondCnt;
    public int RewType, SubType;
    public long RewCnt;
    public int IHave;
}

public class dGoalData : sGoalData
{
    public static sGoalData[] ToSGoalDatas(dGoalData[] rows) => RecordMapper.ToArray<sGoalData>(rows);
}

/// <summary>The reply to a claimed mission: boxes, currencies and missions after it.</summary>
public class JsonMissionGoodsData
{
    public dEquipData? equipData;
    public jGoodsData? goods;
    public JsonMissionData? missionDatas;
}
