namespace Content.Sound;

/// <summary>Renders a song: notes, reverb, loudness and loop.</summary>
public static class SongRenderer
{
    public const double TargetLoudness = -16;

    /// <summary>
    /// Seconds by which start and end of the loop lie behind the beats at which the song repeats. The notes of the introduction have died away
    /// by then, and the first notes of the loop are played again after its last bar. So both points sound the same.
    /// </summary>
    const double Overlap = 4;

    public static Clip Play(Song song)
    {
        const int rate = Stereo.Rate;
        double start = song.Seconds(song.LoopBeat);
        int loopLength = (int)Math.Round((song.Seconds(song.EndBeat) - start) * rate);
        int loopStart = (int)((start + Overlap) * rate), loopEnd = loopStart + loopLength;
        double length = (double)loopLength / rate; // whole samples, so that the next round sounds exactly the same

        var mix = new Stereo(loopEnd);
        var hall = new Stereo(loopEnd);
        var echo = new Stereo(loopEnd);
        var bus = new Stereo(loopEnd);
        foreach (var part in song.Parts)
        {
            foreach (var group in song.Notes.Where(note => note.Part == part).GroupBy(note => InstrumentOf(note)))
            {
                bus.Clear();
                foreach (var note in group)
                {
                    double at = song.Seconds(note.Beat);
                    RenderNote(song, note, at, bus);
                    if (note.Beat >= song.LoopBeat && at < start + Overlap)
                        RenderNote(song, note, at + length, bus);
                }
                var instrument = group.Key;
                if (instrument.Chorus > 0)
                    RoomEffects.Chorus(bus, instrument.Chorus, start, length);
                mix.Add(bus);
                hall.Add(bus, instrument.Hall);
                if (instrument.Echo > 0)
                    echo.Add(bus, instrument.Echo);
            }
        }
        RoomEffects.Echo(echo, mix, 0.75 * 60 / song.Tempo);
        RoomEffects.Reverb(hall, mix, song.Hall);
        RoomEffects.Soften(mix);

        Loudness.Compress(mix, loopStart);
        for (int pass = 0; pass < 2; pass++) // the limiter reduces the loudness a little, so measure again
        {
            mix.Scale((float)Math.Pow(10, (TargetLoudness - Loudness.Of(mix)) / 20));
            Loudness.Limit(mix);
        }
        BlendSeam(mix, loopStart, loopEnd);
        return new(song.Name, mix, loopStart, loopEnd);
    }

    static Instrument InstrumentOf(Note note)
        => note.Drum == '\0' ? Band.Instruments[note.Part.Instrument] : Band.Drums[note.Drum];

    static void RenderNote(Song song, Note note, double at, Stereo bus)
    {
        var instrument = InstrumentOf(note);
        bool drum = note.Drum != '\0';

        // Small random changes make notes sound played by hand. Their seed depends on the place in the loop, so each round sounds the same.
        uint seed = Seed(song.Parts.IndexOf(note.Part), (int)Math.Round((note.Beat - song.LoopBeat) * 96), note.Pitch + note.Drum);
        var chance = new Noise(seed);
        double late = (drum ? 0.002 : 0.005) * (1 + chance.Next());
        float loud = MathF.Pow(note.Loud, 1.4f) / MathF.Sqrt(note.Together) * (1 + 0.06f * chance.Next());

        if (instrument.Strum > 0)
            late += instrument.Strum * song.Notes.Count(other => other.Part == note.Part && other.Beat == note.Beat && other.Pitch < note.Pitch);
        double held = drum ? Instrument.MaxSeconds : (song.Seconds(note.Beat + note.Length) - song.Seconds(note.Beat)) * instrument.Gate;
        float level = MathF.Pow(10, (note.Part.Decibels + instrument.Decibels) / 20);
        instrument.Play(bus, at + late, held, note.Pitch, instrument.Gain(note.Part.Octave) * level * loud,
            Math.Clamp(note.Part.Pan + instrument.Pan, -1, 1), seed);
    }

    static uint Seed(int part, int place, int pitch) => (uint)(((part * 31 + 7) * 8191 + place) * 131 + pitch);

    /// <summary>Fades the end of the loop into the samples before its start, so that the seam is inaudible.</summary>
    static void BlendSeam(Stereo sound, int loopStart, int loopEnd)
    {
        const int fade = 4410;
        foreach (var channel in sound.Channels)
        {
            for (int i = 1; i <= fade; i++)
            {
                float part = 1 - (float)(i - 1) / fade;
                channel[loopEnd - i] += (channel[loopStart - i] - channel[loopEnd - i]) * part;
            }
        }
    }
}
