using Engine;

namespace Game;

/// <summary>
/// The special dungeon (Archive): its entry, its rooms, its party and its chests. Its card is shown as long as it is open. This file has what its parts
/// share.
/// </summary>
public partial class SpDgMgr : Node, IScreenMgr
{
    public static SpDgMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();

    public static void SCloseSpDg(bool bmsg) => curMgr?.CloseSpDg(bmsg);
    public static void SSetEnemyCount() => curMgr?.fight.SetEnemyCount();

    /// <inheritdoc cref="RoomRun.UpdateCharItem"/>
    public static void SUpdateCharItem(int index, float fhp, BigInteger bihp, int iactivetime, int ikanotime)
        => CurrentRun?.UpdateCharItem(index, fhp, bihp, iactivetime, ikanotime);
    public static void SSetSpDg() => curMgr?.SetSpDg();
    public static void SCloseOtherCharMenu() => curMgr?.board.CloseOtherCharMenu();
    public static void SDownloadSpAsset() => curMgr?.DownloadSpAsset();
    public static void SShowOpened() => curMgr?.ShowOpened();
    public static void SBtnPandoraOpenSkipPressed() => curMgr?.BtnPandoraOpenSkipPressed();
    public static void SSetSpDgStage() => curMgr?.SetSpDgStage();
    public static void SShowReset() => curMgr?.ShowReset();
    public static void SShowPandora() => curMgr?.ShowPandora();
    public static void SCloseSpDgResult() => curMgr?.FinishSpDungeon();

    /// <inheritdoc cref="ShowRun"/>
    public static void SShowRun() => curMgr?.ShowRun();

    /// <summary>To be called when a hero is new or has got a star. Takes his index in the table.</summary>
    public static void SAddPartyChar(int icharindex) => curMgr?.AddPartyChar(icharindex);
    public static void SChangePartyStar(int icharindex) => curMgr?.ChangePartyStar(icharindex);
    public static void SCheckPartyRefresh() => curMgr?.CheckPartyRefresh();

    // Called by the page of a hero if it was opened from the party of this dungeon.

    /// <inheritdoc cref="PartyBoard.GetCharBattleInfo"/>
    public static int SGetCharBattleInfo(int icharindex) => curMgr?.board.GetCharBattleInfo(icharindex) ?? -1;
    public static int SGetPartyCharListIndex(int icharindex) => curMgr?.board.GetPartyCharListIndex(icharindex) ?? -1;

    /// <inheritdoc cref="PartyMgr.SGetPrevCharID"/>
    public static int SGetPrevCharID() => curMgr?.board.NextHero(-1) ?? -1;
    public static int SGetNextCharID() => curMgr?.board.NextHero(1) ?? -1;
    public static void SBtnSpCharPressed(int index) => curMgr?.board.BtnPartyCharPressed(index);

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    /// <summary>The player's run, and his chests.</summary>
    static jPlaySpDgData Own => DataMgr.spDgPlayData!;

    /// <summary>
    /// Runs the action if the dungeon is open and the state of the run is known. Otherwise the player is told that it is over, or has to wait for an answer
    /// of the server.
    /// </summary>
    void IfOpen(Action act)
    {
        if (!SpDgUnits.IsOpen)
        {
            CloseSpDg(bmsgpopup: true);
            return;
        }
        var isFighting = GameMgr.curMgr is { Mode: BattleMode.SpDungeon }; // a window that is still open must not change the run meanwhile
        if (!bLoading && !isFighting && PurchaseChecks.RequireNoPendingRequests())
            act();
    }
}
