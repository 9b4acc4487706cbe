using System.Numerics;

namespace Engine;

/// <summary>Touch: which object lies under the pointer.</summary>
public partial class Node
{
    /// <summary>Something on the object listens to the pointer.</summary>
    bool touchable;

    /// <summary>What lies outside of the object's rectangle is neither drawn nor touched.</summary>
    public bool Clips { get; set => Redraw(ref field, value); }

    /// <summary>Whether a point of the object's own space lies on it.</summary>
    public virtual bool Contains(Vector3 point) => Reaches(point, 0);

    /// <summary>The topmost object at a point that listens to the pointer, from here downwards.</summary>
    internal Node? Hit(Vector3 point)
    {
        Node? near = null;
        var hit = HitAnyway(point, ref near);
        // Small buttons catch a little more than they show, but only from what they lie on, never from a neighbour.
        return near != null && (hit == null || near.IsBelow(hit)) ? near : hit;
    }

    /// <param name="point">In the parent's space.</param>
    /// <param name="near">The topmost object that is missed by so little that it may count.</param>
    internal Node? HitAnyway(Vector3 point, ref Node? near)
    {
        if (Scale.X == 0 || Scale.Y == 0)
            return null;
        point = FromParent(point);
        if (Clips && !Reaches(point, 0))
            return null;
        if (HitBelow(point, ref near) is { } hit)
            return hit;
        if (!touchable)
            return null;
        if (Contains(point))
            return this;
        if (near == null && Reaches(point, Theme.Touch))
            near = this;
        return null;
    }

    private protected virtual Node? HitBelow(Vector3 point, ref Node? near)
    {
        for (var i = children.Count - 1; i >= 0; i--)
            if (children[i] is { Active: true, OnlyByCamera: false } child && child.HitAnyway(point, ref near) is { } hit)
                return hit;
        return null;
    }

    /// <summary>Whether the object reaches to a point, when it counts as at least this large.</summary>
    bool Reaches(Vector3 point, float least) =>
        MathF.Abs(point.X + (Pivot.X - 0.5f) * Width) * 2 <= MathF.Max(Width, least)
        && MathF.Abs(point.Y + (Pivot.Y - 0.5f) * Height) * 2 <= MathF.Max(Height, least);

    internal bool IsBelow(Node above)
    {
        for (var node = Parent; node != null; node = node.Parent)
            if (node == above)
                return true;
        return false;
    }
}
