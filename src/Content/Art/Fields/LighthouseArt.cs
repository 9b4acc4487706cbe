using Engine;

namespace Content.Art;

/// <summary>The Dark Lighthouse: a tower whose lamp is out, cliffs and waves.</summary>
public static class LighthouseArt
{
    public static void Far(FieldBrush b)
    {
        var tower = Palette.Slate.Mix(b.Land.Haze, 0.35f);
        b.Fill("M-260 130 L-180 30 L-110 50 L-60 -10 L70 -16 L130 40 L210 20 L300 130 Z", 880, 446, 1, tower.Mix(b.Land.Haze, 0.2f));
        const float X = 885, Y = 462, Size = 0.76f; // battles cut off what is higher than y 180, and the dark lamp has to be seen
        b.Fill("M-46 0 L-30 -250 H30 L46 0 Z", X, Y, Size, tower.Lighter(0.12f));
        b.Fill("M10 0 L8 -250 H30 L46 0 Z", X, Y, Size, tower);
        foreach (var y in new[] { -70f, -150, -230 })
            b.Fill(FormattableString.Invariant($"M{-46 - y * 0.064f} {y} H{46 + y * 0.064f} V{y + 26} H{-46 - (y + 26) * 0.064f} Z"), X, Y, Size,
                Palette.Wine.Mix(b.Land.Haze, 0.4f));
        b.Fill("M-46 -250 H46 V-262 H-46 Z M-26 -262 H26 V-306 H-26 Z M-34 -304 Q0 -350 34 -304 Z", X, Y, Size, tower.Darker(0.35f));
        b.Fill("M0 -286 L540 -420 V-130 Z", X, Y, Size, Palette.Night.Fade(0.16f));
    }

    public static void Behind(FieldBrush b)
    {
        b.Fill(Shapes.Box(-20, 540, 1320, 90), Palette.Steel.Mix(b.Land.Hills, 0.5f), b.Land.Hills);
        for (var i = 0; i < 9; i++)
            b.Fill("M-70 0 Q-30 -16 0 -6 Q30 -20 70 0 Q30 6 0 2 Q-30 8 -70 0 Z", 60 + i * 152, 560 + i % 3 * 12, 0.8f, SkiaSharp.SKColors.White.Fade(0.6f));
        for (var i = 0; i < 12; i++)
            b.Stone(20 + i * 113, 606, 1 + i % 3 * 0.35f, b.Land.Ground.Mix(b.Land.Hills, 0.4f));
    }

    public static void Before(FieldBrush b)
    {
        foreach (var x in new[] { 160f, 760 })
            b.Lamp(x, 648, 0.8f, Palette.Slate);
        b.Fill("M-20 850 L90 838 L170 866 L300 842 L420 872 L560 846 L700 874 L820 844 L980 870 L1120 842 L1300 864 V960 H-20 Z", 0, 0, 1,
            b.Land.Ground.Mix(b.Shade, 0.5f));
        for (var i = 0; i < 5; i++)   // waves, each darker and larger
        {
            var sea = Palette.Slate.Mix(Palette.Navy, 0.25f + i * 0.1f).Mix(b.Land.Hills, 0.35f - i * 0.06f);
            var wave = "M-200 30 Q-150 -26 -90 -22 Q-50 -18 -62 6 Q-20 -30 60 -24 Q100 -18 88 8 Q130 -30 200 -22 Q250 -16 240 8 Q280 -30 350 -22 Q392 -16 382 8 Q420 -30 490 -22 Q540 -14 530 10 L560 120 H-200 Z";
            foreach (var x in new[] { 120f, 860 })
            {
                b.Fill(wave, x + i * 46 - 60, 908 + i * 76, 1, SkiaSharp.SKColors.White.Fade(0.75f));
                b.Fill(wave, x + i * 46 - 60, 918 + i * 76, 1, sea);
            }
            b.Fill(Shapes.Box(-20, 944 + i * 76, 1320, 400), sea);
        }
        var wreck = Palette.Bark.Mix(Palette.Slate, 0.5f);
        for (var i = 0; i < 5; i++)
            b.Fill("M-7 20 C-30 -50 -20 -110 16 -140 C2 -100 0 -50 9 20 Z", 960 + i * 58, 1000 + i * 6, 1.1f - i * 0.1f, wreck, 6);
        b.Fill("M-30 0 L300 26 L290 48 L-24 30 Z", 950, 980, 1, wreck.Darker(0.25f));
    }
}
