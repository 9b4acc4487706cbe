using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Arms, sleeves and hands. Origin of an arm: the shoulder; it hangs down and bends at the elbow.</summary>
public static class ArmArt
{
    /// <param name="thick">Thickness, as in <see cref="Proportions"/>.</param>
    /// <param name="bend">Angle of the elbow in degrees.</param>
    public static void DrawArm(CelPainter cel, CharacterRecipe who, float upperArm, float lowerArm, float thick, float bend)
    {
        var angle = bend * MathF.PI / 180;
        // The round start of the arm lies a little above the joint on which it turns.
        SKPoint shoulder = new(0, -4 * thick), elbow = new(0, upperArm);
        // A point of the forearm, from the elbow (0) to the wrist (1).
        SKPoint OnForearm(float share) => new(-lowerArm * share * MathF.Sin(angle), upperArm + lowerArm * share * MathF.Cos(angle));
        // The arm, or a sleeve over it, with its half widths at the shoulder, the elbow and the end.
        SKPath ArmOrSleeve(float atShoulder, float atElbow, float atEnd, float end, bool isFlatEnd = true)
            => Shapes.Limb(shoulder, elbow, OnForearm(end), atShoulder * thick, atElbow * thick, atEnd * thick, isFlatEnd);
        // A piece round the forearm, with its half widths at both ends.
        SKPath Cuff(float atStart, float atEnd, float from, float to) => Shapes.Taper(OnForearm(from), OnForearm(to), atStart * thick, atEnd * thick);

        // In large figures no line separates a long sleeve from the top, except from a vest, whose shirt has another colour.
        using var joint = cel.Detailed && who.Top != Top.Vest ? Shapes.Oval(0, -5 * thick, 11 * thick, 11 * thick) : null;
        var cloth = who.Top is Top.Sailor or Top.Vest or Top.Apron ? who.Second : who.Main;
        var armColor = who.Sleeve == Sleeve.Plate ? who.Second.Mix(Palette.Slate, 0.4f) : who.Skin;
        cel.Shape(ArmOrSleeve(6, 5.4f, 4.8f, end: 1, isFlatEnd: false), armColor, 2.2f);
        switch (who.Sleeve)
        {
            case Sleeve.Bare: // with long gloves
                cel.Shape(Cuff(6.4f, 6, from: 0.34f, to: 1), who.Second, 2);
                cel.Shape(Cuff(7, 6.8f, from: 0.28f, to: 0.46f), who.Trim, 1);
                break;
            case Sleeve.Puff:
                var puff = Shapes.Oval(0, 4 * thick, 11 * thick, 11 * thick);
                cel.Shape(puff, cloth, 4);
                Cloth.Folds(cel, puff, (-4 * thick, 12 * thick, -5 * thick, 2 * thick, 0.1f), (3 * thick, 13 * thick, 4 * thick, 4 * thick, -0.1f));
                cel.Shape(Shapes.Taper(new(0, 13 * thick), new(0, 17 * thick), 7.6f * thick, 7.2f * thick), who.Trim, 1); // band below it
                break;
            case Sleeve.Rolled:
                cel.Shape(Shapes.Taper(shoulder, new(0, upperArm * 0.86f), 8 * thick, 7.8f * thick, roundStart: true), cloth, 3, joint: joint);
                cel.Shape(Shapes.Taper(new(0, upperArm * 0.66f), new(0, upperArm * 0.98f), 8.8f * thick, 8.6f * thick), cloth.Light(), 1.6f); // rolled cuff
                break;
            case Sleeve.Long or Sleeve.Fur:
                var sleeve = ArmOrSleeve(8, 7.6f, 7, end: 0.88f);
                cel.Shape(sleeve, cloth, 3, joint: joint);
                DrawCreases(cel, sleeve, elbow, thick, bend);
                if (who.Sleeve == Sleeve.Fur)
                    cel.Shape(FurCuff(OnForearm(0.84f), 9.4f * thick), Palette.Snow.Mix(who.Trim, 0.12f), 2.4f);
                else
                {
                    cel.Shape(Cuff(8.4f, 9, from: 0.66f, to: 0.92f), who.Trim, 1.6f);
                    Cloth.Button(cel, Palette.Gold, OnForearm(0.79f));
                }
                break;
            case Sleeve.Wide:
                var wideSleeve = ArmOrSleeve(7.8f, 9, 15.5f, end: 0.98f);
                cel.Shape(wideSleeve, cloth, 5, joint: joint);
                DrawCreases(cel, wideSleeve, elbow, thick, bend);
                cel.Shape(Cuff(14.2f, 15.9f, from: 0.84f, to: 1), who.Second, 2);
                break;
            case Sleeve.Plate:
                cel.Shape(Shapes.Oval(elbow.X, elbow.Y, 7.6f * thick, 7.6f * thick), who.Second.Mix(Palette.Slate, 0.2f), 2);
                cel.Shape(Cuff(8, 7, from: 0.24f, to: 1), who.Main, 3); // plate of the forearm, and its edge
                cel.Shape(Cuff(8.8f, 8.6f, from: 0.2f, to: 0.38f), who.Trim, 1);
                // plate of the shoulder, and its edge
                cel.Shape(Shapes.Svg("M-13 6 C-15 -10 -5 -15 2 -14 C12 -12 15 -4 13 8 Q0 14 -13 6 Z").Moved(0, 0, thick), who.Main, 4);
                cel.Line(Shapes.Svg("M-12.4 4 Q0 11.6 12.6 5.6").Moved(0, 0, thick), who.Trim, 2.4f * thick);
                if (cel.Detailed)
                    cel.Line(Shapes.Svg("M-11 -3 Q0 2 12 -1").Moved(0, 0, thick), who.Main.Line().Fade(0.6f), 1);
                break;
        }
    }

    /// <summary>Draws creases on the inner side of a bent elbow.</summary>
    static void DrawCreases(CelPainter cel, SKPath sleeve, SKPoint elbow, float thick, float bend)
    {
        var innerSide = bend < 0 ? 1 : -1;
        float startX = innerSide * 8 * thick, endX = -innerSide * 2.5f * thick;
        for (var i = -1; i <= 1; i++) // they fan out from the inner side
        {
            float startY = elbow.Y + i * 4.4f * thick, endY = elbow.Y + i * 6.5f * thick;
            Cloth.Folds(cel, sleeve, (startX, startY, endX, endY, Bend: 0.12f * innerSide));
        }
    }

    static SKPath FurCuff(SKPoint at, float size) => Shapes.Star(at.X, at.Y, size * 1.12f, size * 0.86f, points: 9, turn: 10, round: 2);

    /// <summary>An open hand at the end of the forearm.</summary>
    /// <param name="reach">Distance from the elbow.</param>
    public static void DrawHand(CelPainter cel, CharacterRecipe who, float reach, float thick)
    {
        var color = HandColor(who);
        if (!cel.Detailed)
        {
            cel.Shape(Shapes.Oval(0, reach + 2 * thick, 6 * thick, 6.4f * thick), color, 2);
            return;
        }
        // palm with fingers, thumb, lines between the fingers
        cel.Shape(Shapes.Svg("M-5 -4 C-7 2 -6.4 9 -4.6 13 C-3.6 15 -1.6 14.6 -1.4 13 C-0.6 15.6 2 15.2 2.2 12.6 C4 13.6 5.4 12 5.2 9.6 C6 6 5.8 0 4.6 -4 Z").Moved(0, reach, thick), color, 3);
        cel.Shape(Shapes.Svg("M3 -2 C8 0 9.6 5 8.6 9 C7 10.4 5.6 8.6 5.2 6 Z").Moved(0, reach, thick), color, 1.2f);
        cel.Line(Shapes.Svg("M-1.6 13 L-2 7.6 M2 12.6 L1.4 7.4").Moved(0, reach, thick), color.Line(), 1.1f);
    }

    /// <summary>A fist round the grip of a weapon that points to +x.</summary>
    public static void DrawFist(CelPainter cel, CharacterRecipe who)
    {
        var color = HandColor(who);
        if (!cel.Detailed)
        {
            cel.Shape(Shapes.Oval(0, 0, 6.2f, 6.4f), color, 2);
            return;
        }
        // fingers, lines between them, thumb
        cel.Shape("M-7 -3 C-7.4 -6.4 -4.4 -7.4 -3.4 -6.4 C-2.4 -8 0.4 -7.8 0.8 -6.6 C2 -7.8 4.2 -7.2 4.6 -5.8 C6.8 -6 7.4 -4 7.2 -1 C7.2 4 5.6 7 1 7.2 C-4 7.4 -7 4.6 -7 -3 Z", color, 2.6f);
        cel.Line("M-3.4 -6 L-3.2 1 M0.8 -6.2 L0.9 1.2 M4.6 -5.4 L4.4 0.8", color.Line(), 1.1f);
        cel.Shape("M-6 4 C-4 1 1 0.6 4 1.6 C5.6 2.6 4.8 4.8 3 4.8 C0 4.8 -2 6 -4 7 Z", color, 1);
    }

    static SKColor HandColor(CharacterRecipe who) => who.Sleeve switch
    {
        Sleeve.Plate => who.Main,
        Sleeve.Bare => who.Second, // the colour of the gloves
        _ => who.Skin,
    };
}
