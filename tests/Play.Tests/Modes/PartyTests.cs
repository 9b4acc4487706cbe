using Engine;
using Game;

namespace Play.Tests.Modes;

class PartyTests : Playing
{
    PartyPlaces places = null!;

    /// <summary>The heroes in the slots, by their index in the table of characters.</summary>
    string Party => string.Join(' ', places.Children.OfType<PartyPlace>().Select(place => place.Hero == null ? "-" : $"{DataMgr.CharIDToIndex(place.Hero.ID)}"));

    [SetUp]
    public void OwnTen() => Give(player =>
    {
        foreach (var character in player.Characters.Take(10))
            character.Level = 1;
    });

    void Open(int mode, params int[] party)
    {
        int[] chosen = [.. party.Select(index => index < 0 ? -1 : DataMgr.charDataList[index].ID)];
        Preferences.SetText(Global.PREFS_PartyBoss, Json.Write(new PartyChar(chosen)));
        DataMgr.LoadPvpData(new() { ID = 1 }, new() { BattleChar0 = new PartyChar(chosen).chars });
        PartyMgr.SOpenPartySettings(mode);
        World.RunFrames(12);
        places = Screen.goPanelParty.Children.First(view => view.Active).Find<PartyPlaces>()!;
    }

    Button Card(int index) => Screen.goPanelParty.Tree().OfType<HeroCard>().Where(card => card.IsLive).ElementAt(index);

    /// <summary>Presses a slot and releases over another after some seconds.</summary>
    void Pull(int from, int to, float seconds = 0)
    {
        var (start, end) = (places.Children[from].WorldPosition, places.Children[to].WorldPosition);
        Input.Pointer(start.X, start.Y, Phase.Began);
        World.RunFrames(1 + (int)(seconds * World.FrameRate));
        Input.Pointer(end.X, end.Y);
        World.RunFrames(1);
        Input.Pointer(end.X, end.Y, Phase.Ended);
        World.RunFrames(2);
    }

    [Test]
    public void Heroes_can_be_dragged_between_slots([Values(PartyMgr.MODE_BOSS, PartyMgr.MODE_PVP)] int mode)
    {
        Open(mode, 0, 1, 2);
        foreach (var (from, to, seconds, party) in new[]
        {
            (0, 5, 0f, "- 1 2 - - 0 - -"), // a quick drag onto an empty slot
            (1, 2, 0.5f, "- 2 1 - - 0 - -"), // two heroes change places
            (2, 2, 0.5f, "- 2 1 - - 0 - -"), // held and released in the same slot
            (0, 2, 0.5f, "- 2 1 - - 0 - -"), // a drag from an empty slot
            (2, 2, 0, "- 2 - - - 0 - -"), // a short press removes the hero
        })
        {
            Pull(from, to, seconds);
            Assert.That(Party, Is.EqualTo(party), $"{from} to {to}");
        }
    }

    [Test]
    public void A_sign_tells_which_party_fights_in_the_arena()
    {
        Open(PartyMgr.MODE_PVP, 0, 1);
        DataMgr.pvpPlayData.BattleChar1 = new PartyChar([.. DataMgr.charDataList[2..5].Select(hero => hero.ID)]).chars;
        Screen.ClosePanelParty();
        PartyMgr.SOpenPartySettings(PartyMgr.MODE_PVP);
        Click("2");
        Assert.That(Fighting(), Is.EqualTo("1"));
        Click("all_presetsave");
        Click("all_yes");
        Assert.That(Fighting(), Is.EqualTo("2"));

        string Fighting()
            => Screen.goPanelParty.Tree().OfType<Tab>().Single(tab => tab.Children.OfType<Sprite>().Any(sign => sign.Picture == "menu_pvp")).Text;
    }

    /// <summary>
    /// Each slot has a share of the cooldown that its hero waits at first, here 20% and 50%. A slot with a hero shows it in seconds.
    /// </summary>
    [Test]
    public void An_arena_slot_shows_when_its_hero_first_uses_his_skill()
    {
        Open(PartyMgr.MODE_PVP, 0);
        var cooldown = DataMgr.skillDataList[DataMgr.charDataList[0].ActiveSkill].ReuseTime;
        Assert.That((Tells("efcs_skcool", cooldown * 0.2f), Texts.Any(text => text.EndsWith(" 50%"))), Is.EqualTo((true, true)), () => string.Join(" | ", Texts));
    }

    [Test]
    public void The_boss_challenge_has_its_own_party()
    {
        Open(PartyMgr.MODE_PVP, 0, 1);
        Screen.ClosePanelParty();
        Open(PartyMgr.MODE_BOSS, 2);
        Assert.That(Party, Is.EqualTo("2 - - - - - - -"));
    }

    [Test]
    public void A_party_is_put_together_from_the_list()
    {
        Open(PartyMgr.MODE_BOSS, 1, -1, 3);
        Assert.That((Party, Guide("all_enter").IsEnabled), Is.EqualTo(("1 - 3 - - - - -", false)));
        Click(Card(2));
        Click(Card(3));
        Assert.That(Texts, Does.Not.Contain(LocalizationText.GetText("all_combatin")), "with a menu open, a press elsewhere only closes it");
        Click(Card(2));
        Click("all_combatin");
        Assert.That((Party, Guide("all_enter").IsEnabled), Is.EqualTo(("1 5 3 - - - - -", true)), "the hero takes the first empty slot");
        for (var card = 3; card < 9; card++)
        {
            Click(Card(card));
            Click("all_combatin");
        }
        Assert.That((Party.Contains('-'), Tells("msg_maxbattle", 8)), Is.EqualTo((false, true)), "the ninth");
    }

    [TestCase(PartyMgr.MODE_BOSS, "all_enter")]
    [TestCase(PartyMgr.MODE_PVP, "all_partysave")]
    [TestCase(PartyMgr.MODE_PVP, "all_presetsave")]
    public void A_disabled_button_tells_how_many_heroes_a_party_needs(int mode, string key)
    {
        Open(mode, 0, 1);
        Finger.Press(Guide(key));
        Assert.That((Guide(key).IsEnabled, Tells("msg_minbattle", 3)), Is.EqualTo((false, true)));
    }

    [Test]
    public void A_new_star_doesnt_change_the_order_of_the_arrows()
    {
        Open(PartyMgr.MODE_BOSS, 0, 1, 2);
        Click(Card(6));
        Click("all_info");
        var heroes = CharMgr.curMgr!;
        List<int> seen = [heroes.iCurChar];
        heroes.CurChar.CurStar++;
        PartyMgr.SChangePartyStar(heroes.iCurChar);
        PartyMgr.SCheckPartyRefresh();
        for (var i = 1; i < 10; i++)
        {
            heroes.NextCharInfoPp();
            World.RunFrames(3);
            seen.Add(heroes.iCurChar);
        }
        Assert.That(seen, Is.Unique);
    }

    /// <summary>The season ends while a dialog asks whether to save the party.</summary>
    [Test]
    public void Confirming_a_question_after_its_screen_closed_changes_nothing()
    {
        Open(PartyMgr.MODE_BOSS, 0, 1, 2);
        var night = PartyMgr.SGetParty();
        Screen.ClosePanelParty();
        Open(PartyMgr.MODE_PVP, 3, 4, 5);
        Click("all_partysave");
        Screen.ClosePanelParty();
        _ = NewRequests;
        Click("all_yes");
        Assert.That(NewRequests, Is.Empty);
        PartyMgr.SOpenPartySettings(PartyMgr.MODE_BOSS);
        Assert.That(PartyMgr.SGetParty(), Is.EqualTo(night));
    }

    static Button Guide(string key) => World.Root.Tree().OfType<Button>().Last(button => button.IsLive && button.Key == key);

    static bool Tells(string key, params object[] values) => Texts.Contains(LocalizationText.GetText(key, values));

    [TestCase("", true)]
    [TestCase("{\"chars\":[1,2]", true)]
    [TestCase("{\"chars\":[99999,0,0]}", false)]
    public void Without_its_own_party_the_boss_challenge_uses_that_of_the_campaign(string kept, bool isNone)
    {
        Preferences.SetText(Global.PREFS_PartyBoss, kept);
        PartyMgr.SOpenPartySettings(PartyMgr.MODE_BOSS);
        World.RunFrames(12);
        Assert.That(PartyMgr.SGetParty().Where(id => id >= 0), isNone ? Is.EqualTo(DataMgr.iCharBattleList.Select(index => DataMgr.charDataList[index].ID)) : Has.Exactly(1).Zero);
        Assert.That(PartyMgr.SGetParty(), Has.Length.EqualTo(8));
    }
}
