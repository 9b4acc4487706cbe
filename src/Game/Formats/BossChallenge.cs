namespace Game;

/// <summary>An item of the shop that takes the coins of the boss challenge.</summary>
public class dCoinShopData
{
    public int ID;
    public string Path = "", Name = "";
    public int SortOrder, ItemType, SubType;
    public long ItemCount;
    public int BuyMulti; // purchase limit
    public int BuyPrice; // in coins
    public int BuyCount; // purchases so far
}

/// <summary>A list row for an item of the coin shop. The shop's window shows <see cref="WareView"/> instead.</summary>
public class rCoinShopData(int shopIndex, int sortOrder, int itemType, int subType, long count, int price, int max, int bought = 0) : ListRow
{
    public int ShopIndex = shopIndex;
    public string Path = "", Name = "", Desc = "";
    public int ItemType = itemType, SubType = subType;
    public long ItemCount = count;
    public int BuyPrice = price, BuyMax = max, BuyCnt = bought, SortOrder = sortOrder;

    public rCoinShopData(dCoinShopData item, int shopIndex)
        : this(shopIndex, item.SortOrder, item.ItemType, item.SubType, item.ItemCount, item.BuyPrice, item.BuyMulti, item.BuyCount)
        => (Path, Name) = (item.Path, item.Name);

    public void UpdateInfo(int buycnt) => BuyCnt = buycnt;
}

/// <summary>A row in the ranking of the boss challenge. A row without a player shows only its rank.</summary>
public class rRankData(int rank) : ListRow
{
    public int Rank = rank, Level = -1;
    public string PlayerName = "", CharPath = "icon_pvpch";
    public int Score = -1, Point = -1;

    public rRankData(int rank, int level, string name, string icon, int score, int point = 0) : this(rank)
        => (Level, PlayerName, CharPath, Score, Point) = (level, name, icon, score, point);
}
