/*
 * Opens and closes the mailbox and the two popups in which a character or a relic is chosen. The
 * flag bReturnMail is set when the mailbox opens in full and cleared when it or a chooser closes.
 * The methods ending in Only show or hide a popup without touching the flags or calling MailMgr.
 */
namespace Game;

/// <summary>The mailbox, and the choice that some mails leave.</summary>
public partial class GameUIMgr
{
    public Popup goPopupMail => field ??= Frame("all_mailbox", ClosePopupMail);
    public Popup goPopupCharSel => field ??= Frame("charsel_title", ClosePopupCharSel);
    public Popup goPopupBootySel => field ??= Frame("all_relic", ClosePopupBootySel);

    public void SetReturnMail(bool breturn) => bReturnMail = breturn;
    public void SetReturnCharSel(bool breturn) => bReturnCharSel = breturn;

    public void OpenPopupMail() => Show(goPopupMail, then: () =>
    {
        MailMgr.SLoadMailSet();
        bReturnMail = true;
    });

    public void OpenPopupMailOnly() => Show(goPopupMail);

    public void ClosePopupMail()
    {
        // While mails are loading the press is ignored and the popup stays open.
        if (!MailMgr.SbMailLoading)
            HideUnlessBusy(goPopupMail, then: () =>
            {
                bReturnMail = false;
                CheckAutoRein();
            });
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

    /// <summary>
    /// MailMgr's callback runs first; the popup and bReturnMail are switched off after it, so
    /// whatever it sets there is overwritten.
    /// </summary>
    void CloseChooser(Popup popup, Action backToMail) => Framed(() =>
    {
        backToMail();
        popup.Active = bReturnMail = false;
    });
}
