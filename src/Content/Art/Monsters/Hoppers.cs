/*
 * Builds monsters that stand on the ground, such as a frog, a kettle and a snowman, one method
 * each. A method sets its bones and then registers pieces through the kit or straight on the
 * puppet; layer numbers place the pieces in front of or behind each other, while the order of
 * calls inside a callback settles what covers what. Body art counts y from the ground, negative
 * upwards, and pieces such as limbs, crest and face count from their bone. The methods share no
 * state. Cactus has a width function of its own, and Biter paints its face itself instead of
 * calling AddFace.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

public static class Hoppers
{
    public static void Slime(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(12, -40), crest: new(-4, -88));
        kit.AddBody(cel =>
        {
            var jelly = Shapes.Svg("M-70 -22 C-72 -44 -58 -50 -54 -62 C-48 -86 -26 -94 -4 -92 C22 -94 44 -88 50 -64 C54 -50 72 -46 72 -22 C74 -4 60 4 48 -2 C40 6 26 6 18 0 C8 7 -8 7 -16 0 C-26 7 -40 6 -46 -2 C-60 4 -70 -6 -70 -22 Z");
            cel.Shape(jelly, skin, 10, belly);
            // Each bubble is a centre and a radius, and its white glint is derived from them:
            // (-40, -26, 9) gives a spot of radius 2.7 at about (-37.3, -29.2), up and to the
            // right. The bubbles are cut to the jelly, so one near the edge cannot stick out.
            foreach (var (x, y, r) in new[] { (-40f, -26f, 9f), (50, -30, 7), (-28, -14, 5) }) // bubbles
            {
                cel.Mark(Shapes.Oval(x, y, r, r), accent, jelly);
                cel.Mark(Shapes.Oval(x + r * 0.3f, y - r * 0.35f, r * 0.3f, r * 0.3f), SKColors.White);
            }
            // shine
            cel.Mark("M-42 -58 C-40 -74 -26 -82 -10 -82 C-8 -76 -28 -72 -32 -56 C-34 -48 -43 -50 -42 -58 Z", SKColors.White.Fade(0.75f), jelly);
        });
        kit.AddFace(size: 1, halfGap: 20, Maw.Smile, angry: false);
    }

    public static void Mushroom(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(10, -40), limb: new(33, -44), foot: new(16, 0), crest: new(0, -140));
        kit.AddFeet(Palette.Bark, size: 0.9f);
        kit.AddPair("Limb", nearLayer: 8, leadLayer: 7, (cel, side) => cel.Shape(Shapes.Band(new(0, 0), new(10 * side, 6), new(18 * side, 12), new(20 * side, 24), Shapes.Linear(6, 8)), belly));
        kit.AddBody(cel =>
        {
            var stalk = Shapes.Svg("M-35 -72 C-42 -34 -46 -12 -30 -5 H32 C46 -12 42 -34 36 -72 Z");
            cel.Shape(stalk, belly);
            var cap = Shapes.Svg("M-78 -66 C-82 -118 -38 -150 2 -150 C44 -150 84 -116 78 -66 C52 -48 -50 -48 -78 -66 Z");
            // The shadow has to come between the two shapes: after the stalk that it falls on, and
            // before the cap, which then covers all of it but the part shifted down by 7.
            cel.CastShadow(cap, 0, 7, stalk, belly);
            cel.Shape(cap, skin, 11);
            foreach (var (x, y, r) in new[] { (-44f, -92f, 14f), (4, -120, 17), (46, -88, 12), (-10, -74, 8), (-24, -134, 7) }) // dots
                cel.Mark(Shapes.Oval(x, y, r, r * 0.86f), accent, cap);
        });
        kit.AddFace(size: 0.92f, halfGap: 17, Maw.Pout);
    }

    public static void Cactus(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -82), limb: new(34, -76), foot: new(14, 0), crest: new(0, -140));
        kit.AddFeet(Palette.Forest, size: 0.85f);
        kit.AddPair("Limb", nearLayer: 4, leadLayer: 3, (cel, side) =>
        {
            // ArmWidth gives the width along the arm, from 0 at the shoulder to 1 at the tip. The
            // points are multiplied by side and the spines go through Sided with the same side, so
            // the two stay together.
            var arm = Shapes.Band(new(-4 * side, 0), new(26 * side, 10), new(30 * side, -6), new(27 * side, -38), ArmWidth);
            cel.Shape(arm, skin, 5);
            cel.Line(Shapes.Sided("M38 -26 L44 -28 M16 -14 L11 -18 M34 0 L40 4", side), Palette.Cream, 2); // spines
        });
        kit.AddBody(cel =>
        {
            // The ribs and the trunk's edge share this outline. The middle rib is broken between y
            // -112 and -36, which leaves room for the face at -82.
            var trunk = Shapes.Svg("M-32 -8 C-46 -44 -46 -138 1 -142 C48 -138 48 -44 34 -8 Q2 2 -32 -8 Z");
            cel.Shape(trunk, skin, 8);
            // ribs
            cel.Line("M-20 -8 Q-30 -70 -16 -132 M22 -8 Q32 -70 18 -132 M1 -36 V0 M1 -140 V-112", skin.Shade().Fade(0.9f), 3.4f, trunk);
            // spines
            foreach (var (x, y) in new[] { (-34f, -40f), (-38, -70), (-36, -102), (38, -44), (41, -100), (-2, -122), (8, -24), (-12, -28) })
                cel.Line(Shapes.Svg("M-3 -2 L0 0 L3 -2 M0 0 V-5").Moved(x, y), Palette.Cream, 1.8f);
        });
        kit.AddFace(size: 1, halfGap: 18, Maw.Shout);

        // The arm has the same width up to its round end.
        static float ArmWidth(float t)
        {
            if (t <= 0.86f)
                return 11;
            // The last 0.14 of the arm follows a quarter of a circle: at t = 0.93 the fraction is
            // 0.5 and the width 11 * sqrt(0.75), about 9.5; at t = 1 it is 0, which closes the
            // end. Rounding could push the fraction a little above 1, and the square root of a
            // negative number is NaN, so Max stops at 0.
            return 11 * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((t - 0.86f) / 0.14f, 2)));
        }
    }

    /// <summary>A potted flower with teeth.</summary>
    public static void Biter(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(14, -104), limb: new(20, -54), crest: new(0, -150));
        kit.AddPair("Limb", nearLayer: 5, leadLayer: 4, (cel, side) =>
        {
            var leaf = Shapes.Sided("M0 2 C14 -22 42 -24 62 -6 C46 12 18 14 0 2 Z", side);
            cel.Shape(leaf, belly, 5);
            cel.Line(Shapes.Sided("M4 0 Q28 -8 54 -5", side), belly.Line(), 1.6f, leaf); // vein
        });
        // The plant is stacked by layers: stalk on 3, leaves on 4 and 5, pot on 6. The stalk
        // starts at y -40, below the top of the pot at -48, so its foot is hidden.
        puppet.Add("Root", 6, (cel, _) =>
        {
            cel.Shape("M-34 -40 H34 L26 0 Q0 4 -26 0 Z", Palette.Coral, 7); // flowerpot
            cel.Shape(Shapes.Box(-39, -48, 78, 14, 5), Palette.Coral, 4);
        });
        // stalk
        puppet.Add("Body", 3, (cel, _) => cel.Shape(Shapes.Band(new(0, -40), new(-14, -60), new(-6, -76), new(4, -90), Shapes.Linear(8, 7)), belly));
        // Petals, middle and features share one callback, so the order of calls, not a layer,
        // keeps the features on top. MonsterFace.Draw needs the mood, which comes from the pose
        // passed to this callback.
        puppet.Add("Face", 18, (cel, pose) =>
        {
            // Nine petals, 40 degrees apart, make a full ring from 8 to 328 degrees. The disc
            // painted after the loop covers the point where they meet.
            for (var i = 0; i < 9; i++) // petals
                cel.Shape(Shapes.Svg("M0 0 C-20 -16 -18 -58 0 -62 C18 -58 20 -16 0 0 Z").Moved(0, 0, turn: i * 40 + 8),
                    i % 2 == 0 ? skin : skin.Mix(SKColors.White, 0.25f), 5);
            cel.Shape(Shapes.Oval(0, 0, 38, 36), accent, 7); // middle of the flower
            MonsterFace.Draw(cel, who, pose.Mood, size: 1, halfGap: 17, Maw.Teeth, angry: true);
        });
    }

    public static void Frog(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(6, -82), limb: new(44, -26), foot: new(34, 0), crest: new(4, -92));
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, side) =>
        {
            cel.Shape(Shapes.Sided("M-18 -34 C0 -44 22 -30 20 -10 L30 0 H-10 C-24 -6 -28 -26 -18 -34 Z", side), skin, 5); // leg
            foreach (var x in new[] { 4f, 16, 28 }) // toes
                cel.Shape(Shapes.Oval(x * side, -3, 6, 4.6f), belly, 1.4f);
        });
        kit.AddBody(cel =>
        {
            // The body is painted over the lower halves of the bulges. They must stay under the
            // eyes from AddFace: the face bone is at x 6, and a half gap of 27 at size 1.12 is
            // about 30, which gives roughly -24 and 36.
            cel.Shape(Shapes.Oval(-24, -80, 21, 20), skin, 5); // bulges round the eyes
            cel.Shape(Shapes.Oval(34, -80, 19, 19), skin, 5);
            var body = Shapes.Svg("M-58 -20 C-66 -62 -38 -80 2 -80 C42 -80 70 -62 62 -20 Q44 0 2 0 Q-40 0 -58 -20 Z");
            cel.Shape(body, skin, 9);
            cel.Mark("M-40 -34 Q4 -14 48 -34 Q50 2 4 2 Q-42 2 -40 -34 Z", belly, body); // belly
            // The callback of AddBody gets no pose, so this mouth looks the same in every mood.
            // Maw.None below leaves it as the only one.
            cel.Line("M-44 -46 Q4 -24 52 -46", Palette.Ink.Fade(0.8f), 3.4f, body); // mouth
            foreach (var (x, y, r) in new[] { (-44f, -60f, 6f), (-30, -68, 4), (52, -60, 5) }) // spots
                cel.Mark(Shapes.Oval(x, y, r, r * 0.8f), skin.Shade(), body);
            cel.Mark(Shapes.Oval(-34, -42, 7, 4.4f), accent.Fade(0.6f), body); // blush
            cel.Mark(Shapes.Oval(42, -42, 6, 4.4f), accent.Fade(0.6f), body);
        });
        kit.AddFace(size: 1.12f, halfGap: 27, Maw.None, angry: false);
    }

    public static void Kettle(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(2, -54), foot: new(18, 0), crest: new(0, -98));
        kit.AddFeet(accent, size: 0.8f);
        kit.AddBody(cel =>
        {
            // This thick stroke in the line colour lies under the filled handle and shows round it
            // as an outline. Handle and spout come before the pot, which hides where they join it.
            cel.Line("M-40 -84 C-92 -96 -92 -28 -44 -30", accent.Line(), 15); // handle
            cel.Shape(Shapes.Svg("M-40 -90 C-100 -104 -100 -20 -42 -24 L-42 -34 C-86 -32 -86 -88 -42 -78 Z"), accent, 4);
            cel.Shape("M36 -34 C64 -34 58 -74 74 -92 L68 -98 L100 -102 L94 -86 C84 -76 88 -20 40 -14 Z", skin, 6); // spout
            var pot = Shapes.Svg("M-54 -44 C-56 -82 -34 -98 0 -98 C36 -98 58 -82 56 -44 C54 -14 34 -5 0 -5 C-34 -5 -52 -14 -54 -44 Z");
            cel.Shape(pot, skin, 11);
            foreach (var (x, y) in new[] { (-42f, -30f), (-28, -14), (-4, -10), (22, -14), (44, -30), (-44, -66), (47, -66) }) // dots
                cel.Mark(Shapes.Oval(x, y, 5, 5), belly, pot);
            // shine
            cel.Mark("M-42 -60 C-42 -78 -30 -88 -16 -89 C-24 -80 -30 -72 -32 -58 C-34 -50 -42 -52 -42 -60 Z", SKColors.White.Fade(0.7f), pot);
        });
        puppet.Add("Crest", 14, (cel, _) =>
        {
            cel.Shape("M-34 8 C-32 -10 -16 -16 0 -16 C16 -16 34 -10 36 8 Q0 16 -34 8 Z", skin, 4); // lid
            cel.Shape("M-40 4 Q0 14 42 4 L41 12 Q0 22 -39 12 Z", accent, 2); // its rim
            cel.Shape(Shapes.Oval(0, -22, 9, 8), accent, 2); // knob
        });
        kit.AddFace(size: 1.04f, halfGap: 19, Maw.Shout);
    }

    /// <summary>A glowing lump of coal.</summary>
    public static void Ember(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -46), limb: new(50, -36), foot: new(18, 0), crest: new(0, -84));
        kit.AddFeet(skin, size: 0.8f);
        // The flame reaches 16 below the crest bone at y -84, to -68, while the coal's top is at
        // -90. The low layer 4 puts that part behind the coal, so the fire seems to rise from it.
        puppet.Add("Crest", 4, (cel, _) =>
        {
            cel.Glow(0, -12, 56, accent, 0.7f);
            // flame, and its core
            cel.Shape("M-34 16 C-48 -10 -28 -16 -26 -40 C-12 -30 -10 -18 -4 -22 C-6 -44 6 -56 8 -66 C22 -50 18 -34 24 -26 C28 -32 30 -36 32 -42 C46 -22 42 4 30 16 Z", belly, 6);
            cel.Mark("M-16 14 C-22 -8 -8 -12 -4 -8 C-2 -22 4 -32 8 -38 C14 -24 22 -8 16 14 Z", accent);
        });
        kit.AddPair("Limb", nearLayer: 8, leadLayer: 7, (cel, side) => cel.Shape(Shapes.Oval(6 * side, 4, 11, 11), skin, 4));
        kit.AddBody(cel =>
        {
            // The bright top repeats three corners of this outline, (-34, -82), (0, -90) and (38,
            // -82), so they must be moved in both places.
            var lump = Shapes.Polygon(5, new(-54, -18), new(-58, -52), new(-34, -82), new(0, -90), new(38, -82), new(58, -50), new(52, -14), new(24, -2),
                new(-28, -2));
            cel.Shape(lump, skin, 9);
            // glowing cracks
            cel.Line("M-54 -34 L-38 -28 L-30 -10 M-30 -80 L-20 -68 M40 -78 L34 -64 L44 -54 M50 -24 L36 -20 L30 -6", accent, 3.4f, lump);
            cel.Mark("M-34 -82 L0 -90 L38 -82 L24 -76 L-20 -74 Z", skin.Light().Fade(0.6f), lump); // bright top
        });
        kit.AddFace(size: 1.08f, halfGap: 19, Maw.Fangs);
    }

    public static void Plum(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(10, -56), limb: new(52, -62), foot: new(16, 0), crest: new(0, -104));
        kit.AddFeet(Palette.Bark, size: 0.8f);
        kit.AddPair("Limb", nearLayer: 3, leadLayer: 2, (cel, side) =>
        {
            // The lowest feather is painted first. On side 1, i = 2 has its tip at (26, 6) with
            // 0.24 of the accent mixed in, and i = 0 has it at (38, -22) in plain Snow, over the
            // other two.
            for (var i = 2; i >= 0; i--) // feathers
                cel.Shape(Shapes.Band(new(-8 * side, 4), new(10 * side, -8 + i * 7), new(24 * side, -16 + i * 10), new((38 - i * 6) * side, -22 + i * 14), Shapes.Plume(9)),
                    Palette.Snow.Mix(accent, i * 0.12f), 3);
        });
        kit.AddBody(cel =>
        {
            var fruit = Shapes.Svg("M0 -104 C24 -116 62 -100 60 -54 C58 -18 34 -4 2 -4 C-32 -4 -58 -20 -58 -56 C-58 -100 -22 -116 0 -104 Z");
            cel.Shape(fruit, skin, 11);
            cel.Line("M0 -104 C-16 -82 -20 -40 -8 -4", skin.Line().Fade(0.6f), 2.6f, fruit); // seam
            // shine
            cel.Mark("M-46 -66 C-46 -88 -32 -98 -20 -98 C-28 -88 -34 -78 -36 -62 C-38 -54 -46 -56 -46 -66 Z", SKColors.White.Fade(0.6f), fruit);
            cel.Mark(Shapes.Oval(-18, -34, 9, 5), belly.Fade(0.8f), fruit); // blush
            cel.Mark(Shapes.Oval(42, -34, 8, 5), belly.Fade(0.8f), fruit);
        });
        kit.AddFace(size: 1.06f, halfGap: 19, Maw.Shout);
    }

    public static void Radish(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -62), limb: new(48, -54), foot: new(15, 0), crest: new(0, -98));
        kit.AddFeet(Palette.Bark, size: 0.8f);
        puppet.Add("Crest", 4, (cel, _) =>
        {
            // The outer leaves at -50 and 48 degrees go first; the larger inner ones at -18 and 16
            // then cover their roots, so the tuft is tallest in the middle.
            foreach (var (turn, size) in new[] { (-50f, 0.9f), (48, 0.95f), (-18, 1.15f), (16, 1.2f) }) // leaves
                cel.Shape(Shapes.Svg("M-4 12 C-5 -6 -17 -18 -13 -36 C-9 -50 9 -50 13 -36 C17 -18 5 -6 4 12 Z").Moved(0, 2, size, turn), accent, 4);
        });
        kit.AddPair("Limb", nearLayer: 8, leadLayer: 7, (cel, side) => cel.Shape(Shapes.Band(new(-6 * side, 0), new(10 * side, 2), new(18 * side, 8), new(22 * side, 20), Shapes.Linear(6, 7)), skin));
        kit.AddBody(cel =>
        {
            var root = Shapes.Svg("M0 -104 C42 -110 62 -84 56 -54 C50 -22 24 -8 4 -2 C-22 -8 -50 -24 -55 -54 C-60 -84 -40 -110 0 -104 Z");
            cel.Shape(root, skin, 10);
            // The patch runs down to y 10 and out to 60 on both sides, well past the root. Cut to
            // the outline, only its zigzag upper edge matters.
            cel.Mark("M-60 -30 L-42 -22 L-28 -34 L-10 -20 L8 -32 L24 -20 L40 -33 L60 -26 V10 H-60 Z", belly, root); // bright tip
            // shine
            cel.Mark("M-44 -66 C-44 -86 -32 -96 -18 -97 C-27 -88 -33 -78 -34 -63 C-36 -55 -44 -57 -44 -66 Z", SKColors.White.Fade(0.6f), root);
        });
        kit.AddFace(size: 1, halfGap: 18, Maw.Shout);
    }

    public static void Thistle(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -50), limb: new(40, -46), foot: new(14, 0), crest: new(2, -84));
        kit.AddFeet(Palette.Forest, size: 0.8f);
        puppet.Add("Crest", 4, (cel, _) =>
        {
            for (var i = 0; i < 9; i++) // petals, from the sides to the middle, which lies over them
            {
                // The sides alternate while the angle shrinks: i = 0 gives -72 degrees, i = 1
                // gives 63, i = 2 gives -54, and i = 8 stands upright at 0. The size grows
                // meanwhile from 0.92 to 1.08, so the last petal is also the tallest.
                var side = i % 2 == 0 ? -1 : 1;
                var turn = side * (8 - i) * 9f;
                var color = i % 3 == 0 ? accent.Lighter(0.25f) : accent;
                cel.Shape(Shapes.Svg("M-8 14 L-7 -44 L0 -60 L7 -44 L8 14 Z").Moved(0, 0, 0.92f + i * 0.02f, turn), color, 3);
            }
        });
        kit.AddPair("Limb", nearLayer: 8, leadLayer: 7, (cel, side) => cel.Shape(Shapes.Sided("M0 5 L10 -10 L22 -6 L30 -20 L40 -10 L56 -18 L46 2 L30 4 L20 12 Z", side), belly, 4));
        kit.AddBody(cel =>
        {
            // Star and bulb share the centre (2, -46). The thorns reach out to 57 and the bulb to
            // 45 sideways, so about 12 units of thorn show there; a bigger bulb would shorten
            // them.
            cel.Shape(Shapes.Star(2, -46, 57, 45, 15, round: 1), skin, 6); // thorns
            var bulb = Shapes.Oval(2, -46, 45, 43);
            cel.Shape(bulb, skin, 9);
            // scales
            foreach (var (x, y) in new[] { (-30f, -72f), (-10, -80), (12, -80), (32, -72), (-34, -24), (38, -24), (-14, -12), (16, -12) })
                cel.Line(Shapes.Svg("M-8 -4 Q0 7 8 -4").Moved(x, y), skin.Shade(), 2.6f, bulb);
        });
        kit.AddFace(size: 0.98f, halfGap: 17, Maw.Fangs);
    }

    /// <summary>A heap of hay with two eyes in a dark hole.</summary>
    public static void Haycock(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(10, -62), crest: new(-12, -118));
        puppet.Add("Crest", 4, (cel, _) =>
        {
            // The turn applies to what this callback paints after it, so it must stay ahead of
            // both the shaft and the prongs, or the fork comes apart. Layer 4 sets it behind the
            // hay, which hides the shaft's lower end.
            cel.Canvas.RotateDegrees(-24);
            cel.Shape(Shapes.Box(-3.5f, -34, 7, 60, 3), Palette.Bark, 2); // fork
            cel.Shape("M-20 -66 L-14 -66 V-44 H-3 V-70 H3 V-44 H14 V-66 L20 -66 V-36 H-20 Z", Palette.Steel, 2);
        });
        kit.AddBody(cel =>
        {
            // hay, and its stalks
            cel.Shape("M-72 0 L-66 -16 L-80 -20 L-66 -36 L-74 -48 L-58 -62 L-60 -78 L-44 -84 L-40 -102 L-24 -104 L-14 -124 L0 -114 L16 -126 L22 -106 L40 -104 L44 -84 L62 -78 L58 -60 L76 -48 L66 -34 L82 -20 L68 -14 L74 0 Q0 10 -72 0 Z", skin, 12);
            // No outline bounds these strokes, so each position has to lie inside the heap. The
            // hole for the eyes and the rope are painted later and cover any stalk that crosses
            // them.
            foreach (var (x, y, turn) in new[] { (-48f, -20f, 12f), (-26, -12, -8), (2, -10, 5), (30, -14, -12), (54, -22, 10), (-46, -46, -14), (58, -48, 14), (-30, -90, -24), (0, -104, 4), (28, -92, 22) })
                cel.Line(Shapes.Svg("M-5 -13 L0 0 L-1 13 M5 -11 L0 0").Moved(x, y, turn: turn), skin.Shade(), 2.6f);
            cel.Shape("M-30 -64 C-28 -84 46 -86 50 -64 C48 -44 -28 -42 -30 -64 Z", belly, 0); // hole for the eyes
            cel.Shape("M-68 -34 Q4 -16 70 -35 L71 -26 Q4 -6 -70 -25 Z", accent, 2); // rope
        });
        kit.AddFace(size: 0.94f, halfGap: 18, Maw.None);
    }

    /// <summary>A seal pup with a woolly hat.</summary>
    public static void Seal(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(30, -72), limb: new(-18, -22), crest: new(22, -106), tail: new(-58, -14));
        puppet.Add("Tail", 4, (cel, _) => cel.Shape("M14 6 C-4 0 -24 -26 -38 -18 C-36 -8 -32 -2 -24 2 C-36 6 -40 16 -30 20 C-16 22 4 18 14 6 Z", skin, 4));
        // The two flippers differ in shape, so each is added under its own name instead of through
        // AddPair. This one on layer 5 lies behind the near one on 14.
        puppet.Add("LimbLead", 5, (cel, _) => cel.Shape("M62 -6 C78 -8 92 4 98 18 C84 24 66 20 58 8 Z", skin, 4));
        kit.AddBody(cel =>
        {
            var body = Shapes.Svg("M-66 -16 C-60 -42 -36 -52 -14 -64 C-18 -98 6 -112 32 -112 C60 -112 76 -90 72 -64 C72 -28 52 0 14 0 C-20 2 -58 4 -66 -16 Z");
            cel.Shape(body, skin, 10);
            cel.Mark("M6 -46 C30 -34 54 -36 72 -50 C74 -20 54 4 20 2 C4 -6 0 -28 6 -46 Z", belly, body); // belly
            foreach (var (x, y, r) in new[] { (-38f, -32f, 6f), (-22, -42, 4), (-22, -22, 4.5f), (-48, -16, 4) }) // spots
                cel.Mark(Shapes.Oval(x, y, r, r * 0.8f), skin.Shade(), body);
        });
        puppet.Add("LimbNear", 14, (cel, _) => cel.Shape("M-14 -6 C2 -12 18 4 26 20 C10 26 -10 20 -18 4 Z", skin, 4));
        kit.AddFace(size: 1.08f, halfGap: 20, Maw.None, angry: false);
        puppet.Add("Face", 22, (cel, _) =>
        {
            // The muzzle has to cover the roots of the teeth, so they come first: they start at y
            // 23, the muzzle ends at 17 + 9 = 26, and their points reach 33, which leaves about 7
            // units in sight. The nose comes last, over the place where the two ovals meet.
            cel.Shape("M-6 23 L-3 33 L1 24 Z M10 24 L13 33 L16 23 Z", Palette.Snow, 1); // teeth
            cel.Shape(Shapes.Oval(-5, 17, 13, 9), belly, 3); // muzzle
            cel.Shape(Shapes.Oval(14, 17, 12, 9), belly, 3);
            cel.Shape(Shapes.Oval(5, 10, 6.5f, 5), Palette.Ink, 1); // nose
        });
        puppet.Add("Crest", 25, (cel, _) =>
        {
            // Bobble, hat and rim tilt together about the crest bone. The bobble is painted first:
            // it reaches down to y -24 and the hat up to -30, so the hat covers its lower part.
            cel.Canvas.RotateDegrees(8);
            cel.Shape(Shapes.Star(6, -38, 14, 10, 9, turn: 0, round: 3), Palette.Snow, 3); // bobble
            cel.Shape("M-34 10 C-34 -20 -14 -30 4 -30 C26 -30 42 -18 42 10 Q4 -2 -34 10 Z", accent, 6); // hat
            cel.Shape("M-40 4 Q4 -10 48 4 L46 19 Q4 6 -38 19 Z", Palette.Snow, 3); // its rim
        });
    }

    public static void Snowman(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(10, -100), limb: new(42, -60), crest: new(-2, -126));
        kit.AddPair("Limb", nearLayer: 8, leadLayer: 7, (cel, side) => cel.Shape(Shapes.Sided("M-6 -4 L20 -20 L18 -34 L24 -34 L27 -24 L40 -36 L44 -32 L34 -20 L50 -20 L50 -14 L30 -13 L-4 6 Z", side), Palette.Bark, 2));
        // Head and body are one piece here, so moving the head also means moving the face bone at
        // (10, -100) and the crest bone at (-2, -126) that carries the bucket.
        kit.AddBody(cel =>
        {
            // body
            cel.Shape("M-54 -30 C-56 -62 -28 -76 2 -76 C34 -76 60 -60 58 -30 C56 0 34 2 2 2 C-30 2 -52 0 -54 -30 Z", skin, 10, belly);
            foreach (var y in new[] { -44f, -24 }) // buttons
                cel.Shape(Shapes.Oval(12, y, 5.5f, 5.5f), Palette.Coal, 1.4f);
            cel.Shape("M-40 -94 C-42 -122 -18 -132 4 -132 C30 -132 48 -118 46 -92 C44 -66 -38 -64 -40 -94 Z", skin, 8); // head
            // The loose end of the scarf comes before the band, which covers its top. Both follow
            // the head, so that the scarf hides where head and body meet.
            cel.Shape("M14 -66 L34 -70 L42 -36 L32 -40 L24 -32 Z", accent, 3); // scarf
            cel.Shape("M-38 -80 Q4 -62 44 -80 L46 -66 Q4 -46 -40 -66 Z", accent, 4);
        });
        kit.AddFace(size: 0.98f, halfGap: 17, Maw.None);
        puppet.Add("Face", 21, (cel, _) => cel.Shape("M0 10 C12 9 32 17 46 27 C30 29 10 28 1 24 C-4 20 -4 12 0 10 Z", Palette.Amber, 3));
        puppet.Add("Crest", 25, (cel, _) =>
        {
            // The turn tips handle, bucket and rim together about the crest bone, so it must come
            // before all three. The handle is painted first and passes behind the bucket.
            cel.Canvas.RotateDegrees(-12);
            cel.Line("M-30 4 C-36 -50 36 -50 34 4", Palette.Coal, 3); // handle
            cel.Shape("M-32 8 L-24 -36 H26 L34 8 Q0 16 -32 8 Z", Palette.Steel, 6); // bucket, and its rim
            cel.Line("M-29 -6 Q0 0 31 -6", Palette.Steel.Line(), 2.4f);
        });
    }
}
