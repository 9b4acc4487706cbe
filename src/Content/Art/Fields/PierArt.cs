/*
 * Paints the pier in three layers: balloons and an air ship over far clouds, a row of roped posts
 * with crates, and the jetty with open sky beneath it. The public methods are the layers, and
 * Balloon, Ship and Crate draw single objects for them. Clouds are used to hide loose ends, so
 * they often have to come after the things they cover. Some of them take their place and size from
 * the brush's Dice, so adding or reordering draws changes the numbers that later ones get.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The cloud pier of the Sky Orchard: balloons and an air ship at their ropes, a jetty of planks, and clouds in place of a sea.</summary>
public static class PierArt
{
    public static void DrawFar(FieldBrush b)
    {
        foreach (var (x, y, s, color) in new[] { (120f, 380f, 1f, Palette.Coral), (470, 300, 0.7f, Palette.Teal), (1180, 340, 0.95f, Palette.Gold) })
            Balloon(b, x, y, s, color);
        Ship(b, 800, 350);
        // The clouds follow the balloons and the ship so that they cover the mooring ropes, which
        // hang down to y + 300 * s. The scale runs from 1.1 to just under 1.6.
        for (var i = 0; i < 10; i++)
            b.Cloud(i * 142 + b.Dice.Next(-20, 20), 500 + i % 3 * 12, 1.1f + b.Dice.NextSingle() * 0.5f, b.Land.Haze.Lighter(0.5f).Mix(b.Land.Hills, 0.25f));
    }

    static void Balloon(FieldBrush b, float x, float y, float s, SKColor color)
    {
        var cloth = color.Mix(b.Land.Haze, 0.42f);
        var pale = Palette.Cream.Mix(b.Land.Haze, 0.4f);
        var rope = b.Distant(1).Mix(Palette.Bark, 0.3f);
        // ropes, the balloon with its lit side and pale stripes, and the basket
        b.Fill("M-17 4 L-12 44 H-9 L-12 4 Z M17 4 L12 44 H9 L12 4 Z M-2 60 L-3 300 H1 L2 60 Z", x, y, s, rope);
        // The cloth reaches down to 6 and so covers the upper ends of the ropes, which start at 4.
        b.Fill("M0 -166 C66 -166 92 -116 80 -72 C68 -34 32 -14 18 6 H-18 C-32 -14 -68 -34 -80 -72 C-92 -116 -66 -166 0 -166 Z", x, y, s, cloth);
        b.Fill("M0 -166 C-40 -150 -58 -80 -14 6 H-18 C-32 -14 -68 -34 -80 -72 C-76 -60 -72 -58 -64 -50 C-66 -100 -50 -150 0 -166 Z", x, y, s, cloth.Lighter(0.2f));
        b.Fill("M0 -166 C26 -140 30 -60 8 6 H-8 C-30 -60 -26 -140 0 -166 Z M0 -166 C56 -150 62 -80 42 -24 C36 -18 28 -10 24 -4 C48 -70 46 -130 0 -166 Z M0 -166 C-56 -150 -62 -80 -42 -24 C-36 -18 -28 -10 -24 -4 C-48 -70 -46 -130 0 -166 Z", x, y, s, pale);
        // Spanning 40 to 66, the basket hides both the ends of the side ropes at 44 and the start
        // of the mooring rope at 60.
        b.Fill("M-18 40 H18 L14 66 H-14 Z", x, y, s, Palette.Tan.Mix(b.Land.Haze, 0.2f));
        b.Light(x, y + 14 * s, 46 * s, Palette.Amber);
    }

    /// <summary>A ship of wood under a long balloon.</summary>
    static void Ship(FieldBrush b, float x, float y)
    {
        var (cloth, wood) = (Palette.Violet.Mix(b.Land.Haze, 0.48f), Palette.Bark.Mix(b.Land.Haze, 0.4f));
        // ropes, the fin, the balloon, and the hull with its rail
        b.Fill("M-120 -40 L-92 40 H-88 L-114 -40 Z M-40 -30 V40 H-36 V-30 Z M40 -30 V40 H44 V-30 Z M120 -40 L96 36 H100 L126 -40 Z", x, y, 1, wood);
        // The fin's tip at -150 reaches past the balloon's end at -176, so the balloon, drawn
        // next, covers the joint.
        b.Fill("M-150 -84 L-206 -132 L-196 -84 L-206 -36 Z", x, y, 1, Palette.Coral.Mix(b.Land.Haze, 0.4f));
        b.Fill("M-176 -84 C-130 -152 110 -156 180 -84 C110 -14 -130 -18 -176 -84 Z", x, y, 1, cloth);
        b.Fill("M-176 -84 C-130 -152 110 -156 180 -84 C90 -116 -90 -114 -176 -84 Z", x, y, 1, cloth.Lighter(0.28f));
        b.Fill("M-176 -84 C-90 -66 90 -64 180 -84 C90 -50 -90 -52 -176 -84 Z", x, y, 1, Palette.Cream.Mix(b.Land.Haze, 0.3f));
        // The hull is drawn after the ropes and hides their lower ends near y 40.
        b.Fill("M-128 26 Q0 46 124 20 L140 14 Q124 78 64 84 H-70 Q-112 76 -128 26 Z", x, y, 1, wood);
        b.Fill("M-128 26 Q0 46 124 20 L140 14 Q138 26 134 34 Q0 62 -124 40 Z", x, y, 1, wood.Lighter(0.3f));
        foreach (var window in new[] { -70f, -26, 18, 62 })
        {
            b.Fill(Shapes.Oval(x + window, y + 62, 8, 8), Palette.Lemon.Mix(wood, 0.2f));
            b.Light(x + window, y + 62, 30, Palette.Amber);
        }
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        for (var i = 0; i < 14; i++)
            b.Cloud(i * 100 + b.Dice.Next(-16, 16), 586 + i % 2 * 8, 0.85f + b.Dice.NextSingle() * 0.4f, b.Land.Ground.Mix(b.Land.Hills, 0.5f));
        var wood = Palette.Tan.Mix(b.Land.Hills, 0.4f);
        for (var i = 0; i < 9; i++) // posts with ropes between them
        {
            var x = 46 + i * 150;
            b.Fill("M-8 16 V-54 H8 V16 Z M-12 -54 H12 V-62 H-12 Z", x, 606, 1, wood);
            // The rope runs from 8 to 142, the right edge of this post to the left edge of the
            // next, which stands 150 further on. A new spacing of posts needs a new end here.
            b.Fill("M8 -42 Q75 -4 142 -42 V-36 Q75 3 8 -36 Z", x, 606, 1, wood.Lighter(0.25f));
            // This picks posts 1, 4 and 7, and the 76 puts a crate about halfway to the next post:
            // for post 1, at 196, it stands at 272.
            if (i % 3 == 1)
                Crate(b, x + 76, 602, 1.1f, wood);
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([300, 980], Palette.Bark.Mix(b.Land.Path, 0.25f));
        var plank = Palette.Tan.Mix(b.Land.Path, 0.4f);
        // the sky below, then the props and planks of the jetty
        b.Fill(Shapes.Box(-20, 850, 1320, 440), b.Land.Sky.Mix(b.Land.Haze, 0.3f), b.Land.Sky);
        // The props start at 876, the lower edge of the planks, and end at 1026, where the clouds
        // drawn last can cover their feet.
        for (var i = 0; i < 7; i++)
            b.Fill("M-13 0 H13 V150 H-13 Z M13 30 L84 0 H104 L13 48 Z M-13 30 L-84 0 H-104 L-13 48 Z", 70 + i * 190, 876, 1, plank.Mix(plank.Shade(), 0.9f));
        b.Fill(Shapes.Box(-20, 830, 1320, 46), plank);
        for (var i = 0; i < 30; i++)
            b.Fill(Shapes.Box(i * 44 - 8, 830, 3.6f, 46), plank.Mix(plank.Shade(), 0.5f));
        // This dark edge lies over the joint at 876 between planks and props, so it has to follow
        // both.
        b.Fill(Shapes.Box(-20, 872, 1320, 9), plank.Mix(plank.Shade(), 0.7f));
        // From y 950 to 1254 the scale grows from 1.2 to 2.53, so the nearer clouds are the larger
        // ones and lie on top.
        for (var i = 0; i < 20; i++)
            b.Cloud(FieldBrush.Scatter(i, step: 211, width: 1300), 950 + i * 16, 1.2f + i * 0.07f, SKColors.White.Fade(0.85f));
    }

    /// <summary>A crate of apples.</summary>
    static void Crate(FieldBrush b, float x, float y, float s, SKColor wood)
    {
        // The lower row of apples comes first and the two on top last. The box then covers what
        // reaches below its rim at -42, which makes the crate look full.
        foreach (var (dx, dy) in new[] { (-22f, -44f), (0, -48), (22, -44), (-11, -54), (12, -55) })
            b.Fill(Shapes.Oval(x + dx * s, y + dy * s, 13 * s, 12 * s), Palette.Coral.Mix(b.Land.Hills, 0.3f));
        b.Fill("M-40 0 V-42 H40 V0 Z", x, y, s, wood);
        b.Fill("M-40 -26 H40 V-21 H-40 Z M-40 -10 H40 V-5 H-40 Z", x, y, s, wood.Mix(wood.Shade(), 0.5f));
    }
}
