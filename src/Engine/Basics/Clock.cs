namespace Engine;

/// <summary>
/// All time in the program. The loop moves the clocks once a frame; a test moves them as it likes.
/// Game time is real time times <see cref="Scale"/> and stands still at scale 0.
/// </summary>
public static class Clock
{
    /// <summary>The longest a frame can count, in seconds: an absence is never handed over as one huge frame.</summary>
    public const float LongestFrame = 0.1f;

    /// <summary>How fast game time runs; takes effect at once.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Game seconds since the start.</summary>
    public static double Time { get; private set; }
    /// <summary>Game seconds of this frame.</summary>
    public static float Step { get; private set; }

    /// <summary>Real seconds since the start, as the frames counted them.</summary>
    public static double RealTime { get; private set; }
    /// <summary>Real seconds of this frame.</summary>
    public static float RealStep { get; private set; }

    /// <summary>Seconds of this frame on one of the two clocks.</summary>
    public static float StepOf(bool real) => real ? RealStep : Step;

    /// <summary>The true real time since the start, pauses and long frames included: what real-time waits run on.</summary>
    public static double TrueTime { get; private set; }

    /// <summary>How much of it no frame has counted: the program was put aside, or showed something else, or the machine slept.</summary>
    public static double Missed => TrueTime - RealTime;

    public static long Frame { get; private set; }

    /// <summary>Reads the device's clock; a test puts its own in place.</summary>
    public static Func<DateTime> Device { get; set; } = ReadDevice;

    /// <summary>The device's clock in UTC. The server's time is the game's own matter.</summary>
    public static DateTime UtcNow => Device();

    /// <summary>Begins the next frame, which took this many true seconds.</summary>
    public static void Advance(double seconds)
    {
        Frame++;
        TrueTime += seconds;
        RealStep = (float)Math.Min(seconds, LongestFrame);
        RealTime += RealStep;
        Step = RealStep * Scale;
        Time += Step;
    }

    /// <summary>True time went by without a frame.</summary>
    internal static void Pass(double seconds) => TrueTime += seconds;

    /// <summary>Back to the start of a program, for tests.</summary>
    public static void Reset()
    {
        Scale = 1;
        (Time, RealTime, TrueTime, Step, RealStep, Frame) = (0, 0, 0, 0, 0, 0);
        Device = ReadDevice;
    }

#pragma warning disable RS0030 // the one place that may ask the device
    static DateTime ReadDevice() => DateTime.UtcNow;
#pragma warning restore RS0030
}
