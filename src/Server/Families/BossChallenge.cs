using Content.Tables;
using Game;
using static Server.Operation;

namespace Server;

/// <summary>The Long Night: a week of fights against a chain of bosses. Its ranking pays at the end, its coins are paid at once.</summary>
static class BossChallenge
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_BsChJoin, visit =>
        {
            TakeEntry(visit);
            visit.Player.IsInBossChallenge = true;
            visit.Player.BossEntered = visit.Now;
            return Ok;
        }) with { Back = Rejoin },
        Post<jIdLvCharBody>(Global.URL_BsChClear, Clear) with { IsForAnyDevice = true },
        Get(Global.URL_BsChRank, visit => Told(RankingOf(visit.Store, visit.User, visit.Player, visit.Now))),
        Get(Global.URL_CoinShopRefresh, visit => new JsonCoinShopRefreshData
        {
            sysCoinShopDatas = ShopOf(visit.Now),
            playCoinShopDatas = CountsOf(visit.Player, visit.Now),
            ServerDateTime = visit.Now,
            RenewCoinDateTime = Calendar.NextWeek(visit.Now),
        }),
        Post(Global.URL_CoinShopBuy, Buy),
    ];

    const int Weeks = 1, Entries = 3, Shown = 100;

    /// <summary>The score for which the group's coins are paid once.</summary>
    const int Unit = 1000;

    static readonly jBsChGroupData[] Groups = TimedModes.BossGroups();
    static readonly JsonBsChRewSubData[] Rewards = JsonBsChRewSubData.LocalDatas();

    static jBsChGroupData GroupOf(Player player) => Groups.First(group => group.ID == player.BossRun.ChallengeGroup);

    static Season SeasonOf(Player player) => Season.OfWeeks(Weeks, player.BossSeason);

    /// <summary>Ends the old event and pays by the place in its ranking. Then the player joins the group that suits his progress.</summary>
    public static void Renew(Visit visit)
    {
        var player = visit.Player;
        var number = Season.OfWeeks(Weeks, visit.Now).Number;
        if (player.BossSeason == number)
            return;
        if (player.BossRun.BossRatingMax > 0)
            PayRanking(visit);
        player.BossSeason = number;
        player.IsInBossChallenge = false;
        var group = Array.Find(Groups, group => group.WorldmapMax >= player.Play.MaxWorldmap) ?? Groups[^1];
        player.BossRun = new() { ChallengeGroup = group.ID, BossJoin = Entries, CharID = -1, MyRank = -1 };
    }

    static void PayRanking(Visit visit)
    {
        var ranking = RankingOf(visit.Store, visit.User, visit.Player, SeasonOf(visit.Player).End);
        var tier = Rewards.First(group => group.ID == visit.Player.BossRun.ChallengeGroup).Rewards
            .FirstOrDefault(tier => ranking.IsWithin(tier.RankMin, tier.RankMax, tier.IsRankPer));
        foreach (var reward in tier?.Rewards ?? [])
            Mailbox.Add(visit.Player, visit.Now, reward.ItemType, reward.SubType, reward.ItemCount, "mailtitle_boss");
    }

    public static void NewDay(Player player) => player.BossRun.BossJoin = Entries;

    public static void Tell(Visit visit, JsonState reply)
    {
        var ranking = RankingOf(visit.Store, visit.User, visit.Player, visit.Now);
        (visit.Player.BossRun.MyRank, visit.Player.BossRun.TotalRank) = (ranking.Place, ranking.Total);
        reply.bossChallengeData = new() { ID = visit.Player.BossSeason, BossJoinMax = Entries, EndAt = SeasonOf(visit.Player).End };
        reply.bossChallengeGroup = GroupOf(visit.Player);
        reply.playBossChallenge = visit.Player.BossRun;
    }

    static Ranking RankingOf(Store store, string user, Player player, DateTime now)
    {
        var (season, group, run) = (SeasonOf(player), GroupOf(player), player.BossRun);
        return new(store, NameOf(player), user,
            [.. Neighbour.Of(season, group.ID).Select(one => new Entry(one.Id, one.Name, one.Level, one.Hero, one.ScoreAt(season, now, Unit, group.BossRatingLimit), 0, [], []))],
            run.BossRatingMax == 0 ? null : new(0, player.Play.PlayerName, player.Play.OperatorLevel, run.CharID, run.BossRatingMax, 0, [], []));
    }

    static string NameOf(Player player) => $"boss {player.BossSeason} {player.BossRun.ChallengeGroup}";

    static JsonBsChRankData Told(Ranking ranking) => new()
    {
        TotalRank = ranking.Total,
        MyRank = ranking.Place,
        items = [.. ranking.Best(Shown).Select(entry => new jBsChRankData
        {
            Rank = entry.Place,
            OperatorLevel = entry.Level,
            PlayerName = entry.Name,
            CharID = entry.Hero,
            BossRatingMax = entry.Score,
        })],
    };

    static void TakeEntry(Visit visit)
    {
        Need(visit.Now < SeasonOf(visit.Player).End, Unknown);
        Need(visit.Player.BossRun.BossJoin > 0, TooLittle);
        visit.Player.BossRun.BossJoin--;
    }

    static object Rejoin(Visit visit, bool isIn)
    {
        if (isIn && visit.Player.IsInBossChallenge)
        {
            visit.Player.BossRun.BossJoin = Math.Min(visit.Player.BossRun.BossJoin + 1, Entries); // a new day may have refilled all of them
            visit.Player.IsInBossChallenge = false;
        }
        return Ok;
    }

    /// <summary>Books the result of a challenge. A skipped one was never joined, so it takes its entry here, and counts like the best one so far.</summary>
    static object Clear(Visit visit, jIdLvCharBody result)
    {
        var (player, run, group) = (visit.Player, visit.Player.BossRun, GroupOf(visit.Player));
        var (hero, isSkipped, points) = (result.dataId, result.dataLv == 1, result.dataLv2);
        if (isSkipped)
        {
            Need(run.BossRatingMax > 0, Senseless);
            TakeEntry(visit);
            run.BossSkipCount++;
        }
        else
        {
            Need(player.IsInBossChallenge, Differs);
            Need(points >= 1 && player.Owns(hero), Senseless);
            player.IsInBossChallenge = false;
            run.BossClearCount++;
        }
        var score = isSkipped ? run.BossRatingMax : visit.Believe(Math.Min(points, group.BossRatingLimit), visit.Most.ScoreOf(group), "score");
        if (score > run.BossRatingMax)
            (run.BossRatingMax, run.CharID) = (score, hero);
        visit.Store.Rank(visit.User, new() { Ranking = NameOf(player), Score = run.BossRatingMax, Level = player.Play.OperatorLevel, Name = player.Play.PlayerName, Hero = run.CharID });
        var coins = group.Reward * (score / Unit);
        visit.Give(Global.TYPE_CHALLENGE_COIN, 0, coins, "");
        var ranking = RankingOf(visit.Store, visit.User, player, visit.Now);
        (run.MyRank, run.TotalRank) = (ranking.Place, ranking.Total);
        return new JsonBsChClearData { goods = player.Goods(), GetChallengeCoin = coins, playBossChallenge = run, rankBossChallenge = Told(ranking) };
    }

    /// <summary>The items of this week. They get new IDs each week, otherwise the game would keep the limits that were used up in the last one.</summary>
    public static dCoinShopData[] ShopOf(DateTime now)
    {
        const int room = 100;
        var week = Calendar.WeekOf(Calendar.DayOf(now));
        return [.. Master.Tables.sysCoinShopDatas!.Select(row =>
        {
            var item = Copy.To<dCoinShopData>(row);
            item.ID += week * room;
            return item;
        })];
    }

    /// <summary>How often each item of this week was bought.</summary>
    public static jShopData[] CountsOf(Player player, DateTime now)
        => player.CoinShop = NewRows.Fill(player.CoinShop, ShopOf(now).Select(item => item.ID), row => row.ID, id => new() { ID = id });

    static object Buy(Visit visit, int ware)
    {
        var (play, item) = (visit.Player.Play, Array.Find(ShopOf(visit.Now), item => item.ID == ware));
        Need(item != null, NotSold);
        var count = CountsOf(visit.Player, visit.Now).First(row => row.ID == item.ID);
        Need(item.BuyMulti < 1 || count.BuyCount < item.BuyMulti, Differs);
        Need(play.ChallengeCoin >= item.BuyPrice, TooLittle);
        play.ChallengeCoin -= item.BuyPrice;
        play.UseChallengeCoin += item.BuyPrice;
        count.BuyCount++;
        visit.Give(item.ItemType, item.SubType, item.ItemCount, "mailtitle_shop");
        return new JsonEBoxGoodsData { equipData = visit.Player.EquipData(), goods = visit.Player.Goods() };
    }
}
