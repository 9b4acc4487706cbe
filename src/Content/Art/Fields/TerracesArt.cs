/*
 * Paints terraced gardens with large gear wheels in three layers: walls, wheels and a clock tower
 * far off, a balustrade with potted trees and steam behind the path, and steps with wheels and a
 * pipe in front. Terrace and Niche build the distant walls, and Gear draws the wheels of the far
 * and the front layer. Sizes and tones vary by remainders of loop counters rather than by random
 * numbers, so the arrangement stays the same.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Clockwork Terraces: hanging gardens over walls with wheels as high as houses, a clock tower, and steaming pipes.</summary>
public static class TerracesArt
{
    public static void DrawFar(FieldBrush b)
    {
        var (wall, brass) = (b.Distant(0.72f).Mix(Palette.Coral, 0.1f), Palette.Gold.Mix(b.Land.Hills, 0.3f));
        Terrace(b, -40, 372, width: 430, wall.Mix(b.Land.Haze, 0.2f));
        Terrace(b, 880, 336, width: 460, wall.Mix(b.Land.Haze, 0.2f));
        Niche(b, 262, 470, 92, wall, brass);
        Niche(b, 1016, 452, 104, wall, brass);
        Gear(b, 120, 352, 62, teeth: 11, brass.Mix(b.Land.Haze, 0.35f));
        Gear(b, 1190, 316, 76, teeth: 12, brass.Mix(b.Land.Haze, 0.35f));
        // the clock tower
        var tower = b.Distant(0.34f);
        b.Fill("M-46 0 V-206 H46 V0 Z M-56 -206 H56 V-194 H-56 Z M-54 -60 H54 V-50 H-54 Z", 640, 540, 1, tower);
        b.Fill("M14 0 V-206 H46 V0 Z", 640, 540, 1, tower.Mix(tower.Shade(), 0.4f));
        b.Fill("M-56 -206 C-52 -250 -20 -262 0 -300 C20 -262 52 -250 56 -206 Z", 640, 540, 1, Palette.Teal.Mix(b.Land.Hills, 0.35f));
        b.Fill("M14 -206 C22 -240 14 -262 0 -300 C20 -262 52 -250 56 -206 Z", 640, 540, 1, Palette.Teal.Mix(b.Land.Hills, 0.35f).Shade());
        b.Fill(Shapes.Oval(640, 394, 38, 38), brass);
        b.Fill(Shapes.Oval(640, 394, 31, 31), Palette.Cream);
        b.Fill("M-2.5 2 V-24 H2.5 V2 Z M-2 -2 L16 8 L14 12 L-3 3 Z", 640, 394, 1, Palette.Slate);
        b.Light(640, 394, 70, Palette.Amber);
    }

    /// <summary>A terrace with a garden, whose plants hang over the wall.</summary>
    static void Terrace(FieldBrush b, float x, float y, float width, SKColor wall)
    {
        b.Fill(Shapes.Box(x, y, width, 200), wall);
        b.Fill(Shapes.Box(x - 8, y - 4, width + 16, 14, 4), wall.Lighter(0.35f));
        // Plants stand every 46 while their offset is below the width, so 430 and 460 both give
        // ten, and a width of 0 gives none.
        for (var i = 0; i * 46 < width; i++)
        {
            var leaf = Palette.Leaf.Mix(b.Land.Hills, 0.35f + i % 3 * 0.14f);
            b.Cloud(x + 14 + i * 46, y - 14, 0.3f + i % 2 * 0.09f, leaf);
            // i * 7 % 5 runs 0, 2, 4, 1, 3, so the scale goes 0.5, 0.84, 1.18, 0.67, 1.01 and
            // neighbours hang to different depths.
            b.Fill("M-13 0 C-18 30 -8 52 -3 70 C0 52 14 30 13 0 Z", x + 14 + i * 46, y, 0.5f + i * 7 % 5 * 0.17f, leaf);
        }
    }

    /// <summary>An arch in a wall, in which a wheel turns.</summary>
    static void Niche(FieldBrush b, float x, float y, float r, SKColor wall, SKColor brass)
    {
        // The sizes follow from the wheel's r: 18 of dark opening around it, then a rim of 12. The
        // largest comes first, since the next fill covers its middle.
        b.Fill(Shapes.Oval(x, y, r + 30, r + 30), wall.Lighter(0.3f));
        b.Fill(Shapes.Oval(x, y, r + 18, r + 18), wall.Mix(Palette.Wine, 0.4f));
        Gear(b, x, y, r, teeth: 14, brass);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var stone = b.Land.Hills.Mix(b.Land.Path, 0.4f);
        b.Fill(Shapes.Box(-20, 556, 1320, 70), stone.Mix(b.Land.Ground, 0.4f)); // the parapet
        for (var i = 0; i < 33; i++) // a balustrade
            b.Fill("M-6 0 C-14 -10 -12 -18 -5 -26 H5 C12 -18 14 -10 6 0 Z", i * 40, 600, 1, stone.Lighter(0.25f));
        // The rail spans 566 to 575 and hides the heads of the balusters, which end at 574, so it
        // has to follow them.
        b.Fill(Shapes.Box(-20, 566, 1320, 9, 3), stone.Lighter(0.4f));
        // trees in pots: slender and round ones in turn
        foreach (var (i, (x, s)) in new[] { (56f, 1.1f), (150, 0.8f), (392, 1f), (486, 0.74f), (716, 1.15f), (800, 0.8f), (960, 0.9f), (1168, 1.1f), (1248, 0.8f) }.Index())
        {
            var isSlender = i % 2 == 0;
            var leaf = Palette.Leaf.Mix(b.Land.Hills, 0.28f + i % 2 * 0.16f);
            // The pot's rim reaches up to -32 and the crowns reach down to -30, so pot and tree
            // meet without a gap at any scale.
            b.Fill("M-18 6 L-23 -26 H23 L18 6 Z M-26 -32 H26 V-24 H-26 Z", x, 600, s, Palette.Coral.Mix(b.Land.Ground, 0.35f));
            b.Fill(isSlender ? "M0 -128 C30 -96 30 -46 0 -30 C-30 -46 -30 -96 0 -128 Z" : "M0 -88 C40 -88 38 -30 0 -30 C-38 -30 -40 -88 0 -88 Z", x, 600, s, leaf);
            b.Fill(isSlender ? "M0 -128 C-14 -96 -18 -56 -4 -32 C-30 -46 -30 -96 0 -128 Z" : "M0 -88 C-22 -80 -26 -44 -10 -32 C-38 -34 -36 -86 0 -88 Z", x, 600, s, leaf.Lighter(0.2f));
        }
        foreach (var x in new[] { 268f, 880 }) // steam from a valve
        {
            b.Fill("M-8 4 V-40 H-16 V-52 H16 V-40 H8 V4 Z", x, 600, 1, Palette.Gold.Mix(b.Land.Ground, 0.3f));
            foreach (var (dx, dy, s) in new[] { (6f, -66f, 0.2f), (20, -88, 0.28f), (40, -116, 0.36f) })
                b.Cloud(x + dx, 600 + dy, s, SKColors.White.Fade(0.6f));
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([190, 620, 1050], Palette.Bark.Mix(b.Land.Path, 0.2f));
        for (var row = 0; row < 5; row++)   // steps that lead down towards the viewer
        {
            float y = 836 + row * 88;
            // Steps are 88 apart but 90 high, so they overlap by 2 and no seam shows. The upper 34
            // stay visible as the tread, and the next fill paints the lower 56 as the riser.
            b.Fill(Shapes.Box(-20, y, 1320, 90), b.Land.Path.Mix(b.Land.Ground, 0.3f + row * 0.1f));
            b.Fill(Shapes.Box(-20, y + 34, 1320, 56), b.Land.Ground.Mix(b.Shade, 0.12f + row * 0.1f));
            for (var i = 0; i < 12; i++)
                b.Fill(Shapes.Box(i * 120 + row % 2 * 60 - 20, y + 34, 4, 56), b.Shade.Fade(0.5f));
        }
        // wheels and their shadows
        foreach (var (x, y, r) in new[] { (140f, 960f, 92f), (262, 914, 46), (1120, 1010, 118), (300, 1110, 60) })
        {
            // The shadow is the same wheel 6 lower, so its radius and teeth have to match the
            // wheel drawn next. The first two wheels mesh: their centres are about 130 apart, less
            // than the 138 of both radii.
            Gear(b, x, y + 6, r, teeth: 12, b.Shade);
            Gear(b, x, y, r, teeth: 12, Palette.Gold.Mix(b.Land.Ground, 0.2f));
        }
        var copper = Palette.Coral.Mix(Palette.Bark, 0.3f);
        b.Fill("M420 836 H452 V890 Q452 914 476 914 H1300 V946 H460 Q420 946 420 906 Z", copper); // a pipe
        b.Fill("M426 836 H434 V906 Q436 920 470 922 H1300 V928 H468 Q426 926 426 900 Z", copper.Lighter(0.4f));
        foreach (var (x, y, w, h) in new[] { (412f, 852f, 48f, 13f), (600, 908, 13, 44), (840, 908, 13, 44), (1080, 908, 13, 44) })
            b.Fill(Shapes.Box(x, y, w, h, 4), Palette.Gold.Mix(b.Land.Ground, 0.15f));
    }

    /// <summary>A toothed wheel with three spokes across it.</summary>
    static void Gear(FieldBrush b, float x, float y, float r, int teeth, SKColor color)
    {
        using var hole = Shapes.Oval(x, y, r * 0.6f, r * 0.6f);
        using var star = Shapes.Star(x, y, r, r * 0.84f, teeth, turn: 4, round: r * 0.03f);
        b.Fill(star.Op(hole, SKPathOp.Difference), color);
        // A bar crosses the whole hole, so three of them 60 degrees apart give six arms. At 1.24 r
        // they are a little longer than the hole's 1.2 r and so join the rim. The box is centred
        // on the origin so that Moved turns it around the hub.
        for (var i = 0; i < 3; i++)
            b.Fill(Shapes.Box(-r * 0.62f, -r * 0.07f, r * 1.24f, r * 0.14f).Moved(x, y, 1, i * 60), color);
        b.Fill(Shapes.Oval(x, y, r * 0.2f, r * 0.2f), color.Mix(color.Shade(), 0.5f));
    }
}
