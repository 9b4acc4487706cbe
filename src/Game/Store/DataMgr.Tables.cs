using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>
/// The master tables. Each is null or empty until it is loaded, and later replaced as a whole. Some rows also hold the player's values.
/// Those with <c>AllowNull</c> are always loaded while the game screen is open, so nothing there checks them. "WList" in a name marks a list of
/// lists. <c>Formats/README.md</c> explains the prefixes of the records, such as s and j.
/// </summary>
public partial class DataMgr
{
    // World maps and stories
    public static JsonReinData[]? reinDataList;
    [AllowNull] public static JsonWorldmapData[] worldDataList;

    /// <summary>The story scenes of each world map, in the order in which they are played.</summary>
    [AllowNull] public static List<List<JsonScenarioData>> scenarioDataWList;

    /// <summary>What a character says on the home screen: a list for each world map, by the character's <c>Path</c>.</summary>
    public static Dictionary<string, List<List<sIndexData>>>? indexDataDic;
    [AllowNull] public static sIndexBgData[] indexBgDataList;
    [AllowNull] public static sCurioData[] curioDataList;

    /// <summary>Number of playable world maps.</summary>
    public static int MaxWorld = 1;

    // Enemies and skills
    public static List<Global.sEnemyGroup> sEnemyList = [];
    [AllowNull] public static sEnemyData[] dgEnemyList, evDgEnemyList, bossEnemyList;
    public static sCharData[]? spDgEnemyList;
    [AllowNull] public static sPlayerSkillData[] playerskillDataList;
    public static ref sPlayerSKillSlot? playerskillslotData => ref PlayerState.playerskillslotData;

    // Dungeons and timed modes. An ID of -1 means that the mode doesn't run.
    [AllowNull] public static sDgTypeData[] dgTypeList;

    /// <summary>The difficulties of each daily dungeon.</summary>
    public static List<List<sDungeonData>> dungeonDataWList = [];

    /// <summary>The highest difficulty that the player has cleared in each daily dungeon.</summary>
    public static ref DgClearData[] dgClearList => ref PlayerState.dgClearList;

    /// <summary>The highest difficulty that the player has cleared in any daily dungeon, -1 for none.</summary>
    public static ref int iHighestDgDiff => ref PlayerState.iHighestDgDiff;

    public static jEvDgData eventDungeon = new() { ID = -1 };
    public static jEvDgStageData[] evDgStageList = [];
    public static jEvDgRewData[] evDgRewList = [];
    public static ref jPlayEvDgData? playEvDgData => ref PlayerState.playEvDgData;
    public static jSpDgData spDungeon = new() { ID = -1 };

    /// <summary>The stages of each difficulty.</summary>
    [AllowNull] public static jSpDgStageData[][] spDgStageWList;

    public static ref jPlaySpDgData? spDgPlayData => ref PlayerState.spDgPlayData;
    public static ref jSpCharData[]? spCharList => ref PlayerState.spCharList;
    public static ref JsonPlaySpRewData? spDgRewData => ref PlayerState.spDgRewData;
    public static jBsChData bossChallenge = new() { ID = -1 };
    public static jBsChGroupData? bsChGroup;
    public static JsonBsChRewSubData[]? bsChRewards;
    public static ref jPlayBsChData? playBsChData => ref PlayerState.playBsChData;
    public static ref jBsChRankData[]? bsChRanks => ref PlayerState.bsChRanks;

    /// <summary>The player's rank in the boss challenge, -1 for none.</summary>
    public static ref int bsChMyRank => ref PlayerState.bsChMyRank;
    /// <summary>The number of ranked players in the boss challenge.</summary>
    public static ref int bsChTotalRank => ref PlayerState.bsChTotalRank;

    /// <summary>The last rank that has a reward for itself. Behind it rewards depend on the player's rank in percent.</summary>
    public static ref int bsChMaxRank => ref PlayerState.bsChMaxRank;

    public static ref jPvpData pvpData => ref PlayerState.pvpData;
    public static ref jPvpPlayData pvpPlayData => ref PlayerState.pvpPlayData;

    // Gear, relics and errands
    [AllowNull] public static sGearData[] gearDataList;
    [AllowNull] public static sBootyData[] bootyDataList;
    [AllowNull] public static sBootySetData[] bootySetList;

    /// <summary>The relics that the player can buy now.</summary>
    public static ref jBootyBuyData[]? bootyBuyDataList => ref PlayerState.bootyBuyDataList;

    [AllowNull] public static sQuestData[] questDataList;

    // Shop: one list for each tab, then the lists of packs
    [AllowNull] public static List<List<sShopData>> shopDataWList;
    public static readonly List<sShopData> shopDayList = [], shopWeekList = [], shopLimitList = [], shopTimeDealList = [];
    [AllowNull] public static dCoinShopData[] coinShopDataList;
    public static sTimeDealData[] timeDealDataList = [];
    public static ref sTimeDealPlayData[] timeDealPlayDataList => ref PlayerState.timeDealPlayDataList;

    // Rewards
    [AllowNull] public static sAchieveData[] achieveDataList;
    [AllowNull] public static sAchieveStarterData[] achieveStarterDataList; // the beginner's chain
    [AllowNull] public static sMissionData[] missionDataList;
    [AllowNull] public static sDailyQuestData[] dailyQuestDataList;
    [AllowNull] public static sGoalData[] goalDataList;
    public static sAttendData[]? attendDataList;
    public static sAttendStarterData[]? attendStarterList;
    /// <summary><c>ID</c>s of the characters that the attendance popup can show.</summary>
    public static int[] attendCharList = [1, 2, 3, 4, 5];
    public static sGachaFiftyData[]? gachfiftyDataList; // gifts for a number of summons
    public static JsonGachaEventData[] gachaEventList = [];
    [AllowNull] public static dPlayerIconData[] opIconDataList;

    // News and events
    public static string[]? helpTexts;
    public static JsonBannerData[] bannerDatas = [];
    public static jEventData[] eventDatas = [];
    public static dNoticeData[] noticeDatas = [];
    public static ref List<sMailData> mailDataList => ref PlayerState.mailDataList;
    public static dPayEventData payEvent = new() { ID = -1 };
    public static JsonPayEventItemData? payEventItem;
    public static JsonPayEventRewData? payEventRewData;
    public static ref dPlayPayEventData? playPayEventData => ref PlayerState.playPayEventData;
    public static ref JsonPlayPayEventRewData? playPayEventRewData => ref PlayerState.playPayEventRewData;
    public static sDreamSlotRewardData[] sysDreamSlotRewards = [];
    public static ref sDreamSlotPlayData? playDreamSlotData => ref PlayerState.playDreamSlotData;

    // The player, except for playData and dailyData
    public static ref List<StageData> stageDatas => ref PlayerState.stageDatas;
    public static ref sEquipData equipData => ref PlayerState.equipData;
    public static ref sKanoData kanoData => ref PlayerState.kanoData;
    public static ref AttendData? attendData => ref PlayerState.attendData;
    public static ref bool SignInGoogle => ref PlayerState.SignInGoogle;
    public static ref bool SignInFacebook => ref PlayerState.SignInFacebook;
    public static ref bool SignInTwitter => ref PlayerState.SignInTwitter;
    public static ref bool SignInApple => ref PlayerState.SignInApple;

    /// <summary>When the account was created.</summary>
    public static ref DateTime SignInTime => ref PlayerState.SignInTime;
    /// <summary>The time from which the account's timed packs run.</summary>
    public static ref DateTime PackageTime => ref PlayerState.PackageTime;

    /// <summary>The device's advertising ID, which mails to the support contain. The letters of the name mean nothing.</summary>
    public static string didaafdi = "";

    /// <summary>How often advertisements have brought diamonds today.</summary>
    public static ref int AdsDiaCnt => ref PlayerState.AdsDiaCnt;
    /// <summary>How often flying gifts have brought diamonds today.</summary>
    public static ref int CurioDiaCnt => ref PlayerState.CurioDiaCnt;

    /// <summary>Whether the offer of the general summon can be renewed for free.</summary>
    public static ref bool IsCharRefreshF => ref PlayerState.IsCharRefreshF;
    /// <summary>Whether the offer of the general summon can be renewed for diamonds.</summary>
    public static ref bool IsCharRefreshD => ref PlayerState.IsCharRefreshD;

    // Results of ShopNewMgr
    /// <summary>The products on sale.</summary>
    public static ref List<int>? shopItemId4NewList => ref PlayerState.shopItemId4NewList;
    /// <summary>The new products among those on sale.</summary>
    public static ref List<int>? shopItemId4ShowNewList => ref PlayerState.shopItemId4ShowNewList;
    /// <summary>For each tab of the shop: whether it has no new products.</summary>
    public static ref bool[]? sawNewTypeList => ref PlayerState.sawNewTypeList;

    /// <summary>
    /// Summons counted towards the next gift: of the general summon and of the three events. Always whole numbers. The names come from the last
    /// gift, after 50 summons.
    /// </summary>
    public static ref float iCount50 => ref PlayerState.iCount50;
    public static ref float iCount50EventA => ref PlayerState.iCount50EventA;
    public static ref float iCount50EventB => ref PlayerState.iCount50EventB;
    public static ref float iCount50EventC => ref PlayerState.iCount50EventC;

    /// <summary>Groups rows by a number, which is the index of their list. Numbers without rows get an empty list.</summary>
    static List<List<T>> Grouped<T>(IEnumerable<T> rows, Func<T, int> group)
    {
        List<List<T>> groups = [];
        foreach (var row in rows)
            GetOrAddGroup(groups, group(row)).Add(row);
        return groups;
    }

    /// <summary>The list of a group. Adds it, and those before it, if they are missing.</summary>
    static List<T> GetOrAddGroup<T>(List<List<T>> groups, int group)
    {
        while (groups.Count <= group)
            groups.Add([]);
        return groups[group];
    }
}
