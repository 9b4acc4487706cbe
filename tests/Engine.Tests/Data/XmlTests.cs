using System.Xml;

namespace Engine.Tests;

public class XmlTests
{
    [TestCase("<?xml version=\"1.0\"?>\n<!-- rows -->\n<Root>\n  <!-- one -->\n  <Row id=\"1\"/>\n  <Row>two &amp; <![CDATA[<3>]]></Row>\n</Root>", TestName = "declaration, comments, blanks")]
    [TestCase("\uFEFF<Root><Row id='1'></Row><Row>two &amp; &lt;3&gt;</Row></Root>", TestName = "byte order mark, no declaration")]
    public void Declarations_and_comments_dont_shift_rows(string text)
    {
        var root = Xml.Read(text);
        Assert.That(root.Elements().Select(row => (row.Name.LocalName, row.Value, row.Attribute("id")?.Value)), Is.EqualTo(new[] { ("Row", "", "1"), ("Row", "two & <3>", null) }));
    }

    [TestCase("<!DOCTYPE r [<!ENTITY a \"aaaa\">]><r>&a;</r>", TestName = "document type")]
    [TestCase("<r>&outside;</r>", TestName = "unknown entity")]
    [TestCase("<r><row></r>", TestName = "not closed")]
    [TestCase("<r><row>", TestName = "cut")]
    [TestCase("Not found", TestName = "no XML")]
    [TestCase("", TestName = "empty")]
    public void Refuses_invalid_texts(string text) => Assert.That(() => Xml.Read(text), Throws.TypeOf<XmlException>());

    [Test, CancelAfter(5000)]
    public void A_text_in_many_CDATA_pieces_is_read_quickly(CancellationToken late)
    {
        var text = Xml.Read($"<r>{string.Concat(Enumerable.Repeat("<![CDATA[lamp]]>", 100_000))}</r>").Value;
        Assert.That((text.Length, late.IsCancellationRequested), Is.EqualTo((400_000, false)));
    }

    /// <summary>The time for an element grows with its depth, so a million nested ones would never end.</summary>
    [Test]
    public void Refuses_deep_texts()
        => Assert.That(() => Xml.Read(string.Concat(Enumerable.Repeat("<r>", 1000).Concat(Enumerable.Repeat("</r>", 1000)))), Throws.TypeOf<XmlException>());

    [Test]
    public void Refuses_too_long_texts() => Assert.That(() => Xml.Read("<r/>".PadRight(32_000_001)), Throws.TypeOf<XmlException>());
}
