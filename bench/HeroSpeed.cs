using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Measures frames on the heroes' screen of a player who owns all: after a press, while the list scrolls, and while one hero is levelled a thousand times.
/// </summary>
static class HeroSpeed
{
    public static void Run()
    {
        Log.Sink = (_, _) => { };
        Memory.ReturnFreedMemory();
        LocalContent.InstallAll();
        JitWarmUp.CompileAll(typeof(GameMgr).Assembly).Join(); // the game does this while the title is open
        using OffscreenWindow window = new();
        World.Reset();
        _ = ScreenShots.All.First(shot => shot.Name == "screen/heroes").Make(); // the screen adds itself to the world
        var (screen, heroes) = (GameUIMgr.curMgr!, CharMgr.curMgr!);
        GiveAllHeroes();
        GameMgr.AddGold(BigInteger.WithZeros(1, 90)); // more than all the levels below cost

        PrintSpread("a battle goes on", 120, _ => { });
        PrintEachFrame("waiting room opens", 3, screen.OpenCharNone);
        var list = screen.MenuPanels[GameUIMgr.Menu_Char].Tree().OfType<Scroll>().First(scroll => scroll.IsLive);
        PrintSpread("waiting room scrolls", 120, frame => list.ScrolledShare = frame / 120f);
        PrintEachFrame("hero's page opens", 3, () => heroes.BtnCharInfoPressedAt(index: 12)); // any hero
        PrintEachFrame("next hero", 4, heroes.NextCharInfoPp);
        screen.ClosePopupCharInfo();
        PrintEachFrame("party comes back", 3, screen.CloseCharNone);
        PrintSpread("a thousand levels", 1000, _ => heroes.LvUpGold(row: 7, step: 0)); // one level each time, for the last hero of the party

        void PrintEachFrame(string name, int frames, Action press)
        {
            var times = Enumerable.Range(0, frames).Select(frame => window.Frame(frame == 0 ? press : null).Elapsed);
            Console.WriteLine($"{name,-22}{string.Join("  ", times.Select(time => $"{time:0.0} ms"))}");
        }

        // Prints how the times of many frames are spread. The action runs in each of them.
        void PrintSpread(string name, int frames, Action<int> act)
        {
            double[] times = [.. Enumerable.Range(0, frames).Select(frame => window.Frame(() => act(frame)).Elapsed)];
            Console.WriteLine($"{name,-22}{times.Median():0.0} ms, 99 of 100 within {times.Percentile(99):0.0}, "
                + $"worst {times.Max():0.0}; over 33 ms: {times.Count(time => time > 33)}");
        }
    }

    /// <summary>Gives the player the heroes that he doesn't have yet. They are in the waiting room.</summary>
    static void GiveAllHeroes()
    {
        for (var index = 0; index < DataMgr.charDataList.Length; index++)
            if (DataMgr.charDataList[index] is { Level: < 1 } hero)
            {
                hero.Level = 1;
                DataMgr.iCharHaveList.Add(index);
                DataMgr.iCharNoneList.Add(index);
            }
        CharMgr.curMgr!.SetReInitCharWait();
    }
}
