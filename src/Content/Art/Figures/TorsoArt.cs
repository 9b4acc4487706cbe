/*
 * Draws the clothes of the upper body as flat shapes laid over one another, so the order of the
 * calls is the order of depth. DrawTorso fills the outline from Trunk, puts the pieces of the
 * chosen top on it, and ends with finery for large figures and with folds. DrawCollar is a
 * separate step for the neck and what lies round it; the two share no state, only coordinates, so
 * a hood or a bare neckline is split between them and has to be changed in both. The front middle
 * lies near x 3 rather than 0, because figures face right.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Clothes of the upper body. Origin: the middle of the hips; the neck is at y -58.</summary>
public static class TorsoArt
{
    /// <summary>
    /// The order of the cases decides. Stout, Broad and Small come before the test of Man, so these
    /// builds have one outline whatever Man says. A Grown man stops at the test of Man and doesn't
    /// reach the waisted outline of his build. The outlines share their heights, from y -60 to 4 or
    /// 5, which lets the pieces of a top fit them all.
    /// </summary>
    static SKPath Trunk(CharacterRecipe who) => Shapes.Svg(who.Build switch
    {
        Build.Stout => "M-12 -57 Q-17 -55 -17.5 -46 Q-22.6 -36 -22.2 -24 Q-21.6 -12 -17.6 -6 L-17 5 H18 L18.6 -6 Q23 -12 23.4 -24 Q23 -37 18.5 -46 Q18 -55 13 -57 Q8 -60 1 -60 Q-6 -60 -12 -57 Z",
        Build.Broad => "M-14 -58 Q-23 -57 -22.4 -45 Q-19 -28 -15.5 -18 Q-15 -8 -16 4 L16 4 Q15.5 -8 16 -18 Q20 -30 23 -45 Q23.6 -57 16 -58 Q8 -60 1 -60 Q-8 -60 -14 -58 Z",
        Build.Small => "M-12 -57 Q-18 -54 -18 -44 Q-17 -28 -18 -14 L-20 4 L20 4 L19 -14 Q18 -30 19 -44 Q19 -54 14 -57 Q8 -60 1 -60 Q-8 -60 -12 -57 Z",
        _ when who.Man => "M-15 -57 Q-22 -55 -21.6 -44 Q-19.5 -30 -17.6 -22 Q-16.6 -8 -17.6 4 L18 4 Q17.2 -8 18 -22 Q20 -32 22 -44 Q22.4 -55 17 -57 Q8 -60 1 -60 Q-8 -60 -15 -57 Z",
        Build.Grown or Build.Tall => "M-13 -57 Q-19.6 -55 -19.4 -46 Q-19.4 -38 -17.6 -33 Q-12.6 -26 -12.8 -21 Q-15.6 -10 -20 4 L20 4 Q16.4 -10 13.4 -21 Q13.4 -27 18.8 -33 Q21.4 -38 20.6 -46 Q20.6 -55 15 -57 Q8 -60 1 -60 Q-8 -60 -13 -57 Z",
        _ => "M-14 -57 Q-21 -55 -20.5 -45 Q-17 -33 -14.5 -26 Q-17 -10 -20 4 L20 4 Q18 -10 15 -26 Q19 -35 21.5 -45 Q22 -55 16 -57 Q8 -60 1 -60 Q-8 -60 -14 -57 Z",
    });

    public static void DrawTorso(CelPainter cel, CharacterRecipe who)
    {
        var trunk = Trunk(who);
        var (main, second, trim) = (who.Main, who.Second, who.Trim);
        // The trunk goes along as the limit of the piece. That is why pieces can be cruder and
        // wider than the body: a belt from x -22 to 23 ends at the waist of whichever build wears
        // it.
        void Mark(string svg, SKColor color) => cel.Mark(svg, color, trunk);
        void Line(string svg, SKColor color, float width = 1.2f) => cel.Line(svg, color, width, trunk);
        // Each case fills the trunk first, since the pieces cover it. Sailor, Apron and Vest fill
        // it with the second colour, because there the main colour belongs to the piece worn on
        // top.
        switch (who.Top)
        {
            case Top.Plate:
                cel.Shape(trunk, main);
                Mark("M-22 -20 Q2 -14 22 -20 V6 H-22 Z", second); // cloth below the breastplate
                // In the middle this band runs from y -22.5 to -16.5 and so hides the upper edge
                // of the cloth, which is at -17 there. Drawn before the cloth, it would lose its
                // lower rim.
                Mark("M-22 -31 Q3 -14 22 -31 V-25 Q3 -8 -22 -25 Z", trim); // lower edge of the breastplate
                Line("M3 -56 V-22", main.Line()); // seam
                Mark("M-12 -60 Q2 -46 15 -60 V-54 Q2 -41 -12 -54 Z", trim); // upper edge
                cel.Shape("M3 -42 L8 -35 L3 -27 L-2 -35 Z", who.Accent, 1.6f); // gem
                break;
            case Top.Bodice:
                cel.Shape(trunk, main);
                Mark("M-9 -62 L14 -62 L8 -20 L10 6 H-4 L-2 -20 Z", second); // panel in front
                Line("M-3 -38 L9 -33 M9 -38 L-3 -33 M-2 -28 L8 -23 M8 -28 L-2 -23", trim, 1.4f); // laces
                Mark("M-13 -60 Q-9 -50 3 -46 Q14 -50 17 -60 V-70 H-13 Z", who.Skin); // low neckline
                // Follows the lower curve of the skin above with the same numbers; if one changes,
                // the other must too, or the edge leaves the cloth.
                Line("M-13 -60 Q-9 -50 3 -46 Q14 -50 17 -60", main.Line(), 1.4f);
                // The ends of the bow reach 13 units down, to y -34, and lie over the top of the
                // laces, so it comes after them.
                DrawBowTie(cel, 3, -47, trim);
                break;
            case Top.Coat:
                cel.Shape(trunk, main);
                Mark("M-8 -62 L14 -62 L7 -24 L11 6 H-3 L0 -24 Z", second); // shirt
                // The tips reach over the shirt, so the lapels have to follow it.
                cel.Shape("M-11 -59 L-13 -40 L-5 -36 L2 -26 L-5 -59 Z", main.Light(), 1); // lapels
                cel.Shape("M16 -58 L18 -41 L11 -37 L5 -26 L10 -59 Z", main.Light(), 1);
                Mark("M2 -54 L6 -54 L7 -36 L4 -31 L1 -36 Z", trim); // tie
                Line("M-16 -16 H-9 M14 -16 H19", trim, 2); // pockets
                break;
            case Top.Sailor:
                cel.Shape(trunk, second);
                Mark("M-22 -62 L-20 -40 Q-6 -36 3 -31 Q12 -36 21 -40 L24 -62 H13 L3 -42 L-8 -62 Z", main); // collar
                Line("M-18 -43 Q-6 -40 3 -35 Q12 -40 19 -43", SKColors.White, 1.1f); // white braid on the collar
                // Sits at y -31, where the two halves of the collar meet in a point.
                DrawBowTie(cel, 3, -31, trim);
                break;
            case Top.Wrap:
                cel.Shape(trunk, main);
                Mark("M-14 -62 L12 -24 H4 L-20 -56 Z", second); // borders
                // Drawn after the other border, so this one lies on top where they cross.
                Mark("M18 -62 L0 -24 H8 L23 -54 Z", second);
                Mark("M-9 -62 L3 -44 L14 -62 Z", who.Skin); // bare neck
                // Hides the lower ends of both borders, which stop at y -24. It isn't limited to
                // the trunk, so it can stand out from the waist.
                cel.Shape("M-17 -29 Q2 -24 18 -29 L18.5 -10 Q2 -5 -18 -10 Z", trim, 3); // sash
                cel.Line("M-16 -19 Q2 -14 17.5 -19", who.Accent, 2.2f); // cord
                break;
            case Top.Hood:
                cel.Shape(trunk, main);
                Line("M3 -50 V4", main.Line(), 1.4f); // zip
                Mark("M-20 -12 Q-8 -14 -6 -2 L-20 6 Z M20 -12 Q12 -14 11 -2 L20 6 Z", main.Shade()); // pockets
                break;
            case Top.Robe:
                cel.Shape(trunk, main);
                Mark("M-15 -62 L-3 -40 L-4 6 H-13 L-12 -40 L-20 -54 Z M19 -62 L9 -40 L10 6 H18 L17 -40 L23 -54 Z", second); // borders
                Line("M-3 -44 L-4 4 M9 -44 L10 4", trim, 1.4f); // edges of the borders
                // Centred between the edges at x -3 and 9, which it seems to hold together.
                cel.Shape(Shapes.Oval(3, -43, 5, 5), who.Accent, 1.6f); // brooch
                break;
            case Top.Apron:
                cel.Shape(trunk, second);
                Line("M-16 -54 Q-12 -40 -12 -30 M18 -54 Q15 -40 15 -30", second.Line().Fade(0.5f), 1); // seams of the dress
                cel.Shape("M-11 -45 Q2 -40 15 -45 L17 -24 Q21 -10 20 5 Q2 10 -19 5 Q-19 -12 -14 -24 Z", main, 5); // apron
                // Start at the upper corners of the apron, (-11, -45) and (15, -45), and must move
                // with them.
                Line("M-11 -45 L-13 -60 M15 -45 L16 -60", main, 3.4f); // straps
                Mark("M-10 -40 Q2 -36 14 -40 V-37.6 Q2 -33.4 -10.6 -37.6 Z", trim); // upper edge of the apron
                cel.Line("M-9 -14 Q2 -11 13 -14 L12 -3 Q2 0 -8 -3 Z", main.Line().Fade(0.8f), 1.2f); // pocket
                break;
            case Top.Uniform:
                cel.Shape(trunk, main);
                Mark("M-22 -14 H23 V-8 H-22 Z", second); // belt
                Line("M-7 -52 L-5 2 M13 -52 L11 2", main.Line(), 1); // seams
                foreach (var y in new[] { -44f, -33, -22 }) // two rows of buttons with cords between them
                {
                    cel.Mark(Shapes.Oval(-7, y, 2.2f, 2.2f), trim);
                    cel.Mark(Shapes.Oval(12, y, 2.2f, 2.2f), trim);
                    // The cord sags from one button to the other: for y -44 the path is "M-6 -44
                    // Q3 -41 11 -44". Invariant formatting keeps the numbers readable as SVG in
                    // any culture.
                    Line(FormattableString.Invariant($"M-6 {y} Q3 {y + 3} 11 {y}"), trim, 1.3f);
                }
                cel.Shape("M-10 -62 L-12 -52 L2 -48 L17 -52 L14 -62 Q2 -56 -10 -62 Z", second, 2); // stand-up collar
                break;
            case Top.Fur:
                cel.Shape(trunk, main);
                Line("M3 -44 V6", main.Line(), 1.4f); // seam
                Mark("M-22 -16 H23 V-9 H-22 Z", second); // belt
                // One unit higher than the belt at the top and at the bottom, so it stands out
                // from it.
                cel.Shape(Shapes.Box(-1, -17, 9, 9, 2), trim, 1); // buckle
                foreach (var y in new[] { -34f, -26 }) // toggles
                    Line(FormattableString.Invariant($"M-5 {y} H11"), trim, 2.6f);
                break;
            default: // Top.Vest
                cel.Shape(trunk, second); // shirt
                // The two halves leave a strip of shirt between them, narrowest at y -30, from x 1
                // to 6. The edges drawn next repeat these inner corners.
                Mark("M-24 -62 H-9 L1 -30 L-1 6 H-24 Z M15 -62 L6 -30 L8 6 H24 V-62 Z", main); // vest
                Line("M-9 -60 L1 -30 L-1 4 M15 -60 L6 -30 L8 4", main.Line(), 1.2f); // edges of the vest
                break;
        }
        // Comes before the folds, so that these shade the finery as well as the cloth.
        if (cel.Detailed)
            DrawFinery(cel, who, trunk);
        Cloth.Folds(cel, trunk, (-17, -44, -7, -34, 0.12f), (20, -44, 11, -35, -0.12f), (-16, -18, -7, -13, -0.15f), (17, -18, 9, -13, 0.15f));
    }

    /// <summary>The neck, and the collar that lies round it.</summary>
    public static void DrawCollar(CelPainter cel, CharacterRecipe who)
    {
        var (main, second, trim) = (who.Main, who.Second, who.Trim);
        // Hood and fur collar come before the neck, which then covers their middle. Drawn later,
        // they would hide the throat.
        if (who.Top == Top.Hood)
        {
            cel.Shape("M-21 -52 Q-22 -66 0 -66 Q24 -66 23 -52 Q14 -42 3 -44 Q-10 -42 -21 -52 Z", second, 3); // hood on the shoulders
            cel.Line("M-3 -44 V-31 M9 -44 V-33", trim, 1.8f); // cords
        }
        if (who.Top == Top.Fur) // fur collar
            cel.Shape("M-22 -50 Q-26 -58 -20 -62 Q-16 -70 -8 -66 Q2 -70 10 -66 Q20 -70 24 -62 Q29 -56 24 -49 Q20 -42 14 -45 Q8 -38 2 -42 Q-6 -38 -10 -44 Q-18 -42 -22 -50 Z",
                Palette.Snow.Mix(trim, 0.12f), 4);
        var neck = Shapes.Svg("M-6.5 -74 H9.5 V-58 Q9 -51 2 -50 Q-6 -51 -6.5 -58 Z");
        cel.Mark(neck, who.Skin);
        // Only the sides get a line. Whether the neck also ends in an edge below depends on the
        // top, which is tested next.
        cel.Line("M-6.5 -74 V-58 M9.5 -74 V-58", who.Skin.Line(), cel.LineWidth);
        // Bodice and Wrap show skin below the neck, so a line here would cut through it. They get
        // collarbones instead, and only in large figures.
        if (who.Top is not (Top.Bodice or Top.Wrap))
            cel.Line("M-6.5 -58 Q-6 -51 2 -50 Q9 -51 9.5 -58", main.Line(), cel.LineWidth); // neckline
        else if (cel.Detailed)
            cel.Line("M-12 -54 Q-6 -53 -2 -50 M15 -54 Q10 -53 6 -50", who.Skin.Line().Fade(0.6f), 0.9f, Trunk(who)); // collarbones
        // The oval stands for the head: it ends at y -63, and moved down by 2 it darkens the neck
        // to about -61. The rest, down to -50, stays light.
        cel.CastShadow(Shapes.Oval(1.5f, -74, 16, 11), dx: 0, dy: 2, neck, who.Skin); // shadow of the chin
    }

    /// <summary>Draws seams, buttons and other small things, which only large figures have.</summary>
    static void DrawFinery(CelPainter cel, CharacterRecipe who, SKPath trunk)
    {
        var thread = who.Main.Light().Fade(0.8f);
        // Tops without a case of their own here, such as Bodice, Hood and Uniform, get just the
        // two plain seams of the default.
        switch (who.Top)
        {
            case Top.Plate:
                foreach (var (x, y) in new[] { (-15f, -48f), (18, -48), (-15, -37), (17, -37) }) // rivets
                    cel.Mark(Shapes.Oval(x, y, 1.3f, 1.2f), who.Trim);
                cel.Line("M-16 -16 Q2 -10 17 -16 M-17 -10 Q2 -4 18 -10", who.Second.Line().Fade(0.6f), 0.9f, trunk); // folds of the cloth
                cel.Line("M-12 -41 Q-6 -36 -3 -31 M14 -42 Q11 -36 9 -31", thread, 1.1f, trunk); // engraved lines
                // shine
                cel.Mark("M-17 -48 L-9 -54 L-13 -32 L-18 -34 Z M8 -52 L12 -54 L10 -34 L6 -31 Z", SKColors.White.Fade(0.32f), trunk);
                break;
            case Top.Coat or Top.Vest:
                // At x -5 and 12 the buttons lie beside the opening of both coat and vest, on the
                // main cloth and not on the shirt.
                foreach (var y in new[] { -20f, -12, -4 }) // buttons
                {
                    cel.Mark(Shapes.Oval(-5, y, 1.5f, 1.4f), Palette.Gold);
                    cel.Mark(Shapes.Oval(12, y, 1.5f, 1.4f), Palette.Gold);
                }
                cel.Line("M-17 -52 Q-12 -30 -13 2 M19 -52 Q16 -30 16 2", thread, 0.8f, trunk); // seams
                break;
            case Top.Sailor:
                cel.Line("M-14 -24 V2 M16 -24 V2", who.Second.Line().Fade(0.4f), 0.8f, trunk); // seams
                cel.Mark(Shapes.Star(14, -46, 2.6f, 1.3f, 5), who.Trim, trunk); // star on the collar
                break;
            case Top.Robe or Top.Wrap:
                // On a robe these columns run down the middle of the two borders.
                foreach (var y in new[] { -30f, -18, -6 }) // embroidered stars
                {
                    cel.Mark(Shapes.Star(-8.5f, y, 2.4f, 1, 4), who.Trim, trunk);
                    cel.Mark(Shapes.Star(14, y, 2.4f, 1, 4), who.Trim, trunk);
                }
                break;
            default: cel.Line("M-16 -44 Q-10 -30 -11 2 M17 -44 Q13 -30 14 2", thread, 0.9f, trunk); break; // seams
        }
    }

    /// <summary>
    /// Loops and ends are drawn round (0, 0) and then moved, so one drawing serves at any height.
    /// The knot comes last because it covers the point where they meet.
    /// </summary>
    static void DrawBowTie(CelPainter cel, float x, float y, SKColor color)
    {
        // loops
        cel.Shape(Shapes.Svg("M0 0 Q-9 -8 -12 -4 Q-13 3 -10 6 Q-4 5 0 0 Q4 5 10 6 Q13 3 12 -4 Q9 -8 0 0 Z").Moved(x, y), color, 1.6f);
        cel.Shape(Shapes.Svg("M-1 1 L-7 13 L-2 12 L0 3 L3 12 L8 12 Z").Moved(x, y), color, 1); // ends
        cel.Shape(Shapes.Oval(x, y, 2.8f, 3), color, 1); // knot
    }
}
