using Engine;

namespace Game;

/// <summary>The home screen.</summary>
public partial class IndexMgr : Node
{
    public static IndexMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool bdetail) => curMgr?.Localization(bdetail);
    public static void SUnloadSpine() => curMgr?.UnloadSpine();

    partial void Localization(bool bdetail);
    partial void UnloadSpine();
}
