using System.Xml.Linq;
using Content.Tables;
using Game;

namespace Content.Texts;

/// <summary>
/// The texts of the game by language and key. Each language has a sheet with the same keys. The English lines of stories come from their scripts.
/// </summary>
public static class GameTexts
{
    public const string English = "EN";

    static readonly Dictionary<string, Lazy<IReadOnlyDictionary<string, string>>> ByLanguage
        = Global.arStrLangName.Where(language => Sheet.Exists($"Texts/{language}"))
            .ToDictionary(language => language, language => new Lazy<IReadOnlyDictionary<string, string>>(() => Read(language)));

    /// <summary>The languages that have a sheet.</summary>
    public static IReadOnlyCollection<string> Languages => ByLanguage.Keys;

    public static IReadOnlyDictionary<string, string> Of(string language) => ByLanguage[language].Value;

    /// <summary>The text table for download, with all languages in every row. Texts without a translation are in English.</summary>
    public static string ToXml() => ToXml(Global.arStrLangName);

    /// <summary>The text table built into the program: English and the language shown. It is kept small, since the first picture waits for it.</summary>
    public static string ToXml(string language) => ToXml(Array.FindAll(Global.arStrLangName, name => name == English || name == language));

    static string ToXml(string[] wanted)
    {
        var rows = Of(English).Select((text, i) =>
        {
            // The game takes its list of languages from the elements of the first row, so this row has one for every language. Those of unwanted
            // languages contain the English text, so that their sheets needn't be read.
            var isFirst = i == 0;
            var columns = isFirst ? Global.arStrLangName : wanted;
            var translations = columns.Select(language => new XElement(language, wanted.Contains(language) ? Translated(text, language) : text.Value));
            return new XElement("TextKey", new XAttribute("name", text.Key), translations);
        });
        return WithDeclaration(new XElement("Localize", new XElement("Texts", rows)));
    }

    /// <summary>The translation of an English text, or the text itself if there is none.</summary>
    static string Translated(KeyValuePair<string, string> text, string language)
        => ByLanguage.GetValueOrDefault(language)?.Value.GetValueOrDefault(text.Key) ?? text.Value;

    static readonly string[] Banned = [.. Sheet.Open("Texts/Banned").Rows.Select(row => row.Cells[0])];

    /// <summary>The words that the chat hides, for download. The game takes all after the XML declaration as the list.</summary>
    public static string BannedWords() => WithDeclaration(new XElement("BanWords", Banned.Select(word => new XElement("Word", word))));

    public static bool HasNoBannedWord(string text) => !Array.Exists(Banned, word => text.Contains(word, StringComparison.OrdinalIgnoreCase));

    static string WithDeclaration(XElement list) => $"{new XDeclaration("1.0", "utf-8", null)}\n{list}";

    static IReadOnlyDictionary<string, string> Read(string language)
    {
        Dictionary<string, string> texts = [];
        var sheet = Sheet.Open($"Texts/{language}");
        foreach (var row in sheet.Rows)
        {
            if (!texts.TryAdd(row.Cells[0], row.Cells[1]))
                throw new ContentException($"{sheet.Name}, line {row.Line}: {row.Cells[0]} stands here a second time");
        }
        if (language == English)
            foreach (var (key, text) in StoryBook.Texts)
                texts.Add(key, text);
        return texts;
    }
}
