using Engine;

namespace Game;

/// <summary>Shakes the picture of its camera, a little less in each frame.</summary>
public sealed class ShakeObject : Component
{
    /// <summary>Field units. Kept small: with eight units fighting, strong shakes would make the picture hard to read.</summary>
    const float fShakeIntensityBase = 0.012f, fShakeDecayBase = 0.001f;

    /// <summary>
    /// Radians by which the direction of the shift turns in each frame, nearly to the other side. Not random: <see cref="GameRandom"/> has to
    /// give a battle the same numbers whether it is shown or not.
    /// </summary>
    const float Turn = 2.4f;

    float ShakeIntensity;

    public void DoShake() => ShakeIntensity = fShakeIntensityBase;

    protected override void OnAfterFrame()
    {
        if (ShakeIntensity <= 0 || Node is not Camera camera)
            return;
        ShakeIntensity = Math.Max(0, ShakeIntensity - fShakeDecayBase);
        var (sin, cos) = MathF.SinCos(Clock.Frame % 1000 * Turn); // a large angle would lose its precision
        camera.Shift = new(cos * ShakeIntensity, sin * ShakeIntensity);
    }
}
