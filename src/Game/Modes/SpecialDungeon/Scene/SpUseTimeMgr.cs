using Engine;

namespace Game;

/// <summary>The timed boosts in the special dungeon's own scene, where their time also runs.</summary>
public sealed class SpUseTimeMgr : BoostBar
{
    public static SpUseTimeMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>To be called each second.</summary>
    public static void SLoopShopEvent() => curMgr?.LoopShowEvent();
    public static void SSetBoostEvent() => curMgr?.SetBoostEvent();

    protected override void OnCreated()
    {
        curMgr = this;
        base.OnCreated();
    }
}
