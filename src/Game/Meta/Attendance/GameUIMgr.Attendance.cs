namespace Game;

/// <summary>Attendance, and the presents for who comes back.</summary>
public partial class GameUIMgr
{
    public Popup goPopupAttend => field ??= Frame("all_attend", ClosePopupAttend);
    public Popup goPopupAttendGet => field ??= Frame("all_attend", ClosePopupAttendGet, 900);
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
        if (!AttendMgr.SCheckAttendGet(true))
            return;
        AttendMgr.SCloseAttendGet();
        goPopupAttendGet.Active = false;
        CheckAutoRein();
    });

    public void OpenPopupAttendInfo() => Show(goPopupAttendInfo);
    public void ClosePopupAttendInfo() => HideUnlessBusy(goPopupAttendInfo);
    public void ClosePopupComeback() => HideUnlessBusy(goPopupComeback);
}
