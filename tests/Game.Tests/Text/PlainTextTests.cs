using System.Text.RegularExpressions;

namespace Game.Tests.Text;

public partial class PlainTextTests
{
    /// <summary>Sentences that are the same in every language, and what services answer.</summary>
    static readonly string[] Fixed =
    [
        "Failed to connect server. Please restart the game.",
        "You have to restart the game.\\nAre you sure to change the language?",
        "Linking ID was canceled.",
        "The request for a sign-in token was canceled.",
        "This credential is already associated with a different user account",
        "An account already exists with the same email address",
    ];

    /// <summary>A sentence in the code is English for every player: it belongs into the sheets. Only logs and errors, which nobody is shown, may have their own.</summary>
    [Test]
    public void No_screen_says_what_is_not_in_the_sheets()
    {
        var home = new DirectoryInfo(TestContext.CurrentContext.TestDirectory);
        while (!File.Exists(Path.Combine(home.FullName, "Lunavere.slnx")))
            home = home.Parent!;
        var files = Directory.GetFiles(Path.Combine(home.FullName, "src", "Game"), "*.cs", SearchOption.AllDirectories).Where(file => !Unread().IsMatch(file));
        var said = files.SelectMany(File.ReadLines).Where(line => !Unseen().IsMatch(line)).SelectMany(line => Sentence().Matches(line)).Select(match => match.Groups[1].Value);
        Assert.That(said.Distinct(), Is.EquivalentTo(Fixed));
    }

    /// <summary>Samples for pictures, and what speaks with the database.</summary>
    [GeneratedRegex(@"Shots|Samples|ConnectDB|[\\/]obj[\\/]")]
    private static partial Regex Unread();

    /// <summary>Three words, the first with a capital.</summary>
    [GeneratedRegex("\"(\\p{Lu}[\\p{L}']*,?(?: [\\p{L}']+,?){2}[^\"]*)\"")]
    private static partial Regex Sentence();

    [GeneratedRegex(@"^\s*//|\bLog\.|\bthrow\b|Exception\(")]
    private static partial Regex Unseen();
}
