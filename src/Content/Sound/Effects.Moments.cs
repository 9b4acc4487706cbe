namespace Content.Sound;

/// <summary>Sounds of the full-screen moments. Their strokes match what is seen. The README says when each begins.</summary>
static partial class Effects
{
    // Frequencies of notes. Eb is E flat, Fs is F sharp.
    const float D2 = 73.4f, Eb2 = 77.8f, D3 = 146.8f, A3 = 220, D4 = 293.7f, Fs4 = 370;

    // How to read a row:
    // new(name, loudness in LUFS, strokes)    Tune(instrument, octave, notes, seconds of each, decibels)    Layers(time, decibels, layers)
    // Air(hertz, octaves, attack, decay)      Body, Metal, Wood, Blast and so on (hertz, seconds)
    // Notes are steps of D major. "1'" is an octave higher, "1," an octave lower, "1+5" a chord; "-" holds a note, and "." is a rest.
    internal static Effect[] Moments =>
    [
        // A summon: each star lights a lamp, and each lamp plays the next note of the lantern's call. Only five stars play all of it.
        new("summon", -24, [.. Layers(Air(420, -1.5f, 0.5f, 0.5f)), .. Tune("harp", 3, "1 5", 0.3)]),
        .. "1 5 6 3+3' 2+2'".Split(' ').Select(Lamp),
        new("flicker", -25, [.. Layers(at: 0, -3, Flaps(1500, from: 0.05f, till: 0.55f, count: 9)), .. Tune("glass", 5, "2 . 2 . 2", 0.1, -6), .. Layers(at: 0.6, -3, Air(600, 1.2f, 0.01f, 0.16f))]),

        // The scene after the lamps, by the hero's stars. 3: the lantern dips into the sea. 4: moths light the last lamp. 5: the wind puts out all lamps, a heart beats in the dark, the sun rises.
        new("build3", -21, [.. Layers(Body(240, 0.16f), Body(330, 0.12f, at: 0.09f), Air(1100, 1.2f, 0.02f, 0.35f)), .. Tune("harp", 4, ". . . 1 . 5 3 -", 0.06, -4)]),
        new("build4", -21, [.. Layers(at: 0, -4, Flaps(700, from: 0.1f, till: 0.8f, count: 14)), .. Layers(Swell(D3, 0.9f), Swell(A3, 0.9f), Swell(Fs4, 0.9f))]),
        new("build5", -19,
        [
            .. Layers(at: 0, -2, Air(500, 1.8f, 0.12f, 0.35f)), .. Steps(at: 0.65), .. Steps(at: 1.15), .. Steps(at: 1.65),
            .. Layers(at: 1.2, -4, Swell(D3, 0.9f), Swell(A3, 0.9f)), .. Tune("choir", 4, "1+3+5 - - - - - -", 0.25, at: 2.4), .. Tune("strings", 3, "1+5 - - - - - -", 0.25, -3, at: 2.4),
        ]),

        // The card is sealed, turns, and cracks faster and faster until it shatters
        new("seal3", -22, [.. CardDown(at: 0), .. Cracks(from: 1.6, till: 2.25, count: 6)]),
        new("seal4", -21, [.. CardDown(at: 0), .. Layers(at: 0.9, -8, Swell(D3, 1.1f), Swell(A3, 1.1f)), .. Cracks(from: 1.1, till: 2.05, count: 11)]),
        new("seal5", -20, [.. CardDown(at: 0), .. Layers(at: 0.7, -5, Swell(D3, 1.2f), Swell(A3, 1.2f), Swell(D4, 1.2f)), .. Cracks(from: 0.9, till: 2, count: 17)]),
        new("shatter3", -19, [.. Layers(Blast(1300, 0.14f), Body(95, 0.2f)), .. Shards("3' 6 1' 5 3", 0.05)]),
        new("shatter4", -18, [.. Layers(Blast(1300, 0.2f), Body(80, 0.3f)), .. Drum('g'), .. Shards("5' 3' 6 1' 5 3 6, 1", 0.05)]),
        new("shatter5", -17, // a moment of silence after the burst
        [
            .. Layers(Blast(1300, 0.25f), Body(62, 0.45f)), .. Drum('g'), .. Shards("5' 3' 1' 6", 0.05), .. Tune("choir", 4, "1'+5 - - - - - -", 0.11, -6, at: 0.15),
            .. Layers(at: 0.55, -3, Air(500, -1.8f, 0.42f, 0.06f)),
        ]),

        // Light rises over the figure and gives it colour, then a stamp for the name. The middle frequencies stay free for the hero's voice.
        new("arrival3", -21, [.. Layers(at: 0.1, -5, Air(700, -1.5f, 0.32f, 0.1f)), .. Layers(at: 0.45, -4, Metal(1100, 0.3f), Body(110, 0.15f)),
            .. Tune("strings", 3, "1+5 - - - -", 0.15, at: 0.45), .. Stamp(at: 0.65)]),
        new("arrival4", -20, [.. Layers(at: 0.15, -5, Air(700, -1.8f, 0.46f, 0.1f)), .. Layers(at: 0.65, -4, Metal(1100, 0.4f), Body(90, 0.2f)),
            .. Tune("strings", 3, "1+5+1' - - - - - -", 0.15, at: 0.65), .. Tune("horn", 3, "1+5 - - - - -", 0.15, -2, at: 0.65), .. Stamp(at: 1.1)]),
        new("arrival5", -18,
        [
            .. Layers(at: 0.1, -5, Air(700, -2, 0.5f, 0.1f)), .. Drum('g', at: 0.65), .. Layers(at: 0.65, -4, Metal(1100, 0.5f), Body(70, 0.3f)),
            .. Tune("strings", 3, "1+5+1' - - - - - - - -", 0.17, at: 0.65), .. Tune("brass", 3, "1+5+1' - - - - -", 0.17, -1, at: 0.65),
            .. Tune("choir", 4, "1+3+5 - - - - - - -", 0.17, -3, at: 0.65), .. Stamp(at: 1.1),
        ]),
        .. "1 3 5 1' 3'".Split(' ').Select(Star),

        // Eleven lights fly out of the lantern and become cards
        new("eleven", -22,
        [
            .. Layers(at: 0.3, -2, Air(700, -1, 0.12f, 0.3f)), .. Layers(at: 0.8, -6, Flaps(1200, from: 0.04f, till: 0.9f, count: 11)),
            .. Tune("marimba", 5, "1 2 3 5 3 5 6 1' 5 6 1'", 0.09, at: 1.35), .. Tune("glass", 5, "1 2 3 5 3 5 6 1' 5 6 1'", 0.09, -7, at: 1.35),
        ]),
        new("card", -24, [.. Layers(Air(1500, 1.2f, 0.05f, 0.16f)), .. Drum('d', at: 0.2), .. Tune("marimba", 5, "5", 0.1, -4, at: 0.2)]),
        new("card4", -21, [.. Layers(at: 0, -3, Air(900, -1.4f, 0.4f, 0.1f)), .. Drum('d', at: 0.5), .. Tune("glass", 5, "1 3 5 1' - -", 0.06, at: 0.5), .. Tune("strings", 4, "1+3 - - -", 0.12, -5, at: 0.5)]),
        new("card5", -18,
        [
            .. Layers(at: 0.1, -6, Air(500, -1.6f, 0.8f, 0.05f), Swell(D3, 0.85f), Swell(A3, 0.85f)), // builds up tension
            .. Drum('g', at: 1.25), .. Tune("choir", 4, "1+3+5 - - - - - -", 0.2, at: 1.2), .. Tune("glass", 5, "1 3 5 1' 3' - -", 0.07, -2, at: 1.25),
        ]),

        // Star-up: copies of the hero come in and become one; a star rises, falls and lands; three values are shown
        new("starup", -19,
        [
            .. Steps(at: 0.35), .. Steps(at: 0.7), .. Layers(at: 0.4, -6, Swell(D3, 0.72f), Swell(A3, 0.72f)),
            .. Tune("strings", 4, "1+3+5 - - -", 0.2, at: 1.1), .. Tune("glass", 5, "1 3 5 1'", 0.09, at: 1.3),
            .. Layers(at: 2.05, -5, Air(900, 1.6f, 0.18f, 0.1f)), .. Drum('g', at: 2.3), .. Tune("glass", 5, "1'+3' - -", 0.15, at: 2.3), .. Tune("brass", 3, "1+5 - -", 0.12, -3, at: 2.3),
            .. Tune("marimba", 5, "1 3 5", 0.16, -5, at: 2.75),
        ]),

        // The arena: both sides meet; after a fight a lantern rises past the others, or sinks
        new("versus", -17,
        [
            .. Panned(-0.8f, Layers(at: 0.05, 0, Air(700, -1.6f, 0.34f, 0.06f))), .. Panned(0.8f, Layers(at: 0.05, 0, Air(900, -1.6f, 0.34f, 0.06f))),
            .. Layers(at: 0.42, 0, Blast(900, 0.25f), Body(60, 0.5f), Metal(330, 0.8f)), .. Drum('g', at: 0.42), .. Tune("brass", 3, "1+5 - - - -", 0.1, -3, at: 0.42), .. Shards("5 3' 6", 0.07, at: 0.46),
        ]),
        new("versusgo", -21, [.. Panned(-0.5f, Layers(Air(600, 1.6f, 0.04f, 0.24f))), .. Panned(0.5f, Layers(Air(800, 1.6f, 0.04f, 0.24f)))]),
        new("rankup", -18, [.. Stamp(at: 0.2), .. Travel("musicbox", 4, "1 2 3 5 6 1' 2' 3' 5'"),
            .. Tune("brass", 4, "1+3+5 - - - -", 0.12, at: 1.2), .. Tune("musicbox", 5, "1+5+1' - - -", 0.12, -2, at: 1.2), .. Drum('g', at: 1.2)]),
        new("rankdown", -22, [.. Stamp(at: 0.2), .. Travel("glass", 4, "5' 3' 2' 1' 6 5 3 2 1"), .. Tune("cello", 3, "6, - - 1 - - - -", 0.13, at: 1.2), .. Tune("harp", 3, ". . . 1+3+5", 0.13, -3, at: 1.2)]),

        // The boss of the Long Night: a tide puts out the lamps of a road, then silence, then a growing light shows the boss
        new("boss", -16,
        [
            .. Layers(at: 0, -5, Air(380, -1.2f, 0.55f, 0.08f)), .. Travel("glass", 4, "5 3 2 1 6, 5,", from: 0.1, till: 0.6, decibels: -8), .. Layers(at: 0.72, -6, Body(52, 0.2f)),
            .. Layers(at: 1.02, 0, Blast(800, 0.35f), Body(58, 0.5f)), .. Layers(at: 1.02, 0, Roar(D2, 0.9f), Roar(Eb2, 0.8f)), .. Drum('g', at: 1.22),
            .. Tune("horn", 2, "1+5 - - - - -", 0.13, at: 1.22), .. Tune("choir", 3, "1+b2 - - - - -", 0.13, -2, at: 1.22),
        ]),

        // The damage counts up. The rewards of a dungeon fly into a bag, which snaps shut.
        new("damage", -19, [.. Travel("marimba", 5, "1 1 2 2 3 3 5 5 6 6 1' 1' 2' 2' 3'", from: 0.3, till: 1.2, decibels: -4),
            .. Drum('g', at: 1.2), .. Tune("chime", 4, "1+5 - -", 0.2, at: 1.2), .. Tune("glass", 6, "5 1 3 5 1", 0.08, -7, at: 1.3)]),
        new("bag", -20,
        [
            .. Layers(at: 0.1, -5, Air(600, -1, 0.1f, 0.4f)), .. Pops("1 3 2 5 3 6 5", from: 0.74, till: 1.24),
            .. Layers(at: 1.34, 0, Wood(150, 0.2f), Body(90, 0.16f)), .. Layers(at: 1.4, -5, Metal(1500, 0.08f)), .. Tune("marimba", 4, "1+5", 0.1, -2, at: 1.34),
        ]),

        // Boxes: one falls, trembles until the reply has come, and opens. If there are many, the best is the last.
        new("box", -21, [.. Layers(at: 0.2, 0, Wood(130, 0.3f), Body(75, 0.2f)), .. Tune("marimba", 4, "1 3 5 1'", 0.1, -5, at: 0.34)]),
        new("boxopen", -18, [.. Layers(at: 0, -3, Air(900, 1, 0.02f, 0.25f), Metal(900, 0.12f), Wood(240, 0.1f)),
            .. Tune("musicbox", 5, "1 3 5 1' 3' - -", 0.055, at: 0.04), .. Tune("strings", 4, "1+3+5 - - - - -", 0.12, -3, at: 0.06)]),
        new("boxclick", -25, [.. Layers(Wood(330, 0.07f)), .. Tune("marimba", 5, "5", 0.05, -3)]),
        new("boxbest", -17, [.. Layers(at: 0, -5, Air(600, -1.4f, 0.18f, 0.03f)), .. Drum('g', at: 0.22),
            .. Tune("choir", 4, "1+3+5 - - - - - -", 0.15, -1, at: 0.2), .. Tune("musicbox", 5, "1 3 5 1' 3' - -", 0.055, at: 0.24)]),

        // The ceremony: the name that the player has written becomes the flame of a lantern. These notes are in all keys of the ceremony's music.
        new("vow", -21, [.. Layers(at: 0.5, -4, Air(1500, 1, 0.02f, 0.14f), Air(600, 0.5f, 0.15f, 0.3f) with { At = 0.1f }),
            .. Tune("musicbox", 5, "4, 5, 1 2 - 5 - - -", 0.17, at: 1.3), .. Tune("harp", 3, "1 - - - - 5", 0.17, -4, at: 1.3)]),

        // The Dream Booth: the drum turns nine times, so ninety of its faces pass, the last ones slowly
        new("reels", -23, Whirl(seconds: 4.5, faces: 90)),
        new("jackpot", -17, [.. Drum('g'), .. Tune("musicbox", 5, "1 3 5 1' 3 5 1' 3' 5 1' 3' - -", 0.07),
            .. Tune("brass", 4, "1+3 . . 1+3 . . 3+5 - . . 5+1' - - - -", 0.07), .. Tune("organ", 4, ". . . . . . . . . . 1+3+5 - - - -", 0.07, -4)]),
    ];

    static Effect Lamp(string note, int index) => new($"lamp{index + 1}", -21,
        [.. Layers(at: 0, -8, Air(900, 1, 0.02f, 0.12f)), .. Tune("glass", 5, note + " - - -", 0.1), .. Tune("harp", 4, note, 0.4, -5)]);

    static Effect Star(string note, int index) => new($"star{index + 1}", -24, [.. Tune("musicbox", 5, note, 0.2), .. Tune("harp", 4, note, 0.2, -5)]);

    /// <summary>A note that gets louder and then stops.</summary>
    static Layer Swell(float hz, float seconds)
        => new(Wave.Saw, 0.5f) { Hz = hz, Attack = seconds, Decay = 0.12f, Unison = 3, Detune = 9, Pass = Pass.Low, Cutoff = hz * 3, Sweep = -1, SweepTime = seconds };

    static Layer Roar(float hz, float seconds)
    {
        Layer throat = new(Wave.Saw, 0.7f) { Hz = hz, Bend = 5, BendTime = seconds, Attack = 0.06f, Decay = seconds * 1.5f, Unison = 3, Detune = 40 };
        return throat with { Pass = Pass.Band, Cutoff = 420, Q = 1.2f, Sweep = 1, SweepTime = seconds, FmRatio = 0.37f, FmDepth = 3, FmDecay = 3 };
    }

    /// <summary>Beating wings, or a flickering flame.</summary>
    static Layer[] Flaps(float hz, float from, float till, int count)
        => [.. Enumerable.Range(0, count).Select(i => new Layer(Wave.Noise, 0.7f - 0.4f * i / count)
        {
            At = from + (till - from) * i / count, Attack = 0.015f, Decay = 0.07f,
            Pass = Pass.Band, Cutoff = hz * (1 + 0.3f * (i % 3)), Q = 1.5f, // three sounds in turn
        })];

    /// <summary>Two soft beats, for steps or a heartbeat.</summary>
    static Stroke[] Steps(double at) => Layers(at, -3, Body(55, 0.14f), Body(50, 0.12f, at: 0.16f));

    static Stroke[] Stamp(double at) => Layers(at, -4, Wood(170, 0.12f), Body(95, 0.12f));

    static Stroke[] CardDown(double at)
        => [.. Layers(at, -3, Air(500, -1.2f, 0.1f, 0.1f), Wood(210, 0.15f)), .. Tune("chime", 4, "1+5", 0.6, -2, at + 0.1)];

    /// <summary>Cracking glass that gets faster and louder.</summary>
    static Stroke[] Cracks(double from, double till, int count) => [.. Enumerable.Range(0, count).SelectMany(i =>
    {
        double at = from + (till - from) * Math.Pow((double)i / count, 0.6); // an exponent below 1 makes the pauses shorter and shorter
        float pan = i % 3 * 0.4f - 0.4f; // left, middle and right in turn
        float decibels = -9 + 6f * i / count;
        float hz = 1500 + 260 * (i * 7 % 5); // five pitches in mixed order
        return Panned(pan, Layers(at, decibels, Metal(hz, 0.05f), Wood(700, 0.03f)));
    })];

    static Stroke[] Shards(string notes, double step, double at = 0)
        => [.. Tune("glass", 4, notes, step, -3, at), .. Tune("musicbox", 4, notes, step * 1.3, -6, at + 0.02)];

    /// <summary>Soft things that fall one after the other.</summary>
    static Stroke[] Pops(string notes, double from, double till)
    {
        var things = notes.Split(' ');
        return [.. things.SelectMany((note, i) =>
        {
            double at = from + (till - from) * i / (things.Length - 1);
            float hz = 150 + 20 * (i * 3 % 5); // five pitches in mixed order
            return (Stroke[])[.. Layers(at, -4, Body(hz, 0.08f)), .. Tune("pizzicato", 4, note, 0.08, -3, at)];
        })];
    }

    /// <summary>Notes that begin and end slowly, like an eased movement.</summary>
    static Stroke[] Travel(string instrumentName, int octave, string notes, double from = 0.3, double till = 1.2, float decibels = -2)
    {
        var steps = notes.Split(' ');
        return [.. steps.SelectMany((note, i) =>
        {
            double progress = (i + 0.5) / steps.Length; // share of the movement that is done when the note sounds
            double time = 0.5 + Math.Asin(2 * progress - 1) / Math.PI; // solves the easing: progress = (1 + sin(π (time - 0.5))) / 2
            return Tune(instrumentName, octave, note, 0.12, decibels, from + (till - from) * time);
        })];
    }

    /// <summary>The ratchet of a spinning drum that slows down.</summary>
    static Stroke[] Whirl(double seconds, int faces) => [.. Enumerable.Range(1, faces).SelectMany(face =>
    {
        const double slowing = 2.8; // as in DreamBooth, which turns the drum on the screen
        double turned = (double)face / faces;
        double time = 1 - Math.Pow(1 - turned, 1 / slowing); // solves the easing: turned = 1 - (1 - time)^slowing
        bool isLast = face == faces;
        return Drum(face % 2 == 0 ? 'b' : 'd', seconds * time, isLast ? 0 : -5);
    })];

    /// <summary>Strokes heard from a position between -1 (left) and 1 (right).</summary>
    static IEnumerable<Stroke> Panned(float pan, Stroke[] strokes) => strokes.Select(stroke => stroke with { Pan = pan });
}
