using Engine;

namespace Game;

public abstract class HomeShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Open("home-hero", _ =>
        {
            IndexMgr.SOpenIndexChar();
            IndexMgr.SCharSelected(4); // any of the heroes
        }),
        Open("home-place", OpenPlaces),
        Open("home-place-offer", screen =>
        {
            OpenPlaces(screen);
            IndexMgr.SBgSelected(CardForSale);
        }),
        Open("home-place-bought", screen =>
        {
            var bought = Array.Find(DataMgr.indexBgDataList, place => place.Path == "vacationspot_night")!;
            screen.goPopupIndexBgBuyed.Window.Show(bought);
            screen.OpenPopupIndexBgBuyed();
        }),
        Open("home-smile", _ => IndexMgr.SShowIndexPattern(), after: 0.7f),
    ];

    const int OwnedCard = 5, CardForSale = 7;

    /// <summary>Opens the list of places for a player who has reached stage 450 and bought none.</summary>
    static void OpenPlaces(GameUIMgr screen)
    {
        foreach (var place in DataMgr.indexBgDataList)
            place.IHave = place is { CondType: sIndexBgData.ByStage, TargetCond: <= 450 } ? Global.IHAVE_HAVE : Global.IHAVE_LOCK;
        IndexMgr.SOpenIndexBg();
        IndexMgr.SBgSelected(OwnedCard);
    }

    static Shot Open(string name, Action<GameUIMgr> open, float after = 1) => ScreenShots.Shot("events/" + name, before: 0.1f, screen =>
    {
        var nothingNeeded = new ABInfoListCon();
        DataMgr.aniAsset.FindMissing(nothingNeeded); // the pack then counts as complete, and the game doesn't offer to download it
        open(screen);
    }, after);
}
