namespace Engine;

/// <summary>Places its children one after the other.</summary>
public abstract class Chain : Table
{
    readonly bool isVertical;

    private protected Chain(bool isVertical) => this.isVertical = isVertical;

    /// <summary>Alignment of the children across the chain: up and down in a row, left and right in a column.</summary>
    public Place Across { get; set => SetAndRelayout(ref field, value); } = Place.Middle;

    protected override void Arrange(List<Node> shown)
    {
        float length = Gap * Math.Max(0, shown.Count - 1), breadth = 0;
        foreach (var child in shown)
        {
            var size = SizeOf(child);
            length += size.Length;
            breadth = MathF.Max(breadth, size.Breadth);
        }
        var (width, height) = isVertical ? (breadth, length) : (length, breadth);
        Measure(width + 2 * Margin, height + 2 * Margin);
        var box = Box.Grow(-Margin);
        var room = ToLengthAndBreadth(box.Width, box.Height);
        var position = (room.Length - length) * ShareBefore(Along);
        foreach (var child in shown)
        {
            var size = SizeOf(child);
            var middleAlong = position + size.Length / 2;
            var middleAcross = (room.Breadth - size.Breadth) * ShareBefore(Across) + size.Breadth / 2;
            var (x, y) = isVertical ? (middleAcross, middleAlong) : (middleAlong, middleAcross);
            Put(child, box.Left + x, -(box.Top + y));
            position += size.Length + Gap;
        }
    }

    (float Length, float Breadth) SizeOf(Node child) => ToLengthAndBreadth(WidthOf(child), HeightOf(child));

    /// <summary>A size along the chain and across it.</summary>
    (float Length, float Breadth) ToLengthAndBreadth(float width, float height) => isVertical ? (height, width) : (width, height);
}
