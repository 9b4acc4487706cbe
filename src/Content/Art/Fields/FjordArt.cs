using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>A frozen fjord of Frost Harbour: steep mountains, an ice fall, racks of drying fish, and clear ice in front of the path.</summary>
public static class FjordArt
{
    public static void DrawFar(FieldBrush b)
    {
        foreach (var (x, w, h, nearness) in new[] { (806f, 340f, 280f, 0.3f), (60, 460, 400, 0.6f), (330, 320, 260, 0.72f), (1230, 480, 430, 0.56f), (970, 340, 290, 0.7f) })
            Mountain(b, x, w, h, b.Distant(nearness));
        var cliff = b.Distant(0.84f);
        // the cliff of the ice fall
        b.Fill("M420 540 L456 424 L494 398 L508 352 L546 336 H796 L836 356 L848 402 L882 430 L910 540 Z", cliff);
        for (var i = 0; i < 9; i++) // icicles
        {
            var x = 568 + i * 25f;
            var top = 336 + i % 2 * 6;
            var bottom = 470 + i * 37 % 46;
            b.Fill(FormattableString.Invariant($"M{x - 15} {top} H{x + 15} L{x + 11} {bottom - 40} L{x + 2} {bottom} L{x - 9} {bottom - 30} Z"), Palette.Mint.Mix(Palette.Sky, 0.5f).Lighter(0.45f + i % 3 * 0.15f));
            b.Fill(Shapes.Box(x - 7, top + 10, 5, 60 + i * 23 % 50, 2), SKColors.White.Fade(0.8f));
        }
        // snow on the cliff
        b.Fill("M502 366 L508 346 L548 324 L620 312 L690 322 L764 310 L802 326 L840 350 L844 372 L822 360 L800 368 L782 352 H560 L540 370 L524 358 Z", SKColors.White);
    }

    /// <summary>A mountain with a shaded right side and snow on its top. <paramref name="w"/> and <paramref name="h"/> are its width and height.</summary>
    static void Mountain(FieldBrush b, float x, float w, float h, SKColor rock)
    {
        var (left, right) = (-w / 2, w / 2);
        b.Fill(FormattableString.Invariant($"M{left} 40 L{left * 0.5f} {-h * 0.56f} L{left * 0.34f} {-h * 0.6f} L0 {-h} L{right * 0.3f} {-h * 0.66f} L{right * 0.44f} {-h * 0.6f} L{right} 40 Z"), x, 500, 1, rock);
        b.Fill(FormattableString.Invariant($"M0 {-h} L{right * 0.3f} {-h * 0.66f} L{right * 0.44f} {-h * 0.6f} L{right} 40 H{right * 0.2f} L{right * 0.1f} {-h * 0.4f} Z"), x, 500, 1, rock.Mix(rock.Shade(), 0.3f));
        b.Fill(FormattableString.Invariant($"M0 {-h} L{right * 0.3f} {-h * 0.66f} L{right * 0.2f} {-h * 0.54f} L{right * 0.08f} {-h * 0.64f} L{left * 0.06f} {-h * 0.48f} L{left * 0.18f} {-h * 0.6f} L{left * 0.34f} {-h * 0.44f} L{left * 0.42f} {-h * 0.57f} L{left * 0.34f} {-h * 0.6f} Z"),
            x, 500, 1, SKColors.White.Mix(rock, 0.1f));
    }

    public static void DrawBehindPath(FieldBrush b)
    {
        b.Fill(Shapes.Box(-20, 540, 1320, 80), b.Land.Haze, b.Land.Ground); // the frozen water
        for (var i = 0; i < 6; i++)
            Rack(b, 60 + i * 226 + b.Dice.Next(-20, 20), 600, 0.92f + i % 2 * 0.12f);
    }

    /// <summary>Two trestles with two poles, from which fish hang.</summary>
    static void Rack(FieldBrush b, float x, float y, float s)
    {
        var wood = Palette.Bark.Mix(b.Land.Haze, 0.42f);
        b.Shadow(x, y, s * 1.4f);
        foreach (var side in new[] { -62f, 62 })
            b.Fill("M-24 4 L-3 -92 H3 L24 4 H18 L0 -78 L-18 4 Z", x + side * s, y, s, wood);
        b.Fill("M-78 -84 H78 V-79 H-78 Z M-74 -52 H74 V-47 H-74 Z", x, y, s, wood);
        for (var i = 0; i < 9; i++) // five fish on the upper pole, four between them on the lower one
        {
            var isUpper = i < 5;
            var dx = isUpper ? i * 26 - 52 : (i - 5) * 26 - 39;
            var dy = isUpper ? 78 : 46;
            b.Fill("M-4 -4 L0 0 L4 -4 L2 3 C7 10 6 20 0 27 C-6 20 -7 10 -2 3 Z", x + dx * s, y - dy * s, s, (i % 2 == 0 ? Palette.Steel : Palette.Coral).Mix(b.Land.Hills, 0.5f));
        }
        b.Fill("M-80 -84 Q-40 -94 0 -87 Q40 -95 80 -84 Z", x, y, s, SKColors.White);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([230, 860], Palette.Slate.Mix(b.Land.Path, 0.2f));
        var ice = Palette.Sky.Mix(Palette.Teal, 0.35f).Mix(b.Land.Ground, 0.2f);
        // clear ice with a pale edge
        b.Fill("M-20 850 Q160 836 330 852 T700 846 T1020 856 T1300 846 V1300 H-20 Z", ice.Lighter(0.5f));
        b.Fill("M-20 864 Q160 850 330 866 T700 860 T1020 870 T1300 860 V1300 H-20 Z", ice);
        for (var i = 0; i < 9; i++) // cracks in the ice
            b.Fill("M-70 0 L-20 -14 L10 -4 L60 -22 L14 2 L30 26 L2 4 L-24 -6 Z", 70 + FieldBrush.Scatter(i, step: 311, width: 1240), 886 + i * 26, 0.8f + i * 0.12f, SKColors.White.Fade(0.6f), turn: i * 40 % 60 - 30);
        for (var i = 0; i < 12; i++) // reflections
            b.Fill("M0 0 L60 -30 H84 L24 0 Z", FieldBrush.Scatter(i, step: 227, width: 1260), 930 + i * 22, 0.8f + i * 0.06f, SKColors.White.Fade(0.28f));
        Hole(b, 470, 902);
    }

    /// <summary>An ice hole with a fishing rod and a bucket of fish.</summary>
    static void Hole(FieldBrush b, float x, float y)
    {
        b.Fill(Shapes.Oval(x, y, 62, 17), SKColors.White);
        b.Fill(Shapes.Oval(x, y + 2, 50, 12), Palette.Navy.Mix(Palette.Teal, 0.45f));
        b.Fill("M56 6 L-2 -74 L-5 -72 L52 8 Z M-4 -74 H-2 V0 H-4 Z", x, y, 1, Palette.Bark);
        b.Fill("M84 -20 H128 L124 14 H88 Z", x, y, 1, Palette.Coral);
        b.Fill("M82 -24 H130 V-16 H82 Z M92 -24 Q94 -44 100 -42 Q108 -30 106 -24 Z M108 -24 Q112 -40 118 -38 Q120 -30 118 -24 Z", x, y, 1, Palette.Steel);
    }
}
