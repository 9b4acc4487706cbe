using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A flash of light over something that has just grown.</summary>
public sealed class Flash : ChangeHighlight
{
    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("flash", Box, border: 16, static (canvas, r, _) =>
    {
        using var shape = Shapes.Cut(r, Theme.CutCard);
        canvas.Fill(shape, Paints.Down(r, Palette.Lemon.Fade(0.75f), Palette.Amber.Fade(0.3f)));
        canvas.Blur(shape, Palette.Lemon.Fade(0.6f), 8);
    }, alpha);
}
