/*
 * Creates the popups of the month event, its help and its item exchange, each on first use and
 * then kept. The windows hold no event logic: their buttons call back into MonthEventMgr, or open
 * and close popups here. Closing goes through HideUnlessBusy.
 */
namespace Game;

public partial class GameUIMgr
{
    /// <summary>
    /// Looked up anew at each use. The callbacks below therefore reach the manager that is current
    /// at the click, not the one from when the window was made, and one must exist by then.
    /// </summary>
    static MonthEventMgr Month => MonthEventMgr.curMgr!;

    public Popup<MonthEventWindow> goPopupMonthEvent
        => field ??= MakePopup(() => new MonthEventWindow(
            ClosePopupMonthEvent,
            help: OpenPopupPayEventHelp,
            takeFree: () => Month.GetDailyEventItem(),
            exchange: () => Month.OpenEventChangePopup(),
            shop: () => Month.GotoEvent()), Closing.AllowsRebirth);
    public Popup goPopupPayEventHelp => field ??= MakePopup(() => new HelpPage("event_popup009", CloasePopupPayEventHelp,
        ("payevent_item", "payevent_help1"), (null, "payevent_help2")), Closing.AllowsRebirth);
    public Popup<ExchangeWindow> goPopupEventItemConvert
        => field ??= MakePopup(() => new ExchangeWindow(
            ClosePopupEventItemConvert,
            add: change => Month.AddEventItem(change),
            chooseNone: () => Month.ChooseNone(),
            chooseAll: () => Month.ChooseAll(),
            exchange: () => Month.ConvertEventItem()), Closing.AllowsRebirth);

    public void OpenPopupMonthEvent() => Show(goPopupMonthEvent);
    public void ClosePopupMonthEvent() => HideUnlessBusy(goPopupMonthEvent);
    public void OpenPopupPayEventHelp() => Show(goPopupPayEventHelp);
    public void CloasePopupPayEventHelp() => HideUnlessBusy(goPopupPayEventHelp);
    public void OpenPopupEventItemConvert() => Show(goPopupEventItemConvert);
    public void ClosePopupEventItemConvert() => HideUnlessBusy(goPopupEventItemConvert);
}
