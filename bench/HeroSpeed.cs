using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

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
        using var bitmap = new SKBitmap((int)World.Width, (int)World.Height);
        using var strips = new ParallelCanvas(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        World.Reset();
        _ = ScreenShots.All.First(shot => shot.Name == "screen/heroes").Make();
        var (screen, heroes) = (GameUIMgr.curMgr!, CharMgr.curMgr!);
        for (var index = 0; index < DataMgr.charDataList.Length; index++)
            if (DataMgr.charDataList[index] is { Level: < 1 } newcomer)
            {
                newcomer.Level = 1;
                DataMgr.iCharHaveList.Add(index);
                DataMgr.iCharNoneList.Add(index);
            }
        heroes.SetReInitCharWait();
        GameMgr.SAddGold(BigInteger.WithZeros(1, 90));
        Measure("a battle goes on", 120, _ => { });
        Measure("waiting room opens", 3, frame => At(frame, screen.OpenCharNone));
        var list = screen.MenuPanels[GameUIMgr.Menu_Char].Tree().OfType<Scroll>().First(scroll => scroll.IsLive);
        Measure("waiting room scrolls", 120, frame => list.Part = frame / 120f);
        Measure("hero's page opens", 3, frame => At(frame, () => heroes.BtnCharInfoPressedAt(12)));
        Measure("next hero", 4, frame => At(frame, heroes.NextCharInfoPp));
        screen.ClosePopupCharInfo();
        Measure("party comes back", 3, frame => At(frame, screen.CloseCharNone));
        Measure("a thousand levels", 1000, _ => heroes.LvUpGold(7, 0));

        void At(int frame, Action act)
        {
            if (frame == 0)
                act();
        }

        void Measure(string name, int count, Action<int> act)
        {
            List<double> times = [];
            for (var frame = 0; frame < count; frame++)
            {
                var begun = Stopwatch.GetTimestamp();
                act(frame);
                World.Frame();
                World.Draw(strips.Begin(), bitmap.Width, bitmap.Height);
                strips.End();
                World.EndFrame();
                times.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
            }
            Console.WriteLine($"{name,-22}" + (count < 10
                ? string.Join("  ", times.Select(time => $"{time:0.0} ms"))
                : $"{times.Order().ElementAt(count / 2):0.0} ms, 99 of 100 within {times.Order().ElementAt(count * 99 / 100):0.0}, "
                    + $"worst {times.Max():0.0}; over 33 ms: {times.Count(time => time > 33)}"));
        }
    }
}
