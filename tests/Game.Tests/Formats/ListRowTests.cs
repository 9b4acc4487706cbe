/*
 * Checks the sort keys of heroes in dungeons, of heroes in the Archive and of trophies, where the
 * lowest key comes first. DungeonRow and ArchiveRow make the same average hero unless told
 * otherwise, so each row in a test names only what sets it apart.
 */
namespace Game.Tests;

public class ListRowTests
{
    static rCharPartyData DungeonRow(int index, int stars = 5, int grade = 5, int rebirths = 0, bool isInParty = false)
        => new(index, name: "", atype: 0, ptype: 0, path: "", stars, grade, rebirths, isInParty);

    static rSpCharData ArchiveRow(int index, int stars = 5, int grade = 5, int rebirths = 0, bool isInParty = false, bool hasFallen = false)
        => new(index, name: "", atype: 0, ptype: 0, path: "", stars, grade, rebirths, hp: 1, isInParty, hasFallen);

    /// <summary>
    /// OrderBy keeps the order of rows with equal keys. The tests pass their rows from last to
    /// first, so keys that don't differ fail them.
    /// </summary>
    static IEnumerable<int> SortedIndexes(params PartyRow[] rows) => rows.OrderBy(row => row.SortOrder).Select(row => row.CharIndex);

    [Test]
    public void Members_of_a_dungeons_party_come_before_heroes_with_more_stars()
    {
        Assert.That(DungeonRow(7, stars: 6, grade: 6, rebirths: 999_999, isInParty: true).SortOrder, Is.EqualTo(7), "all other parts of the sort key are 0 for the best hero");
        // Hero 3 comes before hero 4 despite a lower grade, so rebirths weigh more than the grade
        // here.
        Assert.That(SortedIndexes(
            DungeonRow(5, grade: 3),
            DungeonRow(4),
            DungeonRow(3, grade: 3, rebirths: 10),
            DungeonRow(2, stars: 6),
            DungeonRow(1, stars: 1, isInParty: true)), Is.EqualTo(new[] { 1, 2, 3, 4, 5 }));
    }

    /// <summary>
    /// Unlike in dungeons, the grade weighs more than rebirths: hero 3 comes before hero 4, who has
    /// ten rebirths but a lower grade. Having fallen outweighs even six stars and a place in the
    /// party.
    /// </summary>
    [Test]
    public void Fallen_heroes_of_the_Archive_come_last()
        => Assert.That(SortedIndexes(
            ArchiveRow(5, stars: 6, isInParty: true, hasFallen: true),
            ArchiveRow(4, grade: 3, rebirths: 10),
            ArchiveRow(3),
            ArchiveRow(2, stars: 6),
            ArchiveRow(1, isInParty: true)), Is.EqualTo(new[] { 1, 2, 3, 4, 5 }));

    /// <param name="value">How far the player has come. The trophy needs 10.</param>
    /// <param name="order">The trophy's own order, 5, and ten millions for each group that comes before.</param>
    [TestCase(9, Global.IHAVE_LOCK, 10_000_005, TestName = "target not met")]
    [TestCase(10, Global.IHAVE_LOCK, 5, TestName = "target met")]
    [TestCase(0, Global.IHAVE_GET, 5, TestName = "to be claimed")]
    [TestCase(10, Global.IHAVE_HAVE, 20_000_005, TestName = "claimed")]
    public void Trophies_to_claim_come_first(int value, int state, int order)
    {
        rCharAchData row = new(achIndex: 0, name: "", desc: "", sortOrder: 5, condType: 0, condValue: 10, rewCnt1: 0, rewType2: 0, subType2: 0, rewCnt2: 0);
        // The state can outweigh the value: with IHAVE_GET the trophy comes first even at 0 of 10.
        row.ChangeValue(value, state);
        Assert.That(row.RealSortOrder, Is.EqualTo(order));
    }
}
