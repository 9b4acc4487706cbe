using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The evening at the foot of a picture: words lie there, whatever is painted below them.</summary>
public sealed class Nightfall : Sprite
{
    public Nightfall(float height) => (Left, Right, Bottom, Height, Art) = (0, 0, 0, height, Fall);

    static void Fall(SKCanvas canvas, SKRect r) => canvas.Fill(r, Ink.Down(r, Tone.Midnight.Fade(0), Tone.Midnight.Fade(0.6f), Tone.Midnight.Fade(0.9f)));
}
