using Engine;

namespace Game;

/// <summary>Upgrades the file of an older program step by step. Each step is one transaction with its version number.</summary>
public partial class ConnectDBMgr
{
    /// <summary>The version of the save file. Creates the tables of a new file. A file that doesn't name its version counts as a current one.</summary>
    public static int GetDBVer()
    {
        if (!TableNames.Concat(OldTableNames).Any(HasTable))
            CreateAllTable();
        else if (!HasTable(nameof(DatabaseInfo)))
            throw MissingTable(nameof(DatabaseInfo));
        var stored = Db.Query<DatabaseInfo>("SELECT ID, DBVer FROM DatabaseInfo").FirstOrDefault();
        if (stored is { DBVer: not 0 })
            return stored.DBVer;
        if (stored == null)
            Db.Insert(new DatabaseInfo { ID = 1, DBVer = Global.I_DB_VER });
        else
            UpdateDBVer(Global.I_DB_VER);
        return Global.I_DB_VER;
    }

    /// <summary>Runs the missing upgrades and checks that all tables exist.</summary>
    public static void CheckDBVer()
    {
        var storedVersion = GetDBVer(); // also creates the tables of a new file
        for (var version = storedVersion + 1; version <= Global.I_DB_VER; version++)
            UpdateDB(version);
        Db.CreateTable<DatabaseInfo>(); // adds the column of the owner to a file of an older program
        Db.CreateTable<UntoldData>(); // unknown to older programs
        if (Array.Find(TableNames, table => !HasTable(table)) is { } missing)
            throw MissingTable(missing);
        Db.CreateTable<PlayData>(); // adds missing columns; after the check, as it would also create a missing table
        if (Owner == "")
            Owner = Preferences.GetText(Global.PREFS_UIK); // older programs didn't store it in the file
    }

    static DatabaseException MissingTable(string table) => new(DatabaseFault.Damaged, $"The save file lacks the table {table}");

    /// <summary>The user whose state the file holds; empty for a new file.</summary>
    public static string Owner
    {
        get => Db.Query<DatabaseInfo>("SELECT * FROM DatabaseInfo").FirstOrDefault()?.Owner ?? "";
        set => Db.Run("UPDATE DatabaseInfo SET Owner = ?", value);
    }

    public static void UpdateDBVer(int idbver) => Db.Run("UPDATE DatabaseInfo SET DBVer = ?", idbver);

    /// <summary>Upgrades the file from the version before.</summary>
    public static void UpdateDB(int idbver)
    {
        Log.Message($"UpdateDB: {idbver}");
        Db.InTransaction(() =>
        {
            if (Steps.TryGetValue(idbver, out var step))
                step();
            UpdateDBVer(idbver);
        });
    }

    /// <summary>What changes with each version. A version without an entry has no changes.</summary>
    static readonly Dictionary<int, Action> Steps = new()
    {
        [2] = () =>
        {
            Db.CreateTable<KanoData>();
            if (Rows<KanoData>().Count == 0)
                Db.Insert(NewKanoData());
        },
        [3] = RebuildPlayData,
        [4] = () =>
        {
            AddColumn("EquipData", "TEar integer NOT NULL DEFAULT 0");
            AddColumn("EquipData", "DEar integer NOT NULL DEFAULT 0");
            AddColumn("EquipData", "HEar integer NOT NULL DEFAULT 0");
            AddColumn("EquipData", "EarBox integer NOT NULL DEFAULT 0");
            AddColumn("CharData", "EquipLevel5 integer");
            Db.Run("UPDATE CharData SET EquipLevel5 = 0");
        },
        // A new product was inserted; the numbers of those after it rise by one. This takes two steps, through negative numbers, as a key can't be used twice.
        [5] = () =>
        {
            Db.Run("UPDATE ShopData SET ID = -(ID + 1) WHERE ID > 27");
            Db.Run("UPDATE ShopData SET ID = -ID WHERE ID < 0");
            Db.Run("INSERT INTO ShopData (ID, BuyCount) VALUES (28, 0)");
        },
        [6] = () =>
        {
            AddColumn("CharData", "CharCount integer NOT NULL DEFAULT 0");
            AddColumn("CharData", "PasvLevel integer NOT NULL DEFAULT 0");
            AddColumn("CharData", "ActvLevel integer NOT NULL DEFAULT 1");
            AddColumn("CharData", "KanoLevel integer NOT NULL DEFAULT 1");
            Db.Run("UPDATE PlayData SET GamePromPoint = '0', UsePromPoint = '0'");
        },
        [7] = () =>
        {
            AddColumn("DailyData", "StageCnt integer NOT NULL DEFAULT 0");
            AddColumn("PlayData", "EpisodeTime integer NOT NULL DEFAULT 0");
        },
        [8] = () => Db.CreateTable<StageData>(),
        [9] = () =>
        {
            AddColumn("CharData", "KanoPlay integer NOT NULL DEFAULT 0");
            AddColumn("CharData", "SayoPlay integer NOT NULL DEFAULT 0");
            AddColumn("CharData", "SummonGet integer NOT NULL DEFAULT 0");
        },
        [10] = () =>
        {
            Drop(nameof(GearData));
            Drop(nameof(OSkillData));
            CreateItems();
            // From now on these columns hold the ID of the gear, -1 for none.
            Db.Run("UPDATE CharData SET EquipLevel1 = -1, EquipLevel2 = -1, EquipLevel3 = -1, EquipLevel4 = -1, EquipLevel5 = -1");
        },
        [11] = CreateItems, // for files that still lack one of the tables
        [12] = () => AddColumn("StageData", "AllClear integer NOT NULL DEFAULT 0"),
        // Empties the table of characters, whom the next start loads from the server. There is no step for 14, as this one removes its changes.
        [15] = () =>
        {
            Drop(nameof(CharData));
            Db.CreateTable<CharData>();
            RebuildPlayData();
        },
        [16] = () =>
        {
            AddColumn("DailyData", "CurioRwdCnt integer NOT NULL DEFAULT 0");
            AddColumn("DailyData", "EquipOn integer NOT NULL DEFAULT 0");
        },
    };

    static void CreateItems()
    {
        Db.CreateTable<GearData>();
        Db.CreateTable<OSkillData>();
    }

    /// <summary>Rebuilds the table and moves the player to the first world map, as the division of the stages has changed.</summary>
    static void RebuildPlayData()
    {
        const int lastStage = 3000; // of the first world map in that version
        var row = NewPlayData();
        if (Db.Query<PlayData>("SELECT * FROM PlayData").FirstOrDefault() is { } stored)
        {
            row = stored;
            row.CurWorldmap = row.MaxWorldmap = 1;
            row.Stage = Math.Min(row.Stage, lastStage);
        }
        Drop(nameof(PlayData));
        CreateTableWith(row);
    }

    static void AddColumn(string table, string column) => Db.Run($"ALTER TABLE {table} ADD COLUMN {column}");

    static bool HasTable(string table)
        => Db.Query<TableData>("SELECT count(*) as CheckTable FROM sqlite_master WHERE type='table' AND name=?", table).Single().CheckTable > 0;
}
