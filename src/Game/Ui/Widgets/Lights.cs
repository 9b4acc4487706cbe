using Engine;

namespace Game;

/// <summary>Swings its object around the pivot, like a lamp on its hook.</summary>
/// <param name="phase">Has to differ between lamps that hang side by side, or they swing in step.</param>
public sealed class Swing(float degrees, float phase = 0) : Component
{
    protected override void OnMotion() => Node.Turn = degrees * MathF.Sin((float)(Clock.RealTime * 1.7 % MathF.Tau) + phase);
}

/// <summary>Stretches its object upwards from the pivot, like a flame.</summary>
public sealed class Flicker(float strength = 0.05f) : Component
{
    float time;

    protected override void OnMotion()
    {
        time = (time + Clock.RealStep) % 1000; // kept small, as a large float is inexact
        var lick = MathF.Sin(time * 6.1f) * 0.6f + MathF.Sin(time * 9.7f + 1) * 0.4f;
        Node.Scale = new(1 - strength * 0.5f * lick, 1 + strength * lick);
    }
}
