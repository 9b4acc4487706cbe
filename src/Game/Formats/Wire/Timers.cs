namespace Game;

/// <summary>A countdown as requests and replies hold it.</summary>
public class jLimitTimeData : sLimitTimeData, IWireText
{
    [TextOf(nameof(LimitTime))] public string LeftTimeDt = "";

    /// <summary>Number of shop items that have a countdown without a server.</summary>
    const int ShopItems = 5;

    /// <summary>All countdowns in the expired state, used when the server sends none.</summary>
    public static jLimitTimeData[] LocalDatas() =>
    [
        At(Global.LT_CHAR, Global.LT_CHAR_Refresh),
        At(Global.LT_BOOTY, Global.LT_BOOTY_Refresh),
        At(Global.LT_DG, Global.LT_DG_Reset),
        At(Global.LT_DG, Global.LT_DG_Join),
        At(Global.LT_PVP, Global.LT_PVP_MatchRefresh),
        .. Enumerable.Range(0, ShopItems).Select(item => At(Global.LT_SHOP, item)),
        .. Enumerable.Range(Global.LT_B_Accel2, Global.LTCNT_BOOST).Select(boost => At(Global.LT_BOOST, boost)),
        At(Global.LT_EVDG, Global.LT_EVDG_Join),
    ];

    /// <summary>A countdown in the expired state.</summary>
    public static jLimitTimeData At(int type, int num) => new() { ID = type * 10000 + num, TYPE = type, NUM = num };
}

public class JsonLimitTimeData : JsonItems<jLimitTimeData>;
