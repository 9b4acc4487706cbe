using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A flash of light over something that has just grown.</summary>
public sealed class Flash : Node
{
    /// <summary>Seconds until it has faded. With less than a third of a second, quick presses would cause more than three flashes a second.</summary>
    const float Duration = 0.4f;

    readonly TweenAlpha fade = new() { From = 1, To = 0, Duration = Duration };

    public Flash()
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        Active = false;
        Attach(fade);
        fade.OnEnd = () => Active = false;
    }

    /// <summary>Does nothing while the last one is still visible, because more than three flashes a second can cause seizures.</summary>
    public void Play()
    {
        if (Active)
            return;
        Active = true;
        fade.Replay();
    }

    /// <summary>Otherwise the rest of it would be seen when the page opens again, and the next <see cref="Play"/> ignored.</summary>
    protected override void OnHidden() => Active = false;

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("flash", Box, border: 16, static (canvas, r, _) =>
    {
        using var shape = Shapes.Cut(r, Theme.CutCard);
        canvas.Fill(shape, Paints.Down(r, Palette.Lemon.Fade(0.75f), Palette.Amber.Fade(0.3f)));
        canvas.Blur(shape, Palette.Lemon.Fade(0.6f), 8);
    }, alpha);
}
