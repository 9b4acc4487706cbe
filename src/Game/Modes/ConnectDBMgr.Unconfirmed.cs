using Engine;

namespace Game;

/// <summary>
/// A request that the server hasn't answered yet, as the save file keeps it (see <see cref="UnconfirmedRequests"/>). The names are those of the table.
/// </summary>
public sealed class UntoldData
{
    /// <summary>A hash of the path. Each path has at most one request here, as only one run goes on at a time.</summary>
    [Key] public int ID;
    /// <summary>Without a body the request is a GET, otherwise a POST.</summary>
    public string? Path, Body;
    /// <summary>The idempotency key of the request.</summary>
    public string? Number;
    /// <summary>The request was an entry into a run, which the server has to undo.</summary>
    [Required, Default(0)] public bool IsBack;
}

public partial class ConnectDBMgr
{
    /// <summary>Writes the request together with the day's counters, as these include the run.</summary>
    internal static void SaveUnconfirmed(UntoldData request) => Write(waits: false, [SqlDatabase.UpsertOf(request), .. DailyCounters()]);

    internal static List<UntoldData> GetUnconfirmed() => Rows<UntoldData>();
    internal static void DeleteUnconfirmed(string path) => Write(waits: false, "DELETE FROM UntoldData WHERE Path = ?", path);
}
