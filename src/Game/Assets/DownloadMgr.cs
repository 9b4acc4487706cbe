using Engine;

namespace Game;

/// <summary>Lists and downloads of the content host.</summary>
public partial class DownloadMgr : Node
{
    public static DownloadMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
}
