namespace Engine;

/// <summary>Layout: what changed is laid out again, once, before the next drawing.</summary>
public partial class Node
{
    bool layoutDue = true, layoutBelow = true;

    /// <summary>Asks for a new layout of this object and its children; the parent's too, which may count on the size.</summary>
    public void Relayout()
    {
        layoutDue = true;
        if (Parent is { layoutDue: false } parent)
            parent.layoutDue = true;
        for (var node = Parent; node is { layoutBelow: false }; node = node.Parent)
            node.layoutBelow = true;
        Redraw();
    }

    /// <summary>Lays out now what is due here and below, hidden objects included; finished when it returns.</summary>
    public void LayoutNow()
    {
        // Sizes come from both sides: a list grows with its rows, a row stretches over its list. Few rounds settle that.
        for (var round = 0; round < 6 && (layoutDue || layoutBelow); round++)
            LayoutRound();
    }

    void LayoutRound()
    {
        var due = layoutDue;
        layoutDue = layoutBelow = false;
        if (due)
            AnchorChildren();
        for (var i = 0; i < children.Count; i++)
            if (children[i].layoutDue || children[i].layoutBelow)
                children[i].LayoutRound();
        if (!due && !layoutDue)
            return;
        // The children know their sizes by now.
        layoutDue = false;
        AnchorChildren();
        try { Arrange(); }
        catch (Exception error) { World.Failed(this, error); }
    }

    void AnchorChildren()
    {
        Anchor();
        for (var i = 0; i < children.Count; i++)
            children[i].Anchor();
    }

    /// <summary>
    /// Sets the places (and sizes) of the children: rows, grids, lists. Also measures the object itself, where its
    /// content tells the size. Runs after the layout of the children.
    /// </summary>
    protected virtual void Arrange() { }

    /// <summary>Puts the middle of a child where its container wants it. Where the child has edges of its own, they win.</summary>
    protected static void Put(Node child, float x, float y)
    {
        x += (child.Pivot.X - 0.5f) * child.Width * child.Scale.X;
        y += (child.Pivot.Y - 0.5f) * child.Height * child.Scale.Y;
        child.MoveTo(child.position with
        {
            X = child.left == null && child.right == null ? x : child.position.X,
            Y = child.top == null && child.bottom == null ? y : child.position.Y,
        });
    }

    void Anchor()
    {
        if (Parent == null || left == null && right == null && top == null && bottom == null)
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
