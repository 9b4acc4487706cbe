/*
 * Draws the same scene on an ordinary canvas and on a ParallelCanvas that writes into the memory
 * of a second bitmap, then compares the bytes. Begin returns the canvas for a frame, and the
 * pixels are compared after End.
 */
using SkiaSharp;

namespace Engine.Tests.Paint;

public class ParallelCanvasTests
{
    /// <summary>Each core draws a strip of the picture. No border may show between them, also in the second frame that reuses the memory.</summary>
    [Test]
    public void Parallel_drawing_gives_the_same_picture()
    {
        using SKBitmap expected = new(90, 101), parallel = new(90, 101);
        using SKCanvas canvas = new(expected);
        using ParallelCanvas strips = new(parallel.Info, parallel.GetPixels(), parallel.RowBytes);
        // The second colour would reveal remains of the first frame.
        foreach (var color in new[] { SKColors.Orange, SKColors.Navy })
        {
            Draw(canvas, color);
            Draw(strips.Begin(), color);
            strips.End();
            var differences = parallel.Bytes.Zip(expected.Bytes, (a, b) => Math.Abs(a - b));
            Assert.That(differences.Average(), Is.LessThan(0.3), "only antialiasing differs slightly where a strip begins");
        }
    }

    static void Draw(SKCanvas canvas, SKColor color)
    {
        canvas.Clear(SKColors.White);
        using SKPaint paint = new() { Color = color, IsAntialias = true };
        canvas.DrawCircle(45, 50, 39.5f, paint);
        // The cached picture covers 75 of the 101 rows, so that it too can cross the borders of
        // strips.
        canvas.DrawCached("mark", new SKRect(10, 20, 70, 95), border: 4, static (canvas, r, _) => canvas.DrawRect(r, Paints.Paint(Palette.Gold.Fade(0.5f))));
    }
}
