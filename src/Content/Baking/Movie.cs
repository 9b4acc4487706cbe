using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>A clip to bake.</summary>
/// <param name="Draw">Draws the frame at a time from 0 to 1, with the feet at the canvas origin.</param>
sealed record Movie(string Name, float Seconds, bool Loops, Action<SKCanvas, float> Draw, params Cue[] Cues)
{
    /// <summary>Half of the game's 30 frames a second are enough for most clips. Slow ones need fewer, effects of light more.</summary>
    public float FramesASecond { get; init; } = 15;

    /// <summary>Returns a key of what is seen at a time. Frames with the same key are drawn once in a figure.</summary>
    public Func<float, string>? KeyOf { get; init; }

    public int Count => Math.Max(1, (int)MathF.Round(Seconds * FramesASecond));

    /// <summary>Times of the frames, 0 to 1. A loop leaves out its end, which looks like its beginning.</summary>
    public IEnumerable<float> Moments => Enumerable.Range(0, Count).Select(i => Loops || Count == 1 ? i / (float)Count : i / (Count - 1f));
}
