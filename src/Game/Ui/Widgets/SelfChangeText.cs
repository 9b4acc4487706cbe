using Engine;

namespace Game;

/// <summary>Shows some texts in its label, one after the other, again and again. It runs on real time.</summary>
public sealed class SelfChangeText(params string[] arChangeText) : Component
{
    const float fChangeTime = 0.5f;

    float shownFor;
    int shown;

    protected override void OnShown() => Show(0);

    protected override void OnMotion()
    {
        shownFor += Clock.RealStep;
        if (shownFor >= fChangeTime)
            Show((shown + 1) % arChangeText.Length);
    }

    void Show(int index)
    {
        (shown, shownFor) = (index, 0);
        ((Label)Node).Text = arChangeText[index];
    }
}
