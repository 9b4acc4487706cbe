using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Triangles whose colours blend from corner to corner.</summary>
public class Mesh : Node
{
    readonly SKPaint paint = new() { IsAntialias = true };
    SKVertices? shape;

    /// <param name="corners">In the object's own units, y upwards.</param>
    /// <param name="triangles">Three corners each.</param>
    /// <param name="colors">The colour at each corner.</param>
    public void Shape(Vector2[] corners, ushort[] triangles, SKColor[] colors)
    {
        shape?.Dispose();
        var points = Array.ConvertAll(corners, corner => new SKPoint(corner.X, -corner.Y));
        shape = SKVertices.CreateCopy(SKVertexMode.Triangles, points, texs: null, colors, triangles);
        Redraw();
    }

    /// <summary>The triangles of a convex shape: corners 0 1 2, 0 2 3 and so on.</summary>
    public static ushort[] Fan(int corners) =>
        [.. Enumerable.Range(1, Math.Max(0, corners - 2)).SelectMany(corner => new[] { (ushort)0, (ushort)corner, (ushort)(corner + 1) })];

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (shape == null)
            return;
        paint.Color = SKColors.White.Fade(alpha);
        canvas.DrawVertices(shape, SKBlendMode.Modulate, paint);
    }

    protected override void OnRemoved()
    {
        shape?.Dispose();
        shape = null;
    }
}
