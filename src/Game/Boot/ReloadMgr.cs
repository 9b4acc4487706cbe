using Engine;

namespace Game;

/// <summary>Sign-in and load once more, after a change of account.</summary>
public partial class ReloadMgr : Node
{
    public static ReloadMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
}
