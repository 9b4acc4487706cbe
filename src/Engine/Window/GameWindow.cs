using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>The program's window. It runs the world 30 times a second, shows its picture and passes on input.</summary>
public sealed unsafe partial class GameWindow : IDisposable
{
    const double FrameTime = 1.0 / World.FrameRate;

    /// <summary>Seconds without a frame after which the machine must have slept. The game is then paused and resumed, so that it counts the absence.</summary>
    internal static double Absence { get; set; } = 30;

    /// <summary>Seconds without a frame after which the machine may have slept, so that the graphics card needs all pictures again.</summary>
    internal static double ShortestSleep { get; set; } = 5;

    /// <summary>Seconds after which a minimised window closes the sound device. A window that comes back sooner finds it open.</summary>
    internal static double SoundTimeout { get; set; } = 30;

    /// <summary>
    /// Seconds from the window's return to the opening of the sound device, so that the picture doesn't wait for the device. Some desktops drop what is drawn
    /// before they have moved the window into place.
    /// </summary>
    const double SoundDelay = 0.3;

    /// <summary>Longest wait for an event while the window is minimised, in milliseconds: other threads can also ask to raise or close it.</summary>
    const int MinimisedDelay = 250;

    readonly SDL_Window* window;
    readonly Display display;
    readonly PosixSignalRegistration[] signals;
    readonly ManualResetEventSlim hasEnded = new();
    volatile bool mustClose;
    bool isMinimised;
    double restoredAt;

    /// <summary>Whether other windows cover this one, or it lies on another workspace. Windows and GNOME never tell, X11 only when it is minimised.</summary>
    bool isCovered;

    /// <summary>Whether the window needs its picture again, even if nothing has changed in it.</summary>
    bool mustRedraw;

    /// <summary>Whether to draw with OpenGL even if it only emulates a graphics card: to test what players with a card see.</summary>
    public static bool AllowsEmulatedGpu { get; set; }

    /// <summary>Tells the desktop the program's name, which it shows beside window and sound. So this comes before both.</summary>
    public static void NameProgram(string name) => SDL_SetAppMetadata(name, null, name.ToLowerInvariant());

    public GameWindow(string title)
    {
        if (CanCompose())
            SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_MAC_BACKGROUND_APP, "0"u8); // otherwise macOS opens the window behind the terminal
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoScreenException(SDL_GetError() ?? "");
        // The click that raises the window also presses the button below it, because players of an idle game come back to press what they see.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8); // Skia uses the stencil buffer to fill and clip shapes
        if (OperatingSystem.IsMacOS()) // otherwise it gives OpenGL 2.1, which GpuDisplay refuses
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        Page.ScreenDetail = HighestDetail();
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (Display.MayHaveGpu)
            window = CreateWindow(title, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window == null)
            window = CreateWindow(title, flags);
        if (window == null)
            throw new NoScreenException(SDL_GetError() ?? "");
        // Half the game's pixels, or less if the screen has no room for them. As many points could be higher than a screen with a large scale.
        var density = SDL_GetWindowPixelDensity(window);
        var (width, height) = FirstSize();
        SDL_SetWindowMinimumSize(window, Math.Min(width, (int)(Theme.Width / 2 / density)), Math.Min(height, (int)(Theme.Height / 2 / density)));
        if (Preferences.GetInt(MaximisedPreference) != 0)
        {
            SDL_MaximizeWindow(window); // only now: a new minimum makes a maximised window small again under Wayland, and some desktops then end the program
            SDL_SyncWindow(window); // otherwise the first picture has the old size under Wayland and is stretched, without a card also all later ones
        }
        display = Display.Open(window);
        // When the player logs out or shuts the machine down, the game ends as if the window had been closed: with everything saved.
        signals = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, CloseOnSignal));
        World.Events += HandleEvents;
        openWindow = this;
        SDL_AddEventWatch(&RedrawWhileResizing, 0);
        Fit(); // otherwise the first scene would be built for another shape
    }

    void CloseOnSignal(PosixSignalContext context)
    {
        context.Cancel = true; // otherwise the runtime ends the program at once
        mustClose = true;
        if (OperatingSystem.IsWindows())
            hasEnded.Wait(); // when the player closes the console, Windows ends the program as soon as this method returns
    }

    /// <summary>Called after each frame that was drawn, while <see cref="TakePhoto"/> still returns it: for tests and screenshots.</summary>
    public Action? Drawn { get; set; }

    /// <summary>The picture that was just drawn.</summary>
    public SKImage TakePhoto() => display.TakePhoto();

    /// <summary>Shows an icon in the taskbar. It is drawn on another thread, as the game's first picture shouldn't wait for it.</summary>
    public void SetIcon(IconArt icon) => Task.Run(() =>
    {
        var pixels = icon.Paint(size: 128);
        // SDL makes translucent pixels too bright under Wayland: KDE would show a blue ring in place of the lantern's glow.
        pixels.Pixels = Array.ConvertAll(pixels.Pixels, pixel => pixel.Alpha == 255 ? pixel : SKColors.Empty);
        MainThread.Post(() =>
        {
            var surface = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PIXELFORMAT_RGBA32, pixels.GetPixels(), pixels.RowBytes);
            SDL_SetWindowIcon(window, surface); // copies it
            SDL_DestroySurface(surface);
            pixels.Dispose();
        });
    });

    /// <summary>Ends <see cref="Run"/> after this frame.</summary>
    public void Close() => mustClose = true;

    /// <summary>
    /// Runs until the window is closed or the game calls <see cref="World.Quit"/>. A closed window first pauses the game, which then saves everything.
    /// </summary>
    public void Run()
    {
        var lastFrame = Uptime.Seconds - FrameTime;
        while (!mustClose && !World.IsQuitting)
        {
            var now = Uptime.Seconds;
            var elapsed = now - lastFrame;
            display.FreeUnused();
            if (isMinimised)
            {
                World.Pause();
                if (elapsed > SoundTimeout)
                    SoundDevice.Rest();
                SDL_WaitEventTimeout(null, MinimisedDelay);
                HandleEvents();
                continue; // without a change of "lastFrame", so that the next frame counts all this time
            }
            if (elapsed > ShortestSleep)
            {
                display.FreeAll(); // a sleep can destroy what is in the card's memory, as with NVIDIA's driver for Linux
                mustRedraw = true;
            }
            var hasSlept = elapsed > Absence;
            if (hasSlept)
                World.Pause(); // only until the next line: the resume makes the game count the absence
            // Ends the pause that the window has made just now, or while it was minimised. The pause of an advertisement goes on: World keeps them apart.
            World.Resume();
            if (WindowOverlay.Current is { } overlay)
            {
                Clock.AddMissedTime(elapsed); // no frame runs that would count it
                HandleEvents();
                Show(overlay, (float)Math.Min(elapsed, Clock.LongestFrame)); // so a film goes on where it was when the window was minimised
                mustRedraw = true; // the game has to be drawn again when the overlay closes
                lastFrame = now;
                SDL_Delay((uint)(FrameTime * 1000));
                continue;
            }
            World.Frame(elapsed); // calls HandleEvents, too, through World.Events
            if (!isMinimised && now - restoredAt > SoundDelay)
                SoundDevice.EndRest();
            Draw();
            World.EndFrame();
            lastFrame = now;
            WaitUntil(now + FrameTime);
        }
        SavePlace(isOver: true);
        if (mustClose)
            World.Pause();
        World.End();
        hasEnded.Set();
    }

    /// <summary>
    /// Sleeps until this <see cref="Uptime"/>. SDL_DelayPrecise wakes the processor each millisecond, which drains a battery, so it gets only the end.
    /// </summary>
    static void WaitUntil(double time)
    {
        const ulong end = 2_000_000; // nanoseconds
        for (var left = TimeLeft(); left > end; left = TimeLeft())
            SDL_DelayNS(left / 2); // not all at once: a long sleep can end late, on a Mac by a quarter of its length
        SDL_DelayPrecise(TimeLeft());

        ulong TimeLeft() => (ulong)(Math.Max(time - Uptime.Seconds, 0) * 1e9);
    }

    void Draw()
    {
        if ((World.Root.IsStale && !isCovered) || mustRedraw || Drawn != null)
            Show(World.Draw);
    }

    void Show(WindowOverlay overlay, float seconds)
    {
        Show((canvas, width, height) => World.DrawInScreenUnits(canvas, width, height, DrawOverlay));
        void DrawOverlay(SKCanvas canvas) => overlay.Draw(canvas, seconds);
    }

    void Show(Action<SKCanvas, int, int> draw)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        draw(display.Begin(width, height), width, height);
        display.End();
        Drawn?.Invoke();
        display.Show();
        mustRedraw = false;
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&RedrawWhileResizing, 0);
        openWindow = null;
        World.Events -= HandleEvents;
        Array.ForEach(signals, signal => signal.Dispose());
        display.Dispose();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}

public sealed class NoScreenException(string reason) : Exception($"There is no screen to open a window on ({reason}).");
