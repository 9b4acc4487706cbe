namespace Game.Tests.Progress;

public class ErrandTests
{
    /// <summary>A timer with a cycle of a minute and the given seconds left of it.</summary>
    static QuestItemgr Timer(bool auto, float left)
    {
        QuestItemgr timer = new();
        timer.SetAuto(auto);
        timer.SetTime(true, 60);
        timer.Advance(60 - left);
        return timer;
    }

    [TestCase(true, 30, 20, 0, 10)]
    [TestCase(true, 30, 200, 3, 10)]
    [TestCase(true, 30, 90, 2, 60, TestName = "a cycle that ends with the absence begins anew")]
    [TestCase(true, 30, 30, 1, 60, TestName = "a cycle that ends exactly with the absence is paid once")]
    [TestCase(false, 30, 200, 1, 0, TestName = "an errand without automation is paid for one cycle")]
    [TestCase(false, 0, 200, 0, 0, TestName = "an errand that waits for the player isn't paid again")]
    public void An_absence_pays_each_cycle_that_ended_in_it_once(bool auto, float left, float away, long times, float remain)
    {
        var timer = Timer(auto, left);
        Assert.That(timer.CyclesWithin(away), Is.EqualTo((times, remain)));
        Assert.That((timer.Advance(away), timer.fRemainTime, timer.bReward, timer.Advance(0)), Is.EqualTo((times, remain, remain == 0, 0)));
    }

    [Test]
    public void A_shorter_cycle_cuts_only_what_would_last_longer()
    {
        var (long_, short_) = (Timer(true, 50), Timer(true, 30));
        long_.ReInitTime(40);
        short_.ReInitTime(40);
        Assert.That((long_.fRemainTime, short_.fRemainTime), Is.EqualTo((40f, 30f)));
    }

    [TestCase(2, 0)]
    [TestCase(3, 0.05556f)]
    [TestCase(10, 0.31481f)]
    [TestCase(15, 0.5f)]
    [TestCase(20, 0.6875f)]
    [TestCase(27, 1)]
    public void The_list_scrolls_to_the_next_errand_to_open(int next, float part) => Assert.That(QuestMgr.PlaceOfNext(next, 30), Is.EqualTo(part).Within(0.00001));
}
