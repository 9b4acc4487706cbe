namespace Bench;

/// <summary>Measures how soon a party that kills with every hit clears a room of the special dungeon. The server refuses players who are faster.</summary>
static class FastestRoom
{
    /// <param name="count">Number of fights for each size of the room's wave.</param>
    public static void Run(int count)
    {
        foreach (var isBoss in new[] { false, true })
            for (var foes = 1; foes <= 8; foes++)
            {
                double[] times = [.. Enumerable.Range(0, count).Select(seed => Fight.SecondsToWinRoom(seed, foes, isBoss))];
                Console.WriteLine($"{foes} {(isBoss ? "with a boss" : "")}: {times.Min():0.0} s at least, {times.Median():0.0} s usually");
            }
    }
}
