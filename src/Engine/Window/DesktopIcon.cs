using SkiaSharp;

namespace Engine;

static class DesktopIcon
{
    /// <summary>
    /// The icon as the desktop expects it: four bytes a pixel, for red, green, blue and opacity. Not in the folder Paint: after a change there, each player's next
    /// start makes all pictures anew.
    /// </summary>
    public static SKBitmap Paint(this IconArt art, int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.Scale(size / 100f);
        art(surface.Canvas);
        SKBitmap pixels = new(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        surface.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        return pixels;
    }
}
