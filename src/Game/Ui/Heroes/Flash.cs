using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Light that runs over something that has just grown.</summary>
public sealed class Flash : Node
{
    readonly TweenAlpha fade = new() { From = 1, To = 0, Duration = 0.4f };

    public Flash()
    {
        (Left, Right, Top, Bottom, Active) = (0, 0, 0, 0, false);
        Attach(fade);
        fade.OnEnd = () => Active = false;
    }

    /// <summary>From the start, also when the last one still shines.</summary>
    public void Play()
    {
        Active = true;
        fade.Replay();
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Keep("flash", Box, 16, static (canvas, r, _) =>
    {
        using var shape = Form.Cut(r, Theme.CutCard);
        canvas.Fill(shape, Ink.Down(r, Tone.Lemon.Fade(0.75f), Tone.Amber.Fade(0.3f)));
        canvas.Blur(shape, Tone.Lemon.Fade(0.6f), 8);
    }, alpha);
}
