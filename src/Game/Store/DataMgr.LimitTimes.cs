namespace Game;

/// <summary>Countdowns whose end the server sets, by kind and number, and the bonuses of the operator's level.</summary>
public partial class DataMgr
{
    public static ref Dictionary<(int Type, int Num), sLimitTimeData> dicLimitTimeList => ref PlayerState.dicLimitTimeList;

    /// <summary>
    /// Replaces the records. <see cref="TimedBoosts"/> keeps the records of the boosts, so those may only be loaded while the game screen is closed.
    /// </summary>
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

    /// <summary>Sets a new end for an existing countdown, in the same record.</summary>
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
