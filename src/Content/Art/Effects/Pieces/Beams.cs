using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>A beam from the origin along +x. It opens at once, trembles, and closes to a thin line.</summary>
public sealed record Beam(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float HalfWidth { get; init; } = 12;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var reach = Size * Ease.Out(t / 0.18f);
        var halfWidth = HalfWidth * Ease.Swell(t, rise: 0.16f, fall: 0.4f) * (1 + 0.1f * clock.Swing(70));
        if (halfWidth < 0.3f)
            return;
        canvas.At(0, 0, Turn, scale: 1, () =>
        {
            canvas.Light(scale => Body(reach, halfWidth * scale), Ramp, edge: 1.3f, middle: 0.7f, core: 0.36f);
            for (var i = 0; i < 5; i++) // sparks that run along both sides
            {
                var x = (clock.Random(i) + clock.Time * 3.2f) % 1 * reach;
                var y = halfWidth * 1.5f * (i % 2 == 0 ? -1 : 1) * clock.Between(0.85f, 1.2f, i, salt: 1);
                canvas.LightLine(Shapes.Open(new(x, y), new(MathF.Min(reach, x + 14), y)), Ramp, 1.2f * halfWidth / HalfWidth);
            }
            canvas.Light(scale => Shapes.Oval(0, 0, halfWidth * 0.8f * scale, halfWidth * 1.45f * scale), Ramp); // the source
        });
    }

    static SKPath Body(float reach, float halfWidth)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(0, -halfWidth * 0.7f);
        b.QuadTo(reach * 0.1f, -halfWidth, reach * 0.3f, -halfWidth);
        b.LineTo(reach - halfWidth, -halfWidth);
        b.QuadTo(reach + halfWidth * 0.9f, 0, reach - halfWidth, halfWidth);
        b.LineTo(reach * 0.3f, halfWidth);
        b.QuadTo(reach * 0.1f, halfWidth, 0, halfWidth * 0.7f);
        b.Close();
        return b.Detach();
    }
}

/// <summary>Lightning that strikes the origin from a height of Size (Turn tilts it). Its path changes twelve times a second.</summary>
public sealed record Bolt(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    /// <summary>Width of the bolt; half as much again when it strikes.</summary>
    public float Width { get; init; } = 6.5f;
    /// <summary>How far its path strays from a straight line; 1 is usual.</summary>
    public float Wild { get; init; } = 1;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        const float strike = 0.12f; // it is thickest at first, then it fades
        var width = Width * (t < strike ? 1.5f : 1 - Ease.In((t - strike) / 0.88f));
        if (width < 0.4f)
            return;
        var pathNumber = (int)(clock.Time * 12);
        var steps = Math.Max(4, (int)(Size / 26));
        var points = new SKPoint[steps + 1];
        for (var i = 0; i <= steps; i++) // from the sky to the ground
        {
            var way = i / (float)steps;
            var freedom = MathF.Sin(MathF.PI * MathF.Min(0.85f, way)); // it strays most halfway, and a little where it strikes
            var stray = (clock.Random(i, salt: pathNumber) - 0.5f) * 40 * Wild * freedom;
            var zigzag = (i % 2 == 0 ? 6 : -6) * freedom;
            points[i] = new(stray + zigzag, -Size * (1 - way));
        }
        canvas.At(0, 0, Turn, scale: 1, () =>
        {
            for (var i = 1; i < steps - 1; i += 2) // side branches
            {
                var p = points[i];
                var side = clock.Random(i, salt: pathNumber + 1) < 0.5f ? -1 : 1;
                canvas.LightLine(Shapes.Open(p, new(p.X + side * 13, p.Y + 9), new(p.X + side * 17, p.Y + 22)), Ramp, width * 0.3f);
            }
            var path = Shapes.Open(points);
            canvas.Line(path, width + 2.8f, Ramp.Deep);
            canvas.Line(path, width, Ramp.Main);
            canvas.Line(path, width * 0.5f, Ramp.Core);
        });
    }
}

/// <summary>A ball of light that flies to +x, with a burning tail behind it.</summary>
public sealed record Orb(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    /// <summary>Length of the tail, in radii of the ball; 0 for only the ball.</summary>
    public float Tail { get; init; } = 2.6f;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var size = Size * Presence(t, rise: 0.2f, fall: 0.08f) * (1 + 0.07f * clock.Swing(50));
        if (size < 0.5f)
            return;
        canvas.Glow(0, 0, size * 2.4f, Ramp.Main, 0.45f);
        var flicker = clock.Swing(44) * size * 0.2f;
        canvas.At(0, 0, Turn, scale: 1, () => canvas.Light(Tone, Ramp, edge: 1.3f, middle: 0.7f, core: 0.42f));

        SKPath Tone(float scale)
        {
            var tail = size * Tail * (0.4f + 0.6f * scale);
            return Body(size * scale, tail, flicker);
        }
    }

    static SKPath Body(float radius, float tail, float flicker)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(0, -radius);
        b.CubicTo(radius * 1.35f, -radius, radius * 1.35f, radius, 0, radius); // the front half of the ball
        if (tail <= radius)
            b.CubicTo(-radius * 1.35f, radius, -radius * 1.35f, -radius, 0, -radius);
        else // three tongues of flame; the middle one is the longest
        {
            b.QuadTo(-tail * 0.4f, radius * 0.9f, -tail * 0.7f, radius * 0.5f + flicker);
            b.QuadTo(-tail * 0.5f, radius * 0.25f, -tail * 0.48f, radius * 0.12f);
            b.QuadTo(-tail * 0.7f, 0, -tail, flicker);
            b.QuadTo(-tail * 0.6f, -radius * 0.3f, -tail * 0.45f, -radius * 0.3f);
            b.QuadTo(-tail * 0.6f, -radius * 0.5f, -tail * 0.66f, -radius * 0.7f + flicker);
            b.QuadTo(-tail * 0.3f, -radius, 0, -radius);
        }
        b.Close();
        return b.Detach();
    }
}
