/*
 * Drives the party screen of the arena and the boss challenge through its slots, hero cards, tabs
 * and buttons, and checks which heroes end up in the party. Ten heroes are given before each test.
 * Most tests then call OpenParty, which saves a party, opens the screen and keeps the slots that
 * Party and Drag work on, so neither can be used before it. The tests of missing, damaged or odd
 * saves go through OpenBossParty instead, and ask PartyMgr for the result.
 */
using Engine;
using Game;

namespace Play.Tests.Modes;

class PartyTests : Playing
{
    /// <summary>
    /// Set by OpenParty to the slots of the view that is active at that moment. OpenBossParty
    /// leaves it alone, so its tests must not read Party.
    /// </summary>
    PartyPlaces places = null!;

    /// <summary>The heroes in the slots, by their index in the table of characters, "-" for an empty slot.</summary>
    string Party => string.Join(' ', places.Children.OfType<PartyPlace>().Select(place => NumberOf(place.Hero)));

    /// <summary>
    /// Saved parties hold IDs while the tests name heroes by table index, so this translates back.
    /// </summary>
    static string NumberOf(sCharData? hero) => hero == null ? "-" : $"{DataMgr.CharIDToIndex(hero.ID)}";

    /// <summary>
    /// The tests count on ten heroes: one fills all eight slots and tries a ninth, another steps
    /// through all ten with the arrows.
    /// </summary>
    [SetUp]
    public void GiveTenHeroes() => ChangePlayer(player =>
    {
        foreach (var character in player.Characters.Take(10))
            character.Level = 1;
    });

    /// <summary>Opens the party screen of a mode, which has saved this party.</summary>
    /// <param name="party">Indexes in the table of characters, -1 for an empty slot.</param>
    void OpenParty(int mode, params int[] party)
    {
        // Turns indexes into IDs but keeps -1 as it is: 1, -1, 3 becomes the ID of hero 1, -1, the
        // ID of hero 3.
        PartyChar saved = new([.. party.Select(index => index < 0 ? -1 : DataMgr.charDataList[index].ID)]);
        Preferences.SetText(Global.PREFS_PartyBoss, Json.Write(saved));
        // Both modes get the party, the boss challenge from the preferences and the arena from its
        // play data, so the mode only decides which screen opens.
        DataMgr.LoadPvpData(new() { ID = 1 }, new() { BattleChar0 = saved.chars });
        PartyMgr.SOpenPartySettings(mode);
        World.RunFrames(12); // the figures of the party appear one a frame
        places = Screen.goPanelParty.Children.First(view => view.Active).Find<PartyPlaces>()!;
    }

    /// <summary>A visible card in the list of heroes.</summary>
    Button Card(int index) => Screen.goPanelParty.Tree().OfType<HeroCard>().Where(card => card.IsLive).ElementAt(index);

    /// <summary>Presses a slot and releases over another after some seconds.</summary>
    void Drag(int from, int to, float seconds)
    {
        // Both positions are read before the press, so that nothing the drag moves can shift the
        // target.
        var (start, end) = (places.Children[from].WorldPosition, places.Children[to].WorldPosition);
        Input.Pointer(start.X, start.Y, Phase.Began);
        // Even 0 seconds leaves one frame with the pointer down; 0.5 adds half a second of frames.
        World.RunFrames(1 + (int)(seconds * World.FrameRate));
        Input.Pointer(end.X, end.Y);
        // The move gets a frame of its own, so that the game sees the pointer over the target
        // before the release.
        World.RunFrames(1);
        Input.Pointer(end.X, end.Y, Phase.Ended);
        World.RunFrames(2);
    }

    /// <summary>
    /// Each drag starts from the party that the one before left, so the order of the steps matters.
    /// </summary>
    [Test]
    public void Heroes_can_be_dragged_between_slots([Values(PartyMgr.MODE_BOSS, PartyMgr.MODE_PVP)] int mode)
    {
        OpenParty(mode, 0, 1, 2);
        Drag(from: 0, to: 5, seconds: 0);
        Assert.That(Party, Is.EqualTo("- 1 2 - - 0 - -"), "a quick drag onto an empty slot");
        Drag(from: 1, to: 2, seconds: 0.5f);
        Assert.That(Party, Is.EqualTo("- 2 1 - - 0 - -"), "two heroes change places");
        Drag(from: 2, to: 2, seconds: 0.5f);
        Assert.That(Party, Is.EqualTo("- 2 1 - - 0 - -"), "held and released in the same slot");
        Drag(from: 0, to: 2, seconds: 0.5f);
        Assert.That(Party, Is.EqualTo("- 2 1 - - 0 - -"), "a drag from an empty slot");
        // Only the time differs from the earlier drag within slot 2: held for half a second the
        // hero stays, released at once he goes.
        Drag(from: 2, to: 2, seconds: 0);
        Assert.That(Party, Is.EqualTo("- 2 - - - 0 - -"), "a short press removes the hero");
    }

    [Test]
    public void A_sign_tells_which_party_fights_in_the_arena()
    {
        OpenParty(PartyMgr.MODE_PVP, 0, 1);
        // The second party gets the heroes 2, 3 and 4. It is set after the screen was first
        // opened, so the screen is closed and opened again to show it.
        DataMgr.pvpPlayData.BattleChar1 = new PartyChar([.. DataMgr.charDataList[2..5].Select(hero => hero.ID)]).chars;
        Screen.ClosePanelParty();
        PartyMgr.SOpenPartySettings(PartyMgr.MODE_PVP);
        Click("2");
        Assert.That(TabWithSign(), Is.EqualTo("1"));
        Click("all_partysave");
        Click("all_yes");
        // Party 1 begins with hero 0 and party 2 with hero 2, so a save into the wrong party would
        // give 2 here.
        Assert.That(DataMgr.CharIDToIndex(DataMgr.pvpPlayData.BattleChar0[0]), Is.Zero, "the other party stays as it was");
        Click("all_presetsave");
        Click("all_yes");
        Assert.That(TabWithSign(), Is.EqualTo("2"));

        string TabWithSign()
        {
            // Single also fails if no tab or more than one has the sign.
            var sign = Screen.goPanelParty.Tree().OfType<Sprite>().Single(sprite => sprite is { Picture: "menu_pvp", Parent: Tab });
            return ((Tab)sign.Parent!).Text;
        }
    }

    /// <summary>
    /// Each slot has a share of the cooldown that its hero waits at first, here 20% and 50%. A slot with a hero shows it in seconds.
    /// </summary>
    [Test]
    public void An_arena_slot_shows_when_its_hero_first_uses_his_skill()
    {
        OpenParty(PartyMgr.MODE_PVP, 0);
        var cooldown = DataMgr.skillDataList[DataMgr.charDataList[0].ActiveSkill].ReuseTime;
        Assert.That(ShowsText("efcs_skcool", cooldown * 0.2f), "the slot with a hero");
        Assert.That(Texts, Has.Some.EndsWith(" 50%"), "an empty slot");
    }

    [Test]
    public void An_ability_raised_on_a_heros_page_counts_in_the_power_of_the_arena_party()
    {
        OpenParty(PartyMgr.MODE_PVP, 0, 1, 2);
        var power = PvpMgr.SCalcFriendlyBattlePow();
        Click(Card(0));
        Click("all_info");
        var heroes = CharMgr.curMgr!;
        // Pays for exactly one raise from level 0.
        DataMgr.playData.GameReinPoint = DataMgr.CalcCharAbilPrice(iabilindex: 0, iabillevel: 0);
        heroes.BtnAbilUpPressed(0);
        // The level may rise some frames after the press, and the power must not be compared
        // before.
        Until(() => heroes.CurChar.arAbilLevel[0] > 0);
        PressBack();
        Assert.That(PvpMgr.SCalcFriendlyBattlePow(), Is.GreaterThan(power));
    }

    [Test]
    public void The_boss_challenge_has_its_own_party()
    {
        OpenParty(PartyMgr.MODE_PVP, 0, 1);
        Screen.ClosePanelParty();
        // Hero 2 is saved just before the screen opens, so heroes 0 and 1 here would be left over
        // from the arena.
        OpenParty(PartyMgr.MODE_BOSS, 2);
        Assert.That(Party, Is.EqualTo("2 - - - - - - -"));
    }

    [Test]
    public void A_party_is_put_together_from_the_list()
    {
        // The gap in slot 1 shows where a new hero goes, and two heroes are one too few for the
        // enter button.
        OpenParty(PartyMgr.MODE_BOSS, 1, -1, 3);
        Assert.That((Party, ButtonWith("all_enter").IsEnabled), Is.EqualTo(("1 - 3 - - - - -", false)));
        Click(Card(2));
        Click(Card(3));
        Assert.That(ShowsText("all_combatin"), Is.False, "with a menu open, a press elsewhere only closes it");
        // The press on card 3 only closed the menu of card 2, so it has to be opened again.
        Click(Card(2)); // the hero with index 5
        Click("all_combatin");
        Assert.That((Party, ButtonWith("all_enter").IsEnabled), Is.EqualTo(("1 5 3 - - - - -", true)), "the hero takes the first empty slot");
        // Three of eight slots are taken. Cards 3 to 7 fill the other five, and card 8 is the
        // ninth hero, who is refused.
        for (var card = 3; card < 9; card++)
        {
            Click(Card(card));
            Click("all_combatin");
        }
        Assert.That(Party, Does.Not.Contain('-'));
        Assert.That(ShowsText("msg_maxbattle", 8), "there is no slot for a ninth");
    }

    [TestCase(PartyMgr.MODE_BOSS, "all_enter")]
    [TestCase(PartyMgr.MODE_PVP, "all_partysave")]
    [TestCase(PartyMgr.MODE_PVP, "all_presetsave")]
    public void A_disabled_button_tells_how_many_heroes_a_party_needs(int mode, string key)
    {
        OpenParty(mode, 0, 1);
        Finger.Press(ButtonWith(key));
        Assert.That(ButtonWith(key).IsEnabled, Is.False);
        Assert.That(ShowsText("msg_minbattle", 3));
    }

    [Test]
    public void A_new_star_doesnt_change_the_order_of_the_arrows()
    {
        OpenParty(PartyMgr.MODE_BOSS, 0, 1, 2);
        Click(Card(6)); // any hero
        Click("all_info");
        var heroes = CharMgr.curMgr!;
        List<int> seen = [heroes.iCurChar];
        heroes.CurChar.CurStar++;
        PartyMgr.SChangePartyStar(heroes.iCurChar);
        PartyMgr.SCheckPartyRefresh();
        // Nine steps and the first hero make ten entries. If the new star reordered the heroes on
        // the way, the arrows could come back to one already seen.
        for (var i = 1; i < 10; i++)
        {
            heroes.NextCharInfoPp();
            World.RunFrames(3);
            seen.Add(heroes.iCurChar);
        }
        Assert.That(seen, Is.Unique, "the arrows lead through all ten heroes");
    }

    /// <summary>The season ends while a dialog asks whether to save the party.</summary>
    [Test]
    public void Confirming_a_question_after_its_screen_closed_changes_nothing()
    {
        OpenParty(PartyMgr.MODE_BOSS, 0, 1, 2);
        var partyBefore = PartyMgr.SGetParty();
        Screen.ClosePanelParty();
        OpenParty(PartyMgr.MODE_PVP, 3, 4, 5);
        Click("all_partysave");
        Screen.ClosePanelParty();
        // Forgets what opening and closing the screens sent, so that only requests caused by the
        // late answer count.
        ForgetRequests();
        Click("all_yes");
        Assert.That(TakeRequests(), Is.Empty);
        // Opened directly, because OpenParty would first save another party.
        PartyMgr.SOpenPartySettings(PartyMgr.MODE_BOSS);
        Assert.That(PartyMgr.SGetParty(), Is.EqualTo(partyBefore));
    }

    /// <param name="saved">The saved party of the boss challenge.</param>
    [TestCase("", TestName = "Without its own party the boss challenge uses that of the campaign")]
    [TestCase("{\"chars\":[1,2]", TestName = "Instead of a damaged party the boss challenge uses that of the campaign")]
    public void The_boss_challenge_can_use_the_party_of_the_campaign(string saved)
    {
        OpenBossParty(saved);
        // Empty slots are negative and are filtered out here; the next check shows that they still
        // count in the length.
        Assert.That(PartyMgr.SGetParty().Where(id => id >= 0), Is.EqualTo(CampaignParty));
        Assert.That(PartyMgr.SGetParty(), Has.Length.EqualTo(PartyChar.Size));
    }

    [Test]
    public void Unknown_and_repeated_heroes_are_left_out_of_a_saved_party()
    {
        // The first ID is unknown and the last repeats the second, so a single 0 remains, in a
        // party of full length.
        OpenBossParty("{\"chars\":[99999,0,0]}");
        Assert.That(PartyMgr.SGetParty().Where(id => id >= 0), Is.EqualTo(new[] { 0 }));
        Assert.That(PartyMgr.SGetParty(), Has.Length.EqualTo(PartyChar.Size));
    }

    /// <summary>
    /// Takes the raw text rather than a party, so that a test can save what the game itself
    /// wouldn't write.
    /// </summary>
    static void OpenBossParty(string saved)
    {
        Preferences.SetText(Global.PREFS_PartyBoss, saved);
        PartyMgr.SOpenPartySettings(PartyMgr.MODE_BOSS);
        World.RunFrames(12); // the figures of the party appear one a frame
    }
}
