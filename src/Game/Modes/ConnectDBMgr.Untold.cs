using Engine;

namespace Game;

/// <summary>What has happened here and the server hasn't confirmed yet, as the save file keeps it.</summary>
public sealed class UntoldData
{
    /// <summary>One for each path: there is one run at a time.</summary>
    [Key] public int ID;
    /// <summary>The exchange as it was sent, or will be. Without a body it asks, else it posts.</summary>
    public string? Path, Body, Number;
    /// <summary>An entry that was asked for: who never heard of it wants it back.</summary>
    [Required, Default(0)] public bool IsBack;
}

/// <summary>What the server must still hear.</summary>
public partial class ConnectDBMgr
{
    /// <summary>With the day's counters, in which a run is counted too.</summary>
    internal static void KeepUntold(UntoldData deed) => Write(false, [SqlDatabase.UpsertOf(deed), .. Today()]);

    internal static List<UntoldData> GetUntold() => Rows<UntoldData>();
    internal static void ForgetUntold(string path) => Write(false, "DELETE FROM UntoldData WHERE Path = ?", path);
}
