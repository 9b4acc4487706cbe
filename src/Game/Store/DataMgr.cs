using Engine;

namespace Game;

/// <summary>The central data store: the master tables and the player's state. This file holds what nearly all others read.</summary>
public partial class DataMgr : LastingMgr<DataMgr>
{
    /// <summary>Where the tables in the program lie.</summary>
    public const string PATH_XML = "Xml/";

    /// <summary>The value of the preference "updateall". Where it is missing or another one, all preferences are made anew: so never change it.</summary>
    public const int UPDATE_ALL = 7;

    /// <summary>The server's numbers, and the built-in ones until they are there.</summary>
    public static sConstData constData = sConstData.LocalConstData();

    public static ref sPlayData playData => ref mine.playData;

    /// <summary>What the player did on this game day.</summary>
    public static ref DailyData dailyData => ref mine.dailyData;

    /// <summary>All characters, owned or not. A character's place here is its index everywhere; absent until a table is loaded.</summary>
    public static sCharData[]? charDataList;

    /// <summary>The characters' skills by their numbers (<see cref="Global.Pasv_ImPhysic"/> and its kind); absent until a table is loaded.</summary>
    public static sSkillData[]? skillDataList;

    /// <summary>How much the server wants to have logged.</summary>
    public static int LogLevel;

    /// <summary>Account transfer is offered; a returning player has a reward waiting.</summary>
    public static bool TransferOn;
    public static ref bool IsComeback => ref mine.IsComeback;

    /// <summary>The rules about consent hold here; the player has consented.</summary>
    public static bool IsGDPR, IsGDPRAgree;

    /// <summary>Notices are still to be shown.</summary>
    public static bool IsShowNotice = true;

    /// <summary>The player's user code.</summary>
    public static ref string? diubf => ref mine.diubf;

    /// <summary>The save file of the open scene.</summary>
    public ConnectDBMgr? connectDBMgr { get => field.Alive(); set; }

    public static void ResetDailyData()
    {
        dailyData = ConnectDBMgr.NewDailyData();
        ConnectDBMgr.ResetDailyData(false);
    }

    /// <param name="rows">The server's: what was claimed before the news of the day had arrived, it has paid for this one.</param>
    public static void ResetDailyQuest(jDailyQuestData[]? rows = null)
    {
        ConnectDBMgr.ResetDailyQuestData();
        foreach (var quest in dailyQuestDataList ?? [])
            quest.IHave = Array.Find(rows ?? [], row => row.ID == quest.ID)?.IHave ?? Global.IHAVE_LOCK;
    }

    /// <summary>What the server announces for this day.</summary>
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
        CharMgr.SSetGacha(true);
        ReinMgr.SReInitReinPopup();
        DungeonMgr.SReinitDgReward();
    }

    /// <summary>Another monthly event, or none.</summary>
    public static void LoadPayEvent(JsonAttendData reply)
    {
        LoadPayEventData(reply.payEvent);
        (payEventItem, payEventRewData) = (reply.payEventItem, reply.payEventRewData);
        (playPayEventData, playPayEventRewData) = (reply.playPayEventData, reply.playPayEventRewData);
    }

    /// <summary>Lets the special dungeon's opening story play again.</summary>
    public static void ResetSpDgPrefs()
    {
        if (spDungeon is not { ID: >= 0, OpenScenario: not "" })
            return;
        Preferences.Delete($"{spDungeon.ID}{spDungeon.OpenScenario}");
        Preferences.Save();
    }

    /// <summary>A scene's manager of the save file is there. The first one of a run makes or upgrades the file.</summary>
    public static void SetDBMgr(ConnectDBMgr dbmgr)
    {
        Instance.connectDBMgr = dbmgr;
        SaveFile.Prepare(); // first, for it tells whether this program may touch the player's files
        if (Preferences.GetInt("updateall", -1) != UPDATE_ALL)
            BeginAnew();
    }

    /// <summary>The first start on this device, or one that has lost its preferences: the save file stays for its own player.</summary>
    static void BeginAnew()
    {
        Log.Message("UPDATE ALL");
        Global.ResetPrefs();
        ResetSpDgPrefs();
        Preferences.SetInt("updateall", UPDATE_ALL);
        Preferences.Save();
    }

    /// <summary>A message that the server pushed: a command and its value.</summary>
    public static void CheckMessageDataS(string key, string value)
    {
        if (key != "")
            Instance.connectDBMgr?.CheckMessageData(key, value);
    }

    /// <summary>Each reload counts all bonuses anew.</summary>
    public static void ResetAllValuemgr()
    {
        foreach (var clear in Registries)
            clear();
    }

    static readonly Action[] Registries =
    [
        AAtkMgr.Clear, AcPowMgr.Clear, ADefMgr.Clear, AGoldMgr.Clear, AHpMgr.Clear, AMovMgr.Clear, ARangeMgr.Clear, ARateMgr.Clear,
        ArtfPointMgr.Clear, ATimeMgr.Clear, CPowMgr.Clear, CPriceMgr.Clear, CRateMgr.Clear, DDecMgr.Clear, DIgnMgr.Clear, GTimeMgr.Clear,
        MHpMgr.Clear, MStageMgr.Clear, OSkillMgr.Clear, PrimeMgr.Clear, QCompMgr.Clear, QGoldMgr.Clear, QPriceMgr.Clear, QTimeMgr.Clear,
        ReinPointMgr.Clear, ReinStageMgr.Clear, RewRateMgr.Clear, SRateMgr.Clear, SRTimeMgr.Clear, SSpdMgr.Clear,
    ];
}
