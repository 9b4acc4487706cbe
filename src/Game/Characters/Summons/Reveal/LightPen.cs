using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Draws the light of summons in flat colours. Shapes are made once, and each glow once for its colour, so that drawing a frame creates no new ones. Light
/// always covers what lies below: if small lights added to it, as in <see cref="GlowShapes"/>, the many of a summon would take 40 % longer to draw.
/// </summary>
public sealed class LightPen
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>Shapes of radius 1 around the origin.</summary>
    public static readonly SKPath Hexagon = Shapes.Hexagon(0, 0, 2, 0.04f), Twinkle = Shapes.Star(0, 0, 1, 0.2f, 4),
        Shard = Shapes.Polygon(radius: 0, new(0, -1), new(0.6f, 0.1f), new(-0.1f, 1), new(-0.6f, -0.2f)),
        Bar = Shapes.Polygon(radius: 0, new(-1, 0), new(-0.9f, -1), new(0.9f, -1), new(1, 0), new(0.9f, 1), new(-0.9f, 1)),
        Needle = Shapes.Polygon(radius: 0, new(-1, 0), new(-0.2f, -1), new(0, 0), new(-0.2f, 1));

    /// <summary>The right wings of a moth. They begin at its body, at (0, 0).</summary>
    static readonly SKPath WingUp = Shapes.Svg("M0 0 C4 -16 20 -22 27 -15 C29 -6 16 3 0 3 Z"),
        WingLow = Shapes.Svg("M0 1 C10 2 18 7 15 14 C9 18 2 10 0 4 Z");

    const float WingWidth = 27;

    /// <summary>Rays of radius 1. Those of the fan get wider to their ends, those of the blaze are pointed and have different lengths.</summary>
    static readonly SKPath Fan = MakeFan(widest: 1, rays: 14), Blaze = MakeFan(widest: 0.32f, rays: 18);

    /// <summary>The turned rays of the current call of <see cref="Rays"/>. Kept, as a new path for each frame would cost memory.</summary>
    readonly SKPath turnedRays = new();

    readonly Dictionary<SKColor, SKImage> glows = [], gradients = [];
    readonly Dictionary<RevealLight, SKPaint> rays = [];

    /// <summary>Draws a round glow. Its picture is kept for each colour, so use few different ones.</summary>
    public void Glow(SKCanvas canvas, float x, float y, float radius, SKColor color, float strength) =>
        Glow(canvas, x, y, radius, radius, color, strength);

    public void Glow(SKCanvas canvas, float x, float y, float radiusX, float radiusY, SKColor color, float strength)
    {
        if (strength <= 0.01f || radiusX < 1 || radiusY < 1)
            return;
        if (!glows.TryGetValue(color, out var glow))
            glows[color] = glow = MakeGlow(color);
        canvas.DrawImage(glow, new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY), Smooth, Paints.Picture(strength));
    }

    /// <summary>Draws a vertical gradient over the whole width, from transparent to the colour.</summary>
    public void Gradient(SKCanvas canvas, float top, float bottom, SKColor color, float strength)
    {
        if (strength <= 0.01f)
            return;
        if (!gradients.TryGetValue(color, out var gradient))
            gradients[color] = gradient = MakeGradient(color);
        canvas.DrawImage(gradient, new SKRect(Rects.Screen.Left - 20, top, Rects.Screen.Right + 20, bottom), Smooth, Paints.Picture(strength));
    }

    public void Rays(SKCanvas canvas, float x, float y, float radius, float turn, RevealLight light, float strength)
    {
        if (strength <= 0.01f || radius < 1)
            return;
        if (!rays.TryGetValue(light, out var paint))
            rays[light] = paint = new() { IsAntialias = true, Shader = MakeRayShader(light) };
        paint.Color = SKColors.White.Fade(strength);
        // PERF: only the rays are turned. To turn the picture that fills them would cost five times as much.
        Fan.Transform(SKMatrix.CreateRotationDegrees(turn), turnedRays);
        DrawTransformed(canvas, turnedRays, x, y, radius, radius, 0, paint);
    }

    public void Burst(SKCanvas canvas, float x, float y, float radius, float turn, RevealLight light, float strength)
    {
        Shape(canvas, Blaze, x, y, radius, turn, light.Main, strength * 0.75f);
        Shape(canvas, Blaze, x, y, radius * 0.62f, turn + 8, light.Core, strength * 0.9f);
    }

    /// <summary>Draws a needle of light that flies in the direction of <paramref name="angle"/>. Its head is at (x, y).</summary>
    public void Streak(SKCanvas canvas, float x, float y, float length, float width, float angle, SKColor color, float strength) =>
        Shape(canvas, Needle, x, y, length, width, angle, color, strength);

    /// <summary>Draws a filled path of radius 1.</summary>
    public void Shape(SKCanvas canvas, SKPath path, float x, float y, float radius, float turn, SKColor color, float strength) =>
        Shape(canvas, path, x, y, radius, radius, turn, color, strength);

    public void Shape(SKCanvas canvas, SKPath path, float x, float y, float radiusX, float radiusY, float turn, SKColor color, float strength)
    {
        if (strength > 0.01f && MathF.Abs(radiusX) > 0.05f && radiusY > 0.05f)
            DrawTransformed(canvas, path, x, y, radiusX, radiusY, turn, Paints.Paint(color.Fade(strength)));
    }

    /// <summary>Draws the outline of a path of radius 1: a broad band of its colour, and a bright line in it.</summary>
    public void Ring(SKCanvas canvas, SKPath path, float x, float y, float radius, float turn, float width, SKColor color, float strength)
    {
        if (strength <= 0.01f || radius < 1 || width <= 0)
            return;
        // The widths are divided by the radius, as the lines are scaled together with the path.
        DrawTransformed(canvas, path, x, y, radius, radius, turn, Paints.Paint(color.Fade(strength * 0.42f), width * 2.4f / radius));
        DrawTransformed(canvas, path, x, y, radius, radius, turn, Paints.Paint(color.Lighter(0.6f).Fade(strength), width * 0.8f / radius));
    }

    /// <summary>Draws a moth of light, seen from above. <paramref name="beat"/> opens and closes its wings.</summary>
    public void Moth(SKCanvas canvas, float x, float y, float size, float turn, float beat, SKColor color, float strength)
    {
        if (strength <= 0.01f)
            return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size / WingWidth);
        var open = 0.25f + 0.75f * MathF.Abs(MathF.Sin(beat));
        for (var side = -1; side <= 1; side += 2)
        {
            canvas.Save();
            canvas.Scale(side * open, 1);
            canvas.DrawPath(WingUp, Paints.Paint(color.Fade(strength)));
            canvas.DrawPath(WingLow, Paints.Paint(color.Lighter(0.45f).Fade(strength)));
            canvas.Restore();
        }
        canvas.DrawOval(0, 2, 2.2f, 7, Paints.Paint(Palette.Snow.Fade(strength)));
        canvas.Restore();
    }

    /// <summary>Draws small pieces of light that fly out of an impact and fall.</summary>
    /// <param name="since">Seconds since the impact.</param>
    /// <param name="salt">Another number gives other directions and sizes.</param>
    public void Sparks(SKCanvas canvas, float x, float y, float since, int count, float reach, SKColor color, int salt)
    {
        if (since is <= 0 or > 0.9f)
            return;
        for (var i = 0; i < count; i++)
        {
            var angle = i * 360f / count + FilmCurves.Noise(i, salt) * 30;
            var flown = Shapes.Polar(angle, reach * (0.5f + FilmCurves.Noise(i, salt + 1)) * Ease.Out(since / 0.7f));
            var size = (5 + 9 * FilmCurves.Noise(i, salt + 2)) * (1 - since / 0.9f);
            var (shape, scale) = i % 3 == 0 ? (Hexagon, 0.6f) : (Twinkle, 1.6f);
            Shape(canvas, shape, x + flown.X, y + flown.Y + 130 * since * since, size * scale, since * 200, color.Lighter(0.5f), 1);
        }
    }

    public void Flash(SKCanvas canvas, SKColor color, float strength) => Cover(canvas, color.Lighter(0.35f), strength);

    public void Cover(SKCanvas canvas, SKColor color, float strength)
    {
        if (strength > 0.01f)
            canvas.DrawRect(Rects.Screen.Grow(100), Paints.Paint(color.Fade(strength)));
    }

    static void DrawTransformed(SKCanvas canvas, SKPath path, float x, float y, float radiusX, float radiusY, float turn, SKPaint paint)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(radiusX, radiusY);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <param name="widest">The distance at which a ray is widest. Beyond it the ray gets narrower again.</param>
    static SKPath MakeFan(float widest, int rays)
    {
        using var fan = new SKPathBuilder();
        for (var i = 0; i < rays; i++)
        {
            var angle = i * 360f / rays + FilmCurves.Noise(i) * 9;
            var halfWidth = 2.2f + FilmCurves.Noise(i, 1) * 4.6f; // in degrees
            var isPointed = widest < 1;
            var length = isPointed ? 0.6f + 0.4f * FilmCurves.Noise(i, 2) : 1;
            fan.AddPoly(
                [new(0, 0), Shapes.Polar(angle - halfWidth, widest * length), Shapes.Polar(angle, length), Shapes.Polar(angle + halfWidth, widest * length)],
                close: true);
        }
        return fan.Detach();
    }

    // PERF: this isn't written into Glow, which is called many times a frame. With the lambda, which uses the colour, Glow would allocate memory in each call,
    // even if the picture exists.
    static SKImage MakeGlow(SKColor color) => Picture(128, 128, (canvas, r) =>
        canvas.Fill(r, Paints.Spot(r.MidX, r.MidY, r.MidX, color.Lighter(0.3f), color.Fade(0.5f), color.Fade(0.16f), color.Fade(0))));

    static SKShader MakeRayShader(RevealLight light)
    {
        const int size = 256;
        using var glow = Picture(size, size, (canvas, r) =>
        {
            using var shader = SKShader.CreateRadialGradient(new(r.MidX, r.MidY), r.MidX,
                [light.Core, light.Main.Fade(0.8f), light.Second.Fade(0.5f), light.Far.Fade(0.3f), light.Far.Fade(0)], [0.04f, 0.2f, 0.42f, 0.68f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawRect(r, paint);
        });
        // Moves the picture to the place of the rays, from -1 to 1.
        return glow.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth, SKMatrix.CreateScaleTranslation(2f / size, 2f / size, -1, -1));
    }

    static SKImage MakeGradient(SKColor color) => Picture(4, 256, (canvas, r) =>
        canvas.Fill(r, Paints.Down(r, color.Fade(0), color.Fade(0.72f), color.Fade(0.96f), color)));

    static SKImage Picture(int width, int height, Action<SKCanvas, SKRect> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        draw(surface.Canvas, new(0, 0, width, height));
        return surface.Snapshot();
    }
}
