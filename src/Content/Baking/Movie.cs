using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>A clip to bake.</summary>
/// <param name="Draw">Draws the moment, 0 to 1, with the feet at the canvas origin.</param>
sealed record Movie(string Name, float Seconds, bool Loops, Action<SKCanvas, float> Draw, params Cue[] Cues)
{
    /// <summary>Half of the game's 30 are enough for most; slow movement needs fewer, light more.</summary>
    public float FramesASecond { get; init; } = 15;

    /// <summary>Tells of a moment what it shows, so that nothing is drawn twice in a figure.</summary>
    public Func<float, string>? KeyOf { get; init; }

    public int Count => Math.Max(1, (int)MathF.Round(Seconds * FramesASecond));

    /// <summary>The moments of the frames. A loop doesn't show its end, which is its beginning; other clips do.</summary>
    public IEnumerable<float> Moments => Enumerable.Range(0, Count).Select(i => Loops || Count == 1 ? i / (float)Count : i / (Count - 1f));
}
