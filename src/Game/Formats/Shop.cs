namespace Game;

/// <summary>A shop item and how often the player bought it.</summary>
public class sShopData
{
    public int ID;
    public string Path = "", Name = "", Desc = "";
    public int ShopType, ItemType, SubType, SortOrder;
    public string ItemSKU = "", ItemToken = "";
    /// <summary>How often it can be bought, the time until it can be bought again, and the way of paying.</summary>
    public int BuyMulti, ReBuyTime, BuyType;
    public float BuyPrice;
    public int BuyPriceInt;
    public int[] RewType = new int[4], RewSubType = new int[4];
    public long[] ItemCount = new long[4];
    public int BuyCount;
    public bool IsVisible;
}

/// <summary>A shop item as the server sends it.</summary>
public class dShopData
{
    public int ID;
    public string Path = "", Name = "", Desc = "";
    public int ShopType, ItemType, SubType, SortOrder;
    public string ItemSKU = "", ItemToken = "";
    public int BuyMulti, ReBuyTime, BuyType;
    public float BuyPrice;
    public int BuyPriceKO;
    public int RewType1, RewType2, RewType3, RewType4;
    public int RewSubType1, RewSubType2, RewSubType3, RewSubType4;
    public long ItemCount1, ItemCount2, ItemCount3, ItemCount4;
    public int BuyCount;
    public bool IsVisible;
}

/// <summary>An offer that opens for a while when a condition is met.</summary>
public class sTimeDealData
{
    public int ID, CondType, CondValue;
}

/// <summary>A time deal as the server sends it.</summary>
public class dTimeDealData : sTimeDealData;

/// <summary>A time deal that runs for the player.</summary>
public class sTimeDealPlayData
{
    public int ID;
    public DateTime EndAt;
}

/// <summary>A running time deal as it travels.</summary>
public class dTimeDealPlayData : sTimeDealPlayData
{
    public string _EndAt = "";
}

/// <summary>The reply to a time deal that began.</summary>
public class dTimeDealReturnData
{
    public dTimeDealPlayData[]? timeDealDatas;
}

/// <summary>A special pack, sold once a day, once a week or for a limited time.</summary>
public class rShopSpecialData(
    int shopType, int shopIndex, int itemType, int subType, string name, string path,
    int buyType, string price, int buyMulti, int buyCnt, int sortOrder) : ListRow
{
    public int ShopType = shopType, ShopIndex = shopIndex, ItemType = itemType, SubType = subType;
    public string Name = name, Path = path;
    public int BuyType = buyType;
    /// <summary>The price as it is shown.</summary>
    public string BuyPrice = price;
    public int BuyMulti = buyMulti, BuyCnt = buyCnt, SortOrder = sortOrder;

    /// <summary>Keeps the old price when the store has no new one.</summary>
    public void SetPrice(string? strprice)
    {
        if (!string.IsNullOrEmpty(strprice))
            BuyPrice = strprice;
    }

    public void SetBuyCnt(int ibuycnt) => BuyCnt = ibuycnt;
}
