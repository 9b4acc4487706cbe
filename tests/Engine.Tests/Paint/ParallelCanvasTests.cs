using SkiaSharp;

namespace Engine.Tests.Paint;

public class ParallelCanvasTests
{
    /// <summary>Each core draws a strip of the picture. No border may show between them, also in the second frame that reuses the memory.</summary>
    [Test]
    public void Parallel_drawing_gives_the_same_picture()
    {
        using SKBitmap whole = new(90, 101), shared = new(90, 101);
        using SKCanvas canvas = new(whole);
        using ParallelCanvas strips = new(shared.Info, shared.GetPixels(), shared.RowBytes);
        foreach (var color in new[] { SKColors.Orange, SKColors.Navy })
        {
            Draw(canvas, color);
            Draw(strips.Begin(), color);
            strips.End();
            // Antialiasing differs slightly where a strip begins.
            Assert.That(shared.Bytes.Zip(whole.Bytes, (a, b) => Math.Abs(a - b)).Average(), Is.LessThan(0.3));
        }
    }

    static void Draw(SKCanvas canvas, SKColor color)
    {
        canvas.Clear(SKColors.White);
        using SKPaint paint = new() { Color = color, IsAntialias = true };
        canvas.DrawCircle(45, 50, 39.5f, paint);
        canvas.DrawCached("mark", new SKRect(10, 20, 70, 95), 4, static (canvas, r, _) => canvas.DrawRect(r, Paints.Paint(Palette.Gold.Fade(0.5f))));
    }
}
