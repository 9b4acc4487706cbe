using Game;

namespace Server;

/// <summary>Days, events and fights. A season that was never entered has the number 0.</summary>
sealed partial class Player
{
    /// <summary>The last game day that began for the player, and how many did.</summary>
    public int LastDay, Days;
    /// <summary>How often the game had connected before this day's news; it adds one when it has them.</summary>
    public long ConnectsBeforeDay = -1;
    public bool IsStarterDay;
    /// <summary>The last day before the latest long absence.</summary>
    public int GreetedSince;

    /// <summary>The special attendance; today's day is 0 when there was none.</summary>
    public int FeastSeason, FeastDay, FeastDayToday;

    /// <summary>When the last gift that flew by was taken.</summary>
    public DateTime GiftTaken;
    public string _GiftTaken = "";

    public bool HasDailyCoins;
    public int SlotCount;

    /// <summary>When the latest run began in each mode: one may be told when the next mode has been entered.</summary>
    public DateTime DungeonEntered, EventDungeonEntered, BossEntered, ArenaEntered;
    public string _DungeonEntered = "", _EventDungeonEntered = "", _BossEntered = "", _ArenaEntered = "";
    /// <summary>What the shards of the dungeon's run could be multiplied with.</summary>
    public float RunShards;

    public int EventDungeonSeason;
    public jPlayEvDgData EventDungeon = new() { BestDiff = -1 };
    public bool IsInEventDungeon;

    public int ArchiveSeason;
    public jPlaySpDgData Archive = new();
    public jSpCharData[] ArchiveCharacters = [];
    /// <summary>Since when the present room is being fought for; never after a win, until the next one is entered.</summary>
    public DateTime ArchiveEntered;
    public string _ArchiveEntered = "";
    /// <summary>How many times their own strength enemies had at most that fell to a party without wounds, so far and before this season began.</summary>
    public float ArchiveBeaten, ArchiveBeatenBefore;
    public JsonPlaySpRewData Chests = new();

    public int BossSeason;
    public jPlayBsChData BossRun = new();
    public bool IsInBossChallenge;

    public int ArenaSeason;
    public jPvpPlayData Arena = new() { CharID = -1 };
    public jBattleCharInfo[] ArenaParty0 = [], ArenaParty1 = [];
    public jPvpMatch[] Rivals = [];
    /// <summary>Who is being fought; 0 for nobody.</summary>
    public int ArenaRival;
    /// <summary>What this fight has cost in diamonds; 0 when it was a ticket.</summary>
    public int ArenaPrice;
    /// <summary>The player's best heroes when he first saw this season's neighbours: those are made as strong as these. Empty before.</summary>
    public jBattleCharInfo[] ArenaMeasure = [];
    public jPvpRecord[] ArenaFights = [];
    /// <summary>How much likelier the player's results are for a game that was changed to win than for an honest one, in powers of ten.</summary>
    public double ArenaDoubt;
    public int[] ClaimedScores = [];

    public int MonthSeason;
    public dPlayPayEventData Month = new();
    public dPlayPayEventRewardData[] MonthRewards = [];
}
