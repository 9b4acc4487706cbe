using Engine;

namespace Content.Art;

/// <summary>Clockwork Terraces: stone steps, wheels as high as houses, and steaming pipes.</summary>
public static class TerracesArt
{
    public static void Far(FieldBrush b)
    {
        var brass = b.Distant(0.5f).Mix(Palette.Gold, 0.14f);
        Gear(b, 300, 330, 150, 16, brass);
        Gear(b, 500, 250, 88, 12, brass.Lighter(0.15f));
        Gear(b, 1010, 300, 180, 18, brass);
        Gear(b, 790, 390, 74, 10, brass.Lighter(0.12f));
        var wall = b.Distant(0.62f);
        foreach (var (x, w, h) in new[] { (80f, 90f, 190f), (600, 76, 250), (690, 60, 170), (1180, 90, 230) })
        {
            b.Fill(Shapes.Box(x, 500 - h, w, h + 40), wall);
            b.Fill(Shapes.Box(x + w * 0.6f, 500 - h, w * 0.4f, h + 40), wall.Mix(wall.Shade(), 0.25f));
            b.Fill(FormattableString.Invariant($"M-10 0 Q{w / 2} {-w * 0.9f} {w + 10} 0 Z"), x, 500 - h, 1, Palette.Teal.Mix(wall, 0.55f));
            b.Fill(Shapes.Oval(x + w / 2, 530 - h, w * 0.22f, w * 0.22f), Palette.Cream);
            b.Light(x + w / 2, 530 - h, w * 0.5f, Palette.Amber);
        }
    }

    public static void Behind(FieldBrush b)
    {
        var stone = b.Land.Hills.Mix(b.Land.Ground, 0.35f);
        for (var i = 0; i < 3; i++)
            b.Fill(Shapes.Box(-20, 540 + i * 18, 1320, 60), stone.Mix(b.Land.Haze, 0.4f - i * 0.16f));
        for (var i = 0; i < 8; i++)
        {
            var x = 70 + i * 168;
            b.Fill("M-16 6 L-20 -26 H20 L16 6 Z", x, 588, 1, Palette.Coral.Mix(stone, 0.55f));
            b.Fill(i % 2 == 0 ? "M0 -116 C26 -90 26 -40 0 -26 C-26 -40 -26 -90 0 -116 Z" : "M0 -84 C34 -84 34 -26 0 -26 C-34 -26 -34 -84 0 -84 Z", x, 588, 0.86f,
                Palette.Leaf.Mix(b.Land.Hills, 0.5f));
        }
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 190f, 620, 1050 })
            b.Lamp(x, 648, 0.8f, Palette.Bark.Mix(b.Land.Path, 0.2f));
        for (var row = 0; row < 5; row++)   // steps that lead down towards the viewer
        {
            float y = 836 + row * 88;
            b.Fill(Shapes.Box(-20, y, 1320, 90), b.Land.Path.Mix(b.Land.Ground, 0.35f + row * 0.1f));
            b.Fill(Shapes.Box(-20, y + 42, 1320, 48), b.Land.Ground.Mix(b.Shade, 0.3f + row * 0.1f));
            for (var i = 0; i < 12; i++)
                b.Fill(Shapes.Box(i * 120 + row % 2 * 60 - 20, y + 42, 3, 48), b.Shade.Fade(0.7f));
        }
        foreach (var (x, y, r) in new[] { (170f, 930f, 84f), (1120, 1010, 118), (300, 1110, 60) })
            Gear(b, x, y, r, 12, Palette.Gold.Mix(b.Land.Ground, 0.4f));
        b.Fill("M420 836 H452 V960 Q452 984 476 984 H700 V1016 H460 Q420 1016 420 976 Z", 0, 0, 1, Palette.Coral.Mix(Palette.Bark, 0.4f).Mix(b.Land.Ground, 0.3f));
        foreach (var y in new[] { 858f, 930 })
            b.Fill(Shapes.Box(412, y, 48, 12, 4), Palette.Gold.Mix(b.Land.Ground, 0.3f));
    }

    static void Gear(FieldBrush b, float x, float y, float r, int teeth, SkiaSharp.SKColor color)
    {
        using var hole = Shapes.Oval(x, y, r * 0.6f, r * 0.6f);
        using var star = Shapes.Star(x, y, r, r * 0.84f, teeth, 4, r * 0.03f);
        b.Fill(star.Op(hole, SkiaSharp.SKPathOp.Difference), color);
        for (var i = 0; i < 3; i++)
            b.Fill(Shapes.Box(-r * 0.62f, -r * 0.07f, r * 1.24f, r * 0.14f).Moved(x, y, 1, i * 60), color);
        b.Fill(Shapes.Oval(x, y, r * 0.2f, r * 0.2f), color.Mix(color.Shade(), 0.35f));
    }
}
