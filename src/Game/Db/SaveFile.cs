using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Game;

/// <summary>The one file that holds the player's state on this machine, open for the whole run.</summary>
public static class SaveFile
{
    const string Name = "save.db";

    /// <summary>What the player is told. A wrong statement is a matter for the log.</summary>
    static readonly Dictionary<DatabaseFault, string> Words = new()
    {
        [DatabaseFault.Damaged] = "save_damaged",
        [DatabaseFault.Locked] = "save_locked",
        [DatabaseFault.ReadOnly] = "save_readonly",
        [DatabaseFault.Newer] = "save_newer",
        [DatabaseFault.DiskFull] = "save_fulldisk",
    };

    /// <summary>Why a file can't be moved. Only on Windows it can be because somebody uses it.</summary>
    static DatabaseFault Unmoved => OperatingSystem.IsWindows() ? DatabaseFault.Locked : DatabaseFault.ReadOnly;

    static SqlDatabase? open;

    /// <summary>The last fault that the player was told of in this run.</summary>
    static DatabaseFault? told;

    /// <summary>Set by the start-up before the first scene. Without it, as where pictures are drawn, there is no file.</summary>
    public static string? Folder { get; set; }

    public static SqlDatabase Db => open ??= Open();

    /// <summary>Closes the file; the next use opens it again.</summary>
    public static void Close()
    {
        World.Ended -= Close;
        open?.Dispose();
        (open, told) = (null, null);
    }

    /// <summary>Something didn't get into the file. The player hears of each reason once.</summary>
    public static void Report(DatabaseException error) => Report(error, error.Fault, null);

    static void Report(Exception error, DatabaseFault fault, Action? then)
    {
        Log.Error(error.Message);
        if (fault == told || !Words.TryGetValue(fault, out var words))
            return;
        told = fault;
        MainThread.Post(() => Dialogs.Tell(words, then));
    }

    /// <summary>For a file that can't be brought into the present form.</summary>
    public static void GiveUp(DatabaseException error)
    {
        open?.Dispose();
        open = Instead(error);
    }

    /// <summary>Brings the file into the present form; one that is beyond it is set aside.</summary>
    public static void Prepare()
    {
        try { ConnectDBMgr.CheckDBVer(); }
        catch (DatabaseException error)
        {
            GiveUp(error);
            ConnectDBMgr.CheckDBVer();
        }
    }

    /// <summary>
    /// From now on the file belongs to this player. That of the one before is kept beside it until he is back, as it may hold progress that no server knows.
    /// </summary>
    public static void GiveTo(string user)
    {
        var owner = ConnectDBMgr.Owner;
        if (owner == user)
            return;
        DataMgr.bLoad = false;
        if (Folder != null)
        {
            Close();
            try
            {
                if (owner != "")
                    Rename(Name, WaitingOf(owner));
                Rename(WaitingOf(user), Name);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { open = Instead(new(Unmoved, error.Message)); }
            Prepare();
        }
        ConnectDBMgr.Owner = user;
    }

    /// <summary>Hashed, as the server's names for its users can contain anything.</summary>
    static string WaitingOf(string user) => $"save.{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(user)))[..16]}.db";

    /// <summary>Moves the file together with its write-ahead log, which may hold the newest changes.</summary>
    static void Rename(string from, string to)
    {
        foreach (var end in new[] { "", "-wal" })
            if (File.Exists(Path.Combine(Folder!, from + end)))
                File.Move(Path.Combine(Folder!, from + end), Path.Combine(Folder!, to + end), overwrite: true);
    }

    static SqlDatabase Open()
    {
        World.Ended += Close; // which writes the log into the file: players copy only that
        try { return OpenOwn(); }
        catch (DatabaseException error) { return Instead(error); }
    }

    /// <summary>Opens the file for this program alone: two games would overwrite each other's progress.</summary>
    static SqlDatabase OpenOwn()
    {
        if (Folder == null)
            return new(SqlDatabase.Memory);
        Directory.CreateDirectory(Folder);
        return new(Path.Combine(Folder, Name), Global.I_DB_VER, alone: true);
    }

    /// <summary>
    /// A damaged file is kept beside a new one, and the game goes on from what the server knows. Other faults, such as a full disk, the player has to put
    /// right before he can play: otherwise what he plays now would count as newer than the progress in his file.
    /// </summary>
    static SqlDatabase Instead(DatabaseException error)
    {
        var fault = error.Fault == DatabaseFault.Statement ? DatabaseFault.Damaged : error.Fault;
        if (fault == DatabaseFault.Damaged)
            try
            {
                SetAside();
                var anew = OpenOwn();
                Report(error, fault, null);
                return anew;
            }
            catch (Exception again) when (again is IOException or UnauthorizedAccessException or DatabaseException)
            {
                fault = (again as DatabaseException)?.Fault ?? Unmoved;
            }
        Global.bForceQuit = true;
        Preferences.Detach();
        Report(error, fault, SingleMgr.Instance.GameFinishOnly);
        return new(SqlDatabase.Memory);
    }

    static void SetAside()
    {
        var number = 1;
        while (File.Exists(Path.Combine(Folder!, Kept())))
            number++;
        Rename(Name, Kept());

        string Kept() => $"save.damaged{number}.db";
    }
}
