using Engine;

namespace Game;

/// <summary>The one file that holds the player's state on this machine, open for the whole run.</summary>
public static class SaveFile
{
    const string Name = "save.db";

    /// <summary>Set by the start-up before the first scene.</summary>
    public static string Folder { get; set; } = ".";

    public static SqlDatabase Db { get => field ??= Open(); private set; }

    /// <summary>Why the player's own file could not be used in this run; "" when it is.</summary>
    public static string Trouble { get; private set; } = "";

    /// <summary>Closes the file; the next use opens it again.</summary>
    public static void Close()
    {
        Db.Dispose();
        Db = null!;
        Trouble = "";
    }

    /// <summary>
    /// A damaged file is kept beside the new one, for whoever can mend it. One that this program may not change, or that a
    /// newer one wrote, stays untouched, and the run goes on in a file of its own.
    /// </summary>
    static SqlDatabase Open()
    {
        Directory.CreateDirectory(Folder);
        var path = Path.Combine(Folder, Name);
        try { return new(path, Global.I_DB_VER); }
        catch (DatabaseException error)
        {
            Trouble = error.Message;
            Log.Error($"The save file can't be used: {error.Message}");
            if (error.Fault == DatabaseFault.Damaged)
                File.Move(path, Unused("damaged"));
            else
                path = Unused("instead");
            return new(path, Global.I_DB_VER);
        }
    }

    static string Unused(string why)
    {
        for (var number = 1; ; number++)
            if (Path.Combine(Folder, $"save.{why}{number}.db") is var path && !File.Exists(path))
                return path;
    }
}
