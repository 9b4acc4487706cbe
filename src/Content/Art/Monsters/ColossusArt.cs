/*
 * Assembles the colossus from rigid machine parts: joints are placed first, then chimneys, feet,
 * boiler, arms and head are added as callbacks with layer numbers. Each callback paints around its
 * own joint, except the body, which uses the puppet's coordinates with the ground at y 0. A local
 * gear routine is shared by the shoulders and the head. The head alone reads the pose, to change
 * the eyes.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>A boss of the terraces: a giant machine of boiler, chimneys and gears.</summary>
public static class ColossusArt
{
    public static void Draw(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(10, -158), limb: new(72, -126), foot: new(30, 0), tail: new(-30, -150));
        void DrawGear(CelPainter cel, float x, float y, float size, SKColor color)
        {
            // The inner size and the hub follow from the outer one: 34 gives about 26.5 and 14.3,
            // while the head's 20 gives 15.6 and 8.4. The hub is always in the belly colour; only
            // the toothed ring takes the colour passed in.
            cel.Shape(Shapes.Star(x, y, size, size * 0.78f, 10, turn: 0, round: 2), color, 5);
            cel.Shape(Shapes.Oval(x, y, size * 0.42f, size * 0.42f), belly, 3);
        }
        puppet.Add("Tail", 1, (cel, _) =>
        {
            foreach (var (x, height) in new[] { (-18f, 40f), (6, 58), (28, 34) }) // chimneys
            {
                // The box starts at -height and is height + 20 tall, so each chimney ends at y 20
                // whatever its height. With the joint at y -150 that is -130, below the boiler's
                // top at -158, so the two overlap.
                cel.Shape(Shapes.Box(x - 8, -height, 16, height + 20, 3), belly, 4);
                cel.Shape(Shapes.Box(x - 11, -height - 4, 22, 9, 3), skin, 2);
                cel.Mark(Shapes.Oval(x - 4, -height - 22, 12, 10), SKColors.White.Fade(0.6f)); // smoke
                cel.Mark(Shapes.Oval(x + 6, -height - 38, 16, 13), SKColors.White.Fade(0.4f));
            }
        });
        kit.AddPair("Foot", nearLayer: 6, leadLayer: 5, (cel, _) =>
        {
            // The leg spans y -50 to -18. Its top reaches 10 units into the hips, which end at
            // -40, and the foot drawn next covers its last 4.
            cel.Shape(Shapes.Box(-11, -50, 22, 32, 5), belly, 5); // leg
            // The sole lies at y 0 and so does the foot joint, which sets the machine on the
            // ground.
            cel.Shape("M-28 -22 H22 L36 -8 V0 H-30 Z", skin, 6); // foot
            cel.Line("M-26 -8 H34", skin.Line().Fade(0.7f), 2.4f);
        });
        kit.AddBody(cel =>
        {
            cel.Shape(Shapes.Box(-42, -66, 88, 26, 8), belly, 6); // hips
            // Kept in a local because the seams and rivets are confined to it.
            var boiler = Shapes.Svg("M-66 -92 C-66 -140 -40 -158 4 -158 C48 -158 72 -140 72 -92 C72 -62 48 -50 4 -50 C-42 -50 -66 -62 -66 -92 Z");
            cel.Shape(boiler, skin, 13);
            cel.Line("M-64 -104 Q4 -84 70 -104 M-40 -146 Q4 -134 50 -146", skin.Line().Fade(0.7f), 3, boiler); // seams
            foreach (var x in new[] { -50f, -30, 38, 58 }) // rivets
                cel.Mark(Shapes.Oval(x, -112, 3.4f, 3.4f), skin.Light(), boiler);
            // The order builds the depth: a frame of 66, the glow, a pane of 48 that leaves the
            // frame showing as a rim, and the bars last so that they stand out against the fire.
            cel.Shape(Shapes.Hexagon(6, -84, 66, 4), belly, 5); // window to the fire
            cel.Glow(6, -84, 52, accent, 0.95f);
            cel.Shape(Shapes.Hexagon(6, -84, 48, 3), accent, 0);
            cel.Line("M-10 -104 V-64 M6 -108 V-60 M22 -104 V-64", belly, 5); // its bars
        });
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) =>
        {
            // Multiplying x by side mirrors the arm: with -1 the elbow goes from 18 to -18 while
            // the heights stay. The claw is mirrored through Sided, so a new part here needs side
            // as well.
            cel.Shape(Shapes.Limb(new(0, 0), new(18 * side, 34), new(12 * side, 66), 11, 10, 11), belly, 5); // arm
            cel.Shape(Shapes.Sided("M-10 56 L28 52 L38 74 L30 98 L14 88 L4 102 L-12 88 Z", side), skin, 7); // claw
            // Drawn last so that the gear covers the arm's upper end at the joint.
            DrawGear(cel, 4 * side, -2, 34, skin);
        });
        puppet.Add("Face", 20, (cel, pose) =>
        {
            cel.Shape("M-34 -34 C-30 -56 38 -56 42 -34 L46 14 Q6 28 -38 14 Z", skin, 8); // head
            cel.Shape("M-30 -18 L40 -18 L38 2 Q4 10 -30 2 Z", Palette.Ink, 0); // slit for the eyes
            // Read inside the callback, so the eyes follow the mood of the pose being drawn.
            var isHurt = pose.Mood is Mood.Hurt or Mood.Dizzy;
            foreach (var x in new[] { -10f, 20 }) // eyes
            {
                cel.Glow(x, -8, 22, accent, 0.9f);
                // Hurt and Dizzy flatten an eye to a bar 16 wide and 4 high; for x = 20 it runs
                // from 12 to 28, nearly the width of the round eye. Other moods keep the round
                // shape.
                cel.Mark(isHurt ? Shapes.Box(x - 8, -9, 16, 4, 2) : Shapes.Oval(x, -8, 8.4f, 8), accent.Light());
            }
            cel.Shape("M-20 12 L28 12 L22 26 H-14 Z", belly, 3); // jaw
            cel.Line("M-8 13 L-6 25 M4 13 V25 M16 13 L14 25", skin, 3);
            // Sits at y -54, across the head's upper edge, and comes last so that it lies over the
            // head.
            DrawGear(cel, 4, -54, 20, Palette.Steel);
        });
    }
}
