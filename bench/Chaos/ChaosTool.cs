using Server;

namespace Bench;

/// <summary>
/// Kills the program and cuts its line at random moments, and tells what was lost, paid twice, or left hanging: "chaos KILLS SEED". Each day
/// has a seed of its own, and can be played again with it.
/// </summary>
static class ChaosTool
{
    const int KillsOfDay = 25;

    public static int Run(string[] args)
    {
        var (kills, seed, isOk) = (int.Parse(args.ElementAtOrDefault(0) ?? "300"), int.Parse(args.ElementAtOrDefault(1) ?? "1"), true);
        HashSet<string> asked = [];
        for (; kills > 0; kills -= KillsOfDay, seed++)
        {
            using ChaosDay day = new(seed);
            day.Play(Math.Min(kills, KillsOfDay));
            Console.WriteLine($"seed {seed}: {day.Tale}");
            foreach (var fault in day.Faults)
                Console.WriteLine("  " + fault);
            asked.UnionWith(day.Asked);
            isOk &= day.Faults.Count == 0;
        }
        Console.WriteLine($"{asked.Count} kinds of requests; never asked: {string.Join(' ', Families.All.Select(operation => operation.Path["/api/v14".Length..]).Except(asked).Order())}");
        return isOk ? 0 : 1;
    }
}
