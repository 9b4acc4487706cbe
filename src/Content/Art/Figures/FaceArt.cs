using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The face, turned a little to the right. Origin: the middle of the skull; the chin is at y 44 to 54.</summary>
public static class FaceArt
{
    /// <summary>Outline of the head without hair and ears.</summary>
    public static SKPath Skull(HeadShape shape) => Shapes.Svg(shape switch
    {
        HeadShape.Round => "M-45 -2 C-49 20 -42 37 -19 43 C-5 47 18 47 29 42 C45 34 49 18 46 -2 C46 -30 25 -46 0 -46 C-27 -46 -44 -30 -45 -2 Z",
        HeadShape.Slender => "M-42 -6 C-43 14 -37 29 -21 40 C-9 48 3 53 11 52.5 C19 50.5 29 42 35 31 C41 20 43 10 43 -4 C43 -30 24 -46 0 -46 C-26 -46 -41 -30 -42 -6 Z",
        HeadShape.Square => "M-42 -6 C-43 12 -42 25 -37 34 C-29 46 -10 54.5 6 55 C18 54.6 27 51 32 44 C39 34 42.6 18 43 -4 C43 -30 24 -46 0 -46 C-26 -46 -41 -30 -42 -6 Z",
        _ => "M-43 -4 C-44 16 -36 31 -17 40 C-5 46 15 47 24 41 C37 32 44 18 44 -2 C44 -30 24 -46 0 -46 C-26 -46 -42 -30 -43 -4 Z",
    });

    /// <summary>
    /// Size and place of the eyes, and the distance by which the mouth is moved down. With age the eyes get smaller and sit higher, which shows the age
    /// better than wrinkles do.
    /// </summary>
    static (float EyeWidth, float EyeHeight, float EyeY, float MouthShiftY) EyesAndMouthOf(CharacterRecipe who) => who.Age switch
    {
        Age.Child => (1.04f, 1.06f, 15, 0),
        Age.Young => who.Man ? (0.96f, 0.92f, 13, 1) : (1, 1, 14, 0.5f),
        Age.Grown => who.Man ? (0.86f, 0.68f, 11, 4) : (0.96f, 0.84f, 12, 3),
        _ => (0.78f, 0.54f, 12, 5),
    };

    public static void Draw(CelPainter cel, CharacterRecipe who, Mood mood)
    {
        var skull = Skull(who.Head);
        var line = who.Skin.Line();
        var (eyeWidth, eyeHeight, eyeY, mouthShiftY) = EyesAndMouthOf(who);
        cel.Shape(skull, who.Skin, 3.2f);
        cel.Shape("M-40 6 C-48 0 -51 10 -46 18 C-43 23 -38 22 -37 18 Z", who.Skin, 1.6f); // ear
        DrawCheeks(cel, who, mood, skull);
        if (who.Age == Age.Old)
            // wrinkles below the eyes, on the forehead and beside the nose
            cel.Line("M-24 22 Q-17 26 -9 23 M22 23 Q29 26 35 22 M-8 -14 Q8 -18 24 -14 M-3 31 Q-6 36 -3 41", line.Fade(0.55f), 1.1f, skull);
        BeardArt.DrawBeard(cel, who);
        DrawEye(cel, who, mood, -10.5f, eyeY, 1.24f * eyeWidth, 1.2f * eyeHeight, outer: -1);
        DrawEye(cel, who, mood, 28.5f, eyeY, 1.04f * eyeWidth, 1.2f * eyeHeight, outer: 1); // narrower, as the face is turned
        DrawNose(cel, who, line);
        BeardArt.DrawMoustache(cel, who, mouthShiftY);
        cel.Canvas.Save();
        cel.Canvas.Translate(0, mouthShiftY);
        var lineOnBeard = Palette.Wine.Mix(Palette.Ink, 0.4f);
        var isInBeard = who.Beard is Beard.Goatee or Beard.Full or Beard.Long;
        DrawMouth(cel, who, mood, isInBeard ? lineOnBeard : line);
        cel.Canvas.Restore();
    }

    /// <summary>
    /// Draws the brows over the hair, so that a fringe never hides the expression. They are faint over hair, or they would look like closed eyes.
    /// </summary>
    public static void DrawBrows(CelPainter cel, CharacterRecipe who, Mood mood)
    {
        var (_, eyeHeight, eyeY, _) = EyesAndMouthOf(who);
        var isStrong = IsGrownMan(who);
        var tint = who.Age == Age.Old ? who.Hair : Palette.Ink;
        var color = who.Hair.Line().Mix(tint, 0.35f).Fade(isStrong ? 0.9f : 0.66f);
        var angle = mood switch
        {
            Mood.Fierce => 17,
            Mood.Hurt or Mood.Dizzy or Mood.Shy => -15,
            Mood.Joy or Mood.Smile => -5,
            _ => who.EyeShape switch { EyeShape.Sharp => 8, EyeShape.Gentle => -8, _ => -1 },
        };
        var lowered = mood switch { Mood.Fierce => 4.5f, Mood.Joy or Mood.Smile => -2, _ => 0 };
        var halfEye = 16 * eyeHeight; // from the middle of the eye to its upper edge
        var browY = eyeY - 9 - halfEye + lowered;
        var brow = isStrong ? "M-11 2.6 Q0 -6.6 12 1.4 Q1 0.6 -11 2.6 Z" : "M-9 1.1 Q0 -4.4 10 0.6 Q0 -1.2 -9 1.1 Z";
        // The part of the face that no hair covers, cached for each head and fringe. The brows are strong only there. A bald head needs no such clip.
        var bareSkin = who.Fringe == Fringe.Bald ? null
            : Shapes.Shared((who.Head, who.Fringe), static key => Skull(key.Head).Op(HairArt.Front(key.Fringe), SKPathOp.Difference));
        foreach (var (x, side) in new[] { (-11f, -1), (28, 1) })
        {
            if (side < 0 && who.Fringe == Fringe.Veil) // hair hides the whole eye
                continue;
            var path = Shapes.Sided(brow, side).Moved(x, browY, turn: -angle * side);
            cel.Mark(path, color.Fade(0.3f));
            cel.Mark(path, color, bareSkin);
        }
    }

    static bool IsGrownMan(CharacterRecipe who) => who.Man && who.Age >= Age.Grown;

    /// <summary>Draws blush and freckles.</summary>
    static void DrawCheeks(CelPainter cel, CharacterRecipe who, Mood mood, SKPath skull)
    {
        var strength = mood switch { Mood.Shy => 0.85f, Mood.Joy or Mood.Smile => 0.42f, _ => 0.30f };
        var share = IsGrownMan(who) ? 0.45f : 1;
        var blush = Palette.Rose.Fade(strength * share);
        cel.Mark(Shapes.Oval(-20, 28, 8.5f, 4.6f), blush, skull);
        cel.Mark(Shapes.Oval(36, 28, 6.5f, 4.6f), blush, skull);
        if (who.FaceWear == FaceWear.Freckles)
            foreach (var (x, y) in new[] { (-24f, 25f), (-18, 28), (-13, 25), (4, 25), (23, 25), (30, 28), (35, 25) })
                cel.Mark(Shapes.Oval(x, y, 1.3f, 1.2f), who.Skin.Line().Fade(0.5f));
        if (!cel.Detailed || who.Age >= Age.Grown)
            return;
        foreach (var x in new[] { -24f, -20, -16, 33, 37 }) // fine strokes on the cheeks
            cel.Line(FormattableString.Invariant($"M{x + 1.3f} 25.6 L{x - 1.3f} 30.4"), Palette.Crimson.Fade(0.45f), 0.7f);
    }

    static void DrawNose(CelPainter cel, CharacterRecipe who, SKColor line)
    {
        if (who.Age == Age.Old)
        {
            cel.Shape("M10 14 C8 22 6 28 12 30 C18 32 24 28 20 23 C17 20 16 17 16 13 Z", who.Skin.Mix(Palette.Rose, 0.12f), 1.6f);
            return;
        }
        if (who.Age == Age.Grown)
        {
            if (who.Man)
                cel.Line("M17.5 13 Q19 21 21 25.4 Q19.6 28.4 14.6 27.6", line, 1.6f);
            else
                cel.Line("M16.6 23 Q18.4 26.4 15 27.2", line, 1.3f);
            if (cel.Detailed)
                cel.Mark("M12 27 Q16 30 21 26 Q19 31.4 13.4 30 Z", who.Skin.Shade().Fade(0.8f)); // its shadow
            return;
        }
        if (cel.Detailed)
        {
            cel.Mark("M14.5 24 Q17 25 15 26.6 Q13 26 14.5 24 Z", who.Skin.Shade()); // nostril
            cel.Mark(Shapes.Oval(14.6f, 22.5f, 0.8f, 0.9f), SKColors.White.Fade(0.8f)); // shine on the tip
        }
        else
            cel.Line("M15.5 26.4 L16.6 27", line, 1.2f);
    }

    static void DrawEye(CelPainter cel, CharacterRecipe who, Mood mood, float x, float y, float width, float height, int outer)
    {
        var lash = who.Hair.Line().Mix(Palette.Ink, 0.6f);
        var canvas = cel.Canvas;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(width * outer, height); // from here on, +x leads to the outer corner of the eye
        switch (mood)
        {
            case Mood.Joy: cel.Line("M-9 3 Q0 -10 9.5 3", lash, 3); break;
            case Mood.Asleep or Mood.Blink: cel.Line("M-9 0 Q0 7 9.5 0", lash, 2.6f); break;
            case Mood.Hurt: cel.Line("M8 -7 L-6 0 L8 6", lash, 2.8f); break;
            case Mood.Dizzy: cel.Line("M0 0 C1 -3 5 -2 5 1 C5 6 -4 7 -6 2 C-8 -5 0 -9 6 -7", lash, 2); break;
            default: EyeArt.Draw(cel, who, lash, outer); break;
        }
        canvas.Restore();
    }

    static void DrawMouth(CelPainter cel, CharacterRecipe who, Mood mood, SKColor line)
    {
        var inside = Palette.Wine.Mix(Palette.Crimson, 0.35f);
        var isGrown = who.Age >= Age.Grown;
        switch (mood)
        {
            case Mood.Smile when isGrown:
                cel.Line("M4.5 33 Q14 39.5 23.5 31.5", line, 1.8f);
                if (!who.Man && cel.Detailed)
                    cel.Mark("M9 35.6 Q14 38.6 19 35 Q14 41.6 9 35.6 Z", Palette.Rose.Fade(0.6f)); // lower lip
                break;
            case Mood.Smile or Mood.Joy:
                var smile = Shapes.Svg("M6 31.5 Q14 33.8 22 31.5 Q21 41 14 41 Q7 41 6 31.5 Z");
                cel.Mark(smile, inside);
                cel.Mark(Shapes.Oval(14, 41, 5, 3.6f), Palette.Coral, smile); // tongue
                cel.Line(smile, line, 1.1f);
                break;
            case Mood.Fierce:
                var shout = Shapes.Svg("M7 32 Q14 29.6 21 32 Q22.5 40 14 40 Q6 40 7 32 Z");
                cel.Mark(shout, inside);
                cel.Mark("M7 30 H21 V33.4 Q14 32.4 7 33.4 Z", SKColors.White, shout); // teeth
                cel.Line(shout, line, 1.1f);
                break;
            case Mood.Shy: cel.Line("M9 34 Q11.5 32 14 34 Q16.5 36 19 34", line, 1.7f); break;
            case Mood.Hurt: cel.Line("M7 36 Q10 32 13.5 35 Q17 38 20.5 34", line, 1.7f); break;
            case Mood.Dizzy or Mood.Asleep: cel.Mark(Shapes.Oval(14, 35, 3.4f, 2.8f), inside); break;
            default:
                if (isGrown && !who.Man)
                    cel.Mark("M9 33.4 Q12 31.8 14 33 Q16 31.8 19 33.2 Q14 38.6 9 33.4 Z", Palette.Rose.Mix(who.Skin, 0.35f)); // lips
                cel.Line(isGrown && who.Man ? "M8 34.6 Q14.5 35.8 21 33.4" : "M9.5 33.4 Q14.5 37 19.5 33", line, 1.6f);
                break;
        }
    }
}
