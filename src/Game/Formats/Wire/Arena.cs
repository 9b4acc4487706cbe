namespace Game;

/// <summary>The arena's season; <c>ID</c> -1 when none runs.</summary>
public class jPvpData : IWireText
{
    public int ID = -1;
    public float TimeScale = 1.2f;
    public string MainBg = "", BgName = "", BgmName = "";
    public DateTime EndAt;
    public string _EndAt = "";
}

/// <summary>The player's record in the arena.</summary>
public class jPvpPlayData
{
    public int Score, BestScore, DailyBestScore, WeeklyBestScore;
    /// <summary>States of the rewards, each one of <c>Global.IHAVE_...</c></summary>
    public int SeasonRewGet, DailyRewGet, WeeklyRewGet;
    /// <summary>Battle power.</summary>
    public int Point;
    /// <summary>The character whose picture rivals see.</summary>
    public int CharID;
    /// <summary>The party in use: 0 or 1.</summary>
    public int PartyIndex;
    /// <summary>The two parties, as <c>ID</c>s of characters.</summary>
    public int[] BattleChar0 = NewParty(), BattleChar1 = NewParty();

    /// <summary>A party with eight empty places.</summary>
    internal static int[] NewParty() => [-1, -1, -1, -1, -1, -1, -1, -1];
}

/// <summary>An opponent that the player can choose.</summary>
public class jPvpMatch
{
    public int ID = -1, Rank = -1, OperatorLevel;
    public string PlayerName = "";
    public int Score = -1, Point = -1, CharID = -1;
    /// <summary>False once the player has begun a fight against this opponent.</summary>
    public bool BattleAvail;
    public jBattleCharInfo[] BattleCharInfoEnemy = [];
}

/// <summary>A row of the ranking. The values here are those of fields that a reply leaves out.</summary>
public class jPvpRank
{
    public int Rank = -1, OperatorLevel = 999;
    public string PlayerName = "";
    public int CharID = -1, Score = -1, Point = -1;
    public int[] BattleChar = jPvpPlayData.NewParty(), BattleStar = new int[8];
}

/// <summary>A past fight.</summary>
public class jPvpRecord : IWireText
{
    /// <summary>Not used.</summary>
    public int BattleType;
    public DateTime BattleTime;
    /// <summary>2 for a victory, 1 for a defeat.</summary>
    public int BattleResult;
    public int MyLevel = 1, MyPoint;
    public int[] MyBattleChar = jPvpPlayData.NewParty(), MyBattleStar = new int[8];
    public string EnemyName = "";
    public int EnemyLevel = 1, EnemyPoint, EnemyCharID;
    public int[] EnemyBattleChar = jPvpPlayData.NewParty(), EnemyBattleStar = new int[8];
    public string _BattleTime = "";
}

/// <summary>A reward for a rank or score between two bounds. With <see cref="IsRankPer"/> they are percent of the ranked players.</summary>
public class jPvpReward
{
    /// <summary><c>RewType</c>: 0 for a reward of the season, 1 of a score, 2 of the day, 3 of the week. <c>CondType</c> isn't used.</summary>
    public int ID, RewType, CondType, CondMin, CondMax;
    public bool IsRankPer;
    /// <summary>State of the reward, one of <c>Global.IHAVE_...</c></summary>
    public int RewGet;
    public GoodsGet[] Rewards = [];
}

/// <summary>A party member with the stats that it takes into the arena. <c>ID</c> -1 marks an empty place.</summary>
public class jBattleCharInfo
{
    public int ID = -1, ReinStep, CurStar = 1, PasvLevel, ActvLevel = 1, KanoLevel;
    public long CurAtk = 1, CurDef = 1, CurHp = 1;
    public int AvdRate, CrtRate;
    /// <summary>Explained in <see cref="sBattleCharInfo"/>.</summary>
    public float CrtPow, DamDec, Range, Mov, Spd, DefIgn, SRTime, AcPow;

    public static jBattleCharInfo Of(sBattleCharInfo member) => member.ID < 0 ? new() : RecordMapper.To<jBattleCharInfo>(member);
}
