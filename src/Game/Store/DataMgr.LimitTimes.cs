namespace Game;

/// <summary>Countdowns whose ends the server holds, by their kind and their number in it. Features keep the records and watch them.</summary>
public partial class DataMgr
{
    public static ref Dictionary<(int Type, int Num), sLimitTimeData> dicLimitTimeList => ref mine.dicLimitTimeList;

    /// <summary>New records take the places of old ones; who holds an old one keeps its end.</summary>
    public static void LoadLimitTimeData(jLimitTimeData[]? ltdatas)
    {
        foreach (var row in ltdatas ?? [])
            dicLimitTimeList[(row.TYPE, row.NUM)] = Copy.To<sLimitTimeData>(row);
    }

    /// <summary>The record of a countdown, at its end when there was none.</summary>
    public static sLimitTimeData GetLimitTime(int itype, int inum)
    {
        if (!dicLimitTimeList.TryGetValue((itype, inum), out var record))
            dicLimitTimeList[(itype, inum)] = record = new() { ID = itype * 10000 + inum, TYPE = itype, NUM = inum };
        return record;
    }

    /// <summary>A new end for a countdown that is known.</summary>
    public static void UpdateLimitTimeData(sLimitTimeData ltdata)
    {
        if (dicLimitTimeList.TryGetValue((ltdata.TYPE, ltdata.NUM), out var record))
            record.LimitTime = ltdata.LimitTime;
    }

    /// <summary>Hands the operator's level to all that grow with it.</summary>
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
