namespace Game;

/// <summary>The reward of a day of attendance.</summary>
public class sAttendData
{
    public int ID, RewType, SubType;
    public long RewCnt;
}

/// <summary>A day's reward as the server sends it.</summary>
public class dAttendData : sAttendData
{
    public static sAttendData[] ToSAttendDatas(dAttendData[] rows) => RecordMapper.ToArray<sAttendData>(rows);
}

/// <summary>The three rewards of a day of a beginner's attendance.</summary>
public class sAttendStarterData
{
    public int ID;
    public int[] arRewType = [], arSubType = [];
    public long[] arRewCnt = [];
}

public class dAttendStarterData
{
    public int ID;
    public int RewType1, SubType1;
    public long RewCnt1;
    public int RewType2, SubType2;
    public long RewCnt2;
    public int RewType3, SubType3;
    public long RewCnt3;

    public static sAttendStarterData[] ToSAttendStarterDatas(dAttendStarterData[] rows) => Array.ConvertAll(rows, row => new sAttendStarterData
    {
        ID = row.ID,
        arRewType = [row.RewType1, row.RewType2, row.RewType3],
        arSubType = [row.SubType1, row.SubType2, row.SubType3],
        arRewCnt = [row.RewCnt1, row.RewCnt2, row.RewCnt3],
    });
}
