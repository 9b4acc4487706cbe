namespace Game;

/// <summary>Events and notices.</summary>
public partial class GameUIMgr
{
    public Popup goPopupEvent => field ??= Frame("all_event", ClosePopupEvent, 900);
    public Popup goPopupEventChar => field ??= Frame("all_event", ClosePopupEventChar);
    public Popup goPopupEventLarge => field ??= Frame("all_event", ClosePopupEventLarge);
    public Popup goPopupEventCharge => field ??= Frame("charge_title", ClosePopupEventCharge);
    public Popup<NoticePopup> goPopupNotice => field ??= Place(() => new NoticePopup(ClosePopupNotice));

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
}
