/*
 * Plays ten minutes with each of three seeds and holds the pace within limits, from the first
 * victory to the furthest stage, with no errors on the way.
 */
namespace Play.Tests;

/// <summary>Checks the balance of the tables by playing them with the real stage loop.</summary>
public class BalanceTests
{
    [Test]
    public void The_first_ten_minutes_bring_something_new_every_two_minutes([Range(1, 3)] int seed)
    {
        using Evening evening = new(seed);
        evening.Play(minutes: 10);
        Assert.Multiple(() =>
        {
            // Reaching stage 2 in run 0 means that stage 1 was won.
            Assert.That(evening.Reached[(Run: 0, Stage: 2)].Minute, Is.LessThan(0.5), "the first victory");
            Assert.That(evening.LongestWait.Seconds, Is.LessThan(120));
            Assert.That(evening.Reached.Keys.Max(place => place.Stage), Is.InRange(12, 29), "the furthest stage: even with luck before the first rebirth, at stage 30");
            Assert.That(evening.Errors, Is.Empty);
        });
    }
}
