using Engine;

namespace Game;

/// <summary>Keeps its object where another one is; or, as a mirror would, on the other side of the screen's middle.</summary>
public sealed class WrapperFollowTarget(Node target, bool bMoveInverse = true) : Component
{
    protected override void OnAfterFrame()
    {
        if (target.Alive() == null)
            return;
        var place = bMoveInverse ? -target.WorldPosition : target.WorldPosition;
        Node.WorldPosition = place with { Z = Node.WorldPosition.Z };
    }
}
