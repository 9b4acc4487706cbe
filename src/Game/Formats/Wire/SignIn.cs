namespace Game;

/// <summary>The player's state in one reply. Parts without data are null. An event whose record is null has ended.</summary>
public abstract class JsonState : IWireText
{
    public dPlayData? playData;

    public jEvDgData? evDgData;
    public JsonEvDgStageData? evDgStageDatas;
    public JsonEvDgRewardData? evDgRewDatas;
    public jPlayEvDgData? playEvDgData;

    public jSpDgData? SpDgData;
    public JsonSpDgStageData? SpDgStageDatas;
    public jPlaySpDgData? playSpDgData;
    public JsonSpCharData? spCharDatas;
    public JsonPlaySpRewData? playSpRewDatas;

    public jBsChData? bossChallengeData;
    public jBsChGroupData? bossChallengeGroup;
    public JsonBsChRewData? bossChallengeReward;
    public jPlayBsChData? playBossChallenge;

    public dPlayPayEventData? playPayEventData;
    public JsonPlayPayEventRewData? playPayEventRewData;
    public sDreamSlotPlayData? playDreamSlotData;
    public JsonDailyQuestData dailyQuestDatas = new();

    public DateTime ServerDateTime;
    [TextOf(nameof(ServerDateTime))] public string serverTime = "";
}

/// <summary>The whole account, fetched at each sign-in. The lists created here are never null, but their items can be.</summary>
public class JsonAllData : JsonState
{
    public jAuthData? authData;
    public jStageData[]? stageDatas;
    public dEquipData? equipData;
    public dTimeDealPlayData[]? timeDealDatas;
    public dKanoData? kanoData;
    public jDailyData? dailyData;
    /// <summary>Summons counted towards the next gift: of the general summon and of the events A to C.</summary>
    public int iContCount50, iContEventACount50, iContEventBCount50, iContEventCCount50;
    public JsonLimitTimeData leftTimeDatas = new();
    public JsonCharData charDatas = new();
    /// <summary>Not used.</summary>
    public JsonCharsGoodsData charsGoodsDatas = new();
    public JsonDgClearData dgClearDatas = new();
    public JsonQuestData questDatas = new();
    public JsonBootyData bootyDatas = new();
    public JsonBootyBuyData bootyBuyDatas = new();
    public JsonGearData gearDatas = new();
    public JsonShopData shopDatas = new();
    public jShopData[] playCoinShopDatas = [];
    public JsonAchieveData achieveDatas = new();
    public JsonAchieveStarterData playStarterDatas = new();
    public JsonMissionData missionDatas = new();
    public JsonGoalData goalDatas = new();
    public JsonPlayerIconData? operatorDatas;
    public JsonIndexBgData? playIndexBgDatas;
    public JsonEventData? eventDatas;
    public jPlayerskillData playerSkillData = new();
    public JsonPlayerSkillSHaveData playPlayerSkill = new();
    public jPlayerSkillSlot playSkillSlot = new();
    /// <summary>Not used.</summary>
    public bool isNewDevice;
}

/// <summary>The reply to the attendance check: the state that changes daily.</summary>
public class JsonAttendData : JsonState
{
    public jAttendData? attendData;
    public jLimitTimeData? dgJoinLeftTime;
    public dShopData[]? sysShopDatas;
    public JsonShopData? playShopDatas;
    public jOwnGoods[] ownGoods = [];
    /// <summary>Only sent with <see cref="isNewAttend"/>.</summary>
    public JsonRefreshData? refreshData;
    /// <summary>True when the reply has the news of a game day. They are sent until the game has received them.</summary>
    public bool isNewAttend;
    /// <summary>True when the day is one of the beginner's attendance.</summary>
    public bool isNewAttendStarter;
    /// <summary>Today's day of the special attendance event; 0 for none.</summary>
    public int AttendSpecial;
    public dPayEventData? payEvent;
    public JsonPayEventItemData? payEventItem;
    public JsonPayEventRewData? payEventRewData;
    /// <summary>True when the server holds an older state. The game then ignores the rest of the reply.</summary>
    public bool isRollback;
}
