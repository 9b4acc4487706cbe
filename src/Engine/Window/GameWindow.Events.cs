using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

public sealed unsafe partial class GameWindow
{
    static readonly Dictionary<SDL_Keycode, Keys> KeyNames = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Keys.Escape,
        [SDL_Keycode.SDLK_AC_BACK] = Keys.Escape,
        [SDL_Keycode.SDLK_RETURN] = Keys.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Keys.Enter,
        [SDL_Keycode.SDLK_TAB] = Keys.Tab,
        [SDL_Keycode.SDLK_BACKSPACE] = Keys.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Keys.Delete,
        [SDL_Keycode.SDLK_LEFT] = Keys.Left,
        [SDL_Keycode.SDLK_RIGHT] = Keys.Right,
        [SDL_Keycode.SDLK_UP] = Keys.Up,
        [SDL_Keycode.SDLK_DOWN] = Keys.Down,
        [SDL_Keycode.SDLK_HOME] = Keys.Home,
        [SDL_Keycode.SDLK_END] = Keys.End,
        [SDL_Keycode.SDLK_LSHIFT] = Keys.Shift,
        [SDL_Keycode.SDLK_RSHIFT] = Keys.Shift,
        [SDL_Keycode.SDLK_LCTRL] = Keys.Control,
        [SDL_Keycode.SDLK_RCTRL] = Keys.Control,
        [SDL_Keycode.SDLK_LGUI] = Keys.Control, // the command key of a Mac
        [SDL_Keycode.SDLK_RGUI] = Keys.Control,
        [SDL_Keycode.SDLK_A] = Keys.A,
        [SDL_Keycode.SDLK_C] = Keys.C,
        [SDL_Keycode.SDLK_V] = Keys.V,
        [SDL_Keycode.SDLK_X] = Keys.X,
    };

    /// <summary>Nanoseconds after the window was raised in which a press counts as the one that raised it, or as the second half of its double click.</summary>
    const long RaisingTime = 500_000_000;

    /// <summary>Tells the main loop to bring the window to the front, also when it is minimised. Any thread may set it.</summary>
    internal static volatile bool MustRaise;

    long raisedAt = -RaisingTime;

    void HandleEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Handle(e);
        if (MustRaise)
        {
            MustRaise = false;
            SDL_RestoreWindow(window);
            SDL_RaiseWindow(window);
        }
        Fit();
        SavePlace();
        UpdateTextInput();
    }

    void Fit()
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        World.Fit(width, height);
    }

    /// <summary>The open window, for <see cref="RedrawWhileResizing"/>, which has to be static.</summary>
    static GameWindow? openWindow;

    /// <summary>
    /// While an edge is dragged, Windows and macOS block the thread that polls events, and only call this method. The game waits meanwhile, but its picture
    /// follows the edge.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool RedrawWhileResizing(nint data, SDL_Event* e)
    {
        // SDL sets data1 only while an edge is dragged.
        var isEdgeDragged = e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 != 0;
        if (openWindow != null && isEdgeDragged)
            World.Guard(openWindow.RedrawResized);
        return true; // SDL ignores the result
    }

    void RedrawResized()
    {
        Fit();
        if (WindowOverlay.Current is { } overlay)
            Show(overlay, seconds: 0);
        else
            Show(World.Draw);
    }

    void Handle(in SDL_Event e)
    {
        // An overlay takes all input. Keys and buttons that were held before it can still be released.
        var isNewInput = e.Type is SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_MOUSE_WHEEL
            or SDL_EventType.SDL_EVENT_TEXT_INPUT or SDL_EventType.SDL_EVENT_TEXT_EDITING;
        if (WindowOverlay.Current != null && isNewInput)
            return;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                mustClose = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                isMinimised = true;
                SDL_EnableScreenSaver(); // the screen and the machine may sleep while nobody sees the game
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                isMinimised = false;
                restoredAt = Uptime.Seconds;
                mustRedraw = true;
                SDL_DisableScreenSaver();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED:
                isCovered = true;
                SDL_EnableScreenSaver();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                isCovered = false;
                mustRedraw = true;
                SDL_DisableScreenSaver();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                mustRedraw = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                raisedAt = (long)e.window.timestamp;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                EnterComposed();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.IsFinger = e.motion.which == SDL_TOUCH_MOUSEID;
                PassPointer(e.motion.x, e.motion.y, Phase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.windowID == 0:
                break; // macOS also reports presses outside of the window, with the place where the pointer has left it
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (e.button.down)
                {
                    EndComposing();
                    Input.HasRaisedWindow = (long)e.button.timestamp - raisedAt < RaisingTime;
                }
                int? id = e.button.Button switch
                {
                    SDLButton.SDL_BUTTON_LEFT => Touch.Left,
                    SDLButton.SDL_BUTTON_RIGHT => Touch.Right,
                    SDLButton.SDL_BUTTON_MIDDLE => Touch.Middle,
                    _ => null,
                };
                if (id != null)
                    PassPointer(e.button.x, e.button.y, e.button.down ? Phase.Began : Phase.Ended, id.Value);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Input.Pointer(Input.Position.X, Input.Position.Y, Phase.Cancelled);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Wheel(-e.wheel.y); // SDL counts upwards
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                if (KeyNames.TryGetValue(e.key.key, out var key))
                    Input.Key(key, e.key.down);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                EnterText(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Compose(e.edit);
                break;
        }
    }

    /// <summary>Passes on a press or movement, converted from the window's points to the game's screen, whose middle is (0, 0).</summary>
    void PassPointer(float x, float y, Phase phase, int id = Touch.Left)
    {
        var (width, height, scale) = GetSizeAndScale();
        var right = (x - width / 2f) / scale;
        var up = (height / 2f - y) / scale;
        Input.PointsPerUnit = scale;
        if (WindowOverlay.Current == null)
            Input.Pointer(right, up, phase, id);
        else if (phase == Phase.Began)
            WindowOverlay.Current.Press(new(right, -up));
        else if (phase == Phase.Ended)
            Input.Pointer(right, up, Phase.Cancelled, id); // releases a button of the game that was held before the overlay opened
    }

    /// <summary>Clicks with the mouse where the middle of an object is drawn: for tests. The press arrives in the next frame.</summary>
    public void Click(Node node)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        // From the drawing, as a mistake of GetSizeAndScale would cancel itself out.
        var scale = World.Detail / SDL_GetWindowPixelDensity(window);
        var middle = Input.MiddleOf(node);
        SDL_Event e = new() { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN };
        (e.button.windowID, e.button.button, e.button.down) = (SDL_GetWindowID(window), (byte)SDLButton.SDL_BUTTON_LEFT, true);
        (e.button.x, e.button.y) = (width / 2f + middle.X * scale, height / 2f - middle.Y * scale);
        SDL_PushEvent(&e);
        (e.type, e.button.down) = ((uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, false);
        SDL_PushEvent(&e);
    }

    /// <summary>The window's size in points, and its points per unit of the game's screen.</summary>
    (int Width, int Height, float Scale) GetSizeAndScale()
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        return (width, height, Math.Min(width / (float)World.Width, height / (float)World.Height));
    }
}
