using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>A magic circle on the ground: two rings, and hexagons and ticks that turn in them.</summary>
public sealed record Rune(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float Flat { get; init; } = 0.32f;
    public override Plane Plane { get; init; } = Plane.Ground;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var radius = Size * Presence(t, 0.22f, 0.2f);
        if (radius < 1)
            return;
        canvas.Save();
        canvas.Scale(1, Flat);
        canvas.Fill(Shapes.Oval(0, 0, radius, radius), Ramp.Main.Fade(0.3f));
        using var b = new SKPathBuilder();
        b.AddOval(new(-radius, -radius, radius, radius));
        b.AddOval(new(-radius * 0.8f, -radius * 0.8f, radius * 0.8f, radius * 0.8f));
        b.AddPoly([.. Enumerable.Range(0, 6).Select(i => Shapes.Polar(i * 60 + clock.Spin(70, 60), radius * 0.8f))], true);
        b.AddPoly([.. Enumerable.Range(0, 6).Select(i => Shapes.Polar(i * 60 + 30 - clock.Spin(98, 60), radius * 0.46f))], true);
        for (var i = 0; i < 12; i++)
        {
            b.MoveTo(Shapes.Polar(i * 30 - clock.Spin(35, 30), radius * 0.84f));
            b.LineTo(Shapes.Polar(i * 30 - clock.Spin(35, 30), radius * 0.95f));
        }
        using var signs = b.Detach();
        canvas.Line(signs, 4.4f, Ramp.Deep);
        canvas.Line(signs, 2, Ramp.Light);
        canvas.Restore();
    }
}

public enum Ground { Scorch, Crack, Pool }

/// <summary>A short-lived trace of an effect on the ground, such as scorch marks.</summary>
public sealed record Stain(double At, double Duration, Ramp Ramp, Ground Ground) : Layer(At, Duration, Ramp)
{
    public override Plane Plane { get; init; } = Plane.Ground;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var size = Size * Presence(t, 0.12f, 0.35f);
        if (size < 1)
            return;
        if (Ground == Ground.Crack)
        {
            using var b = new SKPathBuilder();
            for (var i = 0; i < 9; i++)
            {
                var angle = i * 40 + clock.Between(-12, 12, i);
                var far = size * clock.Between(0.65f, 1.1f, i, 1);
                b.AddPoly([Shapes.Polar(angle - 14, far * 0.16f, 0.32f), Shapes.Polar(angle + 9, far * 0.55f, 0.32f), Shapes.Polar(angle, far, 0.32f),
                    Shapes.Polar(angle - 4, far * 0.5f, 0.32f), Shapes.Polar(angle + 16, far * 0.16f, 0.32f)], true);
            }
            using var cracks = b.Detach();
            canvas.Line(cracks, 1.6f, Ramp.Light);
            canvas.Fill(cracks, Ramp.Deep);
            return;
        }
        var dark = Ramp.Deep.Mix(Palette.Ink, 0.6f);
        if (Ground == Ground.Pool)
            canvas.Line(Blob(clock, size), 2.6f, Ramp.Deep);
        canvas.Fill(Blob(clock, size), Ground == Ground.Pool ? Ramp.Main : dark.Fade(0.35f));
        canvas.Fill(Blob(clock, size * 0.68f), Ground == Ground.Pool ? Ramp.Light : dark.Fade(0.4f));
        if (Ground == Ground.Pool)
            canvas.Line(Shapes.Open(new(-size * 0.4f, -size * 0.09f), new(size * 0.05f, -size * 0.12f)), 1.8f, Ramp.Core);
    }

    static SKPath Blob(LayerClock clock, float size) =>
        Shapes.Smooth([.. Enumerable.Range(0, 14).Select(i => Shapes.Polar(i * 360f / 14, size * (i % 2 == 0 ? 1.06f : 0.86f) * clock.Between(0.93f, 1.07f, i), 0.32f))]);
}

/// <summary>Crystals, thorns, blades or stones that break out of the ground in a fan.</summary>
public sealed record Spikes(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 7;
    public float Wide { get; init; } = 34;
    public float Thick { get; init; } = 7;
    /// <summary>Outer spikes lean outwards by this many degrees.</summary>
    public float Lean { get; init; } = 34;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        for (var n = 0; n < Count; n++)
        {
            var i = n % 2 == 0 ? n / 2 : Count - 1 - n / 2;   // from the sides to the middle, so that the middle stands in front
            var side = Count == 1 ? 0 : i * 2f / (Count - 1) - 1;
            var own = t - MathF.Abs(side) * 0.1f;
            var high = Size * (1 - 0.42f * side * side) * clock.Between(0.82f, 1.12f,
                i) * (Loops ? 1 : own < 0.3f ? Ease.Pop(own / 0.3f) : 1 - Ease.In((own - 0.72f) / 0.28f));
            if (own <= 0 && !Loops || high < 1)
                continue;
            var half = Thick * clock.Between(0.8f, 1.2f, i, 1) * MathF.Min(1, high / Size * 2);
            canvas.At(side * Wide, MathF.Abs(side) * -3 + 3, side * Lean, 1, () =>
            {
                using var whole = Shapes.Polygon(0, new(-half, 0), new(-half * 0.8f, -high * 0.7f), new(0, -high), new(half, -high * 0.62f), new(half * 0.9f, 0));
                canvas.Line(whole, 2.6f, Ramp.Deep);
                canvas.Fill(whole, Ramp.Main);
                using var lit = Shapes.Polygon(0, new(-half, 0), new(-half * 0.8f, -high * 0.7f), new(0, -high), new(half * 0.12f, -high * 0.55f),
                    new(-half * 0.1f, 0));
                canvas.Fill(lit, Ramp.Light);
                canvas.Line(Shapes.Open(new(-half * 0.5f, -high * 0.2f), new(-half * 0.42f, -high * 0.62f)), 1.3f, Ramp.Core);
            });
        }
    }
}
