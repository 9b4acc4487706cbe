using Engine;

namespace Game;

/// <summary>Keeps a repeated piece of background below an object that moves: it jumps by its own width.</summary>
public sealed class AutoPosBg(Node trfTarget, float fSize) : Component
{
    protected override void OnShown() => OnAfterFrame();

    protected override void OnAfterFrame()
    {
        var place = Node.WorldPosition;
        var nearest = MathF.Round(trfTarget.WorldPosition.X / fSize) * fSize;
        if (place.X != nearest)
            Node.WorldPosition = place with { X = nearest };
    }
}
