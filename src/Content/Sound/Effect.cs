namespace Content.Sound;

/// <summary>A short sound: the loudness of its loudest moment in LUFS, and its strokes.</summary>
public sealed record Effect(string Name, float Lufs, params Stroke[] Strokes)
{
    public Clip Render()
    {
        var sound = new Stereo((int)(Strokes.Max(stroke => stroke.End) * Stereo.Rate));
        var hall = new Stereo(sound.Length);
        var bus = new Stereo(sound.Length);
        var strokes = Strokes.Select((stroke, i) => (Stroke: stroke, Seed: (uint)(i * 7 + Name.Length))); // any seeds, but the same in each build
        foreach (var group in strokes.GroupBy(item => item.Stroke.Instrument))
        {
            bus.Clear();
            foreach (var (stroke, seed) in group)
                stroke.Instrument.Play(bus, stroke.At, stroke.Length, stroke.Pitch, stroke.Gain, stroke.Pan, seed);
            sound.Add(bus);
            hall.Add(bus, group.Key.Hall);
        }
        RoomEffects.Reverb(hall, sound, seconds: 1.1f);
        RoomEffects.Soften(sound);
        sound.Scale(Loudness.ToGain(Lufs - Loudness.OfLoudestMoment(sound)));
        Loudness.Limit(sound);
        return new(Name, Trim(sound));
    }

    /// <summary>Cuts off the inaudible end, and fades out the last samples before it.</summary>
    static Stereo Trim(Stereo sound)
    {
        const float inaudible = 0.002f, fadeSamples = 400;
        int end = sound.Length;
        while (end > 1 && Math.Abs(sound.Left[end - 1]) + Math.Abs(sound.Right[end - 1]) < inaudible)
            end--;
        var trimmed = new Stereo(end);
        for (int side = 0; side < 2; side++)
            for (int i = 0; i < end; i++)
                trimmed.Channels[side][i] = sound.Channels[side][i] * Math.Min(1, (end - i) / fadeSamples);
        return trimmed;
    }
}

/// <summary>A note or beat of one instrument.</summary>
public sealed record Stroke(Instrument Instrument, double At, double Length, float Pitch, float Gain, float Pan = 0)
{
    /// <summary>Time at which the sound and its reverb have certainly died away.</summary>
    public double End => At + 1 + Instrument.Layers.Max(SecondsOf);

    /// <summary>Seconds from the stroke to the end of a layer. A struck or plucked one may end before the note does.</summary>
    double SecondsOf(Layer layer)
    {
        double released = Length + layer.Release;
        bool isHeld = layer.Sustain > 0;
        return layer.At + layer.Attack + (isHeld ? released : Math.Min(released, layer.Decay));
    }
}
