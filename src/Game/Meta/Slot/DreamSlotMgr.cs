using Engine;

namespace Game;

/// <summary>The slot machine.</summary>
public partial class DreamSlotMgr : Node, IScreenMgr
{
    public static DreamSlotMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStartSlotScreen() => curMgr?.ForceStartSlotScreen();
    public static void SForceStopSlotScreen() => curMgr?.ForceStopSlotScreen();
    public static void SSetDreamSlotData() => curMgr?.SetDreamSlotData();
    public static void SSetDreamSlotButtonSet() => curMgr?.SetDreamSlotButtonSet();

    /// <summary>The reels turn, or their result is still shown.</summary>
    public static bool SGetSlotPrgress() => curMgr is { SlotProgressing: true };

    bool SlotProgressing { get; set; }

    partial void ForceStartSlotScreen();
    partial void ForceStopSlotScreen();
    partial void SetDreamSlotData();
    partial void SetDreamSlotButtonSet();
}
