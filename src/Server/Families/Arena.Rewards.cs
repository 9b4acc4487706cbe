using Content.Tables;
using Game;
using static Server.Operation;

namespace Server;

/// <summary>Rewards of the arena: for the place in a season, and for the scores of a season, a day or a week.</summary>
partial class Arena
{
    /// <summary>The kinds of rewards.</summary>
    const int OfSeason = 0, OfScore = 1, OfDay = 2, OfWeek = 3;

    /// <summary>The game expects this many rewards in each tier, some of which can be empty.</summary>
    const int RewardsPerTier = 4;

    static readonly jPvpReward[] Rewards = TimedModes.ArenaRewards();

    static jPvpReward[] Tiers(Player player, int kind) => [.. Rewards.Where(tier => tier.RewType == kind).Select(tier =>
    {
        var reply = RecordMapper.To<jPvpReward>(tier);
        // Only tiers of scores are claimed one by one. Of each other kind the player gets one tier, whose state is sent in jPvpPlayData.
        reply.RewGet = kind == OfScore ? StateOf(player, tier) : Global.IHAVE_LOCK;
        reply.Rewards = [.. tier.Rewards, .. Enumerable.Repeat(new GoodsGet(), RewardsPerTier - tier.Rewards.Length)];
        return reply;
    })];

    static int StateOf(Player player, jPvpReward tier)
    {
        if (player.ClaimedScores.Contains(tier.ID))
            return Global.IHAVE_HAVE;
        return player.Arena.BestScore >= tier.CondMin ? Global.IHAVE_GET : Global.IHAVE_LOCK;
    }

    /// <summary>The reward that the player has earned: for a season by his place, for a day or week the highest that his best score has reached.</summary>
    static jPvpReward? EarnedTier(RequestContext request, int kind)
    {
        if (kind == OfSeason)
        {
            var ranking = RankingOf(request);
            return Array.Find(Rewards, tier => tier.RewType == kind && ranking.IsWithin(tier.CondMin, tier.CondMax, tier.IsRankPer));
        }
        var best = kind == OfDay ? request.Player.Arena.DailyBestScore : request.Player.Arena.WeeklyBestScore;
        return Array.FindLast(Rewards, tier => tier.RewType == kind && tier.CondMin <= best);
    }

    static void Pay(RequestContext request, jPvpReward tier)
    {
        foreach (var reward in tier.Rewards)
            Mailbox.Add(request.Player, request.Now, reward.ItemType, reward.SubType, reward.ItemCount, "mailtitle_arena");
    }

    static object Claim(RequestContext request, int id)
    {
        var (player, arena) = (request.Player, request.Player.Arena);
        var tier = Array.Find(Rewards, tier => tier.ID == id) ?? throw new RefusedException(Unknown);
        if (tier.RewType == OfScore)
        {
            Require(StateOf(player, tier) == Global.IHAVE_GET, StateDiffers);
            player.ClaimedScores = [.. player.ClaimedScores, tier.ID];
        }
        else
        {
            ref var state = ref RewardStateOf(arena, tier.RewType);
            Require(state == Global.IHAVE_GET && EarnedTier(request, tier.RewType) == tier, StateDiffers);
            state = Global.IHAVE_HAVE;
        }
        Pay(request, tier);
        return Ok;
    }

    static ref int RewardStateOf(jPvpPlayData arena, int kind)
    {
        switch (kind)
        {
            case OfDay: return ref arena.DailyRewGet;
            case OfWeek: return ref arena.WeeklyRewGet;
            default: return ref arena.SeasonRewGet;
        }
    }
}
