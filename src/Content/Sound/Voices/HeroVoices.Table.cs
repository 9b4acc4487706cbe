/*
 * Holds one row per hero, grouped under the names of places, from which HeroVoice makes that
 * hero's clips. A row gives path, name, instrument, octave, motif and temper. The motif is parsed
 * as its row is constructed, so one bad motif makes the whole table fail at its first use. The
 * instrument is looked up by its name only when Say plays a clip, so a misspelt one goes unnoticed
 * until then.
 */
namespace Content.Sound;

/// <summary>Instrument and motif of each hero. No hero has 1 5 6 3 2: this is the lantern's call, the theme of the game.</summary>
public static class HeroVoices
{
    /// <summary>
    /// A motif must begin with a note, since - and . change the note before them, and exactly one
    /// blank stands between signs, as an empty word can't be parsed. "5 5 . 3" gives three notes of
    /// one beat, the second with a rest of one beat behind it, so a clip that spells the whole
    /// motif starts the 3 on beat 3, counted from 0. In "5, 1 - 2 -" the 5 has index 3, and the
    /// comma takes off five steps; the resulting -2 is played as step 5 of the octave below.
    /// </summary>
    public static readonly HeroVoice[] All =
    [
        // Dusk Meadow
        new("110000", "Tavi", "xylophone", 5, "1 1 5 -", Temper.Brisk),
        new("110002", "Hanne", "steelpan", 4, "5 3 - 5", Temper.Merry),
        new("110007", "Posy", "toypiano", 5, "5 6 3", Temper.Merry),
        new("110008", "Elsin", "horn", 4, "5, 1 - 2 -", Temper.Grave),
        new("110028", "Piet", "ruler", 4, "3 1 5 -", Temper.Brisk),

        // Echo Canyon
        new("110006", "Jory", "panpipe", 5, "1 1' - 5", Temper.Brisk),
        new("110014", "Morvan", "bassoon", 3, "2 1 2 -", Temper.Plain),
        new("110020", "Luzan", "muted", 4, "1' 5 1' 3'", Temper.Brisk),
        new("110022", "Zurie", "flute", 5, "2 6 3' -", Temper.Plain),
        new("110065", "Betta", "mandolin", 5, "6 5 6 3", Temper.Merry),

        // Frost Harbour
        new("110010", "Oskan", "shipbell", 4, "5 5 . 3", Temper.Brisk),
        new("110013", "Hulda", "accordion", 4, "3 6 5 -", Temper.Merry),
        new("110015", "Kesta", "upright", 3, "5 1 1 -", Temper.Calm),
        new("110016", "Dunmar", "cello", 3, "6 3 1 -", Temper.Grave),
        new("110021", "Ivo", "whale", 3, "1 - 5 2 -", Temper.Calm),
        new("110026", "Tamsa", "drop", 5, "6 2 6 -", Temper.Merry),

        // Ember Mines
        new("110009", "Garrod", "trombone", 3, "1 3 2 -", Temper.Calm),
        new("110011", "Bero", "logdrum", 3, "1 1 . 3", Temper.Brisk),
        new("110025", "Rulf", "banjo", 4, "1 5 3 5", Temper.Brisk),
        new("110029", "Cobb", "tube", 4, "3 1 3 1'", Temper.Brisk),

        // Clockwork Terraces
        new("110017", "Odra", "clockwork", 5, "1 5 1 3", Temper.Brisk),
        new("110018", "Nim", "calliope", 4, "5 1' 6 3'", Temper.Merry),
        new("110032", "Kirie", "brass", 4, "3 1' 5 -", Temper.Brisk),
        new("110040", "Faro", "piano", 4, "6 2 3 -", Temper.Calm),
        new("110052", "Mikka", "clavi", 4, "1 2 5 2", Temper.Brisk),

        // Mirror Marsh
        new("114283", "Velda", "clarinet", 4, "6 - 5 2 3", Temper.Sly),
        new("110003", "Kitsa", "koto", 4, "6 1' 5 -", Temper.Sly),
        new("110019", "Hisa", "erhu", 5, "6 3 5 -", Temper.Plain),
        new("110039", "Oona", "kalimba", 4, "5 6 3 5", Temper.Calm),
        new("110078", "Emmer", "rewind", 5, "2 1 5 -", Temper.Calm),

        // Sky Orchard
        new("110004", "Fenna", "whistle", 6, "3 6 3", Temper.Brisk),
        new("110005", "Mirelle", "halo", 5, "3 2 5 -", Temper.Plain),
        new("110012", "Lisola", "harpsichord", 5, "5 3 5 1'", Temper.Brisk),
        new("110030", "Lumi", "twinkle", 5, "2 3 5 6", Temper.Plain),
        new("110031", "Selka", "woodflute", 4, "2 - 1 3 -", Temper.Grave),
        new("110034", "Willum", "porch", 3, "5 6 3 1", Temper.Sly),

        // Dark Lighthouse
        new("110023", "Brannok", "harmonica", 4, "5 2 3 -", Temper.Plain),
        new("110024", "Corvin", "vibraphone", 4, "3 1 6 -", Temper.Sly),
        new("110027", "Odeth", "flutter", 5, "3 5 2 3", Temper.Plain),
        new("110036", "Noctra", "bowl", 3, "6 2 1 -", Temper.Grave),
    ];
}
