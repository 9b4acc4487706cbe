namespace Engine;

/// <summary>
/// To draw all kept pictures anew for another size of the window takes several frames, and while its edge is dragged none of them would fit
/// the next one. So they are stretched until it stands still, and follow then, a few in each frame. Other threads paint beside the game what is
/// kept for long: nothing is ever stretched there.
/// </summary>
static class Stretching
{
    /// <summary>Milliseconds of a frame in which pictures are drawn anew, and those after which all are, however slow the machine is.</summary>
    const int Share = 10, Patience = 1000;

    [ThreadStatic] static (int, int) size;
    [ThreadStatic] static bool isOn, isLate;
    [ThreadStatic] static long busyUntil, movedAt;

    /// <summary>Pixels for a unit before the window changed.</summary>
    [ThreadStatic] static float before;

    /// <summary>Pictures that are being drawn with others in them, which they would keep as they are.</summary>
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

    /// <summary>Whether there is no time now to draw something anew.</summary>
    public static bool IsNeeded => isOn && within == 0 && (isLate |= Environment.TickCount64 >= busyUntil);

    /// <summary>Pixels for a unit that pictures have to have now; 0 for as many as the screen has.</summary>
    public static float Detail => IsNeeded ? before : 0;

    public static void BeginWhole() => within++;
    public static void EndWhole() => within--;

    public static void Reset() => (size, isOn) = (default, false);
}
