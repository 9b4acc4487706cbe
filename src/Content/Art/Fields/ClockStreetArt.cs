/*
 * Paints a street full of clocks, from the distant houses down to the tables nearest the viewer.
 * The far pass sets houses on both sides of a bell tower and hangs the washing lines last, because
 * the longest one crosses in front of the tower. A house's place in the list is its kind, from
 * which its colours and clock hands follow, so reordering the list repaints the street. The stalls
 * behind the path take their awnings from the roof colours, so a change to those shows in both
 * layers.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The clockmakers' street of the Clockwork Terraces: high narrow houses with signs and clocks, and wheels that dry on washing lines.</summary>
public static class ClockStreetArt
{
    static readonly SKColor[] Walls = [Palette.Blush, Palette.Mint, Palette.Cream, Palette.Lilac, Palette.Sand, Palette.Sky];
    static readonly SKColor[] Roofs = [Palette.Teal, Palette.Wine, Palette.Slate, Palette.Coral];

    public static void DrawFar(FieldBrush b)
    {
        foreach (var (i, (x, width, height)) in new[] { (-30f, 150f, 270f), (124, 128, 200), (256, 150, 310), (822, 132, 290), (958, 156, 220), (1118, 140, 330) }.Index())
            House(b, x, width, height, kind: i);
        Belfry(b, 610, 530);
        foreach (var (x, y, width, sag) in new[] { (404f, 300f, 150f, 26f), (404, 400, 420, 44), (690, 330, 136, 22) })
            WashingLine(b, x, y, width, sag);
    }

    /// <param name="kind">Chooses the colours and the time on the clock.</param>
    static void House(FieldBrush b, float x, float width, float height, int kind)
    {
        var wall = b.Distant(0.3f).Mix(Walls[kind % Walls.Length], 0.55f);
        var roof = b.Distant(0.4f).Mix(Roofs[kind % Roofs.Length], 0.5f);
        // The height counts from y 540 up to the eaves, and the gable adds 0.8 of the width. A
        // house 200 high and 128 wide has its eaves at 340 and the tip of its gable at about 238.
        var top = 540 - height;
        var middle = x + width / 2;
        // the wall, the gable and the roof
        b.Fill(Shapes.Box(x, top, width, height + 20), wall);
        // Invariant formatting keeps the decimal point. In a culture with decimal commas -102.4
        // would become -102,4, which path data reads as two numbers.
        b.Fill(FormattableString.Invariant($"M{-width / 2} 0 L0 {-width * 0.8f} L{width / 2} 0 Z"), middle, top, 1, wall);
        b.Fill(FormattableString.Invariant($"M{-width / 2 - 14} 4 L0 {-width * 0.8f - 16} L{width / 2 + 14} 4 L{width / 2 - 2} 8 L0 {-width * 0.8f + 8} L{2 - width / 2} 8 Z"), middle, top, 1, roof);
        b.Fill(Shapes.Oval(middle, top - 26, 24, 24), roof); // the clock in the gable, and its hands
        b.Fill(Shapes.Oval(middle, top - 26, 18, 18), Palette.Cream);
        b.Fill("M-2 2 L-1 -14 H1 L2 2 Z", middle, top - 26, 1, roof.Shade(), turn: kind * 75);
        b.Fill("M-2 2 L-1 -10 H1 L2 2 Z", middle, top - 26, 1, roof.Shade(), turn: kind * 140 + 80);
        const int Storey = 74;
        // A window frame ends 58 below the start of its storey, so the limit of height - 60 keeps
        // the lowest one above y 540. A height of 200 gives two storeys (0 and 74 are below 140,
        // 148 is not), and 330 gives four.
        for (var floor = 0; floor * Storey < height - 60; floor++)
            foreach (var side in new[] { -0.24f, 0.24f })
            {
                var left = middle + side * width - 14;
                var y = top + 16 + floor * Storey;
                b.Fill(Shapes.Box(left - 4, y - 4, 36, 46, 6), roof.Mix(wall, 0.4f));
                // The dimmer floor shifts with the kind: it is floor 0 for kind 0 and floor 2 for
                // kind 1.
                b.Fill(Shapes.Box(left, y, 28, 38, 4), Palette.Lemon.Mix(wall, (floor + kind) % 3 == 0 ? 0.5f : 0.2f));
                b.Light(left + 14, y + 19, 42, Palette.Amber);
            }
    }

    /// <summary>The bell tower at the end of the street.</summary>
    static void Belfry(FieldBrush b, float x, float y)
    {
        var wall = b.Distant(0.3f).Mix(Palette.Cream, 0.3f);
        var roof = b.Distant(0.5f).Mix(Palette.Teal, 0.4f);
        // the tower, its shaded side, an opening with the bell, and the roof
        b.Fill("M-46 20 V-210 H46 V20 Z", x, y, 1, wall);
        b.Fill("M16 20 V-210 H46 V20 Z", x, y, 1, wall.Mix(wall.Shade(), 0.3f));
        b.Fill("M-26 -130 V-168 C-26 -200 26 -200 26 -168 V-130 Z", x, y, 1, roof.Shade());
        b.Fill("M-16 -138 C-10 -146 -12 -172 0 -174 C12 -172 10 -146 16 -138 Z", x, y, 1, Palette.Gold);
        b.Fill("M-60 -204 L0 -300 L60 -204 Z M-56 -124 H56 V-114 H-56 Z", x, y, 1, roof);
        b.Light(x, y - 154, 60, Palette.Amber);
    }

    /// <summary>A washing line with wheels, and socks between them.</summary>
    static void WashingLine(FieldBrush b, float x, float y, float width, float sag)
    {
        // The cast drops the fraction: 150 / 38 gives 3 pieces and 420 / 38 gives 11. A line
        // shorter than 38 gets none, and as the loop then doesn't run, nothing is divided by zero.
        var count = (int)(width / 38);
        // The middle of a quadratic curve lies halfway to its control point, so a control point at
        // twice the sag lets the line hang down by exactly the sag.
        b.Fill(FormattableString.Invariant($"M0 0 Q{width / 2} {sag * 2} {width} 0 V2.5 Q{width / 2} {sag * 2 + 2.5f} 0 2.5 Z"), x, y, 1, Palette.Bark.Mix(b.Land.Haze, 0.4f));
        for (var i = 0; i < count; i++)
        {
            var share = (i + 0.5f) / count;
            // The same curve written as a formula, so the two have to change together. On the long
            // line the sixth of 11 pieces has a share of 0.5 and hangs 210 along and 44 down.
            var (hookX, hookY) = (x + width * share, y + 4 * sag * share * (1 - share)); // on the curve of the line
            if (i % 4 == 2)
                b.Fill("M-7 0 H7 V18 L18 28 Q14 36 4 32 L-7 24 Z", hookX, hookY, 1, Palette.Coral.Mix(b.Land.Haze, 0.3f)); // a sock
            else
            {
                var brass = (i % 2 == 0 ? Palette.Gold : Palette.Amber).Mix(b.Land.Haze, 0.25f);
                using var wheel = Shapes.Star(hookX, hookY + 16, 16, 12, 9);
                b.Fill(wheel.Op(Shapes.Oval(hookX, hookY + 16, 5, 5), SKPathOp.Difference), brass);
            }
        }
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        for (var i = 0; i < 8; i++)
        {
            var x = 70 + i * 168;
            if (i % 3 == 1) // a bush in a tub
            {
                b.Fill("M-24 6 L-28 -22 H28 L24 6 Z", x, 598, 1, Palette.Bark.Mix(b.Land.Hills, 0.4f));
                b.Fill("M-30 -20 C-40 -48 -16 -60 0 -54 C18 -62 40 -46 30 -20 Z", x, 598, 1, Palette.Leaf.Mix(b.Land.Hills, 0.4f));
                continue;
            }
            // a stall with a striped awning, where clocks are sold
            b.Fill("M-56 8 V-44 H56 V8 Z", x, 596, 1, Palette.Bark.Mix(b.Land.Hills, 0.45f));
            b.Fill("M-64 -40 L-54 -72 H54 L64 -40 Z", x, 596, 1, Roofs[i % Roofs.Length].Mix(b.Land.Hills, 0.4f));
            b.Fill("M-42 -40 L-36 -72 H-16 L-20 -40 Z M4 -40 L2 -72 H20 L26 -40 Z", x, 596, 1, Palette.Cream.Mix(b.Land.Hills, 0.3f));
            foreach (var dx in new[] { -30f, 0, 30 })
                b.Fill(Shapes.Oval(x + dx, 576, 10, 10), Palette.Lemon.Mix(b.Land.Hills, 0.2f));
            b.Light(x, 570, 60, Palette.Amber);
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([170, 640, 1110], Palette.Wine.Mix(b.Land.Path, 0.3f));
        for (var row = 0; row < 15; row++) // cobbles, larger towards the viewer
        {
            // The distance between rows grows along with the cobbles: row 0 lies at 846, row 1 at
            // about 862 and row 14 at about 1291, just past the field's lower edge at 1280.
            var y = 846 + row * (15 + row * 1.2f);
            var size = 30 + row * 3.4f;
            for (var x = row % 2 * size / 2 - 20; x < 1300; x += size)
                b.Fill(Shapes.Oval(x, y, size * 0.46f, size * 0.24f), b.Land.Ground.Mix(b.Land.Path, 0.1f + b.Dice.NextSingle() * 0.35f));
        }
        foreach (var x in new[] { 260f, 980 }) // tables with clocks
        {
            b.Fill("M-66 0 V-34 H-56 V0 Z M56 0 V-34 H66 V0 Z M-76 -42 H76 V-32 H-76 Z", x, 926, 1, Palette.Bark.Mix(b.Land.Ground, 0.15f));
            foreach (var (dx, r, color) in new[] { (-46f, 17f, Palette.Coral), (-4, 22, Palette.Teal), (44, 16, Palette.Gold) })
            {
                // The table top is at 926 - 42 = 884, so subtracting the radius makes a clock of
                // any size stand on it.
                b.Fill(Shapes.Oval(x + dx, 884 - r, r, r), color);
                b.Fill(Shapes.Oval(x + dx, 884 - r, r * 0.74f, r * 0.74f), Palette.Cream);
                // Scaled by r / 20, the longer hand reaches 12 / 20 = 0.6 of the radius and stays
                // inside the face, which ends at 0.74.
                b.Fill("M-2 2 L-1 -12 H1 L2 2 Z M-2 1 L8 -1 V2 L-2 3 Z", x + dx, 884 - r, r / 20, Palette.Ink, turn: dx); // each clock shows another time
            }
        }
    }
}
