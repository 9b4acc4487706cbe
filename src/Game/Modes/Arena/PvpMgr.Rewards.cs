using System.Collections;

namespace Game;

/// <summary>The arena's rewards: for the place at the season's end, and for the best scores of a season, a day and a week.</summary>
public partial class PvpMgr
{
    /// <summary>Indexes of the four lists of rewards, which are also the <c>RewType</c> of their tiers.</summary>
    const int SeasonList = 0, ScoreList = 1, DayList = 2, WeekList = 3;

    static readonly string[] HelpTexts = ["arena_seasonrewhelptext", "arena_bestscorerewhelptext", "arena_dailyrewhelptext", "arena_weeklyrewhelptext"];

    /// <summary>The tiers of each list.</summary>
    rRewData[][]? pvpRewards;
    int iRewardTab;

    public void BtnPvpReward()
    {
        Screen.OpenPopupPvpRew();
        Screen.goPopupPvpRew.Window.ToStart();
        SetRewGroup(SeasonList);
        if (pvpRewards == null)
            Run(SvGetPvpReward());
    }

    IEnumerator SvGetPvpReward() => new ModeRequest<JsonPvpRewardData>(Global.URL_PvpReward)
    {
        IsComplete = reply => reply.SeasonRewards is [{ Rewards: not null }, ..],
        Done = SetRewards,
    }.Send();

    internal void SetRewards(JsonPvpRewardData reply)
    {
        pvpRewards = [RowsOf(reply.SeasonRewards), RowsOf(reply.ScoreRewards), RowsOf(reply.DailyRewards), RowsOf(reply.WeeklyRewards)];
        // Places up to the last of these tiers are shown as numbers, all others as percentages. The first place is always a number.
        var tiersForPlaces = pvpRewards[SeasonList].TakeWhile(tier => !tier.IsRankPer);
        iMaxRank = tiersForPlaces.Select(tier => tier.CondMax).DefaultIfEmpty(1).Max();
        UnlockScoreRewards();
        InitRank();
        SetRewGroup(iRewardTab);

        static rRewData[] RowsOf(jPvpReward[]? tiers) => [.. (tiers ?? []).Select((tier, index) => new rRewData(index, tier))];
    }

    internal void UnlockScoreRewards()
    {
        foreach (var tier in pvpRewards?[ScoreList] ?? [])
            if (tier.GetAvail == Global.IHAVE_LOCK && tier.CondMin <= Own.BestScore)
                tier.GetAvail = Global.IHAVE_GET;
        SetRewBadge();
    }

    /// <summary>State of the single reward of a list (<c>Global.IHAVE_...</c>). In the list of scores each tier has its own.</summary>
    static int StateOf(int list) => list switch
    {
        SeasonList => Own.SeasonRewGet,
        WeekList => Own.WeeklyRewGet,
        _ => Own.DailyRewGet,
    };

    static void SetClaimed(int list, rRewData tier)
    {
        switch (list)
        {
            case SeasonList: Own.SeasonRewGet = Global.IHAVE_HAVE; break;
            case ScoreList: tier.GetAvail = Global.IHAVE_HAVE; break;
            case WeekList: Own.WeeklyRewGet = Global.IHAVE_HAVE; break;
            default: Own.DailyRewGet = Global.IHAVE_HAVE; break;
        }
    }

    bool HasClaimableReward(int list)
    {
        if (list != ScoreList)
            return StateOf(list) == Global.IHAVE_GET;
        return pvpRewards?[list].Any(tier => tier.GetAvail == Global.IHAVE_GET) == true;
    }

    void SetRewBadge()
    {
        bool[] haveRewards = [HasClaimableReward(SeasonList), HasClaimableReward(ScoreList), HasClaimableReward(DayList), HasClaimableReward(WeekList)];
        mainScreen.ClaimableRewardLists = haveRewards.Count(hasReward => hasReward);
        if (Screen.goPopupPvpRew.Active)
            Screen.goPopupPvpRew.Window.ShowBadges(haveRewards);
    }

    /// <summary>The tier that the player has reached: in the list of the season the one of his place, in the others that of his best score.</summary>
    rRewData? OwnTier(int list)
    {
        var tiers = pvpRewards?[list];
        if (tiers == null) // a new season can begin while the window is open
            return null;
        if (list == SeasonList)
            return Array.Find(tiers, tier => OwnPlace.IsWithin(tier.CondMin, tier.CondMax, tier.IsRankPer));
        var bestScore = list == DayList ? Own.DailyBestScore : Own.WeeklyBestScore;
        return Array.FindLast(tiers, tier => tier.CondMin <= bestScore);
    }

    void SetRewGroup(int list)
    {
        iRewardTab = list;
        if (!Screen.goPopupPvpRew.Active || pvpRewards == null)
            return;
        var window = Screen.goPopupPvpRew.Window;
        window.OnList = SetRewGroup;
        window.OnClaimScore = index => Claim(pvpRewards?[ScoreList][index]);
        window.OnClaimOwn = () => Claim(OwnTier(iRewardTab));
        var own = list == ScoreList ? null : OwnPrize(list);
        window.Show(list, HelpTexts[list], own, [.. pvpRewards[list].Select(tier => new RewardView(ViewOf(tier), tier.GetAvail))]);
        SetRewBadge();
    }

    RewardView OwnPrize(int list)
    {
        var tier = OwnTier(list);
        var view = tier == null ? new("-", []) : ViewOf(tier);
        if (list == SeasonList)
            view = view with { Places = OwnPlace.ToString() };
        return new(view, tier == null ? Global.IHAVE_LOCK : StateOf(list));
    }

    static TierView ViewOf(rRewData tier) => tier.RewType == SeasonList
        ? new(TierView.PlacesOf(tier.CondMin, tier.CondMax, tier.IsRankPer), tier.Rewards!)
        : new($"{tier.CondMin}", tier.Rewards!) { Icon = "menu_achieve" };

    void Claim(rRewData? tier)
    {
        if (tier != null)
            Run(SvPostRewGet(iRewardTab, tier));
    }

    /// <summary>
    /// Fetches season, ranking and rewards anew. The server has refused a reward, as a day has ended or the player's place has changed since they were shown.
    /// </summary>
    IEnumerator RenewRewards()
    {
        dtRankInit = default; // so EnterSeason, which SvGetPvpInfo calls at its end, also fetches the ranking
        yield return SvGetPvpInfo();
        yield return SvGetPvpReward();
    }

    IEnumerator SvPostRewGet(int list, rRewData tier) => new ModeRequest<ErrorCodeMsg>(Global.URL_PvpRewardGet)
    {
        Body = new jIdLvBody(tier.RewardID),
        ErrorActions = { [eErrorCode.ERROR_503_DISCREPANT_DETAIL] = () => Run(RenewRewards()) },
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            SetClaimed(list, tier);
            SetRewGroup(list);
            const int sender = Global.MOVE_ARENA; // with this sender the popup says that the goods are in the mail
            GameUIMgr.SOpenPopupGoodsGet([.. tier.Rewards!.Where(good => good.ItemType >= 0)], sender);
        },
    }.Send();
}
