using SkiaSharp;

namespace Game;

/// <summary>Popups for the results of summons, for their rates and help, and for the filter of heroes.</summary>
public partial class GameUIMgr
{
    public Popup<RevealWindow> goPopupCharNew
        => field ??= MakePopup(CharMgr.MakeReveal, back: CharMgr.SGachaClosePressed, closedWithAll: LeaveReveal);
    public Popup<ElevenWindow> goPopupCharCountinutiyGacha
        => field ??= MakePopup(CharMgr.MakeEleven, back: CharMgr.SGachaCloseCountinutiyPressed, closedWithAll: LeaveEleven);
    public Popup<FilterWindow> goPopupFilter => field ??= MakePopup(() => new FilterWindow(
        ClosePopupFilter, press: FilterMgr.SBtnFilterPressed, reset: FilterMgr.SBtnFilterReset, ok: FilterMgr.SBtnFilterOK, lands: DataMgr.iMaxArea + 1));
    public Popup goPopupCharBuyHelp
        => field ??= MakePopup(() => new HelpPage("help_charpickup", ClosePopupCharBuyHelp, "help_charpickup1", "help_charpickup2", "help_charpickup3", "help_charpickup4"));
    public Popup<RatesWindow> goPopupGachaRate => field ??= MakePopup(CharMgr.MakeRates);
    public Popup<HelpPage> goPopup50GachaHelp
        => field ??= MakePopup(() => new HelpPage("help_gachafifty", ClosePopup50GachaHelp, "help_gachafifty1"));

    // The next two end a popup that was closed together with all others.

    void LeaveReveal()
    {
        CharMgr.SUnloadAssetNewChar(unload: true);
        CharMgr.SStopAndUnloadVoice();
        RestoreBattleSound();
    }

    void LeaveEleven()
    {
        bPn11Gacha = false;
        RestoreBattleSound();
    }

    /// <summary>The result of eleven summons is shown.</summary>
    public bool bPn11Gacha;

    /// <summary>Doesn't draw what a reveal covers completely. PERF: none of its frames may be late.</summary>
    protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        var hidesGame = goPopupCharNew is { Active: true, Window.Alpha: 1 }
            || goPopupCharCountinutiyGacha is { Active: true, Window.Alpha: 1 };
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            var isHidden = hidesGame && (child == Battle || child == Screens);
            if (!isHidden)
                DrawChild(child, canvas, alpha);
        }
    }

    public bool IsOpenPopupCharNew() => goPopupCharNew.Active;

    public void OpenPopupCharNew() => RunAsBusy(() =>
    {
        bReturnCharNew = false;
        SettingsMgr.SBattleSoundOff();
        goPopupCharNew.Active = true;
        bReturnCharBuy |= bPnCharBuy;
        bReturnMail |= goPopupMail.Active;
    });

    public void ClosePopupCharNew() => RunAsBusy(() =>
    {
        ClosePopupCharNewOnly();
        // These two flags stay set until the player leaves the summons or the mailbox.
        if (bReturnCharBuy)
            OpenCharBuy();
        if (bReturnMail)
            OpenPopupMailOnly();
        if (!goPopupCharInfo.Active)
            RestoreBattleSound();
        AdvConnectMgr.SCheckTutorialStage30(); // teaches the rebirth if it is time for that
        PartyMgr.SCheckPartyRefresh();
        SpDgMgr.SCheckPartyRefresh();
    });

    /// <summary>Closes the reveal, but keeps its pictures, as the player returns to it from the hero's page that follows.</summary>
    public void ClosePopupCharNewNoUnload() => RunAsBusy(() =>
    {
        CharMgr.Sbtnskipopen(); // if the film isn't over, its remaining actions still run
        CharMgr.SStopAndUnloadVoice();
        Hide(goPopupCharNew);
    });

    /// <summary>Closes the reveal without returning to the place from which it was opened.</summary>
    public void ClosePopupCharNewOnly() => RunAsBusy(() =>
    {
        CharMgr.Sbtnskipopen(); // if the film isn't over, its remaining actions still run
        CharMgr.SUnloadAssetNewChar(unload: true);
        CharMgr.SStopAndUnloadVoice();
        goPopupCharNew.Active = false;
    });

    public void OpenPopupCountinutiy() => RunAsBusy(() =>
    {
        SettingsMgr.SBattleSoundOff();
        goPopupCharCountinutiyGacha.Active = true;
        bPn11Gacha = true;
    });

    public void ClosePopupCountinutiy() => RunAsBusy(() =>
    {
        CharMgr.SStopAndUnloadVoice();
        goPopupCharCountinutiyGacha.Active = false;
        RestoreBattleSound();
        bPn11Gacha = false;
        AdvConnectMgr.SCheckTutorialStage30();
    });

    /// <summary>Closes the result of eleven summons, but leaves <see cref="bPn11Gacha"/> set, for the next eleven. Nothing calls it at the moment.</summary>
    public void ClosePopupCountinutiyOnly() => RunAsBusy(() =>
    {
        CharMgr.SUnloadAssetNewChar(unload: true);
        CharMgr.SStopAndUnloadVoice();
        goPopupCharCountinutiyGacha.Active = false;
    });

    public void OpenPopupFilter() => Show(goPopupFilter);

    public void ClosePopupFilter()
    {
        Hide(goPopupFilter);
        FilterMgr.SReInitFilterButtons();
    }

    public void OpenPopupCharBuyHelp() => Show(goPopupCharBuyHelp);

    public void ClosePopupCharBuyHelp() => Hide(goPopupCharBuyHelp);

    public void OpenPopupGachaRate() => Show(goPopupGachaRate);

    public void ClosePopupGachaRate() => Hide(goPopupGachaRate);

    public void OpenPopup50GachaHelp() => RunAsBusy(() =>
    {
        CharMgr.SSet50GachaHelp();
        goPopup50GachaHelp.Active = true;
    });

    public void ClosePopup50GachaHelp() => Hide(goPopup50GachaHelp);
}
