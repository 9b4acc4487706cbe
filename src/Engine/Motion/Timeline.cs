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

    /// <param name="mayLoop">False to play the clip only once, even if it is one that loops.</param>
    public void Start(Clip? clip, bool mayLoop = true)
    {
        Clip = clip;
        Time = 0;
        nextCue = 0;
        loops = mayLoop && clip is { Loops: true, Seconds: > Tolerance }; // a clip without length would loop for ever within one frame
        IsOver = clip == null;
    }

    public void Stop() => Start(null);

    /// <summary>Advances by some seconds and returns those that were left over when the clip ended.</summary>
    public float Advance(float seconds)
    {
        var clip = Clip;
        if (IsOver || clip == null)
            return seconds;
        Time += seconds;
        var finishedRounds = 0;
        while (loops && Time > clip.Seconds - Tolerance)
        {
            Time = Math.Max(0, Time - clip.Seconds);
            finishedRounds++;
        }
        var secondsLeft = 0f;
        if (!loops && Time > clip.Seconds - Tolerance)
        {
            secondsLeft = Math.Max(0, Time - clip.Seconds);
            Time = clip.Seconds;
            IsOver = true;
        }
        CallDueCues(clip, finishedRounds); // last, because a cue may start another clip
        return secondsLeft;
    }

    /// <summary>Calls the remaining cues of each round that has ended, and then those of the present round whose time has come.</summary>
    void CallDueCues(Clip clip, int finishedRounds)
    {
        var firstDue = nextCue;
        var firstNotDue = FirstNotDue(clip, from: finishedRounds > 0 ? 0 : nextCue);
        nextCue = firstNotDue; // before the calls, because a cue may start another clip
        for (; finishedRounds > 0; finishedRounds--)
        {
            CallCues(clip, from: firstDue, until: clip.Cues.Count);
            firstDue = 0; // the next round begins with the first cue
        }
        CallCues(clip, from: firstDue, until: firstNotDue);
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
