namespace Game;

/// <summary>The running boss challenge; <c>ID</c> -1 when none runs.</summary>
public class jBsChData : IWireText
{
    /// <summary><c>BossJoinMax</c> is the number of entries in a day.</summary>
    public int ID = -1, BossJoinMax;
    /// <summary>In seconds.</summary>
    public int BattleTime = 120;
    /// <summary>Advertisements in a day that raise the party's attack.</summary>
    public int BsChAdsLimit = 3;
    public DateTime EndAt;
    public string _EndAt = "";
}

/// <summary>The fights of a challenge. Each wave has the next boss of <see cref="Enemies"/>, with the stats of its stage in <see cref="Stages"/>.</summary>
public class jBsChGroupData
{
    public int ID;
    /// <summary>The last world map of the players in this group.</summary>
    public int WorldmapMax;
    /// <summary>Factor of the bosses' health.</summary>
    public int HpUp;
    public float TimeScale = 1.1f;
    /// <summary>Bounds of the attack factor that an advertisement gives.</summary>
    public float AddAtkAds = 1.05f, AddAtkAdsMax = 1.1f;
    public string Name = "", BgName = "", Bgm = "";
    /// <summary>Coins for each tenth of a boss's health.</summary>
    public int Reward;
    /// <summary>Upper limit of the score.</summary>
    public int BossRatingLimit;
    public int[] Stages = [], Enemies = [];
}

/// <summary>The player's entries and results in the boss challenge.</summary>
public class jPlayBsChData
{
    /// <summary>The <c>ID</c> of the player's reward group.</summary>
    public int ChallengeGroup;
    /// <summary><c>BossJoin</c> are the entries left today, <c>BossRatingMax</c> is the best score.</summary>
    public int BossJoin, BossClearCount, BossSkipCount, BossRatingMax, TotalRank, MyRank, CharID;
}

/// <summary>The rewards of a range of ranks, given as places or as percent of the ranked players.</summary>
public class jBsChRewData
{
    public int RankMin, RankMax;
    public bool IsRankPer;
    public GoodsGet[] Rewards = [];
}

/// <summary>The rewards of a group of the boss challenge, whose <c>ID</c> this record has.</summary>
public class JsonBsChRewSubData
{
    public int ID;
    public jBsChRewData[] Rewards = [];

    /// <summary>Built-in rewards, used when the server sends a challenge without any.</summary>
    public static JsonBsChRewSubData[] LocalDatas() => [.. Enumerable.Range(1, 4).Select(RewardsOfGroup)];

    static JsonBsChRewSubData RewardsOfGroup(int id)
    {
        return new()
        {
            ID = id,
            Rewards =
            [
                Tier(1, 1, Character(Global.RangeGrade.Grade5), new(Global.TYPE_CSUMMON_NEW, 0, 1), 2000),
                Tier(2, 2, Character(Global.RangeGrade.Grade5), new(Global.TYPE_CSUMMON_NEW, 0, 1), 1800),
                Tier(3, 3, Character(Global.RangeGrade.Grade5), new(Global.TYPE_CSUMMON_NEW, 0, 1), 1500),
                Tier(4, 20, Character(Global.RangeGrade.Grade5), new(Global.TYPE_CSUMMON_NEW, 0, 1), 1200),
                Tier(21, 50, Character(Global.RangeGrade.Grade4 | Global.RangeGrade.Grade5), new(Global.TYPE_SSUMMON, 0, 5), 900),
                Tier(51, 100, Character(Global.RangeGrade.Grade4), new(Global.TYPE_SSUMMON, 0, 4), 600),
                Tier(1, 50, new(Global.TYPE_SSUMMON, 0, 2), new(Global.TYPE_NSUMMON, 0, 3), 400, percent: true),
                Tier(51, 100, new(Global.TYPE_SSUMMON, 0, 1), new(Global.TYPE_NSUMMON, 0, 2), 200, percent: true),
            ],
        };

        static GoodsGet Character(Global.RangeGrade grade) => new(Global.TYPE_GRADE_RANDOM_SUMMONS, (int)grade, 1);

        // Each tier also gives the same amount of diamonds and of coins.
        jBsChRewData Tier(int min, int max, GoodsGet first, GoodsGet second, int amountInFirstGroup, bool percent = false)
        {
            var amount = amountInFirstGroup + 200 * (id - 1);
            return new()
            {
                RankMin = min,
                RankMax = max,
                IsRankPer = percent,
                Rewards = [first, second, new(Global.TYPE_DIA, 0, amount), new(Global.TYPE_CHALLENGE_COIN, 0, amount)],
            };
        }
    }
}

public class JsonBsChRewData : JsonItems<JsonBsChRewSubData>;

/// <summary>A player in the ranking of the boss challenge.</summary>
public class jBsChRankData
{
    public int Rank, OperatorLevel;
    public string PlayerName = "";
    public int CharID, BossRatingMax;
}

public class JsonBsChRankData
{
    public int TotalRank, MyRank;
    public jBsChRankData[]? items;
}

/// <summary>The reply to the end of a challenge: the coins gained, and the player's new rank.</summary>
public class JsonBsChClearData
{
    public jGoodsData? goods;
    public int GetChallengeCoin;
    public jPlayBsChData? playBossChallenge;
    public JsonBsChRankData? rankBossChallenge;
}
