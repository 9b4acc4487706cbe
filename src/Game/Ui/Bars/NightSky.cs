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
        canvas.Keep("night", new(box.Left, box.Bottom - MathF.Max(whole.Height, box.Height), box.Right, box.Bottom), 0, static (canvas, r, _) =>
        {
            canvas.Fill(r, Ink.Down(r, Tone.C(0x1B2756), Tone.C(0x0B1130)));
            canvas.Net(r);
        });
        canvas.Restore();
    }
}
