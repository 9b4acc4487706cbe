/*
 * Plays eight evenings of 90 minutes with fixed seeds and checks their pace.
 */
using Content.Balance;

namespace Content.Tests;

public class BalanceTests
{
    [Test]
    public void TheFirstHourLeadsToTheFirstRebirth()
    {
        var evenings = Enumerable.Range(1, 8).AsParallel().Select(seed => new Evening(seed, minutes: 90)).ToArray();
        Assert.Multiple(() =>
        {
            // An unreached goal counts as 90, so a single miss adds 11.25 to the average and
            // fails.
            Assert.That(evenings.Average(evening => evening.Reached.GetValueOrDefault(5, 90)), Is.InRange(0.5, 4));
            Assert.That(evenings.Average(evening => evening.Reached.GetValueOrDefault(30, 90)), Is.InRange(45, 70));
            Assert.That(evenings.Max(evening => evening.LongestWait), Is.LessThan(180));
        });
    }
}
