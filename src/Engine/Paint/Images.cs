using SkiaSharp;

namespace Engine;

/// <summary>Draws images.</summary>
public static class Images
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>Draws the image in its own size, its anchor at (x, y).</summary>
    public static void Draw(this SKCanvas canvas, Image image, float x, float y, SKPaint? paint = null)
    {
        var anchor = image.Anchor ?? new(image.Size.Width / 2, image.Size.Height / 2);
        canvas.Draw(image, SKRect.Create(x - anchor.X, y - anchor.Y, image.Size.Width, image.Size.Height), paint);
    }

    /// <summary>Stretches the whole picture over a rectangle; its border keeps its size.</summary>
    public static void Draw(this SKCanvas canvas, Image image, SKRect to, SKPaint? paint = null)
    {
        if (!image.Border.IsEmpty)
        {
            canvas.DrawSliced(image, to, paint);
            return;
        }
        float wide = to.Width / image.Size.Width, high = to.Height / image.Size.Height;
        var part = SKRect.Create(
            to.Left + image.Offset.X * wide, to.Top + image.Offset.Y * high,
            image.Source.Width / image.Detail * wide, image.Source.Height / image.Detail * high);
        canvas.DrawImage(image.Page, image.Source, part, Smooth, paint);
    }

    /// <summary>Nine parts: corners stay as they are, edges stretch along their side. Such images are packed whole.</summary>
    static void DrawSliced(this SKCanvas canvas, Image image, SKRect to, SKPaint? paint)
    {
        var (source, border, detail) = (image.Source, image.Border, image.Detail);
        // Corners shrink together where the place is smaller than they are.
        var fit = MathF.Min(1, MathF.Min(to.Width / (border.Left + border.Right), to.Height / (border.Top + border.Bottom)));
        ReadOnlySpan<float> fromX = [source.Left, source.Left + border.Left * detail, source.Right - border.Right * detail, source.Right];
        ReadOnlySpan<float> fromY = [source.Top, source.Top + border.Top * detail, source.Bottom - border.Bottom * detail, source.Bottom];
        ReadOnlySpan<float> toX = [to.Left, to.Left + border.Left * fit, to.Right - border.Right * fit, to.Right];
        ReadOnlySpan<float> toY = [to.Top, to.Top + border.Top * fit, to.Bottom - border.Bottom * fit, to.Bottom];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (toX[column + 1] > toX[column] && toY[row + 1] > toY[row])
                    canvas.DrawImage(image.Page,
                        new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]),
                        new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]), Smooth, paint);
    }
}
