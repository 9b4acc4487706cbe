namespace Game;

/// <summary>The popups of attendance, and the greeting of a returning player.</summary>
public partial class GameUIMgr
{
    public Popup<CalendarWindow> goPopupAttend => field ??= MakePopup(() => new CalendarWindow(ClosePopupAttend), Closing.BeforeStory);
    public Popup<AttendWindow> goPopupAttendGet => field ??= MakePopup(() => new AttendWindow(
        next: ClosePopupAttendGet,
        showContent: day => AttendMgr.curMgr?.ShowStarterInfo(day),
        onClosed: () => AttendMgr.curMgr?.ReleasePictures()), Closing.BeforeStory, back: ClosePopupAttendGet);
    public Popup<GiftPopup> goPopupAttendInfo => field ??= MakePopup(() => new GiftPopup(ClosePopupAttendInfo), Closing.BeforeStory);
    public Popup goPopupComeback => field ??= MakePopup(() => new ComebackPopup(ClosePopupComeback), Closing.BeforeStory);

    /// <summary>Replaces the settings while they are open; they return when the calendar closes. "Go to" buttons of goods open it too.</summary>
    public void OpenPopupAttend()
    {
        openedFrom.Settings = goPopupSettings.Active;
        Swap(goPopupSettings, goPopupAttend);
    }

    public void ClosePopupAttend() => HideUnlessBusy(goPopupAttend, then: () => goPopupSettings.Active = openedFrom.Settings);

    public void OpenPopupAttendGet() => Show(goPopupAttendGet);

    /// <summary>Shows the next board, or closes the window after the last.</summary>
    public void ClosePopupAttendGet() => RunUnlessBusy(() =>
    {
        var wereAllShown = AttendMgr.SCheckAttendGet(); // shows the next board, if there is one
        if (wereAllShown)
            Hide(goPopupAttendGet, then: AttendMgr.SCloseAttendGet);
    });

    public void OpenPopupAttendInfo() => Show(goPopupAttendInfo);
    public void ClosePopupAttendInfo() => HideUnlessBusy(goPopupAttendInfo);
    public void ClosePopupComeback() => HideUnlessBusy(goPopupComeback);
}
