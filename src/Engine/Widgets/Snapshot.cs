using SkiaSharp;

namespace Engine;

/// <summary>The cached picture of one object: drawn once, then copied until it is outdated.</summary>
sealed class Snapshot : IDisposable
{
    /// <summary>Pixels per unit vary by less than this while a canvas rotates.</summary>
    const float Tolerance = 1e-4f;

    /// <summary>
    /// Frames after which a picture that wasn't shown is dropped, and frames between two checks. The picture of a menu is as large as the screen, and one
    /// inside another cached picture is needed again only when that changes.
    /// </summary>
    const int LongestUnused = 20 * World.FrameRate, CheckInterval = World.FrameRate;

    static readonly List<Snapshot> All = [];

    /// <summary>
    /// The last frame in which any picture was shown. Ages are counted from it, because a screen that doesn't change isn't drawn, and has to keep its pictures.
    /// </summary>
    static long lastShown;

    long shown;
    bool isListed;
    SKImage? picture;
    SKSurface? surface;
    SKRect box, stretched;
    float detail;

    /// <summary>
    /// Returns a canvas for a new picture if the old one is outdated, otherwise null. In both cases <see cref="Draw"/> then shows the picture.
    /// </summary>
    public SKCanvas? Renew(SKCanvas canvas, SKRect room, bool isStale)
    {
        var pixels = PictureCache.Detail(canvas);
        stretched = default;
        if (picture != null && !isStale && box == room && MathF.Abs(detail - pixels) < Tolerance)
            return null;
        if (picture != null && ResizeStretching.MustStretch())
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
        ResizeStretching.BeginCached();
        surface.Canvas.Scale(pixels);
        surface.Canvas.Translate(-room.Left, -room.Top);
        return surface.Canvas;
    }

    public void Draw(SKCanvas canvas, SKPaint paint, BreathingPicture? breath = null)
    {
        if (surface != null)
        {
            ResizeStretching.EndCached();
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
        var isTranslucent = paint.Color.Alpha < 255;
        if (isTranslucent) // otherwise the still picture shows through the moving parts that are drawn over it
            canvas.SaveLayer(box, paint);
        canvas.Put(picture, box.Left, box.Top, detail);
        breath.Draw(canvas, picture, box, detail);
        if (isTranslucent)
            canvas.Restore();
    }

    /// <summary>Drops pictures that are no longer shown. Called in each frame.</summary>
    internal static void Step()
    {
        if (Clock.Frame % CheckInterval == 0)
            All.RemoveAll(static one =>
            {
                if (Math.Abs(lastShown - one.shown) > LongestUnused) // absolute, because each test counts frames from 0 again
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
