namespace Game;

/// <summary>The monthly event.</summary>
public partial class GameUIMgr
{
    public Popup goPopupMonthEvent => field ??= Frame("event_popup009", ClosePopupMonthEvent);
    public Popup goPopupPayEventHelp => field ??= Place(() => new HelpPage("event_popup009", CloasePopupPayEventHelp, "payevent_help1", "payevent_help2"));
    public Popup goPopupEventItemConvert => field ??= Frame("event_popup003", ClosePopupEventItemConvert, 620);

    public void OpenPopupMonthEvent() => Show(goPopupMonthEvent);
    public void ClosePopupMonthEvent() => HideUnlessBusy(goPopupMonthEvent);
    public void OpenPopupPayEventHelp() => Show(goPopupPayEventHelp);
    public void CloasePopupPayEventHelp() => HideUnlessBusy(goPopupPayEventHelp);
    public void OpenPopupEventItemConvert() => Show(goPopupEventItemConvert);
    public void ClosePopupEventItemConvert() => HideUnlessBusy(goPopupEventItemConvert);
}
