using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>Burning ground: tongues of flame that lick and shrink.</summary>
public sealed record Flames(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 7;
    public float Wide { get; init; } = 34;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var there = Presence(t, 0.16f, 0.4f);
        var tongues = new List<Func<float, SKPath>>();
        for (var i = 0; i < Count; i++)
        {
            var side = Count == 1 ? 0 : i * 2f / (Count - 1) - 1;
            var lick = clock.Swing(17, i * 2.3f);
            var high = Size * there * (1 - 0.45f * side * side) * (0.86f + 0.16f * lick) * clock.Between(0.7f, 1.1f, i);
            if (high > 2)
                tongues.Add(k => Tongue(high * k, high * 0.28f * k, lick * 5).Moved(side * Wide, 2 - 3 * MathF.Abs(side)));
        }
        canvas.Light(tongues, Ramp);
    }

    public static SKPath Tongue(float high, float half, float lean)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(0, 0);
        b.CubicTo(-half * 1.7f, 0, -half * 1.3f, -high * 0.5f, -half * 0.3f + lean * 0.4f, -high * 0.66f);
        b.QuadTo(lean * 0.2f, -high * 0.84f, lean, -high);
        b.CubicTo(half * 0.7f + lean * 0.4f, -high * 0.72f, half * 1.8f, 0, 0, 0);
        b.Close();
        return b.Detach();
    }
}

/// <summary>A pillar from the ground to a height of Size: water that bursts up, or light that comes down.</summary>
public sealed record Pillar(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float Thick { get; init; } = 18;
    /// <summary>How much wider the pillar is at the ground than at the top.</summary>
    public float Flare { get; init; } = 0.12f;
    /// <summary>Height of the waves along its edges; 0 for light.</summary>
    public float Waves { get; init; }
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var high = Size * (Waves > 0 ? Ease.Swell(t, 0.25f, 0.35f) : Ease.Out(t / 0.12f));
        var half = Thick * Presence(t, 0.14f, 0.45f);
        if (high < 2 || half < 0.4f)
            return;
        canvas.Light(k => Body(clock, high * (0.8f + 0.2f * k), half * k), Ramp, 1.3f, 0.68f, 0.36f);
    }

    SKPath Body(LayerClock clock, float high, float half)
    {
        const int steps = 12;
        var (left, right) = (new SKPoint[steps + 1], new SKPoint[steps + 1]);
        for (var i = 0; i <= steps; i++)
        {
            var u = i / (float)steps;
            var wide = Waves > 0
                ? half * (1.25f - 0.9f * u + 0.85f * u * u + Waves * 0.13f * clock.Swing(22, -u * 9))
                : half * (1 + Flare * (1 - u));
            (left[i], right[i]) = (new(-wide, -high * u), new(wide, -high * u));
        }
        Array.Reverse(right);
        var top = right[0].X;
        return Waves > 0   // water ends in round drops, light in points
            ? Shapes.Smooth([new(0, half * 0.3f), .. left, new(-top * 1.1f, -high - top * 0.5f), new(-top * 0.4f, -high - top * 0.9f), new(0, -high - top * 0.6f),
                new(top * 0.5f, -high - top), new(top * 1.1f, -high - top * 0.4f), .. right])
            : Shapes.Polygon(0, [new(0, half * 0.3f), .. left[..^2], new(-top * 0.6f, -high), new(-top * 0.2f, -high * 0.9f), new(top * 0.15f, -high * 1.08f),
                new(top * 0.5f, -high * 0.92f), .. right[2..]]);
    }
}

/// <summary>A breaking wave that rolls to +x. Set GoX to move it.</summary>
public sealed record Wave(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var size = Size * Presence(t, 0.3f, 0.4f);
        if (size < 2)
            return;
        canvas.Light(k => Shapes.Svg("M-150 4 C-90 -4 -60 -30 -40 -62 C-20 -96 30 -106 52 -76 C62 -62 56 -44 42 -44 C46 -56 34 -66 22 -58 C2 -44 10 -8 62 4 Z")
            .Moved(0, (1 - k) * size * 0.02f, size / 100 * (0.25f + 0.75f * k)), Ramp, 1.4f, 0.8f, 0.5f);
        for (var i = 0; i < 6; i++)   // foam
        {
            var p = Shapes.Polar(-150 + i * 26, size * 0.34f);
            var r = size * clock.Between(0.05f, 0.1f, i) * (1 + 0.3f * clock.Swing(16, i));
            canvas.Line(Shapes.Oval(size * 0.12f + p.X, -size * 0.62f + p.Y, r, r), 1.6f, Ramp.Deep);
            canvas.Fill(Shapes.Oval(size * 0.12f + p.X, -size * 0.62f + p.Y, r, r), Ramp.Core);
        }
    }
}

/// <summary>A whirl of bands, narrow at the ground and wide above.</summary>
public sealed record Whirl(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float Wide { get; init; } = 36;

    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var there = Presence(t, 0.2f, 0.3f);
        var bands = Math.Clamp((int)(Size / 16), 6, 13);
        for (var i = 0; i < bands; i++)
        {
            var u = i / (bands - 1f);
            var radius = Wide * (0.2f + 0.8f * MathF.Pow(u, 1.3f)) * there;
            if (radius < 1)
                continue;
            var (start, far) = (clock.Between(-22, 10, i) + clock.Swing(15, i * 2) * 12, 176 + clock.Between(0, 40, i, 1));
            canvas.At(clock.Swing(7, u * 4) * 7 * u, -Size * u * there, 0, 1, () =>
            {
                canvas.Light(k => Band(start, start + far, radius, (5 + radius * 0.24f) * k), Ramp, 1.2f, 0.6f, 0.28f);
                canvas.Line(Shapes.Open([.. Enumerable.Range(0, 8).Select(k => Shapes.Polar(clock.Spin(700) + i * 77 + k * 9, radius * 1.16f, 0.3f))]), 1.5f, Ramp.Light);
            });
        }
    }

    static SKPath Band(float from, float to, float radius, float thick)
    {
        const int steps = 16;
        var points = new SKPoint[steps * 2];
        for (var i = 0; i < steps; i++)
        {
            var u = i / (steps - 1f);
            var p = Shapes.Polar(from + (to - from) * u, radius, 0.3f);
            var half = thick * MathF.Sin(MathF.PI * u) * 0.5f;
            (points[i], points[^(i + 1)]) = (new(p.X, p.Y - half), new(p.X, p.Y + half));
        }
        return Shapes.Polygon(0, points);
    }
}
