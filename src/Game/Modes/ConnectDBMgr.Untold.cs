using Engine;

namespace Game;

/// <summary>A request that the server hasn't answered yet, as the save file keeps it (see <see cref="Untold"/>).</summary>
public sealed class UntoldData
{
    /// <summary>Made from the path: there is one run at a time, and so one request for each path.</summary>
    [Key] public int ID;
    /// <summary>The request. Without a body it is a GET, otherwise a POST.</summary>
    public string? Path, Body, Number;
    /// <summary>It was an entry, which the server has to undo.</summary>
    [Required, Default(0)] public bool IsBack;
}

/// <summary>Requests without an answer, in the save file.</summary>
public partial class ConnectDBMgr
{
    /// <summary>Together with the day's counters, as these count the run.</summary>
    internal static void KeepUntold(UntoldData deed) => Write(false, [SqlDatabase.UpsertOf(deed), .. Today()]);

    internal static List<UntoldData> GetUntold() => Rows<UntoldData>();
    internal static void ForgetUntold(string path) => Write(false, "DELETE FROM UntoldData WHERE Path = ?", path);
}
