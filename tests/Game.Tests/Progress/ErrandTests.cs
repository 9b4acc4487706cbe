namespace Game.Tests.Progress;

public class ErrandTests
{
    /// <summary>A timer with a cycle of a minute.</summary>
    /// <param name="secondsLeft">Until the end of the cycle.</param>
    static QuestItemgr Timer(bool isAuto, float secondsLeft)
    {
        QuestItemgr timer = new();
        timer.SetAuto(isAuto);
        timer.SetTime(ben: true, ftime: 60);
        timer.Advance(60 - secondsLeft);
        return timer;
    }

    /// <param name="secondsLeft">Until the end of the cycle when the player goes.</param>
    /// <param name="payments">How often the errand pays for that time.</param>
    /// <param name="secondsLeftAfter">Until the end of the cycle when he comes back.</param>
    [TestCase(true, 30, 20, 0, 10)]
    [TestCase(true, 30, 200, 3, 10)]
    [TestCase(true, 30, 90, 2, 60, TestName = "a cycle that ends with the absence begins anew")]
    [TestCase(true, 30, 30, 1, 60, TestName = "a cycle that ends exactly with the absence is paid once")]
    [TestCase(false, 30, 200, 1, 0, TestName = "an errand without automation is paid for one cycle")]
    [TestCase(false, 0, 200, 0, 0, TestName = "an errand that waits for the player isn't paid again")]
    public void An_absence_pays_each_cycle_that_ended_in_it_once(bool isAuto, float secondsLeft, float secondsAway, long payments, float secondsLeftAfter)
    {
        var timer = Timer(isAuto, secondsLeft);
        Assert.That(timer.CyclesWithin(secondsAway), Is.EqualTo((payments, secondsLeftAfter)));
        Assert.That(timer.Advance(secondsAway), Is.EqualTo(payments));
        Assert.That(timer.fRemainTime, Is.EqualTo(secondsLeftAfter));
        Assert.That(timer.bReward, Is.EqualTo(secondsLeftAfter == 0), "it waits for the player");
        Assert.That(timer.Advance(0), Is.Zero, "nothing is paid twice");
    }

    [TestCase(50, 40)]
    [TestCase(30, 30)]
    public void A_shorter_cycle_cuts_only_what_would_last_longer(float secondsLeft, float secondsLeftAfter)
    {
        var timer = Timer(isAuto: true, secondsLeft);
        timer.ReInitTime(40); // the new length of a cycle
        Assert.That(timer.fRemainTime, Is.EqualTo(secondsLeftAfter));
    }

    /// <param name="next">The first errand that isn't open.</param>
    /// <param name="part">
    /// The scroll position in a list of 30 errands, from 0 to 1. It is about <c>next / 30</c>. The exact numbers only notice changes of the formula.
    /// </param>
    [TestCase(2, 0)]
    [TestCase(3, 0.05556f)]
    [TestCase(10, 0.31481f)]
    [TestCase(15, 0.5f)]
    [TestCase(20, 0.6875f)]
    [TestCase(27, 1)]
    public void The_list_scrolls_to_the_next_errand_to_open(int next, float part)
        => Assert.That(QuestMgr.PlaceOfNext(next, count: 30), Is.EqualTo(part).Within(0.00001));
}
