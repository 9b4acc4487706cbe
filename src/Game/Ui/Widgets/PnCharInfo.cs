using Engine;

namespace Game;

/// <summary>Hides other objects as long as its own one is shown.</summary>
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
