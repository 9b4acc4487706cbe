/*
 * Paints whatever hangs or grows on a character's back, one design per value of the recipe's
 * Behind. CharacterArt attaches Draw to the Back bone in layer -30, its lowest, stretched by
 * GearSize, so the rest of the figure is painted over it. Nothing is stored here: each case paints
 * from back to front, and the order of its calls decides what covers what.
 */
using Engine;

namespace Content.Art;

/// <summary>Capes, wings, tails and packs. Origin: between the shoulders.</summary>
public static class BehindArt
{
    /// <summary>
    /// This also runs in the outline pass, where CelPainter lets Shape widen the silhouette and
    /// ignores Mark and Line. Whatever must count towards the outer contour therefore has to be a
    /// Shape.
    /// </summary>
    public static void Draw(CelPainter cel, CharacterRecipe who)
    {
        // There is no default case, so a value without a case draws nothing.
        switch (who.Behind)
        {
            case Behind.Cape:
                // Only an exact match with Snow or Cream switches to Trim, and Trim itself is not
                // checked.
                var isSecondWhite = who.Second == Palette.Snow || who.Second == Palette.Cream; // capes have a strong colour
                cel.Shape("M-18 -6 Q0 -12 20 -6 C30 30 26 70 22 98 Q8 92 0 102 Q-14 94 -24 106 Q-36 98 -50 102 C-44 70 -34 30 -18 -6 Z",
                    isSecondWhite ? who.Trim : who.Second, 8);
                cel.Line("M-14 6 Q-26 50 -28 96 M4 4 Q2 50 0 94", Palette.Ink.Fade(0.35f), 1.3f); // folds
                break;
            case Behind.Wings:
                // Counting down paints the lowest feather first, so that each higher one overlaps
                // it. For side 1 the tip moves from (40, 62) at i = 4 to (92, -18) at i = 0, while
                // the share of Accent falls from 0.24 to 0.08.
                foreach (var side in new[] { -1, 1 }) // feathers
                    for (var i = 4; i >= 0; i--)
                    {
                        var feather = Shapes.Band(new(6 * side, 2), new(34 * side, -26 + i * 10), new((74 - i * 8) * side, -34 + i * 20),
                            new((92 - i * 13) * side, -18 + i * 20), Shapes.Plume(13));
                        cel.Shape(feather, Palette.Snow.Mix(who.Accent, 0.08f + i * 0.04f), 4);
                    }
                break;
            case Behind.BatWings:
                foreach (var side in new[] { -1, 1 })
                    cel.Shape(Shapes.Sided("M4 4 C20 -30 50 -50 92 -42 C82 -30 84 -14 88 0 C76 -8 66 -4 62 10 C52 0 42 4 38 16 C26 8 14 12 4 20 Z", side), who.Main, 6);
                break;
            case Behind.MothWings:
                foreach (var side in new[] { -1, 1 })
                {
                    cel.Shape(Shapes.Sided("M4 8 C24 4 62 16 66 44 C58 66 20 50 4 18 Z", side), who.Second, 5); // lower wing
                    cel.Shape(Shapes.Sided("M2 6 C10 -46 66 -80 98 -56 C106 -30 82 6 2 14 Z", side), who.Accent, 8); // upper wing
                    cel.Mark(Shapes.Oval(66 * side, -38, 13, 12), who.Second); // eyespot
                    cel.Mark(Shapes.Oval(66 * side, -38, 7, 6.4f), Palette.Ink.Fade(0.75f));
                    cel.Line(Shapes.Sided("M8 2 Q40 -20 92 -40 M8 6 Q40 -4 78 -8", side), who.Accent.Line().Fade(0.5f), 1.4f); // veins
                }
                break;
            case Behind.Pack:
                cel.Shape(Shapes.Box(-52, -8, 58, 62, 13), Palette.Bark, 8); // bag
                cel.Shape(Shapes.Box(-50, 22, 30, 26, 7), Palette.Tan, 4); // pocket
                // Reaches from y -26 to -4 and so covers the top of the bag, which starts at -8.
                // The straps span the same heights.
                cel.Shape(Shapes.Box(-58, -26, 70, 22, 11), who.Trim, 5); // rolled blanket
                cel.Line("M-40 -26 V-4 M-12 -26 V-4", Palette.Bark, 3.4f); // its straps
                cel.Shape(Shapes.Oval(-56, 30, 11, 13), Palette.Steel, 3); // cooking pot
                break;
            case Behind.Bow:
                foreach (var side in new[] { -1, 1 }) // each ribbon, and the loop above it
                {
                    // Ribbon and loop both start at (0, 34); the loop comes second and hides the
                    // ribbon's upper end.
                    cel.Shape(Shapes.Band(new(0, 34), new(14 * side, 50), new(24 * side, 66), new(40 * side, 84), Shapes.Linear(4, 10)), who.Trim, 3);
                    cel.Shape(Shapes.Sided("M0 34 C16 4 44 4 46 22 C50 44 30 54 0 34 Z", side), who.Trim, 6);
                }
                break;
            case Behind.Scarf:
                cel.Shape(Shapes.Band(new(-6, -4), new(-40, -16), new(-58, 22), new(-92, -2), Shapes.Linear(7, 12)), who.Accent, 4);
                cel.Shape(Shapes.Band(new(-6, 0), new(-34, 6), new(-50, 38), new(-78, 26), Shapes.Linear(6, 10)), who.Accent, 4);
                break;
            case Behind.FoxTail:
                // Kept in a variable because the same path also clips the tip, whose oval is wider
                // than the tail.
                var tail = Shapes.Band(new(-6, 52), new(-58, 70), new(-92, 30), new(-70, -22), Shapes.Plume(21));
                cel.Shape(tail, who.Hair, 8);
                cel.Mark(Shapes.Oval(-76, -22, 30, 26), Palette.Snow, tail); // its white tip
                break;
            case Behind.CatTail:
                cel.Shape(Shapes.Band(new(-6, 54), new(-60, 74), new(-34, 22), new(-72, 12), Shapes.Linear(5.5f, 5.5f)), who.Hair, 3);
                break;
        }
    }
}
