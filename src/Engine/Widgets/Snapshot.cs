using SkiaSharp;

namespace Engine;

/// <summary>The picture that one object keeps of itself: drawn once, copied until it is out of date.</summary>
sealed class Snapshot : IDisposable
{
    /// <summary>A canvas that turns has nearly the same pixels for a unit in each frame.</summary>
    const float Tolerance = 1e-4f;

    /// <summary>
    /// Frames after which a picture that wasn't shown is dropped, and those between two looks: that of a menu is as large as the screen, and
    /// what lies inside another picture is only needed again when that one changes.
    /// </summary>
    const int Patience = 20 * World.FrameRate, Pause = World.FrameRate;

    static readonly List<Snapshot> All = [];

    /// <summary>The last frame in which any was shown. A screen that stands still isn't drawn, and keeps its pictures.</summary>
    static long lastShown;

    long shown;
    bool isListed;
    SKImage? picture;
    SKSurface? surface;
    SKRect box, stretched;
    float detail;

    /// <summary>
    /// The canvas to draw a new picture on, where the old one won't do; nothing where it still does. Either way
    /// <see cref="Draw"/> shows the picture afterwards.
    /// </summary>
    public SKCanvas? Renew(SKCanvas canvas, SKRect room, bool isStale)
    {
        var pixels = Kept.Detail(canvas);
        stretched = default;
        if (picture != null && !isStale && box == room && MathF.Abs(detail - pixels) < Tolerance)
            return null;
        if (picture != null && Stretching.IsNeeded)
        {
            stretched = room;
            return null;
        }
        Dispose();
        (box, detail) = (room, pixels);
        int width = (int)MathF.Ceiling(room.Width * pixels), height = (int)MathF.Ceiling(room.Height * pixels);
        if (width <= 0 || height <= 0)
            return null;
        surface = SKSurface.Create(new SKImageInfo(width, height));
        Stretching.BeginWhole();
        surface.Canvas.Scale(pixels);
        surface.Canvas.Translate(-room.Left, -room.Top);
        return surface.Canvas;
    }

    public void Draw(SKCanvas canvas, SKPaint paint, Breath? breath = null)
    {
        if (surface != null)
        {
            Stretching.EndWhole();
            picture = surface.Snapshot();
            surface.Dispose();
            surface = null;
            if (!isListed)
                All.Add(this);
            isListed = true;
        }
        shown = lastShown = Clock.Frame;
        if (picture == null)
            return;
        if (stretched != default)
        {
            canvas.DrawImage(picture, stretched, new SKSamplingOptions(SKFilterMode.Linear), paint);
            return;
        }
        if (breath == null)
        {
            canvas.Put(picture, box.Left, box.Top, detail, paint);
            return;
        }
        var isClear = paint.Color.Alpha < 255;
        if (isClear) // otherwise the still picture shows through the moving parts that are drawn over it
            canvas.SaveLayer(box, paint);
        canvas.Put(picture, box.Left, box.Top, detail);
        breath.Draw(canvas, picture, box, detail);
        if (isClear)
            canvas.Restore();
    }

    /// <summary>Called in each frame.</summary>
    internal static void Step()
    {
        if (Clock.Frame % Pause == 0)
            All.RemoveAll(static one =>
            {
                if (Math.Abs(lastShown - one.shown) > Patience) // frames are counted anew for each test
                    one.Dispose();
                one.isListed = one.picture != null;
                return !one.isListed;
            });
    }

    public void Dispose()
    {
        picture?.Dispose();
        picture = null;
    }
}
