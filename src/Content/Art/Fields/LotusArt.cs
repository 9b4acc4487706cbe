/*
 * Builds a flooded ruin from back to front: columns and a round gate, then a pond with tall stems,
 * then steps that go down into water with lily pads. DrawFar paints the gate's ring down to 622
 * and relies on DrawBehindPath to cover its lower part with the pond, which begins at 540, so the
 * calls have to keep that order. Leaf and Blossom take the point where the stem or pad holds them,
 * plus a scale, and are the shared parts of the two nearer layers.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The lotus pond of Mirror Marsh: a round gate and columns that have sunk into the water, among lotus flowers as high as trees.</summary>
public static class LotusArt
{
    public static void DrawFar(FieldBrush b)
    {
        var stone = b.Distant(0.5f).Mix(Palette.Lilac, 0.2f);
        // broken columns
        foreach (var (x, height) in new[] { (80f, 190f), (196, 130), (912, 150), (1040, 220), (1168, 110) })
        {
            b.Fill(Shapes.Box(x - 19, 530 - height, 38, height), stone);
            b.Fill(Shapes.Box(x + 5, 530 - height, 14, height), stone.Mix(stone.Shade(), 0.4f));
            // The broken top is 60 wide on a shaft of 38, and its lower edge lies at the shaft's
            // top, so height sets both. Invariant formatting keeps any fraction readable as path
            // data.
            b.Fill(FormattableString.Invariant($"M-30 {-height} H30 V{-height - 12} L18 {-height - 20} L2 {-height - 12} L-14 {-height - 24} L-30 {-height - 14} Z"), x, 530, 1, stone.Lighter(0.2f));
        }
        // the round gate: its face, its inner edge, the gaps between its stones, and three steps
        b.Ring(560, 446, 176, 128, stone.Lighter(0.12f));
        b.Ring(560, 446, 140, 128, stone.Mix(stone.Shade(), 0.5f));
        // Nine gaps, 24 degrees apart, run from -96 to 96 around the upright one at 0. The lowest
        // part of the ring gets none, as the steps and the pond cover it.
        for (var i = 0; i < 9; i++)
            b.Fill("M-2 -136 H2 V-176 H-2 Z", 560, 446, 1, stone.Mix(stone.Shade(), 0.4f), turn: i * 24 - 96);
        for (var i = 0; i < 3; i++)
            b.Fill(Shapes.Box(380 - i * 34, 500 + i * 14, 360 + i * 68, 16, 3), stone.Lighter(0.3f - i * 0.1f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var (top, _, low) = b.SkyByDay;
        b.Fill(Shapes.Box(-20, 540, 1320, 90), low.Lighter(0.25f), top.Mix(Palette.Mint, 0.3f)); // the pond
        for (var i = 0; i < 9; i++) // glints on the water
            b.Fill(Shapes.Oval(60 + i * 150, 556 + i % 3 * 10, 60, 3), SKColors.White.Fade(0.6f));
        // blossoms and leaves on high stems
        foreach (var (i, (x, height)) in new[] { (50f, 130f), (150, 84), (300, 108), (424, 70), (700, 80), (816, 124), (966, 92), (1100, 134), (1224, 90) }.Index())
        {
            var leaf = Palette.Leaf.Mix(b.Land.Hills, 0.62f);
            b.Fill(FormattableString.Invariant($"M-5 10 Q6 {-height / 2} -3 {-height} H4 Q14 {-height / 2} 5 10 Z"), x, 604, 1, leaf.Mix(leaf.Shade(), 0.35f));
            // Even stems carry a blossom and odd ones a leaf. The blossom sits 8 below the stem's
            // tip so that it hides the tip; its size cycles through 0.92, 1.2 and 1.06 on the even
            // stems.
            if (i % 2 == 0)
                Blossom(b, x, 604 - height + 8, 0.92f + i % 3 * 0.14f, Palette.Rose.Mix(b.Land.Haze, 0.45f));
            else
                Leaf(b, x, 604 - height, 1, leaf);
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([240, 900], Palette.Slate.Mix(b.Land.Path, 0.3f));
        var (top, middle, low) = b.SkyByDay;
        var stone = b.Land.Path.Mix(Palette.Lilac, 0.35f);
        var water = top.Mix(Palette.Teal, 0.3f);
        b.Fill(Shapes.Box(-20, 848, 1320, 440), low.Mix(middle, 0.5f), water);
        for (var i = 2; i >= 0; i--) // the lowest step first: the water has covered it most
        {
            // Steps are 22 high but only 20 apart, so each higher one, painted later, overlaps the
            // one below by 2 and no water shows between them. The share of water is 0.48, 0.24 and
            // then 0 for the top step.
            b.Fill(Shapes.Box(-20, 838 + i * 20, 1320, 22), stone.Mix(water, i * 0.24f));
            b.Fill(Shapes.Box(-20, 855 + i * 20, 1320, 5), stone.Mix(stone.Shade(), 0.5f).Mix(water, i * 0.24f));
        }
        for (var i = 0; i < 20; i++) // glints on the water
            b.Fill(Shapes.Oval(FieldBrush.Scatter(i, step: 257), 928 + i * 17, 50 + i * 4, 2.4f + i * 0.12f), SKColors.White.Fade(0.5f));
        // lily pads
        foreach (var (x, y, s) in new[] { (90f, 922f, 1.2f), (290, 940, 1f), (470, 914, 0.8f), (760, 930, 1.2f), (1010, 914, 0.9f), (1180, 940, 1.4f), (200, 1080, 1.8f), (640, 1100, 2), (1040, 1120, 1.9f) })
        {
            b.Fill("M0 0 L62 -12 C50 -32 -58 -34 -62 0 C-60 30 50 32 64 6 Z", x, y, s, Palette.Leaf.Mix(b.Land.Ground, 0.3f));
            b.Fill("M0 0 L62 -12 C50 -32 -58 -34 -62 0 C-50 -22 30 -26 0 0 Z", x, y, s, Palette.Lime.Mix(b.Land.Ground, 0.35f));
        }
        // These points lie close to four of the pads above, for example 106, 918 on the pad at 90,
        // 922. Move a pad and its blossom together.
        foreach (var (x, y, s) in new[] { (106f, 918f, 1f), (772, 926, 0.95f), (1190, 934, 1.1f), (640, 1090, 1.6f) })
            Blossom(b, x, y, s, Palette.Rose.Mix(Palette.Blush, 0.35f));
    }

    static void Leaf(FieldBrush b, float x, float y, float s, SKColor leaf)
    {
        b.Fill("M-62 -14 Q-36 14 0 14 Q40 14 66 -16 Q36 -4 0 -4 Q-36 -4 -62 -14 Z", x, y, s, leaf.Mix(leaf.Shade(), 0.45f));
        b.Fill("M-62 -14 Q-30 -30 2 -28 Q40 -30 66 -16 Q36 2 0 2 Q-36 2 -62 -14 Z", x, y, s, leaf.Lighter(0.12f));
    }

    static void Blossom(FieldBrush b, float x, float y, float s, SKColor color)
    {
        // The glow goes behind the petals. They follow in pairs from the outside inwards, each
        // lighter by 0.08, so the upright one comes last, in front, at 0.48; the yellow heart then
        // covers the point where they all meet.
        b.Light(x, y - 30 * s, 62 * s, Palette.Blush);
        foreach (var (i, turn) in new[] { -78f, 78, -54, 54, -28, 28, 0 }.Index())
            b.Fill("M0 4 C-19 -14 -15 -46 0 -62 C15 -46 19 -14 0 4 Z", x, y, s, color.Lighter(i * 0.08f), turn);
        b.Fill("M-14 4 Q0 -12 14 4 Q0 12 -14 4 Z", x, y, s, Palette.Lemon.Mix(color, 0.3f));
    }
}
