namespace Engine;

/// <summary>
/// The program's clocks. The main loop advances them once a frame, a test as it likes. Game time is real time multiplied by <see cref="Scale"/>; at scale 0 it
/// stands still.
/// </summary>
public static class Clock
{
    /// <summary>
    /// Upper limit of the seconds that one frame counts, so that nothing on the screen jumps ahead after a pause. What goes on during an absence is counted by
    /// <see cref="TimeWithPauses"/>, which has no limit.
    /// </summary>
    public const float LongestFrame = 0.1f;

    /// <summary>How fast game time runs. A change counts from the next frame on.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Game seconds since the start.</summary>
    public static double Time { get; private set; }
    /// <summary>Game seconds of this frame.</summary>
    public static float Step { get; private set; }

    /// <summary>Real seconds since the start, with at most <see cref="LongestFrame"/> for each frame.</summary>
    public static double RealTime { get; private set; }
    /// <summary>Real seconds of this frame.</summary>
    public static float RealStep { get; private set; }

    public static float StepOf(bool real) => real ? RealStep : Step;

    /// <summary>Real seconds since the start, including pauses and the full length of long frames. Real-time waits use it.</summary>
    public static double TimeWithPauses { get; private set; }

    /// <summary>
    /// Seconds of <see cref="TimeWithPauses"/> that no frame has counted: the program was suspended or showed something else, or the machine slept.
    /// </summary>
    public static double MissedTime => TimeWithPauses - RealTime;

    public static long Frame { get; private set; }

    /// <summary>Reads the device's clock. Tests replace it.</summary>
    public static Func<DateTime> DeviceTime { get; set; } = ReadDevice;

    /// <summary>The device's clock in UTC. The server's time is kept by the game, not here.</summary>
    public static DateTime UtcNow => DeviceTime();

    /// <summary>Begins the next frame and advances all clocks by the real time since the last one.</summary>
    public static void Advance(double seconds)
    {
        Frame++;
        TimeWithPauses += seconds;
        RealStep = (float)Math.Min(seconds, LongestFrame);
        RealTime += RealStep;
        Step = RealStep * Scale;
        Time += Step;
    }

    internal static void AddMissedTime(double seconds) => TimeWithPauses += seconds;

    /// <summary>Resets all clocks, for tests.</summary>
    public static void Reset()
    {
        Scale = 1;
        (Time, RealTime, TimeWithPauses, Step, RealStep, Frame) = (0, 0, 0, 0, 0, 0);
        DeviceTime = ReadDevice;
    }

#pragma warning disable RS0030 // the only place that may read the device's clock
    static DateTime ReadDevice() => DateTime.UtcNow;
#pragma warning restore RS0030
}
