/*
 * Pins down the JSON format that Json writes and reads, with small records that cover its special
 * cases. Whole holds the kinds of fields that are written and those that are skipped, while Part
 * adds inheritance and the two steps that run before writing and after reading. The tests compare
 * exact texts, so a change in the order of fields or in the treatment of null shows up here.
 */
using System.Text.Json;

namespace Engine.Tests;

public class JsonTests
{
    /// <summary>
    /// Its fields are written before those of Part, each class in the order of declaration. "Zeta"
    /// before "Alpha" shows that nothing is sorted.
    /// </summary>
    public class Base
    {
        public int Zeta = 3;
        public string? Name;
    }

    public class Part : Base, IJsonSteps
    {
        public long Alpha;
        public DateTime Day; // isn't written: DayText holds it
        public string DayText = "";

        public void BeforeWrite() => DayText = $"{Day:yyyy-MM-dd}";

        /// <summary>
        /// Parse throws on an empty text, so the records in the texts below carry a DayText.
        /// </summary>
        public void AfterRead() => Day = DateTime.Parse(DayText);
    }

    public class Whole
    {
        // Not written: constants and static fields.
        public const int Number = 1;
        public static int Shared = 2;

        public bool Flag;
        public float Rate = 0.5f;
        public Part? One;
        public Part?[]? Many;
        public int[]? Numbers;

        // Not written: fields of these types, and properties.
        public int[][]? Grid;
        public List<int> List = [4];
        public Dictionary<string, int> Words = [];
        public int Counted => 5;
    }

    /// <summary>
    /// What a missing Part is written as: a new one with its defaults, its null text as "" and its
    /// day as the first that DateTime knows.
    /// </summary>
    const string EmptyPart = """{"Zeta":3,"Name":"","Alpha":0,"DayText":"0001-01-01"}""";

    [Test]
    public void Writes_every_plain_field_in_order_and_null_as_an_empty_value() => Assert.Multiple(() =>
    {
        Assert.That(Json.Write(new Whole()), Is.EqualTo($$"""{"Flag":false,"Rate":0.5,"One":{{EmptyPart}},"Many":[],"Numbers":[]}"""));
        // Only the quotation mark is escaped; "ü", "<" and ">" are written as they are.
        Whole whole = new() { Many = [null, new() { Name = "Tür <\">", Day = new(2026, 2, 3) }] };
        Assert.That(Json.Write(whole), Does.Contain($$"""[{{EmptyPart}},{"Zeta":3,"Name":"Tür <\">","Alpha":0,"DayText":"2026-02-03"}]"""));
    });

    [Test]
    public void WriteWithoutDefaults_omits_default_values()
    {
        // A value is left out if it equals what a new object has, not if it is zero. Zeta = 0 is
        // written because its default is 3, while Rate is left out at 0.5.
        Whole whole = new() { Flag = true, One = new() { Zeta = 0, Day = new(2026, 2, 3) }, Numbers = [0] };
        Assert.That(Json.WriteWithoutDefaults(whole), Is.EqualTo("""{"Flag":true,"One":{"Zeta":0,"DayText":"2026-02-03"},"Numbers":[0]}"""));
    }

    [Test]
    public void Missing_fields_keep_their_defaults()
    {
        // Holds a name in the wrong case, an unknown field with nested content, and null both for
        // fields that can hold it and for those that can't, such as Flag and Zeta.
        var read = Json.Read<Whole>("""
            {
                "rate": 9, "New": { "a": [1] }, "Numbers": null, "Flag": null,
                "Many": [{ "DayText": "2026-02-03", "Name": null, "Zeta": 7 }, { "Zeta": null, "DayText": "2026-02-03" }, null]
            }
            """);
        Assert.Multiple(() =>
        {
            Assert.That(read.Rate, Is.EqualTo(0.5f), "a name in another case is another name");
            Assert.That(read.One, Is.Null);
            Assert.That(read.Numbers, Is.Null);
            Assert.That(read.Many![0]!.Day, Is.EqualTo(new DateTime(2026, 2, 3)));
            Assert.That(read.Many[0]!.Zeta, Is.EqualTo(7));
            Assert.That(read.Many[1]!.Zeta, Is.EqualTo(3));
            Assert.That(read.Many[2]!.Zeta, Is.EqualTo(3), "null in an array is read as a record with default values");
        });
    }

    /// <summary>
    /// Besides broken texts, a value of the wrong type and a number above the largest int
    /// (2147483647) are refused.
    /// </summary>
    [TestCase("")]
    [TestCase("<html>")]
    [TestCase("null")]
    [TestCase("""{"Flag":true""")]
    [TestCase("""{"Numbers":[1,"x"]}""")]
    [TestCase("""{"Numbers":[9999999999]}""")]
    public void Refuses_invalid_texts(string text) => Assert.That(() => Json.Read<Whole>(text), Throws.InstanceOf<JsonException>());
}
