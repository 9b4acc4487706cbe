using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The shipyard of Frost Harbour: a hull on its slip, cranes, and stacks of timber in the snow.</summary>
public static class ShipyardArt
{
    public static void DrawFar(FieldBrush b)
    {
        var wood = b.Distant(0.7f).Mix(Palette.Tan, 0.6f).Mix(Palette.Bark, 0.14f);
        foreach (var (x, s) in new[] { (112f, 1f), (1196, 1.1f) })
            Crane(b, x, 510, s, wood.Mix(b.Land.Haze, 0.2f), side: x < 600 ? 1 : -1);
        Hull(b, 600, 500, wood);
    }

    /// <summary>A ship that is half built: planks in front, bare ribs behind, and a scaffold.</summary>
    static void Hull(FieldBrush b, float x, float y, SKColor wood)
    {
        for (var i = 0; i < 9; i++) // the ribs
            b.Fill("M0 20 C-40 -20 -44 -110 -30 -190 H-20 C-32 -110 -26 -30 14 8 Z", x - 60 - i * 27, y - i * i * 0.5f, 1 - i * 0.02f, wood.Mix(b.Land.Haze, 0.12f));
        // the keel
        b.Fill("M-330 -40 Q-200 14 0 24 H200 L196 40 H-120 Q-280 30 -330 -40 Z", x, y, 1, wood.Mix(wood.Shade(), 0.4f));
        using var side = Shapes.Svg("M-70 -176 Q120 -150 330 -214 Q300 -60 214 24 H-50 C-96 -40 -90 -110 -70 -176 Z").Moved(x, y);
        b.Fill(side.Moved(0, 0), wood.Lighter(0.22f)); // a copy, since Fill disposes of the path
        for (var i = 0; i < 6; i++)
        {
            var seam = Shapes.Svg(FormattableString.Invariant($"M-100 {-150 + i * 30} Q120 {-124 + i * 30} 340 {-186 + i * 34} v5 Q120 {-118 + i * 30} -100 {-144 + i * 30} Z"));
            b.Fill(side.Op(seam.Moved(x, y), SKPathOp.Intersect), wood.Mix(wood.Shade(), 0.3f));
        }
        // the painted part below the water line
        b.Fill(side.Op(Shapes.Svg("M-100 -26 Q120 0 340 -70 V40 H-100 Z").Moved(x, y), SKPathOp.Intersect), Palette.Coral.Mix(wood, 0.4f));
        b.Fill("M-74 -176 Q120 -150 336 -218 L338 -206 Q120 -136 -74 -162 Z", x, y, 1, SKColors.White); // snow on the rail
        b.Fill("M330 -214 L400 -250 L404 -243 L334 -196 Z", x, y, 1, wood); // the bowsprit
        foreach (var dx in new[] { -20f, 90, 200 }) // the scaffold
            b.Fill(FormattableString.Invariant($"M{dx} 30 V-200 h6 V30 Z M{dx - 46} -90 h98 v6 h-98 Z"), x, y, 1, wood.Mix(wood.Shade(), 0.5f));
        foreach (var dx in new[] { 40f, 150 })
        {
            b.Fill(Shapes.Hexagon(x + dx, y - 70, 28, 2), Palette.Lemon.Mix(wood, 0.2f));
            b.Light(x + dx, y - 70, 56, Palette.Amber);
        }
    }

    /// <summary>A wooden crane with its wheel and a load. <paramref name="side"/> is 1 when it reaches to the right.</summary>
    static void Crane(FieldBrush b, float x, float y, float s, SKColor wood, int side)
    {
        // the frame, the arm with its rope, the load, and snow on the arm
        b.Fill("M-40 30 L-12 -250 H12 L40 30 H24 L4 -200 H-4 L-24 30 Z M-30 -40 H30 V-30 H-30 Z M-22 -120 H22 V-110 H-22 Z", x, y, s, wood);
        b.Fill(Shapes.Sided("M-60 -220 L150 -330 L156 -318 L-50 -206 Z M-8 -246 L90 -296 L70 -284 L6 -190 Z M146 -322 H150 V-190 H146 Z", side).Moved(x, y, s), wood);
        b.Fill(Shapes.Sided("M118 -190 H178 V-170 H118 Z", side).Moved(x, y, s), Palette.Coral.Mix(wood, 0.5f));
        b.Fill(Shapes.Sided("M-60 -222 L150 -332 L152 -326 L-56 -214 Z", side).Moved(x, y, s), SKColors.White);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        for (var i = 0; i < 8; i++)
        {
            var x = 50 + i * 168 + b.Dice.Next(-20, 20);
            var s = 0.8f + b.Dice.NextSingle() * 0.2f;
            if (i % 3 == 1)
                Kettle(b, x, 584, s);
            else
                Timber(b, x, 592, s, Palette.Tan.Mix(b.Land.Hills, 0.5f));
        }
    }

    /// <summary>A kettle of tar over a fire.</summary>
    static void Kettle(FieldBrush b, float x, float y, float s)
    {
        var iron = Palette.Slate.Mix(b.Land.Hills, 0.5f);
        // the tripod, the fire, and the kettle
        b.Fill("M-34 4 L-2 -86 H2 L34 4 H29 L0 -76 L-29 4 Z", x, y, s, iron);
        b.Fill("M-12 4 C-16 -10 -4 -12 0 -24 C6 -12 16 -10 12 4 Z", x, y, s, Palette.Amber);
        b.Fill("M-24 -44 H24 C24 -18 12 -14 0 -14 C-12 -14 -24 -18 -24 -44 Z", x, y, s, iron.Mix(iron.Shade(), 0.4f));
        b.Light(x, y - 8 * s, 70 * s, Palette.Amber);
    }

    /// <summary>Three rows of logs under snow.</summary>
    static void Timber(FieldBrush b, float x, float y, float s, SKColor wood)
    {
        b.Shadow(x, y + 4 * s, s * 1.4f);
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 4 - row; i++)
            {
                var left = x + (i * 26 - 39 + row * 13) * s;
                var top = y - (10 + row * 21) * s;
                b.Fill(Shapes.Oval(left, top, 13 * s, 12 * s), wood.Mix(wood.Shade(), 0.35f));
                b.Fill(Shapes.Oval(left - s, top - s, 9 * s, 8 * s), wood.Lighter(0.3f));
            }
        b.Fill("M-30 -58 Q-20 -72 0 -70 Q20 -72 30 -58 Q14 -62 0 -58 Q-14 -62 -30 -58 Z", x, y, s, SKColors.White);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([360, 1000], Palette.Bark.Mix(b.Land.Path, 0.25f));
        // the rails of the slip, on sleepers in the snow
        var wood = Palette.Tan.Mix(b.Land.Ground, 0.3f);
        for (var i = 0; i < 19; i++)
            b.Fill("M0 0 H34 L26 74 H-14 Z", i * 72 - 20, 852, 1, wood.Mix(wood.Shade(), 0.3f));
        foreach (var y in new[] { 862f, 902 })
        {
            b.Fill(Shapes.Box(-20, y + 8, 1320, 8), b.Shade);
            b.Fill(Shapes.Box(-20, y, 1320, 10), Palette.Steel.Mix(b.Land.Ground, 0.2f));
        }
        // snow in front of the slip
        b.Fill("M-20 934 Q160 916 330 936 T700 928 T1020 938 T1300 926 V1300 H-20 Z", b.Land.Ground.Lighter(0.5f));
        foreach (var (x, y) in new[] { (560f, 936f), (628, 940), (596, 950) })
            Barrel(b, x, y, wood);
        Timber(b, 150, 946, 1.2f, wood);
        Timber(b, 1130, 950, 1.3f, wood);
    }

    static void Barrel(FieldBrush b, float x, float y, SKColor wood)
    {
        // the barrel, its lit side, hoops, and snow
        b.Fill("M-24 0 C-32 -22 -32 -44 -24 -66 H24 C32 -44 32 -22 24 0 Z", x, y, 1, wood.Mix(wood.Shade(), 0.4f));
        b.Fill("M-24 0 C-32 -22 -32 -44 -24 -66 H8 C14 -44 14 -22 8 0 Z", x, y, 1, wood);
        b.Fill("M-29 -20 H29 V-14 H-29 Z M-29 -52 H29 V-46 H-29 Z", x, y, 1, Palette.Slate.Mix(wood, 0.4f));
        b.Fill("M-28 -62 Q-20 -78 0 -76 Q20 -78 28 -62 Q14 -66 0 -62 Q-14 -66 -28 -62 Z", x, y, 1, SKColors.White);
    }
}
