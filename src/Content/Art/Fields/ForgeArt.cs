/*
 * Paints a forge in three layers, one for each public method: the hall with its furnaces, the row
 * behind the path, and the floor in front of it. Nothing is kept here between calls. Everything
 * goes to the brush, where a later shape covers an earlier one, so the order of statements is the
 * order of depth. Calls to Light only store glows, which appear when DrawLights runs on the same
 * brush. No dice are used, so the seed moves nothing here.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The forge of the Ember Mines, where lanterns are made: furnaces, a crucible on chains, anvils, and a channel of melted brass.</summary>
public static class ForgeArt
{
    public static void DrawFar(FieldBrush b)
    {
        var iron = b.Distant(0.8f).Mix(Palette.Night, 0.4f);
        foreach (var x in new[] { 60f, 460, 840, 1220 }) // columns that open into arches
            b.Fill("M-26 560 V250 Q-30 130 -190 60 V30 H190 V60 Q30 130 26 250 V560 Z", x, 0, 1, iron);
        // Comes after the columns because it hides their upper ends: the arches stop at y 60, and
        // the first two leave a gap from x 250 to 270, while the girder reaches down to 90.
        b.Fill(Shapes.Box(-20, -20, 1320, 110), iron.Darker(0.3f)); // a girder with rivets
        for (var i = 0; i < 22; i++)
            b.Fill(Shapes.Oval(10 + i * 60, 74, 6, 6), iron.Lighter(0.25f));
        foreach (var (x, s) in new[] { (255f, 1f), (1030, 1.15f) })
            Furnace(b, x, 474, s);
        Crucible(b, 650, 290);
    }

    /// <summary>
    /// The chimney rises 420 * s above y. At y 474 and scale 1 it ends at 54, in front of the
    /// girder, whose lower edge is at 90; a much smaller scale would leave it ending in the air.
    /// </summary>
    static void Furnace(FieldBrush b, float x, float y, float s)
    {
        var brick = b.Distant(0.6f).Mix(Palette.Coral, 0.42f);
        b.Fill("M-120 20 C-124 -90 -70 -150 -40 -180 V-420 H40 V-180 C70 -150 124 -90 120 20 Z", x, y, s, brick);
        b.Fill("M20 -420 H40 V-180 C70 -150 124 -90 120 20 H70 C80 -90 40 -150 20 -180 Z", x, y, s, brick.Mix(brick.Shade(), 0.4f));
        // iron bands, and the fire in the mouth
        b.Fill("M-48 -196 H48 V-180 H-48 Z M-112 -76 H112 V-62 H-112 Z", x, y, s, Palette.Slate.Mix(brick, 0.3f));
        b.Fill("M-60 20 V-8 C-60 -72 60 -72 60 -8 V20 Z", x, y, s, Palette.Amber);
        b.Fill("M-42 20 C-52 -10 -30 -16 -24 -34 C-14 -26 -10 -20 -6 -14 C0 -34 10 -42 18 -48 C20 -30 34 -20 42 20 Z", x, y, s, Palette.Lemon);
        b.Light(x, y - 14 * s, 190 * s, Palette.Amber);
    }

    /// <summary>A crucible on two chains, which pours melted brass.</summary>
    static void Crucible(FieldBrush b, float x, float y)
    {
        var iron = Palette.Slate.Mix(b.Land.Hills, 0.3f);
        // Wide and narrow links alternate, as if seen from the front and from the side. Their
        // centres climb from y - 56 to y - 232, which is 58 here, so the last link lies on the
        // girder.
        foreach (var dx in new[] { -74f, 74 })
            for (var link = 0; link < 9; link++)
                b.Fill(Shapes.Oval(x + dx, y - 56 - link * 22, link % 2 == 0 ? 7 : 3.4f, 13), iron.Lighter(0.15f));
        b.Fill("M66 -44 C92 -40 92 0 88 260 H76 C78 20 76 -20 60 -24 Z", x, y, 1, Palette.Lemon);
        // Drawn over the stream to cover its start. The lit part below needs the same turn, or it
        // would slip off the vessel.
        b.Fill("M-84 -50 H84 L64 44 Q58 66 34 66 H-34 Q-58 66 -64 44 Z", x, y, 1, iron, turn: 10);
        b.Fill("M-84 -50 H-40 L-30 66 Q-58 66 -64 44 Z M-92 -60 H92 V-44 H-92 Z", x, y, 1, iron.Lighter(0.2f), turn: 10);
        b.Light(x + 80, y - 20, 110, Palette.Amber);
        b.Light(x + 82, y + 220, 170, Palette.Amber);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var iron = Palette.Slate.Mix(b.Land.Hills, 0.4f);
        for (var i = 0; i < 7; i++)
        {
            var x = 50 + i * 196;
            if (i % 2 == 0)
                Anvil(b, x, 600, 0.72f, iron);
            else // lanterns that hang from a rack
            {
                b.Fill("M-66 8 V-84 H-58 V8 Z M58 8 V-84 H66 V8 Z M-72 -88 H72 V-80 H-72 Z", x, 598, 1, Palette.Bark.Mix(b.Land.Hills, 0.4f));
                foreach (var dx in new[] { -36f, 0, 36 })
                {
                    b.Fill(Shapes.Hexagon(x + dx, 546, 29, 2), iron);
                    b.Fill(Shapes.Hexagon(x + dx, 546, 20, 2), Palette.Lemon.Mix(b.Land.Hills, 0.15f));
                }
                // One glow serves all three lanterns: its radius of 84 reaches well past the outer
                // ones, 36 to either side.
                b.Light(x, 546, 84, Palette.Amber);
            }
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        var plate = b.Land.Ground;
        for (var row = 0; row < 4; row++) // plates of iron with a rivet in each corner
            for (var i = 0; i < 9; i++)
            {
                var x = i * 170 - 60 + row % 2 * 85;
                var y = 838 + row * 104f;
                var height = 100;
                // The factor 3 gives neighbours in a row different shades: in row 0, plates 0, 1
                // and 2 get 0.2, 0.47 and 0.38.
                b.Fill(Shapes.Box(x, y, 164, height, 5), plate.Mix(b.Shade, 0.2f + (i * 3 + row) % 4 * 0.09f));
                foreach (var (dx, dy) in new[] { (12f, 12f), (152, 12), (12, height - 12), (152, height - 12) })
                    b.Fill(Shapes.Oval(x + dx, y + dy, 4, 3.4f), plate.Lighter(0.3f));
            }
        // the channel of melted brass
        b.Fill(Shapes.Box(-20, 856, 1320, 42), b.Shade.Mix(Palette.Coal, 0.5f));
        // Lies 6 inside the dark bed above and below, which leaves a rim on both sides.
        b.Fill(Shapes.Box(-20, 862, 1320, 30), Palette.Amber);
        for (var i = 0; i < 13; i++) // bright streaks
            b.Fill(Shapes.Oval(i * 104, 870 + i % 3 * 7, 46, 4), Palette.Lemon);
        foreach (var x in new[] { 430f, 640, 850 })
            b.Light(x, 876, 130, Palette.Amber);
        // The anvils stand partly before the channel, with their tops at 848, so they are drawn
        // after it.
        Anvil(b, 170, 936, 1, Palette.Slate);
        Anvil(b, 1080, 936, 1, Palette.Slate);
    }

    static void Anvil(FieldBrush b, float x, float y, float s, SKColor iron)
    {
        // a wooden block, the anvil, and its lit upper side
        b.Fill("M-40 6 L-34 -30 H34 L40 6 Z", x, y, s, Palette.Bark.Mix(iron, 0.3f));
        // Reaches 2 below the top of the block, so that no gap shows between them.
        b.Fill("M-32 -28 Q-12 -44 -16 -60 H-52 V-84 H40 Q74 -84 88 -74 Q64 -58 22 -58 Q14 -44 34 -28 Z", x, y, s, iron);
        b.Fill("M-52 -84 H40 Q74 -84 88 -74 L80 -70 Q60 -76 40 -76 H-52 Z", x, y, s, iron.Lighter(0.4f));
    }
}
