using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>One visible piece of an effect. Times are seconds after the start; lengths are battle pixels, feet at 0, y down, facing right.</summary>
public abstract record Layer(double At, double Duration, Ramp Ramp)
{
    public float Size { get; init; } = 40;
    public float X { get; init; }
    public float Y { get; init; }
    /// <summary>Degrees, clockwise.</summary>
    public float Turn { get; init; }
    /// <summary>Distance that the piece moves during its time.</summary>
    public float GoX { get; init; }
    public float GoY { get; init; }
    public virtual Plane Plane { get; init; } = Plane.Front;
    public Spot Spot { get; init; }
    /// <summary>Whether the piece repeats without a seam, as lasting marks do until the unit removes them.</summary>
    public bool Loops { get; init; }

    /// <summary>Draws the piece at a time of its effect. Its spot is at the canvas origin.</summary>
    /// <param name="seed">Seed of its random values, the same in every frame.</param>
    public void DrawAt(SKCanvas canvas, double time, int seed)
    {
        var since = time - At;
        if (Loops)
            since = (since % Duration + Duration) % Duration; // a loop has no beginning, so it is also drawn before At
        if (since < 0 || since >= Duration)
            return;
        var t = (float)(since / Duration);
        canvas.Save();
        canvas.Translate(X + GoX * t, Y + GoY * t);
        Draw(canvas, Loops ? new((float)since, (float)Duration, seed) : new((float)time, 0, seed), t);
        canvas.Restore();
    }

    /// <summary>Draws the piece at a part of its own time, 0 to 1.</summary>
    public abstract void Draw(SKCanvas canvas, LayerClock clock, float t);

    /// <summary>Opacity or size of a piece that fades in and out. A looping piece is always fully visible.</summary>
    protected float Presence(float t, float rise = 0.2f, float fall = 0.3f) => Loops ? 1 : Ease.Swell(t, rise, fall);
}
