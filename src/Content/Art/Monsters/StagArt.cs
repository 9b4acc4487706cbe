/*
 * Builds a large four-legged monster, seen from the side and looking right, out of the bones that
 * two-legged species use. Draw places the bones, then adds drawings to them by name and layer; the
 * leg helpers draw in the coordinates of a foot bone. Two drawings share each foot bone, so a clip
 * that moves two feet moves four legs. The head and antlers have bones of their own, and the eyes
 * come from MonsterFace.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>A boss of the orchard: a stag with a mantle of moss, whose antlers are branches in blossom.</summary>
public static class StagArt
{
    public static void Draw(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // Y grows downwards and the ground is at 0. The feet land at -40 and 40. No limb is
        // passed, so the two limb bones stay at the origin of the body and carry no drawing here.
        kit.AddBones(face: new(64, -136), foot: new(40, 0), crest: new(64, -164), tail: new(-66, -92));
        puppet.Add("Tail", 1, (cel, _) => { cel.Shape("M10 -4 C-6 -22 -30 -16 -32 2 C-30 10 -26 16 -18 20 C-16 12 -4 12 10 10 Z", belly, 4); });
        var far = skin.Mix(skin.Shade(), 0.7f);
        // FootNear moves both hind legs, FootLead both forelegs. Those on the far side lie behind the body.
        puppet.Add("FootNear", 3, (cel, _) => DrawHindLeg(cel, 24, far));
        // The offset counts from the bone at 40: this leg stands at 62 and its near twin at 38, so
        // the two do not hide each other.
        puppet.Add("FootLead", 3, (cel, _) => DrawForeLeg(cel, 22, far));
        // Layer 12 lies before the body on 10, which lets the thigh overlap the trunk.
        puppet.Add("FootNear", 12, (cel, _) => DrawHindLeg(cel, -4, skin));
        puppet.Add("FootLead", 12, (cel, _) => DrawForeLeg(cel, -2, skin));
        kit.AddBody(cel =>
        {
            var trunk = Shapes.Svg("M-72 -84 C-76 -112 -50 -122 -22 -116 C4 -110 22 -118 42 -124 C68 -122 78 -94 70 -68 C60 -46 34 -44 6 -54 C-14 -62 -28 -58 -46 -54 C-64 -56 -72 -68 -72 -84 Z");
            cel.Shape(trunk, skin, 11);
            // The lower corners lie well below the trunk, which cuts the patch to its own curve.
            cel.Mark("M-60 -62 C-40 -66 -20 -70 4 -62 C30 -54 52 -56 72 -70 V-30 H-66 Z", belly, trunk); // bright belly
            cel.Shape("M20 -112 C30 -138 38 -152 46 -166 L86 -142 C86 -112 80 -86 66 -64 C44 -68 26 -88 20 -112 Z", skin, 8); // neck
            // mane, and its strands
            cel.Shape("M26 -128 Q22 -108 32 -96 Q30 -82 44 -74 Q46 -58 60 -50 Q66 -64 78 -68 Q78 -82 87 -90 Q84 -106 90 -120 Q58 -102 26 -128 Z", belly, 6);
            cel.Line("M44 -98 Q46 -84 54 -76 M62 -98 Q62 -84 68 -78", belly.Shade(), 2);
            // moss
            cel.Shape("M-72 -96 C-70 -122 -48 -130 -34 -124 C-22 -132 -6 -130 2 -122 C14 -126 26 -124 30 -114 C32 -102 24 -92 16 -98 Q14 -80 4 -82 Q-4 -84 -6 -96 Q-12 -74 -22 -76 Q-30 -80 -30 -94 Q-38 -76 -48 -80 Q-54 -84 -54 -94 Q-64 -78 -72 -96 Z", Palette.Leaf, 7);
            // flowers in the moss
            foreach (var (x, y, size) in new[] { (-54f, -108f, 1f), (-30, -112, 1.2f), (-10, -102, 0.9f), (12, -112, 1.1f) })
            {
                // Petal centres lie 5.6 from the middle and have a radius of 4, so neighbours
                // overlap and a gap of 1.6 remains. The yellow heart, with radius 3, closes it.
                for (var petal = 0; petal < 5; petal++)
                {
                    var angle = petal * 1.257f; // a fifth of a circle
                    cel.Mark(Shapes.Oval(x + 5.6f * size * MathF.Cos(angle), y + 5.6f * size * MathF.Sin(angle), 4 * size, 4 * size), accent.Lighter(0.25f));
                }
                cel.Mark(Shapes.Oval(x, y, 3 * size, 3 * size), Palette.Lemon);
            }
        });
        // Lies over the neck but under the head on 18, which hides the feet of the antlers.
        puppet.Add("Crest", 15, (cel, _) =>
        {
            // The left antler comes second and so lies over the right one where they cross.
            // Multiplying x by the side mirrors the points.
            foreach (var side in new[] { 1, -1 })
            {
                // tines, which begin under the beam; the beam; blossoms at their ends
                foreach (var (x, y, toX, toY) in new[] { (26f, -24f, 14f, -70f), (54, -52, 92, -62), (57, -72, 26, -104) })
                    cel.Shape(Shapes.Band(new(x * side, y), new((x * 0.6f + toX * 0.4f) * side, y - 12), new(toX * side, toY + 16), new(toX * side, toY), Shapes.Horn(8)), Palette.Bark, 3);
                cel.Shape(Shapes.Band(new(8 * side, 6), new(44 * side, -22), new(70 * side, -60), new(58 * side, -120), Shapes.Horn(13)), Palette.Bark, 5);
                // The centres sit 2 to 4 above the tips: the tine that ends at (92, -62) gets its
                // blossoms at (92, -64). They follow the wood in order to hide its ends.
                foreach (var (x, y, size) in new[] { (14f, -72f, 0.85f), (92, -64, 0.9f), (26, -106, 0.95f), (60, -124, 1.1f) })
                    DrawBlossoms(cel, x * side, y, size, accent);
            }
        });
        puppet.Add("Face", 18, (cel, pose) =>
        {
            // ears, and the inside of one
            cel.Shape("M-18 -20 C-40 -40 -58 -34 -66 -22 C-54 -6 -34 -2 -18 -6 Z M26 -20 C40 -38 54 -38 62 -30 C56 -14 42 -8 28 -8 Z", skin, 4);
            cel.Mark("M-26 -18 C-38 -28 -48 -28 -56 -21 C-46 -12 -36 -10 -26 -12 Z", accent.Mix(skin, 0.45f));
            cel.Shape("M-28 -14 C-26 -38 30 -40 36 -16 C46 -4 62 8 60 24 C52 38 18 36 4 28 C-16 20 -30 4 -28 -14 Z", skin, 7); // head
            cel.Shape("M30 10 C42 4 60 10 60 24 C52 37 28 37 21 28 C18 20 22 14 30 10 Z", belly, 3); // muzzle
            cel.Mark("M46 12 Q54 6 62 14 Q60 22 53 21 Q46 18 46 12 Z", Palette.Ink); // nose
            cel.Line("M32 29 Q42 33 52 27", Palette.Ink.Fade(0.7f), 2); // mouth
            // Moves the eyes from the bone's origin to their place on the head. It also shifts
            // whatever is drawn after it in this method, so it must stay behind the head and
            // muzzle.
            cel.Canvas.Translate(6, -8);
            MonsterFace.Draw(cel, who, pose.Mood, size: 0.92f, halfGap: 16, Maw.None, angry: true);
        });
    }

    /// <summary>
    /// The thigh covers the upper end of the lower leg. The hoof goes to x - 4, where the lower leg
    /// ends.
    /// </summary>
    static void DrawHindLeg(CelPainter cel, float x, SKColor skin)
    {
        // lower leg and thigh
        cel.Shape(Shapes.Limb(new(x - 12, -42), new(x - 9, -24), new(x - 4, -8), 7, 5.4f, 5.6f, flatEnd: true), skin, 3);
        cel.Shape(Shapes.Svg("M-24 -88 C-32 -66 -24 -52 -20 -38 C-16 -32 -6 -34 -4 -42 C4 -52 16 -62 16 -80 C12 -100 -14 -104 -24 -88 Z").Moved(x, 0), skin, 7);
        DrawHoof(cel, x - 4);
    }

    static void DrawForeLeg(CelPainter cel, float x, SKColor skin)
    {
        cel.Shape(Shapes.Limb(new(x + 2, -74), new(x + 4, -38), new(x, -8), 13, 6.6f, 5.6f, flatEnd: true), skin, 5);
        DrawHoof(cel, x);
    }

    /// <summary>
    /// The top at -13 overlaps the leg's end at -8, and the sole rests on the ground at 0.
    /// </summary>
    static void DrawHoof(CelPainter cel, float x) => cel.Shape(Shapes.Svg("M-7 -13 H7 L12 0 H-9 Z").Moved(x + 1, 0), Palette.Bark, 2);

    /// <summary>A cloud of blossoms with leaves on both sides.</summary>
    static void DrawBlossoms(CelPainter cel, float x, float y, float size, SKColor accent)
    {
        cel.Shape(Shapes.Svg("M-14 6 C-28 8 -34 -2 -34 -12 C-24 -14 -14 -8 -10 0 Z M12 4 C26 4 32 -6 30 -16 C20 -16 12 -8 8 0 Z").Moved(x, y, size), Palette.Leaf, 3);
        cel.Shape(Shapes.Svg("M-18 10 C-28 2 -20 -12 -10 -10 C-8 -22 10 -22 12 -11 C24 -12 28 4 18 10 C12 18 -10 18 -18 10 Z").Moved(x, y, size), accent.Lighter(0.3f), 5);
        // These dots are placed by hand, so their offsets take the same size factor as the shapes
        // above. At size 0.9 the first lies 8.1 to the left, with a radius of about 3.1.
        foreach (var (dx, dy) in new[] { (-9f, 1f), (4, -8), (9, 5) })
            cel.Mark(Shapes.Oval(x + dx * size, y + dy * size, 3.4f * size, 3.4f * size), accent.Mix(Palette.Crimson, 0.3f));
    }
}
