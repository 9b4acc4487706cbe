using Engine;

namespace Game;

/// <summary>Voices heard before.</summary>
public partial class ReplayVoiceMgr : Node, IScreenMgr
{
    public static ReplayVoiceMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization() => curMgr?.Localization();

    partial void Localization();
}
