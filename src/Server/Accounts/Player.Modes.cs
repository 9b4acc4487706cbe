using Game;

namespace Server;

/// <summary>Days, events and battle modes. Season 0 means that the player has never entered one.</summary>
sealed partial class Player
{
    /// <summary>The last game day on which the player came.</summary>
    public int LastDay;
    /// <summary>On how many game days he has come.</summary>
    public int Days;
    /// <summary>
    /// The game's <see cref="sPlayData.ConnectCount"/> as it was before <see cref="LastDay"/>. The game adds this day when the day's first reply arrives. Until
    /// an upload holds the higher number, that reply is repeated.
    /// </summary>
    public long ConnectsBeforeDay = -1;
    /// <summary>Whether the last day brought gifts of the beginner's attendance.</summary>
    public bool IsStarterDay;
    /// <summary>
    /// <see cref="LastDay"/> as it was when a long absence was last noted. While both are equal, the present absence has been noted already.
    /// </summary>
    public int GreetedSince;

    /// <summary>Season in which the special attendance (the feast) has begun.</summary>
    public int FeastSeason;
    /// <summary>The game day of its first gift. It is 0 if that came before this field existed: such a feast ends with its season.</summary>
    public int FeastStart;
    /// <summary>How many of its days the player has attended.</summary>
    public int FeastDay;
    /// <summary>Number of the day that he has attended today, 0 for none.</summary>
    public int FeastDayToday;

    /// <summary>When the player last took a gift that flies by.</summary>
    public DateTime GiftTaken;
    public string _GiftTaken = "";

    /// <summary>Whether the player has taken the free coins for the slot machine today.</summary>
    public bool HasDailyCoins;
    /// <summary>Number of games at the slot machine.</summary>
    public int SlotCount;

    /// <summary>
    /// When the latest run in each mode began. There is one for each mode, because a run may be reported after the next mode has been entered.
    /// </summary>
    public DateTime DungeonEntered, EventDungeonEntered, BossEntered, ArenaEntered;
    public string _DungeonEntered = "", _EventDungeonEntered = "", _BossEntered = "", _ArenaEntered = "";
    /// <summary>The upper limit of the multiplier for shards, as it was when the present dungeon run began.</summary>
    public float RunShards;

    public int EventDungeonSeason;
    public jPlayEvDgData EventDungeon = new() { BestDiff = -1 };
    public bool IsInEventDungeon;

    public int ArchiveSeason;
    public jPlaySpDgData Archive = new();
    public jSpCharData[] ArchiveCharacters = [];
    /// <summary>When the fight for the present room began or was last saved. Far in the future after a win, until the next room is entered.</summary>
    public DateTime ArchiveEntered;
    public string _ArchiveEntered = "";
    /// <summary>
    /// How hard the hardest room was that the player has won: the strength of enemies (<see cref="jSpDgStageData.DiffConst"/>) that makes the first room of a
    /// floor as hard. Later rooms are as hard with weaker enemies, because the party has wounds by then.
    /// </summary>
    public float ArchiveBeaten;
    /// <summary><see cref="ArchiveBeaten"/> as it was when this season began.</summary>
    public float ArchiveBeatenBefore;
    public JsonPlaySpRewData Chests = new();

    public int BossSeason;
    public jPlayBsChData BossRun = new();
    public bool IsInBossChallenge;

    public int ArenaSeason;
    public jPvpPlayData Arena = new() { CharID = -1 };
    /// <summary>The two parties that the player has saved. <see cref="jPvpPlayData.PartyIndex"/> says which one fights.</summary>
    public jBattleCharInfo[] ArenaParty0 = [], ArenaParty1 = [];
    public jPvpMatch[] Rivals = [];
    /// <summary>The rival of the present fight; 0 for none.</summary>
    public int ArenaRival;
    /// <summary>What the present fight has cost in diamonds; 0 if it was paid with a ticket.</summary>
    public int ArenaPrice;
    /// <summary>The player's best heroes when he first saw this season's bots, who are scaled to their strength. Empty before that.</summary>
    public jBattleCharInfo[] ArenaMeasure = [];
    public jPvpRecord[] ArenaFights = [];
    /// <summary>Suspicion of cheating: how much likelier the player's results are for a manipulated game than for an honest one, in powers of ten.</summary>
    public double ArenaDoubt;
    /// <summary>IDs of the arena's score rewards that the player has claimed in this season.</summary>
    public int[] ClaimedScores = [];

    public int MonthSeason;
    public dPlayPayEventData Month = new();
    public dPlayPayEventRewardData[] MonthRewards = [];
}
