using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>The trail of a swung blade: a crescent whose tail catches up with its head.</summary>
public sealed record Slash(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    /// <summary>Degrees from start to end; negative swings upwards.</summary>
    public float Sweep { get; init; } = 170;
    /// <summary>1 for a circle, 0.3 for a swing level with the ground. Turn moves the swing along the oval.</summary>
    public float Flat { get; init; } = 1;
    /// <summary>Thickness as a share of the radius.</summary>
    public float ThicknessShare { get; init; } = 0.42f;
    /// <summary>Whether the crescent keeps its shape while it moves, as a wave sent out by a blade or a voice.</summary>
    public bool KeepsShape { get; init; }

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var head = 1f;
        var tail = 0f;
        var presence = Ease.Swell(t, rise: 0.15f, fall: 0.4f);
        if (!KeepsShape)
        {
            head = Ease.Out(t / 0.5f);
            tail = Ease.Both((t - 0.22f) / 0.78f);
            presence = MathF.Min(1, (head - tail) * 1.8f) * (1 - t * t * 0.6f);
        }
        if (head - tail < 0.1f)
            return;
        var from = Turn + Sweep * (tail - 0.5f);
        var to = Turn + Sweep * (head - 0.5f);
        var thickness = Size * ThicknessShare * presence;
        if (thickness < 0.4f)
            return;
        foreach (var (lag, radiusShare) in new[] { (0.18f, 0.66f), (0.1f, 0.84f) }) // two thin lines inside make it look fast
        {
            var lineStart = from - Sweep * lag * 0.3f;
            var lineEnd = to - Sweep * lag; // behind the head of the crescent
            var arc = Arc(Size * radiusShare, lineStart, lineEnd);
            canvas.Line(arc, 1.1f, Ramp.Light.Fade(0.9f * (1 - t)));
        }
        canvas.Light(Tone, Ramp, edge: 1.1f, middle: 0.66f, core: 0.36f);

        SKPath Tone(float scale)
        {
            var radius = Size - thickness * (1 - scale) * 0.12f;
            return Crescent(from, to, thickness * scale, radius);
        }
    }

    /// <summary>The area between an arc and an inner line that meets it at both ends. It is thickest near its head.</summary>
    SKPath Crescent(float from, float to, float thickness, float radius)
    {
        const int steps = 20;
        var outerArc = new SKPoint[steps + 1];
        var innerLine = new SKPoint[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var way = i / (float)steps;
            var angle = from + (to - from) * way;
            // 0 at both ends, and greatest near the head: 0.84 * thickness at 72% of the way
            var depth = thickness * 2.05f * MathF.Pow(way, 1.1f) * MathF.Pow(1 - way, 0.42f);
            outerArc[i] = Shapes.Polar(angle, radius, Flat);
            innerLine[i] = Shapes.Polar(angle, radius - depth, Flat);
        }
        return Shapes.Polygon(radius: 0, [.. outerArc, .. innerLine.Reverse()]);
    }

    SKPath Arc(float radius, float from, float to)
    {
        const int steps = 11;
        return Shapes.Open([.. Enumerable.Range(0, steps + 1).Select(i => Shapes.Polar(from + (to - from) * i / steps, radius, Flat))]);
    }
}

/// <summary>A stab, or the trail of something fast: a needle of light that shoots out along +x; its tail follows.</summary>
public sealed record Thrust(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float HalfWidth { get; init; } = 7;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var head = Size * Ease.Out(t / 0.4f);
        var tail = Size * Ease.Both((t - 0.2f) / 0.8f);
        var length = head - tail;
        if (length < 2)
            return;
        var halfWidth = HalfWidth * (1 - t * 0.6f);
        canvas.At(0, 0, Turn, scale: 1, () => canvas.Light(Needle, Ramp, edge: 1.1f, middle: 0.62f, core: 0.3f));

        SKPath Needle(float scale)
        {
            var start = tail + length * (1 - scale) * 0.55f;
            var end = head - length * (1 - scale) * 0.06f;
            var thickest = start + (end - start) * 0.72f;
            return Shapes.Polygon(0, new(start, 0), new(thickest, -halfWidth * scale), new(end, 0), new(thickest, halfWidth * scale));
        }
    }
}
