using System.Text;
using AnyAscii;
using HarfBuzzSharp;

namespace Server;

/// <summary>Compares names by how they look, so that nobody can pass for somebody else.</summary>
static class ConfusableNames
{
    /// <summary>Letters that look like others, and those others.</summary>
    static readonly (string Twins, string Others)[] Alphabets =
    [
        ("АВЕЅІЈКМНОРСТУХаеѕіјкорсухԁԛԝһӏӀҮүԌ", "ABESIJKMHOPCTYXaesijkopcyxdqwhlIYyG"), // Cyrillic
        ("ΑΒΕΖΗΙΚΜΝΟΡΤΥΧανικορυχϳϒϜ", "ABEZHIKMNOPTYXavikopuxjYF"), // Greek
        ("ᎠᎡᎢᎥᎪᎫᎬᎳᎷᎻᏀᏃᏙᏚᏞᏟᏢᏦᏴ", "DRTiAJEWMHGZVSLCPKB"), // Cherokee
        ("ꓐꓑꓓꓔꓖꓗꓙꓚꓜꓝꓟꓠꓡꓢꓣꓦꓧꓪꓫꓬꓮꓰꓲꓳꓴ", "BPDTGKJCZFMNLSRVHWXYAEIOU"), // Lisu
        ("口力二工夕卜八一へり", "ロカニエタトハーヘリ"), // Japanese characters that look like each other
        ("0〇ǀㅇㅣ丨°¡ѴѵϲϹ", "ooIoIIoiVvcC"), // signs, and single letters of several scripts
    ];

    /// <summary>For each of the twins the letter that it looks like.</summary>
    static readonly Dictionary<Rune, string> Likeness = Alphabets
        .SelectMany(alphabet => alphabet.Twins.EnumerateRunes().Zip(alphabet.Others))
        .ToDictionary(pair => pair.First, pair => $"{pair.Second}");

    /// <summary>Scripts that a name may mix with Latin letters: those of the game's languages, Greek, and characters that belong to no language.</summary>
    static readonly Script[] UsualScripts
        = [Script.Latin, Script.Cyrillic, Script.Greek, Script.Han, Script.Hiragana, Script.Katakana, Script.Bopomofo, Script.Hangul, Script.Common, Script.Inherited];

    static readonly HashSet<string> FormsOfBotNames = [.. BotPlayer.PossibleNames.SelectMany(name => new[] { LookOf(name), ShapeOf(name) })];

    /// <summary>
    /// A form that is the same for two names that differ only in upper and lower case, such as "LILA" and "lila", or in letters that look like each other.
    /// </summary>
    public static string LookOf(string name) => ReplaceLookAlikes(name.ToLowerInvariant()).ToLowerInvariant(); // again, because the replacements can be capitals

    /// <summary>
    /// A form that is the same for two names that look alike as they are written, such as "Ilya" and "llya": "I", "l" and "1" are a single stroke, but "i" and
    /// "L" aren't. <see cref="LookOf"/> doesn't find these, because it turns the "I" into an "i".
    /// </summary>
    public static string ShapeOf(string name) => string.Concat(ReplaceLookAlikes(name).Select(letter => letter switch
    {
        'I' or '1' or '|' => 'l',
        'L' => 'L', // a small one would be a single stroke
        _ => char.ToLowerInvariant(letter),
    }));

    /// <summary>The name without accents, and with each letter replaced by the one that it looks like, mostly a Latin one.</summary>
    static string ReplaceLookAlikes(string name) => string.Concat(name.EnumerateRunes().SelectMany(PartsOf).Select(LookAlikeOf));

    static string LookAlikeOf(Rune part)
    {
        if (Likeness.TryGetValue(part, out var other))
            return other;
        return IsLatin(part) ? part.ToString().Transliterate() : part.ToString(); // this removes accents, as they have no form in ASCII
    }

    /// <summary>Splits a letter into its parts, because "é" and "한" can also be written as several characters that look the same.</summary>
    static IEnumerable<Rune> PartsOf(Rune letter)
    {
        if (!UnicodeFunctions.Default.TryDecompose((uint)letter.Value, out var first, out var second))
            return [letter];
        return second == 0 ? PartsOf(new(first)) : [.. PartsOf(new(first)), new(second)];
    }

    /// <summary>
    /// Whether this is a Latin letter, a digit, an accent, or one of their many forms: wide, bold, small, in circles. Only these are converted to ASCII,
    /// because letters of other alphabets would be converted by their sound, not their look.
    /// </summary>
    static bool IsLatin(Rune part) => part.Value is < 0x370 or >= 0x1D00 and < 0x1F00 or >= 0x2000 and < 0x2C00 or >= 0x2C60 and < 0x2C80
        or >= 0xA720 and < 0xA800 or >= 0xFF00 and < 0xFF5F or >= 0x1D400 and < 0x1D800 or >= 0x1F100 and < 0x1F200;

    /// <summary>
    /// Whether a name mixes Latin letters with an unusual script. Nearly every script has letters that pass for Latin ones, but only among Latin letters.
    /// </summary>
    public static bool IsDisguised(string name)
    {
        var scripts = name.EnumerateRunes().Select(rune => UnicodeFunctions.Default.GetScript((uint)rune.Value)).ToArray();
        return scripts.Contains(Script.Latin) && scripts.Except(UsualScripts).Any();
    }

    public static bool IsOfBot(string name) => FormsOfBotNames.Contains(LookOf(name)) || FormsOfBotNames.Contains(ShapeOf(name));
}
