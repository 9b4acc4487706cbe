using static Game.Global;

namespace Game;

/// <summary>What comes before a purchase: the question whether to pay the diamonds, or an advertisement.</summary>
public partial class ShopMgr
{
    /// <summary>
    /// Seconds for which a product is blocked after its advertisement, or the purchase that follows it, has failed. Its button
    /// shows them like the waiting time after a purchase.
    /// </summary>
    const int BlockSeconds = 10;

    /// <summary>Until when products are blocked, by their <c>ID</c>.</summary>
    readonly Dictionary<int, DateTime> blockedUntil = [];

    /// <summary>
    /// The product that the running advertisement pays for. Kept here, because the shop may be reloaded
    /// meanwhile and have another product at its index. A manager that was created meanwhile has only the index.
    /// </summary>
    sShopData? advertised;

    /// <summary>
    /// The amount of gold on sale when the player pressed the button. He gets the amount that he has read, although it
    /// changes with his stage.
    /// </summary>
    BigInteger offeredGold;

    static sShopData? RowAt(int type, int index) => DataMgr.ProductsOf(type).ElementAtOrDefault(index);

    DateTime AvailableFrom(sShopData row)
    {
        var availableFrom = ProductRules.AvailableFrom(row);
        var blockEnd = blockedUntil.GetValueOrDefault(row.ID);
        return blockEnd > availableFrom ? blockEnd : availableFrom;
    }

    /// <param name="bfromshop">Pressed in the shop, not over the battle.</param>
    public void BtnBuyShopPressed(int ishoptype, int ishopindex, bool bfromshop)
    {
        if (RowAt(ishoptype, ishopindex) is { } row)
            Buy(row, bfromshop);
    }

    void Buy(sShopData row, bool isInShop = false)
    {
        if (bLoading || AvailableFrom(row) > TimeUtils.DT_Now || !PurchaseChecks.RequireOnline())
            return;
        if (row.ItemType == TYPE_GOLD)
            offeredGold = DataMgr.GetShopGold(row.ItemCount[0]);
        if (row.BuyType == TYPE_DIA)
        {
            if (row.BuyPriceInt <= 0)
                Order(row);
            else if (PurchaseChecks.RequirePayable(row.BuyPriceInt))
                AskToPay(row);
        }
        else if (row.BuyType == TYPE_ADS && ZoneOf(row, isInShop) is { } ad)
            WatchAd(row, ad.Zone, ad.Name);
    }

    void AskToPay(sShopData row)
    {
        Action pay = () => ActionBuyDia(row);
        if (ProductRules.IsInTab(row))
        {
            var gain = ProductRules.GainOf(row);
            if (row.ItemType == TYPE_PACKAGE)
                gain += $"\n{ProductRules.GoodsTextOf(row)}"; // GainOf doesn't name them
            Screen?.OpenPopupUseDiaShop(row.BuyPriceInt, pay, actioncancel: null, row.ShopType, IndexOf(row),
                row.ItemType, row.SubType, row.Path, ProductRules.NameOf(row), gain);
        }
        else
            Screen?.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_pack", ProductRules.NameOf(row)), row.BuyPriceInt, pay,
                strsubcon: ProductRules.GoodsTextOf(row));
    }

    static int IndexOf(sShopData row) => DataMgr.ProductsOf(row.ShopType).FindIndex(other => other.ID == row.ID);

    /// <summary>
    /// Buys a product after the player has confirmed the price. Checks his diamonds again, and asks once more if a
    /// faster boost would end the one that runs.
    /// </summary>
    void ActionBuyDia(sShopData row)
    {
        if (!PurchaseChecks.RequirePayable(row.BuyPriceInt))
            return;
        var endsSlowerBoost = row is { ItemType: TYPE_BOOST, SubType: STYPE_BOOST_Accel3 } && UseTimeMgr.curMgr?.GetSpdBoostType() == STYPE_BOOST_Accel2;
        if (endsSlowerBoost)
            GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_confirmoverwrite"), onYes: () => Order(row));
        else
            Order(row);
    }

    void WatchAd(sShopData row, int zone, string name)
    {
        advertised = row;
        var amount = row.ItemType == TYPE_GOLD ? offeredGold.ToSentFormat() : $"{row.ItemCount[0]}";
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, zone, name,
            igetrewtype: GoodsTypeOf(row), strgetrewcnt: amount, irewindex1: row.ShopType, irewindex2: IndexOf(row));
    }

    /// <summary>The type of what an advertisement pays. For a pack it is that of its first part.</summary>
    static int GoodsTypeOf(sShopData row) => ProductRules.IsInTab(row) ? row.ItemType : row.RewType[0];

    /// <summary>The zone of the advertisement for a product. Null for products that no advertisement pays.</summary>
    internal static (int Zone, string Name)? ZoneOf(sShopData row, bool isInShop) => (row.ShopType, GoodsTypeOf(row)) switch
    {
        (SHOP_TYPE_DAY, TYPE_DIA or TYPE_EBOX or TYPE_NSUMMON) => (AdsMgr.ADS_TYPE_CARAVAN_D3, AdsMgr.ZN_CARAVAN_D3),
        (SHOP_TYPE_WEEK, TYPE_SSUMMON) => (AdsMgr.ADS_TYPE_CARAVAN_W1, AdsMgr.ZN_CARAVAN_W1),
        (SHOP_TYPE_WEEK, TYPE_DIA) => (AdsMgr.ADS_TYPE_CARAVAN_W2, AdsMgr.ZN_CARAVAN_W2),
        (SHOP_TYPE_WEEK, TYPE_EBOX) => (AdsMgr.ADS_TYPE_CARAVAN_W3, AdsMgr.ZN_CARAVAN_W3),
        ( >= SHOP_TYPE_CHECK, _) => null, // other packs, and deals
        (_, TYPE_GOLD) => isInShop ? (AdsMgr.ADS_TYPE_SHOP_GOLD, AdsMgr.ZN_SHOP_GOLD) : (AdsMgr.ADS_TYPE_BATTLE_GOLD, AdsMgr.ZN_BATTLE_GOLD),
        (_, TYPE_DIA) => isInShop ? (AdsMgr.ADS_TYPE_SHOP_DIA, AdsMgr.ZN_SHOP_DIA) : (AdsMgr.ADS_TYPE_BATTLE_DIA, AdsMgr.ZN_BATTLE_DIA),
        (_, TYPE_BOOST) => isInShop ? (AdsMgr.ADS_TYPE_SHOP_ACCEL, AdsMgr.ZN_SHOP_ACCEL) : (AdsMgr.ADS_TYPE_BATTLE_ACCEL, AdsMgr.ZN_BATTLE_ACCEL),
        (_, TYPE_DUNGEON) => (AdsMgr.ADS_TYPE_SHOP_DGFULL, AdsMgr.ZN_SHOP_DGFULL),
        (_, TYPE_DREAM_COIN) => (AdsMgr.ADS_TYPE_SHOP_DREAM, AdsMgr.ZN_SHOP_DREAM),
        _ => null,
    };

    void ShopAdsComplete(int ishoptype, int ishopindex)
    {
        var row = advertised ?? RowAt(ishoptype, ishopindex);
        if (row != null)
            Order(row);
        advertised = null;
    }

    void ShopBuyFail(int ishoptype, int ishopindex, bool bmsgpopup)
    {
        var row = advertised ?? RowAt(ishoptype, ishopindex);
        if (row != null)
            BlockAfterFailure(row);
        advertised = null;
    }

    void ShopBuyFailSpecial(int ishoptype, int ishopindex, bool bmsgpopup) => ShopBuyFail(ishoptype, ishopindex, bmsgpopup);

    /// <summary>Called when an advertisement or a purchase has failed. Only products for an advertisement with a waiting time are blocked.</summary>
    void BlockAfterFailure(sShopData row)
    {
        if (row is { BuyType: TYPE_ADS, ReBuyTime: > 0 })
            blockedUntil[row.ID] = TimeUtils.DT_Now.AddSeconds(BlockSeconds);
        Screen?.OpenPopupPackBuyTemp(); // at the moment this changes nothing, as the popup stays open during a purchase
        Renew();
    }
}
