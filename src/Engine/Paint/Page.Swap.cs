using SkiaSharp;

namespace Engine;

/// <summary>Moves large pictures to the disk while no screen draws them. A game in its last land opens 200 MB of them, and shows a quarter at a time.</summary>
public sealed partial class Page
{
    /// <summary>A page that wasn't drawn for so many frames is copied to the disk.</summary>
    const int MoveAfter = 5 * World.FrameRate;

    /// <summary>A page that is on the disk already leaves the memory after so many frames.</summary>
    const int ReleaseAfter = 2 * World.FrameRate;

    /// <summary>Frames between two checks of all pages.</summary>
    const int CheckInterval = World.FrameRate;

    static readonly List<WeakReference<Page>> Swappable = [];

    /// <summary>Whether the copy to the disk has begun. It is tried only once.</summary>
    bool hasStartedMove;
    long lastDrawn;

    /// <summary>The folder for pages on the disk. Without one all stay in memory.</summary>
    public static string? SwapFolder { get; set; }

    /// <summary>The pixels for a drawing. Reading them marks the page as used.</summary>
    public SKImage Pixels
    {
        get
        {
            lastDrawn = Clock.Frame;
            IsSwappedOut = false; // the system reads the pixels back from the disk
            return pixels;
        }
    }

    internal bool IsSwappedOut { get; private set; }

    /// <summary>Checks from time to time which pages are unused. Called in each frame.</summary>
    internal static void Step()
    {
        if (SwapFolder == null || Clock.Frame % CheckInterval != 0)
            return;
        lock (Swappable)
            for (var i = Swappable.Count - 1; i >= 0; i--)
                if (!Swappable[i].TryGetTarget(out var page) || page.IsDisposed)
                    Swappable.RemoveAt(i);
                else if (!page.IsSwappedOut)
                    page.SwapIfUnused(Clock.Frame - page.lastDrawn, SwapFolder);
    }

    void SwapIfUnused(long unusedFrames, string folder)
    {
        if (memory!.IsOnDisk && unusedFrames > ReleaseAfter)
        {
            memory.SwapOut();
            IsSwappedOut = true;
        }
        else if (!hasStartedMove && unusedFrames > MoveAfter)
        {
            hasStartedMove = true;
            Task.Run(() => memory.MoveToDisk(folder));
        }
    }
}
