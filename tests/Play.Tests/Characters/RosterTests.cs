/*
 * Plays the menu of heroes: buying levels, changing the party, buying slots, summoning and
 * filtering. OwnFirst sets up the player and opens the menu, then the tests click by text key or
 * call CharMgr directly where a click would let too many frames pass or isn't the point. Results
 * are read from the screen, from DataMgr and Player, from the saved rows, and from the requests
 * sent. Several tests hold replies back with a LossyConnection to check that a purchase is paid
 * once and reaches the screen that is current when the reply comes.
 */
using Engine;
using Game;

namespace Play.Tests.Characters;

/// <summary>The menu of heroes: the party, and the waiting room with all owned heroes.</summary>
class RosterTests : Playing
{
    Node HeroMenu => Screen.MenuPanels[GameUIMgr.Menu_Char];

    /// <summary>
    /// Keeps the order of the tree and takes only live nodes, so an index into the result means a
    /// place among those on display. The array is a snapshot and must be fetched again after the
    /// menu changes.
    /// </summary>
    T[] Visible<T>() where T : Node => [.. HeroMenu.Tree().OfType<T>().Where(node => node.IsLive)];

    /// <summary>Gives the player the first heroes of the table. Three of them are in the party.</summary>
    void OwnFirst(int count, Action<Server.Player>? change = null)
    {
        ChangePlayer(player =>
        {
            for (var i = 0; i < count; i++)
                (player.Characters[i].Level, player.Characters[i].CharState) = (1, i < 3 ? Global.CSTATE_Battle : Global.CSTATE_NONE);
            // Only the level is cleared, which is enough to take a hero away. The party state of
            // such a row may stay as it was.
            foreach (var other in player.Characters[count..])
                other.Level = 0;
            // Runs last, so a test can override what was set above.
            change?.Invoke(player);
        });
        // Opened after the change, so the menu shows the new heroes.
        Screen.GoToChar();
    }

    [Test]
    public void Gold_buys_levels_for_one_hero_or_the_whole_party()
    {
        OwnFirst(3);
        // Emptied first, so that exactly one level can be paid and the gold ends at 0.
        Player.GameGold = 0;
        GameMgr.AddGold(1100); // the price of one level
        var row = Visible<HeroRow>()[0];
        int VisibleButtons() => row.Tree().OfType<Button>().Count(button => button.IsLive);
        // The first row needn't be the first hero of the table. The others stay at level 1, so the
        // maximum is the level of the one who was trained.
        int HighestLevel() => DataMgr.Deployed.Max(hero => hero.Level);
        Assert.That(VisibleButtons(), Is.EqualTo(1), "only the button for one level");
        Click("all_lvup", row);
        Assert.That((HighestLevel(), $"{Player.GameGold}"), Is.EqualTo((2, "0")));
        GameMgr.AddGold(BigInteger.WithZeros(1, 9));
        // Two single levels lead from 2 to 4, and the button for ten then leads to 14.
        Click("all_lvup", row);
        Click("all_lvup", row);
        Clock.Scale = 4;
        Click("x10", row);
        Assert.That(HighestLevel(), Is.EqualTo(14));
        // One real second is four seconds of game time here. The buttons are gone after three real
        // seconds, so a timer running on game time would have hidden them already.
        World.RunFrames(World.FrameRate);
        Assert.That(VisibleButtons(), Is.GreaterThan(1), "the buttons for more levels stay as long at a higher game speed");
        World.RunFrames(2 * World.FrameRate);
        Assert.That(VisibleButtons(), Is.EqualTo(1), "the buttons for more levels disappear by themselves");

        GameMgr.AddGold(BigInteger.WithZeros(1, 70));
        var thousandLevels = LocalizationText.GetText("party_lvupall", 1000);
        Click(thousandLevels);
        Click(thousandLevels); // the first press leads from level 14 to 1,014, and a cap can be higher
        // The cap depends on the stars, so each hero is compared with his own.
        Assert.That(DataMgr.Deployed.Select(hero => hero.Level), Is.EqualTo(DataMgr.Deployed.Select(hero => DataMgr.constData.ar_CharMaxLevel[hero.CurStar])));
        Assert.That(Texts.Count(text => text == "MAX"), Is.EqualTo(4), "on the buttons of the three heroes and of the whole party");
    }

    [Test]
    public void Levels_are_saved_together_with_the_gold_they_cost()
    {
        OwnFirst(3);
        Player.GameGold = 100_000;
        CharMgr.curMgr!.LvUpGold(row: 0, step: 1); // ten levels
        // Taken after the purchase, since the save has to show what is left.
        var gold = Player.GameGold;
        World.RunFrames(World.FrameRate);
        Assert.That(ConnectDBMgr.GetPlayData().GameGold, Is.EqualTo(gold));
        // Ten levels on top of the first make 11. If only one of the two were saved, the player
        // would lose gold or get levels for nothing.
        Assert.That(ConnectDBMgr.GetCharData().Where(row => row.CharState == Global.CSTATE_Battle).Max(row => row.Level), Is.EqualTo(11));
    }

    [Test]
    public void A_change_of_the_party_also_changes_the_battle()
    {
        // Three heroes in four slots leave room for exactly one more.
        OwnFirst(6, player => player.Play.BattleSlot = 4);
        Click("all_waitroom");
        // Remembers the order before the first change. The cards are found by it, and it must hold
        // as long as the list stays open.
        var cards = CharMgr.curMgr!.WaitList.ToArray();
        // The steps build on each other: hero 3 takes the last slot, so 4 is refused; releasing 0
        // leaves three, the fewest allowed, so 1 has to stay.
        foreach (var (hero, button, party, message) in new[]
        {
            (3, "all_arrange", "0 1 2 3", ""),
            (4, "all_arrange", "0 1 2 3", "msg_nocharslot"),
            (0, "all_release", "1 2 3", ""),
            (1, "all_release", "1 2 3", "msg_minbattle"),
        })
        {
            Click(Visible<HeroCard>()[Array.IndexOf(cards, hero)]);
            Click(button);
            Assert.That(string.Join(' ', DataMgr.iCharBattleList), Is.EqualTo(party), $"{hero} {button}");
            Assert.That(CharMgr.curMgr.WaitList, Is.EqualTo(cards), "no card moves under the finger");
            if (message != "")
            {
                Assert.That(Texts, Does.Contain(LocalizationText.GetText(message, Global.CNT_BattleMin)));
                Click("all_ok");
            }
        }
        Until(() => BattleMgr.curMgr!.HasParty(DataMgr.iCharBattleList) && !GameMgr.curMgr!.bStageChange);
        // The level is checked too, because a hero who isn't owned can still carry the party state
        // in his row.
        Assert.That(ConnectDBMgr.GetCharData().Count(row => row is { CharState: Global.CSTATE_Battle, Level: > 0 }), Is.EqualTo(3), "heroes of the party in the save file");
        PressBack();
        Click("all_waitroom");
        // Only opening the list anew sorts it. The order within the party doesn't matter here.
        Assert.That(CharMgr.curMgr.WaitList.Take(3), Is.EquivalentTo(DataMgr.iCharBattleList), "the party comes first");
    }

    /// <summary>The stage must not restart with each change of the party, only once when the list is closed.</summary>
    [Test]
    public void The_battle_changes_only_after_the_hero_list_was_closed()
    {
        OwnFirst(6, player => player.Play.BattleSlot = 4);
        Click("all_waitroom");
        // Waits for the battle to be ready first, or a stage change from the start could be taken
        // for one caused by the party.
        UntilBattleIsReady();
        CharMgr.curMgr!.BtnSetBattlePressedAt(3);
        World.RunFrames(2 * World.FrameRate);
        // After two seconds the stage has neither begun to change nor taken in hero 3.
        Assert.That((GameMgr.curMgr!.bStageChange, BattleMgr.curMgr!.HasParty(DataMgr.iCharBattleList)), Is.EqualTo((false, false)));
        PressBack();
        // Measures how long the change takes once it is allowed. Had it taken longer than two
        // seconds, the check before would have proved nothing.
        var closedAt = Clock.RealTime;
        Until(() => BattleMgr.curMgr!.HasParty(DataMgr.iCharBattleList));
        Assert.That(Clock.RealTime - closedAt, Is.LessThan(2), "the two seconds above were long enough to see a change");
    }

    [Test]
    public void A_full_party_offers_another_slot()
    {
        // All three slots are taken, so hero 4 can join only after another slot is bought.
        OwnFirst(5, player => (player.Play.BattleSlot, player.Play.GameDia) = (3, 1000));
        var offer = Visible<Button>().First(button => button.Key == "all_addslot");
        var list = HeroMenu.Find<Scroll>()!;
        Click((Button)HeroMenu.Find("more places")!);
        Assert.That(LowerEdgeOf(offer), Is.GreaterThan(LowerEdgeOf(list)), "the list has scrolled to the offer");
        CharMgr.curMgr!.BtnCharInfoPressedAt(4);
        // One chain of presses: joining is refused for want of a slot, the offer is accepted, the
        // price is paid. Hero 4 then joins without being asked for again.
        foreach (var button in new[] { "all_arrange", "all_addslot", "all_usedia" })
            Click(button);
        Assert.That((Player.BattleSlot, string.Join(' ', DataMgr.iCharBattleList)), Is.EqualTo((4, "0 1 2 4")), "the hero for whom the slot was bought is in it");
        Assert.That(Texts, Has.Member(LocalizationText.GetText("all_release")), "the hero's page now offers to remove him from the party");

        // A node's position is its middle and Y grows upwards: at 100 with a height of 40 the
        // lower edge is 80. A higher edge than the list's means the offer isn't cut off below.
        static float LowerEdgeOf(Node node) => node.WorldPosition.Y - node.Height / 2;
    }

    /// <summary>The game screen was opened anew, as after a fight in another scene, before the reply came.</summary>
    [Test]
    public void A_late_reply_updates_the_current_screen()
    {
        OwnFirst(5, player => (player.Play.BattleSlot, player.Play.GameDia) = (3, 1000));
        using LossyConnection connection = new(Global.URL_CharSlot) { LosesReplies = true };
        CharMgr.curMgr!.BtnSetBattlePressedAt(4);
        foreach (var button in new[] { "all_addslot", "all_usedia" })
            Click(button);
        // Replaces the manager that sent the request, which is why curMgr is read again below.
        // Replies are let through only after this.
        OpenGameScreen();
        connection.LosesReplies = false;
        Until(() => Player.BattleSlot == 4);
        Assert.That(CharMgr.curMgr!.Party.Count(), Is.EqualTo(4));
    }

    [Test]
    public void Closing_the_summons_returns_to_the_hero_list_with_the_new_heroes()
    {
        OwnFirst(3, player => player.Play.GameDia = 5000);
        // Opened from the party first and later from the waiting room, since closing has to return
        // to the list it came from.
        Click("char_summon");
        PressBack();
        Assert.That(Visible<HeroRow>(), Has.Length.EqualTo(3));
        Click("all_waitroom");
        Click("char_summon");
        Click("char_11summon");
        Click("all_usedia");
        // Each press of the back key advances the summons by one stage, so the loop runs until the
        // screen has closed itself.
        while (Screen.bPnCharBuy)
        {
            UntilIdle();
            BackgroundJob.Finish(); // pictures are read on another thread
            PressBack(); // skips, turns the cards, closes
        }
        Assert.That(Visible<HeroCard>(), Has.Length.GreaterThan(3));
        Assert.That(CharMgr.curMgr!.WaitList, Is.EquivalentTo(DataMgr.iCharHaveList));
    }

    /// <summary>The mark must also survive a fight in another scene.</summary>
    [Test]
    public void New_heroes_are_marked_until_their_list_was_seen()
    {
        OwnFirst(3);
        // Hero 5 isn't among the three owned, so he counts as new.
        CharMgr.curMgr!.PostCharGet(bdupchar: false, icharindex: 5, icharcnt: 1, bKanoNewChar: false);
        OpenGameScreen();
        Screen.GoToChar();
        // The first visit shows one mark, and closing the list clears it for the second.
        foreach (var marks in new[] { 1, 0 })
        {
            Click("all_waitroom");
            Assert.That(Visible<Badge>(), Has.Length.EqualTo(marks));
            PressBack();
        }
    }

    [Test]
    public void A_party_slot_costs_diamonds_once()
    {
        OwnFirst(3, player => (player.Play.BattleSlot, player.Play.GameDia) = (4, 1000));
        HeroMenu.Find<Scroll>()!.ToEnd();
        string State() => $"{Player.BattleSlot} slots, {Player.GameDia} diamonds";
        // The fifth slot costs 400 and the sixth 800. Cancelling sends nothing, buying leaves 600,
        // and with 600 the next one can't be paid, so again nothing is sent.
        foreach (var (buttons, requests, state) in new[]
        {
            ("all_addslot all_cancel", "", "4 slots, 1000 diamonds"),
            ("all_addslot all_usedia", "/data/char/buyslot", "5 slots, 600 diamonds"),
            ("all_addslot all_ok", "", "5 slots, 600 diamonds"), // 800 are too many: the shop is offered
        })
        {
            foreach (var button in buttons.Split(' '))
                Click(button);
            Assert.That((TakeRequests(), State()), Is.EqualTo((requests, state)), buttons);
        }
        using (LossyConnection connection = new() { LosesReplies = true })
        {
            // The balance exists on the server and in the game, and both must be raised for the
            // purchase to go through.
            OnServer(player => player.Play.GameDia = 2000);
            Player.GameDia = 2000;
            Click("all_addslot");
            Click("all_usedia");
            connection.LosesReplies = false;
            // Pressing again sends a second request, but the server has already sold the slot. The
            // result is one slot and 2000 - 800 = 1200 diamonds, not two slots.
            Click("all_addslot");
            Click("all_usedia");
        }
        Assert.That((TakeRequests(), State()), Is.EqualTo(("/data/char/buyslot, /data/char/buyslot", "6 slots, 1200 diamonds")), "the retry gets the lost reply");
        // The server must agree with the game, or the next reply would bring other numbers.
        OnServer(player => Assert.That(player.Play.BattleSlot, Is.EqualTo(6)));
    }

    /// <summary>
    /// The first reply got lost, and the player opens the price again. If a retry brought the reply now, his press would buy the next slot, which costs twice as
    /// much.
    /// </summary>
    [Test]
    public void A_slot_isnt_bought_for_more_than_the_price_shown()
    {
        OwnFirst(3, player => (player.Play.BattleSlot, player.Play.GameDia) = (4, 2000));
        HeroMenu.Find<Scroll>()!.ToEnd();
        using LossyConnection connection = new(Global.URL_CharSlot) { RepliesToLose = 1 };
        // Buys the fifth slot, whose reply is lost, and opens the price again while it still shows
        // 400.
        foreach (var button in new[] { "all_addslot", "all_usedia", "all_addslot" })
            Click(button);
        for (var frame = 0; frame < 15 * World.FrameRate; frame++) // longer than the pause before a retry
        {
            World.RunFrames(1);
            // Gives any answer time to arrive in each frame, so that a retry sent too early would
            // really take effect.
            Newcomer.WaitForAnswers();
        }
        Click("all_usedia");
        // One payment of 400 leaves 1600. Had the retry come in between, the press would have
        // bought the sixth slot as well and left 800.
        Assert.That((Player.BattleSlot, Player.GameDia), Is.EqualTo((5, (BigInteger)1600)));
    }

    /// <summary>The lost reply is being requested again when the price opens. The retry must wait, and the player pays once.</summary>
    [Test]
    public void A_retry_waits_while_a_price_is_open()
    {
        OwnFirst(3, player => (player.Play.BattleSlot, player.Play.GameDia) = (4, 2000));
        HeroMenu.Find<Scroll>()!.ToEnd();
        using LossyConnection connection = new(Global.URL_CharSlot) { RepliesToLose = 1 };
        Click("all_addslot");
        Click("all_usedia");
        // Catches the moment when a request is on its way, so the price opens before its reply is
        // taken in.
        Until(() => DataMgr.PlayerState.Requests.IsSending);
        CharMgr.curMgr!.BtnBattleSlotPressed(); // at once: Click lets frames pass first, and the reply would come
        Until(() => !WebRequest.IsAnyOpen);
        World.RunFrames(World.FrameRate);
        // The request has ended and a second has passed, yet the slot isn't credited while the
        // price is open.
        Assert.That((Player.BattleSlot, Screen.IsPriceOpen), Is.EqualTo((4, true)));
        Click("all_usedia");
        Assert.That((Player.BattleSlot, Player.GameDia), Is.EqualTo((5, (BigInteger)1600)));
    }

    [Test]
    public void The_filter_applies_only_after_OK()
    {
        const int GroupOfRoles = 2;
        OwnFirst(20);
        // The expected number comes from the table itself, not from the filter under test.
        var healers = DataMgr.charDataList[..20].Count(hero => hero.PType == Global.PTYPE_BACK);
        Screen.OpenCharNone(); // the waiting room, which lists all owned heroes
        OpenFilter();
        FilterMgr.SBtnFilterPressed(GroupOfRoles, Global.PTYPE_BACK);
        // The choice is made but not confirmed, so all twenty are still listed.
        Assert.That(Shown(), Is.EqualTo(20));
        Click("all_ok");
        Assert.That(Shown(), Is.EqualTo(healers));

        OpenFilter();
        FilterMgr.SBtnFilterPressed(GroupOfRoles, Global.PTYPE_MID);
        PressBack();
        Assert.That(Shown(), Is.EqualTo(healers), "closing the filter changes nothing");

        OpenFilter();
        // Resetting takes effect at once, without OK.
        Click("all_reset");
        Assert.That(Shown(), Is.EqualTo(20));

        void OpenFilter()
        {
            Screen.OpenPopupFilter();
            // Waits for the window to stop moving, so that the next press meets its buttons.
            UntilWindowStandsStill();
        }

        static int Shown() => CharMgr.curMgr!.WaitList.Count();
    }
}
