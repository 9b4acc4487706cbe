using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Measures how long the lists of gear, relics and the book take to open, the first time and later,
/// and their frames while they scroll, for a player who has everything.
/// </summary>
static class ListSpeed
{
    /// <summary>Frames of scrolling that are measured in each list: half of them down, half up again.</summary>
    const int ScrollFrames = 60;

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
        using OffscreenWindow window = new();
        World.Reset();
        _ = ScreenShots.All.First(shot => shot.Name == "screen/home").Make(); // the screen adds itself to the world
        var screen = GameUIMgr.curMgr!;
        StorageShots.GiveGoods();
        RelicShots.GiveRelics();
        for (var relic = 0; relic < DataMgr.bootyDataList.Length; relic++)
            DataMgr.ChangeRelicLevel(relic, 5);
        DataMgr.playData.BootySlot = DataMgr.constData.BOOTY_SlotMax;
        for (var frame = 0; frame < 3 * World.FrameRate; frame++)
        {
            window.Frame();
            Thread.Sleep(33); // gives other threads time to read what the game expects to need, as when a player looks at home
            if (frame == World.FrameRate)
                Memory.PromoteObjects(); // the game does this when a scene has begun
        }

        foreach (var round in new[] { "first", "again" })
            foreach (var (name, open) in Lists)
            {
                var opening = window.Frame(() => open(screen)).Elapsed;
                for (var frame = 0; frame < 10; frame++)
                    window.Frame(); // a pause before the scrolling, which is not measured
                double[] scrolling = [.. Enumerable.Range(0, ScrollFrames).Select(frame => Scroll(window, isDown: frame < ScrollFrames / 2))];
                Console.WriteLine($"{round}  {name,-16} opens in {opening,5:0.0} ms, "
                    + $"a frame of scrolling {scrolling.Median(),4:0.0} ms, the worst {scrolling.Max(),4:0.0} ms");
            }
    }

    /// <summary>Turns the mouse wheel by one step over the list.</summary>
    /// <returns>Milliseconds of the frame.</returns>
    static double Scroll(OffscreenWindow window, bool isDown)
    {
        var time = window.Frame(() =>
        {
            Input.Pointer(40, -300, Phase.Moved);
            Input.Wheel(isDown ? 1 : -1);
        }).Elapsed;
        Thread.Sleep(Math.Max(0, 33 - (int)time)); // keeps the game's frame rate: the battle goes on, and the files of its next stage are read meanwhile
        return time;
    }
}
