using System.Diagnostics;
using Game;

namespace Desktop.Tests;

/// <summary>The server as a program of its own ("./play server").</summary>
public class ServerCommandTests
{
    readonly string folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));

    [TearDown]
    public void Clean() => Directory.Delete(folder, recursive: true);

    /// <param name="folder">Folder of the players, and of the downloads if another program has made them.</param>
    /// <param name="isMade">Whether another program has made the downloads, so that the server doesn't.</param>
    static (Process Process, string Address) Begin(string folder, bool isMade = true)
    {
        string[] content = isMade ? ["--content", folder] : [];
        var process = Process.Start(new ProcessStartInfo("dotnet", ["exec", typeof(Options).Assembly.Location, "server", "--data", folder, "--address", "http://127.0.0.1:0", .. content])
        {
            RedirectStandardError = true,
        })!;
        string? line;
        while ((line = process.StandardError.ReadLine()) != null && !line.StartsWith("Listening on "))
        {
        }
        _ = process.StandardError.ReadToEndAsync(); // a full pipe would block the process
        return (process, line!["Listening on ".Length..]);
    }

    [Test]
    public async Task The_server_reports_maintenance_until_the_downloads_are_built()
    {
        var (process, address) = Begin(folder, isMade: false);
        using var running = process;
        using Client client = new(address);
        var answer = (await client.Get<JsonGameData>(Global.URL_GameInfo))!;
        using HttpClient texts = new();
        var told = await texts.GetStringAsync(address + Global.SURL_Localize);
        process.Kill();
        await process.WaitForExitAsync();
        Assert.That((answer.inspectNow, told.Contains(answer.inspectMsg)), Is.EqualTo((1, true)));
    }

    [Test]
    public async Task A_killed_server_keeps_every_answered_request()
    {
        const int players = 6;
        var tokens = new string[players];
        var answered = new long[players];
        for (var life = 0; life < 4; life++)
        {
            var (process, address) = Begin(folder);
            using var running = process;
            await Task.WhenAll(Enumerable.Range(0, players).Select(async number =>
            {
                using Client client = new(address, $"D{number}") { Token = tokens[number] ?? "" };
                if (life == 0)
                    await client.SignIn();
                tokens[number] = client.Token;
                var play = (await client.LoadAccount()).playData!;
                Assert.That(play.ConnectCount, Is.InRange(answered[number], answered[number] + 1), "one more may have been stored before its answer left");
                try
                {
                    for (var count = play.ConnectCount + 1; life < 3; count++)
                    {
                        play.ConnectCount = count;
                        if (await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, new JsonMainDailyData { playData = play }) != null)
                            answered[number] = count;
                        if (number == 0 && count == (life + 1) * 40)
                            process.Kill();
                    }
                }
                catch (HttpRequestException)
                {
                    // The process is killed here.
                }
            }));
            process.Kill();
            await process.WaitForExitAsync();
        }
        Assert.That(answered, Is.All.GreaterThan(50));
    }
}
