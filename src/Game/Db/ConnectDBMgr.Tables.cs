/*
 * Drops and creates the tables of the save file, and supplies the rows with which a new player
 * starts. GetDBVer has the tables created when a file has none, and RenewAllTable replaces them
 * all in one transaction when a player signs out. The methods for single rows also serve the
 * upgrades, which use them where an older file has no row to keep.
 */
using Engine;

namespace Game;

/// <summary>The tables of the save file, and the initial state of a new player.</summary>
public partial class ConnectDBMgr
{
    /// <summary>
    /// Asks SaveFile at each use, as the connection is replaced when the file is closed or given to
    /// another player.
    /// </summary>
    static SqlDatabase Db => SaveFile.Db;

    /// <summary>
    /// Has to match CreateAllTable: a table missing here would keep the previous player's rows
    /// after DropAllTable, and one that is only listed here would make CheckDBVer throw.
    /// </summary>
    static readonly string[] TableNames =
    [
        nameof(DatabaseInfo), nameof(PlayData), nameof(EquipData), nameof(KanoData), nameof(DailyData), nameof(AttendData), nameof(QuestData),
        nameof(CharData), nameof(CharBuyData), nameof(BootyData), nameof(BootyBuyData), nameof(ShopData), nameof(AchieveData),
        nameof(DailyQuestData), nameof(GoalData), nameof(DgClearData), nameof(StageData), nameof(GearData), nameof(OSkillData),
        nameof(UntoldData),
    ];

    /// <summary>Tables that only files of older programs have.</summary>
    static readonly string[] OldTableNames = ["LeftTimeData", "LimitTimeData"];

    public static void DropAllTable()
    {
        Log.Message("DROP ALL TABLE");
        Db.InTransaction(() =>
        {
            foreach (var table in TableNames.Concat(OldTableNames))
                Drop(table);
        });
    }

    /// <summary>
    /// Accepts a missing table, as the old names exist only in some files. The name is part of the
    /// statement because SQL takes no parameter for a table name.
    /// </summary>
    static void Drop(string table) => Db.Run($"DROP TABLE IF EXISTS \"{table}\"");

    /// <summary>Replaces all tables by those of a new player. If this fails, the old ones stay.</summary>
    public static void RenewAllTable() => Db.InTransaction(() =>
    {
        DropAllTable();
        CreateAllTable();
    });

    /// <summary>Empties the file for another account of the same user.</summary>
    internal static void ForgetAccount() => TryWrite(() => Db.InTransaction(() =>
    {
        // Read first, as the new DatabaseInfo row has no owner.
        var user = Owner;
        RenewAllTable();
        Owner = user;
    }));

    public static void CreateAllTable()
    {
        Log.Message("CREATE ALL TABLE");
        Db.InTransaction(() =>
        {
            // The current version number keeps CheckDBVer from running upgrade steps on tables
            // that already have the newest columns.
            CreateTableWith(new DatabaseInfo { ID = 1, DBVer = Global.I_DB_VER });
            CreateTableWith(NewPlayData());
            CreateTableWith(NewEquipData());
            CreateTableWith(NewKanoData());
            // This row must exist, since DailyCounters only updates it and never inserts one.
            CreateTableWith(NewDailyData());
            Db.CreateTable<AttendData>();
            Db.CreateTable<QuestData>();
            Db.CreateTable<CharData>();
            Db.CreateTable<CharBuyData>();
            Db.CreateTable<BootyData>();
            Db.CreateTable<BootyBuyData>();
            Db.CreateTable<ShopData>();
            Db.CreateTable<AchieveData>();
            Db.CreateTable<DailyQuestData>();
            Db.CreateTable<GoalData>();
            Db.CreateTable<StageData>();
            Db.CreateTable<GearData>();
            Db.CreateTable<OSkillData>();
            Db.CreateTable<UntoldData>();
            // Four rows: IDs 1 to 4 for the types 0 to 3.
            CreateTableWith([.. NewDgClearDataList()]);
        });
    }

    static void CreateTableWith<T>(params T[] rows) where T : class
    {
        Db.CreateTable<T>();
        foreach (var row in rows)
            Db.Insert(row);
    }

    /// <summary>
    /// The name gets a random number padded to eight digits, so 42 gives "player00000042".
    /// </summary>
    public static PlayData NewPlayData() => new()
    {
        ID = 1,
        Stage = 1,
        StageBest = 1,
        StageRein = 1,
        OperatorLevel = 1,
        PlayerName = $"player{GameRandom.Range(0, 100000000):00000000}",
        BattleSlot = Global.CNT_BattleSlotBase,
        BootySlot = 4,
        DgJoin = 5,
        PvpJoin = Global.PVP_MaxJoin,
        NSummons = 1,
        SSummons = 1,
        GameGold = "10",
        UseGold = "0",
        GameDia = "500",
        UseDia = "0",
        GameReinPoint = "0",
        UseReinPoint = "0",
        GamePromPoint = "0",
        UsePromPoint = "0",
        GameArtfPoint = "0",
        UseArtfPoint = "0",
        StageCount = "0",
        AdsCount = "0",
        CurWorldmap = 1,
        MaxWorldmap = 1,
        HighestCharLv = 1,
        HighestCharRein = 1,
        HighestCharStar = 1,
        PlayTime = "0",
        AttendGrade = 1,
        AttendGet = 1,
    };

    public static EquipData NewEquipData() => new() { ID = 1, AccumEBox = "0" };

    /// <summary>
    /// Starts with three entries, all open, converted to the form of the table's row.
    /// </summary>
    public static KanoData NewKanoData() => new sKanoData([sKanoData.Open, sKanoData.Open, sKanoData.Open]).ToKanoData();

    public static DailyData NewDailyData() => new() { ID = 1 };

    /// <summary>The first four daily dungeons. <see cref="DataMgr.LoadDgClearData()"/> adds the others of the table.</summary>
    public static List<DgClearData> NewDgClearDataList()
        => [.. Enumerable.Range(0, 4).Select(type => new DgClearData { ID = type + 1, Type = type })];
}
