using Engine;

namespace Game;

/// <summary>The party below the battle, with its free places and the button that buys levels for all.</summary>
public sealed class PartyList : Node
{
    /// <summary>Index of the first place that can be empty, as at least three heroes fight.</summary>
    const int FirstEmpty = Global.CNT_BattleMin;

    const int MaxSlots = Global.CNT_BattleMax;

    readonly Label count = new() { Style = TextStyle.Heading, Color = Palette.Cyan };
    readonly Scroll list = new() { Left = 0, Right = 0, Top = 64, Bottom = 78 };
    readonly Node[] emptyPlaces;
    readonly Button addSlot, levelUpAll;

    /// <summary>Index in <see cref="CharMgr.LevelSteps"/> of the levels that the lowest button buys for all.</summary>
    int allStep;

    public PartyList(CharMgr heroes)
    {
        Left = Right = Top = Bottom = 0;
        Rows = [.. Enumerable.Range(0, MaxSlots).Select(row => new HeroRow(open: () => heroes.BtnCharInfoPressed(row), levelUp: step => heroes.LvUpGold(row, step)) { Active = false })];
        emptyPlaces = [.. Enumerable.Range(0, MaxSlots - FirstEmpty).Select(_ => new EmptyItem(heroes.BtnTabNonePressed) { Active = false })];
        addSlot = new() { Width = 688, Height = 74, Hue = Hue.Blue, Key = "all_addslot", Icon = { Picture = "icon_dia" }, OnClick = heroes.BtnBattleSlotPressed };
        list.Add(new Column { Gap = 8, Margin = 4, Children = [.. Rows, .. emptyPlaces, addSlot] });
        Children =
        [
            new Row
            {
                Left = 20, Top = 8, Height = 54, Gap = 12,
                Children = [new Sprite { Width = 42, Height = 42, Picture = "menu_party" }, new Label { Key = "all_battlecnt", Style = TextStyle.Heading, MaxWidth = 170 }, count],
            },
            // A press on the size of the party leads to the button that buys a place.
            new Button { Name = "more places", Left = 12, Top = 8, Width = 250, Height = 54, Hue = null, OnClick = ToEnd },
            new Row
            {
                Right = 20, Top = 8, Gap = 12,
                Children =
                [
                    new Button { Width = 164, Height = 54, Hue = Hue.Slate, Key = "all_waitroom", OnClick = heroes.BtnTabNonePressed },
                    new Button { Width = 168, Height = 54, Hue = Hue.Violet, Key = "char_summon", Icon = { Picture = "menu_summon" }, OnClick = heroes.BtnNewCharPressed },
                ],
            },
            list,
            levelUpAll = new()
            {
                Bottom = 5, Width = 420, Height = 70, Hue = Hue.Gold, Icon = { Picture = "icon_gold" }, Sound = DataMgr.GetSound("levelup"), OnClick = () => heroes.LvUpAllChar(allStep),
            },
        ];
    }

    public IReadOnlyList<HeroRow> Rows { get; }

    /// <param name="slots">Number of places that the player has.</param>
    /// <param name="price">Price of one more place.</param>
    public void SetSlots(int partySize, int slots, string price)
    {
        count.Text = Numbers.Text($"{partySize:#,0} / {slots:#,0}");
        for (var slot = FirstEmpty; slot < MaxSlots; slot++)
            emptyPlaces[slot - FirstEmpty].Active = slot >= partySize && slot < slots;
        addSlot.Price.Text = price;
        addSlot.Active = slots < MaxSlots;
    }

    /// <param name="step">Index in <see cref="CharMgr.LevelSteps"/>.</param>
    /// <param name="price">The price, or a text if no hero can get another level.</param>
    public void SetAllLvUp(int step, string price, bool canPay)
    {
        if (allStep != step || levelUpAll.Text == "") // PERF: called with each coin, so the text is only made when it changes
            levelUpAll.Text = LocalizationText.GetText("party_lvupall", CharMgr.LevelSteps[step]);
        allStep = step;
        levelUpAll.Price.Text = price;
        levelUpAll.IsEnabled = canPay;
    }

    public void ToStart() => list.ToStart();

    /// <summary>Scrolls to the end. The list may have just grown, so its layout is updated first.</summary>
    public void ToEnd()
    {
        list.LayoutNow();
        list.ToEnd();
    }
}
