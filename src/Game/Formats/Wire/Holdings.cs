namespace Game;

/// <summary>The best stage on a world map.</summary>
public class jStageData
{
    public int ID, WorldMap;
    public long StageBest;
    public bool AllClear;

    public StageData ToStageData() => Copy.To<StageData>(this);
}

/// <summary>A relic of the player.</summary>
public class jBootyData
{
    public int ID, Level;
}

public class JsonBootyData : JsonItems<jBootyData>;

/// <summary>A relic on offer.</summary>
public class jBootyBuyData
{
    public int ID, BootyIndex;
}

public class JsonBootyBuyData : JsonItems<jBootyBuyData>;

/// <summary>The relic offer after a refresh; the countdown comes with a free one only.</summary>
public class JsonBootyBuyRefreshData
{
    public int BootyRefreshAds;
    public jGoodsData? goods;
    public JsonBootyBuyData? bootyBuyDatas;
    public jLimitTimeData? leftTimeData;
}

/// <summary>A relic that came by mail, with the mails that are left.</summary>
public class JsonBootyMailGoodsData
{
    /// <summary>Only the relic's ID counts.</summary>
    public jIdLvBody? bootyData;
    public JsonMailData? mailDatas;
    public jAllGoodsData? recvGoods;
    public jGoodsData? goods;
}

/// <summary>The stock of a kind of gear, and how many of it are worn.</summary>
public class jGearData
{
    public int ID, IHave, EquipCount;
}

public class JsonGearData : JsonItems<jGearData>;

public class jQuestData
{
    public int ID;
    public long Level;
    public bool AutoReward;
}

public class JsonQuestData : JsonItems<jQuestData>;

/// <summary>How often the player bought a thing.</summary>
public class jShopData
{
    public int ID, BuyCount;
}

public class JsonShopData : JsonItems<jShopData>
{
    /// <summary>The number of the last purchase. Older games ask for the shop without end as long as they know of a later one.</summary>
    public int purchases;
    /// <summary>How often today's diamonds for an advertisement were taken.</summary>
    public int adsDiaCnt;
}

/// <summary>The shop for challenge coins; without either list the reply isn't used.</summary>
public class JsonCoinShopRefreshData : IWireText
{
    public dCoinShopData[]? sysCoinShopDatas;
    public jShopData[]? playCoinShopDatas;
    public DateTime ServerDateTime, RenewCoinDateTime;
    [TextOf(nameof(ServerDateTime))] public string serverTime = "";
    [TextOf(nameof(RenewCoinDateTime))] public string renewCoinTime = "";
}

public class jIndexBgData
{
    public int ID, IHave;
}

public class jPlayerSkillGet
{
    public int ID, SHave;
}

public class JsonPlayerSkillSHaveData : JsonItems<jPlayerSkillGet>;

/// <summary>The operator skills on the buttons, -1 for none.</summary>
public class jPlayerSkillSlot
{
    public int Slot1, Slot2 = -1, Slot3 = -1;
}

/// <summary>An operator skill; the client knows it from the tables and doesn't read this one.</summary>
public class jPlayerskillData : sPlayerSkillData;
