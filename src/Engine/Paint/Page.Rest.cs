using System.IO.MemoryMappedFiles;
using SkiaSharp;

namespace Engine;

/// <summary>Pages of atlases rest on the disk while no screen draws them: a game in its last land opens 200 MB of them, and shows a quarter at a time.</summary>
public sealed partial class Page
{
    /// <summary>Frames after which a page that nobody drew rests, and those between two looks.</summary>
    const int Patience = 20 * World.FrameRate, Pause = World.FrameRate;

    /// <summary>Smaller ones aren't worth a file.</summary>
    const int WorthAFile = 256 << 10;

    static readonly List<WeakReference<Page>> Restful = [];

    readonly Lock writing = new();
    MemoryMappedFile? copy;
    long drawn;
    bool isAsked;
    volatile bool isCopied, isClosed;

    /// <summary>The folder where pages rest; without one all stay in memory.</summary>
    public static string? RestingPlace { get; set; }

    /// <summary>For drawing at once: whoever keeps them may find them gone later.</summary>
    public SKImage Pixels
    {
        get
        {
            drawn = Clock.Frame;
            if (IsResting)
                Wake();
            return pixels;
        }
    }

    internal bool IsResting => pixels.Handle == 0 && isCopied && !isClosed;

    /// <summary>It was closed: there is nothing left to draw.</summary>
    public bool IsGone => pixels.Handle == 0 && !IsResting;

    /// <summary>From now on it rests when nobody draws it.</summary>
    internal Page MayRest()
    {
        drawn = Clock.Frame;
        if (pixels.Info.BytesSize >= WorthAFile)
            lock (Restful)
                Restful.Add(new(this));
        return this;
    }

    /// <summary>Called in each frame. A page is copied at one look and let go at the next, so that no frame waits for the disk.</summary>
    internal static void Step()
    {
        if (RestingPlace == null || Clock.Frame % Pause != 0)
            return;
        lock (Restful)
            for (var i = Restful.Count - 1; i >= 0; i--)
                if (!Restful[i].TryGetTarget(out var page) || page.isClosed)
                    Restful.RemoveAt(i);
                else if (page.pixels.Handle != 0 && Clock.Frame - page.drawn > Patience)
                    page.Rest(RestingPlace);
    }

    void Rest(string folder)
    {
        if (isCopied)
            pixels.Dispose();
        else if (!isAsked)
        {
            isAsked = true;
            Task.Run(() =>
            {
                try { Copy(folder); }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException)
                {
                    Log.Warning($"A page stays in memory: {error.Message}");
                }
            });
        }
    }

    void Copy(string folder)
    {
        lock (writing)
        {
            if (isClosed)
                return;
            var path = Path.Combine(folder, $"{Guid.NewGuid():N}.page");
            var file = new FileStream(path, FileMode.CreateNew, FileAccess.ReadWrite, FileShare.Delete, 0, FileOptions.DeleteOnClose);
            if (!OperatingSystem.IsWindows())
                File.Delete(path); // it lives on while it is open, and not even a crash leaves it behind
            using (var memory = pixels.PeekPixels())
                file.Write(memory.GetPixelSpan());
            copy = MemoryMappedFile.CreateFromFile(file, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: false);
            isCopied = true;
        }
    }

    void Wake()
    {
        lock (writing)
        {
            if (!IsResting)
                return;
            // Mapped, only what is drawn of it comes back into memory, and a menu opens as fast as ever.
            var view = copy!.CreateViewAccessor(0, info.BytesSize64, MemoryMappedFileAccess.Read);
            using SKPixmap memory = new(info, view.SafeMemoryMappedViewHandle.DangerousGetHandle());
            pixels = SKImage.FromPixels(memory, static (_, view) => ((IDisposable)view).Dispose(), view);
        }
    }

    public void Dispose()
    {
        lock (writing)
        {
            isClosed = true;
            pixels.Dispose();
            copy?.Dispose();
        }
    }
}
