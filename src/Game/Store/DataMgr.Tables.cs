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
    public static List<sEnemyGroup> sEnemyList = [];
    public static sEnemyData[]? dgEnemyList, evDgEnemyList, bossEnemyList;
    public static sCharData[]? spDgEnemyList;
    public static sPlayerSkillData[]? playerskillDataList;
    public static sPlayerSKillSlot? playerskillslotData;

    // Dungeons and timed modes; an ID of -1 tells that a mode doesn't run.
    public static sDgTypeData[]? dgTypeList;
    public static List<List<sDungeonData>> dungeonDataWList = [];
    public static DgClearData[] dgClearList = [];
    public static int iHighestDgDiff = -1;
    public static jEvDgData eventDungeon = new() { ID = -1 };
    public static jEvDgStageData[] evDgStageList = [];
    public static jEvDgRewData[] evDgRewList = [];
    public static jPlayEvDgData? playEvDgData;
    public static jSpDgData spDungeon = new() { ID = -1 };
    public static jSpDgStageData[][]? spDgStageWList;
    public static jPlaySpDgData? spDgPlayData;
    public static jSpCharData[]? spCharList;
    public static JsonPlaySpRewData? spDgRewData;
    public static jBsChData bossChallenge = new() { ID = -1 };
    public static jBsChGroupData? bsChGroup;
    public static JsonBsChRewSubData[]? bsChRewards;
    public static jPlayBsChData? playBsChData;
    public static jBsChRankData[]? bsChRanks;
    public static int bsChMyRank = -1, bsChTotalRank = 10, bsChMaxRank = 1;
    public static jPvpData pvpData = new() { ID = -1 };
    public static jPvpPlayData pvpPlayData = NoArena();

    // Things.
    public static sGearData[]? gearDataList;
    public static sBootyData[]? bootyDataList;
    public static sBootySetData[]? bootySetList;
    public static jBootyBuyData[]? bootyBuyDataList;
    public static sQuestData[]? questDataList;

    // Shop: a list for each tab, then the lists of packs.
    public static List<List<sShopData>>? shopDataWList;
    public static readonly List<sShopData> shopDayList = [], shopWeekList = [], shopLimitList = [], shopTimeDealList = [];
    public static dCoinShopData[]? coinShopDataList;
    public static sTimeDealData[] timeDealDataList = [];
    public static sTimeDealPlayData[] timeDealPlayDataList = [];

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
    public static readonly List<sMailData> mailDataList = [];
    public static dPayEventData payEvent = new() { ID = -1 };
    public static JsonPayEventItemData? payEventItem;
    public static JsonPayEventRewData? payEventRewData;
    public static dPlayPayEventData? playPayEventData;
    public static JsonPlayPayEventRewData? playPayEventRewData;
    public static sDreamSlotRewardData[] sysDreamSlotRewards = [];
    public static sDreamSlotPlayData? playDreamSlotData;

    // The player, beside playData and dailyData.
    public static List<StageData> stageDatas = [];
    public static sEquipData equipData = new();
    public static sKanoData kanoData = new();
    public static AttendData? attendData;
    public static bool SignInGoogle, SignInFacebook, SignInTwitter, SignInApple;

    /// <summary>When the player signed in, and when the account's timed packs began to run.</summary>
    public static DateTime SignInTime, PackageTime;

    /// <summary>Identifies the device to advertisers; quoted in mails to the support.</summary>
    public static string didaafdi = "";

    /// <summary>Diamonds taken today for advertisements and from flying rewards.</summary>
    public static int AdsDiaCnt, CurioDiaCnt;

    /// <summary>The offer of the general summon can be renewed for nothing, or for diamonds.</summary>
    public static bool IsCharRefreshF, IsCharRefreshD;

    /// <summary>The shop's marks of new things, kept by whoever shows them: seen products, products to mark, tabs without news.</summary>
    public static List<int>? shopItemId4NewList, shopItemId4ShowNewList;
    public static bool[]? sawNewTypeList;

    /// <summary>On the way to the next milestone of summons: general, and the three events.</summary>
    public static float iCount50, iCount50EventA, iCount50EventB, iCount50EventC;

    static jPvpPlayData NoArena() => new() { CharID = -1, BattleChar0 = [.. Enumerable.Repeat(-1, 8)], BattleChar1 = [.. Enumerable.Repeat(-1, 8)] };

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

/// <summary>The enemies that a world map's stages draw from.</summary>
public sealed class sEnemyGroup
{
    public readonly List<sEnemyData> Normals = [], Middles = [], Boss = [];
    public sEnemyData? LastBoss;
}
