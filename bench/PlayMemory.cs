using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Measures how much memory an hour of play leaves in use. The program runs as players start it: server in the same process, all downloads,
/// battle after battle, and every menu and popup opened again and again.
/// </summary>
static class PlayMemory
{
    const int Minutes = 60, MaxMegabytes = 400;

    public static readonly (string Name, Action<GameUIMgr> Open)[] Places =
    [
        ("heroes", screen => screen.GoToChar()),
        ("errands", screen => screen.GoToQuest()),
        ("relics", screen => screen.GoToBooty()),
        ("shop", screen => screen.GoToShopItem()),
        ("home", screen => screen.GoToIndex()),
        ("summons", screen => screen.GoToGacha()),
        ("settings", screen => screen.OpenPopupSettings()),
        ("mail", screen => screen.GoToMail()),
        ("book", screen => screen.GoToBook()),
        ("goals", screen => screen.GoToAchieve()),
        ("storage", screen => screen.GoToStorageGear()),
        ("events", screen => screen.GoToEvents()),
        ("map", screen => screen.GoToWorldMap()),
        ("arena", screen => screen.GoToArena()),
    ];

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        Start(folder, surface);
        PrintMemory("in the game");
        PlayAnHour(surface);
        End();
        Directory.Delete(folder, true);
    }

    /// <summary>Plays a new player's first start until the game is open.</summary>
    public static void Start(string folder, SKSurface surface)
    {
        Log.Sink = (kind, text) =>
        {
            if (kind == "ERROR")
                Console.WriteLine(text.Split('\n')[0]);
        };
        Desktop.AppSetup.Prepare(new(folder, Server: null, Account: "", Tour: null));
        Click("login_guest", surface);
        while (Scenes.Current != GameScene.Name)
            if (UiDriver.Find("down_ok") is { } download) // the title asks for a download only when all files are made
                Press(download, surface);
            else
                Frame(surface);
    }

    public static void End()
    {
        World.End();
        SaveFile.Close();
    }

    /// <summary>Opens one of the <see cref="Places"/> every five seconds and closes it with the back key. Prints the memory every ten minutes.</summary>
    public static void PlayAnHour(SKSurface surface)
    {
        for (var second = 0; second < Minutes * 60; second++)
        {
            UiDriver.Continue();
            if (second % 5 == 0)
                Places[second / 5 % Places.Length].Open(GameUIMgr.curMgr!);
            if (second % 5 == 3)
                Input.Key(Keys.Escape);
            if (second % 5 == 4)
                Input.Key(Keys.Escape, down: false);
            for (var frame = 0; frame < World.FrameRate; frame++)
            {
                var isDrawn = frame % 6 == 0; // PERF: drawing takes most of the time
                Frame(isDrawn ? surface : null);
            }
            if ((second + 1) % 600 == 0)
                PrintMemory($"{(second + 1) / 60} minutes, stage {DataMgr.playData.Stage}");
        }
    }

    static void Click(string key, SKSurface surface)
    {
        while (UiDriver.Find(key) == null)
            Frame(surface);
        Press(UiDriver.Find(key)!, surface);
    }

    static void Press(Button button, SKSurface surface)
    {
        Input.Tap(button);
        for (var i = 0; i < World.FrameRate; i++) // a dialog ignores presses that come too soon after it has opened
            Frame(surface);
    }

    /// <param name="surface">What the frame is drawn on, or null if it isn't drawn.</param>
    static void Frame(SKSurface? surface)
    {
        World.Frame();
        if (surface != null)
            World.Draw(surface.Canvas, World.Width, World.Height);
        World.EndFrame();
    }

    static void PrintMemory(string moment)
    {
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"{moment}: {process.WorkingSet64 >> 20} MB (at most {MaxMegabytes}), "
            + $"of it {GC.GetTotalMemory(false) >> 20} MB managed in {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} MB");
    }
}
