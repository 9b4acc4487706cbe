using Engine;

namespace Game;

/// <summary>As long as its panel is shown, other things that would disturb there are not.</summary>
public sealed class PnCharInfo(params Node[] others) : Component
{
    protected override void OnShown() => Show(false);
    protected override void OnHidden() => Show(true);

    void Show(bool on)
    {
        foreach (var other in others)
            other.Active = on;
    }
}
