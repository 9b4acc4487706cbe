/*
 * Paints a gorge in three layers, one for each public method: the walls with falls and bridge, the
 * river and plants behind the path, and the nearer water in front of it. Within a layer, later
 * shapes cover earlier ones, so distant things come first. The falls and the bridge use fixed
 * points that match the outlines of the walls, so these have to be changed together. Lanterns and
 * lamps only store their glows in the brush, whose DrawLights paints them later.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>A gorge in Echo Canyon: red walls in steps, waterfalls, a rope bridge with lanterns, and a turquoise river.</summary>
public static class GorgeArt
{
    static readonly SKColor Water = Palette.Teal.Mix(Palette.Mint, 0.55f);

    public static void DrawFar(FieldBrush b)
    {
        Wall(b, "M230 540 V392 H268 V350 H352 V386 H392 V430 H800 V372 H860 V540 Z", top: 350, b.Distant(0.3f));
        // Each fall starts just below the rim of its wall at that x: here the rim is at 430 and
        // the fall at 436. It follows its own wall, and the nearer walls come after it.
        Fall(b, 560, top: 436, bottom: 540, width: 44);
        var rock = b.Distant(0.62f);
        Wall(b, "M-20 540 V128 L64 120 L76 172 L150 166 L160 246 L214 240 L222 330 L252 326 L262 430 L296 440 L306 540 Z", top: 120, rock);
        Wall(b, "M1300 540 V96 L1050 104 L1040 160 L926 152 L916 220 L836 214 L826 300 L780 296 L768 400 L730 408 L716 540 Z", top: 96, rock);
        Fall(b, 110, top: 170, bottom: 540, width: 46);
        Fall(b, 974, top: 156, bottom: 540, width: 74);
        Fall(b, 872, top: 218, bottom: 540, width: 26);
        Bridge(b);
    }

    /// <summary>A wall of rock with its layers.</summary>
    static void Wall(FieldBrush b, string outline, float top, SKColor rock)
    {
        // Kept for all nine intersections. The base colour is therefore filled from the string,
        // since Fill would dispose of a path given to it.
        var wall = Shapes.Svg(outline);
        b.Fill(outline, rock);
        for (var i = 0; i < 9; i++)
        {
            // A wavy band, 50 below the last, that runs from edge to edge and is then cut to the
            // wall. Bands below the wall's foot leave nothing. The text is SVG, so its numbers
            // must not follow the culture of the machine.
            var layer = Shapes.Svg(FormattableString.Invariant($"M-20 {top + 30 + i * 50} Q320 {top + 18 + i * 52} 640 {top + 34 + i * 50} T1300 {top + 24 + i * 50} v{7 + i % 3 * 6} Q960 {top + 56 + i * 50} 640 {top + 44 + i * 50} T-20 {top + 40 + i * 50} Z"));
            b.Fill(wall.Op(layer, SKPathOp.Intersect), i % 2 == 0 ? rock.Lighter(0.2f) : rock.Mix(rock.Shade(), 0.22f));
        }
    }

    static void Fall(FieldBrush b, float x, float top, float bottom, float width)
    {
        b.Fill(Shapes.Box(x - width / 2, top, width, bottom - top, width * 0.2f), Water.Lighter(0.62f), Water.Lighter(0.35f));
        // The remainder staggers the upper ends: they lie 8, 45, 22 and 59 below the top.
        for (var i = 0; i < 4; i++) // streaks
            b.Fill(Shapes.Box(x - width * 0.4f + i * width * 0.22f, top + 8 + i * 37 % 60, width * 0.09f, (bottom - top) * (0.5f + i % 2 * 0.3f), 3), SKColors.White.Fade(0.7f));
        for (var i = 0; i < 5; i++) // spray
            b.Fill(Shapes.Oval(x + (i - 2) * width * 0.34f, bottom - 38 + i % 2 * 8, width * 0.3f, 15), SKColors.White.Fade(0.6f));
    }

    static void Bridge(FieldBrush b)
    {
        var wood = b.Distant(0.9f).Mix(Palette.Bark, 0.45f);
        // a rope as the rail, and the planks, which hang from it by thin ropes
        b.Fill("M222 286 Q500 376 830 262 L830 267 Q500 382 222 291 Z M222 328 Q500 424 830 304 L830 315 Q500 436 222 339 Z", wood);
        for (var i = 0; i <= 24; i++)
        {
            // a point of the planks: the quadratic curve from (222, 328) to (830, 304), drawn towards (500, 424)
            var t = i / 24f;
            var x = 222 * (1 - t) * (1 - t) + 2 * 500 * t * (1 - t) + 830 * t * t;
            var y = 328 * (1 - t) * (1 - t) + 2 * 424 * t * (1 - t) + 304 * t * t;
            // Spans from the rail to the planks. At i = 12 the point is (513, 370), so the rope
            // starts at 328, within the rail, which lies there between 325 and 330.5. If either
            // curve changes, 42 has to change too.
            b.Fill(Shapes.Box(x - 1.5f, y - 42, 3, 46), wood);
            if (i % 6 != 3)
                continue; // four of the ropes carry a lantern
            b.Fill(Shapes.Hexagon(x, y + 26, 26, 2), wood);
            b.Fill(Shapes.Hexagon(x, y + 26, 17, 1), Palette.Lemon.Mix(wood, 0.15f));
            b.Light(x, y + 26, 46, Palette.Amber);
        }
    }

    /// <summary>
    /// The river starts at 536, 4 above the foot of the walls and falls, so that no gap opens
    /// between them.
    /// </summary>
    public static void DrawBehindPath(FieldBrush b)
    {
        // the river behind the path
        b.Fill(Shapes.Box(-20, 536, 1320, 80), Water.Mix(b.Land.Haze, 0.5f), Water.Mix(b.Land.Haze, 0.25f));
        for (var i = 0; i < 14; i++) // glints on the water
            b.Fill(Shapes.Box(FieldBrush.Scatter(i, step: 211) - 30, 544 + i % 4 * 9, 70 + i % 3 * 30, 3, 1.5f), SKColors.White.Fade(0.5f));
        // Each plant takes two numbers from the brush's shared dice, first for its place and then
        // for its size. Another count or order would change whatever is drawn with the dice
        // afterwards.
        for (var i = 0; i < 9; i++)
            Agave(b, 50 + i * 148 + b.Dice.Next(-26, 26), 598, 0.5f + b.Dice.NextSingle() * 0.25f, Palette.Forest.Mix(b.Land.Haze, 0.42f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([250, 900], Palette.Bark.Mix(b.Land.Path, 0.25f));
        // the bank of the river in front of the path
        b.Fill("M-20 858 L150 848 L210 866 L420 852 L520 868 L760 850 L860 866 L1080 852 L1160 868 L1300 856 V1300 H-20 Z", b.Shade);
        // Follows the bank's outline 24 to 28 lower, which leaves a strip of the bank visible.
        b.Fill("M-20 886 L150 872 L210 892 L420 878 L520 896 L760 876 L860 894 L1080 878 L1160 896 L1300 882 V1300 H-20 Z", Water);
        for (var i = 0; i < 22; i++)
            b.Ripple(FieldBrush.Scatter(i, step: 257), 914 + i * 13, 0.7f + i * 0.03f, SKColors.White.Fade(0.5f));
        // Stones higher up are smaller, as if further away: 2.1 at 934, 1.6 at 924, 1.1 at 914.
        // Each large one gets an agave, drawn first so that the stone hides its foot.
        foreach (var (i, x) in new[] { 90f, 250, 460, 700, 752, 980, 1180 }.Index())
        {
            if (i % 3 == 0)
                Agave(b, x + 8, 926, 0.9f, Palette.Forest.Mix(b.Land.Ground, 0.2f));
            b.Stone(x, 934 - i % 3 * 10, 2.1f - i % 3 * 0.5f, b.Land.Ground.Mix(Palette.Coral, 0.3f));
        }
    }

    static void Agave(FieldBrush b, float x, float y, float s, SKColor leaf)
    {
        b.Shadow(x, y + 2 * s, s);
        b.Fill("M-2 -20 L-3 -104 H3 L2 -20 Z M-14 -92 L0 -82 L14 -96 L0 -74 Z M-11 -110 L0 -98 L11 -112 L0 -90 Z", x, y, s, Palette.Rose.Mix(leaf, 0.3f)); // the flower on its stalk
        // From the outermost leaves to the upright one, which ends up in front. Sides alternate,
        // so the odd entries, all turned by a positive angle, form the lit side.
        foreach (var (i, turn) in new[] { -78f, 78, -52, 52, -26, 26, 0 }.Index()) // leaves
            b.Fill("M-9 4 Q-11 -30 0 -62 Q11 -30 9 4 Z", x, y, s, i % 2 == 0 ? leaf : leaf.Lighter(0.14f), turn);
    }
}
