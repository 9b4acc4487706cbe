namespace Content.Sound;

/// <summary>All instruments by name, and all drums by letter.</summary>
public static partial class Band
{
    public static readonly Dictionary<string, Instrument> Instruments = new(HeroInstruments) // and these:
    {
        // Plucked and struck
        ["harp"] = new(new Layer(Wave.String) { Decay = 3, Bright = 0.4f, Release = 1.2f }) { Hall = 0.35f },
        ["guitar"] = new(new Layer(Wave.String) { Decay = 2.2f, Bright = 0.65f, Release = 0.25f }) { Strum = 0.018f, Chorus = 0.3f },
        ["pizzicato"] = new(
            new Layer(Wave.String) { Decay = 0.55f, Bright = 0.35f },
            new Layer(Wave.Sine, 0.4f) { Decay = 0.3f })
        { Hall = 0.3f },
        ["piano"] = new(
            new Layer(Wave.Sine) { Decay = 3.5f, FmRatio = 1, FmDepth = 1.3f, FmDecay = 1.2f, Release = 0.35f },
            new Layer(Wave.Sine, 0.5f) { Decay = 2.5f, Ratio = 2.003f, Release = 0.3f },
            new Layer(Wave.Sine, 0.12f) { Decay = 0.35f, Ratio = 7 })
        { Chorus = 0.4f, Hall = 0.25f },
        ["marimba"] = new(
            new Layer(Wave.Sine) { Decay = 0.6f, Release = 0.5f },
            new Layer(Wave.Sine, 0.3f) { Ratio = 3.93f, Decay = 0.16f },
            new Layer(Wave.Sine, 0.1f) { Ratio = 9.2f, Decay = 0.06f }),
        ["musicbox"] = new(
            new Layer(Wave.Sine) { Decay = 2.2f, Release = 1.5f },
            new Layer(Wave.Sine, 0.22f) { Ratio = 4.02f, Decay = 0.7f, Release = 0.7f },
            new Layer(Wave.Sine, 0.08f) { Ratio = 9.9f, Decay = 0.15f })
        { Echo = 0.12f, Hall = 0.35f },
        ["glass"] = new(
            new Layer(Wave.Sine) { Decay = 2.6f, FmRatio = 3.5f, FmDepth = 1.1f, FmDecay = 0.9f, Release = 1.6f },
            new Layer(Wave.Sine, 0.3f) { Ratio = 2.002f, Decay = 1.4f, Release = 1 })
        { Echo = 0.2f, Hall = 0.4f },
        ["chime"] = new(
            new Layer(Wave.Sine) { Decay = 4.5f, Release = 3 },
            new Layer(Wave.Sine, 0.55f) { Ratio = 2.76f, Decay = 2.4f, Release = 2 },
            new Layer(Wave.Sine, 0.3f) { Ratio = 5.4f, Decay = 1, Release = 1 },
            new Layer(Wave.Sine, 0.5f) { Ratio = 0.5f, Decay = 4, Release = 3 })
        { Hall = 0.45f },

        // Blown
        ["flute"] = new(
            new Layer(Wave.Sine) { Attack = 0.045f, Sustain = 0.85f, Decay = 0.5f, Release = 0.14f, Vibrato = 13 },
            new Layer(Wave.Triangle, 0.35f) { Ratio = 2, Attack = 0.06f, Sustain = 0.6f, Decay = 0.6f, Release = 0.1f, Vibrato = 13 },
            new Layer(Wave.Noise, 0.16f) { Attack = 0.02f, Sustain = 0.25f, Decay = 0.2f, Pass = Pass.Band, Cutoff = 700, Track = 1, Q = 2 })
        { Gate = 0.98f, Echo = 0.12f, Hall = 0.35f },
        ["reed"] = new(
            new Layer(Wave.Square) { Attack = 0.035f, Sustain = 0.9f, Decay = 0.4f, Unison = 2, Detune = 7, Pass = Pass.Low, Cutoff = 1300, Track = 0.6f, Vibrato = 8 },
            new Layer(Wave.Saw, 0.35f) { Attack = 0.04f, Sustain = 0.9f, Decay = 0.4f, Pass = Pass.Low, Cutoff = 2200, Track = 0.4f, Vibrato = 8 })
        { Gate = 0.97f, Hall = 0.25f },
        ["horn"] = new(
            new Layer(Wave.Saw) { Attack = 0.05f, Sustain = 0.85f, Decay = 0.6f, Release = 0.2f, Unison = 2, Detune = 6, Pass = Pass.Low, Cutoff = 720, Track = 0.6f, Sweep = -1.2f, SweepTime = 0.16f, Vibrato = 7 },
            new Layer(Wave.Sine, 0.5f) { Attack = 0.05f, Sustain = 0.9f, Release = 0.2f })
        { Hall = 0.45f },
        ["brass"] = new(
            new Layer(Wave.Saw) { Attack = 0.025f, Sustain = 0.8f, Decay = 0.5f, Unison = 3, Detune = 8, Pass = Pass.Low, Cutoff = 2700, Track = 0.5f, Sweep = -1.8f, SweepTime = 0.1f, Vibrato = 8 })
        { Gate = 0.9f, Hall = 0.3f },

        // Bowed and sung
        ["fiddle"] = new(
            new Layer(Wave.Saw) { Attack = 0.04f, Sustain = 0.85f, Decay = 0.5f, Release = 0.12f, Unison = 2, Detune = 5, Pass = Pass.Low, Cutoff = 2100, Track = 0.45f, Vibrato = 17, VibratoDelay = 0.2f })
        { Gate = 0.98f, Hall = 0.3f },
        ["cello"] = new(
            new Layer(Wave.Saw) { Attack = 0.08f, Sustain = 0.9f, Decay = 0.6f, Release = 0.25f, Unison = 2, Detune = 5, Pass = Pass.Low, Cutoff = 1100, Track = 0.5f, Vibrato = 15 },
            new Layer(Wave.Triangle, 0.5f) { Attack = 0.08f, Sustain = 0.9f, Release = 0.25f, Vibrato = 15 })
        { Gate = 1, Hall = 0.4f },
        ["strings"] = new(
            new Layer(Wave.Saw) { Attack = 0.13f, Sustain = 0.9f, Decay = 0.8f, Release = 0.4f, Unison = 5, Detune = 13, Pass = Pass.Low, Cutoff = 2000, Track = 0.4f })
        { Ties = true, Gate = 1, Hall = 0.4f },
        ["spiccato"] = new(
            new Layer(Wave.Saw) { Attack = 0.012f, Decay = 0.3f, Release = 0.1f, Unison = 4, Detune = 11, Pass = Pass.Low, Cutoff = 1900, Track = 0.4f, Sweep = 0.8f, SweepTime = 0.08f })
        { Gate = 0.6f, Hall = 0.3f },
        ["choir"] = new(
            new Layer(Wave.Saw) { Attack = 0.16f, Sustain = 1, Release = 0.45f, Unison = 4, Detune = 15, Pass = Pass.Band, Cutoff = 620, Q = 2.5f, Vibrato = 9 },
            new Layer(Wave.Saw, 0.6f) { Attack = 0.18f, Sustain = 1, Release = 0.4f, Unison = 4, Detune = 15, Pass = Pass.Band, Cutoff = 1080, Q = 4, Vibrato = 9 },
            new Layer(Wave.Saw, 0.16f) { Attack = 0.2f, Sustain = 1, Release = 0.3f, Unison = 2, Pass = Pass.Band, Cutoff = 2500, Q = 5 })
        { Ties = true, Gate = 1, Hall = 0.55f },

        // Held by keys and wires
        ["organ"] = new(
            new Layer(Wave.Sine) { Attack = 0.01f, Sustain = 1 },
            new Layer(Wave.Sine, 0.6f) { Ratio = 0.5f, Attack = 0.01f, Sustain = 1 },
            new Layer(Wave.Sine, 0.5f) { Ratio = 2, Attack = 0.01f, Sustain = 1 },
            new Layer(Wave.Sine, 0.3f) { Ratio = 3, Attack = 0.01f, Sustain = 1 },
            new Layer(Wave.Sine, 0.2f) { Ratio = 4, Attack = 0.01f, Sustain = 1 })
        { Chorus = 0.6f, Hall = 0.4f },
        ["pad"] = new(
            new Layer(Wave.Saw) { Attack = 0.35f, Sustain = 1, Release = 0.9f, Unison = 5, Detune = 16, Pass = Pass.Low, Cutoff = 750, Track = 0.3f, Sweep = -1, SweepTime = 1.2f },
            new Layer(Wave.Sine, 0.4f) { Attack = 0.3f, Sustain = 1, Release = 0.9f })
        { Ties = true, Gate = 1, Chorus = 0.5f, Hall = 0.5f },
        ["lead"] = new(
            new Layer(Wave.Saw) { Attack = 0.012f, Sustain = 0.8f, Decay = 0.4f, Release = 0.12f, Unison = 3, Detune = 9, Pass = Pass.Low, Cutoff = 2300, Track = 0.4f, Sweep = 0.7f, Vibrato = 15 },
            new Layer(Wave.Square, 0.3f) { Attack = 0.012f, Sustain = 0.8f, Decay = 0.4f, Pass = Pass.Low, Cutoff = 1500, Track = 0.5f, Vibrato = 15 })
        { Gate = 0.96f, Echo = 0.16f, Hall = 0.22f },

        // Low
        ["upright"] = new(
            new Layer(Wave.String) { Decay = 1.6f, Bright = 0.3f, Release = 0.12f },
            new Layer(Wave.Sine, 0.7f) { Decay = 1.1f, Release = 0.1f })
        { Gate = 0.9f, Hall = 0.06f },
        ["bass"] = new(
            new Layer(Wave.Saw) { Sustain = 0.6f, Decay = 0.6f, Release = 0.08f, Pass = Pass.Low, Cutoff = 330, Track = 0.4f, Sweep = 2, SweepTime = 0.14f },
            new Layer(Wave.Sine, 0.8f) { Sustain = 0.7f, Decay = 0.8f, Release = 0.08f })
        { Gate = 0.88f, Hall = 0.03f },
    };

    public static readonly Dictionary<char, Instrument> Drums = new()
    {
        ['k'] = new( // kick
            new Layer(Wave.Sine) { Hz = 48, Bend = 26, BendTime = 0.07f, Decay = 0.42f },
            new Layer(Wave.Noise, 0.2f) { Decay = 0.03f, Pass = Pass.Low, Cutoff = 2500 })
        { Decibels = 1, Hall = 0.03f },
        ['s'] = new( // snare
            new Layer(Wave.Triangle, 0.7f) { Hz = 185, Bend = 7, BendTime = 0.04f, Decay = 0.2f },
            new Layer(Wave.Noise, 0.8f) { Decay = 0.28f, Pass = Pass.High, Cutoff = 1400 })
        { Hall = 0.18f },
        ['n'] = new( // brush
            new Layer(Wave.Noise) { Attack = 0.02f, Decay = 0.22f, Pass = Pass.Band, Cutoff = 3200, Q = 0.6f })
        { Decibels = -8, Pan = 0.15f },
        ['h'] = new( // closed hat
            new Layer(Wave.Noise) { Decay = 0.07f, Pass = Pass.High, Cutoff = 7500 })
        { Decibels = -6, Pan = 0.25f, Hall = 0.05f },
        ['o'] = new( // open hat
            new Layer(Wave.Noise) { Decay = 0.38f, Pass = Pass.High, Cutoff = 6800 })
        { Decibels = -6, Pan = 0.25f, Hall = 0.08f },
        ['r'] = new( // ride
            new Layer(Wave.Noise, 0.5f) { Decay = 0.5f, Pass = Pass.High, Cutoff = 8000 },
            new Layer(Wave.Sine, 0.2f) { Hz = 3150, FmRatio = 1.48f, FmDepth = 3, FmDecay = 1, Decay = 0.7f })
        { Decibels = -9, Pan = -0.3f },
        ['c'] = new( // crash
            new Layer(Wave.Noise) { Decay = 2, Pass = Pass.High, Cutoff = 4200, Sweep = 0.7f, SweepTime = 0.8f, Unison = 2 },
            new Layer(Wave.Sine, 0.12f) { Hz = 2300, FmRatio = 1.41f, FmDepth = 6, FmDecay = 2, Decay = 1.2f })
        { Decibels = -4, Pan = -0.2f, Hall = 0.3f },
        ['t'] = Tom(165, 0.3f),
        ['m'] = Tom(120, 0),
        ['f'] = Tom(82, -0.3f),
        ['g'] = new( // great drum
            new Layer(Wave.Sine) { Hz = 56, Bend = 9, BendTime = 0.12f, Decay = 0.9f },
            new Layer(Wave.Noise, 0.35f) { Decay = 0.14f, Pass = Pass.Low, Cutoff = 700 })
        { Decibels = 1, Hall = 0.35f },
        ['b'] = new( // wood block
            new Layer(Wave.Sine) { Hz = 1050, Bend = 3, BendTime = 0.01f, Decay = 0.07f },
            new Layer(Wave.Sine, 0.4f) { Hz = 1720, Decay = 0.04f })
        { Decibels = -9, Pan = -0.35f, Hall = 0.15f },
        ['d'] = new( // deeper wood block
            new Layer(Wave.Sine) { Hz = 760, Bend = 3, BendTime = 0.01f, Decay = 0.08f },
            new Layer(Wave.Sine, 0.4f) { Hz = 1240, Decay = 0.04f })
        { Decibels = -9, Pan = 0.35f, Hall = 0.15f },
        ['a'] = new( // anvil
            new Layer(Wave.Sine) { Hz = 1480, FmRatio = 1.73f, FmDepth = 2.4f, FmDecay = 0.4f, Decay = 0.55f },
            new Layer(Wave.Sine, 0.5f) { Hz = 3920, Decay = 0.3f })
        { Decibels = -8, Pan = 0.3f, Hall = 0.35f },
        ['j'] = new( // jingles
            new Layer(Wave.Noise) { Decay = 0.13f, Pass = Pass.Band, Cutoff = 8200, Q = 2 },
            new Layer(Wave.Noise, 0.5f) { At = 0.025f, Decay = 0.1f, Pass = Pass.Band, Cutoff = 6500, Q = 3 })
        { Decibels = -6, Pan = -0.25f },
        ['p'] = new( // clap
            new Layer(Wave.Noise) { Decay = 0.04f, Pass = Pass.Band, Cutoff = 1500, Q = 1 },
            new Layer(Wave.Noise) { At = 0.012f, Decay = 0.04f, Pass = Pass.Band, Cutoff = 1500, Q = 1 },
            new Layer(Wave.Noise) { At = 0.024f, Decay = 0.2f, Pass = Pass.Band, Cutoff = 1400, Q = 1 })
        { Decibels = -4, Hall = 0.25f },
        ['i'] = new( // triangle
            new Layer(Wave.Sine) { Hz = 4680, Decay = 1.3f },
            new Layer(Wave.Sine, 0.5f) { Hz = 7350, Decay = 0.9f })
        { Decibels = -14, Pan = 0.4f, Hall = 0.3f },
        ['w'] = new( // cymbal that swells into the next bar
            new Layer(Wave.Noise) { Attack = 0.9f, Decay = 0.25f, Pass = Pass.High, Cutoff = 3800, Sweep = -1, SweepTime = 1.5f, Unison = 2 })
        { Decibels = -8, Hall = 0.3f },
    };

    static Instrument Tom(float hz, float pan) => new(
        new Layer(Wave.Sine) { Hz = hz, Bend = 8, BendTime = 0.07f, Decay = 0.38f },
        new Layer(Wave.Noise, 0.15f) { Decay = 0.06f, Pass = Pass.Low, Cutoff = 2200 })
    { Pan = pan, Hall = 0.15f, Decibels = -1 };
}
