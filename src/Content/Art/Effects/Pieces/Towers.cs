using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>Burning ground: tongues of flame that lick and shrink.</summary>
public sealed record Flames(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 7;
    public float HalfWidth { get; init; } = 34;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var presence = Presence(t, rise: 0.16f, fall: 0.4f);
        var tongues = new List<Func<float, SKPath>>();
        for (var i = 0; i < Count; i++)
        {
            var side = SideOf(i, Count);
            var flicker = clock.Swing(17, i * 2.3f);
            var height = Size * presence * (1 - 0.45f * side * side) * (0.86f + 0.16f * flicker) * clock.Between(0.7f, 1.1f, i);
            if (height <= 2)
                continue;
            tongues.Add(scale =>
            {
                var tongue = Tongue(height * scale, halfWidth: height * 0.28f * scale, lean: flicker * 5);
                return tongue.Moved(side * HalfWidth, 2 - 3 * MathF.Abs(side));
            });
        }
        canvas.Light(tongues, Ramp);
    }

    /// <summary>A flame with its foot at the origin.</summary>
    /// <param name="lean">How far its tip is to the right.</param>
    public static SKPath Tongue(float height, float halfWidth, float lean)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(0, 0);
        b.CubicTo(-halfWidth * 1.7f, 0, -halfWidth * 1.3f, -height * 0.5f, -halfWidth * 0.3f + lean * 0.4f, -height * 0.66f);
        b.QuadTo(lean * 0.2f, -height * 0.84f, lean, -height);
        b.CubicTo(halfWidth * 0.7f + lean * 0.4f, -height * 0.72f, halfWidth * 1.8f, 0, 0, 0);
        b.Close();
        return b.Detach();
    }
}

/// <summary>A pillar from the ground to a height of Size: water that bursts up, or light that comes down.</summary>
public sealed record Pillar(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float TopHalfWidth { get; init; } = 18;
    /// <summary>How much wider a pillar of light is at the ground than at the top, as a share of the width.</summary>
    public float Flare { get; init; } = 0.12f;
    /// <summary>Height of the waves along the edges of water; 0 for light.</summary>
    public float Waves { get; init; }
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var isWater = Waves > 0;
        var height = Size * (isWater ? Ease.Swell(t, rise: 0.25f, fall: 0.35f) : Ease.Out(t / 0.12f));
        var halfWidth = TopHalfWidth * Presence(t, rise: 0.14f, fall: 0.45f);
        if (height < 2 || halfWidth < 0.4f)
            return;
        canvas.Light(Tone, Ramp, edge: 1.3f, middle: 0.68f, core: 0.36f);

        SKPath Tone(float scale)
        {
            var toneHeight = height * (0.8f + 0.2f * scale);
            return isWater ? Water(clock, toneHeight, halfWidth * scale) : Beam(toneHeight, halfWidth * scale);
        }
    }

    /// <summary>Narrowest halfway up. The top ends in round drops.</summary>
    SKPath Water(LayerClock clock, float height, float halfWidth)
    {
        var (left, right) = Sides(height, HalfWidthAt);
        var topHalfWidth = right[0].X;
        return Shapes.Smooth(
        [
            new(0, halfWidth * 0.3f), .. left,
            new(-topHalfWidth * 1.1f, -height - topHalfWidth * 0.5f), new(-topHalfWidth * 0.4f, -height - topHalfWidth * 0.9f), new(0, -height - topHalfWidth * 0.6f),
            new(topHalfWidth * 0.5f, -height - topHalfWidth), new(topHalfWidth * 1.1f, -height - topHalfWidth * 0.4f),
            .. right,
        ]);

        float HalfWidthAt(float way)
        {
            var shape = 1.25f - 0.9f * way + 0.85f * way * way;
            var wave = Waves * 0.13f * clock.Swing(22, -way * 9);
            return halfWidth * (shape + wave);
        }
    }

    /// <summary>Straight sides, and an end in uneven points.</summary>
    SKPath Beam(float height, float halfWidth)
    {
        var (left, right) = Sides(height, way => halfWidth * (1 + Flare * (1 - way)));
        var topHalfWidth = right[0].X;
        return Shapes.Polygon(0,
        [
            new(0, halfWidth * 0.3f), .. left[..^2], // without the two highest points, which the uneven end replaces
            new(-topHalfWidth * 0.6f, -height), new(-topHalfWidth * 0.2f, -height * 0.9f), new(topHalfWidth * 0.15f, -height * 1.08f), new(topHalfWidth * 0.5f, -height * 0.92f),
            .. right[2..],
        ]);
    }

    /// <summary>Points along both sides: up on the left, down on the right.</summary>
    /// <param name="halfWidth">Half the width at a part of the way from the ground to the top.</param>
    static (SKPoint[] Left, SKPoint[] Right) Sides(float height, Func<float, float> halfWidth)
    {
        const int steps = 12;
        var left = new SKPoint[steps + 1];
        var right = new SKPoint[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var way = i / (float)steps;
            var x = halfWidth(way);
            left[i] = new(-x, -height * way);
            right[steps - i] = new(x, -height * way);
        }
        return (left, right);
    }
}

/// <summary>A breaking wave that rolls to +x. Set GoX to move it.</summary>
public sealed record Wave(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var size = Size * Presence(t, rise: 0.3f, fall: 0.4f);
        if (size < 2)
            return;
        var breaker = Shapes.Svg("M-150 4 C-90 -4 -60 -30 -40 -62 C-20 -96 30 -106 52 -76 C62 -62 56 -44 42 -44 C46 -56 34 -66 22 -58 C2 -44 10 -8 62 4 Z"); // 100 high
        canvas.Light(Tone, Ramp, edge: 1.4f, middle: 0.8f, core: 0.5f);
        for (var i = 0; i < 6; i++) // foam around the crest
        {
            var fromCrest = Shapes.Polar(-150 + i * 26, size * 0.34f);
            var radius = size * clock.Between(0.05f, 0.1f, i) * (1 + 0.3f * clock.Swing(16, i));
            using var foam = Shapes.Oval(size * 0.12f + fromCrest.X, -size * 0.62f + fromCrest.Y, radius, radius);
            canvas.Line(foam, 1.6f, Ramp.Deep);
            canvas.Fill(foam, Ramp.Core);
        }

        SKPath Tone(float scale)
        {
            var y = (1 - scale) * size * 0.02f;
            return breaker.Moved(0, y, size / 100 * (0.25f + 0.75f * scale));
        }
    }
}

/// <summary>A whirl of bands, narrow at the ground and wide above.</summary>
public sealed record Whirl(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float TopRadius { get; init; } = 36;

    public override Plane Plane { get; init; } = Plane.Back;

    /// <summary>Height of a level circle as a share of its width.</summary>
    const float Flat = 0.3f;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var presence = Presence(t, rise: 0.2f, fall: 0.3f);
        var bands = Math.Clamp((int)(Size / 16), 6, 13);
        for (var i = 0; i < bands; i++)
        {
            var way = i / (bands - 1f); // 0 at the ground, 1 at the top
            var radius = TopRadius * (0.2f + 0.8f * MathF.Pow(way, 1.3f)) * presence;
            if (radius < 1)
                continue;
            var start = clock.Between(-22, 10, i) + clock.Swing(15, i * 2) * 12;
            var sweep = 176 + clock.Between(0, 40, i, salt: 1);
            var streakAngle = clock.Spin(700) + i * 77;
            var x = clock.Swing(7, way * 4) * 7 * way;
            var y = -Size * way * presence;
            canvas.At(x, y, turn: 0, scale: 1, () =>
            {
                canvas.Light(scale => Band(start, start + sweep, radius, (5 + radius * 0.24f) * scale), Ramp, edge: 1.2f, middle: 0.6f, core: 0.28f);
                // a short thin line that runs round outside the band
                using var line = Shapes.Open([.. Enumerable.Range(0, 8).Select(step => Shapes.Polar(streakAngle + step * 9, radius * 1.16f, Flat))]);
                canvas.Line(line, 1.5f, Ramp.Light);
            });
        }
    }

    /// <summary>An arc that is thickest in its middle and pointed at both ends.</summary>
    static SKPath Band(float from, float to, float radius, float thickness)
    {
        const int steps = 16;
        var points = new SKPoint[steps * 2]; // along the upper edge, then back along the lower one
        for (var i = 0; i < steps; i++)
        {
            var way = i / (steps - 1f);
            var middle = Shapes.Polar(from + (to - from) * way, radius, Flat);
            var halfWidth = thickness * MathF.Sin(MathF.PI * way) * 0.5f;
            points[i] = new(middle.X, middle.Y - halfWidth);
            points[^(i + 1)] = new(middle.X, middle.Y + halfWidth);
        }
        return Shapes.Polygon(0, points);
    }
}
