using System.Xml.Linq;
using Content.Tables;
using Game;

namespace Content.Texts;

/// <summary>The texts of the game by language and key: a sheet for each language, all with the same keys. What is said in stories stands in English in their scripts.</summary>
public static class GameTexts
{
    public const string English = "EN";

    static readonly Dictionary<string, IReadOnlyDictionary<string, string>> ByLanguage
        = Global.arStrLangName.Where(language => Sheet.Exists($"Texts/{language}")).ToDictionary(language => language, Read);

    /// <summary>The languages that are translated.</summary>
    public static IReadOnlyCollection<string> Languages => ByLanguage.Keys;

    public static IReadOnlyDictionary<string, string> Of(string language) => ByLanguage[language];

    /// <summary>The text table for the game, built in and for download: every language in every row. What isn't translated stands in English.</summary>
    public static string ToXml()
    {
        var rows = Of(English).Select(row => new XElement("TextKey", new XAttribute("name", row.Key),
            Global.arStrLangName.Select(language => new XElement(language, ByLanguage.GetValueOrDefault(language)?.GetValueOrDefault(row.Key) ?? row.Value))));
        return Declared(new XElement("Localize", new XElement("Texts", rows)));
    }

    static readonly string[] Banned = [.. Sheet.Open("Texts/Banned").Rows.Select(row => row.Cells[0])];

    /// <summary>The words that the chat hides, for download. The game takes what follows the declaration as the list.</summary>
    public static string BannedWords() => Declared(new XElement("BanWords", Banned.Select(word => new XElement("Word", word))));

    /// <summary>Whether everybody may read it.</summary>
    public static bool IsClean(string text) => !Array.Exists(Banned, word => text.Contains(word, StringComparison.OrdinalIgnoreCase));

    static string Declared(XElement list) => $"{new XDeclaration("1.0", "utf-8", null)}\n{list}";

    static IReadOnlyDictionary<string, string> Read(string language)
    {
        Dictionary<string, string> texts = [];
        var sheet = Sheet.Open($"Texts/{language}");
        foreach (var row in sheet.Rows)
        {
            if (!texts.TryAdd(row.Cells[0], row.Cells[1]))
                throw new ContentException($"{sheet.Name}, line {row.Line}: {row.Cells[0]} stands here a second time");
        }
        foreach (var (key, text) in language == English ? StoryBook.Texts : [])
            texts.Add(key, text);
        return texts;
    }
}
