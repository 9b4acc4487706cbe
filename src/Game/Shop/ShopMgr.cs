using Engine;

namespace Game;

/// <summary>The shop.</summary>
public partial class ShopMgr : Node
{
    public static ShopMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SReCalcSize() => curMgr?.ReCalcSize();
    public static void SReCalcSizeSp(int itab) => curMgr?.ReCalcSizeSp(itab);
    public static void SReInitItems(dShopData[] rows, jShopData[] bought) => curMgr?.ReInitItems(rows, bought);
    public static void SReInitTime() => curMgr?.ReInitTime();
    public static void SResetAdsDiaItem() => curMgr?.ResetAdsDiaItem();

    partial void Localization(bool detail);
    partial void LoopShopEvent();
    partial void ReCalcSize();
    partial void ReCalcSizeSp(int itab);
    partial void ReInitItems(dShopData[] rows, jShopData[] bought);
    partial void ReInitTime();
    partial void ResetAdsDiaItem();
}
