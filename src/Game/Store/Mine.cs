namespace Game;

/// <summary>
/// All that belongs to the player who is signed in, in one object: a sign-out puts a new one in its place, and nothing of him is left.
/// An area adds what is its own as a part of this class in its own folder. <see cref="DataMgr"/> gives the agreed names.
/// </summary>
sealed partial class Mine
{
    public sPlayData playData = new();
    public DailyData dailyData = new();
    public List<StageData> stageDatas = [];
    public string? diubf;
    public bool bLoad, IsComeback, SignInGoogle, SignInFacebook, SignInTwitter, SignInApple;
    public DateTime SignInTime, PackageTime;
    public Dictionary<(int Type, int Num), sLimitTimeData> dicLimitTimeList = [];

    // Characters.
    public List<int>? iCharHaveList, iCharNoneList, iCharBattleList;
    public CharPickData[] charPickDataList = [];
    public bool IsCharRefreshF, IsCharRefreshD;
    public float iCount50, iCount50EventA, iCount50EventB, iCount50EventC;
    public dCharAchPlayData?[]? charAchList;
    public int[] arITrophyCnt = new int[DataMgr.Stars];
    public sKanoData kanoData = new();
    public Dictionary<int, int> kanoCharDic = [];

    // Things.
    public sEquipData equipData = new();
    public List<int> iHaveBootyList = [];
    public List<List<int>> newBootyIndexWList = [];
    public jBootyBuyData[]? bootyBuyDataList;

    // Errands, stages, battle.
    public int iQuestAuto, iScenarioIndex;
    public BigInteger biCurGoldNormal = 0, biCurQuestGold = 0;
    public sPlayerSKillSlot? playerskillslotData;

    // Dungeons and timed modes.
    public DgClearData[] dgClearList = [];
    public int iHighestDgDiff = -1;
    public jPlayEvDgData? playEvDgData;
    public jPlaySpDgData? spDgPlayData;
    public jSpCharData[]? spCharList;
    public JsonPlaySpRewData? spDgRewData;
    public jPlayBsChData? playBsChData;
    public jBsChRankData[]? bsChRanks;
    public int bsChMyRank = -1, bsChTotalRank = 10, bsChMaxRank = 1;
    public jPvpData pvpData = new() { ID = -1 };
    public jPvpPlayData pvpPlayData = NoArena();

    // Shop, mail and events.
    public List<int>? shopItemId4NewList, shopItemId4ShowNewList;
    public bool[]? sawNewTypeList;
    public sTimeDealPlayData[] timeDealPlayDataList = [];
    public int AdsDiaCnt, CurioDiaCnt;
    public AttendData? attendData;
    public List<sMailData> mailDataList = [];
    public dPlayPayEventData? playPayEventData;
    public JsonPlayPayEventRewData? playPayEventRewData;
    public sDreamSlotPlayData? playDreamSlotData;

    public static jPvpPlayData NoArena() => new() { CharID = -1, BattleChar0 = [.. Enumerable.Repeat(-1, 8)], BattleChar1 = [.. Enumerable.Repeat(-1, 8)] };
}
