using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The old bridge of the arena: gates with lanterns, flags, and a crowd on both sides of the path.</summary>
public static class BridgeArt
{
    static readonly SKColor[] Clothes = [Palette.Rose, Palette.Amber, Palette.Sky, Palette.Mint, Palette.Violet, Palette.Cream, Palette.Coral];
    static readonly SKColor[] Hair = [Palette.Bark, Palette.Night, Palette.Gold, Palette.Wine, Palette.Silver, Palette.Coal];

    public static void DrawFar(FieldBrush b)
    {
        var stone = b.Distant(0.5f);
        b.Fill("M-20 540 V300 L120 372 H1160 L1300 300 V540 Z", stone.Mix(stone.Shade(), 0.35f)); // the stands
        for (var row = 0; row < 5; row++) // the upper rows of the stands, with a few empty seats
        {
            b.Fill(Shapes.Box(-20, 404 + row * 31, 1320, 40), stone.Mix(stone.Shade(), 0.2f + row % 2 * 0.14f));
            for (var i = 0; i < 30; i++)
                if ((i * 5 + row * 3) % 11 != 0)
                    Guest(b, 16 + i * 44 + row % 2 * 22, 404 + row * 31, 0.8f, who: i * 7 + row * 3, stone, haze: 0.42f);
        }
        Gate(b, 250, stone.Lighter(0.1f));
        Gate(b, 990, stone.Lighter(0.1f));
        for (var i = 0; i < 23; i++) // a string of lanterns from gate to gate
        {
            var x = 326 + i * 26.7f;
            var y = 300 + 62 * MathF.Sin(i / 22f * MathF.PI);
            b.Fill(Shapes.Box(x - 14, y - 9, 28, 2), stone.Shade());
            if (i % 2 == 1)
            {
                b.Fill(Shapes.Hexagon(x, y, 17, 1), Clothes[i / 2 % Clothes.Length].Mix(stone, 0.15f));
                b.Light(x, y, 30, Palette.Amber);
            }
        }
    }

    /// <summary>Somebody in the crowd, seen down to the chest.</summary>
    /// <param name="who">Chooses clothes, skin and hair, and whether the guest cheers.</param>
    public static void Guest(FieldBrush b, float x, float y, float s, int who, SKColor air, float haze)
    {
        var clothes = Clothes[who % Clothes.Length].Mix(air, haze);
        if (who % 4 == 0) // raised arms
            b.Fill("M-16 10 L-24 -26 L-17 -28 L-7 4 Z M16 10 L24 -26 L17 -28 L7 4 Z", x, y, s, clothes);
        b.Fill("M-18 26 C-18 4 -10 -2 0 -2 C10 -2 18 4 18 26 Z", x, y, s, clothes);
        b.Fill(Shapes.Oval(x, y - 12 * s, 12 * s, 13 * s), (who % 3 == 0 ? Palette.Cocoa : Palette.Peach).Mix(air, haze));
        b.Fill("M-13 -10 C-15 -34 15 -34 13 -10 C8 -20 -8 -20 -13 -10 Z", x, y, s, Hair[who % Hair.Length].Mix(air, haze));
    }

    /// <summary>The gate of one side.</summary>
    static void Gate(FieldBrush b, float x, SKColor stone)
    {
        // the tower, its shaded side, the gateway, and a sign that shines above it
        b.Fill("M-62 0 V-250 H-74 V-282 H-50 V-268 H-26 V-282 H26 V-268 H50 V-282 H74 V-250 H62 V0 Z", x, 540, 1, stone);
        b.Fill("M14 0 V-250 H62 V0 Z M-74 -250 H74 V-244 H-74 Z", x, 540, 1, stone.Mix(stone.Shade(), 0.45f));
        b.Fill("M-34 0 V-80 Q-34 -118 0 -118 Q34 -118 34 -80 V0 Z", x, 540, 1, stone.Shade().Shade());
        b.Fill(Shapes.Hexagon(x, 360, 68, 4), Palette.Gold.Mix(stone, 0.15f));
        b.Fill(Shapes.Hexagon(x, 360, 48, 3), Palette.Cream.Mix(Palette.Lemon, 0.5f));
        b.Light(x, 360, 130, Palette.Amber);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var stone = b.Land.Ground.Mix(b.Land.Hills, 0.4f);
        for (var row = 0; row < 3; row++) // the lower rows. They belong to the near layer, or hills would stand in front of them
        {
            b.Fill(Shapes.Box(-20, 486 + row * 31, 1320, 40), stone.Mix(stone.Shade(), 0.3f + row % 2 * 0.2f));
            for (var i = 0; i < 29; i++)
                if ((i * 7 + row * 5) % 13 != 0)
                    Guest(b, 10 + i * 46 + row % 2 * 23, 486 + row * 31, 0.9f, who: i * 11 + row * 5, stone, haze: 0.56f - row * 0.06f);
        }
        // flags
        foreach (var (i, color) in new[] { Palette.Crimson, Palette.Azure, Palette.Gold, Palette.Leaf, Palette.Violet, Palette.Coral, Palette.Teal }.Index())
        {
            var x = 60 + i * 194;
            b.Fill(Shapes.Box(x - 4, 424, 8, 176), Palette.Bark.Mix(stone, 0.35f));
            b.Fill("M4 0 H74 L58 24 L74 48 H4 Z", x, 428, 1, color.Mix(stone, 0.2f));
            b.Fill(Shapes.Hexagon(x + 32, 452, 24, 2), Palette.Cream.Mix(color, 0.25f));
        }
        // the parapet behind the path
        b.Fill(Shapes.Box(-20, 566, 1320, 60), stone.Shade());
        for (var i = 0; i < 22; i++)
        {
            b.Fill(Shapes.Box(i * 60 - 12, 566, 56, 50, 4), stone.Mix(stone.Shade(), i % 2 * 0.2f));
            b.Fill(Shapes.Hexagon(i * 60 + 16, 591, 26, 2), stone.Lighter(0.2f));
        }
        b.Fill(Shapes.Box(-20, 556, 1320, 14, 4), stone.Lighter(0.3f));
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([130, 470, 810, 1150], Palette.Slate.Mix(b.Land.Path, 0.3f), 0.86f);
        var stone = b.Land.Ground.Mix(b.Shade, 0.4f);
        // the parapet in front of the path
        b.Fill(Shapes.Box(-20, 838, 1320, 460), stone.Shade());
        for (var i = 0; i < 22; i++)
            b.Fill(Shapes.Box(i * 62 - 12, 846, 58, 44, 5), stone.Mix(stone.Shade(), i % 2 * 0.3f));
        b.Fill(Shapes.Box(-20, 834, 1320, 16, 4), stone.Lighter(0.25f));
        for (var row = 0; row < 5; row++) // the first rows, seen from behind
            for (var i = 0; i < 14 - row; i++)
            {
                var who = i * 5 + row * 3;
                var s = 1.9f + row * 0.5f;
                var x = 20 + i * (94 + row * 10) + row % 2 * 46f;
                var y = 918 + row * 78 + who % 3 * 5f;
                var clothes = Clothes[who % Clothes.Length].Mix(Palette.Night, 0.45f);
                if (who % 4 == 1) // raised arms
                    b.Fill("M-16 10 L-23 -28 L-16 -30 L-7 4 Z M16 10 L23 -28 L16 -30 L7 4 Z", x, y, s, clothes);
                b.Fill("M-19 40 C-20 6 -11 -1 0 -1 C11 -1 20 6 19 40 Z", x, y, s, clothes);
                b.Fill("M-13 -8 C-16 -32 16 -32 13 -8 C11 4 -11 4 -13 -8 Z", x, y, s, Hair[who % Hair.Length].Mix(Palette.Night, 0.4f));
            }
    }
}
