using System.Collections;
using Engine;

namespace Game;

/// <summary>Rebirth and the player's profile.</summary>
public partial class ReinMgr : Node, IScreenMgr
{
    public static ReinMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) { } // a change of language ends the game
    public static void SReCalcSize() { } // lists are as wide as the screen by themselves
    public static void SReInitReinPopup() => curMgr?.ReInitReinPopup();
    public static void SUpdateTrophy() => GameUIMgr.curMgr?.RenewPlayer();
    public static void SNextWorldmapPlay() => curMgr?.NextWorldmapPlay();
    public static void SReinAdsComplete() => curMgr?.ReinAdsComplete();
    public static void SReinAdsFail() => curMgr?.ReinAdsFail();
    public static void SBtnReinPressed() => curMgr?.BtnReinPressed();
    public static void SBtnTabDetailBootyPressed() => curMgr?.BtnTabDetailBootyPressed();
    public static void SReInitPlayerName() => GameUIMgr.curMgr?.RenewPlayer();
    public static void SReInitOpInfo() => ReInitOpInfo();
    public static void SReInitOpInfoSub() => curMgr?.ReInitOpInfoSub();

    /// <summary>The evening turns back right now. Nothing else may happen meanwhile.</summary>
    public static bool SIsRein => curMgr is { bRein: true };

    /// <summary>What would disturb it waits for its end.</summary>
    public static IEnumerator SWait()
    {
        while (SIsRein)
            yield return null;
    }

    /// <summary>The player left a rebirth for the shop, to buy diamonds for it.</summary>
    public static bool bWantGoToShop;

    /// <summary>A world is won; the rebirth waits until nothing else is open.</summary>
    public static bool bWorldmap;

    /// <summary>The rebirth is that of the lesson: its offer stays open when all other popups close.</summary>
    public static bool bTutoRein;
}
