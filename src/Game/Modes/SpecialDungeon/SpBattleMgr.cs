using Engine;

namespace Game;

/// <summary>The battle of the special dungeon.</summary>
public partial class SpBattleMgr : Node
{
    public static SpBattleMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
}
