using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>A magic circle on the ground: two rings, and hexagons and ticks that turn in them.</summary>
public sealed record Rune(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    /// <summary>Its height as a share of its width; 1 for a circle.</summary>
    public float Flat { get; init; } = 0.32f;
    public override Plane Plane { get; init; } = Plane.Ground;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var radius = Size * Presence(t, rise: 0.22f, fall: 0.2f);
        if (radius < 1)
            return;
        canvas.Save();
        canvas.Scale(1, Flat);
        canvas.Fill(Shapes.Oval(0, 0, radius, radius), Ramp.Main.Fade(0.3f));
        using var b = new SKPathBuilder();
        b.AddOval(new(-radius, -radius, radius, radius));
        b.AddOval(new(-radius * 0.8f, -radius * 0.8f, radius * 0.8f, radius * 0.8f));
        b.AddPoly(PointsAround(6, radius * 0.8f, turn: clock.Spin(70, symmetry: 60)), close: true);
        b.AddPoly(PointsAround(6, radius * 0.46f, turn: 30 - clock.Spin(98, symmetry: 60)), close: true);
        for (var i = 0; i < 12; i++) // ticks between the rings
        {
            var angle = i * 30 - clock.Spin(35, symmetry: 30);
            b.MoveTo(Shapes.Polar(angle, radius * 0.84f));
            b.LineTo(Shapes.Polar(angle, radius * 0.95f));
        }
        using var signs = b.Detach();
        canvas.Line(signs, 4.4f, Ramp.Deep);
        canvas.Line(signs, 2, Ramp.Light);
        canvas.Restore();
    }
}

public enum StainKind { Scorch, Crack, Pool }

/// <summary>A short-lived trace of an effect on the ground, such as scorch marks.</summary>
public sealed record Stain(double At, double Duration, Ramp Ramp, StainKind Kind) : Layer(At, Duration, Ramp)
{
    /// <summary>Height of a circle on the ground, as a share of its width.</summary>
    const float Flat = 0.32f;

    public override Plane Plane { get; init; } = Plane.Ground;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var size = Size * Presence(t, rise: 0.12f, fall: 0.35f);
        if (size < 1)
            return;
        switch (Kind)
        {
            case StainKind.Crack:
                using (var cracks = Cracks(clock, size))
                {
                    canvas.Line(cracks, 1.6f, Ramp.Light);
                    canvas.Fill(cracks, Ramp.Deep);
                }
                break;
            case StainKind.Pool:
                canvas.Line(Blob(clock, size), 2.6f, Ramp.Deep);
                canvas.Fill(Blob(clock, size), Ramp.Main);
                canvas.Fill(Blob(clock, size * 0.68f), Ramp.Light);
                canvas.Line(Shapes.Open(new(-size * 0.4f, -size * 0.09f), new(size * 0.05f, -size * 0.12f)), 1.8f, Ramp.Core); // a gleam
                break;
            default:
                var dark = Ramp.Deep.Mix(Palette.Ink, 0.6f);
                canvas.Fill(Blob(clock, size), dark.Fade(0.35f));
                canvas.Fill(Blob(clock, size * 0.68f), dark.Fade(0.4f));
                break;
        }
    }

    /// <summary>Pointed cracks in all directions, each with a bend.</summary>
    static SKPath Cracks(LayerClock clock, float size)
    {
        using var b = new SKPathBuilder();
        for (var i = 0; i < 9; i++)
        {
            var angle = i * 40 + clock.Between(-12, 12, i);
            var length = size * clock.Between(0.65f, 1.1f, i, salt: 1);
            b.AddPoly(
            [
                Shapes.Polar(angle - 14, length * 0.16f, Flat),
                Shapes.Polar(angle + 9, length * 0.55f, Flat),
                Shapes.Polar(angle, length, Flat),
                Shapes.Polar(angle - 4, length * 0.5f, Flat),
                Shapes.Polar(angle + 16, length * 0.16f, Flat),
            ], close: true);
        }
        return b.Detach();
    }

    /// <summary>A puddle with an uneven, round edge.</summary>
    static SKPath Blob(LayerClock clock, float size)
    {
        var points = new SKPoint[14];
        for (var i = 0; i < points.Length; i++)
        {
            var radius = size * (i % 2 == 0 ? 1.06f : 0.86f) * clock.Between(0.93f, 1.07f, i);
            points[i] = Shapes.Polar(i * 360f / points.Length, radius, Flat);
        }
        return Shapes.Smooth(points);
    }
}

/// <summary>Crystals, thorns, blades or stones that break out of the ground in a fan.</summary>
public sealed record Spikes(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 7;
    public float GroundHalfWidth { get; init; } = 34;
    public float SpikeHalfWidth { get; init; } = 7;
    /// <summary>Outer spikes lean outwards by this many degrees.</summary>
    public float Lean { get; init; } = 34;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        for (var n = 0; n < Count; n++)
        {
            var i = n % 2 == 0 ? n / 2 : Count - 1 - n / 2; // from the sides to the middle, so that the middle stands in front
            var side = SideOf(i, Count);
            var age = t - MathF.Abs(side) * 0.1f; // the middle comes first
            if (age <= 0 && !Loops)
                continue;
            var height = Size * (1 - 0.42f * side * side) * clock.Between(0.82f, 1.12f, i) * Growth(age);
            if (height < 1)
                continue;
            var halfWidth = SpikeHalfWidth * clock.Between(0.8f, 1.2f, i, salt: 1) * MathF.Min(1, height / Size * 2);
            canvas.At(side * GroundHalfWidth, MathF.Abs(side) * -3 + 3, side * Lean, scale: 1, () => DrawSpike(canvas, height, halfWidth));
        }
    }

    /// <summary>Height of a spike as a share of its full height: it shoots up, stays, and sinks again.</summary>
    float Growth(float age)
    {
        if (Loops)
            return 1;
        return age < 0.3f ? Ease.Pop(age / 0.3f) : 1 - Ease.In((age - 0.72f) / 0.28f);
    }

    void DrawSpike(SKCanvas canvas, float height, float halfWidth)
    {
        SKPoint foot = new(-halfWidth, 0), shoulder = new(-halfWidth * 0.8f, -height * 0.7f), tip = new(0, -height);
        using var whole = Shapes.Polygon(0, foot, shoulder, tip, new(halfWidth, -height * 0.62f), new(halfWidth * 0.9f, 0));
        canvas.Line(whole, 2.6f, Ramp.Deep);
        canvas.Fill(whole, Ramp.Main);
        using var litSide = Shapes.Polygon(0, foot, shoulder, tip, new(halfWidth * 0.12f, -height * 0.55f), new(-halfWidth * 0.1f, 0));
        canvas.Fill(litSide, Ramp.Light);
        canvas.Line(Shapes.Open(new(-halfWidth * 0.5f, -height * 0.2f), new(-halfWidth * 0.42f, -height * 0.62f)), 1.3f, Ramp.Core);
    }
}
