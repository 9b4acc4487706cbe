/*
 * Builds the XML list of banned words from a short text, one W element per word, and compares the
 * filtered text. Each hidden UTF-16 character becomes one asterisk. The Empty element and the line
 * breaks between the rows must not count as words.
 */
namespace Game.Tests.Social;

public class BanWordTests
{
    [TestCase("ab abc", "abcd", "***d", TestName = "the longest word is hidden")]
    [TestCase("abc", "abd ab", "abd ab", TestName = "the mere beginning of a banned word stays readable")]
    [TestCase("ab bc", "abc", "**c", TestName = "words don't overlap")]
    [TestCase("Bad", "BAD words, Badge, aBaD", "*** words, ***ge, a***", TestName = "case doesn't matter, and stays")]
    [TestCase("😈", "a😈İ", "a**İ", TestName = "an emoji counts as two characters")]
    [TestCase("", "abc", "abc", TestName = "an empty list")]
    public void Words_are_hidden(string words, string text, string expected)
    {
        BanWordFilter filter = new();
        var rows = string.Concat(words.Split(' ').Select(word => $"<W>{word}</W>"));
        filter.CreateContent($"<?xml version='1.0'?>\n<Words>\n <Empty/>{rows}</Words>");
        Assert.That(filter.Filter(text), Is.EqualTo(expected));
    }
}
