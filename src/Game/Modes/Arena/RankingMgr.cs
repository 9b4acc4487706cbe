using Engine;

namespace Game;

/// <summary>Four rankings with random players. At present only the gallery opens them; players see the ranking of the arena.</summary>
public sealed class RankingMgr : Node, IScreenMgr
{
    /// <summary>Number of players in the list of the best, and in the list around the player.</summary>
    const int I_TOP_RANK = 50, I_MY_RANK = 12;

    const int OwnIndex = 6;

    /// <summary>Titles of the rankings. The last one has no players yet.</summary>
    static readonly string[] Kinds = ["PVP", "Daily Clear", "Stage Clear", "PVE"];

    (int Mode, bool IsTop)? shown;
    int iRankMode;

    public static RankingMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>The best players, and those around the player, for each ranking.</summary>
    (sRankData[] Top, sRankData[] My)[] Lists => field ??= [.. Kinds[..^1].Select(_ => CreateLists()), ([], [])];

    static (sRankData[] Top, sRankData[] My) CreateLists()
        => (Create(first: 0, I_TOP_RANK, own: -1), Create(first: GameRandom.Range(0, 999), I_MY_RANK, OwnIndex));

    static RankingWindow Window => GameUIMgr.curMgr!.goPopupRanking.Window;

    protected override void OnCreated() => curMgr = this;

    public void OpenPvpRanking() => Open(0);
    public void OpenDailyRanking() => Open(1);
    public void OpenStageRanking(int iepisode) => Open(2); // all episodes share one ranking
    public void OpenPveRanking() => Open(3);

    void Open(int kind)
    {
        iRankMode = kind;
        Window.Text = Kinds[kind];
        GameUIMgr.curMgr!.OpenPopupRanking();
        TabTop50();
    }

    public void TabTop50() => ReInitRank(btop: true);
    public void TabMyRanking() => ReInitRank(btop: false);

    void ReInitRank(bool btop)
    {
        if (shown == (iRankMode, btop))
            return;
        shown = (iRankMode, btop);
        var (top, my) = Lists[iRankMode];
        Window.Show(btop, btop ? top : my);
    }

    /// <param name="first">The first rank. These rankings count from 0.</param>
    /// <param name="own">Index of the player's own line; -1 for none.</param>
    static sRankData[] Create(int first, int count, int own)
    {
        return [.. Enumerable.Range(0, count).Select(CreateLine)];

        sRankData CreateLine(int index) => new(
            rank: first + index, playerId: first + index, icon: 0, $"Player{GameRandom.Range(0, 99999)}", score: GameRandom.Range(0, int.MaxValue), own: index == own);
    }
}
