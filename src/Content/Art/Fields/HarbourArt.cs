/*
 * Paints the frozen harbour in three layers round a path: icebergs and ships on the ice, a street
 * of houses and firs, then the quay with the open sea below it. Later fills cover earlier ones,
 * and several shapes rely on this to hide their feet. Places come from tables, loop counters and
 * Scatter, and the code here takes no numbers from b.Dice. Ship is public, so a change to its
 * shape or its origin can reach callers outside this class.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Frost Harbour: ships frozen in the ice, houses under snow, a quay of planks, and floes below it.</summary>
public static class HarbourArt
{
    public static void DrawFar(FieldBrush b)
    {
        var ice = b.Distant(0.75f).Mix(Palette.Sky, 0.2f);
        // icebergs
        foreach (var (x, w, h, turn) in new[] { (40f, 110f, 210f, -5f), (128, 80, 130, 9), (1120, 110, 240, 4), (1216, 84, 170, 12), (1030, 62, 120, -8) })
        {
            // The shoulders sit at 70 percent of the height: an iceberg 110 wide and 210 high has
            // them at 147, 55 to either side. Such products can have decimals, so the path needs
            // the invariant format.
            b.Fill(FormattableString.Invariant($"M{-w / 2} 60 L{-w / 2} {-h * 0.7f} L0 {-h} L{w / 2} {-h * 0.7f} L{w / 2} 60 Z"), x, 470, 1, ice.Lighter(0.5f), turn);
            b.Fill(FormattableString.Invariant($"M{w * 0.12f} 60 L0 {-h} L{w / 2} {-h * 0.7f} L{w / 2} 60 Z"), x, 470, 1, ice, turn);
        }
        // The sea has to follow the icebergs. Their feet reach down to about 470 + 60 = 530, and
        // the ice from 492 on hides them along with their tilted bases.
        b.Fill(Shapes.Box(-20, 492, 1320, 70), ice.Lighter(0.55f), ice.Lighter(0.2f)); // the frozen sea
        // The bigger a ship, the lower it stands on the ice, from 504 at size 0.62 to 512 at 1.2,
        // which makes it look nearer.
        Ship(b, 330, 506, 0.9f, Palette.Teal);
        Ship(b, 740, 512, 1.2f, Palette.Crimson);
        Ship(b, 960, 504, 0.62f, Palette.Gold);
    }

    /// <summary>A ship with furled sails, on which snow lies.</summary>
    public static void Ship(FieldBrush b, float x, float y, float s, SKColor stripe)
    {
        var (hull, mast) = (Palette.Bark.Mix(b.Land.Hills, 0.45f), Palette.Bark.Mix(b.Land.Hills, 0.3f));
        // masts and bowsprit, then the ropes
        b.Fill("M-4 -30 V-206 H4 V-30 Z M-56 -30 V-156 H-50 V-30 Z M50 -34 V-166 H56 V-34 Z M92 -42 L160 -84 L162 -78 L96 -34 Z", x, y, s, mast);
        b.Fill("M0 -206 L-118 -30 H-114 L0 -198 L110 -40 H114 Z", x, y, s, mast.Fade(0.5f));
        // Each entry holds the middle of a yard and half its length: two on the main mast, one on
        // each side mast at 53.
        foreach (var (mx, my, half) in new[] { (0f, -172f, 52f), (0, -116, 62), (-53, -132, 32), (53, -140, 34) }) // yards
        {
            // A curve goes only half way to its control point, so the sail sags by 11, not 22.
            b.Fill(FormattableString.Invariant($"M{mx - half} {my} Q{mx} {my + 22} {mx + half} {my} L{mx + half} {my - 8} H{mx - half} Z"), x, y, s, Palette.Cream.Mix(b.Land.Hills, 0.18f));
            // The snow is 4 longer at each end and arches above the sail's straight upper edge at
            // -8, so it must be filled after the sail.
            b.Fill(FormattableString.Invariant($"M{mx - half - 4} {my - 6} Q{mx} {my - 17} {mx + half + 4} {my - 6} Z"), x, y, s, SKColors.White);
        }
        // the hull with a painted stripe, snow on its rail, and lit windows
        b.Fill("M-104 -44 Q0 -18 112 -50 L84 24 H-76 Z", x, y, s, hull);
        b.Fill("M-100 -34 Q0 -8 108 -40 L104 -28 Q0 4 -95 -20 Z", x, y, s, stripe.Mix(b.Land.Hills, 0.25f));
        b.Fill("M-108 -50 Q-60 -40 -10 -34 Q50 -36 116 -56 L112 -44 Q50 -26 -10 -26 Q-60 -30 -104 -40 Z M-84 24 Q-40 12 0 18 Q50 10 92 24 Z", x, y, s, SKColors.White);
        // These boxes are given in picture coordinates, so each offset and size is multiplied by s
        // here, while the paths above leave that to Fill.
        foreach (var dx in new[] { -56f, -20, 16, 52 })
            b.Fill(Shapes.Box(x + (dx - 5) * s, y - 9 * s, 10 * s, 10 * s, 2), Palette.Lemon);
        b.Light(x - 2 * s, y - 4 * s, 80 * s, Palette.Amber);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        SKColor[] walls = [Palette.Wine, Palette.Teal, Palette.Amber, Palette.Navy, Palette.Coral];
        // The index i * 2 % 5 runs 0, 2, 4, 1, 3 and starts again, so the five colours all appear
        // and neighbours in the table differ. An entry put in the middle shifts the colours and
        // chimneys of the houses after it.
        foreach (var (i, (x, s)) in new[] { (34f, 1.1f), (128, 0.86f), (338, 1f), (424, 0.8f), (566, 1.12f), (800, 0.9f), (886, 1.08f), (1104, 0.9f), (1198, 1.14f) }.Index())
            House(b, x, 600, s, walls[i * 2 % walls.Length].Mix(b.Land.Hills, 0.6f), kind: i);
        // firs
        foreach (var (x, s) in new[] { (210f, 1f), (256, 0.7f), (492, 0.8f), (664, 1.05f), (716, 0.75f), (980, 0.95f), (1026, 0.7f), (1268, 0.9f) })
        {
            var fir = Palette.Teal.Mix(b.Land.Hills, 0.42f);
            b.Fill("M-5 6 V-14 H5 V6 Z M-40 -10 L0 -62 L40 -10 Z M-32 -40 L0 -90 L32 -40 Z M-22 -70 L0 -114 L22 -70 Z", x, 600, s, fir);
            // The snow starts at the tip of each tier and lies mainly on the left slope, which
            // leaves the right side green.
            b.Fill("M-32 -20 L0 -62 L14 -44 L-8 -38 Z M-25 -50 L0 -90 L12 -72 L-6 -64 Z M-16 -80 L0 -114 L9 -98 L-4 -90 Z", x, 600, s, SKColors.White);
        }
    }

    static void House(FieldBrush b, float x, float y, float s, SKColor wall, int kind)
    {
        // the wall and its shaded side
        b.Fill("M-38 6 V-62 L0 -98 L38 -62 V6 Z", x, y, s, wall);
        b.Fill("M14 6 V-84 L38 -62 V6 Z", x, y, s, wall.Mix(wall.Shade(), 0.5f));
        // The kind is the index in the table, so the first house and every second one after it
        // gets a chimney.
        if (kind % 2 == 0) // a chimney
            b.Fill("M18 -72 V-112 H30 V-62 Z M15 -110 Q24 -124 33 -110 Z", x, y, s, wall.Shade());
        // The snow follows the chimney so that the roof runs across its lower part.
        b.Fill("M-52 -52 Q-54 -62 -44 -68 L-4 -106 Q0 -110 4 -106 L44 -68 Q54 -62 52 -52 L40 -56 L0 -92 L-40 -56 Z", x, y, s, SKColors.White);
        foreach (var (dx, dy) in new[] { (-24f, -48f), (4, -48), (-24, -20) })
        {
            b.Fill(Shapes.Box(x + dx * s, y + dy * s, 15 * s, 17 * s, 2), Palette.Lemon);
            // The ledge of snow starts 16 below the top of a pane 17 high, so it overlaps by 1 and
            // leaves no gap. It stands out 2 on both sides.
            b.Fill(Shapes.Box(x + (dx - 2) * s, y + (dy + 16) * s, 19 * s, 4 * s, 2), SKColors.White);
        }
        b.Light(x - 8 * s, y - 32 * s, 56 * s, Palette.Amber);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([320, 940], Palette.Slate.Mix(b.Land.Path, 0.2f));
        var plank = Palette.Tan.Mix(b.Land.Ground, 0.3f);
        b.Fill("M-20 838 H1300 V892 H-20 Z", plank); // the quay
        // The joints fill the full height of the quay, 838 to 892, and the snow that follows
        // covers their upper ends.
        for (var i = 0; i < 26; i++)
            b.Fill(Shapes.Box(i * 50 + 22, 838, 4, 54), plank.Mix(plank.Shade(), 0.7f));
        // snow on the quay
        b.Fill("M-20 832 Q60 824 130 834 Q300 822 420 836 Q640 824 800 836 Q1000 824 1300 834 V844 Q900 852 700 844 Q300 854 -20 844 Z", SKColors.White);
        // the sea
        b.Fill(Shapes.Box(-20, 892, 1320, 400), Palette.Azure.Mix(b.Land.Hills, 0.45f), Palette.Navy.Mix(b.Land.Hills, 0.3f));
        for (var i = 0; i < 14; i++) // piles of the quay
        {
            // The pile rises from 960 to 882, which is 10 above the lower edge of the quay, so no
            // water shows between them. It must come after the sea.
            b.Fill("M-9 0 V-78 H9 V0 Z", 40 + i * 98, 960, 1, plank.Mix(plank.Shade(), 0.9f));
            b.Fill(Shapes.Oval(40 + i * 98, 882, 12, 6), SKColors.White);
        }
        for (var i = 0; i < 15; i++) // floes
        {
            // Scatter spreads the floes sideways, while height and size grow with i, from 934 and
            // 0.9 to 1256 and 2.16. Nearer floes are thus larger and cover farther ones.
            var x = 60 + FieldBrush.Scatter(i, step: 271, width: 1220);
            var y = 934 + i * 23;
            var s = 0.9f + i * 0.09f;
            // The blue shape lies 6 lower than the white one and shows below it as the thickness
            // of the ice.
            b.Fill("M-60 10 L-44 -12 L4 -18 L52 -8 L64 12 L20 22 L-30 20 Z", x, y + 6, s, Palette.Sky.Mix(Palette.Azure, 0.3f));
            b.Fill("M-60 6 L-44 -14 L4 -20 L52 -10 L64 8 L20 16 L-30 14 Z", x, y, s, SKColors.White.Mix(Palette.Sky, 0.12f));
        }
        foreach (var (x, hue) in new[] { (196f, Palette.Crimson), (236, Palette.Teal), (624, Palette.Amber) }) // buoys on the quay
        {
            b.Fill("M-15 0 L-10 -30 H10 L15 0 Z M-3 -30 V-42 H3 V-30 Z", x, 876, 1, hue.Mix(b.Land.Ground, 0.15f));
            b.Fill("M-12 -14 L-11 -21 H11 L12 -14 Z M-11 -30 Q0 -38 11 -30 Z", x, 876, 1, SKColors.White);
        }
    }
}
