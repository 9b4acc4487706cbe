using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>
/// Drawing functions that all lands share. Shapes have no outlines, so that units stand out from them. A thing stands at the point x, y of the field,
/// and s is its scale. Its shaded shape comes first, then the lit side over it. Where many things stand side by side, i % 3 and the like vary their
/// size, place and colour. Shapes from edge to edge reach from -20 to 1300, a little beyond the picture.
/// </summary>
public sealed class FieldBrush(SKCanvas canvas, Field landAtHour, int seed)
{
    readonly List<(float X, float Y, float Radius, SKColor Color)> lights = [];

    /// <summary>Positions at which lamps light the path.</summary>
    readonly List<float> pathLights = [];

    public Land Land => landAtHour.Land;
    public Hour Hour => landAtHour.Hour;
    public Random Dice { get; } = new(seed);
    /// <summary>The colour of ground that lies in shadow.</summary>
    public SKColor Shade => Land.Ground.Mix(Land.Ground.Shade(), 0.55f);

    /// <summary>The colours of the sky by day, for water that mirrors it. Lands are always painted by day: <see cref="FieldArt"/> tints them afterwards.</summary>
    public (SKColor Top, SKColor Middle, SKColor Low) SkyByDay => SkyArt.Colors(new Field(Land, Hour.Day));

    /// <summary>A colour for distant things. <paramref name="nearness"/> is 0 for the haze and 1 for the hills.</summary>
    public SKColor Distant(float nearness) => Land.Haze.Mix(Land.Hills.Mix(Land.Hills.Shade(), 0.3f), nearness);

    /// <summary>Fills a shape whose points are points of the field.</summary>
    public void Fill(string svg, SKColor color) => canvas.Fill(Shapes.Svg(svg), color);

    /// <summary>Fills a shape with a gradient. Its points are points of the field.</summary>
    public void Fill(string svg, SKColor top, SKColor low)
    {
        var path = Shapes.Svg(svg);
        canvas.Fill(path, Paints.Down(path.Bounds, top, low));
    }

    /// <summary>Fills a shape whose points are relative to the point x, y.</summary>
    public void Fill(string svg, float x, float y, float scale, SKColor color, float turn = 0)
        => canvas.Fill(Shapes.Svg(svg).Moved(x, y, scale, turn), color);

    /// <summary>Fills a path and disposes of it.</summary>
    public void Fill(SKPath path, SKColor color)
    {
        canvas.Fill(path, color);
        path.Dispose();
    }

    /// <summary>Fills a path with a gradient and disposes of it.</summary>
    public void Fill(SKPath path, SKColor top, SKColor low)
    {
        canvas.Fill(path, Paints.Down(path.Bounds, top, low));
        path.Dispose();
    }

    /// <summary>Adds a glow, which is drawn above everything else. By day it is hardly visible.</summary>
    public void Light(float x, float y, float radius, SKColor color) => lights.Add((x, y, radius, color));

    public void DrawLights()
    {
        var underSky = Hour switch { Hour.Day => 0.12f, Hour.Dusk => 0.6f, _ => 0.85f };
        var strength = Land.IsCave ? 0.8f : underSky;
        foreach (var x in pathLights)
            DrawPathLight(x, strength);
        foreach (var (x, y, radius, color) in lights)
            canvas.Fill(Rects.Around(x, y, radius * 2, radius * 2),
                Paints.Spot(x, y, radius, color.Lighter(0.4f).Fade(strength), color.Fade(strength * 0.35f), color.Fade(0)));
    }

    void DrawPathLight(float x, float strength)
    {
        canvas.Save();
        canvas.Translate(x, (FieldArt.LaneTop + FieldArt.LaneBottom) / 2);
        canvas.Scale(1, 0.3f);
        canvas.Fill(Rects.Around(0, 0, 640, 640), Paints.Spot(0, 0, 320,
            Palette.Lemon.Fade(strength * 0.7f), Palette.Amber.Fade(strength * 0.46f), Palette.Amber.Fade(strength * 0.15f), Palette.Amber.Fade(0)));
        canvas.Restore();
    }

    /// <summary>A row of soft hills from edge to edge, filled down to the lower edge.</summary>
    /// <param name="reach">How far below <paramref name="y"/> the colour <paramref name="low"/> is reached.</param>
    public void Ridge(float y, float height, int waves, SKColor top, SKColor low, float reach = 150)
    {
        const float Left = -40, Right = FieldArt.Size + 40;
        using var outline = new SKPathBuilder();
        var step = (Right - Left) / waves;
        outline.MoveTo(Left, y);
        for (var i = 0; i < waves; i++)
        {
            var peak = y - height * (0.4f + Dice.NextSingle());
            outline.CubicTo(Left + step * (i + 0.32f), peak, Left + step * (i + 0.68f), peak, Left + step * (i + 1), y + Dice.Next(-8, 8));
        }
        outline.LineTo(Right, FieldArt.Size);
        outline.LineTo(Left, FieldArt.Size);
        outline.Close();
        using var path = outline.Detach();
        canvas.Fill(path, Paints.Down(new SKRect(0, y - height, 1, y + reach), top, low));
    }

    /// <summary>X of one of many things without visible order. Each lies a step further to the right than the last; beyond the right edge it continues at the left.</summary>
    public static int Scatter(int i, int step, int width = (int)FieldArt.Size) => i * step % width;

    public void Ring(float x, float y, float outer, float inner, SKColor color)
    {
        using var disc = Shapes.Oval(0, 0, outer, outer);
        using var hole = Shapes.Oval(0, 0, inner, inner);
        Fill(disc.Op(hole, SKPathOp.Difference).Moved(x, y), color);
    }

    public void Tuft(float x, float y, float s, SKColor color)
        => Fill("M-12 2 Q-12 -8 -17 -14 Q-7 -10 -5 -2 Q-4 -14 1 -20 Q4 -10 3 -2 Q8 -10 16 -12 Q10 -6 11 2 Z", x, y, s, color);

    public void Flower(float x, float y, float s, SKColor color)
    {
        Tuft(x, y + 8 * s, s * 0.8f, Shade);
        for (var i = 0; i < 5; i++)
            Fill("M0 0 C-7 -4 -6 -12 0 -12 C6 -12 7 -4 0 0 Z", x, y - 10 * s, s, color.Lighter(i % 2 * 0.25f), turn: i * 72);
        Fill(Shapes.Oval(x, y - 10 * s, 3.4f * s, 3.4f * s), Palette.Lemon);
    }

    public void Stone(float x, float y, float s, SKColor color)
    {
        Fill("M-24 4 C-26 -12 -10 -22 6 -20 C20 -18 28 -6 26 4 Z", x, y, s, color.Mix(color.Shade(), 0.7f));
        Fill("M-22 0 C-24 -12 -10 -21 4 -20 C14 -18 16 -8 4 -4 C-6 -2 -14 4 -22 0 Z", x, y, s, color);
    }

    /// <summary>A cloud. In other colours it serves as a bush or as spray.</summary>
    public void Cloud(float x, float y, float s, SKColor color, float turn = 0)
        => Fill("M-80 20 C-104 20 -104 -10 -78 -10 C-78 -36 -44 -42 -32 -26 C-18 -56 30 -54 38 -22 C58 -36 84 -20 78 -2 C104 -2 102 20 82 20 Z", x, y, s, color, turn);

    public void Ripple(float x, float y, float s, SKColor color)
        => Fill("M-60 0 Q-30 -8 0 0 Q30 8 60 0 Q30 14 0 6 Q-30 -2 -60 0 Z", x, y, s, color);

    public void Foam(float x, float y, float s, SKColor color)
        => Fill("M-70 0 Q-30 -14 0 -5 Q30 -16 70 0 Q30 5 0 2 Q-30 6 -70 0 Z", x, y, s, color);

    /// <summary>A wave from edge to edge, filled downwards.</summary>
    public void Wave(float y, SKColor color)
        => Fill("M-20 0 Q40 -22 100 -4 Q180 20 260 -6 Q340 -26 420 -2 Q500 18 580 -6 Q660 -24 740 -2 Q820 20 900 -6 Q980 -24 1060 -2 Q1140 18 1220 -6 Q1260 -16 1300 -6 V400 H-20 Z", 0, y, 1, color);

    /// <summary>A flat shadow at the foot of something tall, on the side away from sun or moon. Caves have none.</summary>
    public void Shadow(float x, float y, float s)
    {
        if (Land.IsCave)
            return;
        var side = x < SkyArt.SunOrMoonX(Hour) ? -35 : 35;
        Fill(Shapes.Oval(x + side * s, y, 35 * s, 5 * s), Palette.Ink.Fade(0.12f));
    }

    /// <summary>Street lamps at the far edge of the path.</summary>
    public void Lamps(float[] places, SKColor post, float scale = 0.8f)
    {
        foreach (var x in places)
            Lamp(x, 648, scale, post);
    }

    /// <summary>A street lamp, which also lights the path in front of it.</summary>
    void Lamp(float x, float y, float s, SKColor post)
    {
        Shadow(x, y, s / 0.8f); // at the usual scale of 0.8 it is as wide as that of other things at 1
        Fill("M-4 0 L-3 -112 H3 L4 0 Z M-2 -108 Q10 -124 26 -116 V-110 Q12 -116 2 -100 Z M-9 0 H9 L6 -8 H-6 Z", x, y, s, post);
        var (lanternX, lanternY) = (x + 26 * s, y - 96 * s);
        Fill(Shapes.Hexagon(lanternX, lanternY, 34 * s, 2 * s), post);
        Fill(Shapes.Hexagon(lanternX, lanternY, 24 * s, 2 * s), Hour == Hour.Day ? Palette.Cream : Palette.Lemon);
        Light(lanternX, lanternY, 74 * s, Palette.Amber);
        pathLights.Add(lanternX);
    }
}
