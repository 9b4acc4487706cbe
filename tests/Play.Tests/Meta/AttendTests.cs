using Engine;
using Game;

namespace Play.Tests.Meta;

/// <summary>The attendance boards of a new day: those that open by themselves, and those that the player opens.</summary>
class AttendTests : Playing
{
    /// <summary>Frames until a board has appeared and stands still.</summary>
    const int FramesToAppear = 45;

    static AttendWindow Boards => GameUIMgr.curMgr!.goPopupAttendGet.Window;

    /// <summary>The board that is shown: that of the month's days, of the player's first week, or of the current event (the feast).</summary>
    static string ShownBoard
        => Boards.Daily.IsLive ? "day"
        : Boards.Starter.IsLive ? "first week"
        : Boards.Special.IsLive ? "feast"
        : "none";

    int GiftCount => CountMails("mailtitle_attend");

    /// <summary>Begins a new day on the server, and lets the game learn of it as at midnight.</summary>
    /// <param name="day">The day of the month's board.</param>
    /// <param name="starterDay">The day of the player's first week; 8 when it is over.</param>
    void BeginDay(int day, int starterDay = 7)
    {
        OnServer(player =>
        {
            player.LastDay--; // the next daily check begins a new day
            (player.Play.AttendCount, player.Play.AttendStarterCount) = (day - 1, starterDay - 1);
        });
        DataMgr.PlayerState.AttendShown = default;
        StartDailyCheck();
        Until(() => ShownPopups == "goPopupAttendGet");
    }

    /// <summary>Closes all boards by touches and returns their names.</summary>
    List<string> CloseAllBoards()
    {
        List<string> seen = [];
        while (ShownPopups == "goPopupAttendGet" && seen.Count < 9)
        {
            World.RunFrames(FramesToAppear);
            seen.Add(ShownBoard);
            Touch(FramesToAppear);
        }
        return seen;
    }

    static void Touch(int frames)
    {
        Input.Tap(Boards.Children.OfType<Button>().First());
        World.RunFrames(frames);
    }

    [Test]
    public void The_boards_of_a_new_day_open_once_and_one_by_one()
    {
        var giftsBefore = GiftCount;
        BeginDay(day: 1, starterDay: 1);
        Assert.That(CloseAllBoards(), Is.EqualTo(new[] { "first week", "day", "feast" }));
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("attend_mailmsg")), "on his first day the player is told that the gifts are in the mailbox");
        Assert.That(GiftCount - giftsBefore, Is.EqualTo(4), "two for the day of the first week, one for the day of the month, one of the feast");
        World.RunFrames(5 * World.FrameRate);
        StartDailyCheck();
        World.RunFrames(4 * World.FrameRate);
        Assert.That((ShownPopups, GiftCount - giftsBefore, ShowsText("attend_mailmsg")), Is.EqualTo(("", 4, false)), "a second check on the same day brings nothing");
    }

    /// <param name="day">The day of the board.</param>
    /// <param name="textAtFirst">The days that are left, or the key of the text that the gift is there.</param>
    /// <param name="textLater">The days until the next gift.</param>
    [TestCase(14, "1 d", "1 d")]
    [TestCase(15, "attend_get", "15 d")]
    [TestCase(30, "attend_get", "15 d")]
    public void The_board_counts_the_days_to_the_half_month_gift(int day, string textAtFirst, string textLater)
    {
        BeginDay(day, starterDay: 8);
        World.RunFrames(World.FrameRate / 2);
        Assert.That((ShownBoard, Texts.Contains(LocalizationText.GetTextEx(textAtFirst))), Is.EqualTo(("day", true)));
        World.RunFrames(3 * World.FrameRate);
        Assert.That(Texts, Does.Contain(textLater));
    }

    [Test]
    public void Interrupted_boards_open_again_later([Values] bool isStoryBeginning)
    {
        BeginDay(day: 2, starterDay: 2);
        World.RunFrames(FramesToAppear);
        Touch(3); // the next board begins to open
        if (isStoryBeginning)
            Screen.ClosePopupOnScenario();
        else
            Screen.CloseAllPopup();
        Assert.That(ShownPopups, Is.Empty);
        Until(() => ShownPopups == "goPopupAttendGet");
        Assert.That(CloseAllBoards(), Is.EqualTo(new[] { "day", "feast" }), "the board of the first week was seen before");
    }

    [Test]
    public void Ended_events_are_replaced_by_the_next_ones()
    {
        foreach (var eventData in DataMgr.eventDatas)
            (eventData.ID, eventData.LimitDate) = (-eventData.ID, TimeUtils.DT_Now); // these events end now; those that replace them have positive IDs
        BeginDay(day: 2);
        Until(() => Array.TrueForAll(DataMgr.eventDatas, eventData => eventData.ID > 0 && eventData.LimitDate > TimeUtils.DT_Now));
    }

    [Test]
    public void The_next_board_stays_open_for_a_second_despite_presses([Values(5, 9, 15)] int framesBetweenPresses)
    {
        BeginDay(day: 1, starterDay: 1);
        World.RunFrames(FramesToAppear);
        Until(() => ShownBoard == "day", eachFrame: () => Touch(framesBetweenPresses));
        for (var frames = framesBetweenPresses; frames < World.FrameRate; frames += framesBetweenPresses)
            Touch(framesBetweenPresses);
        Assert.That(ShownBoard, Is.EqualTo("day"));
    }

    /// <summary>Without new entries a player who goes on past midnight would pay diamonds for fights that are free.</summary>
    [Test]
    public void A_new_day_brings_new_arena_entries()
    {
        ChangePlayer(player => player.Play.PvpJoin = 0);
        BeginDay(day: 2);
        Assert.That(Player.PvpJoin, Is.EqualTo(DataMgr.constData.PvpJoinMax));
    }

    [Test]
    public void The_board_of_the_first_week_can_be_opened_from_home()
    {
        EmptyMailbox();
        Screen.GoToIndex();
        Click("all_loginbonus");
        Assert.That((ShownPopups, ShownBoard, DataMgr.mailDataList.Count), Is.EqualTo(("goPopupAttendGet", "first week", 0)), "opening the board brings no gift");
        Click(Boards.Starter.Tree().OfType<StarterDay>().Last());
        Assert.That((ShownPopups, ShowsText("attend_stcon6")), Is.EqualTo(("goPopupAttendGet goPopupAttendInfo", true)));
        PressBack();
        Assert.That(CloseAllBoards(), Is.EqualTo(new[] { "first week" }));

        Player.AttendStarterCount = 7; // the first week is over
        OpenGameScreen();
        Screen.GoToIndex();
        Assert.That(Texts, Does.Not.Contain(LocalizationText.GetText("all_loginbonus")));
    }

    [Test]
    public void Closing_the_calendar_returns_to_the_settings()
    {
        Screen.OpenPopupSettings();
        Click("all_attend");
        Assert.That(ShownPopups, Is.EqualTo("goPopupAttend"));
        PressBack();
        Assert.That(ShownPopups, Is.EqualTo("goPopupSettings"));
    }
}
