using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A line through points. More points can be added.</summary>
public class Stroke : Node
{
    readonly List<Vector3> points = [];
    readonly SKPaint paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    SKPath? path;

    public SKColor Color { get; set => SetAndRedraw(ref field, value); } = SKColors.White;
    public float Thickness { get; set => SetAndRedraw(ref field, value); } = 1;

    /// <summary>In the object's own units.</summary>
    public IReadOnlyList<Vector3> Points
    {
        get => points;
        set
        {
            Vector3[] taken = [.. value]; // copied, as it may be the list itself
            points.Clear();
            Add(taken);
        }
    }

    public void Add(params ReadOnlySpan<Vector3> more)
    {
        points.AddRange(more);
        path?.Dispose();
        path = null;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        paint.Color = Color.Fade(alpha);
        paint.StrokeWidth = Thickness;
        path ??= Shapes.Open([.. points.Select(point => new SKPoint(point.X, -point.Y))]);
        canvas.DrawPath(path, paint);
    }
}
