/*
 * Paints the tea grove in three layers round a path: cliffs with a waterfall and a tea house, then
 * bamboo with a low hedge of tea, then lanterns, tea rows and a stream. The layers depend on each
 * other, since the bamboo leaves out the stretch where the waterfall of the far layer stands.
 * Bamboo is shared by the middle and front layers, and the other helpers each serve one. Much of
 * the jitter comes from b.Dice, so adding, removing or reordering a draw changes whatever takes
 * numbers from it later. Later fills cover earlier ones.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The tea grove above the town: bamboo, rows of tea, stone lanterns and a waterfall.</summary>
public static class GroveArt
{
    public static void DrawFar(FieldBrush b)
    {
        var (rock, moss) = (b.Distant(0.62f).Mix(Palette.Steel, 0.2f), b.Distant(0.7f).Mix(Palette.Leaf, 0.35f));
        // cliffs on both sides, with shaded faces and moss on top
        b.Fill("M-20 540 V300 Q60 246 190 282 Q300 220 410 262 L470 300 L500 540 Z M760 540 L790 292 Q860 240 960 258 Q1060 200 1160 258 Q1240 240 1300 290 V540 Z", rock);
        // These faces reach up to the skyline of the rock, so the moss has to follow them to cover
        // their upper ends.
        b.Fill("M120 320 L190 282 L176 540 H96 Z M330 300 L410 262 L430 540 H340 Z M470 300 L500 540 H452 Z M900 300 L960 258 L940 540 H870 Z M1080 290 L1160 258 L1150 540 H1060 Z", rock.Mix(rock.Shade(), 0.4f));
        b.Fill("M-20 300 Q60 246 190 282 Q300 220 410 262 L470 300 L462 318 Q430 296 404 300 Q380 330 350 296 Q300 268 262 306 Q230 338 200 312 Q130 290 90 326 Q40 346 -20 330 Z M790 292 Q860 240 960 258 Q1060 200 1160 258 Q1240 240 1300 290 V322 Q1240 340 1200 300 Q1160 286 1130 322 Q1090 336 1064 292 Q1000 270 966 304 Q930 330 896 300 Q840 290 788 316 Z", moss);
        // The side cliffs leave an opening between 500 and 760 at their foot. The waterfall brings
        // its own cliff from 440 to 820, which closes it and overlaps both sides. The tea house
        // follows because it stands partly in front of that cliff.
        Waterfall(b, rock, moss);
        var (wood, roof) = (Palette.Bark.Mix(b.Land.Haze, 0.3f), Palette.Coral.Mix(b.Land.Haze, 0.25f)); // a tea house
        b.Fill("M-52 0 V-60 H-44 V0 Z M44 0 V-60 H52 V0 Z M-60 -6 H60 V4 H-60 Z M-48 -30 H48 V-24 H-48 Z", 470, 508, 1, wood);
        b.Fill("M-84 -56 Q-40 -66 -16 -108 H16 Q40 -66 84 -56 Q40 -48 0 -50 Q-40 -48 -84 -56 Z", 470, 508, 1, roof);
        b.Fill("M8 -108 H16 Q40 -66 84 -56 Q50 -50 24 -50 Q20 -86 8 -108 Z", 470, 508, 1, roof.Shade());
        b.Fill(Shapes.Hexagon(470, 466, 20, 2), Palette.Lemon);
        b.Light(470, 466, 50, Palette.Amber);
    }

    /// <summary>Water that falls over two ledges of a cliff into spray.</summary>
    static void Waterfall(FieldBrush b, SKColor rock, SKColor moss)
    {
        var (water, shade) = (Palette.Sky.Mix(b.Land.Haze, 0.4f), rock.Mix(rock.Shade(), 0.4f));
        // the cliff, the shade beside the water, and the moss
        b.Fill("M440 560 V330 Q500 300 560 312 L580 322 H672 L694 310 Q760 300 820 336 V560 Z", rock.Lighter(0.12f));
        b.Fill("M560 312 L580 322 V410 L548 424 V560 H520 L530 420 Z M694 310 L672 322 V410 L706 424 V560 H738 L726 420 Z", shade);
        b.Fill("M440 330 Q500 296 560 308 L582 322 Q574 340 556 330 Q530 318 516 340 Q496 356 478 336 Q460 330 440 350 Z M820 336 Q760 296 694 306 L670 322 Q680 342 700 328 Q724 316 740 340 Q760 354 778 336 Q796 330 820 356 Z", moss);
        // The stream is 92 wide at the lip, from 580 to 672, and spreads below the ledge to 170 at
        // its foot, from 542 to 712. The streaks and the spray are placed by these edges, so they
        // have to move with them.
        b.Fill("M580 318 Q626 308 672 318 Q680 360 676 412 Q706 414 708 432 Q716 490 712 560 H542 Q538 490 546 432 Q548 414 576 412 Q572 360 580 318 Z", water);
        // bright streaks: four above the ledge, five below
        foreach (var (x, top, bottom, width) in new[]
        {
            (594f, 322f, 404f, 7f), (616, 316, 396, 11), (642, 316, 406, 8), (662, 322, 390, 6),
            (560, 426, 520, 8), (588, 420, 540, 12), (624, 420, 520, 9), (656, 420, 540, 13), (692, 426, 512, 8)
        })
            b.Fill(Shapes.Box(x - width / 2, top, width, bottom - top, width / 2), SKColors.White.Fade(0.75f));
        // Three small clouds near 415 mark the ledge and five larger ones near 505 the foot. They
        // come after the streaks so that the spray lies over the falling water.
        foreach (var (x, y, s) in new[] { (590f, 414f, 0.26f), (628, 418, 0.3f), (664, 414, 0.26f), (540, 508, 0.5f), (590, 500, 0.46f), (640, 504, 0.54f), (696, 500, 0.5f), (730, 510, 0.4f) })
            b.Cloud(x, y, s, SKColors.White.Fade(0.7f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        var leaf = Palette.Leaf.Mix(b.Land.Hills, 0.4f);
        // Stems stand 39 apart. Leaving out 12 to 21 opens the space between 8 + 11 * 39 = 437 and
        // 8 + 22 * 39 = 866, give or take the jitter, which frames the cliff from 440 to 820. A
        // skipped stem takes no numbers from the dice, so a wider or narrower gap also changes the
        // stems after it.
        for (var i = 0; i < 34; i++)
            if (i is < 12 or > 21) // the gap shows the waterfall
                Bamboo(b, 8 + i * 39 + b.Dice.Next(-8, 8), 604, 0.86f + b.Dice.NextSingle() * 0.35f, leaf.Mix(b.Land.Haze, i % 3 * 0.12f), b.Dice.Next(-4, 5));
        for (var i = 0; i < 18; i++) // rows of tea
        {
            // The smaller, lighter cloud sits 4 up and 4 to the left of the dark one, so each bush
            // seems lit from the upper left.
            b.Cloud(i * 76, 588, 0.42f, leaf.Mix(leaf.Shade(), 0.3f + i % 2 * 0.15f));
            b.Cloud(i * 76 - 4, 584, 0.34f, leaf.Lighter(0.08f));
        }
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        foreach (var x in new[] { 210f, 660, 1090 }) // stone lanterns
        {
            var stone = Palette.Steel.Mix(b.Land.Path, 0.35f);
            // The stone leaves a space between -62 and -92. The lamp's centre at -78 falls inside
            // it, so the two numbers belong together.
            b.Fill("M-20 0 V-10 H-9 V-54 H-22 L-16 -62 H16 L22 -54 H9 V-10 H20 V0 Z M-34 -92 L0 -122 L34 -92 Z", x, 650, 1, stone);
            // By day the pane stays near cream, and at any other hour it turns mostly lemon.
            b.Fill(Shapes.Hexagon(x, 650 - 78, 34, 2), Palette.Cream.Mix(Palette.Lemon, b.Hour == Hour.Day ? 0.2f : 0.8f));
            b.Light(x, 650 - 78, 80, Palette.Amber);
        }
        for (var i = 0; i < 40; i++)
            b.Tuft(i * 33 + b.Dice.Next(-8, 8), 836 + b.Dice.Next(-4, 8), 0.7f, b.Shade);
        var tea = Palette.Leaf.Mix(b.Land.Ground, 0.3f);
        foreach (var (row, y) in new[] { 884f, 926 }.Index()) // two rows of tea, with baskets in their gaps
            for (var i = 0; i < 22; i++)
            {
                // The second row is shifted by 31, half the spacing of 62, so its bushes stand
                // between those of the first.
                var x = i * 62 + row * 31;
                // Row 0 has baskets at i = 3, 10 and 17, so at x = 186, 620 and 1054. Row 1 has
                // them at 4, 11 and 18, so at 279, 713 and 1147, and no basket stands right below
                // another.
                if (i % 7 == 3 + row)
                    Basket(b, x, y + 6, tea);
                else
                    TeaBush(b, x, y + i % 2 * 3, 0.9f + row * 0.12f, tea);
            }
        b.Fill("M-20 960 C200 920 420 1000 640 956 C860 916 1080 996 1300 950 V1120 C1080 1160 860 1080 640 1122 C420 1164 200 1084 -20 1126 Z", Palette.Sky.Mix(Palette.Azure, 0.3f));
        // The stones must follow the stream they lie in. Their height alternates between 1034 and
        // 1060, which makes a zigzag from bank to bank.
        for (var i = 0; i < 9; i++)
            b.Stone(90 + i * 142, 1034 + i % 2 * 26, 1.5f, Palette.Steel.Mix(b.Land.Ground, 0.3f));
        // A positive turn leans to the right, so the stems on both sides bend inwards and frame
        // the picture.
        foreach (var x in new[] { 20f, 96, 1180, 1258 })
            Bamboo(b, x, 1275, 1.2f, Palette.Leaf.Mix(b.Land.Ground, 0.25f), x < 600 ? 3 : -3);
    }

    static void TeaBush(FieldBrush b, float x, float y, float s, SKColor leaf)
    {
        // The dark shape reaches 14 below the foot, while the light crown ends in a wavy edge at
        // 0, so shaded leaves show under it.
        b.Fill("M-36 14 C-44 -6 -34 -24 -16 -24 C-6 -30 10 -30 18 -24 C36 -22 44 -4 36 14 Z", x, y, s, leaf.Mix(leaf.Shade(), 0.35f));
        b.Fill("M-32 0 C-36 -14 -28 -23 -14 -22 C-6 -28 8 -28 16 -22 C30 -20 34 -8 28 0 Q18 -8 10 0 Q0 -10 -10 0 Q-20 -9 -32 0 Z", x, y, s, leaf.Lighter(0.1f));
    }

    /// <summary>A basket of picked leaves.</summary>
    static void Basket(FieldBrush b, float x, float y, SKColor leaf)
    {
        // The leaves come first, so the basket hides their lower part and they seem to lie in it.
        b.Cloud(x, y - 18, 0.2f, leaf.Lighter(0.3f));
        b.Fill("M-20 -16 H20 L15 12 H-15 Z", x, y, 1, Palette.Tan.Mix(b.Land.Ground, 0.1f));
        b.Fill("M-22 -18 H22 V-11 H-22 Z M-17 -4 H17 V0 H-17 Z", x, y, 1, Palette.Bark.Mix(Palette.Tan, 0.4f));
    }

    static void Bamboo(FieldBrush b, float x, float y, float s, SKColor color, float turn)
    {
        // Each piece is 31 high in a step of 34, and the 3 left open look like the joints of the
        // stem.
        for (var i = 0; i < 6; i++)
            b.Fill(FormattableString.Invariant($"M-5 {-i * 34} V{-i * 34 - 31} H5 V{-i * 34} Z"), x, y, s, i % 2 == 0 ? color : color.Mix(color.Shade(), 0.25f), turn);
        var lean = MathF.Sin(turn * MathF.PI / 180); // how far the stem leans to the side, as a share of the height
        // The leaf shape points right, so turns below 90 let it hang to the right and turns near
        // 150 to the left.
        foreach (var (height, leafTurn) in new[] { (200f, 26f), (176, 148), (150, 40), (120, 156) }) // leaves to the right and left
        {
            // The leaves are separate shapes and must follow the turned stem by hand. At a turn of
            // 4 the lean is about 0.07, so a leaf at height 200 moves 14 * s to the right.
            var stemX = x + height * lean * s;
            // The height is not shortened for the lean: at 4 degrees the error is only about 0.5
            // in 200, but a large turn would pull the leaves off the stem.
            b.Fill("M0 0 C14 -12 40 -10 54 4 C36 8 14 10 0 0 Z", stemX, y - height * s, s, color.Lighter(0.15f), leafTurn);
        }
    }
}
