using Engine;

namespace Game.Tests.Battle;

public class DropItemTests
{
    /// <param name="rank">The monster's rank, which decides on the size of the heap.</param>
    /// <param name="waits">Whether the drop lies there until it is collected.</param>
    /// <param name="collectedAt">Second in which it is collected.</param>
    /// <param name="arrivesAt">Second in which it is expected to arrive.</param>
    [TestCase(Global.MTYPE_Normal, false, null, 1.55f, TestName = "a normal monster's gold comes by itself")]
    [TestCase(Global.MTYPE_Middle, false, null, 1.85f, TestName = "a larger monster's gold takes longer")]
    [TestCase(Global.MTYPE_Boss, true, 0.2f, 1.75f, TestName = "coins collected early arrive when they lie still")]
    [TestCase(Global.MTYPE_Boss, true, 5f, 5.2f, TestName = "coins wait until they are collected")]
    public void A_drop_arrives_after_its_time(int rank, bool waits, float? collectedAt, float arrivesAt)
    {
        World.Reset();
        var drop = World.Root.Add(new DropItem { bGetManual = waits, Active = false });
        const float DropLine = -0.32f;
        var announcedTime = drop.ShowEfc(v3pos: default, DropLine, rank);
        if (!waits)
            Assert.That(announcedTime, Is.EqualTo(arrivesAt).Within(0.001f));
        while (drop.Active && Clock.Time < 9)
        {
            if (Clock.Time >= collectedAt)
                drop.GetManually();
            World.RunFrames(1, 0.01);
        }
        Assert.That(Clock.Time, Is.EqualTo(arrivesAt).Within(0.03f));
    }
}
