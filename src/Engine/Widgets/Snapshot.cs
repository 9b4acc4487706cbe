using SkiaSharp;

namespace Engine;

/// <summary>The cached picture of one object: drawn once, then copied until it is outdated.</summary>
sealed class Snapshot : IDisposable
{
    /// <summary>Pixels per unit vary by less than this while a canvas rotates.</summary>
    const float Tolerance = 1e-4f;

    /// <summary>
    /// Frames after which a picture that wasn't shown is dropped, because that of a menu takes as much memory as the whole screen. This also drops pictures
    /// inside another cached picture: they are needed only when that one is redrawn.
    /// </summary>
    const int LongestUnused = 20 * World.FrameRate;

    /// <summary>Frames between two searches for unused pictures.</summary>
    const int CheckInterval = World.FrameRate;

    static readonly List<Snapshot> All = [];

    /// <summary>
    /// The last frame in which any picture was shown. Ages are counted from it, because a screen that doesn't change isn't drawn, and has to keep its pictures.
    /// </summary>
    static long lastShownFrame;

    long shownFrame;
    bool isListed;
    SKImage? picture;
    SKSurface? surface;

    SKRect box;

    /// <summary>The picture's pixels per unit.</summary>
    float detail;

    /// <summary>The area over which an outdated picture is stretched while the window changes its size; otherwise empty.</summary>
    SKRect stretchedOver;

    /// <summary>
    /// Returns a canvas for a new picture if the old one is outdated, otherwise null. In both cases <see cref="Draw"/> then shows the picture.
    /// </summary>
    public SKCanvas? BeginIfOutdated(SKCanvas canvas, SKRect area, bool isStale)
    {
        var newDetail = PictureCache.CachedDetail(canvas);
        stretchedOver = default;
        var hasSameSize = box == area && MathF.Abs(detail - newDetail) < Tolerance;
        if (picture != null && !isStale && hasSameSize)
            return null;
        if (picture != null && ResizeStretching.TryPostponeRedraw())
        {
            stretchedOver = area;
            return null;
        }
        Dispose();
        box = area;
        detail = newDetail;
        int width = (int)MathF.Ceiling(area.Width * newDetail), height = (int)MathF.Ceiling(area.Height * newDetail);
        if (width <= 0 || height <= 0)
            return null;
        surface = SKSurface.Create(new SKImageInfo(width, height));
        ResizeStretching.BeginCached(); // ended by Draw; until then no picture inside this one is stretched, or it would be cached blurred
        surface.Canvas.Scale(newDetail);
        surface.Canvas.Translate(-area.Left, -area.Top);
        return surface.Canvas;
    }

    public void Draw(SKCanvas canvas, SKPaint paint, BreathingPicture? breathing = null)
    {
        if (surface != null) // the new picture has been drawn since BeginIfOutdated
        {
            ResizeStretching.EndCached();
            picture = surface.Snapshot();
            surface.Dispose();
            surface = null;
            if (!isListed)
                All.Add(this);
            isListed = true;
        }
        shownFrame = lastShownFrame = Clock.Frame;
        if (picture == null)
            return;
        if (stretchedOver != default)
        {
            canvas.DrawImage(picture, stretchedOver, new SKSamplingOptions(SKFilterMode.Linear), paint);
            return;
        }
        if (breathing == null)
        {
            canvas.Put(picture, box.Left, box.Top, detail, paint);
            return;
        }
        var isTranslucent = paint.Color.Alpha < 255;
        if (isTranslucent) // otherwise the still picture shows through the moving parts that are drawn over it
            canvas.SaveLayer(box, paint);
        canvas.Put(picture, box.Left, box.Top, detail);
        breathing.Draw(canvas, picture, box, detail);
        if (isTranslucent)
            canvas.Restore();
    }

    /// <summary>Drops pictures that are no longer shown. Called in each frame.</summary>
    internal static void Step()
    {
        if (Clock.Frame % CheckInterval != 0)
            return;
        foreach (var snapshot in All)
        {
            if (Math.Abs(lastShownFrame - snapshot.shownFrame) > LongestUnused) // absolute, because each test counts frames from 0 again
                snapshot.Dispose();
            snapshot.isListed = snapshot.picture != null;
        }
        All.RemoveAll(static snapshot => !snapshot.isListed);
    }

    /// <summary>Drops the picture. <see cref="BeginIfOutdated"/> can begin a new one.</summary>
    public void Dispose()
    {
        picture?.Dispose();
        picture = null;
    }
}
