/*
 * Depicts a cave lit by melted stone, from back to front: a lake with falls, pillars and a roof,
 * then a timbered gallery with lamps and ore, then rails with a cart and a glowing river. DrawFar,
 * DrawBehindPath and DrawInFrontOfPath have to run in this order because each paints over the
 * last. Fall and Cart each serve one layer, while Crystals appears in two. Glows are separate
 * calls to b.Light, so whoever moves a lamp, a fall or a cart's fire has to move its light too.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Ember Mines: a roof of rock, falls of melted stone, timbered galleries, rails and an old cart.</summary>
public static class MinesArt
{
    public static void DrawFar(FieldBrush b)
    {
        var rock = b.Distant(0.7f);
        b.Fill(Shapes.Box(-20, 470, 1320, 110), Palette.Coral.Mix(b.Land.Haze, 0.3f), Palette.Amber.Mix(b.Land.Haze, 0.2f)); // a lake of melted stone
        // The falls come after the lake, so that they end on its surface, and before the pillars
        // and the roof, which may overlap them.
        foreach (var (x, y, s) in new[] { (330f, 214f, 0.8f), (800, 176, 1.1f) })
            Fall(b, x, y, s);
        foreach (var (x, w, h) in new[] { (96f, 150f, 330f), (566, 190, 350), (1060, 170, 330) }) // pillars
        {
            // The outline is made of fractions of w and h around x, with its foot at 580, where
            // the lake ends. The two fills below reuse some of its corners, such as 0.56 w at the
            // top and -0.34 w at the waist, so a change here has to be repeated there. A width of
            // 150 gives a foot from -105 to 108.
            b.Fill(FormattableString.Invariant($"M{-w * 0.7f} 110 L{-w * 0.42f} 20 L{-w * 0.34f} {-h * 0.45f} L{-w * 0.56f} {-h} H{w * 0.56f} L{w * 0.26f} {-h * 0.5f} L{w * 0.4f} 10 L{w * 0.72f} 110 Z"), x, 470, 1, rock);
            b.Fill(FormattableString.Invariant($"M{w * 0.06f} 110 L{w * 0.12f} 10 L{w * 0.02f} {-h * 0.5f} L{w * 0.2f} {-h} H{w * 0.56f} L{w * 0.26f} {-h * 0.5f} L{w * 0.4f} 10 L{w * 0.72f} 110 Z"), x, 470, 1, rock.Mix(rock.Shade(), 0.6f));
            b.Fill(FormattableString.Invariant($"M{-w * 0.34f} {-h * 0.45f} L{-w * 0.42f} 20 L{-w * 0.3f} 30 L{-w * 0.2f} {-h * 0.4f} Z"), x, 470, 1, rock.Mix(Palette.Amber, 0.35f));
        }
        var wood = Palette.Bark.Mix(b.Land.Hills, 0.35f); // a bridge between the pillars
        b.Fill("M640 404 Q820 452 1000 404 L1002 414 Q820 464 638 414 Z M640 372 Q820 424 1000 372 V377 Q820 429 640 377 Z", wood);
        // The sine makes the posts follow the sag of the upper rope. The first starts at 376 + 3.9
        // and the two in the middle at about 376 + 24.7, close to the rope's lowest point; their
        // length of 40 takes them to the deck.
        for (var i = 0; i < 10; i++)
            b.Fill(Shapes.Box(658 + i * 36, 376 + 25 * MathF.Sin((i + 0.5f) / 10 * MathF.PI), 5, 40), wood);
        var roof = b.Land.Sky.Darker(0.2f);
        // the roof of the cave, in two layers
        b.Fill("M-20 -20 H1300 V150 L1230 120 L1190 230 L1150 130 L1040 160 L1000 110 L930 250 L880 120 L760 150 L720 220 L680 120 L560 140 L500 270 L450 130 L330 160 L290 110 L230 210 L170 120 L80 160 L40 240 L-20 130 Z", roof);
        // The nearer layer is darker and mostly shorter, so the points of the first one hang out
        // below it.
        b.Fill("M-20 -20 H1300 V70 L1180 90 L1120 150 L1060 70 L860 90 L800 160 L750 80 L610 70 L560 130 L500 60 L360 90 L310 170 L270 80 L110 70 L60 130 L-20 60 Z", roof.Darker(0.35f));
    }

    /// <summary>Melted stone that falls from a ledge.</summary>
    static void Fall(FieldBrush b, float x, float y, float s)
    {
        // Turns the fixed scene height 520 into local units, so a fall ends in the lake whatever
        // its start and scale. For y = 214 and s = 0.8 this is 382.5, and 214 + 382.5 * 0.8 = 520.
        // Only the lower end stretches; the curves above keep their shape. s must not be 0.
        var bottom = (520 - y) / s;
        b.Fill(FormattableString.Invariant($"M-60 14 Q-30 -10 0 -4 Q34 -14 66 12 L34 26 C40 110 34 180 46 {bottom} H-46 C-34 180 -42 110 -32 26 Z"), x, y, s, Palette.Coral);
        b.Fill(FormattableString.Invariant($"M-24 10 Q0 0 22 8 C28 90 18 170 30 {bottom} H-28 C-18 170 -30 90 -24 10 Z"), x, y, s, Palette.Amber);
        b.Fill(FormattableString.Invariant($"M-8 12 C-2 90 -14 170 -10 {bottom} H0 C-4 170 8 90 2 12 Z M12 20 C16 90 8 150 14 {bottom} H20 C14 150 24 90 17 20 Z"), x, y, s, Palette.Lemon);
        // The ledge comes after the streams and covers the sides of their upper edge.
        b.Fill("M-72 20 L-64 4 H-30 L-34 34 Z M38 30 L34 2 H68 L78 22 Z", x, y, s, b.Land.Hills.Darker(0.2f));
        b.Light(x, y + 150, 200 * s, Palette.Coral);
        b.Light(x, 500, 190 * s, Palette.Amber);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var (wood, rock) = (Palette.Bark.Mix(b.Land.Hills, 0.25f), b.Land.Hills.Mix(b.Land.Ground, 0.4f));
        // The remainder of i * 3 runs 0, 3, 2, 1, so the sizes go 1.1, 2, 1.7, 1.4 and repeat
        // after four stones, while the shade repeats after three.
        for (var i = 0; i < 15; i++)
            b.Stone(i * 92 + b.Dice.Next(-16, 16), 606, 1.1f + i * 3 % 4 * 0.3f, rock.Mix(rock.Shade(), i % 3 * 0.25f));
        // Frames stand 210 apart, but the place at 690 is left out: the heap of ore lies there, at
        // 694.
        foreach (var x in new[] { 60f, 270, 480, 900, 1110 }) // the timbers of a gallery
        {
            b.Fill("M-52 8 L-44 -124 H-31 L-37 8 Z M37 8 L31 -124 H44 L52 8 Z M-66 -126 H66 V-110 H-66 Z M-38 -112 L-12 -112 L-36 -86 Z M38 -112 L12 -112 L36 -86 Z", x, 598, 1, wood);
            b.Fill("M-66 -126 H66 V-121 H-66 Z", x, 598, 1, wood.Lighter(0.25f));
            // The lamp hangs from the underside of the beam, which is at 598 - 110 = 488.
            b.Fill(Shapes.Box(x - 1.5f, 488, 3, 16), wood);
            // The dark hexagon is larger than the yellow one after it, and what stays visible of
            // it forms the lamp's frame.
            b.Fill(Shapes.Hexagon(x, 516, 26, 2), Palette.Slate);
            b.Fill(Shapes.Hexagon(x, 516, 18, 2), Palette.Lemon);
            b.Light(x, 516, 80, Palette.Amber);
        }
        b.Fill("M-58 6 C-44 -40 -14 -56 6 -54 C34 -50 52 -26 62 6 Z", 694, 602, 1, rock.Lighter(0.1f)); // ore that waits for the cart
        foreach (var (x, y) in new[] { (664f, 584f), (690, 568), (716, 582), (738, 594), (700, 592) })
            b.Fill("M-9 4 L-6 -8 L4 -11 L11 -2 L6 6 Z", x, y, 1, Palette.Amber);
        foreach (var (x, s) in new[] { (166f, 0.8f), (376, 0.6f), (790, 0.9f), (1010, 0.7f), (1220, 0.9f) })
            Crystals(b, x, 602, s, Palette.Orchid.Mix(b.Land.Hills, 0.25f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        // sleepers and rails
        var tie = Palette.Bark.Mix(b.Land.Ground, 0.3f);
        for (var i = 0; i < 30; i++)
            b.Fill("M-12 0 L-8 -26 H10 L14 0 Z", 20 + i * 44, 876, 1, tie);
        foreach (var y in new[] { 852f, 870 })
        {
            b.Fill(Shapes.Box(-20, y, 1320, 6), Palette.Steel.Mix(b.Land.Ground, 0.2f));
            b.Fill(Shapes.Box(-20, y, 1320, 2), Palette.Silver);
        }
        // The cart has to follow the rails, as its wheels stand in front of them.
        Cart(b, 520, 872, 0.8f);
        // a river of melted stone
        b.Fill("M-20 940 C140 900 260 980 420 930 C600 880 700 990 900 940 C1060 900 1180 970 1300 920 V1070 C1120 1110 1000 1050 860 1090 C680 1130 560 1040 400 1080 C240 1120 120 1050 -20 1090 Z", Palette.Coral);
        // The brighter stream runs inside the first, about 20 from its edges, and leaves a red
        // border.
        b.Fill("M-20 960 C140 925 260 1000 420 950 C600 905 700 1010 900 960 C1060 925 1180 990 1300 940 V1050 C1120 1090 1000 1030 860 1070 C680 1110 560 1020 400 1060 C240 1100 120 1030 -20 1070 Z", Palette.Lemon.Mix(Palette.Amber, 0.4f));
        foreach (var x in new[] { 200f, 640, 1080 })
            b.Light(x, 985, 260, Palette.Coral);
        // The parity of i sets both row and colour: even ones are orchid at 940, odd ones violet
        // at 1200.
        for (var i = 0; i < 9; i++)
            Crystals(b, 30 + FieldBrush.Scatter(i, step: 167), 940 + i % 2 * 260, 1.2f + i % 3 * 0.4f, i % 2 == 0 ? Palette.Orchid : Palette.Violet);
        for (var i = 0; i < 12; i++)
            b.Stone(60 + FieldBrush.Scatter(i, step: 233, width: 1240), 920 + i % 3 * 110, 1.2f, b.Land.Ground.Darker(0.15f));
    }

    static void Cart(FieldBrush b, float x, float y, float s)
    {
        // embers and flames, the box, its rim and bands
        b.Fill("M-54 -74 Q-40 -104 -20 -92 Q0 -116 20 -94 Q44 -104 54 -74 Z", x, y, s, Palette.Amber.Mix(Palette.Coral, 0.3f));
        b.Fill("M-36 -76 L-28 -92 L-14 -84 L-18 -76 Z M4 -78 L10 -98 L24 -88 L22 -78 Z", x, y, s, Palette.Lemon);
        b.Fill("M-62 -70 H62 L46 -14 H-46 Z", x, y, s, Palette.Slate.Mix(b.Land.Ground, 0.25f));
        // The rim spans -76 to -66 and so covers the joint between the fire, whose base is at -74
        // to -78, and the box, which begins at -70.
        b.Fill("M-66 -76 H66 V-66 H-66 Z M-52 -62 H-44 L-34 -18 H-42 Z M44 -62 H52 L42 -18 H34 Z", x, y, s, Palette.Steel);
        foreach (var wheel in new[] { -28f, 28 })
        {
            b.Fill(Shapes.Oval(x + wheel * s, y - 10 * s, 13 * s, 13 * s), Palette.Coal);
            b.Fill(Shapes.Oval(x + wheel * s, y - 10 * s, 5 * s, 5 * s), Palette.Steel);
        }
        b.Light(x, y - 86 * s, 110 * s, Palette.Coral);
    }

    static void Crystals(FieldBrush b, float x, float y, float s, SKColor color)
    {
        // The two leaning side crystals come first and the tall one last, in front of them. dx is
        // multiplied by s below because it shifts the position; height is not, since it goes into
        // the path that Fill scales.
        foreach (var (dx, height, turn) in new[] { (-16f, 40f, -22f), (15, 34, 20), (0, 62, -2) })
        {
            // The shoulders lie 12 below the tip: a height of 62 puts them at -50. The lighter
            // left half uses the same point and turn, so it stays on its crystal.
            b.Fill(FormattableString.Invariant($"M-9 6 L-10 {-height + 12} L0 {-height} L10 {-height + 12} L9 6 Z"), x + dx * s, y, s, color, turn);
            b.Fill(FormattableString.Invariant($"M-9 6 L-10 {-height + 12} L0 {-height} L0 6 Z"), x + dx * s, y, s, color.Lighter(0.3f), turn);
        }
        b.Light(x, y - 24 * s, 50 * s, color);
    }
}
