namespace Game;

/// <summary>The master tables. Each is absent until something loads it, and then replaced whole; the player's own values stand in its rows.</summary>
public partial class DataMgr
{
    // World and story.
    public static JsonReinData[]? reinDataList;
    public static JsonWorldmapData[]? worldDataList;
    public static List<List<JsonScenarioData>>? scenarioDataWList;
    public static Dictionary<string, List<List<sIndexData>>>? indexDataDic;
    public static sIndexBgData[]? indexBgDataList;
    public static sCurioData[]? curioDataList;

    /// <summary>Playable world maps.</summary>
    public static int MaxWorld = 1;

    // Fighters.
    public static List<Global.sEnemyGroup> sEnemyList = [];
    public static sEnemyData[]? dgEnemyList, evDgEnemyList, bossEnemyList;
    public static sCharData[]? spDgEnemyList;
    public static sPlayerSkillData[]? playerskillDataList;
    public static ref sPlayerSKillSlot? playerskillslotData => ref mine.playerskillslotData;

    // Dungeons and timed modes; an ID of -1 tells that a mode doesn't run.
    public static sDgTypeData[]? dgTypeList;
    public static List<List<sDungeonData>> dungeonDataWList = [];
    public static ref DgClearData[] dgClearList => ref mine.dgClearList;
    public static ref int iHighestDgDiff => ref mine.iHighestDgDiff;
    public static jEvDgData eventDungeon = new() { ID = -1 };
    public static jEvDgStageData[] evDgStageList = [];
    public static jEvDgRewData[] evDgRewList = [];
    public static ref jPlayEvDgData? playEvDgData => ref mine.playEvDgData;
    public static jSpDgData spDungeon = new() { ID = -1 };
    public static jSpDgStageData[][]? spDgStageWList;
    public static ref jPlaySpDgData? spDgPlayData => ref mine.spDgPlayData;
    public static ref jSpCharData[]? spCharList => ref mine.spCharList;
    public static ref JsonPlaySpRewData? spDgRewData => ref mine.spDgRewData;
    public static jBsChData bossChallenge = new() { ID = -1 };
    public static jBsChGroupData? bsChGroup;
    public static JsonBsChRewSubData[]? bsChRewards;
    public static ref jPlayBsChData? playBsChData => ref mine.playBsChData;
    public static ref jBsChRankData[]? bsChRanks => ref mine.bsChRanks;
    public static ref int bsChMyRank => ref mine.bsChMyRank;
    public static ref int bsChTotalRank => ref mine.bsChTotalRank;
    public static ref int bsChMaxRank => ref mine.bsChMaxRank;
    public static ref jPvpData pvpData => ref mine.pvpData;
    public static ref jPvpPlayData pvpPlayData => ref mine.pvpPlayData;

    // Things.
    public static sGearData[]? gearDataList;
    public static sBootyData[]? bootyDataList;
    public static sBootySetData[]? bootySetList;
    public static ref jBootyBuyData[]? bootyBuyDataList => ref mine.bootyBuyDataList;
    public static sQuestData[]? questDataList;

    // Shop: a list for each tab, then the lists of packs.
    public static List<List<sShopData>>? shopDataWList;
    public static readonly List<sShopData> shopDayList = [], shopWeekList = [], shopLimitList = [], shopTimeDealList = [];
    public static dCoinShopData[]? coinShopDataList;
    public static sTimeDealData[] timeDealDataList = [];
    public static ref sTimeDealPlayData[] timeDealPlayDataList => ref mine.timeDealPlayDataList;

    // Rewards.
    public static sAchieveData[]? achieveDataList;
    public static sAchieveStarterData[]? achieveStarterDataList;
    public static sMissionData[]? missionDataList;
    public static sDailyQuestData[]? dailyQuestDataList;
    public static sGoalData[]? goalDataList;
    public static sAttendData[]? attendDataList;
    public static sAttendStarterData[]? attendStarterList;
    /// <summary>Characters that greet on the days of attendance.</summary>
    public static int[] attendCharList = [1, 2, 3, 4, 5];
    public static sGachaFiftyData[]? gachfiftyDataList;
    public static JsonGachaEventData[] gachaEventList = [];
    public static dPlayerIconData[]? opIconDataList;

    // News and events.
    public static string[]? helpTexts;
    public static JsonBannerData[] bannerDatas = [];
    public static jEventData[] eventDatas = [];
    public static dNoticeData[] noticeDatas = [];
    public static ref List<sMailData> mailDataList => ref mine.mailDataList;
    public static dPayEventData payEvent = new() { ID = -1 };
    public static JsonPayEventItemData? payEventItem;
    public static JsonPayEventRewData? payEventRewData;
    public static ref dPlayPayEventData? playPayEventData => ref mine.playPayEventData;
    public static ref JsonPlayPayEventRewData? playPayEventRewData => ref mine.playPayEventRewData;
    public static sDreamSlotRewardData[] sysDreamSlotRewards = [];
    public static ref sDreamSlotPlayData? playDreamSlotData => ref mine.playDreamSlotData;

    // The player, beside playData and dailyData.
    public static ref List<StageData> stageDatas => ref mine.stageDatas;
    public static ref sEquipData equipData => ref mine.equipData;
    public static ref sKanoData kanoData => ref mine.kanoData;
    public static ref AttendData? attendData => ref mine.attendData;
    public static ref bool SignInGoogle => ref mine.SignInGoogle;
    public static ref bool SignInFacebook => ref mine.SignInFacebook;
    public static ref bool SignInTwitter => ref mine.SignInTwitter;
    public static ref bool SignInApple => ref mine.SignInApple;

    /// <summary>When the player signed in, and when the account's timed packs began to run.</summary>
    public static ref DateTime SignInTime => ref mine.SignInTime;
    public static ref DateTime PackageTime => ref mine.PackageTime;

    /// <summary>Identifies the device to advertisers; quoted in mails to the support.</summary>
    public static string didaafdi = "";

    /// <summary>How often advertisements and flying rewards have brought diamonds today.</summary>
    public static ref int AdsDiaCnt => ref mine.AdsDiaCnt;
    public static ref int CurioDiaCnt => ref mine.CurioDiaCnt;

    /// <summary>The offer of the general summon can be renewed for nothing, or for diamonds.</summary>
    public static ref bool IsCharRefreshF => ref mine.IsCharRefreshF;
    public static ref bool IsCharRefreshD => ref mine.IsCharRefreshD;

    /// <summary>What <see cref="ShopNewMgr"/> found: products on sale, those of them that are new, tabs without news.</summary>
    public static ref List<int>? shopItemId4NewList => ref mine.shopItemId4NewList;
    public static ref List<int>? shopItemId4ShowNewList => ref mine.shopItemId4ShowNewList;
    public static ref bool[]? sawNewTypeList => ref mine.sawNewTypeList;

    /// <summary>On the way to the next milestone of summons: general, and the three events.</summary>
    public static ref float iCount50 => ref mine.iCount50;
    public static ref float iCount50EventA => ref mine.iCount50EventA;
    public static ref float iCount50EventB => ref mine.iCount50EventB;
    public static ref float iCount50EventC => ref mine.iCount50EventC;

    /// <summary>Sorts rows into lists by a number of theirs, with empty lists between.</summary>
    static List<List<T>> Grouped<T>(IEnumerable<T> rows, Func<T, int> group)
    {
        List<List<T>> groups = [];
        foreach (var row in rows)
            GroupOf(groups, group(row)).Add(row);
        return groups;
    }

    static List<T> GroupOf<T>(List<List<T>> groups, int group)
    {
        while (groups.Count <= group)
            groups.Add([]);
        return groups[group];
    }
}
