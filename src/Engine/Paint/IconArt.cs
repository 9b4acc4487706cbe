using SkiaSharp;

namespace Engine;

/// <summary>Draws an icon into the square from (0, 0) to (100, 100). Keep the delegate in a field, because the cache of drawn icons uses it as a key.</summary>
public delegate void IconArt(SKCanvas canvas);

public static class Icons
{
    /// <summary>Draws the icon with its centre at (x, y).</summary>
    public static void Icon(this SKCanvas canvas, IconArt art, float x, float y, float size) =>
        canvas.DrawCached(art, Rects.Around(x, y, size, size), border: size * 0.14f, static (canvas, r, art) => // shadows and glows reach beyond the square
        {
            canvas.Scale(r.Height / 100);
            art(canvas);
        });
}
