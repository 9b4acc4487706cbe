/*
 * Plays the monthly event through simulated clicks and compares the requests sent, the goods and
 * points held, and the windows, texts and badge shown. Nearly all of this state is read from the
 * shared game data, so OpenEvent first sets the player's goods and points, then opens the window
 * and drops the requests made so far. The tests of lost replies wrap the connection so that one
 * reply to a given path never arrives, then check that the repeated action counts once.
 */
using Engine;
using Game;

namespace Play.Tests.Meta;

/// <summary>The monthly event: its goods, their exchange into points, and the rewards for these.</summary>
class MonthEventTests : Playing
{
    /// <summary>Keys of buttons: for the free goods of the day, for the exchange of goods into points, and for the way to the shop.</summary>
    const string FreeToday = "event_popup001", Exchange = "event_popup003", MoreInShop = "event_popup005";

    /// <summary>The key of the text that says how many goods the player has.</summary>
    const string GoodsLeft = "event_popup008";

    static dPlayPayEventData Month => DataMgr.playPayEventData!;

    (int Goods, int Points) Held => (Player.PayEventGoods, Month.Point);

    /// <summary>Opens the event from home.</summary>
    void OpenEvent(int goods, int points = 0)
    {
        ChangePlayer(player => (player.Play.PayEventGoods, player.Month.Point) = (goods, points));
        Screen.GoToIndex();
        Click("menu_month");
        // Must come last: opening the event may send requests of its own, and TakeRequests should
        // list only those that a test causes afterwards.
        ForgetRequests();
    }

    /// <summary>The buttons of the rewards that wait.</summary>
    IEnumerable<Button> ClaimButtons => Screen.goPopupMonthEvent.Tree().OfType<Button>().Where(button => button.Key == "all_get");

    /// <summary>
    /// The badge stands for the free goods of the day and for a reward that waits, not for goods
    /// that could be exchanged: it goes out after the daily claim although five goods are left.
    /// </summary>
    bool IsMarked => HasBadge("menu_calendar");

    /// <summary>Presses every button of both windows.</summary>
    [Test]
    public void Event_goods_become_points_and_points_earn_rewards()
    {
        OpenEvent(goods: 4);
        Assert.That(IsMarked, "one of the goods is free");
        // The label contains the number of free goods, so the button is found with 1 before the
        // claim, and its text is expected with 0 afterwards.
        Click(LocalizationText.GetText(FreeToday, 1));
        Assert.That((TakeRequests(), Held, IsMarked), Is.EqualTo(("/payevent/getdaily", (5, 0), false)));
        Assert.That(Texts, Does.Contain(LocalizationText.GetText(FreeToday, 0)).And.Contain(LocalizationText.GetText(GoodsLeft, 5)));

        Click(Exchange);
        // Both windows have a button with this key, so the second click names the window in which
        // to search.
        Click(Exchange, Screen.goPopupEventItemConvert);
        Assert.That((TakeRequests(), ShownPopups), Is.EqualTo(("", "goPopupMonthEvent goPopupEventItemConvert")), "nothing is exchanged before an amount was chosen");
        HexButton[] arrows = [.. Screen.goPopupEventItemConvert.Tree().OfType<HexButton>().Where(button => button.Repeats)];
        var (less, more) = (arrows[0], arrows[1]);
        // Less is pressed at zero and must leave it there; more then gives 1 of 5 goods, worth 10
        // points.
        Click(less);
        Click(more);
        Assert.That(Texts, Does.Contain("1/5").And.Contain("10"));
        Click("all_reset");
        Assert.That(Texts, Does.Contain("0/5"));
        Click("MAX");
        // More must not go past what the player holds: the choice stays at 5 of 5, worth 50
        // points.
        Click(more);
        Assert.That(Texts, Does.Contain("5/5").And.Contain("50"));
        Click(Exchange, Screen.goPopupEventItemConvert);
        Assert.That((TakeRequests(), Held, ShownPopups, IsMarked), Is.EqualTo(("/payevent/convert", (0, 50), "goPopupMonthEvent", true)), "the badge shows that a reward waits");

        EmptyMailbox();
        // Cleared so that the wait for "mail" below can be met only by a sound played after this
        // point.
        EventSounds.LastPlayed.Clear();
        Click(ClaimButtons.First());
        Assert.That((TakeRequests(), ShownPopups, ShowsText("msg_confirmmailget")), Is.EqualTo(("/payevent/reward", "goPopupMonthEvent goPpGoodsGet", true)));
        Assert.That(DataMgr.mailDataList, Is.Not.Empty, "the game knows of a mail, and so marks the mailbox");
        Until(() => EventSounds.LastPlayed.ContainsKey("mail"));
        PressBack();
        Click(Screen.goPopupMonthEvent.Tree().OfType<HexButton>().First(button => button.Sign == HexButton.Help));
        Assert.That(ShownPopups, Is.EqualTo("goPopupMonthEvent goPopupPayEventHelp"));
        PressBack();
        Click(MoreInShop);
        Assert.That((ShownPopups, Screen.MenuPanels[GameUIMgr.Menu_Shop].Active), Is.EqualTo(("", true)));
    }

    [Test]
    public void Goods_arent_exchanged_beyond_the_highest_points()
    {
        OpenEvent(goods: 50, points: 1965); // each of the goods gives 10 points, and 2,000 is the limit
        Click(Exchange);
        Click("MAX");
        // 35 points are missing, which takes 3.5 goods, so MAX chooses 4. These would lead to
        // 2,005 points, but the total stops at 2,000, and 46 goods remain.
        Assert.That(Texts, Does.Contain("4/50"));
        Click(Exchange, Screen.goPopupEventItemConvert);
        Assert.That(Held, Is.EqualTo((46, 2000)));
        // The exchange is closed at the limit even though 46 goods are left.
        Assert.That(Screen.goPopupMonthEvent.Tree().OfType<Button>().Single(button => button.Key == Exchange).IsEnabled, Is.False);
    }

    /// <summary>
    /// From 8 goods and 60 points, the daily claim adds one of the goods, the exchange turns 8
    /// goods into 80 points, and the reward changes neither but brings one mail.
    /// </summary>
    [TestCase(Global.URL_EventItemGetDaily, 9, 60, 0)]
    [TestCase(Global.URL_EventItemToPointConvert, 0, 140, 0)]
    [TestCase(Global.URL_PayEventGetReward, 8, 60, 1)]
    public void A_lost_reply_is_requested_again_and_paid_once(string path, int goodsAfter, int pointsAfter, int mailsAfter)
    {
        ChangePlayer(player => player.MonthRewards[0].RecvState = Global.IHAVE_GET);
        OpenEvent(goods: 8, points: 60);
        using LossyConnection connection = new(path) { RepliesToLose = 1 };
        Press();
        // After the lost reply the game still shows the old amounts, with a message about the
        // network.
        Assert.That((Held, Messages[^1]), Is.EqualTo(((8, 60), LocalizationText.GetText("msg_networknst"))));
        Press();
        // The second press brings the result of a single payment. Paid twice, the daily claim
        // would give 10 goods and the reward two mails.
        Assert.That((Held, CountMails("mailtitle_event")), Is.EqualTo(((goodsAfter, pointsAfter), mailsAfter)));

        void Press()
        {
            if (path == Global.URL_PayEventGetReward)
                Click(ClaimButtons.First());
            else if (path == Global.URL_EventItemGetDaily)
                Click(LocalizationText.GetText(FreeToday, 1));
            else
            {
                Click(Exchange);
                Click("MAX");
                Click(Exchange, Screen.goPopupEventItemConvert);
            }
        }
    }

    /// <summary>Without the lost reply the game would offer goods that are already spent, and the server would refuse them.</summary>
    [Test]
    public void After_a_lost_reply_all_remaining_goods_can_be_exchanged()
    {
        OpenEvent(goods: 8);
        using LossyConnection connection = new(Global.URL_EventItemToPointConvert) { RepliesToLose = 1 };
        var monthEvent = MonthEventMgr.curMgr!;
        foreach (var choose in new[] { () => monthEvent.AddEventItem(3), monthEvent.ChooseAll }) // some, then all that are left
        {
            Click(Exchange);
            choose();
            Until(() => DataMgr.PlayerState.Requests.AreAllAnswered); // until the lost reply has come
            Click(Exchange, Screen.goPopupEventItemConvert);
        }
        // The 3 goods of the lost reply and the 5 others give 10 points each. A second message,
        // such as a refusal, would fail the test.
        Assert.That((Held, Messages.Count), Is.EqualTo(((0, 80), 1)));
    }

    [Test]
    public void A_reward_with_a_lost_reply_arrives_before_the_next()
    {
        ChangePlayer(player => player.MonthRewards[0].RecvState = player.MonthRewards[1].RecvState = Global.IHAVE_GET);
        OpenEvent(goods: 0, points: 200);
        using (LossyConnection connection = new(Global.URL_PayEventGetReward) { RepliesToLose = 1 })
            Click(ClaimButtons.First());
        // The connection is whole again here, as the lossy one ended with its block.
        Click(ClaimButtons.ElementAt(1));
        PressBack();
        // Both rewards must count as received, though only the second was clicked after the loss.
        Assert.That(DataMgr.playPayEventRewData!.items!.Take(2).Select(step => step.RecvState), Is.All.EqualTo(Global.IHAVE_HAVE));
    }

    [Test]
    public void A_new_month_begins_without_goods()
    {
        OpenEvent(goods: 7);
        EndDay();
        OnServer(player => player.MonthSeason--); // the day was the last of a month
        var month = DataMgr.payEvent.ID;
        DataMgr.payEvent.ID--; // so that the server has a newer event than the game
        StartDailyCheck();
        // The ID returns to its former value only once the game has taken over the server's event.
        Until(() => DataMgr.payEvent.ID == month);
        // The window was left open, so its text must follow the reset from 7 goods to none.
        Assert.That((Held, ShowsText(GoodsLeft, 0)), Is.EqualTo(((0, 0), true)));
    }

    [Test]
    public void Without_an_event_its_button_is_hidden()
    {
        OpenEvent(goods: 3);
        // The data has to go first, since the update that follows works from it. Together the two
        // calls must close the open window and hide the button in the menu.
        DataMgr.LoadPayEventData(null);
        MonthEventMgr.SSetEventPointItem();
        Assert.That((ShownPopups, ShowsText("menu_month")), Is.EqualTo(("", false)));
    }
}
