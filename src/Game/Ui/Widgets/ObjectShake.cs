using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shakes its object for some seconds of game time, then puts it back.</summary>
public sealed class ObjectShake : Component
{
    /// <summary>How far the object is thrown.</summary>
    const float shakeAmount = 16;

    /// <summary>By how much the direction turns in each frame, in radians: nearly to the opposite side.</summary>
    const float Turn = 2.4f;

    Vector3 originalPos;

    /// <summary>Seconds until the shaking ends.</summary>
    float shake;

    /// <param name="time">For how many seconds; 0 ends it at once.</param>
    public void SetShake(float time)
    {
        if (shake > 0)
            Node.Position = originalPos;
        originalPos = Node.Position;
        shake = Math.Max(0, time);
    }

    protected override void OnFrame()
    {
        if (shake <= 0)
            return;
        shake -= Clock.Step;
        var (sin, cos) = MathF.SinCos(Clock.Frame % 1000 * Turn); // kept small, as a large float is inexact
        Node.Position = shake > 0 ? originalPos + new Vector3(cos, sin, 0) * shakeAmount : originalPos;
    }
}
