using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A ring of light that grows from the middle each time it is shown.</summary>
/// <param name="reach">The radius at which it ends.</param>
public sealed class Shockwave(float reach, SKColor color) : Node
{
    /// <summary>Seconds until the ring has its full size.</summary>
    const float RunTime = 0.9f;

    /// <summary>Seconds until the light within it is gone.</summary>
    const float fadeTime = 2;

    /// <summary>Seconds since the start.</summary>
    float t = fadeTime;

    public void launchShockwave() => t = 0;

    protected override void OnShown() => launchShockwave();

    protected override void OnMotion()
    {
        if (t >= fadeTime)
            return;
        t += Clock.RealStep;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (t >= fadeTime)
            return;
        var radius = reach * Ease.Out(t / RunTime);
        var ringStrength = 1 - Ease.Clamp(t / RunTime);
        canvas.Glow(0, 0, radius, color, 0.35f * alpha * (1 - t / fadeTime));
        canvas.DrawCircle(0, 0, radius, Paints.Paint(color.Fade(alpha * ringStrength), 3 + 22 * ringStrength));
    }
}
