using Engine;

namespace Game;

/// <summary>Keeps its object directly over another one, or directly below it, whatever is added to their parent.</summary>
public sealed class RenderQueueModifier(Node target, RenderQueueModifier.RenderType type = RenderQueueModifier.RenderType.FRONT) : Component
{
    public enum RenderType { FRONT = 1, BACK = -1 }

    protected override void OnAfterFrame()
    {
        var parent = target.Parent;
        if (parent == null || Neighbour(parent) == Node)
            return;
        parent.Add(Node); // to the end first, so that the target keeps its index when the object is taken from there
        var targetIndex = TargetIndexIn(parent);
        if (type == RenderType.FRONT)
            parent.Add(Node, targetIndex + 1);
        else
            parent.Add(Node, targetIndex); // moves the target up by one, and lies directly below it
    }

    Node? Neighbour(Node parent) => parent.Children.ElementAtOrDefault(TargetIndexIn(parent) + (int)type);

    int TargetIndexIn(Node parent)
    {
        for (var i = 0; i < parent.Children.Count; i++)
            if (parent.Children[i] == target)
                return i;
        return -1;
    }
}
