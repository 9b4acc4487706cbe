/*
 * Tests the SQLite wrapper that holds the save file: the format of tables and values,
 * transactions, work in the background, and faults of the disk or the file. Each test gets a new
 * database "save" in its temporary folder and mostly reads back through SQL, so that wrong values
 * can't hide behind the mapping to objects. OpenAsAfterCrash shows what a killed program would
 * find. The later tests provoke real faults and check which DatabaseFault is reported and that the
 * data survive.
 */
using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;

namespace Engine.Tests;

public class SqlDatabaseTests : TempFolder
{
    /// <summary>
    /// The attributes decide the columns: Key makes the primary key, Required forbids null, and
    /// Default gives the value for rows that lack the column. Met has none, so it may be null in
    /// old rows.
    /// </summary>
    class Hero
    {
        [Key] public int ID;
        [Required, Default(1)] public long Level;
        [Required] public string Name = "";
        [Required, Default(0)] public bool Owned;
        public DateTime Met;
    }

    /// <summary>A row of a query with one column, "Value".</summary>
    class Text { public string Value = ""; }

    SqlDatabase db = null!;

    [SetUp]
    public void Open() => db = new(PathOf("save"));

    [TearDown]
    public void Close() => db.Dispose();

    /// <summary>
    /// Makes a new object on each use, so a test can change its copy. Level needs more than 32
    /// bits, and the 999 milliseconds show whether fractions are cut or rounded.
    /// </summary>
    static Hero Ann => new() { ID = 7, Level = 1L << 40, Name = "Ann", Owned = true, Met = new DateTime(2024, 2, 29, 23, 59, 58, 999) };

    /// <summary>
    /// Each query has to name its one column "Value", as that is the field it is mapped to.
    /// </summary>
    string Values(string sql, params object?[] parameters) => string.Join(" ", db.Query<Text>(sql, parameters).Select(row => row.Value));

    string Names => Values("select Name as Value from Hero");

    [Test]
    public void Columns_and_values_keep_the_format_of_save_files()
    {
        db.CreateTable<Hero>();
        db.Insert(Ann);
        // Insert writes the object's own values: Level becomes 0, although the column's default is
        // 1.
        db.Insert(new Hero { ID = 2 });

        // SQLite keeps the text of the statement that made a table, so this compares types, order
        // and even spaces.
        Assert.That(Values("select sql as Value from sqlite_master where name = ?", "Hero"), Does.Contain("""
            "ID" integer primary key not null ,
            "Level" bigint not null default 1 ,
            "Name" varchar(140) not null ,
            "Owned" integer not null default 0 ,
            "Met" datetime )
            """));
        // Dates are stored as text with the year first, so comparing them as text also orders them
        // by time.
        Assert.That(Values("select typeof(Level) || ', ' || typeof(Owned) || ', ' || Owned || ', ' || Met as Value from Hero where Met > ?", new DateTime(2024, 2, 29)),
            Is.EqualTo("integer, integer, 1, 2024-02-29 23:59:58"));
        var heroes = db.Query<Hero>("select * from Hero");
        Assert.That(heroes.Select(hero => (hero.ID, hero.Level, hero.Name, hero.Owned, hero.Met)), Is.EqualTo(new[]
        {
            (2, 0, "", false, DateTime.MinValue),
            (7, 1L << 40, "Ann", true, new DateTime(2024, 2, 29, 23, 59, 58)), // without fractions of a second
        }));
    }

    [Test]
    public void UpdateOf_changes_the_row_with_the_same_key()
    {
        db.CreateTable<Hero>();
        db.InsertAll([Ann, new Hero { ID = 8, Name = "Bo" }]);
        var ann = Ann;
        ann.Name = "Ann's ? \"name\"";
        // Run returns the number of changed rows. A key that isn't in the table changes none and
        // is no error.
        Assert.That(db.Run(SqlDatabase.UpdateOf(ann)), Is.EqualTo(1));
        Assert.That(db.Run(SqlDatabase.UpdateOf(new Hero { ID = 9 })), Is.Zero);
        // Of the four question marks, the one inside the SQL text is left alone; the other three
        // take "Al", 8 and false in turn.
        Assert.That(db.Run("update Hero set Name = ? || ', really?' where ID = ? and Owned = ?", "Al", 8, false), Is.EqualTo(1), "a quoted question mark takes no value");
        Assert.That(Names, Is.EqualTo("Ann's ? \"name\" Al, really?"));
    }

    [Test]
    public void CreateTable_adds_missing_columns_to_old_tables()
    {
        // A table from before most of the columns existed, with one column that Hero doesn't know.
        db.Run("create table Hero (ID integer primary key, Extra integer)");
        db.Run("insert into Hero values (1, 5)");
        db.CreateTable<Hero>();
        db.CreateTable<Hero>(); // has nothing to do
        Assert.That(db.Run("ALTER TABLE Hero ADD COLUMN Level integer"), Is.Zero, "adding an existing column isn't an error");
        // The old row gets the defaults 1, "" and 0 and keeps its Extra of 5. Name needs the empty
        // text because SQLite adds no "not null" column without a default.
        Assert.That(Values("select Level || ', ' || Name || ', ' || Owned || ', ' || Extra as Value from Hero"), Is.EqualTo("1, , 0, 5"));
        Assert.That(db.Query<Hero>("select * from Hero")[0].Met, Is.EqualTo(DateTime.MinValue));
    }

    [Test]
    public void A_failed_transaction_changes_nothing()
    {
        db.CreateTable<Hero>();
        // The third row fails, and the first two go with it. Otherwise inserting Ann again below
        // would fail on her key.
        Assert.That(() => db.InsertAll([Ann, new Hero { ID = 8 }, Ann]), Throws.TypeOf<DatabaseException>(), "two rows have the same key");
        Assert.That(() => db.InTransaction(() =>
        {
            db.RunInBackground(() => db.Insert(Ann));
            Assert.That(Names, Is.EqualTo("Ann"), "background work that is started in a transaction is part of it");
            // Dropping and creating tables is undone as well: at the end Hero exists again and
            // Text doesn't. The exception reaches the caller after that.
            db.Run("drop table Hero");
            db.CreateTable<Text>();
            throw new FormatException();
        }), Throws.TypeOf<FormatException>());
        Assert.That(Names, Is.Empty);
        Assert.That(Values("select name as Value from sqlite_master"), Is.EqualTo("Hero"));
    }

    [Test]
    public void Background_writes_keep_their_order_and_values()
    {
        db.CreateTable<Hero>();
        var hero = Ann;
        db.Insert(hero);
        for (var level = 1; level <= 50; level++)
        {
            hero.Level = level;
            // The statement takes the values of this moment. Building it inside the background
            // action would read whatever level the hero has when the action runs.
            var update = SqlDatabase.UpdateOf(hero);
            db.RunInBackground(() => db.Run(update));
            // Fails each time. The fault is logged, 50 times in all, and the work queued behind it
            // still runs.
            db.RunInBackground(() => db.Run("insert into Nowhere values (1)"));
        }
        hero.Level = 99; // changes no statement that exists already
        // The query sees all work queued before it, so it finds the last level, 50.
        Assert.That(db.Query<Hero>("select * from Hero")[0].Level, Is.EqualTo(50));
        Assert.That(Log, Has.Count.EqualTo(50).And.All.Contains("no such table: Nowhere"));

        db.RunInBackground(() => db.Run("update Hero set Name = 'last'"));
        World.End();
        // The database is still open here, so the copy proves that the write is in the files and
        // not only in this connection.
        using var copy = OpenAsAfterCrash();
        Assert.That(copy.Query<Hero>("select * from Hero")[0].Name, Is.EqualTo("last"), "the program waits for background work before it ends");
    }

    [Test]
    public void A_killed_program_loses_only_the_open_transaction()
    {
        db.CreateTable<Hero>();
        db.Insert(Ann);
        db.InTransaction(() =>
        {
            db.Run("delete from Hero");
            // The deletion isn't committed yet, so the copy still has Ann; after the transaction
            // she is gone.
            using var copy = OpenAsAfterCrash();
            Assert.That(copy.Query<Hero>("select * from Hero"), Has.Count.EqualTo(1));
        });
        Assert.That(Names, Is.Empty);
    }

    [Test]
    public void A_full_disk_keeps_what_was_written()
    {
        db.CreateTable<Hero>();
        db.Insert(Ann);
        db.Run("pragma max_page_count = 5"); // the file can't grow any more, as on a full disk
        Assert.That(() => db.InsertAll(Enumerable.Range(100, 1000).Select(id => new Hero { ID = id, Name = "somebody" })),
            Throws.TypeOf<DatabaseException>().With.Property("Fault").EqualTo(DatabaseFault.DiskFull));
        // The batch is undone as a whole, and the connection can still change the rows it had.
        Assert.That(Names, Is.EqualTo("Ann"));
        Assert.That(db.Run(SqlDatabase.UpdateOf(Ann)), Is.EqualTo(1));
    }

    [Test]
    public void A_refused_write_counts_as_a_full_disk_as_when_a_quota_is_used_up()
    {
        if (!OperatingSystem.IsLinux())
            Assert.Ignore("The limit below is set with Linux's numbers");
        db.CreateTable<Hero>();
        const int fileSize = 1, fileSizeExceeded = 25, ignore = 1; // RLIMIT_FSIZE, SIGXFSZ, SIG_IGN
        // By default this signal kills a process that writes beyond its limit. When it is ignored,
        // the write fails with an error that SQLite can report.
        Signal(fileSizeExceeded, ignore); // otherwise it ends the process
        GetLimit(fileSize, out var before);
        // No file may grow beyond the present length of the write-ahead log, so the next insert
        // can't be appended. The upper limit stays as it was, which allows the lower one to be
        // raised again.
        SetLimit(fileSize, before with { Current = new FileInfo(PathOf("save-wal")).Length });
        // The limit holds for the whole test process, so it has to be restored even if the check
        // fails.
        try { Assert.That(() => db.Insert(Ann), Throws.TypeOf<DatabaseException>().With.Property("Fault").EqualTo(DatabaseFault.DiskFull)); }
        finally { SetLimit(fileSize, before); }
        db.Insert(Ann);
        Assert.That(Names, Is.EqualTo("Ann"));
    }

    /// <summary>
    /// Handed to the C library as it lies in memory, so the order and size of the two fields must
    /// stay.
    /// </summary>
    record struct Limit(long Current, long Highest);

    [DllImport("libc", EntryPoint = "signal")]
    static extern nint Signal(int signal, nint handler);

    [DllImport("libc", EntryPoint = "getrlimit")]
    static extern int GetLimit(int kind, out Limit limit);

    [DllImport("libc", EntryPoint = "setrlimit")]
    static extern int SetLimit(int kind, in Limit limit);

    /// <summary>Opens a copy of the files as a killed program would leave them now.</summary>
    SqlDatabase OpenAsAfterCrash()
    {
        // Committed changes may still be only in the "-wal" file, so both files are needed. Copy
        // doesn't overwrite, so a test can call this once.
        foreach (var suffix in new[] { "", "-wal" })
            File.Copy(PathOf("save" + suffix), PathOf("copy" + suffix));
        return new(PathOf("copy"));
    }

    [TestCase(DatabaseFault.Damaged, TestName = "other bytes")]
    [TestCase(DatabaseFault.Damaged, true, TestName = "a half file")]
    [TestCase(DatabaseFault.Locked)]
    [TestCase(DatabaseFault.ReadOnly)]
    [TestCase(DatabaseFault.Newer)]
    public void An_unusable_file_is_reported_and_left_unchanged(DatabaseFault fault, bool isCutOff = false)
    {
        db.CreateTable<Hero>();
        db.InsertAll(Enumerable.Range(1, 1000).Select(id => new Hero { ID = id, Name = "somebody" }));
        // Closed first, so that the file is complete and no connection of the test's own holds it.
        // Close disposes it a second time afterwards.
        db.Dispose();
        using SqliteConnection otherProgram = new($"Data Source={PathOf("save")};Pooling=False");
        switch (fault)
        {
            // Has to stand before the plain case, which would take it too.
            case DatabaseFault.Damaged when isCutOff:
                using (var file = File.OpenWrite(PathOf("save")))
                    file.SetLength(file.Length / 2);
                break;
            case DatabaseFault.Damaged:
                File.WriteAllText(PathOf("save"), "<html>not a save</html>".PadRight(5000));
                break;
            case DatabaseFault.Locked:
                otherProgram.Open();
                using (var command = otherProgram.CreateCommand())
                {
                    // The lock lasts as long as this connection, which stays open until the method
                    // ends and so covers the check below.
                    command.CommandText = "pragma locking_mode = exclusive; begin exclusive";
                    command.ExecuteNonQuery();
                }
                break;
            case DatabaseFault.ReadOnly:
                File.SetAttributes(PathOf("save"), FileAttributes.ReadOnly);
                break;
            case DatabaseFault.Newer:
                // Opening with a higher version raises the one stored in the file. Version 17 then
                // meets a file of version 18 and must refuse it.
                new SqlDatabase(PathOf("save"), version: 17).Dispose();
                new SqlDatabase(PathOf("save"), version: 18).Dispose(); // since then a later version of the program has used the file
                break;
        }
        // Read after the damage is done, so the comparison shows only what the failed opening
        // changes.
        var before = File.ReadAllBytes(PathOf("save"));
        Assert.That(() => new SqlDatabase(PathOf("save"), version: 17), Throws.TypeOf<DatabaseException>().With.Property("Fault").EqualTo(fault));
        Assert.That(File.ReadAllBytes(PathOf("save")), Is.EqualTo(before));
    }
}
