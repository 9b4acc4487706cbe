using Engine;

namespace Game;

/// <summary>Moves a value along a curve as long as its object is shown, for instance a brightness.</summary>
/// <param name="set">Sets the value. It also gets 0 before the curve begins and when the object is hidden.</param>
/// <param name="anm">The curve: the value after this many seconds.</param>
public sealed class ShaderAniControl(Action<float> set, Func<float, float> anm) : Component
{
    /// <summary>Seconds before the curve begins.</summary>
    const float Pause = 0.1f;

    float fNowTime;

    protected override void OnShown()
    {
        fNowTime = -Pause;
        set(0);
    }

    protected override void OnMotion()
    {
        fNowTime += Clock.RealStep;
        if (fNowTime >= 0)
            set(anm(fNowTime));
    }

    protected override void OnHidden() => set(0);
}
