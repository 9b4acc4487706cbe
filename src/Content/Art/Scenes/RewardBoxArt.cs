using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The opening chest of the Archive.</summary>
static class RewardBoxArt
{
    /// <param name="t">Time from 0 to 1. The chest trembles until 0.4, then springs open and shines.</param>
    public static void Draw(SKCanvas canvas, float t)
    {
        var open = Ease.Pop((t - 0.42f) / 0.14f);
        open = t < 0.42f ? 0 : open;
        var tremble = t < 0.42f ? MathF.Sin(t * 220) * Ease.In(t / 0.42f) * 4 : 0;
        var squash = t is > 0.36f and < 0.42f ? 0.08f : 0;
        var light = Ease.Clip(open) * (1 - Ease.In((t - 0.86f) / 0.14f));
        canvas.Save();
        canvas.Scale(1 + squash, 1 - squash);
        canvas.RotateDegrees(tremble);
        if (light > 0)
        {
            canvas.Glow(0, -100, 190, Palette.Lemon, 0.9f * light);
            for (var i = 0; i < 9; i++)
            {
                using var ray = Shapes.Polygon(0, new(0, -70), Beyond(-170 + i * 20 - 4), Beyond(-170 + i * 20 + 4));
                canvas.Fill(ray, Palette.Lemon.Fade(0.32f * light));
            }
        }
        if (open > 0)
        {
            var inside = Shapes.Svg("M-90 -78 L-78 -118 H78 L90 -78 Z");
            canvas.Solid(inside, IconMaterial.Night, 7);
            canvas.Fill(inside, Paints.Down(inside.Bounds, Palette.Lemon.Fade(light), Palette.Amber.Fade(light)));
        }
        canvas.At(0, -84 - 40 * open, 0, 1, () =>
        {
            canvas.Scale(1 - 0.12f * open, 1 - 0.3f * open); // the lid leans back
            Lid(canvas);
        });
        for (var i = 0; i < 14 && light > 0; i++)
        {
            var own = Ease.Clip((t - 0.42f - i * 0.012f) / 0.4f);
            var place = Shapes.Polar(-160 + i * 10.5f, 230 * Ease.Out(own));
            using var star = Shapes.Star(place.X, place.Y - 70 + own * own * 90, 11, 4, 4, own * 200);
            if (own is > 0 and < 1)
                canvas.Fill(star, (i % 2 == 0 ? Palette.Lemon : Palette.Sky).Fade(1 - own * own));
        }
        Body(canvas);
        canvas.Restore();

        static SKPoint Beyond(float angle) => Shapes.Polar(angle, 250) + new SKPoint(0, -70);
    }

    static void Lid(SKCanvas canvas)
    {
        canvas.Solid(Shapes.Svg("M-96 8 C-96 -52 -76 -66 -48 -66 H48 C76 -66 96 -52 96 8 Z"), IconMaterial.Water, 9);
        foreach (var x in new[] { -74f, 50 })
            canvas.Solid(Shapes.Box(x, -64, 24, 72, 4), IconMaterial.Gold, 5);
    }

    static void Body(SKCanvas canvas)
    {
        canvas.Solid(Shapes.Svg("M-98 -84 H98 L90 8 H-90 Z"), IconMaterial.Water, 9);
        foreach (var x in new[] { -74f, 50 })
            canvas.Solid(Shapes.Box(x, -82, 24, 88, 4), IconMaterial.Gold, 5);
        canvas.Solid(Shapes.Box(-104, -94, 208, 20, 5), IconMaterial.Gold, 6);
        using var plate = Shapes.Hexagon(0, -66, 58, 5);
        canvas.Solid(plate, IconMaterial.Gold, 7);
        using var stone = Shapes.Hexagon(0, -66, 28, 3);
        canvas.Solid(stone, IconMaterial.Ruby, 5);
    }
}
