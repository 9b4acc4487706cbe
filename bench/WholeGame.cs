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
    const string Again = "again";

    /// <summary>Seconds of battle that are measured.</summary>
    const int Fight = 60;

    public static void Run(string[] args)
    {
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        if (args is [Again, var known])
        {
            Measure(known, surface);
            return;
        }
        var folder = Directory.CreateTempSubdirectory().FullName;
        PlayMemory.Start(folder, surface);
        var token = DataMgr.Instance.strAccessToken;
        PlayMemory.End();
        GoFar(folder, token);
        using var second = ChildProcess.StartSelfAsPlayer("all", Again, folder, Start.Shape);
        while (second.StandardOutput.ReadLine() is { } line)
            Console.WriteLine(line);
        second.WaitForExit();
        Directory.Delete(folder, true);
    }

    /// <summary>Puts the player into the last land on the server, from which the game loads it.</summary>
    static void GoFar(string folder, string token)
    {
        using (Store store = new(Path.Combine(folder, "server")))
            store.InTransaction(() =>
            {
                var user = store.UserOf(token);
                var player = store.PlayerOf(user)!;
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
        using var bitmap = new SKBitmap(World.Width, World.Height);
        using var strips = new ParallelCanvas(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes); // as the window draws without a graphics card
        Log.Sink = (_, _) => { };
        Desktop.AppSetup.Prepare(new(folder, Server: null, Account: "", Tour: null));
        Frame(strips);
        Tell("first picture", (Clock.UtcNow - begun).TotalSeconds, 1, "s");
        while (Scenes.Current != GameScene.Name || CoverSceneMgr.Instance.IsCoverOn() || CoverMgr.IsCoverOn())
        {
            if ((UiDriver.Find("down_ok") ?? UiDriver.Find("login_start")) is { } button) // another program may have made other files since the first start
                Input.Tap(button);
            var time = Frame(strips);
            if (time < 1000 / World.FrameRate)
                Thread.Sleep((int)(1000 / World.FrameRate - time)); // keeps the game's frame rate
        }
        Tell("in the game", (Clock.UtcNow - begun).TotalSeconds, 3, "s");

        Settle(strips);
        GameUIMgr.curMgr!.GoToChar();
        double[] frames = [.. Enumerable.Range(0, Fight * World.FrameRate).Select(_ => Frame(strips)).Order()];
        Tell("half of the frames in battle", frames[frames.Length / 2], 16, "ms");
        Tell("99 of 100 frames in battle", frames[frames.Length * 99 / 100], 33, "ms");
        foreach (var (name, open) in PlayMemory.Places)
        {
            GameUIMgr.curMgr!.CloseAllPopup();
            Settle(strips);
            var watch = Stopwatch.StartNew();
            open(GameUIMgr.curMgr!);
            Frame(strips);
            Tell("opening " + name, watch.Elapsed.TotalMilliseconds, 100, "ms");
        }
        PlayMemory.PlayAnHour(surface);
        PlayMemory.End();
    }

    /// <summary>Runs five seconds of frames, and continues the stories that open.</summary>
    static void Settle(ParallelCanvas strips)
    {
        for (var frame = 0; frame < 5 * World.FrameRate; frame++)
        {
            if (frame % 10 == 0)
                UiDriver.Continue();
            Frame(strips);
        }
    }

    /// <returns>The milliseconds that it took.</returns>
    static double Frame(ParallelCanvas strips)
    {
        var watch = Stopwatch.StartNew();
        World.Frame();
        World.Draw(strips.Begin(), World.Width, World.Height);
        strips.End();
        World.EndFrame();
        return watch.Elapsed.TotalMilliseconds;
    }

    static void Tell(string what, double value, double most, string unit)
        => Console.WriteLine($"{what}: {value:0.0} {unit} (at most {most}){(value > most ? " TOO MUCH" : "")}");
}
