/*
 * Builds the puppet of a dragon boss and, depending on its crest, dresses it in a pot, a cloth or
 * a hat. Draw places the joints, registers drawing callbacks for the parts by joint and layer, and
 * finally calls Dress, which adds at most one more part to the same puppet. Layers settle the
 * depth: wings and tail lie below zero, the body at 8, the face at 20, and clothes fit in between
 * or above. Neither method keeps state, and the painting itself happens only when the callbacks
 * are called.
 */
using Engine;

namespace Content.Art;

/// <summary>A boss: a dragon that sits upright. Some wear a pot, a tablecloth or a straw hat.</summary>
public static class DragonArt
{
    public static void Draw(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(26, -152), limb: new(34, -92), foot: new(30, 0), tail: new(-34, -26));
        // The wings need joints of their own, given here before the pair is added. Their names
        // must be Wing followed by Near and Lead, because AddPair is given only the word Wing.
        // They hang on Body and so follow it.
        puppet.Add(new Bone("WingNear", "Body", -22, -112));
        puppet.Add(new Bone("WingLead", "Body", 18, -114));
        kit.AddPair("Wing", nearLayer: -4, leadLayer: -6, (cel, side) =>
        {
            // skin of the wing, its arm, and folds
            cel.Shape(Shapes.Sided("M0 8 C10 -40 44 -88 112 -92 C98 -72 102 -50 112 -30 C92 -38 78 -30 74 -8 C60 -20 44 -14 38 6 C26 -2 10 4 0 14 Z", side), accent, 9);
            cel.Shape(Shapes.Band(new(0, 6), new(16 * side, -44), new(48 * side, -84), new(114 * side, -94), Shapes.Linear(8, 4)), skin, 3);
            cel.Line(Shapes.Sided("M16 -34 Q60 -50 108 -34 M12 -20 Q44 -30 72 -12", side), accent.Line().Fade(0.7f), 2);
        });
        puppet.Add("Tail", -2, (cel, _) =>
        {
            // The root of the tail lies 16 to the right of the joint, well inside the trunk, and
            // layer -2 puts it behind the body. The tip painted next overlaps the thin end at
            // -104, -28.
            cel.Shape(Shapes.Band(new(16, 4), new(-40, 22), new(-84, 24), new(-104, -28), Shapes.Horn(25)), skin, 9);
            cel.Shape("M-98 -20 C-122 -30 -122 -56 -104 -66 C-100 -52 -90 -48 -82 -52 C-80 -36 -88 -22 -98 -20 Z", accent, 4); // tip
        });
        kit.AddPair("Foot", nearLayer: 12, leadLayer: 4, (cel, _) =>
        {
            cel.Shape("M-26 -40 C-30 -56 14 -58 20 -36 L22 -18 Q36 -14 36 0 H-24 Q-32 -16 -26 -40 Z", skin, 8); // thigh and foot
            foreach (var x in new[] { 8f, 20, 32 }) // claws
                cel.Shape(Shapes.Svg("M-6 0 Q-5 -11 2 -12 Q8 -8 8 0 Z").Moved(x, 0.5f), Palette.Snow, 2);
        });
        puppet.Add("Body", 8, (cel, _) =>
        {
            var trunk = Shapes.Svg("M-50 -34 C-60 -80 -38 -128 4 -134 C44 -130 58 -82 50 -34 C44 -10 -42 -10 -50 -34 Z");
            cel.Shape(trunk, skin, 12);
            // The front is confined to the trunk, and the folds in turn to the front, so the lines
            // can overshoot on both sides without running onto the skin.
            var front = Shapes.Svg("M-14 -122 C14 -136 40 -120 44 -80 C46 -48 40 -22 12 -18 C-20 -20 -26 -50 -24 -78 Z");
            cel.Mark(front, belly, trunk);
            cel.Line("M-28 -98 Q10 -84 50 -98 M-30 -76 Q10 -60 52 -76 M-28 -52 Q10 -38 50 -54 M-22 -32 Q10 -22 44 -34", belly.Shade(), 3, front);
        });
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 6, (cel, side) =>
        {
            // arm: both hands reach forwards, so only the upper half is mirrored
            cel.Shape(Shapes.Band(new(0, -4), new(14 * side, 12), new(16, 24), new(26, 26), Shapes.Linear(14, 10)), skin, 5);
            // The claws take no side, as both hands end at the same point, 26, 26. After the shift
            // by 2 they sit at y 15, 23 and 31, spread around that end.
            foreach (var y in new[] { 17f, 25, 33 }) // claws
                cel.Shape(Shapes.Svg("M0 -4 Q12 -3 15 4 Q6 6 0 4 Z").Moved(30, y - 2), Palette.Snow, 1.4f);
        });
        puppet.Add("Face", 20, (cel, pose) =>
        {
            // Size shortens and thins the farther horn. At 0.85 from x 20 it ends near x -29,
            // while the full one from -18 ends at -76. The head is painted later and covers both
            // roots.
            foreach (var (x, size) in new[] { (20f, 0.85f), (-18, 1) }) // horns
                cel.Shape(Shapes.Band(new(x, -30), new(x - 20, -44), new(x - 50 * size, -44), new(x - 58 * size, -78), Shapes.Horn(12 * size)), Palette.Cream, 4);
            // Each spike sits 17 lower and 3 further back than the last and turns 14 degrees more,
            // from -38 at the top to -80 at the fourth, so the row follows the curve of the neck.
            for (var i = 0; i < 4; i++) // spikes on the neck
                cel.Shape(Shapes.Svg("M-8 6 Q-16 -8 -18 -18 Q0 -14 9 2 Z").Moved(-34 - i * 3, -16 + i * 17, turn: -38 - i * 14), accent, 3);
            // the open mouth, with fire inside
            cel.Shape("M0 18 C30 30 70 30 82 18 C80 40 50 50 20 44 C6 40 -4 30 0 18 Z", Palette.Wine.Mix(Palette.Ink, 0.3f), 0);
            // The glow lies over the dark mouth but under both jaws, which are painted next. They
            // trim its edge, so that light shows only in the gap between them.
            cel.Glow(58, 30, 22, accent, 0.9f);
            cel.Shape("M-20 24 C0 44 50 44 76 32 C74 52 40 62 8 54 C-12 48 -22 38 -20 24 Z", skin, 5); // lower jaw
            // head with the upper jaw
            cel.Shape("M-42 -4 C-42 -38 -14 -48 12 -44 C34 -40 42 -22 54 -16 C76 -14 90 -2 88 14 C84 28 52 24 34 28 C0 34 -42 30 -42 -4 Z", skin, 9);
            foreach (var (x, y) in new[] { (78f, 19f), (62, 22), (46, 24), (30, 26) }) // teeth
                cel.Shape(Shapes.Svg("M-5 -2 L0 11 L5 -2 Z").Moved(x, y), Palette.Snow, 1.4f);
            cel.Mark(Shapes.Oval(76, -1, 4, 2.6f), Palette.Ink); // nostril
            cel.Mark("M20 -30 C40 -26 48 -12 60 -8 C48 -4 34 -14 20 -18 Z", skin.Light()); // shine on the snout
            cel.Canvas.Translate(12, -12);
            // The with expression makes a changed copy, so who and the accent used for wings and
            // spikes stay as they were. Only the face sees the yellow.
            var withYellowEyes = who with { Accent = Palette.Lemon }; // its own accent is the colour of the wings
            MonsterFace.Draw(cel, withYellowEyes, pose.Mood, size: 1.05f, halfGap: 15, Maw.None, angry: true);
        });
        Dress(kit);
    }

    /// <summary>Adds the pot, the tablecloth or the straw hat that the dragon wears. The story of the first land tells of the first two.</summary>
    static void Dress(MonsterKit kit)
    {
        // A crest other than these three matches no case and adds nothing, which leaves the dragon
        // undressed.
        switch (kit.Who.Crest)
        {
            case Crest.Pot:
                // Layer 22 on the face joint puts the pot in front of the head in layer 20 and
                // lets it move with the head. The handles come first so that the pot covers their
                // ends.
                kit.Puppet.Add("Face", 22, (cel, _) =>
                {
                    // handles
                    cel.Shape("M-50 -64 C-84 -72 -86 -34 -50 -42 V-51 C-70 -46 -70 -60 -50 -55 Z M40 -68 C74 -78 78 -40 42 -46 V-55 C62 -51 60 -64 40 -59 Z", Palette.Coal, 2);
                    var pot = Shapes.Svg("M-54 -32 C-60 -62 -50 -86 -30 -90 Q-5 -96 20 -92 C42 -88 50 -66 46 -36 Q-4 -24 -54 -32 Z");
                    cel.Shape(pot, Palette.Azure, 11);
                    // dots
                    foreach (var (x, y, r) in new[] { (-34f, -66f, 6f), (-12, -78, 5), (10, -62, 7), (30, -76, 5), (-14, -50, 5), (34, -50, 5) })
                        cel.Mark(Shapes.Oval(x, y, r, r), Palette.Snow, pot);
                    cel.Shape("M-62 -37 Q-4 -27 52 -41 L53 -30 Q-4 -15 -62 -25 Z", Palette.Snow, 3); // rim
                });
                break;
            case Crest.Cloth:
                // Layer 18 lays the cloth over the body at 8, yet under the face at 20 and the
                // near arm at 24.
                kit.Puppet.Add("Body", 18, (cel, _) =>
                {
                    var cloth = Shapes.Svg("M-44 -124 Q4 -98 50 -122 L62 -92 Q56 -44 34 -34 L22 -44 L8 -26 L-8 -42 L-26 -32 Q-54 -52 -58 -92 Z");
                    cel.Shape(cloth, Palette.Snow, 9);
                    // Each pass draws two stripes in one path. The first starts at x -46 going
                    // down and at y -108 going across; the fifth starts at 50 and -28. All run
                    // past the edges and are trimmed to the cloth.
                    for (var i = 0; i < 5; i++) // one stripe down and one across
                        cel.Line(Shapes.Svg(FormattableString.Invariant($"M{-46 + i * 24} -130 Q{-44 + i * 23} -80 {-38 + i * 20} -20 M-70 {-108 + i * 20} Q4 {-86 + i * 20} 70 {-108 + i * 20}")), Palette.Crimson.Fade(0.6f), 8, cloth);
                });
                break;
            case Crest.Hat:
                kit.Puppet.Add("Face", 22, (cel, _) =>
                {
                    // crown of the hat
                    cel.Shape("M-44 -38 C-46 -76 -30 -94 -4 -90 C22 -96 36 -74 34 -42 Q-4 -56 -44 -38 Z", Palette.Gold, 8);
                    cel.Shape("M-45 -42 C-45 -50 -44 -56 -43 -60 Q-4 -76 34 -61 L35 -45 Q-4 -59 -45 -42 Z", Palette.Crimson, 3); // band
                    // brim
                    cel.Shape("M-92 -22 C-70 -46 -34 -54 -4 -54 C30 -54 64 -48 80 -30 C54 -34 24 -39 -4 -39 C-36 -39 -66 -30 -92 -22 Z", Palette.Gold, 4);
                    // Six petals at steps of 60 degrees close the circle around 16, -58. The
                    // yellow disc uses the same centre and comes last to hide where they meet.
                    for (var i = 0; i < 6; i++) // flower
                        cel.Shape(Shapes.Svg("M0 0 C-9 -7 -8 -17 0 -17 C8 -17 9 -7 0 0 Z").Moved(16, -58, turn: i * 60), Palette.Snow, 2);
                    cel.Shape(Shapes.Oval(16, -58, 6, 6), Palette.Lemon, 1);
                });
                break;
        }
    }
}
