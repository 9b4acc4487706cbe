using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Large parts of the great moments: each is painted once and then only copied, through the canvas' own matrix. Painting them takes longer
/// than a frame, so it happens on another thread; that's why they aren't among what is <see cref="Kept"/>, where each thread has its own.
/// </summary>
public static class Props
{
    static Action? clearings;

    /// <summary>Moments that may still draw.</summary>
    static int moments;

    /// <param name="what">Everything the picture depends on.</param>
    /// <param name="detail">Pixels for one unit of <paramref name="r"/>.</param>
    public static void Prop<T>(this SKCanvas canvas, T what, SKRect r, float detail, float alpha, Action<SKCanvas, T> draw) where T : notnull
        => canvas.DrawImage(Get(what, r, detail, draw), r, new SKSamplingOptions(SKFilterMode.Linear), Ink.Picture(alpha));

    public static SKImage Get<T>(T what, SKRect r, float detail, Action<SKCanvas, T> draw) where T : notnull
    {
        var pictures = Store<T>.Pictures;
        lock (pictures) // one moment is prepared while another one plays
            if (pictures.TryGetValue(what, out var known))
            {
                if (known.Size != r.Size) // the window has another shape: this one is stretched until there is a better one
                {
                    pictures[what] = (known.Picture, r.Size);
                    _ = new SideJob(() => Paint(what, r, detail, draw));
                }
                return known.Picture;
            }
        return Paint(what, r, detail, draw);
    }

    static SKImage Paint<T>(T what, SKRect r, float detail, Action<SKCanvas, T> draw) where T : notnull
    {
        var pictures = Store<T>.Pictures;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(r.Width * detail), (int)MathF.Ceiling(r.Height * detail)));
        surface.Canvas.Scale(detail);
        surface.Canvas.Translate(-r.Left, -r.Top);
        draw(surface.Canvas, what);
        var picture = surface.Snapshot();
        lock (pictures)
            pictures[what] = (picture, r.Size);
        return picture;
    }

    /// <summary>Paints all that the moment will show.</summary>
    public static SideJob Prepare(IMoment moment)
    {
        Interlocked.Increment(ref moments);
        return new(() => Paint(moment));
    }

    static void Paint(IMoment moment)
    {
        using var nowhere = SKSurface.Create(new SKImageInfo(1, 1));
        foreach (var time in moment.Firsts)
            moment.Draw(nowhere.Canvas, time);
        Kept.Forget(); // this thread draws no more of it
    }

    /// <summary>Gives all back with the last moment. It may still be in preparation: this waits for its turn behind it.</summary>
    public static void Clear(IMoment moment) => _ = new SideJob(() =>
    {
        if (Interlocked.Decrement(ref moments) == 0)
            clearings?.Invoke();
        MainThread.Post(moment.Leave);
    });

    /// <summary>One for each type of key, so that keys are never boxed.</summary>
    static class Store<T> where T : notnull
    {
        public static readonly Dictionary<T, (SKImage Picture, SKSize Size)> Pictures = [];

        static Store() => clearings += () =>
        {
            foreach (var (picture, _) in Pictures.Values)
                picture.Dispose();
            Pictures.Clear();
        };
    }
}
