/*
 * Builds a character's hair as three separate drawings: what lies behind the head, what covers the
 * skull and forehead, and the tails that swing. The recipe's Fringe selects the front, and its
 * BackHair selects both the mane and the tail, so a tied style needs DrawBack and DrawTail
 * together. Front and Strands are paired tables in which the lines start at or near the notches of
 * the outline, so a change to one fringe usually needs a change in both. The outline from Front is
 * also cut out of the skull in FaceArt.DrawBrows, so it decides where the brows are strong.
 * Nothing here keeps state between calls.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Hair, drawn in a few large shapes. Origin as in <see cref="FaceArt"/>.</summary>
public static class HairArt
{
    /// <summary>The upper outline of the hair, from left to right.</summary>
    const string Crown = "M-50 12 C-57 -22 -38 -57 0 -57 C37 -57 56 -26 49 10";
    /// <summary>
    /// Starts and ends at the same points as Crown, -50 12 and 49 10, so that a row of locks ending
    /// at -50 12 closes it as well. Its highest tip is at y -79, against -57 for Crown.
    /// </summary>
    const string SpikyCrown = "M-50 12 C-55 2 -56 -12 -53 -24 Q-60 -31 -64 -42 Q-54 -40 -46 -42 Q-48 -56 -44 -66 Q-34 -60 -26 -55 Q-20 -70 -8 -79 Q-4 -66 4 -58 Q16 -70 30 -72 Q27 -60 32 -48 Q44 -52 56 -48 Q50 -40 49 -28 C53 -14 50 0 49 10";

    /// <summary>
    /// Outline of the hair that covers the skull and falls over the forehead. The numbers are x and y of each tip and notch of the locks, from right to left.
    /// </summary>
    public static SKPath Front(Fringe fringe) => fringe switch
    {
        Fringe.Blunt => Shapes.Fringe(Crown, 45, 50, 38, -6, 28, -9, 25, -15, 11, -8, 8, -15, -8, -8, -11, -15, -26, -8, -34, -10, -45, 54, -50, 12),
        Fringe.Swept => Shapes.Fringe(Crown, 44, 36, 42, -8, 37, -3, 28, -36, 2, -7, -6, -15, -22, -1, -27, -9, -38, 12, -40, 0, -46, 42, -50, 12),
        Fringe.Parted => Shapes.Fringe(Crown, 46, 46, 43, -10, 41, -7, 13, -38, -29, -4, -31, -8, -38, 18, -40, 6, -46, 46, -50, 12),
        Fringe.Veil => Shapes.Fringe(Crown, 44, 36, 43, -8, 41, -6, 30, -34, 8, 14, -2, 4, -8, 32, -20, 14, -28, 36, -36, 14, -45, 44, -50, 12),
        Fringe.Crest => Shapes.Fringe(SpikyCrown, 45, 22, 42, -8, 30, -6, 26, -24, 12, -8, 6, -26, -8, -6, -16, -22, -28, -4, -36, -12, -45, 26, -50, 12),
        Fringe.Curls => Shapes.Svg("M-50 12 C-60 6 -60 -10 -54 -18 C-60 -32 -48 -46 -38 -46 C-34 -60 -14 -64 -4 -58 C6 -66 28 -62 32 -50 C46 -50 56 -34 50 -22 C58 -12 56 4 49 10 C52 22 44 28 40 20 C42 8 40 2 36 -4 C30 4 20 2 18 -5 C12 4 -2 4 -4 -5 C-10 4 -22 3 -24 -5 C-28 4 -36 4 -38 2 C-40 10 -38 16 -40 22 C-46 30 -54 22 -50 12 Z"),
        Fringe.Slick => Shapes.Svg("M-50 14 C-58 -20 -46 -52 -22 -62 Q-6 -72 12 -64 C40 -62 58 -28 50 12 L45 20 Q46 4 42 -6 Q41 -20 32 -30 Q22 -36 14 -24 Q8 -32 -4 -34 Q-24 -32 -34 -14 Q-39 -2 -41 20 Z"),
        Fringe.SidePart => Shapes.Svg("M-50 12 C-57 -22 -40 -58 -4 -60 C34 -64 57 -28 49 10 L45 14 C46 0 44 -10 40 -16 Q34 -10 22 -10 Q30 -16 32 -22 Q16 -10 -4 -12 Q4 -16 8 -22 Q-10 -12 -30 -16 C-38 -10 -40 0 -42 16 Z"),
        _ => Shapes.Fringe(Crown, 44, 38, 42, -8, 36, -2, 29, -22, 15, -3, 8, -25, -7, -2, -17, -19, -31, 3, -37, -8, -45, 42, -50, 12),
    };

    /// <summary>Lines between the locks, from the notches of the fringe up to the crown.</summary>
    static string Strands(Fringe fringe) => fringe switch
    {
        Fringe.Blunt => "M38 -6 Q40 -20 32 -34 M25 -15 Q26 -26 20 -37 M8 -15 Q9 -24 7 -34 M-11 -15 Q-12 -26 -7 -37 M-34 -10 Q-36 -24 -26 -38",
        Fringe.Swept => "M27 -32 Q18 -46 4 -50 M-4 -8 Q10 -18 18 -34 M-25 -4 Q-10 -18 8 -36 M-39 4 Q-34 -16 -14 -34",
        Fringe.Parted => "M13 -38 Q11 -48 3 -55 M43 -10 Q38 -26 24 -36 M-31 -8 Q-18 -20 0 -34 M-40 6 Q-38 -16 -18 -36",
        Fringe.Veil => "M30 -34 Q22 -46 8 -52 M-2 4 Q8 -12 18 -32 M-20 14 Q-12 -10 6 -34 M-36 14 Q-32 -10 -12 -34",
        Fringe.Crest => "M26 -24 Q24 -34 30 -46 M6 -26 Q4 -38 6 -52 M-16 -22 Q-20 -36 -24 -48 M-36 -12 Q-44 -24 -46 -36",
        Fringe.Curls => "M18 -5 Q20 -14 14 -20 M-4 -5 Q-2 -14 -8 -20 M-24 -5 Q-22 -14 -28 -20 M-38 -46 Q-30 -44 -28 -36 M32 -50 Q26 -46 26 -38",
        Fringe.Slick => "M-38 -8 Q-46 -30 -30 -52 M-24 -26 Q-30 -44 -12 -60 M-6 -34 Q-8 -50 6 -64 M14 -26 Q16 -46 24 -58 M28 -32 Q38 -38 38 -50 M38 -20 Q48 -24 49 -34",
        Fringe.SidePart => "M-34 -14 Q-22 -36 6 -46 M8 -22 Q18 -34 34 -38 M32 -22 Q40 -26 45 -18 M-20 -14 Q-6 -30 18 -36",
        _ => "M42 -8 Q42 -20 34 -33 M29 -22 Q27 -32 19 -41 M8 -25 Q8 -34 5 -43 M-17 -19 Q-17 -30 -9 -40 M-37 -8 Q-37 -22 -25 -37",
    };

    /// <summary>
    /// Paints from the bottom up: shadow on the skin, tuft, hair, shine, then lines. The shine and
    /// the lines are clipped to the hair outline, so they may run past its edge.
    /// </summary>
    public static void DrawFront(CelPainter cel, CharacterRecipe who)
    {
        // Must come before the call of Front, which has no case for Bald and would return the
        // default fringe.
        if (who.Fringe == Fringe.Bald)
        {
            // shine on the bald head
            cel.Mark("M-20 -36 Q-4 -44 10 -41 Q-6 -37 -16 -28 Z", SKColors.White.Fade(0.55f), FaceArt.Skull(who.Head));
            return;
        }
        var hair = Front(who.Fringe);
        // Has to precede the hair, which then covers all of the shadow but the strip below the
        // locks. FigureLight gives the hair layer a distance of 0 because this shadow is already
        // there.
        cel.CastShadow(hair, dx: 1, dy: 5.5f, FaceArt.Skull(who.Head), who.Skin);
        // The foot of the tuft, at y -52, lies below the top of the crown at about -57, so the
        // hair drawn next hides where it begins.
        if (who.Tuft)
            cel.Shape("M2 -52 C-2 -70 -18 -78 -30 -70 C-18 -70 -10 -62 -8 -52 Z", who.Hair, 2); // tuft on the crown
        // The fringe gets a blend of the hair and end colours, while the mane and tails get the
        // end colour itself. Without HairEnds the argument is null.
        cel.Shape(hair, who.Hair, 4.5f, who.HairEnds is { } ends ? who.Hair.Mix(ends, 0.6f) : null);
        DrawShine(cel, who.Hair, hair, dy: who.Fringe == Fringe.Crest ? -8 : 0); // spiky hair is higher
        cel.Line(Strands(who.Fringe), who.Hair.Line().Fade(0.75f), cel.Detailed ? 1 : 1.3f, hair);
        // Small figures stop here. Their strands above are a little wider, 1.3 instead of 1, to
        // make up for the missing detail.
        if (!cel.Detailed)
            return;
        // bright strands, first across the crown, then along the locks; and dark ones beside them
        cel.Line("M-30 -44 Q-12 -54 8 -53 M14 -52 Q26 -49 35 -40", who.Hair.Gloss().Fade(0.8f), 1.6f, hair);
        cel.Line("M-40 24 Q-44 0 -38 -20 M-22 -8 Q-22 -22 -14 -32 M20 -8 Q22 -22 16 -34 M40 20 Q42 0 39 -16", who.Hair.Gloss().Fade(0.55f), 0.8f, hair);
        cel.Line("M-44 30 Q-48 4 -42 -18 M-20 -2 Q-20 -18 -12 -30 M16 -2 Q18 -20 12 -34 M45 26 Q46 4 42 -14", who.Hair.Line().Fade(0.4f), 0.7f, hair);
    }

    /// <summary>
    /// Roughly centred on the origin, from y -10 to 9, so that DrawShine can place, size and turn
    /// it for each lock.
    /// </summary>
    static readonly SKPath ShineStroke = Shapes.Svg("M0 -10 Q3 -1 0 9 Q-3 -1 0 -10 Z");

    /// <summary>Draws the shine of the hair: one stroke on each lock, in an arc over the head.</summary>
    static void DrawShine(CelPainter cel, SKColor hair, SKPath inside, float dy)
    {
        // The square of x lowers the strokes towards the sides, and the turn grows with x so that
        // they lean along the curve of the head. At x 5 a stroke sits at y -34.7 with turn 5.5; at
        // x -35 it sits at -21.5 with turn -38.5. With the dy of spiky hair the latter is at
        // -29.5.
        foreach (var (x, size) in new[] { (-35f, 0.9f), (-23, 1.15f), (-10, 0.85f), (5, 1.2f), (19, 0.9f), (33, 1.05f) })
            cel.Mark(ShineStroke.Moved(x, -35 + dy + x * x * 0.011f, size, turn: x * 1.1f), hair.Gloss().Fade(0.5f), inside);
    }

    /// <summary>Draws the hair behind the head, without tails.</summary>
    public static void DrawBack(CelPainter cel, CharacterRecipe who)
    {
        // Darker than the front hair, so that the mane recedes behind the head. The strands still
        // take their colour from the undarkened hair.
        var hair = who.Hair.Mix(who.Hair.Shade(), 0.55f);
        var ends = who.HairEnds;
        // Fills the outline, then draws the strands clipped to that same outline.
        void DrawMane(string svg, string strands)
        {
            cel.Shape(Shapes.Svg(svg), hair, 5, ends);
            cel.Line(strands, who.Hair.Line().Fade(0.6f), 1.2f, Shapes.Svg(svg));
        }
        switch (who.BackHair)
        {
            case BackHair.Bob:
                DrawMane("M-50 -10 C-62 14 -60 40 -46 56 Q-38 52 -34 46 Q-28 56 -18 58 L20 56 Q30 54 34 46 Q40 52 48 50 C58 34 58 10 48 -12 Z",
                    "M-50 44 Q-54 20 -48 0 M44 44 Q50 20 46 0");
                break;
            case BackHair.Long:
                DrawMane("M-50 -14 C-66 26 -66 76 -62 122 Q-50 116 -44 106 Q-38 122 -24 130 Q-18 120 -14 110 Q-4 124 8 126 Q12 114 14 106 Q26 116 40 114 C50 80 58 30 48 -14 Z",
                    "M-44 106 Q-50 60 -46 20 M-14 110 Q-18 70 -16 40 M14 106 Q18 70 20 40 M40 90 Q46 50 44 20");
                break;
            case BackHair.Wavy:
                DrawMane("M-50 -14 C-72 4 -64 26 -58 36 C-76 48 -74 70 -62 80 C-72 96 -64 112 -48 118 C-34 126 -24 112 -20 104 C-8 122 14 118 18 104 C28 118 50 112 48 94 C60 84 58 64 50 56 C62 40 60 10 48 -14 Z",
                    "M-58 36 Q-48 42 -46 52 M-62 80 Q-50 82 -46 92 M50 56 Q42 60 42 70 M-20 104 Q-24 80 -18 60 M18 104 Q22 80 18 60");
                break;
            case BackHair.Spiky:
                DrawMane("M-46 -20 Q-66 -18 -80 -8 Q-68 0 -60 2 Q-74 14 -80 30 Q-66 30 -56 28 Q-62 42 -60 56 Q-48 50 -40 42 Q-34 52 -24 56 L20 50 Q34 52 42 40 Q52 44 58 40 Q52 20 48 -16 Z",
                    "M-60 2 Q-50 0 -44 -4 M-56 28 Q-46 24 -42 18 M-40 42 Q-36 34 -36 26");
                break;
            case BackHair.Crop or BackHair.TopKnot:
                // Only these two styles look at the fringe; any other back hair is drawn in full
                // behind a bald head. The break below leaves the whole switch, so no mane follows.
                if (who.Fringe == Fringe.Bald) // hair above the ears only
                {
                    // Two closed patches, one for each side. Their inner edges reach within the
                    // skull's outline, so no gap shows beside the head.
                    cel.Shape("M-47 -6 C-54 6 -53 22 -42 32 L-34 24 L-38 -2 Z M44 -4 C52 6 50 20 43 28 L38 20 L40 0 Z", hair, 3);
                    break;
                }
                DrawMane("M-47 -12 C-55 6 -53 22 -43 32 Q-37 34 -34 28 L32 27 Q38 32 44 26 C52 12 52 0 46 -12 Z", "M-46 22 Q-49 10 -46 0");
                break;
            // Tied styles share this short mane with Short; DrawTail adds what hangs from the
            // ties.
            case BackHair.Short or BackHair.PonyTail or BackHair.TwinTails or BackHair.Buns or BackHair.Braid or BackHair.Drills:
                DrawMane("M-48 -10 C-58 14 -56 32 -46 46 Q-38 44 -34 38 Q-30 48 -20 50 L18 48 Q28 48 32 40 Q38 44 46 40 C54 26 54 6 47 -12 Z", "M-46 34 Q-50 16 -46 2");
                break;
        }
    }

    /// <summary>A part of the hair that swings by itself. Its origin is where it is tied.</summary>
    /// <param name="side">-1 for the left side of the picture, 1 for the right.</param>
    public static void DrawTail(CelPainter cel, CharacterRecipe who, int side)
    {
        // Only TwinTails and Drills use side, by multiplying x or through Shapes.Sided. The pony
        // tail always swings to the left, and buns and braid look the same on both sides.
        var line = who.Hair.Line().Fade(0.65f);
        // The curls and the braid colour whole pieces, so they need a real colour even without
        // HairEnds. The other tails pass the nullable value on.
        var endColor = who.HairEnds ?? who.Hair;
        switch (who.BackHair)
        {
            case BackHair.TwinTails:
                var twin = Shapes.Band(new(0, 0), new(30 * side, -18), new(44 * side, 54), new(20 * side, 118), Shapes.Plume(19));
                cel.Shape(twin, who.Hair, 6, who.HairEnds);
                cel.Line(Shapes.Sided("M6 0 C32 4 36 60 20 104 M4 -6 C22 -6 34 20 32 50", side), line, 1.2f, twin);
                break;
            case BackHair.PonyTail:
                var tail = Shapes.Band(new(0, 0), new(-34, -38), new(-64, 20), new(-36, 112), Shapes.Plume(23));
                cel.Shape(tail, who.Hair, 7, who.HairEnds);
                cel.Line("M-6 -2 C-36 -24 -52 30 -38 94 M-4 4 C-22 -4 -32 20 -34 48", line, 1.2f, tail);
                break;
            case BackHair.Drills:
                // Runs from the lowest turn to the highest, so that each turn overlaps the one
                // below it.
                for (var i = 4; i >= 0; i--) // the turns of a curl, which get smaller downwards
                {
                    var y = i * 17;
                    // Each turn is narrower than the one above: the top one spans x -15 to 19, the
                    // lowest -7 to 7, both mirrored by side. The sine runs only from 0.15 to 0.85
                    // of a half circle, so the ends stay blunt: the top turn has the value 11 in
                    // its middle and about 5 at its ends.
                    var turn = Shapes.Band(new((-15 + i * 2) * side, y - 4), new(-4 * side, y + 8), new(8 * side, y + 6), new((19 - i * 3) * side, y - 6),
                        t => (11 - i) * MathF.Sin(MathF.PI * (0.15f + t * 0.7f)));
                    // The two lowest turns, 3 and 4, take the end colour.
                    cel.Shape(turn, i >= 3 ? endColor : who.Hair, 4);
                }
                break;
            case BackHair.Buns or BackHair.TopKnot: // bun with a spiral of hair
                cel.Shape(Shapes.Oval(0, 0, 18, 17), who.Hair, 6);
                cel.Line("M-8 4 C-10 -8 8 -12 9 -1 C9 7 -2 8 -2 1", line, 1.5f);
                break;
            case BackHair.Braid:
                // Lowest knot first, so that upper ones overlap it. Knots shrink from size 1 to
                // 0.7 at y 65, and the sine bows the braid to the left, by 5 at the fourth knot
                // and 3 at the last.
                for (var i = 5; i >= 0; i--) // the knots of the braid
                    cel.Shape(Shapes.Svg("M-10 -8 Q0 -14 10 -8 Q12 4 0 12 Q-12 4 -10 -8 Z").Moved(MathF.Sin(i * 0.5f) * -5, i * 13, 1 - i * 0.06f), who.Hair, 3);
                // Starts near y 73, where the last knot ends. The tie is drawn afterwards to cover
                // the joint.
                cel.Shape(Shapes.Svg("M-6 0 Q0 -3 6 0 Q9 14 0 24 Q-9 14 -6 0 Z").Moved(-4, 76), endColor, 3); // loose end
                cel.Shape(Shapes.Box(-10, 72, 13, 6, 3), who.Trim, 1); // its tie
                break;
        }
        // Drawn last, over the start of the tail at the origin. The braid has its own tie further
        // down, and buns have none.
        if (who.BackHair is BackHair.TwinTails or BackHair.PonyTail or BackHair.Drills)
            cel.Shape(Shapes.Oval(0, 0, 8, 7), who.Trim, 2); // the tie
    }
}
