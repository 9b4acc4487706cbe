namespace Game;

/// <summary>A countdown as requests and replies hold it.</summary>
public class jLimitTimeData : sLimitTimeData, IWireText
{
    [TextOf(nameof(LimitTime))] public string LeftTimeDt = "";

    /// <summary>All countdowns in the expired state, used when the server sends none.</summary>
    public static jLimitTimeData[] LocalDatas() =>
    [
        At(Global.LT_CHAR, Global.LT_CHAR_Refresh),
        At(Global.LT_BOOTY, Global.LT_BOOTY_Refresh),
        At(Global.LT_DG, Global.LT_DG_Reset),
        At(Global.LT_DG, Global.LT_DG_Join),
        At(Global.LT_PVP, Global.LT_PVP_MatchRefresh),
        .. Enumerable.Range(0, 5).Select(item => At(Global.LT_SHOP, item)),
        .. Enumerable.Range(Global.LT_B_Accel2, 6).Select(boost => At(Global.LT_BOOST, boost)),
        At(Global.LT_EVDG, Global.LT_EVDG_Join),
    ];

    static jLimitTimeData At(int type, int num) => new() { ID = type * 10000 + num, TYPE = type, NUM = num };
}

public class JsonLimitTimeData : JsonItems<jLimitTimeData>;
