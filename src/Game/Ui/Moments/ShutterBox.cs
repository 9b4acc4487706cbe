using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A sealed chest of the great moments: a hexagonal drum whose lid is a shutter of six blades. Light comes through the seams before it opens.</summary>
public static class ShutterBox
{
    /// <summary>Half the height of the box in the units of the drawings below, in which it is 100 high.</summary>
    const float HalfHeight = 50;

    /// <summary>The number of pictures of the opening lid. PERF: drawing the turned blades in each frame takes five times as long.</summary>
    const int Steps = 6;

    /// <summary>How far the background reaches beyond the screen, so that no gap appears when the picture shakes.</summary>
    const float ShakeMargin = 20;

    static readonly SKRect BoxArea = new(-70, -70, 70, 84);

    static readonly SKRect LidArea = new(-50, -50, 50, 50);

    /// <summary>The seconds at which each picture of an opening lid is first seen, for <see cref="IMoment.PreparedTimes"/>.</summary>
    public static IEnumerable<float> OpeningTimes(float at, float seconds)
        => Enumerable.Range(0, Steps).Select(step => at + seconds * (step + 0.5f) / Steps);

    /// <param name="size">Height of the box.</param>
    /// <param name="leak">How much light comes through the seams.</param>
    /// <param name="open">0 closed, 1 open.</param>
    /// <param name="stretchX">Stretches the box, as <paramref name="stretchY"/> does, for a box that is squeezed or jumps.</param>
    public static void Draw(SKCanvas canvas, float x, float y, float size, int grade, float leak, float open, float stretchX = 1, float stretchY = 1)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 100 * stretchX, size / 100 * stretchY);
        canvas.DrawShared(("box", grade), BoxArea, detail: 3, alpha: 1, static (canvas, key) => Drum(canvas, Palette.Grades[key.grade]));
        var step = (int)(open * Steps);
        if (open < 1)
            canvas.DrawShared(("box lid", step), LidArea, detail: 3, alpha: 1, static (canvas, key) => Blades(canvas, Ease.Both((float)key.step / Steps)));
        if (leak > 0 && open < 0.6f)
            canvas.DrawShared(("box seams", grade), LidArea, detail: 2, alpha: Math.Min(1, leak), static (canvas, key) => Seams(canvas, Palette.Grades[key.grade]));
        canvas.Restore();
    }

    /// <summary>Draws the six blades of the lid. Each turns around its corner to open.</summary>
    static void Blades(SKCanvas canvas, float open)
    {
        const float openAngle = 62; // turns a blade across the edge of the hexagon, so that nothing of it is left inside
        GlowShapes.ClipToHexagon(canvas, 0, 0, 82);
        for (var i = 0; i < 6; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 60);
            canvas.Translate(0, -HalfHeight);
            canvas.RotateDegrees(-openAngle * open);
            canvas.Translate(0, HalfHeight);
            Blade(canvas);
            canvas.Restore();
        }
    }

    static void Seams(SKCanvas canvas, SKColor light)
    {
        for (var i = 0; i < 6; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 60);
            GlowShapes.Streak(canvas, 0, -44, turn: -90, length: 46, width: 12, light, strength: 1);
            GlowShapes.Streak(canvas, 0, -44, turn: -90, length: 46, width: 5, SKColors.White, strength: 1);
            canvas.Restore();
        }
    }

    /// <param name="y">The height at which it is lightest.</param>
    public static void Night(SKCanvas canvas, float y) => canvas.DrawShared(("box night", y), Rects.Screen.Grow(ShakeMargin), detail: 1, alpha: 1, static (canvas, key) =>
    {
        var r = Rects.Screen.Grow(ShakeMargin);
        canvas.Fill(r, Paints.Spot(r.MidX, key.y, 900, Palette.C(0x4C48B8), Palette.C(0x2B2880), Palette.C(0x171650), Palette.C(0x0A0A2C)));
        canvas.Net(r, size: 120, alpha: 0.1f);
    });

    /// <summary>Draws the rim and its depth, and the light inside.</summary>
    static void Drum(SKCanvas canvas, SKColor light)
    {
        using var shadow = Shapes.Hexagon(0, 16, 100, 5);
        using var rim = Shapes.Hexagon(0, 0, 100, 5);
        canvas.Blur(shadow, Palette.Abyss.Fade(0.6f), 4, 4);
        canvas.Line(shadow, 6, Palette.C(0x14103A));
        canvas.Fill(shadow, Paints.Down(shadow.Bounds, Palette.C(0x4A3A8C), Palette.C(0x2A1F60)));
        canvas.Line(rim, 6, Palette.C(0x14103A));
        canvas.Fill(rim, Paints.Down(rim.Bounds, Palette.C(0xFFF3B0), Palette.C(0xF4AE3C), Palette.C(0xB05A20)));
        using var well = Shapes.Hexagon(0, 0, 80, 3);
        canvas.Fill(well, Paints.Spot(0, 0, 42, SKColors.White, light.Lighter(0.6f), light, light.Darker(0.35f)));
        canvas.Line(well, 3, Palette.C(0x5A2A1E));
        for (var i = 0; i < 6; i++)
        {
            var place = Shapes.Polar(i * 60 + 30, 45);
            using var stud = Shapes.Hexagon(place.X * 1.04f, place.Y, 11, 1);
            canvas.Line(stud, 3, Palette.C(0x5A2A1E));
            canvas.Fill(stud, Palette.C(0xFFF0B0));
        }
    }

    /// <summary>Draws a blade of the lid: a sector of a circle around the upper corner of the hexagon. Six of them cover the lid.</summary>
    static void Blade(SKCanvas canvas)
    {
        const float radius = 54; // the edges of the hexagon are 50 long, so the blades overlap a little
        var circle = Rects.Around(0, -HalfHeight, 2 * radius, 2 * radius);
        using var path = new SKPathBuilder();
        path.MoveTo(0, -HalfHeight);
        // From a little above the edge of the hexagon, which is at 30 degrees, to straight down, at 90.
        path.ArcTo(circle, startAngle: 24, sweepAngle: 66, forceMoveTo: false);
        path.Close();
        using var blade = path.Detach();
        canvas.Fill(blade, Paints.Across(new(-4, -50, 46, 0), Palette.C(0x8C9CEC), Palette.C(0x4E5CC0), Palette.C(0x2A2F86)));
        canvas.DrawLine(0, -HalfHeight, 0, 6, Paints.Paint(Palette.C(0x141442), 2.4f));
        canvas.DrawLine(2, -HalfHeight, 2, 4, Paints.Paint(SKColors.White.Fade(0.5f), 1));
        canvas.Fill(Shapes.Svg("M3 -40 L5 -8 L9 -10 L7 -40 Z"), SKColors.White.Fade(0.35f));
    }
}
