namespace Game;

/// <summary>The summon panel: its tabs, events, gifts and tickets.</summary>
public partial class CharMgr
{
    /// <summary>File names of the pictures for the first two tabs, on the content host.</summary>
    const string DiaBanner = "gacha_n00.png", TicketBanner = "gacha_t00.png";

    /// <summary>Types of events, in the order of their paths and counts. Unknown types count as the first one.</summary>
    internal const int EventA = 0, EventB = 1, EventC = 2;

    readonly SummonPanel panel = new();

    /// <summary>The tab that is shown, one of those of <see cref="SummonPanel"/>.</summary>
    int iGachaTab;

    int iEventIndex;

    static JsonGachaEventData[] Events => DataMgr.constData.IsGachaEvent ? DataMgr.gachaEventList : [];
    int CurEventType => iEventIndex < Events.Length ? Events[iEventIndex].EventType : EventA;
    int KindForDia => iGachaTab == SummonPanel.EventTab ? EventSummons : DiaSummons;

    void SetUpSummonPanel()
    {
        Attach(asIllustVoice);
        panel.Tabs[SummonPanel.DiamondsTab].OnClick = TabGachaDia;
        panel.Tabs[SummonPanel.TicketsTab].OnClick = TabGachaTicket;
        panel.Tabs[SummonPanel.EventTab].OnClick = TabGachaEvent;
        panel.One.OnClick = () => SummonForDia(isEleven: false);
        panel.Eleven.OnClick = () => SummonForDia(isEleven: true);
        panel.PlainTickets.Use.OnClick = () => UseTickets(NSummons, ask: Screen.OpenPopupUseTicketNormal);
        panel.PlainTickets.Rates.OnClick = () => OpenGachaRate(NSummons);
        panel.StarTickets.Use.OnClick = () => UseTickets(SSummons, ask: Screen.OpenPopupUseTicketSpecial);
        panel.StarTickets.Rates.OnClick = () => OpenGachaRate(SSummons);
        panel.Banner.Rates.OnClick = () => OpenGachaRate(KindForDia);
        panel.Banner.Info.OnClick = OpenGachaEventInfo;
        panel.Banner.PreviousEvent.OnClick = () => TurnToEvent(step: -1);
        panel.Banner.NextEvent.OnClick = () => TurnToEvent(step: 1);
        panel.Gifts.OnClick = Screen.OpenPopup50GachaHelp;
        panel.Help.OnClick = Screen.OpenPopupCharBuyHelp;
        panel.Refresh.OnClick = BtnRefreshPressed;
        foreach (var (slot, pick) in panel.Picks.Index())
            pick.Info.OnClick = () => BuyNewCharInfo(slot);
        Screen.goPanelCharBuy.Content = panel;
        SetBuyItemInfo();
        SetGacha(renewed: false);
        ShowGachaTab(SummonPanel.DiamondsTab);
        Later(ActionRefreshChar); // not at once, as bLoading still prevents it until the screen has started
    }

    /// <summary>Updates the panel after the server has sent the current events and which tabs have raised chances.</summary>
    /// <param name="renewed">The events are others than before, so the tab that shows them is left.</param>
    void SetGacha(bool renewed)
    {
        var rules = DataMgr.constData;
        panel.MarkTabs(areRaised: [rules.IsRateUpDia, rules.IsRateUpTicket, rules.IsRateUpEvent], hasEvent: Events.Length > 0);
        SetGachaBtn();
        if (renewed && iGachaTab == SummonPanel.EventTab)
            TabGachaDia();
        else
            ShowBanner();
    }

    /// <summary>Loads the pictures again after a download.</summary>
    void ReInitGachaImg()
    {
        string[] pictures = [DiaBanner, TicketBanner, .. Events.Select(row => row.Banner)];
        foreach (var picture in pictures)
            DataMgr.Instance.GetGachaImgLocalize(picture, brefresh: true);
        ShowBanner();
    }

    void TabGachaDia() => OpenGachaTab(SummonPanel.DiamondsTab);
    void TabGachaTicket() => OpenGachaTab(SummonPanel.TicketsTab);

    void TabGachaEvent()
    {
        iEventIndex = 0;
        OpenGachaTab(Events.Length > 0 ? SummonPanel.EventTab : SummonPanel.DiamondsTab);
    }

    /// <summary>Shows a tab, and renews the shop and the pictures if that is due.</summary>
    void OpenGachaTab(int tab)
    {
        ShowGachaTab(tab);
        DataPassManager.Instance.RenewCharShopImg();
    }

    void ShowGachaTab(int tab)
    {
        iGachaTab = tab;
        panel.Choose(tab, PriceOf(KindForDia, isEleven: false), PriceOf(KindForDia, isEleven: true));
        ShowBanner();
        ShowGifts();
    }

    void ShowBanner()
    {
        var banner = panel.Banner;
        var rules = DataMgr.constData;
        var isEvent = iGachaTab == SummonPanel.EventTab && iEventIndex < Events.Length;
        banner.PreviousEvent.Active = isEvent && iEventIndex > 0;
        banner.NextEvent.Active = isEvent && iEventIndex < Events.Length - 1;
        if (isEvent && DataMgr.CharOf(Events[iEventIndex].CharID) is { } hero)
            banner.Show(hero, rules.IsRateUpEvent);
        else if (isEvent)
        {
            const string anySummon = "goodsinfo_nsummon"; // "Calls a hero. Anyone may answer."
            banner.Show(Picture(Events[iEventIndex].Banner), "char_gacharateevent", anySummon, rules.IsRateUpEvent);
        }
        else if (iGachaTab == SummonPanel.TicketsTab)
            banner.Show(Picture(TicketBanner), "char_gacharateticketn", "char_lineticket", rules.IsRateUpTicket);
        else
            banner.Show(Picture(DiaBanner), "char_gacharatedia", "char_linedia", rules.IsRateUpDia);
    }

    static Engine.Image? Picture(string name) => DataMgr.Instance.GetGachaImgLocalize(name, brefresh: false);

    void TurnToEvent(int step)
    {
        if (bLoading || iEventIndex + step < 0 || iEventIndex + step >= Events.Length)
            return;
        iEventIndex += step;
        ShowBanner();
        ShowGifts();
    }

    public void OpenGachaEventInfo()
    {
        if (iEventIndex < Events.Length)
            BtnCharInfoLv1PickupPressed(DataMgr.CharIDToIndex(Events[iEventIndex].CharID));
    }

    /// <summary>Shows how many summons of this tab count towards the next gifts. Those for tickets don't count.</summary>
    void ShowGifts()
    {
        if (iGachaTab == SummonPanel.TicketsTab)
            return;
        var eventCount = CurEventType switch
        {
            EventB => DataMgr.iCount50EventB,
            EventC => DataMgr.iCount50EventC,
            _ => DataMgr.iCount50EventA,
        };
        Check50Gacha(iGachaTab == SummonPanel.DiamondsTab ? DataMgr.iCount50 : eventCount);
    }

    /// <param name="count">-1 if the server hasn't sent it.</param>
    void Check50Gacha(float count)
    {
        if (count != -1)
            panel.Gifts.Show(count, DataMgr.gachfiftyDataList ?? []);
    }

    void SetGachaBtn() => panel.SetTickets(DataMgr.playData.NSummons, DataMgr.playData.SSummons);

    void Set50GachaHelp()
    {
        var (title, countingRule) = iGachaTab == SummonPanel.EventTab
            ? ("help_gachafiftyev", "help_gachafiftyev2")
            : ("help_gachafifty", "help_gachafifty2");
        Screen.goPopup50GachaHelp.Window.Show(title,
            (Heading: null, "help_gachafifty1"), (Heading: null, countingRule), (Heading: null, "help_gachafifty3"), (Heading: null, "char_giftline"));
    }
}
