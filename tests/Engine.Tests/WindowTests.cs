/*
 * Tests GameWindow together with SDL, using its dummy video driver. Tests push SDL events into the
 * queue as a system would, and follow one of two ways: they call World.Frame themselves and look
 * at the result, or they start window.Run, which blocks until the game ends. In the second case
 * the steps hang on a counter in window.Drawn, in TestOverlay or in Animation, and one of them has
 * to end the loop. Many of these tests then compare the end of the log, where PauseLogger notes
 * how the game was paused, resumed and hidden.
 */
using System.Diagnostics;
using Engine.Tests.Paint;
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
        // SDL chooses its video driver when video starts, so the hint has to come before the
        // window.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        Preferences.Open(null); // otherwise the window opens where the test before has left it
        window = new("test");
        World.Root.Add(new PauseLogger(Log));
        // Drops what opening the window may have logged, so that a test reads its own entries.
        Log.Clear();
    }

    [TearDown]
    public void Close()
    {
        // The overlay is static and would outlive the window. It is reset here since this also
        // runs after a failed test.
        WindowOverlay.Current = null;
        window.Dispose();
    }

    /// <summary>An overlay that calls the test at each drawing.</summary>
    /// <param name="drawn">Gets the number of drawings so far.</param>
    sealed class TestOverlay(Action<int> drawn) : WindowOverlay
    {
        int drawings;

        public float LongestStep { get; private set; }

        public SKPoint? PressedAt { get; private set; }

        public override void Draw(SKCanvas canvas, float seconds)
        {
            LongestStep = Math.Max(LongestStep, seconds);
            // Counted before the call, so the test gets 1 at the first drawing.
            drawings++;
            drawn(drawings);
        }

        public override void Press(SKPoint at) => PressedAt = at;
    }

    /// <summary>Changes in each frame, and notes those in which it is drawn.</summary>
    /// <param name="frameBegan">Gets the number of frames so far.</param>
    sealed class Animation(Action<int> frameBegan) : Node
    {
        int frames;

        public List<int> DrawnFrames { get; } = [];

        protected override void OnFrame()
        {
            // Asks for a drawing in each frame, so a number missing from DrawnFrames means that
            // the window has left the drawing out, not that nothing had changed.
            Redraw();
            frames++;
            frameBegan(frames);
        }

        protected override void Draw(SKCanvas canvas, float alpha) => DrawnFrames.Add(frames);
    }

    static void Send(SDL_EventType type)
    {
        SDL_Event e = new() { type = (uint)type };
        // SDL copies the event into its queue, so a local variable is enough.
        SDL_PushEvent(&e);
    }

    /// <summary>
    /// Sent from another thread, as the loop makes no frames that could send it while the window is
    /// minimised. The 200 ms also give the tests a pause that is clearly longer than the 0.1
    /// seconds they ask for.
    /// </summary>
    static void SendLater(SDL_EventType type) => Task.Delay(200).ContinueWith(_ => Send(type));

    static void SendMouseButton(bool down, bool inWindow = true, int secondsFromNow = 0)
    {
        SDL_Event e = new() { type = (uint)(down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP) };
        (e.button.button, e.button.down, e.button.x, e.button.y) = (1, down, 100, 100);
        // In SDL, 0 is the ID of no window.
        e.button.windowID = (SDL_WindowID)(inWindow ? 1 : 0);
        // SDL counts in nanoseconds. A time in the future lets a test send a late press without
        // waiting for it.
        e.button.timestamp = SDL_GetTicksNS() + (ulong)secondsFromNow * 1_000_000_000;
        SDL_PushEvent(&e);
    }

    static void SendMouseMotion(float x, float y)
    {
        SDL_Event e = new() { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_MOTION };
        (e.motion.x, e.motion.y) = (x, y);
        SDL_PushEvent(&e);
    }

    static void TurnWheelTowardsPlayer()
    {
        SDL_Event e = new() { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_WHEEL };
        e.wheel.y = -1;
        SDL_PushEvent(&e);
    }

    static void SendEscape(bool down) => SendKey(SDL_Keycode.SDLK_ESCAPE, down);

    static void SendKey(SDL_Keycode key, bool down)
    {
        SDL_Event e = new() { type = (uint)(down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP) };
        (e.key.key, e.key.down) = (key, down);
        SDL_PushEvent(&e);
    }

    static void SendText(SDL_EventType type, ReadOnlySpan<byte> constant, int start = 0, int length = 0)
    {
        SDL_Event e = new() { type = (uint)type };
        // Only the pointer gets into the queue, and it is read after this method has returned.
        // That works because callers pass u8 literals, whose bytes lie in the program's constant
        // data and never move; an array on the heap mustn't be passed.
        fixed (byte* text = constant)
            e.edit.text = text; // at the same place as that of entered text
        (e.edit.start, e.edit.length) = (start, length);
        SDL_PushEvent(&e);
    }

    [Test]
    public void What_is_composed_is_entered_once_before_the_player_goes_on_elsewhere([Values] bool withMouse, [Values] bool alsoByInputMethod)
    {
        // Large enough to contain the point (100, 100), at which SendMouseButton presses. The
        // press thus lands in the very field that is composing.
        var field = World.Root.Add(new TextField { Left = 0, Top = 0, Height = 300, IsFocused = true });
        World.RunFrames(World.FrameRate); // otherwise the press would count as accidental
        SendText(SDL_EventType.SDL_EVENT_TEXT_INPUT, "홍길"u8);
        SendText(SDL_EventType.SDL_EVENT_TEXT_EDITING, "동"u8);
        if (withMouse)
            SendMouseButton(down: true); // in the field
        else
            Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        World.Frame();
        // Some input methods send the text themselves when they are interrupted. The window has
        // entered it by then, so a second one must not lead to two syllables at the end.
        if (alsoByInputMethod)
            SendText(SDL_EventType.SDL_EVENT_TEXT_INPUT, "동"u8);
        World.Frame();
        Assert.That(field.Text, Is.EqualTo("홍길동"));
    }

    [Test]
    public void A_typed_name_can_be_corrected()
    {
        var field = World.Root.Add(new TextField { IsFocused = true });
        SendText(SDL_EventType.SDL_EVENT_TEXT_INPUT, "Mirra"u8);
        // Left puts the caret before the last a, Backspace erases the second r, and Delete erases
        // the a: Mirra, Mira, Mir.
        foreach (var key in new[] { SDL_Keycode.SDLK_LEFT, SDL_Keycode.SDLK_BACKSPACE, SDL_Keycode.SDLK_DELETE })
        {
            SendKey(key, down: true);
            SendKey(key, down: false);
        }
        World.RunFrames(10);
        Assert.That(field.Text, Is.EqualTo("Mir"));
    }

    [Test]
    public void A_press_outside_of_the_window_is_ignored([Values] bool inWindow)
    {
        var button = World.Root.Add(new Button { Left = 0, Top = 0, Width = 300, Height = 300 });
        World.RunFrames(World.FrameRate); // otherwise the press would count as accidental
        SendMouseButton(down: true, inWindow);
        World.Frame();
        // The button covers the point of the press in both cases, so only the window ID makes the
        // difference.
        Assert.That(button.State, Is.EqualTo(inWindow ? ButtonState.Pressed : ButtonState.Normal));
    }

    [Test]
    public void Only_the_first_press_after_the_window_was_raised_counts_as_raising_it([Values] bool isFirst)
    {
        Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
        // The time stamps decide: a press at the moment of the focus counts as raising the window,
        // one a second later doesn't.
        SendMouseButton(down: true, secondsFromNow: isFirst ? 0 : 1);
        World.Frame();
        Assert.That(Input.HasRaisedWindow, Is.EqualTo(isFirst), "questions ignore such a press");
    }

    [Test]
    public void A_list_follows_the_wheel_and_the_mouse()
    {
        var list = World.Root.Add(new Scroll { Left = 0, Top = 0, Width = 300, Height = 300, Children = [new Node { Height = 1000 }] });
        // The wheel event has no position of its own here, so the pointer has to be over the list
        // first.
        SendMouseMotion(100, 100);
        World.Frame();
        TurnWheelTowardsPlayer();
        World.RunFrames(World.FrameRate); // otherwise the press would stop it, or count as accidental
        var wheelShare = list.ScrolledShare;
        Assert.That(wheelShare, Is.Positive, "it shows what is further down");
        SendMouseButton(down: true);
        // SDL's y grows downwards, so from 100 to 50 the pointer moves up and pulls the content
        // with it.
        SendMouseMotion(100, 50);
        World.RunFrames(2);
        Assert.That(list.ScrolledShare, Is.GreaterThan(wheelShare), "it moves up with the pointer");
    }

    [TestCase(0, 1, TestName = "The caret stands behind a marked syllable")]
    [TestCase(-1, -1, TestName = "The caret stands behind what is composed if the input method has none")]
    public void Caret(int start, int length)
    {
        var field = World.Root.Add(new TextField { IsFocused = true });
        // With 0 and 1, the caret belongs at 0 + 1, behind the only syllable. SDL uses -1 for
        // values that aren't set, and then the end of the text has to serve.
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
        // An empty text means that composing has ended without a result. Only the state of the Alt
        // key tells whether the syllable was dropped or erased.
        SendText(SDL_EventType.SDL_EVENT_TEXT_EDITING, ""u8);
        World.Frame();
        // The state is global in SDL, so it is put back before the assertion, which could end the
        // test.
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
        // The field is closed, but text input has to stay on until the key is up; otherwise the
        // input method would see a press without its release.
        Assert.That(IsTextInputOn(), Is.True);
        SendEscape(down: false);
        World.RunFrames(2);
        Assert.That(IsTextInputOn(), Is.False);
    }

    static bool IsTextInputOn() => SDL_TextInputActive(SdlWindow);

    static SDL_Window* SdlWindow
    {
        get
        {
            // SDL allocates this array, and the caller has to free it, which the using does. The
            // tests open one window at a time, so the first is the right one.
            using var windows = SDL_GetWindows();
            return windows![0];
        }
    }

    [Test]
    public void A_minimised_window_pauses_the_game_and_a_closed_one_also_ends_it()
    {
        var frames = 0;
        var pauseTime = 0.0;
        // Frame 2 minimises, frame 3 starts the delay for restoring, and frame 4 comes only after
        // that. Frame 5 closes the window, which gives the second "paused" and the "hidden".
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

    [Test]
    public void The_time_in_which_the_machine_slept_counts_as_an_absence()
    {
        // Lowered so that a sleep of one second is already twice the limit. The value is static
        // and has to be set back for other tests.
        GameWindow.Absence = 0.5;
        var frames = 0;
        window.Drawn = () =>
        {
            frames++;
            if (frames == 2)
                Thread.Sleep(TimeSpan.FromSeconds(2 * GameWindow.Absence));
            else if (frames == 3)
                World.Quit();
        };
        window.Run();
        GameWindow.Absence = 30;
        Assert.That(TakeLog(), Does.EndWith("paused resumed hidden"));
    }

    /// <summary>If the window ignored the signal, it would end the whole test run.</summary>
    [Test, Platform("Linux")]
    public void A_logout_ends_the_game_like_a_closed_window()
    {
        // Sends the termination signal to the test process itself, which SDL turns into a request
        // to quit. Dispose only lets go of the handle and doesn't wait for the shell, so the
        // signal can arrive while the loop runs.
        Process.Start("sh", ["-c", $"kill {Environment.ProcessId}"]).Dispose();
        window.Run();
        Assert.That(TakeLog(), Does.EndWith("paused hidden"));
    }

    [Test]
    public void The_screen_shows_the_whole_picture_also_after_a_resize()
    {
        World.Root.Add(new Sprite { Fill = 0, Art = TestPictures.DrawRedOverBlue });
        var usualFolder = Environment.CurrentDirectory;
        var folder = Directory.CreateTempSubdirectory();
        // The folder holds for the whole process, so it is changed only around the run and set
        // back before anything is asserted.
        Environment.CurrentDirectory = folder.FullName; // there the invisible screen saves what it shows
        SDL_SetHint(SDL_HINT_VIDEO_DUMMY_SAVE_FRAMES, "1"u8);
        SDL_SetWindowSize(SdlWindow, 400, 700);
        var frames = 0;
        window.Drawn = () =>
        {
            frames++;
            if (frames == 2)
                SDL_SetWindowSize(SdlWindow, 600, 700);
            else if (frames == 4)
                World.Quit();
        };
        window.Run();
        SDL_ResetHint(SDL_HINT_VIDEO_DUMMY_SAVE_FRAMES);
        Environment.CurrentDirectory = usualFolder;
        // ToArray decodes the pictures right here. A lazy query would look for the files only
        // after the folder has been deleted.
        var pictures = folder.GetFiles().OrderBy(file => file.Name).Select(file => SKBitmap.Decode(file.FullName)).ToArray();
        folder.Delete(true);
        // Distinct keeps the order of first appearance, so this also checks that the narrow
        // pictures come before the wide ones.
        Assert.That(pictures.Select(picture => picture.Width).Distinct(), Is.EqualTo(new[] { 400, 600 }));
        const int edge = 2; // the outermost pixel can be half covered
        // Red in the upper left and blue in the lower right show that the picture reaches both
        // corners at either width.
        Assert.That(pictures.Select(picture => picture.GetPixel(edge, edge)), Is.All.EqualTo(SKColors.Red));
        Assert.That(pictures.Select(picture => picture.GetPixel(picture.Width - 1 - edge, picture.Height - 1 - edge)), Is.All.EqualTo(SKColors.Blue));
    }

    [Test]
    public void The_window_first_fits_on_the_screen_and_later_opens_as_it_was_left()
    {
        SDL_Rect screen;
        SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &screen);
        Assert.That(Size.Height, Is.LessThan(screen.h));
        SDL_SetWindowSize(SdlWindow, 600, 700);
        // Closes the window after its first drawing, by the same way as a player would, so that
        // its size is stored.
        window.Drawn = window.Close;
        window.Run();
        window.Dispose();
        // The new window goes into the field, so that the clean-up disposes it instead of the old
        // one.
        window = new("test");
        Assert.That(Size, Is.EqualTo((600, 700)));
    }

    static (int Width, int Height) Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(SdlWindow, &width, &height);
            return (width, height);
        }
    }

    [Test, Platform("Linux")]
    public void The_game_keeps_its_pace_and_the_processor_rests_between_two_frames()
    {
        const int frames = 30;
        List<int> wakeUps = [];
        var watch = Stopwatch.StartNew();
        window.Drawn = () =>
        {
            wakeUps.Add(WakeUpsOfThread());
            // One reading more than frames, as 31 readings enclose 30 frames.
            if (wakeUps.Count > frames)
                window.Close();
        };
        window.Run();
        // The counter rises whenever the thread gives up the processor to wait. A loop that looked
        // for work every millisecond would be far above 10 per frame.
        Assert.That((wakeUps[^1] - wakeUps[0]) / frames, Is.LessThan(10));
        const double tolerance = 1.1;
        // For 30 frames at 30 per second this asks for at least 30 / (30 * 1.1) = 0.91 seconds.
        // Only too high a speed fails, as a busy machine may be slower.
        Assert.That(frames, Is.LessThan(watch.Elapsed.TotalSeconds * World.FrameRate * tolerance), "what the game counts in frames isn't too fast");
        Assert.That(Clock.Time, Is.LessThan(watch.Elapsed.TotalSeconds * tolerance), "nor is its clock");

        static int WakeUpsOfThread()
        {
            const string counter = "voluntary_ctxt_switches:";
            // Reads the entry of this thread, not of the whole process. int.Parse accepts the
            // white space between the colon and the number.
            return int.Parse(File.ReadLines("/proc/thread-self/status").First(line => line.StartsWith(counter))[counter.Length..]);
        }
    }

    [Test]
    public void The_screen_may_sleep_while_the_window_is_minimised()
    {
        List<bool> maySleep = [];
        // Each drawing notes the state that the event sent in the drawing before has led to: at
        // first awake, then minimised, then restored.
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
        // The steps hang on OnFrame, as it also runs in the frames that aren't drawn.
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
        // The event sent in frame 2 takes effect from frame 3 on, and the one sent in frame 4 from
        // frame 5 on, so 3 and 4 are missing.
        Assert.That(animation.DrawnFrames, Is.EqualTo(new[] { 1, 2, 5, 6 }));
        Assert.That(maySleep, Is.EqualTo(new[] { true, false }));
    }

    [Test]
    public void A_WindowOverlay_takes_all_input_and_the_game_resumes_after_it()
    {
        var clicks = 0;
        // Covers the upper half of the screen and so the point of the press. A click that got past
        // the overlay would be counted.
        var button = World.Root.Add(new Button { Top = 0, Width = World.Width, Height = World.Height / 2, OnClick = () => clicks++ });
        TestOverlay overlay = new(drawings =>
        {
            if (drawings == 1)
            {
                // The game still holds the button pressed from before the overlay. This release
                // must not complete a click there.
                SendMouseButton(down: true);
                SendMouseButton(down: false);
                SendEscape(down: true);
                Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
                SendLater(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
            }
            else if (drawings == 3) // the window has been restored
            {
                WindowOverlay.Current = null;
                // Pause was called with the same object, and both calls belong together. The delay
                // leaves time for "overlay closed" to get into the log before "resumed".
                World.Resume(this, delay: 0.5f);
            }
        });

        var gameFrames = 0; // without those of the overlay
        var hasBackKeyArrived = false;
        var pauseTime = 0.0;
        window.Drawn = () =>
        {
            // Drawn is also called for the overlay's drawings, which mustn't advance the steps of
            // the game.
            if (WindowOverlay.Current != null)
                return;
            // Gathered over all frames of the game, since the key could also arrive late, after
            // the overlay has closed.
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
        // The window was minimised for about 200 ms, and this time must not reach the overlay as
        // one long step.
        Assert.That(overlay.LongestStep, Is.Positive.And.LessThanOrEqualTo(Clock.LongestFrame), "a film goes on, and waits while the window is minimised");
        // The press at (100, 100) from the upper left corner has negative coordinates here, so an
        // overlay counts from the middle.
        Assert.That(overlay.PressedAt is { X: < 0, Y: < 0 }, "a press in the upper left arrives there");
        Assert.That(hasBackKeyArrived, Is.False);
        Assert.That(clicks, Is.Zero);
        Assert.That(button.State, Is.EqualTo(ButtonState.Normal));
    }
}
