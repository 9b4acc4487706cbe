using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

public enum Bit { Spark, Streak, Shard, Rock, Leaf, Petal, Feather, Heart, Star, Note, Drop, Bubble, Flake, Flame, Moth, Coin, ArrowUp, ArrowDown, Hex }

/// <summary>How small things move: thrown out, thrown up, rising, falling, gathering, circling the unit, streaming ahead.</summary>
public enum Flight { Out, Up, Rise, Fall, Gather, Orbit, Ahead }

/// <summary>Small things in flight. Size is how far they fly.</summary>
public sealed record Bits(double At, double Duration, Ramp Ramp, Bit Bit, Flight Flight, int Count) : Layer(At, Duration, Ramp)
{
    /// <summary>Size of each thing; at 10 it is about 20 long.</summary>
    public float BitSize { get; init; } = 6;
    /// <summary>Half the width of the area in which they start (Rise, Fall), half its height (Ahead), or the radius (Orbit).</summary>
    public float HalfSpan { get; init; } = 26;
    /// <summary>How far things that fall drift to the right.</summary>
    public float Drift { get; init; }
    public float Gravity { get; init; } = 0.5f;
    /// <summary>Angle in degrees around Turn into which they are thrown; 360 for all directions.</summary>
    public float Spread { get; init; } = 360;

    bool PointsAhead => Bit is Bit.Streak or Bit.Drop or Bit.Flame;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        for (var i = 0; i < Count; i++)
        {
            var age = AgeOf(i, clock, t);
            if (age is < 0 or >= 1)
                continue;
            var (x, y, turn, scale) = Flight switch
            {
                Flight.Out or Flight.Up => Thrown(i, clock, age),
                Flight.Gather => Gathering(i, clock, age),
                Flight.Orbit => Circling(i, age),
                Flight.Ahead => Streaming(i, clock, age),
                _ => RisingOrFalling(i, clock, age),
            };
            BitArt.Draw(canvas, Bit, Ramp, x, y, turn, scale * BitSize * clock.Between(0.75f, 1.25f, i, salt: 2) / 10);
        }
    }

    /// <summary>The part of its own time that a thing has behind it, 0 to 1. Most start one after the other; before that the age is negative.</summary>
    float AgeOf(int i, LayerClock clock, float t)
    {
        if (Flight is Flight.Out or Flight.Up or Flight.Gather)
            return t;
        if (Loops)
            return (t + i / (float)Count + clock.Random(i, salt: 1) * 0.1f) % 1;
        var delay = clock.Random(i, salt: 1) * (Flight is Flight.Fall or Flight.Rise ? 0.5f : 0.3f);
        return (t - delay) / (1 - delay);
    }

    static float SpinOf(int i, LayerClock clock, float age) => clock.Between(-260, 260, i, salt: 3) * age;

    float DistanceOf(int i, LayerClock clock) => Size * clock.Between(0.5f, 1.1f, i, salt: 4);

    /// <summary>The direction from the middle, in degrees. The things are evenly spread, in a fan to both sides of Turn.</summary>
    float DirectionOf(int i, LayerClock clock)
    {
        var place = (i + clock.Random(i, salt: 5)) / Count; // 0 to 1
        return Turn + Spread * (Spread < 360 ? place - 0.5f : place);
    }

    (float X, float Y, float Turn, float Scale) Thrown(int i, LayerClock clock, float age)
    {
        var isUp = Flight == Flight.Up;
        var direction = isUp ? -90 + Turn + (clock.Random(i, salt: 5) - 0.5f) * 70 : DirectionOf(i, clock);
        var place = Shapes.Polar(direction, DistanceOf(i, clock) * (0.22f + 0.78f * Ease.Out(age)));
        var fall = Size * Gravity * (isUp ? 2.2f : 1) * age * age; // 2.2, so that what is thrown up also comes down again
        var spin = SpinOf(i, clock, age);
        var turn = Bit is Bit.Heart or Bit.Note ? spin * 0.1f : spin;
        if (PointsAhead)
        {
            // Roughly its speed: the throw gets slower with age, the fall faster. It is never 0, which has no direction.
            var speedX = place.X * (1 - age) + 0.01f;
            var speedY = place.Y * (1 - age) + fall * 1.6f;
            turn = MathF.Atan2(speedY, speedX) * 180 / MathF.PI;
        }
        return (place.X, place.Y + fall, turn, MathF.Min(age * 8, 1 - Ease.In(age)));
    }

    (float X, float Y, float Turn, float Scale) Gathering(int i, LayerClock clock, float age)
    {
        var direction = DirectionOf(i, clock);
        var place = Shapes.Polar(direction + 50 * age, DistanceOf(i, clock) * (1 - Ease.In(age)));
        return (place.X, place.Y, PointsAhead ? direction + 180 : SpinOf(i, clock, age), Ease.Swell(age, rise: 0.25f, fall: 0.15f));
    }

    (float X, float Y, float Turn, float Scale) Circling(int i, float age)
    {
        // In a loop the things differ in age, which spreads them over the circle. Otherwise they start at different places.
        var angle = Loops ? 360 * age : i * 360f / Count + 360 * age * 1.2f;
        var place = Shapes.Polar(angle, HalfSpan, 0.34f);
        var turn = Bit is Bit.Leaf or Bit.Petal or Bit.Feather ? angle : 0;
        var nearness = 0.8f + 0.3f * MathF.Sin(angle * MathF.PI / 180);
        return (place.X, place.Y, turn, Presence(age, rise: 0.15f, fall: 0.2f) * nearness);
    }

    (float X, float Y, float Turn, float Scale) Streaming(int i, LayerClock clock, float age)
    {
        var y = clock.Between(-HalfSpan, HalfSpan, i, salt: 4) + MathF.Sin(age * 7 + i) * 3;
        return (Size * Ease.Both(age), y, PointsAhead ? 0 : SpinOf(i, clock, age), Ease.Swell(age, rise: 0.2f, fall: 0.3f));
    }

    (float X, float Y, float Turn, float Scale) RisingOrFalling(int i, LayerClock clock, float age)
    {
        var rises = Flight == Flight.Rise;
        const float goldenRatio = 0.618f; // spreads any number of things evenly
        var column = ((i * goldenRatio + clock.Random(i, salt: 6) * 0.3f) % 1 - 0.5f) * 2; // -1 to 1
        var isAroundOneUnit = HalfSpan < 50;
        if (rises && isAroundOneUnit) // beside the face, not over it
        {
            var side = i % 2 == 0 ? -1 : 1;
            column = side * (0.95f + 0.45f * MathF.Abs(column));
        }
        var y = rises ? -DistanceOf(i, clock) * Ease.Out(age * 0.9f) : -Size * (1 - age);
        var drift = rises ? 0 : Drift * (age - 1);
        var fade = rises ? 0.35f : 0.08f;

        var isHeavy = PointsAhead || Bit == Bit.Shard;
        var sway = isHeavy ? 0 : MathF.Sin(age * 6 + i * 2) * 4;
        var turn = Bit switch
        {
            _ when PointsAhead => 90, // the thin end is at the top, whether the thing rises or falls
            Bit.Shard => 90 + SpinOf(i, clock, age) * 0.1f,
            Bit.Heart or Bit.Note or Bit.ArrowUp or Bit.ArrowDown or Bit.Hex or Bit.Moth or Bit.Star => sway * 2,
            _ => SpinOf(i, clock, age),
        };
        return (column * HalfSpan + sway + drift, y, turn, Ease.Swell(age, rise: 0.15f, fade));
    }
}
