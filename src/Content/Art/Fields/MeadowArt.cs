/*
 * Composes a farmland view in layers: a hill with a castle and a farm, then a line of trees and
 * bushes, then a fence, flowers and two large trees at the sides. As later paint covers earlier,
 * DrawFar has to come first and DrawInFrontOfPath last. Tree is shared by the two nearer layers,
 * at about 1 in the middle distance and above 2.5 or at it close by. Scattered plants take part of
 * their position from b.Dice, while the buildings stand at fixed points.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Dusk Meadow: round trees, a farm, an abandoned castle on its hill, a fence and tall flowers.</summary>
public static class MeadowArt
{
    public static void DrawFar(FieldBrush b)
    {
        var (hill, wood) = (b.Distant(0.5f).Mix(Palette.Lime, 0.22f), b.Distant(0.7f).Mix(Palette.Leaf, 0.25f));
        // the hill of the castle, and one on the left
        b.Fill("M560 540 C640 500 700 452 790 444 C880 436 960 440 1030 462 C1120 490 1180 510 1300 520 V560 H560 Z M-20 470 C100 430 220 424 330 452 C440 478 520 510 600 540 H-20 Z", hill);
        // the road to the castle
        b.Fill("M860 452 C900 466 850 478 800 486 C740 496 800 510 880 540 H820 C750 514 700 498 768 482 C820 472 862 466 836 454 Z", b.Land.Path.Mix(hill, 0.25f));
        var wall = b.Distant(0.3f).Mix(Palette.Lilac, 0.16f);
        // the castle's towers
        foreach (var (x, w, h) in new[] { (760f, 44f, 116f), (958, 42, 104), (914, 44, 196), (814, 76, 168) })
        {
            b.Fill(Shapes.Box(x, 456 - h, w, h), wall);
            b.Fill(Shapes.Box(x + w * 0.62f, 456 - h, w * 0.38f, h), wall.Mix(wall.Shade(), 0.45f));
            // The roof overhangs by 8 on both sides and rises 1.25 times the width: 44 wide gives
            // a peak 55 above the wall. The next fill shades it from that same peak, so change
            // both paths together.
            b.Fill(FormattableString.Invariant($"M-8 0 L{w / 2} {-w * 1.25f} L{w + 8} 0 Z"), x, 456 - h, 1, Palette.Rose.Mix(wall, 0.42f));
            b.Fill(FormattableString.Invariant($"M{w * 0.62f} 0 L{w / 2} {-w * 1.25f} L{w + 8} 0 Z"), x, 456 - h, 1, Palette.Rose.Mix(wall, 0.42f).Shade());
            // The window begins 20 below the wall's top and is 20 high, so the light at 486 - h is
            // level with its middle.
            b.Fill(Shapes.Box(x + w * 0.28f, 476 - h, w * 0.2f, 20, 5), Palette.Lemon.Mix(wall, 0.2f));
            b.Light(x + w * 0.4f, 486 - h, 26, Palette.Amber);
        }
        // the castle's wall with its gate
        b.Fill("M748 460 V406 H760 V416 H774 V406 H788 V416 H802 V406 H816 V416 H880 V406 H894 V416 H908 V406 H922 V416 H936 V406 H950 V416 H964 V406 H1010 V460 Z M826 460 V436 Q844 418 862 436 V460 Z", wall.Mix(wall.Shade(), 0.2f));
        // trees on the hills
        foreach (var (x, y, s) in new[] { (700f, 478f, 0.5f), (760, 470, 0.4f), (812, 474, 0.3f), (906, 476, 0.36f), (968, 472, 0.44f), (1040, 478, 0.55f), (1090, 492, 0.42f), (1160, 500, 0.5f), (96, 452, 0.5f), (140, 446, 0.4f), (420, 484, 0.5f), (470, 498, 0.4f) })
            b.Cloud(x, y, s, wood);
        b.Fill("M-34 6 V-26 H34 V6 Z", 270, 446, 1, Palette.Cream.Mix(hill, 0.2f)); // a farm
        b.Fill("M-44 -22 L-28 -52 H28 L44 -22 Z M14 -48 V-64 H24 V-48 Z", 270, 446, 1, Palette.Coral.Mix(hill, 0.3f));
        b.Fill(Shapes.Box(252, 428, 10, 12, 1), Palette.Lemon);
        b.Light(257, 434, 30, Palette.Amber);
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var leaf = b.Land.Hills.Mix(b.Land.Ground, 0.5f).Mix(Palette.Leaf, 0.12f);
        foreach (var (i, (x, s)) in new[] { (14f, 1.1f), (104, 0.8f), (300, 1.2f), (392, 0.86f), (560, 1.05f), (768, 0.9f), (858, 1.25f), (1016, 0.8f), (1120, 1.15f), (1214, 0.86f) }.Index())
            Tree(b, x, 594, s, leaf.Mix(b.Land.Haze, i % 3 * 0.1f));
        foreach (var (i, x) in new[] { 196f, 470, 660, 938, 1290 }.Index()) // bushes in flower
        {
            // The darker cloud is larger and lies 4 lower and to the right, which leaves a shaded
            // rim once the lighter one covers it.
            b.Cloud(x, 592, 0.5f, leaf.Mix(leaf.Shade(), 0.35f));
            b.Cloud(x - 4, 588, 0.44f, leaf);
            foreach (var (dx, dy) in new[] { (-28f, -2f), (-12, -14), (8, -4), (24, -12), (34, 2), (-2, 6) })
                b.Fill(Shapes.Oval(x + dx, 588 + dy, 4.5f, 4.5f), (i % 2 == 0 ? Palette.Blush : Palette.Snow).Mix(leaf, 0.1f));
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([250, 690, 1080], Palette.Bark.Mix(b.Land.Path, 0.25f));
        for (var i = 0; i < 46; i++)
            b.Tuft(i * 29 + b.Dice.Next(-8, 8), 836 + b.Dice.Next(-4, 10), 0.6f + b.Dice.NextSingle() * 0.4f, b.Shade);
        var wood = Palette.Cream.Mix(b.Land.Ground, 0.2f);
        for (var i = 0; i < 12; i++) // the fence
        {
            // Rails reach 56 to each side of a post and posts are 112 apart, so neighbours join
            // without a gap. Without posts 5 and 6 the opening runs from 534 to 758.
            if (i is 5 or 6)
                continue;   // the open gate
            b.Fill("M-9 0 V-50 L0 -60 L9 -50 V0 Z", 30 + i * 112, 912, 1, wood);
            b.Fill("M-56 -38 H56 V-31 H-56 Z M-56 -20 H56 V-13 H-56 Z", 30 + i * 112, 912, 1, wood.Mix(wood.Shade(), 0.4f));
        }
        for (var i = 0; i < 44; i++)
        {
            var x = FieldBrush.Scatter(i, step: 307) + b.Dice.Next(-20, 20);
            // The f makes y a float, so the divisions below keep their fractions; with integers
            // the growth would stay 0. The last flower, at i = 42, gets 0.9 + 336 / 360, about
            // 1.83.
            var y = 930 + i * 8f;
            if (i % 3 == 0)
                b.Flower(x, y, 0.9f + (y - 930) / 360, i % 2 == 0 ? Palette.Blush : Palette.Lilac);
            else
                b.Tuft(x, y, 0.9f + (y - 930) / 300, b.Shade);
        }
        // The two near trees come last so that their trunks and crowns stand in front of the
        // flowers and the fence.
        Tree(b, 60, 1260, 2.7f, b.Land.Ground.Mix(b.Shade, 0.6f));
        Tree(b, 1220, 1250, 2.5f, b.Land.Ground.Mix(b.Shade, 0.6f));
    }

    static void Tree(FieldBrush b, float x, float y, float s, SKColor leaf)
    {
        b.Shadow(x, y + 4 * s, s);
        b.Fill("M-6 6 L-4 -40 H6 L8 6 Z", x, y, s, Palette.Bark.Mix(leaf, 0.4f));
        b.Fill("M-42 -40 C-58 -60 -40 -84 -26 -82 C-24 -108 20 -114 26 -86 C46 -88 58 -58 42 -40 C26 -26 -26 -26 -42 -40 Z", x, y, s, leaf.Mix(leaf.Shade(), 0.5f));
        // The lighter crown shares the left outline of the dark one but stops short on the right
        // and below, where the dark stays as shade.
        b.Fill("M-42 -46 C-56 -62 -40 -84 -26 -82 C-24 -108 20 -114 24 -88 C36 -76 20 -52 -4 -50 C-18 -42 -34 -38 -42 -46 Z", x, y, s, leaf);
        b.Fill("M-20 -80 C-18 -100 8 -104 14 -92 C0 -92 -10 -84 -14 -74 C-18 -72 -21 -74 -20 -80 Z", x, y, s, leaf.Lighter(0.2f));
    }
}
