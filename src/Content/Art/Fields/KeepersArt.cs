using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The keepers' village near the Dark Lighthouse: narrow slate houses with closed shutters on the steps of a cliff.</summary>
public static class KeepersArt
{
    public static void DrawFar(FieldBrush b)
    {
        var rock = b.Distant(0.7f);
        // the steps of the cliff
        b.Fill("M-20 540 V350 L60 344 L96 372 L220 366 L250 410 L380 402 L420 452 L560 446 L600 486 L700 490 L760 440 L840 434 L870 378 L980 372 L1010 300 L1130 292 L1160 326 L1300 318 V540 Z", rock);
        b.Fill("M60 344 L96 372 L90 540 H40 Z M220 366 L250 410 L244 540 H190 Z M380 402 L420 452 L420 540 H360 Z M840 434 L870 378 L900 540 H850 Z M980 372 L1010 300 L1050 540 H990 Z", rock.Mix(rock.Shade(), 0.35f));
        foreach (var (i, (x, y, s)) in new[] { (96f, 374f, 0.9f), (20, 352, 1.15f), (200, 372, 1.2f), (330, 408, 1), (494, 452, 1), (800, 438, 0.95f), (940, 378, 1.1f), (1120, 296, 1.25f), (1030, 304, 0.95f), (1236, 326, 1.1f) }.Index())
            House(b, x, y, s, kind: i, b.Distant(0.28f), b.Distant(1).Mix(Palette.Slate, 0.3f));
    }

    /// <summary>A house under a slate roof. Few windows are lit, the others have closed shutters.</summary>
    static void House(FieldBrush b, float x, float y, float s, int kind, SKColor wall, SKColor slate)
    {
        // walls, chimney, and the roof with its gable and rows of slates
        b.Fill("M-46 8 V-76 L-12 -140 L22 -76 V8 Z M20 8 V-76 H58 V8 Z", x, y, s, wall);
        b.Fill("M20 8 V-80 H58 V8 Z", x, y, s, wall.Mix(wall.Shade(), 0.4f));
        b.Fill("M30 -120 V-164 H44 V-120 Z M27 -164 H47 V-170 H27 Z", x, y, s, wall.Shade());
        b.Fill("M-12 -150 H40 L68 -68 H22 Z", x, y, s, slate);
        b.Fill("M-14 -152 L-56 -70 L-46 -66 L-12 -132 L16 -68 L28 -68 L-8 -152 Z M8 -118 H51 L53 -112 H10 Z M18 -94 H59 L61 -88 H20 Z", x, y, s, slate.Mix(slate.Shade(), 0.4f));
        foreach (var (i, (dx, dy)) in new[] { (-34f, -66f), (-8, -66), (-21, -104), (-34, -30), (32, -54) }.Index())
        {
            var isLit = (kind + i) % 4 == 0;
            b.Fill(Shapes.Box(x + dx * s, y + dy * s, 17 * s, 23 * s, 2), isLit ? Palette.Lemon.Mix(wall, 0.1f) : slate.Mix(Palette.Teal, 0.4f));
            b.Fill(Shapes.Box(x + (dx + 7.5f) * s, y + dy * s, 2 * s, 23 * s), isLit ? slate : wall); // the bar, or the gap between the shutters
            if (isLit)
                b.Light(x + (dx + 8) * s, y + (dy + 11) * s, 38 * s, Palette.Amber);
        }
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var (wall, wood) = (b.Land.Hills.Mix(b.Land.Ground, 0.45f), Palette.Bark.Mix(b.Land.Hills, 0.6f));
        for (var i = 0; i < 4; i++) // boats that were turned over and serve as sheds
        {
            var x = 150 + i * 320 + b.Dice.Next(-20, 20);
            b.Fill("M-74 6 C-70 -50 -30 -72 0 -72 C30 -72 70 -50 74 6 Z", x, 604, 1.15f, wood);
            b.Fill("M-74 6 C-70 -50 -30 -72 0 -72 C-24 -56 -40 -30 -42 6 Z M-4 -80 H4 V-66 H-4 Z", x, 604, 1.15f, wood.Lighter(0.16f));
            b.Fill("M-14 6 V-32 Q0 -46 14 -32 V6 Z", x, 604, 1.15f, wood.Shade());
        }
        SKColor[] stones = [wall.Lighter(0.12f), wall, wall.Mix(wall.Shade(), 0.2f)];
        for (var i = 0; i < 44; i++) // a wall of loose stones
            b.Fill("M-16 6 C-18 -10 -10 -13 2 -13 C14 -13 18 -6 16 6 Z", i * 30, 606 - i % 2 * 13, 1, stones[i % stones.Length]);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([330, 940], Palette.Slate.Mix(b.Land.Path, 0.15f));
        var rock = b.Land.Hills.Mix(b.Shade, 0.45f);
        // the edge of the cliff, and its rocks
        b.Fill("M-20 868 L80 856 L190 878 L330 860 L470 882 L620 862 L780 880 L930 858 L1080 878 L1200 860 L1300 874 V1288 H-20 Z", rock);
        for (var i = 0; i < 13; i++) // facets of the rock
            b.Fill("M0 0 L44 -10 L30 60 L52 130 L8 190 L-14 90 Z", 10 + i * 104, 900 + i % 3 * 14, 1, i % 2 == 0 ? rock.Lighter(0.1f) : rock.Mix(rock.Shade(), 0.3f));
        for (var i = 0; i < 40; i++) // grass, and heather in every second tuft
        {
            var x = i * 33 + b.Dice.Next(-8, 8);
            var y = 846 + i * 7 % 22f;
            b.Tuft(x, y, 0.9f, b.Shade);
            if (i % 2 == 0)
                for (var bloom = 0; bloom < 4; bloom++)
                    b.Fill(Shapes.Oval(x - 12 + bloom * 8, y - 12 - bloom % 2 * 6, 5, 4.4f), Palette.Orchid.Mix(b.Land.Ground, 0.25f));
        }
        for (var row = 0; row < 5; row++) // breakers
        {
            var sea = Palette.Slate.Mix(b.Land.Hills, 0.5f - row * 0.08f);
            for (var i = 0; i < 12; i++)
                b.Cloud(i * 118 + row % 2 * 60, 924 + row * 70, 0.6f + (i * 7 + row * 3) % 5 * 0.1f, SKColors.White.Fade(0.7f));
            b.Wave(938 + row * 70, sea);
        }
    }
}
