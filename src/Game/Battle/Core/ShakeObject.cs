using Engine;

namespace Game;

/// <summary>Shakes the picture of its camera, from frame to frame a little less.</summary>
public sealed class ShakeObject : Component
{
    /// <summary>Units of the field. Eight units fight at once: a blow is felt, and the picture stays readable.</summary>
    const float fShakeIntensityBase = 0.012f, fShakeDecayBase = 0.001f;

    /// <summary>From one frame to the next the picture is thrown nearly to the other side. No chance: battles must not depend on who looks.</summary>
    const float Turn = 2.4f;

    float ShakeIntensity;

    public void DoShake() => ShakeIntensity = fShakeIntensityBase;

    protected override void OnAfterFrame()
    {
        if (ShakeIntensity <= 0 || Node is not Camera camera)
            return;
        ShakeIntensity = Math.Max(0, ShakeIntensity - fShakeDecayBase);
        var (sin, cos) = MathF.SinCos(Clock.Frame % 1000 * Turn);
        camera.Shift = new(cos * ShakeIntensity, sin * ShakeIntensity);
    }
}
