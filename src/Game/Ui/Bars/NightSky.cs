using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The ground of all menus: a calm night with a net of hexagons. Nothing below it can be touched.</summary>
public sealed class NightSky : Cover
{
    /// <summary>All show the same picture, whatever their height: painting it takes a whole frame, and each menu would wait for its own.</summary>
    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var (whole, box) = (Whole, Box);
        canvas.Save();
        canvas.ClipRect(box);
        canvas.Keep("night", SKRect.Create(box.MidX - whole.Width / 2, box.Bottom - whole.Height, whole.Width, whole.Height), 0, Paint);
        canvas.Restore();
    }

    /// <summary>For the screen before the first menu.</summary>
    public static void Prepare(SKCanvas canvas) => canvas.KeepSoon("night", Whole, Paint);

    /// <summary>On a side that is longer than usual, as long as that gets: or each width of a window that is dragged would have a night of its own.</summary>
    static SKSize Whole => new(
        World.Width > Theme.Width ? MathF.Ceiling(Theme.Height * World.Widest) : Theme.Width,
        World.Height > Theme.Height ? MathF.Ceiling(Theme.Width / World.Tallest) : Theme.Height);

    static void Paint(SKCanvas canvas, SKRect r, string what)
    {
        canvas.Fill(r, Ink.Down(r, Tone.C(0x1B2756), Tone.C(0x0B1130)));
        canvas.Net(r);
    }
}
