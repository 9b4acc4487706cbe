using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A radar chart: each value pulls a corner of the shape outwards. The first one is at the top, the others follow to the left.</summary>
public sealed class MeshRadarChart : Node
{
    readonly Mesh mesh = new() { Alpha = 0.8f };
    readonly int iCorner; // the number of corners
    readonly Vector2[] vertices;

    public MeshRadarChart(int corners, float diameter)
    {
        iCorner = corners;
        vertices = new Vector2[corners];
        Width = Height = diameter;
        Add(new Sprite { Fill = 0, Art = DrawGrid });
        Add(mesh);
    }

    /// <summary>The value that reaches the edge.</summary>
    public int iMaxValue { get; init; } = 100;

    public QzGradient Colors { get; init; } = new(Palette.Amber, Palette.Gold) { GradientType = QzGradient.Type.Vertical };

    /// <summary>Does nothing if there aren't as many values as corners.</summary>
    public void SetChart(params int[] ivalues)
    {
        if (ivalues.Length != iCorner)
            return;
        for (var i = 0; i < iCorner; i++)
            vertices[i] = Corner(i, distance: Math.Clamp((float)ivalues[i] / iMaxValue, 0, 1));
        // The triangles start in the middle: from a corner they would also fill the dents.
        Vector2[] all = [default, .. vertices, vertices[0]];
        mesh.Shape(all, Mesh.Fan(all.Length), Colors.ModifyMesh(all, SKColors.White));
    }

    /// <param name="distance">From the middle: 0 there, 1 at the edge of the chart.</param>
    Vector2 Corner(int index, float distance)
    {
        var (sin, cos) = MathF.SinCos((90 + index * 360f / iCorner) * MathF.PI / 180);
        return new Vector2(cos, sin) * (Width / 2 * distance);
    }

    void DrawGrid(SKCanvas canvas, SKRect r)
    {
        for (var ring = 1; ring <= 4; ring++)
        {
            var corners = Enumerable.Range(0, iCorner).Select(i => Corner(i, ring / 4f));
            using var path = Shapes.Polygon(radius: 0, [.. corners.Select(corner => new SKPoint(r.MidX + corner.X, r.MidY - corner.Y))]);
            var isOutermost = ring == 4;
            canvas.Line(path, isOutermost ? 2 : 1, Palette.Soft.Fade(isOutermost ? 0.7f : 0.25f));
        }
    }
}
