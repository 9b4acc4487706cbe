namespace Bench;

/// <summary>Simulates the first hours of players one after the other, and prints how they go.</summary>
static class BalanceTool
{
    /// <summary>Stages for which the time of arrival is printed.</summary>
    static readonly int[] Stages = [2, 5, 10, 15, 20, 25, Evening.FirstRebirthStage, 40, 50, 60, 70, 80, 90, 100];

    /// <param name="args">Number of players, and minutes of each. The diary of a single player is printed too.</param>
    public static int Run(string[] args)
    {
        int count = 5, minutes = 120;
        var isCountValid = args.Length < 1 || int.TryParse(args[0], out count);
        var areMinutesValid = args.Length < 2 || int.TryParse(args[1], out minutes);
        if (!isCountValid || !areMinutesValid)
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
        if (evenings is [var single])
            foreach (var (minute, text) in single.Diary)
                Console.WriteLine($"{minute,6:0.0}  {text}");
        Console.WriteLine($"{count} evenings");
        PrintStages(evenings);
        PrintRebirths(evenings);
        foreach (var evening in evenings)
            Console.WriteLine($"{evening.Fights} fights, {evening.LostFights} lost; the longest wait for something new: "
                + $"{evening.LongestWait.Seconds:0} s until minute {evening.LongestWait.Minute:0}");
        return 0;
    }

    /// <summary>Prints when the players reach each stage, before and after their first rebirth.</summary>
    static void PrintStages(List<Evening> evenings)
    {
        Console.WriteLine(" run stage  minutes      from - to  level");
        for (var run = 0; run < 2; run++)
            foreach (var stage in Stages)
            {
                var arrivals = evenings.Where(evening => evening.Reached.ContainsKey((run, stage)))
                    .Select(evening => evening.Reached[(run, stage)]).ToArray();
                if (arrivals.Length == 0)
                    continue;
                var minutes = arrivals.Select(arrival => arrival.Minute).ToArray();
                var share = arrivals.Length < evenings.Count ? $"  by {arrivals.Length}" : "";
                Console.WriteLine($"{run,4} {stage,5} {minutes.Average(),8:0.0} {minutes.Min(),9:0.0} - {minutes.Max():0.0} "
                    + $"{arrivals.Average(arrival => arrival.Level),6:0.0}{share}");
            }
    }

    /// <summary>Prints the averages of the first run of all players, then those of the second, and so on.</summary>
    static void PrintRebirths(List<Evening> evenings)
    {
        Console.WriteLine("\n run minutes  back at the best after  stage  embers");
        var longest = evenings.Max(evening => evening.RebirthRuns.Count);
        for (var index = 0; index < longest; index++)
        {
            var runs = evenings.Where(evening => evening.RebirthRuns.Count > index).Select(evening => evening.RebirthRuns[index]).ToArray();
            var minutes = runs.Average(run => run.Ended - run.Begun);
            var minutesToCatchUp = runs.Average(run => Math.Max(0, run.CaughtUp - run.Begun));
            Console.WriteLine($"{index + 1,4} {minutes,7:0} {minutesToCatchUp,21:0.0} {runs.Average(run => run.Stage),6:0} {runs.Average(run => Errands.ToDouble(run.Embers)),7:0}");
        }
    }
}
