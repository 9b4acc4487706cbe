using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Measures how long the lists of gear, relics and the book take to open, the first time and later,
/// and their frames while they scroll, for a player who has everything.
/// </summary>
static class ListSpeed
{
    const int Scrolls = 60;

    static readonly (string Name, Action<GameUIMgr> Open)[] Lists =
    [
        ("storage", screen => screen.GoToStorageGear()),
        ("worn gear", _ => StorageMgr.SBtnTabPressed(1)),
        ("forge", _ => StorageMgr.SBtnTabPressed(2)),
        ("souls", _ => StorageMgr.SBtnVtabPressed(2)),
        ("relics", screen =>
        {
            screen.ClosePopupStorage();
            screen.GoToBooty();
        }),
        ("relic offers", _ => BootyMgr.curMgr!.BtnNewBootyPressed()),
        ("book, heroes", screen => screen.GoToBook()),
        ("book, relics", _ => BookMgr.curMgr!.TabBootyPressed()),
        ("book, sets", _ => BookMgr.curMgr!.TabSetPressed()),
        ("shop", screen =>
        {
            screen.ClosePopupBook();
            screen.GoToShopItem();
        }),
        ("shop, diamonds", _ => ShopMgr.SBtnSelectTabItem(1)),
        ("shop, premium", _ => ShopMgr.SBtnSelectTabItem(2)),
        ("shop, packs", _ => ShopMgr.SBtnSelectTabItem(3)),
        ("packs, day", screen => screen.GoToSpShopDay()),
        ("packs, week", _ => ShopMgr.SBtnTabSpecialWeek()),
        ("packs, special", _ => ShopMgr.SBtnTabSpecialSpecial()),
        ("for a short time", screen =>
        {
            screen.ClosePopupSpPack();
            screen.OpenPopupTimePack();
        }),
    ];

    public static void Run()
    {
        Log.Sink = (_, _) => { };
        Memory.ReturnFreedMemory();
        LocalContent.InstallAll();
        JitWarmUp.CompileAll(typeof(GameMgr).Assembly).Join(); // the game does this while the title is open
        using var bitmap = new SKBitmap(World.Width, World.Height);
        using var strips = new ParallelCanvas(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        World.Reset();
        _ = ScreenShots.All.First(shot => shot.Name == "screen/home").Make();
        var screen = GameUIMgr.curMgr!;
        StorageShots.Fill();
        RelicShots.Fill();
        for (var relic = 0; relic < DataMgr.bootyDataList.Length; relic++)
            DataMgr.ChangeRelicLevel(relic, 5);
        DataMgr.playData.BootySlot = DataMgr.constData.BOOTY_SlotMax;
        for (var frame = 0; frame < 90; frame++)
        {
            Frame(strips);
            Thread.Sleep(33); // gives other threads time to read what the game expects to need, as when a player looks at home
            if (frame == 30)
                Memory.Settle(); // the game does this when a scene has begun
        }

        foreach (var round in new[] { "first", "again" })
            foreach (var (name, open) in Lists)
            {
                var begun = Stopwatch.GetTimestamp();
                open(screen);
                Frame(strips);
                var opened = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
                for (var frame = 0; frame < 10; frame++)
                    Frame(strips);
                var scrolled = Enumerable.Range(0, Scrolls).Select(step => Scroll(strips, step < Scrolls / 2 ? 1 : -1)).Order().ToArray();
                Console.WriteLine($"{round}  {name,-16} opens in {opened,5:0.0} ms, a frame of scrolling {scrolled[Scrolls / 2],4:0.0} ms, the worst {scrolled[^1],4:0.0} ms");
            }
    }

    static double Scroll(ParallelCanvas strips, float steps)
    {
        var begun = Stopwatch.GetTimestamp();
        Input.Pointer(40, -300, Phase.Moved);
        Input.Wheel(steps);
        Frame(strips);
        var taken = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
        Thread.Sleep(Math.Max(0, 33 - (int)taken)); // keeps the game's frame rate: the battle goes on, and the files of its next stage are read meanwhile
        return taken;
    }

    static void Frame(ParallelCanvas strips)
    {
        World.Frame();
        World.Draw(strips.Begin(), World.Width, World.Height);
        strips.End();
        World.EndFrame();
    }
}
