using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Folds in cloth: tapered dark strokes with a thin light line beside them. Only large figures have them.</summary>
public static class Cloth
{
    /// <param name="folds">Both ends of each fold, and how far it bends aside, as a share of its length.</param>
    public static void Folds(CelPainter cel, SKPath inside, params (float X0, float Y0, float X1, float Y1, float Bend)[] folds)
    {
        if (!cel.Detailed || cel.OutlineOnly)
            return;
        foreach (var (x0, y0, x1, y1, bend) in folds)
        {
            var (dx, dy) = (x1 - x0, y1 - y0);
            var (bendX, bendY) = (-dy * bend, dx * bend); // at right angles to the fold
            // Both ends are pointed. The stroke is widest a little before its middle.
            SKPath Stroke(float width, float shiftX) => Shapes.Band(
                new(x0 + shiftX, y0),
                new(x0 + dx * 0.33f + bendX + shiftX, y0 + dy * 0.33f + bendY),
                new(x0 + dx * 0.66f + bendX + shiftX, y0 + dy * 0.66f + bendY),
                new(x1 + shiftX, y1),
                t => width * MathF.Sin(MathF.PI * MathF.Pow(t, 0.7f)));
            cel.Mark(Stroke(width: 1.1f, shiftX: 0), Palette.Violet.Mix(Palette.Ink, 0.75f).Fade(0.26f), inside);
            cel.Mark(Stroke(width: 0.5f, shiftX: 1.5f), SKColors.White.Fade(0.18f), inside);
        }
    }

    /// <summary>A small button. Only large figures have it.</summary>
    public static void Button(CelPainter cel, SKColor color, SKPoint at)
    {
        if (cel.Detailed)
            cel.Mark(Shapes.Oval(at.X, at.Y, 1.3f, 1.3f), color);
    }
}
