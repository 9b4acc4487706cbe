namespace Game;

/// <summary>The fields that a shop item has in the game and in replies.</summary>
public abstract class ShopRecord
{
    public int ID;
    public string Path = "", Name = "", Desc = "";
    /// <summary><c>ShopType</c> is the shop's tab, or the kind of pack (<c>Global.SHOP_TYPE_...</c>).</summary>
    public int ShopType, ItemType, SubType, SortOrder;
    /// <summary>Not used.</summary>
    public string ItemSKU = "", ItemToken = "";
    public int BuyMulti; // purchase limit, 0 for none
    public int ReBuyTime; // seconds until the item can be bought again
    public int BuyType; // kind of goods that pay for it
    /// <summary>The price as displayed.</summary>
    public float BuyPrice;
}

/// <summary>A shop item in the game.</summary>
public class sShopData : ShopRecord
{
    /// <summary>The price that is paid, in diamonds.</summary>
    public int BuyPriceInt;
    /// <summary>The goods in a pack. An item that isn't a pack uses only the amounts.</summary>
    public int[] RewType = new int[4], RewSubType = new int[4];
    public long[] ItemCount = new long[4];
    /// <summary>How often the player bought it.</summary>
    public int BuyCount;
    public bool IsVisible;
}

/// <summary>A shop item as the server sends it.</summary>
public class dShopData : ShopRecord
{
    /// <summary>The price that is paid, in diamonds.</summary>
    public int BuyPriceKO;
    public int RewType1, RewType2, RewType3, RewType4;
    public int RewSubType1, RewSubType2, RewSubType3, RewSubType4;
    public long ItemCount1, ItemCount2, ItemCount3, ItemCount4;
    public int BuyCount;
    public bool IsVisible;

    public static sShopData ToSShopData(dShopData row)
    {
        var item = RecordMapper.To<sShopData>(
            row, without: [nameof(sShopData.BuyPriceInt), nameof(sShopData.RewType), nameof(sShopData.RewSubType), nameof(sShopData.ItemCount)]);
        item.BuyPriceInt = row.BuyPriceKO;
        item.RewType = [row.RewType1, row.RewType2, row.RewType3, row.RewType4];
        item.RewSubType = [row.RewSubType1, row.RewSubType2, row.RewSubType3, row.RewSubType4];
        item.ItemCount = [row.ItemCount1, row.ItemCount2, row.ItemCount3, row.ItemCount4];
        return item;
    }
}

/// <summary>A limited offer that starts when a condition is met.</summary>
public class sTimeDealData
{
    /// <summary><c>ID</c> is that of the shop item.</summary>
    public int ID, CondType, CondValue;
}

public class dTimeDealData : sTimeDealData
{
    /// <summary>Converts time deals, despite the name.</summary>
    public static sTimeDealData[] ToSAttendDatas(dTimeDealData[] rows) => RecordMapper.ToArray<sTimeDealData>(rows);
}

/// <summary>A time deal that is open to the player now.</summary>
public class sTimeDealPlayData
{
    public int ID;
    public DateTime EndAt;
}

public class dTimeDealPlayData : sTimeDealPlayData, IWireText
{
    public string _EndAt = "";

    public static sTimeDealPlayData[] ToSTimeDealPlayDatas(dTimeDealPlayData[] rows) => RecordMapper.ToArray<sTimeDealPlayData>(rows);
}

/// <summary>The reply when a time deal starts.</summary>
public class dTimeDealReturnData
{
    public dTimeDealPlayData[]? timeDealDatas;
}

/// <summary>A list row for a special pack, sold once a day, once a week or for a limited time. The shop shows <see cref="PackCard"/> instead.</summary>
public class rShopSpecialData(
    int shopType, int shopIndex, int itemType, int subType, string name, string path,
    int buyType, string price, int buyMulti, int buyCnt, int sortOrder) : ListRow
{
    public int ShopType = shopType, ShopIndex = shopIndex, ItemType = itemType, SubType = subType;
    public string Name = name, Path = path;
    public int BuyType = buyType;
    /// <summary>The price as displayed.</summary>
    public string BuyPrice = price;
    public int BuyMulti = buyMulti, BuyCnt = buyCnt, SortOrder = sortOrder;

    /// <summary>Sets the displayed price. An empty one keeps the old price.</summary>
    public void SetPrice(string? strprice)
    {
        if (!string.IsNullOrEmpty(strprice))
            BuyPrice = strprice;
    }

    public void SetBuyCnt(int ibuycnt) => BuyCnt = ibuycnt;
}

/// <summary>The reply to a purchase. The game sends <c>logId</c> back when it has processed the item.</summary>
public class JsonShopBuyData
{
    public int logId;
    /// <summary>Purchases of this item so far. For diamonds from an advertisement: those of today.</summary>
    public int buyCount;
    public jOwnGoods[] ownGoods = [];
    public jAllGoodsData? recvGoods;
    public jGoodsData? goods;
    public dEquipData? equipData;
    public dPlayData? playData;
    /// <summary>When the item can be bought again.</summary>
    public jLimitTimeData? itemTimeData;
    /// <summary>When the boost that the item gave ends.</summary>
    public jLimitTimeData? leftTimeData;
    public JsonPayEventGoods? payEventGoods;
    public sDreamSlotPlayData? playDreamSlotData;
}

/// <summary>The shop items of a new day.</summary>
public class JsonShopRefreshData : JsonOffers
{
    public dShopData[]? sysShopDatas;
    public JsonShopData? playShopDatas;
}
