/*
 * Paints the items from Carrot to Plaster, from back to front around the origin. Draw calls it
 * twice for a cached picture, for the outline and then for the item, and DrawSign calls it for the
 * parcel under the owl. It takes no phase, as none of these items moves by itself. Some, such as
 * the carrot and the ball, use just Palette colours and look the same with every ramp.
 * DrawCamellia is apart because the purse wears the same flower at a smaller scale.
 */
using Engine;

namespace Content.Art.Effects;

public static partial class ItemArt
{
    /// <summary>Draws things from kitchens, wardrobes and beaches.</summary>
    static void DrawWare(CelPainter cel, Item item, Ramp ramp)
    {
        switch (item)
        {
            case Item.Carrot:
                // The leaves end at x -34, under the root that starts near -38, so they have to
                // come first.
                cel.Shape("M-34 -3 Q-56 -26 -68 -14 Q-58 -10 -52 -3 Q-66 -4 -70 6 Q-60 6 -52 6 Q-60 14 -58 22 Q-46 18 -34 5 Z", Palette.Leaf, 3); // leaves
                cel.Shape("M-38 -17 Q-8 -24 56 0 Q-8 24 -38 17 Q-48 0 -38 -17 Z", Palette.Coral.Mix(Palette.Amber, 0.45f), 7);
                cel.Line("M-24 -18 Q-20 -12 -24 -6 M-4 18 Q0 11 -4 6 M10 -14 Q13 -9 10 -5 M22 9 Q24 6 22 3", Palette.Crimson, 2.2f); // wrinkles
                break;
            case Item.Coconut:
                cel.Round(0, 0, 33, 31, Palette.Bark, 8);
                cel.Line("M-26 -8 Q-10 -26 12 -27 M-30 6 Q-6 -12 22 -18 M-22 20 Q6 2 29 -4", Palette.Tan, 2); // fibres
                cel.Dot(10, 6, 4.4f, Palette.Ink); // the three pores
                cel.Dot(21, 1, 4, Palette.Ink);
                cel.Dot(17, 14, 4.4f, Palette.Ink);
                break;
            case Item.Tuna:
                // Tail and fins reach into the body's outline, and the body drawn over them hides
                // where they begin.
                cel.Shape("M-40 0 L-68 -25 Q-58 0 -68 25 Z", ramp.Deep, 4); // tail
                cel.Shape("M-4 -20 Q-2 -36 -16 -38 Q-14 -28 -22 -17 Z M2 20 Q2 34 -12 36 Q-10 28 -16 18 Z", ramp.Deep, 2); // fins
                cel.Shape("M-48 0 Q-20 -27 20 -22 Q48 -14 60 2 Q44 16 18 22 Q-20 24 -48 0 Z", ramp.Main, 7); // body
                cel.Mark("M-40 5 Q10 12 58 4 Q44 16 18 21 Q-16 23 -40 5 Z", Palette.Snow); // belly
                cel.Line("M26 -17 Q18 -2 26 13", ramp.Deep, 2); // gills
                cel.Dot(39, -4, 5.6f, Palette.Snow);
                cel.Dot(40.5f, -4, 3.4f, Palette.Ink);
                break;
            case Item.Tofu:
                // The three faces meet at (16, -14), so moving that corner means changing all
                // three paths.
                cel.Shape("M-34 -14 L-12 -28 H36 L16 -14 Z", Palette.Snow, 1); // upper side
                cel.Shape("M16 -14 L36 -28 V12 L16 28 Z", Palette.Cream.Mix(Palette.Tan, 0.25f), 2); // right side
                cel.Shape("M-34 -14 H16 V28 H-34 Z", Palette.Cream, 4); // front
                cel.Shape("M-4 -8 L-20 10 H-10 L-16 24 L4 4 H-6 L2 -8 Z", ramp.Main, 1); // flash of lightning on it
                break;
            case Item.Parfait:
                cel.Shape("M-22 -14 H22 L8 26 V40 L20 48 H-20 L-8 40 V26 Z", Palette.Snow.Mix(Palette.Sky, 0.3f), 4); // glass
                cel.Mark("M-18 -2 H18 L13 12 H-13 Z", Palette.Rose); // layers in the glass
                cel.Mark("M-12 14 H12 L8 25 H-8 Z", Palette.Lemon);
                cel.Shape("M18 -20 L36 -52 L43 -48 L28 -16 Z", Palette.Tan, 2); // wafer
                // Covers the rim of the glass and the foot of the wafer, so it has to follow both.
                // The cherry then sinks into its top.
                cel.Shape("M-26 -12 C-36 -28 -16 -34 -14 -32 C-12 -48 14 -48 14 -32 C26 -34 34 -24 26 -12 Z", Palette.Snow, 5); // cream
                cel.Round(0, -46, 8, 8, Palette.Crimson, 2); // cherry
                break;
            case Item.Dish:
                cel.Round(0, 0, 42, 42, Palette.Snow, 5);
                cel.Line(Shapes.Oval(0, 0, 34, 34), ramp.Main, 3);
                cel.Round(0, 0, 24, 24, Palette.Snow.Mix(Palette.Silver, 0.4f), 3); // hollow
                cel.Mark(Shapes.Star(0, 0, 13, 6, 5), ramp.Main);
                break;
            case Item.Ball:
                cel.Round(0, 0, 32, 32, Palette.Snow, 7);
                // Each sector spans 60 degrees from its turn, and the starts are 120 apart, which
                // leaves equal white gaps: 120 to 180 is blue, 180 to 240 stays white.
                foreach (var (turn, color) in new[] { (0, Palette.Rose), (120, Palette.Azure), (240, Palette.Gold) }) // coloured sectors between white ones
                {
                    // Corners every 20 degrees keep the straight outer edges within about 1 unit
                    // of the ball's rim.
                    var sector = Shapes.Polygon(0, new(0, 0), Shapes.Polar(turn, 31), Shapes.Polar(turn + 20, 32), Shapes.Polar(turn + 40, 32), Shapes.Polar(turn + 60, 31));
                    cel.Mark(sector, color, inside: Shapes.Oval(0, 0, 32, 32));
                }
                cel.Dot(0, 0, 6, Palette.Snow);
                break;
            case Item.Basket:
                cel.Shape("M-50 26 Q-50 -34 0 -36 Q50 -34 50 26 Z", Palette.Tan, 8);
                cel.Line("M-44 -2 Q0 -12 44 -2 M-48 12 Q0 2 48 12 M-24 -28 Q-30 0 -28 24 M0 -35 V24 M24 -28 Q30 0 28 24", Palette.Bark, 2.4f); // weave
                // Follows the weave because its box, from y 20 to 33, hides the lower ends of the
                // lines at 24 and the basket's edge at 26.
                cel.Box(-56, 20, 112, 13, 6, Palette.Sand, 3); // rim, at the bottom because the basket is upside down
                cel.Shape("M-8 -34 Q0 -54 8 -34 Z", Palette.Bark, 1); // handle
                break;
            case Item.Purse:
                cel.Line("M-16 -22 Q0 -58 16 -22", Palette.Gold, 3); // chain
                cel.Shape("M-26 -20 H26 Q48 6 34 26 Q22 38 0 38 Q-22 38 -34 26 Q-48 6 -26 -20 Z", ramp.Main, 8);
                // Hides both ends of the chain at y -22 and the upper edge of the bag at -20.
                cel.Box(-29, -26, 58, 11, 5, Palette.Gold, 3); // clasp
                cel.Dot(-4, -29, 5, Palette.Amber);
                cel.Dot(5, -29, 5, Palette.Amber);
                // The flower reaches 40 units from its middle, so at this scale it takes about 17
                // and stays well inside the bag.
                cel.Canvas.At(0, 10, scale: 0.42f, () => DrawCamellia(cel, ramp));
                break;
            case Item.Camellia: DrawCamellia(cel, ramp); break;
            case Item.Box:
                cel.Box(-36, -22, 72, 54, 4, ramp.Main, 8);
                cel.Box(-8, -22, 16, 54, 1, ramp.Light, 2); // ribbon
                break;
            case Item.Parcel:
                // DrawSign hangs this parcel 50 units lower under the owl, where its bottom at y
                // 30 comes to 80. Bounds ends at 84, so the parcel can't grow much downwards.
                cel.Box(-30, -14, 60, 44, 4, Palette.Cream, 7);
                cel.Box(-6, -14, 12, 44, 1, Palette.Crimson, 2); // ribbon
                cel.Shape("M0 -14 C-24 -34 -32 -12 0 -14 C32 -12 24 -34 0 -14 Z", Palette.Crimson, 3); // bow
                break;
            case Item.Lid:
                // Wider than the box, 84 against 72, so it juts out by 6 on each side. At equal
                // size it rests on the box when placed 32 units above it, as its bottom is at y 10
                // and the box's top at -22.
                cel.Box(-42, -10, 84, 20, 4, ramp.Main, 4);
                cel.Box(-9, -10, 18, 20, 1, ramp.Light, 2); // ribbon
                cel.Shape("M0 -10 C-30 -36 -38 -12 0 -10 C38 -12 30 -36 0 -10 Z", ramp.Light, 3); // bow
                break;
            case Item.Fan:
                const int folds = 14, first = -72, sweep = 144; // the fan opens to the right
                // Fifteen points from -72 to 72 degrees, alternately 66 and 60 from the origin,
                // give the zigzag of the folds. The cast to float keeps the steps at about 10.29
                // degrees; whole-number division would cut them unevenly.
                var edge = Enumerable.Range(0, folds + 1).Select(i => Shapes.Polar(first + i * sweep / (float)folds, i % 2 == 0 ? 66 : 60));
                var band = Enumerable.Range(0, folds + 1).Select(i => Shapes.Polar(first + i * sweep / (float)folds, 46));
                // The outline starts a little left of the origin, where the pivot later covers the
                // corner.
                cel.Shape(Shapes.Polygon(0, [new(-6, 0), .. edge]), ramp.Main, 6);
                cel.Line(Shapes.Open([.. band]), ramp.Light, 4);
                // Seven ribs stand 24 degrees apart. This division is between whole numbers and
                // comes out exact only while sweep is a multiple of 6.
                for (var i = 0; i < 7; i++) // ribs
                    cel.Line(Shapes.Open(new(-4, 0), Shapes.Polar(first + i * sweep / 6, 62)), ramp.Deep, 1.8f);
                cel.Round(-4, 0, 7, 7, Palette.Gold, 2); // pivot
                break;
            case Item.Parasol:
                // The top 10 units of the stick lie behind the canopy, which is drawn over them.
                cel.Box(-2.5f, -10, 5, 62, 2, Palette.Bark, 1); // stick
                cel.Shape("M-56 0 Q-50 -52 0 -56 Q50 -52 56 0 Q46 -8 37 0 Q28 -8 18 0 Q9 -8 0 0 Q-9 -8 -18 0 Q-28 -8 -37 0 Q-46 -8 -56 0 Z", Palette.Snow, 7);
                // The sectors share the canopy's scallop joints at x -37, -18, 18 and 37 and meet
                // just under its top, so a change to the scallops needs the same change here.
                cel.Mark("M-37 -1 Q-34 -40 0 -55 Q-18 -30 -18 -1 Q-28 -9 -37 -1 Z M18 -1 Q18 -30 0 -55 Q34 -40 37 -1 Q28 -9 18 -1 Z", ramp.Main); // coloured sectors
                break;
            case Item.Mug:
                // Comes before the cup, whose side hides both ends of the handle.
                cel.Line("M24 -8 Q46 -8 42 10 Q38 22 22 20", Palette.Snow, 7); // handle
                cel.Shape("M-28 -22 H28 L25 28 Q0 36 -25 28 Z", Palette.Snow, 7);
                cel.Mark(Shapes.Oval(0, -20, 24, 5), Palette.Bark); // coffee
                cel.Mark(Shapes.Star(0, 8, 13, 6, 5), ramp.Main);
                break;
            case Item.Broom:
                cel.Box(-64, -3, 90, 6, 3, Palette.Bark, 1); // stick
                cel.Shape("M22 -9 L62 -24 Q70 0 62 24 L22 9 Z", Palette.Sand, 6); // bristles
                cel.Line("M36 -8 L62 -14 M38 0 H66 M36 8 L62 14", Palette.Tan, 2);
                // Covers the joint where the bristles, from x 22, overlap the stick, which ends at
                // 26.
                cel.Box(18, -11, 11, 22, 3, ramp.Main, 2); // binding
                break;
            case Item.Plaster:
                // A corner radius of 13, half the height, makes both ends full half circles.
                cel.Box(-42, -13, 84, 26, 13, Palette.Honey, 4);
                cel.Mark(Shapes.Box(-15, -13, 30, 26, 3), Palette.Cream); // pad
                // Two columns on each side, clear of the pad, which spans x -15 to 15.
                foreach (var x in new[] { -31, -23, 23, 31 }) // holes
                {
                    cel.Dot(x, -4, 2, Palette.Tan);
                    cel.Dot(x, 4, 2, Palette.Tan);
                }
                cel.Mark(Shapes.Svg("M0 8 C-13 0 -8 -9 0 -4 C8 -9 13 0 0 8 Z"), Palette.Rose); // heart
                break;
        }
    }

    /// <summary>
    /// Draws a flower with a radius of 40 around the origin: the petals' centres are 21 away and
    /// each has a radius of 19. The purse relies on that extent when it scales the flower down.
    /// </summary>
    static void DrawCamellia(CelPainter cel, Ramp ramp)
    {
        // Petals 60 degrees apart have centres 21 units from each other, so they overlap broadly
        // and each lies on the one before. With an even count the two shades alternate all the way
        // round, also between the last and the first.
        for (var i = 0; i < 6; i++) // petals
        {
            var p = Shapes.Polar(i * 60, 21);
            cel.Round(p.X, p.Y, 19, 19, i % 2 == 0 ? ramp.Main : ramp.Main.Mix(ramp.Light, 0.35f), 4);
        }
        // Covers the middle, where the petals crowd to within 2 units of the centre, so it has to
        // follow them.
        cel.Round(0, 0, 14, 14, Palette.Gold, 3); // stamens
        cel.Dot(-4, -3, 3, Palette.Cream);
        cel.Dot(4, -2, 3, Palette.Cream);
        cel.Dot(0, 5, 3, Palette.Cream);
    }
}
