using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

public enum Bit { Spark, Streak, Shard, Rock, Leaf, Petal, Feather, Heart, Star, Note, Drop, Bubble, Flake, Flame, Moth, Coin, Up, Down, Hex }

/// <summary>How small things move: thrown out, thrown up, rising, falling, gathering, circling the unit, streaming ahead.</summary>
public enum Flight { Out, Up, Rise, Fall, Gather, Orbit, Ahead }

/// <summary>Small things in flight. Size is how far they fly, Grain how large they are.</summary>
public sealed record Bits(double At, double Duration, Ramp Ramp, Bit Bit, Flight Flight, int Count) : Layer(At, Duration, Ramp)
{
    public float Grain { get; init; } = 6;
    /// <summary>Half the width of the area in which they start (Rise, Fall), half its height (Ahead), or the radius (Orbit).</summary>
    public float Wide { get; init; } = 26;
    /// <summary>Gravity for thrown things.</summary>
    public float Gravity { get; init; } = 0.5f;
    /// <summary>Angle in degrees around Turn into which they are thrown; 360 for all directions.</summary>
    public float Spread { get; init; } = 360;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        for (var i = 0; i < Count; i++)
        {
            var late = Loops ? 0 : clock.Random(i, 1) * (Flight is Flight.Fall or Flight.Rise ? 0.5f : 0.3f);
            var own = Loops ? (t + i / (float)Count + clock.Random(i, 1) * 0.1f) % 1 : (t - late) / (1 - late);
            if (Flight is Flight.Out or Flight.Up or Flight.Gather)
                own = t;
            if (own is < 0 or >= 1)
                continue;
            var (x, y, turn, scale) = Place(clock, i, own);
            BitArt.Draw(canvas, Bit, Ramp, x, y, turn, scale * Grain * clock.Between(0.75f, 1.25f, i, 2) / 10);
        }
    }

    (float X, float Y, float Turn, float Scale) Place(LayerClock clock, int i, float t)
    {
        var spin = clock.Between(-260, 260, i, 3) * t;
        var far = Size * clock.Between(0.5f, 1.1f, i, 4);
        var thrown = Turn + Spread * ((i + clock.Random(i, 5)) / Count - (Spread < 360 ? 0.5f : 0));
        var aims = Bit is Bit.Streak or Bit.Drop or Bit.Flame;
        switch (Flight)
        {
            case Flight.Out or Flight.Up:
                if (Flight == Flight.Up)
                    thrown = -90 + Turn + (clock.Random(i, 5) - 0.5f) * 70;
                var p = Shapes.Polar(thrown, far * (0.22f + 0.78f * Ease.Out(t)));
                var fall = Size * Gravity * (Flight == Flight.Up ? 2.2f : 1) * t * t;
                var heading = MathF.Atan2(p.Y * (1 - t) + fall * 1.6f, p.X * (1 - t) + 0.01f) * 180 / MathF.PI;
                return (p.X, p.Y + fall, aims ? heading : Bit is Bit.Heart or Bit.Note ? spin * 0.1f : spin, MathF.Min(t * 8, 1 - Ease.In(t)));
            case Flight.Gather:
                var q = Shapes.Polar(thrown + 50 * t, far * (1 - Ease.In(t)));
                return (q.X, q.Y, aims ? thrown + 180 : spin, Ease.Swell(t, 0.25f, 0.15f));
            case Flight.Orbit:
                var angle = i * 360f / Count + 360 * t * (Loops ? 1 : 1.2f) - (Loops ? 360f * i / Count : 0);
                var o = Shapes.Polar(angle, Wide, 0.34f);
                return (o.X, o.Y, Bit is Bit.Leaf or Bit.Petal or Bit.Feather ? angle : 0,
                    Presence(t, 0.15f, 0.2f) * (0.8f + 0.3f * MathF.Sin(angle * MathF.PI / 180)));
            case Flight.Ahead:
                return (Size * Ease.Both(t), clock.Between(-Wide, Wide, i, 4) + MathF.Sin(t * 7 + i) * 3, aims ? 0 : spin, Ease.Swell(t, 0.2f, 0.3f));
            default:
                var (column, sway) = (((i * 0.618f + clock.Random(i, 6) * 0.3f) % 1 - 0.5f) * 2, MathF.Sin(t * 6 + i * 2) * 4);
                if (Flight == Flight.Rise && Wide < 50)
                    column = (i % 2 * 2 - 1) * (0.95f + 0.45f * MathF.Abs(column));   // beside the face, not over it
                column *= Wide;
                var height = Flight == Flight.Rise ? -far * Ease.Out(t * 0.9f) : -Size * (1 - t);
                var upright = Bit is Bit.Heart or Bit.Note or Bit.Up or Bit.Down or Bit.Hex or Bit.Moth or Bit.Star;
                var heavy = aims || Bit == Bit.Shard;
                return (column + (heavy ? 0 : sway) + (Flight == Flight.Fall ? Turn * (t - 1) : 0), height,
                    upright ? sway * 2 : heavy ? 90 + (aims ? 0 : spin * 0.1f) : spin, Ease.Swell(t, 0.15f, Flight == Flight.Fall ? 0.08f : 0.35f));
        }
    }
}
