using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Darkens the foot of a picture, so that words can be read there.</summary>
public sealed class BottomGradient : Sprite
{
    public BottomGradient(float height) => (Left, Right, Bottom, Height, Art) = (0, 0, 0, height, DrawGradient);

    static void DrawGradient(SKCanvas canvas, SKRect r)
        => canvas.Fill(r, Paints.Down(r, Palette.Midnight.Fade(0), Palette.Midnight.Fade(0.6f), Palette.Midnight.Fade(0.9f)));
}
