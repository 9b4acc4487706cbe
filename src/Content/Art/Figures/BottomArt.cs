using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Skirts, trousers, legs and shoes. Origin of a skirt: the middle of the hips; of a leg: the hip; of a boot: the knee, with the ground 35 below.</summary>
public static class BottomArt
{
    public static void DrawBottom(CelPainter cel, CharacterRecipe who)
    {
        var (main, second, trim) = (who.Main, who.Second, who.Trim);
        switch (who.Bottom)
        {
            case Bottom.Skirt:
                // petticoat
                cel.Shape("M-18 2 Q0 6 19 2 Q31 16 38 31 Q32 39 26 34 Q20 42 13 37 Q6 44 0 38 Q-8 44 -14 37 Q-20 41 -25 34 Q-32 38 -36 31 Q-29 14 -18 2 Z", second,
                    3);
                var skirt = Shapes.Svg("M-18 -5 Q0 0 19 -5 Q31 12 38 27 Q20 35 2 34 Q-18 35 -36 27 Q-28 10 -18 -5 Z");
                cel.Shape(skirt, main, 6);
                cel.Line("M-34 23 Q-18 30 2 29.5 Q20 30 36 23", trim, 2.4f, skirt); // hem
                cel.Line("M-10 2 Q-17 16 -19 33 M4 2 Q4 16 3 34 M13 1 Q22 14 25 32", main.Line().Fade(0.6f), 1.1f, skirt); // pleats
                Cloth.Folds(cel, skirt, (-14, 0, -27, 30, 0.05f), (-4, 2, -8, 33, 0.03f), (9, 2, 14, 33, -0.03f), (17, 0, 32, 28, -0.05f));
                break;
            case Bottom.Pleats:
                var pleats = Shapes.Svg("M-18 -5 Q0 0 19 -5 L33 22 L25 26 L18 23 L10 28 L2 24 L-6 28 L-14 23 L-22 26 L-31 22 Z");
                cel.Shape(pleats, main, 5);
                cel.Line("M-29 17 L-21 21 L-14 18.5 L-6 23 L2 19.5 L10 23 L18 18.5 L25 21 L31 17", trim, 1.9f, pleats); // hem
                cel.Line("M-11 0 L-14 23 M-1 1 L2 24 M10 0 L18 23 M-15 0 L-22 26 M4 0 L10 28 M-6 0 L-6 28", main.Line().Fade(0.6f), 1, pleats);
                break;
            case Bottom.Gown:
                var gown = Shapes.Svg("M-18 -5 Q0 0 19 -5 Q32 24 40 58 Q20 68 2 66 Q-18 68 -38 58 Q-30 22 -18 -5 Z");
                cel.Shape(gown, main, 8);
                cel.Mark("M-4 -5 L10 -5 Q16 30 18 70 H-12 Q-10 30 -4 -5 Z", second, gown); // panel in front
                // borders of the panel, and hem
                cel.Line("M-4 -5 Q-10 30 -12 70 M10 -5 Q16 30 18 70 M-37 53 Q-18 62 2 60.5 Q20 62 39 53", trim, 2, gown);
                cel.Line("M-14 4 Q-22 30 -25 64 M16 6 Q26 30 29 62", main.Line().Fade(0.55f), 1.1f, gown);
                Cloth.Folds(cel, gown, (-16, -2, -31, 56, 0.04f), (-9, 0, -17, 62, 0.03f), (13, 0, 22, 60, -0.03f), (18, -2, 35, 54, -0.04f));
                break;
            case Bottom.Tassets:
                cel.Shape("M-18 -4 Q0 0 19 -4 L27 24 Q2 34 -25 24 Z", second, 4); // cloth below the plates
                cel.Shape("M-20 -6 L-5 -3 L-9 24 Q-22 26 -33 18 Z", main, 4); // plates
                cel.Shape("M21 -6 L10 -3 L14 24 Q26 25 35 17 Z", main, 4);
                cel.Line("M-31 16 Q-22 22 -9 20 M33 15 Q26 21 14 20", trim, 2); // edges of the plates
                cel.Shape("M-18 -7 Q2 -1 20 -7 V0 Q2 6 -18 0 Z", trim, 2); // belt
                break;
            case Bottom.Tails:
                DrawTrouserTop(cel, LegColor(who));
                cel.Shape("M-20 -8 L-4 -4 Q-8 20 -16 46 L-30 38 L-34 42 Q-30 12 -20 -8 Z", main, 5); // tails of the coat
                cel.Shape("M20 -8 L12 -4 Q18 18 24 40 L33 36 Q30 10 20 -8 Z", main, 5);
                cel.Line("M-4 -4 Q-8 20 -16 46 M12 -4 Q18 18 24 40", trim, 1.6f); // edges of the tails
                cel.Shape("M-19 -9 Q2 -3 20 -9 V-3 Q2 3 -19 -3 Z", trim, 2); // belt
                break;
            default:
                var cloth = LegColor(who);
                if (who.Bottom == Bottom.Trousers)
                    DrawTrouserTop(cel, cloth);
                else
                    DrawShorts(cel, who.Top is Top.Sailor or Top.Vest ? main : second);
                // belt, invisible below the sash of Top.Wrap
                cel.Shape("M-19 -8 Q2 -2 20 -8 V-2 Q2 4 -19 -2 Z", who.Top == Top.Wrap ? cloth : trim, 2);
                if (who.Top == Top.Vest)
                    cel.Shape(Shapes.Box(-2, -8, 9, 8, 2), Palette.Gold, 1); // buckle
                break;
        }
    }

    static void DrawShorts(CelPainter cel, SKColor color) =>
        cel.Shape("M-19 -5 Q0 0 20 -5 L22 16 Q12 21 3 17 L1 9 L-1 17 Q-12 21 -21 16 Z", color, 4);

    /// <summary>Draws the upper part of trousers. <see cref="DrawLeg"/> draws the rest, and no line or shadow shows where the two meet.</summary>
    static void DrawTrouserTop(CelPainter cel, SKColor color)
    {
        using var legs = Shapes.Box(-30, 3, 60, 30);
        var hips = Shapes.Svg("M-19 -5 Q0 0 20 -5 L18.8 15 Q10 18 1.4 14 L0.4 8 L-0.8 14 Q-9 18 -18.6 15 Z");
        // Soft light, as large figures have it, would show where hips and legs meet. A part with a lower colour gets none, even if it is the same colour.
        cel.Shape(hips, color, shadowDepth: 0, lowerColor: color, joint: legs);
    }

    static SKColor LegColor(CharacterRecipe who) => who.Legs ?? who.Bottom switch
    {
        Bottom.Trousers or Bottom.Tassets => who.Second.Mix(Palette.Slate, 0.35f),
        Bottom.Tails => who.Second,
        _ => who.Skin,
    };

    static bool HasStockings(CharacterRecipe who) => who is { Legs: not null, Bottom: Bottom.Skirt or Bottom.Pleats };

    /// <param name="thick">Thickness, as in <see cref="Proportions"/>.</param>
    /// <param name="bend">Angle of the knee in degrees.</param>
    public static void DrawLeg(CelPainter cel, CharacterRecipe who, float thigh, float kneeToAnkle, float thick, float bend)
    {
        var angle = bend * MathF.PI / 180;
        SKPoint hip = new(0, 0), knee = new(0, thigh), ankle = new(-kneeToAnkle * MathF.Sin(angle), thigh + kneeToAnkle * MathF.Cos(angle));
        var leg = Shapes.Limb(hip, knee, ankle, 9.4f * thick, 7.8f * thick, 6.2f * thick);
        cel.Shape(leg, LegColor(who), 3);
        if (who.Bottom is Bottom.Trousers or Bottom.Tassets or Bottom.Tails)
            Cloth.Folds(cel, leg, (-8 * thick, thigh - 8, 3 * thick, thigh - 3, 0.1f), (-8 * thick, thigh + 4, 2 * thick, thigh + 6, 0.1f));
        if (HasStockings(who)) // they end above the knee
            cel.Shape(Shapes.Taper(hip, new(0, thigh * 0.55f), 9.4f * thick, 8.8f * thick), who.Skin, 2);
    }

    public static void DrawBoot(CelPainter cel, CharacterRecipe who)
    {
        if (who.Top == Top.Wrap) // sandals with white socks
        {
            cel.Shape("M-7 18 H7 V24 Q17 25 17 30.5 H-8 Z", Palette.Snow, 2); // sock
            cel.Shape(Shapes.Box(-10, 30, 29, 5.5f, 2), Palette.Bark, 1.4f); // sole
            cel.Line("M5 25 L11 30", who.Trim, 2.2f); // strap
            return;
        }
        if (HasStockings(who)) // low shoes, which show them
        {
            cel.Shape("M-8.5 25 Q-2 29 5 25.5 Q18 25 18.5 31 Q18.5 35.5 14 35.5 H-7 Q-10 35 -9.5 30 Z", who.Main.Mix(Palette.Coal, 0.6f), 2.6f);
            cel.Line("M-8 24 Q0 27.5 8 23.6", who.Trim, 2.4f); // strap
            return;
        }
        var boot = who.Top == Top.Plate ? who.Main : who.Main.Mix(Palette.Coal, 0.45f);
        cel.Shape("M-8.5 10 Q0 13 8.5 10 L8 22 Q18 24 19 31 Q19 35.5 15 35.5 H-8 Q-10.5 35 -10 30 Z", boot, 3.4f);
        cel.Shape("M-9.6 8 Q0 11.5 9.6 8 V13.5 Q0 17 -9.6 13.5 Z", who.Trim, 1.4f); // cuff
        cel.Line("M-9 32.2 H18", boot.Line().Fade(0.8f), 1.4f); // sole
    }
}
