using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Triangles, plain or cut out of a picture.</summary>
public class Mesh : Node
{
    readonly SKPaint paint = new() { IsAntialias = true };
    SKVertices? shape;

    public SKColor Color { get; set => Redraw(ref field, value); } = SKColors.White;

    /// <summary>What the triangles show; without it they have the plain colour.</summary>
    public SKImage? Picture
    {
        get;
        set
        {
            field = value;
            paint.Shader = value?.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
            Redraw();
        }
    }

    /// <param name="corners">In the object's own units, y upwards.</param>
    /// <param name="triangles">Three corners each.</param>
    /// <param name="pixels">Which pixel of the picture lies on each corner.</param>
    /// <param name="colors">The colour at each corner.</param>
    public void Shape(Vector2[] corners, ushort[] triangles, SKPoint[]? pixels = null, SKColor[]? colors = null)
    {
        shape?.Dispose();
        shape = SKVertices.CreateCopy(SKVertexMode.Triangles, Array.ConvertAll(corners, corner => new SKPoint(corner.X, -corner.Y)), pixels, colors, triangles);
        Redraw();
    }

    /// <summary>The corners 0 1 2, 0 2 3 and so on: every shape without a dent.</summary>
    public static ushort[] Fan(int corners) =>
        [.. Enumerable.Range(1, Math.Max(0, corners - 2)).SelectMany(corner => new[] { (ushort)0, (ushort)corner, (ushort)(corner + 1) })];

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (shape == null)
            return;
        paint.Color = Color.Fade(alpha);
        canvas.DrawVertices(shape, SKBlendMode.Modulate, paint);
    }

    protected override void OnRemoved()
    {
        shape?.Dispose();
        shape = null;
    }
}
