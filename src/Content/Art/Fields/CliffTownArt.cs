/*
 * Paints the cliff village in three passes, which share only the brush that is handed in. FieldArt
 * asks a land for its far part, then for what stands behind the path and, once the path is
 * painted, for what lies in front of it. Later fills cover earlier ones, so the order of the
 * statements is the depth of the picture. Lights are the exception: FieldArt draws them after the
 * whole layer, outside the filter that changes the hour.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>A village in the cliffs of Echo Canyon: houses in a hollow of the rock, ladders, awnings and painted pots.</summary>
public static class CliffTownArt
{
    public static void DrawFar(FieldBrush b)
    {
        var rock = b.Distant(0.6f);
        // the cliff with its layers, and the hollow in it
        b.Fill("M300 560 L330 420 L390 400 L410 300 L520 286 L548 236 L760 226 L790 150 L1010 138 L1040 90 L1300 84 V560 Z", rock.Lighter(0.16f));
        b.Fill("M330 420 L390 400 L404 330 L560 304 L800 262 L1040 214 L1300 202 V228 L1040 242 L800 288 L560 330 L420 360 Z M548 236 L760 226 L752 248 L560 258 Z M790 150 L1010 138 L1004 164 L796 176 Z", rock.Mix(rock.Shade(), 0.18f));
        b.Fill("M430 560 C410 420 500 352 640 340 C760 266 1010 246 1120 306 C1210 346 1250 440 1240 560 Z", rock.Mix(rock.Shade(), 0.55f));
        // The upper row comes first, so that the lower row hides its feet. The tint follows from
        // the position: (640, 388) gives 1028 % 3 = 2 and so 0.45 of rock, (836, 322) gives 0 and
        // so 0.25. Moving a house can therefore change its colour.
        foreach (var (x, y, w, h) in new[] { (640f, 388f, 96f, 70f), (748, 360, 76, 100), (836, 322, 104, 130), (952, 344, 84, 110), (1048, 374, 96, 90),
            (520, 436, 92, 80), (618, 428, 110, 80), (740, 414, 88, 100), (842, 430, 116, 90), (970, 420, 92, 100), (1074, 436, 110, 80) })
            House(b, x, y, w, h, Palette.Cream.Mix(rock, 0.25f + (x + y) % 3 * 0.1f));
        foreach (var (x, y, h) in new[] { (736f, 386f, 74f), (946, 366, 84), (1158, 390, 84), (606, 400, 90) })
            Ladder(b, x, y, h, b.Distant(0.9f).Mix(Palette.Bark, 0.4f));
        // a single rock
        b.Fill("M60 540 L84 380 Q140 366 196 378 L226 540 Z", b.Distant(0.42f));
    }

    static void House(FieldBrush b, float x, float y, float w, float h, SKColor wall)
    {
        // the wall, its shaded side, and the edge of the flat roof
        b.Fill(Shapes.Box(x, y, w, h + 20, 5), wall);
        b.Fill(Shapes.Box(x + w * 0.74f, y + 4, w * 0.26f, h + 16), wall.Mix(wall.Shade(), 0.4f));
        b.Fill(Shapes.Box(x - 4, y - 4, w + 8, 10, 4), wall.Lighter(0.35f));
        for (var i = 0; i < 4; i++) // the ends of beams
            b.Fill(Shapes.Oval(x + w * (0.14f + i * 0.2f), y + 15, 3, 3), Palette.Bark.Mix(wall, 0.45f));
        // two windows: by day only the right one is bright, and at dusk a light appears over the left one
        var shutter = Palette.Teal.Mix(wall, 0.3f);
        // Windows are 15 wide on any house but begin at shares of its width. At the narrowest
        // width here, 76, the right one ends at 53 and the shaded side begins at about 56; on a
        // wall narrower than 62.5 they would overlap.
        b.Fill(Shapes.Box(x + w * 0.16f, y + 26, 15, 22, 7), Palette.Lemon.Mix(shutter, 0.9f));
        b.Fill(Shapes.Box(x + w * 0.5f, y + 26, 15, 22, 7), Palette.Lemon.Mix(shutter, 0.1f));
        b.Light(x + w * 0.16f + 7, y + 37, 38, Palette.Amber);
    }

    static void Ladder(FieldBrush b, float x, float y, float h, SKColor wood)
    {
        b.Fill(Shapes.Box(x - 10, y - 12, 4, h + 12, 1), wood);
        b.Fill(Shapes.Box(x + 8, y - 12, 4, h + 12, 1), wood);
        // The height is a float, so the division keeps its fraction: 74 / 13 is about 5.7 and
        // gives six rungs, the last one 65 below the first and still above the foot.
        for (var i = 0; i < h / 13; i++)
            b.Fill(Shapes.Box(x - 10, y + i * 13, 20, 3), wood);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        SKColor[] cloths = [Palette.Coral, Palette.Teal, Palette.Gold];
        for (var i = 0; i < 6; i++) // stalls with pots under a striped awning
        {
            // Awnings are about 120 wide and stalls 222 apart, so the random shift can't make
            // neighbours touch. The dice belong to the brush, which draws the rest of the ground
            // too: another call here changes the random details that follow.
            var x = 80 + i * 222 + b.Dice.Next(-16, 16);
            var cloth = cloths[i % cloths.Length];
            var wood = Palette.Bark.Mix(b.Land.Hills, 0.5f);
            b.Shadow(x, 600, 1);
            b.Fill("M-50 4 V-58 H-45 V4 Z M45 4 V-58 H50 V4 Z M-48 -16 V-23 H48 V-16 Z", x, 598, 1, wood);
            for (var stripe = 0; stripe < 6; stripe++)
                b.Fill("M0 -74 H19 L21 -48 Q11 -38 0 -48 Z", x - 60 + stripe * 20, 598, 1, stripe % 2 == 0 ? cloth.Mix(b.Land.Haze, 0.58f) : b.Land.Haze.Lighter(0.2f));
            // The counter board spans y 575 to 582, so a base at 576 stands on it.
            Pot(b, x - 24, 576, 0.32f, Palette.Coral.Mix(b.Land.Hills, 0.6f));
            Pot(b, x + 14, 576, 0.28f, Palette.Teal.Mix(b.Land.Hills, 0.6f));
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([190, 660, 1110], Palette.Bark.Mix(b.Land.Path, 0.25f));
        var clay = b.Land.Ground.Mix(b.Shade, 0.35f);
        b.Fill(Shapes.Box(-20, 846, 1320, 62), clay.Lighter(0.3f)); // a wall with a painted pattern
        for (var i = 0; i < 22; i++)
        {
            b.Fill("M0 0 L30 -34 L60 0 L60 12 L30 -20 L0 12 Z", i * 60 - 20, 888, 1, Palette.Teal.Mix(clay, 0.25f));
            b.Fill("M20 0 L30 -11 L40 0 L30 11 Z", i * 60 - 20, 890, 1, Palette.Coral.Mix(clay, 0.2f));
        }
        b.Fill(Shapes.Box(-20, 904, 1320, 400), clay, clay.Mix(clay.Shade(), 0.4f)); // the ground below it
        foreach (var (x, y, s, color) in new[] { (96f, 928f, 0.74f, Palette.Coral), (158, 934, 0.58f, Palette.Teal), (420, 930, 0.6f, Palette.Gold), (690, 930, 0.7f, Palette.Teal),
            (748, 936, 0.54f, Palette.Coral), (980, 930, 0.62f, Palette.Gold), (1150, 930, 0.76f, Palette.Coral), (1214, 936, 0.56f, Palette.Teal) })
            Pot(b, x, y, s, color.Mix(b.Land.Ground, 0.2f));
    }

    static void Pot(FieldBrush b, float x, float y, float s, SKColor clay)
    {
        // The whole outline is filled in the shaded colour first, and the next fill leaves only a
        // strip of it on the right. The point (x, y) is the middle of the base, and the pot is 100
        // high at scale 1, so 32 high at 0.32.
        b.Fill("M-20 0 C-58 -24 -56 -70 -22 -84 L-26 -100 H26 L22 -84 C56 -70 58 -24 20 0 Z", x, y, s, clay.Mix(clay.Shade(), 0.45f));
        b.Fill("M-20 0 C-58 -24 -56 -70 -22 -84 L-26 -100 H8 L4 -84 C24 -66 24 -24 -2 0 Z", x, y, s, clay);
        b.Fill("M-47 -52 L-32 -40 L-16 -54 L0 -40 L16 -54 L32 -40 L47 -52 V-42 L32 -30 L16 -44 L0 -30 L-16 -44 L-32 -30 L-47 -42 Z M-25 -92 H25 L23 -86 H-23 Z", x, y, s, Palette.Cream);
    }
}
