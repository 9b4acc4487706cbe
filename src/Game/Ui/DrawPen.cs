using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A canvas that a finger draws on, with a square brush.</summary>
public sealed class DrawPen(int columns, int rows) : PixelPicture(columns, rows)
{
    public static SKColor Pen_Colour = new(255, 237, 20);

    /// <summary>Pixels on each side of the brush's middle.</summary>
    public static int Pen_Width = 2;

    /// <summary>The last point of the stroke; null between two strokes.</summary>
    (int X, int Y)? previous;

    /// <summary>Draws a line from the last point of the stroke to this one, or begins a stroke. A point beside the canvas ends it.</summary>
    public void DrawLine(Vector3 worldpos)
    {
        var at = ToLocal(worldpos);
        // The division comes last. Otherwise a rounding error could move a point into the next pixel.
        var x = (int)MathF.Floor((at.X + Pivot.X * Width) * Columns / Width);
        var y = (int)MathF.Floor((at.Y + Pivot.Y * Height) * Rows / Height);
        if (x < 0 || x >= Columns || y < 0 || y >= Rows)
        {
            DrawEnd();
            return;
        }
        var (fromX, fromY) = previous ?? (x, y);
        var steps = Math.Max(1, Math.Max(Math.Abs(x - fromX), Math.Abs(y - fromY)));
        for (var step = 0; step <= steps; step++)
            Dab(fromX + (x - fromX) * step / steps, fromY + (y - fromY) * step / steps);
        previous = (x, y);
        Show();
    }

    public void DrawEnd() => previous = null;

    public void ResetCanvas()
    {
        DrawEnd();
        Array.Clear(Pixels);
        Show();
    }

    void Dab(int x, int y)
    {
        var (left, right) = (Math.Max(0, x - Pen_Width), Math.Min(Columns - 1, x + Pen_Width));
        for (var row = Math.Max(0, y - Pen_Width); row <= Math.Min(Rows - 1, y + Pen_Width); row++)
            Array.Fill(Pixels, Pen_Colour, row * Columns + left, right - left + 1);
    }
}
