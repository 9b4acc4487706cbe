/*
 * Runs a weekly boss event with a ranking and a coin shop. UpdateSeason must have set the player's
 * BossSeason and BossRun first, because SeasonOf, GroupOf and the ranking's name are all derived
 * from them. A fought challenge goes through the join handler, which takes an entry and sets
 * IsInBossChallenge, and then through Clear, which resets that flag, keeps the best score, saves
 * the standing and pays coins; UndoJoin gives the entry back instead. The shop follows the
 * calendar week of the request and not the player's BossSeason.
 */
using Content.Tables;
using Game;
using static Server.Operation;

namespace Server;

/// <summary>The Long Night: a week of fights against a chain of bosses. Its ranking pays at the end, its coins are paid at once.</summary>
static class BossChallenge
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_BsChJoin, request =>
        {
            // Comes first, so that a refused entry doesn't mark the player as being in a
            // challenge.
            TakeEntry(request);
            request.Player.IsInBossChallenge = true;
            request.Player.BossEntered = request.Now;
            return Ok;
        }) with { Undo = UndoJoin },
        Post<jIdLvCharBody>(Global.URL_BsChClear, Clear) with { IsForAnyDevice = true },
        Get(Global.URL_BsChRank, request => RankingReply(RankingOf(request.Store, request.User, request.Player, request.Now))),
        Get(Global.URL_CoinShopRefresh, request => new JsonCoinShopRefreshData
        {
            sysCoinShopDatas = ShopOf(request.Now),
            playCoinShopDatas = UpdatePurchases(request.Player, request.Now),
            ServerDateTime = request.Now,
            RenewCoinDateTime = Calendar.NextWeek(request.Now),
        }),
        Post(Global.URL_CoinShopBuy, Buy),
    ];

    /// <summary>
    /// EntriesPerDay is both the daily refill and the ceiling when an entry is given back.
    /// ShownCount shortens only the list in the reply, not the player's place or the total.
    /// </summary>
    const int Weeks = 1, EntriesPerDay = 3, ShownCount = 100;

    /// <summary>The score for which the group's coins are paid once; 3,500 points bring them three times. It is also the lowest score of a bot.</summary>
    const int ScorePerReward = 1000;

    /// <summary>
    /// The order matters: UpdateSeason takes the first group whose WorldmapMax is high enough, and
    /// falls back to the last one.
    /// </summary>
    static readonly jBsChGroupData[] Groups = TimedModes.BossGroups();
    static readonly JsonBsChRewSubData[] RewardGroups = JsonBsChRewSubData.LocalDatas(); // built into the game, which shows them because the server sends none

    /// <summary>
    /// Throws if the table has no group with the stored ID, so a group must not vanish from the
    /// table while a player's run still names it.
    /// </summary>
    static jBsChGroupData GroupOf(Player player) => Groups.First(group => group.ID == player.BossRun.ChallengeGroup);

    /// <summary>
    /// The season that the player is in, which may be over already. It changes only when
    /// UpdateSeason stores a new number, so PayRanking can still ask for the end of the old one.
    /// </summary>
    static Season SeasonOf(Player player) => Season.OfWeeks(Weeks, player.BossSeason);

    /// <summary>Ends the old event and pays by the place in its ranking. Then the player joins the group that suits his progress.</summary>
    public static void UpdateSeason(RequestContext request)
    {
        var player = request.Player;
        var number = Season.OfWeeks(Weeks, request.Now).Number;
        if (player.BossSeason == number)
            return;
        // Must run before the season and the run are replaced below, because the ranking is looked
        // up by both. Without a score there is no place to pay for.
        if (player.BossRun.BossRatingMax > 0)
            PayRanking(request);
        player.BossSeason = number;
        player.IsInBossChallenge = false;
        // If the groups' limits were 10, 20 and 30, a MaxWorldmap of 15 would lead to the second
        // group, and 35, which is above them all, to the last.
        var group = Array.Find(Groups, group => group.WorldmapMax >= player.Play.MaxWorldmap) ?? Groups[^1];
        // A whole new run, so the best score and the counters begin at 0 again. CharID stays -1
        // until a score is recorded.
        player.BossRun = new() { ChallengeGroup = group.ID, BossJoin = EntriesPerDay, CharID = -1, MyRank = -1 };
    }

    static void PayRanking(RequestContext request)
    {
        // Taken at the end of the season and not at the time of the request, so the bots' scores
        // don't depend on how late the player comes back.
        var ranking = RankingOf(request.Store, request.User, request.Player, SeasonOf(request.Player).End);
        var tiers = RewardGroups.First(group => group.ID == request.Player.BossRun.ChallengeGroup).Rewards;
        // Only the first tier that fits is paid. If none fits, the result is null and the loop
        // below sends nothing.
        var reachedTier = tiers.FirstOrDefault(tier => ranking.IsWithin(tier.RankMin, tier.RankMax, tier.IsRankPer));
        foreach (var reward in reachedTier?.Rewards ?? [])
            Mailbox.Add(request.Player, request.Now, reward.ItemType, reward.SubType, reward.ItemCount, "mailtitle_boss");
    }

    /// <summary>
    /// Sets the number and doesn't add to it, so entries left over from the day before are not
    /// saved up.
    /// </summary>
    public static void NewDay(Player player) => player.BossRun.BossJoin = EntriesPerDay;

    public static void AddState(RequestContext request, JsonState reply)
    {
        // Worked out anew for each reply, since the bots' scores depend on the time. The place is
        // written into the run before the run goes into the reply.
        var ranking = RankingOf(request.Store, request.User, request.Player, request.Now);
        (request.Player.BossRun.MyRank, request.Player.BossRun.TotalRank) = (ranking.Place, ranking.Total);
        reply.bossChallengeData = new() { ID = request.Player.BossSeason, BossJoinMax = EntriesPerDay, EndAt = SeasonOf(request.Player).End };
        reply.bossChallengeGroup = GroupOf(request.Player);
        reply.playBossChallenge = request.Player.BossRun;
    }

    /// <summary>
    /// Puts together the bots of this season and group, the standings stored under the ranking's
    /// name, and the player's own entry, which is null until he has a score. The bots' scores are
    /// asked for between ScorePerReward and the group's limit.
    /// </summary>
    static Ranking RankingOf(Store store, string user, Player player, DateTime now)
    {
        var (season, group, run) = (SeasonOf(player), GroupOf(player), player.BossRun);
        var bots = BotPlayer.Of(season, group.ID).Select(bot => Entry.Of(bot, bot.ScoreAt(season, now, lowest: ScorePerReward, highest: group.BossRatingLimit)));
        var own = run.BossRatingMax == 0
            ? null
            : new Entry(player.Play.PlayerName, player.Play.OperatorLevel, run.CharID, run.BossRatingMax);
        return new(store, RankingNameOf(player), user, [.. bots], own);
    }

    /// <summary>
    /// The key under which Clear saves a standing and RankingOf reads it, for example "boss 12 3"
    /// for season 12 and group 3. Both must use the same text, and both numbers are needed to keep
    /// weeks and groups apart.
    /// </summary>
    static string RankingNameOf(Player player) => $"boss {player.BossSeason} {player.BossRun.ChallengeGroup}";

    static JsonBsChRankData RankingReply(Ranking ranking) => new()
    {
        TotalRank = ranking.Total,
        MyRank = ranking.Place,
        items = [.. ranking.Best(ShownCount).Select(entry => new jBsChRankData
        {
            Rank = entry.Place,
            OperatorLevel = entry.Level,
            PlayerName = entry.Name,
            CharID = entry.Hero,
            BossRatingMax = entry.Score,
        })],
    };

    /// <summary>
    /// Shared by the join and by skipped challenges. The first check matters between the end of a
    /// season and the next UpdateSeason. Both come before the count is lowered, so a refusal costs
    /// nothing.
    /// </summary>
    static void TakeEntry(RequestContext request)
    {
        Require(request.Now < SeasonOf(request.Player).End, Unknown);
        Require(request.Player.BossRun.BossJoin > 0, NotEnough);
        request.Player.BossRun.BossJoin--;
    }

    static object UndoJoin(RequestContext request, bool hasEntered)
    {
        // The flag is reset with the refund, so repeating the undo doesn't give a second entry.
        if (hasEntered && request.Player.IsInBossChallenge)
        {
            request.Player.BossRun.BossJoin = Math.Min(request.Player.BossRun.BossJoin + 1, EntriesPerDay); // a new day may have refilled all of them
            request.Player.IsInBossChallenge = false;
        }
        return Ok;
    }

    /// <summary>Records the result of a challenge. A skipped one was never joined, so it takes its entry here, and counts like the best one so far.</summary>
    static object Clear(RequestContext request, jIdLvCharBody result)
    {
        var (player, run, group) = (request.Player, request.Player.BossRun, GroupOf(request.Player));
        var (hero, points) = (result.dataId, result.dataLv2);
        var isSkipped = result.dataLv == 1;
        int score;
        if (isSkipped)
        {
            // A skip repeats the best score, so there must be one. The hero and points in the body
            // are not used for it.
            Require(run.BossRatingMax > 0, InvalidRequest);
            TakeEntry(request);
            run.BossSkipCount++;
            score = run.BossRatingMax;
        }
        else
        {
            // The flag is reset below, so a second report of the same fight is refused and not
            // paid again.
            Require(player.IsInBossChallenge, StateDiffers);
            Require(points >= 1 && player.Owns(hero), InvalidRequest);
            player.IsInBossChallenge = false;
            run.BossClearCount++;
            // Two limits apply in turn: first the group's highest score, then what is plausible
            // for this player against the group.
            score = request.LimitToPlausible(Math.Min(points, group.BossRatingLimit), request.Limits.MaxScoreAgainst(group), "score");
        }
        // An equal score keeps the earlier hero. A skip is equal to the best by definition, so it
        // never changes either field.
        if (score > run.BossRatingMax)
        {
            run.BossRatingMax = score;
            run.CharID = hero;
        }
        // Saved even without a new best, which keeps the level and name in the standing up to
        // date.
        request.Store.SaveStanding(request.User, new()
        {
            Ranking = RankingNameOf(player),
            Score = run.BossRatingMax,
            Level = player.Play.OperatorLevel,
            Name = player.Play.PlayerName,
            Hero = run.CharID,
        });
        // Integer division of this challenge's score, not of the best one: 999 points give
        // nothing, 2,999 give the group's reward twice.
        var coins = group.Reward * (score / ScorePerReward);
        request.Give(Global.TYPE_CHALLENGE_COIN, subType: 0, coins);
        // Read only after the standing is saved and the best score is updated, so the reply shows
        // the place with this result.
        var ranking = RankingOf(request.Store, request.User, player, request.Now);
        (run.MyRank, run.TotalRank) = (ranking.Place, ranking.Total);
        return new JsonBsChClearData { goods = player.Goods(), GetChallengeCoin = coins, playBossChallenge = run, rankBossChallenge = RankingReply(ranking) };
    }

    /// <summary>The items of this week. They get new IDs each week, otherwise the game would keep the limits that were used up in the last one.</summary>
    public static dCoinShopData[] ShopOf(DateTime now)
    {
        const int idsPerWeek = 100;
        var week = Calendar.WeekOf(Calendar.DayOf(now));
        return [.. MasterData.Tables.sysCoinShopDatas!.Select(row =>
        {
            var item = RecordMapper.To<dCoinShopData>(row);
            // Item 7 is sold as 20007 in week 200. The table's IDs must stay below 100: an item
            // 101 would become 20101, the same as item 1 in week 201.
            item.ID += week * idsPerWeek;
            return item;
        })];
    }

    /// <summary>Drops the counts of earlier weeks, and returns how often each item of this week was bought.</summary>
    public static jShopData[] UpdatePurchases(Player player, DateTime now)
    {
        // Rows are matched by the weekly ID, so a count from last week finds no item. The result
        // is stored with the player, and Buy raises the count in one of these rows.
        player.CoinShop = NewRows.Fill(player.CoinShop, ShopOf(now).Select(item => item.ID), row => row.ID, id => new() { ID = id });
        return player.CoinShop;
    }

    static object Buy(RequestContext request, int product)
    {
        var play = request.Player.Play;
        // An ID from a list that was loaded last week isn't found here, so it is refused and not
        // taken for this week's item.
        var item = Array.Find(ShopOf(request.Now), item => item.ID == product);
        Require(item != null, NotSold);
        var purchases = UpdatePurchases(request.Player, request.Now).First(row => row.ID == item.ID);
        // A BuyMulti below 1 means that there is no limit. This check and the next come before the
        // payment, so a refused purchase changes neither coins nor count.
        Require(item.BuyMulti < 1 || purchases.BuyCount < item.BuyMulti, StateDiffers);
        Require(play.ChallengeCoin >= item.BuyPrice, NotEnough);
        play.ChallengeCoin -= item.BuyPrice;
        play.UseChallengeCoin += item.BuyPrice;
        purchases.BuyCount++;
        request.Give(item.ItemType, item.SubType, item.ItemCount, "mailtitle_shop");
        return new JsonEBoxGoodsData { equipData = request.Player.CompleteEquipData(), goods = request.Player.Goods() };
    }
}
