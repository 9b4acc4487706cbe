using Engine;

namespace Game;

/// <summary>Keeps its object directly over another one, or directly below it, whatever is added to their parent.</summary>
public sealed class RenderQueueModifier(Node target, RenderQueueModifier.RenderType type = RenderQueueModifier.RenderType.FRONT) : Component
{
    public enum RenderType { FRONT = 1, BACK = -1 }

    protected override void OnAfterFrame()
    {
        if (target.Parent is not { } parent || Neighbour(parent) == Node)
            return;
        parent.Add(Node); // first to the end, where it can't shift the target's index
        parent.Add(Node, IndexOf(parent) + (type == RenderType.FRONT ? 1 : 0));
    }

    Node? Neighbour(Node parent) => parent.Children.ElementAtOrDefault(IndexOf(parent) + (int)type);

    int IndexOf(Node parent)
    {
        for (var i = 0; i < parent.Children.Count; i++)
            if (parent.Children[i] == target)
                return i;
        return -1;
    }
}
