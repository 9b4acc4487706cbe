using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Place and size of the window. It opens as the player left it, if that is still on a screen.</summary>
public sealed unsafe partial class GameWindow
{
    /// <summary>Keys of the preferences.</summary>
    const string LeftKey = "windowleft", TopKey = "windowtop", WidthKey = "windowwidth", HeightKey = "windowheight",
        MaximisedKey = "windowmaximised";

    /// <summary>Seconds without a change before the place is saved: while the window is being maximised, it has sizes that nobody chose.</summary>
    const double SaveDelay = 0.5;

    (int X, int Y, int Width, int Height, bool IsMaximised) seen;
    double movedAt;

    static SDL_Window* Create(string title, SDL_WindowFlags flags)
    {
        var wanted = SDL_CreateProperties();
        SDL_SetStringProperty(wanted, SDL_PROP_WINDOW_CREATE_TITLE_STRING, title);
        var size = FirstSize();
        if (Last is { } last)
        {
            size = (last.w, last.h);
            SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_X_NUMBER, last.x);
            SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_Y_NUMBER, last.y);
        }
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, size.Width);
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, size.Height);
        if (Preferences.GetInt(MaximisedKey) != 0)
            flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        SDL_SetNumberProperty(wanted, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)flags);
        var window = SDL_CreateWindowWithProperties(wanted);
        SDL_DestroyProperties(wanted);
        return window;
    }

    /// <summary>The saved place. Null if the window would be larger than its screen, or its upper edge out of reach.</summary>
    static SDL_Rect? Last
    {
        get
        {
            SDL_Rect last = new() { x = Preferences.GetInt(LeftKey), y = Preferences.GetInt(TopKey), w = Preferences.GetInt(WidthKey), h = Preferences.GetInt(HeightKey) };
            var middle = last.x + last.w / 2;
            using var screens = SDL_GetDisplays();
            for (var i = 0; i < (screens?.Count ?? 0); i++)
            {
                SDL_Rect room;
                if (!SDL_GetDisplayUsableBounds(screens![i], &room))
                    continue;
                var fits = last.w > 0 && last.w <= room.w && last.h <= room.h;
                var isInReach = middle >= room.x && middle < room.x + room.w && last.y >= room.y && last.y < room.y + room.h * 0.9f;
                if (fits && isInReach)
                    return last;
            }
            return null;
        }
    }

    /// <summary>The size at the first start: as large as the screen allows, at most the game's own.</summary>
    static (int Width, int Height) FirstSize()
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) || room.h <= 0)
            return ((int)Theme.Width, (int)Theme.Height);
        var scale = Math.Min(1, Math.Min(room.w / Theme.Width, room.h * 0.92f / Theme.Height));
        return ((int)(Theme.Width * scale), (int)(Theme.Height * scale));
    }

    /// <summary>Saves place and size for the next start, once they haven't changed for a moment.</summary>
    /// <param name="isOver">Whether the program ends, so that they have to be saved at once.</param>
    void SavePlace(bool isOver = false)
    {
        const SDL_WindowFlags elsewhere = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        var flags = SDL_GetWindowFlags(window);
        if ((flags & elsewhere) != 0)
            return;
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        var now = (x, y, width, height, (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0);
        if (now != seen)
            (seen, movedAt) = (now, Uptime.Seconds);
        if (!isOver && Uptime.Seconds - movedAt < SaveDelay)
            return;
        movedAt = double.PositiveInfinity; // until it moves again
        Preferences.SetInt(MaximisedKey, seen.IsMaximised ? 1 : 0);
        if (seen.IsMaximised)
            return;
        Preferences.SetInt(LeftKey, x);
        Preferences.SetInt(TopKey, y);
        Preferences.SetInt(WidthKey, width);
        Preferences.SetInt(HeightKey, height);
    }

    /// <summary>Pixels per unit when the window fills the sharpest screen. At least 1, so that pictures keep their detail on small screens.</summary>
    static float Sharpest()
    {
        var sharpest = 1f;
        using var screens = SDL_GetDisplays();
        for (var i = 0; i < (screens?.Count ?? 0); i++)
        {
            var mode = SDL_GetDesktopDisplayMode(screens![i]);
            if (mode != null)
                sharpest = MathF.Max(sharpest, mode->pixel_density * MathF.Min(mode->w / Theme.Width, mode->h / Theme.Height));
        }
        return sharpest;
    }
}
