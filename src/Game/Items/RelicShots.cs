/*
 * Lists the screenshots of the relic page, its offers and its popups. Open wraps a name and an
 * action into a shot that first gives the player a fixed set of relics, then goes to the page, and
 * only then runs the action on the current BootyMgr. Shots therefore don't depend on what an
 * earlier one left in those values.
 */
using Engine;

namespace Game;

public abstract class RelicShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Open("held", _ => { }),
        Open("buy-place", relics => relics.BtnBootySlotPressed()),
        Open("offers", relics => relics.BtnNewBootyPressed()),
        Open("info", relics => relics.ShowBootyInfo(iitem: 2)),
        Open("info-new", relics => relics.ShowBootyInfoLv1Pp(index: 7)),
        Open("sell", relics =>
        {
            // The sell button belongs to the info popup, so that relic has to be chosen first.
            relics.ShowBootyInfo(iitem: 2);
            relics.BtnSellBootyPressed();
        }),
        Open("found", relics =>
        {
            // OpenPopupBootyBuySucc shows the found relic only over the offers or the mailbox, so
            // the offers must be open before it.
            relics.BtnNewBootyPressed();
            BootyMgr.GetNewBooty(DataMgr.BootyIDToIndex(20)); // one that the player doesn't own yet
        }, seconds: 1.5f),
        Open("none", relics =>
        {
            // Walks over a copy, because setting a level to 0 may change the list of owned relics
            // during the loop.
            foreach (var id in DataMgr.iHaveBootyList.ToArray())
                DataMgr.ChangeRelicLevel(DataMgr.BootyIDToIndex(id), 0);
            // Goes to the page again, as it was opened while the relics were still owned.
            GameUIMgr.curMgr!.GoToBooty();
        }),
    ];

    static Shot Open(string name, Action<BootyMgr> open, float seconds = 0.4f) => ScreenShots.Shot("relics/" + name, before: 0.1f, screen =>
    {
        GiveRelics();
        screen.GoToBooty();
        open(BootyMgr.curMgr!);
    }, after: seconds);

    /// <summary>Gives the player nine relics of all grades, one of them at the highest level, and makes four offers.</summary>
    public static void GiveRelics()
    {
        // The level grows with the position: ID 1 gets level 1, ID 4 gets 3, and ID 17, the last,
        // gets 17. ID 19, at position 3, gets the highest level instead of 7.
        foreach (var (i, id) in new[] { 1, 4, 7, 19, 12, 22, 9, 28, 17 }.Index())
            DataMgr.ChangeRelicLevel(DataMgr.BootyIDToIndex(id), i == 3 ? DataMgr.constData.I_BootyMaxLevel : 1 + i * 2);
        DataMgr.playData.BootySlot = 11;
        DataMgr.playData.BootyRefreshAds = 4;
        DataMgr.LoadBootyBuyData([new() { ID = 0, BootyIndex = 30 }, new() { ID = 1, BootyIndex = 3 }, new() { ID = 2, BootyIndex = 23 }, new() { ID = 3, BootyIndex = 6 }]);
        DataMgr.GetLimitTime(Global.LT_BOOTY, Global.LT_BOOTY_Refresh).LimitTime = TimeUtils.DT_Now.AddMinutes(84);
    }
}
