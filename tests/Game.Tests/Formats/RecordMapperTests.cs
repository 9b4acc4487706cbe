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
    public void Takes_the_same_names_but_not_the_same_arrays()
    {
        var row = new Row();
        var twin = RecordMapper.To<Twin>(row, without: nameof(Twin.Extra));
        row.Counts[0] = 9;
        Assert.That((twin.ID, twin.Counts[0], twin.Extra), Is.EqualTo((1, 1, "own")));
        Assert.That(() => RecordMapper.To<Twin>(row), Throws.InvalidOperationException, "what was left out once isn't so for ever");
    }

    [Test]
    public void Told_fields_only() => Assert.That(() => RecordMapper.To<Row>(new Twin()), Throws.InvalidOperationException.With.Message.Contains("Extra"));
}
