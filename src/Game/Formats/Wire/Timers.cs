namespace Game;

/// <summary>A countdown as requests and replies hold it.</summary>
public class jLimitTimeData : sLimitTimeData, IWireText
{
    [TextOf(nameof(LimitTime))] public string LeftTimeDt = "";

    /// <summary>Number of shop items that have a countdown without a server.</summary>
    const int ShopItemCount = 5;

    /// <summary>All countdowns in the expired state, used when the server sends none.</summary>
    public static jLimitTimeData[] LocalDatas() =>
    [
        Expired(Global.LT_CHAR, Global.LT_CHAR_Refresh),
        Expired(Global.LT_BOOTY, Global.LT_BOOTY_Refresh),
        Expired(Global.LT_DG, Global.LT_DG_Reset),
        Expired(Global.LT_DG, Global.LT_DG_Join),
        Expired(Global.LT_PVP, Global.LT_PVP_MatchRefresh),
        .. Enumerable.Range(0, ShopItemCount).Select(item => Expired(Global.LT_SHOP, item)),
        .. Enumerable.Range(Global.LT_B_Accel2, Global.LTCNT_BOOST).Select(boost => Expired(Global.LT_BOOST, boost)),
        Expired(Global.LT_EVDG, Global.LT_EVDG_Join),
    ];

    public static jLimitTimeData Expired(int type, int num) => new() { ID = type * 10000 + num, TYPE = type, NUM = num };
}

public class JsonLimitTimeData : JsonItems<jLimitTimeData>;
