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

    /// <summary>Whether outdated pictures may be stretched, and whether this frame has no time left to redraw them.</summary>
    [ThreadStatic] static bool isOn, isTimeUp;

    /// <summary>Until when this frame redraws pictures, and when the window last changed its size. In milliseconds.</summary>
    [ThreadStatic] static long redrawsUntil, resizedAt;

    /// <summary>Pixels per unit before the window changed.</summary>
    [ThreadStatic] static float oldDetail;

    /// <summary>
    /// Above 0 while a picture is drawn that will be cached. Pictures inside it are not stretched then, otherwise the cache keeps them blurred.
    /// </summary>
    [ThreadStatic] static int cachedDepth;

    /// <param name="detail">Pixels per unit.</param>
    public static void BeginFrame((int, int) size, float detail)
    {
        var now = Environment.TickCount64;
        var isResized = ResizeStretching.size != default && ResizeStretching.size != size;
        if (!isOn && !isResized)
            oldDetail = detail;
        if (isResized)
            (isOn, resizedAt) = (true, now);
        (ResizeStretching.size, isTimeUp, cachedDepth) = (size, false, 0);
        if (isResized)
            redrawsUntil = 0;
        else
            redrawsUntil = now - resizedAt > Timeout ? long.MaxValue : now + FrameBudget;
    }

    /// <returns>Whether some pictures still have to be redrawn.</returns>
    public static bool EndFrame() => isOn = isOn && isTimeUp;

    /// <summary>Whether an outdated picture has to be used, as no time is left in this frame to redraw it.</summary>
    public static bool IsNeeded
    {
        get
        {
            if (!isOn || cachedDepth > 0)
                return false;
            isTimeUp |= Environment.TickCount64 >= redrawsUntil;
            return isTimeUp;
        }
    }

    /// <summary>Pixels per unit at which pictures are drawn now; 0 stands for those of the screen.</summary>
    public static float Detail => IsNeeded ? oldDetail : 0;

    public static void BeginCached() => cachedDepth++;
    public static void EndCached() => cachedDepth--;

    public static void Reset() => (size, isOn) = (default, false);
}
