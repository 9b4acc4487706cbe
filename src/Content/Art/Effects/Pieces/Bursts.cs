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
        var opening = Ease.Out((t - 0.12f) / 0.8f); // 0 while the star is whole, 1 when only its spikes are left
        canvas.Glow(0, 0, Size * 1.3f, Ramp.Light, 0.5f * (1 - t));
        canvas.At(0, 0, Turn, scale: 1, () => canvas.Light(Tone, Ramp, edge: 1.2f, middle: 0.66f, core: 0.36f));

        // As the star opens, the brighter tones grow to the size of the whole, and a hole grows in each, larger in the brighter ones.
        SKPath Tone(float scale)
        {
            var tipRadius = size * (opening + (1 - opening) * scale);
            var brightness = 1.5f - scale * 0.5f; // brighter tones have a smaller scale
            var openedRadius = MathF.Min(size * opening * 0.92f * brightness, tipRadius * 0.98f); // in the end nearly that of the tips
            const float holeShare = 0.62f; // then the hole ends between the notches and the tips, and only the spikes are left
            return Star(clock, tipRadius, holeRadius: holeShare * openedRadius);
        }
    }

    /// <summary>A star of uneven spikes with a round hole. When the hole reaches beyond the notches, little more than the spikes is left.</summary>
    SKPath Star(LayerClock clock, float tipRadius, float holeRadius)
    {
        const float notchRadius = 0.46f; // as a share of the tips'
        const float smallestHole = 0.62f; // in pixels; a smaller one can't be seen
        using var b = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        var corners = new SKPoint[Points * 2]; // tips and notches in turn
        for (var i = 0; i < corners.Length; i++)
        {
            var angle = i * 180f / Points + (clock.Random(i) - 0.5f) * 90 / Points;
            var length = i % 2 == 0 ? clock.Between(0.78f, 1.15f, i, salt: 1) : notchRadius;
            corners[i] = Shapes.Polar(angle, tipRadius * length, Flat);
        }
        b.AddPoly(corners, close: true);
        if (holeRadius > smallestHole)
            b.AddOval(new(-holeRadius, -holeRadius * Flat, holeRadius, holeRadius * Flat));
        return b.Detach();
    }
}

/// <summary>A shock ring. Flat rings lie on the ground, under the units.</summary>
public sealed record Ring(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    /// <summary>Its height as a share of its width; 1 for a circle.</summary>
    public float Flat { get; init; } = 0.3f;
    public float LineWidth { get; init; } = 7;
    public bool Inward { get; init; }
    public override Plane Plane { get; init; } = Plane.Ground;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var grown = Inward ? 1 - Ease.Both(t) : Ease.Out(t);
        var width = LineWidth * (Inward ? Ease.Swell(t, rise: 0.3f, fall: 0.2f) : 1 - Ease.In(t));
        canvas.At(0, 0, Turn, scale: 1, () => canvas.LightLine(Shapes.Oval(0, 0, Size * grown, Size * grown * Flat), Ramp, width));
    }
}

/// <summary>Rays in all directions, for things that appear.</summary>
public sealed record Rays(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 10;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var presence = Presence(t);
        canvas.Glow(0, 0, Size * 0.9f * presence, Ramp.Light, 0.55f);
        var turn = clock.Spin(26, symmetry: 720f / Count); // every second ray is alike
        canvas.At(0, 0, turn, scale: 1, () =>
        {
            for (var i = 0; i < Count; i++)
            {
                var isLong = i % 2 == 0;
                var angle = i * 360f / Count;
                var halfWidth = 130f / Count * (isLong ? 0.6f : 0.36f); // in degrees
                var length = Size * presence * (isLong ? 1 : 0.74f);
                using var ray = Shapes.Polygon(0, Shapes.Polar(angle, Size * 0.12f), Shapes.Polar(angle - halfWidth, length), Shapes.Polar(angle + halfWidth, length));
                canvas.Fill(ray, Ramp.Light.Fade(0.5f * Math.Min(1, presence)));
            }
        });
    }
}

/// <summary>Colours the whole view for a moment. With Plane.Back it darkens the field behind the units, which makes light look stronger.</summary>
public sealed record Flash(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    /// <summary>Opacity of the flash at its brightest; 15% more behind the units.</summary>
    public float Strength { get; init; } = 0.35f;

    /// <summary>The flash as data. The game draws it, because several flashes at once must not add up.</summary>
    public EffectData.Flash Data => Plane == Plane.Back
        ? new((float)At, (float)Duration, IsBehind: true, (uint)Ramp.Deep.Mix(Palette.Navy, 0.7f), Strength * 1.15f)
        : new((float)At, (float)Duration, IsBehind: false, (uint)Ramp.Light, Strength);

    /// <summary>Draws nothing: see <see cref="Data"/>.</summary>
    public override void Draw(SKCanvas canvas, LayerClock clock, float t) { }
}

/// <summary>Smoke like in cartoons: balls that grow, rise and shrink away.</summary>
public sealed record Puffs(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 8;
    /// <summary>Height of the area over which the balls spread, as a share of its width.</summary>
    public float Flat { get; init; } = 0.55f;
    public float Rise { get; init; } = 16;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        List<(float X, float Y, float Radius)> balls = [];
        for (var i = 0; i < Count; i++)
        {
            var age = Ease.Clamp(t * 1.25f - clock.Random(i, salt: 1) * 0.25f); // they start one after the other
            var angle = i * 360f / Count + clock.Random(i) * 30;
            var distance = Size * (0.25f + 0.75f * Ease.Out(age)) * clock.Between(0.7f, 1, i, salt: 2);
            var place = Shapes.Polar(angle, distance, Flat);
            var radius = Size * clock.Between(0.24f, 0.4f, i, salt: 3) * MathF.Min(Ease.Out(age / 0.25f), 1 - Ease.In(age));
            if (radius > 0.5f)
                balls.Add((place.X, place.Y - Rise * age, radius));
        }
        // Each tone is drawn for all balls before the next, so that they look like one cloud.
        foreach (var (x, y, radius) in balls)
            canvas.Fill(Shapes.Oval(x, y, radius + 1.3f, radius + 1.3f), Ramp.Deep);
        foreach (var (x, y, radius) in balls)
            canvas.Fill(Shapes.Oval(x, y, radius, radius), Ramp.Main);
        foreach (var (x, y, radius) in balls)
            canvas.Fill(Shapes.Oval(x + radius * 0.14f, y - radius * 0.18f, radius * 0.76f, radius * 0.74f), Ramp.Light);
    }
}
