using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Tests;

/// <summary>The real window with its loop, on an invisible screen. A test goes one step further with each frame.</summary>
public unsafe class WindowTests : Fresh
{
    GameWindow window = null!;

    [SetUp]
    public void Open()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        window = new("test");
        World.Root.Add(new Watcher(Log));
        Log.Clear();
    }

    [TearDown]
    public void Close()
    {
        WindowOverlay.Current = null;
        window.Dispose();
    }

    sealed class Watcher(List<string> log) : Node
    {
        protected override void OnPaused() => log.Add("paused");
        protected override void OnResumed() => log.Add("resumed");
        protected override void OnHidden() => log.Add("hidden");
    }

    sealed class TestOverlay(Action<int> step) : WindowOverlay
    {
        int drawn;
        public override void Draw(SKCanvas canvas, float seconds) => step(++drawn);
        public override void Press(SKPoint at) { }
    }

    static void Send(SDL_EventType type, SDL_Keycode key = 0, bool down = false)
    {
        SDL_Event e = new() { type = (uint)type };
        if (key != 0)
            (e.key.key, e.key.down) = (key, down);
        else if (type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP)
            (e.button.button, e.button.down, e.button.x, e.button.y) = (1, down, 100, 100);
        SDL_PushEvent(&e);
    }

    static void SendLater(SDL_EventType type) => Task.Delay(100).ContinueWith(_ => Send(type));

    [Test]
    public void A_closed_window_pauses_the_game_and_ends_it()
    {
        var (frames, before) = (0, 0.0);
        window.Drawn = () =>
        {
            if (++frames == 2)
            {
                before = Clock.TimeWithPauses;
                Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
            }
            else if (frames == 3) // by now the window has handled the event, however slow the machine is
                SendLater(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
            else if (frames == 4)
                Assert.That(Clock.TimeWithPauses - before, Is.GreaterThan(0.1));
            else if (frames == 5)
                Send(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED);
        };
        window.Run();
        Assert.That(NewLog, Does.EndWith("paused resumed paused hidden"));
    }

    [Test]
    public void The_screen_may_sleep_while_the_window_is_minimised()
    {
        List<bool> may = [];
        window.Drawn = () =>
        {
            may.Add(SDL_ScreenSaverEnabled());
            if (may.Count == 1)
                Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
            else if (may.Count == 2)
                Send(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
            else
                window.Close();
        };
        window.Run();
        Assert.That(may, Is.EqualTo(new[] { false, true, false }));
    }

    [Test]
    public void A_WindowOverlay_takes_all_input_and_the_game_resumes_after_it()
    {
        var (back, clicks, frames) = (false, 0, 0);
        var button = World.Root.Add(new Button { Top = 0, Width = World.Width, Height = World.Height / 2, OnClick = () => clicks++ });
        var before = 0.0;
        WindowOverlay show = new TestOverlay(drawn =>
        {
            if (drawn == 1)
            {
                Send(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP);
                Send(SDL_EventType.SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_ESCAPE, true);
                Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
                SendLater(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
            }
            if (drawn < 3)
                return;
            WindowOverlay.Current = null;
            World.Resume(this, delay: 0.5f);
        });
        window.Drawn = () =>
        {
            if (WindowOverlay.Current != null)
                return;
            back |= Input.IsBack;
            frames++;
            if (frames == 1)
                Send(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, down: true);
            else if (frames == 3)
            {
                Assert.That(button.State, Is.EqualTo(ButtonState.Pressed));
                before = Clock.TimeWithPauses;
                World.Pause(this);
                WindowOverlay.Current = show;
            }
            else if (frames == 4)
            {
                Assert.That(Clock.TimeWithPauses - before, Is.GreaterThan(0.1), "TimeWithPauses also counts a pause");
                Log.Add("frames");
            }
            else if (Log.Contains("resumed") || frames > 300)
                World.Quit();
        };
        window.Run();
        Assert.That(NewLog, Does.EndWith("paused frames resumed hidden"));
        Assert.That((back, clicks, button.State), Is.EqualTo((false, 0, ButtonState.Normal)));
    }
}
