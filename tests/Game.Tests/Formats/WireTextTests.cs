/*
 * Checks how Json carries large numbers and dates as text, using a small record made for this
 * purpose. One test compares the exact JSON and the values read from it; the others read texts
 * with missing or malformed values.
 */
using System.Text.Json;
using Engine;

namespace Game.Tests;

public class WireTextTests
{
    /// <summary>
    /// A value belongs to the text field with its name after an underscore, as Price to _Price. The
    /// name serverTime doesn't follow this, so TextOf makes the link.
    /// </summary>
    public class Deal : IWireText
    {
        public int ID;
        public BigInteger? Owned;
        public BigInteger Price = 50;
        public BigInteger[] Steps = [];
        public DateTime EndAt;
        public DateTime Now;
        public BigInteger Kept = 0; // isn't sent, as no text field belongs to it
        public string _Owned = "", _Price = "", _EndAt = "";
        [TextOf(nameof(Now))] public string serverTime = "";
        public string[] _Steps = [];
    }

    [Test]
    public void Values_are_sent_in_their_text_fields()
    {
        var text = Json.Write(new Deal { Price = new("-123456789012345678901234567890"), Steps = [1, 2], EndAt = new(2026, 2, 3, 4, 5, 6), Kept = 7 });
        var read = Json.Read<Deal>(text);
        Assert.Multiple(() =>
        {
            Assert.That(text, Is.EqualTo("""
                {"ID":0,"_Owned":"","_Price":"-123456789012345678901234567890","_EndAt":"2026-02-03 04:05:06","serverTime":"0001-01-01 00:00:00","_Steps":["1","2"]}
                """));
            Assert.That(read.Owned, Is.Null);
            Assert.That(read.Price.ToString(), Is.EqualTo("-123456789012345678901234567890"));
            Assert.That(read.Steps, Is.EqualTo(new BigInteger[] { 1, 2 }));
            Assert.That(read.EndAt, Is.EqualTo(new DateTime(2026, 2, 3, 4, 5, 6)));
            Assert.That(read.Now, Is.EqualTo(default(DateTime)));
        });
    }

    [TestCase("""{}""")]
    [TestCase("""{"_Price":"","_EndAt":""}""")]
    [TestCase("""{"_EndAt":"0000-00-00 00:00:00"}""")]
    public void A_missing_text_keeps_the_default(string text)
    {
        // Price starts at 50, so a result of 50 proves that the initial value was kept and not
        // replaced by 0.
        var read = Json.Read<Deal>(text);
        Assert.That((read.Price, read.EndAt), Is.EqualTo(((BigInteger)50, default(DateTime))));
    }

    /// <summary>
    /// An empty text is accepted for _Price but not as an array item. A date needs its time, and 30
    /// February doesn't exist.
    /// </summary>
    [TestCase("""{"_Price":"12x"}""")]
    [TestCase("""{"_Steps":["1",""]}""")]
    [TestCase("""{"_EndAt":"2026-02-03"}""")]
    [TestCase("""{"_EndAt":"2026-02-30 00:00:00"}""")]
    public void A_broken_text_throws(string text) => Assert.That(() => Json.Read<Deal>(text), Throws.InstanceOf<JsonException>());
}
