using Engine;
using SkiaSharp;

namespace Content.Reveals;

/// <summary>Draws the sea behind a summon: sky, clouds and waves in flat shapes like cut paper, symmetric about the middle.</summary>
static class SeaArt
{
    const float HorizonY = 800;

    /// <summary>Positions and heights of the eight lighthouses on the horizon.</summary>
    static readonly (float X, float Height)[] Towers = [(40, 128), (128, 92), (206, 64), (274, 44), (446, 44), (514, 64), (592, 92), (680, 128)];

    static readonly SKRect Screen = new(0, 0, 720, 1280);

    /// <param name="IsMorning">Whether the sun is up and the lighthouses burn.</param>
    readonly record struct Air(SKColor Zenith, SKColor Sky, SKColor Glow, SKColor Water, bool IsMorning = false);

    public static void Night(SKCanvas canvas)
        => Draw(canvas, new(Palette.C(0x0A0E2C), Palette.C(0x1B2458), Palette.C(0x37408C), Palette.C(0x141B48)));

    /// <summary>The sea behind the eleven cards of a large summon.</summary>
    public static void Evening(SKCanvas canvas)
        => Draw(canvas, new(Palette.C(0x0A0E2C), Palette.C(0x232A6C), Palette.C(0x4B4AA6), Palette.C(0x141B48)));

    /// <summary>The sea in the light of a grade.</summary>
    public static void Lit(SKCanvas canvas, int stars) => Draw(canvas, stars switch
    {
        >= 5 => new(Palette.C(0x5B2E86), Palette.C(0xE0627E), Palette.C(0xFFD98A), Palette.C(0x8C3B6E), IsMorning: true),
        4 => new(Palette.C(0x1D0E4A), Palette.C(0x5A2FAE), Palette.C(0xD98BFF), Palette.C(0x3B1B7E)),
        _ => new(Palette.C(0x0B1C4E), Palette.C(0x1F5CA8), Palette.C(0x8BE6FF), Palette.C(0x123C7E)),
    });

    static void Draw(SKCanvas canvas, Air air)
    {
        var (zenith, sky, glow, _, isMorning) = air;
        canvas.Fill(Screen, Paints.Down(new(0, 0, 720, HorizonY), zenith, zenith.Mix(sky, 0.45f), sky, glow));
        DrawStars(canvas, glow);
        // The halo: nested hexagons in one flat colour, like the glass of the lantern.
        canvas.Save();
        canvas.ClipRect(new(0, 0, 720, HorizonY));
        for (var i = 5; i > 0; i--)
        {
            using var halo = Shapes.Hexagon(360, HorizonY - 40, 250 + i * 210, 20);
            canvas.Fill(halo, glow.Lighter(0.15f).Fade(0.11f));
        }
        canvas.Restore();
        if (isMorning)
            DrawSun(canvas);
        for (var row = 0; row < 3; row++)
        {
            var color = sky.Mix(glow, 0.55f - row * 0.2f).Mix(zenith, row * 0.22f);
            foreach (var side in new[] { -1, 1 })
                DrawCloud(canvas, x: 360 + side * (330 - row * 6), y: HorizonY - 190 + row * 72, scale: 1.1f + row * 0.22f, side, color, rim: glow.Lighter(0.4f));
        }
        foreach (var (x, height) in Towers)
            DrawTower(canvas, x, height, zenith.Mix(sky, 0.35f).Darker(0.25f), isLit: isMorning);
        DrawWaves(canvas, air);
        // darker corners
        canvas.Fill(Screen, Paints.Spot(360, 640, 860, SKColors.White, SKColors.White, zenith.Lighter(0.35f)), SKBlendMode.Multiply);
    }

    static void DrawStars(SKCanvas canvas, SKColor glow)
    {
        for (var i = 0; i < 70; i++)
        {
            float x = i * 211 % 720, y = i * 137 % 560; // without visible order
            var size = 1.2f + i % 5 * 0.7f;
            var isBright = i % 7 == 0;
            using var star = Shapes.Star(x, y, isBright ? size * 2.6f : size, size * 0.5f, 4);
            canvas.Fill(star, glow.Lighter(0.6f).Fade((0.25f + i % 4 * 0.17f) * (1 - y / 640))); // paler towards the horizon
        }
    }

    static void DrawSun(SKCanvas canvas)
    {
        using var sun = Shapes.Hexagon(360, HorizonY - 20, 250, 16);
        canvas.Blur(sun, Palette.C(0xFFF3B8).Fade(0.8f), 26);
        canvas.Fill(sun, Paints.Down(sun.Bounds, Palette.C(0xFFFDEB), Palette.C(0xFFE590)));
    }

    static void DrawWaves(SKCanvas canvas, Air air)
    {
        var (glow, water) = (air.Glow, air.Water);
        var sea = new SKRect(0, HorizonY, 720, 1280);
        canvas.Fill(sea, Paints.Down(sea, water.Mix(glow, 0.6f), water, water.Darker(0.45f), Palette.Abyss.Mix(water, 0.25f)));
        for (var i = 0; i < 9; i++) // rows of waves, longer and higher towards the viewer
        {
            var y = HorizonY + 6 + i * i * 5.2f + i * 9;
            var length = 46 + i * 15f;
            var swell = 2.5f + i * 1.5f;
            using var builder = new SKPathBuilder();
            builder.MoveTo(-10, 1290);
            builder.LineTo(-10, y);
            var shift = i * 23 % length; // each row begins elsewhere
            for (var x = -10 - shift; x < 760; x += length)
            {
                builder.QuadTo(x + length * 0.3f, y - swell, x + length * 0.62f, y - swell * 2.1f);
                builder.QuadTo(x + length * 0.72f, y + swell * 0.2f, x + length, y);
            }
            builder.LineTo(760, 1290);
            builder.Close();
            using var wave = builder.Detach();
            // crests that shine in the middle
            canvas.Line(wave, 1.6f + i * 0.2f, Paints.Spot(360, y, 420, glow.Lighter(0.35f).Fade(0.62f - i * 0.05f), glow.Fade(0)));
            canvas.Fill(wave, Paints.Down(new(0, y, 720, y + 70 + i * 12), water.Mix(glow, 0.34f - i * 0.03f).Fade(0.75f),
                water.Darker(0.25f + i * 0.05f).Fade(0.55f)));
        }
    }

    /// <param name="side">-1 mirrors it.</param>
    static void DrawCloud(SKCanvas canvas, float x, float y, float scale, int side, SKColor color, SKColor rim)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(side * scale, scale);
        var path = Shapes.Svg("M-170 40 C-150 18 -120 22 -108 8 C-96 -18 -58 -20 -44 -4 C-34 -46 26 -56 44 -16 C64 -36 108 -28 112 2 C140 -4 170 16 190 40 Z");
        canvas.Fill(path, Paints.Down(path.Bounds, color.Mix(rim, 0.25f), color, color.Fade(0.55f)));
        canvas.Inside(path, () => canvas.Line(path, 5, rim.Fade(0.4f)));
        canvas.Restore();
    }

    static void DrawTower(SKCanvas canvas, float x, float height, SKColor color, bool isLit)
    {
        var halfWidth = height * 0.13f;
        using var shaft = Shapes.Polygon(1, new(x - halfWidth, HorizonY - height * 0.62f), new(x + halfWidth, HorizonY - height * 0.62f),
            new(x + halfWidth * 1.7f, HorizonY + 3), new(x - halfWidth * 1.7f, HorizonY + 3));
        canvas.Fill(shaft, color);
        using var head = Shapes.Hexagon(x, HorizonY - height * 0.78f, height * 0.36f, 1);
        if (isLit)
            canvas.Blur(head, Palette.C(0xFFF0B0), height * 0.1f);
        canvas.Fill(head, isLit ? Palette.C(0xFFF7D0) : color.Lighter(0.1f));
        canvas.Line(head, height * 0.035f, color);
        using var roof = Shapes.Polygon(1, new(x, HorizonY - height * 1.1f), new(x + halfWidth * 1.7f, HorizonY - height * 0.9f),
            new(x - halfWidth * 1.7f, HorizonY - height * 0.9f));
        canvas.Fill(roof, color);
    }
}
