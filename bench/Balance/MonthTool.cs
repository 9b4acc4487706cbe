using Desktop;

namespace Bench;

/// <summary>
/// Simulates five players for a number of days (30 by default), each in a process of its own. Prints their days and their seasons of the special
/// dungeon (Archive).
/// </summary>
static class MonthTool
{
    const string ChildArgument = "of";

    /// <param name="args">Number of days. A child process gets the number of its player before it.</param>
    public static int Run(string[] args)
    {
        if (args is [ChildArgument, var childPlayer, var childDays])
            return Play(Habit.All[int.Parse(childPlayer)], int.Parse(childDays)) ? 0 : 1;
        var days = 30;
        var areDaysValid = args.Length < 1 || int.TryParse(args[0], out days);
        if (!areDaysValid || args.Length > 1)
        {
            Console.Error.WriteLine("How many days? A whole number.");
            return 1;
        }
        Console.WriteLine($"{days} days against the real server. Every fight is fought, in steps of a thirtieth of a second; nothing is estimated.");
        Console.WriteLine("The server's draws differ from run to run. Stories and lessons are left out.");
        var players = Habit.All.Select((_, player) => ChildProcess.StartSelf("month", ChildArgument, $"{player}", $"{days}")).ToArray();
        foreach (var (habit, process) in Habit.All.Zip(players))
        {
            Console.WriteLine($"\n{habit.Name}");
            while (process.StandardOutput.ReadLine() is { } line)
                Console.WriteLine(line);
            process.WaitForExit();
        }
        return players.Max(process => process.ExitCode);
    }

    /// <returns>Whether the simulation ran without faults.</returns>
    static bool Play(Habit habit, int days)
    {
        using Month month = new(seed: 1, habit.HasBoosts);
        Console.WriteLine("day stage land rebirths lantern heroes stars diamonds  new");
        for (var day = 1; day <= days; day++)
        {
            if (!habit.IsThere(day))
                continue;
            foreach (var (hour, minutes) in habit.Sessions)
                month.PlaySession(day, hour, minutes);
            var result = month.EndDay();
            Console.WriteLine($"{day,3} {result.BestStage,5} {result.Land,4} {result.Rebirths,8} {result.Lantern,7} {result.Heroes,6} "
                + $"{result.PartyStars,5:0.0} {result.Diamonds,8}  {(result.News == "" ? "nothing" : result.News)}");
        }
        Console.WriteLine($"longest time without a new best stage: {month.LongestStandstill:0} minutes of play");
        foreach (var season in month.ArchiveSeasons)
            Console.WriteLine(season);
        foreach (var error in month.Errors.GroupBy(error => error.Split('\n')[0]))
            Console.WriteLine($"{error.Count()} x {error.Key}");
        return month.Errors.Count == 0;
    }
}
