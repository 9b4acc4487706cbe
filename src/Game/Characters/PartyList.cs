using Engine;

namespace Game;

/// <summary>The party below the battle, with its free places and the button that buys levels for all.</summary>
public sealed class PartyList : Node
{
    /// <summary>Three heroes always fight, so only the places behind them can be empty.</summary>
    const int FirstSlot = 3, LastSlot = 8;

    readonly Label count = new() { Style = TextStyle.Heading, Color = Palette.Cyan };
    readonly Scroll list = new() { Left = 0, Right = 0, Top = 64, Bottom = 78 };
    readonly Node[] places;
    readonly Button addSlot, levelUpAll;
    int allStep;

    public PartyList(CharMgr heroes)
    {
        Left = Right = Top = Bottom = 0;
        Rows = [.. Enumerable.Range(0, LastSlot).Select(place => new HeroRow(() => heroes.BtnCharInfoPressed(place), step => heroes.LvUpGold(place, step)) { Active = false })];
        places = [.. Enumerable.Range(0, LastSlot - FirstSlot).Select(_ => new EmptyItem(heroes.BtnTabNonePressed) { Active = false })];
        addSlot = new() { Width = 688, Height = 74, Hue = Hue.Blue, Key = "all_addslot", Icon = { Picture = "icon_dia" }, OnClick = heroes.BtnBattleSlotPressed };
        list.Add(new Column { Gap = 8, Margin = 4, Children = [.. Rows, .. places, addSlot] });
        Children =
        [
            new Row
            {
                Left = 20, Top = 8, Height = 54, Gap = 12,
                Children = [new Sprite { Width = 42, Height = 42, Picture = "menu_party" }, new Label { Key = "all_battlecnt", Style = TextStyle.Heading, MaxWidth = 170 }, count],
            },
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

    /// <param name="price">Price of one more place.</param>
    public void SetSlots(int party, int slots, string price)
    {
        count.Text = Numbers.Text($"{party:#,0} / {slots:#,0}");
        for (var i = 0; i < places.Length; i++)
            places[i].Active = i + FirstSlot >= party && i + FirstSlot < slots;
        (addSlot.Price.Text, addSlot.Active) = (price, slots < LastSlot);
    }

    /// <param name="step">Index in <see cref="CharMgr.LevelSteps"/>.</param>
    /// <param name="price">The price, or a text if no hero can get another level.</param>
    public void SetAllLvUp(int step, string price, bool canPay)
    {
        if (allStep != step || levelUpAll.Text == "")
            levelUpAll.Text = LocalizationText.GetText("party_lvupall", CharMgr.LevelSteps[step]);
        (allStep, levelUpAll.Price.Text, levelUpAll.IsEnabled) = (step, price, canPay);
    }

    public void ToStart() => list.ToStart();

    /// <summary>Scrolls to the end. The list may have just grown, so its layout is updated first.</summary>
    public void ToEnd()
    {
        list.LayoutNow();
        list.ToEnd();
    }
}
