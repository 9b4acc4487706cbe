namespace Game;

/// <summary>Attendance, and the presents for who comes back.</summary>
public partial class GameUIMgr
{
    public Popup<CalendarWindow> goPopupAttend => field ??= Place(() => new CalendarWindow(ClosePopupAttend));
    public Popup<AttendWindow> goPopupAttendGet => field ??= Place(() => new AttendWindow(ClosePopupAttendGet, day => AttendMgr.curMgr?.ShowStarterInfo(day), () => AttendMgr.curMgr?.LetGo()));
    public Popup<GiftPopup> goPopupAttendInfo => field ??= Place(() => new GiftPopup(ClosePopupAttendInfo));
    public Popup goPopupComeback => field ??= Place(() => new ComebackPopup(ClosePopupComeback));

    public void OpenPopupAttend() => Swap(goPopupSettings, goPopupAttend);
    public void ClosePopupAttend() => HideUnlessBusy(goPopupAttend, then: () =>
    {
        goPopupSettings.Active = true;
        CheckAutoRein();
    });

    public void OpenPopupAttendGet() => Show(goPopupAttendGet);

    /// <summary>Stays until the last reward of today was shown.</summary>
    public void ClosePopupAttendGet() => FramedUnlessBusy(() =>
    {
        if (!AttendMgr.SCheckAttendGet())
            return;
        goPopupAttendGet.Active = false;
        AttendMgr.SCloseAttendGet();
        CheckAutoRein();
    });

    public void OpenPopupAttendInfo() => Show(goPopupAttendInfo);
    public void ClosePopupAttendInfo() => HideUnlessBusy(goPopupAttendInfo);
    public void ClosePopupComeback() => HideUnlessBusy(goPopupComeback);
}
