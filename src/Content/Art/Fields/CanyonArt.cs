using Engine;

namespace Content.Art;

/// <summary>Echo Canyon: layered mesas, a rock arch, and old bones.</summary>
public static class CanyonArt
{
    public static void Far(FieldBrush b)
    {
        var rock = b.Distant(0.62f);
        foreach (var (x, w, h) in new[] { (30f, 170f, 140f), (300, 120, 230), (980, 200, 190), (1200, 150, 110) })
        {
            b.Fill(FormattableString.Invariant($"M0 70 L{w * 0.14f} {-h} Q{w * 0.5f} {-h - 12} {w * 0.86f} {-h} L{w} 70 Z"), x, 460, 1, rock);
            b.Fill(FormattableString.Invariant($"M{w * 0.6f} 70 L{w * 0.64f} {-h - 4} L{w * 0.86f} {-h} L{w} 70 Z"), x, 460, 1, rock.Mix(rock.Shade(), 0.3f));
            for (var i = 1; i < 4; i++)
                b.Fill(Shapes.Box(x + w * (0.15f - i * 0.02f), 460 - h + i * 26, w * (0.7f + i * 0.04f), 6, 3), rock.Lighter(0.2f));
        }
        b.Fill("M-170 90 L-150 -150 Q-120 -210 0 -212 Q130 -210 156 -140 L176 90 H96 L84 -60 Q70 -126 0 -128 Q-66 -126 -80 -60 L-92 90 Z", 680, 440, 1,
            rock.Mix(b.Land.Haze, 0.15f));
        b.Fill("M96 90 L84 -60 Q70 -126 20 -128 Q120 -150 140 -60 L150 90 Z", 680, 440, 1, rock.Mix(rock.Shade(), 0.25f));
    }

    public static void Behind(FieldBrush b)
    {
        for (var i = 0; i < 9; i++)
            Cactus(b, 60 + i * 146 + b.Dice.Next(-30, 30), 594, 0.55f + b.Dice.NextSingle() * 0.3f, Palette.Forest.Mix(b.Land.Hills, 0.5f));
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 210f, 1040 })
            b.Lamp(x, 648, 0.8f, Palette.Bark.Mix(b.Land.Path, 0.25f));
        for (var i = 0; i < 5; i++)   // the ground falls in steps
            b.Fill(FormattableString.Invariant($"M-20 {i * 4} L240 {-18 + i * 9} L420 {8 - i * 6} L700 {-14 + i * 5} L960 {12 - i * 4} L1300 {-8} V500 H-20 Z"), 0,
                872 + i * 82, 1, b.Land.Ground.Mix(b.Shade, 0.2f + i * 0.16f));
        for (var i = 0; i < 14; i++)
            b.Stone(40 + i * 193 % 1260, 866 + i * 28, 0.8f + i * 0.09f, b.Land.Ground.Mix(Palette.Coral, 0.25f));
        var bone = Palette.Cream.Mix(b.Land.Ground, 0.25f);
        for (var i = 0; i < 5; i++)
            b.Fill("M-5 0 C-34 -40 -26 -84 14 -96 C-8 -76 -12 -40 7 0 Z", 560 + i * 52, 980, 1 - MathF.Abs(i - 2) * 0.12f, bone);
        b.Fill("M0 -6 H270 Q282 0 270 6 H0 Q-12 0 0 -6 Z", 530, 980, 1, bone.Mix(bone.Shade(), 0.3f));
        Cactus(b, 90, 1000, 2.2f, Palette.Forest.Mix(b.Land.Ground, 0.3f));
        Cactus(b, 1190, 1060, 2.6f, Palette.Forest.Mix(b.Land.Ground, 0.3f));
    }

    static void Cactus(FieldBrush b, float x, float y, float s, SkiaSharp.SKColor color)
    {
        b.Shadow(x, y + 2 * s, s);
        b.Fill("M-9 4 V-66 C-9 -80 9 -80 9 -66 V4 Z M-30 -50 C-30 -60 -18 -60 -18 -50 V-38 H-6 V-26 H-20 C-28 -26 -30 -32 -30 -38 Z M30 -60 C30 -70 18 -70 18 -60 V-46 H6 V-34 H20 C28 -34 30 -40 30 -46 Z",
            x, y, s, color);
        b.Fill("M2 4 V-72 C9 -76 9 -70 9 -66 V4 Z", x, y, s, color.Mix(color.Shade(), 0.5f));
    }
}
