/*
 * Starts a local server on a temporary folder and times requests to it in three stages: the first
 * ones after the start, many of a single player, and those of a growing crowd. Run keeps the
 * signed-in players in one list, so the player measured alone is also the first of the crowd.
 * Every request goes through TimeOf, and each stage prints its own result. The upload changes the
 * account kept with its player, which works because a player waits for each reply before sending
 * again.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Engine;
using Game;
using Server;

namespace Bench;

/// <summary>Measures how fast the game server answers one player, and how many players at once double the time of its slowest replies.</summary>
static class ServerSpeed
{
    /// <summary>Average time between two requests of a busy player.</summary>
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Time in which players begin new requests. One that is under way at the end is still awaited
    /// and counted.
    /// </summary>
    static readonly TimeSpan MeasurementLength = TimeSpan.FromSeconds(10);

    /// <summary>Requests that the player's presses send.</summary>
    static readonly (string Name, Func<Client, JsonAllData, Task> Send)[] Requests =
    [
        ("time", (client, _) => client.Get<JsonTimeData>(Global.URL_Time)),
        ("upload", (client, account) =>
        {
            account.playData!.LatestConnect = account.playData.LatestConnect.AddSeconds(1); // each upload brings a newer state
            return client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData
            {
                playData = account.playData,
                charItems = account.charDatas.items,
                stageDatas = account.stageDatas,
                questItems = account.questDatas.items,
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
        var folder = Directory.CreateTempSubdirectory().FullName;
        Log.Sink = (kind, text) => { if (kind == "ERROR") Console.WriteLine(text); };
        ServerSettings settings = new() { MostSignIns = int.MaxValue }; // all players sign in from this machine
        File.WriteAllText(Path.Combine(folder, "server.json"), Json.Write(settings));
        using var server = LocalServer.Start(folder);
        await Task.Delay(1000); // the title screen needs as long before its first request
        // Has to come before the other requests, since only a server that hasn't answered anything
        // yet shows the cost of its first replies.
        await MeasureStart(server.Address);

        List<(Client Client, JsonAllData Account)> players = [];
        await AddPlayer();
        var (client, account) = players[0];
        await MeasureAlone("sign-in", () => client.SignInAgain());
        await MeasureAlone("account", () => client.Get<JsonAllData>(Global.URL_PlayData));
        foreach (var (name, send) in Requests)
            await MeasureAlone(name, () => send(client, account));

        double? slowestOfFirst = null;
        var maxConnections = new ServerSettings().MostLines;
        // Doubles the crowd, 10, 20, 40 and so on, while it is below the default limit of
        // connections. The first step sets the yardstick once: if 99 of 100 replies to ten players
        // came within 8 ms, the loop ends at the first step above 16 ms.
        for (var count = 10; count < maxConnections; count *= 2)
        {
            while (players.Count < count)
                await AddPlayer();
            var times = await MeasureTogether(players);
            Print($"{count} players", times);
            var slowest = times.Percentile(99);
            slowestOfFirst ??= slowest;
            if (slowest > slowestOfFirst * 2)
                break;
        }
        Directory.Delete(folder, recursive: true);

        async Task AddPlayer()
        {
            // The number in the name is the count so far, D0, D1 and so on. Calls must therefore
            // be awaited one after another, or two players would get the same name.
            Client client = new(server.Address, $"D{players.Count}");
            await client.SignIn();
            players.Add((client, (await client.Get<JsonAllData>(Global.URL_PlayData))!));
        }
    }

    /// <summary>Measures the first requests to a new server, in the order in which a game's start sends them.</summary>
    static async Task MeasureStart(string address)
    {
        using Client client = new(address);
        (string, Func<Task>)[] requests =
        [
            ("version", () => client.Get<JsonGameData>(Global.URL_GameInfo)),
            ("sign-in", () => client.SignIn()),
            ("constants", () => client.Get<JsonConstData>(Global.URL_ConstInfo)),
            ("tables", () => client.Get<JsonSystemData>(Global.URL_SystemInfo)),
            ("account", () => client.Get<JsonAllData>(Global.URL_PlayData)),
        ];
        foreach (var (name, send) in requests)
            Console.WriteLine($"first {name,-10} {await TimeOf(send):0} ms");
    }

    /// <summary>Measures a request of a single player. The first hundred don't count, since the server still compiles code.</summary>
    static async Task MeasureAlone(string name, Func<Task> send)
    {
        List<double> times = [];
        for (var i = 0; i < 600; i++)
            times.Add(await TimeOf(send));
        // Of 600 requests sent one after another, the last 500 remain.
        Print(name, times[100..]);
    }

    /// <summary>Lets all players send random requests at the same time.</summary>
    static async Task<IReadOnlyCollection<double>> MeasureTogether(List<(Client Client, JsonAllData Account)> players)
    {
        // Players continue on several threads and add their times at once, which a List would not
        // withstand. The order is lost, but the percentiles don't need it.
        ConcurrentBag<double> times = [];
        var watch = Stopwatch.StartNew();
        await Task.WhenAll(players.Select(async (player, number) =>
        {
            // The player's index as seed gives each player the same series of choices in every
            // run, though the moments still depend on how fast replies come.
            Random random = new(number);
            // Spreads the first requests over up to two seconds, so that the players don't all
            // begin together.
            await Task.Delay(Pause * random.NextDouble());
            while (watch.Elapsed < MeasurementLength)
            {
                var (_, send) = Requests[random.Next(Requests.Length)];
                times.Add(await TimeOf(() => send(player.Client, player.Account)));
                // Waits between 0 and 4 seconds, on average the 2 of Pause. It starts after the
                // reply, so slow replies also lower the number of requests.
                await Task.Delay(Pause * 2 * random.NextDouble());
            }
        }));
        return times;
    }

    static async Task<double> TimeOf(Func<Task> send)
    {
        // Includes the client's own work, such as building the request and reading the reply. A
        // failing request throws through here and ends the measurement.
        var watch = Stopwatch.StartNew();
        await send();
        return watch.Elapsed.TotalMilliseconds;
    }

    static void Print(string name, IReadOnlyCollection<double> times)
        => Console.WriteLine($"{name,-16} half within {times.Median():0.0} ms, 99 of 100 within {times.Percentile(99):0.0} ms, {times.Count} answers");
}
