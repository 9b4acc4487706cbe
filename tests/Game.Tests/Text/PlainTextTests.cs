using System.Text.RegularExpressions;

namespace Game.Tests.Text;

public partial class PlainTextTests
{
    /// <summary>
    /// English texts that are allowed in the code: replies of services, reasons of failures, reports, names of scenes, and sample mails.
    /// </summary>
    static readonly string[] AllowedTexts =
    [
        "An account already exists with the same email address",
        "GOLD {count}", "DIA {count}", "REIN {count}", "TIME {count}", "EBOX {count}", "{Clock.UtcNow:yyyy-MM-dd HH:mm:ss} UTC, {Global.GetGameVersion()}, {Device.System}\\n{error}\\n",
        "{name} Request Error", "Empty {name}", "{name} Parse Error", "EP{map + 1}-{scene.Scene}", "MainSceneQorin", "Test Mail {number}",
    ];

    /// <summary>Prefixes shared by keys of texts and by names of pictures and reports.</summary>
    static readonly string[] SharedPrefixes = ["battle", "bsch", "char", "dg", "event", "menu", "open", "shop", "skill", "task"];

    static string Sources
    {
        get
        {
            var folder = new DirectoryInfo(TestContext.CurrentContext.TestDirectory);
            while (!File.Exists(Path.Combine(folder.FullName, "Lunavere.slnx")))
                folder = folder.Parent!;
            return Path.Combine(folder.FullName, "src");
        }
    }

    /// <summary>Lines of the game's code, without those whose texts players never see.</summary>
    static IEnumerable<string> Lines
        => Directory.GetFiles(Path.Combine(Sources, "Game"), "*.cs", SearchOption.AllDirectories)
            .Where(file => !SkippedFile().IsMatch(file))
            .SelectMany(File.ReadLines)
            .Where(line => !SkippedLine().IsMatch(line))
            .Select(line => TrailingComment().Replace(line, ""));

    /// <summary>
    /// A text in the code would be English for every player, so it belongs into the text sheets. Only logs and exceptions may have their own.
    /// </summary>
    [Test]
    public void Screens_show_only_texts_of_the_sheets()
    {
        Regex[] patterns = [Sentence(), WordBeforeValue(), WordAfterValue(), LabelText()];
        var texts = from line in Lines
                    from pattern in patterns
                    from match in pattern.Matches(line)
                    select match.Groups[1].Value;
        Assert.That(texts.Distinct(), Is.EquivalentTo(AllowedTexts));
    }

    /// <summary>For a misspelled key the player would read the key itself, perhaps only when something fails.</summary>
    [Test]
    public void Every_text_key_in_the_code_is_in_the_sheets()
    {
        var keys = File.ReadLines(Path.Combine(Sources, "Content", "Texts", "EN.tsv")).Select(line => line.Split('\t')[0]).ToHashSet();
        var textPrefixes = keys.Where(key => key.Contains('_')).Select(PrefixOf).Except(SharedPrefixes).ToHashSet();
        var usedKeys = Lines.SelectMany(line => Key().Matches(line)).Select(match => match.Groups[1].Value)
            .Where(key => textPrefixes.Contains(PrefixOf(key)));
        Assert.That(usedKeys.Except(keys), Is.Empty);

        static string PrefixOf(string key) => key.Split('_')[0];
    }

    /// <summary>Matches files with samples for pictures, and those with database commands.</summary>
    [GeneratedRegex(@"Shots|Samples|ConnectDB|[\\/]obj[\\/]")]
    private static partial Regex SkippedFile();

    /// <summary>Matches three words in quotes, the first with a capital.</summary>
    [GeneratedRegex("\"(\\p{Lu}[\\p{L}']*,?(?: [\\p{L}']+,?){2}[^\"]*)\"")]
    private static partial Regex Sentence();

    /// <summary>Matches a word before a value, such as "Stage {stage}" or "EP{map}".</summary>
    [GeneratedRegex(@"\$""((?:[^""]*(?<![\p{L}./_-]))?(?:\p{Lu}\p{L}+ |\p{Lu}{2,})\{[^""]*)""")]
    private static partial Regex WordBeforeValue();

    /// <summary>Matches a word after a value, such as "{count} Stages".</summary>
    [GeneratedRegex(@"\$""([^\p{L}""]*\{[^}""]*\} \p{Lu}\p{L}+[^""]*)""")]
    private static partial Regex WordAfterValue();

    /// <summary>Matches a word that is set as a label's text.</summary>
    [GeneratedRegex(@"\b(?:Text|Title) = ""([^""]*\p{L}{2}[^""]*)""")]
    private static partial Regex LabelText();

    [GeneratedRegex(@"(?<!\$)""([a-z]+_\w+)(?:""|\\n)")]
    private static partial Regex Key();

    /// <summary>Matches comments, logs and exceptions, whose texts players never see.</summary>
    [GeneratedRegex(@"^\s*//|\bLog\.|\bthrow\b|Exception\(")]
    private static partial Regex SkippedLine();

    [GeneratedRegex(@"\s// .*$")]
    private static partial Regex TrailingComment();
}
