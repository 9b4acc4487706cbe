namespace Engine;

/// <summary>
/// When the window gets another size, drawing all kept pictures anew takes several frames, and while its edge is dragged they would already be
/// outdated in the next one. So the old ones are stretched until the window stands still, and then renewed, a few in each frame.
/// This holds for the thread that draws the window only; others never stretch anything.
/// </summary>
static class Stretching
{
    /// <summary>Milliseconds of each frame for renewing pictures, and those after which all that are left are renewed at once, however long it takes.</summary>
    const int Share = 10, Patience = 1000;

    [ThreadStatic] static (int, int) size;
    [ThreadStatic] static bool isOn, isLate;
    [ThreadStatic] static long busyUntil, movedAt;

    /// <summary>Pixels for a unit before the window changed.</summary>
    [ThreadStatic] static float before;

    /// <summary>Above 0 while a picture is drawn that will be kept. Pictures inside of it are never stretched then, or it would keep them blurred.</summary>
    [ThreadStatic] static int within;

    /// <param name="detail">Pixels for a unit.</param>
    public static void BeginFrame((int, int) size, float detail)
    {
        var now = Environment.TickCount64;
        var moves = Stretching.size != default && Stretching.size != size;
        if (!isOn && !moves)
            before = detail;
        if (moves)
            (isOn, movedAt) = (true, now);
        (Stretching.size, isLate, within) = (size, false, 0);
        busyUntil = moves ? 0 : now - movedAt > Patience ? long.MaxValue : now + Share;
    }

    /// <returns>Whether some pictures still have to follow.</returns>
    public static bool EndFrame() => isOn = isOn && isLate;

    /// <summary>Whether an old picture has to do, as there is no time left in this frame to draw it anew.</summary>
    public static bool IsNeeded => isOn && within == 0 && (isLate |= Environment.TickCount64 >= busyUntil);

    /// <summary>Pixels for a unit with which pictures are drawn now; 0 for as many as the screen has.</summary>
    public static float Detail => IsNeeded ? before : 0;

    public static void BeginWhole() => within++;
    public static void EndWhole() => within--;

    public static void Reset() => (size, isOn) = (default, false);
}
