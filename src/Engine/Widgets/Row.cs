namespace Engine;

/// <summary>Children side by side.</summary>
public class Row() : Chain(false);

/// <summary>Children below each other.</summary>
public class Column() : Chain(true);

/// <summary>Children one after the other.</summary>
public abstract class Chain : Table
{
    readonly bool isDown;

    private protected Chain(bool isDown) => this.isDown = isDown;

    /// <summary>Where smaller children stand beside the largest one.</summary>
    public Place Across { get; set => Relayout(ref field, value); } = Place.Middle;

    protected override void Arrange(List<Node> shown)
    {
        float length = Gap * Math.Max(0, shown.Count - 1), breadth = 0;
        foreach (var child in shown)
        {
            var (long_, broad) = SizeOf(child);
            length += long_;
            breadth = MathF.Max(breadth, broad);
        }
        Measure((isDown ? breadth : length) + 2 * Margin, (isDown ? length : breadth) + 2 * Margin);
        var box = Box.Grow(-Margin);
        var (wide, high) = isDown ? (box.Height, box.Width) : (box.Width, box.Height);
        var at = (wide - length) * ShareOf(Start);
        foreach (var child in shown)
        {
            var (long_, broad) = SizeOf(child);
            var (along, across) = (at + long_ / 2, (high - broad) * ShareOf(Across) + broad / 2);
            Put(child, box.Left + (isDown ? across : along), -(box.Top + (isDown ? along : across)));
            at += long_ + Gap;
        }
    }

    (float Long, float Broad) SizeOf(Node child) => isDown ? (HeightOf(child), WidthOf(child)) : (WidthOf(child), HeightOf(child));
}
