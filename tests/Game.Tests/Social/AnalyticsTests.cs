using Engine;

namespace Game.Tests.Social;

/// <summary>Which events each of the three analytics services gets.</summary>
public class AnalyticsTests
{
    /// <summary>
    /// The events in their order: the service's letter, the event's name and its values. A is the general service, M the one for mobile games, and C the
    /// one that credits campaigns (attribution).
    /// </summary>
    readonly List<string> events = [];

    sealed class Recorder(List<string> events, string service) : IAnalytics
    {
        public void Send(string what, params IEnumerable<(string Name, object Value)> values)
            => events.Add($"{service} {what} {string.Join(" ", values.Select(value => value.Value))}".Trim());

        public void SetUser(string code) { }
    }

    [SetUp]
    public void Listen()
    {
        Preferences.Open(null);
        events.Clear();
        Services.Analytics = new Recorder(events, "A");
        Services.MobileAnalytics = new Recorder(events, "M");
        Services.Attribution = new Recorder(events, "C");
        DataMgr.playData = new() { ReinCount = 7, PlayTime = 3600 };
    }

    [TearDown]
    public void Restore()
    {
        Services.Analytics = new LocalAnalytics("Analytics");
        Services.MobileAnalytics = new LocalAnalytics("Mobile analytics");
        Services.Attribution = new LocalAnalytics("Attribution");
    }

    string AllEvents => string.Join(", ", events);

    [TestCase(99, 101, "C qorin_stage_100 3600", TestName = "a rise that ends 1 stage beyond a hundred")]
    [TestCase(95, 103, "", TestName = "a rise that ends more than 2 stages beyond a hundred isn't reported")]
    [TestCase(40, 60, "A EventHighestStage 60 7, M EventHighestStage 60, C qorin_stage_50 3600")]
    [TestCase(1999, 2000, "A EventHighestStage 2000 7, M EventHighestStage 2000, C qorin_stage_2000 3600")]
    [TestCase(1795, 2001, "C qorin_stage_1800 3600, C qorin_stage_1900 3600, C qorin_stage_2000 3600")]
    [TestCase(14000, 14100, "", TestName = "above 14,000 only each five hundredth")]
    [TestCase(14000, 14500, "A EventHighestStage 14500 7, M EventHighestStage 14500")]
    public void Each_service_gets_its_stage_events(long before, long stage, string expected)
    {
        AnalyticsMgr.EventStage(before, stage);
        Assert.That(AllEvents, Is.EqualTo(expected));
    }

    /// <summary>
    /// The groups A to E begin at the levels 2, 51, 101, 151 and 201. On purpose a rise also reports groups that the player hasn't reached yet.
    /// </summary>
    [TestCase(1, 2, "M PlayerLevelA, M PlayerLevelB, M PlayerLevelC, M PlayerLevelD", TestName = "a rise from level 1 reports all groups but the last")]
    [TestCase(149, 151, "M PlayerLevelD, M Level150, C af_level_achieved_150 150, C af_level_achieved 150 3600")]
    [TestCase(160, 250, "M PlayerLevelE")]
    [TestCase(200, 200, "")]
    public void Each_service_gets_its_level_events(int before, int level, string expected)
    {
        AnalyticsMgr.EventOpLevel(before, level);
        Assert.That(AllEvents, Is.EqualTo(expected));
    }

    [Test]
    public void A_price_beyond_the_range_of_int_is_reported_as_0()
    {
        AnalyticsMgr.EventUseDia("CharSlot", 3000000000);
        Assert.That(AllEvents, Is.EqualTo("M UseDia_CharSlot, A EventUseDia CharSlot 0, M EventUseDia CharSlot 0, C qorin_use_dia CharSlot"));
    }

    [Test]
    public void Returns_on_days_1_2_3_and_7_are_reported_once()
    {
        for (var day = 0; day < 9; day++)
        {
            TimeUtils.SetNetworkTime(new DateTime(2026, 5, 4, 23, 0, 0).AddDays(day));
            AnalyticsMgr.EventLoadPlayData();
            AnalyticsMgr.EventLoadPlayData(); // a second start on the same day
        }
        string[] expected = ["M StrictRetentionDay1", "M StrictRetentionDay2", "M StrictRetentionDay3", "M StrictRetentionDay7"];
        Assert.That(events.Where(line => line.StartsWith("M ")), Is.EqualTo(expected));
    }
}
