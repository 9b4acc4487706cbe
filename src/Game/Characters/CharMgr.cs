using Engine;

namespace Game;

/// <summary>The roster, the growth of characters, and summons.</summary>
public partial class CharMgr : Node
{
    public static CharMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SMoveToFirst() => curMgr?.MoveToFirst();
    public static void SReCalcSize() => curMgr?.ReCalcSize();
    public static void SReInitGachaImg() => curMgr?.ReInitGachaImg();
    public static void SSetGacha(bool renewed) => curMgr?.SetGacha(renewed);
    public static void STabGachaDia() => curMgr?.TabGachaDia();
    public static void STabGachaTicket() => curMgr?.TabGachaTicket();
    public static void STabGachaEvent() => curMgr?.TabGachaEvent();
    public static void SUnloadSkeleton() => curMgr?.UnloadSkeleton();
    public static void SUnloadSpine() => curMgr?.UnloadSpine();
    public static void SBtnCharInfoLv1PpPressed(int index) => curMgr?.BtnCharInfoLv1PpPressed(index);
    public static void SBtnCharInfoLv1PickupPressed(int index) => curMgr?.BtnCharInfoLv1PickupPressed(index);
    public static void SActionRefreshChar() => curMgr?.ActionRefreshChar();
    public static void SReInitTime() => curMgr?.ReInitTime();

    partial void Localization(bool detail);
    partial void LoopShopEvent();
    partial void MoveToFirst();
    partial void ReCalcSize();
    partial void ReInitGachaImg();
    partial void SetGacha(bool renewed);
    partial void TabGachaDia();
    partial void TabGachaTicket();
    partial void TabGachaEvent();
    partial void UnloadSkeleton();
    partial void UnloadSpine();
    partial void BtnCharInfoLv1PpPressed(int index);
    partial void BtnCharInfoLv1PickupPressed(int index);
    partial void ActionRefreshChar();
    partial void ReInitTime();
}
