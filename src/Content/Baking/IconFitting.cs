using System.Runtime.CompilerServices;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>Centres and scales icons by what is visible of them: they don't fill their square of 100 evenly.</summary>
static class IconFitting
{
    /// <summary>Cache of <see cref="Extent"/>. The values are of type object because this table can't hold structs.</summary>
    static readonly ConditionalWeakTable<IconArt, object> Extents = [];

    /// <summary>Draws the icon in the middle of the rectangle, as large as fits, with a small margin for its glow.</summary>
    public static void Fit(this SKCanvas canvas, IconArt art, SKRect r)
    {
        var visible = Extent(art);
        canvas.Save();
        canvas.Translate(r.MidX, r.MidY);
        canvas.Scale(MathF.Min(r.Width / visible.Width, r.Height / visible.Height) * 0.92f);
        canvas.Translate(-visible.MidX, -visible.MidY);
        art(canvas);
        canvas.Restore();
    }

    /// <summary>Bounds of an icon's opaque pixels, without its shadow and glow.</summary>
    static SKRect Extent(IconArt art) => (SKRect)Extents.GetValue(art, static art => Measure(art));

    static SKRect Measure(IconArt art)
    {
        const int margin = 30; // icons may reach out of their square
        const byte opaque = 190; // alpha that glow and shadow don't reach
        using var bitmap = new SKBitmap(new SKImageInfo(100 + 2 * margin, 100 + 2 * margin, SKColorType.Rgba8888));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Translate(margin, margin);
            art(canvas);
        }
        var bounds = SKRect.Empty;
        var pixels = bitmap.GetPixelSpan();
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
            {
                var alpha = pixels[y * bitmap.RowBytes + x * 4 + 3];
                if (alpha <= opaque)
                    continue;
                var pixel = SKRect.Create(x, y, 1, 1);
                bounds = bounds.IsEmpty ? pixel : SKRect.Union(bounds, pixel);
            }
        if (bounds.IsEmpty)
            return new SKRect(0, 0, 100, 100); // the icon is only glow and shadow
        bounds.Offset(-margin, -margin);
        return bounds;
    }
}
