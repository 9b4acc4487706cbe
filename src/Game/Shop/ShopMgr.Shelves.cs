using static Game.Global;

namespace Game;

/// <summary>The shop's menu: four tabs of goods, and banners over them that lead to the packs.</summary>
public partial class ShopMgr
{
    /// <summary>The banner of each tab, with the keys of what stands on it.</summary>
    static readonly (string Picture, string Title, string About)[] ShopBanners =
    [
        ("img_bn_item", "shop_item", "shop_itemcon"), ("img_bn_dia", "shop_dia", "shop_diacon"),
        ("img_bn_premium", "shop_premium", "shop_premiumcon"), ("img_bn_pack", "shop_pack", "shop_packcon"),
    ];

    ShopPage? page;
    ShopBanner[] keepers = [];
    ShopBanner? deals;
    int iCurTab = -1;

    static GameUIMgr? Screen => GameUIMgr.curMgr;

    static bool IsOpen => Screen is { iCurMenu: GameUIMgr.Menu_Shop };

    /// <summary>The menu opens. Its page is made when it is first needed.</summary>
    void ReCalcSize()
    {
        if (page == null && Screen is { } screen)
        {
            ShopNewMgr.CheckNewVer();
            keepers = [.. ShopBanners.Select(banner => new ShopBanner(banner.Picture, banner.Title, banner.About, "sppack_name", "menu_pack", screen.GoToSpShopDay))];
            deals = new("img_bn_time", "timepack_title", "", "all_buy", "menu_deal", screen.OpenPopupTimePack);
            screen.MenuPanels[GameUIMgr.Menu_Shop].Content = page = new(GameUIMgr.ShopTop, BtnSelectTabItem, [.. keepers, deals]);
            SetBadgeSpecial();
            CheckTimePackTime();
        }
        if (iCurTab < 0)
            BtnSelectTabItem(SHOP_TYPE_ITEM);
    }

    /// <summary>For whoever marks what is new: the player has seen it.</summary>
    public static void CheckNewIconType() => ShopNewMgr.SaveTypeList();

    void BtnSelectTabItem(int itab)
    {
        if (page == null || itab == iCurTab || itab < 0 || itab >= ShopBanners.Length)
            return;
        iCurTab = itab;
        ShowShelf();
        page.Choose(itab);
        if (itab == SHOP_TYPE_PACK)
            DataPassManager.Instance.RenewCharShopImg();
    }

    /// <summary>Fills the tab with what is true now: each second, and when something has changed.</summary>
    void ShowShelf()
    {
        if (IsOpen && iCurTab >= 0)
            page?.Show(DataMgr.ProductsOf(iCurTab).Where(ShopRow.IsOnShelf).OrderBy(row => row.SortOrder).Select(ViewOf));
    }

    ShopView ViewOf(sShopData row) => new()
    {
        ID = row.ID,
        Picture = row.Path,
        Grade = GoodsIcon.Of(row.ItemType)?.Grade ?? 4,
        Name = ShopRow.NameOf(row),
        About = ShopRow.EffectOf(row, row.BuyCount, hasNext: true),
        Limit = ShopRow.LimitOf(row),
        EventGoods = ShopRow.EventGoodsOf(row),
        End = ShopRow.IsSoldOut(row) && !ShopRow.IsMonthly(row) ? ShopRow.EndOf(row) : "",
        Offer = OfferOf(row, isInShop: true),
    };

    /// <param name="isInShop">Not in a window of its own.</param>
    ShopOffer OfferOf(sShopData row, bool isInShop = false)
    {
        var (from, now) = (OpenFrom(row), TimeUtils.DT_Now);
        return new(row.BuyType == TYPE_ADS ? Payment.Film : row.BuyPriceInt > 0 ? Payment.Diamonds : Payment.Nothing,
            from <= now ? ShopRow.PriceOf(row) : from < DateTime.MaxValue ? StringMgr.GetTimeString(from) : ShopRow.EndOf(row), from <= now, () => Buy(row, isInShop));
    }

    /// <summary>Gold for sale grows with the player's stage.</summary>
    void ReInitGoldItem() => ShowShelf();

    void ReInitEventIcon() => ShowShelf();

    /// <summary>Today's diamonds for advertisements begin anew.</summary>
    void ResetAdsDiaItem() => Renew();

    /// <summary>A new day counts anew, and the server may sell other things.</summary>
    void ReInitItems(dShopData[] rows, JsonShopData bought)
    {
        DataMgr.AdsDiaCnt = bought.adsDiaCnt;
        if (DataMgr.ReloadAllShopData(rows, bought.items) > 0 && Screen?.IsOpenSpPack() == true)
            BtnSelectTabSpecial(iCurStall);
        Renew();
    }

    /// <summary>Shows everywhere what can be bought now.</summary>
    void Renew()
    {
        ShowShelf();
        ShowPacks();
        SetBadgeSpecial();
        SetBattleAds();
        CheckTimePackTime();
    }

    void LoopShopEvent()
    {
        ShowShelf();
        ShowPackTimes();
        SetBattleAds();
        CheckTimePackTime();
    }
}
