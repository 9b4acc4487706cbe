namespace Content.Sound;

/// <summary>A hero's manner of speaking.</summary>
/// <param name="Pace">Length of the clips, as a multiple of the usual one.</param>
/// <param name="Touch">Share of each note that is held.</param>
/// <param name="Lilt">Delay of every second beat, in beats.</param>
public sealed record Temper(float Pace, float Touch, float Lilt = 0)
{
    public static readonly Temper
        Brisk = new(0.8f, 0.7f),
        Merry = new(0.9f, 0.85f, 0.2f),
        Sly = new(1.05f, 0.75f, 0.25f),
        Plain = new(1, 0.9f),
        Calm = new(1.15f, 1),
        Grave = new(1.25f, 0.95f);
}

/// <summary>Where a clip is heard. This decides its key, its accompaniment, and the music that it must fit.</summary>
public enum Place { Anywhere, Home, Together, Ceremony }

/// <summary>A voice clip that every hero has, as a variation of the motif.</summary>
/// <param name="ClipName">Its name in the game.</param>
/// <param name="Lufs">Loudest moment in LUFS. Music is at -21: rendered at -16, and played 5 dB lower. Battle clips are quieter than that, as they are heard all the time.</param>
/// <param name="Seconds">Time from the first note to the end of the last, for a hero with plain temper.</param>
/// <param name="Notes">
/// a b c are the notes of the motif, z y x the same from its end; * is all of it, > all but the last, ~ all of it backwards.
/// ^ and _ move a note up or down by a step of the motif's scale, ' and , by an octave; - holds, . rests, + joins, ! is loud, ? soft.
/// </param>
public sealed record Saying(Place Place, string ClipName, float Lufs, float Seconds, string Notes)
{
    /// <summary>The ceremonies' songs use the notes of C, F and G major, which have only the motif's five steps of C major in common.</summary>
    public Scale Key => Scale.Read(Place == Place.Ceremony ? "C major" : "D major");

    /// <summary>Instrument that accompanies partners, two steps of the motif's scale below; null for other clips.</summary>
    public string? Accompaniment => Place is Place.Together or Place.Ceremony ? "harp" : null;

    /// <summary>Songs that can play at the same time. The clip must fit all of them.</summary>
    public string[] Music => Place switch
    {
        Place.Anywhere => [],
        Place.Ceremony => ["kano", "sayo"],
        _ => ["index"],
    };
}

public static class Sayings
{
    public static readonly Saying[] All =
    [
        // In battle: heard all the time, so very short
        new(Place.Anywhere, "battle1", -22, 0.36f, "a b -"),
        new(Place.Anywhere, "battle2", -22, 0.5f, "> z -"),
        new(Place.Anywhere, "battle3", -22, 0.36f, "b a^ -"),
        new(Place.Anywhere, "skill", -24, 0.65f, "a z! z'+z - -"),

        // After a summon or a new star; the motto
        new(Place.Anywhere, "gacha", -17, 1.3f, "* a^ b^ z'+z! - - - -"),
        new(Place.Home, "catchphrase", -18, 1.05f, "> z+z__ - - -"),

        // Touched at home: angry, shy, smiling
        new(Place.Home, "homez1", -19, 0.48f, "a! a a__ -"),
        new(Place.Home, "homez2", -19, 0.6f, "b! a_ . a__ -"),
        new(Place.Home, "homet1", -21, 0.5f, "a? . b -"),
        new(Place.Home, "homet2", -21, 0.75f, "b? a? . b^ -"),
        new(Place.Home, "homew1", -19, 0.46f, "a b z' -"),
        new(Place.Home, "homew2", -19, 0.7f, "* z^ -"),

        // Partners. Clips of a ceremony last as long as it takes to read a sentence.
        new(Place.Together, "kano1", -19, 1.5f, "* z^ - -"),
        new(Place.Together, "kano2", -19, 1.5f, "a b . b^ a - -"),
        new(Place.Together, "kano3", -19, 1.5f, "~ a' - -"),
        new(Place.Ceremony, "appear", -18, 4.6f, "> z - . a b z^ - - -"),
        new(Place.Ceremony, "kokuhaku", -17, 4.6f, "> z^ - . > z' - - - -"),
        new(Place.Ceremony, "sayonara", -18, 4.6f, "~ - . b a_ - - - -"),
    ];
}
