using Engine;

namespace Game;

/// <summary>Partners, for a player whose heroes have come far enough.</summary>
public abstract class PartnerShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Open("partners", _ => KanoMgr.SOpenKanoSet()),
        Open("partner", _ => KanoMgr.SCharSelected(IndexOf("110031")), 1.5f),
        Open("partner-here", _ =>
        {
            KanoMgr.SOpenKanoSet();
            KanoMgr.SKanoItemPressed(1);
        }, 1.5f),
        Open("home", _ =>
        {
            foreach (var (place, who) in new[] { "110005", "110012" }.Index())
                IndexMgr.SSetBuyChar(place, IndexOf(who));
        }),
    ];

    static int IndexOf(string path) => Array.FindIndex(DataMgr.charDataList!, who => who.Path == path);

    internal static Shot Open(string name, Action<GameUIMgr> open, float after = 1) => ScreenShots.Shot("events/" + name, 0.1f, screen =>
    {
        foreach (var (place, who) in DataMgr.charDataList!.Where(who => who.Level > 0).Index())
            (who.CurStar, who.ReinStep) = (Global.STAR_Max, 24 - place);
        DataMgr.kanoData = new([.. new[] { "110024", "110008", "110036" }.Select(path => DataMgr.charDataList![IndexOf(path)].ID), -1]);
        KanoMgr.SReInitKanoChar(0);
        open(screen);
    }, after);
}
