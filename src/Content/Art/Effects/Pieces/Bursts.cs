using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>The flash of a hit: a spiky star that appears at once and then opens into a hole, so that the unit is visible again.</summary>
public sealed record Burst(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Points { get; init; } = 9;
    /// <summary>1 for a round burst; less for one that lies on the ground.</summary>
    public float Flat { get; init; } = 1;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var size = Size * (0.55f + 0.45f * Ease.Out(t / 0.3f));
        var hole = Ease.Out((t - 0.12f) / 0.8f);
        canvas.Glow(0, 0, Size * 1.3f, Ramp.Light, 0.5f * (1 - t));
        canvas.At(0, 0, Turn, 1, () => canvas.Light(k => Star(clock, size * (hole + (1 - hole) * k), size * hole * 0.92f * (1.5f - k * 0.5f)), Ramp, 1.2f, 0.66f,
            0.36f));
    }

    SKPath Star(LayerClock clock, float size, float hole)
    {
        using var b = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        var corners = new SKPoint[Points * 2];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = Shapes.Polar(i * 180f / Points + (clock.Random(i) - 0.5f) * 90 / Points, size * (i % 2 == 0 ? clock.Between(0.78f, 1.15f, i, 1) : 0.46f), Flat);
        b.AddPoly(corners, true);
        hole = MathF.Min(hole, size * 0.98f);
        if (hole > 1)
            b.AddOval(new(-hole * 0.62f, -hole * 0.62f * Flat, hole * 0.62f, hole * 0.62f * Flat));
        return b.Detach();
    }
}

/// <summary>A shock ring. Flat rings lie on the ground, under the units.</summary>
public sealed record Ring(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float Flat { get; init; } = 0.3f;
    public float Thick { get; init; } = 7;
    /// <summary>Whether the ring closes instead of opening.</summary>
    public bool Inward { get; init; }
    public override Plane Plane { get; init; } = Plane.Ground;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var grown = Inward ? 1 - Ease.Both(t) : Ease.Out(t);
        var width = Thick * (Inward ? Ease.Swell(t, 0.3f, 0.2f) : 1 - Ease.In(t));
        canvas.At(0, 0, Turn, 1, () => canvas.Wire(Shapes.Oval(0, 0, Size * grown, Size * grown * Flat), Ramp, width));
    }
}

/// <summary>Rays in all directions, for things that appear.</summary>
public sealed record Rays(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 10;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var there = Presence(t);
        canvas.Glow(0, 0, Size * 0.9f * there, Ramp.Light, 0.55f);
        canvas.At(0, 0, clock.Spin(26, 720f / Count), 1, () =>
        {
            for (var i = 0; i < Count; i++)
            {
                var (angle, half) = (i * 360f / Count, 130f / Count * (i % 2 == 0 ? 0.6f : 0.36f));
                var length = Size * there * (i % 2 == 0 ? 1 : 0.74f);
                using var ray = Shapes.Polygon(0, Shapes.Polar(angle, Size * 0.12f), Shapes.Polar(angle - half, length), Shapes.Polar(angle + half, length));
                canvas.Fill(ray, Ramp.Light.Fade(0.5f * Math.Min(1, there)));
            }
        });
    }
}

/// <summary>Colours the whole view for a moment. With Plane.Back it darkens the field behind the units, which makes light look stronger.</summary>
public sealed record Flash(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float Strength { get; init; } = 0.35f;

    /// <summary>The flash as data. The game draws it, because several flashes at once must not add up.</summary>
    public EffectData.Flash Data => Plane == Plane.Back
        ? new((float)At, (float)Duration, true, (uint)Ramp.Deep.Mix(Palette.Navy, 0.7f), Strength * 1.15f)
        : new((float)At, (float)Duration, false, (uint)Ramp.Light, Strength);

    public override void Draw(SKCanvas canvas, LayerClock clock, float t) { }
}

/// <summary>Smoke like in cartoons: balls that grow, rise and shrink away.</summary>
public sealed record Puffs(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 8;
    public float Flat { get; init; } = 0.55f;
    public float Rise { get; init; } = 16;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var balls = new (float X, float Y, float R)[Count];
        for (var i = 0; i < Count; i++)
        {
            var own = Ease.Clip(t * 1.25f - clock.Random(i, 1) * 0.25f);
            var p = Shapes.Polar(i * 360f / Count + clock.Random(i) * 30, Size * (0.25f + 0.75f * Ease.Out(own)) * clock.Between(0.7f, 1, i, 2), Flat);
            balls[i] = (p.X, p.Y - Rise * own, Size * clock.Between(0.24f, 0.4f, i, 3) * MathF.Min(Ease.Out(own / 0.25f), 1 - Ease.In(own)));
        }
        foreach (var (x, y, r) in balls)
            if (r > 0.5f)
                canvas.Fill(Shapes.Oval(x, y, r + 1.3f, r + 1.3f), Ramp.Deep);
        foreach (var (x, y, r) in balls)
            if (r > 0.5f)
                canvas.Fill(Shapes.Oval(x, y, r, r), Ramp.Main);
        foreach (var (x, y, r) in balls)
            if (r > 0.5f)
                canvas.Fill(Shapes.Oval(x + r * 0.14f, y - r * 0.18f, r * 0.76f, r * 0.74f), Ramp.Light);
    }
}
