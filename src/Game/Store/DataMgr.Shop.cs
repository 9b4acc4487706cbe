using Engine;

namespace Game;

/// <summary>The shop's products, how often they were bought, and the effects of its upgrades.</summary>
public partial class DataMgr
{
    static IEnumerable<sShopData> InTabs => shopDataWList.SelectMany(tab => tab);
    static IEnumerable<sShopData> Products => [.. InTabs, .. shopTimeDealList, .. shopDayList, .. shopWeekList, .. shopLimitList];

    /// <summary>The products of a tab, or the packs of a kind.</summary>
    public static List<sShopData> ProductsOf(int shoptype) => shoptype switch
    {
        >= 0 and < Global.SHOP_TYPE_CHECK => shopDataWList?.ElementAtOrDefault(shoptype) ?? [],
        Global.SHOP_TYPE_DAY => shopDayList,
        Global.SHOP_TYPE_WEEK => shopWeekList,
        Global.SHOP_TYPE_LIMIT => shopLimitList,
        Global.SHOP_TYPE_TIME_DEAL => shopTimeDealList,
        _ => [],
    };

    public static void LoadBaseShopData(dShopData[] rows)
    {
        shopDataWList = [];
        foreach (var list in (List<sShopData>[])[shopDayList, shopWeekList, shopLimitList, shopTimeDealList])
            list.Clear();
        foreach (var product in rows.Select(dShopData.ToSShopData))
        {
            var isInTab = product.ShopType < Global.SHOP_TYPE_CHECK;
            var list = isInTab ? GroupOf(shopDataWList, product.ShopType) : ProductsOf(product.ShopType);
            list.Add(product);
        }
    }

    public static void LoadShopData(jShopData[]? rows)
    {
        if (shopDataWList == null)
            LoadXmlShopData();
        Count(Products, rows);
    }

    /// <summary>Loads the purchases from the save file. Packs are left out, as they can't be bought without a server.</summary>
    public static void LoadShopData()
    {
        if (shopDataWList == null)
            LoadXmlShopData();
        Count(InTabs, []);
    }

    static void Count(IEnumerable<sShopData> products, jShopData[]? rows)
    {
        var saved = ConnectDBMgr.GetShopData();
        var fromServer = (rows ?? []).Select(row => (row.ID, row.BuyCount));
        var fromFile = saved.Select(row => (row.ID, row.BuyCount));
        PlayerRows.Merge(products, product => product.ID, (product, count) => product.BuyCount = count, fromServer, fromFile);
        ApplyPurchases(products, saved);
    }

    /// <summary>Updates the shop. Returns 2 when products have changed, 0 when only purchase counts have, otherwise -1.</summary>
    public static int ReloadAllShopData(dShopData[] rows, jShopData[]? bought)
    {
        Log.Message("ReloadAllShopData");
        if (shopDataWList == null)
            return -1;
        var counts = PlayerRows.ById(bought, row => row.ID);
        if (!IsSame(Products, product => product.ID, rows, row => row.ID))
        {
            LoadBaseShopData(rows);
            // Not from the save file: its counts are those of yesterday's packs.
            foreach (var product in Products)
                product.BuyCount = counts.TryGetValue(product.ID, out var row) ? row.BuyCount : product.BuyCount;
            ApplyPurchases(Products, ConnectDBMgr.GetShopData());
            return 2;
        }
        var changed = -1;
        foreach (var product in Products)
            if (counts.TryGetValue(product.ID, out var row) && row.BuyCount != product.BuyCount)
            {
                (product.BuyCount, changed) = (row.BuyCount, 0);
                Apply(product);
            }
        return changed;
    }

    /// <summary>Applies bought upgrades, and adds rows for new products to the save file.</summary>
    static void ApplyPurchases(IEnumerable<sShopData> products, List<ShopData> saved)
    {
        foreach (var product in products)
            Apply(product);
        var missing = products.Select(product => product.ID).Except(saved.Select(row => row.ID));
        ConnectDBMgr.InsertShopData([.. missing.Select(id => new ShopData { ID = id })]);
    }

    /// <summary>Applies the effect of a product, depending on how often it was bought.</summary>
    public static void Apply(sShopData product)
    {
        switch (product.ItemType)
        {
            case Global.TYPE_BOOST: SetNormalBoost(product.SubType, product.ItemCount[2]); break;
            case Global.TYPE_PACKAGE: SetPackageBoost(product.SubType, product.ItemCount[2]); break;
            case Global.TYPE_INCEFC: SetEfcShop(product.SubType, product.BuyCount, product.ItemCount[0]); break;
            case Global.TYPE_SPECIAL: SetSpecialShop(product.SubType, product.BuyCount, product.ItemCount[0]); break;
        }
    }

    /// <summary>Sets the strength of the attack boost.</summary>
    public static void SetNormalBoost(int isubtype, long itemcnt3)
    {
        if (isubtype == Global.LT_B_Prime)
            AAtkMgr.Instance.SetBoostPow(itemcnt3);
    }

    public static void SetPackageBoost(int isubtype, long itemcnt3)
    {
        if (isubtype == Global.STYPE_PACK_7Pack2)
            ReinPointMgr.Instance.SetBoostPow(itemcnt3);
        else if (isubtype == Global.STYPE_PACK_7Pack3)
            ArtfPointMgr.Instance.SetBoostPow(itemcnt3);
    }

    public static void SetEfcShop(int isubtype, int ibuycnt, long iaddper)
    {
        if (ibuycnt > 0 && isubtype == Global.EFC_IndexIncArtfPoint)
            ArtfPointMgr.Instance.AlterShopAdd(ibuycnt, iaddper);
        else if (ibuycnt > 0 && isubtype == Global.EFC_IndexIncReinPoint)
            ReinPointMgr.Instance.AlterShopAdd(ibuycnt, iaddper);
    }

    public static void SetSpecialShop(int isubtype, int ibuycnt, long iaddper)
    {
        if (ibuycnt <= 0)
            return;
        switch (isubtype)
        {
            case Global.STYPE_SPECIAL_Quest: QCompMgr.Instance.AlterShopAdd(ibuycnt, iaddper); break;
            case Global.STYPE_SPECIAL_Stage: SRateMgr.Instance.AlterShopAdd(ibuycnt, iaddper); break;
            case Global.STYPE_SPECIAL_Off: SSpdMgr.Instance.AlterShopAdd(ibuycnt, iaddper); break;
        }
    }

    public static void LoadBaseCoinShopData(dCoinShopData[]? rows) => coinShopDataList = rows ?? [];

    public static void LoadCoinShopData(jShopData[]? rows)
    {
        var counts = PlayerRows.ById(rows, row => row.ID);
        foreach (var product in coinShopDataList ?? [])
            product.BuyCount = counts.TryGetValue(product.ID, out var row) ? row.BuyCount : product.BuyCount;
    }

    /// <summary>Updates the coin shop. Returns 2 when its products have changed, otherwise -1.</summary>
    public static int ReloadCoinShopData(dCoinShopData[] rows, jShopData[]? bought)
    {
        if (coinShopDataList == null || IsSame(coinShopDataList, product => product.ID, rows, row => row.ID))
            return -1;
        coinShopDataList = rows;
        LoadCoinShopData(bought);
        return 2;
    }

    /// <summary>Amount of gold for sale. It depends on the strongest monster of the player's stage and on the errands' rewards.</summary>
    public static BigInteger GetShopGold(long count)
        => GetCurGold(GetHighestMon(playData.Stage)) * count + BigInteger.MultiplyFloat(biCurQuestGold, count / 100f);

    public static void LoadBaseTimeDealData(dTimeDealData[] rows) => timeDealDataList = dTimeDealData.ToSAttendDatas(rows);
    public static void LoadBaseTimeDealPlayData(dTimeDealPlayData[]? rows)
        => timeDealPlayDataList = dTimeDealPlayData.ToSTimeDealPlayDatas(rows ?? []);
    public static sShopData? GetSTimeDealShopDataToID(int id) => shopTimeDealList.Find(deal => deal.ID == id);
    public static sTimeDealPlayData? GetSTimeDealPlayDataToID(int id) => Array.Find(timeDealPlayDataList, deal => deal.ID == id);
}
