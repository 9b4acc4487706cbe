namespace Game;

/// <summary>A member of an arena party with the stats that it took into the arena. <c>ID</c> -1 marks an empty place.</summary>
public class sBattleCharInfo
{
    public int ID = -1;
    public int ReinStep, CurStar, PasvLevel, ActvLevel, KanoLevel;
    public long CurAtk, CurDef, CurHp;
    /// <summary>Chances to avoid a hit, and to hit critically.</summary>
    public int AvdRate, CrtRate;
    public float CrtPow; // power of critical hits
    public float DamDec; // reduction of damage taken
    public float Range; // of attacks
    public float Mov, Spd; // speed of moving and of attacks
    public float DefIgn; // defence that attacks ignore
    public float SRTime; // reduction of cooldowns
    public float AcPow; // power of active skills
    /// <summary>The health left in the fight, and the damage dealt in it. Both are only noted here: fights and screens don't read them.</summary>
    public long BattleHp, Deal;

    public sBattleCharInfo() { }

    public sBattleCharInfo(jBattleCharInfo member)
    {
        if (member.ID >= 0)
            RecordMapper.Fill(this, from: member, without: [nameof(BattleHp), nameof(Deal)]);
    }

    public static sBattleCharInfo[] CreateBaseData(int icnt) => [.. Enumerable.Range(0, icnt).Select(_ => new sBattleCharInfo())];

    public void SetEmpty() => RecordMapper.Fill(this, from: new sBattleCharInfo());
}

/// <summary>Not used: an opponent's character after an arena fight. "...Add" fields are added to the values of its table row.</summary>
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

/// <summary>A player in the rankings of <see cref="RankingMgr"/>. The ranking of the boss challenge has <see cref="rRankData"/>.</summary>
public class sRankData(long rank, long playerId, int icon, string name, long score, bool own) : ListRow
{
    public long Rank = rank, PlayerID = playerId;
    public int PlayerIcon = icon;
    public string PlayerName = name;
    public long Score = score;
    /// <summary>The row shows the player himself.</summary>
    public bool MyData = own;

    public sRankData(long rank, long playerId, int icon, string name, long score, long ownId)
        : this(rank, playerId, icon, name, score, own: playerId == ownId) { }
}

/// <summary>A reward in the arena's lists.</summary>
public class rRewData : ListRow
{
    public int RewardIndex, RewardID;
    /// <summary>
    /// <c>RewType</c> is the list: of the season, the scores, the day or the week. <c>CondMin</c> and <c>CondMax</c> are ranks, percent of the ranked
    /// players (with <see cref="IsRankPer"/>), or scores. <c>CondType</c> isn't used.
    /// </summary>
    public int RewType = -1, CondType = -1, CondMin, CondMax;
    public bool IsRankPer;
    /// <summary>State of the reward, one of <c>Global.IHAVE_...</c></summary>
    public int GetAvail;
    public GoodsGet[]? Rewards;

    public rRewData(int index) => RewardIndex = index;

    public rRewData(int index, int id, int rewType, int condType, int min, int max) : this(index)
        => (RewardID, RewType, CondType, CondMin, CondMax) = (id, rewType, condType, min, max);

    public rRewData(int index, jPvpReward? reward) : this(index)
    {
        if (reward is null)
            return;
        RewardID = reward.ID;
        RewType = reward.RewType;
        CondType = reward.CondType;
        CondMin = reward.CondMin;
        CondMax = reward.CondMax;
        IsRankPer = reward.IsRankPer;
        GetAvail = reward.RewGet;
        Rewards = reward.Rewards;
    }
}

/// <summary>The arena's season and the player's record in it. The game asks for them again after <see cref="RefreshTime"/>.</summary>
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
    /// <summary>Defaults for numbers that the reply lacks. In the arena's records "point" is battle power, and "score" decides the rank.</summary>
    public int MyPoint, MyRank = 1, TotalRank = 10;
    public jPvpPlayData? pvpPlayData;
    public jPvpRank[]? items;
    public jPvpRecord[]? records;
}

public class JsonPvpRewardData
{
    public jPvpReward[]? SeasonRewards, ScoreRewards, DailyRewards, WeeklyRewards;
}

/// <summary>The party that the player saves, and the opponent's when a fight begins.</summary>
public class JsonPvpSave
{
    public int PartyIndex, IdEnemy;
    public int OperatorLevel, OperatorLevelEnemy;
    public int CharID, CharIDEnemy;
    public int Point, PointEnemy;
    public jBattleCharInfo[]? BattleCharInfo, BattleCharInfoEnemy;

    public void SetPlayerInfo(int party, int level, int character, int point, jBattleCharInfo[] members)
    {
        PartyIndex = party;
        OperatorLevel = level;
        CharID = character;
        Point = point;
        BattleCharInfo = members;
    }

    public void SetEnemyInfo(int id, int level, int character, int point, jBattleCharInfo[] members)
    {
        IdEnemy = id;
        OperatorLevelEnemy = level;
        CharIDEnemy = character;
        PointEnemy = point;
        BattleCharInfoEnemy = members;
    }
}
