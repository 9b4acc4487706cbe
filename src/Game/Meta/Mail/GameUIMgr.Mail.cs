namespace Game;

/// <summary>The popups of the mailbox and of the choice that some mails offer.</summary>
public partial class GameUIMgr
{
    public Popup<MailWindow> goPopupMail => field ??= MakePopup(() => new MailWindow(
        ClosePopupMail,
        take: mail => MailMgr.curMgr?.GetMailItem(mail),
        takeAll: () => MailMgr.curMgr?.GetMailItemAll()));

    public Popup<ChoiceWindow<CharSelItem>> goPopupCharSel => field ??= MakePopup(() => new ChoiceWindow<CharSelItem>(
        titleKey: "charsel_title",
        invitationKey: "charsel_con",
        rowHeight: CharSelItem.TileHeight + 10,
        makeTile: mark => new(mark),
        card: new CharSelCard(),
        close: ClosePopupCharSel,
        openPage: hero => MailMgr.curMgr?.ShowChar(hero),
        take: hero => MailMgr.curMgr?.BtnCharSelOKPressed(hero)));

    public Popup<ChoiceWindow<BootySelItem>> goPopupBootySel => field ??= MakePopup(() => new ChoiceWindow<BootySelItem>(
        titleKey: "bootysel_title",
        invitationKey: "bootysel_con",
        rowHeight: BootySelItem.TileHeight + 10,
        makeTile: mark => new(mark),
        card: new BootySelCard(),
        close: ClosePopupBootySel,
        openPage: relic => MailMgr.curMgr?.ShowBooty(relic),
        take: relic => MailMgr.curMgr?.BtnBootySelOKPressed(relic)));

    /// <summary>Sets whether the mailbox opens again when the reveal of a character closes.</summary>
    public void SetReturnMail(bool breturn) => bReturnMail = breturn;

    /// <summary>Sets whether the choice opens again when the page of a character closes.</summary>
    public void SetReturnCharSel(bool breturn) => bReturnCharSel = breturn;

    public void OpenPopupMail() => Show(goPopupMail, then: () =>
    {
        goPopupMail.Window.ToStart(); // only here: when the box returns after a single mail, it keeps its scroll position
        MailMgr.SLoadMailSet();
        bReturnMail = true; // for the reveal of a character from a mail
    });

    /// <summary>Shows or hides the mark for mail on the home screen and over the battle.</summary>
    public void MarkMail(bool on)
    {
        MarkHome("menu_mail", on);
        goPnMenuBarTop.HasMail = on;
    }

    /// <summary>Shows the mailbox again as it was, without loading it.</summary>
    public void OpenPopupMailOnly() => Show(goPopupMail);

    public void ClosePopupMail()
    {
        if (!MailMgr.SbMailLoading)
            HideUnlessBusy(goPopupMail, then: () => bReturnMail = false);
    }

    /// <summary>Hides the mailbox while something that was opened from it is shown.</summary>
    public void ClosePopupMailOnly()
    {
        if (goPopupMail.Active)
            Hide(goPopupMail);
    }

    public void OpenPopupCharSel() => Show(goPopupCharSel);
    public void ClosePopupCharSel() => CloseChoice(goPopupCharSel, MailMgr.SOnCloseCharSel);
    /// <summary>Hides the choice while the page of a character is open.</summary>
    public void ClosePopupCharSelOnly() => Hide(goPopupCharSel);
    public void OpenPopupBootySel() => Show(goPopupBootySel);
    public void ClosePopupBootySel() => CloseChoice(goPopupBootySel, MailMgr.SOnCloseBootySel);
    /// <summary>Hides the choice while the page of a relic is open.</summary>
    public void ClosePopupBootySelOnly() => Hide(goPopupBootySel);

    void CloseChoice(Popup popup, Action backToMail) => RunAsBusy(() =>
    {
        backToMail();
        Hide(popup);
        bReturnMail = false; // the mailbox is open already. A reveal that opens over it sets this again.
    });
}
