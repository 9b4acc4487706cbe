namespace Game;

/// <summary>The best stage on a world map.</summary>
public class jStageData
{
    public int ID, WorldMap;
    public long StageBest;
    public bool AllClear;

    public StageData ToStageData() => RecordMapper.To<StageData>(this);
}

/// <summary>A relic of the player.</summary>
public class jBootyData
{
    public int ID, Level;
}

public class JsonBootyData : JsonItems<jBootyData>;

/// <summary>A relic in the current offer.</summary>
public class jBootyBuyData
{
    /// <summary>The place in the offer.</summary>
    public int ID;
    /// <summary>The relic's <c>ID</c>, not an index. -1 once it is bought.</summary>
    public int BootyIndex;
}

public class JsonBootyBuyData : JsonItems<jBootyBuyData>;

/// <summary>The relic offer after a refresh, and the countdown to the next free one.</summary>
public class JsonBootyBuyRefreshData
{
    public int BootyRefreshAds;
    public jGoodsData? goods;
    public JsonBootyBuyData? bootyBuyDatas;
    public jLimitTimeData? leftTimeData;
}

/// <summary>The reply when a mail gives a relic, with the remaining mails.</summary>
public class JsonBootyMailGoodsData
{
    /// <summary>Only <c>dataId</c>, the relic's ID, is used.</summary>
    public jIdLvBody? bootyData;
    public JsonMailData? mailDatas;
    public jAllGoodsData? recvGoods;
    public jGoodsData? goods;
}

/// <summary>The stock of a kind of gear, and how many pieces are worn.</summary>
public class jGearData
{
    public int ID, IHave, EquipCount;
}

public class JsonGearData : JsonItems<jGearData>;

/// <summary>The player's progress with an errand.</summary>
public class jQuestData
{
    public int ID;
    public long Level;
    public bool AutoReward;
}

public class JsonQuestData : JsonItems<jQuestData>;

/// <summary>How often the player has bought a shop item.</summary>
public class jShopData
{
    public int ID, BuyCount;
}

public class JsonShopData : JsonItems<jShopData>
{
    /// <summary>The number of purchases so far. Only older versions of the game read it, to ignore outdated replies.</summary>
    public int purchases;
    /// <summary>How often the player has received diamonds for an advertisement today.</summary>
    public int adsDiaCnt;
}

/// <summary>The shop for challenge coins. When either list is missing, the game ignores the reply.</summary>
public class JsonCoinShopRefreshData : IWireText
{
    public dCoinShopData[]? sysCoinShopDatas;
    public jShopData[]? playCoinShopDatas;
    public DateTime ServerDateTime, RenewCoinDateTime;
    [TextOf(nameof(ServerDateTime))] public string serverTime = "";
    [TextOf(nameof(RenewCoinDateTime))] public string renewCoinTime = "";
}

/// <summary>Whether the player owns a background for the home screen.</summary>
public class jIndexBgData
{
    public int ID, IHave;
}

/// <summary>Whether the player owns an operator skill: <c>SHave</c> is then 1.</summary>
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

/// <summary>An operator skill in the account. The client has the tables instead and doesn't read it.</summary>
public class jPlayerskillData : sPlayerSkillData;
