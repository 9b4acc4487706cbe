using Engine;

namespace Game;

/// <summary>The popups that change the home screen.</summary>
public abstract class HomeShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Open("home-hero", _ =>
        {
            IndexMgr.SOpenIndexChar();
            IndexMgr.SCharSelected(4);
        }),
        Open("home-place", Places),
        Open("home-place-offer", screen =>
        {
            Places(screen);
            IndexMgr.SBgSelected(7);
        }),
        Open("home-place-bought", screen =>
        {
            screen.goPopupIndexBgBuyed.Window.Show(DataMgr.indexBgDataList[27]);
            screen.OpenPopupIndexBgBuyed();
        }),
        Open("home-smile", _ => IndexMgr.SShowIndexPattern(), 0.7f),
    ];

    static void Places(GameUIMgr screen)
    {
        foreach (var place in DataMgr.indexBgDataList)
            place.IHave = place is { CondType: 0, TargetCond: <= 450 } ? Global.IHAVE_HAVE : Global.IHAVE_LOCK;
        IndexMgr.SOpenIndexBg();
        IndexMgr.SBgSelected(5);
    }

    static Shot Open(string name, Action<GameUIMgr> open, float after = 1) => ScreenShots.Shot("events/" + name, 0.1f, screen =>
    {
        DataMgr.aniAsset.Check(new()); // otherwise the game offers to download missing pictures first
        open(screen);
    }, after);
}
