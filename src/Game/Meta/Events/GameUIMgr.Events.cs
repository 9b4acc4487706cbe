/*
 * Holds the popups for events and notices, and the event banner. Each is built when its property
 * is first read and then kept, so later calls reach the same one. Their buttons lead back to
 * EventMgr, which decides what happens next.
 */
namespace Game;

public partial class GameUIMgr
{
    // Three popups with the same page: EventMgr.OpenEvent chooses one of them by the event's PopupType.
    public Popup<EventPage> goPopupEvent => field ??= MakePopup(() => new EventPage(ClosePopupEvent, GoToEvent));
    public Popup<EventPage> goPopupEventChar => field ??= MakePopup(() => new EventPage(ClosePopupEventChar, GoToEvent));
    public Popup<EventPage> goPopupEventLarge => field ??= MakePopup(() => new EventPage(ClosePopupEventLarge, GoToEvent));
    public Popup<ChargeWindow> goPopupEventCharge
        => field ??= MakePopup(() => new ChargeWindow(ClosePopupEventCharge, EventMgr.OpenChargeCharInfo, () => EventMgr.curMgr?.GoCharge()));
    public Popup<NoticePopup> goPopupNotice => field ??= MakePopup(() => new NoticePopup(ClosePopupNotice));

    /// <summary>
    /// Looks the manager up at the moment of the press, so the popups can outlive one manager and
    /// work with the next; without a manager the press does nothing.
    /// </summary>
    static void GoToEvent() => EventMgr.curMgr?.MoveCurEvent();

    internal EventBanner goIndexBanner => field ??= new(GoToEvents);

    public void OpenPopupEvent() => goPopupEvent.Active = true;
    public void ClosePopupEvent() => Hide(goPopupEvent);
    public void OpenPopupEventChar() => goPopupEventChar.Active = true;
    public void ClosePopupEventChar() => Hide(goPopupEventChar);
    public void OpenPopupEventLarge() => goPopupEventLarge.Active = true;
    public void ClosePopupEventLarge() => Hide(goPopupEventLarge);
    public void OpenPopupEventCharge() => goPopupEventCharge.Active = true;
    public void ClosePopupEventCharge() => Hide(goPopupEventCharge);

    public void OpenPopupNotice() => Show(goPopupNotice);
    /// <summary>Lets <see cref="EventMgr"/> show the next notice or hide the popup.</summary>
    public void ClosePopupNotice() => RunAsBusy(EventMgr.SCloseNotice);
    /// <summary>
    /// Hides the popup without asking EventMgr for a next notice, unlike the method above, which
    /// the popup's own buttons call.
    /// </summary>
    public void ClosePopupNoticeOnly() => Hide(goPopupNotice);
}
