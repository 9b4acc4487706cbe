/*
 * Renders a brookside in three passes: poplars at the back, willows and a mill with its wheel in
 * the middle, and a stream with ducks and stones in front. The passes have to run in that order,
 * since each paints over the one before. House derives its parts from one foot point, and the
 * wheel from a hub beside it, so the mill moves as a whole. Willow and Duck are drawn in local
 * units around their own foot or waterline and scaled.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The brook of the first land: poplars, a water mill, willows, and the brook in front of the path.</summary>
public static class MillArt
{
    public static void DrawFar(FieldBrush b)
    {
        for (var i = 0; i < 9; i++) // poplars in two groups
        {
            // i / 5 is an integer division: 0 for the first five trees and 1 for the other four.
            // The groups therefore run from 40 to 288 and from 780 to 966, with a gap between
            // them.
            var x = 40 + i * 62 + i / 5 * 430;
            var s = 0.9f + i % 3 * 0.2f;
            b.Fill("M-22 40 C-30 -60 -16 -150 0 -176 C16 -150 30 -60 22 40 Z", x, 490, s, b.Distant(0.5f));
            b.Fill("M0 40 C10 -60 6 -150 0 -176 C16 -150 30 -60 22 40 Z", x, 490, s, b.Distant(0.64f));
        }
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        // No willow stands between 330 and 1130, which keeps clear the space from 604 to 974 that
        // the mill and its wheel take up.
        foreach (var (x, s) in new[] { (60f, 0.95f), (210, 0.7f), (330, 0.85f), (1130, 0.8f), (1250, 1) })
            Willow(b, x, 600, s, b.Land.Hills.Mix(Palette.Lime, 0.35f));
        House(b, 716, 604);
    }

    /// <summary>The mill: timbered walls on stone, a high roof, and the wheel in its ditch.</summary>
    static void House(FieldBrush b, float x, float y)
    {
        var wall = Palette.Cream.Mix(b.Land.Hills, 0.25f);
        var wood = Palette.Bark.Mix(b.Land.Hills, 0.4f);
        var roof = Palette.Coral.Mix(b.Land.Hills, 0.4f);
        b.Fill("M-92 6 V-52 H104 V6 Z", x, y, 1, Palette.Steel.Mix(b.Land.Hills, 0.45f)); // the stone base
        b.Fill("M-92 -48 V-128 L6 -196 L104 -128 V-48 Z", x, y, 1, wall); // the wall
        // its timbers
        b.Fill("M-92 -52 H104 V-44 H-92 Z M-92 -104 H104 V-97 H-92 Z M-40 -104 H-33 V-48 H-40 Z M42 -104 H49 V-48 H42 Z M-92 -54 L-42 -100 L-37 -95 L-86 -48 Z M104 -54 L52 -100 L47 -95 L98 -48 Z", x, y, 1, wood);
        b.Fill("M-112 -112 L6 -212 L124 -112 L112 -98 L6 -188 L-100 -98 Z", x, y, 1, roof);
        // The chimney's slanted foot follows the slope of the roof just inside its upper edge, so
        // it has to come after the roof.
        b.Fill("M60 -164 V-206 H82 V-146 Z", x, y, 1, Palette.Steel.Mix(b.Land.Hills, 0.4f)); // the chimney
        foreach (var (dx, dy) in new[] { (-10f, -92f), (-4, -152) })
        {
            b.Fill(Shapes.Box(x + dx, y + dy, 26, 32, 4), Palette.Lemon.Mix(wood, 0.15f));
            // The bar is centred: 11.5 + 3 + 11.5 makes the 26 of the pane.
            b.Fill(Shapes.Box(x + dx + 11.5f, y + dy, 3, 32), wood);
            b.Light(x + dx + 13, y + dy + 16, 46, Palette.Amber);
        }
        // the wheel
        var hub = new SKPoint(x + 176, y - 62);
        var dark = wood.Mix(wood.Shade(), 0.4f);
        // Twelve spokes at 30 degrees close the circle, and an even number lets the two tones
        // alternate all the way round. A spoke ends at 62, where its paddle begins, and the ring
        // from 58 to 68 covers that joint.
        for (var i = 0; i < 12; i++)
            b.Fill("M-3 0 V-62 H-12 V-82 H12 V-62 H3 V0 Z", hub.X, hub.Y, 1, i % 2 == 0 ? wood : dark, turn: i * 30);
        b.Ring(hub.X, hub.Y, 68, 58, dark);
        // The hub hides the crossing of the spokes. The ditch water comes after the wheel and
        // reaches 82 below the hub, exactly as far as the paddles, so the lowest ones look
        // submerged.
        b.Fill(Shapes.Oval(hub.X, hub.Y, 12, 12), dark);
        // the water of the ditch
        b.Fill("M-78 2 Q-40 -12 0 -2 Q40 -12 78 2 V24 H-78 Z", hub.X, hub.Y + 58, 1, Palette.Sky.Mix(b.Land.Haze, 0.3f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([270, 1010], Palette.Bark.Mix(b.Land.Path, 0.25f));
        for (var i = 0; i < 46; i++)
            b.Tuft(i * 29 + b.Dice.Next(-8, 8), 836 + b.Dice.Next(-4, 8), 0.6f + b.Dice.NextSingle() * 0.4f, b.Shade);
        var water = Palette.Sky.Mix(Palette.Azure, 0.25f);
        // the bank
        b.Fill("M-20 868 C180 846 420 890 660 862 C900 842 1100 886 1300 860 V1120 C1080 1150 860 1090 640 1124 C420 1156 200 1090 -20 1126 Z", b.Shade);
        // The water lies inside the bank's shape, 12 lower at the top and 10 higher at the bottom
        // at the left edge, so a dark border remains on both sides.
        b.Fill("M-20 880 C180 858 420 902 660 874 C900 854 1100 898 1300 872 V1110 C1080 1140 860 1080 640 1114 C420 1146 200 1080 -20 1116 Z", water);
        for (var i = 0; i < 20; i++)
            b.Ripple(FieldBrush.Scatter(i, step: 257), 908 + i * 10, 0.7f + i * 0.03f, SKColors.White.Fade(0.5f));
        // The stones leave the stretch between 290 and 868 open for the ducks. The remainder sets
        // row and size together, so lower stones are also larger: 1.2, 1.4, 1.6.
        foreach (var (i, x) in new[] { 110f, 196, 290, 868, 960, 1060 }.Index())
            b.Stone(x, 930 + i % 3 * 46, 1.2f + i % 3 * 0.2f, Palette.Steel.Mix(b.Land.Ground, 0.35f));
        Duck(b, 520, 946, 1);
        Duck(b, 586, 962, 0.62f);
        Duck(b, 636, 958, 0.62f);
        for (var i = 0; i < 22; i++)
        {
            // This growth starts at 1140, around the lower edge of the brook. Every third plant is
            // a flower, and as those indexes alternate between even and odd, so do the two
            // colours.
            var (x, y) = (FieldBrush.Scatter(i, step: 307), 1140 + i * 6f);
            if (i % 3 == 0)
                b.Flower(x, y, 1.5f, i % 2 == 0 ? Palette.Lemon : Palette.Lilac);
            else
                b.Tuft(x, y, 1.5f, b.Shade);
        }
    }

    static void Duck(FieldBrush b, float x, float y, float s)
    {
        b.Fill(Shapes.Oval(x, y + 7 * s, 40 * s, 5 * s), Palette.Azure.Fade(0.35f));
        b.Fill("M-36 -8 C-30 4 -20 8 0 8 C20 8 30 0 28 -12 C40 -16 40 -36 24 -36 C10 -36 10 -24 12 -14 C-4 -18 -20 -14 -24 -6 Z", x, y, s, Palette.Snow);
        b.Fill("M35 -28 L50 -23 L35 -19 Z", x, y, s, Palette.Amber);
        b.Fill(Shapes.Oval(x + 27 * s, y - 27 * s, 2.6f * s, 3 * s), Palette.Ink);
    }

    static void Willow(FieldBrush b, float x, float y, float s, SKColor leaf)
    {
        // Shadow, trunk, dark crown and lit crown build up in this order; the crown covers the
        // trunk's upper end.
        b.Shadow(x, y + 4 * s, s);
        b.Fill("M-9 6 Q-2 -40 -10 -84 H10 Q6 -40 12 6 Z", x, y, s, Palette.Bark.Mix(leaf, 0.45f));
        b.Fill("M-62 -16 C-74 -100 -38 -128 0 -126 C40 -128 74 -100 64 -14 Q56 -44 48 -54 Q44 -18 36 -6 Q30 -42 22 -56 Q10 -36 4 -26 Q-6 -46 -16 -56 Q-26 -28 -32 -8 Q-40 -42 -46 -52 Q-56 -36 -62 -16 Z", x, y, s, leaf.Mix(leaf.Shade(), 0.35f));
        b.Fill("M-58 -40 C-62 -100 -34 -122 -2 -120 C18 -114 14 -88 0 -76 C-20 -84 -44 -76 -58 -40 Z", x, y, s, leaf);
    }
}
