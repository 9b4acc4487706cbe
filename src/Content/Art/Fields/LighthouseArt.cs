/*
 * Paints a stormy coast in three depths: cliffs and a tower, then the sea behind a wall, then a
 * quay with waves and a wreck. Later paint covers earlier, so the order of the fills is the order
 * of depth, and the public methods have to run as DrawFar, DrawBehindPath, DrawInFrontOfPath.
 * Nothing is stored between calls; everything goes to the brush. Tower draws in local units that a
 * position and a scale place, while Cliffs uses fixed scene coordinates. Many colours are mixed
 * with those of b.Land, which ties the shapes to their surroundings.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The Dark Lighthouse: a tower whose lamp is out, on a cliff in the last light before the storm, and breakers behind a sea wall.</summary>
public static class LighthouseArt
{
    public static void DrawFar(FieldBrush b)
    {
        var rock = b.Distant(1).Mix(Palette.Slate, 0.18f);
        Cliffs(b, rock);
        // The tower and the house are painted before the rock because their feet reach down to
        // about 498 and 504, below its top edge at 492 to 494, and the rock has to hide them.
        Tower(b, 560, 496, 0.54f);
        b.Fill("M-48 4 V-28 L-24 -50 L4 -28 V4 Z M4 4 V-26 H36 V4 Z", 640, 500, 1, b.Distant(0.3f)); // the keeper's house
        b.Fill("M-56 -24 L-24 -56 H42 L50 -22 H4 L-24 -46 L-50 -20 Z", 640, 500, 1, Palette.Slate.Mix(b.Land.Hills, 0.3f));
        b.Fill(Shapes.Box(608, 480, 12, 14, 2), Palette.Lemon);
        b.Light(614, 487, 46, Palette.Amber);
        // the rock below the tower, with grass on top
        b.Fill("M450 560 L476 520 L512 514 L530 494 L700 492 L724 512 L760 518 L790 560 Z", rock);
        b.Fill("M530 494 L700 492 L724 512 L690 508 L640 516 L590 506 L540 512 Z", Palette.Leaf.Mix(rock, 0.6f));
    }

    /// <summary>Cliffs on both sides, and their lit faces.</summary>
    public static void Cliffs(FieldBrush b, SKColor rock)
    {
        b.Fill("M-20 560 V380 L50 368 L92 410 L150 402 L186 440 L262 434 L300 480 L330 560 Z M1010 560 L1050 500 L1086 492 L1120 420 L1176 408 L1204 340 L1300 320 V560 Z", rock.Mix(b.Land.Haze, 0.25f));
        b.Fill("M50 368 L92 410 L84 560 H24 Z M150 402 L186 440 L200 560 H120 Z M1120 420 L1176 408 L1190 560 H1110 Z M1204 340 L1300 320 V560 H1240 Z", rock);
    }

    static void Tower(FieldBrush b, float x, float y, float s)
    {
        var (wall, red) = (Palette.Cream.Mix(b.Land.Hills, 0.3f), Palette.Crimson.Mix(b.Land.Hills, 0.3f));
        // The beam starts at the height of the lamp, 292 up, and comes before the wall so that the
        // tower covers its root. With x 560 and scale 0.54 it ends at 560 + 1500 * 0.54 = 1370,
        // past the cliffs on the right.
        b.Fill("M0 -292 L1500 -620 V-150 Z", x, y, s, Palette.Night.Fade(0.2f)); // a beam of darkness, as the lamp is out
        b.Fill("M-48 4 L-30 -250 H30 L48 4 Z", x, y, s, wall);
        foreach (var bottom in new[] { 0f, -104, -208 }) // red bands, narrower towards the top like the tower
        {
            // The wall narrows from 48 to 30 over 254 units, about 0.071 per unit. At -208 this
            // gives 48 - 14.8 = 33.2, and the band's top, 52 higher, is another 4 narrower.
            var halfWidth = 48 + bottom * 0.071f;
            // Invariant formatting keeps the decimal point; with a decimal comma, 33.232 would
            // turn into two numbers in the path.
            b.Fill(FormattableString.Invariant($"M{-halfWidth} {bottom} L{4 - halfWidth} {bottom - 52} H{halfWidth - 4} L{halfWidth} {bottom} Z"), x, y, s, red);
        }
        b.Fill("M10 4 L6 -250 H30 L48 4 Z", x, y, s, Palette.Night.Fade(0.22f)); // the shaded side
        // the gallery and the roof of the lamp, then its glass with a violet flame
        b.Fill("M-50 -248 H50 V-262 H-50 Z M-52 -284 H-47 V-262 H-52 Z M47 -284 H52 V-262 H47 Z M-52 -286 H52 V-282 H-52 Z M-36 -320 Q0 -376 36 -320 Z M-4 -356 H4 V-382 H-4 Z", x, y, s, Palette.Night);
        b.Fill("M-28 -262 H28 V-322 H-28 Z", x, y, s, Palette.Violet.Mix(Palette.Night, 0.45f));
        b.Fill("M0 -314 C12 -300 14 -284 0 -270 C-14 -284 -12 -300 0 -314 Z", x, y, s, Palette.Lilac);
        b.Light(x, y - 292 * s, 90 * s, Palette.Violet);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var sea = Palette.Teal.Mix(Palette.Navy, 0.4f).Mix(b.Land.Hills, 0.45f);
        b.Fill(Shapes.Box(-20, 528, 1320, 100), sea.Mix(b.Land.Haze, 0.4f), sea); // the sea
        for (var i = 0; i < 12; i++)
            b.Foam(20 + i * 116, 540 + i % 3 * 11, 0.8f, SKColors.White.Fade(0.55f));
        // In each row the foam goes first and the water after it, 8 lower, so the water cuts off
        // the undersides. The second row is shifted by 50, about half of the 98 between clouds.
        foreach (var (row, y) in new[] { 566f, 584 }.Index()) // breakers
        {
            for (var i = 0; i < 14; i++)
                b.Cloud(i * 98 + row * 50, y, 0.2f + (i * 5 + row * 3) % 4 * 0.07f, SKColors.White.Fade(0.7f));
            b.Fill("M-20 0 Q60 -12 140 -2 Q240 10 340 -3 Q450 -14 560 -1 Q670 11 780 -3 Q890 -14 1000 -1 Q1100 10 1300 -3 V60 H-20 Z", 0, y + 8, 1, sea.Mix(b.Land.Haze, 0.2f - row * 0.2f));
        }
        var stone = b.Land.Ground.Mix(b.Land.Hills, 0.35f);
        for (var i = 0; i < 25; i++) // the sea wall
        {
            // Blocks that pass neither test, such as 2, keep this tone. Where both would hold the
            // first wins: 9 % 4 is 1 and 9 % 3 is 0, so block 9 is the lightest.
            var tone = stone.Lighter(0.07f);
            if (i % 4 == 1)
                tone = stone.Lighter(0.16f);
            else if (i % 3 == 0)
                tone = stone;
            b.Fill(Shapes.Box(i * 54 - 20, 592 - i % 3 * 2, 51, 30, 5), tone);
        }
        for (var i = 0; i < 7; i++) // bollards
            b.Fill("M-12 2 V-16 Q-16 -20 -14 -26 H14 Q16 -20 12 -16 V2 Z", 70 + i * 193, 594, 1, Palette.Slate.Mix(stone, 0.35f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([160, 760], Palette.Slate);
        var stone = b.Land.Ground.Mix(b.Land.Path, 0.2f);
        for (var row = 0; row < 2; row++) // the edge of the quay
            for (var i = 0; i < 13; i++)
                b.Fill(Shapes.Box(i * 108 - 40 - row * 54, 836 + row * 36, 104, 33, 6), stone.Mix(b.Shade, row * 0.4f + (i * 5 + row) % 3 * 0.1f));
        // Rows run from far to near, 74 apart, so nearer water is painted over what lies behind
        // it. Navy rises from 0.55 to 0.83 while the tint of the hills falls from 0.35 to 0.15.
        for (var row = 0; row < 5; row++) // breakers
        {
            var sea = Palette.Teal.Mix(Palette.Navy, 0.55f + row * 0.07f).Mix(b.Land.Hills, 0.35f - row * 0.05f);
            for (var i = 0; i < 11; i++)
                b.Cloud(i * 131 + row % 2 * 66, 922 + row * 74, 0.5f + (i * 7 + row * 3) % 5 * 0.09f, SKColors.White.Fade(0.72f));
            b.Wave(936 + row * 74, sea);
        }
        var wood = Palette.Bark.Mix(Palette.Slate, 0.4f);
        b.Fill("M-96 30 L-40 -16 L250 6 L270 40 Z", 300, 946, 1, wood.Darker(0.2f)); // a wreck
        for (var i = 0; i < 5; i++)
            b.Fill("M-8 16 C-30 -40 -20 -84 16 -106 C2 -76 2 -36 9 16 Z", 300 + i * 50, 952, 1.05f - i * 0.1f, wood, turn: 6);
    }
}
