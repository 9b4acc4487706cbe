namespace Game;

/// <summary>The paid event of the month; its <c>ID</c> is below 0 when none runs. The dates stay texts, as only the event's screen reads them.</summary>
public class dPayEventData
{
    public int ID;
    public string Name = "";
    public int CharID;
    public string Banner = "", PointImage = "";
    /// <summary>Points for one event good.</summary>
    public int ConvertRate;
    public int DailyGoods, MaxPoint;
    public string _StartAt = "", _EndAt = "";
}

/// <summary>A reward of the paid event and the points that it needs.</summary>
public class dEventRewItemData
{
    public int ID, CondPoint, ItemType, SubType, ItemCount;
}

/// <summary>The event goods that come with a shop item.</summary>
public class dShopItemToEventItemData
{
    public int ID, Goods;
}

/// <summary>The player's points in the paid event, and whether today's free goods were taken.</summary>
public class dPlayPayEventData
{
    public int Point;
    public bool GetDailyGoods;
}

/// <summary>The state of a reward of the paid event. <c>RecvState</c> is one of <c>Global.IHAVE_...</c></summary>
public class dPlayPayEventRewardData
{
    public int ID, RecvState;
}

public class JsonPayEventRewData : JsonItems<dEventRewItemData>;

public class JsonPayEventItemData : JsonItems<dShopItemToEventItemData>;

public class JsonPlayPayEventRewData : JsonItems<dPlayPayEventRewardData>;

/// <summary>The reply after event goods were converted into points.</summary>
public class JsonEventItemConvertData
{
    public int useGoods;
    public jGoodsData? goods;
    public int point;
    public JsonPlayPayEventRewData? playPayEventRewData;
}

/// <summary>The reply after the day's free event goods were claimed.</summary>
public class JsonEventItemFreeGetData
{
    public int getGoods;
    public jGoodsData? goods;
}

/// <summary>The event goods that came with a purchase.</summary>
public class JsonPayEventGoods
{
    public int getGoods;
}
