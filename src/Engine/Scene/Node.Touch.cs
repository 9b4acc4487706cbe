using System.Numerics;

namespace Engine;

/// <summary>Hit test: finds the object under the pointer.</summary>
public partial class Node
{
    /// <summary>Whether a component of the object handles touches.</summary>
    bool touchable;

    /// <summary>Whether drawing and touches of the children end at the object's rectangle.</summary>
    public bool Clips { get; set => Redraw(ref field, value); }

    /// <summary>Whether a point, given in the object's own space, lies on it.</summary>
    public virtual bool Contains(Vector3 point) => Reaches(point, 0);

    /// <summary>The topmost object at a point that handles touches, among this one and all below it.</summary>
    internal Node? Hit(Vector3 point)
    {
        Node? near = null;
        var hit = HitAnyway(point, ref near);
        // A touch just beside a small button counts for the button, unless it hits a neighbour.
        return near != null && (hit == null || near.IsBelow(hit)) ? near : hit;
    }

    /// <param name="point">In the parent's space.</param>
    /// <param name="near">The topmost object that was missed by so little that it may count.</param>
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

    /// <summary>Whether a point lies in the object's rectangle, enlarged to at least this size.</summary>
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
