using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Farewell Coast: a ship that sails into the setting sun, and lanterns that drift after it.</summary>
public static class FarewellCoastArt
{
    public static void DrawFar(FieldBrush b) => LighthouseArt.Cliffs(b, b.Distant(1).Mix(Palette.Slate, 0.18f));

    public static void DrawBehindPath(FieldBrush b)
    {
        b.Fill(Shapes.Box(-20, 448, 1320, 180), Palette.Lilac.Mix(b.Land.Haze, 0.5f), Palette.Teal.Mix(Palette.Azure, 0.3f).Mix(b.Land.Haze, 0.2f)); // the sea
        for (var i = 0; i < 14; i++)
            b.Foam(FieldBrush.Scatter(i, step: 271, width: 1300), 462 + i * 9, 0.4f + i * 0.05f, SKColors.White.Fade(0.35f));
        for (var i = 0; i < 9; i++) // the light of the sun on the water
            b.Ripple(400 + i % 2 * 16, 454 + i * 17, 0.6f + i * 0.16f, Palette.Lemon.Fade(0.75f));
        Ship(b, 412, 502);
        foreach (var (x, y, s) in new[] { (150f, 530f, 0.9f), (312, 560, 1.1f), (522, 494, 0.6f), (586, 524, 0.8f), (690, 502, 0.7f), (780, 546, 1), (856, 510, 0.8f), (964, 548, 1.1f), (1070, 506, 0.7f), (1180, 552, 1) })
            Lantern(b, x, y, s);
    }

    static void Ship(FieldBrush b, float x, float y)
    {
        var wood = Palette.Bark.Mix(Palette.Night, 0.5f);
        // masts and bowsprit, the sails, and the hull with its rail
        b.Fill("M-2 -20 V-172 H2 V-20 Z M-42 -20 V-140 H-38 V-20 Z M38 -20 V-140 H42 V-20 Z M60 -24 L104 -52 V-48 L64 -16 Z", x, y, 1, wood);
        foreach (var (dx, dy, s) in new[] { (-40f, -30f, 0.9f), (40, -30, 0.9f), (-40, -84, 0.75f), (40, -84, 0.75f), (0, -28, 1.15f), (0, -94, 0.9f), (0, -145, 0.5f) })
            b.Fill("M-24 0 Q-8 -26 -20 -52 H20 Q38 -26 24 0 Q0 -10 -24 0 Z", x + dx, y + dy, s, Palette.Cream.Mix(Palette.Coral, s * 0.25f));
        b.Fill("M-84 -34 Q0 -4 88 -32 L66 14 H-62 Z", x, y, 1, wood);
        b.Fill("M-84 -34 Q0 -4 88 -32 L85 -26 Q0 2 -81 -27 Z", x, y, 1, Palette.Amber);
    }

    /// <summary>A lantern that floats on a piece of wood.</summary>
    static void Lantern(FieldBrush b, float x, float y, float s)
    {
        b.Fill(Shapes.Hexagon(x, y, 30 * s, 2), Palette.Lemon);
        b.Fill("M-21 9 H21 L14 20 H-14 Z", x, y, s, Palette.Bark);
        b.Light(x, y, 74 * s, Palette.Amber);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        WrecksArt.DrawInFrontOfPath(b);
        for (var i = 0; i < 8; i++)
            Lantern(b, 120 + FieldBrush.Scatter(i, step: 421, width: 1100), 980 + i * 27, 1.3f + i * 0.08f);
    }
}
