using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Lowers the priority of threads whose work nobody waits for.</summary>
public static partial class LowPriority
{
    // Arguments of setpriority. Linux applies the "process" 0 to the calling thread alone.
    const int WhichProcess = 0, CallingThread = 0, Niceness = 10;

    [ThreadStatic] static bool isLowered;

    /// <summary>Lowers the priority of the calling thread for good. While other threads need the processor, it gets only a small share of it.</summary>
    public static void ApplyToThread()
    {
        if (isLowered)
            return;
        isLowered = true;
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        if (!OperatingSystem.IsLinux())
            return;
        try { _ = SetPriority(WhichProcess, CallingThread, Niceness); } // on Linux .NET ignores the priority set above
        catch (EntryPointNotFoundException) { } // a C library without this function: the thread keeps its usual priority
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int which, uint who, int nice);
}
