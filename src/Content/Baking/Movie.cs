using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <param name="Draw">Draws the frame at a time from 0 to 1, with the feet at the canvas origin.</param>
sealed record Movie(string Name, float Seconds, bool Loops, Action<SKCanvas, float> Draw, params Cue[] Cues)
{
    /// <summary>Half of the game's 30 frames a second are enough for most clips. Slow ones need fewer, effects of light more.</summary>
    public float FramesASecond { get; init; } = 15;

    /// <summary>Returns a key of what is seen at a time. Frames with the same key are drawn once in a figure.</summary>
    public Func<float, string>? KeyOf { get; init; }

    /// <summary>Times of the frames, 0 to 1.</summary>
    public IEnumerable<float> Moments => MomentsOf(Seconds, Loops, FramesASecond);

    /// <inheritdoc cref="Moments"/>
    public static IEnumerable<float> MomentsOf(float seconds, bool loops, float framesASecond)
    {
        var count = Math.Max(1, (int)MathF.Round(seconds * framesASecond));
        var end = loops || count == 1 ? count : count - 1; // a loop leaves out its end, which looks like its beginning
        return Enumerable.Range(0, count).Select(i => i / (float)end);
    }
}
