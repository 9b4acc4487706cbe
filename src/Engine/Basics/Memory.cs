using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Keeps the program's memory small.</summary>
public static partial class Memory
{
    const int MapThreshold = -3;

    /// <summary>How many sizes of fonts stay in memory: more than any screen shows.</summary>
    const int Letterings = 96;

    /// <summary>Skia keeps 80 KB for each size in which a font with Chinese signs was ever drawn, and an hour of play uses hundreds of sizes.</summary>
    public static void ForgetLetterings() => SKGraphics.SetFontCacheCountLimit(Letterings);

    /// <summary>
    /// Without this the C library doesn't give memory back to the system that pictures and downloads have used, but keeps it for each thread
    /// that worked on them: more than a gigabyte after the very first start.
    /// </summary>
    public static void GiveBackLarge()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try { _ = Set(MapThreshold, 128 << 10); }
        catch (EntryPointNotFoundException) { } // other C libraries do so by themselves
    }

    /// <summary>
    /// Tells the heap that what is there will last. It is left where it lies, in 15 ms; otherwise the next collections move all of it,
    /// and the player's first list stands for 25 ms while he scrolls.
    /// </summary>
    public static void Settle()
    {
        GC.Collect(); // moves new objects to generation 1 only, the second call to generation 2
        GC.Collect();
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int option, int value);
}
