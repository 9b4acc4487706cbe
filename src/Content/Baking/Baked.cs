using System.Runtime.InteropServices;
using System.Security.Cryptography;
using SkiaSharp;

namespace Content.Baking;

/// <summary>The pixels of a picture without its transparent border.</summary>
sealed record Baked(SKBitmap Pixels, int Left, int Top)
{
    /// <summary>Canvas that each thread reuses. A build draws tens of thousands of frames; allocating one for each would cost more than the drawing.</summary>
    [ThreadStatic] static SKBitmap? sheet;

    /// <summary>Draws on a canvas of this size in pixels and keeps the part that isn't transparent, at least one pixel.</summary>
    public static Baked Draw(int width, int height, Action<SKCanvas> draw, bool trim = true)
    {
        var whole = EmptySheet(new(width, height));
        using (var canvas = new SKCanvas(whole))
            draw(canvas);
        var visible = trim ? VisiblePart(whole) : whole.Info.Rect;
        var part = new SKBitmap(new SKImageInfo(visible.Width, visible.Height));
        using var pixels = whole.PeekPixels(); // without a copy; DrawBitmap would first copy all of it
        pixels.ReadPixels(part.Info, part.GetPixels(), part.RowBytes, visible.Left, visible.Top);
        return new(part, visible.Left, visible.Top);
    }

    static SKBitmap EmptySheet(SKImageInfo info)
    {
        if (sheet?.Info.Size == info.Size)
            sheet.Erase(SKColors.Empty);
        else
        {
            sheet?.Dispose();
            sheet = new(info);
        }
        return sheet;
    }

    public string Hash => field ??= Convert.ToHexString(SHA256.HashData(Pixels.GetPixelSpan())) + $"{Pixels.Width},{Left},{Top}";

    /// <summary>Bounds of all pixels that aren't transparent; a single pixel if there are none.</summary>
    static SKRectI VisiblePart(SKBitmap bitmap)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        var (width, height) = (bitmap.Width, bitmap.Height);
        int left = width, top = height, right = 0, bottom = 0;
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            top = Math.Min(top, y);
            bottom = y + 1;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }
        return right > left ? new(left, top, right, bottom) : new(0, 0, 1, 1);
    }
}
