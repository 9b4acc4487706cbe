using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace Content.Texts;

/// <summary>
/// The stories: a script for each land and each other occasion. Authors write hero names and English lines. The game gets a key for each
/// line instead, so that it can show the player's language. The first line of scenario "EP1-10" has the key "EP1-10_1".
/// </summary>
public static partial class StoryBook
{
    const string Folder = "Stories/";

    public static IEnumerable<(string Name, string Text)> Scripts =>
        from name in typeof(StoryBook).Assembly.GetManifestResourceNames()
        where name.StartsWith(Folder, StringComparison.Ordinal)
        select (name[Folder.Length..], Read(name));

    /// <summary>The scripts for download, with keys in place of texts and names.</summary>
    public static IEnumerable<BundleItem> Items
    {
        get
        {
            var keysOfHeroes = GameTexts.Of(GameTexts.English).Where(text => KeyOfHeroName().IsMatch(text.Key))
                .ToDictionary(text => text.Value, text => text.Key);
            return Scripts.Select(script => new BundleItem(script.Name, Stories.BundleKind, Encoding.UTF8.GetBytes(WithKeys(script, keysOfHeroes))));
        }
    }

    /// <summary>All lines of the stories in English, by key.</summary>
    public static IEnumerable<KeyValuePair<string, string>> Texts
    {
        get
        {
            foreach (var script in Scripts)
                foreach (var (scenario, lines) in Script.Read(script.Name, script.Text))
                    foreach (var (i, line) in lines.Where(line => line.Text != "").Index())
                        yield return KeyValuePair.Create(KeyOf(scenario, i), line.Text.Replace("\n", "\\n")); // as the text sheets write a line break
        }
    }

    static string KeyOf(string scenario, int index) => $"{scenario}_{index + 1}";

    static string WithKeys((string Name, string Text) script, Dictionary<string, string> keysOfHeroes)
    {
        StringBuilder written = new();
        foreach (var (scenario, lines) in Script.Read(script.Name, script.Text))
        {
            written.Append($"== {scenario}\n");
            var textCount = 0;
            foreach (var line in lines)
            {
                written.Append(BeginningOf(line, keysOfHeroes));
                if (line.Text != "")
                {
                    written.Append($": ${KeyOf(scenario, textCount)}");
                    textCount++;
                }
                written.Append('\n');
            }
        }
        return $"{written}";
    }

    /// <summary>The part of a line before its text: a command with its values, or the key of the speaker's name. Empty for a narrator.</summary>
    static string BeginningOf(StoryLine line, Dictionary<string, string> keysOfHeroes)
    {
        var isCommand = line.Name != "";
        if (isCommand)
            return $"@{line.Name} {string.Join(", ", line.Cells)}";
        return line.Speaker == "" ? "" : "$" + keysOfHeroes[line.Speaker];
    }

    [GeneratedRegex(@"^char_\d{6}$")]
    private static partial Regex KeyOfHeroName();

    static string Read(string resource)
    {
        using StreamReader reader = new(typeof(StoryBook).Assembly.GetManifestResourceStream(resource)!);
        return reader.ReadToEnd();
    }
}
