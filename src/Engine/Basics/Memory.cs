using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Keeps the program's memory small.</summary>
public static partial class Memory
{
    /// <summary>The option M_MMAP_THRESHOLD of the C library: blocks of at least this size are returned to the system when they are freed.</summary>
    const int MapThreshold = -3;

    /// <summary>Upper limit of the font sizes in Skia's cache. No screen shows as many.</summary>
    const int MaxFontSizes = 96;

    /// <summary>
    /// Limits Skia's font cache. Skia keeps 80 KB for each size in which a font with Chinese characters was ever drawn, and an hour of play uses hundreds of
    /// sizes.
    /// </summary>
    public static void LimitFontCache() => SKGraphics.SetFontCacheCountLimit(MaxFontSizes);

    /// <summary>
    /// Makes the C library return large freed blocks to the system. Otherwise it keeps what pictures and downloads have used, for each thread that worked on
    /// them: more than a gigabyte after the very first start.
    /// </summary>
    public static void ReturnFreedMemory()
    {
        if (!OperatingSystem.IsLinux())
            return;
        const int initialSize = 128 << 10; // the library's own initial value. Setting it keeps the library from raising it later
        try { _ = SetAllocatorOption(MapThreshold, initialSize); }
        catch (EntryPointNotFoundException) { } // other C libraries return them by themselves
    }

    /// <summary>
    /// Promotes all objects to the oldest generation of the heap, which takes 15 ms. Otherwise the next collections move them, and the first list that the
    /// player scrolls stops for 25 ms.
    /// </summary>
    public static void PromoteObjects()
    {
        GC.Collect(); // promotes new objects only to generation 1, the second call to generation 2
        GC.Collect();
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocatorOption(int option, int value);
}
