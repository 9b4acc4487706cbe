namespace Engine;

/// <summary>
/// Stretches cached pictures while the window changes its size. Drawing all of them anew takes several frames, and while an edge is dragged they would be
/// outdated again in the next one. When the window keeps its size, they are redrawn, a few in each frame. This holds only for the thread that draws the window;
/// others never stretch anything.
/// </summary>
static class ResizeStretching
{
    /// <summary>
    /// Milliseconds of each frame for redrawing pictures, and the time after which all that are left are redrawn at once, however long it takes.
    /// </summary>
    const int FrameBudget = 10, Timeout = 1000;

    [ThreadStatic] static (int, int) size;
    [ThreadStatic] static bool isOn, isLate;
    [ThreadStatic] static long busyUntil, movedAt;

    /// <summary>Pixels per unit before the window changed.</summary>
    [ThreadStatic] static float before;

    /// <summary>
    /// Above 0 while a picture is drawn that will be cached. Pictures inside it are not stretched then, otherwise the cache keeps them blurred.
    /// </summary>
    [ThreadStatic] static int within;

    /// <param name="detail">Pixels per unit.</param>
    public static void BeginFrame((int, int) size, float detail)
    {
        var now = Environment.TickCount64;
        var moves = ResizeStretching.size != default && ResizeStretching.size != size;
        if (!isOn && !moves)
            before = detail;
        if (moves)
            (isOn, movedAt) = (true, now);
        (ResizeStretching.size, isLate, within) = (size, false, 0);
        busyUntil = moves ? 0 : now - movedAt > Timeout ? long.MaxValue : now + FrameBudget;
    }

    /// <returns>Whether some pictures still have to be redrawn.</returns>
    public static bool EndFrame() => isOn = isOn && isLate;

    /// <summary>Whether an outdated picture has to be used, as no time is left in this frame to redraw it.</summary>
    public static bool IsNeeded => isOn && within == 0 && (isLate |= Environment.TickCount64 >= busyUntil);

    /// <summary>Pixels per unit at which pictures are drawn now; 0 stands for those of the screen.</summary>
    public static float Detail => IsNeeded ? before : 0;

    public static void BeginCached() => within++;
    public static void EndCached() => within--;

    public static void Reset() => (size, isOn) = (default, false);
}
