using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>A picture that is set pixel by pixel and stretched over the object.</summary>
public class PixelPicture(int columns, int rows) : Node
{
    readonly SKPaint paint = new();
    SKImage? picture;

    public int Columns => columns;
    public int Rows => rows;

    /// <summary>Row by row, beginning with the lowest. Changes are drawn after <see cref="Show"/>.</summary>
    public SKColor[] Pixels { get; } = new SKColor[columns * rows];

    public void Show()
    {
        var flipped = new SKColor[Pixels.Length];
        for (var row = 0; row < rows; row++)
            Pixels.AsSpan(row * columns, columns).CopyTo(flipped.AsSpan((rows - 1 - row) * columns));
        picture?.Dispose();
        // SKColor is stored as blue, green, red and alpha.
        SKImageInfo unpremultiplied = new(columns, rows, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        using var raw = SKImage.FromPixelCopy(unpremultiplied, MemoryMarshal.AsBytes(flipped.AsSpan()));
        // Premultiplied, otherwise pixels beside transparent ones get a dark edge when they are stretched.
        using SKBitmap premultiplied = new(unpremultiplied.WithAlphaType(SKAlphaType.Premul));
        raw.ReadPixels(premultiplied.Info, premultiplied.GetPixels());
        picture = SKImage.FromBitmap(premultiplied);
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (picture == null)
            return;
        paint.Color = SKColors.White.Fade(alpha);
        canvas.DrawImage(picture, Box, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
