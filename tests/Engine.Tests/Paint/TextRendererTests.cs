/*
 * Checks line breaking, the order of right-to-left text, the caret and the choice of glyphs. The
 * wrapping tests derive a line width from a number of letters, let SplitLines return ranges of the
 * text and join the lines with | for comparison. The right-to-left test rebuilds by hand what a
 * reader would see from the parts that ReadingOrder returns. The language is static and decides
 * which glyphs are used, so it is set back after each test.
 */
namespace Engine.Tests.Paint;

public class TextRendererTests
{
    static readonly TextStyle Style = new(20);

    /// <summary>
    /// Without this, a language set by one test would change the shaping in the next.
    /// </summary>
    [TearDown]
    public void ResetLanguage() => TextRenderer.Language = "en";

    /// <param name="letters">How many letters fit on a line.</param>
    /// <param name="lines">The expected lines, separated by |.</param>
    [TestCase("one two three", 7, "one two|three", TestName = "at spaces")]
    [TestCase("one\n\ntwo", 20, "one||two", TestName = "at line ends")]
    [TestCase("Dampf\u00ADschiff", 7, "Dampf-|schiff", TestName = "at soft hyphens, which then show")]
    [TestCase("House-warming T-shirt", 6, "House-|warming|T-shirt", TestName = "behind a hyphen between longer parts")]
    [TestCase("rise for 60 min.", 10, "rise for|60 min.", TestName = "not between a number and its unit")]
    [TestCase("ini game-mu", 9, "ini|game-mu", TestName = "not before a short ending")]
    [TestCase("あいう。え", 3, "あい|う。え", TestName = "between Japanese signs, but not before a full stop")]
    [TestCase("おつかいゴールド", 7, "おつかい|ゴールド", TestName = "a Japanese caption where a word begins")]
    [TestCase("ステージ飛ばし", 6, "ステージ|飛ばし", TestName = "no Japanese ending stands alone")]
    [TestCase("下面这些来得更勤。", 7, "下面这些来得|更勤。", TestName = "no last sign of a Chinese sentence stands alone")]
    [TestCase("あいう　えお", 3, "あいう|えお", TestName = "no Japanese line begins with a blank")]
    [TestCase("등불 지기", 3, "등불|지기", TestName = "Korean at spaces only")]
    [TestCase("ไม่ได้ไปทะเล", 1, "ไม่|ได้|ไปทะเล", TestName = "Thai where a syllable surely begins")]
    [TestCase("Unbreakable", 3, "Unbreakable", TestName = "never inside a word")]
    public void Wraps_lines_at_allowed_places(string text, int letters, string lines)
    {
        // The first letter decides for the whole text. Thai lies below this limit and is measured
        // in widths of n, like Latin.
        var isEastAsian = text[0] > 0x2000; // each of these letters is as wide as the text is high
        // In "下面这些来得更勤。" seven of nine signs would fit, but then 勤 would be left with just the
        // full stop. So 更 moves down too, and the first line keeps six. A word without an allowed
        // break may be wider than the line.
        var width = isEastAsian ? letters * Style.Size : TextRenderer.Measure(new string('n', letters), Style);
        // ShownLine turns a range of the text into what is displayed: a soft hyphen at the end
        // becomes a visible one, and blanks at the break disappear.
        var wrapped = TextRenderer.SplitLines(text, width, Style).Select(line => TextRenderer.ShownLine(text[line]));
        Assert.That(string.Join('|', wrapped), Is.EqualTo(lines));
    }

    [TestCase("nnnnn n", "nnn|nn |n", TestName = "a word that is wider than the line")]
    [TestCase("กะเก", "กะ|เก", TestName = "no Thai vowel is separated from its letter")]
    public void Breaks_long_words_at_allowed_places(string text, string lines)
    {
        // The first three letters fit with a small margin, a fourth doesn't. In "กะเก" that would
        // allow a break after เ, but this vowel is written before its consonant ก, so both move to
        // the next line.
        var width = TextRenderer.Measure(text[..3], Style) * 1.1f;
        // Takes the ranges as they are, without ShownLine, so the blank at the end of "nn "
        // remains.
        var wrapped = TextRenderer.SplitLines(text, width, Style, breaksWords: true).Select(line => text[line]);
        Assert.That(string.Join('|', wrapped), Is.EqualTo(lines));
    }

    /// <summary>Capitals stand for Hebrew letters. With real ones, editors would reverse the lines here too.</summary>
    [TestCase("ABC DEF", "FED CBA", TestName = "words follow each other to the left")]
    [TestCase("ABC 1,300 DEF 50% G!", "!G 50% FED 1,300 CBA", TestName = "numbers keep their direction")]
    [TestCase("ABC de 12 fg HI", "IH de 12 fg CBA", TestName = "words of other scripts keep their direction")]
    [TestCase("ab CD EF gh", "ab FE DC gh", TestName = "right to left words between others")]
    [TestCase("ab CD 12:30 EF!", "ab FE 12:30 DC!", TestName = "right to left words with numbers between others")]
    [TestCase("12 AB", "BA 12", TestName = "the first letter decides, not the first number")]
    public void Reorders_right_to_left_text(string text, string shown)
    {
        // Replaces each capital by one letter counted from א, so A becomes א and B becomes ב. One
        // char stays one char, and an index means the same place in both strings.
        var hebrew = string.Concat(text.Select(letter => char.IsAsciiLetterUpper(letter) ? (char)(letter - 'A' + 'א') : letter));
        var letters = "";
        // The parts come in the order in which they are seen from left to right, not in that of
        // the text. For "12 AB" the Hebrew word comes first and is reversed to BA, and 12 follows
        // as written.
        foreach (var part in ReadingOrder.PartsOf(hebrew))
        {
            // Cuts the part from the readable text, with the indices found in the Hebrew one.
            var written = text[part.Start..part.End];
            letters += part.IsLeftwards ? string.Concat(written.Reverse()) : written;
        }
        Assert.That(letters, Is.EqualTo(shown));
    }

    /// <summary>
    /// Caret 3 stands behind the last of three letters. As the text runs to the left, that is at x
    /// = 0, where a left-to-right text would have its beginning.
    /// </summary>
    [Test]
    public void The_caret_of_a_right_to_left_text_is_at_its_left_end()
        => Assert.That(TextRenderer.CaretAt("אבג", caret: 3, Style), Is.Zero);

    [TestCase("en", "Laternenträger, Светоносцы")]
    [TestCase("ja", "灯守たち")]
    [TestCase("ko", "등불지기")]
    [TestCase("zh-CN", "灯塔")]
    [TestCase("zh-TW", "燈塔 ABก")]
    [TestCase("en", "الْعَرَبِيَّةُ ภาษาไทย שלום")]
    public void Fonts_have_glyphs_for_every_language(string language, string text)
    {
        TextRenderer.Language = language;
        // One text can mix scripts, such as Arabic, Thai and Hebrew, so the glyphs of all its runs
        // are checked.
        var glyphs = TextRenderer.Shape(text, TextStyle.Body).Runs.SelectMany(run => run.Glyphs);
        Assert.That(glyphs, Has.None.EqualTo((ushort)0)); // 0 is the empty box of a missing character
    }

    [Test]
    public void The_same_text_is_shaped_once()
    {
        var first = TextRenderer.Shape("once", TextStyle.Body);
        var equalText = new string("once"); // another object
        Assert.That(TextRenderer.Shape(equalText, TextStyle.Body), Is.SameAs(first));
        TextRenderer.Language = "ja";
        Assert.That(TextRenderer.Shape("once", TextStyle.Body), Is.Not.SameAs(first), "each language has its own glyphs");
    }
}
