using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The beach of wrecks below the Dark Lighthouse: a broken hull, torn sails, anchors, and what the tide has left on the sand.</summary>
public static class WrecksArt
{
    public static void DrawFar(FieldBrush b)
    {
        var rock = b.Distant(0.6f);
        // cliffs, with the lighthouse on the left one
        b.Fill("M-20 540 V400 L60 380 L120 396 L170 360 L250 372 L300 430 L350 440 L390 540 Z M1120 540 L1150 430 L1190 420 L1220 350 L1300 340 V540 Z", rock);
        b.Fill("M-18 0 L-11 -96 H11 L18 0 Z M-15 -96 H15 V-101 H-15 Z M-9 -101 H9 V-118 H-9 Z M-13 -116 Q0 -134 13 -116 Z", 214, 372, 1, b.Distant(0.95f));
        // a distant wreck and its sail
        b.Fill("M-90 40 L-70 -50 H60 Q90 -20 60 40 Z M-8 -50 L-30 -180 H-24 L4 -50 Z M20 -50 L34 -130 H39 L28 -50 Z", 470, 500, 0.9f, b.Distant(0.75f));
        b.Fill("M-26 -170 Q40 -150 46 -84 L28 -96 L14 -78 L-2 -92 L-12 -80 Z", 470, 500, 0.9f, b.Distant(0.3f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        // the sea with its foam
        b.Fill(Shapes.Box(-20, 530, 1320, 100), Palette.Teal.Mix(b.Land.Hills, 0.6f), b.Land.Haze.Mix(Palette.Teal, 0.35f));
        for (var i = 0; i < 10; i++)
            b.Foam(30 + i * 138, 550 + i % 3 * 14, 0.8f, SKColors.White.Fade(0.6f));
        Hull(b, 790, 548);
        var wood = b.Land.Hills.Mix(Palette.Bark, 0.4f);
        for (var i = 0; i < 11; i++) // what the tide has left
        {
            var x = 40 + i * 122 + b.Dice.Next(-16, 16);
            if (i % 3 == 0)
                Barrel(b, x, 604, 0.9f, wood);
            else if (i % 3 == 1) // broken planks
                b.Fill("M-50 6 L-8 -64 L2 -60 L-34 6 Z M-10 8 L34 -44 L42 -38 L8 8 Z", x, 604, 0.9f, wood);
            else
                b.Stone(x, 604, 1.3f, b.Land.Hills.Mix(b.Land.Ground, 0.4f));
        }
    }

    /// <summary>The front half of a ship, stranded in the shallow water. Only ribs and one plank are left of the rest.</summary>
    static void Hull(FieldBrush b, float x, float y)
    {
        var (wood, sail) = (Palette.Bark.Mix(b.Land.Hills, 0.58f), Palette.Cream.Mix(b.Land.Hills, 0.2f));
        for (var i = 0; i < 5; i++) // the ribs
            b.Fill(FormattableString.Invariant($"M-12 50 Q26 0 {16 - i * 2} {-128 + i * 16} L{4 - i * 2} {-134 + i * 16} Q8 -20 -30 50 Z"), x + 122 + i * 46, y, 1, wood.Mix(wood.Shade(), 0.3f));
        // the plank that is left, the masts, the torn sail, and the front half with its rails and windows
        b.Fill("M70 -70 Q200 -58 330 -16 L326 -2 Q200 -42 70 -52 Z M40 14 H350 L330 60 H40 Z", x, y, 1, wood);
        b.Fill("M10 -80 L58 -352 H69 L30 -80 Z M34 -272 L156 -248 V-240 L32 -264 Z M-66 -90 L-96 -262 H-88 L-50 -90 Z", x, y, 1, wood.Mix(wood.Shade(), 0.3f));
        b.Fill("M42 -262 L150 -240 Q166 -176 132 -124 L114 -150 L96 -118 L80 -148 L58 -110 L30 -130 Q48 -196 42 -262 Z", x, y, 1, sail);
        b.Fill("M108 -249 L150 -240 Q166 -176 132 -124 L114 -150 Q126 -196 108 -249 Z", x, y, 1, sail.Mix(sail.Shade(), 0.3f));
        b.Fill("M-320 -200 L-236 -142 Q-110 -92 98 -102 L76 -70 L114 -48 L70 -22 L104 10 L56 60 H-160 Q-212 -30 -246 -130 L-326 -190 Z", x, y, 1, wood);
        b.Fill("M-236 -142 Q-110 -92 98 -102 L88 -86 Q-110 -74 -230 -124 Z M-206 -52 Q-90 -22 92 -34 L80 -27 Q-90 -10 -200 -38 Z", x, y, 1, wood.Lighter(0.28f));
        foreach (var window in new[] { -130f, -64, 2 })
        {
            b.Fill(Shapes.Box(x + window, y - 68, 24, 24, 4), wood.Mix(wood.Shade(), 0.9f));
            b.Light(x + window + 12, y - 56, 40, Palette.Mint);
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([200, 880], Palette.Bark.Mix(b.Land.Path, 0.2f));
        for (var i = 0; i < 34; i++)
            b.Tuft(i * 39 + b.Dice.Next(-12, 12), 838 + b.Dice.Next(-4, 10), 0.7f + b.Dice.NextSingle() * 0.4f, b.Shade);
        foreach (var (x, y, s) in new[] { (120f, 884f, 0.9f), (560, 892, 0.8f), (1000, 880, 1f) }) // starfish
            b.Fill(Shapes.Star(x, y, 22 * s, 9 * s, 5, turn: 12, round: 3), Palette.Coral.Mix(b.Land.Ground, 0.25f));
        foreach (var (x, y) in new[] { (220f, 900f), (470, 878), (690, 896), (1140, 894) }) // shells
        {
            b.Fill("M-16 6 C-20 -14 -8 -20 0 -20 C10 -20 20 -12 16 6 L0 10 Z", x, y, 1, Palette.Blush.Mix(b.Land.Ground, 0.3f));
            b.Fill("M-10 4 L-7 -14 L-2 6 Z M10 4 L7 -14 L2 6 Z", x, y, 1, Palette.Blush.Mix(b.Land.Ground, 0.65f));
        }
        // the last wave on the sand, and the sea
        b.Fill("M-20 914 C160 888 300 932 500 906 C720 882 900 934 1080 906 C1180 892 1240 904 1300 910 V1300 H-20 Z", SKColors.White.Fade(0.85f));
        b.Fill("M-20 930 C160 904 300 948 500 922 C720 898 900 950 1080 922 C1180 908 1240 920 1300 926 V1300 H-20 Z", Palette.Teal.Mix(b.Land.Haze, 0.35f));
        for (var i = 0; i < 16; i++)
            b.Foam(FieldBrush.Scatter(i, step: 257), 990 + i * 16, 1 + i * 0.05f, SKColors.White.Fade(0.5f));
        Anchor(b, 350, 934, 0.9f);
        Barrel(b, 1190, 934, 1.3f, Palette.Bark.Mix(b.Land.Ground, 0.3f));
        Barrel(b, 60, 944, 1.4f, Palette.Bark.Mix(b.Land.Ground, 0.3f));
    }

    static void Anchor(FieldBrush b, float x, float y, float s)
        => b.Fill("M-6 -110 H6 V-26 Q30 -30 40 -54 L28 -52 L48 -80 L60 -48 L50 -50 Q38 -6 0 -2 Q-38 -6 -50 -50 L-60 -48 L-48 -80 L-28 -52 L-40 -54 Q-30 -30 -6 -26 Z M-30 -100 H30 V-90 H-30 Z M0 -134 A14 14 0 1 1 -0.1 -134 Z M0 -127 A7 7 0 1 0 0.1 -127 Z",
            x, y, s, Palette.Slate.Mix(b.Land.Ground, 0.25f), turn: 16);

    static void Barrel(FieldBrush b, float x, float y, float s, SKColor wood)
    {
        // the barrel, its hoops, and the open end
        b.Fill("M-24 6 C-34 -14 -34 -38 -24 -58 H24 C34 -38 34 -14 24 6 Z", x, y, s, wood);
        b.Fill("M-29 -44 H29 L31 -37 H-31 Z M-31 -14 H31 L29 -7 H-29 Z", x, y, s, wood.Mix(wood.Shade(), 0.8f));
        b.Fill("M-24 -58 H24 Q20 -50 0 -50 Q-20 -50 -24 -58 Z", x, y, s, wood.Lighter(0.25f));
    }
}
