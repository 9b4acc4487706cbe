using Engine;
using Game;

namespace Play.Tests;

class SummonPanelTests : Playing
{
    SummonPanel panel = null!;

    [SetUp]
    public void Enter()
    {
        Give(player => player.Play.GameDia = 4000);
        Screen.GoToGacha();
        _ = NewRequests;
        panel = Screen.goPanelCharBuy.Find<SummonPanel>()!;
    }

    /// <summary>Presses the buttons, checks the last request and the window that opens, and closes it, which must lead back to the panel.</summary>
    void Press(string asked, string opened, params Button[] buttons)
    {
        foreach (var button in buttons)
            Click(button);
        Assert.That((NewRequests.Split(", ").LastOrDefault(path => path.StartsWith("/prob")) ?? "", Opened), Is.EqualTo((asked, opened)));
        for (var presses = 0; Opened != "" && presses < 4; presses++)
            PressBack();
        Assert.That((Opened, Screen.bPnCharBuy), Is.EqualTo(("", true)), opened);
    }

    [Test]
    public void Every_button_opens_its_page()
    {
        var (banner, tabs) = (panel.Banner, panel.Tabs);
        Press("/prob/general", "goPopupGachaRate", banner.Rates);
        Press("", "goPopup50GachaHelp", panel.Gifts);
        Press("", "goPopupCharBuyHelp", panel.Help);
        Press("", "QzPp1Button", panel.Refresh);
        foreach (var pick in panel.Picks)
            Press("", "goPopupCharInfo", pick.Info);
        Press("/prob/n-summons", "goPopupGachaRate", tabs[SummonPanel.Tickets], panel.PlainTickets.Rates);
        Press("/prob/s-summons", "goPopupGachaRate", panel.StarTickets.Rates);
        Press("/prob/eventa", "goPopupGachaRate", tabs[SummonPanel.Event], banner.Rates);
        Press("/prob/eventb", "goPopupGachaRate", banner.After, banner.Rates);
        Press("/prob/eventc", "goPopupGachaRate", banner.After, banner.Rates);
        Assert.That((banner.Before.Active, banner.After.Active), Is.EqualTo((true, false)), "there are three events");
        Press("", "goPopupCharInfo", banner.Info);
        ConnectDBMgr.ResetCharBuyData();
        DataMgr.LoadCharPickData(null);
        Press("", "", panel.Picks[0].Info); // the hero isn't known yet
        PressBack();
        Assert.That(Screen.bPnCharBuy, Is.False);
    }

    [Test]
    public void Without_events_there_is_no_event_tab()
    {
        DataMgr.constData.IsGachaEvent = false;
        try
        {
            CharMgr.SSetGacha(true);
            Screen.GoToGachaEvent();
            Assert.That((panel.Tabs[SummonPanel.Event].IsEnabled, panel.Tabs[SummonPanel.Diamonds].IsChosen), Is.EqualTo((false, true)));
        }
        finally
        {
            DataMgr.constData.IsGachaEvent = true;
        }
    }

    [Test]
    public void The_rates_list_every_hero_and_open_his_page()
    {
        Click(panel.Banner.Rates);
        var list = Screen.goPopupGachaRate.Window.Find<RecycledList<RatesWindow.GachaRateItem>>()!;
        var chances = list.Rows.Cast<RatesWindow.Chance>().ToArray();
        Assert.That(chances.Sum(one => one.Rate), Is.InRange(9950, 10000));
        Assert.That(chances.Select(one => (-one.Character.BaseStar, !one.IsFeatured)), Is.Ordered);
        Click(list.Cells[0].Find<Button>()!);
        Assert.That(Opened, Is.EqualTo("goPopupGachaRate goPopupCharInfo"));
        PressBack();
        Assert.That(Opened, Is.EqualTo("goPopupGachaRate"));
    }

    [Test]
    public void Too_few_diamonds_lead_to_the_shop()
    {
        Player.GameDia = 100;
        Click(panel.One);
        Click("all_buydia");
        Assert.That((Opened, Screen.bPnCharBuy, Screen.iCurMenu), Is.EqualTo(("", false, GameUIMgr.Menu_Shop)));
    }

    /// <summary>The page of a hero who was just summoned leads back to the reveal.</summary>
    [Test]
    public void Closing_the_heros_page_returns_to_the_reveal()
    {
        Click(panel.One);
        Click("all_usedia");
        Click("char_closer");
        Assert.That(Opened, Is.EqualTo("goPopupCharInfo"));
        PressBack();
        Assert.That((Opened, Screen.goPopupCharNew.Window.IsOpen), Is.EqualTo(("goPopupCharNew", true)));
        Click("all_ok");
        Assert.That(Opened, Is.Empty);
    }

    [Test]
    public void A_hero_received_as_a_gift_doesnt_reopen_the_summons()
    {
        Click(panel.One);
        Click("all_usedia");
        Click("all_ok");
        PressBack();
        CharMgr.SBtnCharInfoLv1PickupPressed(1); // opened from an event
        PressBack();
        CharMgr.curMgr!.PostCharGet(true, DataMgr.iCharHaveList[0], 4, false);
        Click("all_ok");
        Assert.That((Opened, Screen.bPnCharBuy), Is.EqualTo(("", false)));
    }

    [TestCase(false, false, 1)]
    [TestCase(true, true, 1)]
    [TestCase(true, false, 0)]
    public void A_hero_received_by_mail_is_shown(bool isCopy, bool isNewAfterAll, int newcomers)
    {
        var (index, owned) = (Array.FindIndex(DataMgr.charDataList, character => newcomers > 0 ? character.Level < 1 : character.Level > 0), DataMgr.iCharHaveList.Count);
        CharMgr.curMgr!.PostCharGet(isCopy, index, 4, isNewAfterAll);
        Assert.That((Opened, DataMgr.iCharHaveList.Count, DataMgr.charDataList[index].CharCount), Is.EqualTo(("goPopupCharNew", owned + newcomers, 4)));
        Assert.That(Guide("char_moresummon"), Is.Null);
        Click("all_ok");
        Assert.That((Opened, CoverMgr.IsCoverOn()), Is.EqualTo(("", false)));

        static Button? Guide(string key) => Desktop.UiDriver.Find(key);
    }
}
