/*
 * Paints each soft shape once for each colour as a small picture, then only scales and blends
 * copies of it. Copy() skips what can't be seen, asks Picture() for the shape, and draws it into
 * the target rectangle; Picture() calls Paint() when the colour is new. Pictures and paints belong
 * to the thread that made them, so they need no lock, but each thread paints its own set.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The soft shapes, each a small picture for each colour.</summary>
public static partial class Gleam
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    // Each thread has its own: the gallery draws on all cores.
    [ThreadStatic] static SKPaint? light, over, plain, dark;
    /// <summary>
    /// Has no initializer, as that would run on one thread only and leave null on the others;
    /// Picture() creates it at first use.
    /// </summary>
    [ThreadStatic] static Dictionary<(Shape, SKColor), SKImage>? pictures;

    /// <summary>
    /// Copy() leaves its colour in the paint that it uses, so set the colour before drawing with
    /// one.
    /// </summary>
    static SKPaint Light => light ??= new() { BlendMode = SKBlendMode.Plus, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    static SKPaint Over => over ??= new();
    static SKPaint Plain => plain ??= new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    static SKPaint Dark => dark ??= new() { BlendMode = SKBlendMode.Multiply };

    enum Shape { Spot, Blurred, Cone, Dash, Wheel }

    static SKImage Picture(Shape shape, SKColor color)
    {
        pictures ??= [];
        if (pictures.TryGetValue((shape, color), out var picture))
            return picture;
        // Paint() draws with fixed coordinates for these sizes, so change both together.
        var (width, height) = shape switch { Shape.Cone => (96, 256), Shape.Dash => (256, 32), Shape.Wheel => (512, 512), _ => (128, 128) };
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        Paint(surface.Canvas, shape, color);
        // The snapshot outlives its surface. The dictionary keeps it for later copies, so callers
        // must not dispose it.
        return pictures[(shape, color)] = surface.Snapshot();
    }

    static void Paint(SKCanvas canvas, Shape shape, SKColor color)
    {
        switch (shape)
        {
            case Shape.Spot:
                canvas.Fill(new SKRect(0, 0, 128, 128), SKShader.CreateRadialGradient(new(64, 64), 64,
                    [color, color.Fade(0.56f), color.Fade(0.24f), color.Fade(0.07f), color.Fade(0)], [0, 0.22f, 0.48f, 0.76f, 1], SKShaderTileMode.Clamp));
                break;
            case Shape.Blurred:
                using (var hexagon = Form.Hexagon(64, 64, 108, 6))
                {
                    canvas.Blur(hexagon, color.Fade(0.7f), 2.5f);
                    canvas.Line(hexagon, 4, color.Fade(0.5f));
                }
                break;
            case Shape.Cone:
                using (var cone = Form.Polygon(0, new(48, 0), new(86, 256), new(10, 256)))
                using (var blur = SKImageFilter.CreateBlur(3, 0.1f))
                using (var soft = new SKPaint { ImageFilter = blur })
                {
                    // The blur works on the whole layer when it is restored: 3 sideways for soft
                    // edges, hardly anything downwards. The cone stays 10 pixels away from the
                    // sides to leave room for it.
                    canvas.SaveLayer(soft);
                    canvas.Fill(cone, Ink.Down(new(0, 0, 96, 256), color, color.Fade(0.45f), color.Fade(0)));
                    canvas.Restore();
                }
                break;
            case Shape.Dash:
                using (var dash = Form.Polygon(0, new(0, 16), new(150, 7), new(256, 16), new(150, 25)))
                {
                    canvas.Blur(dash, color.Fade(0.6f), 2);
                    canvas.Fill(dash, Ink.Across(new(0, 0, 256, 32), color.Fade(0), color, color));
                }
                break;
            default:
                for (var i = 0; i < 14; i++)
                {
                    // wide and narrow, long and short
                    var (turn, wide, far) = (i * 360f / 14, i % 2 == 0 ? 7.2f : 4f, i % 3 == 0 ? 256f : 222);
                    // The rays reach to 300, but their light ends at 256 or 222, so their straight
                    // ends never show. Ray 0 is wide and long, ray 1 narrow and short, ray 3
                    // narrow and long.
                    using var ray = Form.Polygon(0, new(256, 256), Form.Polar(turn - wide, 300) + new SKPoint(256, 256), Form.Polar(turn + wide, 300) + new SKPoint(256, 256));
                    canvas.Fill(ray, Ink.Spot(256, 256, far, color, color.Fade(0.55f), color.Fade(0)));
                }
                break;
        }
    }

    static void Copy(SKCanvas canvas, Shape shape, SKRect to, SKColor color, float strength, SKPaint? paint = null)
    {
        if (strength <= 0.004f || to.Width <= 0)
            return;
        paint ??= Light;
        paint.Color = SKColors.White.Fade(strength);
        // The colour is made opaque, or each alpha would get its own picture. Transparency comes
        // from the strength alone, as the alpha of the white paint.
        canvas.DrawImage(Picture(shape, color.WithAlpha(255)), to, Smooth, paint);
    }
}
