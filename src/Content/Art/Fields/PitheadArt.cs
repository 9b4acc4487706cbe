/*
 * Paints the mine's mouth in three layers: mountains with a winding tower, the timbered entrance
 * among heaps of slate, and a heath with rails and sheep. The public methods are the layers;
 * Tower, Entrance, Sheep and Heather draw single objects round a point on the ground. Heather
 * serves two layers and is told the ground colour of each, so that it blends in. The class holds
 * no state, but the heath draws numbers from the brush's Dice, so the order of those calls affects
 * the result.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The mouth of the Ember Mines: a heath between slate mountains, a winding tower, the timbered entrance, and rails.</summary>
public static class PitheadArt
{
    public static void DrawFar(FieldBrush b)
    {
        // slate mountains with snow
        foreach (var (x, s, nearness) in new[] { (160f, 1.1f, 0.34f), (1120, 1.25f, 0.34f), (420, 0.8f, 0.5f), (860, 0.7f, 0.5f) })
        {
            // The two mountains with 0.34 stand first in the list, so the two with 0.5 are painted
            // over them and look nearer.
            var rock = b.Distant(nearness).Mix(Palette.Steel, 0.25f);
            b.Fill("M-250 60 L-150 -90 L-110 -70 L-20 -230 L40 -160 L70 -180 L160 -40 L190 -50 L270 60 Z", x, 500, s, rock);
            // The shaded flank and the snow reuse points of the outline above, such as (-20, -230)
            // and (40, -160). Moving a summit means changing all three strings.
            b.Fill("M-20 -230 L40 -160 L70 -180 L160 -40 L190 -50 L270 60 H60 L20 -60 L40 -110 Z", x, 500, s, rock.Mix(rock.Shade(), 0.35f));
            b.Fill("M-20 -230 L40 -160 L26 -150 L10 -170 L-4 -140 L-24 -172 L-44 -150 L-54 -168 Z", x, 500, s, rock.Lighter(0.6f));
        }
        Tower(b, 430, 500);
    }

    /// <summary>The winding tower: a lattice with two wheels, and its engine house.</summary>
    static void Tower(FieldBrush b, float x, float y)
    {
        var iron = b.Distant(0.7f).Mix(Palette.Wine, 0.36f);
        // the legs of the tower
        b.Fill("M-58 20 L-26 -238 H-14 L-40 20 Z M58 20 L26 -238 H14 L40 20 Z M24 -236 L150 20 H132 L12 -226 Z", x, y, 1, iron);
        for (var i = 0; i < 5; i++) // crossed struts in five storeys, wider towards the ground
        {
            // Storeys are 48 high and follow on without a gap: the first spans -220 to -172 and
            // the fifth -28 to 20, where the legs end.
            var (top, bottom) = (-220 + i * 48f, -172 + i * 48f);
            // Half the width grows by 6.2 a storey, so the foot of one nearly meets the head of
            // the next: 30 against 30.2.
            var (topHalf, bottomHalf) = (24 + i * 6.2f, 30 + i * 6.2f);
            // Path data needs a point as decimal sign. In a culture that writes 30.2 with a comma,
            // plain interpolation would split it into two numbers, hence Invariant. The three
            // parts are a level bar and the two diagonals.
            b.Fill(FormattableString.Invariant($"M{-topHalf} {top} H{topHalf} V{top + 5} H{-topHalf} Z M{-topHalf} {top} L{bottomHalf} {bottom} H{bottomHalf - 7} L{-topHalf} {top + 6} Z M{topHalf} {top} L{-bottomHalf} {bottom} H{7 - bottomHalf} L{topHalf} {top + 6} Z"), x, y, 1, iron);
        }
        b.Fill("M-64 -238 H64 V-228 H-64 Z", x, y, 1, iron);
        foreach (var dx in new[] { -30f, 34 }) // the wheels
        {
            b.Ring(x + dx, y - 262, 34, 26, iron);
            // Each bar passes through the hub, so four of them at steps of 45 degrees make eight
            // spokes. They reach 30 from the centre, which lies within the rim.
            for (var i = 0; i < 4; i++) // spokes, which dx also turns, so that the wheels differ
                b.Fill("M-2 -30 H2 V30 H-2 Z", x + dx, y - 262, 1, iron, turn: i * 45 + dx);
        }
        // The house is drawn after the slanting leg and covers its foot, between 132 and 150.
        b.Fill("M128 40 V-44 L184 -84 L240 -44 V40 Z", x, y, 1, b.Distant(0.2f).Mix(Palette.Sand, 0.5f)); // the engine house
        b.Fill("M116 -36 L184 -88 L252 -36 L244 -26 L184 -70 L124 -26 Z M204 -64 V-116 H222 V-52 Z", x, y, 1, iron);
        b.Fill(Shapes.Box(x + 172, y - 44, 24, 28, 12), Palette.Lemon.Mix(iron, 0.2f));
        b.Light(x + 184, y - 30, 60, Palette.Amber);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        Entrance(b, 800, 602);
        foreach (var (x, s) in new[] { (330f, 0.7f), (1110, 0.9f), (90, 1f) }) // heaps of slate
        {
            var ore = Palette.Slate.Mix(b.Land.Hills, 0.5f);
            b.Fill("M-110 6 Q-30 -50 -4 -74 Q6 -78 16 -70 Q50 -36 110 6 Z", x, 602, s, ore);
            // The lit face shares the left slope of the heap and ends in a curve below the top,
            // which suggests a ridge.
            b.Fill("M-110 6 Q-30 -50 -4 -74 Q0 -40 -30 6 Z", x, 602, s, ore.Lighter(0.2f));
        }
        // Plants stand 51 apart, shifted by -12 to 11, and come last so that they cover the feet
        // of the heaps and the entrance.
        for (var i = 0; i < 26; i++)
            Heather(b, 16 + i * 51 + b.Dice.Next(-12, 12), 592, 0.8f + b.Dice.NextSingle() * 0.4f, b.Land.Hills);
    }

    static void Entrance(FieldBrush b, float x, float y)
    {
        var hill = b.Land.Hills.Mix(Palette.Steel, 0.3f);
        b.Fill("M-230 10 C-190 -60 -150 -70 -110 -120 C-60 -176 50 -180 100 -124 C150 -80 180 -50 240 10 Z", x, y, 1, hill);
        b.Fill("M40 -162 C70 -156 90 -140 100 -124 C150 -80 180 -50 240 10 H110 C110 -60 90 -110 40 -162 Z", x, y, 1, hill.Mix(hill.Shade(), 0.3f));
        // The opening is wider than the gap between the posts, which are drawn later and cover its
        // sides.
        b.Fill("M-52 6 V-84 H52 V6 Z", x, y, 1, Palette.Coal.Mix(b.Land.Hills, 0.2f));
        b.Light(x, y - 30, 90, Palette.Amber);
        var wood = Palette.Bark.Mix(b.Land.Hills, 0.25f);
        b.Fill("M-66 8 L-60 -92 H-44 L-48 8 Z M66 8 L60 -92 H44 L48 8 Z M-80 -104 H80 V-86 H-80 Z", x, y, 1, wood);
        b.Fill("M-80 -104 H80 V-99 H-80 Z M-62 -90 L-30 -90 L-52 -62 Z M62 -90 L30 -90 L52 -62 Z", x, y, 1, wood.Lighter(0.2f));
        b.Fill(Shapes.Hexagon(x, y - 62, 22, 2), Palette.Lemon);
        b.Light(x, y - 62, 60, Palette.Amber);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([520, 1080], Palette.Bark.Mix(b.Land.Path, 0.25f));
        // Sleepers reach from 842 to 872, so both rails, at 845 and 863, lie across them. The
        // rails must be drawn second.
        for (var i = 0; i < 32; i++) // sleepers and rails
            b.Fill("M-12 0 L-8 -30 H10 L14 0 Z", 12 + i * 41, 872, 1, Palette.Bark.Mix(b.Land.Ground, 0.3f));
        foreach (var y in new[] { 845f, 863 })
        {
            b.Fill(Shapes.Box(-20, y, 1320, 6), Palette.Slate.Mix(b.Land.Ground, 0.2f));
            b.Fill(Shapes.Box(-20, y, 1320, 2), Palette.Silver);
        }
        for (var i = 0; i < 70; i++)
        {
            var x = FieldBrush.Scatter(i, step: 791) + b.Dice.Next(-20, 20);
            // As y only grows with i, nearer plants overlap farther ones, and the size is taken
            // from y. For i = 10, y is 950 and i % 7 is 3, which gives a stone of scale 0.9 + 50 /
            // 300, about 1.07.
            var y = 900 + i * 5f;
            if (i % 7 == 3)
                b.Stone(x, y, 0.9f + (y - 900) / 300, Palette.Steel.Mix(b.Land.Ground, 0.35f));
            else
                Heather(b, x, y, 1.2f + (y - 900) / 200, b.Land.Ground);
        }
        // The first two sheep face each other. All three follow the heath so that no plant is
        // painted over them.
        Sheep(b, 260, 906, side: 1);
        Sheep(b, 354, 920, side: -1);
        Sheep(b, 980, 912, side: -1);
    }

    static void Sheep(FieldBrush b, float x, float y, int side)
    {
        b.Fill("M-20 -4 V18 H-14 V-4 Z M14 -4 V18 H20 V-4 Z M-6 -4 V15 H0 V-4 Z", x, y, 1, Palette.Coal);
        b.Fill("M-30 4 C-44 2 -42 -14 -34 -16 C-34 -30 -18 -32 -12 -26 C-4 -36 14 -34 16 -26 C30 -30 40 -16 34 -8 C40 2 28 10 20 4 C10 12 -2 10 -6 5 C-14 12 -26 10 -30 4 Z", x, y, 1, Palette.Snow);
        // Only the head is mirrored: with side 1 it is on the right. The legs and the wool serve
        // both directions.
        b.Fill(Shapes.Sided("M24 -26 C26 -38 44 -36 46 -22 C50 -14 42 -6 36 -10 C28 -12 24 -18 24 -26 Z M28 -26 L16 -28 L26 -18 Z", side).Moved(x, y), Palette.Coal);
    }

    static void Heather(FieldBrush b, float x, float y, float s, SKColor ground)
    {
        b.Fill("M-26 4 C-32 -14 -12 -24 0 -20 C14 -26 34 -12 26 4 Z", x, y, s, Palette.Forest.Mix(ground, 0.45f));
        // The two blossoms left of the centre take less of the ground colour, 0.3 against 0.5, so
        // the plant looks lit from the left.
        foreach (var (dx, dy, r) in new[] { (-16f, -12f, 7f), (-2, -20, 8), (13, -14, 7), (4, -8, 6) })
            b.Fill(Shapes.Oval(x + dx * s, y + dy * s, r * s, r * 0.8f * s), Palette.Orchid.Mix(ground, dx < 0 ? 0.3f : 0.5f));
    }
}
