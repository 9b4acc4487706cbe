using Engine;

namespace Content.Art;

/// <summary>The old bridge of the arena: arches, flags, stands for the crowd, and the river below.</summary>
public static class BridgeArt
{
    public static void Far(FieldBrush b)
    {
        var stone = b.Distant(0.5f);
        // Stands with the heads of the crowd
        b.Fill("M-20 520 V300 L120 380 H1160 L1300 300 V520 Z", 0, 0, 1, stone);
        SkiaSharp.SKColor[] crowd = [Palette.Rose, Palette.Amber, Palette.Sky, Palette.Mint, Palette.Lilac, Palette.Cream];
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < 32; i++)
                b.Fill(Shapes.Oval(30 + i * 40 + row % 2 * 20, 404 + row * 26, 10, 11), crowd[(i * 7 + row * 3) % 6].Mix(stone, 0.7f));
        Gate(b, 250, stone.Mix(stone.Shade(), 0.12f));
        Gate(b, 990, stone.Mix(stone.Shade(), 0.12f));
    }

    /// <summary>The gate of one side.</summary>
    static void Gate(FieldBrush b, float x, SkiaSharp.SKColor stone)
    {
        b.Fill("M-62 0 V-250 H-74 V-282 H-50 V-268 H-26 V-282 H26 V-268 H50 V-282 H74 V-250 H62 V0 Z", x, 520, 1, stone);
        b.Fill("M0 0 V-250 H62 V0 Z", x, 520, 1, stone.Mix(stone.Shade(), 0.25f));
        b.Fill("M-30 0 V-70 Q-30 -104 0 -104 Q30 -104 30 -70 V0 Z", x, 520, 1, stone.Shade());
        b.Fill(Shapes.Hexagon(x, 344, 62, 4), Palette.Gold.Mix(stone, 0.25f));
        b.Fill(Shapes.Hexagon(x, 344, 44, 3), Palette.Cream.Mix(Palette.Lemon, 0.5f));
        b.Light(x, 344, 130, Palette.Amber);
    }

    public static void Behind(FieldBrush b)
    {
        var stone = b.Land.Ground.Mix(b.Land.Hills, 0.4f);
        foreach (var (i, color) in new[] { Palette.Crimson, Palette.Azure, Palette.Gold, Palette.Leaf, Palette.Violet, Palette.Coral, Palette.Teal }.Index())
        {
            var x = 60 + i * 194;
            b.Fill(Shapes.Box(x - 4, 400, 8, 200), Palette.Bark.Mix(stone, 0.35f));
            b.Fill("M4 0 H74 L58 24 L74 48 H4 Z", x, 404, 1, color.Mix(stone, 0.28f));
            b.Fill(Shapes.Hexagon(x + 32, 428, 24, 2), Palette.Cream.Mix(color, 0.25f));
        }
        for (var i = 0; i < 27; i++)
            b.Fill("M-18 0 V-30 Q-18 -40 0 -40 Q18 -40 18 -30 V0 Z", i * 50, 598, 1, stone.Mix(stone.Shade(), i % 2 * 0.2f));
        b.Fill(Shapes.Box(-20, 552, 1320, 12), stone.Lighter(0.2f));
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 130f, 470, 810, 1150 })
            b.Lamp(x, 648, 0.86f, Palette.Slate.Mix(b.Land.Path, 0.3f));
        var stone = b.Land.Ground.Mix(b.Shade, 0.4f);
        b.Fill(Shapes.Box(-20, 846, 1320, 40), stone.Lighter(0.12f));
        b.Fill(Shapes.Box(-20, 886, 1320, 400), Palette.Azure.Mix(Palette.Navy, 0.35f));
        for (var i = 0; i < 5; i++)
        {
            // Piers and arches over the water
            b.Fill("M-150 0 H150 V300 H96 C96 60 -96 60 -96 300 H-150 Z", 40 + i * 300, 886, 1, stone);
            b.Fill("M-150 0 H150 V18 H-150 Z", 40 + i * 300, 886, 1, stone.Shade());
        }
        for (var i = 0; i < 18; i++)
            b.Fill("M-60 0 Q-30 -8 0 0 Q30 8 60 0 Q30 14 0 6 Q-30 -2 -60 0 Z", i * 173 % 1300, 1080 + i * 11, 1, Palette.Sky.Mix(Palette.Azure, 0.5f));
    }
}
