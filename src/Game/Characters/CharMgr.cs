using Engine;

namespace Game;

/// <summary>The roster, the growth of heroes, and summons.</summary>
public partial class CharMgr : Node, IScreenMgr
{
    public static CharMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent(); // called each second
    public static void SMoveToFirst() => curMgr?.MoveToFirst();
    public static void SReInitGachaImg() => curMgr?.ReInitGachaImg();
    public static void SSetGacha(bool renewed) => curMgr?.SetGacha(renewed);
    public static void STabGachaDia() => curMgr?.TabGachaDia();
    public static void STabGachaTicket() => curMgr?.TabGachaTicket();
    public static void STabGachaEvent() => curMgr?.TabGachaEvent();
    public static void SUnloadSpine() { } // pictures release what they hold when they are removed
    public static void SBtnCharInfoLv1PpPressed(int index) => curMgr?.BtnCharInfoLv1PpPressed(index);
    public static void SBtnCharInfoLv1PickupPressed(int index) => curMgr?.BtnCharInfoLv1PickupPressed(index);
    public static void SActionRefreshChar() => curMgr?.ActionRefreshChar();
    public static void SReInitChar() => curMgr?.ReInitChar();
    public static void SSetAllLvUp() => curMgr?.SetAllLvUp();
    public static void SSetGachaBtn() => curMgr?.SetGachaBtn();
    public static void SBtnTabPressed(int charstate) => curMgr?.BtnTabPressed(charstate);
    public static void SGachaCloseCountinutiyPressed() => curMgr?.GachaCloseCountinutiyPressed();
    public static void SGachaClosePressed() => curMgr?.GachaClosePressed();
    public static void SCloseCharInfoPp() => curMgr?.CloseCharInfoPp();
    public static void SUnloadAssetNewChar(bool unload) => curMgr?.UnloadAssetNewChar(unload);
    public static void SConvertCharSoulOK() => curMgr?.ConvertCharSoulOK();
    public static void SSetGear(sGearData gear) => curMgr?.SetGear(gear);
    public static void SStopAndUnloadVoice() => curMgr?.StopAndUnloadVoice();
    public static void SCloseCharVoice() => curMgr?.CloseCharVoice();
    public static void Sbtnskipopen() => curMgr?.btnskipopen();
    public static void SbtnSkip11() => curMgr?.btnSkip11();
    public static void SSet50GachaHelp() => curMgr?.Set50GachaHelp();
    public static void SSetNomalTicketBtnSet() => curMgr?.SetNomalTicketBtnSet();
    public static void SSetSpecialTicketBtnSet() => curMgr?.SetSpecialTicketBtnSet();

    // The next four open the page of a hero from a list of another screen.

    /// <inheritdoc cref="BtnCharInfoPressedTypeG"/>
    public static void SBtnCharInfoPressedTypeG(int index, int infomode, int curstat)
        => curMgr?.OpenFrom(infomode, curstat, manager => manager.BtnCharInfoPressedTypeG(index));

    /// <inheritdoc cref="BtnCharInfoPressedTypeA"/>
    public static void SBtnCharInfoPressedTypeA(int index, int infomode, int curstat)
        => curMgr?.OpenFrom(infomode, curstat, manager => manager.BtnCharInfoPressedTypeA(index));

    /// <summary>Opens the page of any hero, who is only shown.</summary>
    public static void SBtnCharInfoLv1PpPressedTypeB(int index, int infomode)
        => curMgr?.OpenFrom(infomode, StatBase, manager => manager.BtnCharInfoLv1PpPressedTypeB(index));

    /// <inheritdoc cref="BtnCharInfoPressedTypeD"/>
    public static void SBtnCharInfoPressedTypeD(int index, int infomode, int curstat)
        => curMgr?.OpenFrom(infomode, curstat, manager => manager.BtnCharInfoPressedTypeD(index));

    /// <param name="infomode">The place from which the page is opened, one of <c>Info...</c>.</param>
    /// <param name="curstat">The mode whose values the page shows first, one of <c>Stat...</c>.</param>
    void OpenFrom(int infomode, int curstat, Action<CharMgr> open)
    {
        iInfoMode = infomode;
        iCurStat = curstat;
        open(this);
    }
}
