using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Darkness over something that has just changed, which fades away.</summary>
public sealed class Veil() : Fading(0.3f)
{
    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Fill(Box, Tone.Midnight.Fade(alpha));
}
