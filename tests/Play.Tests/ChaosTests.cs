
namespace Play.Tests;

/// <summary>A short run of what "./play chaos" does for hours.</summary>
public class ChaosTests
{
    [Test]
    public void Kills_and_lost_connections_lose_nothing()
    {
        using ChaosDay day = new(seed: 1);
        day.Play(killCount: 2);
        Assert.That(day.Faults, Is.Empty, day.Summary);
    }
}
