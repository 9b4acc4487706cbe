namespace Game.Tests.Modes;

class OwnPlaceTests
{
    [TestCase(-1, 0, "-")]
    [TestCase(57, 1000, "57")]
    [TestCase(100, 1000, "100")]
    [TestCase(101, 1000, "11%")] // rounded up, so that the share never looks better than it is
    [TestCase(150, 1000, "15%")]
    [TestCase(1000, 1000, "100%")]
    [TestCase(150, 0, "-")] // the reply of an older server
    public void A_rank_beyond_the_last_counted_one_is_shown_as_a_percentage(int rank, int players, string text)
        => Assert.That(new OwnPlace(rank, players, LastExact: 100).ToString(), Is.EqualTo(text));
}
