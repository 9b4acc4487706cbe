/*
 * Each entry names a picture and gives the action that brings the game into the state to be shown.
 * The actions write straight into the shared player data and tables, then open the window through
 * the game's own methods or fill it with sample values.
 */
using Engine;

namespace Game;

/// <summary>Gallery pictures of the rebirth and of the profile's windows.</summary>
public abstract class RebirthShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        PopupShots.Open("rebirth-first", _ => Offer(rebirths: 0, stage: 130)),
        PopupShots.Open("rebirth", _ => Offer(rebirths: 16, stage: 480)),
        PopupShots.Open("rebirth-on", screen =>
        {
            GameMgr.curMgr!.bEpLastStageClear = true;
            Offer(rebirths: 16, stage: 500);
        }),
        PopupShots.Open("rebirth-result", screen => screen.OpenPopupReturnResult(
            [Numbers.Text($"{1284:#,0}"), Numbers.Text($"{1102:#,0}"), "17", "14:02:11", "22", Numbers.Text($"{8.4}C")],
            [LocalizationText.GetText("returnr_lantern", 13), LocalizationText.GetText("returnr_home", LocalizationText.GetText("bgname012"))]), seconds: 1),
        PopupShots.Open("icon-new", screen =>
        {
            var table = DataMgr.opIconDataList; // has icons and classes
            // The table must have at least five rows, or these indexes throw.
            var (firstIcon, nextIcon, playerClass) = (table[1], table[2], table[4]);
            screen.goPopupNewIcon.Window.Show(won: firstIcon, title: playerClass.Name, oplevel: 6, following: nextIcon);
            screen.goPopupNewIcon.Active = true;
        }),
        PopupShots.Open("icons", _ => ReinMgr.SBtnIconChangePressed()),
        PopupShots.Open("bonuses", screen =>
        {
            RelicShots.GiveRelics();
            screen.GoToBonuses();
        }, seconds: 0.5f),
        ScreenShots.Shot("progress/worlds", 0.1f, screen =>
        {
            (DataMgr.playData.CurWorldmap, DataMgr.playData.MaxWorldmap) = (5, 5);
            // World numbers start at 1 but the table at index 0, so Take(4) covers worlds 1 to 4,
            // those before the current world 5.
            foreach (var land in DataMgr.stageDatas.Take(4))
                land.AllClear = true;
            screen.GoToWorldMap();
        }),
    ];

    /// <summary>
    /// Sets the player's data first, because the popup reads the stage from there. With 0 rebirths
    /// it is the first one, for which the popup hides the offers of extra points.
    /// </summary>
    static void Offer(int rebirths, long stage)
    {
        (DataMgr.playData.ReinCount, DataMgr.playData.Stage) = (rebirths, stage);
        ReinMgr.SNextWorldmapPlay();
    }
}
