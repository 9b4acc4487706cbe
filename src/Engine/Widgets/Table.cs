using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Where things that are narrower than their room stand in it.</summary>
public enum Place { Start, Middle, End }

/// <summary>
/// Lays its children out: those that are shown take room, the others none. Without a size it is as large as they need.
/// Changes are laid out before the next drawing, or at once with <see cref="Node.LayoutNow"/>, also while hidden.
/// </summary>
public abstract class Table : Node
{
    /// <summary>How far a child may reach out of its rectangle, with a shadow or a badge.</summary>
    const float Overhang = 40;

    readonly List<Node> inOrder = [];

    /// <summary>Space between neighbours.</summary>
    public float Gap { get; set => Relayout(ref field, value); } = Theme.Gap;

    /// <summary>Space between the children and the edge.</summary>
    public float Margin { get; set => Relayout(ref field, value); }

    /// <summary>In the order of the names, compared sign by sign, and not of the children.</summary>
    public bool ByName { get; set => Relayout(ref field, value); }

    /// <summary>Where the children stand in a table that is larger than they need.</summary>
    public Place Start { get; set => Relayout(ref field, value); } = Place.Middle;

    protected sealed override void Arrange()
    {
        inOrder.Clear();
        foreach (var child in Children)
            if (child.Active)
                inOrder.Add(child);
        if (ByName)
        {
            var sorted = inOrder.OrderBy(child => child.Name, StringComparer.Ordinal).ToList(); // keeps equal ones in order, as Sort doesn't
            inOrder.Clear();
            inOrder.AddRange(sorted);
        }
        Arrange(inOrder);
    }

    /// <summary>Measures the table and puts the shown children into their places.</summary>
    protected abstract void Arrange(List<Node> shown);

    /// <summary>The room that a child needs; none where it stretches over the table, or the table could never shrink.</summary>
    protected static float WidthOf(Node child) => child is { Left: not null, Right: not null } ? 0 : child.Width * MathF.Abs(ScaleOf(child).X);
    protected static float HeightOf(Node child) => child is { Top: not null, Bottom: not null } ? 0 : child.Height * MathF.Abs(ScaleOf(child).Y);

    /// <summary>A child whose size is being animated gets the room that it needs at the end: the table isn't laid out again then.</summary>
    static Vector2 ScaleOf(Node child) => child.Get<TweenScale>() is { IsPlaying: true } growing ? growing.To : child.Scale;

    /// <summary>What a place says about free room: how much of it comes first.</summary>
    protected static float ShareOf(Place place) => place switch { Place.Start => 0, Place.End => 1, _ => 0.5f };

    /// <summary>A long list in a scroll view draws only what is seen.</summary>
    protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        var seen = canvas.LocalClipBounds.Grow(Overhang);
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            var (x, y) = (child.Position.X, -child.Position.Y);
            var (width, height) = (child.Width * MathF.Abs(child.Scale.X), child.Height * MathF.Abs(child.Scale.Y));
            if (x + width >= seen.Left && x - width <= seen.Right && y + height >= seen.Top && y - height <= seen.Bottom)
                child.Render(canvas, alpha);
        }
    }
}
