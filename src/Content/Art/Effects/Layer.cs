using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>Ground lies under the units, Back behind them, Front before them.</summary>
public enum Plane { Ground, Back, Front }

/// <summary>What a layer sticks to: the effect's root (which may fly), each trace point, or an end of the flight.</summary>
public enum Spot { Root, Each, Start, End }

/// <summary>One visible piece of an effect. Times are seconds after the start; lengths are battle pixels, feet at 0, y down, facing right.</summary>
public abstract record Layer(double At, double For, Ramp Ramp)
{
    public float Size { get; init; } = 40;
    public float X { get; init; }
    public float Y { get; init; }
    /// <summary>Degrees, clockwise.</summary>
    public float Turn { get; init; }
    /// <summary>How far the piece travels during its time.</summary>
    public float GoX { get; init; }
    public float GoY { get; init; }
    public virtual Plane Plane { get; init; } = Plane.Front;
    public Spot Spot { get; init; }
    /// <summary>For lasting marks: the piece repeats without a seam until the unit stops the effect.</summary>
    public bool Loops { get; init; }

    /// <summary>Draws the piece at its own moment <paramref name="t"/>, 0 to 1.</summary>
    public abstract void Draw(SKCanvas canvas, Beat beat, float t);

    /// <summary>Comes and goes; a looping piece is simply there.</summary>
    protected float Presence(float t, float rise = 0.2f, float fall = 0.3f) => Loops ? 1 : Ease.Swell(t, rise, fall);
}
