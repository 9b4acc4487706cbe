using Desktop;
using Game;
using Server;

namespace Bench;

/// <summary>
/// Kills the program, cuts its connection and puts it aside at random moments. Prints what was lost, paid twice or left hanging. Arguments: "chaos
/// KILLS SEED". Each simulated day has its own seed, with which it can be repeated. Days run in parallel, each in a process of its own.
/// </summary>
static class ChaosTool
{
    const int KillsOfDay = 25;

    const string ChildArgument = "of";

    /// <summary>Requests that random presses in the game never send.</summary>
    static readonly string[] Elsewhere =
    [
        Global.URL_GameInfo, Global.URL_AddAccount, Global.URL_ResetGDPR, // sent at the title, with a browser, and where consent was asked for
        Global.URL_DeleteAccount, Global.URL_SetTransferKey, // need a typed confirmation, and a key that another device shows
        Global.URL_NoticeRefresh, // sent when the server's owner announces something
        Global.URL_GearCompose, Global.URL_TitleScreenSet, // only sent by older versions of the game
    ];

    public static int Run(string[] args)
    {
        if (args is [ChildArgument, var only, var many])
            return Play(int.Parse(only), int.Parse(many));
        var (kills, first, isOk) = (int.Parse(args.ElementAtOrDefault(0) ?? "300"), int.Parse(args.ElementAtOrDefault(1) ?? "1"), true);
        HashSet<string> asked = [];
        Parallel.For(0, (kills + KillsOfDay - 1) / KillsOfDay, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, day =>
        {
            using var twin = ChildProcess.StartSelf("chaos", ChildArgument, $"{first + day}", $"{Math.Min(kills - day * KillsOfDay, KillsOfDay)}");
            var told = twin.StandardOutput.ReadToEnd().TrimEnd().Split('\n');
            twin.WaitForExit();
            lock (asked)
            {
                Console.WriteLine(string.Join('\n', told[..^1]));
                asked.UnionWith(told[^1].Split(' '));
                isOk &= twin.ExitCode == 0;
            }
        });
        var never = GameRoutes.All.Select(operation => operation.Path).Except(Elsewhere).Select(path => path["/api/v14".Length..]).Except(asked).Order();
        Console.WriteLine($"{asked.Count} kinds of requests; never asked: {string.Join(' ', never)}");
        return isOk ? 0 : 1;
    }

    static int Play(int seed, int kills)
    {
        using ChaosDay day = new(seed);
        day.Play(kills);
        Console.WriteLine($"seed {seed}: {day.Summary}");
        foreach (var fault in day.Faults)
            Console.WriteLine("  " + fault);
        Console.WriteLine(string.Join(' ', day.Asked));
        return day.Faults.Count == 0 ? 0 : 1;
    }
}
