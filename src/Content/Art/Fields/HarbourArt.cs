using Engine;

namespace Content.Art;

/// <summary>Frost Harbour: ships frozen in the ice, a quay of planks, and floes below it.</summary>
public static class HarbourArt
{
    public static void Far(FieldBrush b)
    {
        var ice = b.Distant(0.55f);
        foreach (var (x, w, h, t) in new[] { (90f, 90f, 190f, -5f), (170, 70, 130, 9), (1090, 96, 240, 4), (1180, 74, 160, 12), (1010, 56, 120, -8) })
        {
            b.Fill(FormattableString.Invariant($"M{-w / 2} 60 L{-w / 2} {-h * 0.7f} L0 {-h} L{w / 2} {-h * 0.7f} L{w / 2} 60 Z"), x, 470, 1, ice.Lighter(0.35f), t);
            b.Fill(FormattableString.Invariant($"M{w * 0.12f} 60 L0 {-h} L{w / 2} {-h * 0.7f} L{w / 2} 60 Z"), x, 470, 1, ice, t);
        }
        var hull = b.Distant(0.85f).Mix(Palette.Bark, 0.16f);
        foreach (var (x, s) in new[] { (420f, 1f), (700, 1.25f) })
        {
            b.Fill("M-96 -34 Q0 -14 100 -40 L78 22 H-72 Z M-4 -30 V-200 H3 V-30 Z M-50 -30 V-150 H-45 V-30 Z M46 -34 V-160 H51 V-34 Z", x, 500, s, hull);
            b.Fill("M8 -190 Q56 -150 62 -96 H8 Z M-10 -186 Q-44 -150 -40 -108 H-10 Z M56 -150 Q84 -126 88 -90 H56 Z", x, 500, s, b.Land.Haze.Mix(hull, 0.25f));
            b.Light(x - 80 * s, 500 - 46 * s, 40 * s, Palette.Amber);
        }
    }

    public static void Behind(FieldBrush b)
    {
        for (var i = 0; i < 9; i++)
        {
            var (x, s) = (40 + i * 152 + b.Dice.Next(-30, 30), 0.62f + b.Dice.NextSingle() * 0.26f);
            var wall = Palette.Wine.Mix(b.Land.Hills, i % 2 == 0 ? 0.66f : 0.8f);
            if (i % 3 == 2)
            {
                b.Fill("M-36 -10 L0 -62 L36 -10 Z M-29 -38 L0 -86 L29 -38 Z M-20 -66 L0 -108 L20 -66 Z", x, 596, s, Palette.Teal.Mix(b.Land.Hills, 0.6f));
                continue;
            }
            b.Fill("M-40 6 V-62 L0 -96 L40 -62 V6 Z", x, 596, s, wall);
            b.Fill("M-50 -56 L0 -104 L50 -56 L42 -50 L0 -88 L-42 -50 Z", x, 596, s, SkiaSharp.SKColors.White);
            b.Fill("M-14 -44 H10 V-20 H-14 Z", x, 596, s, Palette.Lemon.Mix(wall, 0.3f));
            b.Light(x, 596 - 32 * s, 44 * s, Palette.Amber);
        }
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 320f, 940 })
            b.Lamp(x, 648, 0.8f, Palette.Slate.Mix(b.Land.Path, 0.2f));
        var plank = Palette.Tan.Mix(b.Land.Ground, 0.45f);
        b.Fill("M-20 838 H1300 V892 H-20 Z", 0, 0, 1, plank);
        for (var i = 0; i < 26; i++)
            b.Fill(Shapes.Box(i * 50 + 22, 838, 4, 54), plank.Mix(plank.Shade(), 0.5f));
        b.Fill("M-20 832 Q60 824 130 834 Q300 822 420 836 Q640 824 800 836 Q1000 824 1300 834 V844 Q900 852 700 844 Q300 854 -20 844 Z", 0, 0, 1,
            SkiaSharp.SKColors.White);
        b.Fill(Shapes.Box(-20, 892, 1320, 400), Palette.Azure.Mix(b.Land.Hills, 0.45f), Palette.Navy.Mix(b.Land.Hills, 0.3f));
        for (var i = 0; i < 14; i++)
        {
            b.Fill("M-9 0 V-78 H9 V0 Z", 40 + i * 98, 960, 1, plank.Mix(plank.Shade(), 0.8f));
            b.Fill(Shapes.Oval(40 + i * 98, 882, 10, 4), SkiaSharp.SKColors.White);
        }
        for (var i = 0; i < 15; i++)
        {
            var (x, y, s) = (60 + i * 271 % 1220, 960 + i * 21, 0.9f + i * 0.09f);
            b.Fill("M-60 10 L-44 -12 L4 -18 L52 -8 L64 12 L20 22 L-30 20 Z", x, y + 6, s, Palette.Sky.Mix(Palette.Azure, 0.3f));
            b.Fill("M-60 6 L-44 -14 L4 -20 L52 -10 L64 8 L20 16 L-30 14 Z", x, y, s, SkiaSharp.SKColors.White.Mix(Palette.Sky, 0.12f));
        }
    }
}
