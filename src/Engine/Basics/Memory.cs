using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Keeps the program small.</summary>
public static partial class Memory
{
    const int MapThreshold = -3;

    /// <summary>More than any screen shows.</summary>
    const int Letterings = 96;

    /// <summary>Each size in which a font with Chinese signs was ever drawn holds 80 KB for itself, and an hour of play uses hundreds.</summary>
    public static void ForgetLetterings() => SKGraphics.SetFontCacheCountLimit(Letterings);

    /// <summary>
    /// The C library keeps for itself what pictures and downloads have used, apart for each thread that worked on them: more than a
    /// gigabyte after the very first start. Asked before, it gives large pieces back at once.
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
        GC.Collect(); // what has just been made is only half old after it
        GC.Collect();
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int option, int value);
}
