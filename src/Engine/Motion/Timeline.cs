namespace Engine;

/// <summary>
/// Runs through a clip and calls its cues by name on an object. Each cue fires once and in order, even if a frame skips several: an effect that misses its last
/// cue would stay busy for ever.
/// </summary>
public sealed class Timeline(Node target)
{
    /// <summary>Rounding error that is ignored, so that nine frames count as 0.3 seconds.</summary>
    const float Tolerance = 1e-4f;

    int next;
    bool loops;

    public Clip? Clip { get; private set; }
    public float Time { get; private set; }

    /// <summary>Whether nothing is left to play: there is no clip, or it doesn't loop and has reached its end.</summary>
    public bool IsOver { get; private set; } = true;

    /// <param name="again">Whether the clip loops; null uses the clip's own setting.</param>
    public void Start(Clip? clip, bool? again = null)
    {
        (Clip, Time, next) = (clip, 0, 0);
        loops = clip is { Seconds: > Tolerance } && (again ?? clip.Loops);
        IsOver = clip == null;
    }

    /// <summary>Advances by some seconds and returns those that were left over when the clip ended.</summary>
    public float Advance(float seconds)
    {
        if (IsOver || Clip is not { } clip)
            return seconds;
        // The new time is set before the cues are called, because one of them may start another clip.
        var (from, rounds, left) = (next, 0, 0f);
        for (Time += seconds; loops && Time > clip.Seconds - Tolerance; rounds++)
            Time = Math.Max(0, Time - clip.Seconds);
        if (!loops && Time > clip.Seconds - Tolerance)
        {
            left = Math.Max(0, Time - clip.Seconds);
            (Time, IsOver) = (clip.Seconds, true);
        }
        if (rounds > 0)
            next = 0;
        while (next < clip.Cues.Count && (IsOver || clip.Cues[next].At <= Time + Tolerance))
            next++;
        var until = next;
        for (; rounds > 0; rounds--, from = 0)
            Call(clip, from, clip.Cues.Count);
        Call(clip, from, until);
        return left;
    }

    void Call(Clip clip, int from, int until)
    {
        for (; from < until; from++)
            target.PassCue(clip.Cues[from].Name, clip.Cues[from].Number ?? 0);
    }
}
