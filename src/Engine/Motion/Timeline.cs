namespace Engine;

/// <summary>
/// Runs through a clip and calls its cues by name on an object. Each cue fires once and in order, even if a frame skips several: an effect that misses its last
/// cue would stay busy for ever.
/// </summary>
public sealed class Timeline(Node target)
{
    /// <summary>Rounding error that is ignored, so that nine frames count as 0.3 seconds.</summary>
    const float Tolerance = 1e-4f;

    int nextCue;
    bool loops;

    public Clip? Clip { get; private set; }
    public float Time { get; private set; }

    /// <summary>Whether nothing is left to play: there is no clip, or it doesn't loop and has reached its end.</summary>
    public bool IsOver { get; private set; } = true;

    /// <param name="isLooping">Whether the clip loops; null uses the clip's own setting.</param>
    public void Start(Clip? clip, bool? isLooping = null)
    {
        Clip = clip;
        Time = 0;
        nextCue = 0;
        loops = clip is { Seconds: > Tolerance } && (isLooping ?? clip.Loops); // a clip without length would loop for ever within one frame
        IsOver = clip == null;
    }

    public void Stop() => Start(null);

    /// <summary>Advances by some seconds and returns those that were left over when the clip ended.</summary>
    public float Advance(float seconds)
    {
        var clip = Clip;
        if (IsOver || clip == null)
            return seconds;
        // Time and nextCue are set before the cues are called, because one of them may start another clip.
        Time += seconds;
        var rounds = 0; // how often the clip has ended and begun again
        while (loops && Time > clip.Seconds - Tolerance)
        {
            Time = Math.Max(0, Time - clip.Seconds);
            rounds++;
        }
        var secondsLeft = 0f;
        if (!loops && Time > clip.Seconds - Tolerance)
        {
            secondsLeft = Math.Max(0, Time - clip.Seconds);
            Time = clip.Seconds;
            IsOver = true;
        }
        var firstDue = nextCue;
        var firstNotDue = FirstNotDue(clip, from: rounds > 0 ? 0 : nextCue);
        nextCue = firstNotDue;
        for (; rounds > 0; rounds--)
        {
            CallCues(clip, firstDue, clip.Cues.Count); // the rest of a round that has ended
            firstDue = 0;
        }
        CallCues(clip, firstDue, firstNotDue); // the present round, up to its time
        return secondsLeft;
    }

    /// <summary>Index of the first cue whose time hasn't come in the present round.</summary>
    int FirstNotDue(Clip clip, int from)
    {
        while (from < clip.Cues.Count && (IsOver || clip.Cues[from].At <= Time + Tolerance))
            from++;
        return from;
    }

    void CallCues(Clip clip, int from, int until)
    {
        for (var i = from; i < until; i++)
            target.PassCue(clip.Cues[i].Name, clip.Cues[i].Number ?? 0);
    }
}
