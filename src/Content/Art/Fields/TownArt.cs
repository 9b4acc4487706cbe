/*
 * Paints a street of houses in three layers: a far row with a clock tower, a near row behind the
 * path, and a stone wall with market tables in front. Both rows pass a running number to House as
 * kind, which picks chimney and roof shape without random numbers. Houses are drawn from left to
 * right, so where two overlap the right one is in front.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The harbour town's main street on a feast day: gables, chimneys and strings of lanterns.</summary>
public static class TownArt
{
    public static void DrawFar(FieldBrush b)
    {
        var wall = b.Distant(0.45f);
        for (var i = 0; i < 11; i++)
            House(b, 40 + i * 122, 486, 0.9f + i * 37 % 5 * 0.12f, wall, wall.Mix(Palette.Violet, 0.22f), kind: i);
        // the town clock
        b.Fill(Shapes.Box(640, 250, 58, 250), wall.Mix(wall.Shade(), 0.15f));
        b.Fill("M-40 0 L0 -74 L40 0 Z", 669, 254, 1, wall.Mix(Palette.Rose, 0.3f));
        b.Fill(Shapes.Oval(669, 300, 20, 20), Palette.Cream.Mix(wall, 0.2f));
        b.Light(669, 300, 60, Palette.Amber);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        SKColor[] roofs = [Palette.Coral, Palette.Teal, Palette.Violet, Palette.Amber, Palette.Azure];
        // Roof colours repeat after 5 houses and shapes after 6, so no two of these nine match in
        // both.
        for (var i = 0; i < 9; i++)
            House(b, 60 + i * 146, 600, 1.35f + i % 3 * 0.14f, Palette.Cream.Mix(b.Land.Hills, 0.45f), roofs[i % roofs.Length].Mix(b.Land.Hills, 0.42f), kind: i);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([190, 620, 1060], Palette.Bark.Mix(b.Land.Path, 0.2f), 0.86f);
        var stone = b.Land.Ground.Mix(b.Shade, 0.35f);
        for (var row = 0; row < 10; row++) // the wall below the street
            for (var i = 0; i < 15; i++)
                b.Fill(Shapes.Box(i * 92 - row % 2 * 46, 846 + row * 44, 86, 38, 10), row % 3 == i % 3 ? stone.Lighter(0.08f) : stone);
        foreach (var (x, color) in new[] { (150f, Palette.Rose), (520, Palette.Amber), (900, Palette.Teal), (1200, Palette.Violet) })
        {
            // a market table under an awning
            b.Fill("M-70 0 V-46 H70 V0 Z", x, 968, 1, Palette.Bark.Mix(b.Land.Ground, 0.25f));
            b.Fill("M-84 -46 L-70 -84 H70 L84 -46 Q56 -30 28 -46 Q0 -30 -28 -46 Q-56 -30 -84 -46 Z", x, 968, 1, color.Mix(b.Land.Ground, 0.15f));
            b.Light(x, 900, 90, Palette.Amber);
        }
    }

    static void House(FieldBrush b, float x, float y, float s, SKColor wall, SKColor roof, int kind)
    {
        // The pattern repeats after six: 0 has chimney and gable, 2 and 4 a chimney, 3 a gable, 1
        // and 5 neither.
        var hasChimney = kind % 2 == 0;
        var hasGable = kind % 3 == 0;
        b.Fill("M-40 8 V-62 H40 V8 Z", x, y, s, wall);
        b.Fill("M12 8 V-62 H40 V8 Z", x, y, s, wall.Mix(wall.Shade(), 0.35f));
        if (hasChimney)
            b.Fill("M16 -84 V-112 H28 V-74 Z", x, y, s, wall.Shade());
        // The roof comes after the chimney to hide its slanted foot, and it reaches 4 below the
        // wall's top at -62 to cover the joint.
        b.Fill(hasGable ? "M-50 -58 L0 -112 L50 -58 Z" : "M-50 -58 L-34 -100 H34 L50 -58 Z", x, y, s, roof);
        foreach (var window in new[] { -24f, 6 })
        {
            b.Fill(Shapes.Box(x + window * s, y - 46 * s, 14 * s, 18 * s, 3), Palette.Lemon.Mix(wall, b.Hour == Hour.Day ? 0.55f : 0.1f));
            // window + 7 and -37 are the middle of a pane 14 wide and 18 high.
            b.Light(x + (window + 7) * s, y - 37 * s, 26 * s, Palette.Amber);
        }
    }
}
