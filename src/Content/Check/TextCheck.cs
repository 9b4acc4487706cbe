using System.Text;
using System.Text.RegularExpressions;
using Content.Tables;
using Content.Texts;

namespace Content.Check;

/// <summary>Finds missing texts, and texts whose placeholders don't match the values that the game gives.</summary>
static partial class TextCheck
{
    public static IEnumerable<string> Faults()
    {
        var english = GameTexts.Of(GameTexts.English);
        return
        [
            .. english.SelectMany(text => FaultsOf(text.Key, text.Value)),
            .. GameTexts.Languages.SelectMany(language => CompareWithEnglish(english, language, GameTexts.Of(language))),
            .. Sheet.Names("Tables/").Select(Sheet.Open).SelectMany(PlainTexts),
        ];
    }

    /// <summary>Checks an English text against the values that the game gives. Translations are compared with the English text only.</summary>
    internal static IEnumerable<string> FaultsOf(string key, string text)
    {
        if (text == "")
            yield return $"Texts/EN {key}: the text is empty, so players would see the key; write \"-\" for none";
        if (PlaceholderFault(text, Values.CountFor(key)) is { } fault)
            yield return $"Texts/EN {key}: {fault}";
    }

    /// <param name="given">Number of values that the game puts into the text.</param>
    static string? PlaceholderFault(string text, int given)
    {
        if (given == 0 && !text.Contains('{'))
            return null; // it isn't formatted, so it may have a single "}"
        try
        {
            int wanted = CompositeFormat.Parse(text).MinimumArgumentCount;
            return wanted > given ? $"it asks for {wanted} values, the game gives {given}; see Texts/Values" : null;
        }
        catch (FormatException)
        {
            return "a brace stands alone";
        }
    }

    /// <summary>Compares a translation with the English texts: the same keys, and in each text the same placeholders, colours and links.</summary>
    internal static IEnumerable<string> CompareWithEnglish(IReadOnlyDictionary<string, string> english, string language, IReadOnlyDictionary<string, string> texts)
    {
        foreach (string key in english.Keys.Except(texts.Keys))
            yield return $"Texts/{language} {key}: the text is missing";
        foreach (var (key, text) in texts)
        {
            if (!english.TryGetValue(key, out string? original))
                yield return $"Texts/{language} {key}: Texts/EN has no such key";
            else if (text == "")
                yield return $"Texts/{language} {key}: the text is empty";
            else if (!PlaceholdersAndTags(text).SequenceEqual(PlaceholdersAndTags(original)))
                yield return $"Texts/{language} {key}: it has {Describe(text)} where English has {Describe(original)}";
        }
    }

    /// <summary>Finds plain texts in tables. They would be English in every language, so tables must name the keys of texts.</summary>
    internal static IEnumerable<string> PlainTexts(Sheet table)
        => from row in table.Rows
           from cell in row.Cells
           where Sentence().IsMatch(cell)
           select $"{table.Name}, line {row.Line}: \"{cell}\" is plain text; write it into Texts/EN, and its key here";

    [GeneratedRegex(@"^\p{Lu}\S* \p{L}")]
    private static partial Regex Sentence();

    /// <summary>Placeholders without their format, and tags in square brackets.</summary>
    static IEnumerable<string> PlaceholdersAndTags(string text)
        => PlaceholderOrTag().Matches(text)
            .Select(mark => mark.Value[0] == '{' ? mark.Value + '}' : mark.Value) // of "{0:0.0}" only "{0" matches
            .Distinct()
            .Order(StringComparer.Ordinal);

    static string Describe(string text)
    {
        var marks = string.Join(' ', PlaceholdersAndTags(text));
        return marks == "" ? "nothing" : marks;
    }

    [GeneratedRegex(@"\{\d+|\[[^\]]*\]")]
    private static partial Regex PlaceholderOrTag();

    /// <summary>Number of values that the game puts into each text, from the sheet Texts/Values.</summary>
    static class Values
    {
        static readonly List<(string Start, string End, int Count)> Patterns = [];
        static readonly Dictionary<string, int> Exact = [];

        static Values()
        {
            foreach (var row in Sheet.Open("Texts/Values").Rows)
            {
                int count = row.Cells[1].Split("; ").Length;
                if (row.Cells[0].Split('*') is [var start, var end])
                    Patterns.Add((start, end, count));
                else
                    Exact[row.Cells[0]] = count;
            }
        }

        /// <summary>Number of values for the text with this key; 0 if the sheet doesn't mention it.</summary>
        public static int CountFor(string key)
        {
            if (Exact.TryGetValue(key, out int count))
                return count;
            // Without a fitting pattern Find returns an empty one, whose count is 0.
            return Patterns.Find(pattern => key.StartsWith(pattern.Start, StringComparison.Ordinal) && key.EndsWith(pattern.End, StringComparison.Ordinal)).Count;
        }
    }
}
