using Engine;

namespace Game.Tests.Items;

public class BoxTests
{
    /// <summary>
    /// The chances of the roles and of the slots. Not static: static fields would be read only by <see cref="Restore"/>, when a test has already
    /// changed the values.
    /// </summary>
    readonly int[] roleChances = DataMgr.constData.arIEBoxProbPos, slotChances = DataMgr.constData.arIEBoxProbPart;

    [SetUp]
    public void Seed() => GameRandom.Seed(1);

    [TearDown]
    public void Restore() => (DataMgr.constData.arIEBoxProbPos, DataMgr.constData.arIEBoxProbPart) = (roleChances, slotChances);

    /// <param name="pieces">What boxes of this kind contain: three roles with five slots each, counted from 0.</param>
    [TestCase(Global.EBoxAll, new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14 })]
    [TestCase(Global.EBoxDeal, new[] { 5, 6, 7, 8, 9 })]
    [TestCase(Global.EBoxWeapon, new[] { 0, 5, 10 })]
    [TestCase(Global.EBoxEar, new[] { 4, 9, 14 })]
    public void Each_box_holds_one_piece_of_its_kind(int kind, int[] pieces)
    {
        var found = StorageMgr.OpenEquipBox(kind, ieboxcnt: 500, ariget: null);
        Assert.That(found.Sum(), Is.EqualTo(500));
        Assert.That(Enumerable.Range(0, 15).Where(piece => found[piece] > 0), Is.EqualTo(pieces));
        Assert.That(StorageMgr.OpenEquipBox(kind, ieboxcnt: 1, found).Sum(), Is.EqualTo(501), "further boxes add to it");
    }

    [Test]
    public void With_chances_below_100_percent_a_box_can_be_empty()
    {
        DataMgr.constData.arIEBoxProbPos = [500, 0, 0]; // half of the draws find no role
        DataMgr.constData.arIEBoxProbPart = [1000, 0, 0, 0, 0];
        var weapons = StorageMgr.OpenEquipBox(Global.EBoxWeapon, ieboxcnt: 1000, ariget: null);
        Assert.That(weapons[0], Is.EqualTo(weapons.Sum()).And.InRange(420, 580));
        var pieces = StorageMgr.OpenEquipBox(Global.EBoxAll, ieboxcnt: 1000, ariget: null);
        Assert.That(pieces.Take(5), Is.EqualTo(new[] { 500, 250, 125, 62, 31 }).Within(30), "half of the draws find no role, and then the next slot is tried");
    }
}
