using System.Diagnostics;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Fights thousands of whole battles. Prints the seed of each that breaks a rule, and for each
/// mode how many were won, lost or left open, which shows the balance.
/// </summary>
static class ManyBattles
{
    public static void Run(int count)
    {
        var (watch, secondsOfGame) = (Stopwatch.StartNew(), 0.0);
        List<(BattleMode Mode, bool? IsWon)> results = [];
        for (var seed = 0; seed < count; seed++)
            try
            {
                var fight = Fight.RunWhole(seed);
                secondsOfGame += Clock.Time;
                results.Add((fight.Battle.Mode, fight.Won));
            }
            catch (InvalidOperationException fault) { Console.WriteLine(fault.Message); }
        foreach (var mode in results.GroupBy(result => result.Mode))
            Console.WriteLine($"{mode.Key}: {mode.Count(result => result.IsWon == true)} won, {mode.Count(result => result.IsWon == false)} lost, "
                + $"{mode.Count(result => result.IsWon == null)} stopped at the time limit");
        Console.WriteLine($"{count:N0} battles, {secondsOfGame / 3600:N0} hours of the game in {watch.Elapsed.TotalSeconds:N0} seconds");
    }
}
