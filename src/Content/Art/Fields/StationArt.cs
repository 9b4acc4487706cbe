/*
 * Paints a railway station in three layers, with one public method each for the far scenery, for
 * what stands behind the path and for what lies in front of it. Within a layer later fills cover
 * earlier ones, so the order of calls decides what hides what. Carriage, Locomotive, Wheel and
 * Trunk draw around a point passed to them, and their path strings hold offsets from that point.
 * Places are fixed numbers in field units.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The railway station of the Clockwork Terraces: a hall of iron and glass, a steaming engine, and luggage in front of the path.</summary>
public static class StationArt
{
    public static void DrawFar(FieldBrush b)
    {
        var brick = b.Distant(0.4f).Mix(Palette.Coral, 0.3f);
        foreach (var x in new[] { -30f, 210, 1130 }) // buildings on both sides of the hall
        {
            b.Fill(Shapes.Box(x, 390, 240, 170), brick);
            b.Fill(Shapes.Box(x - 10, 374, 260, 20, 4), brick.Mix(brick.Shade(), 0.4f));
            for (var i = 0; i < 3; i++)
            {
                b.Fill(Shapes.Box(x + 22 + i * 74, 416, 44, 90, 22), Palette.Lemon.Mix(brick, 0.4f));
                b.Light(x + 44 + i * 74, 450, 50, Palette.Amber);
            }
        }
        var iron = b.Distant(0.6f).Mix(Palette.Teal, 0.4f);
        // the hall: glass in arches and ribs of iron, and a clock on top
        using var hall = UpperHalf(370);
        b.Fill(hall.Moved(770, 540), Palette.Sky.Mix(b.Land.Haze, 0.4f).Fade(0.5f));
        // The outer ring runs from radius 356 to 382 and so covers the edge of the glass at 370.
        foreach (var (outer, inner) in new[] { (382f, 356f), (262, 252), (140, 128) })
            b.Fill(UpperHalf(outer).Op(UpperHalf(inner), SKPathOp.Difference).Moved(770, 540), iron);
        // Eleven ribs stand 15 degrees apart, from -75 to 75; steps 0 and 12 would lie flat on the
        // ground line. They run from radius 136 to 364, so their ends overlap the inner ring (128
        // to 140) and the outer one (356 to 382) without a gap.
        for (var i = 1; i < 12; i++)
            b.Fill("M-3.4 -136 L-4 -364 H4 L3.4 -136 Z", 770, 540, 1, iron, turn: i * 15 - 90);
        // The clock's centre is 364 above that of the hall, where the upright rib ends, so it has
        // to come after the ribs to cover that end.
        b.Fill(Shapes.Oval(770, 176, 48, 48), iron.Mix(iron.Shade(), 0.3f));
        b.Fill(Shapes.Oval(770, 176, 38, 38), Palette.Cream);
        b.Fill("M-3 4 L-2 -28 H2 L3 4 Z", 770, 176, 1, iron.Shade(), turn: 60);
        b.Fill("M-3 4 L-2 -20 H2 L3 4 Z", 770, 176, 1, iron.Shade(), turn: -50);
        b.Light(770, 176, 80, Palette.Amber);
    }

    /// <summary>The upper half of a circle around the origin.</summary>
    static SKPath UpperHalf(float radius)
    {
        using var circle = Shapes.Oval(0, 0, radius, radius);
        // The box spans y from -radius to 0, and y grows downwards, so the part above the origin
        // is kept. The result is a path of its own that outlives the circle, and callers move it
        // into place.
        return circle.Op(Shapes.Box(-radius, -radius, 2 * radius, radius), SKPathOp.Intersect);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        for (var i = 0; i < 3; i++)
            Carriage(b, 70 + i * 190, 592, (i % 2 == 0 ? Palette.Teal : Palette.Crimson).Mix(b.Land.Hills, 0.4f));
        Locomotive(b, 690, 592);
        foreach (var x in new[] { 960f, 1130 }) // signals. The right one is raised
        {
            b.Fill("M-5 6 V-116 H5 V6 Z M-14 6 V-4 H14 V6 Z", x, 598, 1, Palette.Teal.Mix(b.Land.Hills, 0.4f));
            b.Fill("M0 -112 H62 L54 -102 L62 -92 H0 Z", x, 598, 1, Palette.Crimson.Mix(b.Land.Hills, 0.3f), turn: x > 1000 ? -28 : 0);
            b.Fill(Shapes.Oval(x, 490, 10, 10), Palette.Lemon);
            b.Light(x, 490, 44, Palette.Amber);
        }
    }

    static void Carriage(FieldBrush b, float x, float y, SKColor paint)
    {
        // the body, its roof and a stripe
        b.Fill("M-86 -4 V-72 H86 V-4 Z", x, y, 1, paint);
        b.Fill("M-92 -72 Q-88 -86 -70 -86 H70 Q88 -86 92 -72 Z M-86 -22 H86 V-16 H-86 Z", x, y, 1, paint.Lighter(0.3f));
        for (var i = 0; i < 4; i++)
        {
            b.Fill(Shapes.Box(x - 74 + i * 40, y - 62, 28, 30, 5), Palette.Lemon.Mix(paint, 0.15f));
            b.Light(x - 60 + i * 40, y - 47, 36, Palette.Amber);
        }
        foreach (var dx in new[] { -56f, -26, 26, 56 })
            Wheel(b, x + dx, y, 12);
    }

    static void Locomotive(FieldBrush b, float x, float y)
    {
        var paint = Palette.Crimson.Mix(b.Land.Hills, 0.3f);
        var brass = Palette.Gold.Mix(b.Land.Hills, 0.25f);
        var dark = Palette.Slate.Mix(b.Land.Hills, 0.3f);
        b.Fill("M100 -8 L150 4 H96 Z M-100 -22 H110 V-6 H-100 Z", x, y, 1, dark); // the frame
        b.Fill("M-96 -20 V-118 H-34 V-20 Z", x, y, 1, paint); // the cab
        b.Fill("M-108 -116 Q-66 -136 -22 -116 V-108 H-108 Z", x, y, 1, dark);
        b.Fill(Shapes.Box(x - 82, y - 102, 34, 36, 6), Palette.Lemon.Mix(paint, 0.15f));
        b.Light(x - 65, y - 84, 50, Palette.Amber);
        b.Fill(Shapes.Box(x - 36, y - 84, 140, 62, 14), paint); // the boiler with its rings, its dome and the chimney
        b.Fill(Shapes.Box(x - 34, y - 78, 136, 12, 6), paint.Lighter(0.3f));
        b.Fill("M-8 -86 V-22 H0 V-86 Z M44 -86 V-22 H52 V-86 Z M92 -88 H108 V-18 H92 Z", x, y, 1, brass);
        b.Fill("M-2 -82 C-4 -112 34 -112 32 -82 Z", x, y, 1, brass);
        b.Fill("M62 -82 L56 -138 H98 L90 -82 Z M50 -146 H104 V-134 H50 Z", x, y, 1, dark);
        b.Fill(Shapes.Hexagon(x + 112, y - 64, 24, 2), Palette.Lemon); // the front light
        b.Light(x + 112, y - 64, 84, Palette.Amber);
        // steam
        foreach (var (dx, dy, s) in new[] { (66f, -176f, 0.5f), (10, -216, 0.75f), (-80, -262, 1.05f) })
            b.Cloud(x + dx, y + dy, s, SKColors.White.Fade(0.62f));
        // The centre is raised by r - 12, so wheels of 24 and of 14 both touch y + 12, the same
        // rail as the carriages' wheels of 12 around y.
        foreach (var (dx, r) in new[] { (-70f, 24f), (-16, 24), (38, 24), (86, 14) })
            Wheel(b, x + dx, y + 12 - r, r);
        // The rod is centred on y - 12, the height of the three large wheels' centres, and comes
        // last to lie over them. It ends before the small front wheel.
        b.Fill(Shapes.Box(x - 74, y - 15, 116, 6, 3), brass);
    }

    static void Wheel(FieldBrush b, float x, float y, float r)
    {
        b.Fill(Shapes.Oval(x, y, r, r), Palette.Slate.Mix(b.Land.Hills, 0.2f));
        b.Fill(Shapes.Oval(x, y, r * 0.66f, r * 0.66f), Palette.Gold.Mix(b.Land.Hills, 0.4f));
        b.Fill(Shapes.Oval(x, y, r * 0.3f, r * 0.3f), Palette.Slate.Mix(b.Land.Hills, 0.2f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([250, 1010], Palette.Forest.Mix(b.Land.Path, 0.2f));
        // Odd rows shift by 40, half the step of 80, for a brick bond. The remainder of i * 5 +
        // row by 3 gives 0, 2, 1 along the first row, so neighbours differ in tone: 0.12, 0.28,
        // 0.20.
        for (var row = 0; row < 3; row++) // the bricks of the platform
            for (var i = 0; i < 17; i++)
                b.Fill(Shapes.Box(i * 80 - 30 + row % 2 * 40, 842 + row * 20, 74, 16, 3), b.Land.Ground.Mix(b.Land.Path, 0.12f + (i * 5 + row) % 3 * 0.08f));
        b.Fill(Shapes.Box(-20, 902, 1320, 12), Palette.Cream.Mix(b.Land.Path, 0.3f));
        b.Fill(Shapes.Box(-20, 914, 1320, 366), b.Shade.Mix(Palette.Night, 0.3f), b.Shade); // the track with its sleepers and rails
        // The sleepers reach from 932 to 984 and come before the rails at 938 and 966, which then
        // lie across them.
        for (var i = 0; i < 24; i++)
            b.Fill("M-14 0 L-9 -52 H12 L18 0 Z", 20 + i * 56, 984, 1, Palette.Bark.Mix(b.Shade, 0.35f));
        foreach (var y in new[] { 938f, 966 })
        {
            b.Fill(Shapes.Box(-20, y, 1320, 9), Palette.Steel);
            b.Fill(Shapes.Box(-20, y, 1320, 3), Palette.Snow);
        }
        Trunk(b, 190, 896, 1, Palette.Teal);
        // Its foot at 855 falls on the lid of the first trunk (840 to 856), so it has to be drawn
        // after that one to stand on it.
        Trunk(b, 204, 855, 0.74f, Palette.Amber);
        Trunk(b, 288, 896, 0.7f, Palette.Wine);
        Trunk(b, 1084, 896, 0.9f, Palette.Violet);
        foreach (var x in new[] { 620f, 1170 }) // flowers in boxes
        {
            b.Fill("M-40 0 L-46 -30 H46 L40 0 Z", x, 896, 0.8f, Palette.Bark.Mix(b.Land.Ground, 0.2f));
            for (var i = 0; i < 5; i++)
                b.Flower(x - 28 + i * 14, 868 - i % 2 * 6, 0.8f, i % 2 == 0 ? Palette.Lemon : Palette.Rose);
        }
    }

    static void Trunk(FieldBrush b, float x, float y, float s, SKColor paint)
    {
        var color = paint.Mix(b.Land.Ground, 0.2f);
        // the handle, the trunk, its lid and straps
        b.Fill("M-16 -54 V-66 H16 V-54 H10 V-60 H-10 V-54 Z", x, y, s, Palette.Bark);
        // Boxes are given in field units, so offsets are multiplied by s here, while Fill scales
        // the path strings itself. As x and y mark the middle of the foot, a trunk of any size
        // stands on y.
        b.Fill(Shapes.Box(x - 52 * s, y - 56 * s, 104 * s, 56 * s, 7 * s), color);
        b.Fill(Shapes.Box(x - 52 * s, y - 56 * s, 104 * s, 16 * s, 7 * s), color.Lighter(0.25f));
        b.Fill("M-34 -56 H-24 V0 H-34 Z M24 -56 H34 V0 H24 Z", x, y, s, Palette.Tan);
    }
}
