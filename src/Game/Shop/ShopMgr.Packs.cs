using SkiaSharp;
using static Game.Global;

namespace Game;

/// <summary>
/// The caravan, a window with daily packs, weekly packs, and packs that can be bought once. A press on a pack shows
/// what is in it, a press on its price buys it.
/// </summary>
public partial class ShopMgr
{
    static readonly (int ShopType, string Picture, string Text)[] PackTabs =
    [
        (SHOP_TYPE_DAY, "img_caravan00", "sppack_buy1day"), (SHOP_TYPE_WEEK, "img_caravan00", "sppack_buy1week"), (SHOP_TYPE_LIMIT, "img_caravan01", "sppack_buyspecial"),
    ];

    /// <summary>The packs of the chosen tab with their cards. A refresh keeps the cards, otherwise a press during it would be lost.</summary>
    (sShopData Pack, PackCard Card)[] packCards = [];

    const int DayTab = 0, WeekTab = 1, SpecialTab = 2;

    int iCurPackTab;

    PacksWindow Caravan => Screen!.goPopupSpPack.Window;

    void BtnTabSpecialDay() => BtnSelectTabSpecial(DayTab);
    void BtnTabSpecialWeek() => BtnSelectTabSpecial(WeekTab);
    void BtnTabSpecialSpecial() => BtnSelectTabSpecial(SpecialTab);

    void BtnSelectTabSpecial(int itab)
    {
        iCurPackTab = itab;
        var (shopType, picture, text) = PackTabs[itab];
        packCards = [.. DataMgr.ProductsOf(shopType).OrderBy(pack => pack.SortOrder).Select(pack => (pack, CardOf(pack)))];
        Caravan.Show(itab, picture, text, Array.ConvertAll(packCards, entry => entry.Card));
        ShowPacks();
        ShowPackTimes();
        SetBadgeSpecial();
        if (shopType is SHOP_TYPE_DAY or SHOP_TYPE_WEEK)
            DataPassManager.Instance.RenewCharShopImg(); // reloads the shop if its packs are those of yesterday
    }

    PackCard CardOf(sShopData pack) => new(pack.Path, pack.Name, FrameColorOf(pack.SubType), () => BtnSpecialItemPressed(pack));

    /// <summary>The pack whose content was opened last.</summary>
    sShopData? shownPack;

    /// <summary>Refreshes the cards, and the window with the content of a pack while it is open.</summary>
    void ShowPacks()
    {
        foreach (var (pack, card) in packCards)
            card.Show(OfferOf(pack));
        if (shownPack != null && Screen?.goPopupSpInfo.Active == true)
            Screen.goPopupSpInfo.Window.Show(shownPack.Name, ProductRules.PartsOf(shownPack), OfferOf(shownPack));
    }

    static bool IsFree(sShopData pack) => pack is { BuyType: TYPE_DIA, BuyPriceInt: 0 };

    /// <summary>The colour of a pack's frame: the better the pack, the higher its number among the colours.</summary>
    static SKColor FrameColorOf(int subType) => CLR_SPSHOP[subType switch
    {
        STYPE_PACK_DPack1 or STYPE_PACK_WPack1 or STYPE_PACK_Beginner => 2,
        >= STYPE_PACK_DPack2 and <= STYPE_PACK_DPack5 or STYPE_PACK_WPack2 or STYPE_PACK_Limited => 3,
        STYPE_PACK_DPack6 or STYPE_PACK_WPack3 or STYPE_PACK_WPack4 or >= STYPE_PACK_LvUpA and <= STYPE_PACK_LvUpC => 4,
        STYPE_PACK_DPack7 or STYPE_PACK_WPack5 or STYPE_PACK_WPack6 or STYPE_PACK_Kano => 5,
        STYPE_PACK_DPack8 or STYPE_PACK_DPack9 or >= STYPE_PACK_WPack7 and <= STYPE_PACK_WPack9 => 6,
        _ => 1,
    }];

    /// <summary>Refreshes the times on the tabs. Called each second.</summary>
    void ShowPackTimes()
    {
        var isCaravanOpen = Screen?.IsOpenSpPack() == true;
        if (!isCaravanOpen)
            return;
        Caravan.Tabs[DayTab].TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeString(TimeUtils.ToNextDayRemain().TotalSeconds));
        Caravan.Tabs[WeekTab].TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeStringHours(TimeUtils.DT_Now + TimeUtils.ToNextWeekRemain()));
    }

    /// <summary>Marks free packs: on their tab, on the banners of the shop, and in the menu at home.</summary>
    void SetBadgeSpecial()
    {
        var hasDailyGift = HasGift(SHOP_TYPE_DAY);
        var hasWeeklyGift = HasGift(SHOP_TYPE_WEEK);
        foreach (var banner in tabBanners)
            banner.HasGift = hasDailyGift || hasWeeklyGift;
        Screen?.MarkHome("menu_pack", hasDailyGift || hasWeeklyGift);
        if (Screen?.IsOpenSpPack() == true)
            (Caravan.Tabs[DayTab].HasGift, Caravan.Tabs[WeekTab].HasGift) = (hasDailyGift, hasWeeklyGift);
    }

    static bool HasGift(int shopType) => DataMgr.ProductsOf(shopType).Exists(pack => IsFree(pack) && !ProductRules.IsSoldOut(pack));

    void BtnSpecialItemPressed(sShopData pack)
    {
        if (PackRules.Levels.ContainsKey(pack.SubType))
            SetShopSpLvUp(pack);
        else
        {
            shownPack = pack;
            Screen!.OpenPopupSpInfo();
            ShowPacks(); // fills the window
        }
    }
}
