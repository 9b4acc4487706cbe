using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Alignment of content that is smaller than its room.</summary>
public enum Place { Start, Middle, End }

/// <summary>
/// Base class of rows, columns and grids. Only active children take room. Without a size it is as large as they need. Changes are laid out before the next
/// drawing, or at once by <see cref="Node.LayoutNow"/>, also while it is hidden.
/// </summary>
public abstract class Table : Node
{
    /// <summary>How far a shadow or a badge may reach out of a child's rectangle.</summary>
    const float Overhang = 40;

    readonly List<Node> shownChildren = [];

    public float Gap { get; set => SetAndRelayout(ref field, value); } = Theme.Gap;

    /// <summary>Space between the children and the edge.</summary>
    public float Margin { get; set => SetAndRelayout(ref field, value); }

    /// <summary>Alignment along the row or column, or along the lines of a grid, if there is more room than the children need.</summary>
    public Place Along { get; set => SetAndRelayout(ref field, value); } = Place.Middle;

    protected sealed override void Arrange()
    {
        shownChildren.Clear();
        foreach (var child in Children)
            if (child.Active)
                shownChildren.Add(child);
        Arrange(shownChildren);
    }

    /// <summary>Measures the table and places the active children.</summary>
    protected abstract void Arrange(List<Node> shown);

    /// <summary>The room that a child needs. It is 0 if the child stretches over the table, otherwise the table could never shrink.</summary>
    protected static float WidthOf(Node child)
        => child is { Left: not null, Right: not null } ? 0 : child.Width * MathF.Abs(ScaleOf(child).X);
    protected static float HeightOf(Node child)
        => child is { Top: not null, Bottom: not null } ? 0 : child.Height * MathF.Abs(ScaleOf(child).Y);

    /// <summary>While the scale of a child is being animated, its final value counts, because the table isn't laid out again at the end.</summary>
    static Vector2 ScaleOf(Node child) => child.Get<TweenScale>() is { IsPlaying: true } growing ? growing.To : child.Scale;

    /// <summary>The share of free room that lies before the content.</summary>
    protected static float ShareBefore(Place place) => place switch { Place.Start => 0, Place.End => 1, _ => 0.5f };

    /// <summary>Draws only the children in view, for long lists in a scroll view.</summary>
    protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        var seen = canvas.LocalClipBounds.Grow(Overhang);
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            var (x, y) = (child.Position.X, -child.Position.Y);
            var (width, height) = (child.Width * MathF.Abs(child.Scale.X), child.Height * MathF.Abs(child.Scale.Y));
            // The whole size on each side, because the position can be at any point of the child.
            var isInView = x + width >= seen.Left && x - width <= seen.Right && y + height >= seen.Top && y - height <= seen.Bottom;
            if (isInView)
                child.Render(canvas, alpha);
        }
    }
}
