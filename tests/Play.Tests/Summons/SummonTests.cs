using Desktop;
using Engine;
using Game;

namespace Play.Tests;

/// <summary>Summons with the real server. Each must be paid once and bring its heroes once, whatever the player does meanwhile.</summary>
class SummonTests : Playing
{
    const string Reveal = "goPopupCharNew", Cards = "goPopupCharCountinutiyGacha";
    const string General = "/gacha/char/general/dia";

    /// <summary>Number of all heroes summoned, with copies.</summary>
    static int Came => DataMgr.charDataList.Sum(character => character.GetCnt);

    /// <summary>Diamonds and both kinds of tickets.</summary>
    static string Held => $"{Player.GameDia} {Player.NSummons} {Player.SSummons}";

    /// <summary>Requests for summons. Updates of the offers are left out, since their time isn't fixed.</summary>
    string Summoned => string.Join(", ", NewRequests.Split(", ").Where(path => path.StartsWith("/gacha") && !path.EndsWith("pickup")));

    [SetUp]
    public void Pay() => Begin(4000);

    void Begin(long dia)
    {
        Give(player => (player.Play.GameDia, player.Play.NSummons, player.Play.SSummons) = (dia, 12, 12));
        Screen.GoToGacha();
        _ = NewRequests;
    }

    [TestCase("char_1summon all_usedia", General, "3800 12 12", 1)]
    [TestCase("char_11summon all_usedia", General + "11", "2000 12 12", 11)]
    [TestCase("char_storeevent char_1summon all_usedia", "/gacha/char/eventa/dia", "3800 12 12", 1)]
    [TestCase("char_storeevent char_11summon all_usedia", "/gacha/char/eventa/dia11", "2000 12 12", 11)]
    [TestCase("char_1summon all_cancel", "", "4000 12 12", 0)]
    public void Summons_can_be_paid_with_diamonds(string buttons, string asked, string held, int came)
    {
        var before = Came;
        foreach (var button in buttons.Split(' '))
            Click(button);
        Assert.That((Summoned, Held, Came - before), Is.EqualTo((asked, held, came)));
        Assert.That(Opened, Is.EqualTo(came switch { 0 => "", 1 => Reveal, _ => Cards }));
    }

    [TestCase(0, 1, "/gacha/char/ticket/n-summons", "4000 11 12")]
    [TestCase(0, 11, "/gacha/char/ticket/n-summons11", "4000 1 12")]
    [TestCase(1, 1, "/gacha/char/ticket/s-summons", "4000 12 11")]
    [TestCase(1, 11, "/gacha/char/ticket/s-summons11", "4000 12 1")]
    public void Summons_can_be_paid_with_tickets(int kind, int count, string asked, string held)
    {
        var before = Came;
        Click("char_storeticket");
        var panel = Screen.goPanelCharBuy.Find<SummonPanel>()!;
        Click(kind == 0 ? panel.PlainTickets.Use : panel.StarTickets.Use);
        Click(count == 1 ? Screen.goPopupUseTicket.Window.bcTicketUseOne : Screen.goPopupUseTicket.Window.bcTicketUseEleven);
        Assert.That((Summoned, Held, Came - before), Is.EqualTo((asked, held, count)));
        Assert.That(Opened, Is.EqualTo(count == 1 ? Reveal : Cards));
    }

    [Test]
    public void The_number_of_tickets_is_asked_only_from_eleven_on()
    {
        Give(player => player.Play.NSummons = 10);
        Screen.GoToGacha();
        Click("char_storeticket");
        Click(Screen.goPanelCharBuy.Find<SummonPanel>()!.PlainTickets.Use);
        Assert.That((Summoned, Opened, Player.NSummons), Is.EqualTo(("/gacha/char/ticket/n-summons", Reveal, 9)));
    }

    /// <summary>Everything a player can do during a reveal, in every order, as fast as possible and with pauses.</summary>
    [Test]
    public void Skipping_retrying_and_closing_in_any_order_pays_correctly([Values("char_1summon", "char_11summon")] string button, [Range(0, 3)] int first)
    {
        var price = button == "char_1summon" ? 200 : 2000;
        Action[] acts =
        [
            () =>
            {
                Input.Pointer(0, 340, Phase.Began); // beside all buttons and cards
                Input.Pointer(0, 340, Phase.Ended);
                World.RunFrames(1);
            },
            () =>
            {
                if (Opened != "" || CoverMgr.IsCoverOn()) // otherwise it would rightly leave the summons
                    PressBack();
            },
            () => World.RunFrames(40),
            () => Press("char_moresummon"),
        ];
        Begin(10_000_000);
        for (var order = 0; order < 64; order++)
        {
            var (dia, came) = (Player.GameDia, Came);
            Click(button);
            Click("all_usedia");
            foreach (var act in new[] { first, order / 16, order / 4 % 4, order % 4 })
                acts[act]();
            for (var presses = 0; Opened != ""; presses++)
            {
                Assert.That(presses, Is.LessThan(8), $"{first} {order}: {Opened} stays open");
                Until(() => !WebRequest.IsAnyOpen && !CoverMgr.IsCoverOn());
                BackgroundJob.Finish(); // pictures are read on another thread
                PressBack();
            }
            var paid = Summoned.Split(", ").Count(path => path != "");
            Assert.That((Player.GameDia, Came - came), Is.EqualTo((dia - paid * price, paid * (price == 200 ? 1 : 11))), $"{first} {order}");
            Assert.That(Screen.bPnCharBuy && !Screen.bPn11Gacha && !CharMgr.curMgr!.bLoading, $"{first} {order}");
        }

        static void Press(string key)
        {
            if (UiDriver.Find(key) is { } again)
                Input.Tap(again);
            World.RunFrames(3);
        }
    }

    [Test]
    public void Skipping_before_the_cards_are_loaded_shows_them_at_once()
    {
        var window = Screen.goPopupCharCountinutiyGacha.Window;
        Screen.OpenPopupCountinutiy();
        window.Show([.. SummonShots.Eleven]);
        window.SkipStep();
        BackgroundJob.Finish();
        World.RunFrames(5);
        Assert.That(window.TurnAll.IsLive);
    }

    /// <summary>The server has made a summon, but its reply got lost.</summary>
    [Test]
    public void A_lost_reply_comes_with_the_next_press_or_at_the_next_start([Values("char_1summon", "char_11summon")] string button, [Values] bool isRestarted)
    {
        var (before, count) = (Came, button == "char_1summon" ? 1 : 11);
        using (LossyLine line = new() { LosesReplies = true })
        {
            Click(button);
            Click("all_usedia");
            Assert.That((Held, Came, Opened, CharMgr.curMgr!.bLoading, Messages[^1]), Is.EqualTo(("4000 12 12", before, "", false, LocalizationText.GetText("msg_networknst"))));
        }
        if (isRestarted)
            newcomer.Reload();
        else
        {
            Click(button);
            Click("all_usedia");
        }
        Assert.That((Held, Came), Is.EqualTo(($"{4000 - (count == 1 ? 200 : 2000)} 12 12", before + count)));
        OnServer(player => Assert.That(player.Characters.Where(hero => hero.CharCount != DataMgr.charDataList[DataMgr.CharIDToIndex(hero.ID)].CharCount), Is.Empty));
    }

    [Test]
    public void Only_a_received_summon_counts_as_starter_step([Values("char_1summon", "char_11summon")] string button)
    {
        var step = DataMgr.achieveStarterDataList[DataMgr.AchStCondToIndex(Global.COND_CharGachaDia)];
        foreach (var isLost in new[] { true, false })
        {
            using LossyLine line = new() { LosesRequests = isLost };
            Click(button);
            Click("all_usedia");
            Assert.That(step.IHave, Is.EqualTo(isLost ? Global.IHAVE_LOCK : Global.IHAVE_GET));
        }
    }

    [Test]
    public void A_summon_paid_with_the_last_diamonds_can_be_retried_after_a_lost_reply()
    {
        Begin(200);
        var before = Came;
        using (LossyLine line = new() { LosesReplies = true })
        {
            Click("char_1summon");
            Click("all_usedia");
        }
        Player.GameDia = 0; // another reply has set the diamonds that are left
        Click("char_1summon");
        Click("all_usedia");
        Assert.That((Held, Came - before), Is.EqualTo(("0 12 12", 1)));
    }

    [Test]
    public void A_summon_with_a_lost_reply_arrives_before_the_next_and_counts_for_gifts()
    {
        using (LossyLine line = new() { LosesReplies = true })
            Summon("char_1summon");
        Summon("char_11summon");
        Assert.That((Held, DataMgr.iCount50), Is.EqualTo(("1800 12 12", 12f)));

        static void Summon(string button)
        {
            Click(button);
            Click("all_usedia");
        }
    }

    [Test]
    public void Summoning_again_uses_the_event_of_the_last_summon()
    {
        Click("char_storeevent");
        using (LossyLine line = new("dia") { LosesReplies = true })
        {
            Click("char_1summon");
            Click("all_usedia");
            Click(Screen.goPanelCharBuy.Find<SummonPanel>()!.Banner.After);
        }
        Until(() => Opened == Reveal);
        PressBack();
        Click("char_moresummon");
        Assert.That((Player.GameDia, Summoned.Contains("eventb")), Is.EqualTo(((BigInteger)3600, false)));
    }

    /// <summary>The reply with the first copy of each got lost for good. With the next copy the hero must still join.</summary>
    [Test]
    public void Summoned_heroes_join_also_if_the_server_counts_them_as_copies()
    {
        OnServer(player => Array.ForEach(player.Characters, who => who.Level = Math.Max(1, who.Level)));
        Click("char_11summon");
        Click("all_usedia");
        Assert.That(DataMgr.charDataList.Where((character, index) => character.GetCnt > 0 && (character.Level < 1 || !DataMgr.iCharHaveList.Contains(index))), Is.Empty);
    }

    /// <summary>The reply with the first copy comes late, when the hero has already joined in another way.</summary>
    [Test]
    public void An_owned_hero_keeps_his_levels_after_a_summon()
    {
        OnServer(player => Array.ForEach(player.Characters, who => who.Level = 0));
        foreach (var character in DataMgr.charDataList)
            (character.Level, character.BestLevel, character.ReinStep) = (50, 60, 7);
        Click("char_11summon");
        Click("all_usedia");
        Assert.That(DataMgr.charDataList.Select(character => (character.Level, character.BestLevel, character.ReinStep)), Is.All.EqualTo((50, 60, 7)));
    }

    [Test]
    public void A_refused_summon_costs_nothing()
    {
        var came = Came;
        OnServer(player => player.Play.GameDia = 100); // spent on another device
        Click("char_1summon");
        Click("all_usedia");
        Assert.That((Summoned, Opened, Came), Is.EqualTo((General + " 7", "QzPp2Button", came)));
        Click("all_ok");

        StopServer();
        Click("char_1summon");
        Click("all_usedia");
        Assert.That((Messages.Last(), Opened, Came, CharMgr.curMgr!.bLoading), Is.EqualTo((LocalizationText.GetText("msg_networknst"), "", came, false)));
    }

    [TestCase(9, "char_1summon", 0)]
    [TestCase(49, "char_11summon", 2, 0)]
    public void The_tenth_summon_sends_a_present(int before, string button, params int[] gifts)
    {
        Give(player => player.Summoned[0] = before);
        Screen.GoToGacha();
        DataMgr.mailDataList.Clear();
        Click(button);
        Click("all_usedia");
        Assert.That(DataMgr.mailDataList, Has.Count.EqualTo(1), "the mailbox is marked");
        OnServer(player => Assert.That(player.Mails.Where(mail => mail.Title == "mailtitle_summons").Select(mail => (mail.ItemType1, mail.SubType1)),
            Is.EquivalentTo(gifts.Select(gift => (DataMgr.gachfiftyDataList![gift].ItemType, DataMgr.gachfiftyDataList[gift].SubType)))));
        Assert.That(Texts, Does.Contain("10/50"));
    }
}
