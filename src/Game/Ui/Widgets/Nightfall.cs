using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Darkens the foot of a picture, so that words can be read there.</summary>
public sealed class Nightfall : Sprite
{
    public Nightfall(float height) => (Left, Right, Bottom, Height, Art) = (0, 0, 0, height, Fall);

    static void Fall(SKCanvas canvas, SKRect r) => canvas.Fill(r, Ink.Down(r, Tone.Midnight.Fade(0), Tone.Midnight.Fade(0.6f), Tone.Midnight.Fade(0.9f)));
}
