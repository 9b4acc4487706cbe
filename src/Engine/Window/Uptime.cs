using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Time that goes on while the machine sleeps. The usual timers stand still then, but for those of Windows.</summary>
static partial class Uptime
{
    const int OnLinux = 7, OnMac = 6;

    /// <summary>Since some moment before the program began.</summary>
    public static double Seconds
        => !OperatingSystem.IsWindows() && Read(OperatingSystem.IsLinux() ? OnLinux : OnMac, out var time) == 0
            ? time.Seconds + time.Nanoseconds / 1e9
            : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    struct Moment
    {
        public nint Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Moment time);
}
