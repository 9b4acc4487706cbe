namespace Content.Sound;

/// <summary>Instruments that only one hero has. Their attack is short, because the hero must be recognised after two quick notes.</summary>
static partial class Band
{
    /// <summary>For a vibrato that is nearly full from the start. Below 0, because it fades in for a third of a second after its delay.</summary>
    const float NoDelay = -0.3f;

    static Dictionary<string, Instrument> HeroInstruments => new()
    {
        // Wood, tin and glass
        ["xylophone"] = new(
            new Layer(Wave.Sine) { Decay = 0.3f },
            new Layer(Wave.Sine, 0.45f) { Ratio = 3, Decay = 0.12f },
            new Layer(Wave.Sine, 0.15f) { Ratio = 6.1f, Decay = 0.04f }),
        ["logdrum"] = new(
            new Layer(Wave.Sine) { Decay = 0.42f, Bend = 1.5f, BendTime = 0.03f },
            new Layer(Wave.Triangle, 0.5f) { Ratio = 2.7f, Decay = 0.09f },
            new Layer(Wave.Noise, 0.4f) { Decay = 0.025f, Pass = Pass.Low, Cutoff = 900 }),
        ["kalimba"] = new(
            new Layer(Wave.Sine) { Decay = 0.9f, Release = 0.5f },
            new Layer(Wave.Sine, 0.3f) { Ratio = 5.9f, Decay = 0.09f },
            new Layer(Wave.Noise, 0.2f) { Decay = 0.03f, Pass = Pass.Band, Cutoff = 420, Q = 2 }),
        ["steelpan"] = new(
            new Layer(Wave.Sine) { Decay = 0.8f, Release = 0.3f },
            new Layer(Wave.Sine, 0.7f) { Ratio = 2.003f, Attack = 0.012f, Decay = 0.6f, Release = 0.3f },
            new Layer(Wave.Sine, 0.35f) { Ratio = 3.01f, Decay = 0.3f, FmRatio = 1, FmDepth = 1, FmDecay = 0.1f }),
        ["toypiano"] = new(
            new Layer(Wave.Sine) { Decay = 0.6f, Release = 0.3f },
            new Layer(Wave.Sine, 0.5f) { Ratio = 2.76f, Decay = 0.22f },
            new Layer(Wave.Triangle, 0.5f) { Hz = 310, Decay = 0.03f }),
        ["twinkle"] = new( // each note is followed by a quieter one an octave higher
            new Layer(Wave.Sine) { Decay = 0.8f, Release = 0.5f },
            new Layer(Wave.Sine, 0.2f) { Ratio = 4.02f, Decay = 0.2f },
            new Layer(Wave.Sine, 0.45f) { Ratio = 2, At = 0.075f, Decay = 0.5f }),
        ["clockwork"] = new( // a little bell between two ticks
            new Layer(Wave.Sine) { Decay = 0.45f, Release = 0.3f },
            new Layer(Wave.Sine, 0.3f) { Ratio = 4, Decay = 0.1f },
            new Layer(Wave.Triangle, 0.9f) { Hz = 1500, Bend = 5, BendTime = 0.01f, Decay = 0.02f },
            new Layer(Wave.Triangle, 0.7f) { Hz = 1100, Bend = 5, BendTime = 0.01f, Decay = 0.02f, At = 0.055f }),
        ["vibraphone"] = new(
            new Layer(Wave.Sine) { Decay = 1.7f, Release = 0.4f, Unison = 2, Detune = 7 },
            new Layer(Wave.Sine, 0.25f) { Ratio = 4, Decay = 0.35f }),
        ["bowl"] = new( // a singing bowl
            new Layer(Wave.Sine) { Attack = 0.02f, Decay = 2, Release = 0.7f, Unison = 2, Detune = 9 },
            new Layer(Wave.Sine, 0.6f) { Ratio = 2.71f, Attack = 0.015f, Decay = 1.1f, Release = 0.5f, Unison = 2, Detune = 6 },
            new Layer(Wave.Sine, 0.3f) { Ratio = 5.1f, Decay = 0.35f }),
        ["halo"] = new( // a wet finger on the rim of a glass
            new Layer(Wave.Sine) { Attack = 0.05f, Sustain = 0.85f, Release = 0.45f, Vibrato = 7 },
            new Layer(Wave.Sine, 0.3f) { Ratio = 2.004f, Attack = 0.08f, Sustain = 0.7f, Release = 0.35f },
            new Layer(Wave.Sine, 0.2f) { Ratio = 3.01f, Decay = 0.2f }),
        ["rewind"] = new( // a bell played backwards
            new Layer(Wave.Sine) { Attack = 0.13f, Decay = 0.09f },
            new Layer(Wave.Sine, 0.45f) { Ratio = 2.76f, Attack = 0.14f, Decay = 0.05f },
            new Layer(Wave.Sine, 0.4f) { Ratio = 0.5f, Attack = 0.11f, Decay = 0.25f }),

        // Strings
        ["koto"] = new(
            new Layer(Wave.String) { Decay = 1.1f, Bright = 0.7f, Release = 0.3f },
            new Layer(Wave.Triangle, 0.6f) { Decay = 0.5f, Bend = 0.8f, BendTime = 0.12f, Release = 0.2f }),
        ["banjo"] = new(
            new Layer(Wave.String) { Decay = 0.4f, Bright = 0.75f },
            new Layer(Wave.Triangle, 0.5f) { Ratio = 2, Decay = 0.1f },
            new Layer(Wave.Noise, 0.4f) { Decay = 0.03f, Pass = Pass.Band, Cutoff = 700, Q = 2 }),
        ["porch"] = new( // an old guitar
            new Layer(Wave.String) { Decay = 1.5f, Bright = 0.35f, Release = 0.25f, Pass = Pass.Low, Cutoff = 2600 },
            new Layer(Wave.Noise, 0.5f) { Decay = 0.04f, Pass = Pass.Low, Cutoff = 320 }),
        ["harpsichord"] = new(
            new Layer(Wave.String) { Decay = 0.9f, Bright = 0.8f, Release = 0.08f },
            new Layer(Wave.String, 0.8f) { Ratio = 2, Decay = 0.7f, Bright = 0.7f, Release = 0.08f }),
        ["mandolin"] = new( // every note is struck three times
            new Layer(Wave.String) { Decay = 0.5f, Bright = 0.6f, Release = 0.2f },
            new Layer(Wave.String, 0.75f) { Ratio = 1.003f, Decay = 0.4f, Bright = 0.6f, At = 0.07f, Release = 0.2f },
            new Layer(Wave.String, 0.6f) { Decay = 0.5f, Bright = 0.5f, At = 0.14f, Release = 0.2f }),
        ["flutter"] = new( // moth wings against a lamp
            new Layer(Wave.Triangle) { Decay = 0.3f, FmRatio = 2, FmDepth = 0.7f, FmDecay = 0.1f },
            new Layer(Wave.Triangle, 0.7f) { Decay = 0.25f, At = 0.05f },
            new Layer(Wave.Triangle, 0.55f) { Decay = 0.25f, At = 0.1f },
            new Layer(Wave.Triangle, 0.4f) { Decay = 0.3f, At = 0.15f }),
        ["erhu"] = new( // slides into its notes
            new Layer(Wave.Saw) { Attack = 0.03f, Sustain = 0.9f, Release = 0.12f, Bend = -3.5f, BendTime = 0.11f, Pass = Pass.Band, Cutoff = 1050, Q = 3, Track = 0.5f, Vibrato = 30, VibratoDelay = 0.1f },
            new Layer(Wave.Sine, 0.5f) { Attack = 0.03f, Sustain = 0.9f, Release = 0.12f, Bend = -3.5f, BendTime = 0.11f, Vibrato = 30, VibratoDelay = 0.1f }),

        // Reeds
        ["clarinet"] = new(
            new Layer(Wave.Square) { Attack = 0.025f, Sustain = 0.9f, Release = 0.1f, Pass = Pass.Low, Cutoff = 850, Track = 0.6f, Vibrato = 4 },
            new Layer(Wave.Noise, 0.12f) { Attack = 0.01f, Decay = 0.1f, Pass = Pass.Band, Cutoff = 900, Q = 1 }),
        ["bassoon"] = new(
            new Layer(Wave.Sine) { Attack = 0.015f, Sustain = 0.7f, Decay = 0.25f, Release = 0.06f, FmRatio = 3, FmDepth = 1.7f, FmDecay = 6 },
            new Layer(Wave.Saw, 0.4f) { Attack = 0.02f, Sustain = 0.7f, Decay = 0.25f, Release = 0.06f, Pass = Pass.Band, Cutoff = 480, Q = 4 }),
        ["accordion"] = new(
            new Layer(Wave.Saw) { Attack = 0.03f, Sustain = 1, Release = 0.07f, Unison = 2, Detune = 22, Pass = Pass.Band, Cutoff = 1100, Q = 0.7f, Track = 0.5f },
            new Layer(Wave.Square, 0.8f) { Ratio = 2, Attack = 0.03f, Sustain = 1, Release = 0.07f, Unison = 2, Detune = 14, Pass = Pass.Low, Cutoff = 2600 }),
        ["harmonica"] = new( // blows two holes at once
            new Layer(Wave.Square) { Attack = 0.03f, Sustain = 0.9f, Release = 0.1f, Bend = -0.7f, BendTime = 0.1f, Pass = Pass.Low, Cutoff = 1900, Vibrato = 24, VibratoRate = 6.2f, VibratoDelay = 0.1f },
            new Layer(Wave.Square, 0.45f) { Ratio = 1.5f, Attack = 0.04f, Sustain = 0.9f, Release = 0.1f, Pass = Pass.Low, Cutoff = 1600, Vibrato = 24, VibratoRate = 6.2f, VibratoDelay = 0.1f }),

        // Pipes
        ["whistle"] = new( // a bird
            new Layer(Wave.Sine) { Attack = 0.01f, Sustain = 0.6f, Decay = 0.2f, Release = 0.07f, Bend = -4, BendTime = 0.05f, Vibrato = 45, VibratoRate = 13, VibratoDelay = 0.03f }),
        ["ruler"] = new( // twanged on the edge of a desk
            new Layer(Wave.Saw) { Decay = 0.45f, Release = 0.08f, Bend = -2.5f, BendTime = 0.2f, Pass = Pass.Low, Cutoff = 1300, Track = 0.4f, Vibrato = 70, VibratoRate = 17, VibratoDelay = NoDelay },
            new Layer(Wave.Triangle, 0.8f) { Hz = 240, Bend = 4, BendTime = 0.02f, Decay = 0.04f }),
        ["panpipe"] = new( // with two echoes
            new Layer(Wave.Sine) { Attack = 0.012f, Sustain = 0.4f, Decay = 0.25f, Release = 0.1f },
            new Layer(Wave.Noise, 0.9f) { Attack = 0.005f, Decay = 0.1f, Pass = Pass.Band, Cutoff = 262, Track = 1, Q = 5 },
            new Layer(Wave.Sine, 0.3f) { Attack = 0.03f, Decay = 0.25f, At = 0.24f },
            new Layer(Wave.Sine, 0.11f) { Attack = 0.04f, Decay = 0.25f, At = 0.48f }),
        ["woodflute"] = new( // more breath than tone
            new Layer(Wave.Sine) { Attack = 0.05f, Sustain = 0.8f, Release = 0.2f, Bend = -1, BendTime = 0.12f, Vibrato = 20, VibratoRate = 4.4f },
            new Layer(Wave.Noise, 1.2f) { Attack = 0.015f, Sustain = 0.4f, Decay = 0.25f, Release = 0.15f, Pass = Pass.Band, Cutoff = 524, Track = 1, Q = 4 }),
        ["calliope"] = new( // a steam organ
            new Layer(Wave.Sine) { Attack = 0.015f, Sustain = 0.9f, Release = 0.05f, Bend = -1.5f, BendTime = 0.05f, Vibrato = 55, VibratoRate = 7.5f, VibratoDelay = NoDelay },
            new Layer(Wave.Sine, 0.9f) { Ratio = 2, Attack = 0.015f, Sustain = 0.9f, Release = 0.05f, Vibrato = 55, VibratoRate = 7.5f, VibratoDelay = NoDelay },
            new Layer(Wave.Sine, 0.3f) { Ratio = 3, Attack = 0.02f, Sustain = 0.8f, Release = 0.05f },
            new Layer(Wave.Noise, 0.7f) { Attack = 0.01f, Sustain = 0.3f, Decay = 0.08f, Release = 0.04f, Pass = Pass.Band, Cutoff = 1900, Q = 1.5f }),
        ["tube"] = new( // a fuse, then a popping cork
            new Layer(Wave.Noise, 0.35f) { Attack = 0.04f, Decay = 0.03f, Pass = Pass.Band, Cutoff = 2600, Q = 1.5f },
            new Layer(Wave.Square) { At = 0.045f, Decay = 0.28f, Bend = -5, BendTime = 0.04f, Pass = Pass.Low, Cutoff = 420, Track = 0.7f, Sweep = 1.5f, SweepTime = 0.06f }),

        ["clavi"] = new(
            new Layer(Wave.Saw) { Attack = 0.002f, Decay = 0.4f, Release = 0.05f, Pass = Pass.Low, Cutoff = 700, Track = 0.6f, Q = 2.5f, Sweep = 2.2f, SweepTime = 0.13f }),

        // Brass
        ["shipbell"] = new(
            new Layer(Wave.Sine) { Decay = 1.1f, Release = 0.6f, Unison = 2, Detune = 5 },
            new Layer(Wave.Sine, 0.7f) { Ratio = 1.19f, Decay = 0.5f, Release = 0.4f },
            new Layer(Wave.Sine, 0.6f) { Ratio = 2.44f, Decay = 0.5f, Release = 0.4f },
            new Layer(Wave.Sine, 0.3f) { Ratio = 4.1f, Decay = 0.15f }),
        ["trombone"] = new(
            new Layer(Wave.Saw) { Attack = 0.04f, Sustain = 0.85f, Release = 0.12f, Bend = -3, BendTime = 0.12f, Pass = Pass.Low, Cutoff = 650, Track = 0.4f, Sweep = -1, SweepTime = 0.12f },
            new Layer(Wave.Sine, 0.7f) { Attack = 0.04f, Sustain = 0.9f, Release = 0.12f, Bend = -3, BendTime = 0.12f }),
        ["muted"] = new( // a muted trumpet
            new Layer(Wave.Saw) { Attack = 0.012f, Sustain = 0.6f, Decay = 0.2f, Release = 0.06f, Pass = Pass.Band, Cutoff = 1900, Q = 2.4f, Sweep = -1, SweepTime = 0.12f, Vibrato = 14, VibratoDelay = 0.15f }),

        // Water
        ["drop"] = new(
            new Layer(Wave.Sine) { Decay = 0.22f, Bend = -10, BendTime = 0.07f },
            new Layer(Wave.Sine, 0.4f) { Ratio = 1.5f, Decay = 0.12f, Bend = -12, BendTime = 0.05f, At = 0.06f }),
        ["whale"] = new(
            new Layer(Wave.Sine) { Attack = 0.03f, Sustain = 0.9f, Release = 0.3f, Bend = -7, BendTime = 0.2f, Vibrato = 25, VibratoRate = 3.5f },
            new Layer(Wave.Triangle, 0.5f) { Ratio = 3, Attack = 0.05f, Sustain = 0.7f, Release = 0.25f, Bend = -7, BendTime = 0.2f }),
    };
}
