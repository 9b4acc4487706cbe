using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The ground of all menus: a calm night with a net of hexagons. Nothing below it can be touched.</summary>
public sealed class NightSky : Cover
{
    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Keep("night", Box, 0, static (canvas, r, _) =>
    {
        canvas.Fill(r, Ink.Down(r, Tone.C(0x1B2756), Tone.C(0x0B1130)));
        canvas.Net(r);
    });
}
