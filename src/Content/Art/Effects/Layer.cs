using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>
/// One visible piece of an effect. Times are seconds after the start; lengths are battle pixels, feet at 0, y down, facing right.
/// The drawings of the pieces call the part of their own time t, from 0 to 1.
/// </summary>
public abstract record Layer(double At, double Duration, Ramp Ramp)
{
    /// <summary>The radius of round pieces, the height or length of others.</summary>
    public float Size { get; init; } = 40;
    public float X { get; init; }
    public float Y { get; init; }
    /// <summary>Degrees, clockwise. Pieces that have a direction apply it in Draw; the others ignore it.</summary>
    public float Turn { get; init; }
    /// <summary>Distance that the piece moves during its time.</summary>
    public float GoX { get; init; }
    public float GoY { get; init; }
    public virtual Plane Plane { get; init; } = Plane.Front;
    public Spot Spot { get; init; }
    /// <summary>Whether the piece repeats without a seam, as lasting marks do until the unit removes them.</summary>
    public bool Loops { get; init; }

    /// <summary>Draws the piece at a time of its effect. Its spot is at the canvas origin.</summary>
    /// <param name="index">Its place among the layers of the effect. Each has random values of its own.</param>
    public void DrawAt(SKCanvas canvas, double time, int index)
    {
        var elapsed = time - At;
        if (Loops)
            elapsed = (elapsed % Duration + Duration) % Duration; // a loop has no beginning, so it is also drawn before At
        if (elapsed < 0 || elapsed >= Duration)
            return;
        var seed = index * 31;
        var clock = Loops
            ? new LayerClock(Time: (float)elapsed, Loop: (float)Duration, seed)
            : new LayerClock(Time: (float)time, Loop: 0, seed);
        var t = (float)(elapsed / Duration);
        canvas.Save();
        canvas.Translate(X + GoX * t, Y + GoY * t);
        Draw(canvas, clock, t);
        canvas.Restore();
    }

    /// <summary>Draws the piece at a part of its own time, 0 to 1.</summary>
    public abstract void Draw(SKCanvas canvas, LayerClock clock, float t);

    /// <summary>Opacity or size of a piece that fades in and out. A looping piece is always fully visible.</summary>
    protected float Presence(float t, float rise = 0.2f, float fall = 0.3f) => Loops ? 1 : Ease.Swell(t, rise, fall);

    /// <summary>The place of a thing in a row of equal distances, from -1 at the left end to 1 at the right.</summary>
    protected static float SideOf(int i, int count) => count == 1 ? 0 : i * 2f / (count - 1) - 1;

    /// <summary>Evenly spread points of a circle or ellipse, such as the corners of a hexagon.</summary>
    protected static SKPoint[] PointsAround(int count, float radius, float turn = 0, float flat = 1)
        => [.. Enumerable.Range(0, count).Select(i => Shapes.Polar(i * 360f / count + turn, radius, flat))];
}
