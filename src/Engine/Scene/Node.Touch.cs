using System.Numerics;

namespace Engine;

/// <summary>Hit test: finds the object under the pointer.</summary>
public partial class Node
{
    bool touchable;

    /// <summary>Whether drawing and touches of the children end at the object's rectangle.</summary>
    public bool Clips { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Whether a point, given in the object's own space, lies on it.</summary>
    public virtual bool Contains(Vector3 point) => BoxContains(point);

    /// <summary>The topmost object at a point that handles touches, among this one and all below it.</summary>
    internal Node? Hit(Vector3 point)
    {
        Node? nearMiss = null;
        var hit = FindHit(point, ref nearMiss);
        // A touch just beside a small button counts for the button if it hits nothing else, or only something that contains the button, such as its window.
        var countsNearMiss = nearMiss != null && (hit == null || nearMiss.IsDescendantOf(hit));
        return countsNearMiss ? nearMiss : hit;
    }

    /// <summary>The topmost object at a point that handles touches. <see cref="Hit"/> chooses between it and the near miss.</summary>
    /// <param name="point">In the parent's space.</param>
    /// <param name="nearMiss">The topmost object that was missed by so little that it may count.</param>
    internal Node? FindHit(Vector3 point, ref Node? nearMiss)
    {
        if (Scale.X == 0 || Scale.Y == 0)
            return null;
        point = FromParent(point);
        if (Clips && !BoxContains(point))
            return null;
        if (HitChildren(point, ref nearMiss) is { } hit)
            return hit;
        if (!touchable)
            return null;
        if (Contains(point))
            return this;
        if (nearMiss == null && BoxContains(point, minSize: Theme.MinTouchSide))
            nearMiss = this;
        return null;
    }

    private protected virtual Node? HitChildren(Vector3 point, ref Node? nearMiss)
    {
        for (var i = children.Count - 1; i >= 0; i--)
            if (children[i] is { Active: true, OnlyByCamera: false } child && child.FindHit(point, ref nearMiss) is { } hit)
                return hit;
        return null;
    }

    /// <summary>Whether a point lies in the object's rectangle, enlarged to at least this size.</summary>
    bool BoxContains(Vector3 point, float minSize = 0)
    {
        var fromMiddleX = MathF.Abs(point.X + (Pivot.X - 0.5f) * Width);
        var fromMiddleY = MathF.Abs(point.Y + (Pivot.Y - 0.5f) * Height);
        return fromMiddleX <= MathF.Max(Width, minSize) / 2 && fromMiddleY <= MathF.Max(Height, minSize) / 2;
    }

    internal bool IsDescendantOf(Node other)
    {
        for (var node = Parent; node != null; node = node.Parent)
            if (node == other)
                return true;
        return false;
    }
}
