using Engine;

namespace Game;

/// <summary>Rewards that fly by.</summary>
public partial class FlyRewMgr : Node
{
    public static FlyRewMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization() => curMgr?.Localization();

    partial void Localization();
}
