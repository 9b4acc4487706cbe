using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The still parts of the slot machine. Each is painted once.</summary>
public sealed partial class DreamBooth
{
    static void Stall(SKCanvas canvas, SKRect r)
    {
        canvas.Fill(r, Paints.Spot(r.MidX, DrumY + 20, 860, Palette.C(0xC04C8E), Palette.C(0x7A2F92), Palette.C(0x3A2180), Palette.C(0x151148)));
        canvas.Net(r, size: 104, alpha: 0.14f);
        GlowShapes.Glow(canvas, DrumX, DrumY, 460, Palette.Amber, 0.7f);
    }

    static void Awning(SKCanvas canvas, SKRect r)
    {
        for (var i = 0; i < 9; i++)
        {
            var (x, width) = (r.Left + i * r.Width / 9, r.Width / 9);
            using var cloth = Shapes.Polygon(2, new(x, r.Top), new(x + width, r.Top), new(x + width, 232), new(x + width / 2, 276), new(x, 232));
            canvas.Blur(cloth, Palette.Abyss.Fade(0.4f), 7, 10);
            canvas.Fill(cloth, i % 2 == 0
                ? Paints.Down(new(0, 0, 1, 276), Palette.C(0xFF8FA0), Palette.C(0xE2436A), Palette.C(0x9C2658))
                : Paints.Down(new(0, 0, 1, 276), Palette.C(0xFFF6DE), Palette.C(0xFFDCA8), Palette.C(0xD08A78)));
            canvas.Line(cloth, 4, Palette.C(0x4A1440));
        }
    }

    /// <summary>The counter in front of the characters.</summary>
    /// <param name="hasButtons">Whether the window shows buttons on it. Then the hexagons are left out, as bits of them would be visible between the buttons.</param>
    static void Counter(SKCanvas canvas, SKRect r, bool hasButtons)
    {
        var board = new SKRect(r.Left, 24, r.Right, r.Bottom);
        canvas.Fill(board, Paints.Down(board, Palette.C(0xA4486A), Palette.C(0x5E2768), Palette.C(0x2A1754)));
        var hexagons = hasButtons ? 0 : 9;
        for (var i = 0; i < hexagons; i++)
        {
            using var pane = Shapes.Hexagon(r.MidX + (i - 4) * 108, 190, 150, 6);
            canvas.Line(pane, 5, Palette.C(0xFFB65A).Fade(0.3f));
        }
        var edge = new SKRect(r.Left, 0, r.Right, 40);
        canvas.Fill(edge, Paints.Down(edge, Palette.C(0xFFF0B8), Palette.C(0xF4A93E), Palette.C(0x9C4820)));
        canvas.Fill(new SKRect(r.Left, 40, r.Right, 50), Palette.C(0x2A0E38).Fade(0.7f));
    }

    static void Paper(SKCanvas canvas, SKColor color)
    {
        var r = Rects.Around(0, 0, 152, DrumHeight - 10);
        using var sheet = Shapes.Box(r.Left, r.Top, r.Width, r.Height, 6);
        canvas.Fill(sheet, Paints.Spot(0, 0, 190, Palette.C(0xFFFBEA), color.Lighter(0.45f), color, color.Shade()));
        canvas.Line(sheet, 7, Palette.C(0x5A2038));
        using var window = Shapes.Hexagon(0, 0, 156, 5);
        canvas.Line(window, 4, SKColors.White.Fade(0.7f));
        foreach (var y in new[] { -126f, 126 })
        {
            using var mark = Shapes.Hexagon(0, y, 28, 2);
            canvas.Fill(mark, color.Shade().Fade(0.7f));
        }
    }

    /// <summary>The foot below the drum, or the roof over it.</summary>
    static void Cap(SKCanvas canvas, bool isFoot)
    {
        var y = isFoot ? DrumY + DrumHeight / 2 + 4 : DrumY - DrumHeight / 2 - 4;
        using var band = Shapes.Oval(DrumX, y, DrumRadius + 52, 34);
        canvas.Solid(band, IconMaterial.Gold, contour: 9, relief: 0.7f);
        using var body = isFoot
            ? Shapes.Polygon(6, new(DrumX - 180, y + 14), new(DrumX + 180, y + 14), new(DrumX + 120, y + 60), new(DrumX - 120, y + 60))
            : Shapes.Polygon(6, new(DrumX - DrumRadius - 40, y - 6), new(DrumX + DrumRadius + 40, y - 6), new(DrumX + 90, y - 70), new(DrumX - 90, y - 70));
        canvas.Solid(body, isFoot ? IconMaterial.Gold : IconMaterial.Ruby, contour: 9, relief: 0.7f);
        if (isFoot)
            return;
        using var knob = Shapes.Hexagon(DrumX, y - 84, 54, 4);
        canvas.Solid(knob, IconMaterial.Gold, contour: 8);
    }
}
