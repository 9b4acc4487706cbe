/*
 * Builds the flying monsters, one self-contained method each, from curves written as path text. A
 * method unpacks the puppet and the colours from its kit, sets the bones, and then registers
 * pieces, either straight on the puppet or through the kit's helpers for pairs, body and face.
 * Body art uses figure coordinates, with the ground at y 0 and negative y upwards; the other
 * pieces are measured from their bone. Layer numbers settle which piece lies in front, and the
 * order of calls settles it inside a piece. Pair callbacks get a side, positive or negative, to
 * mirror or turn their art.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

public static class Flyers
{
    public static void Bat(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -92), limb: new(34, -104), foot: new(12, -44), crest: new(0, -134));
        // The wings take the low layers 2 and 1, so that the body hides their roots: the limb bone
        // at x 34 lies inside the fur, which reaches to 46.
        kit.AddPair("Limb", nearLayer: 2, leadLayer: 1, (cel, side) =>
        {
            // wing, and its folds
            cel.Shape(Shapes.Sided("M0 6 C14 -30 44 -48 88 -42 C78 -28 82 -12 86 4 C74 -6 62 -2 58 14 C48 2 36 6 32 20 C22 10 8 14 0 12 Z", side), skin, 6);
            cel.Line(Shapes.Sided("M4 2 Q40 -26 84 -38 M8 4 Q40 -8 58 10 M6 6 Q22 4 32 16", side), skin.Line().Fade(0.7f), 1.6f);
        });
        kit.AddBody(cel =>
        {
            // The ears go down before the fur. They reach to y -108, inside the body's outline, so
            // the fur covers their lower edge and no seam shows.
            cel.Shape("M-40 -108 Q-48 -142 -38 -158 Q-18 -146 -10 -130 Z M12 -130 Q22 -148 42 -158 Q50 -140 42 -108 Z", skin); // ears
            // their insides
            cel.Mark("M-36 -120 Q-40 -138 -34 -148 Q-24 -140 -18 -130 Z M20 -130 Q28 -142 38 -148 Q42 -136 38 -120 Z", accent);
            // The outline is kept because it serves twice: it is painted as the body, and it then
            // bounds the patch on the chest. That patch runs down to y -40 while the fur ends at
            // -46, so the overhang is cut off.
            var fur = Shapes.Svg("M-44 -92 C-46 -124 -24 -138 2 -138 C28 -138 48 -122 46 -92 C46 -62 28 -46 2 -46 C-24 -46 -44 -62 -44 -92 Z");
            cel.Shape(fur, skin, 8);
            // fur on the chest
            cel.Mark("M-18 -66 L-10 -76 L-4 -68 L4 -78 L12 -68 L20 -76 L28 -66 Q26 -40 4 -40 Q-18 -40 -18 -66 Z", belly, fur);
        });
        kit.AddFace(size: 1.1f, halfGap: 19, Maw.Fangs);
    }

    public static void Ghost(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(10, -104), limb: new(44, -82), crest: new(0, -150));
        // Only the leading arm is drawn, so AddPair is not used. Layer 25 is above the face on 20,
        // which puts the lantern in front of the sheet.
        puppet.Add("LimbLead", 25, (cel, _) =>
        {
            cel.Shape(Shapes.Band(new(-6, 0), new(8, 2), new(18, -2), new(26, -6), Shapes.Linear(9, 7)), skin); // sleeve
            cel.Line("M28 -6 V10", Palette.Coal, 2.4f); // handle
            // The light is centred on the lantern, whose box runs from x 17 to 39 and from y 9 to
            // 38. It is laid down first, or it would wash over the case.
            cel.Glow(28, 24, 34, accent, 0.8f);
            cel.Shape(Shapes.Box(17, 9, 22, 29, 6), Palette.Coal, 2); // lantern
            cel.Mark(Shapes.Box(20.5f, 14, 15, 19, 5), accent);
            cel.Mark("M28 17 Q34 25 28 31 Q22 25 28 17 Z", SKColors.White); // flame
        });
        kit.AddBody(cel =>
        {
            var sheet = Shapes.Svg("M-50 -64 C-56 -126 -28 -156 4 -154 C42 -152 58 -118 52 -64 C52 -42 58 -28 64 -18 C52 -14 44 -24 36 -12 C26 2 16 -14 6 -6 C-6 8 -18 -12 -28 -4 C-40 4 -46 -18 -66 -8 C-52 -26 -49 -44 -50 -64 Z");
            cel.Shape(sheet, skin, 9);
            // dark hole for the face
            cel.Shape("M-22 -102 C-22 -132 -4 -138 12 -138 C32 -138 44 -126 42 -102 C40 -80 26 -74 10 -74 C-8 -74 -22 -82 -22 -102 Z", belly, 0);
            // folds
            cel.Line("M-34 -60 Q-38 -34 -42 -18 M-8 -56 Q-10 -30 -8 -10 M22 -58 Q26 -34 24 -16", skin.Line().Fade(0.5f), 1.6f, sheet);
        });
        // The eyes are two lights in a dark hole, so they are painted here and not by AddFace. The
        // hole belongs to the body: it spans x -22 to 42, with its middle at 10, which is the x of
        // the face bone. Move one and the other must follow.
        puppet.Add("Face", 20, (cel, pose) =>
        {
            foreach (var x in new[] { -11f, 13 })
            {
                // Hurt and dizzy share one look, a cross for each eye. The continue then skips the
                // glow and both ovals, which would otherwise cover the cross.
                if (pose.Mood is Mood.Hurt or Mood.Dizzy)
                {
                    cel.Line(Shapes.Svg("M-6 -5 L6 5 M6 -5 L-6 5").Moved(x, 0), accent, 3.4f);
                    continue;
                }
                cel.Glow(x, 0, 17, accent, 0.7f);
                cel.Mark(Shapes.Oval(x, 0, 6.5f, 9), accent);
                cel.Mark(Shapes.Oval(x + 1, -2, 3, 5), SKColors.White);
            }
        });
    }

    public static void Jelly(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -96), limb: new(24, -66), crest: new(0, -150));
        // Each x of a tentacle is multiplied by side, so the two sides mirror each other. The
        // longest one ends 62 below the limb bone at y -66, which is y -4, just clear of the
        // ground.
        kit.AddPair("Limb", nearLayer: 3, leadLayer: 2, (cel, side) =>
        {
            // tentacles
            cel.Shape(Shapes.Band(new(0, 0), new(18 * side, 20), new(-14 * side, 38), new(8 * side, 62), Shapes.Linear(8, 2.6f)), belly);
            cel.Shape(Shapes.Band(new(-16 * side, 2), new(-2 * side, 22), new(-30 * side, 36), new(-12 * side, 54), Shapes.Linear(7, 2.6f)), belly);
            cel.Shape(Shapes.Band(new(20 * side, -4), new(40 * side, 16), new(18 * side, 30), new(38 * side, 46), Shapes.Linear(7, 2.6f)), belly);
        });
        kit.AddBody(cel =>
        {
            var dome = Shapes.Svg("M-60 -76 C-66 -130 -34 -154 2 -154 C40 -154 70 -128 64 -76 Q56 -60 46 -70 Q36 -56 24 -68 Q12 -54 0 -68 Q-12 -54 -24 -68 Q-36 -56 -44 -70 Q-54 -60 -60 -76 Z");
            cel.Shape(dome, skin, 10, belly);
            // shine
            cel.Mark("M-44 -98 C-42 -126 -24 -140 -4 -144 C-2 -138 -30 -126 -34 -96 C-36 -90 -44 -90 -44 -98 Z", SKColors.White.Fade(0.7f), dome);
            foreach (var (x, y) in new[] { (26f, -138f), (42, -122), (12, -144) }) // dots
                cel.Mark(Shapes.Oval(x, y, 4.4f, 4), accent, dome);
        });
        kit.AddFace(size: 1.05f, halfGap: 20, Maw.Pout, angry: false);
    }

    public static void Owl(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -106), limb: new(38, -88), foot: new(14, -22), crest: new(0, -142));
        kit.AddPair("Limb", nearLayer: 4, leadLayer: 3, (cel, side) =>
        {
            // Counting down paints the lowest, shortest and darkest feather first. On side 1, i =
            // 3 has its tip at (36, 44) with 0.42 of Bark mixed in, and i = 0 has it at (66, -10)
            // in plain skin colour, lying over the others. Counting up would bury the long
            // feather.
            for (var i = 3; i >= 0; i--) // feathers
                cel.Shape(Shapes.Band(new(-6 * side, 0), new(20 * side, -14 + i * 9), new(44 * side, -16 + i * 15), new((66 - i * 10) * side, -10 + i * 18), Shapes.Plume(13)),
                    skin.Mix(Palette.Bark, i * 0.14f), 5);
        });
        kit.AddPair("Foot", nearLayer: 5, leadLayer: 4, (cel, _) =>
        {
            foreach (var x in new[] { -6f, 1, 8 }) // claws
                cel.Shape(Shapes.Oval(x, -2, 4, 7), accent, 1.4f);
        });
        kit.AddBody(cel =>
        {
            cel.Shape("M-40 -118 Q-50 -144 -44 -160 Q-24 -150 -12 -134 Z M16 -134 Q30 -150 48 -158 Q54 -140 44 -116 Z", skin, 4); // ears
            var body = Shapes.Svg("M-48 -92 C-48 -128 -26 -140 2 -140 C32 -140 52 -126 50 -90 C50 -50 34 -22 2 -22 C-32 -22 -48 -52 -48 -92 Z");
            cel.Shape(body, skin, 9);
            cel.Mark(Shapes.Oval(4, -52, 32, 34), belly, body); // belly
            foreach (var (x, y) in new[] { (-12f, -66f), (6, -66), (22, -66), (-4, -52), (14, -52), (4, -38) }) // feathers on the belly
                cel.Line(Shapes.Svg("M-6 -3 Q0 5 6 -3").Moved(x, y), skin, 2.6f, body);
            // The rings must match the eyes from AddFace: the face bone is at x 8, and a half gap
            // of 17 at size 1.2 is about 20 to each side, which gives -12 and 28.
            cel.Shape(Shapes.Oval(-12, -104, 24, 25), belly, 3); // rings round the eyes
            cel.Shape(Shapes.Oval(28, -104, 22, 24), belly, 3);
        });
        kit.AddFace(size: 1.2f, halfGap: 17, Maw.None);
        puppet.Add("Face", 21, (cel, _) => cel.Shape("M-6 10 Q0 5 7 10 L0 25 Z", accent, 2)); // beak
    }

    /// <summary>A finch in a miner's helmet.</summary>
    public static void Finch(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(14, -94), limb: new(34, -84), foot: new(12, -42), crest: new(6, -124), tail: new(-40, -72));
        puppet.Add("Tail", 1, (cel, _) =>
        {
            // One feather outline is turned three ways about the tail bone. The middle angle, 12,
            // comes last, so that feather covers the roots of the outer two.
            foreach (var turn in new[] { -8f, 34, 12 }) // feathers
                cel.Shape(Shapes.Svg("M10 -6 C-10 -12 -34 -10 -46 0 C-34 10 -10 12 10 6 Z").Moved(0, 0, turn: turn), skin.Mix(Palette.Teal, 0.5f), 4);
        });
        kit.AddPair("Limb", nearLayer: 14, leadLayer: 3, (cel, side) =>
        {
            // The count runs down so that the long top feather is painted over the rest. From
            // first to last the tips go from x 28 to 46, and the share of Teal falls from 0.6 to
            // 0.2.
            for (var i = 2; i >= 0; i--) // feathers
                cel.Shape(Shapes.Band(new(-8 * side, 0), new(12 * side, -10 + i * 9), new(28 * side, -12 + i * 14), new((46 - i * 9) * side, -8 + i * 16), Shapes.Plume(11)),
                    skin.Mix(Palette.Teal, 0.2f + i * 0.2f), 4);
        });
        kit.AddPair("Foot", nearLayer: 5, leadLayer: 4, (cel, _) =>
        {
            foreach (var x in new[] { -6f, 1, 8 }) // claws
                cel.Shape(Shapes.Oval(x, -2, 3.6f, 6), Palette.Coral, 1.4f);
        });
        kit.AddBody(cel =>
        {
            var down = Shapes.Svg("M-46 -84 C-46 -118 -24 -132 4 -132 C32 -132 52 -114 52 -84 C52 -56 32 -40 4 -40 C-26 -40 -46 -56 -46 -84 Z");
            cel.Shape(down, skin, 10);
            cel.Mark(Shapes.Oval(12, -52, 28, 20), belly, down); // belly
        });
        kit.AddFace(size: 1, halfGap: 17, Maw.None);
        puppet.Add("Face", 21, (cel, _) =>
        {
            cel.Shape("M-8 9 Q6 2 24 14 Q6 20 -6 18 Z", Palette.Coral, 2.4f); // beak
            cel.Line("M-5 14 Q8 16 21 14", Palette.Coral.Line(), 1.8f);
        });
        // The helmet is on layer 25, above the beak on 21. The glow comes after the shell, which
        // it lights up, and before the two hexagons, which it would otherwise veil.
        puppet.Add("Crest", 25, (cel, _) =>
        {
            cel.Shape("M-40 14 C-40 -16 -20 -26 0 -26 C22 -26 42 -14 42 12 Q0 0 -40 14 Z", accent, 7); // helmet
            cel.Shape("M-47 15 Q0 -5 54 12 L52 21 Q0 5 -45 24 Z", accent, 2); // brim
            cel.Glow(16, -9, 44, Palette.Lemon, 0.9f);
            cel.Shape(Shapes.Hexagon(16, -9, 25, 2), Palette.Slate, 2); // lamp
            cel.Mark(Shapes.Hexagon(16, -9, 17, 2), Palette.Snow);
        });
    }

    public static void Moth(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -106), limb: new(14, -84), crest: new(4, -134));
        kit.AddPair("Limb", nearLayer: 3, leadLayer: 2, (cel, side) =>
        {
            cel.Shape(Shapes.Sided("M0 6 C20 4 56 18 58 42 C50 60 18 44 0 16 Z", side), belly, 5); // lower wing
            // The upper wing is stored because the eyespot and the border are bounded by it. The
            // eyespot's ovals lie one on another with half widths of 14, 8 and 2.6; the white one
            // sits 3 units further out and up, as a glint.
            var wing = Shapes.Sided("M0 4 C10 -44 58 -72 88 -50 C96 -26 72 6 0 12 Z", side);
            cel.Shape(wing, accent, 8);
            cel.Mark(Shapes.Oval(58 * side, -34, 14, 13), skin, wing); // eyespot
            cel.Mark(Shapes.Oval(58 * side, -34, 8, 7.4f), Palette.Ink, wing);
            cel.Mark(Shapes.Oval(61 * side, -37, 2.6f, 2.6f), SKColors.White, wing);
            cel.Line(Shapes.Sided("M84 -52 Q92 -24 62 0", side), belly, 4, wing); // border
        });
        puppet.Add("Crest", 12, (cel, _) =>
        {
            foreach (var side in new[] { -1, 1 })
            {
                cel.Line(Shapes.Sided("M8 8 C16 -10 26 -22 42 -24", side), belly, 3.4f); // feeler
                // On side 1 the hairs start at (14, -4), then (20, -8.4), and the last at (38,
                // -21.6), close to the feeler's end at (42, -24). The path is text, so it needs
                // decimal points: in a culture with decimal commas, -8.4 would come out as -8,4,
                // which path syntax reads as two numbers. Invariant prevents that.
                for (var i = 0; i < 5; i++) // its hairs
                    cel.Line(Shapes.Svg(FormattableString.Invariant($"M{(14 + i * 6) * side} {-4 - i * 4.4f} l{7 * side} -1")), belly, 2.6f);
            }
        });
        // The head is part of the body piece, so its centre at (4, -104) must be kept in step with
        // the face bone at (8, -106). Abdomen, rings, fluff and head are painted from back to
        // front, each one hiding where the last begins.
        kit.AddBody(cel =>
        {
            cel.Shape(Shapes.Band(new(0, -80), new(-8, -60), new(-4, -44), new(-16, -26), Shapes.Linear(20, 8)), belly, 6); // abdomen
            cel.Line("M-18 -58 L8 -54 M-18 -46 L4 -42 M-18 -36 L-2 -33", belly.Light(), 3); // rings
            var fluff = Shapes.Star(0, -72, 34, 26, 11, turn: 0, round: 5);
            cel.Shape(fluff, skin, 6);
            cel.Shape(Shapes.Oval(4, -104, 35, 31), skin, 7); // head
        });
        kit.AddFace(size: 1.14f, halfGap: 17, Maw.Pout, angry: false);
    }

    public static void Dragonfly(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(38, -90), limb: new(0, -100), tail: new(-20, -82));
        kit.AddPair("Limb", nearLayer: 3, leadLayer: 2, (cel, side) =>
        {
            // both pairs grow from the same point and fan out
            (float Turn, float Size)[] wings = side > 0 ? [(8, 0.86f), (44, 1)] : [(-34, 0.86f), (0, 1)];
            // The outline points upwards, and a positive angle leans it to the right, so the two
            // pairs fan out over -34, 0, 8 and 44 degrees. These angles stand in for mirroring. In
            // each pair the full-size wing comes second and overlaps the smaller one. Wing and
            // veins take the same size and turn, or they would drift apart.
            foreach (var (turn, size) in wings)
            {
                var wing = Shapes.Svg("M4 6 C-14 -16 -28 -64 -16 -84 C2 -92 14 -40 10 4 Z").Moved(0, 0, size, turn);
                cel.Shape(wing, accent, 5);
                // veins
                cel.Line(Shapes.Svg("M4 2 Q-8 -34 -8 -74 M5 -10 Q6 -40 0 -64").Moved(0, 0, size, turn), accent.Line().Fade(0.45f), 1.6f, wing);
            }
        });
        puppet.Add("Tail", 6, (cel, _) =>
        {
            // The tail curls up at its far end: from the bone at (-20, -82), the tip at (-84, -30)
            // comes to (-104, -112). The rings are longer than the tail is thick and are cut to
            // its outline.
            var tail = Shapes.Band(new(8, 0), new(-36, 8), new(-62, 2), new(-84, -30), Shapes.Linear(12, 7));
            cel.Shape(tail, skin, 5);
            cel.Line("M-14 -12 L-18 20 M-32 -12 L-36 20 M-50 -14 L-52 18 M-58 -22 L-74 10 M-66 -30 L-90 -6", belly, 6, tail); // rings
        });
        kit.AddBody(cel =>
        {
            cel.Shape("M-30 -88 C-28 -112 0 -116 18 -108 C34 -98 34 -70 14 -62 C-8 -56 -30 -66 -30 -88 Z", skin, 7); // chest
            cel.Line("M4 -58 Q0 -46 8 -38 M16 -62 Q16 -48 24 -42", Palette.Ink, 3.4f); // legs
        });
        // Layer 18 keeps the head below the features that AddFace adds. The big eyes are painted
        // before the head, which covers their lower parts: they reach up to y -37, the head only
        // to -28.
        puppet.Add("Face", 18, (cel, _) =>
        {
            foreach (var x in new[] { -21f, 26 }) // eyes of an insect, above those of the face
            {
                cel.Shape(Shapes.Oval(x, -16, 19, 21), belly, 5);
                cel.Mark(Shapes.Oval(x - 4, -26, 6, 5), SKColors.White.Fade(0.7f));
            }
            cel.Shape("M-27 0 C-28 -22 -12 -28 3 -28 C20 -28 32 -20 31 0 C30 22 16 29 2 29 C-14 29 -26 20 -27 0 Z", skin, 6); // head
        });
        kit.AddFace(size: 1.04f, halfGap: 15, Maw.Shout);
    }

    /// <summary>A paper kite that has torn itself loose.</summary>
    public static void Kite(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(4, -112), limb: new(54, -112), tail: new(0, -44));
        puppet.Add("Tail", 2, (cel, _) =>
        {
            cel.OutlinedLine(Shapes.Svg("M0 -4 C-4 20 -30 8 -38 22 C-44 34 -64 30 -74 20"), Palette.Cream, 3, Palette.Ink, 6); // string
            // The last bow sits on the end point of the string, (-74, 20). The positions are plain
            // numbers, not taken from the curve, so a new curve needs new positions here.
            foreach (var (x, y, turn) in new[] { (-12f, 12f, 30f), (-40, 24, -30), (-74, 20, 20) }) // bows
                cel.Shape(Shapes.Svg("M0 0 L-14 -10 V10 Z M0 0 L14 -10 V10 Z").Moved(x, y, turn: turn), accent, 2);
        });
        kit.AddPair("Limb", nearLayer: 8, leadLayer: 7, (cel, side) =>
        {
            // Mirroring the strip leaves the angle as it is, so the turn is multiplied by side as
            // well: -24 for the top strip on one side becomes 24 on the other, and both tilt
            // alike.
            foreach (var (y, turn, color) in new[] { (0f, -24f, accent), (2, 4, belly), (4, 32, accent) }) // strips of paper
                cel.Shape(Shapes.Sided("M-4 -5 C10 -12 20 4 36 -4 L32 4 L37 10 C22 14 10 2 -4 6 Z", side).Moved(0, y, 0.86f, turn * side), color, 2);
        });
        kit.AddBody(cel =>
        {
            // The marks below are cut to this sheet. The second colour reaches out to x 70 and
            // -66, against corners at 64 and -60, so no bare strip is left along the edge.
            var paper = Shapes.Polygon(7, new(2, -178), new(64, -114), new(2, -36), new(-60, -114));
            cel.Shape(paper, skin, 0);
            cel.Mark("M2 -180 L70 -114 H2 Z M2 -30 L-66 -114 H2 Z", belly, paper); // second colour
            cel.Line("M2 -180 V-30 M-66 -114 H70", skin.Line().Fade(0.55f), 3, paper); // sticks
            cel.Mark("M-60 -114 L2 -36 L64 -114 L52 -114 L2 -52 L-48 -114 Z", skin.Shade().Fade(0.4f), paper); // shaded lower edge
            cel.Shape(Shapes.Oval(4, -110, 37, 33), Palette.Cream, 4); // face
        });
        kit.AddFace(size: 1.06f, halfGap: 16, Maw.Fangs);
    }

    /// <summary>A hot-air balloon with sandbags for fists.</summary>
    public static void Balloon(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -118), limb: new(27, -34));
        // The sandbags hang beside the basket on layer 6: the near one on 16 lies in front of it,
        // the other on 3 behind it.
        kit.AddPair("Limb", nearLayer: 16, leadLayer: 3, (cel, side) =>
        {
            cel.Line(Shapes.Sided("M-2 -6 L10 8", side), Palette.Ink, 3.4f); // rope
            cel.Shape(Shapes.Sided("M4 6 L16 6 C28 18 26 34 12 34 C-2 34 -4 18 4 6 Z", side), Palette.Sand, 4); // sandbag
            cel.Line(Shapes.Sided("M3 9 H17", side), accent, 4);
        });
        puppet.Add("Body", 6, (cel, _) =>
        {
            // The cloth ends at y -68 and the basket's rim starts at -46; ropes and flame bridge
            // that gap. The flame's foot at -40 is hidden by the basket and rim, which are painted
            // after it.
            cel.Line("M-28 -74 L-18 -40 M32 -74 L22 -40 M-8 -66 L-6 -40 M12 -66 L10 -40", Palette.Ink, 3); // ropes
            cel.Glow(2, -52, 26, Palette.Amber, 0.9f);
            cel.Mark("M2 -40 C-10 -48 -4 -58 2 -66 C8 -58 14 -48 2 -40 Z", Palette.Amber); // flame
            var basket = Shapes.Svg("M-26 -42 H30 L24 -8 Q2 -2 -20 -8 Z");
            cel.Shape(basket, Palette.Tan, 5);
            cel.Line("M-28 -26 H32 M-26 -15 H30 M-10 -42 L-8 -4 M14 -42 L12 -4", Palette.Tan.Line().Fade(0.6f), 2, basket); // wickerwork
            cel.Shape(Shapes.Box(-30, -46, 64, 9, 4), Palette.Bark, 2); // rim
        });
        kit.AddBody(cel =>
        {
            var cloth = Shapes.Svg("M2 -184 C48 -184 72 -150 68 -116 C64 -92 46 -82 36 -68 H-32 C-42 -82 -60 -92 -64 -116 C-68 -150 -44 -184 2 -184 Z");
            cel.Shape(cloth, skin, 11);
            // stripes
            cel.Mark("M2 -184 C-56 -176 -66 -112 -27 -68 H-18 C-42 -112 -38 -170 2 -184 Z M2 -184 C60 -176 70 -112 31 -68 H22 C46 -112 42 -170 2 -184 Z", belly, cloth);
            // shine
            cel.Mark("M-50 -130 C-48 -156 -34 -170 -20 -174 C-32 -162 -38 -148 -40 -128 C-41 -120 -50 -122 -50 -130 Z", SKColors.White.Fade(0.6f), cloth);
            cel.Shape("M-36 -76 Q2 -64 40 -76 L37 -62 L26 -68 L14 -58 L2 -66 L-10 -58 L-22 -68 L-33 -62 Z", accent, 2); // jagged hem
            // The patch and its stitches are both drawn about (0, 0) and get the same move and
            // turn, so the two calls must change together.
            cel.Shape(Shapes.Svg("M-10 -9 H10 V9 H-10 Z").Moved(40, -154, turn: 24), accent, 1); // patch
            // its stitches
            cel.Line(Shapes.Svg("M-10 -12 V-6 M0 -12 V-6 M10 -12 V-6 M-10 6 V12 M0 6 V12 M10 6 V12").Moved(40, -154, turn: 24), Palette.Ink, 1.8f);
        });
        kit.AddFace(size: 1.08f, halfGap: 20, Maw.Pout);
    }

    /// <summary>A storm petrel in a sailor's rain hat.</summary>
    public static void Petrel(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(14, -104), limb: new(34, -84), foot: new(12, -30), tail: new(-36, -58));
        puppet.Add("Tail", 2, (cel, _) => cel.Shape("M14 -12 L-26 -6 L-18 4 L-30 14 L12 14 Z", skin, 4));
        kit.AddPair("Limb", nearLayer: 4, leadLayer: 3, (cel, side) =>
        {
            var wing = Shapes.Sided("M-8 -4 C16 -34 48 -42 94 -36 C84 -26 74 -20 66 -18 C60 -8 50 -4 42 -2 C34 8 22 12 14 12 C4 16 -6 14 -8 -4 Z", side);
            cel.Shape(wing, skin, 6);
            cel.Line(Shapes.Sided("M10 6 Q40 -14 66 -18 M26 -16 Q54 -28 82 -32", side), belly.Fade(0.8f), 3, wing); // feathers
        });
        kit.AddPair("Foot", nearLayer: 5, leadLayer: 4, (cel, _) => cel.Shape("M-5 -10 H3 L12 4 L4 2 L0 7 L-5 2 L-10 4 Z", Palette.Coral, 1.6f));
        kit.AddBody(cel =>
        {
            var body = Shapes.Svg("M-46 -86 C-48 -120 -22 -138 6 -138 C36 -138 54 -118 52 -88 C50 -52 32 -32 4 -32 C-26 -32 -44 -54 -46 -86 Z");
            cel.Shape(body, skin, 9);
            // belly
            cel.Mark("M-24 -72 C-14 -88 0 -78 12 -82 C30 -86 46 -78 54 -84 C50 -48 34 -26 4 -26 C-18 -28 -30 -48 -24 -72 Z", belly, body);
        });
        kit.AddFace(size: 1.04f, halfGap: 17, Maw.None);
        puppet.Add("Face", 21, (cel, _) =>
        {
            cel.Shape("M-8 8 C0 0 22 0 34 12 C38 18 36 26 30 28 C26 20 10 24 -4 18 Z", Palette.Coral, 3); // beak
            cel.Line("M-2 14 Q14 12 28 18", Palette.Coral.Line(), 2);
        });
        // No crest bone is set for this bird, so the hat hangs on the face bone like the beak.
        // Layer 23 lays it over the beak on 21, and the brim comes last to cover the hat's lower
        // edge.
        puppet.Add("Face", 23, (cel, _) =>
        {
            cel.Shape("M-36 -12 C-36 -44 -18 -54 0 -54 C22 -54 36 -40 36 -16 Q0 -30 -36 -12 Z", accent, 6); // hat
            cel.Line("M0 -54 Q-8 -38 -6 -24 M0 -54 Q14 -40 16 -22", accent.Line().Fade(0.55f), 2); // seams
            cel.Shape("M-66 6 C-56 -16 -30 -30 0 -30 C24 -30 42 -24 50 -12 Q26 -20 0 -18 C-26 -16 -44 -4 -66 6 Z", accent, 3); // brim
        });
    }

    /// <summary>A flying fish from Mirror Marsh.</summary>
    public static void Fish(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(30, -90), limb: new(6, -66), crest: new(-6, -128), tail: new(-52, -84));
        puppet.Add("Tail", 3, (cel, _) =>
        {
            // tail fin, and its rays
            cel.Shape("M6 0 C-16 -10 -28 -38 -50 -40 C-42 -22 -44 -8 -34 0 C-44 10 -42 26 -48 42 C-26 38 -14 12 6 0 Z", accent, 6);
            cel.Line("M-4 -4 Q-24 -18 -38 -30 M-4 4 Q-24 18 -36 32", accent.Line().Fade(0.5f), 1.8f);
        });
        kit.AddPair("Limb", nearLayer: 14, leadLayer: 2, (cel, _) => cel.Shape("M-8 0 C6 8 8 28 -6 44 C-24 36 -26 12 -8 0 Z", accent, 4)); // fin below the body
        kit.AddBody(cel =>
        {
            cel.Shape("M-34 -116 C-22 -150 18 -154 34 -140 C22 -132 20 -122 20 -112 Z", accent, 5); // fin on the back
            var body = Shapes.Svg("M-60 -84 C-44 -122 -8 -126 18 -124 C56 -120 72 -98 72 -84 C72 -66 52 -46 16 -46 C-14 -44 -46 -52 -60 -84 Z");
            cel.Shape(body, skin, 9, belly);
            // Remainder and whole-number division put seven scales into rows of four: i = 3 ends
            // the first row at (4, -92), i = 4 starts the second at (-38, -76), and i = 6 ends it
            // at (-10, -76).
            for (var i = 0; i < 7; i++) // scales
                cel.Line(Shapes.Svg("M-7 -7 Q4 0 -7 7").Moved(-38 + i % 4 * 14, -92 + i / 4 * 16), SKColors.White.Fade(0.85f), 2.4f, body);
            cel.Mark("M-30 -108 C-10 -120 20 -120 40 -112 C20 -112 -6 -108 -24 -98 Z", SKColors.White.Fade(0.7f), body); // shine
        });
        kit.AddFace(size: 0.94f, halfGap: 15, Maw.Pout, angry: false);
    }

    public static void Bee(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(36, -88), limb: new(4, -104), tail: new(-60, -76));
        kit.AddPair("Limb", nearLayer: 3, leadLayer: 2, (cel, side) =>
        {
            var turn = side > 0 ? 34 : 0; // or the near wing would hide the far one
            var wing = Shapes.Svg("M0 6 C-34 -8 -58 -46 -34 -62 C-10 -74 14 -34 6 6 Z").Moved(0, 0, turn: turn);
            cel.Shape(wing, accent, 5);
            // veins
            cel.Line(Shapes.Svg("M0 2 Q-18 -22 -28 -50 M0 0 Q-6 -24 -12 -44").Moved(0, 0, turn: turn), accent.Line().Fade(0.45f), 1.6f, wing);
        });
        puppet.Add("Tail", 4, (cel, _) => cel.Shape("M8 -9 L-20 3 L8 9 Z", belly, 2)); // sting
        kit.AddBody(cel =>
        {
            var back = Shapes.Svg("M-66 -76 C-62 -112 -18 -122 10 -112 C34 -100 34 -60 12 -48 C-16 -36 -62 -44 -66 -76 Z");
            cel.Shape(back, skin, 9);
            cel.Line("M-42 -122 Q-54 -78 -40 -34 M-16 -124 Q-28 -78 -14 -34", belly, 13, back); // stripes
            cel.Shape(Shapes.Star(14, -80, 35, 27, 12, turn: 0, round: 4), Palette.Cream, 5); // fluffy collar
        });
        puppet.Add("Face", 18, (cel, _) =>
        {
            // For x = -10 the feeler runs from (-10, -24) to (3, -44), with its knob at (4, -44).
            // The lower ends lie inside the head, which is painted afterwards and hides the joint.
            // Invariant keeps decimal commas out of the path text if x is ever given a fraction.
            foreach (var x in new[] { -10f, 16 }) // feelers
            {
                cel.Line(Shapes.Svg(FormattableString.Invariant($"M{x} -24 Q{x + 2} -40 {x + 13} -44")), belly, 4);
                cel.Shape(Shapes.Oval(x + 14, -44, 5, 5), belly, 1);
            }
            cel.Shape(Shapes.Oval(2, 0, 35, 31), skin, 7); // head
        });
        kit.AddFace(size: 1.02f, halfGap: 17, Maw.Pout);
    }

    public static void Vulture(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(40, -128), limb: new(14, -94), tail: new(-34, -66));
        kit.AddPair("Limb", nearLayer: 2, leadLayer: 1, (cel, side) =>
        {
            var wing = Shapes.Sided("M0 8 C10 -36 50 -60 96 -52 L86 -38 L102 -30 L86 -20 L94 -6 L76 -6 L78 10 L60 4 L56 20 L38 12 C24 20 8 18 0 14 Z", side);
            cel.Shape(wing, skin, 6);
            // bright feathers
            cel.Mark(Shapes.Sided("M0 0 C14 -30 46 -46 78 -44 C54 -30 30 -16 22 8 L0 14 Z", side), skin.Light().Fade(0.5f), wing);
        });
        puppet.Add("Tail", 3, (cel, _) => cel.Shape("M18 -12 L-30 -8 L-22 2 L-36 10 L-22 16 L-26 28 L16 18 Z", skin, 4));
        kit.AddBody(cel =>
        {
            // This bird has no foot bone, so the feet are part of the body piece and stay with it.
            // They are painted first, and the body covers their tops.
            foreach (var x in new[] { -10f, 12 }) // feet
                cel.Shape(Shapes.Svg("M-4 -12 H4 L5 0 L14 6 L5 7 L2 14 L-3 7 L-11 9 L-5 0 Z").Moved(x, -38), accent, 1.6f);
            // body
            cel.Shape("M-42 -74 C-42 -106 -14 -116 8 -112 C36 -106 46 -86 40 -62 C30 -36 -6 -34 -24 -44 C-36 -52 -42 -62 -42 -74 Z", skin, 8);
            // The neck has to end at the face bone: its last point (38, -126) is 2 units short of
            // (40, -128) both ways. The collar follows and hides where the neck leaves the body.
            cel.Shape(Shapes.Band(new(12, -92), new(34, -90), new(22, -116), new(38, -126), Shapes.Linear(13, 12)), belly, 4); // neck
            cel.Shape(Shapes.Star(17, -94, 32, 24, 11, turn: 0, round: 5), Palette.Cream, 5); // collar of feathers
        });
        puppet.Add("Face", 18, (cel, _) =>
        {
            // Hairs and beak come before the head, so that it covers their roots.
            cel.Line("M-8 -26 Q-14 -38 -22 -38 M0 -28 Q0 -42 -6 -48 M7 -27 Q12 -38 10 -46", Palette.Coal, 2.8f); // a few hairs
            cel.Shape("M20 -6 C44 -12 56 6 46 30 C42 18 34 14 18 16 Z", accent, 4); // beak
            cel.Shape("M-28 0 C-30 -22 -14 -31 4 -30 C22 -28 30 -14 28 2 C26 22 -24 24 -28 0 Z", belly, 6); // head
        });
        kit.AddFace(size: 0.88f, halfGap: 14, Maw.None);
    }
}
