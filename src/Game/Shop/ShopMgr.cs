using Engine;

namespace Game;

public partial class ShopMgr : Node, IScreenMgr
{
    public static ShopMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent(); // called each second
    public static void SReCalcSize() => curMgr?.ReCalcSize();
    public static void SReInitItems(dShopData[] rows, JsonShopData bought) => curMgr?.ReInitItems(rows, bought);
    public static void SReInitEventIcon() => curMgr?.ReInitEventIcon();
    public static void SResetAdsDiaItem() => curMgr?.ResetAdsDiaItem();
    public static void SReInitGoldItem() => curMgr?.ReInitGoldItem();
    public static void SBtnSelectTabItem(int itab) => curMgr?.BtnSelectTabItem(itab);
    public static void SBtnTabSpecialDay() => curMgr?.BtnTabSpecialDay();
    public static void SBtnTabSpecialWeek() => curMgr?.BtnTabSpecialWeek();
    public static void SBtnTabSpecialSpecial() => curMgr?.BtnTabSpecialSpecial();
    public static void SOpenSpdPopup() => curMgr?.OpenSpdPopup();
    public static void SOpenGoldPopup() => curMgr?.OpenGoldPopup();
    public static void SOpenDiaPopup() => curMgr?.OpenDiaPopup();
    public static void SCloseSpdGoldPopup() => curMgr?.CloseSpdGoldPopup();
    public static void SSetTimePackUI() => curMgr?.SetTimePackUI();
    public static void SOpenTimeDealPackPopup(int id) => curMgr?.OpenTimeDealPackPopup(id);

    /// <summary>Called when the advertisement for a product was watched to its end.</summary>
    public static void SShopAdsComplete(int ishoptype, int ishopindex) => curMgr?.ShopAdsComplete(ishoptype, ishopindex);

    /// <summary>Called when the advertisement for a product of the tabs wasn't watched to its end. The method below is called for packs.</summary>
    /// <param name="bmsgpopup">False if the player has skipped it. Not used, as <see cref="AdsMgr"/> shows the messages.</param>
    public static void SShopBuyFail(int ishoptype, int ishopindex, bool bmsgpopup) => curMgr?.ShopBuyFail(ishoptype, ishopindex, bmsgpopup);
    public static void SShopBuyFailSpecial(int ishoptype, int ishopindex, bool bmsgpopup)
        => curMgr?.ShopBuyFailSpecial(ishoptype, ishopindex, bmsgpopup);

    internal static void OnNewDay(JsonAttendData reply)
    {
        GameMgr.AddOwnGoods(reply.ownGoods); // gold and rebirth points that were granted, but not added before the program ended
        SReInitItems(reply.sysShopDatas!, reply.playShopDatas!);
    }

    /// <summary>The request of a purchase is running.</summary>
    public static bool SbLoading => curMgr is { bLoading: true };

    bool bLoading { get; set; }
}
