using Engine;

namespace Server;

/// <summary>
/// Requests write only into the system's memory, from where nothing is lost when the program is killed. What a power cut could take is
/// brought to the disk here, each second and beside the requests.
/// </summary>
partial class Store
{
    /// <summary>So many bytes gather beside the database before they go into it.</summary>
    const long MostBeside = 32 << 20;

    static readonly TimeSpan LongestPause = TimeSpan.FromHours(1);

    /// <summary>Until the next copy. It grows from one to the next: the first one of a new server holds nobody, and many may come in its first hour.</summary>
    TimeSpan pause = TimeSpan.FromMinutes(1);

    /// <summary>The log as it was when it last went to the disk.</summary>
    (long, DateTime) written;

    readonly CancellationTokenSource end = new();
    readonly Task keeping;

    /// <summary>The players' file was damaged, and what came after its last copy may be lost.</summary>
    public bool IsFromCopy { get; private set; }

    string FilePath => Path.Combine(folder, "players.db");
    string CopyPath => Path.Combine(folder, "players.copy");

    /// <summary>
    /// A damaged file is put aside for its last copy, which gets all that can still be read. One that is empty or gone is damaged too, and
    /// the next copy would hold nobody.
    /// </summary>
    SqlDatabase Open()
    {
        var isThere = new FileInfo(FilePath) is { Exists: true, Length: > 0 };
        try
        {
            if (!isThere && File.Exists(CopyPath))
                throw new DatabaseException(DatabaseFault.Damaged, "Nothing is in it");
            SafeFile.MakePrivateFile(FilePath); // the folder may be its owner's own, and open to others
            return new(FilePath, Version);
        }
        catch (DatabaseException error) when (error.Fault == DatabaseFault.Damaged && File.Exists(CopyPath))
        {
            Log.Error("The players' file is damaged; its last copy takes its place", error);
            IsFromCopy = true;
            foreach (var end in new[] { "", "-wal" }) // whoever wants to save more finds the newest part in the log
                if (File.Exists(FilePath + end))
                    File.Move(FilePath + end, $"{FilePath}.damaged{end}", overwrite: true);
            File.Delete(FilePath + "-shm");
            File.Copy(CopyPath, FilePath);
            if (isThere)
                World.Guard(TakeReadable);
            return new(FilePath, Version);
        }
    }

    /// <summary>Most rows of a damaged file are whole, and newer than those of its copy. In the long ones only the text tells.</summary>
    void TakeReadable()
    {
        using SqlDatabase copy = new(FilePath);
        copy.Run("pragma synchronous = normal");
        copy.Run("attach ? as Damaged", FilePath + ".damaged");
        foreach (var (table, isWhole) in new[] { (nameof(Account), "(State = '' or json_valid(State))"), (nameof(Pass), "1"), (nameof(Link), "1"), (nameof(TransferKey), "1"), (nameof(Standing), "1") })
            foreach (var row in copy.Query<Row>($"select rowid as Number from Damaged.{table}"))
            {
                try { copy.Run($"insert or replace into {table} select * from Damaged.{table} where rowid = ? and {isWhole}", row.Number); }
                catch (DatabaseException) { } // that of the copy stays
            }
    }

    sealed class Row { public long Number = 0; }

    async Task KeepOnDisk()
    {
        db.Run("pragma synchronous = normal");
        db.Run("pragma wal_autocheckpoint = 0");
        using SqlDatabase beside = new(FilePath);
        using PeriodicTimer timer = new(TimeSpan.FromSeconds(1));
        try
        {
            while (await timer.WaitForNextTickAsync(end.Token))
            {
                World.Guard(() => WriteThrough(beside));
                World.Guard(() => Copy(beside));
            }
        }
        catch (OperationCanceledException)
        {
            // Closing the database does the rest.
        }
    }

    void Copy(SqlDatabase beside)
    {
        // The clock may have gone back since.
        if (File.Exists(CopyPath) && (Clock.UtcNow - File.GetLastWriteTimeUtc(CopyPath)).Duration() < pause)
            return;
        // A copy that doesn't fit would take the last room from the players, again and again.
        if (new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace < new FileInfo(FilePath).Length + 2 * MostBeside)
            return;
        var made = CopyPath + ".new";
        File.Delete(made);
        SafeFile.MakePrivateFile(made);
        beside.Run("vacuum into ?", made);
        File.Move(made, CopyPath, overwrite: true);
        pause = pause * 2 < LongestPause ? pause * 2 : LongestPause;
    }

    void WriteThrough(SqlDatabase beside)
    {
        using var log = File.OpenHandle(FilePath + "-wal", FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
        // Also without anything to write it would wake the disk each second, as long as the game is open.
        var now = (RandomAccess.GetLength(log), File.GetLastWriteTimeUtc(log));
        if (now == written)
            return;
        RandomAccess.FlushToDisk(log);
        written = now;
        if (RandomAccess.GetLength(log) < MostBeside)
            return;
        // The large part without holding anybody up, then what has come in meanwhile, or the log would never end.
        beside.Run("pragma wal_checkpoint(passive)");
        db.Run("pragma wal_checkpoint(truncate)");
    }
}
