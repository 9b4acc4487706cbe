using Engine;

namespace Content.Art;

/// <summary>Mirror Marsh: water that mirrors the sky, willows, reeds and stepping stones.</summary>
public static class MarshArt
{
    public static void Far(FieldBrush b)
    {
        for (var i = 0; i < 6; i++)
            Willow(b, 60 + i * 240 + b.Dice.Next(-30, 30), 500, 1.3f + b.Dice.NextSingle() * 0.5f, b.Distant(0.5f).Mix(Palette.Leaf, 0.16f + i % 2 * 0.1f));
        b.Fill(Shapes.Box(700, 300, 14, 220), b.Distant(0.8f));
        b.Fill("M-60 20 H60 L40 -30 H-40 Z M-70 -26 L0 -74 L70 -26 Z", 707, 330, 1, b.Distant(0.72f));
        b.Light(707, 322, 54, Palette.Mint);
    }

    public static void Behind(FieldBrush b)
    {
        var (_, middle, low) = SkyArt.Colors(new Field(b.Land, Hour.Day));
        b.Fill(Shapes.Box(-20, 548, 1320, 80), low.Lighter(0.2f), middle);
        for (var i = 0; i < 8; i++)
            b.Fill(Shapes.Oval(70 + i * 170, 574 + i % 3 * 10, 60, 3), SkiaSharp.SKColors.White.Fade(0.7f));
        for (var i = 0; i < 16; i++)
            Reeds(b, i * 84 + b.Dice.Next(-20, 20), 606, 0.8f, b.Land.Hills.Mix(b.Land.Ground, 0.6f));
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 290f, 900 })
            b.Lamp(x, 648, 0.8f, Palette.Bark.Mix(b.Land.Path, 0.25f));
        var (top, middle, low) = SkyArt.Colors(new Field(b.Land, Hour.Day));
        b.Fill(Shapes.Svg("M-20 872 C180 838 340 890 560 862 C800 836 980 892 1300 856 V1300 H-20 Z").Moved(0, 0), middle.Mix(low, 0.3f), top.Mix(middle, 0.4f));
        for (var i = 0; i < 7; i++) // mirrored willows
            b.Fill("M-84 0 Q0 -14 84 0 C90 60 50 96 0 96 C-50 96 -90 60 -84 0 Z", 40 + i * 206, 898, 0.9f + i % 3 * 0.2f, Palette.Leaf.Mix(b.Land.Hills, 0.5f).Fade(0.3f));
        for (var i = 0; i < 20; i++)
            b.Fill(Shapes.Oval(60 + i * 257 % 1240, 890 + i * 19, 50 + i * 4, 2.4f + i * 0.12f), SkiaSharp.SKColors.White.Fade(0.6f));
        for (var i = 0; i < 12; i++)
        {
            var (x, y, s) = (50 + i * 331 % 1220, 910 + i * 28, 0.9f + i * 0.1f);
            b.Fill("M0 0 L34 -8 C30 -22 -34 -22 -34 0 C-34 18 30 18 35 3 Z", x, y, s, Palette.Leaf.Mix(b.Land.Ground, 0.35f));
            if (i % 3 == 0)
                for (var k = 0; k < 5; k++)
                    b.Fill("M0 0 C-7 -4 -6 -14 0 -14 C6 -14 7 -4 0 0 Z", x - 6 * s, y - 6 * s, s * 1.1f, Palette.Blush.Lighter(k % 2 * 0.3f), k * 36 - 72);
        }
        foreach (var x in new[] { 20f, 130, 1150, 1250 })
            Reeds(b, x, 940 + x % 70, 2.4f, b.Shade);
        foreach (var x in new[] { 60f, 1200 })
            Reeds(b, x, 1240, 3.6f, b.Shade.Darker(0.15f));
    }

    static void Reeds(FieldBrush b, float x, float y, float s, SkiaSharp.SKColor color)
    {
        b.Fill("M-14 0 Q-16 -40 -26 -62 Q-10 -40 -8 0 Z M-3 0 Q-4 -50 0 -84 Q4 -50 3 0 Z M8 0 Q12 -40 24 -58 Q16 -30 14 0 Z", x, y, s, color);
        b.Fill("M-4 -66 Q0 -92 4 -66 V-48 H-4 Z", x, y, s, Palette.Bark.Mix(color, 0.4f));
    }

    static void Willow(FieldBrush b, float x, float y, float s, SkiaSharp.SKColor color)
    {
        b.Fill("M-8 20 Q-2 -40 -10 -90 H10 Q6 -40 12 20 Z", x, y, s, color.Mix(color.Shade(), 0.3f));
        b.Fill("M-70 -20 C-84 -110 -40 -140 0 -138 C44 -140 84 -110 72 -16 Q62 -50 54 -60 Q48 -20 40 -4 Q34 -46 24 -62 Q10 -40 4 -30 Q-6 -50 -18 -62 Q-30 -30 -36 -8 Q-44 -46 -52 -58 Q-62 -40 -70 -20 Z",
            x, y, s, color);
        b.Fill("M-66 -44 C-74 -108 -36 -134 -2 -132 C24 -128 26 -96 20 -74 Q12 -92 4 -96 Q-4 -70 -12 -58 Q-18 -84 -26 -92 Q-36 -70 -42 -52 Q-46 -72 -52 -78 Q-62 -62 -66 -44 Z", x, y, s, color.Lighter(0.22f));
    }
}
