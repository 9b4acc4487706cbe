using Engine;

namespace Game;

/// <summary>
/// Keeps the player's hands off the screen while the game is busy. Whoever starts something long takes a hold and gives
/// exactly one back; holds outlive scenes.
/// </summary>
public sealed class CoverMgr : Cover
{
    static int iHoldCover;
    static CoverMgr? Current { get => field.Alive(); set; }

    public CoverMgr() => Active = false;

    public static bool IsCoverOn() => iHoldCover > 0;

    public static void CoverHold() => Set(iHoldCover + 1);
    public static void CoverRelease() => Set(Math.Max(0, iHoldCover - 1));

    /// <summary>Forgets all holds: a new start of the scene, or a request that was stopped, may have left some.</summary>
    public static void CoverReset() => Set(0);

    static void Set(int holds)
    {
        iHoldCover = holds;
        if (Current is { } cover)
            cover.Active = holds > 0;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Current is { } last && last != this)
            last.Remove();
        Current = this;
        Active = iHoldCover > 0;
    }
}
