namespace Engine;

/// <summary>Something that takes its time, and what happens on the way.</summary>
public class Clip(string name, float seconds, bool loops = false)
{
    public string Name { get; } = name;
    public float Seconds { get; } = seconds;
    public bool Loops { get; } = loops;

    /// <summary>In order of time; equal ones as they were written.</summary>
    public IReadOnlyList<Cue> Cues { get; init => field = [.. value.OrderBy(cue => cue.At)]; } = [];
}
