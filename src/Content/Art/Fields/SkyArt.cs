/*
 * Paints the backdrop of a field from back to front: the gradient, stars, aurora, sun or moon,
 * then clouds, so that the clouds lie over the disc. A cave gets the gradient only. One seeded
 * Random passes from the stars to the clouds, so a field gets the same picture whenever it is
 * drawn, and a change in how many numbers the stars take moves the clouds at night. Colors and
 * SunOrMoonX let other code match the sky and its light.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

public static class SkyArt
{
    /// <summary>The gradient of the sky, from the upper edge to the horizon.</summary>
    public static (SKColor Top, SKColor Middle, SKColor Low) Colors(Field field)
    {
        var land = field.Land;
        // A cave returns before the switch, so its colours are the same at every hour.
        if (land.IsCave)
            return (land.Sky, land.Sky.Mix(land.Haze, 0.4f), land.Haze);
        return field.Hour switch
        {
            Hour.Dusk => (Palette.C(0x5A5BB4).Mix(land.Sky, 0.25f), Palette.C(0xD98AB8).Mix(land.Sky, 0.15f), Palette.C(0xFFC98E).Mix(land.Haze, 0.3f)),
            Hour.Night => (Palette.C(0x141B4E), Palette.C(0x2F4392).Mix(land.Sky, 0.08f), Palette.C(0x6F86CE).Mix(land.Haze, 0.14f)),
            _ => (land.Sky, land.Sky.Mix(land.Haze, 0.45f), land.Haze),
        };
    }

    public static void Draw(SKCanvas canvas, Field field)
    {
        var land = field.Land;
        var isNight = field.Hour == Hour.Night;
        var (top, middle, low) = Colors(field);
        var all = new SKRect(0, 0, FieldArt.Size, FieldArt.Size);
        canvas.Fill(all, Paints.Down(new SKRect(0, 0, 1, FieldArt.Horizon), top, middle, low));
        if (land.IsCave)
            return;
        // The seed depends on the length of the name alone, so lands whose names are equally long
        // share the places of their clouds at the same hour.
        var dice = new Random(Seed: land.Name.Length * 7);
        if (isNight)
            DrawStars(canvas, dice);
        if (isNight && land.Weather == Weather.Snow)
            DrawAurora(canvas);
        if (land.Weather != Weather.Rain)
            DrawSunOrMoon(canvas, field.Hour);
        DrawClouds(new(canvas, field, seed: 0), dice); // the brush draws no random numbers here
    }

    static void DrawStars(SKCanvas canvas, Random dice)
    {
        for (var i = 0; i < 110; i++)
        {
            var r = 1.4f + dice.NextSingle() * 3;
            using var star = Shapes.Star(dice.Next((int)FieldArt.Size), dice.Next(430), r * 1.6f, r * 0.5f, 4);
            canvas.Fill(star, SKColors.White.Fade(0.3f + dice.NextSingle() * 0.6f));
        }
    }

    static void DrawClouds(FieldBrush brush, Random dice)
    {
        var isRain = brush.Land.Weather == Weather.Rain;
        var color = brush.Hour switch
        {
            Hour.Day => SKColors.White.Fade(isRain ? 0.35f : 0.5f),
            Hour.Dusk => Palette.C(0xFFD2C4).Fade(isRain ? 0.35f : 0.5f),
            _ => Palette.C(0x8FA2E2).Fade(0.16f),
        };
        for (var i = 0; i < 7; i++)
            brush.Cloud(40 + i * 200 + dice.Next(-50, 50), 120 + dice.Next(0, 260), 0.7f + dice.NextSingle() * 0.9f, color);
        if (isRain)
            for (var i = 0; i < 9; i++) // dark ones at the upper edge
                brush.Cloud(i * 165 + dice.Next(-30, 30), 30 + dice.Next(0, 90), 1.5f + dice.NextSingle(), Palette.Night.Fade(0.26f));
    }

    /// <summary>
    /// One table serves both the disc and SunOrMoonX, so shadows stay in line with a disc that is
    /// moved here.
    /// </summary>
    static (float X, float Y, float Radius, SKColor Color) SunOrMoon(Hour hour) => hour switch
    {
        Hour.Day => (330, 200, 52, Palette.C(0xFFF6D8)),
        Hour.Dusk => (400, 430, 70, Palette.C(0xFFE9B8)),
        _ => (600, 176, 56, Palette.C(0xFFF8E4))
    };

    /// <summary>X of sun or moon. Shadows fall away from it.</summary>
    public static float SunOrMoonX(Hour hour) => SunOrMoon(hour).X;

    static void DrawSunOrMoon(SKCanvas canvas, Hour hour)
    {
        var (x, y, r, color) = SunOrMoon(hour);
        var halo = Rects.Around(x, y, 720, 720);
        // The spot fades to nothing at radius 360, just where the box of 720 ends. A larger radius
        // alone would show the box as a hard edge.
        canvas.Fill(halo, Paints.Spot(x, y, 360, color.Fade(hour == Hour.Night ? 0.35f : 0.6f), color.Fade(0.12f), color.Fade(0)));
        using var disc = Shapes.Oval(x, y, r, r);
        if (hour != Hour.Night)
        {
            canvas.Fill(disc, color);
            return;
        }
        // a crescent: the disc without a smaller one beside its middle
        using var moon = disc.Op(Shapes.Oval(x + 24, y - 14, r * 0.9f, r * 0.9f), SKPathOp.Difference);
        // At r = 56 the cutter has radius 50.4 and its centre lies about 28 away, up and to the
        // right, so it reaches past the disc there and leaves a crescent at the lower left.
        canvas.Fill(moon, color);
    }

    static void DrawAurora(SKCanvas canvas)
    {
        foreach (var (y, color) in new[] { (170f, Palette.Mint), (250, Palette.Orchid), (110, Palette.Sky) })
        {
            using var band = Shapes.Band(new(-60, y + 90), new(400, y - 130), new(800, y + 190), new(1340, y - 30), t => 46 + 20 * MathF.Sin(t * 9));
            canvas.Blur(band, color.Fade(0.26f), 22);
        }
    }
}
