using System.Text;
using System.Xml.Linq;
using Engine;

namespace Game;

/// <summary>
/// Every text of the game by its key, in the current language. The table has a row for each key and in it an element for
/// each language. The built-in one serves until the download replaces it.
/// </summary>
public static class LocalizationText
{
    const string English = "EN", BuiltIn = "Xml/LocalizeData";

    static readonly Dictionary<string, string> _content = [];
    static HashSet<string> _langDic = [];

    /// <summary>The downloaded table, as it came: what another language is read from. All twelve read at once take 10 MB.</summary>
    static byte[]? table;

    /// <summary>The language last asked for. A table that offers it may come later.</summary>
    public static string Asked { get; private set; } = English;

    public static string Language { get; private set; } = English;

    /// <summary>The text of the key, or the key itself when it has none.</summary>
    public static string GetText(string? key)
    {
        var text = GetTextEx(key);
        if (text == key && key.Contains('_') && !key.Contains(' '))
            Log.Error($"There is no text {key}");
        return text;
    }

    /// <summary>The same with values in the text's places.</summary>
    public static string GetText(string? key, params ReadOnlySpan<object?> values) => StringMgr.Fill(GetText(key), values);

    /// <summary>For what may be a key or a text of its own, such as the title of a mail.</summary>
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
        Asked = language;
        if (Offered != Language)
            Reload();
    }

    static string Offered => _langDic.Contains(Asked) ? Asked : English;

    static void Reload()
    {
        if (table != null)
            Load(Read(Encoding.UTF8.GetString(table)));
        else if (Resources.Has(BuiltIn))
            Load(Read(Resources.Text(BuiltIn)));
    }

    /// <summary>Replaces the table. One that can't be read throws and leaves all as it was.</summary>
    public static void CreateContent(string xml)
    {
        Load(Read(xml));
        table = Encoding.UTF8.GetBytes(xml);
    }

    /// <summary>Adds the keys that are missing. Texts that are there stay until another language is chosen.</summary>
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
        => Xml.Read(xml).Elements().FirstOrDefault() is { HasElements: true } rows ? rows : throw new FormatException("The text table has no rows.");

    static void Load(XElement rows)
    {
        _langDic = [.. rows.Elements().First().Elements().Select(text => text.Name.LocalName)];
        Language = Offered;
        _content.Clear();
        Add(rows);
        Numbers.SetLanguage(Language);
        Lettering.Language = Language switch { "CN" => "zh-CN", "TW" => "zh-TW", "IN" => "id", _ => Language.ToLowerInvariant() };
        Label.RetranslateAll();
    }

    static void Add(XElement rows)
    {
        foreach (var row in rows.Elements())
        {
            if (row.Name == "TextKey" && row.Attribute("name")?.Value is { } key && row.Element(Language)?.Value is { } text)
                _content.TryAdd(key, text == "" ? key : text.Replace("\\n", "\n"));
        }
    }
}
