/*
 * Opens and closes the home screen's menus and popups in rounds and prints memory figures in
 * between, so that growth from one printout to the next shows what stays in use. Run builds the
 * screen once, creates its popups through their property getters, then repeats the same round on
 * the static World. Its local functions share the drawing surface and the last logged text, from
 * which the bundle figure is read.
 */
using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>Measures how much memory hours of play leave in use: every menu and popup opens and closes again and again over a running battle.</summary>
static class ScreenMemory
{
    static readonly int[] Menus =
        [GameUIMgr.Menu_Quest, GameUIMgr.Menu_Char, GameUIMgr.Menu_Dg, GameUIMgr.Menu_Booty, GameUIMgr.Menu_Shop, GameUIMgr.Menu_Index];

    public static void Run(int rounds)
    {
        var lastLogText = "";
        Log.Sink = (_, text) => lastLogText = text;
        LocalContent.InstallAll();
        using var surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        World.Reset();
        var screen = (GameUIMgr)ScreenShots.All.First(shot => shot.Name == "screen/home").Make();
        foreach (var property in typeof(GameUIMgr).GetProperties().Where(property => property.PropertyType.IsAssignableTo(typeof(Popup))))
            property.GetValue(screen); // creates the popup
        // Taken once, after the getters above have run: a popup created later would not be opened
        // by the rounds.
        Popup[] popups = [.. screen.Popups.OfType<Popup>()];
        Console.WriteLine($"{popups.Length} popups");
        // Round 0 gives the baseline and the last round is included: with 100, the body runs 101
        // times and prints at 0, 10 and so on up to 100.
        for (var round = 0; round <= rounds; round++)
        {
            foreach (var menu in Menus)
            {
                screen.BtnBotMenuPressed(menu);
                RunAndDraw(frames: 3);
            }
            foreach (var popup in popups)
            {
                popup.Active = true;
                RunAndDraw(frames: 1);
                popup.Active = false;
            }
            World.RunFrames(10 * World.FrameRate); // ten seconds of the battle
            if (round % 10 == 0)
                Print(round);
        }

        void RunAndDraw(int frames)
        {
            for (; frames > 0; frames--)
            {
                World.Frame();
                World.Draw(surface.Canvas, World.Width, World.Height);
                World.EndFrame();
            }
        }

        string CountBundles()
        {
            DataMgr.Instance.CheckDicAssets(); // logs all open bundles, and in the last line their number
            return lastLogText;
        }

        void Print(int round)
        {
            var bundleCount = CountBundles();
            // The second collection frees what was kept only until its finalizer had run, so that
            // the figure doesn't count it.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            GC.Collect();
            using var process = Process.GetCurrentProcess();
            Console.WriteLine($"round {round,4}: {GC.GetTotalMemory(false) >> 20,5} MB of objects, {process.WorkingSet64 >> 20,5} MB in all, "
                + $"{World.Root.Tree().Count(),6} nodes, bundles {bundleCount}");
        }
    }
}
