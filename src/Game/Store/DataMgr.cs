using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Game;

/// <summary>The central data store: the master tables and the player's state. This file has the members that most features use.</summary>
public partial class DataMgr : PersistentMgr<DataMgr>
{
    /// <summary>Folder of the tables inside the program.</summary>
    public const string PATH_XML = "Xml/";

    /// <summary>Value of the preference "updateall". Never change it: that would reset the preferences of every player.</summary>
    public const int UPDATE_ALL = 7;

    /// <summary>The balance numbers: the built-in ones until those of the server are loaded.</summary>
    public static sConstData constData = sConstData.LocalConstData();

    public static ref sPlayData playData => ref PlayerState.playData;

    public static ref DailyData dailyData => ref PlayerState.dailyData;

    /// <summary>All characters, owned or not. Indices of characters everywhere refer to this array. Null until a table is loaded.</summary>
    [AllowNull] public static sCharData[] charDataList;

    /// <summary>The skills of characters, indexed by constants such as <see cref="Global.Pasv_ImPhysic"/>. Null until a table is loaded.</summary>
    [AllowNull] public static sSkillData[] skillDataList;

    /// <summary>Log level that the server has requested.</summary>
    public static int LogLevel;

    /// <summary>True when accounts can be transferred to another device.</summary>
    public static bool TransferOn;

    /// <summary>True while gifts wait for a player who was away for a long time.</summary>
    public static ref bool IsComeback => ref PlayerState.IsComeback;

    /// <summary>Whether the player's region requires consent.</summary>
    public static bool IsGDPR;
    /// <summary>Whether the player has given consent.</summary>
    public static bool IsGDPRAgree;

    /// <summary>True while notices wait to be shown.</summary>
    public static bool IsShowNotice = true;

    /// <summary>The player's user code. The letters of the name mean nothing.</summary>
    public static ref string? diubf => ref PlayerState.diubf;

    /// <summary>The player's user code (<see cref="diubf"/>), or "" before he is loaded.</summary>
    public static string PlayerCode => diubf ?? "";

    /// <summary>The manager of the save file in the present scene.</summary>
    public ConnectDBMgr? connectDBMgr { get => field.Alive(); set; }

    public static void ResetDailyData()
    {
        dailyData = ConnectDBMgr.NewDailyData();
        ConnectDBMgr.ResetDailyData();
    }

    /// <param name="rows">The server's states. Some quests may be claimed already, as the server's day begins before this device learns of it.</param>
    public static void ResetDailyQuest(jDailyQuestData[]? rows = null)
    {
        ConnectDBMgr.ResetDailyQuestData();
        foreach (var quest in dailyQuestDataList ?? [])
            quest.IHave = Array.Find(rows ?? [], row => row.ID == quest.ID)?.IHave ?? Global.IHAVE_LOCK;
    }

    /// <summary>Applies the switches and tables that the server has announced for this day.</summary>
    public static void LoadRefreshData(JsonRefreshData news)
    {
        (constData.IsReinUp, constData.IsArtfUp, constData.IsEBoxUp) = (news.IsReinUp, news.IsArtfUp, news.IsEBoxUp);
        (constData.IsRateUpDia, constData.IsRateUpTicket, constData.IsRateUpEvent) = (news.IsRateUpDia, news.IsRateUpTicket, news.IsRateUpEvent);
        (constData.IsGachaEvent, constData.TabBannerEvent) = (news.IsGachaEvent, news.TabBannerEvent);
        constData.ar_GachaRateN = news.ar_GachaRateN ?? constData.ar_GachaRateN;
        constData.ar_GachaRateS = news.ar_GachaRateS ?? constData.ar_GachaRateS;
        constData.ar_GachaRateDia = news.ar_GachaRateDia ?? constData.ar_GachaRateDia;
        constData.ar_GachaRateEventA = news.ar_GachaRateEventA ?? constData.ar_GachaRateEventA;
        constData.ar_GachaRateEventB = news.ar_GachaRateEventB ?? constData.ar_GachaRateEventB;
        constData.ar_GachaRateEventC = news.ar_GachaRateEventC ?? constData.ar_GachaRateEventC;
        LoadGachaEventData(news.gachaEventDatas);
        reinDataList = news.reinDatas ?? reinDataList;
        if (news.dungeonDatas != null)
            LoadBaseDungeonData(news.dungeonDatas);
        UseTimeMgr.SSetBoostEvent();
        CharMgr.SSetGacha(renewed: true);
        ReinMgr.SReInitReinPopup();
        DungeonMgr.SReinitDgReward();
    }

    /// <summary>Loads another paid event of the month, or none.</summary>
    public static void LoadPayEvent(JsonAttendData reply)
    {
        LoadPayEventData(reply.payEvent);
        (payEventItem, payEventRewData) = (reply.payEventItem, reply.payEventRewData);
        (playPayEventData, playPayEventRewData) = (reply.playPayEventData, reply.playPayEventRewData);
    }

    /// <summary>Makes the special dungeon's opening story play again.</summary>
    public static void ResetSpDgPrefs()
    {
        if (spDungeon.ID < 0 || spDungeon.OpenScenario == "")
            return;
        Preferences.Delete($"{spDungeon.ID}{spDungeon.OpenScenario}");
        Preferences.Save();
    }

    /// <summary>Sets the manager of the save file when a scene creates it. Creates or upgrades the file if needed.</summary>
    public static void SetDBMgr(ConnectDBMgr dbmgr)
    {
        Instance.connectDBMgr = dbmgr;
        SaveFile.Prepare(); // first, as it checks whether this program may change the player's files
        if (Preferences.GetInt("updateall", -1) != UPDATE_ALL)
            BeginAnew();
    }

    /// <summary>Resets the preferences at the first start on this device, or after they were lost. The save file stays for its player.</summary>
    static void BeginAnew()
    {
        Log.Message("UPDATE ALL");
        Global.ResetPrefs();
        ResetSpDgPrefs();
        Preferences.SetInt("updateall", UPDATE_ALL);
        Preferences.Save();
    }

    /// <summary>Executes a push message: a command and its value.</summary>
    public static void CheckMessageDataS(string key, string value)
    {
        if (key != "")
            Instance.connectDBMgr?.CheckMessageData(key, value);
    }

    /// <summary>Resets all bonuses, as each reload adds them again.</summary>
    public static void ResetAllValuemgr()
    {
        foreach (var clear in ClearActions)
            clear();
    }

    /// <summary>Each entry empties the manager of one kind of bonus. The comments name the kinds, in the same order.</summary>
    static readonly Action[] ClearActions =
    [
        AAtkMgr.Clear, ADefMgr.Clear, AHpMgr.Clear, PrimeMgr.Clear, // attack, defence, health, and all three together
        AMovMgr.Clear, ATimeMgr.Clear, ARangeMgr.Clear, ARateMgr.Clear, // speed of moving and of attacks, attack range, chance to avoid a hit
        CRateMgr.Clear, CPowMgr.Clear, // chance and power of critical hits
        DDecMgr.Clear, DIgnMgr.Clear, // reduction of damage taken, defence that attacks ignore
        AcPowMgr.Clear, SRTimeMgr.Clear, OSkillMgr.Clear, // power of active skills, cooldowns, power of the operator's skills
        AGoldMgr.Clear, MHpMgr.Clear, MStageMgr.Clear, // gold of stages, health and level of monsters
        QGoldMgr.Clear, QPriceMgr.Clear, QTimeMgr.Clear, QCompMgr.Clear, // errands: gold, price, length, instant completion
        ReinPointMgr.Clear, ReinStageMgr.Clear, // rebirth: points, first stage after it
        ArtfPointMgr.Clear, CPriceMgr.Clear, RewRateMgr.Clear, // relic points, price of character levels, rewards of the boss challenge
        GTimeMgr.Clear, SRateMgr.Clear, SSpdMgr.Clear, // game speed, chance to skip stages, speed of stages during an absence
    ];
}
