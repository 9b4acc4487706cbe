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
        var (watch, gameTime) = (Stopwatch.StartNew(), 0.0);
        Dictionary<BattleMode, (int Won, int Lost, int Open)> ends = [];
        for (var seed = 0; seed < count; seed++)
            try
            {
                var fight = Fight.Whole(seed);
                gameTime += Clock.Time;
                var (won, lost, open) = ends.GetValueOrDefault(fight.Battle.Mode);
                ends[fight.Battle.Mode] = fight.Won switch { true => (won + 1, lost, open), false => (won, lost + 1, open), _ => (won, lost, open + 1) };
            }
            catch (InvalidOperationException fault) { Console.WriteLine(fault.Message); }
        foreach (var (mode, (won, lost, open)) in ends)
            Console.WriteLine($"{mode}: {won} won, {lost} lost, {open} ended by the bell");
        Console.WriteLine($"{count:N0} battles, {gameTime / 3600:N0} hours of the game in {watch.Elapsed.TotalSeconds:N0} seconds");
    }
}
