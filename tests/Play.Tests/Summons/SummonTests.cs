/*
 * Presses the summon buttons and compares what the player holds, which heroes came, which requests
 * were sent and which windows are open. Set-up grants diamonds and tickets, opens the summons and
 * forgets earlier requests; a test that needs other amounts repeats this with its own. Many tests
 * take SummonedHeroes before and after, because what counts is the difference. Lost requests and
 * replies are simulated with LossyConnection, and OnServer reads or changes the server's own
 * record of the player, so that game and server can be made to disagree and then compared.
 */
using Desktop;
using Engine;
using Game;

namespace Play.Tests;

/// <summary>Summons with the real server. Each must be paid once and bring its heroes once, whatever the player does meanwhile.</summary>
class SummonTests : Playing
{
    /// <summary>
    /// One hero is shown in the first window, eleven as cards in the second.
    /// </summary>
    const string Reveal = "goPopupCharNew", Cards = "goPopupCharCountinutiyGacha";
    /// <summary>
    /// With "11" appended this is the path for eleven summons.
    /// </summary>
    const string General = "/gacha/char/general/dia";

    /// <summary>Number of all heroes summoned, with copies.</summary>
    static int SummonedHeroes => DataMgr.charDataList.Sum(character => character.GetCnt);

    /// <summary>Diamonds and both kinds of tickets.</summary>
    static string Held => $"{Player.GameDia} {Player.NSummons} {Player.SSummons}";

    /// <summary>Requests for summons. Updates of the offers are left out, since their time isn't fixed.</summary>
    string SummonRequests
        => string.Join(", ", TakeRequests().Split(", ").Where(path => path.StartsWith("/gacha") && !path.EndsWith("pickup")));

    [SetUp]
    public void OpenSummons() => OpenSummons(diamonds: 4000);

    /// <summary>
    /// Twelve tickets of each kind are enough for a summon of eleven and leave one, so a wrong
    /// deduction shows in Held.
    /// </summary>
    void OpenSummons(long diamonds)
    {
        ChangePlayer(player => (player.Play.GameDia, player.Play.NSummons, player.Play.SSummons) = (diamonds, 12, 12));
        Screen.GoToGacha();
        ForgetRequests();
    }

    /// <summary>
    /// Presses a summon button and then confirms the payment in diamonds.
    /// </summary>
    static void Summon(string button)
    {
        Click(button);
        Click("all_usedia");
    }

    /// <summary>
    /// The buttons are pressed in the order given. One summon costs 200 (4000 - 200 = 3800) and
    /// eleven cost 2000. After a cancel, no request, payment or hero is expected.
    /// </summary>
    [TestCase("char_1summon all_usedia", General, "3800 12 12", 1)]
    [TestCase("char_11summon all_usedia", General + "11", "2000 12 12", 11)]
    [TestCase("char_storeevent char_1summon all_usedia", "/gacha/char/eventa/dia", "3800 12 12", 1)]
    [TestCase("char_storeevent char_11summon all_usedia", "/gacha/char/eventa/dia11", "2000 12 12", 11)]
    [TestCase("char_1summon all_cancel", "", "4000 12 12", 0)]
    public void Summons_can_be_paid_with_diamonds(string buttons, string request, string held, int heroes)
    {
        var before = SummonedHeroes;
        foreach (var button in buttons.Split(' '))
            Click(button);
        Assert.That((SummonRequests, Held, SummonedHeroes - before), Is.EqualTo((request, held, heroes)));
        Assert.That(ShownPopups, Is.EqualTo(heroes switch { 0 => "", 1 => Reveal, _ => Cards }));
    }

    /// <summary>
    /// Only the kind of ticket that was used may shrink: 12 - 11 = 1, while the diamonds and the
    /// other kind stay as they were.
    /// </summary>
    [TestCase(false, 1, "/gacha/char/ticket/n-summons", "4000 11 12")]
    [TestCase(false, 11, "/gacha/char/ticket/n-summons11", "4000 1 12")]
    [TestCase(true, 1, "/gacha/char/ticket/s-summons", "4000 12 11")]
    [TestCase(true, 11, "/gacha/char/ticket/s-summons11", "4000 12 1")]
    public void Summons_can_be_paid_with_tickets(bool isStarTicket, int count, string request, string held)
    {
        var before = SummonedHeroes;
        Click("char_storeticket");
        var panel = Screen.goPanelCharBuy.Find<SummonPanel>()!;
        Click(isStarTicket ? panel.StarTickets.Use : panel.PlainTickets.Use);
        Click(count == 1 ? Screen.goPopupUseTicket.Window.bcTicketUseOne : Screen.goPopupUseTicket.Window.bcTicketUseEleven);
        Assert.That((SummonRequests, Held, SummonedHeroes - before), Is.EqualTo((request, held, count)));
        Assert.That(ShownPopups, Is.EqualTo(count == 1 ? Reveal : Cards));
    }

    [Test]
    public void The_number_of_tickets_is_asked_only_from_eleven_on()
    {
        // Ten tickets can't pay for eleven summons, so there is nothing to choose: the press uses
        // one ticket at once and leaves 9.
        ChangePlayer(player => player.Play.NSummons = 10);
        Screen.GoToGacha();
        Click("char_storeticket");
        Click(Screen.goPanelCharBuy.Find<SummonPanel>()!.PlainTickets.Use);
        Assert.That((SummonRequests, ShownPopups, Player.NSummons), Is.EqualTo(("/gacha/char/ticket/n-summons", Reveal, 9)));
    }

    /// <summary>Everything a player can do during a reveal, in every order, as fast as possible and with pauses.</summary>
    [Test]
    public void Skipping_retrying_and_closing_in_any_order_pays_correctly([Values("char_1summon", "char_11summon")] string button, [Range(0, 3)] int firstAction)
    {
        // These must match the real prices, as the expected totals below are multiples of them.
        var (price, heroes) = button == "char_1summon" ? (200, 1) : (2000, 11);
        Action[] actions = [Skip, Close, Wait, SummonAgain];
        int[] indexes = [0, 1, 2, 3];
        // Three free places with four actions each give 4 * 4 * 4 = 64 orders. With the four
        // values of firstAction, each button goes through 256. Actions may repeat within an order.
        var orders = from second in indexes
                     from third in indexes
                     from fourth in indexes
                     select new[] { firstAction, second, third, fourth };
        // One order makes at most five summons, the first and four repeats. At 2000 each, 64
        // orders cost no more than 640,000, so the diamonds can't run out halfway.
        OpenSummons(diamonds: 10_000_000);
        foreach (var order in orders)
        {
            var orderText = string.Join(' ', order);
            // Taken anew for each order, since diamonds and heroes carry over from one to the
            // next.
            var (diamondsBefore, heroesBefore) = (Player.GameDia, SummonedHeroes);
            Summon(button);
            foreach (var index in order)
                actions[index]();
            // Closes whatever the order left open. After eight presses without success the test
            // fails and names the order and the window, instead of looping on.
            for (var presses = 0; ShownPopups != ""; presses++)
            {
                Assert.That(presses, Is.LessThan(8), $"{orderText}: {ShownPopups} stays open");
                UntilIdle();
                BackgroundJob.Finish(); // pictures are read on another thread
                PressBack();
            }
            // Splitting an empty text yields one empty entry, which must not count as a payment.
            var paid = SummonRequests.Split(", ").Count(path => path != "");
            // What was paid for is derived from the requests sent. Two requests for eleven must
            // cost 4000 and bring 22 heroes, however the reveal was cut short.
            Assert.That((Player.GameDia, SummonedHeroes), Is.EqualTo((diamondsBefore - paid * price, heroesBefore + paid * heroes)), orderText);
            Assert.That((Screen.bPnCharBuy, Screen.bPn11Gacha, CharMgr.curMgr!.bLoading), Is.EqualTo((true, false, false)), $"{orderText}: only the summons are open");
        }

        static void Skip()
        {
            const int FreeY = 340; // there are no buttons or cards
            Input.Pointer(0, FreeY, Phase.Began);
            Input.Pointer(0, FreeY, Phase.Ended);
            World.RunFrames(1);
        }

        void Close()
        {
            if (ShownPopups != "" || CoverMgr.IsCoverOn()) // otherwise the key would leave the summons
                PressBack();
        }

        // Lets the animations go on, so that the next action meets a later stage of the reveal.
        static void Wait() => World.RunFrames(40);

        static void SummonAgain()
        {
            // The button is there only at some stages. Without it this action merely lets three
            // frames pass.
            if (UiDriver.Find("char_moresummon") is { } button)
                Input.Tap(button);
            World.RunFrames(3);
        }
    }

    [Test]
    public void Skipping_before_the_cards_are_loaded_shows_them_at_once()
    {
        // The window is opened and filled directly with fixed heroes, so no request or payment is
        // involved.
        var window = Screen.goPopupCharCountinutiyGacha.Window;
        Screen.OpenPopupCountinutiy();
        window.Show([.. SummonShots.Eleven]);
        // The skip must come before the background jobs are finished, or it would meet cards that
        // are already loaded.
        window.SkipStep();
        BackgroundJob.Finish();
        World.RunFrames(5);
        Assert.That(window.TurnAll.IsLive);
    }

    [Test]
    public void Cards_without_pictures_show_all_names_even_if_the_player_skips_their_turning()
    {
        var window = Screen.goPopupCharCountinutiyGacha.Window;
        Screen.OpenPopupCountinutiy();
        window.Show([.. SummonShots.Eleven]);
        window.SkipStep();
        BackgroundJob.Finish();
        World.RunFrames(2);
        // Starts turning all cards. The skip after it cuts this short, and the names must be there
        // all the same.
        window.btnAllOpen();
        window.SkipStep();
        World.RunFrames(2);
        var names = window.Tree().OfType<CardItem>().SelectMany(card => card.Tree().OfType<Label>());
        // Hidden and empty labels are left out, so exactly one visible name is expected for each
        // card.
        Assert.That(names.Count(name => name.IsLive && name.Text != ""), Is.EqualTo(ElevenReveal.CardCount));
    }

    /// <summary>The server has made a summon, but its reply got lost.</summary>
    [Test]
    public void A_lost_reply_comes_with_the_next_press_or_at_the_next_start([Values("char_1summon", "char_11summon")] string button, [Values] bool isRestarted)
    {
        var (price, heroes) = button == "char_1summon" ? (200, 1) : (2000, 11);
        var before = SummonedHeroes;
        using (LossyConnection connection = new() { LosesReplies = true })
        {
            Summon(button);
            // The game must not deduct or add anything until it has a reply.
            Assert.That((Held, SummonedHeroes), Is.EqualTo(("4000 12 12", before)));
            Assert.That((ShownPopups, CharMgr.curMgr!.bLoading), Is.EqualTo(("", false)));
            Assert.That(Messages[^1], Is.EqualTo(LocalizationText.GetText("msg_networknst")));
        }
        // Both ways must bring the summon that was already made. The second press must not buy
        // another, so after one lost summon 3800 diamonds are left, not 3600.
        if (isRestarted)
            newcomer.Reload();
        else
            Summon(button);
        Assert.That((Held, SummonedHeroes), Is.EqualTo(($"{4000 - price} 12 12", before + heroes)));
        OnServer(player =>
        {
            // Looks up the game's count for each of the server's heroes by ID, in the server's
            // order, since the comparison below respects order.
            var copiesInGame = player.Characters.Select(hero => DataMgr.charDataList[DataMgr.CharIDToIndex(hero.ID)].CharCount);
            Assert.That(player.Characters.Select(hero => hero.CharCount), Is.EqualTo(copiesInGame));
        });
    }

    [Test]
    public void Only_a_received_summon_counts_as_starter_step([Values("char_1summon", "char_11summon")] string button)
    {
        var step = DataMgr.achieveStarterDataList[DataMgr.AchStCondToIndex(Global.COND_CharGachaDia)];
        // The lost request comes first, because the step stays reached once a summon has been
        // received. Each connection is disposed before the next round.
        foreach (var isLost in new[] { true, false })
        {
            using LossyConnection connection = new() { LosesRequests = isLost };
            Summon(button);
            Assert.That(step.IHave, Is.EqualTo(isLost ? Global.IHAVE_LOCK : Global.IHAVE_GET));
        }
    }

    [Test]
    public void A_summon_paid_with_the_last_diamonds_can_be_retried_after_a_lost_reply()
    {
        // Exactly the price of one summon, so a second payment would be impossible.
        OpenSummons(diamonds: 200);
        var before = SummonedHeroes;
        using (LossyConnection connection = new() { LosesReplies = true })
            Summon("char_1summon");
        Player.GameDia = 0; // as another reply says. The retry must work although the price is higher
        Summon("char_1summon");
        Assert.That((Held, SummonedHeroes - before), Is.EqualTo(("0 12 12", 1)));
    }

    [Test]
    public void A_summon_with_a_lost_reply_arrives_before_the_next_and_counts_for_gifts()
    {
        using (LossyConnection connection = new() { LosesReplies = true })
            Summon("char_1summon");
        Summon("char_11summon");
        // Both summons are paid: 4000 - 200 - 2000 = 1800. The late hero and the eleven new ones
        // make twelve.
        Assert.That((Held, DataMgr.iCount50), Is.EqualTo(("1800 12 12", 12f)), "all twelve heroes count for the gift after 50");
    }

    [Test]
    public void Summoning_again_uses_the_event_of_the_last_summon()
    {
        Click("char_storeevent");
        using (LossyConnection connection = new("/dia") { LosesReplies = true })
        {
            Summon("char_1summon");
            // While the reply is still missing, the banner moves to another event. The event shown
            // and the event of the last summon now differ.
            Click(Screen.goPanelCharBuy.Find<SummonPanel>()!.Banner.NextEvent);
        }
        Until(() => ShownPopups == Reveal);
        PressBack();
        Click("char_moresummon");
        // Two summons at 200 leave 3600, and neither may have gone to the event that the banner
        // shows.
        Assert.That((Player.GameDia, SummonRequests.Contains("eventb")), Is.EqualTo(((BigInteger)3600, false)));
    }

    /// <summary>The game screen was opened anew, as after a download.</summary>
    [Test]
    public void A_late_reply_shows_its_heroes_on_the_next_screen([Values("char_1summon", "char_11summon")] string button)
    {
        using LossyConnection connection = new() { LosesReplies = true };
        Summon(button);
        OpenGameScreen();
        Screen.GoToChar();
        Screen.OpenCharNone(); // the waiting room, which lists all owned heroes
        // Until here no reply has come through. From now on the game has to fetch it without
        // another press.
        connection.LosesReplies = false;
        Until(() => ShownPopups != "");
        World.RunFrames(1); // updates the open list
        Assert.That(ShownPopups, Is.EqualTo(button == "char_1summon" ? Reveal : Cards));
        Assert.That(CharMgr.curMgr!.WaitList, Is.EquivalentTo(DataMgr.iCharHaveList));
    }

    /// <summary>The reply with the first copy of each hero got lost for good. With the next copy the hero must still join.</summary>
    [Test]
    public void Summoned_heroes_join_also_if_the_server_counts_them_as_copies()
    {
        // On the server each hero now has at least level 1 and so counts as owned, while the game
        // still knows nothing of it. Higher levels are kept.
        OnServer(player => Array.ForEach(player.Characters, hero => hero.Level = Math.Max(1, hero.Level)));
        Summon("char_11summon");
        var summoned = DataMgr.charDataList.Index().Where(hero => hero.Item.GetCnt > 0);
        Assert.That(summoned.Select(hero => hero.Item.Level), Is.All.Positive);
        Assert.That(summoned.Select(hero => hero.Index), Is.SubsetOf(DataMgr.iCharHaveList));
    }

    /// <summary>The reply with the first copy comes late, when the hero has already joined in another way.</summary>
    [Test]
    public void An_owned_hero_keeps_his_levels_after_a_summon()
    {
        // The opposite disagreement: for the server nobody has joined, while the game holds heroes
        // with levels.
        OnServer(player => Array.ForEach(player.Characters, hero => hero.Level = 0));
        foreach (var character in DataMgr.charDataList)
            (character.Level, character.BestLevel, character.ReinStep) = (50, 60, 7);
        Summon("char_11summon");
        Assert.That(DataMgr.charDataList.Select(character => (character.Level, character.BestLevel, character.ReinStep)), Is.All.EqualTo((50, 60, 7)));
    }

    [Test]
    public void A_refused_summon_costs_nothing()
    {
        var before = SummonedHeroes;
        // Only the server's amount changes. The game still believes in 4000 diamonds and therefore
        // sends the request, which the server refuses.
        OnServer(player => player.Play.GameDia = 100); // spent on another device
        Summon("char_1summon");
        // The log of requests adds the error code to the path of a refused one.
        Assert.That((SummonRequests, ShownPopups, SummonedHeroes), Is.EqualTo(($"{General} {(int)eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY}", "QzPp2Button", before)));
        Click("all_ok");

        StopServer();
        Summon("char_1summon");
        Assert.That(Messages.Last(), Is.EqualTo(LocalizationText.GetText("msg_networknst")));
        // bLoading must be false again after the failure, as in the other tests where a summon has
        // ended.
        Assert.That((ShownPopups, SummonedHeroes, CharMgr.curMgr!.bLoading), Is.EqualTo(("", before, false)));
    }

    /// <param name="progress">The expected count of summons. It begins anew after 50.</param>
    /// <param name="gifts">The numbers of summons after which the expected gifts come.</param>
    [TestCase(9, "char_1summon", "10/50", 10)]
    [TestCase(29, "char_1summon", "30/50", 30)]
    [TestCase(49, "char_11summon", "10/50", 50, 10)]
    public void Gifts_come_after_10_30_and_50_summons(int summonsBefore, string button, string progress, params int[] gifts)
    {
        ChangePlayer(player => player.Summoned[0] = summonsBefore); // those of the general offer
        Screen.GoToGacha();
        // Emptied so that the single mail expected below can only stem from this summon.
        DataMgr.mailDataList.Clear();
        Summon(button);
        // One entry is expected even when the server has sent two gifts.
        Assert.That(DataMgr.mailDataList, Has.Count.EqualTo(1), "the game knows of a mail, and so marks the mailbox");
        var expected = DataMgr.gachfiftyDataList!.Where(gift => gifts.Contains(gift.ID)).Select(gift => (gift.ItemType, gift.SubType));
        OnServer(player =>
        {
            // Mails of other origin are left out by their title. The order of the gifts doesn't
            // matter.
            var mails = player.Mails.Where(mail => mail.Title == "mailtitle_summons");
            Assert.That(mails.Select(mail => (mail.ItemType1, mail.SubType1)), Is.EquivalentTo(expected));
        });
        Assert.That(Texts, Does.Contain(progress));
    }
}
