using SkiaSharp;

namespace Engine;

/// <summary>Moves large pictures to the disk while no screen draws them. A game in its last land opens 200 MB of them, and shows a quarter at a time.</summary>
public sealed partial class Page
{
    /// <summary>
    /// In frames: how long a page isn't drawn before it moves to the disk, how long before one that is there already leaves the memory, and how often all pages
    /// are checked.
    /// </summary>
    const int MoveAfter = 5 * World.FrameRate, ReleaseAfter = 2 * World.FrameRate, CheckInterval = World.FrameRate;

    static readonly List<WeakReference<Page>> Swappable = [];

    bool isMoved;
    long drawn;

    /// <summary>The folder for pages on the disk. Without one all stay in memory.</summary>
    public static string? SwapFolder { get; set; }

    public SKImage Pixels
    {
        get
        {
            (drawn, IsSwappedOut) = (Clock.Frame, false);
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
                if (!Swappable[i].TryGetTarget(out var page) || page.IsGone)
                    Swappable.RemoveAt(i);
                else if (!page.IsSwappedOut)
                    page.SwapIfUnused(Clock.Frame - page.drawn, SwapFolder);
    }

    void SwapIfUnused(long unused, string folder)
    {
        if (memory!.IsOnDisk && unused > ReleaseAfter)
        {
            memory.SwapOut();
            IsSwappedOut = true;
        }
        else if (!isMoved && unused > MoveAfter)
        {
            isMoved = true;
            Task.Run(() => memory.Move(folder));
        }
    }
}
