namespace Content.Sound;

/// <summary>
/// A hero's voice has no words. It plays a motif on the hero's own instrument, varied for each clip. The motif uses five steps of the key,
/// 1 2 3 5 6, which fit almost any music of the game.
/// </summary>
/// <param name="Path">The hero's number, as in the names of its files.</param>
public sealed record HeroVoice(string Path, string Name, string Instrument, int Octave, string Motif, Temper Temper)
{
    static readonly int[] Pentatonic = [1, 2, 3, 5, 6];

    /// <summary>Highest pitch. Notes above it sound shrill, so they are played an octave lower.</summary>
    const int HighestPitch = 95;

    /// <summary>A note of the motif: its index in <see cref="Pentatonic"/>, its length in beats, and the length of the rest after it.</summary>
    readonly record struct MotifNote(int Degree, int Length, int Rest);

    /// <summary>A note of a clip. Times are in beats of the clip.</summary>
    readonly record struct ClipNote(int At, int Degree, int Length, float Decibels);

    readonly MotifNote[] motif = ReadMotif(Motif);

    public Effect Say(Saying saying)
    {
        var strokes = Play(saying, Instrument, Octave);
        if (saying.Accompaniment is { } instrument)
        {
            int middleOctave = Math.Clamp(Octave, 3, 5); // the nearest of the middle octaves
            strokes = strokes.Concat(Play(saying, instrument, middleOctave, shift: -2, decibels: -7));
        }
        return new($"{Name} {saying.ClipName}", saying.Lufs, [.. strokes]);
    }

    /// <param name="shift">Steps of <see cref="Pentatonic"/> by which all notes are higher.</param>
    IEnumerable<Stroke> Play(Saying saying, string instrumentName, int octave, int shift = 0, float decibels = 0)
    {
        var (notes, beats) = ReadNotes(saying.Notes);
        var instrument = Band.Instruments[instrumentName];
        float pace = saying.Accompaniment is null ? Temper.Pace : 1; // the two instruments of a duet and its music keep time
        double secondsPerBeat = saying.Seconds * pace / beats;
        foreach (var note in notes)
        {
            float start = note.At + note.At % 2 * Temper.Lilt;
            float gain = instrument.Gain(octave) * Loudness.ToGain(note.Decibels + decibels);
            int pitch = PitchOf(note.Degree + shift, saying.Key, octave);
            yield return new(instrument, At: secondsPerBeat * start, Length: secondsPerBeat * note.Length * Temper.Touch, pitch, gain);
        }
    }

    /// <summary>Reads the notes of a clip, whose signs <see cref="Saying"/> explains. Also returns the number of beats that they last.</summary>
    (List<ClipNote> Notes, int Beats) ReadNotes(string text)
    {
        var notes = new List<ClipNote>();
        int at = 0;
        foreach (string word in text.Split(' ').SelectMany(Spell))
        {
            if (word == "-")
            {
                int lastChordAt = notes[^1].At;
                for (int i = notes.Count - 1; i >= 0 && notes[i].At == lastChordAt; i--)
                    notes[i] = notes[i] with { Length = notes[i].Length + 1 };
                at++;
            }
            else if (word == ".")
                at++;
            else
            {
                string[] chord = word.Split('+');
                float decibels = -3 * (chord.Length - 1);
                if (word.Contains('!'))
                    decibels += 2;
                else if (word.Contains('?'))
                    decibels -= 4;
                foreach (string tone in chord)
                {
                    var note = NoteOf(tone);
                    notes.Add(new(at, note.Degree + ShiftOf(tone), note.Length, decibels));
                }
                var first = NoteOf(chord[0]);
                at += first.Length + first.Rest; // the next note begins after the chord's first one and its rest in the motif
            }
        }
        return (notes, at);
    }

    /// <summary>Replaces the signs for the whole motif by the letters of its notes.</summary>
    IEnumerable<string> Spell(string word) => word switch
    {
        "*" => motif.Select((_, i) => $"{(char)('a' + i)}"), // all: a, b, c ...
        ">" => motif.SkipLast(1).Select((_, i) => $"{(char)('a' + i)}"), // all but the last
        "~" => motif.Select((_, i) => $"{(char)('z' - i)}"), // all backwards: z is the last note, y the one before it ...
        _ => [word],
    };

    /// <summary>The note of the motif that a letter names: a, b and so on count from the first note, z, y and so on from the last. Signs may follow the letter.</summary>
    MotifNote NoteOf(string tone)
    {
        char letter = tone[0];
        bool isInFirstHalf = letter < 'n'; // of the alphabet
        int index = isInFirstHalf ? letter - 'a' : motif.Length - 1 - ('z' - letter);
        return motif[Math.Clamp(index, 0, motif.Length - 1)];
    }

    /// <summary>Steps of <see cref="Pentatonic"/> by which the signs behind a note move it up.</summary>
    static int ShiftOf(string word) => word.Count(sign => sign == '^') - word.Count(sign => sign == '_') + Pentatonic.Length * Scale.OctavesOf(word);

    /// <param name="degree">Index in <see cref="Pentatonic"/>. Beyond its end it continues in the next octave.</param>
    static int PitchOf(int degree, Scale key, int octave)
    {
        int octavesUp = (int)Math.Floor((double)degree / Pentatonic.Length);
        int step = Pentatonic[degree - octavesUp * Pentatonic.Length];
        int pitch = Scale.PitchOfC(octave + octavesUp) + key.Tonic + key[step];
        while (pitch > HighestPitch)
            pitch -= 12;
        return pitch;
    }

    static MotifNote[] ReadMotif(string text)
    {
        var notes = new List<MotifNote>();
        foreach (string word in text.Split(' '))
        {
            if (word == "-")
                notes[^1] = notes[^1] with { Length = notes[^1].Length + 1 };
            else if (word == ".")
                notes[^1] = notes[^1] with { Rest = notes[^1].Rest + 1 };
            else
            {
                int degree = Array.IndexOf(Pentatonic, word[0] - '0');
                if (degree < 0)
                    throw new FormatException($"\"{text}\": a motif stands on steps 1 2 3 5 6, so \"{word}\" is no note of it");
                notes.Add(new(degree + ShiftOf(word), Length: 1, Rest: 0));
            }
        }
        return [.. notes];
    }
}
