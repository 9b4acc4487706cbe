using Content.Texts;
using Game;

namespace Content.Tests;

public class TextTests
{
    /// <summary>The game's reader must find a text for every key. These are the languages of the table's first and last column.</summary>
    [TestCase("EN")]
    [TestCase("IN")]
    public void LocalizationText_reads_every_text(string language)
    {
        LocalizationText.CreateContent(GameTexts.ToXml());
        LocalizationText.SetLanguage(language);
        Assert.Multiple(() =>
        {
            Assert.That(LocalizationText.Language, Is.EqualTo(language));
            foreach (var (key, text) in GameTexts.Of(language))
                Assert.That(LocalizationText.GetText(key), Is.EqualTo(text.Replace("\\n", "\n")), key);
        });
    }
}
