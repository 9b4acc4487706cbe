namespace Game;

/// <summary>The shop's products, how often they were bought, and what upgrades from it do.</summary>
public partial class DataMgr
{
    /// <summary>Products from here on stand in no tab.</summary>
    const int SHOP_TYPE_CHECK = 10;

    static IEnumerable<sShopData> Products => (shopDataWList ?? []).SelectMany(tab => tab).Concat(shopTimeDealList).Concat(shopDayList).Concat(shopWeekList).Concat(shopLimitList);

    public static void LoadBaseShopData(dShopData[] rows)
    {
        shopDataWList = [];
        foreach (var list in (List<sShopData>[])[shopDayList, shopWeekList, shopLimitList, shopTimeDealList])
            list.Clear();
        foreach (var product in rows.Select(dShopData.ToSShopData))
            (product.ShopType switch
            {
                < SHOP_TYPE_CHECK => GroupOf(shopDataWList, product.ShopType),
                21 => shopDayList,
                22 => shopWeekList,
                31 => shopLimitList,
                41 => shopTimeDealList,
                _ => [],
            }).Add(product);
    }

    public static void LoadShopData(jShopData[]? rows) => CountShop((rows ?? []).DistinctBy(row => row.ID).ToDictionary(row => row.ID, row => row.BuyCount));
    public static void LoadShopData() => CountShop([]);

    static void CountShop(Dictionary<int, int> sent)
    {
        if (shopDataWList == null)
            LoadBaseShopData(BuiltInTable.Read<dShopData>("ShopData"));
        var saved = ConnectDBMgr.GetShopData().ToDictionary(row => row.ID, row => row.BuyCount);
        List<ShopData> missing = [];
        foreach (var product in Products)
        {
            product.BuyCount = sent.TryGetValue(product.ID, out var count) ? count : saved.GetValueOrDefault(product.ID);
            if (!saved.ContainsKey(product.ID))
                missing.Add(new() { ID = product.ID });
            ApplyShop(product);
        }
        ConnectDBMgr.InsertShopData(missing);
    }

    /// <summary>The renewed shop: 2 when it changed, 0 when only counts of day and week packs did, -1 when nothing did.</summary>
    public static int ReloadAllShopData(dShopData[] rows, jShopData[] bought)
    {
        if (shopDataWList == null)
            return -1;
        if (!Products.Select(product => product.ID).ToHashSet().SetEquals(rows.Select(row => row.ID)))
        {
            LoadBaseShopData(rows);
            CountShop(bought.DistinctBy(row => row.ID).ToDictionary(row => row.ID, row => row.BuyCount));
            return 2;
        }
        var changed = -1;
        foreach (var row in bought)
            foreach (var pack in shopDayList.Concat(shopWeekList).Where(pack => pack.ID == row.ID && pack.BuyCount > 0 && pack.BuyCount != row.BuyCount))
                (pack.BuyCount, changed) = (row.BuyCount, 0);
        return changed;
    }

    static void ApplyShop(sShopData product)
    {
        switch (product.ItemType)
        {
            case Global.TYPE_BOOST: SetNormalBoost(product.SubType, product.ItemCount[2]); break;
            case Global.TYPE_PACKAGE: SetPackageBoost(product.SubType, product.ItemCount[2]); break;
            case Global.TYPE_INCEFC: SetEfcShop(product.SubType, product.BuyCount, product.ItemCount[0]); break;
            case Global.TYPE_SPECIAL: SetSpecialShop(product.SubType, product.BuyCount, product.ItemCount[0]); break;
        }
    }

    /// <summary>How strong the attack boost is.</summary>
    public static void SetNormalBoost(int isubtype, long itemcnt3)
    {
        if (isubtype == 2)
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
        var bought = (rows ?? []).DistinctBy(row => row.ID).ToDictionary(row => row.ID, row => row.BuyCount);
        foreach (var product in coinShopDataList ?? [])
            product.BuyCount = bought.GetValueOrDefault(product.ID, product.BuyCount);
    }

    /// <summary>2 when the coin shop changed, else -1.</summary>
    public static int ReloadCoinShopData(dCoinShopData[] rows, jShopData[] bought)
    {
        if (coinShopDataList == null || coinShopDataList.Select(product => product.ID).ToHashSet().SetEquals(rows.Select(row => row.ID)))
            return -1;
        coinShopDataList = rows;
        LoadCoinShopData(bought);
        return 2;
    }

    /// <summary>Gold for sale follows the strongest monster of the player's stage, and a part of the gold quests.</summary>
    public static BigInteger GetShopGold(long count)
        => GetCurGold(GetHighestMon(playData.Stage)) * count + BigInteger.MultiplyFloat(biCurQuestGold, count / 100f);

    public static sShopData? GetSTimeDealShopDataToID(int id) => shopTimeDealList.Find(deal => deal.ID == id);
    public static sTimeDealPlayData? GetSTimeDealPlayDataToID(int id) => Array.Find(timeDealPlayDataList, deal => deal.ID == id);
}
