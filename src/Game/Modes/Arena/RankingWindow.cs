/*
 * Shows a list of ranked players under two tabs. Pressing a tab only runs the callback given to
 * the constructor; tabs and rows change when Show is called, which hands the players to a recycled
 * list that fills its cells through UpdateData.
 */
using Engine;

namespace Game;

/// <summary>The window of a ranking, with the best players or those around the player.</summary>
public sealed class RankingWindow : Window
{
    readonly RecycledList<Line> lines = new() { Make = () => new(), Gap = 4 };
    readonly Scroll view = new() { Left = 14, Right = 14, Top = Head + 78, Bottom = 22, Surface = null };
    readonly Tab topTab, ownTab;

    public RankingWindow(Action close, Action showTop, Action showOwn)
    {
        (Width, Height, OnClose) = (720, 1160, close);
        view.Add(lines);
        topTab = new() { Width = 330, Height = 64, Key = "all_ranking", OnClick = showTop };
        ownTab = new() { Width = 330, Height = 64, Key = "all_myrank", OnClick = showOwn };
        Children = [new Row { Top = Head, Gap = 8, Children = [topTab, ownTab] }, view];
    }

    /// <summary>
    /// The tab of the list on show is disabled: with isTop true, only ownTab can be pressed.
    /// </summary>
    public void Show(bool isTop, IEnumerable<sRankData> players)
    {
        (topTab.IsChosen, ownTab.IsChosen) = (isTop, !isTop);
        (topTab.IsEnabled, ownTab.IsEnabled) = (!isTop, isTop);
        lines.SetRows(players);
        view.ToStart();
    }

    sealed class Line : Cell<sRankData>
    {
        /// <summary>
        /// A reused cell may change between the player's line and another's, so it holds both rows
        /// and UpdateData activates exactly one.
        /// </summary>
        readonly RankRow other = new(), own = new(isOwn: true);

        public Line()
        {
            (Width, Height) = (own.Width, own.Height);
            Children = [other, own];
        }

        public override void UpdateData(sRankData player)
        {
            (other.Active, own.Active) = (!player.MyData, player.MyData);
            var shownRow = player.MyData ? own : other;
            shownRow.Show(new($"{player.Rank}", Level: "", player.PlayerName, ArenaViews.FallbackHero, Numbers.Text($"{player.Score:#,0}")));
        }
    }
}
