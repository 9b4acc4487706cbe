/*
 * Paints what monsters of different species share: a pair of eyes with a mouth, and a crest. Draw
 * is handed the pose's mood, which picks the eyes, and a Maw, which picks the mouth. DrawCrest is
 * hung on the Crest bone by MonsterKit.Build and picks its shapes by the recipe alone. Neither
 * keeps state between calls. Both paint from back to front, so the order of the calls decides what
 * covers what.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>
/// None makes Draw leave the mouth out, for species that paint their own beak, snout or grille.
/// </summary>
public enum Maw { None, Smile, Pout, Fangs, Shout, Teeth }

public static class MonsterFace
{
    /// <summary>Draws two eyes and a mouth. Origin: between the eyes.</summary>
    /// <param name="angry">Whether the lids always frown, not only in attacks.</param>
    public static void Draw(CelPainter cel, MonsterRecipe who, Mood mood, float size, float halfGap, Maw maw, bool angry)
    {
        // Returns before Save, so the saves and restores below stay in pairs.
        if (cel.OutlineOnly)
            return;
        var canvas = cel.Canvas;
        canvas.Save();
        // The gap between the eyes is scaled too. With size 1.15 and halfGap 20 the left eye sits
        // at -23 and the right one at 20 * 0.92 * 1.15, about 21.2.
        canvas.Scale(size);
        var lid = who.Mask ?? who.Skin;
        // Ink would hardly show on a dark mask or skin, so closed eyes and the pout take a twice
        // lightened tone there.
        var line = lid.IsDark() ? lid.Light().Light() : Palette.Ink;
        foreach (var side in new[] { -1, 1 })
        {
            var width = side > 0 ? 0.92f : 1; // the face is turned a little to the right
            canvas.Save();
            canvas.Translate(halfGap * side * width, 0);
            canvas.Scale(width, 1);
            if (mood == Mood.Hurt)
                cel.Line(Shapes.Sided("M8 -7 L-7 0 L8 7", side), line, 3.6f);
            else if (mood is Mood.Dizzy or Mood.Asleep)
                cel.Line("M-7 -6 L7 6 M7 -6 L-7 6", line, 3.6f);
            else if (mood == Mood.Joy)
                cel.Line("M-9 4 Q0 -10 9 4", line, 3.6f);
            else
            {
                var ball = Shapes.Oval(0, 0, 12, 13.5f);
                cel.Mark(ball, SKColors.White);
                // The shift of 2.4 is not mirrored, so both eyes look to the right instead of
                // squinting.
                cel.Mark(Shapes.Oval(2.4f, 1.5f, 7.6f, 9.8f), Palette.Ink, ball); // pupil
                cel.Mark(Shapes.Oval(2.4f, 5.4f, 5.2f, 5), who.Accent.Mix(Palette.Ink, 0.25f), ball); // colour in it
                cel.Mark(Shapes.Oval(5, -3.4f, 3, 3.6f), SKColors.White); // reflection
                if (angry || mood == Mood.Fierce)
                {
                    // The lid is wider than the eyeball, 15 against 12, and is cut to it. It
                    // follows the pupil and the reflection because it has to cover them.
                    cel.Mark(Shapes.Sided("M-15 -16 H15 L14 -10 L-15 -3 Z", side), lid, ball);
                    cel.Line(Shapes.Sided("M13 -10.4 L-13 -3.4", side), lid.Line(), 3);
                }
                // Comes last, so that the rim runs over the cut edge of the lid.
                cel.Line(ball, lid.Line(), 1.8f);
            }
            canvas.Restore();
        }
        // The mouth does not depend on the mood. It is painted after the restore of the second
        // eye, so its numbers count from between the eyes.
        switch (maw)
        {
            case Maw.Smile:
                var smile = Shapes.Svg("M-10 14 Q0 18 10 14 Q9 27 0 27 Q-9 27 -10 14 Z");
                cel.Mark(smile, Palette.Wine);
                // Reaches down to 31 while the mouth ends at 27; the mouth, passed as the last
                // argument, cuts off the rest.
                cel.Mark(Shapes.Oval(0, 27, 6, 4), Palette.Coral, smile); // tongue
                cel.Line(smile, lid.Line(), 1.6f);
                break;
            case Maw.Pout: cel.Line("M-6 20 Q0 14 6 20", line, 2.8f); break;
            case Maw.Fangs:
                var grin = Shapes.Svg("M-17 13 Q0 21 17 13 Q15 30 0 30 Q-15 30 -17 13 Z");
                cel.Mark(grin, Palette.Wine);
                cel.Mark("M-12 12 L-9 23 L-4 14 Z M12 12 L9 23 L4 14 Z", SKColors.White, grin); // fangs
                cel.Line(grin, Palette.Ink, 1.8f);
                break;
            case Maw.Shout:
                var shout = Shapes.Oval(0, 23, 8, 9);
                cel.Mark(shout, Palette.Wine);
                cel.Mark(Shapes.Oval(0, 31, 6, 5), Palette.Coral, shout); // tongue
                cel.Line(shout, Palette.Ink, 1.8f);
                break;
            case Maw.Teeth:
                var jaw = Shapes.Svg("M-24 12 Q0 20 24 12 Q20 34 0 34 Q-20 34 -24 12 Z");
                cel.Mark(jaw, Palette.Wine);
                // teeth
                cel.Mark("M-24 10 L-17 21 L-11 13 L-5 23 L1 14 L7 23 L13 13 L18 21 L24 10 Z M-14 36 L-9 26 L-3 36 L2 26 L8 36 L12 26 L16 36 Z", SKColors.White, jaw);
                cel.Line(jaw, Palette.Ink, 1.8f);
                break;
        }
        canvas.Restore();
    }

    /// <summary>Draws the crest, by which monsters of the same species differ. Its origin is the top of the body.</summary>
    public static void DrawCrest(CelPainter cel, MonsterRecipe who)
    {
        switch (who.Crest)
        {
            case Crest.Horns:
                foreach (var side in new[] { -1, 1 })
                    cel.Shape(Shapes.Band(new(22 * side, 2), new(30 * side, -16), new(46 * side, -16), new(42 * side, -38), Shapes.Horn(9)), Palette.Cream, 3);
                break;
            case Crest.Leaf:
                cel.Line("M0 4 Q-2 -6 2 -14", Palette.Forest, 4); // stem
                cel.Shape("M2 -12 C8 -32 30 -36 42 -28 C36 -12 18 -4 2 -12 Z", Palette.Leaf, 4);
                cel.Shape("M2 -12 C-8 -28 -24 -26 -32 -18 C-24 -6 -8 -4 2 -12 Z", Palette.Lime, 3);
                break;
            case Crest.Crown:
                cel.Shape("M-22 12 L-28 -18 L-11 -4 L0 -26 L11 -4 L28 -18 L22 12 Q0 20 -22 12 Z", Palette.Gold, 5);
                cel.Mark(Shapes.Oval(0, 3, 4.4f, 5), who.Accent);
                break;
            case Crest.Spikes:
                // For x = -40 and height 24 the foot spans -51 to -29 and the tip is at (-44,
                // -24). Invariant text keeps a decimal comma out of the path.
                foreach (var (x, height) in new[] { (-40f, 24f), (-14, 38), (14, 34), (38, 22) })
                    cel.Shape(Shapes.Svg(FormattableString.Invariant($"M{x - 11} 10 L{x - 4} {-height} L{x + 11} 8 Z")), who.Accent, 5);
                break;
            case Crest.Crystals:
                cel.Glow(-10, -16, 50, who.Accent, 0.5f);
                // The tall crystal in the middle comes last to stand before the outer two, which
                // lean away from it.
                foreach (var (x, height, turn) in new[] { (-34f, 34f, -24f), (24, 30, 22), (-6, 50, -3) })
                {
                    var crystal = Shapes.Svg(FormattableString.Invariant($"M-10 12 L-11 {-height + 14} L0 {-height} L11 {-height + 14} L10 12 Z"));
                    cel.Shape(crystal.Moved(x, 0, turn: turn), who.Accent, 6);
                }
                break;
            case Crest.Flower:
                for (var i = 0; i < 6; i++) // petals
                    cel.Shape(Shapes.Svg("M0 0 C-11 -8 -9 -21 0 -21 C9 -21 11 -8 0 0 Z").Moved(6, -6, turn: i * 60), who.Accent, 3);
                // Covers the point where the petals meet.
                cel.Shape(Shapes.Oval(6, -6, 6, 6), Palette.Lemon, 2);
                break;
        }
    }
}
