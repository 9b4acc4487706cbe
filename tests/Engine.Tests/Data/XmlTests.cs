/*
 * Checks which texts Xml.Read turns into elements and which it refuses with an XmlException. Short
 * texts cover the syntax. Generated, well-formed ones cover the limits of depth and length, and
 * the time for a text in many pieces.
 */
using System.Xml;

namespace Engine.Tests;

public class XmlTests
{
    [TestCase("<?xml version=\"1.0\"?>\n<!-- rows -->\n<Root>\n  <!-- one -->\n  <Row id=\"1\"/>\n  <Row>two &amp; <![CDATA[<3>]]></Row>\n</Root>", TestName = "declaration, comments, blanks")]
    [TestCase("\uFEFF<Root><Row id='1'></Row><Row>two &amp; &lt;3&gt;</Row></Root>", TestName = "byte order mark, no declaration")]
    public void Declarations_and_comments_dont_shift_rows(string text)
    {
        var root = Xml.Read(text);
        // Value joins the text and CDATA pieces of a row, so "two & " and "<3>" come out as one
        // string; a missing id gives null, not an empty string.
        var rows = root.Elements().Select(row => (row.Name.LocalName, row.Value, row.Attribute("id")?.Value));
        Assert.That(rows, Is.EqualTo(new[] { ("Row", "", "1"), ("Row", "two & <3>", null) }));
    }

    [TestCase("<!DOCTYPE r [<!ENTITY a \"aaaa\">]><r>&a;</r>", TestName = "document type")]
    [TestCase("<r>&outside;</r>", TestName = "unknown entity")]
    [TestCase("<r><row></r>", TestName = "not closed")]
    [TestCase("<r><row>", TestName = "cut")]
    [TestCase("Not found", TestName = "no XML")]
    [TestCase("", TestName = "empty")]
    public void Refuses_invalid_texts(string text) => Assert.That(() => Xml.Read(text), Throws.TypeOf<XmlException>());

    [Test, CancelAfter(60_000)]
    public void A_text_in_many_CDATA_pieces_is_read_quickly(CancellationToken timeout)
    {
        var pieces = string.Concat(Enumerable.Repeat("<![CDATA[lamp]]>", 500_000));
        Assert.That(Xml.Read($"<r>{pieces}</r>").Value, Has.Length.EqualTo(2_000_000));
        // The token only signals that the minute is over and Xml.Read doesn't get it, so a slow
        // read runs to its end and fails here.
        Assert.That(timeout.IsCancellationRequested, Is.False);
    }

    /// <summary>The time for an element grows with its depth, so a million nested ones would never end.</summary>
    [Test]
    public void Refuses_deep_texts()
    {
        var opening = string.Concat(Enumerable.Repeat("<r>", 1000));
        var closing = string.Concat(Enumerable.Repeat("</r>", 1000));
        Assert.That(() => Xml.Read(opening + closing), Throws.TypeOf<XmlException>());
    }

    /// <summary>
    /// Spaces after the root element are valid XML, so this text is refused for its length alone.
    /// </summary>
    [Test]
    public void Refuses_texts_of_more_than_32_million_characters()
        => Assert.That(() => Xml.Read("<r/>".PadRight(32_000_001)), Throws.TypeOf<XmlException>());
}
