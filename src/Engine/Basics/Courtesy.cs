using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Work that nobody waits for gives way to the game.</summary>
public static partial class Courtesy
{
    const int OfThread = 0, Lower = 10;

    [ThreadStatic] static bool hasGivenWay;

    /// <summary>The calling thread runs from now on when no other wants to.</summary>
    public static void GiveWay()
    {
        if (hasGivenWay)
            return;
        hasGivenWay = true;
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        if (!OperatingSystem.IsLinux())
            return;
        try { _ = SetPriority(OfThread, 0, Lower); } // there the line above does nothing
        catch (EntryPointNotFoundException) { }
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int which, uint who, int nice);
}
