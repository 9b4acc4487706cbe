using SkiaSharp;

namespace Game;

/// <summary>
/// A great moment: a short animation over the whole screen, such as the entrance of a boss. It is drawn from the seconds since it began. The screen
/// is 720 by 1280, its upper left corner (0, 0).
/// </summary>
public interface IMoment
{
    string Sound => "";

    /// <summary>All sounds, with the seconds at which they begin, in this order. For moments with more than one.</summary>
    (float At, string Name)[] Sounds => [(0, Sound)];

    /// <summary>The second at which the action is over. From then on only small lights move.</summary>
    float End { get; }

    /// <summary>Whether game time stops meanwhile, so that the fight that follows waits.</summary>
    bool StopsTime => false;

    /// <summary>The second from which on the screen below is drawn again, where the moment leaves it free.</summary>
    float OpensAt => float.PositiveInfinity;

    /// <summary>
    /// Seconds at which something is seen for the first time. Large parts are drawn once and then copied; they are prepared by drawing the moment at
    /// these seconds before it begins.
    /// </summary>
    float[] PreparedTimes { get; }

    void Draw(SKCanvas canvas, float t);

    void Release() { }
}
