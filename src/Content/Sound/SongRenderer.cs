namespace Content.Sound;

/// <summary>Renders a song: notes, reverb, loudness and loop.</summary>
public static class SongRenderer
{
    public const double TargetLoudness = -16;

    /// <summary>
    /// The first seconds of the part that repeats are rendered again after the last bar: introduction | 4 s | rest | the same 4 s. The loop is cut from the
    /// end of the first 4 s to the end of the second. So the same notes die away at its start and at its end, and none of the introduction.
    /// </summary>
    const double Overlap = 4;

    public static Clip Render(Song song)
    {
        const int rate = Stereo.Rate;
        double repeatedPartStart = song.Seconds(song.LoopBeat); // in seconds; the loop is cut a little later
        int loopLength = (int)Math.Round((song.Seconds(song.EndBeat) - repeatedPartStart) * rate);
        int loopStart = (int)((repeatedPartStart + Overlap) * rate), loopEnd = loopStart + loopLength;
        double loopSeconds = (double)loopLength / rate; // whole samples, so that the next round sounds exactly the same

        var mix = new Stereo(loopEnd);
        var hall = new Stereo(loopEnd);
        var echo = new Stereo(loopEnd);
        var bus = new Stereo(loopEnd);
        foreach (var part in song.Parts)
        {
            foreach (var group in song.Notes.Where(note => note.Part == part).GroupBy(InstrumentOf))
            {
                bus.Clear();
                foreach (var note in group)
                {
                    double at = song.Seconds(note.Beat);
                    RenderNote(song, note, at, bus);
                    bool isPlayedAgainAtEnd = note.Beat >= song.LoopBeat && at < repeatedPartStart + Overlap;
                    if (isPlayedAgainAtEnd)
                        RenderNote(song, note, at + loopSeconds, bus);
                }
                var instrument = group.Key;
                if (instrument.Chorus > 0)
                    RoomEffects.Chorus(bus, instrument.Chorus, repeatedPartStart, loopSeconds);
                mix.Add(bus);
                hall.Add(bus, instrument.Hall);
                if (instrument.Echo > 0)
                    echo.Add(bus, instrument.Echo);
            }
        }
        RoomEffects.Echo(echo, mix, seconds: 0.75 * 60 / song.Tempo); // three quarters of a beat
        RoomEffects.Reverb(hall, mix, song.ReverbSeconds);
        RoomEffects.Soften(mix);

        Loudness.Compress(mix, loopStart); // the loop's start is what follows the end
        for (int pass = 0; pass < 2; pass++) // the limiter reduces the loudness a little, so measure again
        {
            mix.Scale(Loudness.ToGain(TargetLoudness - Loudness.Of(mix)));
            Loudness.Limit(mix);
        }
        BlendSeam(mix, loopStart, loopEnd);
        return new(song.Name, mix, loopStart, loopEnd);
    }

    static Instrument InstrumentOf(Note note) => note.IsDrum ? Band.Drums[note.Drum] : Band.Instruments[note.Part.Instrument];

    /// <param name="at">Seconds from the start of the song.</param>
    static void RenderNote(Song song, Note note, double at, Stereo bus)
    {
        var instrument = InstrumentOf(note);

        // Small random changes make notes sound played by hand. Their seed depends on the place in the loop, so each round sounds the same.
        int positionInLoop = (int)Math.Round((note.Beat - song.LoopBeat) * 96); // in 96ths of a beat
        int sound = note.IsDrum ? note.Drum : note.Pitch;
        uint seed = Seed(song.Parts.IndexOf(note.Part), positionInLoop, sound);
        var random = new Noise(seed);
        double delay = (note.IsDrum ? 0.002 : 0.005) * (1 + random.Next());
        float dynamic = MathF.Pow(note.Velocity, 1.4f); // makes soft notes softer than written
        float velocity = dynamic / MathF.Sqrt(note.ChordSize) * (1 + 0.06f * random.Next());

        if (instrument.Strum > 0)
        {
            int lowerNotes = song.Notes.Count(other => other.Part == note.Part && other.Beat == note.Beat && other.Pitch < note.Pitch);
            delay += instrument.Strum * lowerNotes;
        }
        double writtenSeconds = song.Seconds(note.Beat + note.Length) - song.Seconds(note.Beat);
        double heldSeconds = note.IsDrum ? Instrument.MaxSeconds : writtenSeconds * instrument.Gate;
        float level = Loudness.ToGain(note.Part.Decibels + instrument.Decibels);
        float gain = instrument.Gain(note.Part.Octave) * level * velocity;
        float pan = Math.Clamp(note.Part.Pan + instrument.Pan, -1, 1);
        instrument.Play(bus, at + delay, heldSeconds, note.Pitch, gain, pan, seed);
    }

    static uint Seed(int part, int positionInLoop, int sound) => (uint)(((part * 31 + 7) * 8191 + positionInLoop) * 131 + sound);

    /// <summary>Fades the end of the loop into the samples before its start, so that the seam is inaudible.</summary>
    static void BlendSeam(Stereo sound, int loopStart, int loopEnd)
    {
        const int fade = Stereo.Rate / 10;
        foreach (var channel in sound.Channels)
        {
            for (int i = 1; i <= fade; i++)
            {
                float share = 1 - (float)(i - 1) / fade;
                channel[loopEnd - i] += (channel[loopStart - i] - channel[loopEnd - i]) * share;
            }
        }
    }
}
