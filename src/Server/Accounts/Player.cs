using Game;

namespace Server;

/// <summary>
/// All that is kept of a player, mostly in the records in which it travels. Lists with a row for each row of a table stay in its order;
/// <see cref="NewRows.Complete"/> brings them up to date when a table has grown.
/// </summary>
sealed partial class Player : IWireText
{
    /// <summary>Names the player in the chat, where nobody may learn his user.</summary>
    public string Code = "";
    public string Language = "";
    public DateTime SignIn;
    public string _SignIn = "";
    public DateTime LastUpload;
    public string _LastUpload = "";
    /// <summary>Seconds by which the clock was set back between uploads. The player has played in them, so they count for what he can have reached.</summary>
    public double TimeTakenBack;

    /// <summary>The same, with what has happened since the last upload.</summary>
    public double TakenBackBy(DateTime now) => TimeTakenBack + Math.Max(0, (LastUpload - now).TotalSeconds);

    /// <summary>The account came from another user, and no game has uploaded it since.</summary>
    public bool IsMoved;
    /// <summary>The user's game still plays the account that he had before: its uploads don't belong to this one.</summary>
    public bool IgnoresUploads;

    public dPlayData Play = new();
    public dEquipData Boxes = new();
    public jDailyData Day = new();
    public jStageData[] Stages = [];
    public jCharData[] Characters = [];
    public jQuestData[] Quests = [];
    public jGearData[] Gear = [];
    /// <summary>The last rebirth was paid with diamonds.</summary>
    public bool IsRebirthPaid;
    /// <summary>When the game asked for the last rebirth. Requests that it has sent earlier come too late.</summary>
    public DateTime RebirthTold;
    public string _RebirthTold = "";

    /// <summary>Only those that the player owns.</summary>
    public jBootyData[] Relics = [];
    public jBootyBuyData[] RelicOffers = [];

    public dKanoData Partners = new();
    public jDgClearData[] Dungeons = [];
    /// <summary>The open run in a daily dungeon; type -1 for none.</summary>
    public int DungeonType = -1, DungeonDifficulty;
    public jAchieveData[] Achievements = [];
    public jAchieveStarterData[] StarterSteps = [];
    public jMissionData[] Missions = [];
    public jDailyQuestData[] DailyQuests = [];
    public jGoalData[] Goals = [];
    public TrophyClaimed[] Trophies = [];
    public jPlayerSkillGet[] Skills = [];
    public jPlayerSkillSlot SkillSlots = new();
    public int[] BoughtBackgrounds = [];

    public jShopData[] Shop = [], CoinShop = [];
    /// <summary>How many parts of each level pack have been sent.</summary>
    public jShopData[] LevelParts = [];
    /// <summary>Purchases so far; the last one's number too.</summary>
    public int Purchases;
    public dTimeDealPlayData[] Deals = [];
    public jLimitTimeData[] Timers = [];
    public dMailData[] Mails = [];
    /// <summary>The IDs of the newest mail and of the last one that the game has seen.</summary>
    public int MailCount, LastMailShown;
    /// <summary>Summons made towards the next present: general, then the events A to C.</summary>
    public int[] Summoned = new int[4];

    /// <summary>How often something happened, by the "COND_" codes; what other records tell is not counted here.</summary>
    public int[] Counts = new int[Global.COND_UseDia + 1];

    public AnswerGiven[] Answers = [];
}

/// <summary>A character's trophy that has been paid.</summary>
sealed class TrophyClaimed
{
    public int Character, Trophy;
}
