using Bench;

namespace Play.Tests;

/// <summary>The first days, with all that a player does besides the campaign.</summary>
public class MonthTests
{
    [Test]
    public void The_second_day_goes_further_than_the_first_and_both_bring_something()
    {
        using Month month = new(seed: 1);
        List<long> stages = [];
        for (var day = 1; day <= 2; day++)
        {
            month.Sit(day, hour: 19, minutes: 20);
            var end = month.EndDay();
            stages.Add(end.Stage);
            Assert.That(end.News, Is.Not.Empty, $"day {day}");
        }
        Assert.That(stages, Is.Ordered.Ascending.And.All.GreaterThan(15));
        Assert.That(month.Errors, Is.Empty);
    }
}
