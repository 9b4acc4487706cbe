/*
 * Defines the looks of a group of walking monsters, one method for each species. A method receives
 * a MonsterKit, places the shared bones and then hands over drawings, each tied to a bone and a
 * layer; it returns nothing, since the result gathers in the kit's puppet. Coordinates within a
 * drawing count from its bone. Layers order the drawings among each other, while inside one
 * drawing later calls cover earlier ones. Afterwards MonsterKit.Build lays the recipe's crest on
 * layer 26, above the layers used here.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>
/// Y is negative above the ground. A limb of (66, -112) puts LimbNear at (-66, -112) and LimbLead
/// at (66, -112), so paired drawings get a side with which to mirror their points.
/// </summary>
public static class Stompers
{
    /// <summary>
    /// A giant of rock with a glowing gem. It paints its own eyes instead of calling AddFace, so it
    /// has no pupils, lids or mouth and must react to the mood by itself.
    /// </summary>
    public static void Golem(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(12, -104), limb: new(66, -112), foot: new(26, 0), crest: new(-8, -138));
        kit.AddPair("Foot", nearLayer: 6, leadLayer: 5, (cel, _) => cel.Shape("M-20 -34 L16 -36 L24 -10 L22 0 H-22 L-25 -12 Z", belly, 6));
        // The near arm on 24 passes before the body and the face, the other one on 4 behind both.
        // The same split gives most species here their depth.
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) =>
        {
            // arm
            cel.Shape(Shapes.Band(new(0, -2), new(12 * side, 12), new(16 * side, 26), new(14 * side, 40), Shapes.Linear(13, 11)), belly, 5);
            // fist, and its fingers
            cel.Shape(Shapes.Sided("M-12 34 L8 28 L32 36 L38 60 L26 80 L0 82 L-14 64 Z", side), skin, 9);
            cel.Line(Shapes.Sided("M2 80 L4 64 M14 80 L15 64 M26 76 L25 62", side), skin.Line(), 2);
            // Comes last to cover the top of the arm, which starts at (0, -2).
            cel.Shape(Shapes.Sided("M-20 -10 L-6 -26 L16 -22 L22 -2 L8 10 L-14 8 Z", side), skin, 6); // shoulder
        });
        kit.AddBody(cel =>
        {
            // The rock reaches down to -42 and hides the upper edge of the hips at -52.
            cel.Shape("M-36 -52 L36 -52 L30 -26 L-30 -26 Z", belly, 5); // hips
            var rock = Shapes.Svg("M-60 -66 L-68 -112 L-36 -144 L30 -148 L66 -114 L60 -64 L32 -42 L-30 -42 Z");
            cel.Shape(rock, skin, 13);
            // The lower corner at -50 sticks out of the slanted rock, which trims it.
            cel.Mark("M-36 -144 L30 -148 L44 -134 L-50 -130 Z", skin.Light(), rock); // bright top
            cel.Line("M-60 -96 L-42 -90 L-46 -74 M50 -130 L40 -122 M46 -60 L38 -70 L44 -78", skin.Line(), 2.2f, rock); // cracks
            // The glow has its centre in the gem and must come first, or it would wash over the
            // gem's edges.
            cel.Glow(8, -64, 30, accent, 0.8f);
            cel.Shape("M8 -80 L20 -65 L8 -48 L-4 -65 Z", accent, 4); // gem
        });
        puppet.Add("Face", 20, (cel, pose) =>
        {
            cel.Shape("M-34 -14 L34 -14 L30 10 L-28 10 Z", belly.Mix(Palette.Ink, 0.6f), 0); // slit for the eyes
            // Hurt and dizzy eyes shrink to flat bars 4 high. Other moods, sleep and joy included,
            // keep the slanted shape, whose inner end is lower and gives the frown.
            var eye = pose.Mood is Mood.Hurt or Mood.Dizzy ? "M-8 -1 H8 V3 H-8 Z" : "M-8 -3 L8 -9 L7 5 L-7 5 Z";
            // The eyes lie 15 to each side of x = 2 instead of 0, which turns the gaze a little to
            // the right.
            foreach (var (x, side) in new[] { (-13f, -1), (17, 1) })
            {
                cel.Glow(x, -2, 18, accent, 0.8f);
                cel.Mark(Shapes.Sided(eye, side).Moved(x, 0), accent.Light());
            }
        });
    }

    /// <summary>
    /// A small winged devil with a trident. Its head belongs to the Body drawing, so the Face bone
    /// moves just the eyes and the mouth across it.
    /// </summary>
    public static void Imp(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(10, -96), limb: new(18, -46), foot: new(10, 0), crest: new(0, -132), tail: new(-10, -20));
        puppet.Add("Tail", 1, (cel, _) =>
        {
            cel.Shape(Shapes.Band(new(0, 0), new(-40, 10), new(-30, -30), new(-62, -38), Shapes.Linear(4, 3)), skin); // tail
            // Laid over the end of the tail at (-62, -38) to hide the blunt tip.
            cel.Shape("M-58 -32 L-78 -34 L-68 -56 L-54 -46 Z", accent); // tip of the tail
        });
        // A second drawing on the Body bone: the wings follow the body, yet on layer 0 they lie
        // behind the tail and the feet.
        puppet.Add("Body", 0, (cel, _) =>
        {
            foreach (var side in new[] { -1, 1 }) // wings
                cel.Shape(Shapes.Sided("M8 -44 C22 -74 50 -84 78 -76 C68 -66 70 -54 72 -44 C60 -52 50 -46 48 -34 C38 -42 24 -38 12 -32 Z", side), belly);
        });
        // The shoe is scaled about the bone, whose y is 0, so a smaller size leaves the sole on
        // the ground.
        kit.AddFeet(skin, size: 0.8f);
        // Layer 9 is just behind the body, which hides the shoulder. Trident and arm share one
        // drawing, so the hand cannot slip off the shaft.
        puppet.Add("LimbLead", 9, (cel, _) =>
        {
            // Shifts trident and arm together, so it has to precede both.
            cel.Canvas.Translate(10, 0);
            cel.Shape(Shapes.Box(27, -54, 5, 90, 2), Palette.Coal, 1.4f); // trident
            cel.Shape("M12 -54 Q10 -76 14 -88 L20 -70 L25 -68 L29.5 -96 L34 -68 L39 -70 L45 -88 Q49 -76 47 -54 Q30 -44 12 -54 Z", accent, 3);
            // Ends at x = 31, on the shaft that spans 27 to 32. Coming last, it lies over the
            // shaft as if gripping it.
            cel.Shape(Shapes.Band(new(-10, 0), new(6, 12), new(20, 10), new(31, 2), Shapes.Linear(6, 7)), skin); // arm
        });
        // One layer above the face, because this short arm is close under the large head.
        puppet.Add("LimbNear", 21, (cel, _) => cel.Shape(Shapes.Band(new(0, 0), new(-12, 6), new(-14, 14), new(-10, 24), Shapes.Linear(6, 6)), skin));
        kit.AddBody(cel =>
        {
            cel.Shape("M-20 -56 C-26 -30 -24 -10 -14 -8 H16 C26 -10 26 -30 22 -56 Z", skin); // body
            cel.Mark("M-8 -44 Q4 -50 14 -44 Q18 -20 4 -12 Q-10 -20 -8 -44 Z", belly); // belly
            // Ears precede the head, which covers their inner ends.
            cel.Shape("M-40 -104 L-66 -116 L-42 -86 Z M44 -104 L68 -116 L46 -86 Z", skin, 3); // ears
            // head
            cel.Shape("M-45 -92 C-48 -124 -26 -140 2 -140 C30 -140 50 -124 48 -92 C46 -64 26 -52 3 -52 C-22 -52 -43 -64 -45 -92 Z", skin, 8);
        });
        // The angry default stays on, so the lids frown whenever the eyes are open.
        kit.AddFace(size: 1.15f, halfGap: 20, Maw.Fangs);
    }

    /// <summary>A walking clock with a key in its back.</summary>
    public static void Clock(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // The case spans -58 to 58 around y = -78, so the key's bone at -56 lies just inside its
        // left edge.
        kit.AddBones(face: new(8, -82), limb: new(52, -70), foot: new(20, 0), crest: new(0, -136), tail: new(-56, -78));
        puppet.Add("Tail", 2, (cel, _) =>
        {
            // Runs from -16 to 10 around the bone. The right part lies behind the case and leaves
            // no gap when the key turns.
            cel.Shape(Shapes.Box(-16, -4, 26, 8, 3), Palette.Steel, 2); // key in the back
            cel.Shape("M-14 -2 C-22 -24 -42 -22 -40 -6 Q-38 0 -40 6 C-42 22 -22 24 -14 2 Z", Palette.Steel, 4);
        });
        kit.AddPair("Foot", nearLayer: 6, leadLayer: 5, (cel, _) =>
        {
            // The leg begins at -32, above the lower edge of the case, which therefore hides its
            // upper end.
            cel.Shape(Shapes.Box(-5, -32, 10, 24, 3), Palette.Steel, 2); // leg
            cel.Shape("M-14 -10 H12 Q24 -8 22 0 H-14 Z", accent, 3); // shoe
        });
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) =>
        {
            // arm
            cel.Shape(Shapes.Band(new(0, 0), new(12 * side, 6), new(18 * side, 14), new(16 * side, 26), Shapes.Linear(5, 5)), Palette.Steel, 2);
            // Centred 6 below the end of the arm and painted after it, so the round end
            // disappears.
            cel.Shape(Shapes.Oval(16 * side, 32, 11, 11), accent, 4); // fist
        });
        // Between the feet on 6 and the case on 10: the case hides the lower ends of the bell
        // posts and of the hammer.
        puppet.Add("Body", 7, (cel, _) =>
        {
            foreach (var side in new[] { -1, 1 })
            {
                cel.Shape(Shapes.Oval(26 * side, -138, 18, 15), skin, 5); // bells
                // A box is given by its left edge, so half its width is taken off after mirroring.
                // That gives 23 to 29 on the right and -29 to -23 on the left.
                cel.Shape(Shapes.Box(26 * side - 3, -126, 6, 14, 2), Palette.Steel, 1);
            }
            cel.Shape(Shapes.Box(-4, -158, 8, 26, 3), Palette.Steel, 2); // hammer between the bells
            cel.Shape(Shapes.Oval(0, -160, 9, 8), accent, 2);
        });
        kit.AddBody(cel =>
        {
            cel.Shape(Shapes.Oval(0, -78, 58, 56), skin, 9);
            // Shifted 3 to the right of the case, as if the clock were turned a little. The hour
            // marks use the same centre and must move with it.
            var dial = Shapes.Oval(3, -78, 46, 45);
            cel.Shape(dial, belly, 4);
            // Twelve steps of 30 degrees close the circle. i = 0, 3, 6 and 9 get the thick stroke.
            for (var i = 0; i < 12; i++) // marks of the hours
                cel.Line(Shapes.Svg("M0 -42 V-36").Moved(3, -78, turn: i * 30), Palette.Bark, i % 3 == 0 ? 4 : 2);
            // Both hands point up before they are turned about (6, -58). Turns of 100 and -104 lay
            // them to the right and left, drooping slightly.
            cel.Shape(Shapes.Svg("M-3 2 L0 -24 L3 2 Z").Moved(6, -58, turn: 100), Palette.Ink, 0); // the hands, which make a moustache
            cel.Shape(Shapes.Svg("M-3 2 L0 -24 L3 2 Z").Moved(6, -58, turn: -104), Palette.Ink, 0);
        });
        // No mouth, since the clock hands already fill that place.
        kit.AddFace(size: 0.98f, halfGap: 17, Maw.None);
    }

    /// <summary>An iron stove with fire behind its teeth and oven gloves on its hands.</summary>
    public static void Stove(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // The face bone is above the fire, which belongs to the body: the eyes can move without
        // dragging the grille along.
        kit.AddBones(face: new(8, -96), limb: new(56, -84), foot: new(26, 0), crest: new(-20, -134));
        kit.AddPair("Foot", nearLayer: 6, leadLayer: 5, (cel, _) => cel.Shape("M-16 -34 H14 C14 -22 8 -16 18 -10 Q26 -4 20 1 H-10 C-18 -8 -10 -18 -16 -34 Z", belly, 4));
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) =>
        {
            // arm
            cel.Shape(Shapes.Band(new(-8 * side, 0), new(14 * side, 2), new(20 * side, 12), new(18 * side, 26), Shapes.Linear(8, 8)), belly, 3);
            // glove
            cel.Shape(Shapes.Sided("M2 26 H34 C44 40 44 66 24 70 C8 72 0 60 0 48 C-12 52 -18 38 -10 34 Q-4 32 2 36 Z", side), Palette.Crimson, 6);
            // The box is placed by its left edge, so the side chooses the start: 0 to 36 on the
            // right, -36 to 0 on the left.
            cel.Shape(Shapes.Box(side > 0 ? 0 : -36, 22, 36, 10, 4), Palette.Cream, 2); // cuff
        });
        // Layer 4 puts the chimney behind the stove. Its foot at 20 below the bone comes to -114,
        // hidden by the iron whose top is at -130.
        puppet.Add("Crest", 4, (cel, _) =>
        {
            cel.Shape("M-13 20 V-34 H13 V20 Z", belly, 4); // chimney
            cel.Shape(Shapes.Box(-19, -44, 38, 12, 4), belly, 3);
            // Painted after the rim, so the cloud seems to rise before it.
            cel.Shape("M-8 -50 C-24 -52 -22 -70 -8 -68 C-6 -82 16 -82 14 -68 C26 -66 22 -50 8 -50 Z", Palette.Ash, 4); // smoke
        });
        kit.AddBody(cel =>
        {
            var iron = Shapes.Svg("M-48 -28 C-70 -60 -66 -106 -42 -130 H44 C70 -106 74 -60 52 -28 Z");
            cel.Shape(iron, skin, 12);
            // plates at the top and at the bottom
            cel.Shape("M-54 -138 H56 Q62 -130 56 -122 H-54 Q-60 -130 -54 -138 Z M-54 -34 H58 Q62 -28 56 -20 H-52 Q-60 -26 -54 -34 Z", belly, 4);
            // The frame is larger than the opening on all sides, and what remains visible makes
            // the border.
            cel.Shape("M-36 -76 H50 C52 -56 34 -40 6 -40 C-20 -40 -38 -56 -36 -76 Z", belly, 3); // frame of the mouth
            var mouth = Shapes.Svg("M-28 -70 H42 C42 -56 28 -46 6 -46 C-14 -46 -28 -56 -28 -70 Z");
            // Lies over the frame but under the mouth, so the iron around the opening seems lit by
            // the fire.
            cel.Glow(6, -58, 46, accent, 0.6f);
            cel.Mark(mouth, Palette.Coral);
            // The flames start at -44, below the mouth's lowest point at -46, so the cut leaves no
            // dark strip under them.
            cel.Mark("M-26 -44 C-20 -60 -14 -62 -10 -54 C-4 -68 6 -70 10 -56 C16 -66 26 -62 30 -44 Z", accent, mouth); // flames
            // The bars overshoot the opening above and below, and the mouth trims each to its
            // curve.
            cel.Line("M-14 -76 V-40 M-1 -76 V-40 M14 -76 V-40 M28 -76 V-40", belly, 4.4f, mouth); // bars
        });
        kit.AddFace(size: 1.1f, halfGap: 20, Maw.None);
    }

    /// <summary>
    /// A music box on legs whose large horn sits on the Crest bone, so the horn can sway apart from
    /// the box that carries the face.
    /// </summary>
    public static void Gramophone(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // The face lies on the front of the box, whose height runs from -90 to -24, and not under
        // the horn.
        kit.AddBones(face: new(4, -52), limb: new(54, -56), foot: new(28, 0), crest: new(-24, -92));
        kit.AddFeet(accent, size: 0.9f);
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) =>
        {
            // arm
            cel.Shape(Shapes.Band(new(-6 * side, 0), new(10 * side, 2), new(18 * side, 10), new(18 * side, 22), Shapes.Linear(6, 6)), accent, 2);
            // Starts at y = 16, above the end of the arm at 22, and covers it.
            cel.Shape(Shapes.Sided("M6 22 C4 16 32 16 32 24 C38 40 30 50 18 50 C4 50 2 36 6 22 Z", side), Palette.Snow, 4); // glove
        });
        // Before the box on 10, behind the face on 20. The neck's width follows 6 + 16 * t * t: 6
        // at the foot, 10 halfway and 22 at the bell, so it flares late, like a horn.
        puppet.Add("Crest", 12, (cel, _) =>
        {
            // neck of the horn
            cel.Shape(Shapes.Band(new(-4, 6), new(-24, -34), new(-6, -54), new(26, -52), t => 6 + 16 * t * t), accent, 5);
            // The bell covers the wide end of the neck at (26, -52). Its lighter inside is a
            // smaller star moved 4 to the right, which leaves a broader rim on the left.
            var bell = Shapes.Star(42, -52, 62, 52, 9, round: 12);
            cel.Shape(bell, accent, 9);
            cel.Shape(Shapes.Star(46, -52, 45, 38, 9, round: 9), belly, 6);
            // Nine folds in steps of 40 degrees, to go with the nine points of the stars; the
            // extra 20 is half a step. Change these counts together.
            for (var i = 0; i < 9; i++) // folds in the horn
                cel.Line(Shapes.Svg("M0 -14 V-34").Moved(46, -52, turn: i * 40 + 20), belly.Line().Fade(0.6f), 2);
            cel.Mark(Shapes.Oval(44, -52, 13, 14), Palette.Ink);
        });
        kit.AddBody(cel =>
        {
            // Comes before the box, so that just its upper edge shows behind the top board.
            cel.Shape(Shapes.Oval(2, -94, 46, 9), Palette.Coal, 3); // turntable
            cel.Shape(Shapes.Box(-54, -90, 114, 66, 8), skin, 10); // box
            // The board stands out 8 on either side of the box, -62 to 68 against -54 to 60.
            cel.Shape(Shapes.Box(-62, -96, 130, 13, 4), Palette.Tan, 3); // edges of the box
            cel.Shape(Shapes.Box(-64, -28, 134, 16, 5), Palette.Tan, 4);
        });
        kit.AddFace(size: 1.06f, halfGap: 20, Maw.Fangs);
    }

    /// <summary>
    /// A penguin with a scarf. Beak and eyes are separate drawings on one bone and so move as one.
    /// </summary>
    public static void Penguin(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(12, -102), limb: new(42, -82), foot: new(18, 0), crest: new(0, -138));
        // The foot is not mirrored: both toes point right, the way the penguin walks.
        kit.AddPair("Foot", nearLayer: 6, leadLayer: 5, (cel, _) => cel.Shape("M-14 -8 Q0 -16 12 -10 L24 -3 L20 1 H-14 Q-20 -4 -14 -8 Z", accent, 3));
        // The near wing lies on 14, before the belly and scarf but under the face on 20, so it
        // cannot cover the eyes when raised.
        kit.AddPair("Limb", nearLayer: 14, leadLayer: 4, (cel, side) => cel.Shape(Shapes.Sided("M-6 -6 C12 -2 24 20 22 46 C8 42 -4 24 -8 4 Z", side), skin, 5));
        kit.AddBody(cel =>
        {
            // Kept in a variable because the bright front, a single patch for face and belly, is
            // cut to it.
            var body = Shapes.Svg("M-46 -40 C-48 -72 -42 -92 -40 -108 C-36 -134 -16 -142 4 -142 C28 -142 46 -128 46 -106 C48 -90 54 -70 50 -40 C46 -4 -42 -4 -46 -40 Z");
            cel.Shape(body, skin, 9);
            // face and belly
            cel.Mark("M-22 -108 C-20 -126 4 -124 10 -112 C18 -126 42 -122 42 -104 C44 -88 50 -66 44 -36 C34 -4 -16 -6 -24 -36 C-30 -66 -24 -92 -22 -108 Z", belly,
                body);
            cel.Shape("M-44 -74 Q4 -58 50 -76 L50 -62 Q4 -44 -46 -60 Z", Palette.Crimson, 3); // scarf
            // The hanging end starts at -60, inside the band, so the scarf looks like one piece.
            cel.Shape("M20 -60 L38 -62 L42 -26 L34 -30 L28 -24 Z", Palette.Crimson, 3);
        });
        kit.AddFace(size: 1, halfGap: 16, Maw.None);
        // Has to be above 20, the layer of AddFace, to lie over the lower rims of the eyes.
        puppet.Add("Face", 21, (cel, _) => cel.Shape("M-10 10 Q2 4 22 14 Q8 22 -8 18 Z", accent, 2.4f)); // beak
    }

    /// <summary>A beaver with a log and a water lily leaf for a hat.</summary>
    public static void Beaver(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(12, -88), limb: new(44, -60), foot: new(20, 0), crest: new(4, -126), tail: new(-40, -16));
        // The paddle's right end passes beyond the bone at x = -40 and stays hidden behind the
        // body.
        puppet.Add("Tail", 2, (cel, _) =>
        {
            // Also serves as the limit for the crossed scale lines, which are drawn longer than
            // the paddle is wide.
            var paddle = Shapes.Svg("M12 10 C-6 -20 -40 -48 -64 -38 C-82 -24 -70 8 -40 14 C-20 18 2 18 12 10 Z");
            cel.Shape(paddle, Palette.Slate, 6);
            // scales
            cel.Line("M-70 -8 L-32 -40 M-62 6 L-12 -34 M-42 16 L4 -20 M-66 -34 L-24 18 M-46 -42 L0 14", Palette.Slate.Line().Fade(0.7f), 2, paddle);
        });
        kit.AddFeet(Palette.Slate, size: 1);
        // Log and arm are two drawings on one bone: the log goes behind the body and the arm
        // before it, and a clip still moves them together.
        puppet.Add("LimbLead", 5, (cel, _) =>
        {
            // The log is written upright and the canvas leans it to the right about the bone. The
            // turn must come before the shapes; the arm below has its own unturned coordinates.
            cel.Canvas.RotateDegrees(24);
            cel.Shape("M14 -70 L42 -70 L40 38 H16 Z", Palette.Tan, 5); // log
            cel.Line("M22 -48 V-20 M33 -58 V-34 M26 -4 V20", Palette.Tan.Line().Fade(0.6f), 2.4f); // bark
            // Its radius of 14 matches the log's upper edge from 14 to 42. The ring inside has
            // half that size.
            cel.Shape(Shapes.Oval(28, -70, 14, 7), Palette.Cream, 1); // cut end of the log
            cel.Line(Shapes.Oval(28, -70, 7, 3.4f), Palette.Tan.Line(), 1.6f);
            cel.Shape("M40 -44 C48 -62 64 -62 70 -56 C66 -42 52 -36 40 -44 Z", Palette.Lime, 2); // leaf
        });
        puppet.Add("LimbLead", 12, (cel, _) => cel.Shape(Shapes.Band(new(-10, 0), new(6, 4), new(14, 4), new(24, -2), Shapes.Linear(11, 11)), skin, 4));
        // On 21, so the hand may pass over the eyes, and over the body as well.
        puppet.Add("LimbNear", 21, (cel, _) => cel.Shape(Shapes.Band(new(6, -4), new(-10, 4), new(-12, 14), new(-4, 26), Shapes.Linear(11, 11)), skin, 4));
        kit.AddBody(cel =>
        {
            // Centres at -34 and 42 are even about x = 4, the middle of the head. The head follows
            // and covers their lower halves.
            foreach (var x in new[] { -34f, 42 })
                cel.Shape(Shapes.Oval(x, -112, 12, 12), skin, 3); // ears
            var fur = Shapes.Svg("M-52 -38 C-56 -60 -46 -74 -42 -90 C-38 -118 -18 -126 4 -126 C28 -126 46 -116 50 -90 C54 -74 64 -60 58 -38 C54 0 -48 0 -52 -38 Z");
            cel.Shape(fur, skin, 10);
            cel.Mark(Shapes.Oval(8, -28, 32, 24), belly, fur); // belly
        });
        kit.AddFace(size: 0.96f, halfGap: 19, Maw.None);
        // Painted from the inside out: the muzzle hides the roots of the teeth, which start at 24,
        // and the nose lies on the muzzle.
        puppet.Add("Face", 21, (cel, _) =>
        {
            cel.Shape("M-6 24 H18 V42 Q12 44 6.6 42 Q0 44 -6 42 Z", Palette.Snow, 2); // teeth
            cel.Line("M6 26 V42", Palette.Ink.Fade(0.6f), 2);
            cel.Shape("M6 14 C-8 6 -22 14 -20 24 C-16 34 2 32 6 26 C10 32 30 34 32 24 C34 14 20 6 6 14 Z", belly, 4); // muzzle
            cel.Shape("M-4 8 Q6 2 17 8 Q14 18 6 18 Q-1 18 -4 8 Z", Palette.Ink, 1); // nose
        });
        // Sits on 25, one below the layer on which Build adds the recipe's own crest.
        puppet.Add("Crest", 25, (cel, _) =>
        {
            cel.Shape("M-50 4 C-44 -18 40 -22 54 0 C40 12 18 10 12 2 L2 14 C-18 16 -40 14 -50 4 Z", accent, 4); // leaf of a water lily
            cel.Line("M2 -2 L-34 2 M2 -2 L-14 -10 M2 -2 L26 -9 M2 -2 L40 0", accent.Line().Fade(0.5f), 2);
            // The turns are in painting order, not in order of angle: outer petals first, the
            // upright one last and on top. The test for i == 4 relies on that, so a new petal must
            // go before it or change the number.
            foreach (var (i, turn) in new[] { -62f, 62, -32, 32, 0 }.Index()) // its flower, with a white petal in the middle
                cel.Shape(Shapes.Svg("M0 2 C-9 -8 -7 -22 0 -30 C7 -22 9 -8 0 2 Z").Moved(-10, -6, turn: turn), i == 4 ? Palette.Snow : Palette.Blush, 2);
        });
    }

    /// <summary>An octopus that lives in a diver's helmet.</summary>
    public static void Diver(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // No crest is passed, so that bone stays at the body's origin.
        kit.AddBones(face: new(16, -90), limb: new(46, -40), foot: new(24, 0), tail: new(-46, -96));
        // The hose starts at x = 10, under the right edge of the valve, which is painted later and
        // hides the open end.
        puppet.Add("Tail", 2, (cel, _) =>
        {
            cel.Shape(Shapes.Band(new(10, 0), new(-30, -14), new(-30, 40), new(-50, 34), Shapes.Linear(7, 7)), Palette.Slate, 3); // air hose
            cel.Shape(Shapes.Box(-6, -11, 16, 22, 4), skin, 3); // valve
        });
        // Each foot bone carries two tentacles, so four touch the ground with the usual two bones.
        kit.AddPair("Foot", nearLayer: 6, leadLayer: 5, (cel, side) =>
        {
            // Side bends just the middle of the tentacle. The tips are not mirrored and curl to
            // the right on both feet, from x - 4 to x + 16.
            foreach (var x in new[] { -14f, 12 }) // tentacles
                cel.Shape(Shapes.Band(new(x * 0.6f, -40), new(x * 0.9f - 4 * side, -20), new(x - 4, -4), new(x + 16, -7), Shapes.Linear(12, 6)), belly, 4);
        });
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) =>
        {
            // raised tentacle
            cel.Shape(Shapes.Band(new(-10 * side, 0), new(30 * side, 20), new(44 * side, -6), new(30 * side, -34), Shapes.Linear(13, 5)), belly, 5);
            // The radii shrink from 4.4 to 3.2 as the tentacle narrows from 13 to 5.
            foreach (var (x, y, r) in new[] { (14f, 12f, 4.4f), (28, 6, 3.8f), (36, -8, 3.2f) }) // suckers
                cel.Mark(Shapes.Oval(x * side, y, r, r), belly.Light());
        });
        kit.AddBody(cel =>
        {
            // Goes down to -140, while the helmet's top is at -149, so the helmet covers its foot.
            cel.Shape(Shapes.Box(-12, -158, 26, 18, 5), skin.Shade(), 3); // valve on top
            cel.Shape(Shapes.Oval(0, -92, 60, 57), skin, 11); // helmet
            // shine
            cel.Mark("M-44 -110 C-40 -132 -22 -142 -6 -143 C-22 -132 -32 -122 -34 -106 C-36 -100 -44 -102 -44 -110 Z", SKColors.White.Fade(0.6f));
            cel.Shape("M-62 -52 Q0 -66 62 -52 L70 -26 Q0 -8 -70 -26 Z", skin, 6); // collar
            // The row sags towards the middle: y is -34 at x = 52, about -31.7 at 28 and -29 at 0.
            // The 52 in the formula is the outermost x and must change with the list.
            foreach (var x in new[] { -52f, -28, 0, 28, 52 }) // rivets, along the curve of the collar
                cel.Mark(Shapes.Oval(x, -34 + 5 * (1 - MathF.Abs(x) / 52), 4.4f, 4.4f), skin.Line());
        });
        // On 16, under the shared face on 20. Window and eyes hang on the same bone, so the
        // octopus stays behind its glass.
        puppet.Add("Face", 16, (cel, _) =>
        {
            cel.Shape(Shapes.Oval(0, 0, 43, 40), skin.Light(), 4); // frame of the window
            var glass = Shapes.Oval(0, 0, 34, 32);
            cel.Shape(glass, Palette.Night.Mix(accent, 0.3f), 0);
            // Reaches down to 40, past the glass that ends at 32, so the head fills the window to
            // its lower edge.
            cel.Mark("M-28 40 C-32 -10 -16 -24 2 -24 C22 -24 34 -8 30 40 Z", belly, glass); // head of the octopus
            // Frame and glass are ovals, so x and y need radii of their own. Each is the mean of
            // the two rims: (43 + 34) / 2 = 38.5 and (40 + 32) / 2 = 36.
            foreach (var turn in new[] { 45f, 135, 225, 315 }) // screws, in the oval frame
                cel.Mark(Shapes.Oval(Shapes.Polar(turn, 38.5f).X, Shapes.Polar(turn, 36).Y, 3, 3), skin.Line());
        });
        kit.AddFace(size: 0.86f, halfGap: 16, Maw.Shout);
        // A shine on the glass, on 22 so that it lies over the eyes as well.
        puppet.Add("Face", 22, (cel, _) => cel.Line("M-24 -14 Q-18 -25 -6 -28", SKColors.White.Fade(0.85f), 4));
    }

    /// <summary>
    /// A scarecrow with outstretched arms, whose sack head, hair and hat all ride on the Face bone.
    /// </summary>
    public static void Scarecrow(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(6, -110), limb: new(30, -80), foot: new(14, 0));
        kit.AddFeet(Palette.Bark, size: 0.95f);
        // Both arms lie behind the coat, which hides the shoulders, but above the feet on 6.
        kit.AddPair("Limb", nearLayer: 8, leadLayer: 7, (cel, side) =>
        {
            // Turns of 52, 74, 96, 118 and 140 degrees spread the straws about the line of the
            // arm. Multiplied by the side, they fan outwards on the left too. The sleeve comes
            // next and covers their roots.
            for (var i = 0; i < 5; i++) // hands of straw
                cel.Shape(Shapes.Svg("M-4 0 L-2 -24 L3 -24 L4 0 Z").Moved(40 * side, -8, turn: side * (52 + i * 22)), Palette.Gold, 2);
            // sleeve
            cel.Shape(Shapes.Band(new(-8 * side, 0), new(10 * side, -6), new(26 * side, -8), new(46 * side, -8), Shapes.Linear(12, 15)), skin, 5);
            cel.Line(Shapes.Sided("M40 -23 V7", side), accent, 5); // its ribbon
        });
        kit.AddBody(cel =>
        {
            // Trousers come first, as the ragged hem of the coat hangs over their waist.
            cel.Shape("M-25 -48 L-24 -10 H-3 L2 -30 L7 -10 H28 L29 -48 Z", Palette.Slate, 4); // trousers
            var coat = Shapes.Svg("M-34 -92 Q4 -102 40 -92 L42 -34 L30 -40 L20 -30 L6 -38 L-8 -30 L-20 -40 L-36 -34 Z");
            cel.Shape(coat, skin, 7);
            // The rope is longer than the coat is wide and is cut to it, so its ends seem to go
            // round the back.
            cel.Line("M-38 -58 Q4 -50 44 -58", Palette.Sand, 6, coat); // rope round the coat
            cel.Shape("M12 -86 L30 -84 L28 -66 L11 -68 Z", accent, 2); // patch
            cel.Line("M-12 -78 H-4 M-12 -70 H-4", Palette.Cream, 3); // seam
        });
        // The sack needs a layer between the coat on 10 and the eyes on 20. Its seam takes the
        // place of a mouth.
        puppet.Add("Face", 18, (cel, _) =>
        {
            // head, a sack
            cel.Shape("M-38 2 C-40 -30 -22 -42 2 -42 C28 -42 44 -28 40 4 C38 28 20 32 2 32 C-18 32 -36 26 -38 2 Z", belly, 7);
            cel.Line("M-16 19 Q2 27 20 18 M-10 16 V26 M2 18 V29 M13 15 V25", belly.Line(), 2.4f); // sewn mouth
        });
        kit.AddFace(size: 0.98f, halfGap: 17, Maw.None);
        // Over the eyes, so the hat can shade them. Hair comes first, then crown, band and brim,
        // because the brim hides the roots of the hair and the lower edge of the band.
        puppet.Add("Face", 22, (cel, _) =>
        {
            foreach (var (x, turn) in new[] { (-38f, -30f), (-30, -12), (38, 26), (44, 40) }) // hair of straw
                cel.Shape(Shapes.Svg("M-4 0 L0 24 L4 0 Z").Moved(x, -20, turn: turn), Palette.Lemon, 1);
            cel.Shape("M-30 -26 C-30 -62 -18 -76 4 -72 C24 -80 36 -60 36 -28 Q2 -40 -30 -26 Z", Palette.Gold, 6); // crown of the hat
            cel.Shape("M-31 -30 C-31 -36 -30 -42 -29 -46 Q2 -58 35 -47 L36 -31 Q2 -43 -31 -30 Z", accent, 2); // band
            // brim
            cel.Shape("M-66 -14 C-50 -34 -20 -38 2 -38 C28 -38 58 -34 70 -18 C48 -22 24 -27 2 -27 C-22 -27 -46 -20 -66 -14 Z", Palette.Gold, 3);
        });
    }

    /// <summary>
    /// A goose seen from the side. The head is far to the right of the feet, at the end of a neck
    /// that belongs to the body.
    /// </summary>
    public static void Goose(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // The wings lie just 8 to each side of the middle, since they overlap in a side view.
        kit.AddBones(face: new(50, -136), limb: new(8, -62), foot: new(16, 0), tail: new(-54, -62));
        kit.AddPair("Foot", nearLayer: 6, leadLayer: 5, (cel, _) =>
        {
            cel.Shape(Shapes.Box(-4, -28, 8, 24, 3), accent, 2); // leg
            cel.Shape("M-12 -3 L6 -10 L24 -2 Q18 2 4 1 Q-8 3 -12 -3 Z", accent, 2); // foot
        });
        // Its right end reaches under the body, so the tail can wag without coming loose.
        puppet.Add("Tail", 4, (cel, _) => cel.Shape("M16 14 C-4 10 -20 -2 -32 -20 L-18 -16 L-18 -30 L-4 -18 L2 -30 L20 -10 Z", skin, 5));
        kit.AddBody(cel =>
        {
            // Ends at (48, -140), close to the face bone at (50, -136), and the head on 18 covers
            // that end. Moving one means moving the other.
            cel.Shape(Shapes.Band(new(34, -44), new(66, -70), new(24, -100), new(48, -140), Shapes.Linear(24, 13)), skin, 7); // neck
            // body
            cel.Shape("M-60 -62 C-50 -92 -10 -94 18 -86 C48 -78 60 -54 48 -34 C34 -14 -24 -12 -44 -30 C-54 -40 -62 -50 -60 -62 Z", skin, 10);
            // Must follow neck and body, whose join it wraps.
            cel.Shape("M27 -94 Q42 -84 56 -92 L60 -80 Q42 -70 28 -80 Z M40 -84 L58 -62 L46 -62 L38 -52 L32 -82 Z", belly, 3); // scarf
        });
        kit.AddPair("Limb", nearLayer: 14, leadLayer: 3, (cel, side) =>
        {
            var feathers = side < 0 ? skin.Mix(Palette.Silver, 0.35f) : skin; // the near wing lies on the body, from which it must differ
            // Not mirrored by the side: both wings sweep back to the left, away from the beak.
            cel.Shape("M22 -10 C8 -24 -26 -22 -46 -6 L-32 -2 L-48 8 L-28 10 L-38 22 C-10 28 18 18 22 -10 Z", feathers, 6);
        });
        puppet.Add("Face", 18, (cel, _) =>
        {
            // The head is painted after the beak and hides its root at x = 14 to 16.
            cel.Shape("M16 -2 C30 -6 46 2 58 8 C46 12 40 14 34 14 L42 20 C30 24 18 20 14 12 Z", accent, 3); // beak
            cel.Shape("M-28 0 C-30 -22 -12 -32 4 -30 C22 -28 30 -12 28 4 C24 22 -24 24 -28 0 Z", skin, 6); // head
        });
        kit.AddFace(size: 0.8f, halfGap: 13, Maw.None);
    }

    /// <summary>A mole with large hands and a candle on its helmet.</summary>
    public static void Mole(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(12, -78), limb: new(46, -52), foot: new(20, 0), crest: new(2, -116));
        kit.AddFeet(belly, size: 0.95f);
        // The order is arm, claws, palm: the palm spans y 6 to 34 and covers the roots of the
        // claws at 26, so the claws seem to grow out of it.
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) =>
        {
            // arm
            cel.Shape(Shapes.Band(new(-8 * side, -4), new(8 * side, 2), new(16 * side, 8), new(20 * side, 18), Shapes.Linear(12, 13)), skin, 4);
            // Place and turn both take the side, which makes the left hand a mirror of the right.
            // The tips spread because the outer claws turn away from the middle.
            foreach (var (x, turn) in new[] { (8f, 24f), (16, 8), (25, -8), (33, -24) }) // claws
                cel.Shape(Shapes.Svg("M-5 0 Q-5 20 0 25 Q5 20 5 0 Z").Moved(x * side, 26, turn: turn * side), Palette.Snow, 2);
            cel.Shape(Shapes.Oval(20 * side, 20, 19, 14), belly, 5); // palm
        });
        kit.AddBody(cel =>
        {
            var fur = Shapes.Svg("M-50 -38 C-54 -84 -36 -118 2 -118 C42 -118 58 -84 54 -38 C50 -2 -46 -2 -50 -38 Z");
            cel.Shape(fur, skin, 11);
            cel.Mark(Shapes.Oval(6, -26, 30, 22), skin.Light(), fur); // belly
        });
        // With angry off the lids appear in the Fierce mood alone, so the mole looks friendly
        // until it attacks.
        kit.AddFace(size: 0.92f, halfGap: 19, Maw.None, angry: false);
        // The teeth begin at 28, the lower edge of the snout, and lie over its outline.
        puppet.Add("Face", 21, (cel, _) =>
        {
            cel.Shape("M-14 14 C-14 2 24 0 32 10 C36 22 18 30 4 28 C-8 28 -14 22 -14 14 Z", belly, 4); // snout
            cel.Shape(Shapes.Oval(29, 11, 9, 7.5f), Palette.Rose, 2); // nose
            cel.Shape("M4 28 H18 L17 37 H5 Z", Palette.Snow, 1); // teeth
        });
        puppet.Add("Crest", 25, (cel, _) =>
        {
            cel.Shape("M-42 14 C-40 -14 -22 -24 0 -24 C24 -24 42 -14 46 12 Q2 0 -42 14 Z", accent, 6); // helmet
            cel.Shape("M-50 16 Q2 -6 54 13 L52 22 Q2 4 -48 24 Z", accent, 2); // brim
            // Comes after the helmet to light it, and before candle and flame to keep their
            // colours clear.
            cel.Glow(4, -52, 46, Palette.Lemon, 0.8f);
            // The foot goes down to -18, over the helmet's top at -24, so the candle stands on it
            // without a gap.
            cel.Shape(Shapes.Box(-4, -42, 16, 24, 3), Palette.Cream, 2); // candle
            cel.Shape("M4 -42 C-8 -52 2 -60 4 -70 C10 -60 16 -52 4 -42 Z", Palette.Amber, 2);
        });
    }

    /// <summary>A painted clay pot whose eyes look out from under its lid.</summary>
    public static void Pot(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // The eyes sit at -124, just above the pot's rim at -116, and the lid's bone is 16 higher.
        kit.AddBones(face: new(8, -124), limb: new(58, -76), foot: new(20, 0), crest: new(4, -140));
        kit.AddFeet(skin, size: 1);
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) =>
        {
            // arm
            cel.Shape(Shapes.Band(new(-4 * side, -6), new(14 * side, -6), new(24 * side, 6), new(20 * side, 22), Shapes.Linear(8, 9)), skin, 4);
            cel.Shape(Shapes.Oval(20 * side, 28, 13, 12), skin, 4); // fist
        });
        kit.AddBody(cel =>
        {
            // Painted first: the pot covers all of it below the rim. The strip left between rim
            // and lid is the opening.
            cel.Shape("M-38 -106 L-34 -148 H42 L46 -106 Z", belly, 0); // the dark inside, where the eyes are
            var pot = Shapes.Svg("M-30 -8 C-78 -34 -78 -86 -40 -104 L-44 -116 H52 L48 -104 C86 -86 86 -34 38 -8 Q4 -2 -30 -8 Z");
            cel.Shape(pot, skin, 12);
            // zigzag
            cel.Mark("M-90 -78 L-58 -78 L-43 -58 L-27 -78 L-12 -58 L4 -78 L20 -58 L35 -78 L51 -58 L66 -78 H100 V-64 L66 -66 L51 -46 L35 -66 L20 -46 L4 -66 L-12 -46 L-27 -66 L-43 -46 L-58 -66 L-90 -64 Z", Palette.Cream, pot);
            // Stripes run from -90 to 100, wider than the pot at its fullest, and the cut bends
            // their ends to its sides.
            cel.Mark("M-90 -36 H100 V-27 H-90 Z M-90 -98 H100 V-92 H-90 Z", accent, pot); // stripes
            cel.Line("M34 -116 L28 -104 L37 -96 L31 -86", skin.Line(), 2.4f, pot); // crack
        });
        // At this size the eyes are about 11 high to each side of their middle, so they reach both
        // the rim and the lid.
        kit.AddFace(size: 0.84f, halfGap: 17, Maw.None);
        // On 25, above the eyes on 20, so that the lid covers their upper part and can hop by
        // itself.
        puppet.Add("Crest", 25, (cel, _) =>
        {
            // Tilts knob, lid and painted line as one and therefore comes before them.
            cel.Canvas.RotateDegrees(-5);
            // Precedes the lid, which hides its lower edge.
            cel.Shape(Shapes.Oval(0, -34, 9, 9), accent, 3); // knob
            cel.Shape("M-50 4 C-44 -20 -22 -28 0 -28 C24 -28 44 -20 50 4 Q0 10 -50 4 Z", skin, 6); // lid
            cel.Line("M-40 -4 Q0 4 40 -4", Palette.Cream, 4);
        });
    }

    /// <summary>A walrus in a striped shirt.</summary>
    public static void Walrus(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(14, -108), limb: new(54, -72), foot: new(26, 0), crest: new(0, -140), tail: new(-54, -14));
        puppet.Add("Tail", 3, (cel, _) => cel.Shape("M14 6 C-6 -2 -26 -24 -38 -16 C-34 -6 -30 -2 -24 2 C-34 6 -38 14 -30 18 C-16 20 2 16 14 6 Z", skin, 4));
        // The near foot lies before the belly and the other one behind it, unlike the feet of the
        // species above, which both stay behind.
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 5, (cel, _) => cel.Shape("M-18 -14 C-8 -22 14 -20 24 -8 L32 0 L20 1 L14 4 L6 1 L-14 2 Q-24 -4 -18 -14 Z", skin, 4));
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) => cel.Shape(Shapes.Sided("M-14 -12 C4 -20 22 -4 28 22 C34 36 32 48 24 50 C10 46 -12 22 -14 -12 Z", side), skin, 6));
        kit.AddBody(cel =>
        {
            var body = Shapes.Svg("M-62 -34 C-70 -70 -52 -100 -42 -114 C-30 -146 44 -148 58 -112 C66 -96 80 -68 70 -34 C62 2 -54 2 -62 -34 Z");
            cel.Shape(body, skin, 11);
            cel.Line("M-8 -132 Q8 -138 24 -132 M-2 -124 Q8 -128 18 -124", skin.Line(), 2.4f); // wrinkles
            // The height is 0.8 of the width, so r = 5 gives a spot 5 by 4. Spots close to the
            // edge are cut to the body.
            foreach (var (x, y, r) in new[] { (-36f, -108f, 5f), (-28, -120, 3.6f), (-42, -94, 3.6f), (54, -100, 4) }) // spots
                cel.Mark(Shapes.Oval(x, y, r, r * 0.8f), skin.Shade(), body);
            // The shirt is the overlap of a wide cloth and the body. Having it as a path of its
            // own allows it to be both painted and used to trim the stripes.
            var shirt = Shapes.Svg("M-72 -78 Q4 -58 78 -78 V0 H-72 Z").Op(body, SKPathOp.Intersect);
            cel.Mark(shirt, Palette.Snow);
            // The middle of a curve sinks by half of the 22: the stripe at -70 hangs down to -59,
            // much like the collar. Invariant text keeps the path readable under any culture.
            foreach (var y in new[] { -70f, -50, -30, -10 }) // stripes
                cel.Line(Shapes.Svg(FormattableString.Invariant($"M-76 {y} Q4 {y + 22} 82 {y}")), accent, 8, shirt);
        });
        kit.AddFace(size: 0.9f, halfGap: 20, Maw.None);
        // From back to front: tusks, muzzle, nose, whisker roots. The tusks start at 26, inside
        // the muzzle, which hides their tops.
        puppet.Add("Face", 22, (cel, _) =>
        {
            foreach (var x in new[] { -9f, 15 }) // tusks
                cel.Shape(Shapes.Svg("M-7 0 C-8 18 -6 34 0 44 C6 34 8 18 7 0 Z").Moved(x, 26), Palette.Snow, 3);
            // The two halves overlap around x = 4, where the nose covers the upper part of the
            // seam.
            cel.Shape(Shapes.Oval(-11, 21, 19, 14), belly, 4); // muzzle
            cel.Shape(Shapes.Oval(18, 21, 18, 14), belly, 4);
            cel.Shape(Shapes.Oval(4, 11, 9, 6.5f), Palette.Ink, 1); // nose
            foreach (var (x, y) in new[] { (-18f, 19f), (-10, 25), (-20, 27), (14, 25), (22, 19), (25, 27) }) // roots of the whiskers
                cel.Mark(Shapes.Oval(x, y, 2, 2), belly.Line());
        });
    }
}
