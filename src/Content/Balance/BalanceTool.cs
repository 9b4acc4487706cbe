/*
 * Simulates evenings of two hours with the seeds from 1 to count, in parallel, and prints for some
 * stages the mean minute of arrival and the mean hero level at that time.
 */
namespace Content.Balance;

/// <summary>Plays many first evenings and prints how they go.</summary>
static class BalanceTool
{
    /// <summary>
    /// Starts above 1: an evening has stage 1 in Reached from the beginning, but no entry for it in
    /// LevelAt.
    /// </summary>
    static readonly int[] Stages = [2, 5, 10, 15, 20, 25, 30];

    public static int Run(string[] args)
    {
        int count = args.Length > 0 ? int.Parse(args[0]) : 40;
        var evenings = Enumerable.Range(1, count).AsParallel().Select(seed => new Evening(seed, minutes: 120)).ToArray();
        Console.WriteLine($"{count} evenings, means\n stage  minutes  level");
        foreach (int stage in Stages)
        {
            // The means cover only evenings that got this far. If some didn't, the row ends with
            // how many did.
            var there = evenings.Where(evening => evening.Reached.ContainsKey(stage)).ToArray();
            if (there.Length == 0)
                Console.WriteLine($"{stage,6}    never");
            else
                Console.WriteLine($"{stage,6} {there.Average(evening => evening.Reached[stage]),8:0.0} {there.Average(evening => evening.LevelAt[stage]),6:0.0}" + (there.Length < count ? $"  by {there.Length}" : ""));
        }
        Console.WriteLine($"lost {evenings.Average(evening => (double)evening.Lost / evening.Fights):0%} of the fights; longest wait for something new in the first half hour {evenings.Max(evening => evening.LongestWait):0} s");
        return 0;
    }
}
