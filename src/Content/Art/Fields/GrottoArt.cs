/*
 * Paints the crystal cave as three layers that fit round a path: the far wall with its roof, the
 * near shore with the boat, and the lake in the foreground. Each method sends its shapes straight
 * to the brush, and later shapes cover earlier ones, so the order of the calls is the order of
 * depth. Crystals serves the three layers at different sizes and colours, while Fish serves only
 * the foreground. The class keeps no state, and positions come from fixed tables, loop counters
 * and Scatter. Shapes meant to cross the whole picture run from -20 to 1300, so that no edge shows
 * at the sides.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The grotto of the Ember Mines: crystals as high as houses, a shaft of light, and a lake with a boat.</summary>
public static class GrottoArt
{
    public static void DrawFar(FieldBrush b)
    {
        // The factor 2.4 turns the common cluster into a giant: its tallest crystal is 104 units,
        // so the 1.3 entry gives 104 * 1.3 * 2.4, about 324, and reaches from 540 up to roughly
        // 216.
        foreach (var (x, s, color) in new[] { (100f, 1.2f, Palette.Violet), (1190, 1.3f, Palette.Azure), (330, 0.74f, Palette.Sky), (930, 0.9f, Palette.Orchid) })
            Crystals(b, x, 540, s * 2.4f, b.Distant(0.5f).Mix(color, 0.42f));
        // a shaft of light
        b.Fill("M540 -20 H720 L860 560 H400 Z", Palette.Sky.Fade(0.16f));
        // The narrower beam lies over the wider one, so the two thin layers add up to a brighter
        // core.
        b.Fill("M590 -20 H670 L730 560 H530 Z", Palette.Snow.Fade(0.16f));
        b.Light(630, 500, 260, Palette.Sky);
        // the roof with its stalactites, in two layers
        var roof = b.Land.Sky.Mix(b.Land.Hills, 0.3f);
        // This paler layer hangs down to 330, the darker one after it only to 200, so the long
        // tips stay visible below the nearer roof.
        b.Fill("M-20 -20 H1300 V190 Q1250 200 1236 300 Q1222 200 1180 180 Q1130 190 1112 250 Q1096 180 1040 160 Q1000 170 984 330 Q968 170 920 150 Q860 150 846 210 Q830 140 760 126 H500 Q440 140 424 220 Q408 150 350 154 Q300 170 282 300 Q264 176 210 170 Q160 180 146 236 Q130 180 90 190 Q50 200 34 320 Q10 210 -20 200 Z", roof);
        b.Fill("M-20 -20 H1300 V110 Q1210 120 1196 200 Q1180 120 1100 106 Q1060 110 1046 170 Q1030 100 940 96 Q900 110 888 160 Q876 80 760 70 H500 Q400 80 384 160 Q370 100 300 104 Q240 120 226 190 Q210 120 120 110 Q90 120 78 190 Q60 110 -20 110 Z", roof.Darker(0.35f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var water = Palette.Azure.Mix(b.Land.Haze, 0.35f);
        b.Fill(Shapes.Box(-20, 514, 1320, 90), water.Lighter(0.3f), water);
        // The remainders keep the glints at heights from 524 to 584, inside the water, which spans
        // 514 to 604.
        for (var i = 0; i < 26; i++) // glints on the water
            b.Fill(Shapes.Oval(FieldBrush.Scatter(i, step: 211), 524 + i % 7 * 10, 26 + i % 4 * 14, 1.6f), SKColors.White.Fade(0.4f));
        // a boat with a lantern at its mast
        b.Fill("M-60 -16 H60 Q46 6 24 6 H-28 Q-50 4 -60 -16 Z", 640, 566, 1, Palette.Bark.Mix(b.Land.Hills, 0.35f));
        b.Fill("M-64 -21 H64 L60 -14 H-60 Z M34 -20 V-62 H38 V-20 Z", 640, 566, 1, Palette.Tan.Mix(b.Land.Hills, 0.35f));
        b.Fill(Shapes.Hexagon(676, 498, 24, 2), Palette.Lemon);
        b.Light(676, 498, 90, Palette.Amber);
        // Index 4 is left out because it would stand at 34 + 4 * 151 = 638, right on the boat at
        // 640. Size and colour both follow i % 3, so crystals of one colour share one size.
        foreach (var i in new[] { 0, 1, 2, 3, 5, 6, 7, 8 }) // the boat floats in the gap
            Crystals(b, 34 + i * 151, 602, 0.6f + i % 3 * 0.16f, new[] { Palette.Sky, Palette.Lilac, Palette.Orchid }[i % 3].Mix(b.Land.Hills, 0.4f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([250, 980], Palette.Night.Mix(b.Land.Path, 0.3f));
        // the lake in front of the path, and its bank
        b.Fill("M-20 880 C160 850 330 896 520 872 C700 850 920 900 1300 866 V1150 C1000 1180 800 1120 520 1156 C300 1180 120 1130 -20 1160 Z", b.Shade.Mix(Palette.Night, 0.3f));
        // The water lies 14 below the bank's upper edge and 10 above its lower edge, which leaves
        // a dark rim. Both paths must change together to keep it even.
        b.Fill("M-20 894 C160 864 330 910 520 886 C700 864 920 914 1300 880 V1140 C1000 1170 800 1110 520 1146 C300 1170 120 1120 -20 1150 Z", Palette.Azure.Mix(Palette.Teal, 0.3f));
        for (var i = 0; i < 18; i++) // glints on the water
            b.Fill(Shapes.Oval(FieldBrush.Scatter(i, step: 257), 912 + i * 11, 40 + i % 3 * 16, 2.6f), SKColors.White.Fade(0.34f));
        // The fish's nose points right at a turn of 0, so 172 makes the third one swim to the
        // left.
        foreach (var (x, y, s, turn) in new[] { (470f, 914f, 1f, 8f), (560, 930, 0.8f, -10), (820, 912, 0.9f, 172) })
            Fish(b, x, y, s, turn);
        foreach (var (x, y, s, color) in new[] { (150f, 950f, 1.7f, Palette.Orchid), (330, 900, 0.8f, Palette.Sky), (1010, 908, 0.9f, Palette.Lilac), (1150, 970, 1.9f, Palette.Sky), (690, 1200, 2, Palette.Violet) })
            Crystals(b, x, y, s, color);
    }

    static void Fish(FieldBrush b, float x, float y, float s, float turn)
        => b.Fill("M30 0 C20 -12 -4 -12 -18 -2 L-34 -10 L-30 0 L-34 10 L-18 2 C-4 12 20 12 30 0 Z", x, y, s, Palette.Snow.Fade(0.75f), turn);

    /// <summary>
    /// The point (x, y) is the foot of the cluster. The offsets grow with s, and each crystal leans
    /// by its own turn. The tallest comes last and so stands in front.
    /// </summary>
    static void Crystals(FieldBrush b, float x, float y, float s, SKColor color)
    {
        // each has three facets: shaded, lit, and a bright edge
        foreach (var (dx, height, turn, halfWidth) in new[] { (-22f, 62f, -24f, 10f), (24, 52, 26, 9), (10, 84, 9, 11), (-6, 104, -5, 13) })
        {
            // Up is negative. For height 104 and half width 13 the shoulder lies at -104 + 18.2 =
            // -85.8, which leaves a point 18.2 high.
            var top = -height + halfWidth * 1.4f;
            // The invariant format matters, because a culture with a decimal comma would write
            // -85,8, which path data reads as two numbers. The facets share the left edge and
            // narrow from full width to 60 and then 30 percent, so they must be filled in this
            // order.
            b.Fill(FormattableString.Invariant($"M{-halfWidth} 6 V{top} L0 {-height} L{halfWidth} {top} V6 Z"), x + dx * s, y, s, color.Mix(color.Shade(), 0.5f), turn);
            b.Fill(FormattableString.Invariant($"M{-halfWidth} 6 V{top} L0 {-height} L{halfWidth * 0.2f} {top + 5} V6 Z"), x + dx * s, y, s, color.Lighter(0.22f), turn);
            b.Fill(FormattableString.Invariant($"M{-halfWidth} 6 V{top} L{-halfWidth * 0.4f} {top + 4} V6 Z"), x + dx * s, y, s, color.Lighter(0.5f), turn);
        }
        b.Light(x, y - 44 * s, 60 * s, color);
    }
}
