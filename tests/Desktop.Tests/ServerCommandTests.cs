/*
 * Runs the server in processes of its own and checks what it answers, what it logs and what it
 * leaves in its folder. Command builds the command line; StartServer also waits until the log
 * names the address and then keeps draining the log. Tests that expect the server to fail start
 * the process from Command themselves and read its log or exit code. All processes of a test share
 * one folder, which Clean deletes at the end, so each process has to be gone by then.
 */
using System.Diagnostics;
using Game;

namespace Desktop.Tests;

/// <summary>The server as a program of its own ("./play server").</summary>
public class ServerCommandTests
{
    readonly string folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));

    /// <summary>
    /// Delete throws if the folder is missing, so the server or the test must have made it.
    /// </summary>
    [TearDown]
    public void Clean() => Directory.Delete(folder, recursive: true);

    static ProcessStartInfo Command(string folder, string address, params string[] content)
        => new("dotnet", ["exec", typeof(Options).Assembly.Location, "server", "--data", folder, "--address", address, .. content]) { RedirectStandardError = true };

    /// <param name="folder">Folder of the players and of the downloads.</param>
    /// <param name="makesDownloads">Whether the server makes the downloads itself. Otherwise another program does.</param>
    static (Process Process, string Address) StartServer(string folder, bool makesDownloads = false)
    {
        // With "--content" the server takes the downloads from the given folder instead of making
        // them.
        string[] content = makesDownloads ? [] : ["--content", folder];
        // Port 0 lets the system choose a free one, so tests don't collide. The real port is known
        // only from the log line that is read below.
        var process = Process.Start(Command(folder, "http://127.0.0.1:0", content))!;
        const string BeforeAddress = "Listening on ";
        var line = process.StandardError.ReadLine()!;
        // Other lines may come before the address. If the process ends first, ReadLine gives null
        // and the test fails here instead of waiting forever.
        while (!line.StartsWith(BeforeAddress))
            line = process.StandardError.ReadLine()!;
        _ = process.StandardError.ReadToEndAsync(); // a full pipe would block the process
        return (process, line[BeforeAddress.Length..]);
    }

    [Test]
    public async Task The_server_reports_maintenance_until_the_downloads_are_built()
    {
        var (process, address) = StartServer(folder, makesDownloads: true);
        using var running = process;
        using Client client = new(address);
        // Asked as soon as the server listens, while the downloads are still being made.
        var game = (await client.Get<JsonGameData>(Global.URL_GameInfo))!;
        using HttpClient http = new();
        var texts = await http.GetStringAsync(address + Global.SURL_Localize);
        process.Kill();
        await process.WaitForExitAsync();
        Assert.That(game.inspectNow, Is.EqualTo(1));
        Assert.That(texts, Does.Contain(game.inspectMsg), "the server's table of texts has this one");
    }

    [Test]
    public async Task A_download_that_cant_be_written_ends_the_server_with_the_reason()
    {
        Directory.CreateDirectory(Path.Combine(folder, "content", "BanWord.xml.new")); // stands in the way, as a full disk would
        using var process = Process.Start(Command(folder, "http://127.0.0.1:0"))!;
        var log = await process.StandardError.ReadToEndAsync();
        await process.WaitForExitAsync();
        // The first line equals the whole trimmed log only if there is no second line.
        Assert.That((process.ExitCode, log.Split('\n')[0]), Is.EqualTo((1, log.TrimEnd())), "one line");
        Assert.That(log, Does.Contain("BanWord.xml"));
    }

    /// <summary>A service manager may start it again every few seconds.</summary>
    [Test]
    public async Task A_server_whose_address_is_taken_leaves_nothing_behind()
    {
        var (process, address) = StartServer(folder);
        using var running = process;
        var temporary = Directory.CreateDirectory(Path.Combine(folder, "temporary")).FullName;
        // This is the address with the real port, on which the first server still listens. That
        // server is killed only after the second has given up.
        var command = Command(folder, address, "--content", folder);
        // On Unix, .NET takes the folder for temporary files from TMPDIR. An empty one of its own
        // shows whatever the second server leaves there.
        command.Environment["TMPDIR"] = temporary;
        using var second = Process.Start(command)!;
        await second.WaitForExitAsync();
        process.Kill();
        await process.WaitForExitAsync();
        Assert.That(second.ExitCode, Is.EqualTo(1));
        Assert.That(Directory.GetDirectories(temporary), Is.Empty);
    }

    [Test]
    public async Task A_killed_server_keeps_every_answered_request()
    {
        // Starts 0 to 2 end when player 0 reaches a ConnectCount of 40, 80 and 120. Start 3 only
        // reads what was stored.
        const int Players = 6, Kills = 3, RequestsBetweenKills = 40;
        // Kept across the starts: a player signs in once, and the token has to be valid for the
        // restarted server too.
        var tokens = new string[Players];
        var answered = new long[Players];
        for (var start = 0; start <= Kills; start++)
        {
            var (process, address) = StartServer(folder);
            using var running = process;
            await Task.WhenAll(Enumerable.Range(0, Players).Select(player => Play(process, address, player, start)));
            // Needed after the last start, in which no player kills the server. Waiting for the
            // exit keeps two servers from using the folder at once.
            process.Kill();
            await process.WaitForExitAsync();
        }
        Assert.That(answered, Is.All.GreaterThan(50), "the server has answered each player often");

        async Task Play(Process process, string address, int player, int start)
        {
            using Client client = new(address, $"D{player}") { Token = tokens[player] ?? "" };
            if (start == 0)
                await client.SignIn();
            tokens[player] = client.Token;
            var playData = (await client.LoadAccount()).playData!;
            // Each request reports a higher ConnectCount, so the stored value tells how many requests were kept.
            Assert.That(playData.ConnectCount, Is.InRange(answered[player], answered[player] + 1), "one more may have been stored before its answer left");
            if (start == Kills) // the last start only shows what was kept
                return;
            try
            {
                while (true)
                {
                    playData.ConnectCount++;
                    // Only a request with a reply counts as answered. If the process dies before
                    // the reply, the old number stays, though the new one may be stored.
                    if (await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = playData }) != null)
                        answered[player] = playData.ConnectCount;
                    // The other players' requests may be under way at this moment, which is the
                    // point of the test. Player 0's own next request then fails and ends its loop
                    // like theirs.
                    if (player == 0 && playData.ConnectCount == (start + 1) * RequestsBetweenKills)
                        process.Kill();
                }
            }
            catch (HttpRequestException) { } // the process was killed
        }
    }
}
