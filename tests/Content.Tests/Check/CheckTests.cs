using Content.Check;

namespace Content.Tests;

public class CheckTests
{
    [Test]
    public void TheContentIsSound() => Assert.That(ContentCheck.Faults(), Is.Empty);

    [TestCase("cond_dgcnt", "Clear {0} dungeons")]
    [TestCase("cond_dgcnt", "Clear {0} of {1}", "2 values, the game gives 1")]
    [TestCase("all_ok", "OK {0}", "1 values, the game gives 0")]
    [TestCase("all_cntea", "{0:#,0", "a brace stands alone")]
    [TestCase("all_ok", "", "is empty")]
    public void EnglishTextsFitTheGamesValues(string key, string text, string? fault = null)
        => Assert.That(TextCheck.FaultsOf(key, text), fault is null ? Is.Empty : Has.One.Contains(fault));

    [TestCase("[FFE400]{0:#,0}[-] Gold")]
    [TestCase("Gold", "it has  where English has [-] [FFE400] {0")]
    [TestCase(null, "the text is missing")]
    public void TranslationsKeepPlacesAndColours(string? text, string? fault = null)
    {
        Dictionary<string, string> english = new() { ["gold"] = "[FFE400]{0}[-] gold" }, german = [];
        if (text is not null)
            german["gold"] = text;
        Assert.That(TextCheck.Against(english, "DE", german), fault is null ? Is.Empty : Has.One.Contains(fault));
    }
}
