using Engine;

namespace Game;

/// <summary>What the server has to hear of a run and hasn't confirmed yet, as the save file keeps it. There is one run at a time.</summary>
public sealed class UntoldData
{
    [Key] public int ID = 1;
    /// <summary>The exchange as it was sent, or will be. Without a body it asks, else it posts.</summary>
    public string? Path, Body, Number;
    /// <summary>An entry that was asked for: who never heard of it wants it back.</summary>
    [Required, Default(0)] public bool IsBack;
}

/// <summary>The run of which the server must still hear.</summary>
public partial class ConnectDBMgr
{
    /// <summary>With the day's counters, in which the run is counted too.</summary>
    internal static void KeepUntold(UntoldData run) => Write(false, [SqlDatabase.UpsertOf(run), .. Today()]);

    internal static UntoldData? GetUntold() => Rows<UntoldData>().FirstOrDefault();
    internal static void ForgetUntold() => Write(false, "DELETE FROM UntoldData");
}
