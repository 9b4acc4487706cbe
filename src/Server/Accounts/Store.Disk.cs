using Engine;

namespace Server;

/// <summary>
/// Brings the database to the disk. It appends changes to a log beside its file (players.db-wal), and moves them into the file from time to time. Requests
/// write the log only into the system's memory: nothing there is lost when the program is killed, but a power cut would lose it. So the log is flushed each
/// second, on another thread than the requests.
/// </summary>
partial class Store
{
    /// <summary>Size of the log in bytes from which on its changes are moved into the database's file.</summary>
    const long MaxLogSize = 32 << 20;

    static readonly TimeSpan MaxCopyInterval = TimeSpan.FromHours(1);

    /// <summary>
    /// Time until the next copy. It grows from copy to copy: the first one of a new server holds no players, and many may come in its first hour.
    /// </summary>
    TimeSpan copyInterval = TimeSpan.FromMinutes(1);

    (long Length, DateTime Written) flushedLog;

    readonly CancellationTokenSource closing = new();
    readonly Task diskTask;

    /// <summary>Whether the players' file was damaged and replaced by its last copy. What was saved after that copy may be lost.</summary>
    public bool IsFromCopy { get; private set; }

    string FilePath => Path.Combine(folder, "players.db");
    string CopyPath => Path.Combine(folder, "players.copy");

    /// <summary>
    /// Opens the players' file, or its last copy if the file is damaged. If there is a copy, an empty or missing file counts as damaged too, otherwise the next
    /// copy would hold no players.
    /// </summary>
    SqlDatabase Open()
    {
        var hasFile = new FileInfo(FilePath) is { Exists: true, Length: > 0 };
        if (!hasFile && File.Exists(CopyPath))
            return OpenCopy(new DatabaseException(DatabaseFault.Damaged, "Nothing is in it"), hasFile);
        try
        {
            AtomicFile.MakePrivateFile(FilePath); // the folder may have been there before, and be open to others
            return new(FilePath, Version);
        }
        catch (DatabaseException error) when (error.Fault == DatabaseFault.Damaged && File.Exists(CopyPath))
        {
            return OpenCopy(error, hasFile);
        }
    }

    /// <summary>Puts the damaged file aside, and in its place the last copy, which gets all rows that can still be read.</summary>
    SqlDatabase OpenCopy(DatabaseException error, bool hasFile)
    {
        Log.Error("The players' file is damaged; its last copy takes its place", error);
        IsFromCopy = true;
        foreach (var suffix in new[] { "", "-wal" }) // the log too, because it holds the newest data, if somebody wants to recover more
            if (File.Exists(FilePath + suffix))
                File.Move(FilePath + suffix, $"{FilePath}.damaged{suffix}", overwrite: true);
        File.Delete(FilePath + "-shm"); // the index of that log
        File.Copy(CopyPath, FilePath);
        if (hasFile)
            World.Guard(CopyReadableRows);
        return new(FilePath, Version);
    }

    /// <summary>
    /// Copies the intact rows of the damaged file, as most of them are newer than those of the copy. An account is a long row
    /// that spans several pages of the file. One of them can be damaged without an error, so the account's JSON is checked too.
    /// </summary>
    void CopyReadableRows()
    {
        using SqlDatabase restored = new(FilePath);
        restored.Run("pragma synchronous = normal"); // otherwise each row, a transaction of its own, would wait for the disk
        restored.Run("attach ? as Damaged", FilePath + ".damaged");
        string[] tablesOfPlayers = [nameof(Account), nameof(Pass), nameof(Link), nameof(TransferKey), nameof(Standing)];
        foreach (var table in tablesOfPlayers)
        {
            var intactCondition = table == nameof(Account) ? "(State = '' or json_valid(State))" : "true";
            foreach (var row in restored.Query<NumberResult>($"select rowid as Number from Damaged.{table}"))
            {
                try { restored.Run($"insert or replace into {table} select * from Damaged.{table} where rowid = ? and {intactCondition}", row.Number); }
                catch (DatabaseException) { } // the row of the copy stays
            }
        }
    }

    sealed class NumberResult { public long Number = 0; }

    async Task KeepOnDisk()
    {
        // Otherwise each request would flush the log, and some would also move its changes into the file. FlushLog does both.
        db.Run("pragma synchronous = normal");
        db.Run("pragma wal_autocheckpoint = 0");
        using SqlDatabase backgroundConnection = new(FilePath);
        using PeriodicTimer timer = new(TimeSpan.FromSeconds(1));
        try
        {
            while (await timer.WaitForNextTickAsync(closing.Token))
            {
                World.Guard(() => FlushLog(backgroundConnection));
                World.Guard(() => Copy(backgroundConnection));
            }
        }
        catch (OperationCanceledException)
        {
            // The server ends. Closing the database writes the log into it.
        }
    }

    void Copy(SqlDatabase backgroundConnection)
    {
        // Duration, because the clock may have been set back since.
        if (File.Exists(CopyPath) && (Clock.UtcNow - File.GetLastWriteTimeUtc(CopyPath)).Duration() < copyInterval)
            return;
        const long spaceForLog = 2 * MaxLogSize; // the log grows while the copy is written
        // Without enough disk space the copy would fail and be tried again each second, and leave the players no space meanwhile.
        if (new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace < new FileInfo(FilePath).Length + spaceForLog)
            return;
        var newCopy = CopyPath + ".new";
        File.Delete(newCopy);
        AtomicFile.MakePrivateFile(newCopy);
        backgroundConnection.Run("vacuum into ?", newCopy);
        File.Move(newCopy, CopyPath, overwrite: true);
        copyInterval = copyInterval * 2 < MaxCopyInterval ? copyInterval * 2 : MaxCopyInterval;
    }

    void FlushLog(SqlDatabase backgroundConnection)
    {
        using var log = File.OpenHandle(FilePath + "-wal", FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
        // An unchanged log isn't flushed: that would wake the disk each second as long as the game is open.
        var currentLog = (RandomAccess.GetLength(log), File.GetLastWriteTimeUtc(log));
        if (currentLog == flushedLog)
            return;
        RandomAccess.FlushToDisk(log);
        flushedLog = currentLog;
        if (RandomAccess.GetLength(log) < MaxLogSize)
            return;
        // The first step writes most of the log while requests go on. The second uses their connection, so they wait while it writes the rest and
        // empties the log.
        backgroundConnection.Run("pragma wal_checkpoint(passive)");
        db.Run("pragma wal_checkpoint(truncate)");
    }
}
