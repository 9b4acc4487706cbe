/*
 * Builds the drawn puppets of low-slung or many-legged monsters, from a crab and a mine cart to a
 * snail and a scorpion. Each public method unpacks a kit into its puppet and colours, places the
 * joints with AddBones, and then hangs drawing callbacks on the joints by name and layer number.
 * The callbacks do the painting when they are handed a painter, so the methods themselves only
 * register parts. Coordinates in a callback count from its joint, with y growing downwards and the
 * soles of the feet at about y 0. The class keeps no state of its own: the result lives in the kit
 * and its puppet.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Monsters with many legs or low bellies.</summary>
public static class Crawlers
{
    /// <summary>
    /// The crab is seen from the front, so its legs and claws are mirrored through side. The factor
    /// is applied to x alone: an offset of 12 stays 12 for a side of 1 and becomes -12 for -1,
    /// while heights stay as they are.
    /// </summary>
    public static void Crab(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // Parts are drawn relative to these joints, so moving one carries along what hangs on it
        // without touching the path strings. The foot joint stays at y 0 because the legs are
        // drawn to end there.
        kit.AddBones(face: new(8, -60), limb: new(58, -66), foot: new(28, 0), crest: new(0, -92));
        // Both feet get low layers, 4 and 3, so that the two sets of legs come out from behind the
        // shell. The monsters seen from the side give the near foot 12 instead.
        kit.AddPair("Foot", nearLayer: 4, leadLayer: 3, (cel, side) =>
        {
            // The index spreads the two legs outwards. For a side of 1, leg 0 runs from x -4 to a
            // tip at 12, and leg 1 from 18 to a tip at 32; both tips touch the ground at y 0.
            foreach (var i in new[] { 0, 1 }) // legs
                cel.Shape(Shapes.Band(new((i * 22 - 4) * side, -30), new((i * 22 + 12) * side, -34), new((i * 20 + 20) * side, -12),
                    new((i * 20 + 12) * side, 0), Shapes.Linear(7, 2.5f)), skin);
        });
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 4, (cel, side) =>
        {
            // Band takes points, so side is multiplied into each x by hand, whereas the claw is a
            // path string and leaves the mirroring to Sided. Both must get the same side, or the
            // claw parts from its arm.
            cel.Shape(Shapes.Band(new(0, 0), new(14 * side, 2), new(20 * side, -10), new(20 * side, -22), Shapes.Linear(8, 8)), skin); // arm
            // claw, and its shine
            cel.Shape(Shapes.Sided("M6 -24 C-10 -52 6 -78 34 -76 C26 -66 24 -60 26 -52 C34 -60 42 -62 50 -58 C52 -34 34 -16 16 -18 Z", side), skin, 7);
            cel.Mark(Shapes.Sided("M10 -46 C8 -58 16 -66 24 -68 C16 -58 16 -50 16 -42 Z", side), skin.Light());
        });
        kit.AddBody(cel =>
        {
            var shell = Shapes.Svg("M-70 -50 C-66 -98 66 -98 70 -50 C68 -12 -68 -12 -70 -50 Z");
            cel.Shape(shell, skin, 9);
            cel.Mark("M-60 -34 C-30 -22 34 -22 62 -34 C56 -8 -54 -8 -60 -34 Z", belly, shell); // belly
            // The f on the first tuple makes the whole array float, so the later tuples can do
            // with whole numbers. Each spot is flattened to 0.8 of its width: a radius of 6 gives
            // 6 by 4.8. Passing the shell keeps the spots within its edge.
            foreach (var (x, y, r) in new[] { (-44f, -68f, 6f), (-32, -77, 4), (48, -66, 5) }) // spots
                cel.Mark(Shapes.Oval(x, y, r, r * 0.8f), accent, shell);
        });
        kit.AddFace(size: 1.08f, halfGap: 20, Maw.Smile);
    }

    /// <summary>
    /// The beetle registers its own face callback instead of calling kit.AddFace, because head,
    /// horn and features are drawn together in one layer.
    /// </summary>
    public static void Beetle(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(40, -44), limb: new(34, -40), foot: new(22, 0), crest: new(0, -100));
        // The side is ignored, since a beetle in side view bends all its legs the same way. The
        // pairs differ only in joint and layer: 12 in front of the body, 4 behind it.
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, _) =>
        {
            // Each leg is laid out from its x: the one at -14 starts there at y -28 and ends at -6
            // on the ground, the one at 12 ends at 20.
            foreach (var x in new[] { -14f, 12 }) // legs
                cel.Shape(Shapes.Band(new(x, -28), new(x + 10, -22), new(x - 4, -8), new(x + 8, 0), Shapes.Linear(6, 4)), belly);
        });
        puppet.Add("Face", 14, (cel, pose) =>
        {
            cel.Shape("M-2 -24 C14 -44 22 -66 16 -92 C30 -84 38 -74 40 -64 L52 -74 C52 -52 42 -30 24 -12 Z", accent, 6); // horn
            cel.Shape("M-30 0 C-30 -28 -8 -32 8 -30 C30 -28 38 -14 36 4 C34 22 18 26 2 26 C-18 26 -30 16 -30 0 Z", belly, 6); // head
            // The shift comes after horn and head, so it moves only the features. A shape added
            // below this line would be moved by 6 and -2 as well.
            cel.Canvas.Translate(6, -2);
            // The mood is read from the pose on each call, so the expression can change without
            // building the puppet again.
            MonsterFace.Draw(cel, who, pose.Mood, size: 0.78f, halfGap: 16, Maw.Pout, angry: true);
        });
        kit.AddBody(cel =>
        {
            // The shell is kept in a variable because the line, the shine and the dots below are
            // confined to the same outline. Changing this path reshapes their limits too.
            var shell = Shapes.Svg("M-70 -26 C-74 -84 -34 -108 4 -104 C36 -100 50 -70 46 -26 Q-12 -10 -70 -26 Z");
            cel.Shape(shell, skin, 11);
            cel.Line("M8 -104 C-14 -76 -20 -46 -18 -18", skin.Line(), 2.4f, shell); // middle line
            cel.Mark("M-56 -52 C-52 -80 -34 -92 -18 -96 C-30 -80 -42 -70 -46 -48 Z", SKColors.White.Fade(0.5f), shell); // shine
            foreach (var (x, y, r) in new[] { (-42f, -36f, 7f), (14, -62, 8), (26, -36, 5) }) // dots
                cel.Mark(Shapes.Oval(x, y, r, r), accent, shell);
        });
    }

    /// <summary>A mine cart that has got away, loaded with crystals.</summary>
    public static void OreCart(MonsterKit kit)
    {
        // The cart has no limb joint. Its wheels are registered as feet and its load of crystals
        // as the crest, so both hang on joints like the parts of an animal.
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(8, -62), foot: new(34, 0), crest: new(0, -92), tail: new(-58, -26));
        puppet.Add("Tail", 2, (cel, _) => cel.Line("M12 0 H-12 C-24 0 -24 -16 -14 -16", belly.Line(), 7)); // hook of the coupling
        puppet.Add("Crest", 4, (cel, _) =>
        {
            // The glow is painted first and so lies behind the crystals. Painted last, it would
            // wash over their edges.
            cel.Glow(0, -8, 64, accent, 0.6f);
            // The tuples hold the place, height and tilt of a crystal. The order counts, because a
            // later crystal covers an earlier one: the tallest, 56 high at x -10, is drawn last
            // and stands in front.
            foreach (var (x, height, turn) in new[] { (-34f, 34f, -26f), (38, 30, 28), (16, 46, 10), (-10, 56, -7) })
            {
                // The shoulders sit 14 below the tip, so a height of 56 gives a tip at y -56 and
                // shoulders at -42. Height must stay above 14 or the shoulders sink to the base
                // line and below. Invariant formatting keeps the numbers readable as path data
                // whatever the culture of the machine.
                var crystal = Shapes.Svg(FormattableString.Invariant($"M-12 16 L-13 {-height + 14} L0 {-height} L13 {-height + 14} L12 16 Z"));
                cel.Shape(crystal.Moved(x, 0, turn: turn), accent, 6);
            }
        });
        kit.AddBody(cel =>
        {
            var tub = Shapes.Svg("M-66 -88 H70 L58 -28 Q55 -16 42 -16 H-40 Q-52 -16 -55 -28 Z");
            cel.Shape(tub, skin, 10);
            cel.Line("M-62 -68 H64 M-58 -46 H62", skin.Shade(), 2.4f, tub); // planks
            // The bands are drawn wider than the tub, from x -70 where the tub starts at -66, and
            // are cut off at its outline. This way their outer edges follow the slanted sides
            // exactly.
            cel.Mark("M-70 -90 H-48 L-40 -14 H-60 Z M52 -90 H74 L62 -14 H44 Z", belly, tub); // iron at both sides
            // The rim follows the planks and the iron, because it has to cover their upper ends at
            // the top of the tub.
            cel.Shape("M-74 -96 H78 L74 -80 H-70 Z", belly, 4); // rim
            // The rivets sit at y -88, midway between the rim's edges at -96 and -80. They move
            // with the rim by hand only: no outline ties them to it.
            foreach (var x in new[] { -58f, -30, 4, 36, 64 }) // rivets
                cel.Mark(Shapes.Oval(x, -88, 2.8f, 2.8f), belly.Light());
        });
        // The lead wheel gets 12, the layer that near feet have elsewhere, instead of 4. Both
        // wheels are thus on the visible side of the tub.
        kit.AddPair("Foot", nearLayer: 13, leadLayer: 12, (cel, _) =>
        {
            // The centre is at y -17 with a radius of 18, so the wheel reaches y 1 and overlaps
            // the ground line a little. Hub and axle share the centre and must move with it.
            cel.Shape(Shapes.Oval(0, -17, 18, 18), Palette.Coal, 5); // wheel, hub and axle
            cel.Shape(Shapes.Oval(0, -17, 10, 10), belly, 3);
            cel.Mark(Shapes.Oval(0, -17, 3.4f, 3.4f), Palette.Ink);
        });
        kit.AddFace(size: 1.08f, halfGap: 20, Maw.Teeth);
    }

    /// <summary>A tin mouse with a key in its back.</summary>
    public static void TinMouse(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(38, -50), foot: new(24, 0), crest: new(-18, -92), tail: new(-58, -36));
        puppet.Add("Tail", 1, (cel, _) =>
        {
            var wire = Shapes.Svg("M6 0 C-14 10 -24 -14 -12 -16 C-2 -16 -12 10 -28 0 C-44 -10 -42 -32 -30 -28 C-20 -24 -38 -8 -50 -22");
            // The wire is stroked in two widths, 4 for the metal and 7 for the outline, which
            // leaves an edge of 1.5 on either side.
            cel.OutlinedLine(wire, belly, 4, belly.Line(), 7);
        });
        puppet.Add("Crest", 3, (cel, _) =>
        {
            // The stem reaches 16 below the crest joint at y -92, that is to y -76. That is lower
            // than the top of the tin, so the key seems to be stuck in it.
            cel.Shape(Shapes.Box(-5, -18, 10, 34, 3), belly, 2); // key in the back
            cel.Shape("M0 -14 C-10 -2 -36 -4 -36 -22 C-36 -42 -10 -42 0 -28 C10 -42 36 -42 36 -22 C36 -4 10 -2 0 -14 Z", belly, 5);
            cel.Mark(Shapes.Oval(-20, -22, 7, 7), belly.Line()); // its holes
            cel.Mark(Shapes.Oval(20, -22, 7, 7), belly.Line());
        });
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, _) => cel.Shape("M-12 -20 C-12 -26 10 -26 12 -16 L20 -5 Q20 1 12 1 H-10 Q-16 -8 -12 -20 Z", belly, 3));
        kit.AddBody(cel =>
        {
            var tin = Shapes.Svg("M-66 -34 C-68 -76 -36 -92 -6 -92 C36 -92 58 -68 58 -38 C58 -16 36 -10 -4 -10 C-44 -10 -64 -14 -66 -34 Z");
            cel.Shape(tin, skin, 11);
            // The seam starts at y -96 and ends at -4, beyond the tin at both ends, and is trimmed
            // to the outline. It therefore has no loose ends if the tin is reshaped slightly.
            cel.Line("M-16 -96 C-30 -66 -30 -36 -20 -4", skin.Line().Fade(0.7f), 2.4f, tin); // seam
            foreach (var (x, y) in new[] { (-34f, -76f), (-38, -54), (-34, -30), (-12, -78), (-16, -54) }) // rivets
                cel.Mark(Shapes.Oval(x, y, 2.8f, 2.8f), skin.Line(), tin);
            cel.Mark("M-56 -48 C-54 -66 -44 -76 -38 -78 C-44 -66 -48 -56 -48 -44 Z", SKColors.White.Fade(0.75f), tin); // shine
        });
        puppet.Add("Face", 16, (cel, _) =>
        {
            // The size scales all three radii of an ear. At 0.84 the outer radius of 27 becomes
            // about 22.7, the inner 20 becomes 16.8 and the disc 12 becomes about 10.1, so the
            // farther ear keeps its proportions. The head is painted afterwards and covers the
            // lower cogs.
            foreach (var (x, y, size) in new[] { (20f, -32f, 0.84f), (-20, -34, 1) }) // ears like cogwheels
            {
                cel.Shape(Shapes.Star(x, y, 27 * size, 20 * size, 9, round: 2), belly, 5);
                cel.Shape(Shapes.Oval(x, y, 12 * size, 12 * size), accent, 3);
            }
            cel.Shape("M-34 2 C-36 -24 -14 -34 4 -32 C26 -30 36 -8 50 2 C58 10 50 20 38 20 C20 28 -30 28 -34 2 Z", skin, 7); // head
            cel.Line("M34 14 L52 24 M32 18 L44 32", Palette.Ink, 2); // whiskers
            cel.Shape("M18 22 H32 L31 33 H20 Z", Palette.Snow, 2); // teeth
            cel.Shape(Shapes.Oval(50, 6, 8, 7), accent, 2); // nose
        });
        // Maw.None goes with the teeth painted by the callback above, which take the place of a
        // mouth.
        kit.AddFace(size: 0.9f, halfGap: 16, Maw.None);
    }

    public static void Boar(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(42, -56), foot: new(26, 0), crest: new(-4, -96), tail: new(-62, -60));
        puppet.Add("Tail", 1, (cel, _) => cel.Line("M4 0 C-12 -4 -12 -18 -4 -16 C4 -14 -6 -4 -16 -12", skin, 5));
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, _) =>
        {
            // Leg and hoof are both centred on x. At -11 the leg spans -20 to -2 and the hoof
            // -20.5 to -1.5, half a unit wider on each side; the hoof comes second so that it
            // covers the end of the leg.
            foreach (var x in new[] { -11f, 13 }) // legs with hooves
            {
                cel.Shape(Shapes.Box(x - 9, -30, 18, 30, 6), skin, 4);
                cel.Shape(Shapes.Box(x - 9.5f, -9, 19, 10, 3), Palette.Coal, 2);
            }
        });
        kit.AddBody(cel =>
        {
            // body
            cel.Shape("M-64 -50 C-66 -92 -30 -98 0 -98 C44 -98 62 -84 62 -50 C62 -20 36 -14 -4 -14 C-44 -14 -62 -20 -64 -50 Z", skin, 10);
            // crest of bristles
            cel.Shape("M-56 -78 L-60 -104 L-38 -96 L-34 -116 L-14 -102 L-4 -122 L12 -102 L30 -114 L32 -92 Q-10 -92 -56 -78 Z", accent, 5);
        });
        // Ears come before the head, which hides their roots, and the snout and tusks come after
        // it. Like the beetle, the boar draws its features here, so it makes no call to
        // kit.AddFace.
        puppet.Add("Face", 20, (cel, pose) =>
        {
            cel.Shape("M-34 -26 L-38 -56 L-14 -42 Z M12 -42 L36 -54 L34 -22 Z", skin, 4); // ears
            cel.Shape("M-40 -8 C-42 -40 -18 -46 2 -46 C26 -46 42 -34 42 -6 C42 20 24 30 2 30 C-22 30 -38 18 -40 -8 Z", skin, 7); // head
            cel.Shape("M-14 10 C-14 -2 34 -2 36 10 C38 26 -14 26 -14 10 Z", belly, 4); // snout with nostrils
            cel.Mark(Shapes.Oval(5, 10, 3.4f, 4.6f), Palette.Ink);
            cel.Mark(Shapes.Oval(19, 10, 3.4f, 4.6f), Palette.Ink);
            cel.Shape("M-18 20 Q-26 6 -20 -6 Q-10 4 -6 18 Z M40 20 Q48 6 44 -6 Q32 4 28 18 Z", Palette.Snow, 3); // tusks
            // Moves the features up by 16 and forward by 5, clear of the snout, once everything
            // fixed to the head has been painted.
            cel.Canvas.Translate(5, -16);
            MonsterFace.Draw(cel, who, pose.Mood, size: 0.78f, halfGap: 18, Maw.None, angry: true);
        });
    }

    /// <summary>A snail with a small lantern in its shell.</summary>
    public static void Snail(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // The snail gets no foot, limb or tail joint: the whole animal up to the neck is a single
        // body part, and only the head area is separate.
        kit.AddBones(face: new(56, -74), crest: new(-10, -122));
        kit.AddBody(cel =>
        {
            // body and neck
            cel.Shape("M-74 -4 C-60 -22 -20 -24 24 -24 C34 -36 36 -60 42 -76 C52 -96 80 -90 80 -66 C80 -34 74 -10 50 0 H-66 Q-76 0 -74 -4 Z", skin, 7);
            cel.Line("M-60 -5 H50", skin.Line().Fade(0.5f), 2.4f); // edge of the foot
            // The shell, the glow, the lantern and its light all use the centre -14, -66, and the
            // spiral starts there. To move the shell, change all of them together.
            var shell = Shapes.Oval(-14, -66, 50, 50);
            cel.Shape(shell, belly, 10);
            cel.Line("M-14 -66 C-14 -78 4 -78 6 -64 C8 -44 -32 -40 -38 -64 C-42 -96 6 -108 26 -80", belly.Light(), 5, shell); // spiral
            // The glow follows the spiral so that it tints it, and precedes the lantern so that
            // the lantern keeps its crisp edges.
            cel.Glow(-14, -66, 52, accent, 0.6f);
            cel.Shape(Shapes.Hexagon(-14, -66, 36, 2), accent, 2); // lantern
            cel.Mark(Shapes.Oval(-14, -66, 6, 8), SKColors.White);
        });
        puppet.Add("Face", 8, (cel, _) =>
        {
            foreach (var x in new[] { -8f, 14 }) // feelers
            {
                // A feeler leans outwards from 0.6 to 1.5 times its x: -8 starts at -4.8 and ends
                // at -12, where the tip below is placed with the same factor. Invariant formatting
                // is needed for such fractions, since a decimal comma would turn -4.8 into two
                // numbers in the path.
                cel.OutlinedLine(Shapes.Svg(FormattableString.Invariant($"M{x * 0.6f} -10 Q{x} -24 {x * 1.5f} -34")), skin, 5, skin.Line(), 8);
                cel.Shape(Shapes.Oval(x * 1.5f, -36, 6, 6), accent, 2);
            }
        });
        // The one call to kit.AddFace in this class that sets angry; the others leave it to the
        // default.
        kit.AddFace(size: 0.76f, halfGap: 15, Maw.Smile, angry: false);
    }

    /// <summary>A turtle with a garden on its shell.</summary>
    public static void Turtle(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(60, -58), foot: new(34, 0), crest: new(-10, -106), tail: new(-66, -22));
        puppet.Add("Tail", 2, (cel, _) => cel.Shape("M14 -8 C-4 -10 -16 -2 -24 8 C-8 12 6 10 16 8 Z", skin, 3));
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, _) =>
        {
            cel.Shape("M-17 -32 C-4 -38 16 -32 15 -14 L20 -3 Q20 1 13 1 H-12 Q-22 -10 -17 -32 Z", skin, 4);
            cel.Line("M3 0 V-5 M11 0 V-5", skin.Line(), 2); // claws
        });
        // The tree is a part on the crest joint, not on the body, so it can move apart from the
        // shell. Its trunk reaches 14 below the joint, to y -92, which is lower than the top of
        // the grass at -106.
        puppet.Add("Crest", 8, (cel, _) =>
        {
            cel.Shape("M-5 14 Q-2 -6 -8 -20 H4 Q2 -6 7 14 Z", Palette.Bark, 2); // trunk
            // crown of the tree
            cel.Shape("M-34 -18 C-42 -36 -26 -48 -16 -46 C-12 -64 16 -64 20 -46 C34 -46 40 -26 28 -18 C18 -10 -24 -8 -34 -18 Z", Palette.Leaf, 6);
            foreach (var (x, y) in new[] { (-18f, -28f), (2, -44), (18, -28) }) // blossoms
                cel.Mark(Shapes.Oval(x, y, 5, 5), accent);
        });
        kit.AddBody(cel =>
        {
            // The neck comes first because the shell has to cover the end where it joins the body.
            cel.Shape(Shapes.Band(new(20, -36), new(40, -30), new(54, -36), new(62, -52), Shapes.Linear(15, 13)), skin, 5); // neck
            var shell = Shapes.Svg("M-74 -28 C-76 -78 -38 -98 -4 -98 C34 -98 62 -76 60 -28 Q-6 -10 -74 -28 Z");
            cel.Shape(shell, belly, 10);
            // plates
            cel.Line("M-72 -46 L-48 -54 L-34 -36 L-8 -54 L18 -36 L34 -54 L60 -46 M-34 -36 L-36 -14 M18 -36 L20 -14", belly.Line().Fade(0.75f), 2.8f, shell);
            // grass
            cel.Shape("M-64 -62 C-58 -94 -34 -106 -6 -106 C26 -106 48 -92 54 -62 Q46 -54 40 -66 Q30 -50 20 -66 Q8 -48 -4 -66 Q-16 -50 -26 -66 Q-36 -50 -46 -66 Q-56 -54 -64 -62 Z", Palette.Lime, 5);
            cel.Shape("M-80 -32 Q-6 -10 66 -32 L68 -20 Q-6 4 -82 -20 Z", belly.Light(), 3); // rim of the shell
            foreach (var (x, y) in new[] { (-44f, -82f), (34, -84) }) // flowers
            {
                // Five petals at steps of 72 degrees fill the circle: 0, 72, 144, 216 and 288. The
                // petal path starts at 0, 0, so turning it keeps its root at the middle of the
                // flower; another count needs a step of 360 divided by it.
                for (var i = 0; i < 5; i++)
                    cel.Mark(Shapes.Svg("M0 0 C-5 -4 -4 -10 0 -10 C4 -10 5 -4 0 0 Z").Moved(x, y, 1.1f, i * 72), accent);
                cel.Mark(Shapes.Oval(x, y, 3.4f, 3.4f), Palette.Lemon);
            }
        });
        // head
        puppet.Add("Face", 16, (cel, _) => cel.Shape("M-30 0 C-32 -26 -12 -34 6 -32 C28 -30 40 -14 38 6 C36 24 14 28 0 27 C-20 26 -29 16 -30 0 Z", skin, 7));
        kit.AddFace(size: 0.92f, halfGap: 16, Maw.Smile);
    }

    /// <summary>A hermit crab that lives in a lantern.</summary>
    public static void HermitCrab(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(38, -50), limb: new(44, -36), foot: new(26, 0));
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, side) =>
        {
            foreach (var x in new[] { -16f, 6 }) // legs
                cel.Shape(Shapes.Band(new(x, -30), new(x + 10 * side, -34), new(x + 18 * side, -16), new(x + 12 * side, 0), Shapes.Linear(7, 2.6f)), skin);
        });
        // Two parts hang on LimbLead, so both claws swing together. They differ in layer, 5 behind
        // and 24 in front.
        puppet.Add("LimbLead", 5, (cel, _) => DrawClaw(cel));
        puppet.Add("LimbLead", 24, (cel, _) => // both claws are on the right: the lantern takes the other side
        {
            // Canvas calls act on a point in reverse order: it is scaled, then turned, then
            // shifted. The end of the arm at 28, -14 thus lands near 8, 25. Swapping the calls
            // would put the claw elsewhere, as the shift would be turned or shrunk too.
            cel.Canvas.Translate(-14, 16);
            cel.Canvas.RotateDegrees(48);
            cel.Canvas.Scale(0.76f);
            DrawClaw(cel);
        });
        // The lantern is a body part of its own, apart from the crab's body below, so that its
        // tilt leaves the crab level.
        puppet.Add("Body", 7, (cel, _) =>
        {
            cel.Glow(-22, -74, 96, accent, 0.6f);
            // Tilts what follows by 14 degrees to the left around the foot of the lantern at -22,
            // -20. The ring at y -148 swings about 31 units to the left. The glow above is painted
            // before the turn and is not tilted.
            cel.Canvas.RotateDegrees(-14, -22, -20);
            cel.OutlinedLine(Shapes.Oval(-22, -148, 14, 13), belly.Light(), 5, belly.Line(), 9); // ring
            cel.Shape("M-46 -124 L-34 -138 H-10 L2 -124 Z", belly, 4); // roof
            cel.Shape(Shapes.Hexagon(-22, -74, 112, 5), belly, 9); // frame
            var glass = Shapes.Hexagon(-22, -74, 84, 4);
            cel.Shape(glass, accent, 6);
            cel.Mark("M-22 -50 C-46 -58 -36 -80 -22 -98 C-8 -80 2 -58 -22 -50 Z", Palette.Amber, glass);
            cel.Mark("M-22 -52 C-34 -58 -28 -72 -22 -80 C-16 -72 -10 -58 -22 -52 Z", SKColors.White, glass); // flame
            cel.Line("M-22 -130 V-116 M-22 -32 V-18 M-59 -95 L-48 -89 M15 -95 L4 -89", belly.Light(), 3); // bars
        });
        kit.AddBody(cel => cel.Shape("M-30 -24 C-28 -56 4 -72 32 -70 C58 -68 68 -46 60 -26 C46 -8 -22 -8 -30 -24 Z", skin, 7));
        puppet.Add("Face", 16, (cel, _) =>
        {
            // The stalks stand at x -15 and 15, matching the halfGap of 15 used for the eyes in
            // layer 20, and their y of -20 matches the shift of -19 there. Change these pairs
            // together or the eyes slide off their stalks.
            foreach (var x in new[] { -15f, 15 }) // eyes on stalks
                cel.Shape(Shapes.Oval(x, -20, 17, 19), skin, 4);
        });
        puppet.Add("Face", 20, (cel, pose) =>
        {
            cel.Canvas.Translate(0, -19);
            MonsterFace.Draw(cel, who, pose.Mood, size: 1, halfGap: 15, Maw.Smile, angry: true);
        });

        // Used for both claws, so that they stay alike. Within this method the name hides the
        // static DrawClaw of the class, which has other parameters; the colour comes from the
        // captured skin.
        void DrawClaw(CelPainter cel)
        {
            cel.Shape(Shapes.Band(new(-4, 4), new(14, 6), new(24, -2), new(28, -14), Shapes.Linear(8, 8)), skin); // arm
            cel.Shape("M14 -14 C-2 -40 12 -66 40 -66 C32 -56 32 -50 34 -42 C42 -50 50 -52 58 -48 C60 -24 42 -8 24 -8 Z", skin, 7); // claw
        }
    }

    public static void Lizard(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(48, -58), foot: new(30, 0), crest: new(-10, -70), tail: new(-50, -26));
        // The tail starts 16 to the right of its joint, at x -34 of the body, so its root is
        // hidden behind the trunk in layer 2.
        puppet.Add("Tail", 2, (cel, _) => cel.Shape(Shapes.Band(new(16, 2), new(-30, 14), new(-62, 8), new(-56, -44), Shapes.Horn(17)), skin, 6));
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, _) => cel.Shape("M-14 -28 C-2 -34 12 -24 12 -10 L24 -2 Q24 2 16 1 H-8 C-14 -8 -20 -22 -14 -28 Z", skin, 4));
        kit.AddBody(cel =>
        {
            // The spikes are painted before the trunk, which covers their bases. A height of 16 at
            // x -40 puts the tip at y -78, counted from -62.
            foreach (var (x, height) in new[] { (-40f, 16f), (-22, 22), (-4, 24), (14, 20) }) // spikes
                cel.Shape(Shapes.Svg(FormattableString.Invariant($"M{x - 9} -56 L{x - 5} {-62 - height} L{x + 10} -58 Z")), accent, 3);
            var trunk = Shapes.Svg("M-60 -22 C-62 -54 -30 -66 4 -64 C36 -62 56 -48 50 -22 C40 -10 -48 -10 -60 -22 Z");
            cel.Shape(trunk, skin, 8);
            cel.Mark("M-56 -22 Q0 -30 54 -26 L50 -6 H-56 Z", belly, trunk); // belly
            foreach (var (x, y) in new[] { (-34f, -46f), (-14, -50), (8, -48) }) // spots
                cel.Mark(Shapes.Oval(x, y, 6, 4.4f), accent.Fade(0.75f), trunk);
        });
        puppet.Add("Face", 16, (cel, _) =>
        {
            // The seven blades turn from -150 to 0 degrees in steps of 25, so they fan from below
            // the back of the head up to the vertical. Even blades take the accent and odd ones
            // the lighter tone, which gives both ends the same colour. The head then covers their
            // roots.
            for (var i = 0; i < 7; i++) // frill
                cel.Shape(Shapes.Svg("M-7 0 L-4 -46 Q4 -50 8 -44 L7 0 Z").Moved(-6, 4, turn: -150 + i * 25), i % 2 == 0 ? accent : accent.Light(), 3);
            cel.Shape("M-32 2 C-34 -26 -10 -34 8 -30 C24 -26 44 -18 46 2 C46 20 16 26 -2 24 C-22 22 -32 14 -32 2 Z", skin, 7); // head
            cel.Mark(Shapes.Oval(38, -4, 2.4f, 2), Palette.Ink); // nostril
        });
        kit.AddFace(size: 0.86f, halfGap: 16, Maw.Smile);
    }

    /// <summary>A sheep with a cloud for wool.</summary>
    public static void Sheep(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(46, -70), foot: new(26, 0), tail: new(-62, -66));
        puppet.Add("Tail", 4, (cel, _) => cel.Shape("M12 10 C-4 18 -20 8 -16 -4 C-26 -18 -4 -30 4 -18 C16 -20 20 0 12 10 Z", skin, 4));
        // Both pairs of legs have layers below those used for near feet elsewhere, so the wool
        // hangs over the tops of all of them.
        kit.AddPair("Foot", nearLayer: 6, leadLayer: 4, (cel, _) =>
        {
            foreach (var x in new[] { -11f, 12 }) // legs with hooves
            {
                cel.Shape(Shapes.Box(x - 7, -34, 14, 34, 5), belly, 3);
                cel.Shape(Shapes.Box(x - 8, -8, 16, 9, 3), accent, 2);
            }
        });
        kit.AddBody(cel =>
        {
            var wool = Shapes.Svg("M-56 -28 C-80 -30 -84 -60 -62 -66 C-68 -94 -38 -108 -22 -96 C-12 -118 26 -118 32 -98 C54 -106 72 -82 60 -64 C78 -52 66 -22 46 -28 C36 -10 10 -12 2 -22 C-10 -8 -38 -10 -42 -24 C-46 -26 -52 -28 -56 -28 Z");
            // The wool is given Palette.Sky as an extra colour, and the curls are mixed from the
            // same Sky with 0.3 of Azure. Change both if the tint of the cloud changes.
            cel.Shape(wool, skin, 11, Palette.Sky);
            // curls
            cel.Line("M-50 -62 C-50 -76 -34 -80 -28 -70 M-16 -86 C-12 -98 8 -98 10 -84 M-34 -36 C-32 -48 -14 -50 -10 -38 M2 -56 C4 -68 22 -68 24 -56", Palette.Sky.Mix(Palette.Azure, 0.3f).Fade(0.8f), 3.4f, wool);
        });
        puppet.Add("Face", 16, (cel, _) =>
        {
            cel.Shape("M-22 -6 C-40 -10 -50 2 -46 12 C-34 16 -24 10 -20 4 Z", belly, 3); // ear
            cel.Shape("M-28 -4 C-28 -28 -8 -34 6 -32 C26 -30 34 -14 32 4 C32 28 20 36 4 36 C-14 36 -27 20 -28 -4 Z", belly, 6); // head
            // wool on the forehead
            cel.Shape("M-28 -12 C-40 -26 -24 -42 -12 -36 C-8 -52 16 -52 18 -38 C34 -42 44 -22 30 -14 C22 -8 14 -14 10 -20 C4 -10 -8 -12 -10 -20 C-14 -10 -22 -8 -28 -12 Z", skin, 5);
            // Sided mirrors the horn around its own origin before Moved shifts it. The outermost
            // control point at x 26 goes to -53 on the left and 57 on the right; mirroring after
            // the shift would flip the position as well.
            foreach (var (x, side) in new[] { (-27f, -1), (31, 1) }) // horns
                cel.OutlinedLine(Shapes.Sided("M0 -14 C18 -20 26 0 14 8 C4 14 -4 4 4 -2", side).Moved(x, -8), accent, 8, accent.Line(), 12);
        });
        kit.AddFace(size: 0.86f, halfGap: 15, Maw.Pout);
    }

    public static void Hedgehog(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(30, -40), foot: new(24, 0), crest: new(-12, -92));
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, _) => cel.Shape("M-10 -20 C-10 -26 10 -26 12 -16 L18 -5 Q18 1 12 1 H-10 Q-16 -8 -10 -20 Z", belly, 3));
        kit.AddBody(cel =>
        {
            // The star gives the jagged outline of the coat, while the single spines that follow
            // lie on top of it. They are all moved but not turned, so they lean backwards
            // together.
            cel.Shape(Shapes.Star(-10, -58, 66, 49, 17, turn: -80, round: 2), skin, 10);
            // spines
            foreach (var (x, y) in new[] { (-50f, -60f), (-38, -84), (-14, -96), (10, -92), (-42, -36), (-24, -62), (0, -72), (-16, -36) })
                cel.Shape(Shapes.Svg("M-5 7 L-13 -13 L7 3 Z").Moved(x, y), accent, 1.6f);
        });
        puppet.Add("Face", 16, (cel, _) =>
        {
            cel.Shape(Shapes.Oval(-20, -26, 10, 11), belly, 3); // ear
            cel.Shape("M-32 2 C-34 -24 -12 -33 6 -30 C24 -26 34 -6 50 0 C58 6 52 16 40 17 C26 28 -28 30 -32 2 Z", belly, 6); // head
            cel.Shape(Shapes.Oval(51, 3, 7.5f, 6.5f), Palette.Ink, 1); // nose
        });
        kit.AddFace(size: 0.86f, halfGap: 15, Maw.Smile);
    }

    /// <summary>A scorpion. Its sting hangs at the joint of the leading limb, which swings forwards at the hit.</summary>
    public static void Scorpion(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(32, -46), limb: new(-42, -40), foot: new(16, 0), crest: new(0, -80));
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, _) =>
        {
            foreach (var x in new[] { -26f, -6, 14 }) // legs
                cel.Shape(Shapes.Band(new(x, -28), new(x + 2, -40), new(x - 12, -16), new(x - 4, 0), Shapes.Linear(6, 3)), belly);
        });
        // The tail takes the leading limb, so the far claw has to hang on the face joint instead,
        // and only the near claw has a limb of its own.
        puppet.Add("LimbLead", 6, (cel, _) =>
        {
            // The segments are listed from the joint to the tip with radii falling from 17 to 13.
            // Each overlaps the one before it, and the sting covers the last, so the order of the
            // list is the order in depth.
            foreach (var (x, y, r) in new[] { (-10f, -4f, 17f), (-27, -20, 16), (-32, -42, 15), (-20, -60, 14), (2, -67, 13) }) // tail
                cel.Shape(Shapes.Oval(x, y, r, r * 0.92f), skin, 4);
            cel.Shape("M6 -80 C30 -90 52 -72 50 -42 C42 -56 30 -58 16 -55 C4 -58 0 -72 6 -80 Z", accent, 4); // sting
        });
        kit.AddBody(cel =>
        {
            var trunk = Shapes.Svg("M-60 -30 C-60 -62 -22 -70 10 -66 C42 -62 58 -48 54 -28 C46 -10 -50 -8 -60 -30 Z");
            cel.Shape(trunk, skin, 9);
            cel.Mark("M-64 -30 Q0 -16 60 -32 V0 H-64 Z", belly, trunk); // belly
            cel.Line("M-34 -66 Q-44 -38 -30 -10 M-10 -70 Q-22 -38 -8 -8", skin.Line(), 2.4f, trunk); // joints of the shell
        });
        // The far claw is smaller, 0.62 against 0.8, and uses the shaded skin, which sets it back.
        // Layer 8 keeps it behind the head in layer 16.
        puppet.Add("Face", 8, (cel, _) => DrawClaw(cel, x: 34, y: -6, size: 0.62f, turn: 30, skin.Shade()));
        // head
        puppet.Add("Face", 16, (cel, _) => cel.Shape("M-36 4 C-36 -26 -12 -32 6 -30 C30 -28 42 -12 38 8 C34 26 -32 28 -36 4 Z", skin, 7));
        kit.AddFace(size: 0.98f, halfGap: 17, Maw.Fangs);
        puppet.Add("LimbNear", 24, (cel, _) =>
        {
            cel.Shape(Shapes.Band(new(-14, 22), new(-2, 31), new(12, 31), new(28, 25), Shapes.Linear(6, 7)), skin, 3); // arm
            DrawClaw(cel, x: 30, y: 22, size: 0.8f, turn: 48, skin);
        });
    }

    /// <summary>
    /// The path is drawn around its joint near 0, 0, so size and turn leave the joint in place and
    /// x and y say where it goes. At 0.8 a claw 56 high becomes about 45 high.
    /// </summary>
    static void DrawClaw(CelPainter cel, float x, float y, float size, float turn, SKColor shell)
        => cel.Shape(Shapes.Svg("M-10 2 C-26 -24 -12 -56 18 -56 C10 -44 10 -36 12 -28 C20 -38 30 -40 38 -34 C40 -10 22 10 2 8 Z").Moved(x, y, size, turn), shell, 6);
}
