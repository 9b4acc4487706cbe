using System.Collections;
using Engine;

namespace Game;

/// <summary>Rebirth and the player's profile.</summary>
public partial class ReinMgr : Node, IScreenMgr
{
    public static ReinMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SReInitReinPopup() => curMgr?.ReInitReinPopup();
    public static void SUpdateTrophy() => GameUIMgr.curMgr?.RenewPlayer();
    public static void SNextWorldmapPlay() => curMgr?.NextWorldmapPlay();
    public static void SReinAdsComplete() => curMgr?.ReinAdsComplete();
    public static void SReinAdsFail() => curMgr?.ReinAdsFail();
    public static void SBtnReinPressed() => curMgr?.BtnReinPressed();
    public static void SShowRelicTab() => curMgr?.BtnTabDetailBootyPressed();
    public static void SReInitPlayerName() => GameUIMgr.curMgr?.RenewPlayer();
    public static void SReInitOpInfo() => ReInitOpInfo();
    public static void SUpdateRelicBanner() => curMgr?.ReInitOpInfoSub();

    /// <summary>True while a rebirth runs. Nothing else may change the player's state then.</summary>
    public static bool SIsRein => curMgr is { bRein: true };

    public static IEnumerator SWaitForEnd()
    {
        while (SIsRein)
            yield return null;
    }

    /// <summary>
    /// Read it as: the offer of a rebirth still has to open again. True after the player has left the offer to buy diamonds, and after a rebirth has failed. The
    /// offer only opens again if the last stage of a world map is won.
    /// </summary>
    public static bool bWantGoToShop;

    /// <summary>True when the last stage of a world map is won and the offer waits until nothing else is open.</summary>
    public static bool bWorldmap;

    /// <summary>True while the offer belongs to the tutorial. It then stays open when all other popups close.</summary>
    public static bool bTutoRein;
}
