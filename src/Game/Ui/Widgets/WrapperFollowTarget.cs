using Engine;

namespace Game;

/// <summary>Keeps its object at the position of another one, or mirrored at the middle of the screen.</summary>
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
