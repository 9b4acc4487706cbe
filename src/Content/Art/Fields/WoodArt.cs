/*
 * Paints a wood in three depths: pale trunks under a leaf roof, a row of firs and mushrooms behind
 * the path, and the undergrowth in front of it. Later fills cover earlier ones, so the order of
 * the three public methods, and of the statements in them, decides what stands in front. The two
 * nearer layers take small shifts and sizes from b.Dice, so adding or removing a draw changes the
 * plants that follow. Fir, Mushroom and Fern place one plant with its foot near (x, y) and scale
 * it by s.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The wood of the first land: tall trunks under a roof of leaves, firs and glowing mushrooms.</summary>
public static class WoodArt
{
    public static void DrawFar(FieldBrush b)
    {
        foreach (var (x, s) in new[] { (70f, 1.1f), (250, 0.8f), (404, 1), (800, 0.9f), (960, 1.2f), (1130, 0.85f), (1250, 1.1f) })
        {
            var trunk = b.Distant(0.4f + s * 0.2f).Mix(Palette.Bark, 0.14f);
            // the trunk, its shaded side and its branches
            b.Fill("M-34 30 Q-15 -20 -15 -140 L-12 -460 H14 L16 -140 Q16 -20 38 30 Z", x, 510, s, trunk);
            b.Fill("M4 30 Q8 -60 6 -460 H14 L16 -140 Q16 -20 38 30 Z", x, 510, s, trunk.Mix(trunk.Shade(), 0.35f));
            b.Fill("M10 -250 Q40 -280 62 -330 L70 -326 Q52 -266 14 -222 Z M-10 -190 Q-40 -214 -56 -256 L-64 -252 Q-50 -196 -12 -164 Z", x, 510, s, trunk);
        }
        // The roof of leaves has a gap for the moon.
        foreach (var layer in new[] { 0f, 1 })
            for (var i = 0; i < 17; i++)
            {
                var x = i * 82f - 20;
                // The leaves hang lower with distance from x 600, down to 150 at about 310 units
                // away. At x 636 this gives about 35, and that high spot is the gap.
                var bottom = MathF.Min(150, 20 + MathF.Abs(x - 600) * 0.42f);
                // The term i * 5 % 4 * 11 runs through 0, 11, 22 and 33, which makes the edge
                // ragged. The second layer lies 36 higher and has less green.
                b.Fill(Shapes.Oval(x, bottom - layer * 36 + i * 5 % 4 * 11, 74, 58), b.Distant(0.8f).Mix(Palette.Leaf, 0.34f - layer * 0.18f));
            }
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        for (var i = 0; i < 13; i++)
        {
            var x = i * 106 + b.Dice.Next(-18, 18);
            // Both draws happen before the plant is chosen, so a fir and a mushroom use up the
            // same number of them.
            var size = 0.62f + b.Dice.NextSingle() * 0.4f;
            if (i % 4 == 2)
                Mushroom(b, x, 600, size * 0.9f, i % 8 == 2 ? Palette.Orchid : Palette.Sky);
            else
                Fir(b, x, 602, size, Palette.Forest.Mix(b.Land.Hills, 0.5f));
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([420, 1000], Palette.Bark.Mix(b.Land.Path, 0.2f));
        for (var i = 0; i < 46; i++)
            b.Tuft(i * 29 + b.Dice.Next(-8, 8), 838 + b.Dice.Next(-4, 10), 0.6f + b.Dice.NextSingle() * 0.5f, b.Shade);
        for (var i = 0; i < 34; i++)
        {
            var x = FieldBrush.Scatter(i, step: 307) + b.Dice.Next(-20, 20);
            // Rows run from 880 down to 1210 and are drawn in that order, so nearer plants cover
            // farther ones. Sizes grow with y: a stone goes from 1 to about 2.
            var y = 880 + i * 10f;
            if (i % 5 == 0)
                b.Stone(x, y, 1 + (y - 880) / 300, Palette.Steel.Mix(b.Land.Ground, 0.5f));
            else
                Fern(b, x, y, 0.8f + (y - 880) / 260, b.Land.Ground.Mix(b.Shade, 0.4f + i % 3 * 0.25f));
        }
        foreach (var (x, y, s, color) in new[] { (180f, 930f, 0.8f, Palette.Sky), (226, 944, 0.55f, Palette.Sky), (742, 920, 0.7f, Palette.Orchid), (1090, 950, 0.9f, Palette.Mint), (1040, 962, 0.6f, Palette.Mint) })
            Mushroom(b, x, y, s, color);
        Fir(b, 30, 1270, 2.6f, b.Shade.Mix(Palette.Forest, 0.4f));
        Fir(b, 1256, 1260, 2.4f, b.Shade.Mix(Palette.Forest, 0.4f));
    }

    static void Fir(FieldBrush b, float x, float y, float s, SKColor needles)
    {
        b.Shadow(x, y + 2 * s, s);
        b.Fill("M-6 4 V-22 H6 V4 Z", x, y, s, Palette.Bark.Mix(needles, 0.4f));
        // The whole outline is filled with the shaded colour first; the next fill covers its left
        // part with the plain one. Both paths share the left edge, so change them together.
        b.Fill("M-48 -16 Q0 -4 48 -16 L26 -54 H36 L18 -88 H26 L0 -134 L-26 -88 H-18 L-36 -54 H-26 Z", x, y, s, needles.Mix(needles.Shade(), 0.5f));
        b.Fill("M-48 -16 Q-20 -8 -2 -10 L-6 -54 L4 -88 L0 -134 L-26 -88 H-18 L-36 -54 H-26 Z", x, y, s, needles);
    }

    static void Mushroom(FieldBrush b, float x, float y, float s, SKColor cap)
    {
        b.Fill("M-9 4 Q-6 -20 -8 -40 H8 Q6 -20 10 4 Z", x, y, s, Palette.Cream.Mix(b.Land.Ground, 0.25f));
        b.Fill("M-38 -34 C-36 -68 -14 -78 0 -78 C16 -78 38 -66 38 -34 Q0 -22 -38 -34 Z", x, y, s, cap.Mix(b.Land.Ground, 0.15f));
        // Shapes.Oval gets finished coordinates here, so offsets and radii must be multiplied by s
        // by hand.
        foreach (var (dx, dy, r) in new[] { (-16f, -52f, 6f), (6, -64, 5), (20, -46, 5) })
            b.Fill(Shapes.Oval(x + dx * s, y + dy * s, r * s, r * 0.8f * s), cap.Lighter(0.6f));
        b.Light(x, y - 46 * s, 76 * s, cap);
    }

    static void Fern(FieldBrush b, float x, float y, float s, SKColor color)
    {
        foreach (var turn in new[] { -58f, -26, 4, 32, 60 })
            b.Fill("M-2 0 L-9 -10 L-4 -10 L-10 -20 L-4 -20 L-8 -30 L-2 -30 L0 -44 L2 -30 L8 -30 L4 -20 L10 -20 L4 -10 L9 -10 L2 0 Z", x, y, s, color, turn);
    }
}
