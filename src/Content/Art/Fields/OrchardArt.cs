using Engine;

namespace Content.Art;

/// <summary>Sky Orchard: floating islands with blossoming trees, and only sky below the path.</summary>
public static class OrchardArt
{
    public static void Far(FieldBrush b)
    {
        foreach (var (x, y, s) in new[] { (220f, 330f, 1f), (620, 240, 0.7f), (960, 350, 1.25f), (1200, 220, 0.6f) })
        {
            var earth = b.Distant(0.62f);
            b.Fill("M-110 0 C-90 40 -40 60 -20 110 C0 84 40 66 60 40 C90 36 108 18 112 0 Z", x, y, s, earth.Mix(Palette.Tan, 0.25f));
            b.Fill("M-116 0 Q-60 -22 0 -14 Q70 -24 118 0 Q60 18 0 12 Q-60 20 -116 0 Z", x, y, s, earth.Mix(Palette.Leaf, 0.3f));
            Tree(b, x - 30 * s, y - 6 * s, s * 0.8f, Palette.Blush.Mix(b.Land.Haze, 0.4f));
            Tree(b, x + 44 * s, y - 6 * s, s * 0.6f, Palette.Blush.Mix(b.Land.Haze, 0.5f));
        }
    }

    public static void Behind(FieldBrush b)
    {
        for (var i = 0; i < 11; i++)
            Tree(b, 40 + i * 124 + b.Dice.Next(-16, 16), 594, 0.8f + b.Dice.NextSingle() * 0.3f, Palette.Blush.Mix(b.Land.Hills, i % 3 == 0 ? 0.35f : 0.5f));
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 240f, 1000 })
            b.Lamp(x, 648, 0.8f, Palette.Bark.Mix(b.Land.Path, 0.25f));
        for (var i = 0; i < 40; i++)
            b.Tuft(i * 33, 836 + b.Dice.Next(0, 12), 0.7f, b.Shade);
        b.Fill(Shapes.Svg("M-20 876 C120 900 260 866 420 892 C640 870 800 906 980 880 C1100 872 1200 896 1300 876 V1300 H-20 Z").Moved(0, 0),
            b.Land.Sky.Mix(b.Land.Haze, 0.35f), b.Land.Sky);
        b.Fill("M-20 872 C120 896 260 862 420 888 C640 866 800 902 980 876 C1100 868 1200 892 1300 872 L1260 930 L1180 912 L1120 980 L1010 920 L900 960 L820 918 L700 1000 L610 930 L500 950 L420 912 L300 990 L210 918 L120 950 L50 908 L-20 940 Z",
            0, 0, 1, Palette.Tan.Mix(b.Land.Ground, 0.3f));
        for (var i = 0; i < 12; i++)
            b.Fill("M-3 0 Q-10 30 2 60 Q8 30 4 0 Z", 40 + i * 111, 912, 0.7f + i % 3 * 0.3f, b.Shade);
        for (var i = 0; i < 13; i++)
            b.Cloud(i * 211 % 1300, 1040 + i * 19, 1.1f + i * 0.1f, SkiaSharp.SKColors.White.Fade(0.75f));
    }

    static void Tree(FieldBrush b, float x, float y, float s, SkiaSharp.SKColor bloom)
    {
        b.Shadow(x, y + 4 * s, s);
        b.Fill("M-7 6 Q-2 -20 -16 -46 L-8 -48 Q-2 -36 0 -30 Q6 -40 14 -48 L20 -44 Q8 -24 8 6 Z", x, y, s, Palette.Bark.Mix(bloom, 0.4f));
        b.Fill("M-50 -44 C-62 -66 -40 -84 -28 -80 C-22 -106 18 -108 24 -86 C46 -92 62 -62 46 -46 C30 -30 -34 -30 -50 -44 Z", x, y, s,
            bloom.Mix(bloom.Shade(), 0.35f));
        b.Fill("M-50 -50 C-60 -68 -40 -84 -28 -80 C-22 -106 18 -108 22 -88 C30 -72 14 -56 -6 -56 C-20 -46 -40 -42 -50 -50 Z", x, y, s, bloom);
        foreach (var (dx, dy) in new[] { (-24f, -52f), (8, -66), (30, -54) })
            b.Fill(Shapes.Oval(x + dx * s, y + dy * s, 5 * s, 5.4f * s), Palette.Coral.Mix(bloom, 0.3f));
    }
}
