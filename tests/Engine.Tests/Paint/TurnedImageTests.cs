/*
 * Compares two ways to draw a turned image: with the matrix given to Draw, which may split the
 * image into tiles, and with the matrix set on the canvas, which serves as the reference. Draw
 * returns the raw bytes of a picture, and the test looks at their differences. The average shows
 * whether the images agree as a whole, and the number of large differences whether there are
 * seams.
 */
using SkiaSharp;

namespace Engine.Tests.Paint;

public class TurnedImageTests
{
    /// <summary>Large pictures with a small rotation are drawn in tiles, whose borders must not show.</summary>
    /// <param name="turn">Angle in radians.</param>
    /// <param name="seam">From which difference on, of 255, a pixel counts as part of a seam.</param>
    [TestCase(0.002f)]
    [TestCase(0.01f)]
    [TestCase(0.03f)]
    [TestCase(0.01f, 0.4f, 50, TestName = "A glow shows no grid")]
    [TestCase(0.3f, TestName = "An image turned by a large angle")]
    [TestCase(MathF.PI + 0.01f, TestName = "An image that is upside down")]
    public void A_turned_image_shows_no_seams(float turn, float alpha = 1, int seam = 140)
    {
        using var page = SKSurface.Create(new SKImageInfo(300, 400));
        using SKPaint disc = new() { Color = Palette.Coral.Fade(alpha), IsAntialias = true },
            line = new() { Color = Palette.Cyan.Fade(alpha), StrokeWidth = 7, IsAntialias = true };
        page.Canvas.DrawOval(new(10, 10, 290, 390), disc);
        page.Canvas.DrawLine(150, 20, 150, 380, line);
        using var pixels = page.Snapshot();
        // The numbers belong together: 300 x 400 pixels at 1.25 pixels per unit are 240 x 320
        // units, and the 5 pixels trimmed at the left and top are an offset of 4 units.
        Image image = new("disc", pixels, new(5, 5, 295, 395), Detail: 1.25f) { Offset = new(4, 4), Size = new(240, 320), Anchor = new(100, 300) };
        var (sin, cos) = MathF.SinCos(turn);
        // The anchor is 300 units below the upper edge. Upright, the image reaches from about 31
        // to 351 of the 400 rows; upside down, from 40 to 360.
        var feet = cos > 0 ? 330.7f : 60; // keeps the image within the picture, also upside down
        // Turns around the anchor and then moves it to (180.3, feet). The fractions keep edges
        // from falling on whole pixels.
        SKMatrix place = new(cos, -sin, 180.3f, sin, cos, feet, 0, 0, 1);

        var tiled = Draw(canvas => canvas.Draw(image, place));
        var whole = Draw(canvas =>
        {
            canvas.Concat(place);
            canvas.Draw(image, 0, 0);
        });

        var differences = tiled.Zip(whole, (a, b) => Math.Abs(a - b)).ToArray();
        // Guards against two blank pictures, which would agree perfectly.
        Assert.That(whole.Count(value => value > 0), Is.GreaterThan(100_000), "the image isn't empty");
        Assert.That(differences.Average(), Is.LessThan(1.2));
        // Counts bytes, that is single colour channels. A translucent image differs less at a
        // seam, so its case passes a lower limit of 50.
        Assert.That(differences.Count(difference => difference > seam), Is.LessThan(40), "no seams");
    }

    static byte[] Draw(Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(360, 400));
        draw(surface.Canvas);
        using var picture = surface.Snapshot();
        using var pixels = picture.PeekPixels();
        // The span points into memory of the picture, which is disposed on return, so the bytes
        // are copied.
        return pixels.GetPixelSpan().ToArray();
    }
}
