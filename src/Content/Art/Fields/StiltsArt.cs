/*
 * Paints a village on stilts from back to front: small distant houses, then water, lantern ropes,
 * larger houses and boats behind the path, then water, a jetty and more boats before it. House and
 * Boat take a point, a scale and base colours, from which they derive further tones. Boats nearer
 * to the viewer lie lower and are larger, which gives the depth. The ropes come before the near
 * houses, whose roofs hide the rope ends.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The stilt village of Mirror Marsh: houses with swept roofs on piles, lanterns on ropes between them, and boats.</summary>
public static class StiltsArt
{
    public static void DrawFar(FieldBrush b)
    {
        foreach (var (x, s) in new[] { (60f, 0.8f), (340, 0.62f), (640, 0.7f), (1010, 0.6f), (1240, 0.8f) })
            House(b, x, 500, s, b.Distant(0.36f), b.Distant(0.5f).Mix(Palette.Coral, 0.14f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var (_, middle, low) = b.SkyByDay;
        // the water behind the path
        b.Fill(Shapes.Box(-20, 526, 1320, 100), middle.Mix(Palette.Teal, 0.2f), low.Mix(Palette.Teal, 0.35f));
        for (var i = 0; i < 14; i++) // glints on the water
            b.Fill(Shapes.Oval(40 + i * 97, 540 + i % 4 * 11, 46, 2.4f), SKColors.White.Fade(0.5f));
        var (wall, rope) = (Palette.Cream.Mix(b.Land.Hills, 0.4f), Palette.Bark.Mix(b.Land.Hills, 0.6f));
        // ropes with lanterns between the roofs
        foreach (var (x, y, width, sag) in new[] { (-70f, 396f, 260f, 50f), (190, 396, 310, 80), (500, 412, 390, 92), (890, 384, 270, 76), (1160, 404, 180, 50) })
        {
            // Invariant formatting keeps a dot in fractions; with a comma, a half width of 137.5
            // would be read as two numbers. The lower edge starts at 3 and bends by sag + 4, so
            // the rope stays about 3 thick.
            b.Fill(FormattableString.Invariant($"M0 0 Q{width / 2} {sag} {width} 0 V3 Q{width / 2} {sag + 4} 0 3 Z"), x, y, 1, rope);
            for (var i = 1; i < 5; i++)
            {
                var share = i / 5f;
                var lanternX = x + width * share;
                // A quadratic curve with its control point at (width / 2, sag) has dropped by 2 *
                // sag * t * (1 - t) at x = width * t, so share serves as t. On the rope from (190,
                // 396) with width 310 and sag 80, the first lantern gets x = 252 and y = 396 +
                // 25.6 + 14 = 435.6.
                var lanternY = y + 2 * sag * share * (1 - share) + 14; // below the curve of the rope
                b.Fill(Shapes.Hexagon(lanternX, lanternY, 24, 2), Palette.Amber.Mix(b.Land.Haze, 0.2f));
                b.Light(lanternX, lanternY, 40, Palette.Amber);
            }
        }
        // These four x are the joints between the ropes, so a house that moves needs the ropes on
        // both sides changed with it.
        House(b, 190, 546, 1.15f, wall, Palette.Coral.Mix(b.Land.Hills, 0.46f));
        House(b, 500, 540, 0.92f, wall, Palette.Amber.Mix(b.Land.Hills, 0.4f));
        House(b, 890, 552, 1.36f, wall, Palette.Coral.Mix(b.Land.Hills, 0.46f));
        House(b, 1160, 542, 1, wall, Palette.Amber.Mix(b.Land.Hills, 0.4f));
        foreach (var (x, s) in new[] { (350f, 0.8f), (690, 0.9f) })
            Boat(b, x, 574, s, b.Land.Hills.Mix(Palette.Bark, 0.4f));
    }

    static void House(FieldBrush b, float x, float y, float s, SKColor wall, SKColor thatch)
    {
        var wood = thatch.Mix(Palette.Bark, 0.22f);
        // piles and struts
        b.Fill("M-62 30 L-54 -62 H-46 L-52 30 Z M-20 30 L-18 -62 H-11 L-12 30 Z M22 30 L20 -62 H27 L30 30 Z M54 30 L46 -62 H54 L64 30 Z M-56 0 L48 -50 L50 -44 L-54 7 Z M70 -62 L96 30 H89 L64 -62 Z", x, y, s, wood);
        // the wall, its shaded side, the platform with a rail, and the windows
        b.Fill("M-58 -64 L-52 -122 H52 L58 -64 Z", x, y, s, wall);
        b.Fill("M20 -64 V-122 H52 L58 -64 Z", x, y, s, wall.Mix(wall.Shade(), 0.3f));
        b.Fill("M-82 -72 H82 V-61 H-82 Z M-82 -92 H-58 V-88 H-82 Z M-80 -92 H-76 V-66 H-80 Z", x, y, s, wood);
        b.Fill("M-36 -108 H-8 V-82 H-36 Z M24 -106 H44 V-72 H24 Z", x, y, s, Palette.Lemon.Mix(wall, 0.15f));
        b.Fill("M-24 -108 H-20 V-82 H-24 Z", x, y, s, wood);
        // The light is centred on the left window, which spans -36 to -8 across and -108 to -82 in
        // height. Light takes field units, so the offsets are scaled here.
        b.Light(x - 22 * s, y - 95 * s, 50 * s, Palette.Amber);
        // the roof
        b.Fill("M-92 -108 C-58 -124 -50 -166 -46 -206 Q0 -190 46 -206 C50 -166 58 -124 92 -108 Q0 -92 -92 -108 Z", x, y, s, thatch);
        // This lighter slope repeats the left outline of the roof above, so a change to one shape
        // needs the same change in the other.
        b.Fill("M-92 -108 C-58 -124 -50 -166 -46 -206 Q-28 -200 -12 -198 C-14 -150 -22 -116 -40 -102 Q-66 -103 -92 -108 Z", x, y, s, thatch.Lighter(0.18f));
        b.Fill("M-54 -214 Q0 -192 54 -214 L48 -190 Q0 -176 -48 -190 Z M-92 -108 Q0 -122 92 -108 Q0 -92 -92 -108 Z", x, y, s, thatch.Mix(thatch.Shade(), 0.5f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([350, 980], Palette.Bark.Mix(b.Land.Path, 0.2f));
        var plank = Palette.Tan.Mix(b.Land.Path, 0.35f);
        // the water in front of the path, then the piles and planks of the jetty
        b.Fill(Shapes.Box(-20, 870, 1320, 420), Palette.Teal.Mix(b.Land.Sky, 0.55f), Palette.Teal.Mix(Palette.Azure, 0.3f));
        // The piles start at 864, above the lower edge of the planks at 874, and come first so
        // that the planks hide their tops.
        for (var i = 0; i < 13; i++)
            b.Fill("M-10 0 V96 Q0 102 10 96 V0 Z", 20 + i * 104, 864, 1, plank.Mix(plank.Shade(), 0.9f));
        b.Fill(Shapes.Box(-20, 832, 1320, 42), plank);
        // The shift of 0, 4 or 8 makes the distances between seams 43, 43 and 31 in turn, so the
        // planks look uneven.
        for (var i = 0; i < 34; i++)
            b.Fill(Shapes.Box(i * 39 - 10 + i % 3 * 4, 832, 3.4f, 42), plank.Mix(plank.Shade(), 0.55f));
        b.Fill(Shapes.Box(-20, 870, 1320, 9), plank.Mix(plank.Shade(), 0.8f));
        for (var i = 0; i < 26; i++) // ripples
            b.Fill(Shapes.Oval(FieldBrush.Scatter(i, step: 257), 916 + i * 13, 44 + i * 3, 2.6f + i * 0.12f), SKColors.White.Fade(0.42f));
        Boat(b, 250, 920, 1.4f, Palette.Coral.Mix(Palette.Bark, 0.4f));
        Boat(b, 800, 930, 1.5f, Palette.Bark.Mix(Palette.Violet, 0.2f));
        Boat(b, 560, 1120, 2.3f, Palette.Coral.Mix(Palette.Bark, 0.4f));
    }

    /// <summary>A boat with a woven roof and a lantern at its bow.</summary>
    static void Boat(FieldBrush b, float x, float y, float s, SKColor hull)
    {
        // the shadow on the water, the post of the lantern, the roof with its ribs, the hull and its rail
        b.Fill(Shapes.Oval(x, y + 14 * s, 84 * s, 6 * s), Palette.Navy.Fade(0.16f));
        b.Fill("M66 -18 L70 -66 H92 V-61 H75 L72 -18 Z", x, y, s, hull.Mix(hull.Shade(), 0.6f));
        b.Fill("M-40 -2 C-42 -44 28 -46 30 -2 Z", x, y, s, Palette.Sand.Mix(b.Land.Hills, 0.25f));
        b.Fill("M-22 -4 Q-26 -24 -18 -34 H-12 Q-20 -22 -16 -4 Z M6 -4 Q6 -24 0 -35 H6 Q14 -22 12 -4 Z", x, y, s, Palette.Tan.Mix(b.Land.Hills, 0.25f));
        // The hull comes after the roof, whose foot at -2 it covers.
        b.Fill("M-86 -24 Q-50 -4 0 -4 Q52 -4 86 -28 Q72 14 30 17 H-36 Q-72 12 -86 -24 Z", x, y, s, hull);
        b.Fill("M-86 -24 Q-50 -4 0 -4 Q52 -4 86 -28 Q84 -20 81 -14 Q50 6 0 6 Q-50 6 -80 -12 Z", x, y, s, hull.Lighter(0.25f));
        b.Fill(Shapes.Hexagon(x + 90 * s, y - 50 * s, 22 * s, 2 * s), Palette.Lemon);
        b.Light(x + 90 * s, y - 50 * s, 58 * s, Palette.Amber);
    }
}
