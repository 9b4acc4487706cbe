using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A clock that also runs while the machine sleeps. The usual timers stand still then, except on Windows.</summary>
static partial class Uptime
{
    const int LinuxClock = 7; // CLOCK_BOOTTIME
    const int MacClock = 6; // CLOCK_MONOTONIC

    /// <summary>Seconds since some moment before the program began.</summary>
    public static double Seconds
    {
        get
        {
            var clock = OperatingSystem.IsLinux() ? LinuxClock : MacClock;
            if (!OperatingSystem.IsWindows() && Read(clock, out var time) == 0)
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
