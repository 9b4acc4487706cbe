/*
 * Plays the game up to an open hero's page and checks what the player would see or could press
 * there. A test may first change the player's heroes, then opens the page through CharMgr from the
 * party, the waiting room or the book, and lets frames pass before it reads texts, buttons or
 * popups. The way of opening matters, because it decides which list the arrows follow and whether
 * the hero can be changed. Game data such as DataMgr.charDataList is shared static state, and a
 * test that sets a value the server holds too has to set both.
 */
using Engine;
using Game;

namespace Play.Tests.Characters;

/// <summary>Which hero the hero's page shows, depending on where it was opened, and what can be done there.</summary>
class PageTests : Playing
{
    HeroPage Page => Screen.goPopupCharInfo.Window;

    /// <summary>
    /// Read anew at each use, so a test talks to the manager that is current at that moment.
    /// </summary>
    static CharMgr Heroes => CharMgr.curMgr!;

    /// <summary>The buttons of the open tab that do something: neither tabs nor pictures that can be touched.</summary>
    IEnumerable<Button> ActionButtons => HeroTabButtons.Where(button => button is { Hue: not null } and not Tab);

    /// <summary>Gives the player these heroes only. The first three are in the party.</summary>
    /// <param name="heroes">Their indexes in the table.</param>
    void OwnOnly(params int[] heroes) => ChangePlayer(player =>
    {
        // Walks through the whole table, so heroes owned before are taken away by level 0.
        // OwnOnly(0, 1, 2, 5, 7) puts 0, 1 and 2 in the party, leaves 5 and 7 owned but waiting,
        // and removes the rest.
        foreach (var (index, character) in player.Characters.Index())
        {
            character.Level = heroes.Contains(index) ? 1 : 0;
            // The party is made up of the first three arguments as written, not of the three
            // lowest indexes.
            character.CharState = heroes.Take(3).Contains(index) ? Global.CSTATE_Battle : Global.CSTATE_NONE;
        }
    });

    void OpenTab(int tab)
    {
        // The page learns of the choice first, then the manager shows that tab. The two frames let
        // the new tab appear before ActionButtons or Texts are read.
        Page.Choose(tab);
        Heroes.ShowTab();
        World.RunFrames(2);
    }

    [Test]
    public void The_arrows_go_round_the_list_that_opened_the_page()
    {
        // Three heroes in the party and five owned make the lists differ in length, which shows if
        // the arrows follow the wrong one.
        OwnOnly(0, 1, 2, 5, 7);
        Heroes.BtnCharInfoPressed(row: 0);
        CheckArrows([.. DataMgr.iCharBattleList.OrderBy(CharMgr.GetSortOrder)]);

        Screen.OpenCharNone(); // the waiting room, which lists all owned heroes
        Heroes.BtnCharInfoPressedAt(Heroes.WaitList.First());
        CheckArrows([.. DataMgr.iCharHaveList.OrderBy(CharMgr.GetSortOrder)]);

        // The book is sorted by hero ID, while the page counts in table indexes, hence the
        // conversion.
        int[] book = [.. DataMgr.arICharIDBookSort.Select(DataMgr.CharIDToIndex)];
        OpenFromBook(book[0]);
        CheckArrows(book);

        // Expects the page to be open at list[0] and closes it again, so that the next list starts
        // from an empty screen.
        void CheckArrows(int[] list)
        {
            List<int> seen = [Heroes.iCurChar];
            // Presses once per entry: a list of three yields four values, and the last must be
            // list[0] again. From there one step back has to lead to list[^1].
            while (seen.Count <= list.Length)
            {
                Heroes.NextCharInfoPp();
                World.RunFrames(3);
                seen.Add(Heroes.iCurChar);
            }
            Assert.That(seen, Is.EqualTo(list.Append(list[0])));
            Heroes.PrevCharInfoPp();
            World.RunFrames(3);
            Assert.That(Heroes.iCurChar, Is.EqualTo(list[^1]));
            PressBack();
            Assert.That(ShownPopups, Is.Empty);
        }
    }

    /// <summary>A hero who grows changes places in the list of the party.</summary>
    [Test]
    public void The_arrows_lead_to_all_heroes_while_these_grow()
    {
        OwnOnly(0, 1, 2);
        foreach (var hero in DataMgr.charDataList.Take(3))
            hero.CurStar = Global.STAR_Max; // with equal stars the kindling steps decide on the order
        // Starts at the last row, where moving up matters most. If growing moved a hero to the
        // front and the arrow followed the new order, C in A B C would lead to A, A back to C, and
        // B would never be seen.
        Heroes.BtnCharInfoPressed(row: 2);
        HashSet<int> seen = [];
        for (var i = 0; i < 3; i++)
        {
            seen.Add(Heroes.iCurChar);
            // The hero must grow before the arrow is pressed, or the order would not change under
            // the open page.
            DataMgr.charDataList[Heroes.iCurChar].ReinStep += 10;
            Heroes.ReInitBattleItem(Heroes.iCurChar);
            Heroes.NextCharInfoPp();
            World.RunFrames(3);
        }
        // A set ignores repeats, so a hero visited twice leaves fewer than three.
        Assert.That(seen, Has.Count.EqualTo(3));
    }

    static void OpenFromBook(int index) => CharMgr.SBtnCharInfoLv1PpPressedTypeB(index, infomode: CharMgr.InfoBook);

    [TestCase(HeroPage.KindlingTab, "msg_nocube")]
    [TestCase(HeroPage.SkillsTab, "msg_prepare")]
    [TestCase(HeroPage.AbilitiesTab, "msg_nocube")]
    [TestCase(HeroPage.StarsTab, "msg_noprom")]
    public void A_disabled_button_says_what_is_missing(int tab, string message)
    {
        OwnOnly(0, 1, 2);
        Heroes.BtnCharInfoPressed(row: 0);
        OpenTab(tab);
        // A disabled button still takes the click in order to explain itself. First throws if the
        // tab has no disabled button, so that fails the test too.
        ActionButtons.First(button => !button.IsEnabled).Click();
        World.RunFrames(5);
        Assert.That(Texts, Has.Member(LocalizationText.GetText(message)));
    }

    /// <summary>
    /// Hero 1 is owned and hero 9 isn't. The status text differs, but neither may be changed from
    /// the book.
    /// </summary>
    [TestCase(1, "all_have")]
    [TestCase(9, "all_nothave")]
    public void In_the_book_a_hero_cant_be_changed(int index, string status)
    {
        OwnOnly(0, 1, 2);
        // Enough for every upgrade.
        Player.GameReinPoint = BigInteger.WithZeros(1, 20);
        DataMgr.charDataList[index].CharCount = 99;
        OpenFromBook(index);
        World.RunFrames(5);
        Assert.That(Texts, Does.Contain(LocalizationText.GetText(status)).And.Not.Contain(LocalizationText.GetText("all_arrange")));
        foreach (var tab in new[] { HeroPage.KindlingTab, HeroPage.SkillsTab, HeroPage.AbilitiesTab, HeroPage.GearTab, HeroPage.StarsTab })
        {
            OpenTab(tab);
            // Key and text are joined only so that a failure names the buttons that were wrongly
            // enabled.
            Assert.That(ActionButtons.Where(button => button.IsEnabled).Select(button => $"{button.Key}{button.Text}"), Is.Empty, $"tab {tab}");
        }
    }

    [TestCase(CharMgr.StatBsCh, true)]
    [TestCase(CharMgr.StatPvp, false)]
    public void Gear_adds_nothing_in_the_arena(int stat, bool isBonusShown)
    {
        var hero = DataMgr.charDataList[DataMgr.iCharBattleList[0]];
        const int Slot = 0;
        // The gear has to fit both the slot and the hero's PType, so it is looked up for whoever
        // leads the party list.
        var gear = DataMgr.gearDataList.First(gear => gear.GType == Slot && gear.PType == hero.PType);
        hero.arEquipLevel[Slot] = gear.ID;
        CharMgr.SBtnCharInfoPressedTypeG(DataMgr.iCharBattleList[0], infomode: CharMgr.InfoParty, curstat: stat); // as the party screen does
        OpenTab(HeroPage.GearTab);
        // The name must appear in both cases, which proves that the gear is worn and only its
        // bonus is left out. The format turns 0.25 into "+25%".
        Assert.That((ShowsText(gear.Name), Texts.Contains($"+{gear.EfcValue1:0%}")), Is.EqualTo((true, isBonusShown)));
    }

    [Test]
    public void The_role_is_explained_on_a_panel_around_the_text()
    {
        Heroes.BtnCharInfoPressed(row: 0);
        Heroes.OpenTooltipPType();
        World.RunFrames(1);
        // Single also fails if the panel holds more than one label or none.
        var text = Page.RoleTip.Tree().OfType<Label>().Single();
        Assert.That(Page.RoleTip.Width, Is.GreaterThan(text.Width));
    }

    [Test]
    public void The_back_key_first_shows_the_details_again()
    {
        Heroes.BtnCharInfoPressed(row: 0);
        Click("all_mode"); // shows only the hero
        Assert.That(Texts, Does.Not.Contain(LocalizationText.GetText("all_sd")));
        PressBack();
        Assert.That((ShownPopups, ShowsText("all_sd")), Is.EqualTo(("goPopupCharInfo", true)));
        // Each of these opens something above the page, so the back key has to close that first
        // and leave the page open.
        foreach (var button in new[] { "all_sd", "all_charstory" })
        {
            Click(button);
            PressBack();
            Assert.That(ShownPopups, Is.EqualTo("goPopupCharInfo"), button);
        }
        PressBack();
        Assert.That(ShownPopups, Is.Empty);
    }

    [Test]
    public void A_hero_can_be_set_for_the_home_screen_and_his_voice_replayed()
    {
        OwnOnly(0, 2, 3);
        foreach (var pack in new[] { DataMgr.aniAsset, DataMgr.voiceAsset })
            MarkDownloaded(pack);
        OnServer(player => player.Characters[2].SayoPlay = true); // the hero has said farewell as a partner: listening to that again is rewarded
        var hero = DataMgr.charDataList[2];
        // Server and game keep separate copies of this flag. The line before set the server's,
        // this one sets the game's.
        hero.SayoPlay = true;
        Heroes.BtnCharInfoPressedAt(2);
        IndexMgr.SIndexCharApply(2);
        Click("all_no");
        // TakeRequests also empties the record, so each check sees only what was sent since the
        // one before.
        Assert.That(TakeRequests(), Is.Empty);
        IndexMgr.SIndexCharApply(2);
        Click("all_apply");
        Assert.That((TakeRequests(), Player.IndexChar), Is.EqualTo(("/data/index/charset", hero.ID)));
        IndexMgr.SIndexCharApply(2);
        Click("all_ok");
        Assert.That(TakeRequests(), Is.Empty, "the hero is already on the home screen");

        Click("all_voice");
        using (LossyConnection connection = new() { RepliesToLose = 1 })
        {
            Click("all_get");
            Assert.That((TakeRequests(), hero.SummonGet), Is.EqualTo(("/data2/reward/voice", false)), "the game doesn't know yet that the reward was claimed");
            // The first reply was lost after the server had handled the claim. The button must
            // still work, and the second request must succeed although the reward was already
            // given.
            Click("all_get");
        }
        Assert.That((TakeRequests(), hero.SummonGet, ShowsText("all_getted2")), Is.EqualTo(("/data2/reward/voice", true, true)));
    }

    /// <summary>Copies chosen for conversion into souls belong to one hero; the choice must not stay for the next.</summary>
    [Test]
    public void The_chosen_amount_is_reset_for_the_next_hero()
    {
        OwnOnly(0, 1, 2);
        // All three get the same nine copies, so after the arrow a disabled button can only mean
        // that the amount was reset, not that the next hero has nothing to convert.
        foreach (var hero in DataMgr.charDataList.Take(3))
            (hero.CurStar, hero.CharCount) = (Global.STAR_Max, 9);
        Heroes.BtnCharInfoPressed(row: 0);
        Click("prom_title");
        Click("MAX");
        Assert.That(CanConvert());
        Heroes.NextCharInfoPp();
        World.RunFrames(3);
        Assert.That(CanConvert(), Is.False);

        static bool CanConvert() => Desktop.UiDriver.Find("all_convert")!.IsEnabled;
    }

    /// <summary>Otherwise the player would see the hero whose page was open last for a frame or two.</summary>
    [Test]
    public void A_page_appears_together_with_its_own_hero()
    {
        // A folder of its own keeps the made-up bundle out of the usual downloads.
        Downloads.Folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            var file = "info/" + DataMgr.charDataList[0].Path;
            // One entry with a single byte is enough: the file only has to exist and be marked
            // complete for the page to load it from disk.
            AtomicFile.Write(Downloads.PathOf(file)!, Bundle.Pack([new("text", "text", new byte[] { 1 })]));
            Downloads.MarkComplete(new() { Name = file, HashVersion = "1" });
            Heroes.BtnCharInfoPressedTypeA(0);
            // No frame runs between opening and this check, since a page that became ready later
            // would show the previous hero meanwhile.
            Assert.That(Page.IsReady);
        }
        finally
        {
            // Must come before the folder is reset, because the path is read from the same
            // property: in the other order the working directory would be deleted.
            Directory.Delete(Downloads.Folder, recursive: true);
            Downloads.Folder = ".";
        }
    }

    /// <summary>Who looks through all heroes would see a flash with each press.</summary>
    [Test]
    public void The_screen_stays_bright_while_the_next_hero_appears()
    {
        Heroes.BtnCharInfoPressed(row: 0);
        Until(() => Page.IsReady);
        // Lets the opening settle, so that the comparison starts from a steady picture.
        World.RunFrames(10);
        var before = Brightness();
        Heroes.NextCharInfoPp();
        for (var frame = 0; frame < 5; frame++)
        {
            World.RunFrames(1);
            // Each frame is checked by itself, as an average over all five could hide a short
            // flash. From 100, values between 80 and 120 pass.
            Assert.That(Brightness(), Is.EqualTo(before).Within(20).Percent, $"frame {frame}");
        }

        static double Brightness()
        {
            using var picture = Draw();
            // The mean of one color channel serves as the measure of brightness.
            return picture.Pixels.Average(pixel => pixel.Green);
        }
    }

    [Test]
    public void A_swipe_leads_to_the_next_hero_and_back()
    {
        Heroes.BtnCharInfoPressed(row: 0);
        Until(() => Page.IsReady);
        World.RunFrames(20); // input ignores presses on what has only just appeared
        var first = Heroes.iCurChar;
        Swipe(from: 100, to: -100);
        Assert.That(Heroes.iCurChar, Is.Not.EqualTo(first));
        Swipe(from: -100, to: 100);
        Assert.That(Heroes.iCurChar, Is.EqualTo(first));

        void Swipe(float from, float to)
        {
            const int Steps = 5, PictureY = 350; // swipes work on the hero's picture
            // Five steps give six points, one per frame: from 100 to -100 these are 100, 60, 20,
            // -20, -60 and -100. The first presses, the last releases.
            for (var step = 0; step <= Steps; step++)
            {
                var phase = step switch { 0 => Phase.Began, Steps => Phase.Ended, _ => Phase.Moved };
                Input.Pointer(from + (to - from) * step / Steps, PictureY, phase);
                World.RunFrames(1);
            }
            // Right after the release the page may still be ready with the old hero, so Until
            // alone could return too early.
            World.RunFrames(2);
            Until(() => Page.IsReady);
        }
    }
}
