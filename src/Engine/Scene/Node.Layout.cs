namespace Engine;

/// <summary>Layout. Changed objects are laid out once, before the next drawing.</summary>
public partial class Node
{
    /// <summary>Whether the object itself has to be laid out.</summary>
    bool layoutDue = true;

    /// <summary>Whether an object below it has to be laid out.</summary>
    bool layoutBelow = true;

    /// <summary>Requests a new layout of this object and its children, and of the parent, which may depend on the size.</summary>
    public void Relayout()
    {
        layoutDue = true;
        Parent?.layoutDue = true;
        for (var node = Parent; node is { layoutBelow: false }; node = node.Parent)
            node.layoutBelow = true;
        Redraw();
    }

    /// <summary>Lays out at once what has changed here and below, hidden objects included.</summary>
    public void LayoutNow()
    {
        // Sizes depend on each other both ways: a list grows with its rows, a row stretches over its list. A few rounds settle that.
        const int maxRounds = 6;
        for (var round = 0; round < maxRounds && (layoutDue || layoutBelow); round++)
            LayoutRound();
    }

    /// <summary>
    /// Lays out the object: first its size within the parent, then its children, and then what depends on their sizes. What changes again meanwhile is marked,
    /// and the next round lays it out.
    /// </summary>
    void LayoutRound()
    {
        var wasDue = layoutDue;
        layoutDue = false;
        layoutBelow = false;
        if (wasDue)
            AnchorAll();
        for (var i = 0; i < children.Count; i++)
            if (children[i].layoutDue || children[i].layoutBelow)
                children[i].LayoutRound();
        var hasResizedChild = layoutDue; // a child that changes its size marks its parent
        if (!wasDue && !hasResizedChild)
            return;
        layoutDue = false;
        AnchorAll(); // again, because the sizes of the children are known now
        try { Arrange(); }
        catch (Exception error) { World.LogFailure(this, error); }
    }

    void AnchorAll()
    {
        Anchor();
        for (var i = 0; i < children.Count; i++)
            children[i].Anchor();
    }

    /// <summary>
    /// Places (and sizes) the children, for rows, grids and lists. Also measures the object itself if its size depends on its content. Runs after the layout of
    /// the children.
    /// </summary>
    protected virtual void Arrange() { }

    /// <summary>Places the middle of a child. Distances from edges that the child has set take precedence.</summary>
    protected static void Put(Node child, float x, float y)
    {
        // A position is that of the pivot.
        x += (child.Pivot.X - 0.5f) * child.Width * child.Scale.X;
        y += (child.Pivot.Y - 0.5f) * child.Height * child.Scale.Y;
        child.MoveTo(child.position with
        {
            X = child.left == null && child.right == null ? x : child.position.X,
            Y = child.top == null && child.bottom == null ? y : child.position.Y,
        });
    }

    /// <summary>Places the object by its distances from the parent's edges. Two opposite ones also give its size.</summary>
    void Anchor()
    {
        var isAnchored = left != null || right != null || top != null || bottom != null;
        if (Parent == null || !isAnchored)
            return;
        var (x, y) = (position.X, position.Y);
        var (edgeX, edgeY) = (-Parent.Width * Parent.Pivot.X, -Parent.Height * Parent.Pivot.Y);
        if (left != null && right != null)
            Width = Math.Max(0, Parent.Width - left.Value - right.Value);
        if (top != null && bottom != null)
            Height = Math.Max(0, Parent.Height - top.Value - bottom.Value);
        if (left != null)
            x = edgeX + left.Value + Width * Pivot.X;
        else if (right != null)
            x = edgeX + Parent.Width - right.Value - Width * (1 - Pivot.X);
        if (bottom != null)
            y = edgeY + bottom.Value + Height * Pivot.Y;
        else if (top != null)
            y = edgeY + Parent.Height - top.Value - Height * (1 - Pivot.Y);
        MoveTo(position with { X = x, Y = y });
    }
}
