using Engine;

namespace Game;

/// <summary>The summon panel, with tabs for diamonds, tickets and events. Below it shows the four heroes that summons bring more often.</summary>
public sealed class SummonPanel : Node
{
    public const int DiamondsTab = 0, TicketsTab = 1, EventTab = 2;

    /// <summary>Number of heroes that summons bring more often.</summary>
    public const int PickCount = 4;

    const float ButtonsTop = 710;

    /// <summary>Height of all that lies below the banner. On a taller screen only the banner gets higher.</summary>
    const float HeightBelowBanner = 700;

    readonly Label picksHeading = new() { Style = TextStyle.Heading, MaxWidth = 250 };
    readonly Label timeLeft = new() { Right = 208, Top = 824, Height = 40, Style = TextStyle.Small, Color = Palette.Soft, MaxWidth = 230 };

    /// <summary>For each tab, the arrow that shows that heroes come more often than usual.</summary>
    readonly Sprite[] raisedMarks = [RaisedMark(), RaisedMark(), RaisedMark()];

    readonly Chip plainChip = new("icon_charn", 112) { Right = 324, Top = 30 }, starChip = new("icon_chars", 112) { Right = 204, Top = 30 };
    readonly Badge ticketCount = new() { Right = -4, Top = -10, Active = false };
    readonly Node forDiamonds, forTickets;
    bool hasEvent;

    public SummonPanel()
    {
        Fill = 0;
        Tabs = [Tab("icon_dia", "char_storedia"), Tab("icon_charn", "char_storeticket"), Tab("icon_charc", "char_storeevent")];
        foreach (var (tab, mark) in Tabs.Zip(raisedMarks))
            tab.Add(mark);
        Tabs[TicketsTab].Add(ticketCount);
        forDiamonds = new() { Fill = 0, Children = [Gifts, new Row { Top = ButtonsTop, Gap = 16, Children = [One, Eleven] }] };
        forTickets = new() { Fill = 0, Children = [new Row { Top = 590, Gap = 8, Children = [PlainTickets, StarTickets] }] };
        Children =
        [
            new Label { Left = 88, Top = 30, Height = 44, Key = "char_summon", Style = TextStyle.Title, MaxWidth = 180 }, plainChip, starChip,
            Banner, new Row { Top = 100, Gap = 8, Children = Tabs },
            new Node
            {
                Bottom = 0,
                Width = Theme.Width,
                Height = Theme.Height,
                Children =
                [
                    forDiamonds, forTickets,
                    new Row { Left = 28, Top = 818, Gap = 10, Children = [picksHeading, Help] }, timeLeft, Refresh,
                    new Grid { Top = 882, Columns = 2, Gap = 8, Children = Picks },
                ],
            },
        ];
    }

    public Tab[] Tabs { get; }
    public SummonBanner Banner { get; } = new() { Top = 166, Bottom = HeightBelowBanner };
    public GiftProgress Gifts { get; } = new() { Top = 584 };
    public Button One { get; } = new() { Width = 336, Height = 92, Hue = Hue.Blue, Key = "char_1summon", Icon = { Picture = "icon_dia" } };
    public Button Eleven { get; } = new() { Width = 336, Height = 92, Hue = Hue.Gold, Key = "char_11summon", Icon = { Picture = "icon_dia" } };
    public TicketPlace PlainTickets { get; } = new(Global.SIMG_NSUMMON, "char_nsummon") { Use = { Name = LessonButtons.UseTicket } };
    public TicketPlace StarTickets { get; } = new(Global.SIMG_SSUMMON, "char_ssummon");
    public CharBuyItem[] Picks { get; } = [.. Enumerable.Range(0, PickCount).Select(_ => new CharBuyItem())];
    public HexButton Help { get; } = new() { Width = 46, Height = 46, Hue = Hue.Night, Sign = HexButton.Help };
    public Button Refresh { get; } = new() { Right = 16, Top = 814, Width = 176, Height = 56, Hue = Hue.Slate, Key = "all_refresh", Sound = DataMgr.GetSound("dice") };

    /// <summary>Shows the buttons and prices of a tab. The banner is set separately.</summary>
    public void Choose(int tab, long priceOfOne, long priceOfEleven)
    {
        for (var i = 0; i < Tabs.Length; i++)
        {
            Tabs[i].IsChosen = i == tab;
            Tabs[i].IsEnabled = i != tab && (i != EventTab || hasEvent);
        }
        var isForTickets = tab == TicketsTab;
        forTickets.Active = isForTickets;
        forDiamonds.Active = !isForTickets;
        picksHeading.Key = tab == DiamondsTab ? "help_charpickup" : "char_pickdia"; // only summons of that tab bring them more often
        Banner.Rates.Active = !isForTickets; // each kind of ticket has its own button for the rates
        (One.Price.Text, Eleven.Price.Text) = (Numbers.Text($"{priceOfOne:#,0}"), Numbers.Text($"{priceOfEleven:#,0}"));
    }

    /// <param name="areRaised">For each tab, whether heroes come more often than usual.</param>
    /// <param name="hasEvent">Without an event the tab only announces that one will come.</param>
    public void MarkTabs(bool[] areRaised, bool hasEvent)
    {
        for (var i = 0; i < areRaised.Length; i++)
            raisedMarks[i].Active = areRaised[i];
        this.hasEvent = hasEvent;
        Tabs[EventTab].Key = hasEvent ? "char_storeevent" : "all_comingsoon";
        Tabs[EventTab].IsEnabled = hasEvent && !Tabs[EventTab].IsChosen;
    }

    public void SetTickets(int plain, int star)
    {
        PlainTickets.Held = plain;
        StarTickets.Held = star;
        (plainChip.Amount.Text, starChip.Amount.Text) = (Numbers.Text($"{plain:#,0}"), Numbers.Text($"{star:#,0}"));
        ticketCount.Active = plain + star > 0;
        ticketCount.Text = Numbers.Text($"{plain + star:#,0}");
    }

    public string TimeLeft { set => timeLeft.Text = value; }

    static Sprite RaisedMark() => new() { Left = 6, Top = 6, Width = 26, Height = 26, Picture = "task_level", Active = false };

    static Tab Tab(string icon, string key) => new() { Width = 224, Height = 66, Key = key, Icon = { Picture = icon } };
}
