using Engine;

namespace Game;

/// <summary>Timed boosts in the special dungeon.</summary>
public partial class SpUseTimeMgr : Node
{
    public static SpUseTimeMgr? curMgr { get => field.Alive(); private set; }

    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();

    partial void LoopShopEvent();
}
