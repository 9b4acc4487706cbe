namespace Game;

/// <summary>The rankings.</summary>
public partial class GameUIMgr
{
    public Popup goPopupRankingList => field ??= Frame("all_ranking", ClosePopupRankingList, 700);
    public Popup goPopupRankingEpisode => field ??= Frame("all_ranking", ClosePopupRankingEpisode);
    public Popup<RankingWindow> goPopupRanking => field ??= Place(() => new RankingWindow(ClosePopupRanking, () => RankingMgr.curMgr!.TabTop50(), () => RankingMgr.curMgr!.TabMyRanking()));

    /// <summary>The ranking was opened from the list of episodes.</summary>
    bool bReturnRankStage;

    public void OpenPopupRankingList() => Show(goPopupRankingList);
    public void ClosePopupRankingList() => HideThenRein(goPopupRankingList);

    public void OpenPopupRankingEpisode()
    {
        bReturnRankStage = true;
        Swap(goPopupRankingList, goPopupRankingEpisode);
    }

    public void ClosePopupRankingEpisode()
    {
        bReturnRankStage = false;
        Swap(goPopupRankingEpisode, goPopupRankingList);
    }

    Popup RankingMenu => bReturnRankStage ? goPopupRankingEpisode : goPopupRankingList;
    public void OpenPopupRanking() => Swap(RankingMenu, goPopupRanking);
    public void ClosePopupRanking() => Swap(goPopupRanking, RankingMenu);
}
