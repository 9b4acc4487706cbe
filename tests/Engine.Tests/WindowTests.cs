using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Tests;

/// <summary>The real window with its loop, on an invisible screen. A test goes one step further with each frame.</summary>
public unsafe class WindowTests : EmptyWorld
{
    GameWindow window = null!;

    [SetUp]
    public void Open()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        window = new("test");
        World.Root.Add(new PauseLogger(Log));
        Log.Clear();
    }

    [TearDown]
    public void Close()
    {
        WindowOverlay.Current = null;
        window.Dispose();
    }

    /// <summary>An overlay that calls the test at each drawing.</summary>
    /// <param name="drawn">Gets the number of drawings so far.</param>
    sealed class TestOverlay(Action<int> drawn) : WindowOverlay
    {
        int drawings;

        public float LongestStep { get; private set; }

        public override void Draw(SKCanvas canvas, float seconds)
        {
            LongestStep = Math.Max(LongestStep, seconds);
            drawings++;
            drawn(drawings);
        }

        public override void Press(SKPoint at) { }
    }

    /// <summary>Changes in each frame, and notes those in which it is drawn.</summary>
    /// <param name="frameBegan">Gets the number of frames so far.</param>
    sealed class Animation(Action<int> frameBegan) : Node
    {
        int frames;

        public List<int> DrawnFrames { get; } = [];

        protected override void OnFrame()
        {
            Redraw();
            frames++;
            frameBegan(frames);
        }

        protected override void Draw(SKCanvas canvas, float alpha) => DrawnFrames.Add(frames);
    }

    static void Send(SDL_EventType type)
    {
        SDL_Event e = new() { type = (uint)type };
        SDL_PushEvent(&e);
    }

    static void SendLater(SDL_EventType type) => Task.Delay(200).ContinueWith(_ => Send(type));

    static void SendMouseButton(bool down, bool inWindow = true)
    {
        SDL_Event e = new() { type = (uint)(down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP) };
        (e.button.button, e.button.down, e.button.x, e.button.y) = (1, down, 100, 100);
        e.button.windowID = (SDL_WindowID)(inWindow ? 1 : 0);
        SDL_PushEvent(&e);
    }

    static void SendEscape(bool down)
    {
        SDL_Event e = new() { type = (uint)(down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP) };
        (e.key.key, e.key.down) = (SDL_Keycode.SDLK_ESCAPE, down);
        SDL_PushEvent(&e);
    }

    static void SendText(SDL_EventType type, ReadOnlySpan<byte> constant, int start = 0, int length = 0)
    {
        SDL_Event e = new() { type = (uint)type };
        fixed (byte* text = constant)
            e.edit.text = text; // at the same place as that of entered text
        (e.edit.start, e.edit.length) = (start, length);
        SDL_PushEvent(&e);
    }

    [Test]
    public void What_is_composed_is_entered_once_before_the_player_goes_on_elsewhere([Values] bool withMouse, [Values] bool alsoByInputMethod)
    {
        var field = World.Root.Add(new TextField { Left = 0, Top = 0, Height = 300, IsFocused = true });
        World.RunFrames(World.FrameRate); // otherwise the press would count as accidental
        SendText(SDL_EventType.SDL_EVENT_TEXT_INPUT, "홍길"u8);
        SendText(SDL_EventType.SDL_EVENT_TEXT_EDITING, "동"u8);
        if (withMouse)
            SendMouseButton(down: true); // in the field
        else
            Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        World.Frame();
        if (alsoByInputMethod)
            SendText(SDL_EventType.SDL_EVENT_TEXT_INPUT, "동"u8);
        World.Frame();
        Assert.That(field.Text, Is.EqualTo("홍길동"));
    }

    [Test]
    public void A_press_outside_of_the_window_is_ignored([Values] bool inWindow)
    {
        var button = World.Root.Add(new Button { Left = 0, Top = 0, Width = 300, Height = 300 });
        World.RunFrames(World.FrameRate); // otherwise the press would count as accidental
        SendMouseButton(down: true, inWindow);
        World.Frame();
        Assert.That(button.State, Is.EqualTo(inWindow ? ButtonState.Pressed : ButtonState.Normal));
    }

    [TestCase(0, 1, TestName = "The caret stands behind a marked syllable")]
    [TestCase(-1, -1, TestName = "The caret stands behind what is composed if the input method has none")]
    public void Caret(int start, int length)
    {
        var field = World.Root.Add(new TextField { IsFocused = true });
        SendText(SDL_EventType.SDL_EVENT_TEXT_EDITING, "동"u8, start, length);
        World.Frame();
        Assert.That(field.CaretX, Is.GreaterThan(10));
    }

    [Test, Platform("Linux")]
    public void The_Alt_key_enters_what_is_composed_as_SDL_drops_it([Values] bool isHeld)
    {
        var field = World.Root.Add(new TextField { IsFocused = true });
        SendText(SDL_EventType.SDL_EVENT_TEXT_EDITING, "동"u8);
        SDL_SetModState(isHeld ? SDL_Keymod.SDL_KMOD_LALT : SDL_Keymod.SDL_KMOD_NONE);
        SendText(SDL_EventType.SDL_EVENT_TEXT_EDITING, ""u8);
        World.Frame();
        SDL_SetModState(SDL_Keymod.SDL_KMOD_NONE);
        Assert.That(field.Text, Is.EqualTo(isHeld ? "동" : ""), "without it, the player has erased the syllable");
    }

    [Test]
    public void The_input_method_also_gets_the_release_of_the_key_that_closes_a_field()
    {
        var field = World.Root.Add(new TextField { IsFocused = true });
        World.Frame();
        SendEscape(down: true);
        World.RunFrames(3);
        Assert.That(field.IsFocused, Is.False);
        Assert.That(IsTextInputOn(), Is.True);
        SendEscape(down: false);
        World.RunFrames(2);
        Assert.That(IsTextInputOn(), Is.False);
    }

    static bool IsTextInputOn()
    {
        using var windows = SDL_GetWindows();
        return SDL_TextInputActive(windows![0]);
    }

    [Test]
    public void A_minimised_window_pauses_the_game_and_a_closed_one_also_ends_it()
    {
        var frames = 0;
        var pauseTime = 0.0;
        window.Drawn = () =>
        {
            frames++;
            if (frames == 2)
            {
                pauseTime = Clock.TimeWithPauses;
                Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
            }
            else if (frames == 3) // by now the window has handled the event, however slow the machine is
                SendLater(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
            else if (frames == 4)
                Assert.That(Clock.TimeWithPauses - pauseTime, Is.GreaterThan(0.1), "the time while it was minimised counts");
            else if (frames == 5)
                Send(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED);
        };
        window.Run();
        Assert.That(TakeLog(), Does.EndWith("paused resumed paused hidden"));
    }

    [Test, Platform("Linux")]
    public void The_processor_rests_between_two_frames()
    {
        const int frames = 30;
        List<int> wakeUps = [];
        window.Drawn = () =>
        {
            wakeUps.Add(WakeUpsOfThread());
            if (wakeUps.Count > frames)
                window.Close();
        };
        window.Run();
        Assert.That((wakeUps[^1] - wakeUps[0]) / frames, Is.LessThan(10));

        static int WakeUpsOfThread()
        {
            const string counter = "voluntary_ctxt_switches:";
            return int.Parse(File.ReadLines("/proc/thread-self/status").First(line => line.StartsWith(counter))[counter.Length..]);
        }
    }

    [Test]
    public void The_screen_may_sleep_while_the_window_is_minimised()
    {
        List<bool> maySleep = [];
        window.Drawn = () =>
        {
            maySleep.Add(SDL_ScreenSaverEnabled());
            if (maySleep.Count == 1)
                Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
            else if (maySleep.Count == 2)
                Send(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
            else
                window.Close();
        };
        window.Run();
        Assert.That(maySleep, Is.EqualTo(new[] { false, true, false }));
    }

    [Test]
    public void A_covered_window_runs_the_game_without_drawing_it_and_lets_the_screen_sleep()
    {
        List<bool> maySleep = [];
        var animation = World.Root.Add(new Animation(frame =>
        {
            if (frame == 2)
                Send(SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED);
            else if (frame == 4)
            {
                maySleep.Add(SDL_ScreenSaverEnabled());
                Send(SDL_EventType.SDL_EVENT_WINDOW_EXPOSED);
            }
            else if (frame == 6)
            {
                maySleep.Add(SDL_ScreenSaverEnabled());
                World.Quit();
            }
        }));
        window.Run();
        Assert.That(animation.DrawnFrames, Is.EqualTo(new[] { 1, 2, 5, 6 }));
        Assert.That(maySleep, Is.EqualTo(new[] { true, false }));
    }

    [Test]
    public void A_WindowOverlay_takes_all_input_and_the_game_resumes_after_it()
    {
        var clicks = 0;
        var button = World.Root.Add(new Button { Top = 0, Width = World.Width, Height = World.Height / 2, OnClick = () => clicks++ });
        TestOverlay overlay = new(drawings =>
        {
            if (drawings == 1)
            {
                SendMouseButton(down: false);
                SendEscape(down: true);
                Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
                SendLater(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
            }
            else if (drawings == 3) // the window has been restored
            {
                WindowOverlay.Current = null;
                World.Resume(this, delay: 0.5f);
            }
        });

        var gameFrames = 0; // without those of the overlay
        var hasBackKeyArrived = false;
        var pauseTime = 0.0;
        window.Drawn = () =>
        {
            if (WindowOverlay.Current != null)
                return;
            hasBackKeyArrived |= Input.IsBack;
            gameFrames++;
            if (gameFrames == 1)
                SendMouseButton(down: true);
            else if (gameFrames == 3)
            {
                Assert.That(button.State, Is.EqualTo(ButtonState.Pressed));
                pauseTime = Clock.TimeWithPauses;
                World.Pause(this);
                WindowOverlay.Current = overlay;
            }
            else if (gameFrames == 4)
            {
                Assert.That(Clock.TimeWithPauses - pauseTime, Is.GreaterThan(0.1), "TimeWithPauses also counts a pause");
                Log.Add("overlay closed");
            }
            else if (Log.Contains("resumed") || gameFrames > 300) // after ten seconds the test fails
                World.Quit();
        };
        window.Run();
        Assert.That(TakeLog(), Does.EndWith("paused overlay closed resumed hidden"), "it resumes half a second after the overlay has closed");
        Assert.That(overlay.LongestStep, Is.LessThanOrEqualTo(Clock.LongestFrame), "a film waits while the window is minimised");
        Assert.That(hasBackKeyArrived, Is.False);
        Assert.That(clicks, Is.Zero);
        Assert.That(button.State, Is.EqualTo(ButtonState.Normal));
    }
}
