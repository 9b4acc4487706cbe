namespace Engine;

/// <summary>A sound that is playing, with its fades.</summary>
sealed class Voice(Samples samples, string volumeName, float speed)
{
    /// <summary>The frame of the file that is read next.</summary>
    int position;

    /// <summary>The last two frames that were read.</summary>
    (float Left, float Right) last, next;

    /// <summary>
    /// The position between these two frames that is heard: 0 is <see cref="last"/>, 1 is <see cref="next"/>. Each sample adds the speed. Above 1, another
    /// frame is read, which takes 1 off.
    /// </summary>
    float between = 2 - speed; // the first sample makes it 2, so one frame is read, and exactly that is heard

    /// <summary>The share of the loudness that a fade leaves.</summary>
    float fade = 1;

    /// <summary>The change of that share with each frame.</summary>
    float fadeStep;

    /// <summary>The factor that the last sample was played with; null before the first.</summary>
    float? lastGain;

    public string VolumeName => volumeName;
    public bool IsOver { get; private set; }
    public bool WasHeard => lastGain != null;

    /// <summary>Whether the sound was stopped and is only fading out.</summary>
    public bool IsEnding { get; private set; }

    public void FadeIn(float seconds)
    {
        if (seconds <= 0)
            return;
        fade = 0;
        fadeStep = 1 / (seconds * Mixer.Rate);
    }

    /// <summary>Fades out over some samples even if no time is given, because a wave that is cut off makes a crackle.</summary>
    public void FadeOut(float seconds)
    {
        fadeStep = -fade / Math.Max(seconds * Mixer.Rate, 200);
        IsEnding = true;
    }

    public void Skip(int frames)
    {
        position = samples.Advance(position, frames);
        AdvanceFade(frames);
        IsOver |= position >= samples.End;
    }

    /// <param name="volumeGain">The factor of its volume. It is reached at the end of these frames, because a sudden change would crackle too.</param>
    public void Mix(Span<float> into, float volumeGain)
    {
        IsOver |= !WasHeard && IsEnding; // stopped before it was first heard, so there is nothing to fade
        if (IsOver || !samples.IsOpen)
            return;
        var frames = into.Length / 2;
        var gain = lastGain ?? fade * volumeGain;
        AdvanceFade(frames);
        var endGain = fade * volumeGain;
        var gainStep = (endGain - gain) / frames;
        lastGain = endGain;
        for (var i = 0; i < into.Length; i += 2, gain += gainStep)
        {
            between += speed;
            while (between > 1)
            {
                if (samples.FrameAt(position) is not { } frame)
                {
                    IsOver = true;
                    return;
                }
                last = next;
                next = frame;
                position = samples.Advance(position, 1);
                between--;
            }
            into[i] += (last.Left * (1 - between) + next.Left * between) * gain;
            into[i + 1] += (last.Right * (1 - between) + next.Right * between) * gain;
        }
    }

    void AdvanceFade(int frames)
    {
        fade = Math.Clamp(fade + fadeStep * frames, 0, 1);
        IsOver |= IsEnding && fade == 0;
    }
}
