using Engine;

namespace Content.Art;

/// <summary>Ember Mines: a roof of rock, glowing veins, rails and an old cart.</summary>
public static class MinesArt
{
    public static void Far(FieldBrush b)
    {
        var rock = b.Distant(0.7f);
        foreach (var (x, w, h) in new[] { (120f, 130f, 300f), (560, 180, 340), (1010, 150, 280) })
            b.Fill(FormattableString.Invariant($"M{-w * 0.7f} 90 Q{-w * 0.3f} {-h * 0.4f} {-w * 0.5f} {-h} H{w * 0.5f} Q{w * 0.2f} {-h * 0.4f} {w * 0.7f} 90 Z"), x,
                470, 1, rock);
        b.Fill("M840 520 C830 420 850 300 836 180 H872 C866 300 886 420 880 520 Z M330 520 C322 440 336 340 330 250 H352 C350 340 362 440 360 520 Z", 0, 0, 1,
            Palette.Amber.Mix(Palette.Coral, 0.4f));
        b.Light(858, 380, 230, Palette.Coral);
        b.Light(344, 420, 150, Palette.Coral);
        var roof = b.Land.Sky.Darker(0.2f);
        b.Fill("M-20 -20 H1300 V150 L1230 120 L1190 230 L1150 130 L1040 160 L1000 110 L930 250 L880 120 L760 150 L720 220 L680 120 L560 140 L500 270 L450 130 L330 160 L290 110 L230 210 L170 120 L80 160 L40 240 L-20 130 Z",
            0, 0, 1, roof);
        b.Fill("M-20 -20 H1300 V70 L1180 90 L1120 150 L1060 70 L860 90 L800 160 L750 80 L610 70 L560 130 L500 60 L360 90 L310 170 L270 80 L110 70 L60 130 L-20 60 Z",
            0, 0, 1, roof.Darker(0.35f));
    }

    public static void Behind(FieldBrush b)
    {
        for (var i = 0; i < 6; i++)
        {
            var x = 90 + i * 226 + b.Dice.Next(-30, 30);
            b.Fill("M-46 8 V-120 H-34 V8 Z M34 8 V-120 H46 V8 Z M-58 -118 H58 V-104 H-58 Z", x, 594, 0.9f, Palette.Bark.Mix(b.Land.Hills, 0.45f));
            b.Fill(Shapes.Hexagon(x, 514, 22, 2), Palette.Lemon);
            b.Light(x, 514, 70, Palette.Amber);
        }
        for (var i = 0; i < 10; i++)
            Crystals(b, 30 + i * 137, 598, 0.6f, Palette.Orchid.Mix(b.Land.Hills, 0.45f));
    }

    public static void Before(FieldBrush b)
    {
        var tie = Palette.Bark.Mix(b.Land.Ground, 0.3f);
        for (var i = 0; i < 30; i++)
            b.Fill("M-12 0 L-8 -26 H10 L14 0 Z", 20 + i * 44, 876, 1, tie);
        foreach (var y in new[] { 852f, 870 })
            b.Fill(Shapes.Box(-20, y, 1320, 5), Palette.Steel.Mix(b.Land.Ground, 0.2f));
        b.Fill("M-62 -70 H62 L46 -14 H-46 Z", 930, 868, 1, Palette.Slate.Mix(b.Land.Ground, 0.25f));
        b.Fill("M-66 -76 H66 V-66 H-66 Z", 930, 868, 1, Palette.Steel);
        b.Fill("M-54 -74 Q-40 -104 -20 -92 Q0 -116 20 -94 Q44 -104 54 -74 Z", 930, 868, 1, Palette.Amber.Mix(Palette.Coral, 0.3f));
        b.Light(930, 782, 110, Palette.Coral);
        foreach (var x in new[] { -28f, 28 })
        {
            b.Fill(Shapes.Oval(930 + x, 858, 13, 13), Palette.Coal);
            b.Fill(Shapes.Oval(930 + x, 858, 5, 5), Palette.Steel);
        }
        b.Fill("M-20 1000 C140 960 260 1040 420 990 C600 940 700 1050 900 1000 C1060 960 1180 1030 1300 980 V1070 C1120 1110 1000 1050 860 1090 C680 1130 560 1040 400 1080 C240 1120 120 1050 -20 1090 Z",
            0, 0, 1, Palette.Coral);
        b.Fill("M-20 1020 C140 985 260 1060 420 1010 C600 965 700 1070 900 1020 C1060 985 1180 1050 1300 1000 V1050 C1120 1090 1000 1030 860 1070 C680 1110 560 1020 400 1060 C240 1100 120 1030 -20 1070 Z",
            0, 0, 1, Palette.Lemon.Mix(Palette.Amber, 0.4f));
        foreach (var x in new[] { 200f, 640, 1080 })
            b.Light(x, 1035, 260, Palette.Coral);
        for (var i = 0; i < 9; i++)
            Crystals(b, 30 + i * 167 % 1280, 940 + i % 2 * 260, 1.2f + i % 3 * 0.4f, i % 2 == 0 ? Palette.Orchid : Palette.Violet);
        for (var i = 0; i < 12; i++)
            b.Stone(60 + i * 233 % 1240, 930 + i % 3 * 110, 1.2f, b.Land.Ground.Darker(0.15f));
    }

    static void Crystals(FieldBrush b, float x, float y, float s, SkiaSharp.SKColor color)
    {
        foreach (var (dx, h, t) in new[] { (-16f, 40f, -22f), (15, 34, 20), (0, 62, -2) })
        {
            b.Fill(FormattableString.Invariant($"M-9 6 L-10 {-h + 12} L0 {-h} L10 {-h + 12} L9 6 Z"), x + dx * s, y, s, color, t);
            b.Fill(FormattableString.Invariant($"M-9 6 L-10 {-h + 12} L0 {-h} L0 6 Z"), x + dx * s, y, s, color.Lighter(0.3f), t);
        }
        b.Light(x, y - 24 * s, 50 * s, color);
    }
}
