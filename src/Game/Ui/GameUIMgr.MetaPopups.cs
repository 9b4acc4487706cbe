/*
 * Builds the popups for mail, attendance, events, notices and the dream slot, and holds the
 * methods that show and hide them. Each property creates its popup at the first read and keeps it,
 * so even a look at Active builds one. A popup is given its close method when it is created.
 * Mailbox and choosers share bReturnMail: OpenPopupMail sets it, and the full close of the mailbox
 * or of a chooser clears it. The variants ending in Only leave that flag alone and skip the
 * follow-up steps.
 */
namespace Game;

/// <summary>Mail, attendance, events and notices.</summary>
public partial class GameUIMgr
{
    public Popup goPopupMail => field ??= Frame("all_mailbox", ClosePopupMail);
    public Popup goPopupCharSel => field ??= Frame("charsel_title", ClosePopupCharSel);
    public Popup goPopupBootySel => field ??= Frame("all_relic", ClosePopupBootySel);
    public Popup goPopupAttend => field ??= Frame("all_attend", ClosePopupAttend);
    public Popup goPopupAttendGet => field ??= Frame("all_attend", ClosePopupAttendGet, 900);
    public Popup<GiftPopup> goPopupAttendInfo => field ??= Place(() => new GiftPopup(ClosePopupAttendInfo));
    public Popup goPopupComeback => field ??= Place(() => new ComebackPopup(ClosePopupComeback));
    public Popup goPopupEvent => field ??= Frame("all_event", ClosePopupEvent, 900);
    public Popup goPopupEventChar => field ??= Frame("all_event", ClosePopupEventChar);
    public Popup goPopupEventLarge => field ??= Frame("all_event", ClosePopupEventLarge);
    public Popup goPopupEventCharge => field ??= Frame("charge_title", ClosePopupEventCharge);
    public Popup<NoticePopup> goPopupNotice => field ??= Place(() => new NoticePopup(ClosePopupNotice));
    public Popup goPopupMonthEvent => field ??= Frame("event_popup009", ClosePopupMonthEvent);
    public Popup goPopupPayEventHelp => field ??= Place(() => new HelpPage("event_popup009", CloasePopupPayEventHelp, "payevent_help1", "payevent_help2"));
    public Popup goPopupEventItemConvert => field ??= Frame("event_popup003", ClosePopupEventItemConvert, 620);
    public Popup goPopupDreamSlot => field ??= Frame("all_dreambubble", ClosePopupDreamSlot);
    public Popup goPopupDreamSlotRewardPercent => field ??= Frame("dreamslot_rew", ClosePopupDreamSlotRewardPercent, 900);

    public void SetReturnMail(bool breturn) => bReturnMail = breturn;
    public void SetReturnCharSel(bool breturn) => bReturnCharSel = breturn;

    /// <summary>
    /// Loads the mails and then sets bReturnMail. OpenPopupMailOnly does neither, so the flag keeps
    /// the value it had.
    /// </summary>
    public void OpenPopupMail() => Show(goPopupMail, then: () =>
    {
        MailMgr.SLoadMailSet();
        bReturnMail = true;
    });

    public void OpenPopupMailOnly() => Show(goPopupMail);

    public void ClosePopupMail()
    {
        // While mails are loading a press on close has no effect: the popup stays, bReturnMail
        // keeps its value and CheckAutoRein isn't called. The player has to press again once
        // loading is over.
        if (!MailMgr.SbMailLoading)
            HideUnlessBusy(goPopupMail, then: () =>
            {
                bReturnMail = false;
                CheckAutoRein();
            });
    }

    /// <summary>
    /// Doesn't wait for loading and keeps bReturnMail. Hide is left out if the mailbox isn't open.
    /// </summary>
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
    /// The manager's callback comes first, while the chooser is still active and bReturnMail still
    /// has its value, so the callback can read both. Swapping the two steps would hand it a cleared
    /// flag.
    /// </summary>
    void CloseChooser(Popup popup, Action backToMail) => Framed(() =>
    {
        backToMail();
        popup.Active = bReturnMail = false;
    });

    public void OpenPopupAttend() => Swap(goPopupSettings, goPopupAttend);
    /// <summary>
    /// The settings gave way to this popup in OpenPopupAttend, so they have to be made active again
    /// here.
    /// </summary>
    public void ClosePopupAttend() => HideUnlessBusy(goPopupAttend, then: () =>
    {
        goPopupSettings.Active = true;
        CheckAutoRein();
    });

    public void OpenPopupAttendGet() => Show(goPopupAttendGet);

    /// <summary>Stays until the last reward of today was shown.</summary>
    public void ClosePopupAttendGet() => FramedUnlessBusy(() =>
    {
        // On false the popup stays open and none of the steps below runs, so the checks for
        // messages and CheckAutoRein wait for the close that succeeds.
        if (!AttendMgr.SCheckAttendGet(true))
            return;
        AttendMgr.SCloseAttendGet();
        goPopupAttendGet.Active = false;
        CheckPopupMsgTime();
        CheckAutoRein();
    });

    public void OpenPopupAttendInfo() => Show(goPopupAttendInfo);
    public void ClosePopupAttendInfo() => HideUnlessBusy(goPopupAttendInfo);
    public void ClosePopupComeback() => HideUnlessBusy(goPopupComeback);

    /// <summary>
    /// The four event popups from here to ClosePopupEventCharge only switch Active. They pass no
    /// busy check and trigger no follow-up step.
    /// </summary>
    public void OpenPopupEvent() => goPopupEvent.Active = true;
    public void ClosePopupEvent() => goPopupEvent.Active = false;
    public void OpenPopupEventChar() => goPopupEventChar.Active = true;
    public void ClosePopupEventChar() => goPopupEventChar.Active = false;
    public void OpenPopupEventLarge() => goPopupEventLarge.Active = true;
    public void ClosePopupEventLarge() => goPopupEventLarge.Active = false;
    public void OpenPopupEventCharge() => goPopupEventCharge.Active = true;
    public void ClosePopupEventCharge() => goPopupEventCharge.Active = false;

    public void OpenPopupNotice() => Show(goPopupNotice);
    /// <summary>The events' manager hides the notice, or shows the next one.</summary>
    public void ClosePopupNotice() => Framed(EventMgr.SCloseNotice);
    public void ClosePopupNoticeOnly() => Hide(goPopupNotice);

    public void OpenPopupMonthEvent() => Show(goPopupMonthEvent);
    public void ClosePopupMonthEvent() => HideUnlessBusy(goPopupMonthEvent);
    public void OpenPopupPayEventHelp() => Show(goPopupPayEventHelp);
    public void CloasePopupPayEventHelp() => HideUnlessBusy(goPopupPayEventHelp);
    public void OpenPopupEventItemConvert() => Show(goPopupEventItemConvert);
    public void ClosePopupEventItemConvert() => HideUnlessBusy(goPopupEventItemConvert);

    public void OpenPopupDreamSlot() => Framed(() =>
    {
        // The slot screen is started and given its data before the popup appears.
        // ClosePopupDreamSlot is the counterpart that stops it, so hiding the popup through Active
        // alone would leave the screen started.
        DreamSlotMgr.SForceStartSlotScreen();
        DreamSlotMgr.SSetDreamSlotData();
        goPopupDreamSlot.Active = true;
    });

    public void ClosePopupDreamSlot() => Framed(() =>
    {
        DreamSlotMgr.SForceStopSlotScreen();
        goPopupDreamSlot.Active = false;
    });

    /// <summary>
    /// Inverts the current state, so a second call hides the popup again. The popup's own close
    /// action is the method below, which can only hide.
    /// </summary>
    public void OnOffPopupDreamSlotRewardPercent() => Framed(() => goPopupDreamSlotRewardPercent.Active = !goPopupDreamSlotRewardPercent.Active);
    public void ClosePopupDreamSlotRewardPercent() => Hide(goPopupDreamSlotRewardPercent);
}
