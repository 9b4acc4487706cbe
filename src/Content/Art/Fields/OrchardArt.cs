/*
 * Paints the orchard in three layers, called from far to near: floating islands, a row of trees
 * with ladders and baskets, and the underside of the island that carries the path. Island places
 * two trees through Tree, and Tree finishes with Crown; Island and Crown are public because
 * PromiseHillArt builds its own scene from them. Nothing is stored between calls, and within each
 * method the later fills cover the earlier ones.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Sky Orchard: floating islands with blossoming trees, ladders and baskets, and only sky below the path.</summary>
public static class OrchardArt
{
    public static void DrawFar(FieldBrush b)
    {
        foreach (var (x, y, s) in new[] { (420f, 262f, 0.6f), (200, 356, 1.05f), (660, 330, 0.8f), (960, 366, 1.3f), (1210, 290, 0.7f) })
            Island(b, x, y, s);
        // Since 7 leaves 1 when divided by 3, i * 7 % 3 equals i % 3. Height and size therefore go
        // together: clouds at y 500, 514 and 528 have the scales 0.9, 1.15 and 1.4.
        for (var i = 0; i < 10; i++)
            b.Cloud(40 + i * 138, 500 + i * 7 % 3 * 14, 0.9f + i % 3 * 0.25f, SKColors.White.Fade(0.8f));
    }

    public static void Island(FieldBrush b, float x, float y, float s)
    {
        var (earth, grass) = (Palette.Tan.Mix(b.Land.Haze, 0.3f), Palette.Leaf.Mix(b.Land.Haze, 0.3f));
        b.Fill("M-112 0 C-100 34 -70 40 -58 70 C-50 92 -34 84 -24 108 C-18 124 -8 118 -2 132 C6 112 16 112 24 92 C34 98 44 74 54 56 C84 44 104 26 112 0 Z", x, y, s, earth);
        b.Fill("M20 0 H112 C104 26 84 44 54 56 C44 74 34 98 24 92 C16 112 6 112 -2 132 C10 90 4 50 20 0 Z", x, y, s, earth.Mix(earth.Shade(), 0.5f));
        // The brook starts just under the ground line and falls to 170, below the rock's lowest
        // point at 132. The grass is drawn next and hides its upper end.
        b.Fill("M52 2 C60 40 58 90 62 170 H70 C72 90 76 40 70 2 Z", x, y, s, SKColors.White.Fade(0.7f)); // a brook that falls into the sky
        b.Fill("M-118 2 Q-60 -20 0 -12 Q70 -22 120 2 Q96 20 80 10 Q66 24 48 10 Q30 24 10 12 Q-8 26 -30 12 Q-52 24 -70 10 Q-96 20 -118 2 Z", x, y, s, grass);
        // Offsets and size both carry s, so the trees keep their place on an island of any scale:
        // at 1.3 this one stands 57.2 to the left, with a scale of 1.235.
        Tree(b, x - 44 * s, y - 6 * s, s * 0.95f, Palette.Rose.Lighter(0.3f).Mix(b.Land.Haze, 0.15f));
        Tree(b, x + 22 * s, y - 8 * s, s * 0.7f, Palette.Blush.Mix(b.Land.Haze, 0.2f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        // The index varies the colours without dice: every third tree is rose, and odd ones fade
        // more into the hills. Tree 3, for example, is rose with a mix of 0.5.
        foreach (var (i, (x, s)) in new[] { (-6f, 1.2f), (92, 0.9f), (262, 1.25f), (370, 0.95f), (536, 1.15f), (640, 0.85f), (820, 1.25f), (930, 0.95f), (1070, 1.2f), (1180, 0.9f), (1280, 1.2f) }.Index())
            Tree(b, x, 598, s, (i % 3 == 0 ? Palette.Rose.Lighter(0.25f) : Palette.Blush).Mix(b.Land.Hills, 0.38f + i % 2 * 0.12f));
        var wood = Palette.Bark.Mix(b.Land.Hills, 0.35f);
        // The opposite turns lean each ladder's top into a crown: the one at 318 towards the tree
        // at 370, the one at 872 towards the tree at 820.
        foreach (var (x, turn) in new[] { (318f, 13f), (872, -13) }) // ladders
            b.Fill("M-15 4 V-96 H-10 V4 Z M10 4 V-96 H15 V4 Z M-12 -12 H12 V-16 H-12 Z M-12 -32 H12 V-36 H-12 Z M-12 -52 H12 V-56 H-12 Z M-12 -72 H12 V-76 H-12 Z", x, 600, 1, wood, turn);
        foreach (var x in new[] { 166f, 448, 726, 1004 }) // baskets of apples
        {
            // Apples go in before the basket, whose rim then covers their lower halves, so they
            // seem to lie inside.
            foreach (var (dx, dy) in new[] { (-12f, -27f), (0, -31), (12, -27) })
                b.Fill(Shapes.Oval(x + dx, 602 + dy, 8.5f, 8.5f), Palette.Crimson.Mix(b.Land.Hills, 0.15f));
            b.Fill("M-26 -24 H26 L20 4 H-20 Z", x, 602, 1, Palette.Tan.Mix(b.Land.Hills, 0.15f));
            b.Fill("M-28 -26 H28 V-20 H-28 Z M-23 -12 H23 L22 -7 H-22 Z", x, 602, 1, wood);
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([240, 1000], Palette.Bark.Mix(b.Land.Path, 0.25f));
        // The sky starts at 860, below the top of the earth and the grass, so the shapes drawn
        // later cover its upper edge.
        b.Fill("M-20 860 H1300 V1300 H-20 Z", b.Land.Sky.Mix(b.Land.Haze, 0.35f), b.Land.Sky);
        for (var i = 0; i < 8; i++)
            b.Cloud(60 + i * 178, 956 + i * 5 % 3 * 12, 0.9f + i % 3 * 0.2f, SKColors.White.Fade(0.6f));
        var earth = Palette.Tan.Mix(b.Land.Ground, 0.12f);
        // the lower side of the island, rounded like the others
        const string Edge = "M-20 840 H1300 V900 C1262 904 1244 934 1206 926 C1180 960 1140 950 1116 922 C1070 934 1050 912 1020 914 C986 950 950 938 926 916 C880 926 870 962 820 966 C784 962 770 926 726 920 C690 934 660 906 620 914 C590 946 556 940 530 914 C484 924 470 964 420 968 C386 958 372 924 330 916 C296 938 262 932 240 910 C200 920 180 948 146 944 C112 930 96 906 60 914 C30 924 10 910 -20 914 Z";
        b.Fill(Edge, earth.Mix(earth.Shade(), 0.6f));
        // The same outline again, raised by 16, leaves a dark strip of that height along the
        // underside.
        b.Fill(Edge, 0, -16, 1, earth);
        for (var i = 0; i < 16; i++) // stones in the earth
            b.Fill(Shapes.Oval(30 + i * 83, 884 + i * 5 % 4 * 7, 13 + i % 3 * 4, 7), earth.Lighter(0.22f));
        // the grass that hangs over the edge
        b.Fill("M-20 832 H1300 V864 Q1272 884 1244 866 Q1210 888 1176 866 Q1130 886 1096 866 Q1050 890 1010 866 Q976 884 940 866 Q890 890 850 866 Q806 884 770 866 Q730 888 690 866 Q646 886 610 866 Q560 890 520 866 Q480 884 446 866 Q400 888 360 866 Q320 886 280 866 Q236 890 196 866 Q150 884 112 866 Q60 888 20 866 L-20 872 Z", b.Land.Ground);
        // The upper bound of Next is exclusive, so the tufts stand between y 842 and 853, on the
        // grass drawn just before.
        for (var i = 0; i < 40; i++)
            b.Tuft(i * 33, 842 + b.Dice.Next(0, 12), 0.7f, b.Shade);
        for (var i = 0; i < 9; i++)
            b.Flower(70 + i * 149, 862 + i % 2 * 5, 0.55f, i % 2 == 0 ? Palette.Rose : Palette.Lilac);
        for (var i = 0; i < 12; i++) // roots
            b.Fill("M-3 0 Q-10 30 2 60 Q8 30 4 0 Z", 40 + i * 111, 904, 0.5f + i % 3 * 0.25f, b.Shade);
        // These come last and grow from 1.1 to 2.3 while y goes from 1040 to 1268, so lower clouds
        // look nearer and overlap the higher ones.
        for (var i = 0; i < 13; i++)
            b.Cloud(FieldBrush.Scatter(i, step: 211, width: 1300), 1040 + i * 19, 1.1f + i * 0.1f, SKColors.White.Fade(0.75f));
    }

    static void Tree(FieldBrush b, float x, float y, float s, SKColor bloom)
    {
        b.Shadow(x, y + 4 * s, s);
        // The bark takes a quarter of the bloom colour. Callers have already mixed haze or hills
        // into that colour, so the trunk fades with its distance too.
        b.Fill("M-7 6 Q-2 -20 -16 -46 L-8 -48 Q-2 -36 0 -30 Q6 -40 14 -48 L20 -44 Q8 -24 8 6 Z", x, y, s, Palette.Bark.Mix(bloom, 0.25f));
        Crown(b, x, y, s, bloom);
    }

    /// <summary>The blossoming branches of a tree that stands at x, y.</summary>
    public static void Crown(FieldBrush b, float x, float y, float s, SKColor bloom)
    {
        // Here y is the foot of the tree, not the middle of the crown, which lies roughly 30 to
        // 110 above it, times s. The dark shape goes first and shows along the lower right, where
        // the lit shapes leave it bare.
        b.Fill("M-50 -44 C-62 -66 -40 -84 -28 -80 C-22 -106 18 -108 24 -86 C46 -92 62 -62 46 -46 C30 -30 -34 -30 -50 -44 Z", x, y, s,
            bloom.Mix(bloom.Shade(), 0.5f));
        b.Fill("M-50 -50 C-60 -68 -40 -84 -28 -80 C-22 -106 18 -108 22 -88 C30 -72 14 -56 -6 -56 C-20 -46 -40 -42 -50 -50 Z", x, y, s, bloom);
        b.Fill("M-24 -78 C-20 -98 6 -102 14 -92 C2 -92 -10 -86 -14 -76 C-18 -74 -24 -74 -24 -78 Z", x, y, s, bloom.Lighter(0.4f));
        foreach (var (dx, dy) in new[] { (-24f, -52f), (8, -66), (30, -54) })
            b.Fill(Shapes.Oval(x + dx * s, y + dy * s, 5 * s, 5.4f * s), Palette.Crimson.Mix(bloom, 0.2f));
    }
}
