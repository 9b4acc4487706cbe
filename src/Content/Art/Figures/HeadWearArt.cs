/*
 * Paints the one piece of headwear that a character's recipe names, as a stack of flat shapes on
 * the figure. The HeadWear value leads to a single branch, and no state is kept between calls.
 * Within a branch, later calls lie over earlier ones, so their order is part of the drawing: bands
 * and brims hide the edges below them, and small details follow what they sit on. Since y grows
 * downwards, whatever is above the middle of the skull has a negative y.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Hats, ears and horns. Origin: the middle of the skull.</summary>
public static class HeadWearArt
{
    /// <summary>
    /// There is no default branch, so a HeadWear value without a case adds nothing to the figure. A
    /// new kind stays invisible until it gets its own case.
    /// </summary>
    public static void Draw(CelPainter cel, CharacterRecipe who)
    {
        // Colours from the recipe differ between characters, while parts painted from Palette look
        // the same on everyone. Only the animal ears of cats and foxes use the hair colour, so
        // that they match the head.
        var (main, second, trim, accent, hair) = (who.Main, who.Second, who.Trim, who.Accent, who.Hair);
        switch (who.HeadWear)
        {
            case HeadWear.CatEars or HeadWear.FoxEars:
                var isFox = who.HeadWear == HeadWear.FoxEars;
                var scale = isFox ? 1.22f : 1;
                // Scaling works from the origin, so it also moves the roots. For a fox, y -40
                // becomes -48.8, and the shift of 0.22 * 40 = 8.8 brings it back to -40, while a
                // tip at -75 rises to -82.7. For a cat the shift is 0.
                var shift = (scale - 1) * 40; // keeps the roots of the ears, at y -40, in their place
                // The two outlines are not mirror images, so a change to one ear must be made by
                // hand in the other. Only cat ears pass on the colour of the hair ends; fox ears
                // pass null.
                foreach (var ear in new[] { "M-49 -24 Q-54 -58 -45 -75 Q-24 -67 -12 -52 Z", "M14 -54 Q28 -69 45 -75 Q53 -56 47 -26 Z" })
                    cel.Shape(Shapes.Svg(ear).Moved(0, shift, scale), hair, 4, isFox ? null : who.HairEnds);
                // their insides
                cel.Mark(Shapes.Svg("M-44 -36 Q-46 -55 -41 -64 Q-28 -58 -21 -50 Z").Moved(0, shift, scale), Palette.Blush);
                cel.Mark(Shapes.Svg("M23 -53 Q32 -61 42 -65 Q46 -52 43 -38 Z").Moved(0, shift, scale), Palette.Blush);
                break;
            case HeadWear.BunnyEars:
                // The three numbers are x positions from the root upwards; the heights are the
                // same for both ears. The first ear leans outwards all the way, the second turns
                // back from 26 to 10 at its tip.
                foreach (var (root, bend, tip) in new[] { (-22f, -36f, -50f), (20f, 26f, 10f) }) // each ear, then its inside
                {
                    cel.Shape(Shapes.Band(new(root, -44), new(root - 4, -80), new(bend, -100), new(tip, -124), Shapes.Plume(13)), second, 4);
                    // Starts higher, ends lower (-116 against -124) and is narrower (6 against 13)
                    // than the ear, which leaves a rim of the outer colour around it.
                    cel.Mark(Shapes.Band(new(root, -56), new(root - 3, -82), new(bend, -98), new(tip + 1, -116), Shapes.Plume(6)), Palette.Blush);
                }
                break;
            case HeadWear.Horns:
                cel.Shape(Shapes.Band(new(-30, -44), new(-52, -50), new(-64, -72), new(-44, -96), Shapes.Horn(11)), trim, 4);
                cel.Shape(Shapes.Band(new(30, -45), new(52, -50), new(62, -72), new(46, -94), Shapes.Horn(10)), trim, 4);
                cel.Line("M-42 -60 L-50 -52 M-50 -72 L-58 -66 M42 -60 L49 -52 M49 -72 L57 -66", trim.Line().Fade(0.7f), 1.4f); // rings
                break;
            case HeadWear.Antlers:
                // Multiplying only x by -1 or 1 mirrors the antler: its root lies at x -24, then
                // at 24, with the same y. The gem comes last in each round because it covers that
                // root.
                foreach (var side in new[] { -1, 1 }) // each antler, its branch, and a gem at its root
                {
                    cel.Shape(Shapes.Band(new(24 * side, -46), new(34 * side, -66), new(58 * side, -70), new(52 * side, -102), Shapes.Horn(6.5f)), trim, 2);
                    cel.Shape(Shapes.Band(new(36 * side, -66), new(36 * side, -78), new(30 * side, -86), new(32 * side, -94), Shapes.Horn(5)), trim, 2);
                    cel.Shape(Shapes.Oval(25 * side, -47, 6, 5), accent, 2);
                }
                break;
            case HeadWear.Halo:
                cel.Glow(0, -76, 44, accent, 0.5f);
                // Cutting the smaller oval out of the larger leaves a hole through which the glow
                // and the head stay visible. The path is released after the one call that needs
                // it.
                using (var ring = Shapes.Oval(0, -76, 31, 9).Op(Shapes.Oval(0, -76, 22, 4.6f), SKPathOp.Difference))
                    cel.Shape(ring, Palette.Lemon, 1.2f);
                break;
            case HeadWear.WitchHat:
                // The brim is painted over the open lower end of the crown, and the band over the
                // place where they meet. In the middle, the band's lower curve reaches y -46, just
                // where the brim begins.
                cel.Shape("M-34 -40 C-30 -66 -26 -92 -52 -112 C-24 -118 14 -96 34 -42 Z", main, 9); // crown of the hat
                // brim
                cel.Shape("M-72 -30 C-60 -44 -30 -46 0 -46 C34 -46 58 -44 70 -32 C56 -20 30 -28 0 -28 C-30 -28 -58 -18 -72 -30 Z", main, 4);
                cel.Shape("M-35 -54 Q0 -64 30 -54 L34 -42 Q0 -50 -36 -42 Z", trim, 3); // band with a star
                cel.Shape(Shapes.Star(2, -51, 10, 5, 5), accent, 2);
                break;
            case HeadWear.Crown:
                cel.Shape("M-25 -50 L-30 -78 L-14 -66 L0 -86 L14 -66 L30 -78 L25 -50 Q0 -42 -25 -50 Z", Palette.Gold, 5);
                cel.Shape("M0 -68 L5 -60 L0 -52 L-5 -60 Z", accent, 2); // gems
                cel.Mark(Shapes.Oval(-17, -57, 2.6f, 2.6f), accent);
                cel.Mark(Shapes.Oval(17, -57, 2.6f, 2.6f), accent);
                break;
            case HeadWear.Ribbon:
                // loops, folds, knot
                cel.Shape(Shapes.Svg("M0 0 C-10 -22 -32 -24 -35 -12 C-38 4 -30 14 -22 13 Q-8 10 0 0 C10 -22 32 -24 35 -12 C38 4 30 14 22 13 Q8 10 0 0 Z").Moved(-8, -57, turn: -8), trim, 5);
                cel.Line(Shapes.Svg("M-8 -2 L-22 -8 M-8 3 L-20 5 M8 -2 L22 -8 M8 3 L20 5").Moved(-8, -57, turn: -8), trim.Line().Fade(0.7f), 1.3f);
                cel.Shape(Shapes.Oval(-8, -57, 7, 8), trim, 2.4f);
                break;
            case HeadWear.Flower:
                // Five petals at steps of 360 / 5 = 72 degrees, from -10 to 278. Each outline
                // starts at 0 0, so they share one centre, and the yellow middle must follow them
                // to hide where they meet.
                for (var i = 0; i < 5; i++) // petals
                    cel.Shape(Shapes.Svg("M0 0 C-12 -8 -10 -20 0 -19 C10 -20 12 -8 0 0 Z").Moved(-37, -32, 0.95f, i * 72 - 10), accent, 2.4f);
                cel.Shape(Shapes.Oval(-37, -32, 5, 5), Palette.Lemon, 1.5f); // middle
                cel.Shape(Shapes.Svg("M0 0 C-12 -4 -20 4 -22 12 C-12 14 -4 8 0 0 Z").Moved(-48, -22), Palette.Leaf, 2); // leaf
                break;
            case HeadWear.Goggles:
                cel.Shape("M-52 -24 Q0 -46 51 -26 L50 -17 Q0 -36 -52 -14 Z", Palette.Bark, 2); // strap
                // Centres at -8 and 24 put the middle of the pair at x 8, to the right of the
                // skull's middle, like the gem of the circlet and the nose guard of the helm.
                foreach (var x in new[] { -8f, 24 })
                {
                    cel.Shape(Shapes.Oval(x, -34, 15.5f, 12.5f), trim, 3); // rim
                    cel.Shape(Shapes.Oval(x, -34, 10.6f, 8), accent, 2); // glass
                    cel.Mark(Shapes.Oval(x + 3, -37, 3.4f, 2), SKColors.White); // shine
                }
                break;
            case HeadWear.WingCirclet:
                cel.Shape("M-50 -20 Q0 -42 50 -22 L49 -14 Q0 -32 -50 -11 Z", trim, 2); // band
                cel.Shape("M16 -36 L22 -28 L16 -19 L10 -28 Z", accent, 2); // gem
                // The feathers of a side share the root at 46, -14 and fan out upwards: the tip
                // goes from 74, -42 for the first to 56, -72 for the third. A larger i means a
                // steeper feather that overlaps the one before.
                foreach (var side in new[] { -1, 1 }) // feathers
                    for (var i = 0; i < 3; i++)
                        cel.Shape(Shapes.Band(new(46 * side, -14), new(54 * side, -24 - i * 6), new((66 - i * 3) * side, -32 - i * 10),
                            new((74 - i * 9) * side, -42 - i * 15), Shapes.Plume(7)), Palette.Snow, 2);
                break;
            case HeadWear.Beret:
                cel.Shape("M-50 -28 C-70 -44 -54 -76 -8 -74 C34 -74 60 -56 46 -34 Q0 -50 -50 -28 Z", main, 7); // cap
                // Covers the lower edge of the cap: in the middle that edge is at y -40.5, and the
                // band reaches from about -43 to -34.
                cel.Shape("M-50 -31 Q0 -52 46 -36 L47 -29 Q0 -43 -50 -22 Z", trim, 2); // band with a star
                cel.Shape(Shapes.Star(26, -52, 8, 4, 5), accent, 1.6f);
                cel.Line("M-10 -74 Q-12 -80 -8 -84", main.Line(), 3); // stem
                break;
            case HeadWear.NurseCap:
                cel.Shape("M-28 -46 L-34 -72 Q0 -82 34 -72 L30 -46 Q0 -56 -28 -46 Z", Palette.Snow, 5); // cap
                cel.Shape("M0 -54 C-16 -64 -10 -74 -4 -73 Q-1 -72.4 0 -69.6 Q1 -72.4 4 -73 C10 -74 16 -64 0 -54 Z", accent, 2); // heart
                break;
            case HeadWear.Headphones:
                // headband
                cel.Shape("M-52 4 C-62 -40 -36 -66 0 -66 C36 -66 60 -40 52 4 L45 4 C50 -36 30 -57 0 -57 C-30 -57 -52 -36 -45 4 Z", second, 2);
                // The pads come after the headband to cover its ends at y 4. The left pad is
                // wider, 17 against 14, and alone gets the accent mark.
                cel.Shape(Shapes.Box(-60, -6, 17, 30, 8), main, 4); // ear pads
                cel.Shape(Shapes.Box(44, -6, 14, 30, 7), main, 4);
                cel.Mark(Shapes.Oval(-52, 9, 4.2f, 7), accent);
                break;
            case HeadWear.Frill:
                // frill
                cel.Shape("M-46 -30 Q-50 -44 -40 -46 Q-40 -58 -28 -56 Q-24 -68 -12 -62 Q-4 -72 6 -64 Q16 -70 22 -60 Q34 -62 36 -50 Q48 -48 46 -34 Q0 -62 -46 -30 Z",
                    Palette.Snow, 3);
                cel.Shape("M-48 -26 Q0 -56 48 -30 L47 -23 Q0 -47 -48 -18 Z", main, 2); // band
                break;
            case HeadWear.Hat:
                cel.Shape("M-40 -42 C-44 -84 -20 -92 2 -88 C24 -92 46 -80 40 -44 Z", main, 7); // crown of the hat
                cel.Shape("M-41 -52 Q0 -64 41 -53 L41 -41 Q0 -50 -41 -40 Z", trim, 2); // band
                // brim
                cel.Shape("M-66 -46 C-54 -30 -28 -46 0 -46 C28 -46 56 -32 66 -50 C64 -26 40 -26 0 -31 C-40 -24 -64 -24 -66 -46 Z", main, 3);
                // Painted after the band and the brim, so its root at -34, -50 lies on top of the
                // band.
                cel.Shape(Shapes.Band(new(-34, -50), new(-46, -76), new(-66, -84), new(-82, -70), Shapes.Plume(9)), accent, 3); // feather
                break;
            case HeadWear.ChefHat:
                // puffed top
                cel.Shape("M-42 -62 C-68 -72 -60 -102 -36 -99 C-30 -120 -4 -120 6 -108 C22 -122 46 -110 43 -95 C64 -92 60 -66 42 -62 Q0 -74 -42 -62 Z", Palette.Snow,
                    7);
                // The folds start at about the upper edge of the band, so the band has to follow
                // to cover their lower ends.
                cel.Line("M-22 -70 Q-24 -84 -18 -92 M6 -72 Q8 -88 4 -98 M28 -70 Q32 -82 28 -90", Palette.Steel.Fade(0.55f), 1.8f); // folds
                cel.Shape("M-42 -42 L-43 -66 Q0 -78 43 -66 L42 -44 Q0 -56 -42 -42 Z", Palette.Snow, 4); // band
                cel.Line("M-42 -47 Q0 -60 42 -48", trim, 3); // its edge
                break;
            case HeadWear.Helm:
                // Goes first, so that the helmet hides the root of the plume.
                cel.Shape(Shapes.Band(new(-4, -62), new(-34, -100), new(-78, -84), new(-88, -30), Shapes.Plume(15)), accent, 5); // plume
                // helmet
                cel.Shape("M-52 18 C-62 -28 -38 -65 0 -65 C38 -65 62 -28 51 16 L42 34 Q46 8 40 -6 Q28 -24 14 -22 L9 -4 L3 -22 Q-26 -22 -33 -2 Q-36 14 -32 38 Z",
                    main, 7);
                // Follows the face opening of the helmet's outline point by point in the opposite
                // direction. If the opening changes, this line must change with it, as must the
                // tip of the nose guard at 9, -4.
                cel.Line("M-33 -2 Q-26 -22 3 -22 L9 -4 L14 -22 Q28 -24 40 -6", trim, 3.4f); // edge round the face
                cel.Shape("M-5 -66 L6 -68 L13 -24 L9 -4 L3 -24 Z", trim, 2); // crest and nose guard
                break;
            case HeadWear.FurHat:
                // The fur edge is painted last because it covers the seam between the cap and the
                // ear flaps.
                cel.Shape("M-52 -16 C-62 -34 -46 -76 -2 -76 C44 -78 62 -36 52 -16 Z", main, 7); // cap
                // ear flaps
                cel.Shape("M-58 -12 Q-70 12 -58 32 Q-46 34 -44 20 L-45 -12 Z M50 -12 Q58 10 50 26 Q42 26 42 16 L43 -12 Z", Palette.Cream, 4);
                // edge of fur
                cel.Shape("M-60 -4 Q-68 -14 -60 -20 Q-62 -32 -50 -32 Q-44 -42 -34 -37 Q-24 -46 -12 -39 Q0 -47 12 -40 Q24 -46 34 -38 Q46 -41 51 -31 Q62 -29 58 -18 Q64 -8 55 -3 Q45 -14 34 -12 Q0 -20 -34 -12 Q-48 -12 -60 -4 Z",
                    Palette.Cream, 4);
                break;
            case HeadWear.CaptainHat:
                cel.Shape("M-46 -42 C-70 -56 -54 -84 -8 -82 C46 -86 68 -62 50 -43 Q0 -60 -46 -42 Z", Palette.Snow, 6); // top
                cel.Shape("M-48 -44 Q0 -60 50 -45 L49 -29 Q0 -46 -48 -26 Z", main, 3); // band
                cel.Shape("M-14 -39 C14 -44 48 -42 62 -24 C42 -22 10 -27 -10 -30 Z", Palette.Coal, 2.4f); // peak
                cel.Shape(Shapes.Star(20, -51, 10, 4.6f, 5), trim, 1.6f); // badge
                break;
            case HeadWear.Tricorn:
                cel.Shape("M-32 -50 C-30 -84 -12 -88 2 -88 C22 -88 36 -80 36 -52 Z", main, 5); // crown of the hat
                // brim
                cel.Shape("M-76 -46 C-58 -70 -34 -58 -6 -52 C22 -60 54 -74 76 -54 C62 -26 36 -42 8 -28 C-22 -42 -56 -18 -76 -46 Z", main, 5);
                // Runs just inside the lower edge of the brim, at y -31 in the middle where the
                // brim ends at -28.
                cel.Line("M-74 -46 C-54 -22 -22 -44 8 -31 C36 -44 60 -30 74 -54", trim, 3); // edge of the brim
                cel.Shape(Shapes.Band(new(-34, -56), new(-52, -84), new(-78, -84), new(-92, -64), Shapes.Plume(9)), second, 3); // feather
                break;
            case HeadWear.MinerLamp:
                cel.Shape("M-51 -18 C-58 -62 -28 -74 0 -74 C32 -74 58 -60 51 -20 Q0 -40 -51 -18 Z", trim, 7); // helmet
                cel.Line("M0 -74 Q4 -54 4 -34", trim.Line().Fade(0.6f), 2); // ridge
                cel.Shape("M-62 -10 Q0 -44 64 -15 L62 -7 Q0 -32 -60 -2 Z", trim, 3); // brim
                // The glow comes after the helmet, to light it up, and before the lamp, which
                // would otherwise be veiled.
                cel.Glow(20, -48, 44, Palette.Lemon, 0.85f); // lamp
                cel.Shape(Shapes.Oval(20, -48, 13, 13), Palette.Slate, 2);
                // Set 2 to the right of its case, so more of the dark case shows on the left.
                cel.Shape(Shapes.Oval(22, -48, 9, 9.5f), Palette.Lemon, 0);
                cel.Mark(Shapes.Oval(23, -50, 4, 4), SKColors.White);
                break;
            case HeadWear.StrawHat:
                cel.Shape("M-34 -44 C-38 -80 -16 -86 0 -86 C20 -86 40 -80 36 -46 Z", Palette.Sand, 6); // crown of the hat
                cel.Shape("M-37 -58 Q0 -68 37 -58 L37 -44 Q0 -54 -36 -42 Z", trim, 2); // band
                // brim
                cel.Shape("M-84 -22 C-60 -50 -30 -47 0 -48 C32 -47 64 -52 84 -30 C58 -14 30 -28 0 -28 C-34 -28 -60 -8 -84 -22 Z", Palette.Sand, 4);
                cel.Line("M-66 -26 Q-30 -42 0 -41 Q34 -41 68 -32", Palette.Tan.Fade(0.9f), 1.5f); // straw
                break;
            case HeadWear.Kerchief:
                // cloth beside the face and below the chin, and its knot
                cel.Shape("M-46 8 Q-44 38 -8 53 Q4 58 14 56 L12 50 Q-30 40 -38 6 Z M46 8 Q46 34 30 48 Q22 55 12 57 L12 50 Q32 40 40 6 Z", main, 2);
                cel.Shape("M4 50 Q-12 62 -8 76 Q2 72 8 60 Q16 72 26 72 Q26 58 14 50 Z", main, 2.4f);
                // Kept in a variable because the outline is needed twice: for the cloth itself and
                // again with each dot, some of which lie close to its edge, such as the one at
                // -44, -8.
                var scarf = Shapes.Svg("M-54 14 C-62 -30 -38 -66 0 -66 C38 -66 62 -30 52 13 Q44 -4 38 -12 Q0 -34 -36 -12 Q-46 0 -54 14 Z");
                cel.Shape(scarf, main, 6);
                foreach (var (x, y) in new[] { (-34f, -30f), (-14, -46), (10, -38), (30, -48), (40, -24), (-44, -8), (-8, -60) })
                    cel.Mark(Shapes.Oval(x, y, 3.4f, 3.2f), trim, scarf);
                break;
            case HeadWear.HoodUp:
                // hood
                cel.Shape("M-62 36 C-76 -28 -48 -70 -12 -76 C2 -100 36 -104 44 -84 Q30 -88 24 -74 C58 -62 70 -20 58 34 Q46 54 30 54 C46 32 48 -6 38 -22 C20 -40 -18 -40 -32 -22 C-44 -6 -44 30 -28 52 Q-48 56 -62 36 Z",
                    main, 8);
                // Repeats the face opening from the hood's outline, so both strings must be
                // changed together.
                cel.Line("M30 54 C46 32 48 -6 38 -22 C20 -40 -18 -40 -32 -22 C-44 -6 -44 30 -28 52", trim, 3.4f); // edge round the face
                break;
            case HeadWear.GearBand:
                cel.Shape("M-50 -20 Q0 -44 50 -22 L49 -13 Q0 -34 -50 -10 Z", Palette.Bark, 2); // strap
                // The centres are about 26 apart, less than 20 + 13, so the small wheel overlaps
                // the large one and is painted over it. Teeth and hub are shares of the size: for
                // 20, the notches go in to 15.2 and the hub measures 7.6.
                foreach (var (x, y, size) in new[] { (-34f, -40f, 20f), (-12, -54, 13) }) // cogwheels
                {
                    cel.Shape(Shapes.Star(x, y, size, size * 0.76f, 9, turn: 0, round: 1), trim, 3);
                    cel.Shape(Shapes.Oval(x, y, size * 0.38f, size * 0.38f), accent, 1.4f);
                }
                break;
        }
    }
}
