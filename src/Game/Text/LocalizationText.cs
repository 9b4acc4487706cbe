using System.Text;
using System.Xml.Linq;
using Engine;

namespace Game;

/// <summary>
/// The texts of the game by key, in the current language. The table has a row for each key, with an element for each language. The built-in
/// table is used until the downloaded one replaces it.
/// </summary>
public static class LocalizationText
{
    const string English = "EN", BuiltIn = "Xml/LocalizeData";

    static readonly Dictionary<string, string> _content = [];

    /// <summary>The languages of the table.</summary>
    static HashSet<string> _langDic = [];

    /// <summary>The downloaded table as it came. Another language is read from it when it is chosen, because all twelve together would take 10 MB.</summary>
    static byte[]? table;

    /// <summary>The language that was last asked for. <see cref="Language"/> differs from it until a table has it.</summary>
    public static string RequestedLanguage { get; private set; } = English;

    public static string Language { get; private set; } = English;

    /// <summary>The text of the key, or the key itself when it has none.</summary>
    public static string GetText(string? key)
    {
        var text = GetTextEx(key);
        if (text == key && key.Contains('_') && !key.Contains(' ')) // not a plain text
            Log.Error($"There is no text {key}");
        return text;
    }

    public static string GetText(string? key, params ReadOnlySpan<object?> values) => StringMgr.Fill(GetText(key), values);

    /// <summary>The text of the key. Also takes plain texts, such as the title of a mail, and returns them as they are.</summary>
    public static string GetTextEx(string? key)
    {
        if (string.IsNullOrEmpty(key))
            return "";
        if (_content.Count == 0)
            Reload();
        return _content.GetValueOrDefault(key, key);
    }

    /// <summary>Reads the texts in that language, or in English when the table lacks it.</summary>
    public static void SetLanguage(string language)
    {
        RequestedLanguage = language;
        if (RequestedOrEnglish != Language)
            Reload();
    }

    static string RequestedOrEnglish => _langDic.Contains(RequestedLanguage) ? RequestedLanguage : English;

    static void Reload()
    {
        if (table != null)
            Load(Read(Encoding.UTF8.GetString(table)));
        else if (Resources.Has(BuiltIn))
            Load(Read(Resources.Text(BuiltIn)));
    }

    /// <summary>Replaces the table. If the new one can't be read, this throws and keeps the old one.</summary>
    public static void CreateContent(string xml)
    {
        Load(Read(xml));
        table = Encoding.UTF8.GetBytes(xml);
    }

    /// <summary>Adds the missing keys. Corrections of other texts appear at the next start, or when another language is chosen.</summary>
    public static void UpdateContent(string? xml)
    {
        if (string.IsNullOrEmpty(xml))
            return;
        try
        {
            Add(Read(xml));
            table = Encoding.UTF8.GetBytes(xml);
            Label.RetranslateAll();
            Log.Message("Update localization success.");
        }
        catch (Exception error)
        {
            Log.Warning($"Update localization failed. {error.Message}");
        }
    }

    /// <summary>The rows stand in the first element below the root.</summary>
    static XElement Read(string xml)
        => Xml.Read(xml).Elements().FirstOrDefault() is { HasElements: true } rows
            ? rows
            : throw new FormatException("The text table has no rows.");

    static void Load(XElement rows)
    {
        _langDic = [.. rows.Elements().First().Elements().Select(text => text.Name.LocalName)];
        Language = RequestedOrEnglish;
        _content.Clear();
        Add(rows);
        Numbers.SetLanguage(Language);
        TextRenderer.Language = Language switch
        {
            "CN" => "zh-CN",
            "TW" => "zh-TW",
            "IN" => "id",
            _ => Language.ToLowerInvariant(),
        };
        Label.RetranslateAll();
    }

    static void Add(XElement rows)
    {
        foreach (var row in rows.Elements())
        {
            var key = row.Attribute("name")?.Value;
            var text = row.Element(Language)?.Value;
            if (row.Name == "TextKey" && key != null && text != null)
                _content.TryAdd(key, text == "" ? key : text.Replace("\\n", "\n")); // a text that isn't written yet is shown as its key, like a missing one
        }
    }
}
