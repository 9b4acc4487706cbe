using System.Collections.Concurrent;
using System.Diagnostics;
using Engine;
using Game;
using Server;

namespace Bench;

/// <summary>Measures how fast the game server answers one player, and how many players at once double the time of its slowest replies.</summary>
static class ServerSpeed
{
    /// <summary>Time between two requests of a busy player, and length of a measurement.</summary>
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(2), Round = TimeSpan.FromSeconds(10);

    static readonly (string Name, Func<Client, JsonAllData, Task> Ask)[] Taps =
    [
        ("time", (client, _) => client.Get<JsonTimeData>(Global.URL_Time)),
        ("upload", (client, all) =>
        {
            all.playData!.LatestConnect = all.playData.LatestConnect.AddSeconds(1);
            return client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData
            {
                playData = all.playData,
                charItems = all.charDatas.items,
                stageDatas = all.stageDatas,
                questItems = all.questDatas.items,
            });
        }),
        ("dungeon entries", (client, _) => client.Get<jIdLtBody>(Global.URL_DgRefresh)),
        ("home character", (client, _) => client.Post<ErrorCodeMsg>(Global.URL_IndexCharSet, new jIdLvBody())),
        ("trophies", (client, _) => client.Post<JsonCharAchRefreshData>(Global.URL_CharAchRefresh, new jIdLvBody())),
        ("mails", (client, _) => client.Get<JsonMailData>(Global.URL_MailGetAll)),
        ("missions", (client, _) => client.Get<JsonMissionData>(Global.URL_Mission)),
        ("arena ranking", (client, _) => client.Get<JsonPvpRank>(Global.URL_PvpRank)),
    ];

    public static async Task Run()
    {
        var folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        Log.Sink = (kind, text) => { if (kind == "ERROR") Console.WriteLine(text); };
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "server.json"), $$"""{"MostSignIns":{{int.MaxValue}}}"""); // all players sign in from this machine
        using var server = LocalServer.Start(folder);
        List<(Client Client, JsonAllData All)> players = [];

        async Task Join()
        {
            Client client = new(server.Address, $"D{players.Count}");
            await client.SignIn();
            players.Add((client, (await client.Get<JsonAllData>(Global.URL_PlayData))!));
        }

        await Task.Delay(1000); // the title screen needs as long before its first request
        using Client first = new(server.Address);
        (string, Func<Task>)[] start =
        [
            ("version", () => first.Get<JsonGameData>(Global.URL_GameInfo)),
            ("sign-in", () => first.SignIn()),
            ("constants", () => first.Get<JsonConstData>(Global.URL_ConstInfo)),
            ("tables", () => first.Get<JsonSystemData>(Global.URL_SystemInfo)),
            ("account", () => first.Get<JsonAllData>(Global.URL_PlayData)),
        ];
        foreach (var (name, ask) in start)
            Console.WriteLine($"first {name,-10} {await TimeOf(ask):0} ms");

        await Join();
        await Alone("sign-in", () => players[0].Client.SignIn("token", new() { refresh = players[0].Client.Refresh }));
        await Alone("account", () => players[0].Client.Get<JsonAllData>(Global.URL_PlayData));
        foreach (var (name, ask) in Taps)
            await Alone(name, () => ask(players[0].Client, players[0].All));

        double few = 0;
        for (var count = 10; count < new ServerSettings().MostLines; count *= 2)
        {
            while (players.Count < count)
                await Join();
            var times = await Together(players);
            few = few == 0 ? times[times.Length * 99 / 100] : few;
            Print($"{count} players", times);
            if (times[times.Length * 99 / 100] > few * 2)
                break;
        }
        Directory.Delete(folder, recursive: true);
    }

    static async Task Alone(string name, Func<Task> ask)
    {
        List<double> times = [];
        for (var i = 0; i < 600; i++)
            times.Add(await TimeOf(ask));
        Print(name, [.. times.Skip(100).Order()]);
    }

    static async Task<double[]> Together(List<(Client Client, JsonAllData All)> players)
    {
        ConcurrentBag<double> times = [];
        var watch = Stopwatch.StartNew();
        await Task.WhenAll(players.Select(async (player, number) =>
        {
            Random random = new(number);
            await Task.Delay(Pause * random.NextDouble());
            while (watch.Elapsed < Round)
            {
                var (_, ask) = Taps[random.Next(Taps.Length)];
                times.Add(await TimeOf(() => ask(player.Client, player.All)));
                await Task.Delay(Pause * 2 * random.NextDouble());
            }
        }));
        return [.. times.Order()];
    }

    static async Task<double> TimeOf(Func<Task> ask)
    {
        var watch = Stopwatch.StartNew();
        await ask();
        return watch.Elapsed.TotalMilliseconds;
    }

    static void Print(string name, double[] sorted)
        => Console.WriteLine($"{name,-16} half within {sorted[sorted.Length / 2]:0.0} ms, 99 of 100 within {sorted[sorted.Length * 99 / 100]:0.0} ms, {sorted.Length} answers");
}
