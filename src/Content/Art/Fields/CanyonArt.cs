/*
 * Paints the canyon in three passes over one brush: distant rock and birds, plants and stones
 * behind the path, and the stepped ground with bones and large plants in front. Each pass works
 * from back to front, since later shapes cover earlier ones. Mesa and Arch build the rock of the
 * distance, while Agave and Cactus serve both nearer passes at different sizes and colours. Rock,
 * plants and bones share one method of shading: a base shape, then darker or lighter shapes laid
 * over it in the same coordinates.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Echo Canyon: layered mesas, a rock arch, cacti in flower, and old bones.</summary>
public static class CanyonArt
{
    public static void DrawFar(FieldBrush b)
    {
        var far = b.Distant(0.42f);
        // distant table mountains
        b.Fill("M-20 540 V384 H60 L74 408 H170 L190 360 H300 L318 430 H470 L486 398 H560 L580 440 H840 L856 380 H930 L950 340 H1080 L1100 404 H1180 L1196 372 H1300 V540 Z", far);
        // Left edge, width and height. The foot spreads beyond the given width, from -0.14 to 1.16
        // of it, so neighbours can overlap, and the later one stands in front.
        foreach (var (x, w, h) in new[] { (-30f, 200f, 176f), (196, 128, 250), (336, 76, 132), (940, 92, 168), (1046, 250, 236) })
            Mesa(b, x, w, h);
        Arch(b, 670, 470);
        foreach (var (x, y, s) in new[] { (470f, 236f, 1f), (506, 222, 0.7f), (884, 260, 0.8f) }) // birds
            b.Fill("M-16 -6 Q-8 -10 0 0 Q8 -10 16 -6 Q8 -5 0 5 Q-8 -5 -16 -6 Z", x, y, s, Palette.Bark.Mix(b.Land.Haze, 0.35f));
    }

    /// <summary>A table mountain of several layers of rock.</summary>
    static void Mesa(FieldBrush b, float x, float w, float h)
    {
        // The outlines are computed from w and h instead of scaled, so the thickness of the layers
        // and the 8 high bevel stay the same on each mesa. Zero height is at 470, and the foot
        // goes 80 below it.
        var rock = b.Distant(0.85f).Mix(Palette.Coral, 0.2f);
        // Invariant formatting keeps the decimal point. In a culture with decimal commas, -17.92
        // would become -17,92, which path data reads as two numbers.
        b.Fill(FormattableString.Invariant($"M{-w * 0.14f} 80 L0 {-h * 0.3f} L{w * 0.06f} {-h * 0.34f} L{w * 0.08f} {-h + 8} L{w * 0.14f} {-h} H{w * 0.9f} L{w * 0.94f} {-h * 0.36f} L{w * 1.02f} {-h * 0.3f} L{w * 1.16f} 80 Z"), x, 470, 1, rock);
        // The shaded side repeats the right edge of the rock from 0.9 w onwards; change both
        // outlines together, or the shade will leave the rock.
        b.Fill(FormattableString.Invariant($"M{w * 0.5f} 80 L{w * 0.56f} {-h * 0.32f} L{w * 0.62f} {-h * 0.36f} L{w * 0.6f} {-h} H{w * 0.9f} L{w * 0.94f} {-h * 0.36f} L{w * 1.02f} {-h * 0.3f} L{w * 1.16f} 80 Z"), x, 470, 1, rock.Mix(rock.Shade(), 0.6f));
        // Each share is a part of the height. All lie above 0.36, where the steep wall begins;
        // further down the foot widens, and a band of this width would end short of its edges.
        foreach (var (share, thick) in new[] { (0.9f, 7f), (0.72f, 4), (0.6f, 10), (0.44f, 5) })
            b.Fill(Shapes.Box(x + w * 0.09f, 470 - h * share, w * 0.84f, thick, 2), rock.Lighter(0.3f).Fade(0.75f));
        b.Fill(FormattableString.Invariant($"M{w * 0.12f} {-h + 2} Q{w * 0.5f} {-h - 10} {w * 0.92f} {-h + 2} L{w * 0.9f} {-h + 8} H{w * 0.13f} Z"), x, 470, 1, Palette.Leaf.Mix(rock, 0.5f));
    }

    static void Arch(FieldBrush b, float x, float y)
    {
        // The outline runs over the top and back along the inside of the opening, so the mountains
        // painted before show through it.
        var rock = b.Distant(0.95f).Mix(Palette.Coral, 0.26f);
        // the rock, its shaded inside, and its layers
        b.Fill("M-190 80 L-172 -20 L-180 -70 L-150 -150 Q-110 -206 0 -208 Q130 -206 156 -140 L180 -60 L172 -10 L196 80 H92 L100 0 L84 -60 Q70 -120 0 -122 Q-66 -120 -84 -60 L-76 -10 L-92 80 Z", x, y, 1, rock);
        b.Fill("M92 80 L100 0 L84 -60 Q74 -104 34 -118 Q96 -150 118 -86 L124 -20 L140 80 Z M-92 80 L-76 -10 L-84 -60 L-104 -52 L-100 0 L-116 80 Z", x, y, 1, rock.Mix(rock.Shade(), 0.6f));
        b.Fill("M-158 -130 Q-110 -186 0 -188 Q120 -186 150 -130 L154 -118 Q110 -172 0 -174 Q-110 -172 -164 -116 Z M-176 -80 L-96 -84 L-94 -74 L-178 -68 Z M98 -84 L170 -90 L174 -78 L100 -72 Z M-172 -16 L-78 -20 L-80 -10 L-174 -4 Z M104 -16 L172 -20 L172 -10 L104 -6 Z",
            x, y, 1, rock.Lighter(0.3f).Fade(0.75f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var (green, rock) = (Palette.Forest.Mix(b.Land.Hills, 0.32f), b.Land.Ground.Mix(Palette.Coral, 0.35f));
        // Each stone gets a smaller, lighter companion, whose distance grows with s so that the
        // pair keeps its proportions.
        foreach (var (x, s) in new[] { (20f, 1.5f), (250, 1.1f), (500, 1.7f), (760, 1.2f), (1000, 1.6f), (1230, 1.3f) })
        {
            b.Stone(x, 604, s, rock);
            b.Stone(x + 40 * s, 606, s * 0.6f, rock.Lighter(0.12f));
        }
        foreach (var (x, s) in new[] { (96f, 1.3f), (172, 0.8f), (410, 1.5f), (596, 0.85f), (664, 1.15f), (900, 1.4f), (1130, 1.1f), (1180, 0.7f) })
            Cactus(b, x, 598, s, green);
        // Even places get an agave and odd ones a barrel cactus, so inserting a position swaps the
        // kinds of all that follow.
        foreach (var (i, x) in new[] { 132f, 330, 552, 710, 850, 948, 1080, 1216 }.Index())
            if (i % 2 == 0)
                Agave(b, x, 604, 0.9f, green.Mix(Palette.Mint, 0.3f));
            else // a barrel cactus in flower
            {
                // The body ends at 603 - 28 = 575, and the flower is centred at 574 to sit on its
                // top.
                b.Fill("M-17 4 C-24 -10 -18 -28 0 -28 C18 -28 24 -10 17 4 Z", x, 603, 1, green);
                b.Fill("M-7 4 C-10 -10 -8 -24 0 -28 C-2 -16 -2 -4 -1 4 Z M7 4 C12 -8 12 -20 6 -27 C14 -24 18 -6 13 4 Z", x, 603, 1, green.Lighter(0.2f));
                b.Fill(Shapes.Star(x, 574, 10, 5, 5, round: 2), Palette.Rose);
            }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([210, 1040], Palette.Bark.Mix(b.Land.Path, 0.25f));
        for (var i = 0; i < 5; i++) // the ground falls in steps
        {
            // The factors of i bend each edge differently. The outline goes on 500 downwards, so
            // each step covers the ground up to the next.
            var edge = FormattableString.Invariant($"M-20 {i * 4} L240 {-18 + i * 9} L420 {8 - i * 6} L700 {-14 + i * 5} L960 {12 - i * 4} L1300 {-8} V500 H-20 Z");
            // The same outline is painted twice, the darker one 10 lower, which leaves a light
            // strip along the edge. The share of shade grows from 0.1 to 0.74; a seventh step
            // would take it past 1.
            b.Fill(edge, 0, 872 + i * 82, 1, b.Land.Ground.Lighter(0.25f - i * 0.04f));
            b.Fill(edge, 0, 882 + i * 82, 1, b.Land.Ground.Mix(Palette.Coral, 0.22f).Mix(b.Shade, 0.1f + i * 0.16f));
        }
        // Stones grow as they come lower, and the lower ones are painted later, so nearer stones
        // cover farther ones.
        for (var i = 0; i < 14; i++)
            b.Stone(40 + FieldBrush.Scatter(i, step: 193, width: 1260), 896 + i * 28, 0.8f + i * 0.09f, b.Land.Ground.Mix(Palette.Coral, 0.45f));
        var bone = Palette.Cream.Mix(b.Land.Ground, 0.12f); // old bones: ribs on a spine
        // The scale falls off on both sides of the middle rib: 0.66, 0.76, 0.86, 0.76, 0.66.
        for (var i = 0; i < 5; i++)
            b.Fill("M-5 0 C-34 -40 -26 -84 14 -96 C-8 -76 -12 -40 7 0 Z", 460 + i * 48, 944, 0.86f - MathF.Abs(i - 2) * 0.1f, bone);
        // Painted after the ribs to cover their feet. It spans 436 to 686, past the first rib at
        // 460 and the last at 652.
        b.Fill("M0 -6 H250 Q262 0 250 6 H0 Q-12 0 0 -6 Z", 436, 944, 1, bone.Mix(bone.Shade(), 0.3f));
        Agave(b, 220, 926, 1.7f, Palette.Forest.Mix(Palette.Mint, 0.35f));
        Agave(b, 890, 930, 1.5f, Palette.Forest.Mix(Palette.Mint, 0.35f));
        Cactus(b, 90, 990, 2.2f, Palette.Forest.Mix(b.Land.Ground, 0.15f));
        Cactus(b, 1190, 1060, 2.6f, Palette.Forest.Mix(b.Land.Ground, 0.15f));
    }

    static void Agave(FieldBrush b, float x, float y, float s, SKColor color)
    {
        // Outer leaves come first and the upright one last, in front. The lean also sets the
        // shade: 0.72 for the outermost leaves, none for the upright one.
        foreach (var turn in new[] { -72f, 72, -44, 44, -20, 20, 0 })
            b.Fill("M-7 4 C-11 -14 -5 -30 0 -42 C5 -30 11 -14 7 4 Z", x, y, s, color.Mix(color.Shade(), MathF.Abs(turn) / 100), turn);
    }

    static void Cactus(FieldBrush b, float x, float y, float s, SKColor color)
    {
        b.Shadow(x, y + 2 * s, s);
        // The trunk and both arms are separate outlines; the arms reach in to 6 from the middle,
        // inside the trunk's half width of 9, so no gap shows.
        b.Fill("M-9 4 V-66 C-9 -80 9 -80 9 -66 V4 Z M-30 -50 C-30 -60 -18 -60 -18 -50 V-38 H-6 V-26 H-20 C-28 -26 -30 -32 -30 -38 Z M30 -60 C30 -70 18 -70 18 -60 V-46 H6 V-34 H20 C28 -34 30 -40 30 -46 Z",
            x, y, s, color);
        b.Fill("M2 4 V-72 C9 -76 9 -70 9 -66 V4 Z M24 -66 C30 -68 30 -62 30 -60 V-46 C30 -40 28 -34 20 -34 H14 C24 -36 25 -44 24 -52 Z", x, y, s, color.Mix(color.Shade(), 0.5f));
        b.Fill("M-5 2 V-66 C-5 -70 -3 -72 -2 -74 V2 Z", x, y, s, color.Lighter(0.25f));
        // The star is given in field coordinates, so its offset and radii are multiplied by s
        // here, whereas the paths above receive s as an argument.
        b.Fill(Shapes.Star(x, y - 78 * s, 8 * s, 4 * s, 5, round: 1), Palette.Rose);
    }
}
