/*
 * Checks with the real content that the game's own reader returns each text in a language, and
 * that the chat filter leaves harmless sentences alone.
 */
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
            // The sheets write a line break as a backslash and an n, which the reader turns into a
            // real one, so the expected text is converted too.
            foreach (var (key, text) in GameTexts.Of(language))
                Assert.That(LocalizationText.GetText(key), Is.EqualTo(text.Replace("\\n", "\n")), key);
        });
    }

    [TestCase("Bare fem minutter til", TestName = "minutes in Danish and Norwegian")]
    [TestCase("Deze held is nutteloos.", TestName = "useless in Dutch")]
    [TestCase("Communique ta réponse.", TestName = "to tell in French")]
    [TestCase("Ослаблять и истреблять врагов", TestName = "to weaken and to wipe out in Russian")]
    public void The_chat_hides_no_everyday_words(string text)
    {
        BanWordFilter filter = new();
        filter.CreateContent(GameTexts.BannedWords());
        // A word that is hidden by mistake would change the sentence.
        Assert.That(filter.Filter(text), Is.EqualTo(text));
    }
}
