/*
 * Paints the castle courtyard from back to front: the far pass puts towers over the battlements,
 * the next one a ruined wall, and the last one the floor and urns before the viewer. Both near
 * passes use Roses, at small scales on the wall and large ones on the urns, so a change to it
 * shows at either distance. Many parts are matched only by their coordinates, such as gate and
 * tower or urn and roses, and have to be moved together.
 */
using Engine;

namespace Content.Art;

/// <summary>The courtyard of the empty castle that the meadow shows far away: towers, a broken wall with roses, and flagstones.</summary>
public static class CourtyardArt
{
    public static void DrawFar(FieldBrush b)
    {
        var wall = b.Distant(0.46f);
        // the castle wall
        b.Fill("M-20 540 V338 H20 V316 H60 V338 H100 V316 H140 V338 H180 V316 H220 V338 H260 V316 H300 V338 H340 V316 H380 V338 H420 V316 H460 V338 H860 V316 H900 V338 H940 V316 H980 V338 H1020 V316 H1060 V338 H1100 V316 H1140 V338 H1180 V316 H1220 V338 H1300 V540 Z", wall.Lighter(0.12f));
        // its towers
        foreach (var (x, w, h) in new[] { (96f, 96f, 250f), (430, 76, 190), (560, 190, 290), (806, 84, 210), (1090, 110, 280) })
        {
            // The width decides the kind of tower: 190 gives a roof 133 high and two windows, 96
            // gives a roof of about 115 and one window.
            var hasGate = w > 150; // only the wide one in the middle
            var roofHeight = w * (hasGate ? 0.7f : 1.2f);
            float[] windows = hasGate ? [0.22f, 0.68f] : [0.4f]; // as shares of the width
            b.Fill(Shapes.Box(x, 540 - h, w, h), wall);
            b.Fill(Shapes.Box(x + w * 0.64f, 540 - h, w * 0.36f, h), wall.Mix(wall.Shade(), 0.3f));
            b.Fill(FormattableString.Invariant($"M-12 0 L{w / 2} {-roofHeight} L{w + 12} 0 Z"), x, 540 - h, 1, wall.Mix(Palette.Rose, 0.32f));
            foreach (var share in windows)
            {
                b.Fill(Shapes.Box(x + w * share - 9, 566 - h, 18, 34, 9), Palette.Lemon.Mix(wall, 0.35f));
                b.Light(x + w * share, 582 - h, 40, Palette.Amber);
            }
        }
        // It has to follow the loop, or the tower would cover it. Its x is the middle of the wide
        // tower, 560 + 190 / 2 = 655.
        b.Fill("M-44 0 V-92 C-44 -146 44 -146 44 -92 V0 Z", 655, 540, 1, wall.Shade().Mix(b.Land.Haze, 0.15f)); // the gate
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var stone = b.Land.Hills.Mix(b.Land.Ground, 0.35f);
        // the broken wall
        b.Fill("M-20 606 V530 L40 526 L60 546 L110 540 L126 520 L210 522 L236 556 L300 562 L330 586 L420 590 V606 Z M780 606 L800 580 L870 576 L890 548 L960 544 L976 522 L1080 526 L1096 548 L1160 542 L1180 520 L1300 524 V606 Z", stone);
        for (var i = 0; i < 22; i++) // a few of its stones
        {
            // The jump after the eleventh stone skips the gap in the wall between 420 and 780,
            // where the columns stand. The roses below skip it in the same way.
            var x = i < 11 ? 10 + i * 30 : 880 + (i - 11) * 38;
            b.Fill(Shapes.Box(x, 566 + i % 3 * 13, 22, 8, 2), stone.Mix(stone.Shade(), 0.3f));
        }
        foreach (var (x, height) in new[] { (452f, 120f), (760, 84) }) // broken columns
        {
            b.Shadow(x, 606, 0.9f);
            b.Fill(Shapes.Box(x - 15, 606 - height, 30, height), stone.Lighter(0.25f));
            b.Fill(Shapes.Box(x + 3, 606 - height, 12, height), stone);
            b.Fill(FormattableString.Invariant($"M-24 0 H24 V-12 H-24 Z M-22 {-height} H22 L16 {-height - 14} L4 {-height - 6} L-10 {-height - 16} Z"), x, 606, 1, stone.Mix(stone.Shade(), 0.25f));
        }
        for (var i = 0; i < 16; i++) // roses along both parts of the wall
        {
            var x = i < 8 ? 20 + i * 48 : 850 + (i - 8) * 58;
            Roses(b, x, 598 - i % 3 * 12, 0.6f + i % 2 * 0.2f);
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([300, 640, 980], Palette.Slate.Mix(b.Land.Path, 0.25f));
        for (var row = 0; row < 6; row++) // flagstones, larger towards the viewer
            for (var i = 0; i < 13 - row; i++)
            {
                // The spacing grows by 12 a row and the stone, 92 wide at scale 1, by 92 * 0.13,
                // so the gaps stay about 12 wide. Each row has one stone fewer and still reaches
                // the right edge: 13 * 104 = 1352 in the first, 8 * 164 = 1312 in the last.
                var width = 104 + row * 12f;
                b.Fill("M-46 10 L-42 -12 L40 -14 L46 8 L38 14 L-38 14 Z", (i + row % 2 * 0.5f) * width, 868 + row * 42 + row * row * 4, 1 + row * 0.13f,
                    b.Land.Path.Mix(b.Land.Ground, 0.45f + (i * 5 + row * 3) % 4 * 0.1f));
            }
        for (var i = 0; i < 46; i++)
            b.Tuft(i * 29 + b.Dice.Next(-8, 8), 838 + i % 5 * 44 + b.Dice.Next(-4, 10), 0.6f + i % 5 * 0.15f, b.Shade);
        foreach (var x in new[] { 90f, 1190 }) // urns with roses
        {
            var urn = Palette.Silver.Mix(b.Land.Ground, 0.35f);
            b.Fill("M-44 0 H44 V-16 H20 C20 -34 58 -50 60 -104 H-60 C-58 -50 -20 -34 -20 -16 H-44 Z", x, 1120, 1.3f, urn.Mix(urn.Shade(), 0.4f));
            b.Fill("M-44 0 H-4 V-16 C-20 -40 -30 -60 -30 -104 H-60 C-58 -50 -20 -34 -20 -16 H-44 Z M-66 -104 H66 V-118 H-66 Z", x, 1120, 1.3f, urn);
            // The rim lies between about 967 and 985 (1120 - 118 * 1.3 and 1120 - 104 * 1.3). The
            // roses are drawn after the urn so that their leaves hang over it.
            Roses(b, x - 36, 960, 1.5f);
            Roses(b, x + 40, 956, 1.6f);
        }
    }

    static void Roses(FieldBrush b, float x, float y, float s)
    {
        var leaf = Palette.Leaf.Mix(b.Land.Ground, 0.5f);
        b.Fill("M-44 14 C-56 -8 -36 -28 -20 -24 C-12 -42 16 -42 22 -24 C42 -28 54 -6 42 14 Z", x, y, s, leaf.Mix(leaf.Shade(), 0.3f));
        foreach (var (dx, dy) in new[] { (-24f, -6f), (2, -20), (24, -4), (0, 4) })
        {
            // Ovals are built at their final place, while Fill moves and scales the path text
            // above, so offsets and radii are multiplied by the scale here. At 1.5 the first
            // blossom lies 36 to the left and 9 up.
            b.Fill(Shapes.Oval(x + dx * s, y + dy * s, 9 * s, 8 * s), Palette.Rose.Mix(b.Land.Ground, 0.25f));
            b.Fill(Shapes.Oval(x + (dx - 2) * s, y + (dy - 2) * s, 4 * s, 3.6f * s), Palette.Blush);
        }
    }
}
