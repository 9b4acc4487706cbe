using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>One open eye. Origin: its middle; +x leads to the outer corner.</summary>
public static class EyeArt
{
    const string Ball = "M-9 -2 C-9 -11 -4 -13.5 1 -13.5 C7 -13.5 10.5 -9 10 -1 C9.6 8 6 13 0 13 C-6 13 -9 7 -9 -2 Z";

    /// <param name="outer">
    /// 1 if the outer corner is on the right of the picture, -1 if it is on the left, where the canvas is mirrored. The reflections are mirrored back by it:
    /// the light falls on both eyes from the same side.
    /// </param>
    public static void Draw(CelPainter cel, CharacterRecipe who, SKColor lash, int outer)
    {
        if (cel.OutlineOnly)
            return;
        var canvas = cel.Canvas;
        var eye = Shapes.Svg(Ball);
        var dark = who.Eyes.Mix(Palette.Ink, 0.62f);
        cel.Mark(eye, new SKColor(255, 253, 255));
        canvas.Inside(eye, () =>
        {
            cel.Mark(Shapes.Oval(-0.4f, 0.8f, 8f, 12.2f), dark); // iris with a dark edge
            canvas.Fill(Shapes.Oval(-0.4f, 1, 6.9f, 11), Paints.Down(new SKRect(0, -9, 1, 12), dark, who.Eyes, who.Eyes.Light()));
            if (cel.Detailed)
                DrawIrisLines(cel);
            cel.Mark(Shapes.Oval(-0.4f, 0, 3.2f, 5.2f), dark.Mix(Palette.Ink, 0.5f)); // pupil
            cel.Mark(Shapes.Oval(-0.4f, 8.6f, 4.6f, 2.6f), who.Eyes.Light().Light().Fade(0.75f)); // light in the lower part of the iris
            cel.Mark("M-10 -14 L11 -14 L11 -7 Q0 -11 -10 -4 Z", Palette.Ink.Fade(0.28f)); // shadow of the lid
            cel.Mark(Shapes.Oval(2.6f * outer, -4.6f, 2.9f, 3.6f), SKColors.White); // reflections
            cel.Mark(Shapes.Oval(-3.6f * outer, 5.4f, 1.5f, 1.8f), SKColors.White.Fade(0.9f));
            if (who.EyeShape == EyeShape.Sleepy)
                cel.Mark("M-12 -16 L13 -16 L13 -3 Q0 -8 -12 -3 Z", who.Skin); // heavy lid
        });
        canvas.Save();
        if (who.EyeShape == EyeShape.Sleepy)
            canvas.Translate(0, 7); // the lashes lie on the lowered lid
        canvas.RotateDegrees(who.EyeShape switch { EyeShape.Sharp => -7, EyeShape.Gentle => 8, _ => 0 });
        if (who.Man) // upper lashes
            cel.Mark("M-9.6 -6.4 Q-4 -15 2 -16 Q9.4 -15.6 11.8 -6.6 L10.8 0 Q9.4 -9.8 2 -12 Q-4 -12.4 -9.6 -6.4 Z", lash);
        else
        {
            cel.Mark("M-8.8 -8.6 Q-4 -15 2 -16 Q9.4 -16 11.6 -8.8 L15.8 -9.6 Q14.2 -4.8 11.6 -2.6 L10.2 2 Q9.6 -9.4 2 -12 Q-4 -12.8 -8.8 -8.6 Z", lash);
            if (cel.Detailed)
                cel.Mark("M9 -12 L15 -15 Q13.5 -10 11 -8 Z", lash); // outer lash
        }
        if (cel.Detailed)
            cel.Line("M-6 -18.5 Q2 -20.4 9 -15.6", who.Skin.Line().Fade(0.8f), 0.8f); // crease of the lid
        canvas.Restore();
        cel.Line("M0 13.2 Q3.4 13 6.4 10.6", lash.Fade(0.45f), 0.8f); // lower edge of the eye
    }

    /// <summary>Draws fine lines from the pupil down to the edge of the iris.</summary>
    static void DrawIrisLines(CelPainter cel)
    {
        for (var degrees = 20; degrees <= 160; degrees += 14)
        {
            var angle = degrees * MathF.PI / 180;
            var (dx, dy) = (MathF.Cos(angle), MathF.Sin(angle));
            var line = FormattableString.Invariant($"M{-0.4f + 4.2f * dx:0.##} {2 + 5.6f * dy:0.##} L{-0.4f + 6 * dx:0.##} {2 + 8.8f * dy:0.##}");
            cel.Line(line, SKColors.White.Fade(0.35f), 0.5f);
        }
    }
}
