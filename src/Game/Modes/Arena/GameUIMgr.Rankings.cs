/*
 * Leads the player from a list of rankings, or from a list of episodes below it, to one ranking
 * and back. Each popup is built on first use and then kept, and each step swaps one for the next.
 * A flag shared by these methods remembers which list to return to.
 */
using Engine;

namespace Game;

/// <summary>Popups of the rankings that no button opens, see <see cref="RankingMgr"/>.</summary>
public partial class GameUIMgr
{
    public Popup goPopupRankingList
        => field ??= MakePopup(() => new Window { Key = "all_ranking", Width = 600, Height = 700, OnClose = ClosePopupRankingList });
    public Popup goPopupRankingEpisode
        => field ??= MakePopup(() => new Window { Key = "all_ranking", Width = 672, Height = 1160, OnClose = ClosePopupRankingEpisode });
    /// <summary>
    /// Both tabs look up the manager only when they are pressed, so the window can outlive the
    /// manager that was current when it was built.
    /// </summary>
    public Popup<RankingWindow> goPopupRanking
        => field ??= MakePopup(() => new RankingWindow(ClosePopupRanking, showTop: () => RankingMgr.curMgr!.TabTop50(), showOwn: () => RankingMgr.curMgr!.TabMyRanking()));

    /// <summary>The ranking was opened from the list of episodes.</summary>
    bool bReturnRankStage;

    public void OpenPopupRankingList() => Show(goPopupRankingList);
    public void ClosePopupRankingList() => Hide(goPopupRankingList);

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

    /// <summary>
    /// Opening and closing the ranking both read the flag and leave it unchanged, so the way back
    /// ends at the popup it began from.
    /// </summary>
    Popup RankingMenu => bReturnRankStage ? goPopupRankingEpisode : goPopupRankingList;
    public void OpenPopupRanking() => Swap(RankingMenu, goPopupRanking);
    public void ClosePopupRanking() => Swap(goPopupRanking, RankingMenu);
}
