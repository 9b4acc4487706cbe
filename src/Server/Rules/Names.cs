using System.Text;
using AnyAscii;
using HarfBuzzSharp;

namespace Server;

/// <summary>How names look, so that nobody passes for somebody else.</summary>
static class Names
{
    /// <summary>Letters that look like others, and those.</summary>
    static readonly (string Twins, string Others)[] Alphabets =
    [
        ("АВЕЅІЈКМНОРСТУХаеѕіјкорсухԁԛԝһӏӀҮүԌ", "ABESIJKMHOPCTYXaesijkopcyxdqwhlIYyG"), // Cyrillic
        ("ΑΒΕΖΗΙΚΜΝΟΡΤΥΧανικορυχϳϒϜ", "ABEZHIKMNOPTYXavikopuxjYF"), // Greek
        ("ᎠᎡᎢᎥᎪᎫᎬᎳᎷᎻᏀᏃᏙᏚᏞᏟᏢᏦᏴ", "DRTiAJEWMHGZVSLCPKB"), // Cherokee
        ("ꓐꓑꓓꓔꓖꓗꓙꓚꓜꓝꓟꓠꓡꓢꓣꓦꓧꓪꓫꓬꓮꓰꓲꓳꓴ", "BPDTGKJCZFMNLSRVHWXYAEIOU"), // Lisu
        ("口力二工夕卜八一へり", "ロカニエタトハーヘリ"), // Japanese among itself
        ("0〇ǀㅇㅣ丨°¡ѴѵϲϹ", "ooIoIIoiVvcC"),
    ];

    static readonly Dictionary<Rune, string> Likeness
        = Alphabets.SelectMany(alphabet => alphabet.Twins.EnumerateRunes().Zip(alphabet.Others, (twin, other) => (twin, $"{other}"))).ToDictionary();

    /// <summary>Of the languages that the game speaks, and what belongs to none.</summary>
    static readonly Script[] Usual
        = [Script.Latin, Script.Cyrillic, Script.Greek, Script.Han, Script.Hiragana, Script.Katakana, Script.Bopomofo, Script.Hangul, Script.Common, Script.Inherited];

    static readonly HashSet<string> OfNeighbours = [.. Neighbour.Names.SelectMany(name => new[] { LookOf(name), ShapeOf(name) })];

    /// <summary>The same for two names that a reader takes for one, however large their letters are.</summary>
    public static string LookOf(string name) => Plain(name.ToLowerInvariant()).ToLowerInvariant();

    /// <summary>The same for two names that look alike as they are written: "I", "l" and "1" are one stroke, but "i" and "L" are none.</summary>
    public static string ShapeOf(string name)
        => string.Concat(Plain(name).Select(letter => letter switch { 'I' or '1' or '|' => 'l', 'L' => letter, _ => char.ToLowerInvariant(letter) }));

    static string Plain(string name) => string.Concat(name.EnumerateRunes().SelectMany(PartsOf)
        .Select(part => Likeness.GetValueOrDefault(part) ?? (IsLatin(part) ? part.ToString().Transliterate() : part.ToString())));

    /// <summary>"é" and "한" can also be written as their parts, and look the same.</summary>
    static IEnumerable<Rune> PartsOf(Rune letter)
    {
        if (!UnicodeFunctions.Default.TryDecompose((uint)letter.Value, out var first, out var second))
            return [letter];
        return second == 0 ? PartsOf(new(first)) : [.. PartsOf(new(first)), new(second)];
    }

    /// <summary>Latin letters and digits, their accents, and their many forms: wide, bold, small, in circles. Spelt in ASCII, other alphabets sound alike, not look alike.</summary>
    static bool IsLatin(Rune part) => part.Value is < 0x370 or >= 0x1D00 and < 0x1F00 or >= 0x2000 and < 0x2C00 or >= 0x2C60 and < 0x2C80
        or >= 0xA720 and < 0xA800 or >= 0xFF00 and < 0xFF5F or >= 0x1D400 and < 0x1D800 or >= 0x1F100 and < 0x1F200;

    /// <summary>Nearly every other alphabet has something that passes for a Latin letter, but only among them.</summary>
    public static bool IsDisguised(string name)
    {
        var scripts = name.EnumerateRunes().Select(sign => UnicodeFunctions.Default.GetScript((uint)sign.Value)).ToArray();
        return scripts.Contains(Script.Latin) && scripts.Except(Usual).Any();
    }

    public static bool IsNeighbour(string name) => OfNeighbours.Contains(LookOf(name)) || OfNeighbours.Contains(ShapeOf(name));
}
