using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The ground of all menus: a calm night with a net of hexagons. Nothing below it can be touched.</summary>
public sealed class NightSky : Cover
{
    /// <summary>All show the same picture, whatever their height: painting it takes a whole frame, and each menu would wait for its own.</summary>
    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var (whole, box) = (Zone.Screen, Box);
        canvas.Save();
        canvas.ClipRect(box);
        canvas.Keep("night", new(box.Left, box.Bottom - MathF.Max(whole.Height, box.Height), box.Right, box.Bottom), 0, Paint);
        canvas.Restore();
    }

    /// <summary>For the screen before the first menu.</summary>
    public static void Prepare(SKCanvas canvas) => canvas.KeepSoon("night", Zone.Screen.Size, Paint);

    static void Paint(SKCanvas canvas, SKRect r, string what)
    {
        canvas.Fill(r, Ink.Down(r, Tone.C(0x1B2756), Tone.C(0x0B1130)));
        canvas.Net(r);
    }
}
