using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The tea grove above the town: bamboo, rows of tea, stone lanterns and a waterfall.</summary>
public static class GroveArt
{
    public static void Far(FieldBrush b)
    {
        var (rock, moss) = (b.Distant(0.62f).Mix(Palette.Steel, 0.2f), b.Distant(0.7f).Mix(Palette.Leaf, 0.35f));
        b.Fill("M-20 540 V300 Q60 246 190 282 Q300 220 410 262 L470 300 L500 540 Z M760 540 L790 292 Q860 240 960 258 Q1060 200 1160 258 Q1240 240 1300 290 V540 Z", 0, 0, 1, rock);
        b.Fill("M120 320 L190 282 L176 540 H96 Z M330 300 L410 262 L430 540 H340 Z M470 300 L500 540 H452 Z M900 300 L960 258 L940 540 H870 Z M1080 290 L1160 258 L1150 540 H1060 Z", 0, 0, 1, rock.Mix(rock.Shade(), 0.4f));
        b.Fill("M-20 300 Q60 246 190 282 Q300 220 410 262 L470 300 L462 318 Q430 296 404 300 Q380 330 350 296 Q300 268 262 306 Q230 338 200 312 Q130 290 90 326 Q40 346 -20 330 Z M790 292 Q860 240 960 258 Q1060 200 1160 258 Q1240 240 1300 290 V322 Q1240 340 1200 300 Q1160 286 1130 322 Q1090 336 1064 292 Q1000 270 966 304 Q930 330 896 300 Q840 290 788 316 Z", 0, 0, 1, moss);
        Waterfall(b, 626, 306);
        var (wood, roof) = (Palette.Bark.Mix(b.Land.Haze, 0.3f), Palette.Coral.Mix(b.Land.Haze, 0.25f)); // a tea house
        b.Fill("M-52 0 V-60 H-44 V0 Z M44 0 V-60 H52 V0 Z M-60 -6 H60 V4 H-60 Z M-48 -30 H48 V-24 H-48 Z", 470, 508, 1, wood);
        b.Fill("M-84 -56 Q-40 -66 -16 -108 H16 Q40 -66 84 -56 Q40 -48 0 -50 Q-40 -48 -84 -56 Z", 470, 508, 1, roof);
        b.Fill("M8 -108 H16 Q40 -66 84 -56 Q50 -50 24 -50 Q20 -86 8 -108 Z", 470, 508, 1, roof.Shade());
        b.Fill(Shapes.Hexagon(470, 466, 20, 2), Palette.Lemon);
        b.Light(470, 466, 50, Palette.Amber);
    }

    /// <summary>Water that falls over a ledge and three stones into spray.</summary>
    static void Waterfall(FieldBrush b, float x, float y)
    {
        var water = Palette.Sky.Mix(b.Land.Haze, 0.35f);
        b.Fill("M-140 10 Q-60 -14 0 -6 Q70 -16 146 6 C152 80 136 150 150 240 H-146 C-132 150 -150 80 -140 10 Z", x, y, 1, water);
        foreach (var (dx, from, to, wide) in new[] { (-112f, 4f, 190f, 9f), (-78, 0, 236, 14), (-36, -2, 150, 8), (-8, -4, 236, 16), (36, -4, 170, 10), (74, -2, 236, 13), (118, 4, 200, 9) })
            b.Fill(FormattableString.Invariant($"M{dx - wide / 2} {from} C{dx - wide} {to * 0.4f} {dx - wide * 0.4f} {to * 0.7f} {dx - wide * 0.7f} {to} Q{dx} {to + 12} {dx + wide * 0.7f} {to} C{dx + wide} {to * 0.7f} {dx + wide * 0.3f} {to * 0.4f} {dx + wide / 2} {from} Z"), x, y, 1, SKColors.White.Fade(0.72f));
        foreach (var (dx, dy, s) in new[] { (-60f, 92f, 1.5f), (54, 128, 1.8f), (-14, 60, 1.1f) })
            b.Stone(x + dx, y + dy, s, b.Land.Hills.Mix(Palette.Steel, 0.35f));
        for (var i = 0; i < 8; i++)
            b.Cloud(x - 168 + i * 48, y + 196 + i * 5 % 3 * 10, 0.5f + i % 3 * 0.12f, SKColors.White.Fade(0.6f));
    }

    public static void Behind(FieldBrush b)
    {
        var leaf = Palette.Leaf.Mix(b.Land.Hills, 0.4f);
        for (var i = 0; i < 34; i++)
            if (i is < 12 or > 21)
                Bamboo(b, 8 + i * 39 + b.Dice.Next(-8, 8), 604, 0.86f + b.Dice.NextSingle() * 0.35f, leaf.Mix(b.Land.Haze, i % 3 * 0.12f), b.Dice.Next(-4, 5));
        for (var i = 0; i < 18; i++) // rows of tea
        {
            b.Cloud(i * 76, 588, 0.42f, leaf.Mix(leaf.Shade(), 0.3f + i % 2 * 0.15f));
            b.Cloud(i * 76 - 4, 584, 0.34f, leaf.Lighter(0.08f));
        }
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

    static void Bamboo(FieldBrush b, float x, float y, float s, SKColor color, float turn)
    {
        for (var i = 0; i < 6; i++)
            b.Fill(FormattableString.Invariant($"M-5 {-i * 34} V{-i * 34 - 31} H5 V{-i * 34} Z"), x, y, s, i % 2 == 0 ? color : color.Mix(color.Shade(), 0.25f), turn);
        foreach (var (dy, way) in new[] { (-200f, 26f), (-176, -32), (-150, 40), (-120, -24) })
            b.Fill("M0 0 C14 -12 40 -10 54 4 C36 8 14 10 0 0 Z", x - dy * MathF.Sin(turn * MathF.PI / 180) * s, y + dy * s, s, color.Lighter(0.15f), way < 0 ? 180 + way : way);
    }
}
