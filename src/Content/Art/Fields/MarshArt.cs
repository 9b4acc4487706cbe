/*
 * Shows a flooded plain at three distances, each with its own sheet of water, and lays reflections
 * and glints on a sheet only after it is painted. DrawFar hangs its scene on Shore, DrawBehindPath
 * covers the lower part of that water with its own from 530 down, and DrawInFrontOfPath adds the
 * nearest water, so they have to run in this order. LilyPad and Reeds serve both nearer layers at
 * growing scales; Willow belongs to the far shore alone.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Mirror Marsh: still water that shows the sky and the willows on its far shore upside down, reeds and water lilies.</summary>
public static class MarshArt
{
    /// <summary>
    /// The height of the far waterline. The far water, reflections, willows and house are placed
    /// relative to it, so they move together when it changes.
    /// </summary>
    const float Shore = 492;

    public static void DrawFar(FieldBrush b)
    {
        var (top, middle, low) = b.SkyByDay;
        b.Fill(Shapes.Box(-20, Shore, 1320, 140), low.Lighter(0.25f), middle.Mix(top, 0.6f)); // the water
        // The three ovals shrink towards the shore, from 74 to 46 to 24, which makes the sun's
        // path narrow with distance.
        b.Fill(Shapes.Oval(330, Shore + 60, 74, 5), Palette.Cream.Fade(0.9f)); // the sun in the water
        b.Fill(Shapes.Oval(330, Shore + 44, 46, 4), Palette.Cream.Fade(0.9f));
        b.Fill(Shapes.Oval(330, Shore + 30, 24, 3), Palette.Cream.Fade(0.9f));
        foreach (var (i, (x, s)) in new[] { (40f, 1.25f), (190, 0.8f), (520, 0.95f), (640, 1.3f), (806, 0.85f), (1010, 1.2f), (1150, 0.9f), (1260, 1.3f) }.Index())
        {
            var leaf = b.Distant(0.5f).Mix(Palette.Leaf, 0.3f + i % 3 * 0.08f);
            // The reflection is a plain mirrored crown that hangs down from the shore. Its flat
            // top, 4 below Shore, and the trunks' feet, at most 5.2 below, are hidden by the strip
            // of land painted last, which reaches 8 below.
            b.Fill("M-66 0 C-78 60 -40 84 0 84 C42 84 78 60 68 0 Z", x, Shore + 4, s, leaf.Fade(0.42f));
            Willow(b, x, Shore, s, leaf);
        }
        var shed = Palette.Bark.Mix(b.Land.Haze, 0.4f); // the ferryman's house on poles
        b.Fill("M-44 4 L-40 -56 H-32 L-34 4 Z M34 4 L32 -56 H40 L44 4 Z M-54 -60 H54 V-50 H-54 Z M-38 -60 V-104 H38 V-60 Z", 410, Shore + 8, 1, shed);
        b.Fill("M-58 -98 L-26 -146 H26 L58 -98 Z", 410, Shore + 8, 1, Palette.Teal.Mix(b.Land.Hills, 0.35f));
        b.Fill(Shapes.Box(398, Shore - 82, 24, 26, 3), Palette.Lemon);
        b.Light(410, Shore - 70, 64, Palette.Amber);
        // the far shore
        b.Fill("M-20 0 Q150 -12 330 -2 Q520 10 700 -2 Q900 -12 1100 0 Q1220 6 1300 -2 V8 H-20 Z", 0, Shore, 1, b.Land.Hills.Mix(b.Land.Ground, 0.5f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var (top, middle, low) = b.SkyByDay;
        b.Fill(Shapes.Box(-20, 530, 1320, 100), low.Mix(middle, 0.6f), middle.Mix(top, 0.6f)); // water in front of the hills that every land has at the horizon
        // The product is taken before the remainder: for i = 3, 15 % 4 = 3 and the glint lies at
        // 544 + 36 = 580. Heights repeat after four glints and widths after three, so the pattern
        // repeats only after twelve.
        for (var i = 0; i < 14; i++) // glints on the water
            b.Fill(Shapes.Oval(20 + i * 97, 544 + i * 5 % 4 * 12, 34 + i % 3 * 16, 2.4f), SKColors.White.Fade(0.75f));
        foreach (var (x, s, blooms) in new[] { (180f, 1f, true), (470, 0.8f, false), (700, 1.1f, true), (1010, 0.9f, false) })
            LilyPad(b, x, 578, s * 0.8f, blooms);
        // Each clump has count plants, 34 apart. The remainder varies their size: at x = 40 it is
        // 0, 3 and 2 for the three plants, which gives 0.8, 1.22 and 1.08.
        foreach (var (x, count) in new[] { (40f, 3), (330, 2), (610, 3), (850, 2), (1130, 4) })
            for (var i = 0; i < count; i++)
                Reeds(b, x + i * 34, 608, 0.8f + (x + i * 3) % 4 * 0.14f, Palette.Forest.Mix(b.Land.Ground, 0.45f + i % 2 * 0.15f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([290, 900], Palette.Bark.Mix(b.Land.Path, 0.25f));
        var (top, middle, low) = b.SkyByDay;
        // The grass comes before the water, so the water covers whatever hangs over the bank.
        for (var i = 0; i < 40; i++)
            b.Tuft(i * 33 + b.Dice.Next(-8, 8), 838 + b.Dice.Next(-4, 8), 0.8f, b.Shade);
        // the water in front of the path
        b.Fill("M-20 872 C180 848 340 886 560 862 C800 842 980 884 1300 856 V1300 H-20 Z", low.Mix(middle, 0.5f), middle.Mix(top, 0.7f));
        foreach (var (x, y, s) in new[] { (120f, 902f, 0.9f), (420, 914, 1.2f), (730, 896, 0.8f), (1010, 916, 1.2f), (250, 1050, 1.7f), (860, 1080, 1.9f) })
            b.Cloud(x, y, s, SKColors.White.Fade(0.45f), turn: 180); // reflections of clouds
        for (var i = 0; i < 20; i++) // glints on the water
            b.Fill(Shapes.Oval(60 + FieldBrush.Scatter(i, step: 257, width: 1240), 892 + i * 19, 50 + i * 4, 2.4f + i * 0.12f), SKColors.White.Fade(0.6f));
        // Pads go from far to near, from 912 down to 1236, and grow from 1.2 to 2.4, so a nearer
        // pad overlaps a farther one. Even ones bloom, which makes seven of thirteen.
        for (var i = 0; i < 13; i++)
            LilyPad(b, 70 + FieldBrush.Scatter(i, step: 331, width: 1220), 912 + i * 27, 1.2f + i * 0.1f, blooms: i % 2 == 0);
        // The remainder only staggers the feet: 14 and 70 give 958 and 974, 1190 and 1250 give 974
        // and 954.
        foreach (var x in new[] { 14f, 70, 1190, 1250 })
            Reeds(b, x, 944 + x % 40, 1.9f, Palette.Forest.Mix(b.Land.Ground, 0.3f));
        foreach (var x in new[] { 60f, 1200 })
            Reeds(b, x, 1240, 3.6f, Palette.Forest.Mix(b.Land.Ground, 0.2f));
    }

    static void LilyPad(FieldBrush b, float x, float y, float s, bool blooms)
    {
        b.Fill("M0 0 L34 -8 C30 -22 -34 -22 -34 0 C-34 18 30 18 35 3 Z", x, y + 3 * s, s, b.Shade.Fade(0.4f));
        b.Fill("M0 0 L34 -8 C30 -22 -34 -22 -34 0 C-34 18 30 18 35 3 Z", x, y, s, Palette.Leaf.Mix(b.Land.Ground, 0.2f));
        // The outer petals come first and the upright one last, so the lightest, at 0.75, lies in
        // front. Offsets are multiplied by s here because Fill scales the path but not the
        // position it is given.
        if (blooms)
            foreach (var (turn, light) in new[] { (-64f, 0f), (64, 0), (-34, 0.25f), (34, 0.25f), (0, 0.5f) })
                b.Fill("M0 0 C-8 -6 -7 -18 0 -22 C7 -18 8 -6 0 0 Z", x - 6 * s, y - 3 * s, s, Palette.Rose.Lighter(0.25f + light), turn);
    }

    static void Reeds(FieldBrush b, float x, float y, float s, SKColor color)
    {
        // leaves, and a bulrush between them
        b.Fill("M-14 0 Q-16 -40 -26 -62 Q-10 -40 -8 0 Z M-3 0 Q-4 -50 0 -84 Q4 -50 3 0 Z M8 0 Q12 -40 24 -58 Q16 -30 14 0 Z", x, y, s, color);
        b.Fill("M-4 -66 Q0 -92 4 -66 V-48 H-4 Z", x, y, s, Palette.Bark.Mix(color, 0.2f));
    }

    static void Willow(FieldBrush b, float x, float y, float s, SKColor color)
    {
        b.Fill("M-8 4 Q-2 -40 -10 -90 H10 Q6 -40 12 4 Z", x, y, s, Palette.Bark.Mix(color, 0.5f));
        b.Fill("M-70 -20 C-84 -110 -40 -140 0 -138 C44 -140 84 -110 72 -16 Q62 -50 54 -60 Q48 -20 40 -4 Q34 -46 24 -62 Q10 -40 4 -30 Q-6 -50 -18 -62 Q-30 -30 -36 -8 Q-44 -46 -52 -58 Q-62 -40 -70 -20 Z",
            x, y, s, color.Mix(color.Shade(), 0.45f));
        // This lighter crown is smaller than the dark one before it, whose edge stays visible as
        // the shaded strands.
        b.Fill("M-66 -44 C-74 -108 -36 -134 -2 -132 C24 -128 26 -96 20 -74 Q12 -92 4 -96 Q-4 -70 -12 -58 Q-18 -84 -26 -92 Q-36 -70 -42 -52 Q-46 -72 -52 -78 Q-62 -62 -66 -44 Z", x, y, s, color.Lighter(0.2f));
    }
}
