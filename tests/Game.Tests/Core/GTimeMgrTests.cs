using Engine;

namespace Game.Tests;

public class GTimeMgrTests
{
    GTimeMgr time = new();

    [SetUp]
    public void Start()
    {
        DataMgr.constData = new();
        time = new();
        time.ResetTime();
    }

    [TearDown]
    public void End() => Clock.Reset();

    [Test]
    public void The_active_mode_decides_the_game_speed()
    {
        Assert.That(Clock.Scale, Is.EqualTo(1.1f));
        time.InsertAbilAdd(0.1f);
        time.AlterShopAdd(0.8f);
        Assert.That(Clock.Scale, Is.EqualTo(2f).Within(1e-6));
        time.SetAbil5(true);
        Assert.That(Clock.Scale, Is.EqualTo(2.4f).Within(1e-6), "a burst replaces the boost");
        time.InsertBsChBootyAdd(0.5f);
        time.SetBsCh(true, 1.5f);
        Assert.That(Clock.Scale, Is.EqualTo(2f));
        time.SetPvp(true, 1.2f);
        Assert.That(Clock.Scale, Is.EqualTo(1.2f));
        time.SetPvp(false, 1.2f);
        time.SetBsCh(false, 1.5f);
        time.SetAbil5(false);
        time.SetTimeOn(false);
        Assert.That(Clock.Scale, Is.EqualTo(1.2f).Within(1e-6));
    }

    [Test]
    public void Speed_changes_dont_resume_a_paused_game()
    {
        time.PauseTime();
        time.InsertAbilAdd(0.4f);
        time.SetAbil5(false);
        Assert.That(Clock.Scale, Is.Zero);
        time.ResumeTime();
        Assert.That(Clock.Scale, Is.EqualTo(1.5f));
        time.ForceStopTime();
        time.ResumeTime();
        time.AlterShopAdd(0.4f);
        Assert.That(Clock.Scale, Is.Zero, "nothing resumes a game that is about to end");
    }

    [Test]
    public void Only_units_in_battle_raise_the_chance_of_a_speed_burst()
    {
        int first = time.InsertAbilAddRate(3), second = time.InsertAbilAddRate(3);
        Assert.That(time.GetTotalPercentRate(), Is.Zero);
        time.AlterAvailAbil(first, true);
        time.AlterAvailAbil(second, true);
        Assert.That((time.GetTotalPercentRate(), time.GetTotalPercentRateAbil()), Is.EqualTo((500, 0.6f)));
        time.AlterAvailAbil(first, false);
        Assert.That(time.GetTotalPercentRate(), Is.EqualTo(300));
    }
}
