/*
 * Builds the boss by giving the kit's puppet one drawing callback for each part; Draw leaves all
 * painting to them. The bones are placed first, and each part is then drawn in coordinates local
 * to its bone, so it follows the clips that turn and stretch that bone. Layer numbers order the
 * parts, from the cloak at -4 to the near arm at 24, and within a callback later calls paint over
 * earlier ones.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The boss of the Dark Lighthouse: its keeper in a robe, with a lamp for a head and a boat hook.</summary>
public static class KeeperArt
{
    public static void Draw(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        // The lamp spans y -32 to 32 around the face bone at -168, so on the figure it ends at
        // -136, where the robe's top edge lies.
        kit.AddBones(face: new(6, -168), limb: new(48, -118), tail: new(0, -60));
        puppet.Add("Tail", -4, (cel, _) =>
        {
            var cloak = Shapes.Svg("M-48 -66 C-76 -20 -84 24 -96 52 L-74 44 L-62 60 L-44 44 L-26 62 L-6 46 L14 62 L32 46 L50 60 L64 44 L90 52 C82 18 72 -24 54 -66 Z");
            cel.Shape(cloak, skin.Mix(Palette.Ink, 0.35f), 10);
        });
        puppet.Add("Body", 8, (cel, _) =>
        {
            var robe = Shapes.Svg("M-30 -136 C-58 -92 -62 -46 -72 -12 L-52 -18 L-40 -4 L-22 -18 L-4 -2 L16 -18 L34 -4 L50 -18 L72 -10 C64 -50 62 -94 38 -136 Z");
            cel.Shape(robe, skin, 12);
            cel.Mark("M-8 -136 L16 -136 L26 0 H-18 Z", belly, robe); // panel in front, and its edges
            cel.Line("M-8 -136 L-18 0 M16 -136 L26 0", accent, 3, robe);
            cel.Line("M-30 -110 Q-48 -60 -50 -14 M40 -110 Q54 -60 54 -14", Palette.Ink.Fade(0.5f), 3, robe); // folds
            for (var i = 0; i < 4; i++) // buttons
                cel.Mark(Shapes.Hexagon(4, -108 + i * 26, 13, 1), accent, robe);
            // cape on the shoulders
            cel.Shape("M-54 -112 C-50 -146 -20 -150 4 -150 C30 -150 58 -146 62 -112 Q40 -122 30 -108 Q4 -120 -22 -108 Q-34 -122 -54 -112 Z", belly, 8);
        });
        puppet.Add("LimbLead", 6, (cel, _) =>
        {
            cel.Canvas.Save();
            // Must equal the hand point for side > 0 in the Limb pair, or the pole leaves the
            // hand.
            cel.Canvas.Translate(34, 30); // to the hand
            cel.Shape(Shapes.Box(-4, -96, 8, 190, 4), Palette.Bark, 3); // pole
            // an oversized boat hook
            cel.Shape("M-4 -92 C-34 -112 -20 -150 14 -148 C44 -146 54 -116 36 -100 C38 -118 26 -130 10 -128 C-6 -126 -4 -108 6 -98 Z", Palette.Steel, 6);
            cel.Canvas.Restore();
        });
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 7, (cel, side) =>
        {
            var hand = side > 0 ? new SKPoint(34, 30) : new SKPoint(-26, 46);
            cel.Shape(Shapes.Limb(new(0, 0), new(20 * side, 22), hand, 14, 15, 20, flatEnd: true), skin, 6); // sleeve
            // At x = 8 the band goes out to 10.4 and back in to 6.4, so the outer fingers bow
            // while the middle one stays straight.
            foreach (var x in new[] { -8f, 0, 8 }) // long fingers
                cel.Shape(Shapes.Band(new(hand.X + x, hand.Y), new(hand.X + x, hand.Y + 10), new(hand.X + x * 1.3f, hand.Y + 16),
                    new(hand.X + x * 0.8f, hand.Y + 26), Shapes.Horn(5)), Palette.Cream, 2);
        });
        puppet.Add("Face", 20, (cel, pose) =>
        {
            using var beam = Shapes.Polygon(4, new(10, -10), new(190, -66), new(190, 50)); // light that falls forwards
            // The beam is light, so the outline leaves it out; its far end at x 190 would widen
            // the silhouette.
            if (!cel.OutlineOnly)
                cel.Canvas.Fill(beam, Paints.Spot(10, -8, 190, accent.Fade(0.75f), accent.Fade(0.2f), accent.Fade(0)));
            cel.Shape("M-36 30 H42 L36 44 H-30 Z", Palette.Steel, 4); // collar
            cel.Glow(4, 0, 70, accent, 0.9f);
            cel.Shape(Shapes.Box(-30, -32, 66, 64, 5), accent, 5); // lamp, which is the head
            cel.Mark(Shapes.Box(-30, -32, 66, 14, 3), accent.Shade().Fade(0.6f));
            // The Damage clip has Mood.Hurt, and Die and Stun have Mood.Dizzy; in these, flat bars
            // replace the slanted eyes.
            var isHurt = pose.Mood is Mood.Hurt or Mood.Dizzy;
            foreach (var (x, side) in new[] { (-8f, -1), (20, 1) }) // eyes
                cel.Mark(isHurt ? Shapes.Box(x - 8, -1, 16, 5, 2) : Shapes.Sided("M10 -10 L-8 -2 L-5 9 L7 7 Z", side).Moved(x, 0), Palette.Ink);
            cel.Mark("M-12 16 L-4 22 L4 16 L12 22 L20 16 L28 22 L22 27 H-8 Z", Palette.Ink); // mouth
            cel.Line("M-30 -32 V32 M36 -32 V32 M3 -32 V-18", Palette.Steel.Line(), 5); // frame of the lamp
            cel.Shape("M-44 -30 C-36 -62 -14 -74 3 -78 C22 -74 42 -62 50 -30 Q4 -42 -44 -30 Z", skin, 7); // roof, with a tip
            cel.Shape("M-4 -76 L3 -102 L10 -76 Z", Palette.Gold, 2);
            cel.Shape(Shapes.Oval(3, -104, 7, 7), accent, 2);
        });
    }
}
