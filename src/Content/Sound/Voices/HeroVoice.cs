namespace Content.Sound;

/// <summary>
/// A hero's voice has no words. It plays a motif on the hero's own instrument, varied for each clip. The motif uses five steps of the key,
/// 1 2 3 5 6, which fit almost any music of the game.
/// </summary>
public sealed record HeroVoice(string Path, string Name, string Instrument, int Octave, string Motif, Temper Temper)
{
    static readonly int[] Pentatonic = [1, 2, 3, 5, 6];

    /// <summary>Highest pitch. Notes above it sound shrill, so they are played an octave lower.</summary>
    const int Ceiling = 95;

    /// <summary>A note of the motif: its index in <see cref="Pentatonic"/>, its length, and the length of the rest after it.</summary>
    readonly record struct MotifNote(int Place, int Held, int Rest);

    readonly MotifNote[] motif = Read(Motif);

    public Effect Say(Saying saying) => new($"{Name} {saying.Clip}", saying.Loud,
    [
        .. Play(saying, Instrument, Octave),
        .. saying.Accompaniment is { } friend ? Play(saying, friend, Math.Clamp(Octave, 3, 5), -2, -7) : [],
    ]);

    IEnumerable<Stroke> Play(Saying saying, string instrument, int octave, int shift = 0, float decibels = 0)
    {
        var notes = new List<(int At, int Place, int Held, float Decibels)>();
        int at = 0;
        foreach (string word in saying.Notes.Split(' ').SelectMany(Spell))
        {
            if (word == "-")
            {
                int last = notes[^1].At;
                for (int i = notes.Count - 1; i >= 0 && notes[i].At == last; i--)
                    notes[i] = notes[i] with { Held = notes[i].Held + 1 };
            }
            else if (word != ".")
            {
                string[] together = word.Split('+');
                float loud = (word.Contains('!') ? 2 : word.Contains('?') ? -4 : 0) - 3 * (together.Length - 1);
                foreach (string letter in together)
                    notes.Add((at, Find(letter).Place + Moved(letter), Find(letter).Held, loud));
                at += Find(word).Held + Find(word).Rest - 1;
            }
            at++;
        }

        var player = Band.Instruments[instrument];
        double step = saying.Seconds * (saying.Accompaniment is null ? Temper.Pace : 1) / at;
        return notes.Select(note => new Stroke(player, step * (note.At + note.At % 2 * Temper.Lilt), step * note.Held * Temper.Touch,
            Pitch(saying.Key, octave, note.Place + shift), player.Gain(octave) * MathF.Pow(10, (note.Decibels + decibels) / 20)));
    }

    /// <summary>Replaces the signs for the whole motif by the letters of its notes.</summary>
    IEnumerable<string> Spell(string word) => word switch
    {
        "*" => motif.Select((_, i) => $"{(char)('a' + i)}"),
        ">" => motif.SkipLast(1).Select((_, i) => $"{(char)('a' + i)}"),
        "~" => motif.Select((_, i) => $"{(char)('z' - i)}"),
        _ => [word],
    };

    MotifNote Find(string word)
        => motif[Math.Clamp(word[0] < 'n' ? word[0] - 'a' : motif.Length - 1 - ('z' - word[0]), 0, motif.Length - 1)];

    static int Moved(string word)
        => word.Sum(sign => sign switch { '^' => 1, '_' => -1, '\'' => Pentatonic.Length, ',' => -Pentatonic.Length, _ => 0 });

    static int Pitch(Scale key, int octave, int place)
    {
        int above = (int)Math.Floor((double)place / Pentatonic.Length);
        int pitch = 12 * (octave + 1 + above) + key.Tonic + key[Pentatonic[place - above * Pentatonic.Length]];
        while (pitch > Ceiling)
            pitch -= 12;
        return pitch;
    }

    static MotifNote[] Read(string text)
    {
        var notes = new List<MotifNote>();
        foreach (string word in text.Split(' '))
        {
            if (word == "-")
                notes[^1] = notes[^1] with { Held = notes[^1].Held + 1 };
            else if (word == ".")
                notes[^1] = notes[^1] with { Rest = notes[^1].Rest + 1 };
            else if (Array.IndexOf(Pentatonic, word[0] - '0') is >= 0 and int place)
                notes.Add(new(place + Moved(word), 1, 0));
            else
                throw new FormatException($"\"{text}\": a motif stands on steps 1 2 3 5 6, so \"{word}\" is no note of it");
        }
        return [.. notes];
    }
}
