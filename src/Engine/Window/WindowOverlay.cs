using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture that takes over the whole window while the world is paused. No frame of the game runs, so the window itself draws it and passes on presses.
/// </summary>
public abstract class WindowOverlay
{
    public static WindowOverlay? Current { get; set; }

    /// <summary>Draws itself in units of the screen, whose middle is (0, 0), y downwards.</summary>
    /// <param name="seconds">Real time since the last picture, at most <see cref="Clock.LongestFrame"/>.</param>
    public abstract void Draw(SKCanvas canvas, float seconds);

    /// <summary>Handles a press, at a point in the same units.</summary>
    public abstract void Press(SKPoint at);
}
