using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// The special dungeon, the Drowned Archive: its way in, its rooms, its party and its chests. It is open as long as its card is shown. This
/// file holds what its parts share.
/// </summary>
public partial class SpDgMgr : Node, IScreenMgr
{
    public static SpDgMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SClearSpDgStage() => curMgr?.ClearSpDgStage();
    public static void SFailSpDgStage(bool boss) => curMgr?.FailSpDgStage(boss);
    public static void SNextSpDgStage() => curMgr?.NextSpDgStage();
    public static void SCloseSpDg(bool bmsg) => curMgr?.CloseSpDg(bmsg);
    public static void SSetEnemyCount() => curMgr?.SetEnemyCount();
    public static void SUpdateCharItem(int index, float fhp, BigInteger bihp, int iactivetime, int ikanotime) => curMgr?.UpdateCharItem(index, fhp, bihp, iactivetime, ikanotime);
    public static void SSetSpDg() => curMgr?.SetSpDg();
    public static void SCloseOtherCharMenu() => curMgr?.board.CloseOtherCharMenu();
    public static void SDownloadSpAsset() => curMgr?.DownloadSpAsset();
    public static void SFinishSpDungeon() => curMgr?.FinishSpDungeon();
    public static void SShowOpened() => curMgr?.ShowOpened();
    public static void SBtnPandoraOpenSkipPressed() => curMgr?.BtnPandoraOpenSkipPressed();
    public static void SSetSpDgStage() => curMgr?.SetSpDgStage();
    public static void SShowReset() => curMgr?.ShowReset();
    public static void SShowPandora() => curMgr?.ShowPandora();
    public static void SCloseSpDgResult() => curMgr?.CloseSpDgResult();

    /// <summary>The server has said how the run stands.</summary>
    public static void SShowRun() => curMgr?.ShowRun();

    /// <summary>A hero is new, or has risen by a star. All are told by their place in the table.</summary>
    public static void SAddPartyChar(int icharindex) => curMgr?.AddPartyChar(icharindex);
    public static void SChangePartyStar(int icharindex) => curMgr?.ChangePartyStar(icharindex);
    public static void SCheckPartyRefresh() => curMgr?.CheckPartyRefresh();

    /// <summary>Steps that make both sides of the next battle from what the player and the last battle left.</summary>
    public static IEnumerator SLoadFriendlyData() => curMgr?.units.LoadFriendlyData() ?? Nothing;

    /// <inheritdoc cref="SLoadFriendlyData"/>
    public static IEnumerator SLoadEnemyData() => curMgr?.units.LoadEnemyData() ?? Nothing;

    static IEnumerator Nothing => Array.Empty<object>().GetEnumerator();

    public static List<sEnemyData> SGetFriendlyData() => curMgr?.units.sFriendlyList ?? [];
    public static List<sEnemyData> SGetEnemyData() => curMgr?.units.sEnemyList ?? [];

    // For the page of a hero, when it was opened from the party here.

    /// <inheritdoc cref="PartyBoard.GetCharBattleInfo"/>
    public static int SGetCharBattleInfo(int icharindex) => curMgr?.board.GetCharBattleInfo(icharindex) ?? -1;
    public static int SGetPartyCharListIndex(int icharindex) => curMgr?.board.GetPartyCharListIndex(icharindex) ?? -1;
    public static int SGetPrevCharID() => curMgr?.board.Step(-1) ?? -1;
    public static int SGetNextCharID() => curMgr?.board.Step(1) ?? -1;
    public static void SBtnSpCharPressed(int index) => curMgr?.board.BtnPartyCharPressed(index);

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static jPlaySpDgData Own => DataMgr.spDgPlayData!;

    /// <summary>Who comes too late hears it. So does who comes before the server has said how the run stands.</summary>
    void IfOpen(Action act)
    {
        if (!SpDgUnits.IsOpen)
            CloseSpDg(true);
        else if (!bLoading && GameMgr.curMgr is not { Mode: BattleMode.SpDungeon } && Purse.IsSettled()) // a window that was left open doesn't change the run of a fight
            act();
    }

    static void Tell(string key) => Screen.OpenPopup1Button(LocalizationText.GetText(key));
}
