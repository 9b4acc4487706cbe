/*
 * Checks how the save file keeps a player: a write takes the values of its call, a failed one is
 * logged, files of versions 1 to 16 are upgraded, and a dialog reports a damaged file or a full
 * disk. The tests read and write through ConnectDBMgr, and use SaveFile.Db directly to break the
 * file or to make it look old. The upgrade test goes backwards from a current file: it removes
 * what later versions added, sets the version back and expects CheckDBVer to restore the rest.
 * Dialogs end up in messages, which the tests compare as a whole, so a repeated or unexpected one
 * fails them.
 */
using Engine;

namespace Game.Tests.Db;

public class SaveFileTests : FreshSave
{
    /// <summary>
    /// The upgrade test expects CheckDBVer to end at this version, and its range of versions ends
    /// here too. When it rises, new columns and tables need an entry in Additions, otherwise the
    /// test starts from files that have them already.
    /// </summary>
    const int CurrentVersion = 16;

    /// <summary>Columns that were added to tables, and the version of the save file that has them. No columns means that the whole table is new.</summary>
    static readonly (int Version, string Table, string[] Columns)[] Additions =
    [
        (2, "KanoData", []),
        (4, "EquipData", ["TEar", "DEar", "HEar", "EarBox"]), (4, "CharData", ["EquipLevel5"]),
        (6, "CharData", ["CharCount", "PasvLevel", "ActvLevel", "KanoLevel"]),
        (7, "DailyData", ["StageCnt"]), (7, "PlayData", ["EpisodeTime"]),
        (8, "StageData", []),
        (9, "CharData", ["KanoPlay", "SayoPlay", "SummonGet"]),
        (10, "GearData", []), (10, "OSkillData", []),
        (12, "StageData", ["AllClear"]),
        (14, "CharData", ["BestLevel"]),
        (16, "DailyData", ["CurioRwdCnt", "EquipOn"]),
    ];

    /// <summary>Texts of the dialogs that the player has seen.</summary>
    readonly List<string> messages = [];

    [SetUp]
    public void Listen()
    {
        // NUnit by default runs all tests of a class on one instance, so the list would still hold
        // the dialogs of the test before.
        messages.Clear();
        Dialogs.Register(World.Root.Add(new Node()), (message, _, _) => messages.Add(message));
    }

    /// <summary>The columns of all tables, such as "PlayData.Stage", one a line.</summary>
    static string Columns
    {
        get
        {
            // Reads the schema from the file at each call. The sorting matters: a column that an
            // upgrade adds stands last in its table, but may stand elsewhere in a new file.
            var columns = SaveFile.Db.Query<Text>("select m.name || '.' || c.name as Value from sqlite_master m join pragma_table_info(m.name) c order by 1");
            return string.Join("\n", columns.Select(row => row.Value));
        }
    }

    class Text { public string Value = ""; }

    [Test]
    public void A_save_keeps_the_values_at_the_time_of_the_call()
    {
        var player = ConnectDBMgr.GetPlayData();
        Assert.That((player.GameDia.ToString(), player.Stage), Is.EqualTo(("500", 1L)), "a new player");
        player.GameGold = new BigInteger("123456789012345678901234567890");
        ConnectDBMgr.UpdatePlayData(player);
        // Changes the object after the call. If the write read it only when it runs, 0 would be
        // stored.
        player.GameGold = 0;
        Assert.That(ConnectDBMgr.GetPlayData().GameGold.ToString(), Is.EqualTo("123456789012345678901234567890"));
    }

    [Test]
    public void A_write_that_fails_is_logged_with_its_values()
    {
        List<string> log = [];
        Log.Sink = (_, text) => log.Add(text);
        // Without its table the update below must fail.
        SaveFile.Db.Run("drop table ShopData");
        ConnectDBMgr.UpdateShopData(id: 7, buycount: 3);
        SaveFile.Close(); // waits for the write
        // The log has the count before the id, unlike the arguments of the call.
        Assert.That(log, Does.Contain("EXCEPTION PARAMETER: 3 / 7"));
    }

    [Test]
    public void InsertDgClearData_adds_new_rows_beside_existing_ones()
    {
        // Row 4 exists already and stands between two new ones. It must keep its DgDiff of 0 and
        // not stop row 6 from being added.
        ConnectDBMgr.InsertDgClearData([new() { ID = 5, DgDiff = 7 }, new() { ID = 4, DgDiff = 7 }, new() { ID = 6, DgDiff = 7 }]);
        Assert.That(ConnectDBMgr.GetDgClearData().Select(row => row.DgDiff), Is.EqualTo(new[] { 0, 0, 0, 0, 7, 7 }), "a new save file already has the rows 1 to 4");
    }

    /// <summary>
    /// Runs each version twice, 32 cases in all. With wasUpgradeCutOff the file has an old version
    /// number but all new columns, as when an upgrade ends before it writes the number, so the
    /// upgrade must cope with columns that exist.
    /// </summary>
    [Test]
    public void Save_files_of_all_older_versions_are_upgraded([Range(1, CurrentVersion)] int version, [Values] bool wasUpgradeCutOff)
    {
        var currentColumns = Columns;
        var db = SaveFile.Db;
        var gold = "7" + new string('0', 40);
        db.Run($"update PlayData set Stage = 4000, PlayerName = 'old hand', GameGold = '{gold}', CurWorldmap = 5, MaxWorldmap = 5");
        ConnectDBMgr.InsertCharData([new() { ID = 5, Level = 9 }]);
        int[] products = [27, 28, 29, 128];
        // BuyCount equals the ID at first, so a row that moves still shows its old number: from
        // version 4, product 28 ends up as (29, 28), and the inserted product has a count of 0.
        ConnectDBMgr.InsertShopData([.. products.Select(id => new ShopData { ID = id, BuyCount = id })]);
        if (!wasUpgradeCutOff) // otherwise it has added the new columns already
            RemoveAdditionsAfter(version);
        ConnectDBMgr.UpdateDBVer(version);

        ConnectDBMgr.CheckDBVer();

        Assert.That(ConnectDBMgr.GetDBVer(), Is.EqualTo(CurrentVersion));
        Assert.That(Columns, Is.EqualTo(currentColumns));
        var partnerSlots = db.Query<KanoData>("select * from KanoData").Select(row => (row.Slot2, row.Slot3));
        Assert.That(partnerSlots, Is.EqualTo(new[] { (sKanoData.Open, sKanoData.Locked) }), "version 2 has added this table with a row");
        var player = ConnectDBMgr.GetPlayData();
        Assert.That((player.PlayerName, player.GameGold.ToString()), Is.EqualTo(("old hand", gold)));

        // Version 15 moved players to the first world map, which ended at stage 3000, and deleted their heroes.
        Assert.That((player.Stage, player.CurWorldmap), Is.EqualTo(version < 15 ? (3000L, 1) : (4000L, 5)));
        Assert.That(ConnectDBMgr.GetCharData(), Has.Count.EqualTo(version < 15 ? 0 : 1));

        // Version 5 inserted product 28, so that the numbers of those after it rose by one.
        (int, int)[] purchases = version < 5 ? [(27, 27), (28, 0), (29, 28), (30, 29), (129, 128)] : [(27, 27), (28, 28), (29, 29), (128, 128)];
        Assert.That(ConnectDBMgr.GetShopData().Select(row => (row.ID, row.BuyCount)), Is.EqualTo(purchases));
    }

    /// <summary>
    /// Turns a current file into one of the given version. For version 11 it drops AllClear,
    /// BestLevel and the two columns of version 16. For version 7 it drops StageData as a whole, so
    /// the later entry for AllClear has to be skipped.
    /// </summary>
    static void RemoveAdditionsAfter(int version)
    {
        foreach (var (_, table, columns) in Additions.Where(addition => addition.Version > version))
            if (columns.Length == 0)
                SaveFile.Db.Run($"drop table if exists {table}");
            else if (Columns.Contains(table + ".")) // otherwise the whole table was removed above
                foreach (var column in columns)
                    SaveFile.Db.Run($"alter table {table} drop column {column}");
    }

    /// <summary>
    /// The first case has version 3 because the step to version 4 adds columns to EquipData, and
    /// fails without that table. The others have the current version, so the loss must be noticed
    /// without any upgrade step.
    /// </summary>
    [TestCase("EquipData", 3, TestName = "An old save file that can't be upgraded is kept")]
    [TestCase("CharData", CurrentVersion, TestName = "A save file without a table is kept")]
    [TestCase("DatabaseInfo", CurrentVersion, TestName = "A save file without a version is kept")]
    public void A_damaged_save_file_is_kept_and_replaced(string missingTable, int version)
    {
        // Has to come before the drop, as the last case removes the table with the version.
        ConnectDBMgr.UpdateDBVer(version);
        SaveFile.Db.Run($"drop table {missingTable}");
        Preferences.SetInt("updateall", DataMgr.UPDATE_ALL); // this isn't the first start on the device
        World.Root.Add(new ConnectDBReadMgr());
        World.RunFrames(1);
        Assert.That(ConnectDBMgr.GetDBVer(), Is.EqualTo(CurrentVersion));
        Assert.That(messages, Is.EqualTo(new[] { "save_damaged" }));
        Assert.That(File.Exists(SaveFile.Folder + "/save.damaged1.db"));
    }

    [Test]
    public void A_full_disk_is_reported_once_and_saving_resumes_later()
    {
        var manager = World.Root.Add(new ConnectDBMgr());
        DataMgr.LoadBaseData();
        DataMgr.bLoad = true;
        // SQLite doesn't set this limit below the present size of the file, so 1 means that no
        // page can be added.
        SaveFile.Db.Run("pragma max_page_count = 1"); // the file can't grow any more, as on a full disk
        // Far too long for the free space of one page, so saving it needs new pages.
        DataMgr.playData.PlayerName = new('x', 100_000);
        // Both rounds save in two ways, so four saves fail, but only one dialog may appear.
        for (var minute = 0; minute < 2; minute++)
        {
            SaveInSteps();
            ConnectDBMgr.UpdateDataAndTime(); // saves at once, as at a pause
        }
        World.RunFrames(1);
        Assert.That(messages, Is.EqualTo(new[] { "save_fulldisk" }));

        SaveFile.Db.Run("pragma max_page_count = 99999");
        SaveInSteps();
        Assert.That(ConnectDBMgr.GetPlayData().PlayerName, Has.Length.EqualTo(100_000));

        void SaveInSteps()
        {
            // Steps through the coroutine to its end at once, without running frames in between.
            var frames = manager.CoSaveData();
            while (frames.MoveNext()) { }
        }
    }

    [Test]
    public void Nothing_is_saved_before_a_player_is_loaded()
    {
        // Nothing here sets DataMgr.bLoad, as the test above does before it saves. The stage of 77
        // must stay in memory, and the file keeps the 1 of a new player.
        DataMgr.ForgetPlayer();
        DataMgr.playData = new() { Stage = 77 };
        ConnectDBMgr.UpdateDataAndTime();
        Assert.That(ConnectDBMgr.GetPlayData().Stage, Is.EqualTo(1));
    }
}
