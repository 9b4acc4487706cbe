using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>Branches, thorns or whips that grow out of the origin in the direction of Turn and draw back.</summary>
public sealed record Vines(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 5;
    public float Spread { get; init; } = 70;
    public float Thick { get; init; } = 4;
    public Bit? Buds { get; init; }

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var (head, tail) = (Ease.Out(t / 0.4f), Ease.In((t - 0.6f) / 0.4f));
        if (head - tail < 0.05f)
            return;
        for (var i = 0; i < Count; i++)
        {
            var turn = Turn + (Count == 1 ? 0 : Spread * (i / (Count - 1f) - 0.5f));
            var (far, bow) = (Size * clock.Between(0.8f, 1.1f, i), (i % 2 == 0 ? 1 : -1) * Size * 0.24f * (1 + 0.2f * clock.Swing(9, i)));
            canvas.At(0, 0, turn, 1, () =>
            {
                canvas.Light(k => Shapes.Band(new(0, 0), new(far * 0.3f, bow), new(far * 0.7f, -bow), new(far, bow * 0.3f), u => Thick * k * MathF.Max(0.08f,
                    1 - u), tail, head), Ramp, 1.1f, 0.6f, 0.25f);
                if (Buds is not { } bud)
                    return;
                for (var n = 1; n <= 3; n++)
                    if (n / 3.4f < head && n / 3.4f > tail)
                        BitArt.Draw(canvas, bud, Ramp, far * n / 3.4f, (n % 2 == 0 ? -6 : 6) + bow * (0.5f - n / 3.4f), n * 60, 0.5f);
            });
        }
    }
}

/// <summary>A tree of light, Size high: a trunk with branches that bend over and hang. Few of them look like a palm, many like a willow.</summary>
public sealed record Tree(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 9;
    public float Thick { get; init; } = 4;
    /// <summary>How far the branches hang down, as a share of the height.</summary>
    public float Hang { get; init; } = 0.8f;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var (grown, gone) = (Ease.Out(t / 0.45f), Ease.In((t - 0.7f) / 0.3f));
        if (grown - gone < 0.05f)
            return;
        var parts = new List<Func<float,
            SKPath>> { k => Shapes.Band(new(0, 0), new(-Size * 0.05f, -Size * 0.3f), new(Size * 0.05f, -Size * 0.6f), new(0, -Size),
            u => Thick * k * (2.2f - 1.2f * u), gone, MathF.Min(1, grown * 2)) };
        for (var i = 0; i < Count; i++)
        {
            var side = i * 2f / (Count - 1) - 1;
            var (wide, sway) = (side * Size * 0.72f, clock.Swing(6, i) * Size * 0.04f);
            var low = Size * (Hang * clock.Between(0.85f, 1.1f, i) - 1.1f);
            if (grown > 0.5f)
                parts.Add(k => Shapes.Band(new(0, -Size), new(wide * 0.4f, -Size * 1.25f), new(wide, -Size * 1.2f), new(wide + sway, low),
                    u => Thick * k * MathF.Max(0.2f, 1 - u * 0.8f), gone, grown * 2 - 1));
        }
        canvas.Light(parts, Ramp);
    }
}
