using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Colours the corners of a shape along its width or height.</summary>
/// <param name="colors">Spread evenly, from the left or from the bottom on. Without any it goes from black to white.</param>
public sealed record QzGradient(params SKColor[] colors)
{
    public enum Type { Horizontal, Vertical }
    public enum Blend { Override, Add, Multiply }

    public SKColor[] colors { get; } = colors is [] ? [SKColors.Black, SKColors.White] : colors;
    public Type GradientType { get; init; }
    public Blend BlendMode { get; init; } = Blend.Multiply;

    /// <summary>Moves the gradient by this share of the shape.</summary>
    public float Offset { get; init; }

    /// <summary>The colour of each corner: that of the gradient there, blended with the shape's own one.</summary>
    public SKColor[] ModifyMesh(Vector2[] corners, SKColor own)
    {
        if (corners.Length == 0)
            return [];
        var positions = Array.ConvertAll(corners, corner => GradientType == Type.Horizontal ? corner.X : corner.Y);
        var start = positions.Min();
        var length = positions.Max() - start;
        return Array.ConvertAll(positions, position =>
        {
            var share = length > 0 ? (position - start) / length : 0;
            return BlendColor(own, ColorAt(share - Offset));
        });
    }

    SKColor ColorAt(float share)
    {
        if (colors.Length == 1)
            return colors[0];
        var place = Math.Clamp(share, 0, 1) * (colors.Length - 1);
        var before = Math.Min((int)place, colors.Length - 2);
        return colors[before].Mix(colors[before + 1], place - before);
    }

    SKColor BlendColor(SKColor colorA, SKColor colorB) => BlendMode switch
    {
        Blend.Override => colorB,
        Blend.Add => BlendChannels(colorA, colorB, static (a, b) => Math.Min(a + b, 255)),
        _ => BlendChannels(colorA, colorB, static (a, b) => (a * b + 127) / 255), // 127 rounds to the nearest
    };

    static SKColor BlendChannels(SKColor a, SKColor b, Func<int, int, int> blend)
        => new((byte)blend(a.Red, b.Red), (byte)blend(a.Green, b.Green), (byte)blend(a.Blue, b.Blue), (byte)blend(a.Alpha, b.Alpha));
}
