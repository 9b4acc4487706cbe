/*
 * Checks how Lettering breaks text into lines, finds glyphs and reuses shaped text. The language
 * is static state that influences shaping, so tests set it before they shape, and it returns to
 * English after each test.
 */
namespace Engine.Tests.Paint;

public class LetteringTests
{
    [TearDown]
    public void Reset() => Lettering.Language = "en";

    [TestCase("one two three", 7, "one two|three", TestName = "at spaces")]
    [TestCase("one\n\ntwo", 20, "one||two", TestName = "at line ends")]
    [TestCase("Dampf\u00ADschiff", 7, "Dampf-|schiff", TestName = "at soft hyphens, which then show")]
    [TestCase("あいう。え", 3, "あい|う。え", TestName = "between Japanese signs, but not before a full stop")]
    [TestCase("등불 지기", 3, "등불|지기", TestName = "Korean at spaces only")]
    [TestCase("Unbreakable", 3, "Unbreakable", TestName = "never inside a word")]
    public void Wraps(string text, int signs, string lines)
    {
        // Japanese and Korean signs are as wide as the text is high, 20. The extra half per sign
        // gives 61.5 for three, too little for a fourth. Other texts are measured in widths of n.
        var width = text[0] > 0x2000 ? signs * 20.5f : Lettering.Measure(new string('n', signs), new(20));
        Assert.That(string.Join('|', Lettering.Breaks(text, width, new(20)).Select(line => Lettering.Ended(text[line]))), Is.EqualTo(lines));
    }

    [TestCase("en", "Laternenträger, Светоносцы")]
    [TestCase("ja", "灯守たち")]
    [TestCase("ko", "등불지기")]
    [TestCase("zh-CN", "灯塔")]
    [TestCase("zh-TW", "燈塔 ABก")]
    public void Every_language_has_its_letters(string language, string text)
    {
        Lettering.Language = language;
        var glyphs = Lettering.Shape(text, TextStyle.Body).Runs.SelectMany(run => run.Glyphs);
        Assert.That(glyphs, Has.None.EqualTo((ushort)0)); // 0 is the empty box of a missing character
    }

    [Test]
    public void The_same_text_is_shaped_once()
    {
        var first = Lettering.Shape("once", TextStyle.Body);
        // Joining at run time makes a new string object, so the cache must compare contents.
        Assert.That(Lettering.Shape("on" + "ce".ToLower(), TextStyle.Body), Is.SameAs(first));
        Lettering.Language = "ja";
        Assert.That(Lettering.Shape("once", TextStyle.Body), Is.Not.SameAs(first));
    }
}
