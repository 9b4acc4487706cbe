using Engine;

namespace Game;

/// <summary>A line for a difficulty of a dungeon: its number, what its enemies are immune to, and its rewards.</summary>
public sealed class DgDiffItem : Cell<ListRow>
{
    readonly Sprite sprDgIcon = new() { Left = 14, Width = 76, Height = 76, Atlas = DataMgr.Instance.GetAtlasDgIcon() };
    readonly Label lblName = new() { Style = TextStyle.Strong, MaxWidth = 220 },
        lblSub = new() { Style = TextStyle.SmallStrong, MaxWidth = 400 };
    readonly Label warning = new() { Key = "dg_toostrong", Style = TextStyle.SmallStrong, Color = Palette.Coral, MaxWidth = 210 };
    readonly (Sprite Icon, Label Amount)[] rewards = [Reward(), Reward()];
    readonly Sprite padlock = new() { Right = 54, Width = 58, Height = 58, Picture = "icon_lock", Alpha = 0.7f };
    readonly Button btnJoin;
    int iIndex;

    /// <param name="enter">Called with the index of the difficulty.</param>
    public DgDiffItem(Action<int> enter)
    {
        (Width, Height) = (688, 104);
        Children =
        [
            new Panel { Fill = 0, Surface = Surface.Card }, sprDgIcon,
            new Column
            {
                Left = 104, Gap = 2, Across = Place.Start,
                Children =
                [
                    new Row { Gap = 12, Children = [lblName, warning] }, lblSub,
                    new Row { Height = 32, Gap = 6, Children = [.. rewards.SelectMany(reward => new Node[] { reward.Icon, reward.Amount })] },
                ],
            },
            btnJoin = new() { Name = LessonButtons.Enter, Right = 14, Width = 140, Height = 72, Hue = Hue.Gold, Key = "all_enter", OnClick = () => enter(iIndex) }, padlock,
        ];
    }

    static (Sprite, Label) Reward() => (new() { Width = 32, Height = 32 }, new() { Style = TextStyle.Small });

    public override void UpdateData(ListRow row)
    {
        iIndex = row.m_Index;
        warning.Active = row is rDgDiffData { IsTooStrong: true } or rEvDgDiffData { IsTooStrong: true };
        if (row is rDgDiffData daily)
        {
            var boxes = (Global.arStrEBox[daily.EBoxType], Numbers.Text($"x{daily.RewardEBox:#,0}"));
            Show(daily.Diff, daily.SubType, daily.Playable, ("icon_artf", daily.RewardArtf), boxes);
        }
        else if (row is rEvDgDiffData ofEvent)
            Show(ofEvent.Diff, ofEvent.SubType, ofEvent.Playable, (DungeonMgr.TokenIcon, Numbers.Text($"{ofEvent.RewardChaos:#,0}")));
    }

    void Show(int difficulty, int subtype, bool isPlayable, params (string Picture, string Text)[] goods)
    {
        (sprDgIcon.Picture, sprDgIcon.Alpha) = ($"{difficulty}", isPlayable ? 1 : 0.45f); // the pictures are named after the numbers
        (lblName.Text, lblName.Color) = (LocalizationText.GetText("all_diff", difficulty), isPlayable ? Palette.White : Palette.Muted);
        DungeonMgr.ShowImmunity(lblSub, subtype, isPlayable);
        for (var i = 0; i < rewards.Length; i++)
        {
            rewards[i].Icon.Active = rewards[i].Amount.Active = i < goods.Length;
            if (i < goods.Length)
                (rewards[i].Icon.Picture, rewards[i].Amount.Text) = goods[i];
        }
        (btnJoin.Active, padlock.Active) = (isPlayable, !isPlayable);
    }
}
