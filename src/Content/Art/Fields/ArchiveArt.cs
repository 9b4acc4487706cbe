using Engine;

namespace Content.Art;

/// <summary>The Drowned Archive: shelves on the sea floor, fish between them, light from above.</summary>
public static class ArchiveArt
{
    public static void Far(FieldBrush b)
    {
        var stone = b.Distant(0.6f);
        foreach (var (x, tilt) in new[] { (180f, 14f), (520, 4), (860, -8), (1140, -16) })
            b.Fill("M-26 0 L-90 520 H90 L26 0 Z", x, 0, 1, b.Land.Haze.Lighter(0.3f).Fade(0.22f), tilt);
        for (var i = 0; i < 6; i++)
        {
            b.Fill("M-34 0 V-300 H-46 V-322 H46 V-300 H34 V0 Z", 70 + i * 230, 520, 1, stone);
            b.Fill("M-14 0 V-300 H-4 V0 Z M10 0 V-300 H20 V0 Z", 70 + i * 230, 520, 1, stone.Mix(stone.Shade(), 0.3f));
        }
        for (var i = 0; i < 9; i++)
            Fish(b, 90 + i * 151, 180 + i * 97 % 220, 0.7f + i % 3 * 0.2f, stone.Lighter(0.25f), i % 2 == 0);
    }

    public static void Behind(FieldBrush b)
    {
        SkiaSharp.SKColor[] covers = [Palette.Rose, Palette.Amber, Palette.Violet, Palette.Mint, Palette.Cream, Palette.Coral];
        var wood = Palette.Bark.Mix(b.Land.Hills, 0.5f);
        for (var i = 0; i < 7; i++)
        {
            var x = 20 + i * 196;
            b.Fill(Shapes.Box(x, 444, 124, 160, 6), wood);
            for (var shelf = 0; shelf < 3; shelf++)
                for (var book = 0; book < 9; book++)
                    if ((book * 5 + shelf * 3 + i) % 7 != 0)
                        b.Fill(Shapes.Box(x + 9 + book * 12, 456 + shelf * 48 + book * 3 % 8, 10, 36 - book * 3 % 8, 2), covers[(book + shelf + i) % 6].Mix(b.Land.Hills, 0.5f));
        }
        for (var i = 0; i < 6; i++)
            Weed(b, 166 + i * 196, 602, 1, Palette.Leaf.Mix(b.Land.Hills, 0.45f));
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 240f, 700, 1120 })
            b.Lamp(x, 648, 0.8f, Palette.Slate.Mix(b.Land.Path, 0.3f));
        for (var i = 0; i < 16; i++)
            b.Stone(40 + i * 211 % 1240, 868 + i * 53 % 330, 1 + i % 3 * 0.4f, b.Land.Ground.Mix(b.Shade, 0.5f));
        for (var i = 0; i < 14; i++)
            Weed(b, 20 + i * 97, 950 + i % 4 * 80, 0.9f + i % 4 * 0.7f, i % 3 == 0 ? Palette.Rose.Mix(b.Land.Ground, 0.2f) : Palette.Leaf.Mix(b.Land.Ground, 0.25f));
        foreach (var (x, y, turn) in new[] { (330f, 960f, -14f), (760, 1010, 10), (1090, 940, -6) })
        {
            b.Fill("M-70 0 Q-34 -22 0 -4 Q34 -22 70 0 L66 12 Q32 -8 0 10 Q-32 -8 -66 12 Z", x, y, 1.2f, Palette.Cream.Mix(b.Land.Ground, 0.12f), turn);
            b.Light(x, y - 20, 110, Palette.Mint);
        }
    }

    static void Weed(FieldBrush b, float x, float y, float s, SkiaSharp.SKColor color)
    {
        foreach (var (dx, turn) in new[] { (-8f, -12f), (8, 10), (0, -2) })
            b.Fill("M-6 0 C-14 -22 4 -34 -4 -56 C-10 -72 2 -84 4 -96 C12 -80 4 -70 10 -54 C16 -34 0 -22 6 0 Z", x + dx * s, y, s, color, turn);
    }

    static void Fish(FieldBrush b, float x, float y, float s, SkiaSharp.SKColor color, bool left)
        => b.Fill("M-26 0 C-14 -14 12 -14 22 0 L36 -11 V11 L22 0 C12 14 -14 14 -26 0 Z", x, y, s, color, left ? 0 : 180);
}
