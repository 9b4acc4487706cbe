using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Night that lifts from what has just changed below it.</summary>
public sealed class Veil() : Fading(0.3f)
{
    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Fill(Box, Tone.Midnight.Fade(alpha));
}
