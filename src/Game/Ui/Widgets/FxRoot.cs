using Engine;

namespace Game;

/// <summary>Sets its figure in motion each time it is shown.</summary>
/// <param name="flag">What the figure's controller waits for.</param>
public sealed class FxRoot(string flag) : Component
{
    protected override void OnShown() => Node.Get<Animator>()?.Set(flag, true);
}
