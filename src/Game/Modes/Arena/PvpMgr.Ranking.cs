using System.Collections;

namespace Game;

public partial class PvpMgr
{
    /// <summary>Number of places in the ranking that are shown.</summary>
    const int I_RANK_MAX = 10;

    /// <summary>Number of opponents that are shown.</summary>
    const int I_MATCH_MAX = 5;

    jPvpRank[]? pvpRanks;

    /// <summary>The player's rank; -1 if he isn't ranked.</summary>
    internal int iMyRank { get; private set; } = -1;

    /// <summary>Number of ranked players.</summary>
    int iTotalRank;

    /// <summary>The last rank that isn't shown as a percentage. Until <see cref="SetRewards"/> knows the tiers, it is the last one of the list.</summary>
    int iMaxRank = I_RANK_MAX;

    /// <summary>The time from which the ranking is fetched again.</summary>
    DateTime dtRankInit;

    OwnPlace OwnPlace => new(iMyRank, iTotalRank, iMaxRank);

    void InitRank()
    {
        if (pvpRanks == null)
            (iMyRank, pvpRanks) = (-1, []); // in a new season the old rank no longer counts
        mainScreen.Show([.. Enumerable.Range(0, I_RANK_MAX).Select(PlayerAt)]);
        SetMyMatchInfo();

        RankView PlayerAt(int index) => ArenaViews.PlayerViewOf(pvpRanks.ElementAtOrDefault(index) ?? new() { Rank = index + 1 });
    }

    void ShowOwn()
    {
        if (!Screen.IsOpenPvp())
            return;
        RankView own = new(OwnPlace.ToString(), ArenaViews.LevelOf(Player.OperatorLevel), Player.PlayerName, ArenaViews.HeroPathOf(Player.IndexChar),
            Numbers.Text($"{Own.Score:#,0}"), Numbers.Text($"{CalcFriendlyBattlePow():#,0}"));
        mainScreen.ShowOwn(own);
        if (Screen.IsOpenPvpMatch())
            matchScreen.ShowOwn(own);
    }

    internal void SetRanking(JsonPvpRank reply)
    {
        iMyRank = reply.MyRank;
        iTotalRank = reply.TotalRank;
        pvpRanks = reply.items;
        pvpRecords = reply.records ?? [];
        DataMgr.LoadPvpData(reply.pvpPlayData);
        PostponeRanking();
        InitRank();
        SetRewGroup(iRewardTab);
    }

    void PostponeRanking() => dtRankInit = TimeUtils.DT_Now.AddSeconds(DataMgr.constData.ReInitPvpRank);

    IEnumerator SvGetPvpRank()
    {
        PostponeRanking(); // set before the request, so that it isn't repeated at once after a failure
        return new ModeRequest<JsonPvpRank>(Global.URL_PvpRank) { Done = SetRanking }.Send();
    }

    void OpenRankInfo(int index)
    {
        if (pvpRanks?.ElementAtOrDefault(index) is { Score: >= 0 } player) // without a player the score is -1
            ShowParty(ArenaViews.PlayerViewOf(player), ArenaViews.PartyOf(player.BattleChar, player.BattleStar), canFight: null);
    }
}
