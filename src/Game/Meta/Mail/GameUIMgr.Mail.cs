namespace Game;

/// <summary>The popups of the mailbox and of the choice that some mails offer.</summary>
public partial class GameUIMgr
{
    public Popup<MailWindow> goPopupMail => field ??= Place(() => new MailWindow(ClosePopupMail, mail => MailMgr.curMgr?.GetMailItem(mail), () => MailMgr.curMgr?.GetMailItemAll()));

    public Popup<ChoiceWindow<CharSelItem>> goPopupCharSel => field ??= Place(() => new ChoiceWindow<CharSelItem>(
        "charsel_title", "charsel_con", CharSelItem.CardHeight + 10, mark => new(mark), new CharSelCard(),
        ClosePopupCharSel, who => MailMgr.curMgr?.ShowChar(who), who => MailMgr.curMgr?.BtnCharSelOKPressed(who)));

    public Popup<ChoiceWindow<BootySelItem>> goPopupBootySel => field ??= Place(() => new ChoiceWindow<BootySelItem>(
        "bootysel_title", "bootysel_con", BootySelItem.CardHeight + 10, mark => new(mark), new BootySelCard(),
        ClosePopupBootySel, relic => MailMgr.curMgr?.ShowBooty(relic), relic => MailMgr.curMgr?.BtnBootySelOKPressed(relic)));

    public void SetReturnMail(bool breturn) => bReturnMail = breturn;
    public void SetReturnCharSel(bool breturn) => bReturnCharSel = breturn;

    public void OpenPopupMail() => Show(goPopupMail, then: () =>
    {
        goPopupMail.Window.ToStart(); // only here: when the box returns after a single mail, it keeps its scroll position
        MailMgr.SLoadMailSet();
        bReturnMail = true;
    });

    /// <summary>Shows or hides the mark of a button on the home screen.</summary>
    /// <param name="place">Name of the button's picture.</param>
    public void MarkHome(string place, bool on) => homeMenu.Mark(place, on);

    /// <summary>Shows or hides the mark for mail on the home screen and over the battle.</summary>
    public void MarkMail(bool on)
    {
        MarkHome("menu_mail", on);
        goPnMenuBarTop.HasMail = on;
    }

    public void OpenPopupMailOnly() => Show(goPopupMail);

    public void ClosePopupMail()
    {
        if (!MailMgr.SbMailLoading)
            HideUnlessBusy(goPopupMail, then: () => bReturnMail = false);
    }

    public void ClosePopupMailOnly()
    {
        if (goPopupMail.Active)
            Hide(goPopupMail);
    }

    public void OpenPopupCharSel() => Show(goPopupCharSel);
    public void ClosePopupCharSel() => CloseChooser(goPopupCharSel, MailMgr.SOnCloseCharSel);
    public void ClosePopupCharSelOnly() => Hide(goPopupCharSel);
    public void OpenPopupBootySel() => Show(goPopupBootySel);
    public void ClosePopupBootySel() => CloseChooser(goPopupBootySel, MailMgr.SOnCloseBootySel);
    public void ClosePopupBootySelOnly() => Hide(goPopupBootySel);

    void CloseChooser(Popup popup, Action backToMail) => Framed(() =>
    {
        backToMail();
        popup.Active = bReturnMail = false;
    });
}
