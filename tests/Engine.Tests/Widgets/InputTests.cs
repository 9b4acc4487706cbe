using System.Numerics;

namespace Engine.Tests.Widgets;

public class InputTests : EmptyWorld
{
    /// <summary>A node that adds each of its touch calls to a list.</summary>
    sealed class TouchLogger(string name, List<string> log) : Node, ITouch
    {
        public bool Takes { get; init; }

        void Tell(string call) => log.Add($"{name}:{call}");
        void ITouch.Hover(bool over) => Tell(over ? "hover" : "leave");
        void ITouch.Press(bool down) => Tell(down ? "press" : "release");
        void ITouch.Click() => Tell($"click{Input.Current!.Value.Id}");
        void ITouch.DragOver() => Tell("over");
        void ITouch.DragOut() => Tell("out");
        void ITouch.Drop() => Tell("drop");

        bool ITouch.Drag(Vector3 movement)
        {
            if (Takes)
                Tell($"drag{movement.X}");
            return Takes;
        }
    }

    TouchLogger Put(string name, float x, float width = 100, bool takes = false, IReadOnlyList<Node>? children = null) =>
        World.Root.Add(new TouchLogger(name, Log) { Position = new(x, 0, 0), Width = width, Height = 100, Takes = takes, Children = children ?? [] });

    string After(params (float X, Phase Phase)[] events)
    {
        foreach (var (x, phase) in events)
        {
            Input.Pointer(x, 0, phase);
            World.Frame();
        }
        return TakeLog();
    }

    [Test]
    public void A_click_is_press_and_release_on_the_same_object()
    {
        Put("a", 0);
        Put("b", 200);
        Assert.That(After((0, Phase.Moved), (0, Phase.Began), (0, Phase.Ended)), Is.EqualTo("a:hover a:press a:release a:click0"));
        Assert.That(After((0, Phase.Began), (200, Phase.Moved), (200, Phase.Ended)), Is.EqualTo("a:press a:out b:over a:release b:hover"));
        Assert.That(After((200, Phase.Began), (200, Phase.Cancelled)), Is.EqualTo("b:press b:out b:release"));
    }

    [Test]
    public void A_drag_goes_to_the_list_and_clicks_nothing()
    {
        Put("list", 0, 400, takes: true, children: [new TouchLogger("row", Log) { Width = 100, Height = 50 }]);
        Assert.That(After((0, Phase.Began), (5, Phase.Moved), (8, Phase.Moved), (8, Phase.Ended)), Is.EqualTo("row:hover row:press list:drag5 row:out list:drag3 list:drop row:release"));
    }

    [Test]
    public void Touches_go_to_the_topmost_visible_object()
    {
        Put("below", 0, 300);
        var hidden = Put("hidden", 0);
        hidden.Active = false;
        World.Root.Add(new Node { Clips = true, Width = 20, Height = 20, Position = new(100, 0, 0), Children = [new TouchLogger("clipped", Log) { Width = 100, Height = 100 }] });
        var field = World.Root.Add(new Node { OnlyByCamera = true, Children = [new TouchLogger("unit", Log) { Width = 1, Height = 1, Position = new(7, 0, 0) }] });
        World.Root.Add(new Camera { Width = 200, Height = 100, Position = new(-250, 0, 0), Subject = field, Eye = new(7, 0, 0), Size = 1 });
        Assert.That(After((0, Phase.Moved), (100, Phase.Moved), (130, Phase.Moved), (-250, Phase.Moved)),
            Is.EqualTo("below:hover below:leave clipped:hover clipped:leave below:hover below:leave unit:hover"));
    }

    [Test]
    public void Near_misses_count_for_a_small_button_unless_they_hit_its_neighbour()
    {
        Put("card", 0, 300, children: [new TouchLogger("small", Log) { Width = 20, Height = 20 }, new TouchLogger("next", Log) { Width = 20, Height = 20, Position = new(25, 0, 0) }]);
        Assert.That(After((-25, Phase.Moved), (9, Phase.Moved), (16, Phase.Moved), (100, Phase.Moved)), Is.EqualTo("small:hover small:leave next:hover next:leave card:hover"));
    }

    [Test]
    public void A_window_blocks_touches_of_the_screen_below_it()
    {
        World.Root.Add(new Layers
        {
            Screens = { new TouchLogger("screen", Log) { Width = 700, Height = 100 } },
            Popups = { new Window { Width = 200, Height = 100, Children = [new TouchLogger("button", Log) { Width = 50, Height = 50 }] } },
            Dialogs = { new TouchLogger("dialog", Log) { Width = 50, Height = 50, Position = new(300, 0, 0) } },
        });
        Assert.That(After((-300, Phase.Moved), (0, Phase.Moved), (300, Phase.Moved)), Is.EqualTo("button:hover button:leave dialog:hover"));
    }

    [Test]
    public void A_double_click_doesnt_press_what_its_first_click_opened()
    {
        Window popup = new() { Width = 200, Height = 100, Active = false };
        void Turn(string said)
        {
            Log.Add(said);
            popup.Active = !popup.Active;
        }
        World.Root.Add(new Button { Width = 100, Height = 50, OnClick = () => Turn("ask") });
        World.Root.Add(popup).Add(new Button { Width = 100, Height = 50, OnClick = () => Turn("pay") });
        string DoubleClick()
        {
            var said = After((0, Phase.Began), (0, Phase.Ended), (0, Phase.Began), (0, Phase.Ended));
            World.RunFrames(10);
            return said;
        }
        Assert.That((DoubleClick(), DoubleClick(), DoubleClick()), Is.EqualTo(("ask", "pay", "ask")));

        foreach (var (place, next) in new (Node, string)[] { (World.Root, "ask"), (popup, "pay") })
        {
            popup.Active = place == popup;
            World.RunFrames(World.FrameRate);
            var upper = place.Add(new Button { Width = 100, Height = 50 });
            upper.OnClick = () => upper.Active = false;
            Assert.That((DoubleClick(), DoubleClick()), Is.EqualTo(("", next)), "the second click doesn't reach what the first one has uncovered");
        }
    }

    [Test]
    public void Repeated_presses_close_a_new_popup_only_after_a_second()
    {
        Window popup = new() { Active = false };
        World.Root.Add(new Button { Width = 100, Height = 50, OnClick = () => popup.Active = true });
        World.Root.Add(popup).Add(new Button { Width = 100, Height = 50, OnClick = () => popup.Active = false });
        var seen = Enumerable.Range(0, 9).Select(_ =>
        {
            World.RunFrames(4);
            After((0, Phase.Began), (0, Phase.Ended));
            return popup.Active;
        });
        Assert.That(seen, Is.EqualTo(new[] { true, true, true, true, true, true, false, false, true }));
    }

    [TestCase(60, 10, 0, true, TestName = "A press after ten frames counts")]
    [TestCase(60, 5, 0, false, TestName = "A press after five frames is ignored")]
    [TestCase(5, 10, 60, true, TestName = "A press elsewhere shortly after another counts")]
    [TestCase(3, 10, 0, false, TestName = "Rapid presses at one place are ignored")]
    [TestCase(15, 10, 60, false, TestName = "A press elsewhere a while after another is ignored after ten frames")]
    [TestCase(15, 20, 60, true, TestName = "A press elsewhere a while after another counts after twenty frames")]
    [TestCase(3, 10, 80, false, 0.5f, TestName = "A press nearby is the same place in a small window")]
    public void A_popup_that_opens_by_itself_ignores_early_presses(int since, int after, float aside, bool isHeard, float scale = 1)
    {
        Input.Scale = scale;
        Put("levels", 0, 200);
        var popup = World.Root.Add(new Window { Active = false, Children = [new TouchLogger("popup", Log) { Width = 200, Height = 100 }] });
        After((0, Phase.Began), (0, Phase.Ended));
        World.RunFrames(since);
        popup.Active = true;
        World.RunFrames(after);
        Assert.That(After((aside, Phase.Began), (aside, Phase.Ended)).Contains("popup:press"), Is.EqualTo(isHeard));
    }

    /// <summary>A double click must not turn a page of a story or skip the story either.</summary>
    [Test]
    public void A_double_click_that_raises_the_window_confirms_nothing([Values("answers", "pays", "closes")] string does, [Values] bool isStory)
    {
        var clicks = 0;
        var (width, height) = does == "closes" ? (World.Width, World.Height) : (100, 50); // a touch anywhere closes it
        Button button = new() { Width = width, Height = height, PaysAtOnce = does == "pays", OnClick = () => clicks++ };
        var layers = World.Root.Add(new Layers());
        (isStory ? layers.Story : layers.Screens).Add<Node>(does == "answers" ? new Window { IsQuestion = true, Children = [button] } : button);
        After((0, Phase.Moved));
        World.RunFrames(2 * World.FrameRate);
        Input.HasRaisedWindow = true;
        After((0, Phase.Began), (0, Phase.Ended), (0, Phase.Began), (0, Phase.Ended));
        Assert.That(clicks, Is.Zero);
    }

    /// <summary>On a slow machine presses wait in a queue, and some are handled long after the popup has opened.</summary>
    [Test]
    public void Presses_queued_before_a_popup_was_drawn_dont_reach_it()
    {
        var levels = Put("levels", 0, 200);
        var popup = World.Root.Add(new Window { Active = false, Children = [new TouchLogger("popup", Log) { Width = 200, Height = 100 }] });
        for (var press = 0; press < 20; press++)
            Input.Tap(levels);
        World.RunFrames(10, 0.1);
        popup.Active = true;
        World.RunFrames(40, 0.1);
        Assert.That((Log.Count(call => call == "levels:press"), Log.Contains("popup:press")), Is.EqualTo((5, false)));
    }

    /// <summary>The pointer rests where nothing can be pressed, so it meets nothing between the two times.</summary>
    [Test]
    public void A_reopened_popup_ignores_early_presses_again()
    {
        var popup = World.Root.Add(new Window { Active = false, Children = [new TouchLogger("popup", Log) { Width = 200, Height = 100 }] });
        After((0, Phase.Moved));
        for (var time = 0; time < 2; time++)
        {
            World.RunFrames(World.FrameRate);
            popup.Active = true;
            Assert.That(After((0, Phase.Began), (0, Phase.Ended)), Does.Not.Contain("press"));
            World.RunFrames(World.FrameRate);
            Assert.That(After((0, Phase.Began), (0, Phase.Ended)), Does.Contain("press"));
            popup.Active = false;
        }
    }

    [Test]
    public void Only_the_first_press_after_a_popup_closed_is_ignored()
    {
        Put("levels", 0);
        var popup = World.Root.Add(new Window());
        After((0, Phase.Began), (0, Phase.Ended));
        popup.Active = false;
        List<bool> heard = [];
        for (var press = 0; press < 3; press++)
        {
            World.RunFrames(8);
            heard.Add(After((0, Phase.Began), (0, Phase.Ended)).Contains("levels:press"));
        }
        Assert.That(heard, Is.EqualTo(new[] { false, true, true }));
    }

    [Test]
    public void A_press_right_after_a_drag_counts()
    {
        TouchLogger row = new("row", Log) { Width = 100, Height = 50 };
        Put("list", 0, 400, takes: true, children: [row]);
        After((0, Phase.Began), (5, Phase.Moved), (5, Phase.Ended));
        row.Active = false; // out of sight
        Assert.That(After((5, Phase.Began)), Does.Contain("list:press"));
    }

    [Test]
    public void A_touch_shorter_than_a_frame_has_a_begin_and_an_end()
    {
        Put("a", 0);
        Input.Pointer(3, 4, Phase.Began);
        Input.Pointer(9, 4);
        Input.Pointer(9, 4, Phase.Ended);
        Input.Pointer(9, 4, Phase.Began);
        List<(Phase?, float?)> seen = [];
        for (var i = 0; i < 5; i++)
        {
            World.Frame();
            seen.Add((Input.Touch?.Phase, Input.Touch?.Movement.X));
        }
        Assert.That(seen, Is.EqualTo(new (Phase?, float?)[] { (Phase.Began, 6), (Phase.Ended, 0), (Phase.Began, 0), (Phase.Resting, 0), (Phase.Resting, 0) }));
    }

    [Test]
    public void Other_mouse_buttons_click_with_their_own_ids()
    {
        Put("a", 0);
        Input.Pointer(0, 0, Phase.Began, Touch.Right);
        Input.Pointer(0, 0, Phase.Ended, Touch.Right);
        World.Frame();
        Assert.That((TakeLog(), Input.Touch), Is.EqualTo(("a:hover a:press a:release a:click-2", (Touch?)null)));
    }

    [Test]
    public void The_back_key_first_leaves_a_text_field()
    {
        var field = World.Root.Add(new TextField { IsFocused = true });
        List<bool> back = [];
        for (var i = 0; i < 2; i++)
        {
            Input.Key(Keys.Escape);
            World.Frame();
            back.Add(Input.IsBack);
            Input.Key(Keys.Escape, down: false);
            World.Frame();
            back.Add(Input.IsBack);
        }
        Assert.That(back, Is.EqualTo(new[] { false, false, true, false }));
        Assert.That(field.IsFocused, Is.False);
    }

    [Test]
    public void An_exception_in_an_action_doesnt_stop_the_next()
    {
        var button = World.Root.Add(new Button { Width = 100, Height = 50, OnClick = () => throw new InvalidOperationException("broken") });
        button.OnClick += () => Log.Add("second");
        Input.Tap(button);
        World.RunFrames(2);
        Assert.That(TakeLog(), Does.Contain("broken").And.EndsWith("second"));

        static void Fail() => throw new InvalidOperationException("broken");
        World.Root.Add(new Scroll { Width = 100, Height = 100, DragStarted = Fail, DragEnded = Fail, Children = [new Node { Height = 500 }] });
        World.Frame();
        After((0, Phase.Began), (0, Phase.Moved));
        foreach (var (y, phase) in new[] { (20, Phase.Moved), (40, Phase.Moved), (40, Phase.Ended) })
        {
            Input.Pointer(0, y, phase);
            World.Frame();
        }
        Assert.That(Log, Has.Count.EqualTo(2).And.All.Contains("broken"), "at the drag's begin and end");
        Log.Clear();
        World.Root.Add(new TextField { IsFocused = true, OnSubmit = Fail });
        Input.Key(Keys.Enter);
        World.Frame();
        Assert.That(Log, Has.Count.EqualTo(1).And.All.Contains("broken"));
    }
}
