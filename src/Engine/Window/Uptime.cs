using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A clock that also runs while the machine sleeps. The usual timers stand still then, except on Windows.</summary>
static partial class Uptime
{
    // The clocks CLOCK_BOOTTIME of Linux and CLOCK_MONOTONIC of macOS.
    const int LinuxClock = 7, MacClock = 6;

    /// <summary>Seconds since some moment before the program began.</summary>
    public static double Seconds
    {
        get
        {
            if (!OperatingSystem.IsWindows() && Read(OperatingSystem.IsLinux() ? LinuxClock : MacClock, out var time) == 0)
                return time.Seconds + time.Nanoseconds / 1e9;
            return Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
        }
    }

    struct Moment
    {
        public nint Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Moment time);
}
