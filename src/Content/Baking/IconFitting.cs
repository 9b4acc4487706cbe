using System.Runtime.CompilerServices;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>Centres and scales icons by what is visible of them: they don't fill their square of 100 evenly.</summary>
static class IconFitting
{
    static readonly ConditionalWeakTable<IconArt, object> Extents = [];

    /// <summary>Draws the icon in the middle of the rectangle, as large as fits, with a small margin for its glow.</summary>
    public static void Fit(this SKCanvas canvas, IconArt art, SKRect r)
    {
        var seen = Extent(art);
        canvas.Save();
        canvas.Translate(r.MidX, r.MidY);
        canvas.Scale(MathF.Min(r.Width / seen.Width, r.Height / seen.Height) * 0.92f);
        canvas.Translate(-seen.MidX, -seen.MidY);
        art(canvas);
        canvas.Restore();
    }

    /// <summary>Bounds of an icon's opaque pixels, without its shadow and glow.</summary>
    static SKRect Extent(IconArt art) => (SKRect)Extents.GetValue(art, static art =>
    {
        const int room = 30;
        using var bitmap = new SKBitmap(new SKImageInfo(100 + 2 * room, 100 + 2 * room, SKColorType.Rgba8888));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Translate(room, room);
            art(canvas);
        }
        var body = SKRect.Empty;
        var pixels = bitmap.GetPixelSpan();
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
                if (pixels[y * bitmap.RowBytes + x * 4 + 3] > 190)
                    body = body.IsEmpty ? SKRect.Create(x, y, 1, 1) : SKRect.Union(body, SKRect.Create(x, y, 1, 1));
        if (body.IsEmpty)
            return new SKRect(0, 0, 100, 100); // the icon is only glow and shadow
        body.Offset(-room, -room);
        return body;
    });
}
