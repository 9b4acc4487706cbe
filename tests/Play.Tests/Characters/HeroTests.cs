using Engine;
using Game;
using Server;

namespace Play.Tests.Characters;

/// <summary>Everything on the hero's page that makes a hero stronger.</summary>
class HeroTests : Playing
{
    sCharData firstHero = null!;

    /// <summary>Opens the page of the first hero of the party.</summary>
    /// <param name="change">Changes the player and this hero on the server.</param>
    /// <param name="embers">The player's rebirth points.</param>
    void OpenHeroPage(Action<Player, jCharData> change, BigInteger? embers = null)
    {
        var index = DataMgr.iCharBattleList[0];
        ChangePlayer(player => change(player, player.Characters.First(row => row.ID == DataMgr.charDataList[index].ID)));
        Player.GameReinPoint = embers ?? 0;
        firstHero = DataMgr.charDataList[index];
        CharMgr.curMgr!.BtnCharInfoPressedAt(index);
    }

    /// <param name="buttons">Keys of buttons, and indexes of buttons on the open tab.</param>
    void Press(string buttons)
    {
        foreach (var button in buttons.Split(' '))
            if (int.TryParse(button, out var index))
                Click(HeroTabButtons[index]);
            else
                Click(button);
    }

    /// <param name="state">Describes the state that the steps change.</param>
    /// <param name="steps">Buttons to press, the expected requests, and the expected state after them.</param>
    void PressAndCheck(Func<string> state, params (string Buttons, string Requests, string State)[] steps)
    {
        foreach (var (buttons, requests, stateAfter) in steps)
        {
            Press(buttons);
            Assert.That((TakeRequests(), state()), Is.EqualTo((requests, stateAfter)), buttons);
        }
    }

    /// <summary>Levels of the five abilities, the cap of the first, and the goods that abilities cost.</summary>
    string Abilities
        => $"{string.Join(' ', firstHero.arAbilLevel)}, cap {firstHero.arAbilMaxLevel[0]}, {Player.GameReinPoint} embers, {Player.GameDia} diamonds, {firstHero.SoulCount} souls";

    [Test]
    public void Abilities_cost_rebirth_points_or_diamonds_and_their_caps_souls()
    {
        var priceOfLevel10 = DataMgr.CalcCharAbilPrice(iabilindex: 0, iabillevel: 9);
        OpenHeroPage((player, row) =>
        {
            (row.AbilLevel1, row.AbilMaxLevel1) = (9, 10);
            row.SoulCount = 45;
            player.Play.GameDia = 700;
        }, embers: priceOfLevel10 + 1);
        Press("char_abil"); // the first button raises the attack, the fifth the ability that costs diamonds
        PressAndCheck(() => Abilities,
            ("0", "/data/char/abilup", "10 0 0 0 0, cap 10, 1 embers, 700 diamonds, 45 souls"),
            ("all_release2 all_cancel", "", "10 0 0 0 0, cap 10, 1 embers, 700 diamonds, 45 souls"),
            ("all_release2 all_ok", "/data/char/abilup-max", "10 0 0 0 0, cap 11, 1 embers, 700 diamonds, 15 souls"),
            ("all_ok 4 all_cancel", "", "10 0 0 0 0, cap 11, 1 embers, 700 diamonds, 15 souls"), // "all_ok" closes the report of the new cap
            ("4 all_usedia", "/data/char/abil5lvup", "10 0 0 0 1, cap 11, 1 embers, 200 diamonds, 15 souls"),
            ("4 all_ok", "", "10 0 0 0 1, cap 11, 1 embers, 200 diamonds, 15 souls")); // too few: the shop is offered
    }

    /// <summary>The end of a price table may be missing. Its levels must not become free.</summary>
    [Test]
    public void An_ability_level_without_a_price_cant_be_bought()
    {
        OpenHeroPage((_, _) => { }, embers: 100);
        Press("char_abil");
        var price = DataMgr.constData.arBI_AbilPriceAtk[0];
        try
        {
            DataMgr.constData.arBI_AbilPriceAtk[0] = 0;
            Press("0");
            Assert.That((TakeRequests(), firstHero.arAbilLevel[0], ShowsText("msg_invaliddata")), Is.EqualTo(("", 0, true)));
        }
        finally
        {
            DataMgr.constData.arBI_AbilPriceAtk[0] = price;
        }
    }

    string Stars => $"{firstHero.CurStar} stars, {firstHero.CharCount} copies, {firstHero.SoulCount} souls";

    [Test]
    public void Copies_become_stars_and_then_souls()
    {
        OpenHeroPage((_, row) => (row.CurStar, row.CharCount, row.SoulCount) = (5, 20, 7));
        var copiesLeft = 20 - Copies.Of(firstHero).Need;
        var soulsPerCopy = DataMgr.constData.ar_ConvertSoul[firstHero.BaseStar];
        Press("prom_title");
        var attackBefore = firstHero.CurAtk.ToStringFormat(0);
        PressAndCheck(() => Stars, ("0", "/data/char/star", $"6 stars, {copiesLeft} copies, 7 souls"));
        Assert.That(Texts, Has.Member(attackBefore), "the celebration compares the values");
        Press("all_ok"); // closes the celebration
        Assert.That((firstHero.PasvLevel, BattleMgr.curMgr!.HasParty(DataMgr.iCharBattleList)), Is.EqualTo((1, true)), "the sixth star brings the passive skill, and the party fights on");
        OnServer(player => Assert.That(player.Owned(firstHero.ID).PasvLevel, Is.EqualTo(1), "the server has the skill too, so it is still there after the next start"));
        PressAndCheck(() => Stars,
            ("+ + – all_convert all_cancel", "", $"6 stars, {copiesLeft} copies, 7 souls"),
            ("all_convert all_ok", "/data/char/conv-soul", $"6 stars, {copiesLeft - 1} copies, {7 + soulsPerCopy} souls"));
    }

    [Test]
    public void A_late_reply_about_souls_may_find_the_screen_closed()
    {
        OpenHeroPage((_, row) => (row.CurStar, row.CharCount) = (6, 2));
        using LossyConnection connection = new(Global.URL_CharSoulConvert) { RepliesToLose = 1 };
        Press("prom_title + all_convert all_ok");
        FetchLostRepliesElsewhere();
        Assert.That(Stars, Is.EqualTo($"6 stars, 1 copies, {DataMgr.constData.ar_ConvertSoul[firstHero.BaseStar]} souls"));
    }

    /// <summary>IDs of the gear in the hero's five places; -1 for an empty one.</summary>
    string Gear => string.Join(' ', firstHero.arEquipLevel);

    [Test]
    public void Gear_can_be_chosen_equipped_and_removed()
    {
        OpenHeroPage((player, _) =>
        {
            foreach (var gear in player.Gear.Where(gear => gear.ID is TinSword or TinArmour or CopperSword))
                gear.IHave = 2;
        });
        var gears = DataMgr.gearDataList.Where(gear => gear.IHave > 0 && gear.PType == firstHero.PType).ToArray();
        Assert.That(gears, Has.Length.EqualTo(3), "all three pieces fit the first hero, a tanker");
        Press("char_equip");
        EventSounds.LastPlayed.Clear();
        PressAndCheck(() => Gear,
            ("char_equipset char_equipset", "/data/gear/setgear", "0 -1 -1 -1 -1"), // the first press opens the list of gear, the second puts on the last in it
            ("char_equipunset", "/data/gear/unsetgear", "-1 -1 -1 -1 -1"),
            ("all_equipall", "/data/gear/char/set", "15 1 -1 -1 -1"), // doesn't ask, as nothing is taken off
            ("char_equipunset", "/data/gear/unsetgear", "-1 1 -1 -1 -1"),
            ("all_equipall all_no", "", "-1 1 -1 -1 -1"),
            ("all_equipall all_yes", "/data/gear/char/set", "15 1 -1 -1 -1"),
            ("all_unequipall all_yes", "/data/gear/char/unset", "-1 -1 -1 -1 -1"));
        Assert.That(gears.Select(gear => gear.EquipCount), Is.All.Zero);
        Assert.That(EventSounds.LastPlayed.Keys, Does.Contain("equip"));
        Assert.That(ShownPopups, Is.EqualTo("goPopupCharInfo"));
    }

    [Test]
    public void Rebirth_steps_can_be_bought_in_bulk_up_to_the_limit()
    {
        const int StarCount = 1;
        var maxStep = DataMgr.constData.ar_CharMaxRein[StarCount];
        OpenHeroPage((_, row) => (row.CurStar, row.ReinStep) = (StarCount, maxStep - 3), embers: BigInteger.WithZeros(1, 120));
        var attack = firstHero.CurAtk;
        Press("char_rein"); // the first button buys one step, the fourth up to 1,000
        PressAndCheck(() => $"{maxStep - firstHero.ReinStep} left", ("0", "/data/char/reinup", "2 left"), ("3", "/data/char/reinup", "0 left"));
        Assert.That((firstHero.CurAtk > attack, Texts.Contains("MAX")), Is.EqualTo((true, true)));
        OnServer(player => Assert.That(player.Characters.First(row => row.ID == firstHero.ID).ReinStep, Is.EqualTo(maxStep)));
    }

    /// <summary>Everything that the buttons of the page can change.</summary>
    (string Abilities, string Stars, string Gear) Upgrades => (Abilities, Stars, Gear);

    /// <summary>Each action costs something. Its reply gets lost, and the same button is pressed again.</summary>
    [TestCase("char_abil", "0", "/data/char/abilup", TestName = "An ability")]
    [TestCase("char_abil", "4 all_usedia", "/data/char/abil5lvup", TestName = "An ability for diamonds")]
    [TestCase("prom_title", "0", "/data/char/star", TestName = "A star")]
    [TestCase("char_equip", "char_equipset char_equipset", "/data/gear/setgear", TestName = "Gear put on")]
    [TestCase("char_equip", "char_equipunset", "/data/gear/unsetgear", TestName = "Gear taken off")]
    public void An_upgrade_with_a_lost_reply_is_paid_once(string tab, string buttons, string path)
    {
        OpenHeroPage((player, row) =>
        {
            (row.CurStar, row.CharCount) = (4, 30);
            row.EquipLevel1 = TinSword;
            player.Play.GameDia = 5000;
            foreach (var gear in player.Gear.Where(gear => gear.ID is TinSword or CopperSword))
                gear.IHave = 1;
            player.Gear[TinSword].EquipCount = 1;
        }, embers: 100_000);
        SaveNewerState();
        Press(tab);
        var before = Upgrades;
        using LossyConnection connection = new() { LosesReplies = true };
        Press(buttons);
        Assert.That((TakeRequests(), Upgrades, Messages[^1]), Is.EqualTo((path, before, LocalizationText.GetText("msg_networknst"))));
        connection.LosesReplies = false;
        Press(buttons);
        var after = Upgrades;
        Assert.That(after, Is.Not.EqualTo(before));
        StartAgain();
        Assert.That(Upgrades, Is.EqualTo(after), "the server has made the upgrade once");
    }

    /// <summary>Retries of a lost reply may take long and show nothing, so they must not block buttons.</summary>
    [Test]
    public void Buttons_work_while_a_lost_reply_is_requested_again()
    {
        OpenHeroPage((_, row) => (row.CurStar, row.CharCount) = (4, 30));
        Press("prom_title");
        using LossyConnection connection = new(Global.URL_CharProm) { RepliesToLose = 2 }; // to the press, and to the first retry
        Press("0");
        Until(() =>
        {
            Assert.That(CharMgr.curMgr!.bLoading, Is.False);
            return firstHero.CurStar > 4;
        });
    }

    [Test]
    public void A_new_star_is_reported_after_its_page_was_closed()
    {
        OpenHeroPage((_, row) => (row.CurStar, row.CharCount) = (4, 30));
        Press("prom_title");
        using LossyConnection connection = new(Global.URL_CharProm) { RepliesToLose = 1 };
        Press("0");
        PressBack();
        Until(() => Texts.Contains($"{LocalizationText.GetText(firstHero.Name)}: {LocalizationText.GetText("char_starup", 5)}"));
    }

    /// <summary>The game pays for the ability when its late reply comes. By then a rebirth step was bought with the same points.</summary>
    [Test]
    public void Rebirth_points_never_fall_below_zero()
    {
        OpenHeroPage((_, _) => { }, embers: DataMgr.CalcCharAbilPrice(iabilindex: 0, iabillevel: 0));
        Press("char_abil");
        using LossyConnection connection = new(Global.URL_CharAbilUp) { RepliesToLose = 1 };
        Press("0 char_rein 0");
        Assert.That((firstHero.ReinStep, firstHero.arAbilLevel[0]), Is.EqualTo((1, 0)));
        Until(() => firstHero.arAbilLevel[0] > 0);
        Assert.That(Player.GameReinPoint, Is.EqualTo((BigInteger)0));
    }

    /// <summary>Runs the game for a second, which saves what was played, and then loads the player as the next start does.</summary>
    void StartAgain()
    {
        World.RunFrames(World.FrameRate);
        newcomer.Reload(usesSaveFile: true);
        firstHero = DataMgr.charDataList.First(row => row.ID == firstHero.ID);
    }

    /// <summary>
    /// Writes a save file that counts as newer than the server's state. Otherwise <see cref="StartAgain"/> would lose the rebirth points, which only the game
    /// counts.
    /// </summary>
    static void SaveNewerState()
    {
        Player.LatestConnect = Player.LatestConnect.AddSeconds(5);
        ConnectDBMgr.UpdatePlayData(Player, bnothread: true);
    }

    /// <param name="button">Index of the button on the tab. On that for gear, those of the five slots come first.</param>
    [TestCase("char_abil", 0, "/data/char/abilup")]
    [TestCase("prom_title", 0, "/data/char/star")]
    [TestCase("char_equip", 5, "/data/gear/unsetgear")]
    public void Two_presses_at_once_send_one_request(string tab, int button, string path)
    {
        OpenHeroPage((player, row) =>
        {
            (row.CurStar, row.CharCount, row.EquipLevel1) = (4, 99, TinSword);
            (player.Gear[TinSword].IHave, player.Gear[TinSword].EquipCount) = (1, 1);
        }, embers: 100_000);
        Press(tab);
        var pressed = HeroTabButtons[button];
        OnServer(_ => // the server can't answer before the last press
        {
            pressed.Click();
            pressed.Click();
            World.RunFrames(1);
            pressed.Click();
        });
        Until(() => !CoverMgr.IsCoverOn());
        Assert.That(TakeRequests(), Is.EqualTo(path));
    }

    /// <summary>The server has raised the ability, but the program ended before the reply came.</summary>
    [Test]
    public void An_ability_raised_before_a_kill_is_paid_at_the_next_start()
    {
        OpenHeroPage((_, _) => { }, embers: 1000);
        SaveNewerState();
        OnServer(player => player.Characters.First(row => row.ID == firstHero.ID).AbilLevel1 = 1);
        var price = DataMgr.CalcCharAbilPrice(iabilindex: 0, iabillevel: 0);
        StartAgain();
        Assert.That((firstHero.arAbilLevel[0], Player.GameReinPoint), Is.EqualTo((1, 1000 - price)));
    }
}
