using Engine;

namespace Game.Tests.Items;

public class BoxTests
{
    // Not static: static fields would be read only by Restore, when a test has already changed the values.
    readonly int[] roles = DataMgr.constData.arIEBoxProbPos, slots = DataMgr.constData.arIEBoxProbPart;

    [SetUp]
    public void Seed() => GameRandom.Seed(1);

    [TearDown]
    public void Restore() => (DataMgr.constData.arIEBoxProbPos, DataMgr.constData.arIEBoxProbPart) = (roles, slots);

    [TestCase(Global.EBoxAll, "0 1 2 3 4 5 6 7 8 9 10 11 12 13 14")]
    [TestCase(Global.EBoxDeal, "5 6 7 8 9")]
    [TestCase(Global.EBoxWeapon, "0 5 10")]
    [TestCase(Global.EBoxEar, "4 9 14")]
    public void Each_box_holds_one_piece_of_its_kind(int kind, string pieces)
    {
        var found = StorageMgr.OpenEquipBox(kind, 500, null);
        Assert.That((string.Join(' ', found.Index().Where(piece => piece.Item > 0).Select(piece => piece.Index)), found.Sum()), Is.EqualTo((pieces, 500)));
        Assert.That(StorageMgr.OpenEquipBox(kind, 1, found).Sum(), Is.EqualTo(501), "further boxes add to it");
    }

    [Test]
    public void With_chances_below_100_percent_a_box_can_be_empty()
    {
        (DataMgr.constData.arIEBoxProbPos, DataMgr.constData.arIEBoxProbPart) = ([500, 0, 0], [1000, 0, 0, 0, 0]);
        var weapons = StorageMgr.OpenEquipBox(Global.EBoxWeapon, 1000, null);
        Assert.That(weapons[0], Is.EqualTo(weapons.Sum()).And.InRange(420, 580));
        // If no role was drawn for a slot, its chance goes to the next one.
        var all = StorageMgr.OpenEquipBox(Global.EBoxAll, 1000, null);
        Assert.That(all.Take(5).Select(count => (int)Math.Round(count / 60f)), Is.EqualTo(new[] { 8, 4, 2, 1, 1 }));
    }
}
