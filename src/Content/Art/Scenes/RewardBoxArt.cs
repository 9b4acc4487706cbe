using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The opening chest of the Archive.</summary>
static class RewardBoxArt
{
    /// <summary>Bounds of all that it draws, relative to its feet.</summary>
    internal static readonly SKRect Bounds = new(-200, -300, 200, 40);

    /// <summary>How far the rays and the stars reach. They fade out on the way.</summary>
    const float Reach = 200;

    const float OpensAt = 0.42f, OpeningTime = 0.14f;

    /// <param name="t">Time from 0 to 1. The chest trembles until <see cref="OpensAt"/>, then springs open and shines.</param>
    public static void Draw(SKCanvas canvas, float t)
    {
        var isClosed = t < OpensAt;
        var lidLift = isClosed ? 0 : Ease.Pop((t - OpensAt) / OpeningTime); // 0 closed, 1 open; in between it springs a little beyond 1
        var tremble = isClosed ? MathF.Sin(t * 220) * Ease.In(t / OpensAt) * 4 : 0;
        var squash = t is > 0.36f and < OpensAt ? 0.08f : 0; // just before it opens
        const float fadesFrom = 0.86f, fading = 0.14f;
        var light = Ease.Clamp(lidLift) * (1 - Ease.In((t - fadesFrom) / fading));
        canvas.Save();
        canvas.Scale(1 + squash, 1 - squash);
        canvas.RotateDegrees(tremble);
        if (light > 0)
        {
            canvas.Glow(0, -120, 160, Palette.Lemon, 0.9f * light);
            for (var i = 0; i < 9; i++) // rays
            {
                var angle = -170 + i * 20;
                using var ray = Shapes.Polygon(0, new(0, -70), RayEnd(angle - 4), RayEnd(angle + 4));
                canvas.Fill(ray, Paints.Spot(0, -70, Reach, Palette.Lemon.Fade(0.6f * light), Palette.Lemon.Fade(0)));
            }
        }
        if (lidLift > 0)
        {
            var inside = Shapes.Svg("M-90 -78 L-78 -118 H78 L90 -78 Z");
            canvas.Solid(inside, IconMaterial.Night, 7);
            canvas.Fill(inside, Paints.Down(inside.Bounds, Palette.Lemon.Fade(light), Palette.Amber.Fade(light)));
        }
        canvas.At(0, -84 - 40 * lidLift, turn: 0, scale: 1, () =>
        {
            canvas.Scale(1 - 0.12f * lidLift, 1 - 0.3f * lidLift); // the lid leans back
            DrawLid(canvas);
        });
        var starCount = light > 0 ? 14 : 0;
        for (var i = 0; i < starCount; i++) // stars that fly out one after the other, and fall a little
        {
            var flown = Ease.Clamp((t - OpensAt - i * 0.012f) / 0.4f);
            if (flown is 0 or 1)
                continue;
            var place = Shapes.Polar(-160 + i * 10.5f, Reach * Ease.Out(flown));
            using var star = Shapes.Star(place.X, place.Y - 70 + flown * flown * 90, 11, 4, 4, turn: flown * 200);
            var color = i % 2 == 0 ? Palette.Lemon : Palette.Sky;
            canvas.Fill(star, color.Fade(1 - flown * flown));
        }
        DrawBody(canvas);
        canvas.Restore();

        static SKPoint RayEnd(float angle) => Shapes.Polar(angle, Reach) + new SKPoint(0, -70);
    }

    static void DrawLid(SKCanvas canvas)
    {
        canvas.Solid(Shapes.Svg("M-96 8 C-96 -52 -76 -66 -48 -66 H48 C76 -66 96 -52 96 8 Z"), IconMaterial.Water, 9);
        foreach (var x in new[] { -74f, 50 }) // fittings
            canvas.Solid(Shapes.Box(x, -64, 24, 72, 4), IconMaterial.Gold, 5);
    }

    static void DrawBody(SKCanvas canvas)
    {
        canvas.Solid(Shapes.Svg("M-98 -84 H98 L90 8 H-90 Z"), IconMaterial.Water, 9);
        foreach (var x in new[] { -74f, 50 }) // fittings
            canvas.Solid(Shapes.Box(x, -82, 24, 88, 4), IconMaterial.Gold, 5);
        canvas.Solid(Shapes.Box(-104, -94, 208, 20, 5), IconMaterial.Gold, 6); // rim
        using var plate = Shapes.Hexagon(0, -66, 58, 5);
        canvas.Solid(plate, IconMaterial.Gold, 7);
        using var stone = Shapes.Hexagon(0, -66, 28, 3);
        canvas.Solid(stone, IconMaterial.Ruby, 5);
    }
}
