namespace Bench;

/// <summary>Simulates the first hours of players one after the other, and prints how they go.</summary>
static class BalanceTool
{
    static readonly int[] Stages = [2, 5, 10, 15, 20, 25, Evening.FirstRebirth, 40, 50, 60, 70, 80, 90, 100];

    /// <param name="args">Number of players, and minutes of each. A single one is printed in full.</param>
    public static int Run(string[] args)
    {
        int count = 5, minutes = 120;
        if (args.Length > 0 && !int.TryParse(args[0], out count) || args.Length > 1 && !int.TryParse(args[1], out minutes))
        {
            Console.Error.WriteLine("How many evenings, and of how many minutes? Both are whole numbers.");
            return 1;
        }
        List<Evening> evenings = [];
        for (var seed = 1; seed <= count; seed++)
        {
            using Evening evening = new(seed);
            evening.Play(minutes);
            evenings.Add(evening);
            foreach (var error in evening.Errors)
                Console.WriteLine(error);
        }
        if (evenings is [var only])
            foreach (var (minute, what) in only.Diary)
                Console.WriteLine($"{minute,6:0.0}  {what}");
        Console.WriteLine($"{count} evenings\n run stage  minutes      from - to  level");
        for (var run = 0; run < 2; run++)
            foreach (var stage in Stages)
            {
                var there = evenings.Where(evening => evening.Reached.ContainsKey((run, stage)))
                    .Select(evening => evening.Reached[(run, stage)]).ToArray();
                if (there.Length > 0)
                    Console.WriteLine($"{run,4} {stage,5} {there.Average(one => one.Minute),8:0.0} "
                        + $"{there.Min(one => one.Minute),9:0.0} - {there.Max(one => one.Minute):0.0} {there.Average(one => one.Level),6:0.0}"
                        + (there.Length < count ? $"  by {there.Length}" : ""));
            }
        Console.WriteLine("\nturn minutes  back at the best after  stage  embers");
        for (var turn = 0; evenings.Any(evening => evening.RebirthRuns.Count > turn); turn++)
        {
            var there = evenings.Where(evening => evening.RebirthRuns.Count > turn).Select(evening => evening.RebirthRuns[turn]).ToArray();
            Console.WriteLine($"{turn + 1,4} {there.Average(one => one.Ended - one.Begun),7:0} {there.Average(one => Math.Max(0, one.Back - one.Begun)),21:0.0} "
                + $"{there.Average(one => one.Stage),6:0} {there.Average(one => Errands.Number(one.Embers)),7:0}");
        }
        foreach (var evening in evenings)
            Console.WriteLine($"{evening.Fights} fights, {evening.Lost} lost; the longest wait for something new: "
                + $"{evening.LongestWait.Seconds:0} s until minute {evening.LongestWait.Minute:0}");
        return 0;
    }
}
