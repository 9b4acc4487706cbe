using SkiaSharp;

namespace Engine;

/// <summary>Draws sprites.</summary>
public static class Sprites
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>Draws the sprite in its own size, its anchor at (x, y).</summary>
    public static void Draw(this SKCanvas canvas, Sprite sprite, float x, float y, SKPaint? paint = null)
    {
        var anchor = sprite.Anchor ?? new(sprite.Size.Width / 2, sprite.Size.Height / 2);
        canvas.Draw(sprite, SKRect.Create(x - anchor.X, y - anchor.Y, sprite.Size.Width, sprite.Size.Height), paint);
    }

    /// <summary>Stretches the whole picture over a rectangle; its border keeps its size.</summary>
    public static void Draw(this SKCanvas canvas, Sprite sprite, SKRect to, SKPaint? paint = null)
    {
        if (!sprite.Border.IsEmpty)
        {
            canvas.DrawSliced(sprite, to, paint);
            return;
        }
        float wide = to.Width / sprite.Size.Width, high = to.Height / sprite.Size.Height;
        var part = SKRect.Create(
            to.Left + sprite.Offset.X * wide, to.Top + sprite.Offset.Y * high,
            sprite.Source.Width / sprite.Detail * wide, sprite.Source.Height / sprite.Detail * high);
        canvas.DrawImage(sprite.Page, sprite.Source, part, Smooth, paint);
    }

    /// <summary>Nine parts: corners stay as they are, edges stretch along their side. Such sprites are packed whole.</summary>
    static void DrawSliced(this SKCanvas canvas, Sprite sprite, SKRect to, SKPaint? paint)
    {
        var (source, border, detail) = (sprite.Source, sprite.Border, sprite.Detail);
        // Corners shrink together where the place is smaller than they are.
        var fit = MathF.Min(1, MathF.Min(to.Width / (border.Left + border.Right), to.Height / (border.Top + border.Bottom)));
        ReadOnlySpan<float> fromX = [source.Left, source.Left + border.Left * detail, source.Right - border.Right * detail, source.Right];
        ReadOnlySpan<float> fromY = [source.Top, source.Top + border.Top * detail, source.Bottom - border.Bottom * detail, source.Bottom];
        ReadOnlySpan<float> toX = [to.Left, to.Left + border.Left * fit, to.Right - border.Right * fit, to.Right];
        ReadOnlySpan<float> toY = [to.Top, to.Top + border.Top * fit, to.Bottom - border.Bottom * fit, to.Bottom];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (toX[column + 1] > toX[column] && toY[row + 1] > toY[row])
                    canvas.DrawImage(sprite.Page,
                        new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]),
                        new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]), Smooth, paint);
    }
}
