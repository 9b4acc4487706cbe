using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Backgrounds of screens without a battle.</summary>
public static class Backdrops
{
    /// <summary>The background of summons: hexagons of light around a bright middle.</summary>
    public static void DrawRings(this SKCanvas canvas, SKRect r, float x, float y, float size, SKColor color)
        => canvas.DrawCached(("ring", x - r.Left, y - r.Top, size, color), r, border: 0, static (canvas, box, key) =>
    {
        var (_, middleX, middleY, size, color) = key; // the middle relative to the area, as the cached picture begins at (0, 0)
        canvas.Fill(box, Paints.Down(box, Palette.Midnight, Palette.Panel.Mix(color, 0.12f), Palette.Midnight));
        canvas.Fill(box, Paints.Spot(middleX, middleY, size * 1.1f, color.Fade(0.75f), color.Fade(0.25f), color.Fade(0)));
        DrawRays(canvas, middleX, middleY, size * 1.5f, count: 12, SKColors.White.Fade(0.16f));
        for (var i = 0; i < 4; i++) // each ring is larger, thinner and fainter than the last
        {
            canvas.Save();
            canvas.RotateDegrees(i * 30, middleX, middleY);
            using var ring = Shapes.Hexagon(middleX, middleY, size * (0.85f + i * 0.24f), 8);
            canvas.Blur(ring, color.Fade(0.12f), 8);
            canvas.Line(ring, 3.5f - i * 0.6f, color.Lighter(0.5f).Fade(0.7f - i * 0.13f));
            canvas.Restore();
        }
        DrawSparks(canvas, middleX, middleY, size, count: 60);
    });

    /// <summary>Draws light behind people and darkness around them. The blend modes deepen the land's own colours; plain layers would make them grey.</summary>
    public static void DrawLimelight(this SKCanvas canvas, SKRect r, float x, float y, float reach, SKColor light)
    {
        var dusk = Palette.Violet.Lighter(0.2f);
        canvas.Fill(r, Paints.Spot(x, y, reach, light.Lighter(0.4f).Fade(0.9f), light.Lighter(0.2f).Fade(0)), SKBlendMode.Overlay);
        canvas.Fill(r, Paints.Spot(x, y, reach, dusk.Fade(0), dusk.Fade(0.15f), dusk.Fade(0.85f)), SKBlendMode.Multiply);
    }

    /// <summary>Wedges of light around a point.</summary>
    public static void DrawRays(SKCanvas canvas, float x, float y, float length, int count, SKColor color)
    {
        for (var i = 0; i < count; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 360f / count + 7, x, y);
            using var ray = Shapes.Polygon(1, new(x, y), new(x - length * 0.07f, y - length), new(x + length * 0.07f, y - length));
            canvas.Fill(ray, Paints.Spot(x, y, length, color, color.Fade(0)));
            canvas.Restore();
        }
    }

    /// <summary>Stars with four points, spread around a point.</summary>
    public static void DrawSparks(SKCanvas canvas, float x, float y, float reach, int count)
    {
        var dice = new Random(Seed: 5);
        for (var i = 0; i < count; i++)
        {
            var angle = dice.NextSingle() * MathF.Tau;
            var distance = reach * (0.2f + dice.NextSingle() * 1.2f);
            var size = 2 + dice.NextSingle() * 6;
            using var spark = Shapes.Star(x + MathF.Cos(angle) * distance, y + MathF.Sin(angle) * distance, size, size * 0.25f, 4, round: 0.3f);
            canvas.Fill(spark, SKColors.White.Fade(0.25f + dice.NextSingle() * 0.6f));
        }
    }
}
