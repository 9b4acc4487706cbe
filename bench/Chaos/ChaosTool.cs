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
    const int KillsPerDay = 25;

    const string ChildArgument = "of";

    /// <summary>Beginning of the paths of all requests. The reports of the days leave it out.</summary>
    const string ApiPrefix = "/api/v14";

    /// <summary>Requests that random presses in the game never send.</summary>
    static readonly string[] SentElsewhere =
    [
        Global.URL_GameInfo, Global.URL_AddAccount, Global.URL_ResetGDPR, // sent at the title, with a browser, and where consent was asked for
        Global.URL_DeleteAccount, Global.URL_SetTransferKey, // need a typed confirmation, and a key that another device shows
        Global.URL_NoticeRefresh, // sent when the server's owner announces something
        Global.URL_GearCompose, Global.URL_TitleScreenSet, // only sent by older versions of the game
    ];

    public static int Run(string[] args)
    {
        if (args is [ChildArgument, var childSeed, var childKills])
            return PlayDay(int.Parse(childSeed), int.Parse(childKills));
        var kills = int.Parse(args.ElementAtOrDefault(0) ?? "300");
        var firstSeed = int.Parse(args.ElementAtOrDefault(1) ?? "1");
        var days = (kills + KillsPerDay - 1) / KillsPerDay;
        var isOk = true;
        HashSet<string> sentPaths = [];
        Parallel.For(0, days, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, day =>
        {
            var killsOfDay = Math.Min(kills - day * KillsPerDay, KillsPerDay);
            using var child = ChildProcess.StartSelf("chaos", ChildArgument, $"{firstSeed + day}", $"{killsOfDay}");
            var lines = child.StandardOutput.ReadToEnd().TrimEnd().Split('\n');
            child.WaitForExit();
            lock (sentPaths)
            {
                Console.WriteLine(string.Join('\n', lines[..^1]));
                sentPaths.UnionWith(lines[^1].Split(' '));
                isOk &= child.ExitCode == 0;
            }
        });
        var expected = GameRoutes.All.Select(operation => operation.Path).Except(SentElsewhere).Select(path => path[ApiPrefix.Length..]);
        Console.WriteLine($"{sentPaths.Count} kinds of requests; never sent: {string.Join(' ', expected.Except(sentPaths).Order())}");
        return isOk ? 0 : 1;
    }

    /// <summary>Plays a day and prints its faults. The last line lists the paths of all requests that were sent.</summary>
    static int PlayDay(int seed, int kills)
    {
        using ChaosDay day = new(seed);
        day.Play(kills);
        Console.WriteLine($"seed {seed}: {day.Summary}");
        foreach (var fault in day.Faults)
            Console.WriteLine("  " + fault);
        Console.WriteLine(string.Join(' ', day.SentPaths));
        return day.Faults.Count == 0 ? 0 : 1;
    }
}
