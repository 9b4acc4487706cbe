/*
 * Plays the life of partners through the list's buttons: a hero is asked, a ceremony runs, his
 * bonus counts, and a paid farewell ends it. OpenPartners prepares heroes and diamonds and opens
 * the list; MakePartner and Dismiss press the buttons from there. A ceremony leaves the list, so
 * tests return with GoToPartners before they press a hero or slot again. State reads slots and
 * bonuses from static managers, so it shows whether they survive a new game screen or a late
 * reply. Heroes are addressed by index, partners by slot, and the saved data by hero ID.
 */
using Engine;
using Game;

namespace Play.Tests.Home;

/// <summary>Partners, from the ceremony that makes them to the farewell.</summary>
class PartnerTests : Playing
{
    /// <summary>Indexes of the heroes who can become partners.</summary>
    static readonly int[] Heroes = [1, 2, 3];

    /// <summary>The first slot that has to be bought.</summary>
    const int LockedSlot = 3;

    /// <summary>
    /// Six stars are needed, as a hero with five can't be chosen. The list is open when this
    /// returns.
    /// </summary>
    void OpenPartners(int diamonds = 0)
    {
        ChangePlayer(player =>
        {
            player.Play.GameDia = diamonds;
            foreach (var hero in Heroes)
                (player.Characters[hero].Level, player.Characters[hero].CurStar) = (1, 6);
        });
        MarkDownloaded(DataMgr.voiceAsset);
        Screen.GoToPartners();
    }

    static sCharData HeroAt(int index) => DataMgr.charDataList[index];

    /// <summary>The button of a hero in the list. It is the last one with his face, as a partner also has a place above the list.</summary>
    Button HeroButton(int hero) => Screen.goPopupKanoSet.Window.Tree().OfType<HeroFace>()
        .Last(face => face.IsLive && face.Tree().OfType<Sprite>().Any(sprite => sprite.Picture == HeroAt(hero).Path));

    /// <summary>
    /// Places stand in the order of the slots, so 0 to 2 are open from the start and 3 is
    /// LockedSlot.
    /// </summary>
    Button SlotButton(int index) => Screen.goPopupKanoSet.Window.Tree().OfType<PartnerPlace>().ElementAt(index);

    /// <summary>
    /// Needs the list open and leaves it open again, so calls can follow one another.
    /// </summary>
    void MakePartner(int hero)
    {
        Click(HeroButton(hero));
        Click("kano_make");
        SkipCeremony();
        Screen.GoToPartners();
    }

    /// <summary>
    /// Costs 200 diamonds. The ceremony isn't skipped here, because none starts when the reply gets
    /// lost.
    /// </summary>
    void Dismiss(int slot)
    {
        Click(SlotButton(slot));
        Click("all_sayo");
        Click("all_usedia");
    }

    /// <summary>
    /// Used and open slots, and the partners' bonuses. "start" raises the stage at which the player begins after a rebirth, "skip" the chance to skip stages.
    /// </summary>
    static string State => $"{DataMgr.iKanoSetChar} of {DataMgr.iKanoSlotOpen}, gold +{QGoldMgr.Instance.GetAddKanoAll():0.00}, embers +{ReinPointMgr.Instance.GetAddKanoAll():0.00}, "
        + $"monsters -{MStageMgr.Instance.iSubKanoAll}, start +{ReinStageMgr.Instance.GetAddKanoAll():0.00}, skip +{SRateMgr.Instance.GetAddKanoAll():0.000}";

    [Test]
    public void Each_partner_gives_an_account_bonus_until_dismissed()
    {
        OpenPartners(diamonds: 400);
        Assert.That(State, Is.EqualTo("0 of 3, gold +0.00, embers +0.00, monsters -0, start +0.00, skip +0.000"));
        foreach (var hero in Heroes)
        {
            Click(HeroButton(hero));
            Click("kano_make");
            // KanoPlay is set as soon as the reply is there, before the ceremony is over.
            Assert.That((TakeRequests(), HeroAt(hero).KanoPlay), Is.EqualTo(("/data/kano/kano", true)));
            SkipCeremony();
            Screen.GoToPartners();
        }
        // One partner gives gold 0.05, embers 0.01, one monster less, start 0.02 and skip 0.002.
        // Three partners give three times that.
        Assert.That(State, Is.EqualTo("3 of 3, gold +0.15, embers +0.03, monsters -3, start +0.06, skip +0.006"));
        Assert.That(HeroButton(1).IsEnabled, Is.False, "a partner can't be asked again");
        Click(SlotButton(LockedSlot));
        Click("all_usedia");
        // The slot costs 200 of the 400 diamonds, which leaves exactly the price of the dismissal
        // below.
        Assert.That((TakeRequests(), DataMgr.iKanoSlotOpen, Player.GameDia), Is.EqualTo(("/data/kano/buyslot", 4, (BigInteger)200)));

        Dismiss(slot: 0);
        Assert.That((TakeRequests(), HeroAt(1).SayoPlay, Player.GameDia), Is.EqualTo(("/data/kano/sayo", true, (BigInteger)0)));
        SkipCeremony();
        Screen.GoToPartners();
        // The bought slot stays open after the dismissal: two used of four, and the bonuses of two
        // partners.
        Assert.That(State, Is.EqualTo("2 of 4, gold +0.10, embers +0.02, monsters -2, start +0.04, skip +0.004"));
        OpenGameScreen();
        Assert.That(State, Does.StartWith("2 of 4, gold +0.10"), "a new game screen keeps the bonuses");
        // The dictionary's keys are hero IDs, so the indexes 2 and 3 are translated first.
        Assert.That(DataMgr.kanoCharDic.Keys, Is.EquivalentTo(new[] { HeroAt(2).ID, HeroAt(3).ID }));
    }

    [TestCase(6, "kano_choose")]
    [TestCase(5, "kano_nochar")]
    public void An_open_place_asks_for_a_hero_only_while_there_is_one_to_choose(int starsOfOthers, string hint)
    {
        OpenPartners();
        MakePartner(1);
        // Hero 1 is a partner already, so these two decide whether anyone is left to choose. With
        // five stars neither qualifies.
        HeroAt(2).CurStar = HeroAt(3).CurStar = starsOfOthers;
        Click(SlotButton(1));
        Assert.That(ShowsText(hint));
    }

    [Test]
    public void A_slot_or_dismissal_with_a_lost_reply_is_paid_once()
    {
        // One diamond less than the price of a slot, so the game refuses without a request.
        OpenPartners(diamonds: 199);
        Click(SlotButton(LockedSlot));
        Assert.That((TakeRequests(), ShowsText("msg_nodia")), Is.EqualTo(("", true)));
        Click("all_buydia");
        Assert.That(ShownPopups, Is.Empty, "no popup covers the shop");
        Screen.GoToPartners();

        OnServer(player => player.Play.GameDia = 600);
        // Set on both sides, because OnServer doesn't change the game's own number.
        Player.GameDia = 600;
        using LossyConnection connection = new(Global.URL_KanoSlot, Global.URL_KanoKano, Global.URL_KanoSayo) { RepliesToLose = 1 };
        Click(SlotButton(LockedSlot));
        Click("all_usedia");
        Assert.That((Messages.Count, DataMgr.iKanoSlotOpen), Is.EqualTo((1, 3)), "the reply got lost");
        Click(SlotButton(LockedSlot));
        Click("all_usedia");
        // The second press brings the slot without another message, and 600 - 200 = 400 shows a
        // single payment.
        Assert.That((Messages.Count, DataMgr.iKanoSlotOpen, Player.GameDia), Is.EqualTo((1, 4, (BigInteger)400)));

        Click(HeroButton(2));
        // The counter was used up by the slot's lost reply, so it is set again for each further
        // loss.
        connection.RepliesToLose = 1;
        Click("kano_make");
        Click("kano_make"); // again, after the lost reply
        // Each lost reply adds one message, so a count of 2 shows that the repeated request
        // succeeded.
        Assert.That((Messages.Count, DataMgr.iKanoSetChar), Is.EqualTo((2, 1)));
        SkipCeremony();
        Screen.GoToPartners();

        Click(SlotButton(0));
        connection.RepliesToLose = 1;
        // The dialog stays open after the lost reply, so the second round doesn't have to press
        // the slot again.
        for (var press = 0; press < 2; press++) // the first reply gets lost
        {
            Click("all_sayo");
            Click("all_usedia");
        }
        // Making a partner was free and the dismissal was paid once: 400 - 200 = 200.
        Assert.That((Messages.Count, DataMgr.iKanoSetChar, Player.GameDia), Is.EqualTo((3, 0, (BigInteger)200)));
        // An open slot without a partner holds -1. Three slots from the start and the bought one
        // make four.
        OnServer(player => Assert.That((player.Play.GameDia, player.Partners.arSlot.Count(slot => slot == -1)), Is.EqualTo((Player.GameDia, 4))));
    }

    /// <summary>The game screen was opened anew, as after a fight in another scene, and the list of partners was opened before the reply came.</summary>
    [Test]
    public void A_dismissed_partner_gives_no_bonus_after_a_late_reply()
    {
        OpenPartners(diamonds: 200);
        MakePartner(1);
        using LossyConnection connection = new(Global.URL_KanoSayo) { LosesReplies = true };
        Dismiss(slot: 0);
        OpenGameScreen();
        Screen.GoToPartners();
        PressBack();
        // Nothing is pressed from here on. The game gets the reply by itself, which shows when the
        // 200 diamonds for the dismissal are gone.
        connection.LosesReplies = false;
        Until(() => Player.GameDia == 0);
        // The list was filled while the hero still counted as a partner, so it is opened again to
        // see that his bonus doesn't return.
        Screen.GoToPartners();
        Assert.That(State, Does.StartWith("0 of 3, gold +0.00"));
    }

    [Test]
    public void A_late_reply_about_partners_may_find_the_screen_closed([Values(Global.URL_KanoSlot, Global.URL_KanoKano, Global.URL_KanoSayo)] string path)
    {
        OpenPartners(diamonds: 200);
        // All three cases start at "1 of 3" with gold +0.05. The dismissal needs this partner, and
        // the 200 diamonds pay for either a slot or a dismissal.
        MakePartner(1);
        using LossyConnection connection = new(path) { RepliesToLose = 1 };
        if (path == Global.URL_KanoSayo)
            Dismiss(slot: 0);
        else if (path == Global.URL_KanoKano)
        {
            Click(HeroButton(2));
            Click("kano_make");
        }
        else
        {
            Click(SlotButton(LockedSlot));
            Click("all_usedia");
        }
        FetchLostRepliesElsewhere();
        // Compared with "1 of 3", a farewell frees a slot, a new partner fills one and doubles the
        // gold, and a purchase only raises the number of open slots.
        var expected = path switch
        {
            Global.URL_KanoSayo => "0 of 3",
            Global.URL_KanoKano => "2 of 3, gold +0.10",
            _ => "1 of 4, gold +0.05",
        };
        Assert.That(State, Does.StartWith(expected));
    }

    /// <summary>The server has moved the other partners to lower slots, which the game doesn't know yet. The request must still remove the right one.</summary>
    [Test]
    public void Dismissing_a_partner_works_after_a_lost_reply()
    {
        OpenPartners(diamonds: 400);
        foreach (var hero in Heroes)
            MakePartner(hero);
        using LossyConnection connection = new(Global.URL_KanoSayo) { RepliesToLose = 1 };
        // The server now has heroes 2 and 3 in slots 0 and 1, while the game still shows heroes 1,
        // 2 and 3.
        Dismiss(slot: 0);
        PressBack(); // back to the list of partners
        // Slot 1 is hero 2 in the game but hero 3 on the server. A request that relied on the slot
        // number alone would remove the wrong one.
        Dismiss(slot: 1);
        SkipCeremony();
        var lastPartner = HeroAt(3).ID;
        OnServer(player => Assert.That(player.Partners.arSlot[..3], Is.EqualTo(new[] { lastPartner, -1, -1 })));
        Assert.That((DataMgr.kanoData.arSlot[0], DataMgr.kanoCharDic.Keys.Single()), Is.EqualTo((lastPartner, lastPartner)));
        // Hero 1 is marked for his farewell too, although the reply to his own dismissal got lost.
        Assert.That(Heroes.Select(hero => HeroAt(hero).SayoPlay), Is.EqualTo(new[] { true, true, false }));
    }

    [Test]
    public void A_partner_ceremony_waits_for_the_signature_and_leads_home()
    {
        const int PenY = 300;
        OpenPartners();
        Click(HeroButton(1));
        Click("kano_make");
        Until(() => ShowsText("kano_pen"));
        // Ten seconds without input: the ceremony must not go on by itself.
        World.RunFrames(10 * World.FrameRate);
        Assert.That(ShownPopups, Is.EqualTo("goPopupKanoSayo"), "the ceremony waits for the signature");
        PressBack(); // opens the question whether to skip the rest
        Click("all_cancel");
        World.RunFrames(10 * World.FrameRate);
        Assert.That(ShownPopups, Is.EqualTo("goPopupKanoSayo"), "pressing a dialog's button doesn't count as the signature");
        // The position of the press on "all_cancel". If the pen's line started there, it would
        // cross the point that is checked below.
        var lastPress = Input.Position;
        Move(0, Phase.Began);
        Move(50, Phase.Moved);
        // Drawn while the pen is still down, before the stroke ends and the ceremony moves on.
        using (var picture = Draw())
        {
            // Halfway between the last press and the point at which the pen was put down, whose X is 0.
            var (halfwayX, halfwayY) = ((int)lastPress.X / 2, ((int)lastPress.Y + PenY) / 2);
            // Input counts from the middle of the screen with Y upwards, pixels from the top left
            // corner with Y downwards. X 0 and Y 300 would be the pixel at half the width, 300
            // above half the height.
            var pixel = picture.GetPixel(World.Width / 2 + halfwayX, World.Height / 2 - halfwayY);
            // The pen's colours all have more green than the dark sheet.
            Assert.That(pixel.Green, Is.LessThan(100), "no line leads from the last press to the pen");
        }
        Move(90, Phase.Ended);
        Until(() => ShownPopups != "goPopupKanoSayo");
        // Called too early on purpose: while the last words are still being shown it must have no
        // effect.
        Screen.ClosePopupKanoEnd();
        Assert.That(ShownPopups, Does.Contain("goPopupKanoEnd"), "the last words stay until all was said");
        // Once SbShowing is false, going back closes the last words and leads to the home screen.
        Until(() => !KanoMgr.SbShowing);
        PressBack();
        Assert.That((ShownPopups, Screen.IsIndex()), Is.EqualTo(("", true)));

        static void Move(float x, Phase phase)
        {
            Input.Pointer(x, PenY, phase);
            // Each phase gets a frame of its own, so the game sees the pen go down, move and lift
            // one after the other.
            World.RunFrames(1);
        }
    }

    [Test]
    public void CloseAllPopup_ends_a_partner_ceremony()
    {
        OpenPartners();
        Click(HeroButton(1));
        Click("kano_make");
        // Two seconds in, the ceremony is still running when all popups are closed.
        World.RunFrames(2 * World.FrameRate);
        Screen.CloseAllPopup();
        // Long enough for later steps of the ceremony to show themselves, if any were still to
        // come and opened a popup again.
        World.RunFrames(20 * World.FrameRate);
        Assert.That((ShownPopups, KanoMgr.SbShowing), Is.EqualTo(("", false)));
    }
}
