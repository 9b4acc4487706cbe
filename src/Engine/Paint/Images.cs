using SkiaSharp;

namespace Engine;

public static class Images
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <summary>Draws the image in its own size, with its anchor at (x, y).</summary>
    public static void Draw(this SKCanvas canvas, Image image, float x, float y, SKPaint? paint = null)
    {
        var anchor = image.AnchorOrMiddle;
        canvas.Draw(image, SKRect.Create(x - anchor.X, y - anchor.Y, image.Size.Width, image.Size.Height), paint);
    }

    /// <summary>
    /// Draws a large image that doesn't move, with its anchor at the origin. It is cached in the size of the screen, so later frames only copy it.
    /// </summary>
    public static void DrawStill(this SKCanvas canvas, Image image)
        => canvas.DrawCached(image, image.Bounds, border: 0, static (canvas, r, image) => canvas.DrawImage(image.Pixels, image.Source, r, Smooth));

    /// <summary>How far the picture may be shifted between two neighbouring tiles, in units of the canvas.</summary>
    const float MaxShift = 0.4f;

    const float SmallestTile = 16, LargestTile = 400;

    /// <summary>
    /// Draws the image in its own size through a matrix, with its anchor at the origin. PERF: without a graphics card a rotated picture takes four times as
    /// long as an upright one. A large one that is rotated only a little is therefore drawn in upright tiles, each at the place of its middle.
    /// </summary>
    public static void Draw(this SKCanvas canvas, Image image, SKMatrix place, SKPaint? paint = null)
    {
        var slope = MathF.Max(MathF.Abs(place.SkewX), MathF.Abs(place.SkewY));
        var tileSide = slope > 0 ? MathF.Min(MaxShift / slope, LargestTile) : LargestTile; // the picture shifts by the slope times the side
        var isRotatedTooFar = tileSide < SmallestTile;
        var isMirrored = place.ScaleX <= 0 || place.ScaleY <= 0;
        var hasGraphicsCard = canvas.Context != null;
        if (isRotatedTooFar || isMirrored || !image.Border.IsEmpty || hasGraphicsCard)
        {
            canvas.Save();
            canvas.Concat(place);
            canvas.Draw(image, 0, 0, paint);
            canvas.Restore();
        }
        else
            canvas.DrawInTiles(image, place, tileSide, paint);
    }

    /// <summary>
    /// Divides the screen into tiles. For each it finds the pixel of the picture that belongs to its middle, and copies the upright rectangle around it.
    /// </summary>
    static void DrawInTiles(this SKCanvas canvas, Image image, SKMatrix place, float side, SKPaint? paint)
    {
        if (!place.TryInvert(out var toPicture))
            return;
        var source = image.Source; // in pixels
        var bounds = image.Bounds; // the same part of the picture in units
        var onScreen = place.MapRect(bounds);
        SKPoint pixelsPerScreenUnit = new(source.Width / bounds.Width / place.ScaleX, source.Height / bounds.Height / place.ScaleY);
        // The tiles divide the screen, not the picture: tiles of the rotated picture would leave gaps or overlap, and a glow would show the grid.
        for (var y = onScreen.Top; y < onScreen.Bottom; y += side)
            for (var x = onScreen.Left; x < onScreen.Right; x += side)
            {
                var middle = toPicture.MapPoint(x + side / 2, y + side / 2) - bounds.Location;
                var middlePixelX = source.Left + middle.X * source.Width / bounds.Width;
                var middlePixelY = source.Top + middle.Y * source.Height / bounds.Height;
                var tilePixels = Rects.Around(middlePixelX, middlePixelY, side * pixelsPerScreenUnit.X, side * pixelsPerScreenUnit.Y);
                var existingPixels = SKRect.Intersect(tilePixels, source);
                if (existingPixels.IsEmpty)
                    continue;
                // Where a tile reaches beyond the picture, it gets smaller on the screen too.
                var left = x + (existingPixels.Left - tilePixels.Left) / pixelsPerScreenUnit.X;
                var top = y + (existingPixels.Top - tilePixels.Top) / pixelsPerScreenUnit.Y;
                var right = x + side - (tilePixels.Right - existingPixels.Right) / pixelsPerScreenUnit.X;
                var bottom = y + side - (tilePixels.Bottom - existingPixels.Bottom) / pixelsPerScreenUnit.Y;
                canvas.DrawImage(image.Pixels, existingPixels, new SKRect(left, top, right, bottom), Smooth, paint);
            }
    }

    /// <summary>Stretches the whole picture over a rectangle; its border keeps its size.</summary>
    public static void Draw(this SKCanvas canvas, Image image, SKRect to, SKPaint? paint = null)
    {
        if (!image.Border.IsEmpty)
        {
            canvas.DrawSliced(image, to, paint);
            return;
        }
        float scaleX = to.Width / image.Size.Width, scaleY = to.Height / image.Size.Height;
        var part = SKRect.Create(
            to.Left + image.Offset.X * scaleX, to.Top + image.Offset.Y * scaleY,
            image.Extent.Width * scaleX, image.Extent.Height * scaleY);
        canvas.DrawImage(image.Pixels, image.Source, part, Smooth, paint);
    }

    /// <summary>Nine-slice: corners keep their size, edges stretch along their side. Such images are packed whole.</summary>
    static void DrawSliced(this SKCanvas canvas, Image image, SKRect to, SKPaint? paint)
    {
        var source = image.Source;
        var border = image.Border;
        var detail = image.Detail;
        // If the rectangle is too small for the corners, all of them shrink.
        var fitX = to.Width / (border.Left + border.Right);
        var fitY = to.Height / (border.Top + border.Bottom);
        var fit = MathF.Min(1, MathF.Min(fitX, fitY));
        // The lines that divide the picture (from) and the rectangle (to) into nine parts.
        ReadOnlySpan<float> fromX = [source.Left, source.Left + border.Left * detail, source.Right - border.Right * detail, source.Right];
        ReadOnlySpan<float> fromY = [source.Top, source.Top + border.Top * detail, source.Bottom - border.Bottom * detail, source.Bottom];
        ReadOnlySpan<float> toX = [to.Left, to.Left + border.Left * fit, to.Right - border.Right * fit, to.Right];
        ReadOnlySpan<float> toY = [to.Top, to.Top + border.Top * fit, to.Bottom - border.Bottom * fit, to.Bottom];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (toX[column + 1] > toX[column] && toY[row + 1] > toY[row])
                    canvas.DrawImage(image.Pixels,
                        new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]),
                        new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]), Smooth, paint);
    }
}
