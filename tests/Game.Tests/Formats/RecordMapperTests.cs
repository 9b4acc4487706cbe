/*
 * Checks that RecordMapper.To copies fields by name into a new object of another class, and throws
 * if a field doesn't fit. Row and Twin differ in the type of Extra, a long in one and a string in
 * the other, so copying works only when that field is left out.
 */
namespace Game.Tests;

public class RecordMapperTests
{
    public class Row
    {
        public int ID = 1;
        public int[] Counts = [1, 2];
        public long Extra = 3;
    }

    public class Twin
    {
        public int ID;
        public int[] Counts = [];
        public string Extra = "own";
    }

    [Test]
    public void Copies_fields_by_name_and_clones_arrays()
    {
        var row = new Row();
        var twin = RecordMapper.To<Twin>(row, without: nameof(Twin.Extra));
        row.Counts[0] = 9; // doesn't change the copy
        Assert.That((twin.ID, twin.Counts[0], twin.Extra), Is.EqualTo((1, 1, "own")));
        // Must throw even though the same two classes were mapped just before.
        Assert.That(() => RecordMapper.To<Twin>(row), Throws.InvalidOperationException, "a field is left out only in the call that says so");
    }

    [Test]
    public void A_field_of_another_type_throws() => Assert.That(() => RecordMapper.To<Row>(new Twin()), Throws.InvalidOperationException.With.Message.Contains("Extra"));
}
