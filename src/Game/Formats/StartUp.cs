using Engine;

namespace Game;

/// <summary>Whether the game may start: the versions that the server takes, and its maintenance.</summary>
public class JsonGameData : IWireText
{
    public int gameVer, gameMinVer;
    /// <summary>1 when accounts can be moved to another device.</summary>
    public int transferOn;
    /// <summary>Not 0 during maintenance. Its end is open when it equals the start.</summary>
    public int inspectNow;
    public DateTime inspectStartAt, inspectEndAt;
    public string inspectMsg = "";
    public int logLevel;
    public DateTime serverTimeNow;
    [TextOf(nameof(inspectStartAt))] public string inspectStart = "";
    [TextOf(nameof(inspectEndAt))] public string inspectEnd = "";
    [TextOf(nameof(serverTimeNow))] public string serverTime = "";

    void IJsonSteps.AfterRead()
    {
        inspectMsg = inspectMsg.ReplaceLineEndings("\n");
        WireText.Read(this);
    }
}

/// <summary>The server's clock.</summary>
public class JsonTimeData : IWireText
{
    public DateTime ServerDateTime;
    [TextOf(nameof(ServerDateTime))] public string serverTime = "";
}

/// <summary>Background and music of the title screen.</summary>
public class JsonTitleScreenData
{
    public string IndexBg = "", IndexBGM = "";
}

/// <summary>A banner of the system data. No screen shows one, and the server sends none.</summary>
public class JsonBannerData;

/// <summary>The switches of a new day. They reach the game with the balance constants as well, and only those are read.</summary>
public class JsonRefreshData
{
    public bool IsReinUp, IsArtfUp, IsEBoxUp, IsRateUpDia, IsRateUpTicket, IsRateUpEvent, IsGachaEvent;
    public int[]? ar_GachaRateN, ar_GachaRateS, ar_GachaRateDia, ar_GachaRateEventA, ar_GachaRateEventB, ar_GachaRateEventC;
    public string TabBannerEvent = "";
    public JsonGachaEventData[]? gachaEventDatas;
    public JsonReinData[]? reinDatas;
    public dDungeonData[]? dungeonDatas;
}
