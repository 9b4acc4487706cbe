namespace Content.Sound;

/// <summary>A short sound: the loudness of its loudest moment in LUFS, and its strokes.</summary>
public sealed record Effect(string Name, float Loud, params Stroke[] Strokes)
{
    public Clip Play()
    {
        var sound = new Stereo((int)(Strokes.Max(stroke => stroke.End) * Stereo.Rate));
        var hall = new Stereo(sound.Length);
        var one = new Stereo(sound.Length);
        foreach (var player in Strokes.Select((stroke, i) => (stroke, i)).GroupBy(one => one.stroke.Instrument, ReferenceEqualityComparer.Instance))
        {
            one.Clear();
            foreach (var (stroke, i) in player)
                stroke.Instrument.Play(one, stroke.At, stroke.Length, stroke.Pitch, stroke.Gain, stroke.Pan, (uint)(i * 7 + Name.Length));
            sound.Add(one);
            hall.Add(one, player.First().stroke.Instrument.Hall);
        }
        RoomEffects.Reverb(hall, sound, 1.1f);
        RoomEffects.Soften(sound);
        sound.Scale((float)Math.Pow(10, (Loud - Loudness.Top(sound)) / 20));
        Loudness.Limit(sound);
        return new(Name, Trim(sound));
    }

    /// <summary>Cuts off the inaudible end.</summary>
    static Stereo Trim(Stereo sound)
    {
        int end = sound.Length;
        while (end > 1 && Math.Abs(sound.Left[end - 1]) + Math.Abs(sound.Right[end - 1]) < 0.002f)
            end--;
        var cut = new Stereo(end);
        for (int side = 0; side < 2; side++)
            for (int i = 0; i < end; i++)
                cut.Channels[side][i] = sound.Channels[side][i] * Math.Min(1, (end - i) / 400f);
        return cut;
    }
}

/// <summary>A note or beat of one instrument.</summary>
public sealed record Stroke(Instrument Instrument, double At, double Length, float Pitch, float Gain, float Pan = 0)
{
    /// <summary>Time at which the sound has certainly died away.</summary>
    public double End => At + 1 + Instrument.Layers.Max(layer => layer.At + layer.Attack
        + Math.Min(Length + layer.Release, layer.Sustain > 0 ? double.MaxValue : layer.Decay));
}
