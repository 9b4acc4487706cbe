using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Game;

/// <summary>The file "save.db" with the player's state on this device. It is open for the whole run.</summary>
public static class SaveFile
{
    const string Name = "save.db";

    /// <summary>Messages to the player. Faults without one, such as an invalid statement, are only logged.</summary>
    static readonly Dictionary<DatabaseFault, string> Messages = new()
    {
        [DatabaseFault.Damaged] = "save_damaged",
        [DatabaseFault.Locked] = "save_locked",
        [DatabaseFault.ReadOnly] = "save_readonly",
        [DatabaseFault.Newer] = "save_newer",
        [DatabaseFault.DiskFull] = "save_fulldisk",
    };

    /// <summary>The fault when a file can't be moved. Only Windows refuses that for a file in use.</summary>
    static DatabaseFault MoveFault => OperatingSystem.IsWindows() ? DatabaseFault.Locked : DatabaseFault.ReadOnly;

    static SqlDatabase? openDatabase;

    static DatabaseFault? lastReported;

    /// <summary>The folder of the file, set before the first scene. Without it the database is only in memory, as for gallery pictures.</summary>
    public static string? Folder { get; set; }

    public static SqlDatabase Db => openDatabase ??= Open();

    /// <summary>Closes the file. The next use opens it again.</summary>
    public static void Close()
    {
        World.Ended -= Close;
        openDatabase?.Dispose();
        (openDatabase, lastReported) = (null, null);
    }

    /// <summary>Reports a failed write. The player sees a message when the reason is another than the last time.</summary>
    public static void Report(DatabaseException error) => Report(error, error.Fault, then: null);

    /// <param name="then">Called when the player has closed the message.</param>
    static void Report(Exception error, DatabaseFault fault, Action? then)
    {
        Log.Error(error.Message);
        if (fault == lastReported || !Messages.TryGetValue(fault, out var message))
            return;
        lastReported = fault;
        MainThread.Post(() => Dialogs.ShowText(message, then));
    }

    /// <summary>Creates or upgrades the tables. A file that can't be upgraded is replaced.</summary>
    public static void Prepare()
    {
        try { ConnectDBMgr.CheckDBVer(); }
        catch (DatabaseException error)
        {
            openDatabase?.Dispose();
            openDatabase = OpenReplacement(error);
            ConnectDBMgr.CheckDBVer();
        }
    }

    /// <summary>
    /// Assigns the save file to this player. The previous player's file is renamed and kept until he is back, as it may hold progress that no server has.
    /// </summary>
    public static void GiveTo(string user)
    {
        var owner = ConnectDBMgr.Owner;
        if (owner == user)
            return;
        DataMgr.bLoad = false; // the previous player may still be in memory, and must not be saved into this player's file
        if (Folder != null)
        {
            Close();
            try
            {
                if (owner != "")
                    Rename(Name, FileNameOf(owner));
                Rename(FileNameOf(user), Name);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                openDatabase = OpenReplacement(new(MoveFault, error.Message));
            }
            Prepare();
        }
        ConnectDBMgr.Owner = user;
    }

    /// <summary>File name for a player who is signed out. Uses a hash, as user names can contain any character.</summary>
    static string FileNameOf(string user) => $"save.{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(user)))[..16]}.db";

    /// <summary>Renames the file together with its write-ahead log, which may contain the newest changes.</summary>
    static void Rename(string from, string to)
    {
        foreach (var ending in new[] { "", "-wal" })
        {
            var source = Path.Combine(Folder!, from + ending);
            var target = Path.Combine(Folder!, to + ending);
            if (File.Exists(source))
                File.Move(source, target, overwrite: true);
        }
    }

    static SqlDatabase Open()
    {
        World.Ended += Close; // Close merges the write-ahead log into the file; players copy only the file
        try { return OpenExclusively(); }
        catch (DatabaseException error) { return OpenReplacement(error); }
    }

    /// <summary>Opens the file exclusively, as two running games would overwrite each other's progress.</summary>
    static SqlDatabase OpenExclusively()
    {
        if (Folder == null)
            return new(SqlDatabase.Memory);
        Directory.CreateDirectory(Folder);
        return new(Path.Combine(Folder, Name), Global.I_DB_VER, alone: true);
    }

    /// <summary>
    /// Opens a new file in place of one that can't be used. A damaged file is kept under another name, and the game goes on with the server's state.
    /// After any other fault, such as a full disk, the program ends: the player has to solve it first, as progress made without the file would later
    /// count as newer than the file's.
    /// </summary>
    static SqlDatabase OpenReplacement(DatabaseException error)
    {
        var fault = error.Fault == DatabaseFault.Statement ? DatabaseFault.Damaged : error.Fault; // the statements are right, so the tables aren't
        if (fault == DatabaseFault.Damaged)
        {
            try
            {
                SetAside();
                var replacement = OpenExclusively();
                Report(error, fault, then: null);
                return replacement;
            }
            catch (Exception second) when (second is IOException or UnauthorizedAccessException or DatabaseException)
            {
                fault = (second as DatabaseException)?.Fault ?? MoveFault;
            }
        }
        Global.bForceQuit = true;
        Preferences.Detach(); // they may belong to another running game, like the save file
        Report(error, fault, SingleMgr.Instance.GameFinishOnly);
        return new(SqlDatabase.Memory);
    }

    /// <summary>Renames the damaged file. The new name has the first free number.</summary>
    static void SetAside()
    {
        var number = 1;
        while (File.Exists(Path.Combine(Folder!, KeptName())))
            number++;
        Rename(Name, KeptName());

        string KeptName() => $"save.damaged{number}.db";
    }
}
