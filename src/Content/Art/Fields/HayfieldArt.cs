/*
 * Paints the hay field in three layers round a path: pale fields with two windmills, a line of hay
 * behind the path, and mown rows with plants in front of it. Haycock and Sheaf draw both the small
 * hay in the distance and the two big dark shapes that frame the foreground. Later fills cover
 * earlier ones, so the loops in front work downwards from far to near. The jitter comes from
 * b.Dice, so an added or removed draw changes what is placed after it.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The hay field of the first land: windmills, haycocks, sheaves and mown rows.</summary>
public static class HayfieldArt
{
    public static void DrawFar(FieldBrush b)
    {
        foreach (var (x, y, radius) in new[] { (140f, 470f, 260f), (620, 478, 300), (1130, 468, 280) }) // distant fields
            b.Fill(Shapes.Oval(x, y, radius, 46), b.Distant(0.3f).Mix(Palette.Gold, 0.22f));
        Windmill(b, 350, 488, 0.74f, turn: 38);
        Windmill(b, 900, 500, 1.2f, turn: 12);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        for (var i = 0; i < 12; i++)
        {
            // Both numbers are drawn before the choice between sheaf and haycock, so a change to
            // the i % 3 rule leaves places and sizes as they are.
            var x = 30 + i * 112 + b.Dice.Next(-16, 16);
            var size = 0.66f + b.Dice.NextSingle() * 0.34f;
            if (i % 3 == 1)
                Sheaf(b, x, 600, size, Palette.Gold.Mix(b.Land.Hills, 0.3f));
            else
                Haycock(b, x, 598, size, Palette.Gold.Mix(b.Land.Hills, 0.45f));
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([330, 940], Palette.Bark.Mix(b.Land.Path, 0.25f));
        for (var row = 0; row < 7; row++) // mown rows
        {
            // The distance grows with the row: the rows start at 862, 905, 958 and so on to 1270,
            // and they thicken from 12 to 36, which gives the field its depth.
            var y = 862f + row * (38 + row * 5);
            var thick = 12 + row * 4f;
            b.Fill(FormattableString.Invariant($"M-20 {y} C180 {y - 14} 400 {y + 12} 640 {y - 4} C880 {y - 18} 1080 {y + 12} 1300 {y - 4} V{y + thick} C1080 {y + thick + 14} 880 {y + thick - 14} 640 {y + thick} C400 {y + thick + 14} 180 {y + thick - 10} -20 {y + thick} Z"), b.Land.Ground.Mix(row % 2 == 0 ? b.Shade : b.Land.Path, 0.4f));
        }
        for (var i = 0; i < 76; i++)
        {
            // Height rises by 5 per plant, from 838 to 1213, and size rises with it, so nearer
            // plants are larger and cover farther ones.
            var x = FieldBrush.Scatter(i, step: 307) + b.Dice.Next(-14, 14);
            var y = 838 + i * 5f;
            // Flowers fall on i = 4, 10, 16 and so on. Of these, 4 and 16 divide by 4 and 10 does
            // not, so coral and azure take turns.
            if (i % 6 == 4)
                b.Flower(x, y, 0.8f + (y - 838) / 420, i % 4 == 0 ? Palette.Coral : Palette.Azure);
            else
                b.Tuft(x, y, 0.6f + (y - 838) / 400, b.Shade.Mix(b.Land.Ground, 0.3f));
        }
        Sheaf(b, 70, 1250, 3.3f, b.Land.Ground.Mix(b.Shade, 0.35f));
        Haycock(b, 1190, 1260, 2.7f, b.Land.Ground.Mix(b.Shade, 0.35f));
    }

    static void Windmill(FieldBrush b, float x, float y, float s, float turn)
    {
        var wall = b.Distant(0.42f);
        // the tower, its shaded side, the cap and a window
        b.Fill("M-40 30 L-24 -150 H24 L40 30 Z", x, y, s, wall.Lighter(0.3f));
        b.Fill("M8 30 V-150 H24 L40 30 Z", x, y, s, wall);
        b.Fill("M-30 -146 C-28 -186 28 -186 30 -146 Z", x, y, s, wall.Mix(Palette.Coral, 0.4f));
        // The window is in picture coordinates and has to be scaled by hand, unlike the paths
        // around it.
        b.Fill(Shapes.Box(x - 8 * s, y - 92 * s, 16 * s, 24 * s, 6 * s), Palette.Lemon.Mix(wall, 0.4f));
        b.Light(x, y - 80 * s, 30 * s, Palette.Amber);
        // The sails share one shape, a quarter turn apart: a turn of 12 puts them at 12, 102, 192
        // and 282. Opposite sails get the same shade.
        for (var i = 0; i < 4; i++)
            b.Fill("M-3 0 L-3 -128 H4 V-124 H32 V-34 H4 V0 Z", x, y - 154 * s, s, b.Distant(0.72f).Mix(Palette.Cream, i % 2 * 0.2f), turn: turn + i * 90);
        // The hub comes last to cover the point where the four sails meet.
        b.Fill(Shapes.Oval(x, y - 154 * s, 8 * s, 8 * s), wall.Shade());
    }

    static void Haycock(FieldBrush b, float x, float y, float s, SKColor straw)
    {
        b.Shadow(x, y + 4 * s, s * 1.3f);
        b.Fill("M-3 -80 L-2 -108 H3 L4 -80 Z", x, y, s, Palette.Bark.Mix(straw, 0.4f));
        b.Fill("M-58 6 C-64 -34 -40 -76 0 -90 C40 -76 64 -34 58 6 Q0 14 -58 6 Z", x, y, s, straw.Mix(straw.Shade(), 0.55f));
        // The lit shape covers only the left and middle of the dark one, which stays visible as
        // the shaded right side.
        b.Fill("M-58 2 C-62 -34 -40 -74 -2 -88 C26 -70 34 -36 18 -16 C-4 6 -40 0 -58 2 Z", x, y, s, straw);
        b.Fill("M-36 -26 C-34 -48 -22 -64 -8 -70 C-16 -52 -22 -40 -22 -22 C-28 -16 -36 -18 -36 -26 Z M-6 -14 C-4 -36 2 -52 8 -60 C12 -44 10 -26 4 -12 Z", x, y, s, straw.Lighter(0.25f));
    }

    static void Sheaf(FieldBrush b, float x, float y, float s, SKColor straw)
    {
        // the ears and stalks, their lit side, and the band round them
        b.Shadow(x, y + 4 * s, s);
        b.Fill("M-24 6 L-9 -32 L-38 -84 L-24 -80 L-20 -94 L-8 -84 L0 -98 L8 -84 L20 -94 L24 -80 L38 -84 L9 -32 L24 6 Z", x, y, s, straw.Mix(straw.Shade(), 0.4f));
        b.Fill("M-24 6 L-9 -32 L-38 -84 L-24 -80 L-20 -94 L-8 -84 L-2 -32 L-8 6 Z", x, y, s, straw.Lighter(0.1f));
        // The stalks are narrowest at -32, 9 to either side. The band is wider, up to 12, so it
        // covers the waist completely.
        b.Fill("M-12 -40 H12 L11 -26 H-11 Z", x, y, s, Palette.Coral.Mix(straw, 0.4f));
    }
}
