using Engine;

namespace Game;

/// <summary>The slot machine.</summary>
public partial class DreamSlotMgr : Node
{
    public static DreamSlotMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStartSlotScreen() => curMgr?.ForceStartSlotScreen();
    public static void SForceStopSlotScreen() => curMgr?.ForceStopSlotScreen();
    public static void SSetDreamSlotData() => curMgr?.SetDreamSlotData();

    partial void ForceStartSlotScreen();
    partial void ForceStopSlotScreen();
    partial void SetDreamSlotData();
}
