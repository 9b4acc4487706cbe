/*
 * Draws what lies on top of a face, chosen by the Beard and FaceWear of the recipe. The beard is
 * split in two: DrawBeard paints the hair on cheeks and chin, while DrawMoustache paints the part
 * that moves with the mouth, so a full beard needs both calls. Values without a case draw nothing.
 * The face is turned a little, which is why the middle of the mouth lies at x 14.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Beards, glasses, eye patches and scars. Origin as in <see cref="FaceArt"/>.</summary>
public static class BeardArt
{
    public static void DrawBeard(CelPainter cel, CharacterRecipe who)
    {
        var skull = FaceArt.Skull(who.Head);
        switch (who.Beard)
        {
            // The path ends in a flat line at y 60 instead of following the jaw, so the skull is
            // passed along with it.
            case Beard.Stubble: cel.Mark("M-44 8 Q-36 32 -15 35 Q-4 27 14 26.5 Q28 27 35 32 Q42 24 46 8 V60 H-44 Z", who.Hair.Mix(who.Skin, 0.45f).Fade(0.45f), skull); break;
            case Beard.Goatee: cel.Shape("M6 41 Q14 38.5 22 41 Q23 52 15 61 Q7 53 6 41 Z", who.Hair, 2); break;
            case Beard.Full:
                cel.Shape("M-44 6 C-41 18 -32 23 -18 25 Q0 24 14 28 Q28 24 35 22 Q42 18 44 4 C49 30 40 56 20 63 Q10 67 0 63 C-28 58 -48 34 -44 6 Z", who.Hair, 4);
                // strands
                cel.Line("M-30 30 Q-24 42 -14 50 M-8 46 Q-4 54 2 58 M34 30 Q32 42 26 50 M18 48 Q18 54 14 59", who.Hair.Line().Fade(0.5f), 1.2f);
                break;
            case Beard.Long:
                // The upper edge is the same as that of the full beard, with its dip at (14, 28),
                // where the moustache sits. Keep both alike.
                cel.Shape("M-44 6 C-41 18 -32 23 -18 25 Q0 24 14 28 Q28 24 35 22 Q42 18 44 4 C50 32 42 58 32 74 Q26 92 12 104 Q4 92 0 88 Q-8 86 -12 74 C-34 60 -48 36 -44 6 Z",
                    who.Hair, 5, who.HairEnds);
                // strands
                cel.Line("M-28 30 Q-18 56 2 78 M-6 44 Q2 66 11 94 M34 30 Q32 54 22 76 M18 46 Q20 62 14 80", who.Hair.Line().Fade(0.5f), 1.2f);
                break;
        }
    }

    public static void DrawMoustache(CelPainter cel, CharacterRecipe who, float mouthShiftY)
    {
        if (who.Beard is Beard.None or Beard.Stubble)
            return;
        // Full and long beards take size 1. A goatee gets a narrower moustache, from about x -8 to
        // 34.
        var size = who.Beard switch { Beard.Goatee => 0.72f, Beard.Moustache => 1.12f, _ => 1 };
        var moustache = Shapes.Svg("M0 0 C-5 -5 -14 -2 -19 4 Q-25 9 -30 5 Q-27 15 -16 13 Q-5 12 0 5 Q5 12 15 12 Q25 13 28 4 Q23 8 18 3 C13 -3 5 -5 0 0 Z");
        // Only this part follows mouthShiftY; the beard stays put. The touch of white sets it off
        // from the beard below.
        cel.Shape(moustache.Moved(14, 27 + mouthShiftY, size), who.Hair.Mix(SKColors.White, 0.12f), 2);
    }

    public static void DrawFaceWear(CelPainter cel, CharacterRecipe who)
    {
        var metal = who.Trim.Mix(Palette.Ink, 0.35f);
        switch (who.FaceWear)
        {
            case FaceWear.Glasses:
                // The second lens is narrower because of the turned face.
                foreach (var (x, radius) in new[] { (-10f, 15f), (29, 12.5f) })
                {
                    cel.Mark(Shapes.Oval(x, 14, radius, 13), Palette.Sky.Fade(0.22f)); // glass
                    cel.Line(Shapes.Oval(x, 14, radius, 13), metal, 2.4f); // rim
                    cel.Line(Shapes.Svg("M-6 -4 L-1 -9").Moved(x, 14), SKColors.White.Fade(0.9f), 2); // shine
                }
                // The ends touch the rims: -10 + 15 = 5 and 29 - 12.5 = 16.5 for the bridge, -10 -
                // 15 = -25 for the temple. Adjust them when a lens changes.
                cel.Line("M5 12 Q10 8.6 16.4 12 M-25 11 L-43 6", metal, 2.2f); // bridge and temple
                break;
            case FaceWear.Monocle:
                cel.Mark(Shapes.Oval(29, 13, 13, 13.5f), Palette.Lemon.Fade(0.25f));
                cel.Line(Shapes.Oval(29, 13, 13, 13.5f), Palette.Gold.Mix(Palette.Bark, 0.3f), 2.6f);
                cel.Line("M38 23 Q46 40 34 58", Palette.Gold, 1.3f); // chain
                break;
            case FaceWear.EyePatch:
                // The strap is drawn first, so the patch covers its two inner ends.
                cel.Line("M-46 -8 L-20 4 M2 6 L46 -16", Palette.Coal, 3); // strap
                cel.Shape("M-26 2 Q-10 -4 6 4 Q6 22 -9 27 Q-25 22 -26 2 Z", Palette.Coal, 2.4f); // patch
                break;
            case FaceWear.Scar: cel.Line("M20 -10 L33 34 M20 2 L28 -1 M24 24 L33 21", Palette.Crimson.Mix(who.Skin, 0.35f), 2); break;
        }
    }
}
