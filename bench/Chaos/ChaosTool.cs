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
        for (; kills > 0; kills -= KillsOfDay, seed++)
        {
            using ChaosDay day = new(seed);
            day.Play(Math.Min(kills, KillsOfDay));
            Console.WriteLine($"seed {seed}: {day.Tale}");
            foreach (var fault in day.Faults)
                Console.WriteLine("  " + fault);
            isOk &= day.Faults.Count == 0;
        }
        return isOk ? 0 : 1;
    }
}
