namespace Content.Sound;

/// <summary>How a hero talks.</summary>
/// <param name="Pace">How long he takes, as a multiple of what is usual.</param>
/// <param name="Touch">The part of a note that is held.</param>
/// <param name="Lilt">How late every second step comes, in steps.</param>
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

/// <summary>Where a hero speaks. That decides on the key, on who walks along, and on what plays meanwhile.</summary>
public enum Place { Anywhere, Home, Together, Ceremony }

/// <summary>One thing that every hero says, as a variation of his motif.</summary>
/// <param name="Clip">What the game calls it.</param>
/// <param name="Loud">The loudest moment, in LUFS. In the game music has -21; the more often a clip is heard, the less it stands above that.</param>
/// <param name="Seconds">From the first note to the end of the last, for a hero of plain temper.</param>
/// <param name="Notes">
/// a b c are the notes of the motif, z y x the same from its end; * is all of it, > all but the last, ~ all of it backwards.
/// ^ and _ move a note up or down the ladder, ' and , by an octave; - holds, . rests, + joins, ! is loud, ? soft.
/// </param>
public sealed record Saying(Place Place, string Clip, float Loud, float Seconds, string Notes)
{
    /// <summary>The music of a ceremony changes between keys that share only the ladder of C.</summary>
    public Scale Key => Scale.Read(Place == Place.Ceremony ? "C major" : "D major");

    /// <summary>Partners are never alone, and never in a hurry: this instrument walks along, two steps below.</summary>
    public string? Company => Place >= Place.Together ? "harp" : null;

    /// <summary>What surely plays meanwhile.</summary>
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
        // In battle: heard all the time, so it is over before it is noticed
        new(Place.Anywhere, "battle1", -22, 0.36f, "a b -"),
        new(Place.Anywhere, "battle2", -22, 0.5f, "> z -"),
        new(Place.Anywhere, "battle3", -22, 0.36f, "b a^ -"),
        new(Place.Anywhere, "skill", -24, 0.65f, "a z! z'+z - -"),

        // Summoned, or risen by a star; the motto
        new(Place.Anywhere, "gacha", -17, 1.3f, "* a^ b^ z'+z! - - - -"),
        new(Place.Home, "catchphrase", -18, 1.05f, "> z+z__ - - -"),

        // Touched at home: angry, shy, smiling
        new(Place.Home, "homez1", -19, 0.48f, "a! a a__ -"),
        new(Place.Home, "homez2", -19, 0.6f, "b! a_ . a__ -"),
        new(Place.Home, "homet1", -21, 0.5f, "a? . b -"),
        new(Place.Home, "homet2", -21, 0.75f, "b? a? . b^ -"),
        new(Place.Home, "homew1", -19, 0.46f, "a b z' -"),
        new(Place.Home, "homew2", -19, 0.7f, "* z^ -"),

        // Partners; a ceremony's clips last while a sentence is read
        new(Place.Together, "kano1", -19, 1.5f, "* z^ - -"),
        new(Place.Together, "kano2", -19, 1.5f, "a b . b^ a - -"),
        new(Place.Together, "kano3", -19, 1.5f, "~ a' - -"),
        new(Place.Ceremony, "appear", -18, 4.6f, "> z - . a b z^ - - -"),
        new(Place.Ceremony, "kokuhaku", -17, 4.6f, "> z^ - . > z' - - - -"),
        new(Place.Ceremony, "sayonara", -18, 4.6f, "~ - . b a_ - - - -"),
    ];
}
