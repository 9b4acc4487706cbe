using Engine;

namespace Game;

/// <param name="State">One of <c>Global.IHAVE_...</c>.</param>
public sealed record RewardView(TierView Tier, int State)
{
    public bool CanBeClaimed => State == Global.IHAVE_GET;
    public bool IsClaimed => State == Global.IHAVE_HAVE;
}

/// <summary>
/// The window of the arena's rewards, in four lists. Season, day and week have one reward each for the player, shown above the list. Each score has its own.
/// </summary>
public sealed class ArenaRewards : Window
{
    const float OwnTop = Head + 134, ListTop = OwnTop + 148;

    static readonly string[] Lists = ["arena_seasonrew", "arena_scorerew", "arena_dailyrew", "arena_weeklyrew"];

    readonly Tab[] tabs;
    readonly Badge[] badges = [.. Lists.Select(_ => new Badge { Right = -4, Top = -6 })];
    readonly Label help = new() { Left = 34, Right = 34, Top = Head + 72, Height = 54, Lines = 2, Align = Align.Centre, Color = Palette.Soft };
    readonly Node own = new() { Left = 24, Right = 24, Top = OwnTop, Height = 128 };
    readonly Column tiers = new() { Gap = 8, Margin = 6 };
    readonly Scroll view = new() { Left = 14, Right = 14, Bottom = 22, Surface = null };

    public ArenaRewards(Action close)
    {
        (Width, Height, Key, OnClose) = (688, 1200, "all_rew", close);
        tabs = [.. Lists.Select((key, i) => new Tab { Width = 154, Height = 64, Key = key, OnClick = () => OnList?.Invoke(i), Children = [badges[i]] })];
        view.Add(tiers);
        Children = [new Row { Top = Head, Gap = 8, Children = tabs }, help, own, view];
    }

    /// <summary>Called with the index of the list that was pressed.</summary>
    public Action<int>? OnList { get; set; }

    public Action? OnClaimOwn { get; set; }

    /// <summary>Claims the reward of a score. Called with its index.</summary>
    public Action<int>? OnClaimScore { get; set; }

    public void ToStart() => view.ToStart();

    public void ShowBadges(bool[] canClaim)
    {
        for (var i = 0; i < badges.Length; i++)
            badges[i].Active = canClaim[i];
    }

    /// <param name="own">The reward above the list. Null for scores, each of which has its own button.</param>
    public void Show(int list, string helpKey, RewardView? own, RewardView[] prizes)
    {
        if (!tabs[list].IsChosen)
        {
            var isLastClaimable = prizes is [.., { CanBeClaimed: true }]; // the last score lies just below the edge
            view.ScrolledShare = isLastClaimable ? 1 : 0;
        }
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].IsChosen = i == list;
            tabs[i].IsEnabled = i != list;
        }
        this.help.Key = helpKey;
        this.own.RemoveChildren();
        if (own != null)
            this.own.Add(new TierRow(own.Tier, Surface.Prize, height: 128, title: "all_myreward", claimButton: MakeClaimButton(own, () => OnClaimOwn?.Invoke())));
        view.Top = own == null ? OwnTop : ListTop;
        tiers.RemoveChildren();
        for (var i = 0; i < prizes.Length; i++)
        {
            var index = i;
            var claimButton = own == null ? MakeClaimButton(prizes[i], () => OnClaimScore?.Invoke(index)) : null;
            tiers.Add(new TierRow(prizes[i].Tier, Surface.Card, height: 112, claimButton: claimButton));
        }
    }

    static Button MakeClaimButton(RewardView prize, Action claim) => new()
    {
        Right = 12,
        Width = 134,
        Height = 72,
        Hue = Hue.Mint,
        IsEnabled = prize.CanBeClaimed,
        OnClick = claim,
        Key = prize.IsClaimed ? "all_getted" : "all_get",
    };
}
