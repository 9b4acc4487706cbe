using Engine;

namespace Game;

/// <summary>
/// Reads and writes rows of the save file. Writes run on another thread with the values of the moment of the call; with <c>bnothread</c> they are
/// finished when the call returns. A failed write shows a message and never stops the game. Keys are the identifiers of the master tables, not indices.
/// </summary>
public partial class ConnectDBMgr
{
    /// <summary>Runs the statements in one transaction.</summary>
    /// <param name="waits">False to run them on another thread.</param>
    static void Write(bool waits, params SqlStatement[] statements)
    {
        if (statements.Length == 0)
            return;
        if (waits)
            WriteAll();
        else
            Db.RunInBackground(WriteAll);

        void WriteAll() => TryWrite(() => Db.InTransaction(() =>
        {
            foreach (var statement in statements)
                Perform(statement);
        }));
    }

    /// <summary>Runs a statement. Logs its values after a failure, as they tell more than the text.</summary>
    static void Perform(SqlStatement statement)
    {
        try { Db.Run(statement); }
        catch (DatabaseException)
        {
            Log.Warning($"EXCEPTION - InvokeSQL: {statement.Text}");
            Log.Warning($"EXCEPTION PARAMETER: {string.Join(" / ", statement.Values)}");
            throw;
        }
    }

    static void Write(bool waits, string sql, params object?[] values) => Write(waits, new SqlStatement(sql, values));

    static void Insert<T>(List<T> rows) where T : class
    {
        if (rows.Count > 0)
            TryWrite(() => Db.InsertAll(rows));
    }

    /// <summary>Runs a write. A failure is reported, and the next save repeats what it can.</summary>
    static void TryWrite(Action write)
    {
        try { write(); }
        catch (DatabaseException error)
        {
            hasWriteFailed = true;
            SaveFile.Report(error);
        }
    }

    static List<T> Rows<T>() where T : class, new() => Db.Query<T>($"SELECT * FROM {typeof(T).Name}");

    // Tables with a single row

    /// <summary>Reads the only row, which has the ID 1. If damage has changed the ID, the next save adds a row with the right one, which then counts.</summary>
    /// <param name="makeNew">Creates the row in place of a missing one.</param>
    static T SingleRow<T>(Func<T> makeNew) where T : class, new()
        => Db.Query<T>($"SELECT * FROM {typeof(T).Name} ORDER BY ID <> 1").FirstOrDefault() ?? makeNew(); // the row with the right ID comes first

    public static sPlayData GetPlayData() => new(SingleRow(NewPlayData));
    public static sEquipData GetEquipData() => new(SingleRow(NewEquipData));
    public static sKanoData GetKanoData() => new(SingleRow(NewKanoData));
    public static DailyData GetDailyData() => SingleRow(NewDailyData);

    /// <summary>Writes the player without renewing <see cref="sPlayData.LatestConnectN"/>. <see cref="RenewPaidTimeAndGetPlayer"/> renews it.</summary>
    public static void UpdatePlayData(sPlayData playData, bool bnothread = false)
        => Write(waits: bnothread, SqlDatabase.UpsertOf(playData.ToPlayData()));
    public static void UpdateEquipData(sEquipData equipData, bool bnothread = false)
        => Write(waits: bnothread, SqlDatabase.UpsertOf(equipData.ToEquipData()));
    public static void UpdateKanoData(sKanoData kanoData, bool bnothread = false)
        => Write(waits: bnothread, SqlDatabase.UpsertOf(kanoData.ToKanoData()));
    public static void UpdateDailyData(DailyData data, bool bnothread = false)
        => Write(waits: bnothread, SqlDatabase.UpdateOf(data)); // the row was created with the table
    public static void ResetDailyData(bool bnothread = false) => UpdateDailyData(NewDailyData(), bnothread);

    /// <summary>Creates today's row of attendance. Returns true if there was none.</summary>
    public static bool GetFirstAttend()
    {
        var today = TimeUtils.NowLocal().Date;
        if (DataMgr.attendData?.AttendDate == today)
            return false;
        DataMgr.attendData = Db.Query<AttendData>("SELECT AttendDate, Attend1, Attend2 FROM AttendData WHERE AttendDate = ?", today).FirstOrDefault();
        if (DataMgr.attendData != null)
            return false;
        DataMgr.attendData = new() { AttendDate = today };
        Insert([DataMgr.attendData]);
        return true;
    }

    // Stages

    public static List<StageData> GetStageDatas() => Db.Query<StageData>("SELECT * FROM StageData ORDER BY ID ASC");
    public static void UpdateStageDataAllClear(int iworldmap, bool bnothread = false)
        => Write(waits: bnothread, "UPDATE StageData SET AllClear = 1 WHERE WorldMap = ?", iworldmap);
    public static void UpdateStageData(StageData data, bool bnothread = false) => UpdateStageData([data], bnothread);
    public static void UpdateStageData(List<StageData> datas, bool bnothread = false)
        => Write(waits: bnothread, [.. datas.Select(SqlDatabase.UpdateOf)]);
    public static void UpsertStageData(IEnumerable<StageData> datas, bool bnothread = false)
        => Write(waits: bnothread, [.. datas.Select(SqlDatabase.UpsertOf)]);
}
