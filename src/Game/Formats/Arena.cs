namespace Game;

/// <summary>A party member as it stands in the arena. Its stats are frozen there; <c>ID</c> -1 is an empty place.</summary>
public class sBattleCharInfo
{
    public int ID = -1;
    public int ReinStep, CurStar, PasvLevel, ActvLevel, KanoLevel;
    public long CurAtk, CurDef, CurHp;
    public int AvdRate, CrtRate;
    public float CrtPow, DamDec, Range, Mov, Spd, DefIgn, SRTime, AcPow;
    /// <summary>The health left in the fight, and the damage dealt in it.</summary>
    public long BattleHp, Deal;

    public sBattleCharInfo() { }

    public sBattleCharInfo(jBattleCharInfo member)
    {
        if (member.ID >= 0)
            Copy.Into(this, member, without: [nameof(BattleHp), nameof(Deal)]);
    }

    public static sBattleCharInfo[] CreateBaseData(int icnt) => [.. Enumerable.Range(0, icnt).Select(_ => new sBattleCharInfo())];

    public void SetEmpty() => Copy.Into(this, new sBattleCharInfo());
}

/// <summary>An opponent's character in the result of an arena fight; "...Add" comes on top of the master table's values. No reply holds one.</summary>
public class sPvpCharData : IWireText
{
    public int ID, ReinStep, CurStar;
    public BigInteger CurAtk = 0, CurDef = 0, CurHp = 0;
    public float SRTimeAdd;
    public int CrtRateAdd;
    public float CrtPowAdd;
    public int AvoidRateAdd;
    public float DamDecAdd, DefIgnAdd, AtkTimeAdd, AtkRangeAdd, MoveSpdAdd;
    public int PasvLevel, ActvLevel, KanoLevel;
    public string _CurAtk = "", _CurDef = "", _CurHp = "";
}

/// <summary>A line of a ranking.</summary>
public class sRankData(long rank, long playerId, int icon, string name, long score, bool own) : ListRow
{
    public long Rank = rank, PlayerID = playerId;
    public int PlayerIcon = icon;
    public string PlayerName = name;
    public long Score = score;
    /// <summary>The line is the player's own.</summary>
    public bool MyData = own;

    public sRankData(long rank, long playerId, int icon, string name, long score, long ownId)
        : this(rank, playerId, icon, name, score, own: playerId == ownId) { }
}

/// <summary>A reward in the arena's lists. The bounds are places, percent of the ranked players, or scores.</summary>
public class rRewData : ListRow
{
    public int RewardIndex, RewardID;
    public int RewType = -1, CondType = -1, CondMin, CondMax;
    public bool IsRankPer;
    public int GetAvail;
    public GoodsGet[]? Rewards;

    public rRewData(int index) => RewardIndex = index;

    public rRewData(int index, int id, int rewType, int condType, int min, int max) : this(index)
        => (RewardID, RewType, CondType, CondMin, CondMax) = (id, rewType, condType, min, max);

    public rRewData(int index, jPvpReward? reward) : this(index)
    {
        if (reward is null)
            return;
        (RewardID, RewType, CondType, CondMin, CondMax) = (reward.ID, reward.RewType, reward.CondType, reward.CondMin, reward.CondMax);
        (IsRankPer, GetAvail, Rewards) = (reward.IsRankPer, reward.RewGet, reward.Rewards);
    }
}

/// <summary>The season, the player in it, and the time from which on it is worth asking again.</summary>
public class JsonPvpInfo : IWireText
{
    public jPvpData? pvpData;
    public jPvpPlayData? pvpPlayData;
    public jGoodsData? goods;
    public DateTime RefreshTime;
    public string _RefreshTime = "";
}

/// <summary>The opponents to choose from.</summary>
public class JsonPvpMatch
{
    public jGoodsData? goods;
    public jLimitTimeData? leftTimeData;
    public jPvpMatch[]? items;
}

/// <summary>The ranking and the player's last fights.</summary>
public class JsonPvpRank
{
    public int MyPoint, MyRank = 1, TotalRank = 10;
    public jPvpPlayData? pvpPlayData;
    public jPvpRank[]? items;
    public jPvpRecord[]? records;
}

/// <summary>The rewards of the arena by kind.</summary>
public class JsonPvpRewardData
{
    public jPvpReward[]? SeasonRewards, ScoreRewards, DailyRewards, WeeklyRewards;
}

/// <summary>The player's party, and the opponent's when a fight begins.</summary>
public class JsonPvpSave
{
    public int PartyIndex, IdEnemy;
    public int OperatorLevel, OperatorLevelEnemy;
    public int CharID, CharIDEnemy;
    public int Point, PointEnemy;
    public jBattleCharInfo[]? BattleCharInfo, BattleCharInfoEnemy;

    public void SetPlayerInfo(int party, int level, int character, int point, jBattleCharInfo[] members)
        => (PartyIndex, OperatorLevel, CharID, Point, BattleCharInfo) = (party, level, character, point, members);

    public void SetEnemyInfo(int id, int level, int character, int point, jBattleCharInfo[] members)
        => (IdEnemy, OperatorLevelEnemy, CharIDEnemy, PointEnemy, BattleCharInfoEnemy) = (id, level, character, point, members);
}
