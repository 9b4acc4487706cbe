using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Darkness over something that has just changed, which fades away.</summary>
public sealed class FadeFromDark : ChangeHighlight
{
    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Fill(Box, Palette.Midnight.Fade(alpha));
}
