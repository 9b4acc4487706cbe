using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>Measures how much memory hours of play leave in use: every menu and popup opens and closes again and again over a running battle.</summary>
static class ScreenMemory
{
    public static void Run(int rounds)
    {
        var open = "";
        Log.Sink = (_, text) => open = text;
        LocalContent.InstallAll();
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        World.Reset();
        var screen = (GameUIMgr)ScreenShots.All.First().Make();
        foreach (var place in typeof(GameUIMgr).GetProperties().Where(property => property.PropertyType.IsAssignableTo(typeof(Popup))))
            place.GetValue(screen);
        Popup[] popups = [.. screen.Popups.OfType<Popup>()];
        Console.WriteLine($"{popups.Length} popups");
        for (var round = 0; round <= rounds; round++)
        {
            foreach (var menu in new[] { 0, 1, 2, 3, 5, 6 })
            {
                screen.BtnBotMenuPressed(menu);
                Draw(3);
            }
            foreach (var popup in popups)
            {
                popup.Active = true;
                Draw(1);
                popup.Active = false;
            }
            World.RunFrames(300);
            if (round % 10 != 0)
                continue;
            DataMgr.Instance.CheckDicAssets();
            var bundles = open;
            GC.Collect();
            GC.WaitForPendingFinalizers();
            GC.Collect();
            using var process = Process.GetCurrentProcess();
            Console.WriteLine($"round {round,4}: {GC.GetTotalMemory(false) >> 20,5} MB of objects, {process.WorkingSet64 >> 20,5} MB in all, {World.Root.Tree().Count(),6} nodes, bundles {bundles}");
        }

        void Draw(int frames)
        {
            for (; frames > 0; frames--)
            {
                World.Frame();
                World.Draw(surface.Canvas, World.Width, World.Height);
                World.EndFrame();
            }
        }
    }
}
