/*
 * Drives the summon panel through its buttons and the back key, and checks which windows open,
 * which rates are requested and where closing leads. Before each test, set-up gives the player
 * diamonds, opens the summons and finds the panel. PressAndCheck does the round trip of pressing,
 * comparing and closing. Other tests call the managers directly, to show heroes who come as gifts
 * or by mail rather than from the panel.
 */
using Engine;
using Game;

namespace Play.Tests;

class SummonPanelTests : Playing
{
    SummonPanel panel = null!;

    [SetUp]
    public void Enter()
    {
        ChangePlayer(player => player.Play.GameDia = 4000);
        Screen.GoToGacha();
        // Drops the requests made by opening the summons, so that the tests see just those of
        // their own presses.
        ForgetRequests();
        panel = Screen.goPanelCharBuy.Find<SummonPanel>()!;
    }

    /// <summary>
    /// Presses the buttons, and checks the last request for summon rates and the window that opens. Then closes it, which must lead back to the panel.
    /// </summary>
    /// <param name="opened">The expected window; "" for none.</param>
    /// <param name="request">The expected request; "" for none.</param>
    void PressAndCheck(Button[] buttons, string opened, string request = "")
    {
        foreach (var button in buttons)
            Click(button);
        // Other requests are ignored, so "/gacha/x, /prob/general" yields "/prob/general". Without
        // a match the result is "", which equals the default of the parameter.
        var lastRequest = TakeRequests().Split(", ").LastOrDefault(path => path.StartsWith("/prob")) ?? "";
        Assert.That((lastRequest, ShownPopups), Is.EqualTo((request, opened)));
        // Four presses are the limit, so a window that refuses to close fails the check below
        // instead of keeping the loop running.
        for (var presses = 0; ShownPopups != "" && presses < 4; presses++)
            PressBack();
        Assert.That((ShownPopups, Screen.bPnCharBuy), Is.EqualTo(("", true)), opened);
    }

    [Test]
    public void Every_button_opens_its_page()
    {
        // The order of the steps matters, because a chosen tab or event stays chosen for the
        // following calls. The star tickets are pressed on the tab opened one step earlier, and
        // each press of NextEvent moves on from the event before.
        var (banner, tabs) = (panel.Banner, panel.Tabs);
        PressAndCheck([banner.Rates], opened: "goPopupGachaRate", request: "/prob/general");
        PressAndCheck([panel.Gifts], opened: "goPopup50GachaHelp");
        PressAndCheck([panel.Help], opened: "goPopupCharBuyHelp");
        PressAndCheck([panel.Refresh], opened: "QzPp1Button");
        foreach (var pick in panel.Picks)
            PressAndCheck([pick.Info], opened: "goPopupCharInfo");
        PressAndCheck([tabs[SummonPanel.TicketsTab], panel.PlainTickets.Rates], opened: "goPopupGachaRate", request: "/prob/n-summons");
        PressAndCheck([panel.StarTickets.Rates], opened: "goPopupGachaRate", request: "/prob/s-summons");
        PressAndCheck([tabs[SummonPanel.EventTab], banner.Rates], opened: "goPopupGachaRate", request: "/prob/eventa");
        PressAndCheck([banner.NextEvent, banner.Rates], opened: "goPopupGachaRate", request: "/prob/eventb");
        PressAndCheck([banner.NextEvent, banner.Rates], opened: "goPopupGachaRate", request: "/prob/eventc");
        Assert.That((banner.PreviousEvent.Active, banner.NextEvent.Active), Is.EqualTo((true, false)), "there are three events");
        PressAndCheck([banner.Info], opened: "goPopupCharInfo");
        // This comes last, since the earlier steps need the offered heroes that are taken away
        // here.
        ConnectDBMgr.ResetCharBuyData();
        DataMgr.LoadCharPickData(null);
        PressAndCheck([panel.Picks[0].Info], opened: ""); // nothing opens, as before the offered heroes have arrived
        // No window is open now, so the back key leaves the summons themselves.
        PressBack();
        Assert.That(Screen.bPnCharBuy, Is.False);
    }

    [Test]
    public void Without_events_there_is_no_event_tab()
    {
        // The constants are static and outlive the test, so the finally block has to restore the
        // value even when an assertion fails.
        DataMgr.constData.IsGachaEvent = false;
        try
        {
            CharMgr.SSetGacha(renewed: true);
            Screen.GoToGachaEvent();
            // A request for the missing event tab must end on the diamonds tab.
            Assert.That((panel.Tabs[SummonPanel.EventTab].IsEnabled, panel.Tabs[SummonPanel.DiamondsTab].IsChosen), Is.EqualTo((false, true)));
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
        // 10000 stands for 100 %. Rounding may lose a little, as three equal chances of 3333 add
        // up to 9999, but the sum must not exceed the whole.
        Assert.That(chances.Sum(chance => chance.Rate), Is.InRange(9950, 10000), "ten-thousandths, each rounded");
        // Tuples are compared from left to right in ascending order. The negated stars put 5
        // before 4, as -5 is less than -4, and the negated flag puts featured heroes first, as
        // false sorts before true.
        Assert.That(chances.Select(chance => (-chance.Character.BaseStar, !chance.IsFeatured)), Is.Ordered, "heroes with more stars come first, and among equals those who are featured");
        Click(list.Cells[0].Find<Button>()!);
        Assert.That(ShownPopups, Is.EqualTo("goPopupGachaRate goPopupCharInfo"));
        PressBack();
        Assert.That(ShownPopups, Is.EqualTo("goPopupGachaRate"));
    }

    [Test]
    public void Too_few_diamonds_lead_to_the_shop()
    {
        // One summon costs 200, so 100 can't pay for it.
        Player.GameDia = 100;
        Click(panel.One);
        Click("all_buydia");
        Assert.That((ShownPopups, Screen.bPnCharBuy, Screen.iCurMenu), Is.EqualTo(("", false, GameUIMgr.Menu_Shop)));
    }

    /// <summary>The page of a hero who was just summoned leads back to the reveal.</summary>
    [Test]
    public void Closing_the_heros_page_returns_to_the_reveal()
    {
        Click(panel.One);
        Click("all_usedia");
        Click("char_closer");
        Assert.That(ShownPopups, Is.EqualTo("goPopupCharInfo"));
        PressBack();
        var reveal = Screen.goPopupCharNew.Window;
        Assert.That((ShownPopups, reveal.IsFinished, reveal.Alpha), Is.EqualTo(("goPopupCharNew", true, 1)), "it doesn't fade in again, or the battle would flash up");
        Click("all_ok");
        Assert.That(ShownPopups, Is.Empty);
    }

    [Test]
    public void A_hero_received_as_a_gift_doesnt_reopen_the_summons()
    {
        // A complete summon is made and closed first, so that there is a finished one that the
        // later gift could wrongly bring back.
        Click(panel.One);
        Click("all_usedia");
        Click("all_ok");
        PressBack();
        CharMgr.SBtnCharInfoLv1PickupPressed(1); // opens the page of a hero, as an event does
        PressBack();
        CharMgr.curMgr!.PostCharGet(bdupchar: true, DataMgr.iCharHaveList[0], icharcnt: 4, bKanoNewChar: false);
        Click("all_ok");
        Assert.That((ShownPopups, Screen.bPnCharBuy), Is.EqualTo(("", false)));
    }

    /// <param name="isCopy">Whether the server sends the hero as a copy.</param>
    /// <param name="isNewAfterAll">Whether the first of several copies makes him join.</param>
    /// <param name="joins">Whether the player hasn't had him before.</param>
    [TestCase(false, false, true, TestName = "A new hero received by mail")]
    [TestCase(true, true, true, TestName = "Four copies of a new hero received by mail")]
    [TestCase(true, false, false, TestName = "Copies of an owned hero received by mail")]
    public void A_hero_received_by_mail_is_shown(bool isCopy, bool isNewAfterAll, bool joins)
    {
        // Level 0 marks a hero who hasn't joined. The first match is taken; without one the index
        // would be -1 and the reads below would throw.
        var index = Array.FindIndex(DataMgr.charDataList, hero => joins ? hero.Level < 1 : hero.Level > 0);
        var ownedBefore = DataMgr.iCharHaveList.Count;
        CharMgr.curMgr!.PostCharGet(isCopy, index, icharcnt: 4, isNewAfterAll);
        Assert.That((ShownPopups, DataMgr.charDataList[index].CharCount), Is.EqualTo(("goPopupCharNew", 4)));
        // A hero who joins adds one entry to the list of owned heroes, while copies of an owned
        // hero add none.
        Assert.That(DataMgr.iCharHaveList.Count - ownedBefore, Is.EqualTo(joins ? 1 : 0));
        // A hero from the mail wasn't paid for here, so the reveal must not offer another summon.
        Assert.That(Desktop.UiDriver.Find("char_moresummon"), Is.Null);
        Click("all_ok");
        Assert.That((ShownPopups, CoverMgr.IsCoverOn()), Is.EqualTo(("", false)));
    }
}
