using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Folds in cloth: tapered dark strokes with a thin light line beside them. Only large figures have them.</summary>
public static class Cloth
{
    public static void Folds(CelPainter cel, SKPath inside, params (float X0, float Y0, float X1, float Y1, float Bend)[] folds)
    {
        if (!cel.Detailed || cel.Silhouette)
            return;
        foreach (var (x0, y0, x1, y1, bend) in folds)
        {
            var (dx, dy) = (x1 - x0, y1 - y0);
            var (bx, by) = (-dy * bend, dx * bend);
            SKPath Crease(float width, float off) => Shapes.Band(new(x0 + off, y0), new(x0 + dx * 0.33f + bx + off, y0 + dy * 0.33f + by),
                new(x0 + dx * 0.66f + bx + off, y0 + dy * 0.66f + by), new(x1 + off, y1), t => width * MathF.Sin(MathF.PI * MathF.Pow(t, 0.7f)));
            cel.Mark(Crease(1.1f, 0), Palette.Violet.Mix(Palette.Ink, 0.75f).Fade(0.26f), inside);
            cel.Mark(Crease(0.5f, 1.5f), SKColors.White.Fade(0.18f), inside);
        }
    }

    /// <summary>A row of small stitches or beads along a hem.</summary>
    public static void Beads(CelPainter cel, SKColor color, params (float X, float Y)[] at)
    {
        if (!cel.Detailed)
            return;
        foreach (var (x, y) in at)
            cel.Mark(Shapes.Oval(x, y, 1.3f, 1.3f), color);
    }
}
