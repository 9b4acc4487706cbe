/*
 * Feeds pointer and key events to the input and checks which objects react, in which order and
 * when a press must be ignored. TouchLogger nodes write each call they get to the shared log, and
 * LogAfter plays one event a frame and returns what was logged since the log was last taken. Many
 * tests concern presses that come too soon after something has opened, closed or moved under the
 * pointer. They measure time in frames, 30 to a second.
 */
using System.Numerics;

namespace Engine.Tests.Widgets;

public class InputTests : EmptyWorld
{
    /// <summary>
    /// Writes each call as "name:call", so that one string shows both the receivers and the order
    /// of their calls. The click also carries the id of the touch, which Input.Current must hold
    /// while the click runs.
    /// </summary>
    sealed class TouchLogger(string name, List<string> log) : Node, ITouch
    {
        public bool TakesDrags { get; init; }

        void Record(string call) => log.Add($"{name}:{call}");
        void ITouch.Hover(bool over) => Record(over ? "hover" : "leave");
        void ITouch.Press(bool down) => Record(down ? "press" : "release");
        void ITouch.Click() => Record($"click{Input.Current!.Value.Id}");
        void ITouch.DragOver() => Record("over");
        void ITouch.DragOut() => Record("out");
        void ITouch.Drop() => Record("drop");

        /// <summary>
        /// The result tells whether this object takes the drag. A refusal isn't logged, and the
        /// movement then goes to the parent, as from a row to its list.
        /// </summary>
        bool ITouch.Drag(Vector3 movement)
        {
            if (TakesDrags)
                Record($"drag{movement.X}");
            return TakesDrags;
        }
    }

    /// <summary>Adds a logger with a height of 100 to the screen. Its middle is at <paramref name="x"/>.</summary>
    TouchLogger AddLogger(string name, float x = 0, float width = 100)
        => World.Root.Add(new TouchLogger(name, Log) { X = x, Width = width, Height = 100 });

    /// <summary>
    /// The popup starts closed, so that each test decides in which frame it opens. Its content
    /// reaches 100 to both sides of the middle.
    /// </summary>
    Window AddPopup()
        => World.Root.Add(new Window { Active = false, Children = [new TouchLogger("popup", Log) { Width = 200, Height = 100 }] });

    TouchLogger AddList(TouchLogger row)
        => World.Root.Add(new TouchLogger("list", Log) { Width = 400, Height = 100, TakesDrags = true, Children = [row] });

    /// <summary>Moves the pointer on a horizontal line, with one event a frame, and returns the log.</summary>
    string LogAfter(params (float X, Phase Phase)[] events)
    {
        // The frame after each event keeps the events apart. Moves that arrive within one frame
        // would be merged into one movement.
        foreach (var (x, phase) in events)
        {
            Input.Pointer(x, 0, phase);
            World.Frame();
        }
        return TakeLog();
    }

    /// <summary>A press of two frames.</summary>
    string PressAndTakeLog(float x = 0) => LogAfter((x, Phase.Began), (x, Phase.Ended));

    /// <summary>
    /// The second press comes only two frames after the first, with no pause between release and
    /// press.
    /// </summary>
    string DoubleClickAndTakeLog() => LogAfter((0, Phase.Began), (0, Phase.Ended), (0, Phase.Began), (0, Phase.Ended));

    [Test]
    public void A_click_is_press_and_release_on_the_same_object()
    {
        AddLogger("a");
        AddLogger("b", x: 200);
        Assert.That(LogAfter((0, Phase.Moved), (0, Phase.Began), (0, Phase.Ended)), Is.EqualTo("a:hover a:press a:release a:click0"));
        // There is no new hover at the start, because the pointer still rests on "a" from the line
        // before. The release goes to the object that was pressed, and "b" is hovered only after
        // it. Neither of them is clicked.
        Assert.That(LogAfter((0, Phase.Began), (200, Phase.Moved), (200, Phase.Ended)), Is.EqualTo("a:press a:out b:over a:release b:hover"));
        // A cancelled touch takes the press back: the object gets "out" before "release", and no
        // click follows.
        Assert.That(LogAfter((200, Phase.Began), (200, Phase.Cancelled)), Is.EqualTo("b:press b:out b:release"));
    }

    [Test]
    public void A_drag_goes_to_the_list_and_clicks_nothing()
    {
        // The row gets the press but refuses the drag, so the list takes it with the movement of
        // each frame: 5, then 8 - 5 = 3. The row gets "out" as soon as the list drags, and its
        // release is no click.
        AddList(new TouchLogger("row", Log) { Width = 100, Height = 50 });
        Assert.That(LogAfter((0, Phase.Began), (5, Phase.Moved), (8, Phase.Moved), (8, Phase.Ended)),
            Is.EqualTo("row:hover row:press list:drag5 row:out list:drag3 list:drop row:release"));
    }

    [Test]
    public void Touches_go_to_the_topmost_visible_object()
    {
        AddLogger("below", width: 300);
        AddLogger("hidden").Active = false;
        // The parent shows only 90 to 110 of a child that reaches from 50 to 150. A pointer at 130
        // is thus within the child but must hit what lies below.
        World.Root.Add(new Node { Clips = true, Width = 20, Height = 20, X = 100, Children = [new TouchLogger("clipped", Log) { Width = 100, Height = 100 }] });
        var field = World.Root.Add(new Node { OnlyByCamera = true, Children = [new TouchLogger("unit", Log) { Width = 1, Height = 1, X = 7 }] });
        // The eye is on the unit, so the unit appears in the middle of the camera's picture, at
        // -250 on the screen. A touch there must be turned into a place in the field.
        World.Root.Add(new Camera { Width = 200, Height = 100, X = -250, Subject = field, Eye = new(7, 0, 0), Size = 1 });
        Assert.That(LogAfter((0, Phase.Moved)), Is.EqualTo("below:hover"));
        Assert.That(LogAfter((100, Phase.Moved)), Is.EqualTo("below:leave clipped:hover"));
        Assert.That(LogAfter((130, Phase.Moved)), Is.EqualTo("clipped:leave below:hover"), "this part of it is cut off");
        Assert.That(LogAfter((-250, Phase.Moved)), Is.EqualTo("below:leave unit:hover"));
    }

    [Test]
    public void Near_misses_count_for_a_small_button_unless_they_hit_its_neighbour()
    {
        var card = AddLogger("card", width: 300);
        // "small" covers -10 to 10 and "next" 15 to 35. The pointer at -25 misses "small" by 15
        // and still counts for it. At 16 it is close to "small" too, but a direct hit on "next"
        // wins. At 100 it is too far from both, and the card gets it.
        card.Add(new TouchLogger("small", Log) { Width = 20, Height = 20 });
        card.Add(new TouchLogger("next", Log) { Width = 20, Height = 20, X = 25 });
        Assert.That(LogAfter((-25, Phase.Moved)), Is.EqualTo("small:hover"));
        Assert.That(LogAfter((9, Phase.Moved)), Is.Empty);
        Assert.That(LogAfter((16, Phase.Moved)), Is.EqualTo("small:leave next:hover"));
        Assert.That(LogAfter((100, Phase.Moved)), Is.EqualTo("next:leave card:hover"));
    }

    [Test]
    public void A_window_blocks_touches_of_the_screen_below_it()
    {
        World.Root.Add(new Layers
        {
            Screens = { new TouchLogger("screen", Log) { Width = 700, Height = 100 } },
            Popups = { new Window { Width = 200, Height = 100, Children = [new TouchLogger("button", Log) { Width = 50, Height = 50 }] } },
            Dialogs = { new TouchLogger("dialog", Log) { Width = 50, Height = 50, X = 300 } },
        });
        // The screen reaches from -350 to 350, yet -300 logs nothing: an open window blocks the
        // whole screen below, not only the part that it covers. The dialog lies above the popup
        // and isn't blocked.
        Assert.That(LogAfter((-300, Phase.Moved), (0, Phase.Moved), (300, Phase.Moved)), Is.EqualTo("button:hover button:leave dialog:hover"));
    }

    [Test]
    public void A_double_click_doesnt_press_what_its_first_click_opened()
    {
        Window popup = new() { Width = 200, Height = 100, Active = false };
        // Both buttons lie at the same place and each uncovers the other, so a second click that
        // counted would show up as a second name in the log.
        AddButton(World.Root, "ask", () => popup.Active = true);
        AddButton(World.Root.Add(popup), "pay", () => popup.Active = false);
        AssertDoubleClickPressesOnly("ask");
        AssertDoubleClickPressesOnly("pay");
        AssertDoubleClickPressesOnly("ask");
        popup.Active = false;
        CoverWithButton(World.Root);
        AssertDoubleClickPressesOnly("cover", "the second click doesn't reach what the first one has uncovered");
        AssertDoubleClickPressesOnly("ask");
        popup.Active = true;
        CoverWithButton(popup);
        AssertDoubleClickPressesOnly("cover", "nor in a popup");
        AssertDoubleClickPressesOnly("pay");

        Button AddButton(Node parent, string name, Action click) => parent.Add(new Button
        {
            Width = 100,
            Height = 50,
            OnClick = () =>
            {
                Log.Add(name);
                click();
            },
        });

        // Adds a button over the others that disappears when it is clicked.
        void CoverWithButton(Node parent)
        {
            World.RunFrames(World.FrameRate); // presses count again a while after a popup has opened or closed by itself
            // Declared before the button is made, because the button's own action has to refer to
            // it.
            Button cover = null!;
            cover = AddButton(parent, "cover", () => cover.Active = false);
        }

        void AssertDoubleClickPressesOnly(string button, string? reason = null)
        {
            // The comparison is with the whole log, so it fails both when the second click presses
            // something and when the first one doesn't.
            Assert.That(DoubleClickAndTakeLog(), Is.EqualTo(button), reason);
            World.RunFrames(10); // long enough for the next press to count
        }
    }

    /// <summary>The button isn't hidden: it stays below the page, as that of the summons, or moves to another place, as those for more diamonds.</summary>
    [Test]
    public void A_double_click_doesnt_press_a_page_that_its_first_click_opened([Values(0, 200)] int buttonMoves)
    {
        var layers = World.Root.Add(new Layers());
        Node page = new() { Active = false, Children = [new TouchLogger("page", Log) { Width = 200, Height = 100 }] };
        Button button = new() { Width = 100, Height = 50 };
        // One click opens the page and places the button. With 0 the button stays where it was,
        // below the page, and with 200 it leaves the pointer. So the input can't rely on the
        // pressed button having been hidden.
        button.OnClick = () => (page.Active, button.Y) = (true, buttonMoves);
        layers.Screens.Add(button);
        layers.Screens.Add(page);
        Assert.That(DoubleClickAndTakeLog(), Does.Not.Contain("press"));
        // 80 is on the page, which reaches to 100, but well beside the button, which ends at 50.
        Assert.That(PressAndTakeLog(x: 80), Does.Contain("page:click"), "elsewhere on the page a press counts at once");
    }

    /// <summary>Who buys level after level with quick presses would lose two for each reply that takes a little longer.</summary>
    [Test]
    public void After_a_press_during_a_request_the_next_one_counts()
    {
        var layers = World.Root.Add(new Layers());
        Cover cover = new() { Active = false };
        layers.InputCover.Add(cover);
        layers.Screens.Add(AddLogger("level"));
        Assert.That(PressAndTakeLog(), Does.Contain("level:click"));
        cover.Active = true;
        // The cover takes this press. It must not count as a first click that makes the input
        // ignore the next one.
        Assert.That(PressAndTakeLog(), Does.Not.Contain("press"));
        cover.Active = false;
        // Three frames are a tenth of a second, far less than a new popup needs before it takes
        // presses. The level was there all along, so nothing about it is new.
        World.RunFrames(3);
        Assert.That(PressAndTakeLog(), Does.Contain("level:click"));
    }

    /// <summary>"Yes" closes its question and sends a request. The player at once goes on elsewhere.</summary>
    [Test]
    public void After_a_press_elsewhere_during_a_request_the_next_one_counts_unless_the_reply_opens_a_page_there([Values] bool opensPage)
    {
        var layers = World.Root.Add(new Layers());
        Cover cover = new() { Active = false };
        Button yes = new() { Width = 100, Height = 50 };
        yes.OnClick = () => (yes.Active, cover.Active) = (false, true);
        layers.InputCover.Add(cover);
        layers.Popups.Add(yes);
        layers.Screens.Add(AddLogger("menu", x: 200));
        // The page lies over the menu at the same place. If it opens with the reply, the press
        // that was meant for the menu must reach neither of them.
        var page = layers.Screens.Add(AddLogger("page", x: 200));
        page.Active = false;
        PressAndTakeLog();
        Assert.That(PressAndTakeLog(x: 200), Does.Not.Contain("press"));
        (cover.Active, page.Active) = (false, opensPage);
        World.RunFrames(3);
        // The press before was at the same place and fell on the cover. Whether this one counts
        // depends only on what the reply has put there.
        Assert.That(PressAndTakeLog(x: 200), opensPage ? Does.Not.Contain("press") : Does.Contain("menu:click"));
    }

    /// <summary>"Shop" opens its page and sends a request. Whoever presses it three times doesn't mean what lies there in the shop.</summary>
    [Test]
    public void Repeated_presses_dont_reach_a_page_that_opened_with_a_request()
    {
        var layers = World.Root.Add(new Layers());
        Cover cover = new() { Active = false };
        layers.InputCover.Add(cover);
        var page = layers.Screens.Add(AddLogger("page"));
        page.Active = false;
        Button shop = new() { Width = 100, Height = 50 };
        // The first click swaps the shop button for the page and covers everything at once, so the
        // second press falls on the cover. When the cover goes, the page has been open for a few
        // frames but couldn't be touched, and it must still count as new.
        shop.OnClick = () => (shop.Active, page.Active, cover.Active) = (false, true, true);
        layers.Screens.Add(shop);
        DoubleClickAndTakeLog();
        cover.Active = false;
        World.RunFrames(3);
        Assert.That(PressAndTakeLog(), Does.Not.Contain("press"));
    }

    [Test]
    public void Repeated_presses_close_a_new_popup_only_after_a_second()
    {
        Window popup = new() { Active = false };
        World.Root.Add(new Button { Width = 100, Height = 50, OnClick = () => popup.Active = true });
        World.Root.Add(popup).Add(new Button { Width = 100, Height = 50, OnClick = () => popup.Active = false });
        List<bool> isOpenAfterPress = [];
        for (var press = 0; press < 9; press++) // five a second
        {
            // Four frames and the two of the press make six, or 0.2 seconds. The popup opens at
            // the release of the first press. The sixth press begins 29 frames later, just under a
            // second, and is ignored, while the seventh begins after 35 and counts.
            World.RunFrames(4);
            PressAndTakeLog();
            isOpenAfterPress.Add(popup.Active);
        }
        // The seventh press closes the popup. The eighth is ignored, because the button that the seventh hit has disappeared. The ninth opens the popup again.
        Assert.That(isOpenAfterPress, Is.EqualTo(new[] { true, true, true, true, true, true, false, false, true }));
    }

    /// <param name="framesBefore">Time between an earlier press and the popup.</param>
    /// <param name="framesOpen">Time between the popup and the press.</param>
    /// <param name="distance">Distance between the two presses.</param>
    /// <param name="scale">Points of the window per unit of the screen.</param>
    [TestCase(60, 10, 0, true, TestName = "A press after ten frames counts")]
    [TestCase(60, 5, 0, false, TestName = "A press after five frames is ignored")]
    [TestCase(5, 10, 60, true, TestName = "A press elsewhere shortly after another counts")]
    [TestCase(3, 10, 0, false, TestName = "Rapid presses at one place are ignored")]
    [TestCase(15, 10, 60, false, TestName = "A press elsewhere a while after another is ignored after ten frames")]
    [TestCase(15, 20, 60, true, TestName = "A press elsewhere a while after another counts after twenty frames")]
    [TestCase(3, 10, 80, false, 0.5f, TestName = "A press nearby is the same place in a small window")]
    public void A_popup_that_opens_by_itself_ignores_early_presses(int framesBefore, int framesOpen, float distance, bool counts, float scale = 1)
    {
        // Distances between presses count in points of the window. At a scale of 0.5, 80 units are
        // only 40 points, which is the same place, while 60 units at a scale of 1 are far enough
        // to be elsewhere.
        Input.PointsPerUnit = scale;
        AddLogger("levels", width: 200);
        var popup = AddPopup();
        PressAndTakeLog();
        // Both waits matter together. After a pause of 60 frames the popup takes a press after
        // ten. If the last press was 15 frames before it opened, a press elsewhere needs more than
        // ten frames, as it may have been aimed at what was there before.
        World.RunFrames(framesBefore);
        popup.Active = true;
        World.RunFrames(framesOpen);
        Assert.That(PressAndTakeLog(distance).Contains("popup:press"), Is.EqualTo(counts));
    }

    /// <summary>A double click must not turn a page of a story or skip the story either.</summary>
    [Test]
    public void A_double_click_that_raises_the_window_confirms_nothing([Values("answers", "pays", "closes")] string buttonAction, [Values] bool isStory)
    {
        // NUnit combines the two lists of values, so each of the three kinds of button is tried on
        // a screen and in a story.
        var clicks = 0;
        Button button = new() { Width = 100, Height = 50, PaysAtOnce = buttonAction == "pays", OnClick = () => clicks++ };
        if (buttonAction == "closes") // by a touch anywhere, so the button covers the screen
            (button.Width, button.Height) = (World.Width, World.Height);
        var layers = World.Root.Add(new Layers());
        var layer = isStory ? layers.Story : layers.Screens;
        layer.Add<Node>(buttonAction == "answers" ? new Window { IsQuestion = true, Children = [button] } : button);
        // The pointer rests on the button during the wait, so that the button is old content at
        // the place of the later clicks.
        Input.Pointer(0, 0);
        World.Frame();
        World.RunFrames(2 * World.FrameRate); // until the button is no longer new: a press on new content is ignored anyway
        Input.HasRaisedWindow = true;
        DoubleClickAndTakeLog();
        Assert.That(clicks, Is.Zero);
    }

    /// <summary>On a slow machine presses wait in a queue, and some are handled long after the popup has opened.</summary>
    [Test]
    public void Presses_queued_before_a_popup_was_drawn_dont_reach_it()
    {
        var levels = AddLogger("levels", width: 200);
        var popup = AddPopup();
        // Each tap takes two frames, one for the press and one for the release. Ten frames handle
        // five of the twenty, and the other fifteen are still waiting when the popup opens.
        for (var press = 0; press < 20; press++)
            Input.Tap(levels);
        World.RunFrames(10, 0.1); // enough for five presses
        popup.Active = true;
        // The rest of the queue takes 30 frames of 0.1 seconds. The last presses are handled when
        // the popup has been open for more than a second, so its age alone wouldn't keep them out.
        // What matters is when they were made.
        World.RunFrames(40, 0.1);
        Assert.That(Log.Count(call => call == "levels:press"), Is.EqualTo(5));
        Assert.That(Log, Does.Not.Contain("popup:press"));
    }

    /// <summary>Between the two openings nothing lies under the pointer. Even so, the popup must not still count as known when it opens again.</summary>
    [Test]
    public void A_reopened_popup_ignores_early_presses_again()
    {
        var popup = AddPopup();
        Input.Pointer(0, 0);
        World.Frame();
        // The second round repeats the first exactly. It would fail if the popup were remembered
        // from its first opening, because its first press would then count.
        for (var time = 0; time < 2; time++)
        {
            World.RunFrames(World.FrameRate);
            popup.Active = true;
            Assert.That(PressAndTakeLog(), Does.Not.Contain("press"));
            World.RunFrames(World.FrameRate);
            Assert.That(PressAndTakeLog(), Does.Contain("press"));
            popup.Active = false;
        }
    }

    [Test]
    public void Only_the_first_press_after_a_popup_closed_is_ignored()
    {
        AddLogger("levels");
        var popup = World.Root.Add(new Window());
        PressAndTakeLog();
        // The popup closes by itself, not by the press before it. The first press follows within
        // nine frames and may have been meant for the popup. The next one comes ten frames later
        // and counts, although the closing is still less than a second ago.
        popup.Active = false;
        List<bool> counts = [];
        for (var press = 0; press < 3; press++)
        {
            World.RunFrames(8);
            counts.Add(PressAndTakeLog().Contains("levels:press"));
        }
        Assert.That(counts, Is.EqualTo(new[] { false, true, true }));
    }

    [Test]
    public void A_press_right_after_a_drag_counts()
    {
        TouchLogger row = new("row", Log) { Width = 100, Height = 50 };
        AddList(row);
        var drag = LogAfter((0, Phase.Began), (5, Phase.Moved), (5, Phase.Ended));
        Assert.That(drag, Does.Contain("list:drag"));
        // A pressed button that disappears makes the input ignore the next press, but a drag
        // wasn't a click, so the press in the very next frame must reach the list.
        row.Active = false; // it was dragged out of sight
        Assert.That(LogAfter((5, Phase.Began)), Does.Contain("list:press"));
    }

    /// <summary>A hurried hand still moves when it presses, and begins beside the button. That presses nothing, so the player presses again.</summary>
    [Test]
    public void A_press_right_after_one_that_slipped_onto_the_button_counts()
    {
        var layers = World.Root.Add(new Layers());
        layers.Screens.Add(new Cover());
        layers.Screens.Add(AddLogger("menu"));
        World.Frame();
        // The menu begins at -50, so the touch starts 3 beside it on the cover and ends 3 within
        // it. Press and release are on different objects, which makes no click.
        Assert.That(LogAfter((-53, Phase.Began), (-47, Phase.Ended)), Does.Not.Contain("click"));
        Assert.That(PressAndTakeLog(x: -30), Does.Contain("menu:click"));
    }

    [Test]
    public void A_touch_shorter_than_a_frame_has_a_begin_and_an_end()
    {
        AddLogger("a");
        // All of this happens within one frame.
        Input.Pointer(3, 4, Phase.Began);
        Input.Pointer(9, 4);
        Input.Pointer(9, 4, Phase.Ended);
        Input.Pointer(9, 4, Phase.Began);
        List<(Phase? Phase, float? Movement)> frames = [];
        for (var i = 0; i < 5; i++)
        {
            World.Frame();
            frames.Add((Input.Touch?.Phase, Input.Touch?.Movement.X));
        }
        // A frame never holds both a begin and an end, so the events spread over three frames in
        // their order. The move joins the begin, which gives a movement of 9 - 3 = 6. After the
        // second begin the touch rests, as no end has come.
        Assert.That(frames, Is.EqualTo(new (Phase?, float?)[] { (Phase.Began, 6), (Phase.Ended, 0), (Phase.Began, 0), (Phase.Resting, 0), (Phase.Resting, 0) }));
    }

    [Test]
    public void Other_mouse_buttons_click_with_their_own_ids()
    {
        AddLogger("a");
        Input.Pointer(0, 0, Phase.Began, Touch.Right);
        Input.Pointer(0, 0, Phase.Ended, Touch.Right);
        // Here one frame handles both press and release, and Input.Touch stays empty.
        World.Frame();
        Assert.That(TakeLog(), Is.EqualTo($"a:hover a:press a:release a:click{Touch.Right}"));
        Assert.That(Input.Touch, Is.Null);
    }

    [Test]
    public void The_back_key_first_leaves_a_text_field()
    {
        var field = World.Root.Add(new TextField { IsFocused = true });
        Assert.That(IsBackAfterEscape(), Is.False);
        Assert.That(field.IsFocused, Is.False);
        // The first key press only took the focus from the field. With no field focused, the
        // second one means "back".
        Assert.That(IsBackAfterEscape());

        static bool IsBackAfterEscape()
        {
            Input.Key(Keys.Escape);
            World.Frame();
            var isBack = Input.IsBack;
            // Without the release the key would still be down at the next call, which needs a new
            // press.
            Input.Key(Keys.Escape, down: false);
            World.Frame();
            Assert.That(Input.IsBack, Is.False, "it counts only in the frame in which the key goes down");
            return isBack;
        }
    }

    static void Fail() => throw new InvalidOperationException("broken");

    [Test]
    public void An_exception_in_a_buttons_action_doesnt_stop_the_next()
    {
        var button = World.Root.Add(new Button { Width = 100, Height = 50, OnClick = Fail });
        // The two actions form one delegate. Invoking it as a whole would end at the first
        // exception, so the second entry shows that each action is run by itself and its exception
        // is logged.
        button.OnClick += () => Log.Add("second");
        Input.Tap(button);
        World.RunFrames(2);
        Assert.That(TakeLog(), Does.Contain("broken").And.EndsWith("second"));
    }

    [Test]
    public void Exceptions_at_the_begin_and_end_of_a_drag_are_logged()
    {
        World.Root.Add(new Scroll { Width = 100, Height = 100, DragStarted = Fail, DragEnded = Fail, Children = [new Node { Height = 500 }] });
        World.Frame();
        // The pointer moves by 20 twice but the drag begins only once. The two entries are thus
        // one from the start and one from the end, and the failed start didn't prevent the end.
        foreach (var (y, phase) in new[] { (0, Phase.Began), (0, Phase.Moved), (20, Phase.Moved), (40, Phase.Moved), (40, Phase.Ended) })
        {
            Input.Pointer(0, y, phase);
            World.Frame();
        }
        Assert.That(Log, Has.Count.EqualTo(2).And.All.Contains("broken"));
    }

    [Test]
    public void An_exception_at_the_enter_key_is_logged()
    {
        // The exception must end up in the log and not leave the frame, which would make the test
        // fail before its check.
        World.Root.Add(new TextField { IsFocused = true, OnSubmit = Fail });
        Input.Key(Keys.Enter);
        World.Frame();
        Assert.That(Log, Has.Count.EqualTo(1).And.All.Contains("broken"));
    }
}
