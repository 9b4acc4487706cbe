using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Place and size of the window. It opens as the player left it, if that is still on a screen.</summary>
public sealed unsafe partial class GameWindow
{
    const string LeftPreference = "windowleft", TopPreference = "windowtop", WidthPreference = "windowwidth", HeightPreference = "windowheight",
        MaximisedPreference = "windowmaximised";

    /// <summary>Seconds without a change before the place is saved: while the window is being maximised, it has sizes that nobody chose.</summary>
    const double SaveDelay = 0.5;

    (int X, int Y, int Width, int Height, bool IsMaximised) lastPlace;

    double placeChangedAt;

    bool isPlaceSaved;

    static SDL_Window* CreateWindow(string title, SDL_WindowFlags flags)
    {
        var properties = SDL_CreateProperties();
        SDL_SetStringProperty(properties, SDL_PROP_WINDOW_CREATE_TITLE_STRING, title);
        var size = FirstSize();
        var savedPlace = SavedPlace;
        if (savedPlace is { } saved)
        {
            size = (saved.w, saved.h);
            SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_X_NUMBER, saved.x);
            SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_Y_NUMBER, saved.y);
        }
        SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, size.Width);
        SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, size.Height);
        SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)flags);
        var window = SDL_CreateWindowWithProperties(properties);
        SDL_DestroyProperties(properties);
        if (window != null && savedPlace is { } place)
        {
            // Once more, as SDL learns of the title bar too late on some desktops: at each start the window would open lower (KDE) or smaller (GNOME) by it.
            SDL_SetWindowSize(window, place.w, place.h);
            SDL_SyncWindow(window);
            SDL_SetWindowPosition(window, place.x, place.y);
        }
        else if (window != null && OperatingSystem.IsWindows())
        {
            // SDL has centred the picture without its frame. On a small screen with a large scale, the title bar would begin above the screen.
            int x, y, top, bottom;
            SDL_GetWindowPosition(window, &x, &y);
            SDL_GetWindowBordersSize(window, &top, null, &bottom, null);
            SDL_SetWindowPosition(window, x, y + (top - bottom) / 2);
        }
        return window;
    }

    /// <summary>The saved place. Null if the window would be larger than its screen, or its upper edge out of reach.</summary>
    static SDL_Rect? SavedPlace
    {
        get
        {
            const float lowestTop = 0.9f; // share of the screen's height. Of a window that begins lower, too little is in view
            SDL_Rect saved = new() { x = Preferences.GetInt(LeftPreference), y = Preferences.GetInt(TopPreference), w = Preferences.GetInt(WidthPreference), h = Preferences.GetInt(HeightPreference) };
            var middle = saved.x + saved.w / 2;
            using var screens = SDL_GetDisplays();
            for (var i = 0; i < (screens?.Count ?? 0); i++)
            {
                SDL_Rect screen;
                if (!SDL_GetDisplayUsableBounds(screens![i], &screen))
                    continue;
                var fits = saved.w > 0 && saved.w <= screen.w && saved.h <= screen.h;
                var isMiddleInView = middle >= screen.x && middle < screen.x + screen.w;
                var isTopInReach = saved.y >= screen.y && saved.y < screen.y + screen.h * lowestTop;
                if (fits && isMiddleInView && isTopInReach)
                    return saved;
            }
            return null;
        }
    }

    /// <summary>The size at the first start: as large as the screen allows, at most the game's own at the scale that the player has set for the screen.</summary>
    static (int Width, int Height) FirstSize()
    {
        SDL_Rect screen;
        var display = SDL_GetPrimaryDisplay();
        if (!SDL_GetDisplayUsableBounds(display, &screen) || screen.h <= 0)
            return ((int)Theme.Width, (int)Theme.Height);
        const float shareOfHeight = 0.92f; // the rest is for the title bar
        var largest = Math.Max(1, SDL_GetDisplayContentScale(display)); // 0 if it isn't known
        var scale = Math.Min(largest, Math.Min(screen.w / Theme.Width, screen.h * shareOfHeight / Theme.Height));
        return ((int)(Theme.Width * scale), (int)(Theme.Height * scale));
    }

    /// <summary>Saves place and size for the next start, once they haven't changed for a moment.</summary>
    /// <param name="isOver">Whether the program ends, so that they have to be saved at once.</param>
    void SavePlace(bool isOver = false)
    {
        // In these states place and size aren't those that the player has chosen.
        const SDL_WindowFlags temporaryStates = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        var flags = SDL_GetWindowFlags(window);
        if ((flags & temporaryStates) != 0)
            return;
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        var isMaximised = (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        var place = (x, y, width, height, isMaximised);
        if (place != lastPlace)
        {
            lastPlace = place;
            placeChangedAt = Uptime.Seconds;
            isPlaceSaved = false;
        }
        var mustWait = isPlaceSaved || Uptime.Seconds - placeChangedAt < SaveDelay;
        if (mustWait && !isOver)
            return;
        isPlaceSaved = true;
        Preferences.SetInt(MaximisedPreference, lastPlace.IsMaximised ? 1 : 0);
        if (lastPlace.IsMaximised)
            return; // the saved size stays: it is the one to which the window will be restored
        Preferences.SetInt(LeftPreference, x);
        Preferences.SetInt(TopPreference, y);
        Preferences.SetInt(WidthPreference, width);
        Preferences.SetInt(HeightPreference, height);
    }

    /// <summary>Pixels per unit when the window fills the sharpest screen. At least 1, so that pictures keep their detail on small screens.</summary>
    static float HighestDetail()
    {
        var highest = 1f;
        using var screens = SDL_GetDisplays();
        for (var i = 0; i < (screens?.Count ?? 0); i++)
        {
            var mode = SDL_GetDesktopDisplayMode(screens![i]);
            if (mode == null)
                continue;
            var detail = mode->pixel_density * MathF.Min(mode->w / Theme.Width, mode->h / Theme.Height);
            highest = MathF.Max(highest, detail);
        }
        return highest;
    }
}
