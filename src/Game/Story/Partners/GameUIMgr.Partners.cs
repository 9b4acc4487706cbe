/*
 * Creates the partner popups on first use and moves between the list, a partner's popup, the
 * ceremony and its last words. KanoMgr fills the windows and calls the Open methods, and the
 * buttons call back into KanoMgr. It also times the ceremonies, so a skip from here only sets a
 * flag that its routine checks between beats. The flag bBefKanoSet decides where closing a
 * partner's popup leads.
 */
namespace Game;

public partial class GameUIMgr
{
    public Popup<PartnersWindow> goPopupKanoSet => field ??= MakePopup(
        () => new PartnersWindow(close: ClosePopupKanoSet, help: OpenPopupKanoHelp, press: KanoMgr.SKanoItemPressed, choose: KanoMgr.SCharSelected),
        closedWithAll: () => bBefKanoSet = false);
    public Popup<PartnerWindow> goPopupKanoCur => field ??= MakePopup(
        () => new PartnerWindow(
            close: ClosePopupKanoCur, speak: KanoMgr.SBtnKanoVoicePressed, stay: KanoMgr.SBtnKanoPressed, farewell: KanoMgr.SBtnSayoPressed),
        closedWithAll: KanoMgr.SCloseKanoCur);
    public Popup<CeremonyWindow> goPopupKanoSayo => field ??= MakePopup(
        () => new CeremonyWindow(skip: ClosePopupKanoSayoWait, close: ClosePopupKanoEnd),
        back: AskToSkipCeremony, closedWithAll: LeaveCeremony);
    public Popup<CeremonyEnd> goPopupKanoEnd => field ??= MakePopup(() => new CeremonyEnd(), back: ClosePopupKanoEnd, closedWithAll: PlayMenuMusic);
    public Popup goPopupKanoHelp
        => field ??= MakePopup(() => new HelpPage("help_kanotitle", ClosePopupKanoHelp, "help_kano1", "help_kano2", "help_kano3", "help_kano4"));

    /// <summary>
    /// Stops the ceremony's routine, which also closes its popup and releases the voice and the
    /// pen. The music is changed here because KanoMgr doesn't do that when it is forced to stop.
    /// </summary>
    void LeaveCeremony()
    {
        KanoMgr.SStopShowKanoSayoForce();
        PlayMenuMusic();
    }

    /// <summary>Whether the partner's popup was opened from the list of partners, and so returns there.</summary>
    public bool bBefKanoSet;

    public void OpenPopupKanoSet()
    {
        // ClosePopupKanoCur reads this: if true it reopens the list, otherwise goPopupOpInfo.
        bBefKanoSet = true;
        Swap(goPopupOpInfo, goPopupKanoSet);
    }

    public void ClosePopupKanoSet() => Hide(goPopupKanoSet, then: OpenPopupOpInfo);

    public void OpenPopupKanoCur() => RunAsBusy(() =>
    {
        Hide(goPopupKanoSet);
        Swap(goPopupOpInfo, goPopupKanoCur);
    });

    public void ClosePopupKanoCur() => RunAsBusy(() =>
    {
        Hide(goPopupKanoCur); // first, as the window fades out with the hero
        KanoMgr.SCloseKanoCur();
        if (bBefKanoSet)
            OpenPopupKanoSet();
        else
            OpenPopupOpInfo();
    });

    /// <summary>Whether a ceremony is open.</summary>
    public bool IsOpenKano() => goPopupKanoSayo.Active || goPopupKanoEnd.Active;

    public void OpenPopupKanoSayo() => RunAsBusy(() =>
    {
        goPopupOpInfo.Active = goPopupKanoSet.Active = false;
        // PlayCeremony calls this method before it preloads the voice for the ceremony, so this
        // gives up the hold of the partner's popup and not the new one.
        if (goPopupKanoCur.Active)
            KanoMgr.SCloseKanoCur();
        goPopupKanoCur.Active = false;
        goPopupKanoSayo.Active = true;
        SettingsMgr.SBattleSoundOff();
    });

    /// <summary>Skips the ceremony. It ends at its next step, and closes the popup itself.</summary>
    public void ClosePopupKanoSayoWait() => RunAsBusy(KanoMgr.SAskForSkip);
    /// <summary>
    /// Opens nothing in its place. CloseCeremony calls it and then releases the voice and the pen.
    /// </summary>
    public void ClosePopupKanoSayo() => goPopupKanoSayo.Active = false;

    public void OpenPopupKanoEnd() => RunAsBusy(() =>
    {
        BGMMgr.Instance.StopBGM(fadetime: 0.5f);
        goPopupKanoEnd.Active = true;
        // The ceremony's popup is still open, as CloseCeremony runs later, so its window can hand
        // over the picture.
        var picture = goPopupKanoSayo.Window.Finish();
        goPopupKanoEnd.Window.Begin(picture);
    });

    public void ClosePopupKanoEnd()
    {
        if (KanoMgr.SbShowing) // the last words are still fading in
            return;
        Hide(goPopupKanoEnd, then: () =>
        {
            if (iCurMenu != Menu_Index)
                BtnBotMenuPressed(Menu_Index);
            BGMMgr.Instance.PlayIndexBGM(fadetime: 0);
        });
    }

    public void OpenPopupKanoHelp() => Show(goPopupKanoHelp);
    public void ClosePopupKanoHelp() => Hide(goPopupKanoHelp);
}
