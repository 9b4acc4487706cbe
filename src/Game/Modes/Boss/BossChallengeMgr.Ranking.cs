using System.Collections;

namespace Game;

/// <summary>The ranking of the boss challenge, and the rewards for its places.</summary>
public partial class BossChallengeMgr
{
    /// <summary>Seconds until the ranking is fetched again.</summary>
    const int I_RANK_TIME = 300;

    /// <summary>The list has at least so many lines, even if fewer players are ranked.</summary>
    const int MinimumLines = 10;

    /// <summary>The time from which the ranking is fetched again.</summary>
    DateTime dtRankInit;

    static OwnPlace OwnPlace => new(DataMgr.bsChMyRank, DataMgr.bsChTotalRank, DataMgr.bsChMaxRank);

    void InitRank()
    {
        var ranks = DataMgr.bsChRanks ?? [];
        var lines = ranks.Select(player => new rRankData(player.Rank, player.OperatorLevel, player.PlayerName, HeroPathOf(player.CharID), player.BossRatingMax));
        var emptyPlaces = Enumerable.Range(ranks.Length + 1, Math.Max(0, MinimumLines - ranks.Length));
        var player = DataMgr.playData;
        RankView own = new(OwnPlace.ToString(), ArenaViews.LevelOf(player.OperatorLevel), player.PlayerName, HeroPathOf(Own.CharID), Numbers.Text($"{Own.BossRatingMax:#,0}"));
        mainScreen.Show(lines.Concat(emptyPlaces.Select(place => new rRankData(place))), own);
    }

    static string HeroPathOf(int id) => ArenaViews.HeroPathOf(id, fallback: Global.PATH_UnknownIcon);

    internal void SetRanking(JsonBsChRankData ranking)
    {
        DataMgr.LoadRankBsChData(ranking.TotalRank, ranking.MyRank, ranking.items);
        dtRankInit = TimeUtils.DT_Now.AddSeconds(I_RANK_TIME);
        if (IsPanelShown)
            InitRank();
    }

    void ForgetRanking()
    {
        DataMgr.LoadRankBsChData(totalrank: 0, myrank: -1, ranks: null);
        dtRankInit = default;
    }

    IEnumerator SvGetBsChRank()
    {
        dtRankInit = TimeUtils.DT_Now.AddSeconds(I_RANK_TIME); // set before the request, so that it isn't repeated at once after a failure
        return new ModeRequest<JsonBsChRankData>(Global.URL_BsChRank) { Done = SetRanking }.Send();
    }

    public void BtnShowReward()
    {
        if (DataMgr.bsChRewards == null)
            return;
        SetRewGroup(DifficultyIndex);
        Screen.OpenPopupChallengeRew();
    }

    /// <summary>Shows the rewards of a difficulty.</summary>
    void SetRewGroup(int igroup)
    {
        var groups = DataMgr.bsChRewards!;
        var window = Screen.goPopupChallengeRew.Window;
        window.OnGroup = SetRewGroup;
        var tiers = groups[igroup].Rewards.Select(tier => new TierView(TierView.PlacesOf(tier.RankMin, tier.RankMax, tier.IsRankPer), tier.Rewards));
        var names = groups.Select((_, i) => $"bsch_group{i}");
        var ownGroup = DifficultyIndex;
        var ownTier = OwnTier(groups[ownGroup].Rewards);
        window.Show([.. names], chosenGroup: igroup, ownTier, ownGroup, [.. tiers]);
    }

    static TierView OwnTier(jBsChRewData[] tiers)
    {
        var own = OwnPlace;
        var tier = Array.Find(tiers, tier => own.IsWithin(tier.RankMin, tier.RankMax, tier.IsRankPer));
        return new(own.ToString(), tier?.Rewards ?? []);
    }
}
