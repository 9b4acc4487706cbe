
namespace Play.Tests;

/// <summary>Simulates a player's first days in the whole game.</summary>
public class MonthTests
{
    [Test]
    public void Half_an_hour_a_day_leads_to_a_rebirth_and_each_day_brings_something()
    {
        using Month month = new(seed: 1);
        List<Month.DayResult> days = [];
        for (var day = 1; day <= 2; day++)
        {
            month.PlaySession(day, hour: 19, minutes: 30);
            days.Add(month.EndDay());
        }
        Assert.That(days.Select(day => day.BestStage), Is.Ordered.Ascending.And.All.GreaterThan(15), "the best stage after each day");
        Assert.That(days[^1].Rebirths, Is.GreaterThan(0));
        Assert.That(days.Select(day => day.News), Is.All.Not.Empty);
        Assert.That(month.Errors, Is.Empty);
    }

    /// <summary>If this fails because heroes have become stronger, raise the upper limits in <see cref="Server.PlausibleLimits"/>.</summary>
    [Test]
    public void The_fastest_player_stays_far_below_the_servers_stage_limit()
    {
        using Month month = new(seed: 1, hasBoosts: true);
        for (var session = 0; session < 8; session++)
            month.PlaySession(day: 1, hour: session / 6.0, minutes: 10); // one right after the other
        Assert.That(month.EndDay().BestStage, Is.LessThan(0.8 * month.PlausibleStage));
        Assert.That(month.Errors, Is.Empty);
    }
}
