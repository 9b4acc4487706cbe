/*
 * Plays through the storage window: composing gear, taking it off, opening boxes, and what happens
 * when replies are lost, late or refused. A test usually sets up the player's goods with
 * ChangePlayer, opens the window with GoToStorageGear and then presses buttons, one at a time with
 * Click or as a sequence with Press. The outcome is read from the requests that TakeRequests
 * returns, from the popups shown, and from Gear, which sums up the game's own records rather than
 * the server's.
 */
using Engine;
using Game;

namespace Play.Tests.Items;

class StorageTests : Playing
{
    /// <summary>Number of tin swords, tin armours and copper swords, and how many of the first two are worn.</summary>
    static string Gear => string.Join(' ', new[] { TinSword, TinArmour, CopperSword }.Select(id => DataMgr.GearOf(id)!.IHave))
        + $", {DataMgr.GearOf(TinSword)!.EquipCount} {DataMgr.GearOf(TinArmour)!.EquipCount}";

    /// <param name="buttons">Keys of buttons, and indexes of the visible pieces of gear.</param>
    void Press(string buttons)
    {
        // A word that parses as a number picks a piece of gear, any other word is the key of a
        // button: "1 all_close" presses the second visible piece and then the button all_close.
        foreach (var button in buttons.Split(' '))
            if (int.TryParse(button, out var index))
            {
                // The cells are looked up again for each number, because an earlier press may have
                // opened another list or changed this one. Index 0 is the cell with the greatest Y
                // and, within its row, the smallest X.
                var cells = Screen.goPopupStorage.Tree().OfType<GearCell>().Where(cell => cell.IsLive);
                var sorted = cells.OrderByDescending(cell => cell.Y).ThenBy(cell => cell.X);
                Click(sorted.ElementAt(index).Find<Button>()!);
            }
            else
                Click(button);
    }

    [Test]
    public void Gear_can_be_composed_removed_and_found_in_boxes()
    {
        var wearer = DataMgr.charDataList.First(hero => hero is { Level: > 0, PType: Global.PTYPE_FRONT }).ID;
        ChangePlayer(player =>
        {
            (player.Gear[TinSword].IHave, player.Gear[TinArmour].IHave, player.Gear[CopperSword].IHave) = (10, 7, 1);
            var hero = player.Characters.First(hero => hero.ID == wearer);
            (hero.EquipLevel1, hero.EquipLevel2) = (TinSword, TinArmour);
            // The counts of worn pieces have to agree with the two slots filled above, one sword
            // and one armour.
            player.Gear[TinSword].EquipCount = player.Gear[TinArmour].EquipCount = 1;
            (player.Boxes.WeaponBox, player.Boxes.ArmorBox) = (2, 3);
        });
        Screen.GoToStorageGear();
        // The rows build on each other, so their order matters. Three pieces make one of the next
        // grade: 10 tin swords become 3 copper ones and leave 1, hence "1 7 4". The later
        // composing by grade turns 6 of the 7 armours into a kind that Gear doesn't count, hence
        // "1 1 4". Rows that end in all_no expect no request and unchanged gear.
        foreach (var (buttons, requests, gear) in new[]
        {
            ("1 all_close", "", "10 7 1, 1 1"), // the better sword comes first
            ("1 all_compose", "/data/gear/compose/all", "1 7 4, 1 1"),
            ("all_cmpsallline all_gearcomposeall all_no", "", "1 7 4, 1 1"),
            ("all_gearcomposeall all_yes all_ok", "/data/gear/stepcompose", "1 1 4, 1 1"),
            ("all_gearequipline 1 all_close", "", "1 1 4, 1 1"),
            ("1 all_unequip", "/data/gear/unsetgear", "1 1 4, 1 0"),
            ("all_unequipall2 all_no", "", "1 1 4, 1 0"),
            ("all_unequipall2 all_unequipall2", "/data/gear/all/unset", "1 1 4, 0 0"),
        })
        {
            Press(buttons);
            Assert.That((TakeRequests(), Gear), Is.EqualTo((requests, gear)), buttons);
        }

        // Counts gear of all kinds, so the test doesn't depend on what the boxes contain.
        int PiecesOfGear() => DataMgr.gearDataList.Sum(gear => gear.IHave);
        var before = PiecesOfGear();
        Press("all_item all_haveebox all_open");
        Assert.That((TakeRequests(), ShownPopups), Is.EqualTo(("/data/gear/openebox", "goPopupStorage goPopupEquipGet")));
        // The 2 weapon boxes and 3 armour boxes set above give 5 pieces, and none of the boxes is
        // left.
        Assert.That((PiecesOfGear() - before, DataMgr.GetHaveEBox()), Is.EqualTo((5, 0)));
    }

    [Test]
    public void Equipped_gear_is_sorted_by_grade()
    {
        const int CopperPendant = 17, SilverRing = 33; // of the second and the third grade; the tin sword has the first
        var hero = DataMgr.charDataList.First(hero => hero is { Level: > 0, PType: Global.PTYPE_FRONT });
        Screen.GoToStorageGear();
        Click("all_gearequipline");
        // The pieces are put on out of order, third grade, first, then second, so that the last
        // one has to be inserted between the other two.
        foreach (var (slot, gear, shownGear) in new[]
        {
            (3, SilverRing, $"{SilverRing}"),
            (0, TinSword, $"{SilverRing} {TinSword}"),
            (2, CopperPendant, $"{SilverRing} {CopperPendant} {TinSword}"),
        })
        {
            // The slot is written directly into the game's data, without a request, so the list
            // has to be rebuilt by hand.
            hero.arEquipLevel[slot] = gear;
            StorageMgr.curMgr!.ReInitGearItemsEquip();
            var rows = Screen.goPopupStorage.Window.Worn.Find<RecycledList<GearCell>>()!.Rows.Cast<GearRow>();
            // A row without gear adds an empty string. TrimEnd drops those at the end, while a gap
            // between two pieces would still fail the comparison.
            Assert.That(string.Join(' ', rows.Select(row => row.Gear?.ID)).TrimEnd(), Is.EqualTo(shownGear));
        }
    }

    [Test]
    public void The_list_keeps_its_position_after_gear_was_removed()
    {
        ChangePlayer(player =>
        {
            // Two worn pieces for each hero make the list long enough to be scrolled to its
            // middle.
            foreach (var hero in player.Characters)
            {
                var weapon = DataMgr.charDataList[DataMgr.CharIDToIndex(hero.ID)].PType * Global.GEAR_COUNT; // the table begins with the gear of each role
                (hero.Level, hero.EquipLevel1, hero.EquipLevel2) = (1, weapon, weapon + 1);
            }
        });
        Screen.GoToStorageGear();
        Click("all_gearequipline");
        var list = Screen.goPopupStorage.Window.Worn.Find<Scroll>()!;
        list.ScrolledShare = 0.5f;
        Press("6 all_unequip");
        // The tolerance lets the share shift a little, as the list may be shorter without the
        // removed piece.
        Assert.That((TakeRequests(), list.ScrolledShare), Is.EqualTo(("/data/gear/unsetgear", 0.5f)).Within(0.05f));
        Click("all_gearhaveline");
        Click("all_gearequipline");
        Assert.That(list.ScrolledShare, Is.Zero);
    }

    [Test]
    public void The_contents_of_boxes_are_shown_after_their_popup_was_closed()
    {
        ChangePlayer(player => player.Boxes.ABox = 3);
        Screen.GoToStorageGear();
        using LossyConnection connection = new(Global.URL_EBoxOpen) { RepliesToLose = 1 };
        // The reply to all_open gets lost, so the popups are closed while the game doesn't yet
        // know what was in the boxes. The contents can only come with a later reply.
        Press("all_item all_haveebox all_open");
        Screen.CloseAllPopup();
        Until(() => ShownPopups == "goPopupEquipGet");
    }

    [Test]
    public void Composed_gear_is_reported_after_its_popup_was_closed()
    {
        ChangePlayer(player => player.Gear[TinSword].IHave = 10);
        Screen.GoToStorageGear();
        using LossyConnection connection = new("/compose/all") { RepliesToLose = 1 };
        Press("0 all_compose all_close");
        // The 10 swords make 3 better ones, and the message has to name that number although the
        // popup that asked for it is gone.
        Until(() => ShowsText("msg_compose3", "3"));
    }

    [Test]
    public void Refused_and_lost_requests_change_nothing()
    {
        ChangePlayer(player => player.Gear[TinSword].IHave = 10);
        OnServer(player => player.Gear[TinSword].IHave = 2); // too few to compose, so the server refuses
        Screen.GoToStorageGear();
        Press("0 all_compose");
        // A refused request is listed with its error code. The game still shows its own 10 swords,
        // not the server's 2, and the popup stays open for another try.
        Assert.That((TakeRequests(), Gear, ShownPopups), Is.EqualTo(($"/data/gear/compose/all {(int)eErrorCode.ERROR_503_INVALID_REQUEST}", "10 0 0, 0 0", "goPopupStorage goPopupGearHave")));
        StopServer();
        Press("all_compose all_close all_cmpsallline all_gearcomposeall all_yes");
        Assert.That((Gear, ShownPopups), Is.EqualTo(("10 0 0, 0 0", "goPopupStorage goPopupComposeAllByGrade")));
        Assert.That(Messages, Is.EqualTo(new[] { "error_invalidrequest", "msg_networknst", "msg_network" }.Select(LocalizationText.GetText)), "the last request wasn't sent, as the one before it has no reply yet");
        PressBack();
        PressBack();
        Assert.That(ShownPopups, Is.Empty);
    }

    [TestCase(false)]
    [TestCase(true, TestName = "A late reply after a fight in another scene closes no popup")]
    public void A_late_reply_doesnt_close_the_current_popup(bool hasFought)
    {
        ChangePlayer(player => (player.Gear[TinSword].IHave, player.Gear[TinArmour].IHave) = (10, 2));
        Screen.GoToStorageGear();
        using LossyConnection connection = new("/compose/all") { RepliesToLose = 1 };
        Press("0 all_compose all_close");
        if (hasFought)
        {
            OpenGameScreen();
            Screen.GoToStorageGear();
        }
        // Opens the popup of another piece while the reply for the first is still outstanding. The
        // late reply has to update the counts to 1 and 3 without closing this popup.
        Press("1");
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
        Assert.That((Gear, ShownPopups), Is.EqualTo(("1 2 3, 0 0", "goPopupStorage goPopupGearHave")));
    }

    [Test]
    public void A_second_click_does_nothing()
    {
        // Gives enough for the three actions below: a relic with points to raise it, swords to
        // compose and boxes to open.
        ChangePlayer(player =>
        {
            (player.Gear[TinSword].IHave, player.Boxes.ABox) = (10, 3);
            player.Relics = [new() { ID = 1, Level = 1 }];
            player.Play.GameArtfPoint = 1000;
        });
        Screen.GoToBooty();
        ClickRapidly("all_lvup", "/data/dungeon/lvup");
        Screen.GoToStorageGear();
        Press("0");
        ClickRapidly("all_compose", "/data/gear/compose/all");
        Screen.OpenEquipBoxes();
        ClickRapidly("all_open", "/data/gear/openebox");

        void ClickRapidly(string key, string request)
        {
            UntilWindowStandsStill();
            var button = Desktop.UiDriver.Find(key)!;
            // Two taps arrive before a frame has run, and a direct click follows one frame later.
            // This covers presses both before and after the game has handled the first one.
            Input.Tap(button);
            Input.Tap(button);
            World.RunFrames(1);
            button.Click();
            Until(() => !CoverMgr.IsCoverOn());
            // A second request would appear in this list and fail the comparison.
            Assert.That(TakeRequests(), Is.EqualTo(request));
        }
    }
}
