using Engine;

namespace Game;

/// <summary>Leads a value along a curve as long as its object is shown: how bright something is, how far a light has come.</summary>
/// <param name="set">Gets 0 before and afterwards.</param>
/// <param name="anm">The value after so many seconds.</param>
public sealed class ShaderAniControl(Action<float> set, Func<float, float> anm) : Component
{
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
