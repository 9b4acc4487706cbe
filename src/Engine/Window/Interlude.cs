using SkiaSharp;

namespace Engine;

/// <summary>
/// Something that has the whole window while the world is paused: no frame of the game runs, so it is moved, drawn and
/// touched by the window itself.
/// </summary>
public abstract class Interlude
{
    /// <summary>What the window shows in place of the game.</summary>
    public static Interlude? Current { get; set; }

    /// <summary>Draws itself in units of the screen, whose middle is (0, 0), y downwards.</summary>
    /// <param name="seconds">Real time since the last picture.</param>
    public abstract void Draw(SKCanvas canvas, float seconds);

    public abstract void Press(SKPoint at);
}
