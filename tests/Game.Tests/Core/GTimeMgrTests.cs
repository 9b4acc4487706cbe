/*
 * Checks how GTimeMgr derives the speed of the game clock from bonuses, modes and pauses. Bonuses
 * are stored as they arrive and the active mode decides which of them count; the result lands in
 * the static Clock.Scale, which the teardown resets. Chances of a speed burst are kept per unit
 * and summed separately.
 */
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
        const float Ability = 0.1f, Boost = 0.8f, Burst = 1.2f;
        Assert.That(Clock.Scale, Is.EqualTo(GTimeMgr.BASE_SCALE));
        time.InsertAbilAdd(Ability);
        time.AlterShopAdd(Boost);
        Assert.That(Clock.Scale, Is.EqualTo(GTimeMgr.BASE_SCALE + Ability + Boost).Within(1e-6));
        time.SetAbil5(true);
        Assert.That(Clock.Scale, Is.EqualTo(GTimeMgr.BASE_SCALE + Ability + Burst).Within(1e-6), "a burst replaces the boost");
        // This bonus belongs to the BsCh mode: 1.5 + 0.5 gives 2, without ability or burst. Pvp
        // overrides that in turn and takes its base of 1.2 alone.
        time.InsertBsChBootyAdd(0.5f);
        time.SetBsCh(true, fbase: 1.5f);
        Assert.That(Clock.Scale, Is.EqualTo(1.5f + 0.5f));
        time.SetPvp(true, fbase: 1.2f);
        Assert.That(Clock.Scale, Is.EqualTo(1.2f));
        time.SetPvp(false, fbase: 1.2f);
        time.SetBsCh(false, fbase: 1.5f);
        time.SetAbil5(false);
        time.SetTimeOn(false);
        Assert.That(Clock.Scale, Is.EqualTo(GTimeMgr.BASE_SCALE + Ability).Within(1e-6), "SetTimeOn can forbid the boost");
    }

    [Test]
    public void Speed_changes_dont_resume_a_paused_game()
    {
        time.PauseTime();
        time.InsertAbilAdd(0.4f);
        // Both calls work out the speed anew, yet it must stay at zero until ResumeTime, which
        // then includes the 0.4.
        time.SetAbil5(false);
        Assert.That(Clock.Scale, Is.Zero);
        time.ResumeTime();
        Assert.That(Clock.Scale, Is.EqualTo(GTimeMgr.BASE_SCALE + 0.4f));
        time.ForceStopTime();
        time.ResumeTime();
        time.AlterShopAdd(0.4f);
        Assert.That(Clock.Scale, Is.Zero, "nothing resumes a game that is about to end");
    }

    [Test]
    public void Only_units_in_battle_raise_the_chance_of_a_speed_burst()
    {
        // The returned numbers identify the entries, which count for nothing until they are made
        // available.
        int first = time.InsertAbilAddRate(3), second = time.InsertAbilAddRate(3); // 300 thousandths each
        Assert.That(time.GetTotalPercentRate(), Is.Zero);
        time.AlterAvailAbil(first, true);
        time.AlterAvailAbil(second, true);
        Assert.That(time.GetTotalPercentRate(), Is.EqualTo(500), "500 is the upper limit of the sum");
        Assert.That(time.GetTotalPercentRateAbil(), Is.EqualTo(0.6f), "the share that is listed has no limit");
        time.AlterAvailAbil(first, false);
        // The limit applies to the sum and not to what is stored: 600 - 300 leaves 300, where 500
        // - 300 would leave 200.
        Assert.That(time.GetTotalPercentRate(), Is.EqualTo(300));
    }
}
