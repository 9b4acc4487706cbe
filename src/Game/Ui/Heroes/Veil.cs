using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Night that lifts from what has just changed below it.</summary>
public sealed class Veil : Node
{
    readonly TweenAlpha fade = new() { From = 1, To = 0 };

    public Veil()
    {
        (Left, Right, Top, Bottom, Active) = (0, 0, 0, 0, false);
        Attach(fade);
        fade.OnEnd = () => Active = false;
    }

    public void Play()
    {
        Active = true;
        fade.Replay();
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Fill(Box, Tone.Midnight.Fade(alpha));
}
