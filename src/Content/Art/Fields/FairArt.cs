using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The fair at the harbour of Lantern Town: a big wheel, stalls under striped awnings, visitors, and boats with stalls of their own.</summary>
public static class FairArt
{
    static readonly SKColor[] Colors = [Palette.Coral, Palette.Teal, Palette.Amber, Palette.Violet, Palette.Rose];

    public static void DrawBehindPath(FieldBrush b)
    {
        b.Fill(Shapes.Box(-20, 500, 1320, 120), Palette.Azure.Mix(b.Land.Hills, 0.7f), Palette.Azure.Mix(b.Land.Hills, 0.45f)); // the sea
        HarbourArt.Ship(b, 400, 524, 0.95f, Palette.Teal); // without winter around it, the snow on its yards looks like white sails
        HarbourArt.Ship(b, 1160, 520, 0.8f, Palette.Coral);
        Wheel(b, new(800, 330), radius: 200);
        for (var i = 0; i < 24; i++)
            BridgeArt.Guest(b, 14 + i * 55, 566 + i * 7 % 3 * 6, 1, who: i * 7, b.Land.Haze, haze: 0.3f);
        foreach (var (i, x) in new[] { 40f, 218, 384, 600, 742, 900, 1078, 1246 }.Index())
            Stall(b, x, 600, 1.15f, Colors[i % Colors.Length].Mix(b.Land.Haze, 0.2f));
    }

    static void Wheel(FieldBrush b, SKPoint middle, float radius)
    {
        var (x, y) = (middle.X, middle.Y);
        var iron = Palette.Cream.Mix(b.Land.Hills, 0.3f);
        b.Fill("M-6 0 L-90 270 H-74 L0 20 L74 270 H90 L6 0 Z", x, y, 1, iron.Mix(iron.Shade(), 0.4f)); // its legs
        b.Ring(x, y, radius, radius - 9, iron);
        b.Ring(x, y, radius * 0.62f, radius * 0.62f - 5, iron);
        for (var i = 0; i < 10; i++)
        {
            var end = middle + Shapes.Polar(18 + i * 36, radius);
            b.Fill(Shapes.Taper(middle, end, 3, 3), iron);
            if (end.Y > 450)
                continue; // the light of a cabin behind the stalls would shine through them
            b.Fill("M-20 12 H20 L15 38 H-15 Z M-24 6 Q0 -24 24 6 Z M-18 6 H-15 V14 H-18 Z M15 6 H18 V14 H15 Z", end.X, end.Y, 1, Colors[i % Colors.Length].Mix(b.Land.Haze, 0.2f));
            b.Light(end.X, end.Y, 40, Palette.Amber);
        }
        b.Fill(Shapes.Hexagon(x, y, 44, 3), Palette.Gold);
        b.Light(x, y, 70, Palette.Amber);
    }

    static void Stall(FieldBrush b, float x, float y, float s, SKColor color)
    {
        // the posts, the counter, a pennant, and the awning with its pale stripes
        b.Fill("M-56 6 V-70 H-50 V6 Z M50 6 V-70 H56 V6 Z", x, y, s, Palette.Bark);
        b.Fill("M-54 6 V-26 H54 V6 Z", x, y, s, Palette.Tan);
        b.Fill("M-2 -104 V-146 H2 V-104 Z M2 -146 L34 -134 L2 -122 Z", x, y, s, color);
        b.Fill("M-66 -66 L-46 -106 H46 L66 -66 Q55 -50 44 -66 Q33 -50 22 -66 Q11 -50 0 -66 Q-11 -50 -22 -66 Q-33 -50 -44 -66 Q-55 -50 -66 -66 Z", x, y, s, color);
        b.Fill("M-44 -66 L-31 -106 H-15 L-22 -66 Q-33 -50 -44 -66 Z M0 -66 V-106 H15 L22 -66 Q11 -50 0 -66 Z M44 -66 L31 -106 H46 L66 -66 Q55 -50 44 -66 Z", x, y, s, Palette.Cream);
        b.Fill(Shapes.Hexagon(x, y - 44 * s, 18 * s, 2), Palette.Lemon);
        b.Light(x, y - 44 * s, 80 * s, Palette.Amber);
    }

    public static void DrawInFrontOfPath(FieldBrush b)
    {
        b.Lamps([190, 620, 1060], Palette.Bark.Mix(b.Land.Path, 0.2f), 0.86f);
        var stone = b.Land.Ground.Mix(b.Shade, 0.35f);
        for (var i = 0; i < 14; i++) // the edge of the quay
            b.Fill(Shapes.Box(i * 96 - 20, 838, 92, 40, 6), stone.Lighter(i % 3 * 0.06f));
        b.Fill(Shapes.Box(-20, 878, 1320, 420), Palette.Azure.Mix(b.Land.Hills, 0.45f), Palette.Navy.Mix(b.Land.Hills, 0.3f)); // the sea
        for (var i = 0; i < 16; i++)
            b.Foam(FieldBrush.Scatter(i, step: 257), 920 + i * 20, 1 + i * 0.05f, SKColors.White.Fade(0.4f));
        foreach (var (i, (x, y, s)) in new[] { (160f, 960f, 1f), (470, 980, 1.1f), (840, 964, 1), (1160, 990, 1.2f) }.Index())
        {
            Stall(b, x, y, s, Colors[i].Mix(b.Land.Haze, 0.1f));
            b.Fill("M-110 -12 Q0 10 110 -12 L84 34 H-84 Z", x, y, s, Palette.Bark); // its boat
        }
    }
}
