/*
 * Paints the hall in three passes that share one brush: the distant wall, the shelves behind the
 * path, and the floor in front of it. Within a pass, later shapes cover earlier ones, so the order
 * of the statements is the order of depth. Shelf, Coral, Weed and Fish draw the repeated pieces
 * from a position, a size and a colour. Variety comes from remainders of loop counters and seeds,
 * not from chance, so the same calls give the same picture.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The Drowned Archive: a hall of books on the sea floor, with corals on its shelves, fish between them, and light from above.</summary>
public static class ArchiveArt
{
    /// <summary>
    /// Indexed by remainder, so the order decides which book gets which cover. Shelf leaves out the
    /// books whose number divides by 7; with seven covers, its books therefore take entries 1 to 6,
    /// and the first entry appears only in the stacks on the floor.
    /// </summary>
    static readonly SKColor[] Covers = [Palette.Rose, Palette.Amber, Palette.Violet, Palette.Mint, Palette.Cream, Palette.Coral, Palette.Azure];

    /// <summary>
    /// Books reach 41 above the foot of their row whatever this value is, so a smaller one than
    /// that would push them into the row above.
    /// </summary>
    const float RowHeight = 46; // of the shelves

    public static void DrawFar(FieldBrush b)
    {
        var stone = b.Distant(0.45f).Mix(Palette.Cream, 0.1f);
        // the wall, which fades upwards
        b.Fill(Shapes.Box(-20, 170, 1320, 400), stone.Mix(b.Land.Sky, 0.5f).Fade(0), stone.Mix(b.Land.Sky, 0.2f));
        // high shelves along the wall
        foreach (var (x, width, rows) in new[] { (10f, 160f, 4), (238, 204, 4), (524, 232, 1), (838, 204, 4), (1110, 160, 4) })
            Shelf(b, x, 520, width, rows, stone.Mix(Palette.Bark, 0.3f), haze: 0.62f, seed: (int)x);
        // the round window above the middle of the hall
        b.Fill(Shapes.Oval(640, 352, 96, 96), stone.Lighter(0.12f));
        // The smaller pane leaves a rim of 14. The window ends at 352 + 96 = 448, just above the
        // middle shelf, whose single row puts its top at 520 - 46 - 18 = 456.
        b.Fill(Shapes.Oval(640, 352, 82, 82), Palette.Mint.Mix(Palette.Sky, 0.5f).Lighter(0.25f));
        // Each bar is centred on the origin before it is moved, so three bars make six spokes. The
        // hexagons come afterwards and hide the crossing.
        foreach (var turn in new[] { 0, 60, 120 })
            b.Fill(Shapes.Box(-82, -4, 164, 8).Moved(640, 352, 1, turn), stone.Lighter(0.12f));
        b.Fill(Shapes.Hexagon(640, 352, 74, 3), stone.Lighter(0.12f));
        b.Fill(Shapes.Hexagon(640, 352, 56, 3), Palette.Cream.Mix(Palette.Lemon, 0.4f));
        b.Light(640, 352, 170, Palette.Mint);
        // The inner columns fill the gaps between the shelves: the one at 204 covers 174 to 234,
        // between cases that end at 170 and begin at 238.
        foreach (var x in new[] { -20f, 204, 480, 800, 1076, 1300 }) // columns
        {
            b.Fill("M-30 0 V-262 H-42 V-282 H42 V-262 H30 V0 Z M-38 0 V-14 H38 V0 Z", x, 540, 1, stone.Lighter(0.1f));
            b.Fill("M8 0 V-262 H30 V0 Z M-18 0 V-262 H-14 V0 Z", x, 540, 1, stone.Mix(stone.Shade(), 0.4f));
        }
        // A shaft widens from 60 to 250, and lean moves only its foot: the first runs from 300-360
        // at the top to 150-400 below.
        foreach (var (x, lean) in new[] { (300f, -90f), (600, -30), (900, 60) }) // shafts of light
            b.Fill(Shapes.Polygon(0, new(x, -20), new(x + 60, -20), new(x + 190 + lean, 560), new(x - 60 + lean, 560)), b.Land.Haze.Lighter(0.5f).Fade(0.3f), b.Land.Haze.Fade(0));
        // The remainder applies to the whole product, which keeps the heights from 300 to 479:
        // fish 2 gets 194 % 180 = 14 and swims at 314.
        for (var i = 0; i < 11; i++)
            Fish(b, 90 + i * 121, 300 + i * 97 % 180, 0.6f + i % 3 * 0.2f, (i % 3 == 0 ? Palette.Amber : Palette.Sky).Mix(stone, 0.35f), looksLeft: i % 2 == 0);
    }

    /// <summary>Shelves full of books. Their lower left corner is at (x, y).</summary>
    /// <param name="haze">Share of the land's colour in that of the books. It is larger for distant shelves.</param>
    /// <param name="seed">Varies the books.</param>
    static void Shelf(FieldBrush b, float x, float y, float width, int rows, SKColor wood, float haze, int seed)
    {
        // The case reaches 4 below y and 10 above the highest row; the board on top then covers
        // its upper edge.
        b.Fill(Shapes.Box(x, y - rows * RowHeight - 10, width, rows * RowHeight + 14, 5), wood);
        b.Fill(Shapes.Box(x - 6, y - rows * RowHeight - 18, width + 12, 12, 4), wood.Lighter(0.2f));
        for (var row = 0; row < rows; row++)
        {
            b.Fill(Shapes.Box(x + 7, y - (row + 1) * RowHeight, width - 14, RowHeight - 7, 2), wood.Mix(Palette.Night, 0.3f));
            // The seed must not be negative, or the remainder that picks a cover would be a
            // negative index. Adding 3 per row moves the gaps sideways: with seed 10, row 0 lacks
            // book 14 in its fifth place, and row 1 lacks book 14 in its second.
            var book = seed + row * 3;
            for (var left = 9; left < width - 20; left += 12, book++)
                if (book % 7 != 0) // every seventh is missing
                {
                    // From 0 to 8. It lowers the top and shortens the book by the same amount, so
                    // all books stand on the floor of the row, 7 above its lower line.
                    var shorter = book * 5 % 9;
                    b.Fill(Shapes.Box(x + left, y - row * RowHeight - 41 + shorter, 10.5f, 34 - shorter, 2), Covers[book % Covers.Length].Mix(b.Land.Hills, haze));
                }
        }
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var wood = Palette.Bark.Mix(b.Land.Hills, 0.4f);
        foreach (var (i, (x, width, rows)) in new[] { (-30f, 132f, 3), (150, 100, 2), (330, 134, 3), (560, 96, 2), (700, 134, 3), (900, 108, 2), (1060, 134, 3), (1230, 90, 2) }.Index())
        {
            // The seed comes from the index because the first x is -30, which would give a
            // negative seed.
            Shelf(b, x, 600, width, rows, wood, haze: 0.52f, seed: i * 4 + 1);
            // The foot lands inside the top board: with three rows the board spans 444 to 456 and
            // the coral stands at 450.
            Coral(b, x + width * 0.74f, 588 - rows * RowHeight, 0.5f, (i % 2 == 0 ? Palette.Rose : Palette.Amber).Mix(b.Land.Hills, 0.25f));
        }
        b.Fill("M-14 4 L-4 -158 H2 L-8 4 Z M14 4 L24 -158 H30 L20 4 Z M-10 -24 H20 V-30 H-10 Z M-8 -60 H22 V-66 H-8 Z M-6 -96 H24 V-102 H-6 Z M-4 -132 H26 V-138 H-4 Z", 800, 602, 1, wood.Lighter(0.3f)); // a ladder
        foreach (var (x, s) in new[] { (120f, 1f), (290, 0.8f), (500, 1.1f), (676, 0.8f), (1030, 1f), (1206, 0.8f) })
            Weed(b, x, 604, s, Palette.Leaf.Mix(b.Land.Hills, 0.35f));
        foreach (var x in new[] { 276f, 524, 866 }) // stacks of books on the floor
            for (var i = 0; i < 4; i++)
                b.Fill(Shapes.Box(x - 24 + i * 5 % 8, 592 - i * 10, 46 - i * 3, 9, 2), Covers[(i * 3 + (int)x) % Covers.Length].Mix(b.Land.Hills, 0.35f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([240, 700, 1120], Palette.Slate.Mix(b.Land.Path, 0.3f));
        // Odd rows shift by half a slab, and slabs grow towards the viewer. From the second row on
        // they are wider than their spacing, 112 * 1.12 = 125 against 118, so neighbours overlap.
        for (var row = 0; row < 5; row++) // the floor of the hall
            for (var i = 0; i < 12; i++)
                b.Fill("M-56 12 L-50 -14 L48 -14 L56 10 L46 16 H-46 Z", (i + row % 2 * 0.5f) * 118, 862 + row * 46, 1 + row * 0.12f, b.Land.Ground.Mix(b.Shade, 0.25f + (i * 5 + row * 3) % 4 * 0.09f));
        foreach (var (i, (x, y, s)) in new[] { (60f, 930f, 1.5f), (400, 910, 0.9f), (600, 936, 1.2f), (930, 920, 1f), (1210, 936, 1.6f), (200, 1060, 2f), (860, 1080, 2.2f) }.Index())
            Coral(b, x, y, s, (i % 3) switch { 0 => Palette.Rose, 1 => Palette.Amber, _ => Palette.Orchid });
        // Height and size use the same remainder, so weeds that stand lower are also larger: 0.9
        // at 960, 3.0 at 1200.
        for (var i = 0; i < 14; i++)
            Weed(b, 20 + i * 97, 960 + i % 4 * 80, 0.9f + i % 4 * 0.7f, Palette.Leaf.Mix(b.Land.Ground, 0.25f));
        foreach (var (x, y, turn) in new[] { (300f, 916f, -14f), (760, 920, 10), (1080, 910, -6) }) // open books
        {
            // The cover goes first, and the pages on top leave its lower edge visible.
            b.Fill("M-74 6 Q-34 -16 0 2 Q34 -16 74 6 L70 18 Q32 -2 0 16 Q-32 -2 -70 18 Z", x, y, 1, Palette.Wine.Mix(b.Land.Ground, 0.3f), turn);
            b.Fill("M-70 0 Q-34 -22 0 -4 Q34 -22 70 0 L66 12 Q32 -8 0 10 Q-32 -8 -66 12 Z", x, y, 1, Palette.Cream, turn);
            b.Light(x, y - 20, 110, Palette.Mint);
        }
    }

    static void Coral(FieldBrush b, float x, float y, float s, SKColor color)
    {
        // The nearly upright branch is the largest and comes last, in front of the others. Only
        // the one that leans right is darkened.
        foreach (var (turn, size) in new[] { (-38f, 0.8f), (36, 0.85f), (-4, 1.1f) })
            b.Fill("M-6 4 C-6 -14 -8 -20 -16 -28 C-22 -36 -12 -42 -8 -34 C-6 -30 -4 -28 -3 -30 C-4 -42 -6 -50 -2 -56 C4 -58 6 -50 4 -40 C6 -34 8 -36 12 -42 C18 -46 22 -38 16 -32 C8 -22 6 -14 6 4 Z", x, y, s * size, color.Mix(color.Shade(), turn > 0 ? 0.4f : 0), turn);
    }

    static void Weed(FieldBrush b, float x, float y, float s, SKColor color)
    {
        // The offsets grow with s, so the strands keep their spacing relative to their size.
        foreach (var (dx, turn) in new[] { (-8f, -12f), (8, 10), (0, -2) })
            b.Fill("M-6 0 C-14 -22 4 -34 -4 -56 C-10 -72 2 -84 4 -96 C12 -80 4 -70 10 -54 C16 -34 0 -22 6 0 Z", x + dx * s, y, s, color, turn);
    }

    /// <summary>
    /// The shape looks left and is turned, not mirrored. That works because its upper and lower
    /// halves are alike; an eye or a back fin would end up upside down on fish that look right.
    /// </summary>
    static void Fish(FieldBrush b, float x, float y, float s, SKColor color, bool looksLeft)
        => b.Fill("M-26 0 C-14 -14 12 -14 22 0 L36 -11 V11 L22 0 C12 14 -14 14 -26 0 Z", x, y, s, color, turn: looksLeft ? 0 : 180);
}
