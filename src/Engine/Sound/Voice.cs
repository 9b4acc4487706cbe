namespace Engine;

/// <summary>A sound that is playing, with its fades.</summary>
sealed class Voice(Samples samples, string volume, float speed)
{
    int at;

    /// <summary>The samples before and after the current position, and the position between them, 0 to 1.</summary>
    (float Left, float Right) last, next;
    float between = 2 - speed; // the first step then reads one sample and plays exactly that

    /// <summary>The share of the loudness that a fade leaves, and its change with each frame.</summary>
    float fade = 1, fadeStep;
    float? gain;

    public string Volume => volume;
    public bool IsOver { get; private set; }
    public bool WasHeard => gain != null;

    /// <summary>Whether it was stopped and is only fading out.</summary>
    public bool IsEnding { get; private set; }

    public void FadeIn(float seconds)
    {
        if (seconds > 0)
            (fade, fadeStep) = (0, 1 / (seconds * Mixer.Rate));
    }

    /// <summary>Fades out over some samples even if no time is given, because a wave that is cut off makes a crackle.</summary>
    public void FadeOut(float seconds)
    {
        fadeStep = -Math.Max(fade, 0.001f) / Math.Max(seconds * Mixer.Rate, 200);
        IsEnding = true;
    }

    /// <summary>Advances the sound without playing it.</summary>
    public void Skip(int frames)
    {
        at = samples.After(at, frames);
        Fade(frames);
        IsOver |= at >= samples.End;
    }

    /// <param name="loudness">The loudness of its volume. It is reached at the end of these frames, because a sudden change would crackle too.</param>
    public void Mix(Span<float> into, float loudness)
    {
        IsOver |= !WasHeard && IsEnding; // stopped before it was first heard, so there is nothing to fade
        if (IsOver || !samples.IsOpen)
            return;
        var now = gain ?? fade * loudness;
        Fade(into.Length / 2);
        gain = fade * loudness;
        var step = (gain.Value - now) / (into.Length / 2);
        for (var i = 0; i < into.Length; i += 2, now += step)
        {
            for (between += speed; between > 1; between--)
            {
                if (samples.From(at, 1) is not [var left, var right])
                {
                    IsOver = true;
                    return;
                }
                (last, next, at) = (next, (left, right), samples.After(at, 1));
            }
            into[i] += (last.Left * (1 - between) + next.Left * between) * now;
            into[i + 1] += (last.Right * (1 - between) + next.Right * between) * now;
        }
    }

    void Fade(int frames)
    {
        fade = Math.Clamp(fade + fadeStep * frames, 0, 1);
        IsOver |= IsEnding && fade == 0;
    }
}
