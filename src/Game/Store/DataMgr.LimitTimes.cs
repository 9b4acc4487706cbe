namespace Game;

/// <summary>Countdowns whose end the server sets, by kind and number. Features keep a reference to their record.</summary>
public partial class DataMgr
{
    public static ref Dictionary<(int Type, int Num), sLimitTimeData> dicLimitTimeList => ref PlayerState.dicLimitTimeList;

    /// <summary>Replaces the records. Features that hold an old record keep its old end.</summary>
    public static void LoadLimitTimeData(jLimitTimeData[]? ltdatas)
    {
        foreach (var row in ltdatas ?? [])
            dicLimitTimeList[(row.TYPE, row.NUM)] = RecordMapper.To<sLimitTimeData>(row);
    }

    /// <summary>The record of a countdown. Creates an expired one if it is missing.</summary>
    public static sLimitTimeData GetLimitTime(int itype, int inum)
    {
        if (!dicLimitTimeList.TryGetValue((itype, inum), out var record))
            dicLimitTimeList[(itype, inum)] = record = new() { ID = itype * 10000 + inum, TYPE = itype, NUM = inum };
        return record;
    }

    /// <summary>Sets a new end for an existing countdown.</summary>
    public static void UpdateLimitTimeData(sLimitTimeData ltdata)
    {
        if (dicLimitTimeList.TryGetValue((ltdata.TYPE, ltdata.NUM), out var record))
            record.LimitTime = ltdata.LimitTime;
    }

    /// <summary>Updates all bonuses that depend on the operator's level.</summary>
    public static void CalcOpLevel()
    {
        int level = playData.OperatorLevel;
        ReinPointMgr.Instance.AlterOpAdd(level);
        QGoldMgr.Instance.AlterOpAdd(level);
        AAtkMgr.Instance.AlterOpAdd(level);
        ADefMgr.Instance.AlterOpAdd(level);
        AHpMgr.Instance.AlterOpAdd(level);
        ReinStageMgr.Instance.AlterOpAdd(level);
        SRateMgr.Instance.AlterOpAdd(level);
        SSpdMgr.Instance.AlterOpAdd(level);
    }
}
