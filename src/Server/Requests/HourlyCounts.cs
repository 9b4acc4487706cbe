using Engine;

namespace Server;

/// <summary>Counts for the current hour, one for each key, such as an address. May be used from any thread.</summary>
sealed class HourlyCounts<TKey> where TKey : notnull
{
    readonly Dictionary<TKey, long> counts = [];
    long hour;

    /// <returns>The new count.</returns>
    public long Add(TKey key, long amount = 1)
    {
        lock (counts)
        {
            var now = Clock.UtcNow.Ticks / TimeSpan.TicksPerHour;
            if (now != hour)
                counts.Clear();
            hour = now;
            return counts[key] = counts.GetValueOrDefault(key) + amount;
        }
    }
}
