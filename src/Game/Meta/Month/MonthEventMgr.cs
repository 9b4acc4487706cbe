using Engine;

namespace Game;

/// <summary>
/// The event of the month: its goods are exchanged for points, and points give rewards. The server counts both. Names of fields and requests call it the
/// pay event, and its goods event items.
/// </summary>
public partial class MonthEventMgr : Node, IScreenMgr
{
    public static MonthEventMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>Updates the time left. Called each second.</summary>
    public static void SLoopShopEvent() => curMgr?.SetReaminTime();
    public static void SOpenOpenMonthEventPopup() => curMgr?.OpenMonthEventPopup();
    public static void SSetEventPointItem() => curMgr?.SetEventPointItem();
    public static void SCheckMonthEvent() => curMgr?.CheckMonthEvent();

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static MonthEventWindow Page => Screen.goPopupMonthEvent.Window;

    static bool IsRunning => DataMgr.payEvent.ID >= 0;

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted() => CheckMonthEvent();

    /// <summary>Shows or hides the event's button, and closes its popups when no event runs.</summary>
    void CheckMonthEvent()
    {
        if (IsRunning)
        {
            Screen.SetMonthEventBtn(DataMgr.Instance.GetEventImgLocalize(DataMgr.payEvent.Banner, brefresh: false));
            var hasFreeGoods = DataMgr.playPayEventData is { GetDailyGoods: false };
            var canTakeReward = DataMgr.playPayEventRewData?.items?.Any(gift => gift.RecvState == Global.IHAVE_GET) == true;
            Screen.MarkHome("menu_calendar", hasFreeGoods || canTakeReward);
        }
        else
        {
            Screen.ClosePopupMonthEvent();
            Screen.ClosePopupEventItemConvert();
        }
        Screen.OnOffMonthEventBtn(IsRunning);
    }

    public void OpenMonthEventPopup()
    {
        if (!IsRunning)
            return;
        Screen.OpenPopupMonthEvent();
        SetEventPointItem();
    }

    /// <summary>Updates the event's button, and its window if that is open.</summary>
    void SetEventPointItem()
    {
        CheckMonthEvent();
        if (!IsRunning || !Screen.goPopupMonthEvent.Active)
            return;
        var (monthEvent, progress) = (DataMgr.payEvent, DataMgr.playPayEventData!);
        var hero = DataMgr.charDataList.ElementAtOrDefault(monthEvent.CharID); // in spite of its name the field holds an index
        Page.SetPictures(hero?.Path ?? "", monthEvent.PointImage);
        Page.Show(progress.Point, monthEvent.MaxPoint, DataMgr.playData.PayEventGoods, hasFreeGoods: !progress.GetDailyGoods);
        Page.ShowSteps((DataMgr.payEventRewData?.items ?? []).Select(StepOf));
        SetReaminTime();
    }

    /// <summary>The row of a reward. It is locked when the server sent no state for it.</summary>
    EventStep StepOf(dEventRewItemData gift, int index)
    {
        var state = DataMgr.playPayEventRewData?.items?.ElementAtOrDefault(index)?.RecvState switch
        {
            Global.IHAVE_HAVE => StepState.Taken,
            Global.IHAVE_GET => StepState.Ready,
            _ => StepState.Locked,
        };
        GoodsGet goods = new(gift.ItemType, gift.SubType, gift.ItemCount);
        var nameWithAmount = $"{SpInfoItem.NameOf(gift.ItemType, gift.SubType)} x\u00A0{gift.ItemCount}";
        return new(gift.CondPoint, goods, nameWithAmount, state, take: () => GetPayEventReward(gift.ID));
    }

    /// <summary>Updates the time left. At 0 nothing closes: the event ends when the server says so.</summary>
    void SetReaminTime()
    {
        if (IsRunning && Screen.goPopupMonthEvent.Active)
            Page.TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeStringDay(WireText.ParseDate(DataMgr.payEvent._EndAt)));
    }

    /// <summary>Leads to the diamonds in the shop, whose buyers get goods for the event.</summary>
    public void GotoEvent()
    {
        Screen.ClosePopupMonthEvent();
        Screen.GoToShopDia();
    }
}
