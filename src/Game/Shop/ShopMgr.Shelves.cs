using static Game.Global;

namespace Game;

/// <summary>The shop's menu: four tabs with products, and banners above them that lead to the packs.</summary>
public partial class ShopMgr
{
    static readonly (string Picture, string Title, string About)[] ShopBanners =
    [
        ("img_bn_item", "shop_item", "shop_itemcon"), ("img_bn_dia", "shop_dia", "shop_diacon"),
        ("img_bn_premium", "shop_premium", "shop_premiumcon"), ("img_bn_pack", "shop_pack", "shop_packcon"),
    ];

    /// <summary>The colour of the frame of upgrades and packs, which aren't goods.</summary>
    const int GradeOfOthers = 4;

    ShopPage? page;
    ShopBanner[] tabBanners = [];
    ShopBanner? timeBanner;

    /// <summary>The open tab; -1 before the first one. Its number is also the type of its products (<c>SHOP_TYPE_...</c>).</summary>
    int iCurTab = -1;

    static GameUIMgr? Screen => GameUIMgr.curMgr;

    static bool IsOpen => Screen is { iCurMenu: GameUIMgr.Menu_Shop };

    /// <summary>Called when the menu opens. Creates the page when it is first needed.</summary>
    void ReCalcSize()
    {
        if (page == null && Screen is { } screen)
        {
            ShopNewMgr.CheckNewVer();
            tabBanners = Array.ConvertAll(ShopBanners, banner => new ShopBanner(
                banner.Picture, banner.Title, banner.About, button: "sppack_name", icon: "menu_pack", open: screen.GoToSpShopDay));
            timeBanner = new("img_bn_time", "timepack_title", about: "", button: "all_buy", icon: "menu_deal", open: screen.OpenPopupTimePack);
            page = new(GameUIMgr.ShopTop, BtnSelectTabItem, [.. tabBanners, timeBanner]);
            screen.MenuPanels[GameUIMgr.Menu_Shop].Content = page;
            SetBadgeSpecial();
            CheckTimePackTime();
        }
        if (iCurTab < 0)
            BtnSelectTabItem(SHOP_TYPE_ITEM);
    }

    /// <summary>Saves that the player has seen the new products. At the moment this does nothing, see <see cref="ShopNewMgr"/>.</summary>
    public static void CheckNewIconType() => ShopNewMgr.SaveTypeList();

    void BtnSelectTabItem(int itab)
    {
        if (page == null || itab == iCurTab || itab < 0 || itab >= ShopBanners.Length)
            return;
        iCurTab = itab;
        ShowShelf();
        page.Choose(itab);
        if (itab == SHOP_TYPE_PACK)
            DataPassManager.Instance.RenewCharShopImg(); // reloads the shop if its packs are those of yesterday
    }

    /// <summary>Refreshes the products of the open tab. Called each second, and after changes.</summary>
    void ShowShelf()
    {
        if (IsOpen && iCurTab >= 0)
            page?.Show(DataMgr.ProductsOf(iCurTab).Where(ProductRules.IsOnShelf).OrderBy(row => row.SortOrder).Select(ViewOf));
    }

    ShopView ViewOf(sShopData row) => new()
    {
        ID = row.ID,
        Picture = row.Path,
        Grade = GoodsIcon.Of(row.ItemType)?.Grade ?? GradeOfOthers,
        Name = ProductRules.NameOf(row),
        About = ProductRules.EffectOf(row, row.BuyCount, withNextLevel: true),
        Limit = ProductRules.LimitOf(row),
        EventGoods = ProductRules.EventGoodsOf(row),
        // A monthly product has no such text: its button shows the time until it can be bought again.
        SoldOutText = ProductRules.IsSoldOut(row) && !ProductRules.IsMonthly(row) ? ProductRules.UnavailableTextOf(row) : "",
        Offer = OfferOf(row, isInShop: true),
    };

    /// <param name="isInShop">The product is shown in the shop, not in a window of its own.</param>
    ShopOffer OfferOf(sShopData row, bool isInShop = false)
    {
        var availableFrom = AvailableFrom(row);
        var canBuy = availableFrom <= TimeUtils.DT_Now;
        var payment = row.BuyType == TYPE_ADS ? Payment.Advertisement
            : row.BuyPriceInt > 0 ? Payment.Diamonds
            : Payment.Free;
        var text = canBuy ? ProductRules.PriceOf(row)
            : availableFrom < DateTime.MaxValue ? StringMgr.GetTimeString(availableFrom)
            : ProductRules.UnavailableTextOf(row);
        return new(payment, text, canBuy, () => Buy(row, isInShop));
    }

    /// <summary>Refreshes the gold on sale, whose amount depends on the player's stage.</summary>
    void ReInitGoldItem() => ShowShelf();

    /// <summary>Refreshes how many event goods come with each product.</summary>
    void ReInitEventIcon() => ShowShelf();

    /// <summary>Called when the daily limit of diamonds for advertisements starts again.</summary>
    void ResetAdsDiaItem() => Renew();

    /// <summary>Takes over the shop of a new day: purchases are counted from 0 again, and the server may sell other products.</summary>
    void ReInitItems(dShopData[] rows, JsonShopData bought)
    {
        DataMgr.AdsDiaCnt = bought.adsDiaCnt;
        var hasOtherProducts = DataMgr.ReloadAllShopData(rows, bought.items) == DataMgr.OtherRows;
        if (hasOtherProducts && Screen?.IsOpenSpPack() == true)
            BtnSelectTabSpecial(iCurPackTab); // makes cards for the other packs
        Renew();
    }

    /// <summary>Refreshes everything that shows products, after a change.</summary>
    void Renew()
    {
        ShowShelf();
        ShowPacks();
        SetBadgeSpecial();
        SetBattleAds();
        CheckTimePackTime();
    }

    /// <summary>Refreshes everything that shows a time. Called each second.</summary>
    void LoopShopEvent()
    {
        ShowShelf();
        ShowPackTimes();
        SetBattleAds();
        CheckTimePackTime();
    }
}
