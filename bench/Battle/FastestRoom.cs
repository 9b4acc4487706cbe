
namespace Bench;

/// <summary>Measures how soon a party that kills with every hit clears a room of the special dungeon. The server refuses players who are faster.</summary>
static class FastestRoom
{
    public static void Run(int count)
    {
        foreach (var isBoss in new[] { false, true })
            for (var foes = 1; foes <= 8; foes++)
            {
                var times = Enumerable.Range(0, count).Select(seed => Fight.Rout(seed, foes, isBoss)).Order().ToArray();
                Console.WriteLine($"{foes} {(isBoss ? "with a boss" : "")}: {times[0]:0.0} s at least, {times[count / 2]:0.0} s usually");
            }
    }
}
