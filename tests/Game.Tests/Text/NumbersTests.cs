/*
 * Checks that numbers shown to players use the separators of the chosen language, while numbers
 * meant for sending keep a fixed format. SetLanguage selects a language and loads a table with one
 * pattern for it. Both are static, so English is restored after the last test.
 */
namespace Game.Tests.Text;

public class NumbersTests
{
    [OneTimeTearDown]
    public void RestoreEnglish() => SetLanguage("EN");

    static void SetLanguage(string language)
    {
        LocalizationText.SetLanguage(language);
        // The doubled braces survive interpolation as single ones, so the stored text is the
        // pattern {0:#,0} + {1}.
        LocalizationText.CreateContent($"<T><K><TextKey name=\"price\"><{language}>{{0:#,0}} + {{1}}</{language}></TextKey></K></T>");
    }

    /// <summary>
    /// French and Russian group digits with a no-break space, U+00A0, written as an escape because
    /// it looks like a normal one.
    /// </summary>
    [TestCase("EN", "6,000 + 1.5", "33.2A", "1,234,567", "1,000.5%")]
    [TestCase("JA", "6,000 + 1.5", "33.2A", "1,234,567", "1,000.5%")]
    [TestCase("DE", "6.000 + 1,5", "33,2A", "1.234.567", "1.000,5%")]
    [TestCase("IN", "6.000 + 1,5", "33,2A", "1.234.567", "1.000,5%")]
    [TestCase("FR", "6\u00A0000 + 1,5", "33,2A", "1\u00A0234\u00A0567", "1\u00A0000,5%")]
    [TestCase("RU", "6\u00A0000 + 1,5", "33,2A", "1\u00A0234\u00A0567", "1\u00A0000,5%")]
    public void Shown_numbers_follow_the_language_but_sent_ones_dont(string language, string filled, string withUnit, string allDigits, string share)
    {
        SetLanguage(language);
        BigInteger gold = 33250, coins = 1234567;
        Assert.That(LocalizationText.GetText("price", 6000, 1.5f), Is.EqualTo(filled));
        Assert.That(gold.ToStringFormat(0), Is.EqualTo(withUnit));
        Assert.That(coins.ToStringFormatL(), Is.EqualTo(allDigits));
        Assert.That(Numbers.Text($"{10.005f:#,0.0%}"), Is.EqualTo(share));
        // Plain ToString and interpolation must ignore the language too, not just ToSentFormat.
        Assert.That((gold.ToSentFormat(), gold.ToString(), $"{1.5f}"), Is.EqualTo(("33.2A", "33250", "1.5")));
    }
}
