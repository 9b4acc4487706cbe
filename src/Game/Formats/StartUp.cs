using Engine;

namespace Game;

/// <summary>The reply that decides whether the game may start: the versions that the server accepts, and its maintenance.</summary>
public class JsonGameData : IWireText
{
    public int gameVer, gameMinVer;
    /// <summary>1 when accounts can be transferred to another device.</summary>
    public int transferOn;
    /// <summary>Not 0 during maintenance. When its end equals its start, the end isn't known yet.</summary>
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
        inspectMsg = inspectMsg.Replace("\r\n", "\n");
        WireText.Read(this);
    }
}

public class JsonTimeData : IWireText
{
    public DateTime ServerDateTime;
    [TextOf(nameof(ServerDateTime))] public string serverTime = "";
}

/// <summary>Base of replies with offers: the server's time, and when the offers change.</summary>
public abstract class JsonOffers : IWireText
{
    public DateTime ServerDateTime, RenewDateTime;
    [TextOf(nameof(ServerDateTime))] public string serverTime = "";
    [TextOf(nameof(RenewDateTime))] public string renewTime = "";
}

/// <summary>Background and music of the title screen.</summary>
public class JsonTitleScreenData
{
    public string IndexBg = "", IndexBGM = "";
}

/// <summary>A banner of the system data. The server sends none, and no screen would show it.</summary>
public class JsonBannerData
{
    public int ID;
}

/// <summary>The master tables, in the order of the reply. The game loads them in another order.</summary>
public class JsonSystemData : JsonOffers
{
    /// <summary>Needs at least one row, otherwise the game rejects the whole reply.</summary>
    public JsonReinData[]? reinDatas;
    public JsonWorldmapData[]? worldmapDatas;
    public JsonScenarioData[]? scenarioDatas;
    public JsonIndexData[]? indexDatas;
    public JsonCurioData[]? curioDatas;
    public dSkillData[]? skillDatas;
    public dPlayerskillData[]? playerSkillDatas;
    public dCharData[]? charDatas, spDgEnemyDatas;
    public dEnemyData[]? enemyDatas, evDgEnemyDatas, bossEnemyDatas, dgEnemyDatas;
    public dDgTypeData[]? dgTypeDatas;
    public dDungeonData[]? dungeonDatas;
    public dQuestData[]? questDatas;
    public dBootyData[]? bootyDatas;
    public dBootySetData[]? bootySetDatas;
    public dGearData[]? gearDatas;
    public dShopData[]? shopDatas;
    public dCoinShopData[]? sysCoinShopDatas;
    public dTimeDealData[]? timeDealDatas;
    public dAchieveData[]? achieveDatas;
    public dAchieveStarterData[]? sysStarterDatas;
    public dMissionData[]? missionDatas;
    public dDailyQuestData[]? dailyQuestDatas;
    public dGoalData[]? goalDatas;
    public dAttendData[]? attendDatas;
    public dAttendStarterData[]? attendStarterDatas;
    public string[]? helpTextDatas;
    public JsonBannerData[]? bannerDatas;
    public JsonGachaEventData[]? gachaEventDatas;
    public dGachaFiftyData[]? gachaFiftyDatas;
    public JsonCharPickData generalPickupDatas = new();
    public string CharPickupRefreshTime = "";
    public dPlayerIconData[]? operatorDatas;
    public dIndexBgData[]? sysIndexBg;
    public dNoticeData[]? noticeDatas;
    /// <summary>Characters on the attendance popups, and the values of <see cref="DataMgr.IdSetAll"/> and <see cref="DataMgr.IdSetLimited"/>.</summary>
    public int[]? attendCharDatas, IdSetAll, IdSetLimited;
    public JsonCharAchData charAchDatas = new();
    public DateTime RenewCoinDateTime;
    [TextOf(nameof(RenewCoinDateTime))] public string renewCoinTime = "";
    public dPayEventData? payEvent;
    public JsonPayEventItemData? payEventItem;
    public JsonPayEventRewData? payEventRewData;
    public sDreamSlotRewardData[]? sysDreamSlotRewards;
}

/// <summary>Switches and tables that replace those of the start on a new day. This project's server never sends them.</summary>
public class JsonRefreshData
{
    public bool IsReinUp, IsArtfUp, IsEBoxUp, IsRateUpDia, IsRateUpTicket, IsRateUpEvent, IsGachaEvent;
    public int[]? ar_GachaRateN, ar_GachaRateS, ar_GachaRateDia, ar_GachaRateEventA, ar_GachaRateEventB, ar_GachaRateEventC;
    public string TabBannerEvent = "";
    public JsonGachaEventData[]? gachaEventDatas;
    public JsonReinData[]? reinDatas;
    public dDungeonData[]? dungeonDatas;
}
