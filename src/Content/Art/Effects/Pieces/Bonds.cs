using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>A chain that shoots from (FromX, FromY) to its place at X and Y, and stays taut.</summary>
public sealed record Chain(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    /// <summary>Start of the chain, relative to X and Y.</summary>
    public float FromX { get; init; } = -90;
    /// <inheritdoc cref="FromX"/>
    public float FromY { get; init; } = -90;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var length = MathF.Sqrt(FromX * FromX + FromY * FromY);
        // The parts of the length that have appeared, and that have vanished again from the start.
        var (shown, gone) = (Ease.Out(t / 0.25f), Ease.In((t - 0.75f) / 0.25f));
        var turn = MathF.Atan2(-FromY, -FromX) * 180 / MathF.PI;
        canvas.At(FromX, FromY, turn, scale: 1, () =>
        {
            const float link = 9;
            for (var i = 0; i * link < length * shown; i++)
            {
                if (i * link < length * gone)
                    continue;
                var shake = clock.Swing(40, i) * 1.2f * (1 - t);
                var halfWidth = i % 2 == 0 ? 3.4f : 1.2f; // every second link is seen from its edge
                canvas.LightLine(Shapes.Box(i * link - 2, shake - halfWidth, 12, halfWidth * 2, halfWidth), Ramp, 2);
            }
        });
    }
}

/// <summary>Crosshairs that close on their target.</summary>
public sealed record Sight(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var radius = Size * (1 + 1.4f * (1 - Ease.Out(t / 0.55f)));
        var width = 2.6f * Presence(t, rise: 0.1f, fall: 0.15f);
        canvas.At(0, 0, 90 * (1 - Ease.Out(t / 0.6f)), scale: 1, () =>
        {
            using var b = new SKPathBuilder();
            for (var i = 0; i < 4; i++) // an arc, and a stroke across the gap before it
            {
                b.AddArc(new(-radius, -radius, radius, radius), i * 90 + 14, 62);
                b.MoveTo(Shapes.Polar(i * 90, radius * 0.72f));
                b.LineTo(Shapes.Polar(i * 90, radius * 1.25f));
            }
            canvas.LightLine(b.Detach(), Ramp, width);
        });
    }
}
