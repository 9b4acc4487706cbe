using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The still parts of the slot machine. Each is painted once.</summary>
public sealed partial class DreamBooth
{
    static void Stall(SKCanvas canvas, SKRect r)
    {
        canvas.Fill(r, Ink.Spot(r.MidX, Y + 20, 860, Tone.C(0xC04C8E), Tone.C(0x7A2F92), Tone.C(0x3A2180), Tone.C(0x151148)));
        canvas.Net(r, 104, 0.14f);
        Gleam.Glow(canvas, X, Y, 460, Tone.Amber, 0.7f);
    }

    /// <summary>The striped awning with cut edges.</summary>
    static void Awning(SKCanvas canvas, SKRect r)
    {
        for (var i = 0; i < 9; i++)
        {
            var (x, wide) = (r.Left + i * r.Width / 9, r.Width / 9);
            using var cloth = Form.Polygon(2, new(x, r.Top), new(x + wide, r.Top), new(x + wide, 232), new(x + wide / 2, 276), new(x, 232));
            canvas.Blur(cloth, Tone.Abyss.Fade(0.4f), 7, 10);
            canvas.Fill(cloth, i % 2 == 0
                ? Ink.Down(new(0, 0, 1, 276), Tone.C(0xFF8FA0), Tone.C(0xE2436A), Tone.C(0x9C2658))
                : Ink.Down(new(0, 0, 1, 276), Tone.C(0xFFF6DE), Tone.C(0xFFDCA8), Tone.C(0xD08A78)));
            canvas.Line(cloth, 4, Tone.C(0x4A1440));
        }
    }

    /// <summary>The counter in front of the characters.</summary>
    /// <param name="isFree">True when no buttons cover it. Only then the hexagons are drawn, as buttons would leave bits of them visible.</param>
    static void Counter(SKCanvas canvas, SKRect r, bool isFree)
    {
        var board = new SKRect(r.Left, 24, r.Right, r.Bottom);
        canvas.Fill(board, Ink.Down(board, Tone.C(0xA4486A), Tone.C(0x5E2768), Tone.C(0x2A1754)));
        for (var i = 0; i < 9 && isFree; i++)
        {
            using var pane = Form.Hexagon(r.MidX + (i - 4) * 108, 190, 150, 6);
            canvas.Line(pane, 5, Tone.C(0xFFB65A).Fade(0.3f));
        }
        var edge = new SKRect(r.Left, 0, r.Right, 40);
        canvas.Fill(edge, Ink.Down(edge, Tone.C(0xFFF0B8), Tone.C(0xF4A93E), Tone.C(0x9C4820)));
        canvas.Fill(new SKRect(r.Left, 40, r.Right, 50), Tone.C(0x2A0E38).Fade(0.7f));
    }

    static void Paper(SKCanvas canvas, SKColor color)
    {
        var r = Zone.Around(0, 0, 152, High - 10);
        using var sheet = Form.Box(r.Left, r.Top, r.Width, r.Height, 6);
        canvas.Fill(sheet, Ink.Spot(0, 0, 190, Tone.C(0xFFFBEA), color.Lighter(0.45f), color, color.Shade()));
        canvas.Line(sheet, 7, Tone.C(0x5A2038));
        using var window = Form.Hexagon(0, 0, 156, 5);
        canvas.Line(window, 4, SKColors.White.Fade(0.7f));
        foreach (var y in new[] { -126f, 126 })
        {
            using var mark = Form.Hexagon(0, y, 28, 2);
            canvas.Fill(mark, color.Shade().Fade(0.7f));
        }
    }

    static void Cap(SKCanvas canvas, bool low)
    {
        var y = low ? Y + High / 2 + 4 : Y - High / 2 - 4;
        var way = low ? 1 : -1;
        using var band = Form.Oval(X, y, Radius + 52, 34);
        canvas.Solid(band, Stuff.Gold, 9, 0.7f);
        using var roof = low
            ? Form.Polygon(6, new(X - 180, y + 14), new(X + 180, y + 14), new(X + 120, y + 60), new(X - 120, y + 60))
            : Form.Polygon(6, new(X - Radius - 40, y - 6), new(X + Radius + 40, y - 6), new(X + 90, y - 70), new(X - 90, y - 70));
        canvas.Solid(roof, low ? Stuff.Gold : Stuff.Ruby, 9, 0.7f);
        if (low)
            return;
        using var knob = Form.Hexagon(X, y - 84, 54, 4);
        canvas.Solid(knob, Stuff.Gold, 8);
    }
}
