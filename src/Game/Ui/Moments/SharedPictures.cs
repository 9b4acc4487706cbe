using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Pictures of large parts of great moments (<see cref="IMoment"/>). Each is painted once and then only copied. Painting takes longer than a frame,
/// so it happens on another thread. That's why they aren't kept in <see cref="PictureCache"/>, where each thread has pictures of its own.
/// </summary>
public static class SharedPictures
{
    /// <summary>Frees all pictures: each <see cref="Store{T}"/> adds its part.</summary>
    static Action? clear;

    /// <summary>The number of moments that may still draw.</summary>
    static int momentCount;

    /// <summary>Draws a picture, which is painted first if it is missing.</summary>
    /// <param name="key">Everything that the picture depends on. <paramref name="draw"/> gets it, and needs nothing else.</param>
    /// <param name="detail">Pixels for one unit of <paramref name="r"/>.</param>
    public static void DrawShared<T>(this SKCanvas canvas, T key, SKRect r, float detail, float alpha, Action<SKCanvas, T> draw) where T : notnull
        => canvas.DrawImage(Get(key, r, detail, draw), r, new SKSamplingOptions(SKFilterMode.Linear), Paints.Picture(alpha));

    public static SKImage Get<T>(T key, SKRect r, float detail, Action<SKCanvas, T> draw) where T : notnull
    {
        var pictures = Store<T>.Pictures;
        lock (pictures) // one moment is prepared while another one plays
        {
            if (pictures.TryGetValue(key, out var known))
            {
                var isWindowReshaped = known.Size != r.Size;
                if (isWindowReshaped)
                {
                    // The old picture is stretched until the new one is painted. It gets the new size here, or the next frame would begin another job.
                    pictures[key] = (known.Picture, r.Size);
                    _ = new BackgroundJob(() => Paint(key, r, detail, draw));
                }
                return known.Picture;
            }
        }
        return Paint(key, r, detail, draw);
    }

    static SKImage Paint<T>(T key, SKRect r, float detail, Action<SKCanvas, T> draw) where T : notnull
    {
        var pictures = Store<T>.Pictures;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(r.Width * detail), (int)MathF.Ceiling(r.Height * detail)));
        surface.Canvas.Scale(detail);
        surface.Canvas.Translate(-r.Left, -r.Top);
        draw(surface.Canvas, key);
        var picture = surface.Snapshot();
        lock (pictures)
            pictures[key] = (picture, r.Size); // one that this replaces isn't disposed of, as it may be drawn right now
        return picture;
    }

    /// <summary>Paints all that a moment will show, on another thread.</summary>
    public static BackgroundJob Prepare(IMoment moment)
    {
        Interlocked.Increment(ref momentCount);
        return new(() => PaintAllOf(moment));
    }

    static void PaintAllOf(IMoment moment)
    {
        using var nowhere = SKSurface.Create(new SKImageInfo(1, 1));
        foreach (var time in moment.PreparedTimes)
            moment.Draw(nowhere.Canvas, time);
        PictureCache.Clear(); // this thread needs its own pictures no longer
    }

    /// <summary>
    /// Ends a moment, after its preparation, as jobs run one after another. After the last moment all pictures are freed. The main thread does that, because
    /// screens without a moment draw these pictures too: one that is freed while it is drawn crashes the program.
    /// </summary>
    public static void End(IMoment moment) => _ = new BackgroundJob(() =>
    {
        Interlocked.Decrement(ref momentCount);
        MainThread.Post(() =>
        {
            if (momentCount == 0)
                clear?.Invoke();
            moment.Release();
        });
    });

    /// <summary>A store for each type of key, so that keys are never boxed.</summary>
    static class Store<T> where T : notnull
    {
        public static readonly Dictionary<T, (SKImage Picture, SKSize Size)> Pictures = [];

        /// <summary>Runs when a type of key is first used, and adds its pictures to those that <see cref="clear"/> frees.</summary>
        static Store() => clear += () =>
        {
            foreach (var (picture, _) in Pictures.Values)
                picture.Dispose();
            Pictures.Clear();
        };
    }
}
