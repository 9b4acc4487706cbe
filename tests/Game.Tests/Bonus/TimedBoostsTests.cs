/*
 * Checks the bar that runs timed boosts: it stores when each one ends and switches its effect on
 * and off in the managers of game speed and attack. Most boosts end by the network time, which the
 * tests set by hand before they let the bar look at it; the short speed bursts are counted down in
 * seconds instead. SetUp fixes the time and clears the world and the managers, since the effects
 * live in singletons outside the bar.
 */
using Engine;

namespace Game.Tests;

public class TimedBoostsTests
{
    /// <summary>
    /// A fixed moment, so that ends and remaining times don't depend on the real clock.
    /// </summary>
    static readonly DateTime Start = new(2026, 3, 4, 5, 0, 0);

    [SetUp]
    public void SetUp()
    {
        World.Reset();
        DataMgr.PlayerState = new();
        GTimeMgr.Clear();
        // The prime boost switches a flag in this manager, so a boost left on by one test would
        // spoil the next.
        AAtkMgr.Clear();
        TimeUtils.SetNetworkTime(Start);
    }

    [TearDown]
    public void TearDown()
    {
        World.Reset();
        Clock.Reset();
    }

    static UseTimeMgr AddBar() => World.Root.Add(new UseTimeMgr());

    /// <summary>Sets the time to some minutes after <see cref="Start"/>.</summary>
    static void SetMinute(double minutes)
    {
        // The time has to be set first: the call after it compares the ends of the boosts with the
        // new time and switches off those that are over.
        TimeUtils.SetNetworkTime(Start.AddMinutes(minutes));
        UseTimeMgr.SLoopShopEvent();
    }

    /// <summary>What the boost from the shop adds to the speed of the game.</summary>
    static float AddedSpeed => GTimeMgr.Instance.GetAddShopAll();

    [Test]
    public void The_faster_boost_counts_while_it_runs()
    {
        var bar = AddBar();
        bar.SetBoostTime(Global.STYPE_BOOST_Accel3, Start.AddMinutes(10), bads: false);
        bar.SetBoostTime(Global.STYPE_BOOST_Accel2, Start.AddMinutes(60), bads: false);
        Assert.That((bar.GetSpdBoostType(), AddedSpeed), Is.EqualTo((Global.STYPE_BOOST_Accel3, 0.8f)));
        // The speed comes from the faster boost, but the time shown is that of the slower one, 60
        // * 60 seconds.
        Assert.That(bar.GetLeftTimeSpd(), Is.EqualTo(3600), "the time of the boost that runs longer");
        // A boost is over at the very minute of its end, so the slower one takes over at 10 and
        // not later.
        SetMinute(10);
        Assert.That((bar.GetSpdBoostType(), AddedSpeed), Is.EqualTo((Global.STYPE_BOOST_Accel2, 0.4f)));
        SetMinute(60);
        Assert.That((bar.GetSpdBoostType(), AddedSpeed), Is.EqualTo((Global.STYPE_BOOST_AccelNone, 0f)));
    }

    /// <summary>The slower boost runs for 30 minutes, and the player gets it again.</summary>
    /// <param name="fasterMinutes">How long the faster boost runs.</param>
    /// <param name="expected">Minutes that the slower one then runs.</param>
    [TestCase(0, 20, false, 20, TestName = "bought anew")]
    [TestCase(0, 20, true, 30, TestName = "an advertisement never shortens")]
    [TestCase(0, 40, true, 40, TestName = "an advertisement replaces the end")]
    [TestCase(5, 40, true, 30, TestName = "an advertisement changes nothing beside the faster boost")]
    public void An_ad_never_shortens_a_boost(int fasterMinutes, int newMinutes, bool isFromAd, int expected)
    {
        var bar = AddBar();
        bar.SetBoostTime(Global.STYPE_BOOST_Accel2, Start.AddMinutes(30), bads: false);
        // With 0 minutes the faster boost ends at once, so it isn't running when the slower one is
        // set again.
        bar.SetBoostTime(Global.STYPE_BOOST_Accel3, Start.AddMinutes(fasterMinutes), bads: false);
        bar.SetBoostTime(Global.STYPE_BOOST_Accel2, Start.AddMinutes(newMinutes), isFromAd);
        Assert.That(bar.GetLeftTimeSpd2(), Is.EqualTo(expected * 60));
    }

    [Test]
    public void A_boost_ends_with_its_hour()
    {
        var bar = AddBar();
        bar.SetBoostTime(Global.STYPE_BOOST_Prime, Start.AddHours(1), bads: false);
        // One minute before the end the boost must still be on, which shows that the next step is
        // what ends it.
        SetMinute(59);
        Assert.That(AAtkMgr.Instance.bBoost);
        SetMinute(60);
        Assert.That(AAtkMgr.Instance.bBoost, Is.False);
        bar.SetBoostTime(Global.STYPE_BOOST_Prime, Start, bads: false);
        Assert.That(AAtkMgr.Instance.bBoost, Is.False, "a boost that has already ended doesn't begin");
    }

    [Test]
    public void A_running_speed_burst_keeps_its_end()
    {
        var bar = AddBar();
        bar.SetBoostTime(Global.STYPE_BOOST_Accel5, Start.AddSeconds(60), bads: false);
        bar.SetBoostTime(Global.STYPE_BOOST_Accel5Abil, Start.AddSeconds(90), bads: false); // the burst of a won stage doesn't prolong the one that runs
        bar.SetBoostTime(Global.STYPE_BOOST_Accel5, Start.AddSeconds(20), bads: false); // an earlier end doesn't shorten it
        // Leaves one of the 60 seconds. If the end at 90 had been taken, the burst would outlast
        // the test, and with the end at 20 it would be over already.
        bar.DecreaseTime(59);
        Assert.That(GTimeMgr.Instance.GetAbil5());
        Assert.That(bar.GetSpdBoostType(), Is.EqualTo(Global.STYPE_BOOST_Accel5));
        bar.LoopShowEvent(); // the last second
        Assert.That(GTimeMgr.Instance.GetAbil5(), Is.False);
    }

    /// <summary>The special dungeon has its own scene, and the game screen is created anew after it.</summary>
    [Test]
    public void A_speed_burst_goes_on_in_the_next_scene()
    {
        AddBar().SetBoostTime(Global.STYPE_BOOST_Accel5, Start.AddSeconds(60), bads: false);
        // The second bar starts with no boost of its own, and creating it must not switch off the
        // burst that is still running.
        AddBar();
        Assert.That(GTimeMgr.Instance.GetAbil5());
    }

    [TestCase(15 * 60, 0)]
    [TestCase(15 * 60 + 1, 1)]
    public void A_boost_of_more_than_15_minutes_counts_for_the_daily_quest(int seconds, int count)
    {
        // Sets the end directly, without SetBoostTime, so that the call below is what counts the
        // boost. Exactly 15 minutes is too little; one second more is enough.
        DataMgr.GetLimitTime(Global.LT_BOOST, Global.LT_B_Accel3).LimitTime = Start.AddSeconds(seconds);
        var bar = AddBar();
        bar.CheckSpd2DailyQuest();
        bar.CheckSpd2DailyQuest(); // counts nothing again
        Assert.That(DataMgr.dailyData.Col2, Is.EqualTo(count));
    }

    [Test]
    public void The_times_of_two_boosts_stand_apart()
    {
        LocalizationText.CreateContent("<T><K><TextKey name='time_dh'><EN>{0}일 {1}시간</EN></TextKey></K></T>"); // as long as in Korean
        var bar = AddBar();
        // Both boosts last several days, so that each time uses the long text with days and hours.
        foreach (var boost in new[] { Global.STYPE_BOOST_Rein, Global.STYPE_BOOST_Artf })
            bar.SetBoostTime(boost, Start.AddDays(6.9), bads: false);
        // The labels have no valid places before the layout is done.
        World.Root.LayoutNow();
        // The character for days picks out the two time labels among all labels of the bar.
        var times = bar.Tree().OfType<Label>().Where(label => label.IsLive && label.Text.Contains('일')).Select(label => label.GetShownText().Place).ToArray();
        Assert.That(times[1].Left - times[0].Right, Is.GreaterThan(4));
    }
}
