using Game;

namespace Server;

/// <summary>
/// Everything that the server stores of a player, mostly in the records in which it is sent. Lists with a row for each row of a table have the same order.
/// <see cref="NewRows.Complete"/> updates them when a table has grown. A field such as <c>_SignIn</c> holds the text of <c>SignIn</c>, see <see cref="IWireText"/>.
/// A renamed field would be lost in all stored accounts, so old names stay.
/// </summary>
sealed partial class Player : IWireText
{
    /// <summary>The player's public ID, for example in the chat. Other players may not learn his sign-in user.</summary>
    public string Code = "";
    public string Language = "";
    /// <summary>When the account was made, which is when the player first signed in.</summary>
    public DateTime SignIn;
    public string _SignIn = "";
    public DateTime LastUpload;
    public string _LastUpload = "";
    /// <summary>
    /// Seconds by which the clock was set back between uploads. The player has played during them, so they count towards what he can have reached.
    /// </summary>
    public double TimeTakenBack;

    /// <summary>All seconds by which the clock was set back, including a change since the last upload.</summary>
    public double SecondsSetBack(DateTime now) => TimeTakenBack + Math.Max(0, (LastUpload - now).TotalSeconds);

    /// <summary>
    /// Whether this account was transferred to a user who had played another one. The game would keep the save file of that one if it were newer, so this
    /// account is sent with a later time (<see cref="StartUp"/>) until its first upload.
    /// </summary>
    public bool IsMoved;
    /// <summary>
    /// Whether the game hasn't loaded this account since it was transferred. Until then its uploads belong to the account that the user played before.
    /// </summary>
    public bool IgnoresUploads;

    public dPlayData Play = new();
    public dEquipData Boxes = new();
    public jDailyData Day = new();
    public jStageData[] Stages = [];
    public jCharData[] Characters = [];
    public jQuestData[] Quests = [];
    public jGearData[] Gear = [];
    /// <summary>Whether the last rebirth was paid with diamonds.</summary>
    public bool IsRebirthPaid;
    /// <summary>The time that the last request for a rebirth held, by the game's clock. A request with an earlier time is a late copy.</summary>
    public DateTime RebirthTold;
    public string _RebirthTold = "";

    /// <summary>Only relics that the player owns.</summary>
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
    /// <summary>Number of purchases so far, which is also the number of the last one.</summary>
    public int Purchases;
    public dTimeDealPlayData[] Deals = [];
    public jLimitTimeData[] Timers = [];
    public dMailData[] Mails = [];
    /// <summary>Number of mails so far, which is also the ID of the newest.</summary>
    public int MailCount;
    /// <summary>ID of the last mail that the game has seen.</summary>
    public int LastMailShown;
    /// <summary>Summons counted towards the next present: general ones, then those of the events A to C.</summary>
    public int[] Summoned = new int[4];

    /// <summary>
    /// How often something has happened in all, by "COND_" code, also for conditions of a day or a month. Conditions that follow from other records are not
    /// counted here.
    /// </summary>
    public int[] Counts = new int[Global.COND_CurioGet + 1]; // the highest code that is counted

    public AnswerGiven[] Answers = [];
}

sealed class TrophyClaimed
{
    public int Character, Trophy;
}
