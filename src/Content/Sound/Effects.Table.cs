namespace Content.Sound;

/// <summary>All sound effects of the game. Tunes are in D major, so that they fit most of the music. Only those for something bad have other notes.</summary>
public static partial class Effects
{
    // How to read a row:
    // new(name, loudness in LUFS, strokes)    Tune(instrument, octave, notes, seconds of each, decibels)    Layers(time, decibels, layers)
    // Air(hertz, octaves, attack, decay)      Body, Metal, Wood, Blast and so on (hertz, seconds)
    // Notes are steps of D major. "1'" is an octave higher, "1," an octave lower, "1+5" a chord; "-" holds a note, and "." is a rest.
    public static readonly Effect[] All =
    [
        // Presses: short and soft, as they are heard all the time
        new("button", -27, [.. Drum('b'), .. Tune("marimba", 5, "1", 0.05, -8)]),
        new("back", -27, [.. Drum('d'), .. Tune("marimba", 4, "5 3", 0.06, -8)]),
        new("error", -24, Tune("reed", 3, "b2 - . 1 - -", 0.05)),
        new("tab", -28, Tune("marimba", 5, "5", 0.05)),
        new("forward", -26, Tune("marimba", 5, "3 5", 0.06)),
        new("backward", -26, Tune("marimba", 5, "5 3", 0.06)),
        new("door", -22, [.. Layers(Wood(190, 0.25f), Air(500, -1.5f, 0.5f, 0.12f)), .. Layers(at: 0.32, -3, Wood(130, 0.3f))]),

        // Rewards and purchases
        new("coin", -23, Tune("glass", 6, "1 5", 0.07)),
        new("buy", -22, [.. Tune("glass", 5, "5 1' 3'", 0.06), .. Drum('j', at: 0.06)]),
        new("receive", -22, Tune("musicbox", 5, "3 5 1'", 0.09)),
        new("gem", -22, [.. Tune("glass", 5, "1 3 5 7 9", 0.05), .. Drum('i', at: 0.2, -4)]),
        new("reward", -20, [.. Tune("brass", 4, "1+3 . 3+5 5+1' - -", 0.11), .. Tune("musicbox", 6, ". . . 1 3 5 1'", 0.11, -4)]),
        new("mail", -24, Tune("flute", 5, "5 1' -", 0.1)),
        new("notify", -20, Tune("musicbox", 5, "1 5 6 3 2 - -", 0.15)),

        // Growth of heroes
        new("levelup", -21, [.. Tune("harp", 4, "1 3 5 1' 3' 5'", 0.05), .. Tune("glass", 6, ". . . . . 1", 0.05, -3)]),
        new("skill", -21, [.. Tune("pizzicato", 4, "1 5", 0.09), .. Tune("glass", 5, ". . 1'+3'", 0.09)]),
        new("equip", -22, [.. Drum('a'), .. Layers(at: 0.07, -2, Wood(240, 0.15f))]),
        new("rebirth", -19, [.. Layers(at: 0, -3, Air(300, -3, 1.4f, 0.9f)), .. Tune("chime", 4, "2 3 6 5 1 - - -", 0.28), .. Tune("choir", 4, ". . . . 1+3+5 - - -", 0.28, -2)]),

        // Weapons, always in three steps: air, contact, ring
        new("sword", -19, Layers(Air(2600, 1.2f, 0.04f, 0.12f), Metal(2100, 0.35f, at: 0.05f), Body(140, 0.1f, at: 0.05f))),
        new("lance", -19, Layers(Air(1700, 1.6f, 0.05f, 0.14f), Metal(1500, 0.2f, at: 0.06f), Body(110, 0.14f, at: 0.06f))),
        new("gun", -18, Layers(Blast(2400, 0.16f), Body(170, 0.09f), Metal(3200, 0.08f, at: 0.05f))),
        new("cannon", -17, Layers(Blast(700, 0.6f), Body(62, 0.5f), Air(300, 1, 0.01f, 0.5f))),
        new("staff", -20, [.. Layers(at: 0, -4, Air(3000, -1, 0.08f, 0.2f)), .. Tune("glass", 5, "5 1'", 0.05)]),
        new("claw", -19, Layers(Air(1300, 1.8f, 0.02f, 0.09f), Air(1500, 1.8f, 0.02f, 0.1f) with { At = 0.07f }, Body(120, 0.1f, at: 0.07f))),
        new("slime", -20, Layers(Body(210, 0.16f) with { Bend = -14, BendTime = 0.1f }, Blast(900, 0.08f) with { Level = 0.3f })),
        new("critical", -16, [.. Layers(Blast(1800, 0.2f), Body(70, 0.35f), Metal(2100, 0.35f, at: 0.01f)), .. Drum('c', at: 0, -10)]),

        // Skills
        new("heal", -21, [.. Tune("harp", 5, "1 3 5 6 1'", 0.06), .. Tune("flute", 5, ". 5 - - 1' - -", 0.08, -4)]),
        new("shield", -20, [.. Layers(at: 0, -2, Metal(620, 0.9f), Air(900, -1.5f, 0.2f, 0.4f)), .. Tune("organ", 4, "1+5 - - -", 0.1, -4)]),
        new("buff", -21, [.. Layers(at: 0, -4, Rise(300, 0.35f)), .. Tune("brass", 4, ". 5 1' -", 0.08)]),
        new("weaken", -21, [.. Layers(Fall(1040, 0.5f)), .. Tune("reed", 3, ". b3 b2 1 -", 0.09, -3)]),
        new("stun", -21, Tune("glass", 5, "1 b2 1 b2 1 b2", 0.07)),
        new("thud", -18, Layers(Body(70, 0.3f), Wood(190, 0.25f), Blast(1400, 0.12f))),
        new("laser", -21, Layers(new Layer(Wave.Triangle, 0.8f) { Hz = 420, Bend = 26, BendTime = 0.18f, Decay = 0.4f, Unison = 3, Detune = 14 }, Air(2600, 1.5f, 0.01f, 0.2f))),
        new("flame", -20, Layers(Air(900, 1.5f, 0.03f, 0.4f), Blast(700, 0.4f), Body(75, 0.25f))),
        new("explosion", -17, Layers(Blast(1500, 0.25f), Blast(350, 0.9f), Body(48, 0.6f))),
        new("frost", -21, [.. Tune("glass", 5, "5 3' 1 9", 0.045), .. Layers(at: 0, -3, Metal(2400, 0.2f), Air(3600, -1, 0.01f, 0.2f))]),
        new("thunder", -17, Layers(Blast(4200, 0.1f), Blast(420, 0.9f) with { At = 0.05f }, Body(52, 0.6f, at: 0.04f))),
        new("splash", -20, Layers(Body(320, 0.12f), Body(440, 0.1f, at: 0.07f), Air(1600, 1.5f, 0.02f, 0.35f))),
        new("gale", -22, Layers(Air(700, 1, 0.2f, 0.6f), Air(1500, -1.5f, 0.25f, 0.5f))),
        new("spirit", -21, [.. Tune("choir", 3, "1+b2 - - -", 0.12), .. Layers(at: 0, -4, Air(900, -1.5f, 0.3f, 0.5f))]),
        new("blessing", -20, [.. Tune("choir", 4, "1+3+5 - - - -", 0.14), .. Tune("chime", 5, "1 5 3'", 0.08, -4)]),
        new("death", -20, [.. Layers(Body(95, 0.5f), Air(1400, 2, 0.05f, 0.6f)), .. Tune("glass", 4, ". 5 b3 1", 0.09, -6)]),

        // Battles
        new("battlestart", -18, [.. Drum('g'), .. Drum('g', at: 0.22), .. Tune("brass", 4, ". . 1 1 5 - - -", 0.11), .. Drum('c', at: 0.44, -4)]),
        new("bossenters", -12, [.. Layers(at: 0, -5, Blast(1100, 0.3f), Body(62, 0.35f)), .. Layers(at: 0.05, -4, Roar(110, 0.5f)), .. Drum('g', at: 0.36, -4),
            .. Tune("brass", 3, "1 . . 1+5+1' - - - -", 0.12), .. Tune("horn", 3, "1 . . 5+1' - - - -", 0.12)]),
        new("victory", -12, [.. Tune("brass", 4, "1 1 1 5 - 6 - 3'+5 - - - -", 0.12), .. Tune("horn", 3, "1 1 1 3 - 4 - 5+1' - - - -", 0.12, -3),
            .. Drum('s'), .. Drum('s', at: 0.12), .. Drum('s', at: 0.24), .. Drum('c', at: 0.84), .. Drum('g', at: 0.84)]),
        new("defeat", -20, [.. Tune("cello", 3, "5 - b3 - 2 - 1 - - - -", 0.17), .. Tune("piano", 3, "1+b3+5 - - - b2+4+b6 - 1+b3 - - - -", 0.17, -3)]),

        // The Dream Booth
        new("dice", -22, [.. Rattle("bdbbdbdb", firstPause: 0.02, lastPause: 0.09)]),

        .. Moments,
    ];

    // Building blocks of the effects -----------------------------------------------------------

    /// <summary>Wind: filtered noise that starts some octaves above its frequency (below if negative) and moves to it.</summary>
    static Layer Air(float hz, float octaves, float attack, float decay)
        => new(Wave.Noise, 0.8f) { Pass = Pass.Band, Cutoff = hz, Q = 1.6f, Sweep = octaves, SweepTime = attack + decay, Attack = attack, Decay = decay * 2 };

    /// <summary>A burst of noise that gets duller, as of an explosion.</summary>
    static Layer Blast(float hz, float decay)
        => new(Wave.Noise, 1.4f) { Pass = Pass.Low, Cutoff = hz, Sweep = 1.5f, SweepTime = decay / 2, Attack = 0.001f, Decay = decay };

    /// <summary>The deep part of a blow, whose pitch falls at once.</summary>
    static Layer Body(float hz, float decay, float at = 0)
        => new(Wave.Sine, 0.8f) { Hz = hz, Bend = 14, BendTime = decay / 3, Decay = decay * 1.6f, At = at };

    static Layer Metal(float hz, float decay, float at = 0)
        => new(Wave.Sine, 0.7f) { Hz = hz, FmRatio = 1.47f, FmDepth = 3, FmDecay = decay, Decay = decay * 1.5f, At = at };

    static Layer Wood(float hz, float decay)
        => new(Wave.Triangle) { Hz = hz, Bend = 5, BendTime = 0.03f, Decay = decay, FmRatio = 2.3f, FmDepth = 1.5f, FmDecay = 0.05f };

    /// <summary>A note that rises by an octave while it gets louder.</summary>
    static Layer Rise(float hz, float seconds) => Slide(toHz: hz * 2, bend: -12, seconds);

    /// <summary>A note that falls to a frequency while it gets louder.</summary>
    static Layer Fall(float toHz, float seconds) => Slide(toHz, bend: 14, seconds);

    /// <summary>A note that slides to a frequency while it gets louder.</summary>
    /// <param name="bend">Semitones above the last frequency at which the note starts; below it if negative.</param>
    static Layer Slide(float toHz, float bend, float seconds)
        => new(Wave.Triangle, 0.5f) { Hz = toHz, Bend = bend, BendTime = seconds, Attack = seconds * 0.8f, Decay = 0.3f, Unison = 3, Detune = 10, Pass = Pass.Low, Cutoff = 2400 };

    /// <summary>Pitch and octave of strokes whose layers have frequencies of their own. They don't change the sound.</summary>
    const float AnyPitch = 62;
    const int AnyOctave = 4;

    /// <summary>Gain of strokes made of layers. For tunes and drums <see cref="Instrument.Gain"/> measures it.</summary>
    const float LayersGain = 0.15f;

    /// <summary>One stroke made of the given layers.</summary>
    static Stroke[] Layers(params Layer[] layers) => Layers(at: 0, decibels: 0, layers);

    static Stroke[] Layers(double at, float decibels, params Layer[] layers)
        => [new(new Instrument(layers) { Hall = 0.12f }, at, Instrument.MaxSeconds, AnyPitch, LayersGain * Loudness.ToGain(decibels))];

    /// <param name="letter">The letter of the drum in <see cref="Band.Drums"/>.</param>
    static Stroke[] Drum(char letter, double at = 0, float decibels = 0)
    {
        var drum = Band.Drums[letter];
        float gain = drum.Gain(AnyOctave) * Loudness.ToGain(decibels + Math.Max(drum.Decibels, -6)); // the quietest drums of songs would be too quiet here
        return [new(drum, at, Instrument.MaxSeconds, AnyPitch, gain, drum.Pan)];
    }

    /// <summary>Wooden blocks that slow down: the pause between them grows from the first to the last.</summary>
    static Stroke[] Rattle(string drums, double firstPause, double lastPause)
    {
        var strokes = new List<Stroke>();
        double at = 0;
        for (int i = 0; i < drums.Length; i++)
        {
            strokes.AddRange(Drum(drums[i], at, decibels: i % 3 == 0 ? 0 : -3));
            at += firstPause + (lastPause - firstPause) * i / drums.Length;
        }
        return [.. strokes];
    }

    /// <summary>A tune on an instrument in D major, written as in the songs.</summary>
    /// <param name="step">Seconds from one note to the next.</param>
    static Stroke[] Tune(string instrumentName, int octave, string notes, double step, float decibels = 0, double at = 0)
    {
        var instrument = Band.Instruments[instrumentName];
        var scale = Scale.Read("D major");
        var strokes = new List<Stroke>();
        int chordSize = 0; // notes of the last chord, which - holds
        foreach (string note in notes.Split(' '))
        {
            if (note == "-")
            {
                for (int i = strokes.Count - chordSize; i < strokes.Count; i++)
                    strokes[i] = strokes[i] with { Length = strokes[i].Length + step };
            }
            else if (note != ".")
            {
                var chord = note.Split('+');
                chordSize = chord.Length;
                float gain = instrument.Gain(octave) * Loudness.ToGain(decibels) / MathF.Sqrt(chordSize);
                foreach (string tone in chord)
                    strokes.Add(new(instrument, at, step, Scale.PitchOfC(octave) + scale.SemitonesAboveC(tone), gain));
            }
            at += step;
        }
        return [.. strokes];
    }
}
