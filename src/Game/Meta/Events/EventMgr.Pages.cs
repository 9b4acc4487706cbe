using Engine;
using static Game.Global;

namespace Game;

/// <summary>What a press on a banner opens: the event's own page, or directly a place of the game.</summary>
public partial class EventMgr
{
    /// <summary>Values of <see cref="jEventData.PopupType"/>.</summary>
    internal const int
        POPUP_MOOT = 0, // a page with a picture
        POPUP_MENU = 1, // a page with a character
        POPUP_LARGE = 2, // a page with a picture, like POPUP_MOOT, but in a popup of its own
        POPUP_CFULL = 3; // no page: a press runs one of MoveActions

    /// <summary><c>ID</c> of the character that buyers of diamonds get.</summary>
    const int CHARGE_CHAR = 36;

    /// <summary>The event that was opened last. Kept as a record, since its index changes when a new day brings another list.</summary>
    jEventData? openedEvent;

    /// <summary>Actions of events without a page, by <see cref="jEventData.MoveType"/>.</summary>
    Dictionary<int, Action> MoveActions => field ??= new()
    {
        [MOVE_CHARGE] = OpenCharge,
        [MOVE_ATTENDSP] = OpenAttendance,
        [MOVE_EVENT_SITEM] = Screen.GoToShopItem,
        [MOVE_EVENT_SDIA] = Screen.GoToShopDia,
        [MOVE_EVENT_SPREMIUM] = Screen.GoToShopMaterial,
        [MOVE_EVENT_SPACK] = Screen.GoToShopPack,
        [MOVE_EVENT_SPDAY] = () => LeaveTo(Screen.GoToSpShopDay),
        [MOVE_EVENT_SPWEEK] = () => LeaveTo(Screen.GoToSpShopWeek),
        [MOVE_EVENT_SPSPECIAL] = () => LeaveTo(Screen.GoToSpShopSpecial),
        [MOVE_EVENT_MAYDAY] = () => LeaveTo(MonthEventMgr.SOpenOpenMonthEventPopup),
    };

    /// <summary>
    /// Opens a popup and closes the list of events, otherwise the list would still be open below the popup. Actions that change the menu close it
    /// themselves.
    /// </summary>
    static void LeaveTo(Action openPopup)
    {
        openPopup();
        Screen.ClosePanelEvent();
    }

    /// <param name="index">Index in <see cref="DataMgr.eventDatas"/>.</param>
    public void OpenEvent(int index)
    {
        var eventData = DataMgr.eventDatas.ElementAtOrDefault(index);
        if (eventData == null)
            return;
        if (IsNew(eventData))
        {
            Preferences.SetInt(SeenKey(eventData), 1);
            Preferences.Save();
            panel!.MarkSeen(eventData);
            SetIndexBadge();
        }
        openedEvent = eventData;
        switch (eventData.PopupType)
        {
            case POPUP_MENU when eventData.ArticleId < 0: // no character to show
                MoveCurEvent();
                break;
            case POPUP_MENU: // a page with a character
                Show(Screen.goPopupEventChar, eventData);
                Screen.OpenPopupEventChar();
                break;
            case POPUP_MOOT: // a page with a picture
                Show(Screen.goPopupEvent, eventData);
                Screen.OpenPopupEvent();
                break;
            case POPUP_LARGE:
                Show(Screen.goPopupEventLarge, eventData);
                Screen.OpenPopupEventLarge();
                break;
            case POPUP_CFULL when MoveActions.TryGetValue(eventData.MoveType, out var act): // no page
                act();
                break;
        }
    }

    static void Show(Popup<EventPage> popup, jEventData eventData)
    {
        var buttonText = StringMgr.GetGoToText(eventData.MoveType) ?? "";
        var picture = DataMgr.Instance.GetEventImgLocalize(eventData.LargePath, brefresh: false);
        popup.Window.Show(eventData, buttonText, picture, DataMgr.CharOf(eventData.ArticleId));
    }

    /// <summary>Goes to the place of the game where the opened event takes place.</summary>
    public void MoveCurEvent()
    {
        if (openedEvent == null)
            return;
        Screen.CloseAllPopupFromEvent();
        Screen.GoToMove(openedEvent.MoveType);
    }

    void OpenAttendance()
    {
        if (openedEvent?.Rewards?.items is not { } gifts)
            return;
        var name = LocalizationText.GetText(openedEvent.EventName);
        var until = LocalizationText.GetText("all_remainmt", openedEvent.LimitDate);
        AttendMgr.SOpenAttendSpecialPopup(strtitle: until, strsub: name, gifts);
    }

    // The event for buyers of diamonds

    /// <summary>Shows the gifts for buyers of diamonds. All such events share one window, which shows the gifts of the last in the list.</summary>
    void OpenCharge()
    {
        var eventData = DataMgr.eventDatas.ElementAtOrDefault(LastGiftEvent(MOVE_CHARGE));
        if (eventData == null)
            return;
        if (DataMgr.CharOf(CHARGE_CHAR) is { } hero) // missing only in a damaged table
        {
            var otherGifts = eventData.Rewards!.items!.Skip(1); // the first gift is the character itself
            Screen.goPopupEventCharge.Window.Show(hero, otherGifts.Select(GiftOf));
        }
        Screen.OpenPopupEventCharge();
    }

    public void GoCharge()
    {
        Screen.CloseAllPopupFromEvent();
        Screen.GoToMove(MOVE_SHOP_DIA);
    }

    public static void OpenChargeCharInfo() => CharMgr.SBtnCharInfoLv1PpPressed(DataMgr.CharIDToIndex(CHARGE_CHAR));
}
