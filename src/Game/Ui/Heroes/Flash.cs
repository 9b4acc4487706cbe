using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A flash of light over something that has just grown.</summary>
public sealed class Flash() : Fading(0.4f)
{
    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Keep("flash", Box, 16, static (canvas, r, _) =>
    {
        using var shape = Form.Cut(r, Theme.CutCard);
        canvas.Fill(shape, Ink.Down(r, Tone.Lemon.Fade(0.75f), Tone.Amber.Fade(0.3f)));
        canvas.Blur(shape, Tone.Lemon.Fade(0.6f), 8);
    }, alpha);
}
