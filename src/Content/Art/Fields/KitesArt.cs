/*
 * Paints the kite garden in three layers round a path: clouds and kites, then lavender and
 * pinwheels, then more lavender above a sea of clouds. Lavender and Pinwheel serve both the middle
 * and front layers, with colours mixed towards the land to suit the distance. Small parts such as
 * bows and flower spikes are first placed within their object and then moved with it. Later fills
 * cover earlier ones, and b.Dice supplies the jitter, so the order of draws affects the picture.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The kite garden of the Sky Orchard: kites in the wind, pinwheels on poles, and rows of lavender above the clouds.</summary>
public static class KitesArt
{
    public static void DrawFar(FieldBrush b)
    {
        for (var i = 0; i < 9; i++)
            b.Cloud(i * 156 + b.Dice.Next(-20, 20), 486 + i % 3 * 14, 1.1f + b.Dice.NextSingle() * 0.5f, b.Land.Haze.Lighter(0.55f));
        foreach (var (x, y, s, turn, color, second) in new[] { (170f, 330f, 1f, 24f, Palette.Coral, Palette.Lemon), (500, 250, 0.8f, 14, Palette.Azure, Palette.Mint), (860, 310, 1.25f, 30, Palette.Rose, Palette.Cream), (1130, 250, 0.9f, 18, Palette.Amber, Palette.Teal) })
            Kite(b, x, y, s, turn, color.Mix(b.Land.Haze, 0.36f), second.Mix(b.Land.Haze, 0.3f));
    }

    static void Kite(FieldBrush b, float x, float y, float s, float turn, SKColor color, SKColor second)
    {
        // the string, the tail with its bows, and the kite in two colours
        var ground = 520 - y; // relative to the kite
        // The string keeps scale 1 and no turn, because it must end at height 520 whatever the
        // kite's size and tilt. For a kite at 330 the ground is 190 below, so the string ends
        // there, 150 to the left.
        b.Fill(FormattableString.Invariant($"M0 0 Q-20 {ground * 0.7f} -150 {ground} L-154 {ground - 2} Q-24 {ground * 0.7f} -2 0 Z"), x, y, 1, b.Distant(0.9f));
        b.Fill("M0 66 C-30 96 22 118 -6 146 C-34 172 10 190 -12 220 L-7 222 C18 190 -26 174 0 148 C30 118 -20 98 5 66 Z", x, y, s, second, turn);
        // The first move sets a bow on the tail in the kite's own units, the second applies the
        // kite's place, size and turn. In the other order the bows would leave the tail.
        foreach (var (dx, dy, tilt) in new[] { (-6f, 92f, 20f), (5, 122, -24), (-18, 164, 30), (-2, 194, -18) })
            b.Fill(Shapes.Svg("M0 0 L-17 -9 V9 Z M0 0 L17 -9 V9 Z").Moved(dx, dy, 1, tilt).Moved(x, y, s, turn), color);
        // The kite follows the string and tail so that it covers where they begin.
        b.Fill("M0 -66 L50 -10 L0 70 L-50 -10 Z", x, y, s, color, turn);
        b.Fill("M0 -66 L50 -10 H0 Z M0 70 L-50 -10 H0 Z", x, y, s, second, turn);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        for (var i = 0; i < 22; i++)
            Lavender(b, i * 60 + b.Dice.Next(-8, 8), 604, 1.1f + i % 3 * 0.14f, Palette.Violet.Mix(b.Land.Hills, 0.55f));
        SKColor[] colors = [Palette.Coral, Palette.Azure, Palette.Amber, Palette.Teal, Palette.Rose];
        // Size repeats after 3 and colour after 5, so no two of the ten pinwheels match in both.
        // The turn of i * 17 keeps them from standing at the same angle.
        for (var i = 0; i < 10; i++)
            Pinwheel(b, 30 + i * 134 + b.Dice.Next(-14, 14), 606, 0.8f + i % 3 * 0.16f, colors[i % colors.Length].Mix(b.Land.Hills, 0.5f), turn: i * 17);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([260, 960], Palette.Bark.Mix(b.Land.Path, 0.25f));
        // Each row nearer is 26 lower and larger, with less ground colour mixed in: 0.46, 0.32,
        // 0.18. The middle row is shifted by half the spacing of 52.
        for (var row = 0; row < 3; row++) // rows of lavender
            for (var i = 0; i < 26; i++)
                Lavender(b, i * 52 + row % 2 * 26 + b.Dice.Next(-6, 6), 874 + row * 26, 1.1f + row * 0.16f, Palette.Violet.Mix(b.Land.Ground, 0.46f - row * 0.14f));
        // the edge of the garden, and the clouds below it
        b.Fill("M-20 932 C120 916 260 946 420 928 C640 944 800 914 980 932 C1100 942 1200 918 1300 930 V1270 H-20 Z", b.Land.Sky.Mix(b.Land.Haze, 0.4f));
        // The clouds grow from 1.1 to 2.57 on the way down from 970 to 1264, so the lower ones
        // look nearer and cover those above.
        for (var i = 0; i < 22; i++)
            b.Cloud(FieldBrush.Scatter(i, step: 211, width: 1300), 970 + i * 14, 1.1f + i * 0.07f, SKColors.White.Fade(0.85f));
        // Two pinwheels on each side follow the clouds and stand in front of them, leaving the
        // middle open.
        foreach (var (x, s, color, turn) in new[] { (84f, 1.5f, Palette.Coral, 10f), (176, 1.1f, Palette.Azure, 30), (1140, 1.2f, Palette.Amber, 20), (1230, 1.6f, Palette.Teal, 4) })
            Pinwheel(b, x, 980, s, color, turn);
    }

    static void Lavender(FieldBrush b, float x, float y, float s, SKColor color)
    {
        b.Fill("M-24 4 Q-20 -12 -28 -24 L-14 -14 L-10 -34 L0 -16 L12 -36 L14 -14 L28 -24 Q20 -10 24 4 Z", x, y, s, Palette.Leaf.Mix(b.Land.Ground, 0.6f));
        // The outer spikes lean out by 18 degrees and the inner ones by 6, so the plant opens like
        // a fan.
        foreach (var (dx, dy, turn) in new[] { (-26f, -22f, -18f), (-10, -30, -6), (12, -32, 6), (27, -22, 18) })
            b.Fill(Shapes.Svg("M-5 4 Q-7 -10 0 -22 Q7 -10 5 4 Z").Moved(dx, dy, 1, turn).Moved(x, y, s), color);
    }

    static void Pinwheel(FieldBrush b, float x, float y, float s, SKColor color, float turn)
    {
        b.Fill("M-2.6 4 V-92 H2.6 V4 Z", x, y, s, Palette.Cream.Mix(b.Land.Hills, 0.3f));
        for (var i = 0; i < 6; i++)
        {
            // The blade and its dark fold share the same edge and turn, so both must keep the same
            // angle. The six blades stand 60 degrees apart round the top of the pole, 92 * s above
            // the foot.
            b.Fill("M0 0 L-3 -40 Q22 -40 25 -16 Z", x, y - 92 * s, s, i % 2 == 0 ? color : Palette.Cream.Mix(color, 0.2f), turn: turn + i * 60);
            b.Fill("M0 0 L-3 -40 L9 -20 Z", x, y - 92 * s, s, color.Mix(color.Shade(), 0.4f), turn: turn + i * 60);
        }
        // The hub has to come last, as it covers the point where the blades meet.
        b.Fill(Shapes.Oval(x, y - 92 * s, 5 * s, 5 * s), Palette.Lemon);
    }
}
