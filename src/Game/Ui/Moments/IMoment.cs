using SkiaSharp;

namespace Game;

/// <summary>A great moment, drawn from the seconds since it began; the screen is 720 by 1280, its upper left corner (0, 0).</summary>
public interface IMoment
{
    /// <summary>Strikes when the picture does.</summary>
    string Sound => "";

    /// <summary>For those that have more than one, in the order in which they are heard.</summary>
    (float At, string Name)[] Sounds => [(0, Sound)];

    /// <summary>From here on nothing but air moves.</summary>
    float End { get; }

    /// <summary>The fight that follows waits for it.</summary>
    bool StopsTime => false;

    /// <summary>From here on the screen below is seen again, where the moment leaves it free.</summary>
    float Opens => float.PositiveInfinity;

    /// <summary>When something is seen for the first time. Large parts are drawn once and then copied; these are made ready before the moment begins.</summary>
    float[] Firsts { get; }

    void Draw(SKCanvas canvas, float t);

    /// <summary>Gives back what it holds.</summary>
    void Leave() { }
}
