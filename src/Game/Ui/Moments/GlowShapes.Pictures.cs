/*
 * Holds the paints, the small pictures and the path of rays with which the drawing methods of this
 * class work. Such a method chooses a shape, a rectangle and a paint; Draw() gets the picture from
 * SharedPictures, for which Paint() paints it, and stretches it into the rectangle. Paints are
 * separate for each thread, while the Wheel is one path for all of them and must not be changed.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The soft shapes, each kept as a small picture for each colour.</summary>
public static partial class GlowShapes
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    // One for each thread, as moments are prepared on another one.
    [ThreadStatic] static SKPaint? adding, covering, multiplying, plain;

    /// <summary>
    /// The last colour stays in it, so each use sets its own. Hex() also turns the outline off
    /// again for whoever draws next.
    /// </summary>
    static SKPaint Adding => adding ??= new() { BlendMode = SKBlendMode.Plus, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    static SKPaint Covering => covering ??= new();

    static SKPaint Multiplying => multiplying ??= new() { BlendMode = SKBlendMode.Multiply };

    /// <summary>For shapes without light.</summary>
    static SKPaint Plain => plain ??= new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>Wide and narrow rays by turns, which reach beyond every screen.</summary>
    static readonly SKPath Wheel = MakeWheel().ThreadSafe();

    /// <summary>
    /// The rays start at (0, 0), so Rays() moves the canvas to their centre before it clips. They
    /// are 25.7 degrees apart: ray 0 covers -7.2 to 7.2, ray 1 covers 21.7 to 29.7.
    /// </summary>
    static SKPath MakeWheel()
    {
        using var path = new SKPathBuilder();
        const int rays = 14;
        const float length = 1600;
        for (var i = 0; i < rays; i++)
        {
            var angle = i * 360f / rays;
            var halfWidth = i % 2 == 0 ? 7.2f : 4; // in degrees
            path.AddPoly([default, Shapes.Polar(angle - halfWidth, length), Shapes.Polar(angle + halfWidth, length)], close: true);
        }
        return path.Detach();
    }

    enum Shape { Glow, LightOfRays, Beam, Streak }

    static void Draw(SKCanvas canvas, Shape shape, SKRect to, SKColor color, float strength, SKPaint paint)
    {
        const float invisible = 0.004f;
        // An alpha of 0.004 is about one step of 255, so nothing visible is lost. A glow of radius
        // 0 ends here too.
        if (strength <= invisible || to.Width <= 0)
            return;
        paint.Color = SKColors.White.Fade(strength);
        // These areas must match the coordinates in Paint(). The target may have other
        // proportions: a glow with a flat of 0.5 becomes an ellipse.
        var area = shape switch
        {
            Shape.Beam => new SKRect(0, 0, 96, 256),
            Shape.Streak => new(0, 0, 256, 32),
            _ => new(0, 0, 128, 128),
        };
        // Without alpha in the key, a fading colour keeps using one picture. The static lambda
        // gets all it needs from the key, so no closure is allocated.
        var picture = SharedPictures.Get((shape, Color: color.WithAlpha(255)), area, detail: 1, static (canvas, key) => Paint(canvas, key.shape, key.Color));
        canvas.DrawImage(picture, to, Smooth, paint);
    }

    static void Paint(SKCanvas canvas, Shape shape, SKColor color)
    {
        switch (shape)
        {
            case Shape.Glow:
                // Fully transparent at 64, the edge of the picture, so that no border shows when
                // it is enlarged.
                canvas.Fill(new SKRect(0, 0, 128, 128), SKShader.CreateRadialGradient(new(64, 64), 64,
                    [color, color.Fade(0.56f), color.Fade(0.24f), color.Fade(0.07f), color.Fade(0)], [0, 0.22f, 0.48f, 0.76f, 1], SKShaderTileMode.Clamp));
                break;
            case Shape.LightOfRays: // a round light, which Rays() clips to the Wheel
                canvas.Fill(new SKRect(0, 0, 128, 128), Paints.Spot(64, 64, 64, color, color.Fade(0.55f), color.Fade(0)));
                break;
            case Shape.Beam:
                using (var beam = Shapes.Polygon(radius: 0, new(48, 0), new(86, 256), new(10, 256)))
                using (var blur = SKImageFilter.CreateBlur(3, 0.1f))
                using (var soft = new SKPaint { ImageFilter = blur })
                {
                    canvas.SaveLayer(soft);
                    canvas.Fill(beam, Paints.Down(new(0, 0, 96, 256), color, color.Fade(0.45f), color.Fade(0)));
                    canvas.Restore();
                }
                break;
            default:
                using (var streak = Shapes.Polygon(radius: 0, new(0, 16), new(150, 7), new(256, 16), new(150, 25)))
                {
                    canvas.Blur(streak, color.Fade(0.6f), 2);
                    // The bright tip is at the right edge, which Streak() lays on its (x, y); the
                    // transparent tail trails behind.
                    canvas.Fill(streak, Paints.Across(new(0, 0, 256, 32), color.Fade(0), color, color));
                }
                break;
        }
    }
}
