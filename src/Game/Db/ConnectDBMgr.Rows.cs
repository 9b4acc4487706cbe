using Engine;

namespace Game;

/// <summary>
/// Reading and writing rows. Writes go to the worker, with the values of this moment; <c>bnothread</c> has them on disk when the
/// call returns. One that fails never stops the game: the player is told. Keys are the identifiers of the master tables, not places
/// in them.
/// </summary>
public partial class ConnectDBMgr
{
    /// <summary>Many rows are one job: they change together.</summary>
    static void Write(bool bnothread, params SqlStatement[] statements)
    {
        if (statements.Length == 0)
            return;
        if (bnothread)
            Run();
        else
            Db.Later(Run);

        void Run() => Try(() => Db.Together(() =>
        {
            foreach (var statement in statements)
                Db.Run(statement);
        }));
    }

    static void Write(bool bnothread, string sql, params object?[] values) => Write(bnothread, new SqlStatement(sql, values));

    static void Insert<T>(List<T> rows) where T : class
    {
        if (rows.Count > 0)
            Try(() => Db.InsertAll(rows));
    }

    static void Try(Action write)
    {
        try { write(); }
        catch (DatabaseException error) { SaveFile.Report(error); }
    }

    static List<T> Rows<T>() where T : class, new() => Db.Query<T>($"SELECT * FROM {typeof(T).Name}");

    // Tables of one row.

    static T One<T>(Func<T> missing) where T : class, new() => Rows<T>().FirstOrDefault() ?? missing();

    public static sPlayData GetPlayData() => new(One(NewPlayData));
    public static sEquipData GetEquipData() => new(One(NewEquipData));
    public static sKanoData GetKanoData() => new(One(NewKanoData));
    public static DailyData GetDailyData() => One(NewDailyData);

    public static void UpdatePlayData(sPlayData playData, bool bnothread) => Write(bnothread, SqlDatabase.UpsertOf(playData.ToPlayData()));
    public static void UpdateEquipData(sEquipData equipData, bool bnothread) => Write(bnothread, SqlDatabase.UpsertOf(equipData.ToEquipData()));
    public static void UpdateKanoData(sKanoData kanoData, bool bnothread) => Write(bnothread, SqlDatabase.UpsertOf(kanoData.ToKanoData()));
    public static void UpdateDailyData(DailyData data, bool bnothread) => Write(bnothread, SqlDatabase.UpdateOf(data));
    public static void ResetDailyData(bool bnothread) => UpdateDailyData(NewDailyData(), bnothread);

    /// <summary>Makes today's row of attendance; true when there was none yet.</summary>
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

    // Stages.

    public static List<StageData> GetStageDatas() => Db.Query<StageData>("SELECT * FROM StageData ORDER BY ID ASC");
    public static void UpdateStageDataAllClear(int iworldmap, bool bnothread) => Write(bnothread, "UPDATE StageData SET AllClear = 1 WHERE WorldMap = ?", iworldmap);
    public static void UpdateStageData(StageData data, bool bnothread) => UpdateStageData([data], bnothread);
    public static void UpdateStageData(List<StageData> datas, bool bnothread) => Write(bnothread, [.. datas.Select(SqlDatabase.UpdateOf)]);
    public static void UpsertStageData(IEnumerable<StageData> datas, bool bnothread) => Write(bnothread, [.. datas.Select(SqlDatabase.UpsertOf)]);

    // Gold quests.

    public static void InsertQuestData(List<QuestData> insertList) => Insert(insertList);
    public static List<QuestData> GetQuestData() => Rows<QuestData>();
    public static void UpdateQuestData(int index, long level, bool bnothread) => Write(bnothread, "UPDATE QuestData SET Level = ? WHERE ID = ?", level, index);
    public static void UpdateQuestData(int index, bool autoreward, bool bnothread) => Write(bnothread, "UPDATE QuestData SET AutoReward = ? WHERE ID = ?", autoreward, index);
    public static void UpdateQuestData(sQuestData[] datas, bool bnothread)
        => Write(bnothread, [.. datas.Select(data => new SqlStatement("UPDATE QuestData SET Level = ?, AutoReward = ? WHERE ID = ?", data.Level, data.AutoReward, data.ID))]);

    /// <summary>After a rebirth only the first quest is open, and it works by itself.</summary>
    public static void ResetQuestData() => Write(true,
    [
        new("UPDATE QuestData SET Level = 0, AutoReward = 0, Char1 = -1, Char2 = -1, Char3 = -1 WHERE ID > 0"),
        new("UPDATE QuestData SET Level = 1, AutoReward = 1, Char1 = -1, Char2 = -1, Char3 = -1 WHERE ID = 0"),
    ]);

    // Characters.

    public static void InsertCharData(List<CharData> insertList) => Insert(insertList);
    public static List<CharData> GetCharData() => Rows<CharData>();
    public static void UpdateCharDataCount(int index, int icharcount, bool bnothread) => WriteChar(bnothread, index, "CharCount = ?", icharcount);
    public static void UpdateCharDataLevel(int index, long level, int bestlevel, bool bnothread) => WriteChar(bnothread, index, "Level = ?, BestLevel = ?", level, bestlevel);
    public static void UpdateCharDataLevel(int index, long level, int bestlevel, int icharcount, bool bnothread)
        => WriteChar(bnothread, index, "Level = ?, BestLevel = ?, CharCount = ?", level, bestlevel, icharcount);
    public static void UpdateCharDataReinStep(int index, long ireinstep, bool bnothread) => WriteChar(bnothread, index, "ReinStep = ?", ireinstep);
    public static void UpdateCharDataStar(int index, int icurstar, int icharcount, int ipasvlevel, int iactvlevel, bool bnothread)
        => WriteChar(bnothread, index, "CurStar = ?, CharCount = ?, PasvLevel = ?, ActvLevel = ?", icurstar, icharcount, ipasvlevel, iactvlevel);
    public static void UpdateCharDataAbil(int index, int iabilindex, int iabillevel, bool bnothread)
        => WriteChar(bnothread, index, $"AbilLevel{Slot(iabilindex)} = ?", iabillevel);
    public static void UpdateCharDataEquip(int index, int iequipindex, int iequiplevel, bool bnothread)
        => WriteChar(bnothread, index, $"EquipLevel{Slot(iequipindex)} = ?", iequiplevel);
    public static void UpdateCharDataKanoP(int index, bool bvalue, bool bnothread) => WriteChar(bnothread, index, "KanoPlay = ?", bvalue);
    public static void UpdateCharDataSayoP(int index, bool bvalue, bool bnothread) => WriteChar(bnothread, index, "SayoPlay = ?", bvalue);
    public static void UpdateCharDataSummonG(int index, bool bvalue, bool bnothread) => WriteChar(bnothread, index, "SummonGet = ?", bvalue);
    public static void UpdateCharDataState(int index, int icharstate, bool bnothread) => WriteChar(bnothread, index, "CharState = ?", icharstate);

    static void WriteChar(bool bnothread, int id, string columns, params object[] values) => Write(bnothread, $"UPDATE CharData SET {columns} WHERE ID = ?", [.. values, id]);

    /// <summary>Columns count their slots from 1.</summary>
    static int Slot(int index) => index is > 0 and < 5 ? index + 1 : 1;

    public static void UpdateCharData(sCharData[] datas, bool bnothread) => Write(bnothread, [.. datas.Select(data => new SqlStatement(
        "UPDATE CharData SET Level = ?, ReinStep = ?, CurStar = ?, CharCount = ?, AbilLevel1 = ?, AbilLevel2 = ?, AbilLevel3 = ?, AbilLevel4 = ?, AbilLevel5 = ?, " +
        "EquipLevel1 = ?, EquipLevel2 = ?, EquipLevel3 = ?, EquipLevel4 = ?, EquipLevel5 = ?, BestLevel = ?, CharState = ? WHERE ID = ?",
        [
            data.Level, data.ReinStep, data.CurStar, data.CharCount, .. data.arAbilLevel.Cast<object>(),
            .. data.arEquipLevel.Cast<object>(), data.BestLevel, data.CharState, data.ID,
        ]))]);

    /// <summary>After a rebirth all characters begin again.</summary>
    public static void ResetCharData() => Write(true, "UPDATE CharData SET Level = 1 WHERE Level > 0");

    public static List<CharPickData> GetCharPickData() => Db.Query<CharPickData>("SELECT ID, CharIndex FROM CharBuyData");

    public static void ResetCharBuyData() => Try(() => Db.Together(() =>
    {
        Db.Run("DELETE FROM CharBuyData");
        for (var slot = 0; slot < 4; slot++)
            Db.Insert(new CharBuyData { ID = slot });
    }));

    // Relics, gear, shop.

    public static List<BootyData> GetBootyData() => Rows<BootyData>();
    public static List<BootyBuyData> GetBootyBuyData() => Rows<BootyBuyData>();

    public static void InsertGearData(List<GearData> insertList) => Insert(insertList);
    public static List<GearData> GetGearData() => Rows<GearData>();
    public static void UpdateGearData(int index, int ihave, bool bnothread) => Write(bnothread, "UPDATE GearData SET IHave = ? WHERE ID = ?", ihave, index);
    public static void UpdateGearDataEquip(int index, int equipcnt, bool bnothread) => Write(bnothread, "UPDATE GearData SET EquipCount = ? WHERE ID = ?", equipcnt, index);
    public static void UpdateGearData(jGearData[] datas, bool bnothread)
        => Write(bnothread, [.. datas.Select(data => new SqlStatement("UPDATE GearData SET IHave = ?, EquipCount = ? WHERE ID = ?", data.IHave, data.EquipCount, data.ID))]);

    public static void InsertShopData(List<ShopData> insertList) => Insert(insertList);
    public static List<ShopData> GetShopData() => Rows<ShopData>();
    public static void UpdateShopData(int index, int buycount, bool bnothread) => Write(bnothread, "UPDATE ShopData SET BuyCount = ? WHERE ID = ?", buycount, index);

    // Dungeons and rewards.

    /// <summary>One by one: a row that is there already keeps no other out.</summary>
    public static void InsertDgClearData(List<DgClearData> insertList) => insertList.ForEach(row => Insert([row]));

    public static List<DgClearData> GetDgClearData() => Rows<DgClearData>();
    public static void UpdateDgClearData(int idx, int idgdiff, DateTime updatedat, bool bnothread)
        => Write(bnothread, "UPDATE DgClearData SET DgDiff = ?, UpdatedAt = ? WHERE ID = ?", idgdiff, updatedat, idx);

    public static void InsertAchieveData(List<AchieveData> insertList) => Insert(insertList);
    public static List<AchieveData> GetAchieveData() => Rows<AchieveData>();
    public static void UpdateAchieveData(sAchieveData data, bool bnothread)
        => Write(bnothread, "UPDATE AchieveData SET Level = ?, IHave = ? WHERE ID = ?", data.Level, data.IHave, data.ID);

    public static void InsertDailyQuestData(List<DailyQuestData> insertList) => Insert(insertList);
    public static List<DailyQuestData> GetDailyQuestData() => Rows<DailyQuestData>();
    public static void UpdateDailyQuestData(sDailyQuestData data, bool bnothread) => Write(bnothread, "UPDATE DailyQuestData SET IHave = ? WHERE ID = ?", data.IHave, data.ID);
    public static void ResetDailyQuestData() => Write(true, "UPDATE DailyQuestData SET IHave = 0");

    public static void InsertGoalData(List<GoalData> insertList) => Insert(insertList);
    public static List<GoalData> GetGoalData() => Rows<GoalData>();
    public static void UpdateGoalData(sGoalData data, bool bnothread) => Write(bnothread, "UPDATE GoalData SET IHave = ? WHERE ID = ?", data.IHave, data.ID);
}
