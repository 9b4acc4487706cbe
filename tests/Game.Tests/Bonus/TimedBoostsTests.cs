using Engine;

namespace Game.Tests;

public class TimedBoostsTests
{
    static readonly DateTime Start = new(2026, 3, 4, 5, 0, 0);

    [SetUp]
    public void SetUp()
    {
        World.Reset();
        DataMgr.dicLimitTimeList.Clear();
        DataMgr.dailyData = new();
        GTimeMgr.Clear();
        AAtkMgr.Clear();
        TimeUtils.SetNetworkTime(Start);
    }

    [TearDown]
    public void TearDown()
    {
        World.Reset();
        Clock.Reset();
    }

    static UseTimeMgr Bar() => World.Root.Add(new UseTimeMgr(null));

    static void MinutesLater(double minutes)
    {
        TimeUtils.SetNetworkTime(Start.AddMinutes(minutes));
        UseTimeMgr.SLoopShopEvent();
    }

    static float Share => GTimeMgr.Instance.GetAddShopAll();

    [Test]
    public void The_faster_boost_counts_while_it_runs()
    {
        var bar = Bar();
        bar.SetBoostTime(Global.LT_B_Accel3, Start.AddMinutes(10), false);
        bar.SetBoostTime(Global.LT_B_Accel2, Start.AddMinutes(60), false);
        Assert.That((Share, bar.GetSpdBoostType(), bar.GetLeftTimeSpd()), Is.EqualTo((0.8f, 1, 3600)));
        MinutesLater(10);
        Assert.That((Share, bar.GetSpdBoostType()), Is.EqualTo((0.4f, 0)));
        MinutesLater(60);
        Assert.That((Share, bar.GetSpdBoostType()), Is.EqualTo((0f, -2)));
    }

    [TestCase(0, 20, false, 20, TestName = "bought anew")]
    [TestCase(0, 20, true, 30, TestName = "an advertisement never shortens")]
    [TestCase(0, 40, true, 40, TestName = "an advertisement replaces the end")]
    [TestCase(5, 40, true, 30, TestName = "an advertisement changes nothing beside the faster boost")]
    public void An_ad_never_shortens_a_boost(int fasterMinutes, int newMinutes, bool forAd, int minutes)
    {
        var bar = Bar();
        bar.SetBoostTime(Global.LT_B_Accel2, Start.AddMinutes(30), false);
        bar.SetBoostTime(Global.LT_B_Accel3, Start.AddMinutes(fasterMinutes), false);
        bar.SetBoostTime(Global.LT_B_Accel2, Start.AddMinutes(newMinutes), forAd);
        Assert.That(bar.GetLeftTimeSpd2(), Is.EqualTo(minutes * 60));
    }

    [Test]
    public void A_boost_ends_with_its_hour()
    {
        var bar = Bar();
        bar.SetBoostTime(Global.LT_B_Prime, Start.AddHours(1), false);
        MinutesLater(59);
        Assert.That(AAtkMgr.Instance.bBoost);
        MinutesLater(60);
        Assert.That(AAtkMgr.Instance.bBoost, Is.False);
        bar.SetBoostTime(Global.LT_B_Prime, Start, false);
        Assert.That(AAtkMgr.Instance.bBoost, Is.False, "a boost that has already ended doesn't begin");
    }

    [Test]
    public void A_speed_burst_counts_down_only_during_play()
    {
        var bar = Bar();
        bar.SetBoostTime(-1, Start.AddSeconds(60), false);
        bar.SetBoostTime(-11, Start.AddSeconds(90), false);
        bar.SetBoostTime(-1, Start.AddSeconds(20), false);
        bar.DecreaseTime(59);
        Assert.That((GTimeMgr.Instance.GetAbil5(), bar.GetSpdBoostType()), Is.EqualTo((true, -1)));
        bar.LoopShowEvent();
        Assert.That(GTimeMgr.Instance.GetAbil5(), Is.False);
    }

    [TestCase(900, 0)]
    [TestCase(901, 1)]
    public void A_boost_of_more_than_15_minutes_counts_for_the_daily_quest(int seconds, int count)
    {
        DataMgr.GetLimitTime(Global.LT_BOOST, Global.LT_B_Accel3).LimitTime = Start.AddSeconds(seconds);
        var bar = Bar();
        bar.CheckSpd2DailyQuest();
        bar.CheckSpd2DailyQuest();
        Assert.That(DataMgr.dailyData.Col2, Is.EqualTo(count));
    }
}
