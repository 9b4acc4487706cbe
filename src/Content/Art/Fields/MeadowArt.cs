using Engine;

namespace Content.Art;

/// <summary>Dusk Meadow: round trees, an abandoned castle, a fence and tall flowers.</summary>
public static class MeadowArt
{
    public static void Far(FieldBrush b)
    {
        var wall = b.Distant(0.5f);
        foreach (var (x, w, h) in new[] { (770f, 46f, 120f), (826, 70, 170), (906, 44, 210), (952, 40, 110) })
        {
            b.Fill(Shapes.Box(x, 450 - h, w, h + 60), wall);
            b.Fill(Shapes.Box(x + w * 0.62f, 450 - h, w * 0.38f, h + 60), wall.Mix(wall.Shade(), 0.3f));
            b.Fill(FormattableString.Invariant($"M-8 0 L{w / 2} {-w * 1.3f} L{w + 8} 0 Z"), x, 450 - h, 1, wall.Mix(Palette.Rose, 0.25f));
            b.Fill(Shapes.Box(x + w * 0.3f, 472 - h, w * 0.2f, 18, 5), Palette.Lemon.Mix(wall, 0.4f));
            b.Light(x + w * 0.4f, 481 - h, 24, Palette.Amber);
        }
    }

    public static void Behind(FieldBrush b)
    {
        for (var i = 0; i < 14; i++)
            if (i % 5 != 2)
                Tree(b, i * 98 + b.Dice.Next(-20, 20), 590 + b.Dice.Next(0, 8), 0.72f + b.Dice.NextSingle() * 0.35f, b.Land.Hills.Mix(b.Land.Ground, 0.45f));
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 250f, 690, 1080 })
            b.Lamp(x, 648, 0.8f, Palette.Bark.Mix(b.Land.Path, 0.25f));
        for (var i = 0; i < 46; i++)
            b.Tuft(i * 29 + b.Dice.Next(-8, 8), 836 + b.Dice.Next(-4, 10), 0.6f + b.Dice.NextSingle() * 0.4f, b.Shade);
        var wood = Palette.Cream.Mix(b.Land.Ground, 0.2f);
        for (var i = 0; i < 12; i++)
        {
            if (i is 5 or 6)
                continue;   // the open gate
            b.Fill("M-9 0 V-50 L0 -60 L9 -50 V0 Z", 30 + i * 112, 912, 1, wood);
            b.Fill("M-56 -38 H56 V-31 H-56 Z M-56 -20 H56 V-13 H-56 Z", 30 + i * 112, 912, 1, wood.Mix(wood.Shade(), 0.4f));
        }
        for (var i = 0; i < 44; i++)
        {
            var (x, y) = (i * 307 % 1280 + b.Dice.Next(-20, 20), 930 + i * 8f);
            if (i % 3 == 0)
                b.Flower(x, y, 0.9f + (y - 930) / 360, i % 2 == 0 ? Palette.Blush : Palette.Lilac);
            else
                b.Tuft(x, y, 0.9f + (y - 930) / 300, b.Shade);
        }
        Tree(b, 60, 1260, 2.7f, b.Land.Ground.Mix(b.Shade, 0.6f));
        Tree(b, 1220, 1250, 2.5f, b.Land.Ground.Mix(b.Shade, 0.6f));
    }

    static void Tree(FieldBrush b, float x, float y, float s, SkiaSharp.SKColor leaf)
    {
        b.Shadow(x, y + 4 * s, s);
        b.Fill("M-6 6 L-4 -40 H6 L8 6 Z", x, y, s, Palette.Bark.Mix(leaf, 0.4f));
        b.Fill("M-42 -40 C-58 -60 -40 -84 -26 -82 C-24 -108 20 -114 26 -86 C46 -88 58 -58 42 -40 C26 -26 -26 -26 -42 -40 Z", x, y, s, leaf.Mix(leaf.Shade(), 0.5f));
        b.Fill("M-42 -46 C-56 -62 -40 -84 -26 -82 C-24 -108 20 -114 24 -88 C36 -76 20 -52 -4 -50 C-18 -42 -34 -38 -42 -46 Z", x, y, s, leaf);
        b.Fill("M-20 -80 C-18 -100 8 -104 14 -92 C0 -92 -10 -84 -14 -74 C-18 -72 -21 -74 -20 -80 Z", x, y, s, leaf.Lighter(0.2f));
    }
}
