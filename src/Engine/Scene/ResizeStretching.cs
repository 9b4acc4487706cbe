namespace Engine;

/// <summary>
/// Stretches cached pictures while the window changes its size. Drawing all of them anew takes several frames, and while an edge is dragged they would be
/// outdated again in the next one. When the window keeps its size, they are redrawn, a few in each frame. This holds only for the thread that draws the window;
/// others never stretch anything.
/// </summary>
static class ResizeStretching
{
    /// <summary>Milliseconds of each frame for redrawing pictures.</summary>
    const int FrameBudget = 10;

    /// <summary>So many milliseconds after a change of size all pictures that are left are redrawn at once, however long it takes.</summary>
    const int Timeout = 1000;

    [ThreadStatic] static (int, int) size;

    /// <summary>Whether outdated pictures may be stretched.</summary>
    [ThreadStatic] static bool isStretching;

    /// <summary>Whether this frame was still drawing when its time for redrawing was up. From then on it stretches outdated pictures.</summary>
    [ThreadStatic] static bool isTimeUp;

    /// <summary>Until when this frame redraws pictures, in milliseconds.</summary>
    [ThreadStatic] static long redrawsUntil;

    /// <summary>When the window last changed its size, in milliseconds.</summary>
    [ThreadStatic] static long resizedAt;

    [ThreadStatic] static float oldDetail;

    /// <summary>Pixels per unit before the window changed its size.</summary>
    public static float OldDetail => oldDetail;

    /// <summary>
    /// Above 0 while a picture is drawn that will be cached. Pictures inside it are not stretched then, otherwise the cache keeps them blurred.
    /// </summary>
    [ThreadStatic] static int cachedDepth;

    /// <param name="detail">Pixels per unit.</param>
    public static void BeginFrame((int, int) size, float detail)
    {
        var now = Environment.TickCount64;
        var isResized = ResizeStretching.size != default && ResizeStretching.size != size;
        if (!isStretching && !isResized)
            oldDetail = detail;
        if (isResized)
        {
            isStretching = true;
            resizedAt = now;
        }
        ResizeStretching.size = size;
        isTimeUp = false;
        cachedDepth = 0;
        if (isResized)
            redrawsUntil = 0; // the next frame would outdate the new pictures again
        else
            redrawsUntil = now - resizedAt > Timeout ? long.MaxValue : now + FrameBudget;
    }

    /// <summary>Ends the stretching if this frame has redrawn all pictures.</summary>
    /// <returns>Whether some pictures still have to be redrawn.</returns>
    public static bool EndFrame()
    {
        if (!isTimeUp)
            isStretching = false;
        return isStretching;
    }

    /// <summary>
    /// Postpones the redrawing of an outdated picture to the next frame if no time is left in this one. Returns whether it did; the caller then stretches the
    /// old picture.
    /// </summary>
    public static bool TryPostponeRedraw()
    {
        if (!isStretching || cachedDepth > 0)
            return false;
        if (Environment.TickCount64 >= redrawsUntil)
            isTimeUp = true;
        return isTimeUp;
    }

    public static void BeginCached() => cachedDepth++;
    public static void EndCached() => cachedDepth--;

    public static void Reset()
    {
        size = default;
        isStretching = false;
    }
}
