namespace Engine;

/// <summary>A named span of time with the cues that fire during it.</summary>
public class Clip(string name, float seconds, bool loops = false)
{
    public string Name { get; } = name;
    public float Seconds { get; } = seconds;
    public bool Loops { get; } = loops;

    /// <summary>Sorted by time; cues of the same time keep the order in which they were written.</summary>
    public IReadOnlyList<Cue> Cues { get; init => field = [.. value.OrderBy(cue => cue.At)]; } = [];
}
