/*
 * Feeds small tab-separated tables to Records.Of and expects a parsed row or an error that names
 * its place.
 */
using Content.Tables;
using Game;

namespace Content.Tests;

public class RecordsTests
{
    [TestCase("ID\tBaseValueF\n7\t110.5 3", null)]
    [TestCase("# a comment\nID\tName\n7\tok\nseven\tok", "Demo, line 4, ID: \"seven\" is no Int32")]
    [TestCase("ID\tColour\n7\tred", "Demo, line 2: the record has no field Colour")]
    [TestCase("ID\n7\ttoo much", "Demo, line 2: 2 cells for 1 columns")]
    public void An_error_in_a_table_names_its_place(string text, string? fault)
    {
        dSkillData[] Read() => Records.Of<dSkillData>(new("Demo", text));
        if (fault is null)
            Assert.That(Read().Single().BaseValueF, Is.EqualTo(new[] { 110.5f, 3 }));
        else
            Assert.That(Read, Throws.TypeOf<ContentException>().With.Message.StartsWith(fault));
    }
}
