using static Game.Global;

namespace Game;

/// <summary>The texts of a product in the shop, and the rules when it can be bought.</summary>
static class ProductRules
{
    /// <summary>Name of a product. For upgrades it contains their level and the number of levels.</summary>
    public static string NameOf(sShopData row) => LocalizationText.GetText(row.Name, row.BuyCount, row.BuyMulti);

    /// <param name="level">How often it was bought, for products that grow with each purchase.</param>
    public static string EffectOf(sShopData row, int level, bool withNextLevel = false)
    {
        // The helper for errands needs less time with each level. At level 0 there is no helper yet, so only level 1 is described.
        var isErrandHelper = row is { ItemType: TYPE_SPECIAL, SubType: STYPE_SPECIAL_Quest };
        if (isErrandHelper && level == 0 && withNextLevel)
            return EffectOf(row, level: 1, withNextLevel: false);
        var text = LocalizationText.GetText(row.Desc);
        var amounts = row.ItemCount; // the type decides what they are: gold, seconds, or the effect of a level
        return row.ItemType switch
        {
            TYPE_GOLD => StringMgr.Fill(text, DataMgr.GetShopGold(amounts[0]).ToStringFormat(0)),
            // {0} is the minutes that a boost lasts, but for Stage2 the seconds until it can be bought again. The built-in text of Stage2 names no amount.
            TYPE_BOOST when row.SubType == STYPE_BOOST_Stage2 => StringMgr.Fill(text, row.ReBuyTime, amounts[0], amounts[1], amounts[2], amounts[3]),
            TYPE_BOOST => StringMgr.Fill(text, amounts[0] / 60, amounts[1], amounts[2], amounts[3]),
            TYPE_SPECIAL when isErrandHelper => LevelText(baseValue: (int)amounts[0], perLevel: -SSubCnt_SpcQuest),
            TYPE_SPECIAL or TYPE_INCEFC or TYPE_DUNGEON => LevelText(baseValue: 0, perLevel: (int)amounts[0]),
            _ => GainOf(row),
        };

        string LevelText(int baseValue, int perLevel)
            => StringMgr.GetShopEfcText(row.ItemType, row.SubType, text, baseValue, perLevel, level, imaxlevel: row.BuyMulti, bnextlv: withNextLevel);
    }

    /// <summary>Describes what a single purchase brings.</summary>
    public static string GainOf(sShopData row)
        => LocalizationText.GetText(row.Desc, row.ItemCount[0], row.ItemCount[1], row.ItemCount[2], row.ItemCount[3]);

    public static string PriceOf(sShopData row)
    {
        var rounded = MathF.Floor(row.BuyPrice + 0.5f); // halves are rounded up, unlike by MathF.Round
        return row.BuyType == TYPE_ADS ? LocalizationText.GetText("all_ads")
            : rounded <= 0 ? LocalizationText.GetText("all_free")
            : Numbers.Text($"{rounded:#,0}");
    }

    /// <summary>The goods in a pack.</summary>
    public static List<GoodsGet> PartsOf(sShopData row)
    {
        List<GoodsGet> parts = [];
        for (var i = 0; i < row.RewType.Length; i++)
            if (row.RewType[i] >= 0)
                parts.Add(new(row.RewType[i], row.RewSubType[i], row.ItemCount[i]));
        return parts;
    }

    /// <summary>The goods in a pack, one a line. Those of a level pack stand behind the level at which they arrive.</summary>
    public static string GoodsTextOf(sShopData pack)
    {
        var goods = PartsOf(pack).Select(part => StringMgr.GetItemCountTextE(part.ItemType, part.SubType, part.ItemCount));
        if (PackRules.Levels.TryGetValue(pack.SubType, out var levels))
            goods = goods.Zip(levels, (text, level) => LocalizationText.GetText("all_named", $"Lv.{level}", text));
        return string.Join('\n', goods);
    }

    /// <summary>Whether a product belongs to one of the shop's four tabs. The others are the caravan's packs, and the deals.</summary>
    public static bool IsInTab(sShopData row) => row.ShopType < SHOP_TYPE_CHECK;

    /// <summary>
    /// Whether a product is shown in its tab. Packs for the first days, packs that can be bought once, and level packs
    /// have windows of their own instead.
    /// </summary>
    public static bool IsOnShelf(sShopData row)
    {
        var hasOwnWindow = row.ItemType == TYPE_PACKAGE
            && (PackRules.FirstDays.ContainsKey(row.SubType) || row.SubType is >= STYPE_PACK_Beginner and <= STYPE_PACK_LvUpC);
        return row.IsVisible && !hasOwnWindow;
    }

    /// <summary>Number of goods of the monthly event that come with a product. If the event lists it more than once, the last entry counts.</summary>
    public static int EventGoodsOf(sShopData row)
    {
        if (DataMgr.payEvent is not { ID: >= 0 })
            return 0;
        return DataMgr.payEventItem?.items?.LastOrDefault(item => item.ID == row.ID)?.Goods ?? 0;
    }

    /// <summary>How often a product was bought, and how often it can be. Diamonds for advertisements have a count and limit of their own.</summary>
    static (int Count, int Limit) PurchasesOf(sShopData row)
        => row is { BuyType: TYPE_ADS, ItemType: TYPE_DIA }
            ? (DataMgr.AdsDiaCnt, DataMgr.constData.LimitAdsDia)
            : (row.BuyCount, row.BuyMulti);

    /// <summary>
    /// Whether a product was bought as often as possible. One with a waiting time can be bought again
    /// after it, unless an advertisement pays it.
    /// </summary>
    public static bool IsSoldOut(sShopData row)
    {
        var (count, limit) = PurchasesOf(row);
        var canBuyAgain = row.BuyType != TYPE_ADS && row.ReBuyTime > 0;
        return limit > 0 && count >= limit && !canBuyAgain;
    }

    /// <summary>End of the sale. Only deals and the packs for a player's first days have one.</summary>
    public static DateTime SaleEndOf(sShopData row)
        => row.ShopType == SHOP_TYPE_TIME_DEAL ? DataMgr.GetSTimeDealPlayDataToID(row.ID)?.EndAt ?? DateTime.MinValue
        : PackRules.FirstDays.TryGetValue(row.SubType, out var days) ? DataMgr.PackageTime.AddDays(days)
        : DateTime.MaxValue;

    /// <summary>The reason why a product can't be bought any more. For free ones it says that they were received, not bought.</summary>
    public static string UnavailableTextOf(sShopData row) => LocalizationText.GetText(row switch
    {
        _ when !IsSoldOut(row) => "all_buycant", // the sale has ended, or the player needs no shards any more
        { BuyMulti: > 1 } => "all_buymax",
        { BuyPrice: < 0.5f } => "all_getted", // the price is rounded to 0
        _ => "all_buycomp",
    });

    public static bool IsMonthly(sShopData row) => row is { ItemType: TYPE_DIA, SubType: STYPE_DIA_MONTHLY };

    /// <summary>
    /// Time from which on a product can be bought. When it has passed, it can be bought now. <see cref="DateTime.MaxValue"/>
    /// means never, until the shop is reloaded.
    /// </summary>
    public static DateTime AvailableFrom(sShopData row)
    {
        if (IsSoldOut(row))
        {
            var isRenewedDaily = row.BuyType == TYPE_ADS && IsInTab(row);
            return isRenewedDaily ? TimeUtils.DT_Now + TimeUtils.ToNextDayRemain()
                : IsMonthly(row) ? TimeUtils.DT_Now.AddSeconds(TimeUtils.ToNextMonthRemainSec())
                : DateTime.MaxValue;
        }
        // Of the packs that bring more shards, only that for seven days is sold.
        var bringsShards = (row.ItemType, row.SubType) is
            (TYPE_BOOST, STYPE_BOOST_Artf) or (TYPE_INCEFC, EFC_IndexIncArtfPoint) or (TYPE_PACKAGE, STYPE_PACK_7Pack3_7);
        var isUseless = bringsShards && DataMgr.NeedsNoShards;
        if (isUseless || SaleEndOf(row) <= TimeUtils.DT_Now)
            return DateTime.MaxValue;
        // A speed boost for an advertisement would add nothing while another one runs.
        var speedBoostEnd = UseTimeMgr.curMgr?.GetLimitTimeSpd(); // a short burst of speed doesn't count
        if (row is { BuyType: TYPE_ADS, ItemType: TYPE_BOOST } && speedBoostEnd > TimeUtils.DT_Now)
            return speedBoostEnd.Value;
        // A pack with a waiting time can be bought again when its boost has ended.
        if (row is { ItemType: TYPE_PACKAGE, ReBuyTime: > 0 } && PackRules.Boosts.TryGetValue(row.SubType, out var boost))
            return DataMgr.GetLimitTime(LT_BOOST, boost.Boost).LimitTime;
        return row.ReBuyTime > 0 ? DataMgr.GetLimitTime(LT_SHOP, row.ID).LimitTime : DateTime.MinValue;
    }

    /// <summary>
    /// Text such as "Limit 3", for products with a limit that are paid with diamonds. Empty for boosts, dream coins
    /// and upgrades; the names of upgrades show the limit.
    /// </summary>
    public static string LimitOf(sShopData row)
    {
        var hasLimit = row is { BuyType: TYPE_DIA, BuyMulti: >= 1 }
            && row.ItemType is not (TYPE_BOOST or TYPE_INCEFC or TYPE_SPECIAL or TYPE_DUNGEON or TYPE_DREAM_COIN);
        return hasLimit ? LocalizationText.GetText(IsMonthly(row) ? "all_buyxmonth" : "all_buyxtime", row.BuyMulti) : "";
    }
}
