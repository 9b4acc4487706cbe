using static Game.Global;

namespace Game;

/// <summary>What a row of the shop says about itself, and when it can be bought.</summary>
static class ShopRow
{
    /// <summary>Upgrades tell their level and how many there are.</summary>
    public static string NameOf(sShopData row) => LocalizationText.GetText(row.Name, row.BuyCount, row.BuyMulti);

    /// <param name="level">How often it was bought, for what grows with each time.</param>
    /// <param name="hasNext">Tells the next level too.</param>
    public static string EffectOf(sShopData row, int level, bool hasNext = false)
    {
        var (text, count) = (LocalizationText.GetText(row.Desc), row.ItemCount);
        return row.ItemType switch
        {
            TYPE_GOLD => StringMgr.Fill(text, DataMgr.GetShopGold(count[0]).ToStringFormat(0)),
            TYPE_BOOST when row.SubType == STYPE_BOOST_Stage2 => StringMgr.Fill(text, row.ReBuyTime, count[0], count[1], count[2], count[3]),
            TYPE_BOOST => StringMgr.Fill(text, count[0] / 60, count[1], count[2], count[3]),
            // The quests' helper starts at a time and gets faster. Who has none reads what the first level does: nothing has no time.
            TYPE_SPECIAL when row.SubType == STYPE_SPECIAL_Quest && level == 0 && hasNext => EffectOf(row, 1),
            TYPE_SPECIAL when row.SubType == STYPE_SPECIAL_Quest => StringMgr.GetShopEfcText(row.ItemType, row.SubType, text, (int)count[0], -10, level, row.BuyMulti, hasNext),
            TYPE_SPECIAL or TYPE_INCEFC or TYPE_DUNGEON => StringMgr.GetShopEfcText(row.ItemType, row.SubType, text, 0, (int)count[0], level, row.BuyMulti, hasNext),
            _ => GainOf(row),
        };
    }

    /// <summary>What a single purchase brings.</summary>
    public static string GainOf(sShopData row) => LocalizationText.GetText(row.Desc, row.ItemCount[0], row.ItemCount[1], row.ItemCount[2], row.ItemCount[3]);

    public static string PriceOf(sShopData row)
        => row.BuyType == TYPE_ADS ? LocalizationText.GetText("all_ads") : row.BuyPrice < 0.5f ? LocalizationText.GetText("all_free") : Numbers.Text($"{MathF.Floor(row.BuyPrice + 0.5f):#,0}");

    /// <summary>What a pack holds.</summary>
    public static List<GoodsGet> PartsOf(sShopData row)
        => [.. row.RewType.Index().Where(part => part.Item >= 0).Select(part => new GoodsGet(part.Item, row.RewSubType[part.Index], row.ItemCount[part.Index]))];

    /// <summary>Packs for the first days, for once and for levels have windows of their own, whatever tab they are counted to.</summary>
    public static bool IsOnShelf(sShopData row)
        => row.IsVisible && !(row.ItemType == TYPE_PACKAGE && (PackRules.FirstDays.ContainsKey(row.SubType) || row.SubType is >= STYPE_PACK_Beginner and <= STYPE_PACK_LvUpC));

    /// <summary>How many goods of the month's event come with it.</summary>
    public static int EventGoodsOf(sShopData row)
        => DataMgr.payEvent is { ID: >= 0 } ? DataMgr.payEventItem?.items?.LastOrDefault(item => item.ID == row.ID)?.Goods ?? 0 : 0;

    /// <summary>Diamonds for advertisements have a limit of their own.</summary>
    static (int Count, int Most) BoughtOf(sShopData row)
        => row is { BuyType: TYPE_ADS, ItemType: TYPE_DIA } ? (DataMgr.AdsDiaCnt, DataMgr.constData.LimitAdsDia) : (row.BuyCount, row.BuyMulti);

    /// <summary>All of it was bought. What has a waiting time comes back after it, and the monthly gift with the month.</summary>
    public static bool IsSoldOut(sShopData row) => BoughtOf(row) is var (count, most) && most > 0 && count >= most && (row.BuyType == TYPE_ADS || row.ReBuyTime <= 0);

    /// <summary>Until when it is sold: new players have packs of their own, and what was reached opens offers.</summary>
    public static DateTime SaleEndOf(sShopData row)
        => row.ShopType == SHOP_TYPE_TIME_DEAL ? DataMgr.GetSTimeDealPlayDataToID(row.ID)?.EndAt ?? DateTime.MinValue
        : PackRules.FirstDays.TryGetValue(row.SubType, out var days) ? DataMgr.PackageTime.AddDays(days)
        : DateTime.MaxValue;

    /// <summary>Why it can't be had any more. Gifts, and what a film brings, were never bought.</summary>
    public static string EndOf(sShopData row) => LocalizationText.GetText(row switch
    {
        _ when !IsSoldOut(row) => "all_buycant",
        { BuyMulti: > 1 } => "all_buymax",
        { BuyPrice: < 0.5f } => "all_getted",
        _ => "all_buycomp",
    });

    public static bool IsMonthly(sShopData row) => row is { ItemType: TYPE_DIA, SubType: STYPE_DIA_MONTHLY };

    /// <summary>When a row can be bought again. It can now when that is over. A pack that was bought is gone, until its stall is filled anew.</summary>
    public static DateTime OpenFrom(sShopData row)
    {
        if (IsSoldOut(row))
            return row is { BuyType: TYPE_ADS, ShopType: < SHOP_TYPE_CHECK } ? TimeUtils.DT_Now + TimeUtils.ToNextDayRemain()
                : IsMonthly(row) ? TimeUtils.DT_Now.AddSeconds(TimeUtils.ToNextMonthRemainSec()) : DateTime.MaxValue;
        if (SaleEndOf(row) <= TimeUtils.DT_Now
            || (row.ItemType, row.SubType) is (TYPE_BOOST, LT_B_Artf) or (TYPE_INCEFC, EFC_IndexIncArtfPoint) or (TYPE_PACKAGE, STYPE_PACK_7Pack3_7) && DataMgr.HasEnoughShards)
            return DateTime.MaxValue;
        // An advertisement's speed would gain nothing while another runs, and a pack with a waiting time waits for its boost.
        if (row is { BuyType: TYPE_ADS, ItemType: TYPE_BOOST } && UseTimeMgr.curMgr?.GetLimitTimeSpd() is { } end && end > TimeUtils.DT_Now)
            return end;
        if (row is { ItemType: TYPE_PACKAGE, ReBuyTime: > 0 } && PackRules.Boosts.TryGetValue(row.SubType, out var boost))
            return DataMgr.GetLimitTime(LT_BOOST, boost.Boost).LimitTime;
        return row.ReBuyTime > 0 ? DataMgr.GetLimitTime(LT_SHOP, row.ID).LimitTime : DateTime.MinValue;
    }

    /// <summary>"Limit 3". Where it would only be noise there is none: what is watched, and what grows with each time.</summary>
    public static string LimitOf(sShopData row)
        => row.BuyType != TYPE_DIA || row.BuyMulti < 1 || row.ItemType is TYPE_BOOST or TYPE_INCEFC or TYPE_SPECIAL or TYPE_DUNGEON or TYPE_DREAM_COIN
            ? ""
            : LocalizationText.GetText(IsMonthly(row) ? "all_buyxmonth" : "all_buyxtime", row.BuyMulti);
}
