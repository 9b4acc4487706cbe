using Engine;

namespace Game;

/// <summary>The shop's products, how often they were bought, and the effects of its upgrades.</summary>
public partial class DataMgr
{
    static IEnumerable<sShopData> TabProducts => shopDataWList.SelectMany(tab => tab);
    static IEnumerable<sShopData> Products => [.. TabProducts, .. shopTimeDealList, .. shopDayList, .. shopWeekList, .. shopLimitList];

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
        foreach (var list in new[] { shopDayList, shopWeekList, shopLimitList, shopTimeDealList })
            list.Clear();
        foreach (var product in rows.Select(dShopData.ToSShopData))
        {
            var isInTab = product.ShopType < Global.SHOP_TYPE_CHECK;
            var list = isInTab ? GetOrAddGroup(shopDataWList, product.ShopType) : ProductsOf(product.ShopType);
            list.Add(product); // drops packs of an unknown kind: for them ProductsOf returns a new list, which nothing keeps
        }
    }

    public static void LoadShopData(jShopData[]? rows)
    {
        if (shopDataWList == null)
            LoadXmlShopData();
        LoadPurchases(Products, rows);
    }

    /// <summary>Loads the purchases from the save file. Packs are left out, as they can't be bought without a server.</summary>
    public static void LoadShopData()
    {
        if (shopDataWList == null)
            LoadXmlShopData();
        LoadPurchases(TabProducts, []);
    }

    static void LoadPurchases(IEnumerable<sShopData> products, jShopData[]? rows)
    {
        var saved = ConnectDBMgr.GetShopData();
        var fromServer = (rows ?? []).Select(row => (row.ID, row.BuyCount));
        var fromFile = saved.Select(row => (row.ID, row.BuyCount));
        PlayerRows.Merge(products, id: product => product.ID, apply: (product, count) => product.BuyCount = count, fromServer, fromFile);
        ApplyPurchases(products, saved);
    }

    /// <summary>Updates the shop. Returns <see cref="OtherRows"/>, <see cref="OtherPurchases"/> or <see cref="Unchanged"/>.</summary>
    public static int ReloadAllShopData(dShopData[] rows, jShopData[]? bought)
    {
        Log.Message("ReloadAllShopData");
        if (shopDataWList == null)
            return Unchanged;
        var counts = PlayerRows.ById(bought, row => row.ID);
        if (!HaveSameIds(Products, product => product.ID, rows, row => row.ID))
        {
            LoadBaseShopData(rows);
            // Not from the save file: its counts are those of yesterday's packs.
            foreach (var product in Products)
                if (counts.TryGetValue(product.ID, out var row))
                    product.BuyCount = row.BuyCount;
            ApplyPurchases(Products, ConnectDBMgr.GetShopData());
            return OtherRows;
        }
        var result = Unchanged;
        foreach (var product in Products)
        {
            if (!counts.TryGetValue(product.ID, out var row) || row.BuyCount == product.BuyCount)
                continue;
            product.BuyCount = row.BuyCount;
            ApplyEffectOf(product);
            result = OtherPurchases;
        }
        return result;
    }

    /// <summary>Applies bought upgrades, and adds rows for new products to the save file.</summary>
    static void ApplyPurchases(IEnumerable<sShopData> products, List<ShopData> saved)
    {
        foreach (var product in products)
            ApplyEffectOf(product);
        var missing = products.Select(product => product.ID).Except(saved.Select(row => row.ID));
        ConnectDBMgr.InsertShopData([.. missing.Select(id => new ShopData { ID = id })]);
    }

    public static void ApplyEffectOf(sShopData product)
    {
        var bonus = product.ItemCount[0]; // of a lasting bonus; timed boosts have their duration there
        // Boosts have 0 here in the built-in table, which keeps their usual factor of 2; the table of another server may set one. The factor only counts while
        // the boost runs, so it is set whether or not the product was bought.
        var boostFactor = product.ItemCount[2];
        switch (product.ItemType)
        {
            case Global.TYPE_BOOST: SetNormalBoost(product.SubType, boostFactor); break;
            case Global.TYPE_PACKAGE: SetPackageBoost(product.SubType, boostFactor); break;
            case Global.TYPE_INCEFC: SetEfcShop(product.SubType, product.BuyCount, bonus); break;
            case Global.TYPE_SPECIAL: SetSpecialShop(product.SubType, product.BuyCount, bonus); break;
        }
    }

    /// <summary>Sets the factor of the attack boost. Despite its name, <see cref="Global.LT_B_Prime"/> raises nothing else.</summary>
    /// <param name="itemcnt3">The factor. 0 and 1 keep the present one.</param>
    public static void SetNormalBoost(int isubtype, long itemcnt3)
    {
        if (isubtype == Global.LT_B_Prime)
            AAtkMgr.Instance.SetBoostPow(itemcnt3);
    }

    /// <summary>Sets the factor of the boost that comes with a pack: on rebirth points, or on relic points.</summary>
    public static void SetPackageBoost(int isubtype, long itemcnt3)
    {
        if (isubtype == Global.STYPE_PACK_7Pack2)
            ReinPointMgr.Instance.SetBoostPow(itemcnt3);
        else if (isubtype == Global.STYPE_PACK_7Pack3)
            ArtfPointMgr.Instance.SetBoostPow(itemcnt3);
    }

    /// <summary>Sets the lasting bonus on relic points or rebirth points.</summary>
    /// <param name="iaddper">Percent for each purchase.</param>
    public static void SetEfcShop(int isubtype, int ibuycnt, long iaddper)
    {
        if (ibuycnt > 0 && isubtype == Global.EFC_IndexIncArtfPoint)
            ArtfPointMgr.Instance.AlterShopAdd(ibuycnt, iaddper);
        else if (ibuycnt > 0 && isubtype == Global.EFC_IndexIncReinPoint)
            ReinPointMgr.Instance.AlterShopAdd(ibuycnt, iaddper);
    }

    /// <summary>Sets the lasting bonus of a special item: on errands, skipped stages, or stages during an absence. Each manager has its own unit.</summary>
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
            if (counts.TryGetValue(product.ID, out var row))
                product.BuyCount = row.BuyCount;
    }

    /// <summary>Replaces the coin shop if it sells other products now.</summary>
    public static int ReloadCoinShopData(dCoinShopData[] rows, jShopData[]? bought)
    {
        if (coinShopDataList == null || HaveSameIds(coinShopDataList, product => product.ID, rows, row => row.ID))
            return Unchanged;
        coinShopDataList = rows;
        LoadCoinShopData(bought);
        return OtherRows;
    }

    /// <summary>
    /// Amount of gold for sale: that of <paramref name="count"/> monsters of the stage's strongest kind, and <paramref name="count"/> percent of the
    /// errands' rewards.
    /// </summary>
    public static BigInteger GetShopGold(long count)
        => GetCurGold(GetHighestMon(playData.Stage)) * count + BigInteger.MultiplyFloat(biCurQuestGold, count / 100f);

    public static void LoadBaseTimeDealData(dTimeDealData[] rows) => timeDealDataList = dTimeDealData.ToSAttendDatas(rows);
    public static void LoadBaseTimeDealPlayData(dTimeDealPlayData[]? rows)
        => timeDealPlayDataList = dTimeDealPlayData.ToSTimeDealPlayDatas(rows ?? []);
    public static sShopData? GetSTimeDealShopDataToID(int id) => shopTimeDealList.Find(deal => deal.ID == id);
    public static sTimeDealPlayData? GetSTimeDealPlayDataToID(int id) => Array.Find(timeDealPlayDataList, deal => deal.ID == id);
}
