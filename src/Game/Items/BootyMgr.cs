using Engine;

namespace Game;

/// <summary>Relics.</summary>
public partial class BootyMgr : Node, IScreenMgr
{
    public static BootyMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SReCalcSize() => curMgr?.ReCalcSize();
    public static void SShowBootyInfoLv1(int ibootyindex) => curMgr?.ShowBootyInfoLv1(ibootyindex);
    public static void SSuccRefreshBootyAds() => curMgr?.SuccRefreshBootyAds();
    public static void SFailRefreshBootyAds() => curMgr?.FailRefreshBootyAds();
    public static void SReInitTime() => curMgr?.ReInitTime();
    public static void SSetBtnRefreshAds() => curMgr?.SetBtnRefreshAds();

    partial void Localization(bool detail);
    partial void LoopShopEvent();
    partial void ReCalcSize();
    partial void ShowBootyInfoLv1(int ibootyindex);
    partial void SuccRefreshBootyAds();
    partial void FailRefreshBootyAds();
    partial void ReInitTime();
    partial void SetBtnRefreshAds();
}
