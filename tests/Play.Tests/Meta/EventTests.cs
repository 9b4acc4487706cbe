/*
 * Checks the event list, the pages that its banners lead to, the rotating banner on the home
 * screen, and notices. Most tests build events with Event and Gifts and hand them to Announce,
 * which replaces the game's list and refreshes what is shown. They then press a banner, or open an
 * event by its index through EventMgr, and compare the popups or labels on the screen. The first
 * test instead loads the list from the server, and the last one sets up notices of its own.
 */
using Engine;
using Game;

namespace Play.Tests.Meta;

/// <summary>Banners of events, where they lead, and notices.</summary>
class EventTests : Playing
{
    /// <summary>
    /// A hero of -1 means that the event has none. The ID is fixed at 1, so a second event in the
    /// same list needs another one.
    /// </summary>
    static jEventData Event(int popup, int move, int hero = -1)
        => new() { ID = 1, EventName = "event_name_snow", PopupType = popup, MoveType = move, ArticleId = hero };

    /// <summary>
    /// The counts run from 1 to the given number, so that gifts can be told apart: Gifts(3) holds
    /// 1, 2 and 3.
    /// </summary>
    static JsonIdLvLData Gifts(int count)
        => new() { items = [.. Enumerable.Range(1, count).Select(i => new jIdLvLBody { dataId = Global.TYPE_DIA, dataLv2 = i })] };

    /// <summary>Replaces the server's events.</summary>
    static void Announce(params jEventData[] events)
    {
        // The list has to be replaced before the refresh, which shows what is in it at that
        // moment.
        DataMgr.eventDatas = events;
        EventMgr.SLocalization(detail: true); // shows them
    }

    static EventItem[] Banners => [.. World.Root.Tree().OfType<EventItem>().Where(item => item.IsLive)];

    bool IsMarked => HasBadge("menu_event");

    [Test]
    public void The_event_list_is_loaded_when_it_opens_and_remembers_seen_events()
    {
        Screen.GoToIndex();
        Assert.That(IsMarked);
        Click("all_event");
        Until(() => newcomer.Answered.Any(request => request.Path == "/data2/event") && !WebRequest.IsAnyOpen);
        Assert.That(Banners, Has.Length.EqualTo(4), "one for each event that the player can enter: the arena is still closed");
        // With the others stored as seen, the mark on the menu can go out at the end although only
        // two of the events are opened here.
        foreach (var eventData in DataMgr.eventDatas.Skip(1))
            Preferences.SetInt($"evb_{eventData.ID}", 1); // marks it as seen. The press below does so with the first
        Click(Banners[0]);
        Assert.That(ShownPopups, Is.EqualTo("goPopupAttendGet"), "the feast's gifts");
        PressBack();
        Assert.That(Banners.Select(banner => banner.Find<Badge>()!.Active), Is.EqualTo(new[] { false, true, true, true }), "only the event that was opened isn't new any more");
        Click(Banners[1]);
        Assert.That(ShownPopups, Is.EqualTo("goPopupEventChar"), "the hero of the summons");
        PressBack();
        // The first press closes the hero's page, the second one leaves the event list.
        PressBack();
        Assert.That((Screen.goPanelEvent.Active, IsMarked), Is.EqualTo((false, false)));
    }

    /// <summary>Values of a banner, and the popups that its press opens. The second one follows from the button of the first.</summary>
    static readonly (int Popup, int Move, int Hero, string Opens)[] Destinations =
    [
        (EventMgr.POPUP_MOOT, Global.MOVE_SETTINGS, -1, "goPopupEvent > goPopupSettings"),
        (EventMgr.POPUP_LARGE, Global.MOVE_SETTINGS, -1, "goPopupEventLarge > goPopupSettings"),
        (EventMgr.POPUP_MENU, Global.MOVE_SETTINGS, 9, "goPopupEventChar > goPopupSettings"),
        (EventMgr.POPUP_MENU, Global.MOVE_SETTINGS, -1, "goPopupSettings"), // without a hero there is no page to show
        (EventMgr.POPUP_CFULL, Global.MOVE_CHARGE, -1, "goPopupEventCharge"),
        (EventMgr.POPUP_CFULL, Global.MOVE_ATTENDSP, -1, "goPopupAttendGet"),
        (EventMgr.POPUP_CFULL, Global.MOVE_EVENT_MAYDAY, -1, "goPopupMonthEvent"),
        (EventMgr.POPUP_CFULL, UnknownMove, -1, ""),
        (UnknownPopup, Global.MOVE_SETTINGS, -1, ""),
    ];

    /// <summary>Values that only a newer version of the game knows.</summary>
    const int UnknownMove = 12345, UnknownPopup = 7;

    [TestCaseSource(nameof(Destinations))]
    public void A_banner_opens_its_destination((int Popup, int Move, int Hero, string Opens) banner)
    {
        Screen.GoToIndex();
        var eventData = Event(banner.Popup, banner.Move, banner.Hero);
        eventData.Rewards = Gifts(8); // the attendance board needs at least seven
        Announce(eventData);
        // Shows the panel directly, because a press of the menu button would request the server's
        // events, and this test needs its own.
        Screen.goPanelEvent.Active = true;
        Click(Banners[0]);
        Until(() => GameUIMgr.i_Loading == 0);
        World.RunFrames(20); // the attendance board opens only when its pictures are loaded
        var opened = ShownPopups;
        // These three pages have a button that leads on. In the other cases the banner's press
        // already opens the final destination, or nothing.
        var hasButton = opened is "goPopupEvent" or "goPopupEventLarge" or "goPopupEventChar";
        if (hasButton)
        {
            // The button is found by its text, which depends on the move. For a page with hero 9
            // the result becomes "goPopupEventChar > goPopupSettings".
            Click(StringMgr.GetGoToText(banner.Move)!);
            opened += $" > {ShownPopups}";
        }
        Assert.That(opened, Is.EqualTo(banner.Opens));
    }

    [Test]
    public void An_event_page_keeps_its_destination_when_another_event_ends()
    {
        Screen.GoToIndex();
        var eventData = Event(EventMgr.POPUP_MOOT, Global.MOVE_SETTINGS);
        Announce(new() { ID = 2, EventName = "event_name_feast" }, eventData);
        // Opens the second event by its index. When the first one is taken away below, the opened
        // event moves from index 1 to 0, so a page that only remembered the index would lose its
        // destination.
        EventMgr.curMgr!.OpenEvent(1);
        Announce(eventData);
        Click(StringMgr.GetGoToText(Global.MOVE_SETTINGS)!);
        Assert.That(ShownPopups, Is.EqualTo("goPopupSettings"));
    }

    [Test]
    public void The_charge_event_leads_to_the_shop()
    {
        var eventData = Event(EventMgr.POPUP_CFULL, Global.MOVE_CHARGE);
        eventData.Rewards = Gifts(3);
        Announce(eventData);
        EventMgr.curMgr!.OpenEvent(0);
        var gifts = Screen.goPopupEventCharge.Tree().OfType<SpInfoItem>().Where(item => item.IsLive);
        // Gifts(3) has the counts 1, 2 and 3, and the list leaves out the first.
        Assert.That(gifts.Select(gift => gift.iCount), Is.EqualTo(new[] { 2L, 3 }), "the first gift is the hero on the page");
        Click("all_charge");
        Assert.That((ShownPopups, Screen.MenuPanels[GameUIMgr.Menu_Shop].Active), Is.EqualTo(("", true)));
    }

    [Test]
    public void The_home_screen_rotates_event_banners_and_hides_them_without_events()
    {
        Screen.GoToIndex();
        var banner = Screen.goIndexBanner;
        Announce(Event(EventMgr.POPUP_MOOT, Global.MOVE_SETTINGS), new() { ID = 2, EventName = "event_name_feast" });
        // The third name repeats the first, which shows that the rotation starts over after the
        // last event.
        foreach (var name in new[] { "event_name_snow", "event_name_feast", "event_name_snow" })
        {
            Assert.That(banner.Tree().OfType<Label>().Select(label => label.Key), Has.Member(name));
            World.RunFrames(3 * World.FrameRate + 1); // each banner is shown for three seconds
        }
        // Without arguments the list of events is empty, which has to remove both the banner and
        // the mark on the menu.
        Announce();
        Assert.That((banner.Active, IsMarked), Is.EqualTo((false, false)));
    }

    [Test]
    public void The_banner_doesnt_change_as_soon_as_the_player_is_home()
    {
        Screen.GoToIndex();
        Announce(Event(EventMgr.POPUP_MOOT, Global.MOVE_SETTINGS), new() { ID = 2, EventName = "event_name_feast" });
        Screen.GoToChar();
        // Four seconds are longer than the three for which a banner is shown, so a change is
        // overdue when the player comes back.
        World.RunFrames(4 * World.FrameRate);
        Input.Key(Keys.Escape);
        World.RunFrames(1);
        // The names are taken on the first frame at home and compared on the next, where an
        // overdue change would show.
        var shown = Names();
        World.RunFrames(1);
        Assert.That(Names(), Is.EqualTo(shown));

        string?[] Names() => [.. Screen.goIndexBanner.Tree().OfType<Label>().Select(label => label.Key)];
    }

    [Test]
    public void Notices_open_one_by_one_and_again_only_when_there_are_new_ones()
    {
        DataMgr.noticeDatas = [.. Enumerable.Range(1, 3).Select(i => new dNoticeData { ID = i, TitleEN = $"Notice {i}", MsgEN = "!" })];
        DataMgr.IsShowNotice = true;
        Screen.GoToShopItem();
        EventMgr.SCheckNotice();
        World.RunFrames(2 * World.FrameRate);
        Assert.That(ShownPopups, Is.Empty, "notices wait for the home screen");
        Screen.GoToIndex();
        Until(() => ShownPopups == "goPopupNotice");
        // Closing a notice has to bring up the next one at once, without any frames run in
        // between.
        for (var i = 1; i <= 3; i++)
        {
            Assert.That(Texts, Does.Contain($"Notice {i}"));
            PressBack();
        }
        Assert.That(ShownPopups, Is.Empty);

        EventMgr.SCheckNotice();
        World.RunFrames(2 * World.FrameRate);
        Assert.That(ShownPopups, Is.Empty, "notices don't open again once they were read");
        DataPassManager.Instance.RenewNotice(); // loads the server's notice, which the player hasn't read
        Until(() => ShownPopups == "goPopupNotice");
        // Single also checks that the loaded notice has replaced the three from above.
        Assert.That(Texts, Does.Contain(DataMgr.noticeDatas.Single().TitleEN));
    }
}
