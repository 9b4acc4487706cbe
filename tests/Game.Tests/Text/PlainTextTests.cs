using System.Text.RegularExpressions;

namespace Game.Tests.Text;

public partial class PlainTextTests
{
    /// <summary>What services answer, reasons of failures, what reports hold, names of scenes, and what stands in for a server.</summary>
    static readonly string[] Fixed =
    [
        "This credential is already associated with a different user account",
        "An account already exists with the same email address",
        "GOLD {count}", "DIA {count}", "REIN {count}", "TIME {count}", "EBOX {count}", "{Clock.UtcNow:yyyy-MM-dd HH:mm:ss} UTC, {Global.GetGameVersion()}, {Device.System}\\n{error}\\n",
        "{name} Request Error", "Empty {name}", "{name} Parse Error", "EP{map + 1}-{scene.Scene}", "MainSceneQorin", "Test Mail {number}",
    ];

    /// <summary>A sentence in the code, or a word beside a value, is English for every player: it belongs into the sheets. Only logs and errors, which nobody is shown, may have their own.</summary>
    [Test]
    public void No_screen_says_what_is_not_in_the_sheets()
    {
        var home = new DirectoryInfo(TestContext.CurrentContext.TestDirectory);
        while (!File.Exists(Path.Combine(home.FullName, "Lunavere.slnx")))
            home = home.Parent!;
        var files = Directory.GetFiles(Path.Combine(home.FullName, "src", "Game"), "*.cs", SearchOption.AllDirectories).Where(file => !Unread().IsMatch(file));
        var said = from line in files.SelectMany(File.ReadLines)
                   where !Unseen().IsMatch(line)
                   from match in Sentence().Matches(line).Concat(Counted().Matches(line)).Concat(Shown().Matches(line))
                   select match.Groups[1].Value;
        Assert.That(said.Distinct(), Is.EquivalentTo(Fixed));
    }

    /// <summary>Samples for pictures, and what speaks with the database.</summary>
    [GeneratedRegex(@"Shots|Samples|ConnectDB|[\\/]obj[\\/]")]
    private static partial Regex Unread();

    /// <summary>Three words, the first with a capital.</summary>
    [GeneratedRegex("\"(\\p{Lu}[\\p{L}']*,?(?: [\\p{L}']+,?){2}[^\"]*)\"")]
    private static partial Regex Sentence();

    /// <summary>A word before a value or behind it: "Stage {stage}".</summary>
    [GeneratedRegex(@"\$""((?:[^""]*(?<![\p{L}./_-]))?(?:\p{Lu}\p{L}+ |\p{Lu}{2,})\{[^""]*|[^\p{L}""]*\{[^}""]*\} \p{Lu}\p{L}+[^""]*)""")]
    private static partial Regex Counted();

    /// <summary>A word that a label gets as its text.</summary>
    [GeneratedRegex(@"\b(?:Text|Title) = ""([^""]*\p{L}{2}[^""]*)""")]
    private static partial Regex Shown();

    [GeneratedRegex(@"^\s*//|\bLog\.|\bthrow\b|Exception\(")]
    private static partial Regex Unseen();
}
