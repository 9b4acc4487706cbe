using Engine;

namespace Content.Art;

/// <summary>The tea grove above the town: bamboo, stone lanterns and a waterfall.</summary>
public static class GroveArt
{
    public static void Far(FieldBrush b)
    {
        var rock = b.Distant(0.55f);
        b.Fill("M-20 540 V330 Q80 250 220 300 Q330 200 470 256 Q530 270 548 306 Q640 290 734 306 Q752 262 830 252 Q930 190 1060 260 Q1180 220 1300 300 V540 Z", 0, 0, 1, rock);
        // The waterfall between the rocks
        var water = Palette.Sky.Mix(b.Land.Haze, 0.5f);
        b.Fill("M548 305 Q640 284 734 305 C746 380 744 460 768 540 H514 C538 460 536 380 548 305 Z", 0, 0, 1, water);
        foreach (var (x, y, size) in new[] { (566f, 306f, 1.1f), (588, 340, 0.8f), (610, 302, 1.2f), (636, 330, 0.9f), (660, 300, 1.2f), (686, 346, 0.8f), (712, 304, 1.1f) })
            b.Fill("M0 0 C9 60 8 140 0 200 C-8 140 -9 60 0 0 Z", x, y, size, Palette.Snow.Mix(b.Land.Haze, 0.2f));
    }

    public static void Behind(FieldBrush b)
    {
        for (var i = 0; i < 34; i++)
            if (i is < 11 or > 20)
                Bamboo(b, 8 + i * 39 + b.Dice.Next(-8, 8), 604, 0.86f + b.Dice.NextSingle() * 0.35f, Palette.Leaf.Mix(b.Land.Hills, 0.5f), b.Dice.Next(-4, 5));
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 210f, 660, 1090 })
        {
            // Stone lanterns
            var stone = Palette.Steel.Mix(b.Land.Path, 0.35f);
            b.Fill("M-20 0 V-10 H-9 V-54 H-22 L-16 -62 H16 L22 -54 H9 V-10 H20 V0 Z M-34 -92 L0 -122 L34 -92 Z", x, 650, 1, stone);
            b.Fill(Shapes.Hexagon(x, 650 - 78, 34, 2), Palette.Cream.Mix(Palette.Lemon, b.Hour == Hour.Day ? 0.2f : 0.8f));
            b.Light(x, 650 - 78, 80, Palette.Amber);
        }
        for (var i = 0; i < 40; i++)
            b.Tuft(i * 33 + b.Dice.Next(-8, 8), 836 + b.Dice.Next(-4, 8), 0.7f, b.Shade);
        b.Fill("M-20 960 C200 920 420 1000 640 956 C860 916 1080 996 1300 950 V1120 C1080 1160 860 1080 640 1122 C420 1164 200 1084 -20 1126 Z", 0, 0, 1, Palette.Sky.Mix(Palette.Azure, 0.3f));
        for (var i = 0; i < 9; i++)
            b.Stone(90 + i * 142, 1034 + i % 2 * 26, 1.5f, Palette.Steel.Mix(b.Land.Ground, 0.3f));
        foreach (var x in new[] { 20f, 96, 1180, 1258 })
            Bamboo(b, x, 1275, 1.9f, Palette.Leaf.Mix(b.Land.Ground, 0.25f), x < 600 ? 3 : -3);
    }

    static void Bamboo(FieldBrush b, float x, float y, float s, SkiaSharp.SKColor color, float turn)
    {
        for (var i = 0; i < 6; i++)
            b.Fill(FormattableString.Invariant($"M-5 {-i * 34} V{-i * 34 - 31} H5 V{-i * 34} Z"), x, y, s, i % 2 == 0 ? color : color.Mix(color.Shade(), 0.25f), turn);
        foreach (var (dy, way) in new[] { (-200f, 26f), (-176, -32), (-150, 40), (-120, -24) })
            b.Fill("M0 0 C14 -12 40 -10 54 4 C36 8 14 10 0 0 Z", x - dy * MathF.Sin(turn * MathF.PI / 180) * s, y + dy * s, s, color.Lighter(0.15f), way < 0 ? 180 + way : way);
    }
}
