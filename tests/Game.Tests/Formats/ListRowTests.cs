namespace Game.Tests;

public class ListRowTests
{
    static rCharPartyData Party(int index, int stars = 5, int grade = 5, int rebirths = 0, bool deployed = false)
        => new(index, "", 0, 0, "", stars, grade, rebirths, deployed);

    static rSpCharData SpecialParty(int index, int stars = 5, int grade = 5, int rebirths = 0, bool deployed = false, bool fallen = false)
        => new(index, "", 0, 0, "", stars, grade, rebirths, 1, deployed, fallen);

    [Test]
    public void Heroes_are_sorted_by_deployment_before_stars_and_grade()
    {
        Assert.That(Party(7, stars: 6, grade: 6, rebirths: 999_999, deployed: true).SortOrder, Is.EqualTo(7));
        Assert.That(
            new[] { Party(5, grade: 3), Party(4), Party(3, grade: 3, rebirths: 10), Party(2, stars: 6), Party(1, stars: 1, deployed: true) }
                .OrderBy(row => row.SortOrder).Select(row => row.CharIndex),
            Is.EqualTo(new[] { 1, 2, 3, 4, 5 }));
        Assert.That(
            new[] { SpecialParty(5, stars: 6, deployed: true, fallen: true), SpecialParty(4, grade: 3, rebirths: 10), SpecialParty(3), SpecialParty(2, stars: 6), SpecialParty(1, deployed: true) }
                .OrderBy(row => row.SortOrder).Select(row => row.CharIndex),
            Is.EqualTo(new[] { 1, 2, 3, 4, 5 }));
    }

    [TestCase(9, Global.IHAVE_LOCK, 10_000_005, TestName = "open")]
    [TestCase(10, Global.IHAVE_LOCK, 5, TestName = "target met")]
    [TestCase(0, Global.IHAVE_GET, 5, TestName = "to be claimed")]
    [TestCase(10, Global.IHAVE_HAVE, 20_000_005, TestName = "claimed")]
    public void Trophies_to_claim_come_first(int value, int have, int order)
    {
        var row = new rCharAchData(0, "", "", sortOrder: 5, condType: 0, condValue: 10, 0, 0, 0, 0);
        row.ChangeValue(value, have);
        Assert.That(row.RealSortOrder, Is.EqualTo(order));
    }
}
