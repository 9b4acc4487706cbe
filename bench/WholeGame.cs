using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using Server;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Measures the game of a player in the last land in one run: a second start of the program,
/// frames of the battle, the opening of each menu, and the memory of an hour.
/// </summary>
static class WholeGame
{
    const string ChildArgument = "again";

    const int SecondsOfBattle = 60;

    public static void Run(string[] args)
    {
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        if (args is [ChildArgument, var playedFolder])
        {
            Measure(playedFolder, surface);
            return;
        }
        var folder = Directory.CreateTempSubdirectory().FullName;
        PlayMemory.Start(folder, surface);
        var token = DataMgr.Instance.strAccessToken;
        PlayMemory.End();
        MoveToLastLand(folder, token);
        using var secondStart = ChildProcess.StartSelfAsPlayer("all", ChildArgument, folder, Program.SizeArgument);
        while (secondStart.StandardOutput.ReadLine() is { } line)
            Console.WriteLine(line);
        secondStart.WaitForExit();
        Directory.Delete(folder, true);
    }

    /// <summary>Puts the player into the last land on the server, from which the game loads it.</summary>
    static void MoveToLastLand(string folder, string token)
    {
        using (Store store = new(Path.Combine(folder, "server")))
            store.InTransaction(() =>
            {
                var user = store.UserOf(token);
                var player = store.LoadPlayer(user)!;
                Veteran.Make(player, Veteran.FirstStageOfLastLand);
                store.Save(user, player);
            });
        foreach (var save in Directory.GetFiles(folder, "save.db*"))
            File.Delete(save);
    }

    static void Measure(string folder, SKSurface surface)
    {
        using var self = Process.GetCurrentProcess();
        var begun = self.StartTime.ToUniversalTime();
        using OffscreenWindow window = new();
        Log.Sink = (_, _) => { };
        Desktop.AppSetup.Prepare(new(folder, Server: null, Account: "", Tour: null));
        window.Frame();
        Print("first picture", (Clock.UtcNow - begun).TotalSeconds, limit: 1, "s");
        while (Scenes.Current != GameScene.Name || CoverSceneMgr.Instance.IsCoverOn() || CoverMgr.IsCoverOn())
        {
            // All versions of the game on a machine share the content files. If another version has replaced them since the first start, the title asks for
            // a download.
            var button = UiDriver.Find("down_ok") ?? UiDriver.Find("login_start");
            if (button != null)
                Input.Tap(button);
            var time = window.Frame().Elapsed;
            if (time < 1000 / World.FrameRate)
                Thread.Sleep((int)(1000 / World.FrameRate - time)); // keeps the game's frame rate
        }
        Print("in the game", (Clock.UtcNow - begun).TotalSeconds, limit: 3, "s");

        Settle(window);
        GameUIMgr.curMgr!.GoToChar(); // this menu shows the battle
        double[] frames = [.. Enumerable.Range(0, SecondsOfBattle * World.FrameRate).Select(_ => window.Frame().Elapsed)];
        Print("half of the frames in battle", frames.Median(), limit: 16, "ms");
        Print("99 of 100 frames in battle", frames.Percentile(99), limit: 33, "ms");
        foreach (var (name, open) in PlayMemory.Places)
        {
            GameUIMgr.curMgr!.CloseAllPopup();
            Settle(window);
            var opening = window.Frame(() => open(GameUIMgr.curMgr!));
            Print("opening " + name, opening.Elapsed, limit: 100, "ms");
        }
        PlayMemory.PlayAnHour(surface);
        PlayMemory.End();
    }

    /// <summary>Runs five seconds of frames, and continues the stories that open.</summary>
    static void Settle(OffscreenWindow window)
    {
        for (var frame = 0; frame < 5 * World.FrameRate; frame++)
        {
            if (frame % 10 == 0)
                UiDriver.Continue();
            window.Frame();
        }
    }

    static void Print(string name, double value, double limit, string unit)
        => Console.WriteLine($"{name}: {value:0.0} {unit} (at most {limit}){(value > limit ? " TOO MUCH" : "")}");
}
