using Engine;

namespace Game;

/// <summary>Rewarded advertisements.</summary>
public partial class AdsMgr : Node
{
    public static AdsMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>An advertisement is on the screen.</summary>
    public static bool B_ADS_PLAY;

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SInit() => curMgr?.Init();

    partial void Init();
}
