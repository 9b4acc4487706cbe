/*
 * Drives single nodes and components frame by frame, without a game screen, and compares what they
 * report or where they end up. Place gives each test a fresh world with one node inside another,
 * and Reset clears the world afterwards. Callbacks made by Record write into one shared list,
 * which tests read through Events as words in the order of their arrival. Time passes by
 * World.Frame and World.RunFrames at thirty frames a second, so a number of frames stands for a
 * duration.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game.Tests.Ui;

/// <summary>Small components of nodes. Those that only draw something are checked in the gallery.</summary>
public class WidgetTests
{
    /// <summary>What the components have reported.</summary>
    readonly List<string> events = [];
    /// <summary>
    /// Joined with spaces, so one comparison checks which callbacks ran, how often and in which
    /// order; "" means none.
    /// </summary>
    string Events => string.Join(' ', events);

    Node node = null!;

    [SetUp]
    public void Place()
    {
        World.Reset();
        // NUnit by default runs all tests of a class on one instance, so events of the previous
        // test would still be in the list.
        events.Clear();
        // Both nodes lie around the point (0, 0), so a press there hits them. Half of the outer
        // width, 200, is how far the inner one can be dragged.
        node = World.Root.Add(new Node { Width = 400, Height = 400, Children = [new Node { Width = 300, Height = 300 }] });
    }

    [TearDown]
    public void Reset() => World.Reset();

    /// <summary>
    /// Returns the action without running it; the word is added each time a component calls it.
    /// </summary>
    Action Record(string what) => () => events.Add(what);

    /// <summary>Presses the node's middle and moves the pointer by the given way in so many frames, thirty a second.</summary>
    static void PressAndMove(float x, float y, int frames)
    {
        // Runs frames + 1 times: the press at (0, 0), then equal steps up to the full way. With
        // 150 in 12 frames the pointer moves 12.5 a frame. The number of frames must be above
        // zero, as it is the divisor.
        for (var frame = 0; frame <= frames; frame++)
        {
            Input.Pointer(x * frame / frames, y * frame / frames, frame == 0 ? Phase.Began : Phase.Moved);
            World.Frame();
        }
        // Lifts the pointer where it already is, so the release adds no movement.
        Input.Pointer(x, y, Phase.Ended);
        World.Frame();
    }

    /// <summary>
    /// At thirty frames a second, 6 frames are 0.2 seconds, 12 are 0.4 and 70 are over two. The
    /// same way of 150 is a swipe in 12 frames but not in 24, so speed matters too.
    /// </summary>
    [TestCase(0, 0, 6, "click")]
    [TestCase(0, 0, 12, "", TestName = "too long for a click, too short for a hold")]
    [TestCase(0, 0, 70, "hold")]
    [TestCase(-150, 150, 12, "left", TestName = "a diagonal swipe counts as horizontal")]
    [TestCase(150, 0, 12, "right")]
    [TestCase(0, 200, 12, "up")]
    [TestCase(0, -200, 12, "down")]
    [TestCase(150, 0, 24, "", TestName = "a slow swipe")]
    public void QzTouchEvent_recognises_gestures(float x, float y, int frames, string expected)
    {
        node.Attach(new QzTouchEvent
        {
            eventClick = Record("click"),
            eventHold = Record("hold"),
            eventLeft = Record("left"),
            eventRight = Record("right"),
            eventUp = Record("up"),
            eventDown = Record("down"),
        });
        PressAndMove(x, y, frames);
        // Compares the whole text, so a second event for the same gesture would fail as well.
        Assert.That(Events, Is.EqualTo(expected));
    }

    /// <summary>
    /// A short press counts as a click even though the object was moved, and then no drop is
    /// reported.
    /// </summary>
    [TestCase(4, true, "drag click")]
    [TestCase(10, true, "drag drop 200")]
    [TestCase(10, false, "", TestName = "an object that can't be dragged")]
    public void A_dropped_object_returns_to_its_place(int frames, bool isDraggable, string expected)
    {
        var draggable = node.Children[0];
        draggable.Attach(new DraggableAni
        {
            bDraggable = isDraggable,
            onDrag = Record("drag"),
            onClick = Record("click"),
            onDrop = place => events.Add($"drop {place.X}"),
        });
        PressAndMove(290, 0, frames); // beyond the parent's edge at 200, where the object stops
        // The drop is reported with the place at the edge, before the object goes back to zero.
        Assert.That(Events, Is.EqualTo(expected));
        Assert.That(draggable.Position, Is.EqualTo(Vector3.Zero));
    }

    /// <summary>Drags the object 200 beyond <paramref name="x"/>, the farthest that it can go, and then back by half of that.</summary>
    static void DragPastEdge(float x)
    {
        // The last point is still 100 beyond the edge. An object that merely added up the
        // pointer's steps would already have come back by 100 there.
        foreach (var (at, phase) in new[] { (0, Phase.Began), (x + 200, Phase.Moved), (x + 100, Phase.Moved) })
        {
            Input.Pointer(at, 0, phase);
            World.RunFrames(5);
        }
    }

    [Test]
    public void A_dragged_object_stays_at_the_edge_while_the_pointer_is_beyond_it()
    {
        var draggable = node.Children[0];
        draggable.Attach(new DraggableAni());
        DragPastEdge(200);
        Assert.That(draggable.X, Is.EqualTo(200));
        // Ends the first drag, so that the pen gets a press of its own.
        Input.Pointer(0, 0, Phase.Ended);
        World.RunFrames(1);

        // The drawing pen does the same in its area of 600.
        node.Active = false;
        DraggablePen pen = World.Root.Add(new DraggablePen(width: 600, height: 230));
        DragPastEdge(300);
        Assert.That(pen.Find<Sprite>()!.X, Is.EqualTo(300));
        pen.ResetDrag();
        Assert.That(pen.Find<Sprite>()!.Position, Is.EqualTo(Vector3.Zero), "the pen is back in its place");
        Assert.That(pen.Find<Stroke>(), Is.Null, "its line is gone");
    }

    [Test]
    public void ObjectShake_ends_at_the_original_position()
    {
        node.Position = new(5, 6, 0);
        ObjectShake shake = new();
        node.Attach(shake);
        shake.SetShake(time: 1);
        World.RunFrames(20);
        // After 20 of 30 frames the shake is still going on. The lower limit proves that the node
        // has really moved.
        Assert.That(Vector3.Distance(node.Position, new(5, 6, 0)), Is.InRange(1, 16.01f));
        // The node is displaced at this moment. If the second shake took that place as its origin,
        // the node would end there and not at (5, 6).
        shake.SetShake(time: 1); // starts again from the same position
        World.RunFrames(40);
        Assert.That(node.Position, Is.EqualTo(new Vector3(5, 6, 0)));
    }

    [Test]
    public void A_StringEvent_reaches_only_active_listeners()
    {
        StringEvent words = new();
        node.Attach(new StringEventListener(words, "tea", Record("tea")));
        words.Raise("tea");
        words.Raise("cake");
        node.Active = false;
        // The word fits, but the listener's node is inactive, so "tea" stays in the list once.
        words.Raise("tea");
        Assert.That(Events, Is.EqualTo("tea"));
    }

    [TestCase(PlayAudioSource.Trigger.OnClick, true, 1)]
    [TestCase(PlayAudioSource.Trigger.OnClick, false, 0, TestName = "a disabled button")]
    [TestCase(PlayAudioSource.Trigger.OnMouseOver, true, 1)]
    [TestCase(PlayAudioSource.Trigger.OnRelease, true, 1)]
    [TestCase(PlayAudioSource.Trigger.OnDisable, false, 1)]
    public void PlayAudioSource_plays_at_its_trigger(PlayAudioSource.Trigger trigger, bool isEnabled, int times)
    {
        var button = World.Root.Add(new Button { Width = 100, Height = 100, IsEnabled = isEnabled });
        button.Attach(new PlayAudioSource(Record("sound"), trigger));
        // Each case goes through the same steps: the pointer comes over the button, presses,
        // releases, and the button is deactivated. A trigger must react to its own step alone,
        // which the exact count shows.
        Input.Pointer(0, 0);
        World.Frame();
        Input.Tap(button);
        World.RunFrames(3);
        button.Active = false;
        Assert.That(events, Has.Count.EqualTo(times));
    }

    [Test]
    public void Decorative_motion_goes_on_while_the_game_is_paused()
    {
        // Stops the game's time; the frames below still have to move everything but the node with
        // a single point.
        Clock.Scale = 0;
        Label label = new() { Components = [new SelfChangeText("a", "b")] };
        Node walker = new() { Components = [new PointMoveCtr(loopTime: 4, [new(0, 0, 0), new(100, 0, 0), new(100, 100, 0), new(0, 100, 0)])] };
        // One point and a loop time of zero leave no way to divide into parts, and the node must
        // simply stay where it is.
        Node still = new() { Components = [new PointMoveCtr(loopTime: 0, Vector3.UnitX)] };
        Node mirror = new() { Components = [new WrapperFollowTarget(walker)] };
        Node background = new() { Y = 9, Components = [new AutoPosBg(walker, fSize: 60)] };
        foreach (var part in new[] { label, walker, still, mirror, background })
            node.Add(part);
        World.RunFrames(45); // one and a half seconds, with a corner each second
        Assert.That(label.Text, Is.EqualTo("b"));
        // Four points in 4 seconds make one second a side. After 1.5 seconds the walker is halfway
        // from (100, 0) to (100, 100). Rounding absorbs the small errors of adding up frame times.
        Assert.That(((int)MathF.Round(walker.X), (int)MathF.Round(walker.Y)), Is.EqualTo((100, 50)));
        Assert.That(still.X, Is.Zero);
        Assert.That(mirror.Position, Is.EqualTo(new Vector3(-walker.X, -walker.Y, 0)));
        // The walker's X of 100 lies between 60 and 120, and the background takes 120. Its own Y
        // of 9 is kept.
        Assert.That(background.Position, Is.EqualTo(new Vector3(120, 9, 0)), "the background has moved by whole pieces of 60");
    }

    [TestCase("Tea.")]
    [TestCase("Who waits at home drinks tea, and who walks takes some along.")]
    public void All_tips_scroll_at_the_same_speed(string text)
    {
        // With a single text in the list, the bar can show no other.
        DataMgr.helpTexts = [text];
        var tip = node.Add(new HelpBar(width: 300)).Find<Label>()!;
        World.RunFrames(5);
        var before = tip.X;
        World.RunFrames(World.FrameRate);
        // The tip moves to the left, so its X falls: by 100 in a second, however long the text is.
        Assert.That(before - tip.X, Is.EqualTo(100).Within(1));
    }

    [Test]
    public void Short_effects_disappear_after_their_time()
    {
        Node flash = new() { Components = [new EfcPlayPtc(fEfcTime: 1)], Children = [new Node()] };
        Particles smoke = new() { Components = [new AutoDestroyPtc(DestoryPlusTime: 1, OnlyDeactivate: true)] },
            ash = new() { Components = [new AutoDestroyPtc(DestoryPlusTime: 1)] };
        foreach (var part in new[] { flash, smoke, ash })
            node.Add(part);
        // This effect has to be started by a call, unlike the two particle nodes.
        flash.Get<EfcPlayPtc>()!.PlayEfc();
        // The effects last 1 second, or 30 frames: 20 frames are too few to end them, 40 are
        // enough.
        World.RunFrames(20);
        Assert.That(Shown(), Is.EqualTo("flash smoke ash"));
        World.RunFrames(20);
        Assert.That(Shown(), Is.Empty);

        // Each effect disappears in its own way: the first hides its child, the second deactivates
        // its node, the third removes it from the tree.
        string Shown()
        {
            (string Name, bool IsShown)[] parts = [("flash", flash.Children[0].Active), ("smoke", smoke.Active), ("ash", !ash.IsRemoved)];
            return string.Join(' ', parts.Where(part => part.IsShown).Select(part => part.Name));
        }
    }

    [Test]
    public void Quick_presses_light_a_card_up_at_most_three_times_a_second()
    {
        var flash = node.Add(new Flash());
        var times = 0;
        for (var frame = 0; frame < World.FrameRate; frame++)
        {
            // An inactive flash counts as dark, whatever alpha it has kept. A press has lit the
            // card up if alpha is higher right after Play than before it.
            var before = flash.Active ? flash.Alpha : 0;
            flash.Play();
            if (flash.Alpha > before)
                times++;
            World.RunFrames(1);
        }
        // There is a press in each of the 30 frames. The lower limit makes sure that the card
        // lights up at all.
        Assert.That(times, Is.InRange(1, 3));
    }

    [Test]
    public void A_page_that_opens_again_doesnt_show_the_rest_of_a_flash()
    {
        var flash = node.Add(new Flash());
        flash.Play();
        World.RunFrames(3);
        // Switches the page and not the flash, which has to end by itself when its parent closes.
        node.Active = false;
        node.Active = true;
        Assert.That(flash.Active, Is.False);
    }

    [Test]
    public void PnCharInfo_hides_a_node_while_it_is_shown()
    {
        var hidden = node.Children[0];
        // The node to hide is a sibling of the info and not its child, so the component must
        // switch it off and on itself.
        var info = node.Add(new Node { Components = [new PnCharInfo(hidden)] });
        World.RunFrames(20);
        Assert.That(hidden.Active, Is.False);
        info.Active = false;
        World.RunFrames(20);
        Assert.That(hidden.Active);
    }

    [TestCase(RenderQueueModifier.RenderType.FRONT, "a target x b")]
    [TestCase(RenderQueueModifier.RenderType.BACK, "a x target b")]
    public void RenderQueueModifier_keeps_a_node_beside_its_target(RenderQueueModifier.RenderType type, string expected)
    {
        Node parent = World.Root.Add(new Node()), target = new() { Name = "target" };
        Node x = new() { Name = "x", Components = [new RenderQueueModifier(target, type)] };
        // The node starts apart from its target, in the order x, a, target, b, so it has to be
        // moved in both cases.
        foreach (var child in new[] { x, new Node { Name = "a" }, target, new Node { Name = "b" } })
            parent.Add(child);
        World.RunFrames(2);
        // FRONT means directly after the target among the children and BACK directly before it,
        // while the others keep their order.
        Assert.That(string.Join(' ', parent.Children.Select(child => child.Name)), Is.EqualTo(expected));
    }

    /// <summary>
    /// The points lie at 0, 0.5 and 1 of the width. Black to white gives 0, 127 and 255 there.
    /// Multiply scales the shape's 128 by these parts, and Add stops at 255. An offset of 0.5 moves
    /// the parts to -0.5, 0 and 0.5, and those below zero stay black.
    /// </summary>
    [TestCase(QzGradient.Blend.Multiply, 0, "0 64 128")]
    [TestCase(QzGradient.Blend.Override, 0, "0 127 255")]
    [TestCase(QzGradient.Blend.Add, 0, "128 255 255")]
    [TestCase(QzGradient.Blend.Override, 0.5f, "0 0 127")]
    public void QzGradient_colours_a_shape_along_its_width(QzGradient.Blend blend, float offset, string reds)
    {
        QzGradient gradient = new(SKColors.Black, SKColors.White) { BlendMode = blend, Offset = offset };
        var colors = gradient.ModifyMesh([new(-10, 5), new(0, 0), new(10, 7)], new(128, 128, 128));
        Assert.That(string.Join(' ', colors.Select(color => color.Red)), Is.EqualTo(reds));
        // A single point has a width of zero, by which a position can't be divided.
        Assert.That(gradient.ModifyMesh([default], SKColors.White), Has.Length.EqualTo(1), "a shape without a width gets a colour too");
    }
}
